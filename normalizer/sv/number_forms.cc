/*
 * Prepares numbers for the later steps: it splits identity numbers, turns hyphens in ranges into
 * "till", reads clock ranges and puts markers between a number and its ending. The markers are
 * plain words in the text, with spaces around them, so that number rules meet the digits alone
 * while the ending stays recognizable. Specific shapes go before general ones throughout, because
 * a replaced hyphen or colon can no longer be matched.
 */
#include "normalizer/sv/abbreviations.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// "19850101-1234": year, month, day, and the rest in pairs.
void read_identity_number(Hit& hit) {
  // The second rule works on the spaces that the first one adds: "19850101-1234" becomes "1985 01
  // 01, 12 34" and then "1985 noll-1 noll-1, 12 34".
  static constexpr Rule rules[] = {
      whole("((?:[1-9][0-9])?[0-9][0-9])([0-9][0-9])([0-9][0-9])-([0-9][0-9])([0-9][0-9])",
            R"(\1 \2 \3, \4 \5)"),
      whole("(?<![{L}0-9])0([1-9])(?![{L}0-9])", R"(noll-\1)"),
  };
  hit.put(1, hit.in().run<rules>(hit.speech(1)));
}

Speechtext minutes(const Hit& hit, int group) {
  const std::string_view digits = hit.text(group);
  // Both zeros are spoken on the full hour.
  if (digits == "00") return Speechtext("noll-noll");
  // The comparison also serves as the offset, 1 or 0: "05" drops its zero and gives "noll-5",
  // while "30" is kept whole. The time pattern guarantees two digits.
  return Speechtext((digits[0] == '0' ? "noll-" : "") + std::string(digits.substr(digits[0] == '0')));
}

bool runs_forward(const Hit& hit) {
  // Both times are counted in minutes: "9.00-10.30" gives 540 and 630 and passes. Equal or falling
  // times, such as "22.00-6.00", are left alone, since they may not be times at all.
  const int from = to_int(hit[2]) * 60 + to_int(hit[4]);
  return from < to_int(hit[6]) * 60 + to_int(hit[7]);
}

void read_time_range(Hit& hit) {
  // Group 5 is whatever joins the two times, either a hyphen or a word.
  const bool has_hyphen = hit.text(5).find('-') != std::string_view::npos;
  Speechtext range(std::string(hit.text(2)) + " ");
  range += minutes(hit, 4);
  // A word such as " eller " is kept with its spaces; a hyphen becomes " till ". "9.00-10.30" thus
  // gives "9 noll-noll till 10 30".
  range += has_hyphen ? " till " : std::string(hit.text(5));
  range += std::string(hit.text(6)) + " ";
  hit.put(1, range + minutes(hit, 7));
}

}  // namespace

Speechtext mark_number_forms(const LanguageRules& language, Speechtext text) {
  // Currency moves behind the range, so "$5-10" becomes "5 till 10 $". A dot becomes a colon in a
  // single time only behind a day, a month, "runt" or "klockan", as "9.30" alone could be another
  // number. "1:a-3:e" is joined before the ending rules use up its colons. "5:a" is marked as a
  // split before the rule for ordinal endings could take it, and "1990-tal" before the general one
  // for "tal".
  static constexpr Rule rules[] = {
      // "1/5-2010"
      group1(
          R"((?<![{L}0-9-/\.,])(?:0?[1-9]|[12][0-9]|3[01])/(?:0?[1-9]|1[012])( - |-)(?:[123][0-9][0-9][0-9])(?!([\.,-:]\d|[{L}0-9-:])))",
          " "),
      visit(R"((?<![{L}0-9\$£€¥,:\.\/-])((?:[1-9][0-9])?[0-9]{6}-[0-9]{4})(?!([{L}0-9\$£€¥/-]|[ \./-]\d)))",
            read_identity_number),

      // "$5-10", "5-10kr"
      whole(R"(({K:currDict})([0-9]+([0-9,\.]+)?)(-| till )([0-9]+([0-9,\.]+)?)\b)", R"(\2 till \5 \1)"),
      whole(R"(\b([0-9]+([0-9,\.]+)?)(-| till )([0-9]+([0-9,\.]+)?)({K:currDict}))", R"(\1 till \4 \6)"),

      // "9.00-10.30", "klockan 9.30"
      visit(
          R"((?<![{L}0-9\$£€¥-])(([1-9]|0[1-9]|1[0-9]|2[0-4])([\.:])([0-5][0-9])(-| - | eller | och | till )([1-9]|0[1-9]|1[0-9]|2[0-4])\3([0-5][0-9]))(?![{L}0-9\$£€¥-]))",
          read_time_range)
          .when(runs_forward),
      group1(
          R"((?<![{L}])(?:{K:dayDict}|{K:monthDict}|runt|klockan) (?:[1-9]|0[1-9]|1[0-9]|2[0-4])(\.)[0-5][0-9](?![{L}0-9]))",
          ":"),

      // "1:a-3:e"
      group1(R"((?<![{L}])\d+:?(?:a|e)( ?- ?)\d+:?(?:a|e)(?![{L}0-9]))", " till "),

      // Endings: "5:a" is no ordinal, "3e" is one, "1990-tal" is a year.
      group1(R"((?<![{L}])(?:\d*[03-9]|1[0-9])(:)as?(?![{L}0-9]))", " MDLSPLITTAGG "),
      group1(R"((?<![{L}])(?:\d*[03-9]|1[0-9])()a(?![{L}0-9]))", " "),
      group1(R"((?<![{L}])\d+(:?)(?:as?|es?|s|dj?es?|ndes?|stas?)(?![{L}0-9]))", " COLONTAGG "),
      group1(R"((?<![{L}])\d+([:-]?)(?:as?|t?es?|ans?|s|n)(?![{L}0-9]))", " MDLSPLITTAGG "),
      group1(R"((?<![{L}])\d{4}([:-]?)tal)", " YEARSAVETAGG "),
      group1(R"((?<![{L}])\d+([:-]?)(?:or|år|tal|procent|tiden))", " MDLSPLITTAGG "),
      group1(R"((?<![{L}])[{L}]+()\d{1,4}-[{l}]+(?![{L}0-9]))", " HYPHENSIGN "),
      groups("(?<![{L}0-9])([{L}0-9]+)(:)([{l}]+)(?![{L}0-9])", {2, " COLONTAGG "}).if_key("word ending", 3),
      groups("(?<![{L}0-9])([{U}]{2,})(:?)([{l}]+)(?![{L}0-9])", {2, " COLONTAGG "}).if_key("word ending", 3),

      group1(R"(\d(¹))", " upphöjt till 1"),
      group1(R"(\d(²))", " upphöjt till 2"),
      group1(R"(\d(³))", " upphöjt till 3"),
      group1(R"(\d(⁴))", " upphöjt till 4"),
      group1(R"(\d(⁵))", " upphöjt till 5"),
      group1(R"(\d(⁶))", " upphöjt till 6"),
      group1(R"(\d(⁷))", " upphöjt till 7"),
      group1(R"(\d(⁸))", " upphöjt till 8"),
      group1(R"(\d(⁹))", " upphöjt till 9"),
      group1(R"(\b\d+(\^)\d+\b)", " upphöjt till "),
      group1("(?i)[0-9]()(?:hundra|tusen|miljoner|miljarder|biljoner|triljoner)", " "),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts
