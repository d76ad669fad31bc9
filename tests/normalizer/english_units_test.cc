/*
 * Runs the unit stages of the English normalizer one at a time, each on raw text that no other
 * stage has touched. A small database written in the test replaces the real data, so every
 * expected word can be traced to a dictionary row or to the stage itself. What one stage leaves
 * alone is often work for another: the stage for units behind numbers skips "5 kg.", and the one
 * for units before a dot handles such text. Changing a row of the database can therefore change
 * several tests.
 */
#include "normalizer/en/normalizer_en.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

class EnglishUnits : public testing::Test {
 protected:
  // The last header gives five dictionaries one filler row that occurs in no sample, so they exist
  // without affecting a result.
  const TestDatabase database_{R"(@@ abrWM | value-index
km	kilometers
m	meters
ft	feet
in	inches
h	hour
@@ abrNCS | value-index
kg	kilograms
m	meters
@@ abrCSN | value-index
pp	pages
No	number
@@ numDict | value-index
5	five
@@ currDict | value-index
$	dollars
@@ dotDict, abrCS, abrCI, titleDict, multabrDict | value-index
xyz	xyz
)"};
  // Has to be declared after the database, because members are built in that order and this one
  // needs the folder.
  const normalizer_en language_{"en_us", database_.folder()};
};

TEST_F(EnglishUnits, SquareAndCubic) {
  // Only a unit behind a number takes its exponent, so "ft2" stays. In "Sq. ft" just the first
  // word is expanded and "ft" is left as it is. The space before "m2" is kept and another added,
  // hence the double space in the first result.
  expect_stage([&](Speechtext text) { return language_.expand_square_cubic(text); },
               {{"10 m2", "10  square meters"},
                {"5m³", "5 cubic meters"},
                {"ft2", "ft2"},
                {"5ft²", "5 square feet"},
                {"Sq. ft and cu ft", "square ft and cubic ft"},
                {"SQ ft", "SQ ft"},
                {"km-m2", "km-m2"},
                {"m23", "m23"}});
}

TEST_F(EnglishUnits, BeforeADot) {
  // The dot stays at the end of the text or before a capital, goes before a small letter, and two
  // dots shrink to one. Without a space behind the dot nothing happens. The "m" in "1h 30m." means
  // minutes because hours come before it, although the dictionary says meters. "often" ends in
  // "ten" but is no number.
  expect_stage([&](Speechtext text) { return language_.expand_units_before_dot(text); },
               {{"5 km.", "5 kilometers."},
                {"5km. The road", "5 kilometers. The road"},
                {"5 km..\n", "5 kilometers.\n"},
                {"ten km. then", "ten kilometers then"},
                {"5 km.The", "5 km.The"},
                {"5 in. later", "5 inches later"},
                {"82 sq. ft. or more", "82 sq. feet or more"},
                {"Let everyone in.", "Let everyone in."},
                {"Five in. A row", "Five in. A row"},
                {"It often km. up", "It often km. up"},
                {"It took 1h 30m.", "It took 1h 30 minutes."}});
  // Text tagged as part of a URL is to be spelled, so its units must not be expanded.
  const Speechtext spelled = attributed("5 km.", "tavriltags:URLTOKEN");
  EXPECT_EQ(language_.expand_units_before_dot(spelled).text(), "5 km.");
}

TEST_F(EnglishUnits, BeforeADotThatEndsNoSentence) {
  // With the sentence mark set, the text counts as one sentence, so the dot goes even before the
  // capital in "Then". The attributes are appended first so that they cover the text that follows.
  SpeechtextTextAttrs attrs;
  attrs.source.sentence = 1;
  Speechtext sentence;
  sentence += attrs;
  sentence += "5 km. Then ten ft. more, and he came in eighth.";
  EXPECT_EQ(language_.expand_units_before_dot(sentence).text(),
            "5 kilometers Then ten feet more, and he came in eighth.");
}

TEST_F(EnglishUnits, BehindNumbers) {
  // A unit stays when a bare number follows ("5 kg 3"), but "7kg 5kg" expands twice because the
  // second number has its own unit. A digit inside a word, as in "a5", does not count as a number.
  expect_stage([&](Speechtext text) { return language_.expand_number_units(text); },
               {{"5kg", "5 [kilograms|tavriltags_internal:X_UNIT]"},
                {"a 5-kg bag, 1.5 kg", "a 5 kilograms bag, 1.5 kilograms"},
                {"5 kg 3, 5 kg., 5 kgs, a5 kg", "5 kg 3, 5 kg., 5 kgs, a5 kg"},
                {"Five-kg", "Five-kilograms"},
                {"7kg 5kg", "7 kilograms 5 kilograms"},
                {"1h 30m to cook", "1h 30 minutes to cook"}});
}

TEST_F(EnglishUnits, AbbreviationsBeforeNumbers) {
  // The dictionary decides what counts as a number word: it holds "five" but not "one", so "No
  // five" changes and "No one" does not. "10-12a" is no range because a letter follows, yet "pp"
  // before it is still expanded.
  expect_stage([&](Speechtext text) { return language_.expand_abbreviated_ranges(text); },
               {{"Ph. 555-1234, Tel: (555) 1234", "Phone 555-1234, Telephone (555) 1234"},
                {"Tel.555, xTel 555", "Tel.555, xTel 555"},
                {"pp10-12", "pages 10 to 12"},
                {"pp 10-12a", "pages 10-12a"},
                {"No 5, No 5/6, No five, No one", "number 5, number 5/6, number five, No one"}});
}

TEST_F(EnglishUnits, Per) {
  // Behind a number only the slash and the right-hand unit change, leaving "km" for the number
  // stage; without a number both sides are expanded.
  expect_stage([&](Speechtext text) { return language_.expand_per_expressions(text); },
               {{"100 km/h", "100 km per hour"},
                {"km/h", "kilometers per hour"},
                {"5 million/year", "5 million per year"},
                {"10/km", "10 per kilometers"},
                {"and/or 3/4 12/05/2020", "and/or 3/4 12/05/2020"}});
}

}  // namespace
}  // namespace vxtts
