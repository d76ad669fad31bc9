// Numbers that are read digit by digit.
#include "normalizer/pass/stages.h"
#include "util/speechtext_edit.h"

namespace vxtts::pass {
namespace {

// Digits that are already set to be read as a fraction or a date keep that reading. Each rule in
// both stages below asks this first.
bool is_no_fraction_or_date(const Hit& hit) {
  return !hit.is_read_as(1, "fraction") && !hit.is_read_as(1, "date");
}

// "030-123" becomes "0 3 0, 1 2 3": a comma, a short pause, stands for each separator, given as a pattern.
Speechtext digits_apart(const Hit& hit, int group, std::string_view separator) {
  // The separator goes first, because it may be a blank, and the digit rule puts a blank behind
  // each digit. "030-123" becomes "030, 123", then "0 3 0 , 1 2 3 ", and the last rules remove the
  // blanks before the comma and at the end.
  static constexpr Rule rules[] = {
      define("SEPARATOR", "(?!)"),  // unless the call tells another
      whole("{SEPARATOR}", ", "),
      whole(R"((\d) ?)", R"(\1 )"),
      // Blanks that are left around brackets and commas.
      whole(R"( \) ?)", ") "),
      whole(R"(\( )", "("),
      whole("( +,)", ","),
      whole("(,+)", ","),
      whole(" +", " "),
      whole("(^ | $)", ""),
  };
  return hit.in().run<rules>(hit.speech(group), {{"SEPARATOR", separator}});
}

// The separator that a group holds, as a pattern.
std::string separator(const Hit& hit, int group) {
  // An empty pattern would match between all characters and scatter commas, so an empty group
  // gives one that never matches. Quoting keeps a dot from matching any character.
  return hit.text(group).empty() ? "(?!)" : quote_meta(hit.text(group));
}

// "123-45-6789" becomes "1 2 3, 4 5, 6 7 8 9". Unlike the telephone numbers, it gets no role.
void read_number(Hit& hit) {
  hit.put(1, digits_apart(hit, 1, "[- ]"));
}

// The group is replaced by its separate digits, which carry the telephone role.
void read_phone_number(Hit& hit, int group, std::string_view separator) {
  hit.put(group, setrole("(.+)", digits_apart(hit, group, separator), "tavriltags:TELNUM", false));
}

// Both patterns that use this hold their separator in group 4, so that number must stay right when
// their groups change. A blank elsewhere in the number then makes no pause.
void read_separated(Hit& hit) {
  read_phone_number(hit, 1, separator(hit, 4));
}

// Group 1, the prefix, isn't touched: "49 30 123 45 67" becomes "49 3 0, 1 2 3, 4 5, 6 7".
void read_behind_prefix(Hit& hit) {
  read_phone_number(hit, 2, " ");
}

// The whole number is group 1, and a leading plus stays: "+49-30-123-456" becomes "+4 9, 3 0, 1 2
// 3, 4 5 6".
void read_in_groups(Hit& hit) {
  read_phone_number(hit, 1, "[- ]");
}

}  // namespace

// Each pattern needs at least two digits side by side, so a number that an earlier rule has taken
// apart isn't matched again by a later one.
Speechtext read_identification_numbers(const normalizer_general& language, Speechtext text) {
  static constexpr Rule rules[] = {
      visit(R"((?<![0-9]-|[0-9])(\d{3}([- ])\d{2}\2\d{4})(?!-[0-9]|[0-9]))", read_number)
          .when(is_no_fraction_or_date),
      visit(R"((?<![0-9][-/ ]|[0-9])(\d{4}-\d{3,4}-\d{3,4}-\d{3,4})(?![-/ ][0-9]|[0-9]))", read_number)
          .when(is_no_fraction_or_date),

      // Telephone numbers, with an area code before a separator.
      visit(R"((?<![\/\.\/\d-])((\(?0\d+( \d+)?\)?)([\/\. -])(\d{3,15}((\4| )\d+)*))(?!(\d|[\/\. -]\d)))",
            read_separated)
          .when(is_no_fraction_or_date),
      visit(R"((?<![0-9][-/\./]|[0-9])((\(?(\d)\3\3+\)?)([-/ \.\/])(\d+(\4\d+)*))(?![-/\.][0-9]|[0-9]))",
            read_separated)
          .when(is_no_fraction_or_date),
      // Behind a prefix of two digits, which stays a number.
      visit(R"((?<![0-9] |[0-9])(\d\d) (\d{1,3} \d{2,3} \d\d \d{2,3}( \d\d)?)(?! [0-9]|[0-9]))",
            read_behind_prefix)
          .when(is_no_fraction_or_date),
      visit(R"((?<!\d )(\+\d{1,4}([ -])\d{2,3}\2\d{2,3}\2?\d{2,3})(?! [0-9]|[0-9]))", read_in_groups)
          .when(is_no_fraction_or_date),
      visit(R"((?<![0-9] |[0-9])(\d\d) (\d{1,3} \d{2,3} \d{2,3} \d\d)(?! [0-9]|[0-9]))", read_behind_prefix)
          .when(is_no_fraction_or_date),
      visit(R"((?<![0-9] |[0-9])(\d\d)(\d \d \d\d\d \d\d \d\d)(?! [0-9]|[0-9]))", read_behind_prefix)
          .when(is_no_fraction_or_date),
      visit(R"((?<![0-9] |[0-9])(0\d{1,3}[- ]\d{2,3} ?\d{2,3}( ?\d\d)?)(?! [0-9]|[0-9]))", read_in_groups)
          .when(is_no_fraction_or_date),
      visit(
          R"((?<![{L}0-9\/\.-])((\+?\+?\(?\d{2,5}( \d+)?\)?)([\/-])(\d{2,4})([ \.-]?)(\d{2,4})\6(\d{2,4}))(?!([{L}0-9\/-]|[\/\.-]\d)))",
          [](Hit& hit) { read_phone_number(hit, 1, separator(hit, 4) + "|" + separator(hit, 6)); })
          .when(is_no_fraction_or_date),
  };
  return language.run<rules>(std::move(text));
}

// The area code must stand in brackets, which are kept: "(030) 123-45" becomes "(0 3 0) 1 2 3, 4
// 5". Without a separator in group 5 the digits behind the bracket run on with no comma.
Speechtext read_bracketed_phone_numbers(const normalizer_general& language, Speechtext text) {
  static constexpr Rule rules[] = {
      visit(
          R"((?<![a-zA-ZÀ-ÿḀ-ỿĀ-ɀ-9]\/\.-)((\+?\+?\(\d{2,5}( \d+)?\))[ \/]?(\d{2,4})([ \.-]?)(\d{2,4})(\5\d{2,4})?)(?!([a-zA-ZÀ-ÿḀ-ỿĀ-ɀ-9\/-]|[\/\.-]\d)))",
          [](Hit& hit) { read_phone_number(hit, 1, separator(hit, 5)); })
          .when(is_no_fraction_or_date),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
