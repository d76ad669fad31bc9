/*
 * Separates digits from the letters and symbols they touch, and breaks long runs into short
 * groups. The first function goes by length: 13 digits and more stay whole, 4 to 12 mostly become
 * pairs, three mostly become single digits, and one or two are just set apart. Within a length,
 * the rules differ in whether letters, symbols or neither stand on each side. The second function
 * is simpler: it tidies blanks and parts digits from letters without breaking up the digits.
 */
#include "normalizer/pass/stages.h"

namespace vxtts::pass {

// Two fixed pairs and four optional groups let one pattern cover 4 to 12 digits. In "ab1234567cd"
// the fixed pairs take 12 and 34, two groups stay empty, and the last two take 56 and 7. Empty
// groups still leave their blanks behind. Exactly four digits with letters on one side stay
// together: "ab1234" becomes "ab 1234", and the pair rule after it no longer finds them glued. The
// repeats matter where letters border two numbers: in "a12b34c" the match on "a12b" uses up the b
// that "b34c" needs too.
Speechtext split_glued_digits(const normalizer_general& language, Speechtext text) {
  // No digits are taken from an amount, nor from a decimal: its dot is no symbol.
  static constexpr Rule rules[] = {
      // 13 digits and more stand alone.
      group1(R"([{L}]+(\d{13,})[{L}]+)", R"( \1 )").repeat(),
      group1(R"((?<![\$£¥€¢ ])[{L}]+()\d{13,}[&_\?#\.@!%~]+(?![\$£¥€¢]))", " ").repeat(),
      group1(R"((?<![\$£¥€¢ ])[&_\?#\.@!%~]+\d{13,}()[{L}]+(?![\$£¥€¢]))", " ").repeat(),
      group1(R"((?<![\$£¥€¢ ])[{L}]+()\d{13,}(?![\$£¥€¢0-9]))", " ").repeat(),
      group1(R"((?<![\$£¥€¢ ])\d{13,}()[{L}]+(?!([\. ][\$£¥€¢]|[\$£¥€¢])))", " ").repeat(),

      // 4 to 12 digits become pairs, next to letters and symbols: "ab1234567cd" is read "ab 12 34 56 7 cd".
      whole(R"(([{L}]+)(\d\d)(\d\d)(|\d?\d?)(|\d?\d?)(|\d?\d?)(|\d?\d?)([{L}]+))",
            R"(\1 \2 \3 \4 \5 \6 \7 \8)")
          .repeat(),
      whole(
          R"((?<![\$£¥€¢]|[0-9](?=\.))([&_\?#\.@!%~]+)(\d\d)(\d\d)(|\d?\d?)(|\d?\d?)(|\d?\d?)(|\d?\d?)([&_\?\.#@!%~]+)(?![\$£¥€¢]))",
          R"(\1\2 \3 \4 \5 \6 \7\8)")
          .repeat(),
      whole(
          R"((?<![\$£¥€¢ ])([{L}]+)(\d\d)(\d\d)(|\d?\d?)(|\d?\d?)(|\d?\d?)(|\d?\d?)([&_\?\.#@!%~]+)(?![\$£¥€¢]))",
          R"(\1 \2 \3 \4 \5 \6 \7\8)")
          .repeat(),
      whole(
          R"((?<![\$£¥€¢]|[0-9](?=\.))([&_\?#\.@!%~]+)(\d\d)(\d\d)(|\d?\d?)(|\d?\d?)(|\d?\d?)(|\d?\d?)([{L}]+)(?!([\. ][\$£¥€¢]|[\$£¥€¢])))",
          R"(\1\2 \3 \4 \5 \6 \7 \8)")
          .repeat(),
      group1(R"((?<![\$£¥€¢ ])[{L}]+()\d\d\d\d(?!(\.[\$£¥€¢]|[\$£¥€¢0-9])))", " "),
      whole(
          R"((?<![\$£¥€¢ ])([{L}]+)(\d\d)(\d\d)(|\d?\d?)(|\d?\d?)(|\d?\d?)(|\d?\d?)(?!(\.[\$£¥€¢]|[\$£¥€¢0-9])))",
          R"(\1 \2 \3 \4 \5 \6 \7)")
          .repeat(),
      whole(
          R"((?<![\$£¥€¢])([&_\?#\.@!%~]+)([{L}]+)(\d\d)(\d\d)(|\d?\d?)(|\d?\d?)(|\d?\d?)(|\d?\d?)(?!([\. ][\$£¥€¢]|[\$£¥€¢0-9])))",
          R"(\1\2 \3 \4 \5 \6 \7 \8)")
          .repeat(),
      group1(R"((?<![\d\$£¥€¢\.])\d{4}()[{L}]+(?!([\. ][\$£¥€¢]|[\$£¥€¢])))", " ").repeat(),
      whole(
          R"((?<![\d\$£¥€¢\.])(\d\d)(\d\d)(|\d?\d?)(|\d?\d?)(|\d?\d?)(|\d?\d?)([{L}]+)(?!([\. ][\$£¥€¢]|[\$£¥€¢])))",
          R"(\1 \2 \3 \4 \5 \6\7)")
          .repeat(),
      whole(R"((?<![\d\$£¥€¢\.])(\d\d)(\d\d)(|\d?\d?)(|\d?\d?)(|\d?\d?)(|\d?\d?)([&_#@]+))",
            R"(\1 \2 \3 \4 \5 \6\7)")
          .repeat(),

      // Three digits become single ones between letters or symbols.
      whole(R"(([{L}]+)(\d)(\d)(\d)([{L}]+))", R"(\1 \2 \3 \4 \5)").repeat(),
      group1(R"((?<![\$£¥€¢]|[0-9](?=\.))[&_\?#\.@!%~]+\d(\d)\d[&_\?\.#@!%~]+(?![\$£¥€¢]))", R"( \1 )")
          .repeat(),
      group1(R"((?<![\$£¥€¢ ])[{L}]+()\d\d\d[&_\?\.#@!%~]+(?![\$£¥€¢]))", " ").repeat(),
      whole(R"((?<![\$£¥€¢]|[0-9](?=\.))([&_\?#\.@!%~]+)(\d)(\d)(\d)([{L}]+)(?!([\. ][\$£¥€¢]|[\$£¥€¢])))",
            R"(\1 \2 \3 \4 \5)")
          .repeat(),
      group1(R"((?<![\$£¥€¢ ])[{L}]+()\d\d\d(?!(\.[\$£¥€¢]|[\$£¥€¢0-9])))", " ").repeat(),
      group1(R"((?<![\$£¥€¢])([&_\?#\.@!%~]+)[{L}]+\d(\d)\d(?!([\. ][\$£¥€¢]|[\$£¥€¢0-9])))", R"( \1 )")
          .repeat(),
      group1(R"((?<![\d\$£¥€¢\.])\d\d\d()([{L}]+)(?!([\. ][\$£¥€¢]|[\$£¥€¢])))", " ").repeat(),
      group1(R"((?<![\d\$£¥€¢\.])\d(\d)\d[&_#@]+)", R"( \1 )").repeat(),

      // Two digits.
      group1(R"([{L}]+(\d\d)[{L}]+)", R"( \1 )").repeat(),
      group1(R"((?<![\$£¥€¢])[&_\?#\.@!%~]+\d\d()[{L}]+(?!([\. ][\$£¥€¢]|[\$£¥€¢])))", " ").repeat(),
      group1(R"((?<![\$£¥€¢ ])[{L}]+()\d\d[&_\?\.#@!%~]+(?![\$£¥€¢]))", " ").repeat(),
      group1(R"((?<![\$£¥€¢ ])[{L}]+()\d\d(?!(\.[\$£¥€¢]|[\$£¥€¢0-9])))", " ").repeat(),
      group1(R"((?<![\d\$£¥€¢\.])\d\d()[{L}]+(?!([\. ][\$£¥€¢]|[\$£¥€¢])))", " ").repeat(),

      // One digit.
      group1(R"([{L}]+(\d)[{L}]+)", R"( \1 )").repeat(),
      group1(R"((?<![\$£¥€¢])[&_\?#\.@!%~]+\d()[{L}]+)", " ").repeat(),
      group1(R"([{L}]+()\d[&_\?\.#@!%~]+(?![\$£¥€¢]))", " ").repeat(),
      group1(R"([{L}]+()\d(?!\.[\$£¥€¢]|[\$£¥€¢0-9]))", " ").repeat(),
      group1(R"((?<![\d\$£¥€¢\.])(?:\d\.)?\d()[{L}]+)", " ").repeat(),
  };
  return language.run<rules>(std::move(text));
}

// Squeezes blanks first and then sets new ones between digits and letters. Digits stay together
// here, so "ab123456" becomes "ab 123456".
Speechtext space_digits(const normalizer_general& language, Speechtext text) {
  // The blank before a dot stays if a letter or digit follows, so "costs .50" keeps its dot with
  // the number. A double quote between a digit and a letter stays with the letter on either side:
  // 5"x becomes 5 "x, and A"4 becomes A" 4.
  static constexpr Rule rules[] = {
      whole("  +", " ").keep_breaks(),
      whole(" ,", ",").keep_breaks(),
      whole(R"( \.(?![{L}0-9]))", ".").keep_breaks(),
      // "5kg" becomes "5 kg", and "A4" becomes "A 4".
      group1(R"~([0-9]()"?[{L}])~", " "),
      group1(R"([{L}]"?()[0-9])", " "),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
