#pragma once

#include <gtest/gtest.h>

#include <initializer_list>
#include <string>
#include <string_view>

#include "normalizer/roletext.h"
#include "tests/testing/testdatabase.h"
#include "util/speechtext.h"

namespace vxtts {

// A text as the rules get it: with text attributes in force, which role tags need. A role may be given to all
// of it.
inline Speechtext attributed(std::string_view text, std::string role = {}) {
  SpeechtextTextAttrs attrs;
  attrs.token.role = std::move(role);
  Speechtext result;
  result += attrs;
  return result += text;
}

struct StageCase {
  std::string_view text;
  std::string_view expected;  // with roles as `with_roles` shows them, when it holds any
};

// Runs one stage over every text:
//
//   TestDatabase database("@@ abrNCS | value-index\nkm\tkilometers\n");
//   normalizer_en language("en_us", database.folder());
//   expect_stage([&](Speechtext text) { return language.expand_number_units(text); },
//                {{"5km", "5 kilometers"}, {"5 kms", "5 kms"}});
template <typename Stage>
void expect_stage(Stage stage, std::initializer_list<StageCase> cases) {
  for (const StageCase& c : cases) {
    const Speechtext result = stage(attributed(c.text));
    const bool shows_roles = c.expected.find("|tavriltags") != std::string_view::npos;
    EXPECT_EQ(shows_roles ? with_roles(result) : result.text(), c.expected) << "for: " << c.text;
  }
}

}  // namespace vxtts
