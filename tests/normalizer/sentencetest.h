#pragma once

#include <gtest/gtest.h>

#include <initializer_list>
#include <memory>
#include <string_view>

#include "normalizer/normalizer_general.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {

struct EnglishReading {
  std::string_view text;
  std::string_view american;
  std::string_view british = {};  // the same when left out
};

// Runs sentences through the whole pass, with the real databases. The readings are what a person would say.
inline void expect_english(std::initializer_list<EnglishReading> readings) {
  static const auto american = create_normalizer("en_us", VXTTS_DATA_DIR);
  static const auto british = create_normalizer("en_gb", VXTTS_DATA_DIR);
  for (const EnglishReading& reading : readings) {
    EXPECT_EQ(american->normalize(attributed(reading.text)).text(), reading.american)
        << "for: " << reading.text;
    EXPECT_EQ(british->normalize(attributed(reading.text)).text(),
              reading.british.empty() ? reading.american : reading.british)
        << "for: " << reading.text;
  }
}

}  // namespace vxtts
