/*
 * Reads telephone numbers as single digits with commas for pauses. The keyword rules look for a
 * word such as "call" or "fax" in front, check with is_long that enough digits follow, and pass
 * the number to read_number with the separators that suit its style. A last rule takes long
 * numbers that have no keyword. It relies on the earlier rules having set their digits apart, so
 * that no long run is left in what they have read.
 */
#include <algorithm>

#include "normalizer/en/normalizer_en.h"

namespace vxtts {
namespace {

// "He called 20 times" has no telephone number.
bool is_long(const Hit& hit) {
  // Group 3 is the number in each keyword pattern, so a new group before it would break this check
  // and read_number.
  const std::string_view number = hit.text(3);
  // Separators don't count: "20" is refused, "911" passes.
  return std::count_if(number.begin(), number.end(), [](char c) { return c >= '0' && c <= '9'; }) > 2;
}

// Groups of digits with a pause between them. Separators are pauses too.
void read_number(Hit& hit, const char* separators, const char* zeros) {
  // The two defines are defaults that match nothing, and the call below replaces them. The default
  // for ZEROS still has three groups, because its replacement refers to them. The rules for runs
  // of digits go from long to short, since a short one would also match inside a longer run. They
  // leave the first and last digit in place and space out those between: "5551234" becomes "5 5 5,
  // 1 2 3 4" and "7946" becomes "7 9, 4 6". The last rules clean up doubled spaces and commas.
  static constexpr Rule rules[] = {
      define("SEPARATORS", "(?!)"),
      define("ZEROS", "(?!)()()()"),

      whole(R"([\(\)])", ""),
      whole("{SEPARATORS}", ", "),
      whole("{ZEROS}", R"(\1\2 \3 )"),
      whole("( |^)800(?![{L}0-9])", "8 hundred"),
      whole(R"((?<=\d)(\d)(\d)(\d)(\d)(\d)(\d)(\d)(\d)(?=\d))", R"( \1 \2, \3 \4 \5, \6 \7 \8 )"),
      whole(R"((?<=\d)(\d)(\d)(\d)(\d)(\d)(\d)(\d)(?=\d))", R"( \1 \2, \3 \4 \5, \6 \7 )"),
      whole(R"((?<=\d)(\d)(\d)(\d)(\d)(\d)(\d)(?=\d))", R"( \1 \2, \3 \4 \5, \6 )"),
      whole(R"((?<=\d)(\d)(\d)(\d)(\d)(\d)(?=\d))", R"( \1 \2, \3 \4 \5 )"),
      whole(R"((?<=\d)(\d)(\d)(\d)(\d)(?=\d))", R"( \1 \2, \3 \4 )"),
      whole(R"((?<=\d)(\d)(\d)(\d)(?=\d))", R"( \1 \2, \3 )"),
      whole(R"((?<=\d)(\d)(\d)(?=\d))", R"( \1, \2 )"),
      whole(R"((?<=\d) ?)", " "),
      whole("(^ +| +$)", ""),
      whole(" +,", ","),
      whole(R"(([ ,])\1+)", R"(\1)"),
  };
  hit.put(3, hit.in().run<rules>(hit.speech(3), {{"SEPARATORS", separators}, {"ZEROS", zeros}}));
}

void read_spaced_number(Hit& hit) {
  // Zeros at the start of a group are split off before the grouping: "020 7946 0018" becomes "0 2
  // 0, 7 9, 4 6, 0 0 1 8".
  read_number(hit, R"([ \.-])", "( |^)(0)(0?)");
}
void read_dotted_number(Hit& hit) {
  read_number(hit, R"([-\./])", "(?!)()()()");
}

// "1000000 lines" counts.
bool is_no_count(const Hit& hit) {
  // The pattern asks for seven digits or more, so taking off three can't run below zero.
  const std::string_view number = hit.text(1);
  return number.substr(number.size() - 3) != "000" || number.front() == '0';
}

void read_long_number(Hit& hit) {
  // Each digit gets a space on both sides, then double spaces shrink and the ends are trimmed:
  // "1234567" becomes "1 2 3 4 5 6 7".
  static constexpr Rule rules[] = {whole("(.)", R"( \1 )"), whole(" +", " "), whole("(^ | $)", "")};
  hit.put(1, hit.in().run<rules>(hit.speech(1)));
}

}  // namespace

Speechtext normalizer_en::normalize_keyword_phone_numbers(Speechtext text) const {
  // The rule with "or" must run first. Its pattern allows no commas in the first number, so it
  // would no longer match once that number had been read.
  static constexpr Rule rules[] = {
      // "Call 020 7946 0018 or 020 7946 0019": the second, then the first; then numbers with dots
      visit(
          R"((\b[Tt]el\.?|\b[Tt]elephone|\bT\.|\bPh|(?<!micro)[Pp]hone|[Pp]hone [Nn]umber|[Pp]honing|[a-z]+number|[Ff]ax|[Mm]obile|\b[Cc]all|\b[Cc]alling|\b[Cc]alled|\b[Dd]ial|\b[Dd]ialing|\bISBN|[a-z]{2,}box|P\.?O\.?B\.?|P\.?O\.? [Bb]ox|P\.?O\.? [Nn]umber|giro|code|\b(?i)contact us at|\b(?i)call|\b(?i)call us at|\b(?i)contact us [{L}0-9-]+ at|\b(?i)call us [{L}0-9-]+ at|\b(?i)call at|\b(?i)(?:phone|number) you are trying to reach)([\:, \s]+\+?)(?:[\d\(\) /-]+\d) or ([\d\(\) /-]+\d)(?!([{L}0-9]|[ \.,/-]\d| ?({V:currDict}))))",
          read_spaced_number)
          .when(is_long),
      visit(
          R"((\b[Tt]el\.?|\b[Tt]elephone|\bT\.|\bPh|(?<!micro)[Pp]hone|[Pp]hone [Nn]umber|[Pp]honing|[a-z]+number|[Ff]ax|[Mm]obile|\b[Cc]all|\b[Cc]alling|\b[Cc]alled|\b[Dd]ial|\b[Dd]ialing|\bISBN|[a-z]{2,}box|P\.?O\.?B\.?|P\.?O\.? [Bb]ox|P\.?O\.? [Nn]umber|giro|code|\b(?i)contact us at|\b(?i)call|\b(?i)call us at|\b(?i)contact us [{L}0-9-]+ at|\b(?i)call us [{L}0-9-]+ at|\b(?i)call at|\b(?i)(?:phone|number) you are trying to reach)([\:, \s]+\+?)([\d\(\) /-]+\d)(?!([{L}0-9]|[ \.,/-]\d| ?({V:currDict}))))",
          read_spaced_number)
          .when(is_long),
      visit(
          R"((\b[Tt]el\.?|\b[Tt]elephone|\bT\.|\bPh|(?<!micro)[Pp]hone|[Pp]hone [Nn]umber|[a-z]+number|[Ff]ax|[Mm]obile|\b[Cc]all|\b[Cc]alling|\b[Cc]alled|\b[Dd]ial|\b[Dd]ialing|\bISBN|[a-z]{2,}box|P\.?O\.?B\.?|P\.O\. [Bb]ox|giro|code|\b(?i)contact us at|\b(?i)call us at|\b(?i)call|\b(?i)contact us [{L}0-9-]+ at|\b(?i)call us [{L}0-9-]+ at|\b(?i)call at|\b(?i)(?:phone|number) you are trying to reach)([\:, \s]+\+?)([\d\(\)/\.-]+\d)(?!([{L}0-9]|[ \.,/-]\d| ?({V:currDict}))))",
          read_dotted_number)
          .when(is_long),

      // Any long number by itself
      visit(R"((?<!\d[-/ \.\/])(\b\d{7,}\b)(?![-/ \.]\d))", read_long_number).when(is_no_count),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
