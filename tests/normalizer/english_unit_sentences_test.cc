// Units, Roman numerals and addresses, through the whole pass.
#include "tests/normalizer/sentencetest.h"

namespace vxtts {
namespace {

// A line break in an expected text stands for a sentence boundary. The dot behind a unit has to
// serve two purposes: in "5 km. The" it ends the sentence and stays, in "5 min. or" it only closes
// the abbreviation and goes. "Let everyone in." guards against taking the preposition for inches.
// Behind a slash the unit is singular, so "/sq. ft." gives "per square foot", while "2-hr." still
// becomes "two hours".
TEST(EnglishSentences, Units) {
  expect_english({
      {"We ran 5 km. The road was long.", "We ran five kilometers.\nThe road was long."},
      {"Come back in 5 min. or so.", "Come back in five minutes or so."},
      {"He came in eighth. Let everyone in.", "He came in eighth.\nLet everyone in."},
      {"The lake covers 82 sq. mi. and is deep.", "The lake covers eighty two square miles and is deep."},
      {"The house has 1,200 sq ft.", "The house has one thousand two hundred square feet."},
      {"The pool holds 50 m3, the flat has 75m2.",
       "The pool holds fifty cubic meters, the flat has seventy five square meters."},
      {"The baby weighed 7lb 5oz.", "The baby weighed seven pounds five ounces."},
      {"A 2-hr. drive at 100 km/h.", "A two hours drive at one hundred kilometers per hour."},
      {"Milk is $3.99/gal.", "Milk is three dollars and ninety nine cents per gallon."},
      {"He earns $50k/year, or $25/hr.",
       "He earns fifty thousand dollars per year, or twenty five dollars per hour."},
      {"Rent is $45/sq. ft. here, for 500 people/km².",
       "Rent is forty five dollars per square foot here, for five hundred people per square kilometer."},
      {"The test ran 2h 15min 30s.", "The test ran two hours fifteen minutes thirty seconds."},
      {"It copies 100 MB/s and ends in 9.8s.",
       "It copies one hundred megabytes per second and ends in nine point eight seconds."},
      {"See pp. 10-12 and No. 5.", "See pages ten to twelve and number five."},
  });
}

// The word in front picks the form: a ruler's name takes an ordinal with "the", while War, Part
// and Chapter take a plain number. The last sentence holds letters that look like numerals but
// must stay, among them the single X behind a name.
TEST(EnglishSentences, RomanNumerals) {
  expect_english({
      {"Henry VIII had six wives.", "Henry the eighth had six wives."},
      {"Pope Benedict XVI and Queen Elizabeth II met.",
       "Pope Benedict the sixteenth and Queen Elizabeth the second met."},
      {"World War II ended in 1945.", "World War two ended in nineteen forty five."},
      {"See Part I, Chapter IV.", "See Part one, Chapter four."},
      {"Malcolm X owned a DVD and Windows XP.", "Malcolm X owned a DVD and Windows XP."},
  });
}

// Where an entry has three strings, the last two are different accepted readings: one spells out
// the state or party, the other keeps its letters. House numbers go in pairs, so 1234 is "twelve
// thirty four" and 1200 "twelve hundred". A ZIP code is cut into two and three digits, then two
// and two: 62701-1234 gives "six two, seven zero one, one two, three four". "St." must keep its
// dot before "The house" but lose it before "in June".
TEST(EnglishSentences, Addresses) {
  expect_english({
      {"He lives at 1234 N. Main St. in Boston.",
       "He lives at twelve thirty four North Main Street in Boston."},
      {"We met on Elm St. in June. He lives on Elm St. The house is old.",
       "We met on Elm Street in June.\nHe lives on Elm Street.\nThe house is old."},
      {"Visit 1200 N 300th St today.", "Visit twelve hundred North three hundredth Street today."},
      {"She moved from Boston, MA, to Portland, OR.",
       "She moved from Boston, Massachusetts, to Portland, Oregon.",
       "She moved from Boston, MA, to Portland, OR."},
      {"Write to Springfield, IL 62701-1234.",
       "Write to Springfield, Illinois, six two, seven zero one, one two, three four.",
       "Write to Springfield, IL, six two, seven zero one, one two, three four."},
      {"Sen. Smith (R) came by train from Lyon, Fr., today.",
       "Senator Smith (Republican) came by train from Lyon, France, today.",
       "Senator Smith (R) came by train from Lyon, France, today."},
      {"The U.N. Security Council met U.S. troops.", "The UN Security Council met US troops."},
      {"The U.S. Dept. of Justice sued a U.S.-based firm.",
       "The US Department of Justice sued a US based firm."},
  });
}

}  // namespace
}  // namespace vxtts
