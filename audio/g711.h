// The two companded 8-bit encodings of telephony, expanded to 16 bits.
#pragma once

#include <cstdint>

namespace vxtts {

// A set top bit means plus: 0xD5 gives 8 and 0x55 gives -8.
inline int16_t decode_a_law(uint8_t code) {
  const int bits = code ^ 0x55;
  const int exponent = bits >> 4 & 7;
  const int mantissa = (bits & 15) << 4;
  const int magnitude = exponent == 0 ? mantissa + 8 : (mantissa + 264) << (exponent - 1);
  return static_cast<int16_t>(bits & 0x80 ? magnitude : -magnitude);
}

// After the inversion a set top bit means minus: 0x00 gives -32124, and 0xFF gives 0, the 132
// cancelling out.
inline int16_t decode_mu_law(uint8_t code) {
  const int bits = code ^ 0xFF;
  const int magnitude = ((((bits & 15) << 3) + 132) << (bits >> 4 & 7)) - 132;
  return static_cast<int16_t>(bits & 0x80 ? -magnitude : magnitude);
}

}  // namespace vxtts
