/*
 * Finds phone numbers and puts pauses into them. normalize_keyword_phone_numbers relies on words
 * such as "telefono" or "per l'assistenza" and has the digits read one by one;
 * normalize_phone_patterns has only the grouping of the digits to go by and mostly keeps the
 * groups. Both hand their result to put_phone_number.
 */
#include "normalizer/common/telephones.h"

#include "normalizer/it/normalizer_it.h"

namespace vxtts {
namespace {

// Digit by digit, but "800" for a free number.
template <int group>
void read_digits(Hit& hit) {
  // A first group of exactly three digits is joined again: "8 0 0," becomes "800,", but "8 0 0 1"
  // stays apart.
  static constexpr Rule free_numbers[] = {whole("^([1-9]) (0) (0)(?=,|$)", R"(\1\2\3)")};
  put_phone_number(hit, group, hit.in().run<free_numbers>(digits_apart(hit, group, R"([ /\.-])")));
}

// Group by group; the first of "011 234 56 78" digit by digit.
void read_groups(Hit& hit) {
  // Separators become commas before doubles are removed: "02 - 34" turns into "02, , , 34", then
  // "02,,, 34", then "02, 34". The last rule needs these commas: "011, 234" becomes "0 1 1, 234".
  static constexpr Rule rules[] = {
      whole(R"([\(\)])", ""),
      whole(R"([ /\.-])", ", "),
      whole(R"(,? ?\+ ?)", " più "),
      whole("(^ +| +$)", ""),
      whole(" +,", ","),
      whole(R"(([ ,])\1+)", R"(\1)"),
      whole(R"(^([0-8])([0-9])([0-9],))", R"(\1 \2 \3)"),
  };
  put_phone_number(hit, 1, hit.in().run<rules>(hit.speech(1)));
}

template <int group>
bool may_be_number(const Hit& hit) {
  // The digit patterns allow slashes and hyphens, so they also fit text already marked as a
  // fraction or date.
  return !hit.is_read_as(group, "fraction") && !hit.is_read_as(group, "date");
}

}  // namespace

Speechtext normalizer_it::normalize_keyword_phone_numbers(Speechtext text) const {
  // KEYWORD is group 1 and the separator group 2, so a further capturing group before the digits
  // would break read_digits<3>. Blanks and dots have separate rules, so a number mixing them isn't
  // taken as one. END refuses percentages and amounts before a currency word.
  static constexpr Rule rules[] = {
      define(
          "KEYWORD",
          R"((\b[Tt]elefono|\b[Ff]ax|\b[Cc]ellulare|[Cc]hiama[a-zéúíóá]+|\bISBN|[Bb]ox|codice|\bISO|(?:[Tt]el\.?|[Ff]ax) [Nn]umero|[Nn]umer[oi] verd[ei]|[Cc]onto|[Cc]ontatto|\b(?i)contattaci al|\b(?i)chiama[a-zéúíóá]+ al(?:l[o'])?))"),
      define("END", R"((?!([{L}0-9%]|[ \./-]\d| *({V:currDict}))))"),
      visit(R"({KEYWORD}([\:, \s\n-]+\+?)([\d /\(\)-]+\d){END})", read_digits<3>).when(may_be_number<3>),
      visit(R"({KEYWORD}([\:, \s\n-]+\+?)([\d\./\(\)-]+\d){END})", read_digits<3>).when(may_be_number<3>),
      visit(R"((?<![0-9,:\.\/])([\d /\(\)-]+\d) (per l['’]assistenza)(?![{L}0-9]))", read_digits<1>)
          .when(may_be_number<1>),
      visit(R"((?<![0-9,:\.\/])([\d\./\(\)-]+\d) (per l['’]assistenza)(?![{L}0-9]))", read_digits<1>)
          .when(may_be_number<1>),
  };
  return run<rules>(std::move(text));
}

Speechtext normalizer_it::normalize_phone_patterns(Speechtext text) const {
  // The group1 rule only drops brackets for a later rule: "+39 (0) 2 34 56 78 90" becomes "+39 02
  // 34 56 78 90".
  static constexpr Rule rules[] = {
      visit(
          R"((?<![\d)][ /\.-])(\(?\+?\b\d{2,3}\)? \d{2,3} \d{2} \d{2,3}|\(\+?\d{3}\) \d{3} \d{3})(?!([{L}0-9]|[ /-]\d)))",
          read_groups)
          .when(may_be_phone_number),
      visit(
          R"((?<!\d[ /\.-])((?:\(?\+?\b00 )?\(?\+?\b\d{2}\)? \d{2,3} \d{2,3} \d{2} \d{2})(?!([{L}0-9]|[ /-]\d)))",
          read_groups)
          .when(may_be_phone_number),
      group1(R"((?<!\d[ /\.-])\+\d\d (\((\d)\) *)\d(?: \d{2}){4,}(?!([{L}0-9]|[ /-]\d)))", R"(\2)"),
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
