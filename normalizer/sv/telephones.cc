/*
 * Rewrites Swedish telephone numbers such as "070-123 45 67" by a single rule, whose match must
 * also pass may_be_phone_number before it is replaced.
 */
#include "normalizer/common/telephones.h"
#include "normalizer/sv/normalizer_sv.h"

namespace vxtts {
Speechtext normalizer_sv::normalize_phone_patterns(Speechtext text) const {
  static constexpr Rule rules[] = {
      // "070-123 45 67"
      visit(R"((?<![0-9,:\.\/-]|[0-9][ ,:\.\/-])(0\d\d-\d{3} ?\d{2} ?\d{2})(?!([{L}0-9]|[ /-]\d)))",
            [](Hit& hit) { put_phone_number(hit, 1, digits_apart(hit, 1, "[ -]")); })
          .when(may_be_phone_number),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
