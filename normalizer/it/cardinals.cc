/*
 * Reads cardinal numbers in Italian text. normalize_cardinals takes numbers with leading zeros
 * first, then marks a 1 that counts a feminine noun, and last spells out the digits that are left.
 * The mark is the role "tavriltags:RG,F", by which read_remaining_number knows that "una" is
 * wanted.
 */
#include "normalizer/common/number_words.h"
#include "normalizer/it/normalizer_it.h"

namespace vxtts {
namespace {

bool has_gender(const Hit& hit, int word, std::string_view gender) {
  return hit.in().main_tags(hit.text(word)).find(gender) != std::string::npos;
}

template <int word>
bool is_feminine(const Hit& hit) {
  // In "1 virgola 5" the word belongs to the number and isn't counted, so its own gender must not
  // lead to "una".
  return !hit.has(word, "^(virgola|punto|barra)$") && !hit.in().is_function_word(hit.text(word)) &&
         has_gender(hit, word, "/F/");
}

// "1 grande casa"
bool is_before_feminine_noun(const Hit& hit) {
  // An adjective such as "grande" shows no gender, so the noun behind it decides. If the first
  // word has a gender, the rule for two words takes the case.
  return !hit.has(2, "^(virgola|punto|barra)$") && has_gender(hit, 3, "/F/") && !has_gender(hit, 2, "/F/") &&
         !has_gender(hit, 2, "/M/");
}

void read_leading_zeros(Hit& hit) {
  const std::string_view digits = hit.text(1);
  // The pattern ensures at least two digits. "05" gives "zero" and the word for 5, while longer
  // ones such as "0049" are read digit by digit.
  if (digits == "00") {
    hit.put(1, "zero");
  } else if (digits.size() == 2) {
    hit.put(1, Speechtext("zero " + read_number(hit.in<normalizer_it>(), digits.substr(1))));
  } else {
    hit.put(1, Speechtext(separate_digits(digits), hit[1]));
  }
}

void read_remaining_number(Hit& hit) {
  // Only a single "1" with the feminine role becomes "una"; other numbers keep the words from
  // say_remaining_number.
  const bool is_una = hit.text(1) == "1" && hit.has_role(1, "tavriltags:RG,F");
  const Speechtext words = say_remaining_number(
      hit.in<normalizer_it>(), hit[1], [](const normalizer_general&, const match&) { return std::string(); });
  hit.put(1, is_una ? Speechtext("una", match(words)) : words);
}

}  // namespace

// The last rule takes any whole number it finds, so the roles must be set, and zeros and "1.984"
// read, before it runs.
Speechtext normalizer_it::normalize_cardinals(Speechtext text) const {
  static constexpr Rule rules[] = {
      whole(" MDLSPLITTAGG ", ""),
      define("ALONE", R"((?<![{L}0-9,\.-]))"),

      // "05", "0049", "A-4"
      visit(R"((?<![{L}0-9,\.:])(0\d+)(?!([{L}0-9]|([ ,\./:-]| virgola | punto )\d)))", read_leading_zeros),
      group1(R"({ALONE}[{L}]+(-)\d+(?![{L}0-9]))", " HYPHENSIGN "),

      // "1 grande casa", "1 casa", "1 a 3 case"
      tag("{ALONE}(1) ([{L}]+) ([{L}]+)(?![{L}0-9-])", "tavriltags:RG,F").when(is_before_feminine_noun),
      tag("{ALONE}(1) ([{L}]+)(?![{L}0-9-])", "tavriltags:RG,F").when(is_feminine<2>),
      tag(R"({ALONE}(1)(-| a )(\d+) ([{l}]+)(?![{L}0-9-]))", "tavriltags:RG,F").when(is_feminine<4>),

      // "1.984"
      visit(R"({ALONE}((\d)\.(\d{3}))(?![{L}0-9]))",
            [](Hit& hit) {
              // say_4_digits gets the digits without the period, "1984" for "1.984".
              const Speechtext digits = hit.speech(2) + hit.speech(3);
              hit.put(1, hit.in<normalizer_it>().say_4_digits(match(digits)));
            }),
      visit(R"((?<![{L}0-9,\.])(\d+)(?![{L}0-9]))", read_remaining_number),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
