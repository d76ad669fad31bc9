/*
 * Makes the Danish word for one, and a few other words, agree with the noun beside them, going by
 * the tags of that noun: UTR asks for "en", NEU for "et". agree_with_nouns handles the digit 1
 * while it is still a digit, and final_cleanup corrects "en" and "et" once they are words. Where
 * no tag or word pattern decides, the text stays as it was.
 */
#include "normalizer/da/normalizer_da.h"

namespace vxtts {
namespace {

bool has_tag(const Hit& hit, int word, std::string_view tag) {
  return hit.in().word_has_tag(hit.text(word), tag);
}

// The group number is a template argument, so is_neuter<2> can be passed to a rule as a condition
// that takes just the hit.
template <int noun>
bool is_neuter(const Hit& hit) {
  return has_tag(hit, noun, "NEU");
}

void read_one_unit(Hit& hit) {
  // The tag is looked up for the dictionary value, not for the word that was matched. The article
  // becomes "en" if that value is UTR and otherwise stays; the unit is replaced in both cases.
  const Speechtext unit = hit.value("cleanupDict", 2);
  if (hit.in().word_has_tag(unit.text(), "UTR")) hit.put(1, "en");
  hit.put(2, unit);
}

bool may_agree(const Hit& hit) {
  // Words that end in "en" or "ens" are refused, so the 1 in "1 bilen" stays a digit here.
  return !hit.has(2, "(?:ens?$|^punktum$)") && !hit.in().is_function_word(hit.text(2)) &&
         has_tag(hit, 2, "UTR");
}

}  // namespace

Speechtext normalizer_da::agree_with_nouns(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("ALONE", R"((?<![{L}0-9,\.-]))"),
      define("END", "(?![{L}0-9-])"),

      // "1 rød bil", "1 bil", "1-3 biler"
      groups("{ALONE}(1) ([{L}]+) ([{L}]+){END}", {1, "en"}).when([](const Hit& hit) {
        // The middle word must carry no gender of its own; if it does, it may be the noun itself,
        // and the next rule judges it.
        return has_tag(hit, 3, "UTR") && !has_tag(hit, 2, "(UTR|NEU)") && hit.text(2) != "punktum";
      }),
      groups("{ALONE}(1) ([{L}]+){END}", {1, "en"}).when(may_agree),
      groups(R"({ALONE}(1)(?:-| til )\d+ ([{l}]+){END})", {1, "en"}).when([](const Hit& hit) {
        // The upper number is not captured, so the noun is group 2: "1-3 biler" becomes "en-3
        // biler".
        return has_tag(hit, 2, "UTR");
      }),
  };
  return run<rules>(std::move(text));
}

Speechtext normalizer_da::final_cleanup(Speechtext text) const {
  // An article behind "komma" is skipped here; the rules for "komma" further down choose its form
  // by the noun.
  static constexpr Rule units[] = {
      // "et timer"
      visit(R"((?i)(?<!komma)(?:\A|\n| |^)(en|et) (?:kilo|milli)?({K:cleanupDict})(?![{L}0-9]))",
            read_one_unit),
  };
  static constexpr Rule rules[] = {
      // "anden hus", "et komma fem kronen", "et million"
      groups(R"((?i)(?<![{L}0-9,\.-])(anden) ([{L}]+)(?![{L}0-9-]))", {1, "andet"}).when([](const Hit& hit) {
        return !hit.in().is_function_word(hit.text(2)) && has_tag(hit, 2, "NEU");
      }),
      group1(R"(e(t) komma [{L}]+en\b)", "n"),
      group1(R"((?<![{L}0-9,\.-])e(t) (?:million|milliard|billiard|trillion)(?![{L}0-9]))", "n"),

      // "klokken en"
      group1(R"(\bklokken (?:nul-)?e(n)[\.,])", "t"),
      groups(R"(\b[Kk]lokken (?:nul-)?(en) ([{L}]+)(?![{L}0-9-]))", {1, "et"}).when([](const Hit& hit) {
        // "klokken en" turns into "klokken et" unless the next word is tagged UTR or NN, as "en"
        // may then belong to that word.
        return !has_tag(hit, 2, "UTR") && !has_tag(hit, 2, "NN");
      }),

      // "en komma fem kilo", "to komma en kilo"
      groups(R"((en) komma [{L}]+ ([{L}]+)\b)", {1, "et"}).when(is_neuter<2>),
      groups(R"(\bkomma (en) ([{L}]+)\b)", {1, "et"}).when(is_neuter<2>),

      // "den såkaldt", "såkaldt eksperter"
      group1("(?<![{L}])(?i)den? såkald(t)(?![{L}0-9])", "te"),
      groups(R"( (såkaldt) ([{L}]+)\b)", {1, "såkaldte"}).when([](const Hit& hit) {
        return has_tag(hit, 2, "PLU") && has_tag(hit, 2, "NN");
      }),
  };
  // The units go first, then the shared Scandinavian cleanup, then the Danish rules, which
  // therefore see and may correct what the shared step wrote.
  return run<rules>(normalizer_scandinavian::final_cleanup(run<units>(std::move(text))));
}

}  // namespace vxtts
