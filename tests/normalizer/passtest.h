#pragma once

#include <functional>
#include <initializer_list>
#include <string_view>

#include "normalizer/normalizer_general.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {

// For stages of the pass, be they functions or members, in a language that has the dictionaries of a source.
class PassStageTest : public testing::Test {
 protected:
  explicit PassStageTest(std::string_view source) : source_(source) {}

  template <typename Stage>
  void expect(Stage stage, std::initializer_list<StageCase> cases, std::string_view locale = "en_us") {
    const TestDatabase database(source_, locale);
    const normalizer_general language(locale, database.folder());
    expect_stage([&](Speechtext text) { return std::invoke(stage, language, std::move(text)); }, cases);
  }

 private:
  std::string_view source_;
};

}  // namespace vxtts
