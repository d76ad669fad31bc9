/*
 * Helpers for tests that send whole sentences through a normalizer with the real databases and
 * compare the words that come out. English readings are checked in both variants from one table,
 * other languages by the name of their locale. A mismatch is reported with its sentence, and the
 * remaining ones still run.
 */
#pragma once

#include <gtest/gtest.h>

#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>

#include "normalizer/normalizer_general.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {

struct EnglishReading {
  std::string_view text;
  std::string_view american;
  std::string_view british = {};  // the same when left out
};

inline std::string read_sentence(const normalizer_general& language, std::string_view text) {
  std::string words = language.normalize(attributed(text)).text();
  // The pass ends its text with a line break, which the tables leave out. Only one is removed, so
  // breaks between sentences still count.
  if (!words.empty() && words.back() == '\n') words.pop_back();
  return words;
}

// Runs sentences through the whole pass, with the real databases. The readings are what a person would say.
inline void expect_english(std::initializer_list<EnglishReading> readings) {
  // Static, so that the two databases are opened once and shared by all calls in a test program.
  static const auto american = create_normalizer("en_us", VXTTS_DATA_DIR);
  static const auto british = create_normalizer("en_gb", VXTTS_DATA_DIR);
  for (const EnglishReading& reading : readings) {
    EXPECT_EQ(read_sentence(*american, reading.text), reading.american) << "for: " << reading.text;
    EXPECT_EQ(read_sentence(*british, reading.text),
              reading.british.empty() ? reading.american : reading.british)
        << "for: " << reading.text;
  }
}

struct Reading {
  std::string_view text;
  std::string_view words;
};

inline void expect_readings(const char* locale, std::initializer_list<Reading> readings) {
  const auto language = create_normalizer(locale, VXTTS_DATA_DIR);
  for (const Reading& reading : readings)
    EXPECT_EQ(read_sentence(*language, reading.text), reading.words) << "for: " << reading.text;
}

}  // namespace vxtts
