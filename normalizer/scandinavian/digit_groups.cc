/*
 * Joins digit groups into one number. The blanks of a map scale go first, and the rule repeats
 * because one pass joins one group: "1:1 000 000" becomes "1:1000 000" and then "1:1000000".
 */
#include "normalizer/common/digit_groups.h"

#include "normalizer/scandinavian/normalizer_scandinavian.h"

namespace vxtts {

Speechtext normalizer_scandinavian::remove_digit_group_separators(Speechtext text) const {
  // The scale of a map, "1:50 000"
  static constexpr Rule rules[] = {
      group1(R"((?<![{L}0-9,:\.\/-])1:[1-9]\d*( )000(?![{L}0-9]))", "").repeat(),
  };
  return join_digit_groups(*this, run<rules>(std::move(text)), words().groups);
}

}  // namespace vxtts
