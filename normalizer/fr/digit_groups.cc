/*
 * Joins the digit groups of French numbers by giving join_digit_groups the French range word and
 * names of large numbers.
 */
#include "normalizer/common/digit_groups.h"

#include "normalizer/fr/normalizer_fr.h"

namespace vxtts {

Speechtext normalizer_fr::remove_digit_group_separators(Speechtext text) const {
  constexpr GroupWords words{R"(\. )", " à ",
                             R"(\b(?i)(millions?|milliards?|billions?|billiards?|trillions?|trilliards?)\b)"};
  return join_digit_groups(*this, std::move(text), words);
}

}  // namespace vxtts
