#include "tests/normalizer/sentencetest.h"

namespace vxtts {
namespace {

TEST(EnglishSentences, Numbers) {
  expect_english({
      {"It has 1000000 lines in 2000 files.", "It has one million lines in two thousand files."},
      {"In 1066, 1800, 1905, 1984, 2001 and 2010.",
       "In ten sixty six, eighteen hundred, nineteen oh five, nineteen eighty four, two thousand and one and "
       "twenty ten."},
      {"We had 1,500 visitors in Room 101.",
       "We had one thousand five hundred visitors in Room one hundred and one."},
      {"The 1st, 2nd, 12th, 21st, 100th and 101st.",
       "The first, second, twelfth, twenty first, one hundredth and one hundred and first."},
      {"Agent 007 has 0 friends.", "Agent zero zero seven has zero friends."},
  });
}

TEST(EnglishSentences, Dates) {
  expect_english({
      {"He was born on 12 May 1985.", "He was born on May twelfth nineteen eighty five.",
       "He was born on the twelfth of May nineteen eighty five."},
      {"She left on May 3, 2005.", "She left on May third, two thousand and five."},
      {"It snowed on 5/6/2010.", "It snowed on the sixth of May twenty ten.",
       "It snowed on the fifth of June twenty ten."},
      {"It snowed on 25.12.2010 and 2010-12-25.",
       "It snowed on the twenty fifth of December twenty ten and the twenty fifth of December twenty ten."},
      {"Come on Fri, 3/4.", "Come on Friday the fourth of March.", "Come on Friday the third of April."},
      {"It is closed from 3 March to 5 April.", "It is closed from March third to April fifth.",
       "It is closed from the third of March to the fifth of April."},
      {"It is open on March 3-5 and on the 4th of July.",
       "It is open on March third to fifth and on the fourth of July."},
      {"On Monday the 3rd of March we met.", "On Monday the third of March we met."},
  });
}

TEST(EnglishSentences, DurationsMeasuresAndFractions) {
  expect_english({
      {"It took 2d 3h 4m 5s.", "It took two days three hours four minutes and five seconds."},
      {"He is 6'2\" and she is 5'7\".",
       "He is six feet and two inches and she is five feet and seven inches."},
      {"Take 3/4 of it, or 2/3.", "Take three quarters of it, or two thirds.",
       "Take three fourths of it, or two thirds."},
      {"It is open 24/7, with a 50/50 chance.", "It is open twenty four seven, with a fifty fifty chance."},
  });
}

}  // namespace
}  // namespace vxtts
