/*
 * Rewrites German telephone numbers as separate digits or short groups with commas for pauses.
 * normalize_keyword_phone_numbers relies on a word such as "Telefon" or "Konto" in front and reads
 * the digits in pairs. normalize_phone_patterns has no such word to go by, so it matches typical
 * layouts and asks may_be_phone_number before each change. The readers depend on the group numbers
 * of the patterns they are paired with.
 */
#include "normalizer/common/telephones.h"

#include "normalizer/de/normalizer_de.h"
#include "util/speechtext_edit.h"

namespace vxtts {
namespace {

void put_digits(Hit& hit, int group, const Speechtext& digits) {
  // The role covers the whole replacement, pauses included. The readers below pass their digits
  // through here.
  hit.put(group, setrole("(.+)", digits, "tavriltags:TELNUM,RG", false));
}

// "030 1234567" is said "0 3 0, 1 2, 3 4, 5 6 7".
void read_in_pairs(Hit& hit) {
  // Longer runs must come first, or the rule for four digits would cut into a run of seven. "030
  // 1234567" becomes "030, 1234567", the leading zero is split off, and seven digits give "1 2, 3
  // 4, 5 6 7". The last rules separate the remaining digits and remove the surplus blanks this
  // leaves.
  static constexpr Rule rules[] = {
      whole(R"([\(\)])", ""),
      whole(R"([ \.\/-]+)", ", "),
      whole("( |^)(0)(0?)", R"(\1\2 \3 )"),
      whole(R"((\d)(\d)(\d)(\d)(\d)(\d)(\d)(\d)(\d))", R"(\1 \2, \3 \4, \5 \6, \7 \8 \9)"),
      whole(R"((\d)(\d)(\d)(\d)(\d)(\d)(\d)(\d))", R"(\1 \2, \3 \4, \5 \6, \7 \8)"),
      whole(R"((\d)(\d)(\d)(\d)(\d)(\d)(\d))", R"(\1 \2, \3 \4, \5 \6 \7)"),
      whole(R"((\d)(\d)(\d)(\d)(\d)(\d))", R"(\1 \2, \3 \4, \5 \6)"),
      whole(R"((\d)(\d)(\d)(\d)(\d))", R"(\1 \2, \3 \4 \5)"),
      whole(R"((\d)(\d)(\d)(\d))", R"(\1 \2, \3 \4)"),
      whole(R"((\d) ?)", R"(\1 )"),
      whole("(^ +| +$)", ""),
      whole(" +,", ","),
      whole(R"(([ ,])\1+)", R"(\1)"),
  };
  put_digits(hit, 3, hit.in().run<rules>(hit.speech(3)));
}

// Long runs of digits get a pause behind each pair.
Speechtext split_pairs(const Hit& hit, int group) {
  // The lookahead wants two more digits, so an odd one stays with the last group: "1234567"
  // becomes "12, 34, 567".
  static constexpr Rule rules[] = {whole(R"((\d\d)(?=\d\d))", R"(\1, )")};
  return hit.in().run<rules>(hit.speech(group));
}

void read_apart(Hit& hit) {
  put_digits(hit, 1, digits_apart(hit, 1, "[ -]+"));
}

// "0800 - 12 34 56": the prefix is read "0 800".
void read_service_number(Hit& hit) {
  // Only 0800 and 0900 are split; another prefix that the pattern admits, such as 0700, passes
  // unchanged.
  static constexpr Rule rules[] = {whole("^0([89]00)$", R"(0 \1)")};
  put_digits(hit, 1, hit.in().run<rules>(hit.speech(2)) + ", " + digits_apart(hit, 3, "[ -]+"));
}

void read_split(Hit& hit) {
  // The separators include the comma because split_pairs has just put commas in.
  put_digits(hit, 1, digits_apart(hit.in(), split_pairs(hit, 1), R"([,/\. -]+)"));
}

// "+49 301234567", "0170 1234567": what is in front is read as numbers.
void read_behind_prefix(Hit& hit) {
  // "+49 301234567" gives "+49, " in front and "30, 12, 34, 567" behind. Only the second part gets
  // the telephone role.
  static constexpr Rule rules[] = {whole("[ -]+", ", ")};
  hit.put(1, hit.in().run<rules>(hit.speech(1)));
  put_digits(hit, 2, digits_apart(hit.in(), split_pairs(hit, 2), ", "));
}

}  // namespace

Speechtext normalizer_de::normalize_keyword_phone_numbers(Speechtext text) const {
  // KEYWORD contains one capturing group, so the digits land in group 3, where read_in_pairs
  // expects them. The rule for "nummer" keeps the same layout.
  static constexpr Rule rules[] = {
      define(
          "KEYWORD",
          R"(((?<![{L}0-9,:\.\/-])[Tt]el[\.]?|(?:[Tt]elefon|[Ff]ax|[Mm]obil|[Dd]urchwahl|[Hh]andy)nummer|\b[Tt]elefon|\b[Hh]andy|\b[Aa]nruf|\b[Tt]elex|\b[Ff]ax[\.]?|\bFAX|\b[Ff]axen|\b[Mm]obile?|\bISBN|[Kk]onto|IBAN|BIC|SWIFT|[Rr]echnung|[Bb]ank|\b(?i)telefonisch))"),

      // "Telefon: (030) 123 45 67", numbers with dots, "Nummer 030 123456"
      visit(R"({KEYWORD}([\:, \s\n]+\+?)([\d \(\)\/\.-]+\d)(?!([{L}0-9%]|[ \./-]\d)))", read_in_pairs),
      visit(R"({KEYWORD}([\:, \s]+\+?)([\d\(\)/\.-]+\d)(?!([{L}0-9]|[ \.,/-]\d| ?({V:currDict}))))",
            read_in_pairs),
      visit(
          R"((?<![{L}0-9,:\.\/-])(?i)(nummer)([\:, \s\n]+\+?)(\d+[ \(\)\.-]+[\d \(\)+\/\.-]+\d)(?!([{L}0-9]|[ \./-]\d| ?({V:currDict}))))",
          read_in_pairs),
  };
  return run<rules>(std::move(text));
}

Speechtext normalizer_de::normalize_phone_patterns(Speechtext text) const {
  // ALONE and END keep a pattern from taking a slice out of a longer row of digits: a digit with a
  // blank, slash or hyphen next to the match rules it out. END has a capturing group and so
  // belongs behind the groups the readers use.
  static constexpr Rule rules[] = {
      define("ALONE", R"((?<!\d[ /\d-]))"),
      define("END", R"((?!([{L}0-9]|[ /-]+\d)))"),

      // "0800 - 12 34 56", "(0711) 123 45 67"
      visit(R"({ALONE}((0[1-9]00)[ -]+ (\d{2} \d{2} \d{2}( ?\d)?)){END})", read_service_number)
          .when(may_be_phone_number),
      visit(
          R"((?<![\/\.\/\d-])((\(?0\d{2,}([ \/]+\d+)?\)?)( ?[\/\.\/ -] ?)(\d{2,15}((\4| |-| - )\d+)+))(?!(\d|[\/\. -]+\d)))",
          read_split)
          .when(may_be_phone_number),

      // "+49 (0) 30 1234 567-89", "+49 30 123 45 67", "+49 301234567"
      visit(R"({ALONE}(([\+0]\b\d{2} )?(\(0\)|0)? ?\d{2,3}[ -]+\d{2,4} \d{2,3}-?\d{2,3}){END})", read_apart)
          .when(may_be_phone_number),
      visit(R"({ALONE}((\+\b\d{2} ?)?\d{2}[ -]+\d{2,3} \d{2,3} ?\d{2,3}){END})", read_apart)
          .when(may_be_phone_number),
      visit(R"({ALONE}(\+\b\d{2}[ -]+)(\d{9}){END})", read_behind_prefix).when(may_be_phone_number),

      // "(123) 456 78 90", "0170 1234567"
      visit(R"({ALONE}(\(?\+?\b(\d{3}|\d\d ?\d\d)\)?[ -]+\d{2,4}[ -]+\d\d[ -]*\d\d){END})", read_split)
          .when(may_be_phone_number),
      visit(R"({ALONE}(\+?\b(?:\d{3}|0?\d\d[ -]*\d\d)(?: | - |-))(\d{5,8})(?!([{L}0-9]|[ \./,;:-]+\d)))",
            read_behind_prefix)
          .when(may_be_phone_number),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
