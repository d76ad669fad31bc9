#include "normalizer/common/telephones.h"

#include "util/speechtext_edit.h"

namespace vxtts {

bool may_be_phone_number(const Hit& hit) {
  return !hit.is_read_as(1, "fraction") && !hit.is_read_as(1, "date");
}

Speechtext digits_apart(const Hit& hit, int group, const char* separator) {
  static constexpr Rule rules[] = {
      define("SEPARATOR", "(?!)"),    whole(R"([\(\)])", ""), whole("{SEPARATOR}", ", "),
      whole(R"((\d) ?)", R"(\1 )"),   whole("(^ | $)", ""),   whole(" ,", ","),
      whole(R"(([ ,])\1+)", R"(\1)"),
  };
  return hit.in().run<rules>(hit.speech(group), {{"SEPARATOR", separator}});
}

void put_phone_number(Hit& hit, int group, const Speechtext& digits) {
  hit.put(group, setrole("(.+)", digits, "tavriltags:TELNUM", false));
}

}  // namespace vxtts
