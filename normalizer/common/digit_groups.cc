/*
 * Joins numbers written in groups of three digits, with one list of rules that runs from the
 * longest shapes to the shorter ones. Ranges are handled on the way, and those with a currency
 * come last. A quantity of four digits also gets the role tavriltags:RG, by which
 * say_remaining_number knows not to read it as a year. The rules look at blanks, separators and
 * hyphens, so they need the numbers while they are still digits.
 */
#include "normalizer/common/digit_groups.h"

#include "normalizer/common/units.h"
#include "util/speechtext_edit.h"

namespace vxtts {
namespace {

// The comma of "5,500" is a decimal one.
void join_quantity(Hit& hit) {
  // A blank, dot or apostrophe goes in any case, so "5.500" becomes "5500". A comma goes only
  // before a final "000", so "5,000" becomes "5000".
  static constexpr Rule rules[] = {whole(R"([ \.'])", ""), whole(",(?=000$)", "")};
  // The role covers the whole group, even when no sign was removed from it.
  hit.put(1, setrole("(.+)", hit.in().run<rules>(hit.speech(1)), "tavriltags:RG", false));
}

}  // namespace

Speechtext join_digit_groups(const LanguageRules& language, Speechtext text, const GroupWords& words) {
  // Longer numbers go first: NO_MORE sees a comma only if the language lists it, so the rule for
  // three groups could take "1,000,000" out of "1,000,000,000" and leave ",000" behind. \2 asks
  // for the same separator throughout. Two groups with a comma must end in zeros, as other digits
  // may be decimals. A hyphen before a digit stops the rules for two groups, which keeps
  // "25.000-30.000 euro" together for the rules at the end.
  static constexpr Rule rules[] = {
      define("SEPARATORS", " "),
      define("TO", ""),
      define("MAGNITUDES", "(?!)"),
      define("ALONE", R"((?<![0-9,:\.\/-]|[0-9][ ,:\.\/-]))"),
      define("HEAD", "([1-9][0-9]?[0-9]?)"),
      define("SEPARATOR", "([{SEPARATORS}])"),
      define("NO_MORE", R"((?!([{SEPARATORS}]\d|[0-9\/-])))"),

      // Numbers of five, four and three groups. "1.000.000-fold" loses its hyphen.
      whole(R"({ALONE}{HEAD}([,{SEPARATORS}])(\d{3})\2(\d{3})\2(\d{3})\2(\d{3}){NO_MORE})", R"(\1\3\4\5\6)"),
      whole(R"({ALONE}{HEAD}([,{SEPARATORS}])(\d{3})\2(\d{3})\2(\d{3})\2(\d{3})-(?=[{l}]))",
            R"(\1\3\4\5\6 )"),
      whole(R"({ALONE}{HEAD}([,{SEPARATORS}])(\d{3})\2(\d{3})\2(\d{3}){NO_MORE})", R"(\1\3\4\5)"),
      whole(R"({ALONE}{HEAD}([,{SEPARATORS}])(\d{3})\2(\d{3})\2(\d{3})-(?=[{l}]))", R"(\1\3\4\5 )"),
      whole(R"({ALONE}{HEAD}([,{SEPARATORS}])(\d{3})\2(\d{3}){NO_MORE})", R"(\1\3\4)"),
      whole(R"({ALONE}{HEAD}([,{SEPARATORS}])(\d{3})\2(\d{3})-(?=[{l}]))", R"(\1\3\4 )"),

      // "5.000-6.000 people", "5-6.000 people"
      define("END", R"((?=( [{L}]|\.\n|\n$)))"),
      whole(R"(([{L}] |\n|^){HEAD}{SEPARATOR}(\d{3})-{HEAD}\3(\d{3}){END})", R"(\1\2\4{TO}\5\6)"),
      whole(R"(([{L}] |\n|^){HEAD}-{HEAD}{SEPARATOR}(\d{3}){END})", R"(\1\2{TO}\3\5)"),

      // "5 000", "5 000,50"; "1990 euro" is no year either.
      visit(R"((?<![0-9,:\.\/])([1-9][,{SEPARATORS}]\d{3})(?!([, ]\d|[{L}0-9\/])))", join_quantity),
      visit(R"((?<![0-9,:\.\/])([1-9][,{SEPARATORS}]\d{3})-(?=[{l}]|[0-9]))", join_quantity),
      visit(R"((?<![0-9,:\.\/])([1-9][{SEPARATORS}]?\d{3})(?=,\d))", join_quantity),
      visit(R"((?<![{L}0-9,\.-])([1-9]\d{3}) ([{L}]+)(?![{L}0-9]))",
            [](Hit& hit) { hit.tag(1, "tavriltags:RG"); })
          .when([](const Hit& hit) { return is_counted(hit, 2, "{MAGNITUDES}"); }),

      // "25 000", "25,000"
      whole(R"({ALONE}{HEAD},(000)(?!([\. ]\d|[0-9\/%-])))", R"(\1\2)"),
      whole("{ALONE}{HEAD},(000)-(?=[{l}])", R"(\1\2 )"),
      whole(R"({ALONE}{HEAD}{SEPARATOR}(\d{3})(?!([{SEPARATORS}]\d|[0-9\/%-])))", R"(\1\3)"),
      whole(R"({ALONE}{HEAD}{SEPARATOR}(\d{3})-(?=[{l}]))", R"(\1\3 )"),

      // "25.000-30.000 euro"
      define("CURRENCY", "({V:currDict})(?![{L}0-9])"),
      whole(R"({ALONE}{HEAD}{SEPARATOR}(\d{3})-{HEAD}{SEPARATOR}(\d{3}) {CURRENCY})", R"(\1\3{TO}\4\6 \7)"),
      whole(R"({ALONE}{HEAD}{SEPARATOR}(\d{3})-([1-9][0-9]{0,11}) {CURRENCY})", R"(\1\3{TO}\4 \5)"),
      whole(R"({ALONE}([1-9][0-9]{0,11})-{HEAD}{SEPARATOR}(\d{3}) {CURRENCY})", R"(\1{TO}\2\4 \5)"),
  };
  // These texts replace the defaults above, of which "(?!)" matches nothing.
  return language.run<rules>(
      std::move(text),
      {{"SEPARATORS", words.separators}, {"TO", words.to}, {"MAGNITUDES", words.magnitudes}});
}

}  // namespace vxtts
