/*
 * Finds telephone numbers by their shape alone and reads those that the markup declares. The shape
 * rules need no keyword, so each also has to pass may_be_phone_number before its digits are set
 * apart.
 */
#include "normalizer/common/telephones.h"

#include "normalizer/en/normalizer_en.h"

namespace vxtts {
namespace {

// The dot is missing here, so the rule for "555.123.4567" passes its own set.
constexpr char separators[] = "[-/ ]";

// "(1) 800-555-1234"
void read_prefix_in_brackets(Hit& hit) {
  static constexpr Rule rules[] = {whole(R"([\(\)])", "")};
  // Group 3 starts with the separator after the bracket, and the result replaces prefix and number
  // together.
  put_phone_number(hit, 1, hit.in().run<rules>(hit.speech(2)) + digits_apart(hit, 3, separators));
}

}  // namespace

Speechtext normalizer_en::normalize_phone_patterns(Speechtext text) const {
  // The forms with a prefix come first, since the general one could take part of such a number. In
  // the first rule the prefix lies outside the group that is replaced, and in the last the plus
  // sign does, so both stay as written.
  static constexpr Rule rules[] = {
      // "1-800-555-1234"
      visit(R"((?<!\d[-/ ])\b(\d\d?)([-/ ]\(?\d{2,4}\)?[-/ ]?\d{3}[-/ ]?\d{3,4})\b(?![-/ ]\d))",
            [](Hit& hit) { put_phone_number(hit, 2, digits_apart(hit, 2, separators)); })
          .when(may_be_phone_number),
      visit(R"(((\(\d\d?\))([-/ ]\d{2,4}[-/ ]?\d{3}[-/ ]\d{3,4}))\b(?![-/ ]\d))", read_prefix_in_brackets)
          .when(may_be_phone_number),

      // "(555) 123-4567", "+1 555.123.4567"
      visit(R"((\(?\b\d{1,5}\)?[-/ ]\d{3}[-/ ]?\d{3,4})\b(?![-/ ]\d))",
            [](Hit& hit) { put_phone_number(hit, 1, digits_apart(hit, 1, separators)); })
          .when(may_be_phone_number),
      visit(R"((?<!\d[-/ ])\+([0-9] \d{3}\.\d{3}\.\d{3,4})\b(?![-/ ]\d))",
            [](Hit& hit) { put_phone_number(hit, 1, digits_apart(hit, 1, R"([-/ \.])")); })
          .when(may_be_phone_number),
  };
  return run<rules>(std::move(text));
}

// The pairs of the markup's telephone numbers, for every line that is marked as one.
Speechtext normalizer_en::read_telephone_number(Speechtext text) const {
  static constexpr Rule rules[] = {
      visit("(.+)",
            [](Hit& hit) { hit.put(1, hit.in<normalizer_en>().say_as_telephone(hit.speech(1), "( |^)800")); })
          .when([](const Hit& hit) {
            // One mark is enough, whether a role or a say-as, and text marked as digits is read in
            // the same way as a telephone number.
            return hit.has_role(1, "tavriltags:telephone") || hit.has_role(1, "tavriltags:TELNUM") ||
                   hit.has_role(1, "tavriltags:digits") || hit[1].say_as_is("telephone") ||
                   hit[1].say_as_is("digits");
          }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
