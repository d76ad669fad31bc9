// Units, Roman numerals and addresses, through the whole pass.
#include "tests/normalizer/sentencetest.h"

namespace vxtts {
namespace {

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
      {"See pp. 10-12 and No. 5.", "See pages ten to twelve and number five."},
  });
}

}  // namespace
}  // namespace vxtts
