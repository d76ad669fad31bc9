// Classes of phones with a treatment of their own in the search. What they are is up to the voices' data.
#pragma once

#include <cstdint>

namespace vxtts {

constexpr bool is_steady_phone(int32_t phone) {
  return phone == 129 || phone == 137 || phone == 149 || phone == 150 || phone == 184 || phone == 187 ||
         (phone >= 190 && phone <= 199);
}

constexpr bool is_class_b_phone(int32_t phone) {
  switch (phone) {
    case 157:
    case 161:
    case 164:
    case 165:
    case 174:
    case 181:
    case 198:
    case 211:
    case 218:
    case 219:
    case 221:
    case 223:
      return true;
    default:
      return phone >= 228 && phone <= 231;
  }
}

constexpr bool is_phone_144(int32_t phone) {
  return phone == 144;
}

}  // namespace vxtts
