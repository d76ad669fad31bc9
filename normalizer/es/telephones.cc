/*
 * Finds Spanish phone numbers, either behind a keyword or by the shape of their digit groups, and
 * rewrites the captured number. A condition first accepts or refuses the match. Then read_digits
 * spells it digit by digit, or read_groups keeps its groups and puts commas between them, and both
 * hand the result to put_phone_number.
 */
#include "normalizer/common/telephones.h"

#include "normalizer/es/normalizer_es.h"

namespace vxtts {
namespace {

// Digit by digit, but "900" for a free number.
template <int group>
void read_digits(Hit& hit) {
  // The digits are already set apart here, so 900 arrives as "9 0 0". The second rule closes it up
  // again at the start or behind a two-digit prefix, if a comma or the end follows. The last rule
  // drops the space that " más " leaves in front.
  static constexpr Rule rules[] = {
      whole(R"(,? ?\+ ?)", " más "),
      whole(R"(^((?:0 0, )?\d \d, )?([1-9]) (0) (0)(?=,|$))", R"(\1\2\3\4)"),
      whole("^ +", ""),
  };
  put_phone_number(hit, group, hit.in().run<rules>(digits_apart(hit, group, R"([ /\.-])")));
}

void read_groups(Hit& hit) {
  // Brackets go first, then separators become commas: "(09) 12-34-56-78" becomes "09, 12, 34, 56,
  // 78". The last two rules reduce neighbouring separators to one comma.
  static constexpr Rule rules[] = {
      whole(R"([\(\)]+)", ""), whole(R"([ /\.-])", ", "),      whole("(^ +| +$)", ""),
      whole(" +,", ","),       whole(R"(([ ,])\1+)", R"(\1)"),
  };
  put_phone_number(hit, 1, hit.in().run<rules>(hit.speech(1)));
}

bool may_be_number(const Hit& hit) {
  return !hit.is_read_as(1, "fraction") && !hit.is_read_as(1, "date");
}

}  // namespace

Speechtext normalizer_es::normalize_keyword_phone_numbers(Speechtext text) const {
  // The number is group 3, so the keyword stays. The lookahead also refuses a separator with a
  // digit behind it; otherwise the regex could back off from "912 34%" and accept "912" alone.
  static constexpr Rule rules[] = {
      define(
          "KEYWORD",
          R"(\b[Tt]eléfono|\b[Rr]egistro|\b[Ff]ax|\b[Mm]óvil|[Ll]ama[a-zéúíóá]+|\bISBN|[Bb]ox|código|\bISO|(?:[Tt]el\.?|[Ff]ax) [Nn][úu]mero|[Cc]uenta|[Cc]ontacto|\b(?i)cont[áa]ct[ae]nos (?:en|al)|\b(?i)ll[áa]m(?:[ae]nos|[ae]) (?:en|al?))"),
      visit(R"(({KEYWORD})([\:, \s]+\+?)([\d /\(\)-]+\d)(?!([{L}0-9%]|[ \./-]\d| *({V:currDict}))))",
            read_digits<3>)
          .when(may_be_number),
      visit(R"(({KEYWORD})([\:, \s]+\+?)([\d\(\)/\.-]+\d)(?!([{L}0-9]|[ \.,/-]\d| *({V:currDict}))))",
            read_digits<3>)
          .when(may_be_number),
  };
  return run<rules>(std::move(text));
}

Speechtext normalizer_es::normalize_phone_patterns(Speechtext text) const {
  // The lookbehinds keep a match from starting inside a longer number. The group1 rule only
  // removes brackets, turning "+34 (9)1 23 45 67 89" into "+34 91 23 45 67 89", and must stay
  // ahead of the rule that reads this form in groups.
  static constexpr Rule rules[] = {
      // "912 34 56 78", "+34 912 345 67 89", "+34 (9)1 23 45 67 89"
      visit(
          R"((?<![\d)][ /\.-])(\(?\+?\b\d{2,3}\)? \d{2,3} \d{2} \d{2}|\(\+?\d{3}\) \d{3} \d{3})(?!([{L}0-9]|[ /-]\d)))",
          read_digits<1>)
          .when(may_be_phone_number),
      visit(
          R"((?<!\d[ /\.-])((?:\(?\+?\b00 )?\(?\+?\b\d{2}\)? \d{2,3} \d{2,3} \d{2} \d{2})(?!([{L}0-9]|[ /-]\d)))",
          read_digits<1>)
          .when(may_be_phone_number),
      group1(R"((?<!\d[ /\.-])\+\d\d (\((\d)\) *)\d(?: \d{2}){4,}(?!([{L}0-9]|[ /-]\d)))", R"(\2)"),

      // "34 (0)9.12.34.56", "+34 9 12 34 56 78", "(09) 12-34-56-78", "91 23 45 67"
      visit(
          R"((?<!\d[ /\.-])\b(\d{2}[ \.]\(?0\)?\d([\.-])\d{2}(?:\2\d{2}){2,}(?:\2\d)?)(?!([{L}0-9]|[ /-]\d)))",
          read_groups)
          .when(may_be_phone_number),
      visit(R"((?<!\d[ /\.-])\+?\d\d(([ \.-])\d?\d(?:\2| )\d?\d(?:\2\d{2}){3,})(?!([{L}0-9]|[ /-]\d)))",
            read_groups)
          .when(may_be_phone_number),
      visit(R"((?<!\d[ /\.-])\b(\(?0\d\)?[ /\.-]\d\d([ -\.])\d\d(?:\2\d{2}){2,})(?!([{L}0-9]|[ /-]\d)))",
            read_groups)
          .when(may_be_phone_number),
      visit(R"((?<!\d[ /\.-])\b(\d\d([ \.-])\d\d(?:\2\d{2}){2,})(?!([{L}0-9]|[ /-]\d)))", read_groups)
          .when(may_be_phone_number),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
