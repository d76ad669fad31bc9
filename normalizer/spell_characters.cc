/*
 * Sets every non-space character apart, tags single letters for spelling and names symbols where
 * the hit is read as characters. The later rules depend on the spaces from the first: "AB" becomes
 * " A  B ", so each letter has a pair of its own. Dot and dash come before the general symbol
 * rule, which would also match them.
 */
#include "normalizer/normalizer_general.h"

namespace vxtts {
namespace {

// Elsewhere, symbols are left to the rules for symbols.
bool is_read_as_characters(const Hit& hit) {
  return hit.is_read_as(1, "characters");
}

}  // namespace

Speechtext normalizer_general::spell_characters(Speechtext text) const {
  static constexpr Rule rules[] = {
      whole("([^ ])", R"( \1 )"),
      tag(" ([{L}]) ", "tavriltags:FORCESPELLOUT").overwrite(),
      groups(R"( (\.) )", {1, "{W:dot}"}).when(is_read_as_characters),
      groups(" (-) ", {1, "{W:dash}"}).when(is_read_as_characters),
      groups(" ([^{L}0-9 ]) ", {1, R"({wordLangDict:\1})"}).when(is_read_as_characters),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
