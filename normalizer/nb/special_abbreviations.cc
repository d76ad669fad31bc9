/*
 * Expands Norwegian abbreviations that are clear just from their neighbours, such as "mm." behind
 * a digit or "d." before a year, and then passes the text through the shared steps for
 * abbreviations, ordinals, number forms and exponents.
 */
#include "normalizer/common/digits.h"
#include "normalizer/nb/normalizer_nb.h"

namespace vxtts {

Speechtext normalizer_nb::expand_special_abbreviations(Speechtext text) const {
  // "25,- kr" must come before "25,-": the first rule drops the sign because the currency follows,
  // while the second would give "25 kroner kr".
  static constexpr Rule rules[] = {
      group1(R"((?<![{L}\.-])[Vv]itenskapelig (?i)(ass\.)(?![{L}0-9\.-]))", "assistent"),
      group1(R"((?<![{L}\.-])([Dd]\.) (?:[123][0-9][0-9][0-9]|[0-9][0-9])(?![,\.][0-9]|[0-9]))", "død"),
      group1(R"((?<![{L}\.,])(?i)(tekst-til-tale)(?![{L}]))", "tekst til tale"),

      // "3 eks.", "5 mm.", "2. et."
      define("END", R"((?![{L}0-9\.-]))"),
      group1(R"([0-9] (eks\.){END})", "eksemplar"),
      group1(R"([0-9] (mm\.){END})", "millimeter"),
      group1(R"([0-9]\. (etg?\.){END})", "etasje"),
      group1(R"((?:[0-9]+)\. div(\.))", "isjon"),

      // "Han løp på 9.30.00."
      tag(R"((?<![{L}0-9-])(?:på|tiden) ([0-9][0-9]?\.[0-9][0-9]\.[0-9][0-9])(?![{L}0-9]))",
          "tavriltags:TIME")
          .overwrite(),

      // "25,- kr", "25,-"
      group1("[0-9]([:,]-) kr", ""),
      group1("[0-9]([:,]-)", " kroner"),
  };
  // The rules above run first, so the common expansion sees just the abbreviations that they left.
  text = mark_ordinals(expand_common_abbreviations(run<rules>(std::move(text))));
  return read_exponents(*this, mark_number_forms(std::move(text)), " opphøyd i ");
}

}  // namespace vxtts
