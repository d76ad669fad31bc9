/*
 * Turns a telephone number into single digits with commas as pauses, and marks it with the role
 * tavriltags:TELNUM.
 */
#include "normalizer/common/telephones.h"

#include "util/speechtext_edit.h"

namespace vxtts {

bool may_be_phone_number(const Hit& hit) {
  return !hit.is_read_as(1, "fraction") && !hit.is_read_as(1, "date");
}

Speechtext digits_apart(const LanguageRules& language, Speechtext number, const char* separator) {
  // With "-" as the separator, "(08) 123-45" becomes "08 123, 45" and then "0 8 1 2 3, 4 5". The
  // clean-up must come last, because the blank put behind each digit also lands before commas and
  // at the end.
  static constexpr Rule rules[] = {
      define("SEPARATOR", "(?!)"),    whole(R"([\(\)])", ""), whole("{SEPARATOR}", ", "),
      whole(R"((\d) ?)", R"(\1 )"),   whole("(^ | $)", ""),   whole(" ,", ","),
      whole(R"(([ ,])\1+)", R"(\1)"),
  };
  return language.run<rules>(std::move(number), {{"SEPARATOR", separator}});
}

Speechtext digits_apart(const Hit& hit, int group, const char* separator) {
  return digits_apart(hit.in(), hit.speech(group), separator);
}

void put_phone_number(Hit& hit, int group, const Speechtext& digits) {
  hit.put(group, setrole("(.+)", digits, "tavriltags:TELNUM", false));
}

}  // namespace vxtts
