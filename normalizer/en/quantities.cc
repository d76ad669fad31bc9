/*
 * Writes out amounts, ranges, powers and short forms around numbers in two separate passes of
 * ordered rules. Where a currency stands before an amount, it is moved behind it, so that the text
 * has the order in which it is spoken. Several rules depend on earlier ones having changed or
 * removed a hyphen, an ending or a sign.
 */
#include "normalizer/en/abbreviations.h"

namespace vxtts {

Speechtext read_magnitudes(const LanguageRules& language, Speechtext text) {
  // Ranges of money come before single amounts, because the magnitude after the second number
  // belongs to both. "$5-10bn" first becomes "5 to 10 bn $", and the rule for a digit before "bn"
  // then makes it "5 to 10 billion $". The single rule alone turns "$5bn" into "5 billion $". For
  // "noon-2pm" only the hyphen changes, and the time is left for other rules. In "CDs" the ending
  // is split off with the COLONTAGG mark, provided that group 3 is a known word ending.
  static constexpr Rule rules[] = {
      whole(R"((?<![{L}\.0-9\:-])bbl(([^{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,5})oil)(?![{L}0-9]))",
            R"(barrels\1)"),
      whole(R"((?<![{L}\.0-9\:-])(oil([^{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,5}))bbl(?![{L}0-9]))",
            R"(\1barrels)"),

      // "$5bn", "5bn USD"; "5m" and "5k" without a currency may be lengths and others.
      if_found("(?<![{L}])([Bb][Nn]?|[Mm][Nn]?|[Tt][Nn]?|[Kk])(?![{L}0-9])"),
      whole(
          R"(({K:currDict}) ?([0-9]+([0-9,\.]+)?)(-| to )([0-9]+([0-9,\.]+)?) ?([Bb][Nn]?|[Mm][Nn]?|[Tt][Nn]?|[Kk])\b)",
          R"(\2 to \5 \7 \1)"),
      whole(R"(({K:currDict}) ?([0-9]+([0-9,\.]+)?) ?[Bb][Nn]?\b)", R"(\2 billion \1)"),
      whole(R"(({K:currDict}) ?([0-9]+([0-9,\.]+)?) ?[Tt][Nn]?\b)", R"(\2 trillion \1)"),
      whole(R"(({K:currDict}) ?([0-9]+([0-9,\.]+)?) ?[Mm][Nn]?\b)", R"(\2 million \1)"),
      whole(R"(({K:currDict}) ?([0-9]+([0-9,\.]+)?) ?[Kk]\b)", R"(\2 thousand \1)"),
      whole(R"(([0-9]) ?[Bb][Nn]\b)", R"(\1 billion)"),
      whole(R"(([0-9]) ?[Tt][Nn]\b)", R"(\1 trillion)"),
      whole(R"(\b[Bb][Nn]? ({K:currDict})\b)", R"(billion \1)"),
      whole(R"(\b[Mm][Nn]? ({K:currDict})\b)", R"(million \1)"),
      whole(R"(\b[Tt][Nn]? ({K:currDict})\b)", R"(trillion \1)"),
      whole(R"(\b[Kk] ({K:currDict})\b)", R"(thousand \1)"),
      end_if(),

      // "Section A"
      visit(
          R"(\b([Pp]art|[Ss]ession|[Ss]ection|[Nn]umber|[Pp]hase|[Vv]olume|[Pp]aragraph|[Gg]roup|[Tt]ype|[Aa]ppendix|[Cc]lass) ([A-Z])(?![{L}0-9\$£€]))",
          [](Hit& hit) { hit.tag(2, "tavriltags:FORCESPELLOUT"); }),

      // "noon-2pm", "9 am - 5 pm"
      whole(R"(([Nn]oon|[Mm]idnight) ?- ?(\d|[Nn]oon|[Mm]idnight))", R"(\1 to \2)"),
      whole(R"((\d) ([AaPp]\.?[Mm]\.?) ?- ?(\d|[Nn]oon|[Mm]idnight))", R"(\1 \2 to \3)"),

      // "CDs"
      groups("(?<![{L}0-9])([{U}]{2,})(:?)([{l}]+)(?![{L}0-9])", {2, " COLONTAGG "}).if_key("word ending", 3),
  };
  return language.run<rules>(std::move(text));
}

// Expects ordinals such as "21st" with their endings still attached, and leaves a mark between
// number and ending.
Speechtext read_quantities(const LanguageRules& language, Speechtext text) {
  // The order matters in three places. "film scores" precedes the plain score rules, which would
  // also match it: once its hyphen is " to ", they find none. "21st-23rd" must become a range
  // before the next rule sets the endings apart, since the range pattern needs them next to the
  // digits. Among the powers, the rules for ^1 and ^2 refuse a further digit, so "2^10" isn't read
  // as a first power with a stray zero but reaches the last rule, which makes an ordinal of 10. A
  // decimal point without a digit before it gets a zero, so " .5" becomes "0.5".
  static constexpr Rule rules[] = {
      whole(R"((?<![{L}\.-])([Nn]o\.)([0-9]))", R"(number \2)"),
      whole("(?<=[0-9])-yr(?![{L}0-9/])", " year"),
      whole("(?<=[0-9])-in(?![{L}0-9/])", " inches"),
      // "9.8s" is no decade.
      whole(R"((?<![{L}0-9.,])(\d+\.\d+) ?s(?![{L}0-9'-]))", R"(\1 seconds)"),
      whole(R"((\d)\[(deg|degrees?|grados)\](|[A-Z]?))", R"(\1 °\3)"),
      whole(R"((\d)°(|[A-Z]?))", R"(\1 °\2)"),

      // ".5 dollars"
      groups(
          R"((?<![0-9']) (\.\d+)(?=([€£\$¥¢"\)\]'\:\;-]|(\z|\n|$|\s)|[\,\. ] ?([^0-9])| ?({K:currDict}))))",
          {1, R"(0\1)"}),
      groups(R"((\A|\n|^)(\.\d+)(?=([€£\$¥¢"\)\]'\:\;-]|(\z|\n|$|\s)|[\,\. ] ?([^0-9])| ?({K:currDict}))))",
             {2, R"(0\2)"}),

      whole(R"((?<![{L}0-9\:\./-])(by|of|with) >(?=\$? ?[0-9]))", R"(\1 more than )"),
      group1(R"([\s\n^](#)[{L}]+(?![{L}0-9-]))", " {W:hashtag} "),
      group1(R"((?<![{L}0-9,\.-])(?i)(?:call|number is) [0-9,/ -]+ ?(e?xt?\.?) ?[0-9]+(?![{L}0-9-]))",
             ", extension "),

      // "20-30 film scores" is a range, "a 3-2 score" none.
      group1(
          R"((?<![{L}\.0-9\:-])(?i)[0-9]+(-)[0-9]+(([^/{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,3})(film scores?))(?![/{L}0-9]))",
          " to "),
      group1(
          R"((?<![{L}\.0-9\:-])(?i)[0-9]+(-)[0-9]+(([^/{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6})(score[ds]?|scoring|tie[ds]?))(?![/{L}0-9]))",
          " "),
      group1(
          R"((?<![{L}\.0-9\:-])(?i)(?:(?:score[ds]?|scoring|tie[ds]?)(?:[^{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,6}))[0-9]+(-)[0-9]+(?![/{L}0-9]))",
          " "),

      // "$5-10", "5-10USD"
      whole(R"(({K:currDict})([0-9]+([0-9,\.]+)?)(-| to )([0-9]+([0-9,\.]+)?)\b)", R"(\2 to \5 \1)"),
      whole(R"(\b([0-9]+([0-9,\.]+)?)(-| to )([0-9]+([0-9,\.]+)?)({K:currDict}))", R"(\1 to \4 \6)"),

      // The pass would set the ending of "21st" apart; it puts a colon for this mark when it is done.
      whole(R"((?<![{L}0-9])(\d+:?(th|st|nd|rd)) ?- ?(\d+:?(th|st|nd|rd)))", R"(\1 to \3)"),
      whole(R"((?<![{L}0-9])(\d+)(rd|st|th|nd)\b)", R"(\1 COLONTAGG \2)"),

      // Powers
      whole(R"((?<![{L}0-9])([0-9.,]+|[{L}])(¹|\^1(?!\d|[.,]\d)))", R"(\1 to the 1st)"),
      whole(R"((?<![{L}0-9])([0-9.,]+|[{L}])(²|\^2(?!\d|[.,]\d)))", R"(\1 squared)"),
      whole("(?<![{L}0-9])([0-9.,]+)³", R"(\1 to the 3rd)"),
      whole("(?<![{L}0-9])([0-9.,]+|[{L}])⁴", R"(\1 to the 4th)"),
      whole("(?<![{L}0-9])([0-9.,]+|[{L}])⁵", R"(\1 to the 5th)"),
      whole("(?<![{L}0-9])([0-9.,]+|[{L}])⁶", R"(\1 to the 6th)"),
      whole("(?<![{L}0-9])([0-9.,]+|[{L}])⁷", R"(\1 to the 7th)"),
      whole("(?<![{L}0-9])([0-9.,]+|[{L}])⁸", R"(\1 to the 8th)"),
      whole("(?<![{L}0-9])([0-9.,]+|[{L}])⁹", R"(\1 to the 9th)"),
      groups(R"((?<![{L}0-9])([0-9.,]+|[{L}])(\^(\d+))(?!([\.,]\d|[{L}0-9-/:])))",
             {2, R"( to the {ordinal:\3})"}),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts
