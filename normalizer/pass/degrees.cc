/*
 * Prepares degrees, bracketed digits and clock times for reading, mostly by setting blanks. Some
 * rules rely on blanks set by earlier ones: the a.m. and p.m. forms are recognized behind "5 ",
 * not behind "5".
 */
#include "normalizer/pass/stages.h"

namespace vxtts::pass {

Speechtext mark_degrees(const normalizer_general& language, Speechtext text) {
  // "(0)30" must be joined before the bracket rules, which would part it into "(0) 30". Angles
  // with seconds precede those without, or "48° 51′ 24″" would lose its first two parts to the
  // shorter rule.
  static constexpr Rule rules[] = {
      group1("º()[0-9]", " "),

      // The zero of an area code: "(0)30" becomes "030".
      whole(R"((?<![{L}0-9\.:-])\((0)\)([1-9][0-9][0-9]?)(?![{L}0-9]))", R"(\1\2)"),
      whole(R"((?<![{L}0-9])\((0)\)([1-9][ /\.-]\d))", R"(\1\2)"),
      // "12(3)45" becomes "12 (3) 45".
      whole(R"(([0-9])(\([0-9]+\))([0-9]))", R"(\1 \2 \3)"),
      group1(R"(\([0-9]+\)()[0-9])", " "),
      group1(R"([0-9]()\([0-9]+\))", " "),

      // Angles, such as 48°51′24″.
      whole(R"((?<![{L}0-9\.:-])(1?[0-9]?[0-9])°( ?)([1-6]?[0-9])(?:′)\2([1-6]?[0-9])(?:\'|″)(?![0-9]))",
            R"(\1 {W:°} \3 {W:minutes} \4 {W:seconds} )"),
      whole(R"((?<![{L}0-9\.:-])(1?[0-9]?[0-9])° ?([1-6]?[0-9])(?:′)(?![0-9]))",
            R"(\1 {W:°} \2 {W:minutes} )"),
      group1("[0-9]()°[CF]", " "),

      // "5am-6pm" becomes "5 A.M. - 6 pm".
      group1(R"([0-9]()[Aa]\.?[Mm]\.?(?![{L}0-9]))", " "),
      group1(R"([0-9]()[Pp]\.?[Mm]\.?(?![{L}0-9]))", " "),
      group1(R"([0-9] [AaPp]\.?[Mm]\.?(-)[0-9])", " - "),
      group1("[0-9] ([Aa][Mm])(?: - |-)[0-9]", "A.M."),
      group1(R"([0-9] ([Aa]\.[Mm]\.)(?![{L}0-9]))", "A.M."),
      group1(R"([0-9] ([Pp]\.[Mm]\.)(?![{L}0-9]))", "P.M."),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
