/*
 * Writes out abbreviations in Scandinavian text. The patterns are shared, while the words that
 * differ between languages come from words().others and take the place of the empty definitions at
 * the top of the table. Rows made with group1 replace that group alone and use the rest of the
 * match as context, so "inkl.moms" becomes "inklusive moms".
 */
#include "normalizer/names.h"
#include "normalizer/scandinavian/normalizer_scandinavian.h"

namespace vxtts {
namespace {

bool is_person(const Hit& hit) {
  // Group 2 is what follows "el.": a name or title, or initials such as "A.B".
  return is_name_or_title(hit.in(), hit.text(2)) || hit.has(2, R"(^[{U}]\.[{U}])");
}

}  // namespace

Speechtext normalizer_scandinavian::expand_common_abbreviations(Speechtext text) const {
  // NUMBERS has four groups of its own, so in "3 kap. 2 §" the chapter is \1 and the section \5.
  // That row stands above those for a lone "kap." or "§", which would otherwise take its halves.
  // The empty group in the row for "kl." only inserts: "kl.9" becomes "kl. 9".
  static constexpr Rule rules[] = {
      define("AND", ""),
      define("UNTIL", ""),
      define("BORN", ""),
      define("CHAPTER", ""),
      define("SECTION", ""),
      define("DIVISION", ""),

      whole(R"((?<![{L}\.-])[Tt]el(?! [{U}]| aviv|[{L}0-9\.-]))", "Telefon"),
      // "tom 15 mai", "f. 1980"
      group1(R"((?<![{L}\.-])(?i)(tom\.?) (?:[0-9]+|{K:dayDict}|den|att?|å)(?![{L}0-9-]))", "{UNTIL}"),
      group1(R"((?<![{L}\.-])([Ff]\.) (?:[123][0-9][0-9][0-9]|[0-9][0-9])(?![,\.][0-9]|[0-9]))", "{BORN}"),

      // Laws: "3 kap. 2 §"
      define("NUMBERS", "(([0-9]+-)?[0-9]+(, [0-9]+)*( {AND} [0-9]+)?)"),
      define("NO_NUMBER", R"((?!([ \.:-][0-9]|[{L}0-9])))"),
      whole(R"((?<![0-9-]){NUMBERS} kap\.?,? {NUMBERS} §§?{NO_NUMBER})", R"({CHAPTER} \1 {SECTION} \5)"),
      whole(R"((?<![0-9-]){NUMBERS} kap\.?{NO_NUMBER})", R"({CHAPTER} \1)"),
      whole(R"((?<![0-9-]){NUMBERS} §§?{NO_NUMBER})", R"({SECTION} \1)"),

      // "bil(s)", "M/S Fram", "inkl.moms", "kl.9"
      whole(R"((?<![{L}0-9\.-])([{L}]+)\((s)\)(?![{L}0-9]))", R"(\1\2)"),
      group1(R"((?<![{L}\.,])([Mm]/[Ss]) [{U}][{l}0-9]+(?![{L}]))", "MS"),
      group1(R"((?<![{L}\.-])[Ii]nkl(\.)(?=[{L}]))", "usive "),
      group1(R"((?<![{L}\.-])(?i)kl\.()[0-9])", " "),

      // "el." is "eller"
      group1(R"~((?<![{L}\.-])[Ee]l(\.)[,;\)"]* [{l}]+\b)~", "ler"),
      groups(R"((?<![{L}\.-])([Ee]l\.)[,;]? +\b([{U}][{l}0-9]+|[{U}]\.[{U}])\b)", {1, "eller"})
          .when(is_person),
      group1(R"((?<![{L}\.-])[Ee]l(\.)(?:\.\n))", "ler").repeat(),
      group1(R"((?<![{L}])\b["'\(\{\[]+[Ee]l(\.))", "ler"),

      // "div. 2"
      group1(R"((?<![{L}\.-])[Dd]iv(\.)[,;]? +(?:[XVI0-9]+|{V:numDict})\b)", "{DIVISION}"),

      // "1/5-2010"
      group1(
          R"((?<![{L}0-9-/\.,])(?:0?[1-9]|[12][0-9]|3[01])/(?:0?[1-9]|1[012])( - |-)(?:[123][0-9][0-9][0-9])(?!([\.,-:]\d|[{L}0-9-:])))",
          " "),
  };
  return run<rules>(std::move(text), words().others);
}

}  // namespace vxtts
