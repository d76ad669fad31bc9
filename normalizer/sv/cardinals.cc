/*
 * Fits a number ending in one to the noun behind it, and chooses how a four-digit year is spoken.
 * Agreement relies on the word tags of the language: the rules find number and noun, the helpers
 * check the tags and then write the new form. A number that fails the checks stays in digits.
 */
#include "normalizer/common/number_words.h"
#include "normalizer/sv/normalizer_sv.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

bool has_tag(const Hit& hit, int word, std::string_view tag) {
  return hit.in().word_has_tag(hit.text(word), tag);
}

// "en" for "1", "tjugoen" for "21", before a noun.
void agree(Hit& hit, int number, int noun) {
  // A bare "1" becomes "en" for a "UTR" noun and otherwise stays as it is. Larger numbers are
  // spelled out first, and the final "tt" is swapped for "n": "21" gives "tjugoett", then
  // "tjugoen".
  if (hit.text(number) == "1") {
    if (has_tag(hit, noun, "UTR")) hit.put(number, "en");
  } else if (has_tag(hit, noun, "NN")) {
    std::string words = read_number(hit.in<normalizer_sv>(), hit.text(number));
    if (has_suffix(words, "ett")) hit.put(number, Speechtext(words.replace(words.size() - 2, 2, "n")));
  }
}

bool may_agree(const Hit& hit) {
  // Words in "-en" or "-ens" are mostly definite forms, as in "bilen", which do not follow a
  // count.
  return !hit.has(2, "ens?$") && hit.text(2) != "punkt" && !hit.in().is_function_word(hit.text(2));
}

}  // namespace

// "nittonhundra", "nittonhundraåttiofyra"; but "två tusen fem", even for a year.
std::string normalizer_sv::read_year(const match& digits) const {
  // The comparisons are on text, which orders like numbers only because four digits are expected;
  // substr(2) also needs at least two.
  const std::string_view year = digits.text();
  const bool is_old = year >= "1100" && year <= "1999";
  const bool is_round = year.substr(2) == "00";
  if (is_old && is_round) return read_number(*this, year.substr(0, 2)) + " hundra";
  const bool has_halves =
      is_old || (year >= "2010" && year <= "2099") || (is_marked_year(digits) && !is_round);
  // An empty result means that no special year reading applies. "1984" is split into "19" and "84"
  // around "hundra".
  return has_halves ? read_in_halves(*this, year, "hundra") : std::string();
}

// ENDS_IN_ONE takes "1", "21" and "101" but not "11", which has a word of its own.
Speechtext normalizer_sv::agree_with_nouns(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("ENDS_IN_ONE", R"((1|\d*[02-9]1))"),

      group1(R"((?:[0-9]|[0-9] streck)\s+(?:WD\s+)?(1)(?![{L}0-9]))", "ett"),

      // "1 röd bil", "21 bilar", "1-3 bilar"
      groups(R"((?<![{L}0-9,\.-])(1) ([{L}]+) ([{L}]+)(?![{L}0-9-]))", {1, "en"}).when([](const Hit& hit) {
        // The middle word must have no gender tag, or it could itself be the noun that the number
        // counts.
        return has_tag(hit, 3, "UTR") && !has_tag(hit, 2, "(UTR|NEU)") && hit.text(2) != "punkt";
      }),
      visit(R"((?<![{L}0-9,\.-]){ENDS_IN_ONE} ([{L}]+)(?![{L}0-9-]))", [](Hit& hit) { agree(hit, 1, 2); })
          .when(may_agree),
      visit(R"((?<![{L}0-9,\.-]){ENDS_IN_ONE}(-| till )(\d+) ([{l}]+)(?![{L}0-9-]))",
            [](Hit& hit) { agree(hit, 1, 4); }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
