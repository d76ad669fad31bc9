/*
 * Pins the byte format of numbers, booleans and strings by comparing serialized values with fixed
 * literals and reading the same bytes back. Round trips run through expect_form and refused input
 * through expect_failure, and both read with read_all. Because the literals are fixed, a change
 * that can still read its own output but alters the stored form fails here.
 */
#include "dictdb/serialize.h"

#include <gtest/gtest.h>

#include <limits>

namespace vxtts {
namespace {

template <typename T>
T read_all(std::string_view bytes) {
  // deserialize moves p past what it has read, so comparing p with the end afterwards catches a
  // reader that stops early.
  const char* p = bytes.data();
  const T value = deserialize<T>(p, bytes.data() + bytes.size());
  EXPECT_EQ(p, bytes.data() + bytes.size());
  return value;
}

template <typename T>
void expect_form(T value, std::string_view bytes) {
  SCOPED_TRACE(value);
  // A string that is not empty shows that serialize appends and keeps what is there.
  std::string out = "x";
  serialize(out, value);
  EXPECT_EQ(out, "x" + std::string(bytes));
  EXPECT_EQ(read_all<T>(bytes), value);
}

using namespace std::string_view_literals;

TEST(Serialize, FormsOfNumbers) {
  expect_form(0, "\0"sv);
  expect_form(127, "\x7F"sv);
  expect_form(128, "\x80\x80"sv);
  // 300 is 0x012C: the first byte is 0x80 | 0x01, the second 0x2C. Fourteen bits end at 16383, so
  // 16384 takes a byte count, 0xC2, and two bytes.
  expect_form(300, "\x81\x2C"sv);
  expect_form(16383, "\xBF\xFF"sv);
  expect_form(16384u, "\xC2\x40\x00"sv);
  expect_form(1000000, "\xC3\x0F\x42\x40"sv);
  expect_form(-1, "\xE1"sv);
  expect_form(-31, "\xFF"sv);
  expect_form(-32, "\xD1\x20"sv);
  expect_form(-16384, "\xD2\x40\x00"sv);
  expect_form(std::numeric_limits<int32_t>::min(), "\xD4\x80\x00\x00\x00"sv);
  expect_form(std::numeric_limits<int16_t>::min(), "\xD2\x80\x00"sv);
  expect_form(std::numeric_limits<uint64_t>::max(), "\xC8\xFF\xFF\xFF\xFF\xFF\xFF\xFF\xFF"sv);
  expect_form(true, "\x01"sv);
  // The length counts bytes, and é has two in UTF-8. The literal is split because \x03a would be
  // read as one escape.
  expect_form(std::string("aé"),
              "\x03"
              "aé"sv);
  expect_form(std::string(200, 'a'), "\x80\xC8" + std::string(200, 'a'));
}

TEST(Serialize, ReadsLongerFormsThanItWrites) {
  EXPECT_EQ(read_all<int>("\xC0"), 0);
  EXPECT_EQ(read_all<int>("\xD0"), 0);
  EXPECT_EQ(read_all<int>("\x80\x05"), 5);
  // Of nine bytes the first, 0x01, is dropped, as only the low 64 bits fit.
  EXPECT_EQ(read_all<uint64_t>("\xC9\x01\x02\x03\x04\x05\x06\x07\x08\x09"sv), 0x0203040506070809u);
  EXPECT_EQ(read_all<int16_t>("\xC3\x01\x00\x02"sv), 2);
}

template <typename Exception, typename T>
void expect_failure(std::string_view bytes, const char* text) {
  try {
    read_all<T>(bytes);
    ADD_FAILURE() << "no exception for " << text;
  } catch (const Exception& e) {
    EXPECT_STREQ(e.what(), text);
  }
}

TEST(Serialize, RefusesDamagedData) {
  expect_failure<std::length_error, int>("", "Attempting to deserialize from empty string");
  expect_failure<std::length_error, int>("\x85",
                                         "Attempting to deserialize short number from truncated data");
  expect_failure<std::length_error, int>("\xC3\x01\x02",
                                         "Attempting to deserialize number from truncated data");
  expect_failure<std::length_error, std::string>("\x81\x2C" + std::string(299, 'a'),
                                                 "Attempting to deserialize truncated string");
  expect_failure<std::length_error, std::string>("\xC8\xFF\xFF\xFF\xFF\xFF\xFF\xFF\xFFx",
                                                 "Attempting to deserialize truncated string");
  // 0xD0 has no magnitude bytes and reads as 0 into an int, yet an unsigned target refuses it for
  // its negative form.
  for (const char* negative : {"\xE5", "\xD0", "\xD1\x28"}) {
    expect_failure<std::domain_error, uint32_t>(negative,
                                                "Cannot deserialize negative number to unsigned type");
    expect_failure<std::domain_error, std::string>(negative,
                                                   "Cannot deserialize negative number to unsigned type");
  }
}

}  // namespace
}  // namespace vxtts
