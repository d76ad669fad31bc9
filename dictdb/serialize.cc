#include "dictdb/serialize.h"

namespace vxtts::detail {

void serialize_magnitude(std::string& out, uint64_t magnitude, bool negative) {
  if (negative && magnitude <= 31) {
    out += static_cast<char>(0xE0 | magnitude);
    return;
  }
  if (!negative && magnitude <= 0x7F) {
    out += static_cast<char>(magnitude);
    return;
  }
  if (!negative && magnitude <= 0x3FFF) {
    const char bytes[] = {static_cast<char>(0x80 | magnitude >> 8), static_cast<char>(magnitude)};
    out.append(bytes, 2);
    return;
  }
  char bytes[1 + sizeof magnitude];
  char* const end = bytes + sizeof bytes;
  char* p = end;
  for (; magnitude != 0; magnitude >>= 8) *--p = static_cast<char>(magnitude);
  const auto size = end - p;
  *--p = static_cast<char>((negative ? 0xD0 : 0xC0) | size);
  out.append(p, end);
}

SerializedNumber deserialize_number(const char*& position, const char* end, bool allow_negative) {
  if (position >= end) throw std::length_error("Attempting to deserialize from empty string");
  const unsigned char first = *position;
  if (first < 0x80) {
    ++position;
    return {first, false};
  }
  if (first < 0xC0) {
    if (end - position < 2) {
      throw std::length_error("Attempting to deserialize short number from truncated data");
    }
    const unsigned char second = position[1];
    position += 2;
    return {uint64_t{first & 0x3Fu} << 8 | second, false};
  }
  const bool is_long = first < 0xE0;
  const int size = is_long ? first & 0x0F : 0;
  if (end - position < size + 1) {
    throw std::length_error("Attempting to deserialize number from truncated data");
  }
  const bool negative = !is_long || first & 0x10;
  if (negative && !allow_negative) {
    throw std::domain_error("Cannot deserialize negative number to unsigned type");
  }
  uint64_t magnitude = is_long ? 0 : first & 0x1F;
  for (int i = 1; i <= size; ++i) magnitude = magnitude << 8 | static_cast<unsigned char>(position[i]);
  position += size + 1;
  return {magnitude, negative};
}

}  // namespace vxtts::detail
