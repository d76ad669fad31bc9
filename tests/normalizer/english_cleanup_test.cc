#include "normalizer/en/normalizer_en.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

TEST(EnglishCleanup, RepairsWhatTheOtherStepsLeave) {
  const normalizer_en language("en_us", VXTTS_DATA_DIR);
  expect_stage(
      [&](Speechtext text) { return language.final_cleanup(text); },
      {{"one:two:three, note:two", "one colon two:three, note:two"},
       {"the nineteen eighty sSUFFIXSTAG", "the nineteen eighties"},
       {"the nineteen hundred s", "the nineteen hundreds"},
       {"two five ers and ten ers", "two fivers and teners"},
       {"a half hour, a half cup, one and a half cups", "half an hour, half a cup, one and a half cups"},
       {"one meters, one square meters, one inches", "one meter, one square meter, one inch"},
       {"two point one kilometers", "two point one kilometers"},
       {"one hundred and one dollars", "one hundred and one dollars"},
       {"one dollars, one feet", "one dollar, one foot"},
       {"Version two point zero", "Version two point oh"},
       {"London - Paris", "London, Paris"},
       {"a state-of-the-art planz jazz", "a [state of the art|tavriltags_internal:X_UNIT] plans jazz"}});
  const Speechtext ordinal = attributed("the the fifth", "tavriltags:RO");
  EXPECT_EQ(language.final_cleanup(ordinal).text(), "the fifth");
}

}  // namespace
}  // namespace vxtts
