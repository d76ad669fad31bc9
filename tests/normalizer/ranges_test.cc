// The stages of the pass that read ranges, and what stands between slashes and hyphens.
#include "normalizer/pass/stages.h"
#include "tests/normalizer/passtest.h"

namespace vxtts {
namespace {

// Most values are in capitals, so that a word taken from the dictionary stands out from one that
// was in the text: "5-10" turns into "5 TO 10". HYPHENSIGN is not listed here, as the stage itself
// writes it.
constexpr char source[] =
    "@@ wordLangDict\nbetween\tbetween\nand\tand\nto\tTO\n/\tSLASH\ndash\tDASH\ndot\tDOT\n"
    "@@ abrNCS | value-index\nkm\tkilometers\nkg\tkilograms\n"
    "@@ monthDict | keys-ci\nMay\tMay\naoût\taoût\n"
    "@@ currDict\nUSD\tdollars\n$\tdollars\n"
    "@@ topDomainSet | set\ncom\n";

class RangeStages : public PassStageTest {
 protected:
  // The base class builds a new database from this source for each call of expect, so one call
  // can't affect the next and the locale can differ between calls.
  RangeStages() : PassStageTest(source) {}
};

// After "between", two whole numbers are joined by "and"; with a decimal, as in 5-10.5, the text
// stays. Without "between" the range needs a unit after it, takes decimals with a comma, and has
// to rise: 10-5 km is left alone.
TEST_F(RangeStages, UnitRanges) {
  expect(pass::read_unit_ranges, {
                                     {"between 5-10 years", "between 5 and 10 years"},
                                     {"Between 5 - 10", "Between 5 and 10"},
                                     {"between 5-10.5", "between 5-10.5"},
                                     {"5-10 km, 1,5-2,5km", "5 TO 10 km, 1,5 TO 2,5km"},
                                     {"10-5 km", "10-5 km"},
                                 });
}

// Three digits and then four, as in 555-1234, lose the hyphen and get no word, while 55-1234 and
// 100-150 are ranges. The same holds with currency signs: $100-$1000 against $100-$150. Falling
// pairs, a leading zero, chains such as 1-2-3 and equations keep their hyphens for later stages.
TEST_F(RangeStages, NumberRanges) {
  expect(pass::read_number_ranges, {
                                       {"5 kg-10 kg", "5 kg TO 10 kg"},
                                       {"10 kg-5 kg", "10 kg-5 kg"},
                                       {"5-10 or 10-5", "5 TO 10 or 10-5"},
                                       {"05-10", "05-10"},
                                       {"555-1234", "555 1234"},
                                       {"55-1234", "55 TO 1234"},
                                       {"100-150", "100 TO 150"},
                                       {"5-10.5", "5 TO 10.5"},
                                       {"5-10/3 1-2-3", "5-10/3 1-2-3"},
                                       {"5 - 10 = -5", "5 - 10 = -5"},
                                       {"$5-$10", "$5 TO $10"},
                                       {"$100-$1000", "$100 $1000"},
                                       {"$100-$150", "$100 TO $150"},
                                       {"$100-€150", "$100-€150"},
                                   });
}

// Clock times need minutes on both sides here, so 9:30-10 stays. Decades lose their s and must
// rise: 1980s/90s is read, 1990s-80s is not. Between years a slash becomes a blank but a hyphen
// becomes TO, and a short second year drops its zero, so 2008/09 gives "2008 9". The pair
// 1066-1100 is not taken for years.
TEST_F(RangeStages, TimeRanges) {
  expect(pass::read_time_ranges, {
                                     {"9:30-10:45", "9:30 TO 10:45"},
                                     {"9:30-10", "9:30-10"},
                                     {"9 Uhr-10.30", "9 Uhr-10.30"},
                                     {"1980s-1990s", "1980 TO 1990"},
                                     {"1980s/90s", "1980 TO 90"},
                                     {"1990s-80s 1980s-00s", "1990s-80s 1980s-00s"},
                                     {"1999/2000", "1999 2000"},
                                     {"1998/'99 2008/09", "1998 '99 2008 9"},
                                     {"2000/1999 0999/2000", "2000/1999 0999/2000"},
                                     {"1998-99 1998-'99 2008-09", "1998 TO 99 1998 TO '99 2008 TO 9"},
                                     {"1066-1100 1999-2001-5", "1066-1100 1999-2001-5"},
                                 });
  // The text that en_us left alone above is a range in German. The word for the hour depends on
  // the locale, not on the dictionaries, which are the same in both calls.
  expect(pass::read_time_ranges, {{"9 Uhr-10.30", "9 Uhr TO 10.30"}}, "de_de");
  expect(pass::read_time_ranges, {{"9 uur - 10.30", "9 uur TO 10.30"}}, "nl_nl");
}

// A code is parted from the number on either side and in either case, but "$5" stays while "5$" is
// parted. Inside a longer token, as in 5USDA, nothing is touched.
TEST_F(RangeStages, CurrencyCodes) {
  expect(pass::place_currency_codes, {
                                         {"USD50 usd.50 $5", "USD 50 usd .50 $5"},
                                         {"5USD 5usd 5$", "5 USD 5 usd 5 $"},
                                         {"X5USD 5USDA", "X5USD 5USDA"},
                                     });
}

// A slash or hyphen between plain words, as in ab/cd, stays, while digits in the token make it a
// SLASH or DASH. With both signs in one token, input/output-device gets a HYPHENSIGN for its
// hyphen. COM matches the domain com in spite of its case, but "company" is not a domain just
// because it starts with those letters.
TEST_F(RangeStages, WebTokens) {
  expect(pass::read_web_tokens, {
                                    {"12ab/cd34 A4/B5 5/km", "12ab SLASH cd34 A4 SLASH B5 5 SLASH km"},
                                    {"ab/cd ab-cd", "ab/cd ab-cd"},
                                    {"12ab-cd34", "12ab DASH cd34"},
                                    {"input/output-device", "input SLASH output HYPHENSIGN device"},
                                    {"see /my-long-page", "see /my DASH long DASH page"},
                                    {"at Example.COM", "at [Example DOT COM|tavriltags:URLTOKEN]"},
                                    {"example.company", "example.company"},
                                });
}

// A short year after a month gets its century: '99 is 1999, '05 is 2005 and '50 is 1950, while '20
// stays as it is. The last case has days already joined by TO, so this stage has to cope with text
// that a range stage has changed.
TEST_F(RangeStages, MonthYears) {
  expect(pass::complete_month_years, {
                                         {"May '99, may '05, août '50", "May 1999, may 2005, août 1950"},
                                         {"May '20 Foo '99 May '99s", "May '20 Foo '99 May '99s"},
                                         {"May, 5 TO 7, '99", "May, 5 TO 7, 1999"},
                                     });
}

}  // namespace
}  // namespace vxtts
