/*
 * Breaks German compounds into words by putting spaces for hyphens or before inner capitals.
 * Listed words are split without further question. Other hyphenated words are split only if their
 * shape and the lexicon allow it, so that a compound with an entry of its own stays whole.
 */
#include "disambiguator/de/disambiguator_de.h"

namespace vxtts {
namespace {

bool is_known(const Hit& hit, int group) {
  return hit.is_key("word full", group) || hit.is_key("word init", group);
}

// A word that the German lexicon also has does not count as English.
bool is_english(const Hit& hit, int group) {
  return hit.is_key("word lang_en", group) && !is_known(hit, group);
}

// The hyphen rule handles "Open-Source", the second one inner capitals: "OpenSource" becomes "Open
// Source".
void split(Hit& hit) {
  static constexpr Rule rules[] = {whole("-", " "), whole("([{l}])([{U}])", R"(\1 \2)")};
  hit.put(1, hit.in().run<rules>(hit.speech(1)));
}

}  // namespace

Speechtext disambiguator_de::split_words(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("ALONE", "(?<![{L}0-9'/_-])"),
      define("END", "(?![{L}0-9/:-])"),
      visit(R"((?<![{L}0-9\.;\:'/_-])({K:wordsplitset}){END})", split),

      // "Open-Source", "Vater-Mutter-Kind", "CH-AT", "Müller-Schmidt", "Schulze-von Berg"
      groups("{ALONE}([{L}0-9']{3,})(-)([{L}0-9']{3,}){END}", {2, " "}).when([](const Hit& hit) {
        // Both halves must be English. With one German half the hyphen is kept by this rule.
        return is_english(hit, 1) && is_english(hit, 3);
      }),
      visit("{ALONE}([{L}0-9']+-[{L}0-9']+-[{L}0-9']+(-[{L}0-9']+)*){END}",
            [](Hit& hit) {
              // Reached only with at least three parts, and then each hyphen in the match becomes
              // a space.
              static constexpr Rule hyphens[] = {whole("-", " ")};
              hit.put(1, hit.in().run<hyphens>(hit.speech(1)));
            })
          .when([](const Hit& hit) { return !is_known(hit, 1) && !hit.is_key("word lang_en", 1); }),
      whole(R"((?<![{L}0-9\.;\:'/_-])({K:countrabrDict})-({K:countrabrDict}){END})", R"(\1 \2)"),
      groups("{ALONE}([{U}][{l}]{2,}(-)(?:(?:[Vv][ao]n(?: de[rn]?)?|[Dd]e) )?[{U}][{l}]{2,}){END}", {2, " "})
          .when([](const Hit& hit) { return !hit.is_key("word full", 1); }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
