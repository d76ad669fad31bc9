/*
 * Writes the numbers in French text as words, going from special to general: leading zeros, then 1
 * and numbers ending in 1 before feminine words, then four digits with a point, then remaining
 * digits. Gender comes from the tags of a neighbouring word. The general digit rule would turn a 1
 * into a word before its gender is checked, so it follows the others, and the plural of "cent" is
 * mended last on the words they wrote.
 */
#include "normalizer/common/number_words.h"
#include "normalizer/fr/normalizer_fr.h"
#include "util/speechtext_edit.h"

namespace vxtts {
namespace {

bool has_gender(const Hit& hit, int word, std::string_view gender) {
  return hit.in().main_tags(hit.text(word)).find(gender) != std::string::npos;
}

template <int word>
bool is_feminine(const Hit& hit) {
  // "virgule" is itself a feminine noun; without this test the 1 of "1 virgule 5" would become
  // "une".
  return hit.text(word) != "virgule" && !hit.in().is_function_word(hit.text(word)) &&
         has_gender(hit, word, "/F/");
}

// "1 petite maison"
bool is_before_feminine_noun(const Hit& hit) {
  // The middle word must carry no gender, like "très" in "1 très grande maison". A feminine one is
  // left to the next rule, which looks at that word alone.
  return has_gender(hit, 3, "/F/") && !has_gender(hit, 2, "/F/") && !has_gender(hit, 2, "/M/");
}

void write_une(Hit& hit) {
  hit.put(1, setrole("(.+)", Speechtext("une", hit[1]), "tavriltags:RG", true));
}

// The rule matches at least two digits, so a lone "0" does not come here. "05" becomes "zéro
// cinq", while longer runs such as "0049" are set apart digit by digit.
void read_leading_zeros(Hit& hit) {
  const std::string_view digits = hit.text(1);
  if (digits == "00") {
    hit.put(1, Speechtext("zéro"));
  } else if (digits.size() == 2) {
    hit.put(1, Speechtext("zéro " + read_number(hit.in<normalizer_fr>(), digits.substr(1))));
  } else {
    hit.put(1, Speechtext(separate_digits(digits), hit[1]));
  }
}

}  // namespace

Speechtext normalizer_fr::normalize_cardinals(Speechtext text) const {
  static constexpr Rule rules[] = {
      whole(" MDLSPLITTAGG ", ""),
      define("ALONE", R"((?<![{L}0-9,\.-]))"),

      // "05", "0049", "A-380"
      visit(R"((?<![{L}0-9,\.:])(0\d+)(?![{L}0-9]))", read_leading_zeros),
      group1(R"({ALONE}[{L}]+(-)\d+(?![{L}0-9]))", " HYPHENSIGN "),

      // "1 très grande maison", "1 maison", "1 à 3 personnes"
      visit("{ALONE}(1) ([{L}]+) ([{L}]+)(?![{L}0-9-])", write_une).when(is_before_feminine_noun),
      visit("{ALONE}(1) ([{L}]+)(?![{L}0-9-])", write_une).when(is_feminine<2>),
      visit(R"({ALONE}(1)(-| à )(\d+) ([{l}]+)(?![{L}0-9-]))", write_une).when(is_feminine<4>),

      // "21 heures"
      visit("{ALONE}([2-68]1) ([{L}]+)(?![{L}0-9-])",
            [](Hit& hit) {
              // The feminine only adds an "e": "vingt et un" becomes "vingt et une". The pattern
              // omits 11, 71 and 91, which end in "onze".
              hit.put(1, Speechtext(read_number(hit.in<normalizer_fr>(), hit.text(1)) + "e", hit[1]));
            })
          .when(is_feminine<2>),

      // "1.984"
      visit(R"({ALONE}((\d)\.(\d{3}))(?![{L}0-9]))",
            [](Hit& hit) {
              // Joining the two groups drops the point, so "1.984" is read as "1984".
              const Speechtext digits = hit.speech(2) + hit.speech(3);
              hit.put(1, hit.in<normalizer_fr>().say_4_digits(match(digits)));
            }),
      visit(R"((?<![{L}0-9,\.])(\d+)(?![{L}0-9]))",
            [](Hit& hit) {
              hit.put(1, say_remaining_number(
                             hit.in<normalizer_fr>(), hit[1],
                             [](const normalizer_general&, const match&) { return std::string(); }));
            }),

      // "deux cents", but "deux cent un"
      group1("(?i)(?:deux|trois|quatre|cinq|six|sept|huit|neuf|dix) cent()(?![{L}0-9]| "
             "(?:{V:numDict}|cent|mille)(?![{L}0-9]))",
             "s"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
