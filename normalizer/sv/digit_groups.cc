#include "normalizer/common/digit_groups.h"

#include "normalizer/sv/normalizer_sv.h"

namespace vxtts {

Speechtext normalizer_sv::remove_digit_group_separators(Speechtext text) const {
  constexpr GroupWords words{
      R"(\. )", " till ",
      R"(\b(?i)(stycken|miljon|miljoner|biljon|biljoner|triljon|triljoner|miljard|miljarder|kubik|kvadrat)\b)"};
  return join_digit_groups(*this, std::move(text), words);
}

}  // namespace vxtts
