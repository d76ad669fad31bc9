/*
 * Fits Norwegian number words to the gender of the noun behind them and mends spellings that
 * reading word by word leaves behind. agree_with_nouns works while numbers are still digits and
 * writes a word just where the neuter form is needed, so other digits stay for later reading.
 * final_cleanup works on spelled-out words.
 */
#include "normalizer/common/number_words.h"
#include "normalizer/nb/normalizer_nb.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

bool has_tag(const Hit& hit, int word, std::string_view tag) {
  return hit.in().word_has_tag(hit.text(word), tag);
}

// "ett" for "1", "tjueett" for "21", before a neuter noun.
void agree(Hit& hit, int number, int noun) {
  if (!has_tag(hit, noun, "NEU")) return;
  if (hit.text(number) == "1") {
    hit.put(number, "ett");
  } else if (has_tag(hit, noun, "NN")) {
    std::string words = read_number(hit.in<normalizer_nb>(), hit.text(number));
    // The last letter gives way to "tt", so "tjueen" for "21" becomes "tjueett". If the reading
    // does not end in "en", the digits stay.
    if (has_suffix(words, "en")) hit.put(number, Speechtext(words.replace(words.size() - 1, 1, "tt")));
  }
}

bool may_agree(const Hit& hit) {
  // Group 2 is the word behind the number. An ending "en" or "ens", "punkt" and function words
  // keep the digits as they are, even if the word carries a neuter tag.
  return !hit.has(2, "ens?$") && hit.text(2) != "punkt" && !hit.in().is_function_word(hit.text(2));
}

template <int noun>
bool has_common_noun(const Hit& hit) {
  return has_tag(hit, noun, "(M|F)");
}

}  // namespace

Speechtext normalizer_nb::agree_with_nouns(Speechtext text) const {
  // ENDS_IN_ONE takes "1", "21" and "101", but not "11" or "111", which are not read with "en" at
  // the end. It is itself group 1, so in a range such as "21-30 hus" the noun is group 4.
  static constexpr Rule rules[] = {
      define("ALONE", R"((?<![{L}0-9,\.-]))"),
      define("ENDS_IN_ONE", R"((1|\d*[02-9]1))"),

      // "1 rødt hus", "21 hus", "1-3 hus"
      groups("{ALONE}(1) ([{L}]+) ([{L}]+)(?![{L}0-9-])", {1, "ett"}).when([](const Hit& hit) {
        return has_tag(hit, 3, "NEU") && !has_tag(hit, 2, "(M|F|NEU)") && hit.text(2) != "punkt";
      }),
      visit("{ALONE}{ENDS_IN_ONE} ([{L}]+)(?![{L}0-9-])", [](Hit& hit) { agree(hit, 1, 2); }).when(may_agree),
      visit(R"({ALONE}{ENDS_IN_ONE}(-| til )(\d+) ([{l}]+)(?![{L}0-9-]))",
            [](Hit& hit) { agree(hit, 1, 4); }),
  };
  return run<rules>(std::move(text));
}

Speechtext normalizer_nb::final_cleanup(Speechtext text) const {
  // A number in "e" other than "tre" loses "'e", so "åtte'er" gives "åtter". That rule must stand
  // before the one that drops the bare apostrophe, which would leave "åtteer".
  static constexpr Rule rules[] = {
      // "fem'er", "åtte'er", "to'erne"
      define("BEHIND_NUMBER", "(?:en|e|ne)?(?![{L}0-9])"),
      group1("(?<![{L}])[{L}]*fem(')er{BEHIND_NUMBER}", "m"),
      group1("(?<![{L}])(?!tre)(?:{V:numDict})(?<=e)('e)r{BEHIND_NUMBER}", ""),
      group1("(?<![{L}])(?:{V:numDict})(')er{BEHIND_NUMBER}", ""),

      // "to hundrede"
      group1(R"((?:en|to|tre|fire|fem|seks|sju|åtte|ni)( )(?:hundrede|tusende)\b)", ""),

      // "ett komma fem kronen", "tjueett tusen", "ett komma fem meter", "to komma ett meter"
      group1(R"(e(tt?) komma [{L}]+en\b)", "n"),
      group1("(?<=[{L}])e(tt) "
             "(?:tusen|million|millioner|milliard|milliarder|billiard|billiarder|trillion)(?![{L}0-9])",
             "n"),
      groups(R"((ett?) (komma) ([{L}]+) ([{L}]+)\b)", {1, "en"}).when(has_common_noun<4>),
      groups(R"(\b(komma) (ett?) ([{L}]+)\b)", {2, "en"}).when(has_common_noun<3>),

      // "den såkalt", "såkalt eksperter"
      group1("(?<![{L}])(?i)den? såkal(t)(?![{L}0-9])", "te"),
      groups(R"( (såkalt) ([{L}]+)\b)", {1, "såkalte"}).when([](const Hit& hit) {
        return has_tag(hit, 2, "PLU") && has_tag(hit, 2, "NN");
      }),
  };
  return run<rules>(normalizer_scandinavian::final_cleanup(std::move(text)));
}

}  // namespace vxtts
