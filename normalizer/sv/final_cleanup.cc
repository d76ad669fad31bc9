/*
 * Repairs the finished wording, where numbers are already words: it closes up ordinals, changes
 * "ett" to "en" before common-gender nouns and mends a few fixed phrases.
 */
#include "normalizer/sv/normalizer_sv.h"

namespace vxtts {
namespace {

bool is_common_noun(const Hit& hit, int group) {
  return hit.in().word_has_tag(hit.text(group), "UTR");
}

}  // namespace

// Most rules replace just the letters that differ, so the rest of the match stays as it was:
// "tjugoett tusen" loses "tt" and gains "n".
Speechtext normalizer_sv::final_cleanup(Speechtext text) const {
  static constexpr Rule rules[] = {
      group1(R"((?:ett|två|tre|fyra|fem|sex|sju|åtta|nio)( )(?:hundrade|tusende)\b)", ""),

      // "ett komma fem kronor", "tjugoett tusen", "två komma ett kilometer"
      whole(R"((?<=)en (komma) ([{L}]+en)\b)", R"(en \1 \2)"),
      group1(R"(e(tt) komma [{L}]+en\b)", "n"),
      group1(
          "(?<=[{L}])e(tt) (?:tusen|miljon|miljoner|miljard|miljarder|biljard|biljarder|triljon)(?![{L}0-9])",
          "n"),
      groups(R"((ett) (komma) ([{L}]+) ([{L}]+)\b)", {1, "en"}).when([](const Hit& hit) {
        // Group 4 is the noun behind the decimals, since the gender of "ett" depends on it and not
        // on the number between.
        return is_common_noun(hit, 4);
      }),
      groups(R"(\bkomma e(tt) ([{L}]+)\b)", {1, "n"}).when([](const Hit& hit) {
        // Lengths such as "kilometer" are accepted by their ending, so they do not depend on a
        // tag.
        return is_common_noun(hit, 2) || hit.has(2, "^[a-z]*meter$");
      }),

      group1("(?<![{L}])(?i)en så kallad(e)(?![{L}0-9])", ""),
      group1("(?<![{L}])(?i)ett så kalla(de)(?![{L}0-9])", "t"),
      group1("(?<![{L}])(?i)annandag jul(i)(?![{L}0-9])", ""),
  };
  // The shared cleanup goes first; the rules here work on its result.
  return run<rules>(normalizer_scandinavian::final_cleanup(std::move(text)));
}

}  // namespace vxtts
