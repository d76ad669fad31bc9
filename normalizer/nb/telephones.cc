/*
 * Splits phone numbers into groups parted by commas. The pattern step finds a number and has
 * read_phone_number shape it.
 */
#include "normalizer/common/telephones.h"

#include "normalizer/nb/normalizer_nb.h"

namespace vxtts {

// "91234567" is said "912, 34, 567", "22334455" in pairs, "1881" digit by digit.
Speechtext normalizer_nb::read_phone_number(Speechtext number) const {
  // Separators become commas first, so the eight-digit patterns fit just numbers written in one
  // piece. The last rules tidy up: "912 - 34 567" turns into "912, , , 34, 567" and ends as "912,
  // 34, 567".
  static constexpr Rule rules[] = {
      whole(R"([\(\)])", ""),
      whole(R"([ \.-])", ", "),
      whole(R"(^([489]\d\d)(\d\d)(\d{3})$)", R"(\1, \2, \3)"),
      whole(R"(^([23567]\d)(\d\d)(\d\d)(\d\d)$)", R"(\1, \2, \3, \4)"),
      whole("(^ +| +$)", ""),
      whole(" +,", ","),
      whole(R"(([ ,])\1+)", R"(\1)"),
  };
  if (finds(R"(^\d{3,5}$)", number)) return digits_apart(*this, std::move(number), "(?!)");
  return run<rules>(std::move(number));
}

Speechtext normalizer_nb::normalize_phone_patterns(Speechtext text) const {
  // The shared patterns run before this one. \2 demands the same separator in both places, so "912
  // 34-567" does not match.
  static constexpr Rule rules[] = {
      // "912 34 567"
      visit(R"((?<![0-9,:\.\/-]|[0-9][ ,:\.\/-])(\d{3}([ -])\d{2}\2\d{3})(?!([{L}0-9]|[ /-]\d)))",
            [](Hit& hit) {
              put_phone_number(hit, 1, hit.in<normalizer_nb>().read_phone_number(hit.speech(1)));
            })
          .when(may_be_phone_number),
  };
  return run<rules>(normalizer_scandinavian::normalize_phone_patterns(std::move(text)));
}

}  // namespace vxtts
