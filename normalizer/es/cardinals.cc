/*
 * Reads the whole numbers left in Spanish text as words that agree with a feminine noun behind
 * them. The tag rules mark such a number with the role RG,F while it is still digits; the last
 * rule, read_remaining_number, turns the number into words and uses the role to pick the endings.
 * The marking must therefore come first.
 */
#include "normalizer/common/number_words.h"
#include "normalizer/es/normalizer_es.h"

namespace vxtts {
namespace {

bool has_gender(const Hit& hit, int word, std::string_view gender) {
  return hit.in().main_tags(hit.text(word)).find(gender) != std::string::npos;
}

// `word` is the group of the noun: 2 in "200 casas", but 3 in "200 a 300 casas", where both
// numbers take a group.
template <int word>
bool is_feminine(const Hit& hit) {
  return !hit.has(word, "^(coma|barra|horas)$") && !hit.in().is_function_word(hit.text(word)) &&
         has_gender(hit, word, "/F/");
}

// "200 grandes casas"
bool is_before_feminine_noun(const Hit& hit) {
  // The word between must have neither gender, as "grandes". If it is feminine itself, the rule
  // with is_feminine<2> can mark the number.
  return !hit.has(2, "^(coma|barra)$") && has_gender(hit, 3, "/F/") && !has_gender(hit, 2, "/F/") &&
         !has_gender(hit, 2, "/M/");
}

// "05" becomes "cero cinco", while longer strings such as "0049" go through separate_digits. The
// pattern guarantees a zero and at least one more digit.
void read_leading_zeros(Hit& hit) {
  const std::string_view digits = hit.text(1);
  if (digits == "00") {
    hit.put(1, "cero");
  } else if (digits.size() == 2) {
    hit.put(1, Speechtext("cero " + read_number(hit.in<normalizer_es>(), digits.substr(1))));
  } else {
    hit.put(1, Speechtext(separate_digits(digits), hit[1]));
  }
}

// "veintiuna", "doscientas"; but "doscientos millones"
void read_remaining_number(Hit& hit) {
  // Only the "o" in the group is replaced: "veintiuno" gives "veintiuna", "quinientos" gives
  // "quinientas". The lookahead spares numbers that count millions, which stay masculine whatever
  // noun follows.
  static constexpr Rule feminine[] = {
      group1("(?:un|veintiun)(o)(?![{L}0-9]| [mb]ill)", "a"),
      group1("ient(o)s(?![{L}0-9]| [mb]ill)", "a"),
  };
  Speechtext words = say_remaining_number(
      hit.in<normalizer_es>(), hit[1], [](const normalizer_general&, const match&) { return std::string(); });
  if (hit.has_role(1, "tavriltags:RG,F")) words = hit.in().run<feminine>(std::move(words));
  // A time keeps its role.
  hit.put(1, hit.has_role(1, "tavriltags:TIME") ? Speechtext(words.text(), hit[1]) : words);
}

}  // namespace

// "5.000" is joined to "5000" first, as the later patterns would take the "5" alone. NUMBER leaves
// out 1, so a single "1" is never marked as feminine here.
Speechtext normalizer_es::normalize_cardinals(Speechtext text) const {
  static constexpr Rule rules[] = {
      whole(" MDLSPLITTAGG ", ""),
      define("ALONE", R"((?<![{L}0-9,\.-]))"),
      define("NUMBER", "([2-9]|[1-9][0-9]+)"),

      // "5.000", "05", "0049", "A-4"
      whole(R"({ALONE}(\d)\.(\d{3})(?![{L}0-9]))", R"(\1\2)"),
      visit(R"((?<![{L}0-9,\.:])(0\d+)(?!([{L}0-9]|([ ,\./:-]| coma | punto )\d)))", read_leading_zeros),
      group1(R"({ALONE}[{L}]+(-)\d+(?![{L}0-9]))", " HYPHENSIGN "),

      // "200 grandes casas", "200 casas", "200 a 300 casas"
      tag("{ALONE}{NUMBER} ([{L}]+) ([{L}]+)(?![{L}0-9-])", "tavriltags:RG,F").when(is_before_feminine_noun),
      tag("{ALONE}{NUMBER} ([{L}]+)(?![{L}0-9-])", "tavriltags:RG,F").when(is_feminine<2>),
      tag("{ALONE}{NUMBER}(?:-| a ){NUMBER} ([{l}]+)(?![{L}0-9-])", "tavriltags:RG,F|tavriltags:RG,F")
          .when(is_feminine<3>),
      visit(R"((?<![{L}0-9,\.])(\d+)(?![{L}0-9]))", read_remaining_number),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
