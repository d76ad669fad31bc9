// Numbers and strings as database files hold them: a number takes one byte when it is small, a string is its
// length and its bytes, a list its count and its elements. The form is fixed, bit for bit.
#pragma once

#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>

namespace vxtts {

namespace detail {
void serialize_magnitude(std::string& out, uint64_t magnitude, bool negative);

struct SerializedNumber {
  uint64_t magnitude;
  bool negative;
};
SerializedNumber deserialize_number(const char*& position, const char* end, bool allow_negative);
}  // namespace detail

// Appends the number to `out`.
template <typename T, typename = std::enable_if_t<std::is_integral_v<T>>>
void serialize(std::string& out, T value) {
  if constexpr (std::is_signed_v<T>) {
    const bool negative = value < 0;
    const auto bits = static_cast<uint64_t>(int64_t{value});
    detail::serialize_magnitude(out, negative ? 0 - bits : bits, negative);
  } else {
    detail::serialize_magnitude(out, value, false);
  }
}

inline void serialize(std::string& out, std::string_view text) {
  serialize(out, uint64_t{text.size()});
  out += text;
}
inline void serialize(std::string& out, const std::string& text) {
  serialize(out, std::string_view(text));
}
inline void serialize(std::string& out, const char* text) {
  serialize(out, std::string_view(text));
}

// Reads a value at `position` and moves it past it. Throws std::length_error when the data end too early, and
// std::domain_error for a negative number where the type is unsigned. A number keeps the low bits that fit.
template <typename T>
T deserialize(const char*& position, const char* end) {
  if constexpr (std::is_integral_v<T>) {
    const detail::SerializedNumber number = detail::deserialize_number(position, end, std::is_signed_v<T>);
    if constexpr (std::is_same_v<T, bool>) return number.magnitude != 0;
    return static_cast<T>(number.negative ? 0 - number.magnitude : number.magnitude);
  } else {
    static_assert(std::is_same_v<T, std::string> || std::is_same_v<T, std::string_view>);
    const uint64_t size = deserialize<uint64_t>(position, end);
    if (size > static_cast<uint64_t>(end - position)) {
      throw std::length_error("Attempting to deserialize truncated string");
    }
    const char* start = position;
    position += size;
    return T(start, size);
  }
}

}  // namespace vxtts
