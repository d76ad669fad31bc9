/*
 * Reads the German numbers that are still digits, and splits compound number words already in the
 * text. Special forms come first: joined endings, decimals, leading zeros, quantities and numbers
 * behind headings. Whatever digits remain go to the last rule, which may read them as a year. The
 * order matters, since each reading replaces the digits that a later rule would look for.
 */
#include <algorithm>

#include "normalizer/common/number_words.h"
#include "normalizer/de/normalizer_de.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// Names the concrete class, so the functions using it fit only rules that a normalizer_de runs.
const normalizer_de& german(const Hit& hit) {
  return hit.in<normalizer_de>();
}

// "zweite" and "ten", or "en", or "n", are "zweiten": what both have is written once.
void join_ending(Hit& hit) {
  const std::string_view ordinal = hit.text(2), ending = hit.text(3);
  // Looks for the longest end of the ordinal that is also the start of the ending. For "zweite"
  // and "ten" it tries 3, then finds "te" at 2 and appends "n". The search stops at 0 at the
  // latest, where two empty strings are equal and the whole ending is appended.
  size_t common = std::min(ordinal.size(), ending.size());
  while (ordinal.substr(ordinal.size() - common) != ending.substr(0, common)) --common;
  hit.put(1, hit.speech(2) + std::string(ending.substr(common)));
}

void read_leading_zeros(Hit& hit) {
  const std::string_view digits = hit.text(1);
  // "00" is a single "null" and "05" is "null fünf", while longer ones such as "0049" go through
  // separate_digits. A lone "0" does not come here, as the pattern wants a digit behind the zero.
  if (digits == "00") {
    hit.put(1, "null");
  } else if (digits.size() == 2) {
    hit.put(1, Speechtext("null " + read_number(german(hit), digits.substr(1))));
  } else {
    hit.put(1, Speechtext(separate_digits(digits), hit[1]));
  }
}

void read_quantity(Hit& hit) {
  // Groups 2 and 3 leave out the dot, so "1.984" is read as "1984" in four digits.
  const Speechtext digits = hit.speech(2) + hit.speech(3);
  hit.put(1, german(hit).say_4_digits(match(digits)));
}

bool is_quantity(const Hit& hit) {
  // A length of 5 means that the dot is there, which makes "1.984" a quantity. Without the dot,
  // "1984" needs a cardinal tag; otherwise it is left for the rules below, where it can be a year.
  return hit.has_role(1, "tavriltags:RG") || hit.has_role(1, "tavriltags:cardinal") ||
         hit.text(1).size() == 5;
}

// "neunzehn hundert", "neunzehnhundert vier und achtzig"; but "zwei tausend fünf".
std::string read_year(const normalizer_general& language, const match& digits) {
  // The bounds are compared as text and hold for four digits.
  const std::string_view year = digits.text();
  const bool is_old = year >= "1100" && year <= "1999";
  if (is_old && year.substr(2) == "00") return read_number(language, year.substr(0, 2)) + " hundert";
  // An empty string means no year: an unmarked "2005" is read as a plain number.
  return is_old || is_marked_year(digits) ? read_in_halves(language, year, "hundert ") : std::string();
}

}  // namespace

Speechtext normalizer_de::normalize_cardinals(Speechtext text) const {
  // Longer compounds are split before shorter ones, so "dreihunderttausend" becomes "drei hundert
  // tausend" in one step. The splitting marker is removed before the rules for whole numbers,
  // because these need to see what directly follows the digits.
  static constexpr Rule rules[] = {
      // "dreihunderttausend", "dreiundzwanzig" in the text
      define("NUMBER", "({V:numDict}|ein)"),
      whole(R"((?i){NUMBER}(hundert)(tausend)(millionen))", R"(\1 \2 \3 \4)"),
      whole(R"((?i){NUMBER}(hundert|tausend)(tausend|millionen))", R"(\1 \2 \3)"),
      whole(R"((?i){NUMBER}(hundert)(?![{L}0-9]))", R"(\1 \2)"),
      whole(R"((?i){NUMBER}(und){NUMBER})", R"(\1 \2 \3)"),
      whole(R"((?i)(hundert|tausend|millionen)({V:numDict}|ein|tausend|millionen))", R"(\1 \2)"),
      whole(R"((?i){NUMBER}(tausend|millionen))", R"(\1 \2)"),

      visit("((?<![{L}0-9])([{L}]*te) ADDCHAR:?([{L}0-9]+))", join_ending),

      // "3 Komma 14"
      visit(R"((?<=Komma )(\d+)(?!([{L}0-9]|[ /-]\d)))",
            [](Hit& hit) { hit.put(1, Speechtext(separate_digits(hit.text(1)), hit[1])); }),
      whole(" MDLSPLITTAGG ", ""),

      // "05", "0049", "1.984", "A-380"
      visit(R"((?<![{L}0-9,\.-])(0\d+)(?![{L}0-9]))", read_leading_zeros),
      visit(R"((?<![{L}0-9,\.-])((\d)\.?(\d{3}))(?![{L}0-9]))", read_quantity).when(is_quantity),
      whole(R"((?<![{L}0-9,\.-])([{L}]+)-(\d+)(?![{L}0-9]))", R"(\1 HYPHENSIGN \2)"),

      // "Jahr 1984" is a number, as it stands behind a heading.
      visit(R"((?<![{L}0-9])([{L}]+)(\s+(WD\s+)?)([0-9]+)(?![{L}0-9]))",
            [](Hit& hit) { hit.put(4, german(hit).number_words(hit[4])); })
          .when([](const Hit& hit) {
            // Behind these words the digits are read by number_words, so "Teil 1984" does not
            // reach the year reading of the last rule.
            return hit.has(
                1,
                R"(\b(?i)(nummer|teil|abschnitt|bild|paragraph|paragraf|absatz|spalte|abbildung|illustration)\b)");
          }),
      visit(R"((?<![{L}0-9,\.])(\d+)(?![{L}0-9]))",
            [](Hit& hit) { hit.put(1, say_remaining_number(german(hit), hit[1], read_year)); }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
