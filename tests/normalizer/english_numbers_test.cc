#include "normalizer/en/normalizer_en.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

// The tens with units are left out, to see them made.
constexpr std::string_view source =
    "@@ numDict | value-index\n"
    "0\tzero\n1\tone\n2\ttwo\n3\tthree\n4\tfour\n5\tfive\n6\tsix\n7\tseven\n8\teight\n9\tnine\n10\tten\n"
    "11\televen\n12\ttwelve\n13\tthirteen\n14\tfourteen\n15\tfifteen\n16\tsixteen\n17\tseventeen\n"
    "18\teighteen\n19\tnineteen\n20\ttwenty\n21\ttwenty-one\n24\ttwenty-four\n30\tthirty\n34\tthirty-four\n"
    "40\tforty\n50\tfifty\n66\tsixty-six\n84\teighty-four\n99\tninety-nine\n"
    "@@ ordinalDict | value-index\n"
    "1\tfirst\n2\tsecond\n3\tthird\n4\tfourth\n5\tfifth\n12\ttwelfth\n13\tthirteenth\n20\ttwentieth\n";

class EnglishNumbers : public testing::Test {
 protected:
  template <typename Stage>
  void expect(Stage stage, std::initializer_list<StageCase> cases, std::string role = {}) {
    for (const StageCase& c : cases) {
      const Speechtext result = (language.*stage)(attributed(c.text, role));
      EXPECT_EQ(result.text(), c.expected) << "for: " << c.text;
    }
  }

  const TestDatabase database{source};
  const normalizer_en language{"en_us", database.folder()};
};

TEST_F(EnglishNumbers, NumbersOfEveryLengthAreRead) {
  const StageCase cases[] = {
      {"7", "seven"},
      {"05", "five"},
      {"47", "fortyseven"},
      {"60", "60"},
      {"100", "one hundred"},
      {"105", "one hundred and five"},
      {"120", "one hundred and twenty"},
      {"045", "fortyfive"},
      {"0000", "zero"},
      {"7000", "seven thousand"},
      {"7005", "seven thousand and five"},
      {"7021", "seven thousand and twenty-one"},
      {"7250", "seven thousand two hundred and fifty"},
      {"7300", "seven thousand three hundred"},
      {"12000", "twelve thousand"},
      {"12005", "twelve thousand five"},
      {"100001", "one hundred thousand one"},
      {"2000000", "two million"},
      {"21000000050", "twenty-one billion fifty"},
      {"120000000000", "one hundred and twenty billion"},
      {"1234567890123", "one two three four five six seven eight nine zero one two three"},
  };
  for (const StageCase& c : cases) {
    const Speechtext digits = attributed(c.text);
    EXPECT_EQ(language.number_words(match(digits)).text(), c.expected) << "for: " << c.text;
  }
}

TEST_F(EnglishNumbers, DigitsAreReadOneByOneAmongOtherCharacters) {
  for (const StageCase& c :
       {StageCase{"", ""}, {"12", "one two"}, {" 1  2 ", "one two"}, {"1-2a", "one - two a"}}) {
    const Speechtext digits = attributed(c.text);
    EXPECT_EQ(language.say_digits(match(digits)).text(), c.expected) << "for: " << c.text;
  }
}

TEST_F(EnglishNumbers, OrdinalsAreCutFromTheirCardinals) {
  expect(&normalizer_en::normalize_ordinals,
         {{"the 1st, 2:nd and 13th", "the first, second and thirteenth"},
          {"05th", "fifth"},
          {"three 4ths", "three fourths"},
          {"the 100th", "the one hundredth"},
          {"the 121st", "the one hundred and twenty-first"},
          {"the 113th", "the one hundred and thirteenth"},
          {"the 120th", "the one hundred and twentieth"},
          {"1234567890123rd", "one two three four five six seven eight nine zero one two third"},
          {"1.5th, A4th, 4thly, 5", "1.5th, A4th, 4thly, 5"},
          // No word for it is no reason to lose it.
          {"the 000th try", "the 000th try"}});
  expect(&normalizer_en::normalize_ordinals, {{"5", "fifth"}}, "tavriltags:RO");
  EXPECT_EQ(with_roles(language.normalizer_general::mark_ordinal(attributed("007"))), "[7|tavriltags:RO]");
  expect(&normalizer_en::mark_ordinal, {{"11", "11:st"}, {"0012", "12:nd"}, {"3", "3:rd"}, {"00", "00:th"}});
}

TEST_F(EnglishNumbers, FourDigitsAreAYearUnlessTheyCount) {
  const auto stage = &normalizer_en::normalize_cardinals;
  expect(stage, {{"in 1900, 1905, 1984 and 2024",
                  "in nineteen hundred, nineteen oh five, nineteen eighty-four and "
                  "twenty twenty-four"},
                 {"in 2000 and 2005", "in two thousand and two thousand and five"},
                 {"A-4 has 1,234", "A four has one thousand two hundred and thirty-four"},
                 {"minus 1234", "minus one thousand two hundred and thirty-four"},
                 {"007", "zero zero seven"},
                 {"00", "zero"},
                 {"x12 12x 3.05", "x12 12x three.05"}});
  expect(stage, {{"1984", "one thousand nine hundred and eighty-four"}}, "tavriltags:RG");
  expect(stage, {{"2005", "two thousand and five"}, {"3412", "thirty-four twelve"}}, "tavriltags:year");
  expect_stage([&](Speechtext text) { return language.normalize_cardinals(std::move(text)); },
               {{"7 days", "[seven|tavriltags:RG] days"}});
}

}  // namespace
}  // namespace vxtts
