#include "normalizer/en/normalizer_en.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

TEST(EnglishAddresses, American) {
  const normalizer_en_us language("en_us", VXTTS_DATA_DIR);
  expect_stage([&](Speechtext text) { return language.normalize_addresses(text); },
               {{"1200 N 300 COLONTAGG th St", "1200 North 300 COLONTAGG th St"},
                {"1234 N Main St", "12 34 North Main St"},
                {"1200 N Main St", "1200 North Main St"},
                {"12345 Main Ave.", "1 2 3 4 5 Main Avenue"},
                {"N. Hollywood, CA 12345", "North Hollywood, California, 1 2, 3 4 5, "},
                {"Ste. B, Ste. 100", "Suite B, Ste. 100"},
                {"Main St. Northwest", "Main street Northwest"},
                {"1st north", "1st north"},
                {"in CA 91601-2345.", "in California 9 1 6 0 1, 2 3 4 5."},
                {"IL 627012", "IL 627012"},
                {"91601 Burbank CA", "9 1 6 0 1 Burbank California"},
                {"a,,, b   c", "a, b c"},
                {"Smith (R), Jones (D)", "Smith (Republican), Jones (Democrat)"},
                {"R-Texas", "Republican Texas"},
                {"Lyon, Fr.", "Lyon, France."},
                {"U.S.-based", "US based"},
                {"U.S. Department of Defense", "US Department of Defense"},
                {"The U.S. Army.", "The US Army."}});
}

TEST(EnglishAddresses, ACityMakesTheStateAName) {
  const normalizer_en_us language("en_us", VXTTS_DATA_DIR);
  EXPECT_EQ(language.normalize_addresses(Speechtext("Chicago, IL")).text(), "Chicago, Illinois");
  EXPECT_EQ(language.normalize_addresses(Speechtext("Okay, OK")).text(), "Okay, OK");
  Speechtext spelled("Chicago, ");
  spelled += attributed("IL", "tavriltags:SPELLOUT");
  EXPECT_EQ(language.normalize_addresses(spelled).text(), "Chicago, IL");
}

TEST(EnglishAddresses, British) {
  const normalizer_en language("en_gb", VXTTS_DATA_DIR);
  Speechtext spelled("Lyon, ");
  spelled += attributed("FR", "tavriltags:FORCESPELLOUT");
  spelled += ".";
  EXPECT_EQ(language.normalize_addresses(spelled).text(), "Lyon, FR.");
  EXPECT_EQ(language.normalize_addresses(Speechtext("Lyon, FR.")).text(), "Lyon, France.");
}

TEST(EnglishRomanNumerals, BehindNamesAndHeadings) {
  const normalizer_en_us language("en_us", VXTTS_DATA_DIR);
  expect_stage([&](Speechtext text) { return language.expand_roman_numerals(text); },
               {{"Henry VIII", "Henry the 8:th"},
                {"Buy DVDs, Henry V, Henry IIII, Henry VIII2", "Buy DVDs, Henry V, Henry IIII, Henry VIII2"},
                {"Chapter IV, Chapter XV", "Chapter 4, Chapter XV"},
                {"World War II, Part I, Level II, Topics III", "World War 2, Part 1, Level 2, Topics 3"},
                {"Volume. I", "Volume 1"},
                {"part iv", "part iv"}});
  EXPECT_EQ(language.expand_roman_numerals(Speechtext("Henry VIII's wives")).text(), "Henry the 8:ths wives");
}

}  // namespace
}  // namespace vxtts
