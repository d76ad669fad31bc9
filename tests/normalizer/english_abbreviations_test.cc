#include "normalizer/en/normalizer_en.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

TEST(EnglishAbbreviations, AreReadByTheirNeighbours) {
  const normalizer_en language("en_us", VXTTS_DATA_DIR);
  expect_stage(
      [&](Speechtext text) { return language.expand_special_abbreviations(text); },
      {{"Dr. Smith of Sunset Dr.", "Doctor Smith of Sunset Drive."},
       {"Rev. Dr. Martin", "Reverend Doctor Martin"},
       {"Main St.\n", "Main Street.\n"},
       {"St. Paul", "Saint Paul"},
       {"Brown v. Green", "Brown versus Green"},
       {"the 2nd ed. of it", "the 2 COLONTAGG nd edition of it"},
       {"$5bn and 5tn, 5m", "5 billion $ and 5 trillion, 5m"},
       {"$50k", "50 thousand $"},
       {"9 AM - 5 PM, 9 a.m.-5 p.m.", "9 AM to 5 PM, 9 a.m. to 5 p.m."},
       {"CDs", "CD COLONTAGG s"},
       {"a 5-yr plan", "a 5 year plan"},
       {"costs .5 dollars", "costs 0.5 dollars"},
       {"a 3-2 score", "a 3 2 score"},
       {"21st", "21 COLONTAGG st"},
       {"x^2 and 2^10", "x squared and 2 to the 10:th"},
       {"m^2.5", "m^2.5"},
       {"as of 3/4/21", "as of 03/04/21"},
       {"John 3:16, Genesis 1-2:3-6", "John chapter 3, verse 16, Genesis chapters 1 and 2, verses 3 to 6"}});
}

}  // namespace
}  // namespace vxtts
