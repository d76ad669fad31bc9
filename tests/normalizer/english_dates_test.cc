#include "normalizer/en/normalizer_en.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

constexpr std::string_view source =
    "@@ monthDict | keys-ci value-index values-ci\n"
    "3\tMarch\n03\tMarch\n4\tApril\n04\tApril\n5\tMay\n05\tMay\n6\tJune\n12\tDecember\n"
    "March\tMarch\nMar\tMarch\nApril\tApril\nMay\tMay\nJune\tJune\n"

    "@@ dayDict | keys-ci value-index values-ci\n"
    "Monday\tMonday\nMon\tMonday\nFri\tFriday\n"
    "@@ wordLangDict | value-index\nto\tto\n";

class EnglishDates : public testing::Test {
 protected:
  struct Case {
    std::string_view text;
    std::string_view british;
    std::string_view american = {};  // the same when left out
  };
  static void expect(const normalizer_en& language, std::string_view text, std::string_view expected,
                     std::string role = {}) {
    EXPECT_EQ(language.normalize_dates_durations(attributed(text, std::move(role))).text(), expected)
        << "for: " << text << " in " << language.locale();
  }
  void expect(std::initializer_list<Case> cases, const std::string& role = {}) {
    for (const Case& c : cases) {
      expect(british, c.text, c.british, role);
      expect(american, c.text, c.american.empty() ? c.british : c.american, role);
    }
  }

  const TestDatabase database{source, "en_gb"};
  const TestDatabase us_database{source, "en_us"};
  const normalizer_en british{"en_gb", database.folder()};
  const normalizer_en_us american{"en_us", us_database.folder()};
};

TEST_F(EnglishDates, DecadesAndDurations) {
  expect({
      {"in '05 and '86", "in o-5 and 86"},
      {"the 1990's, '90s and 00s", "the 1990 sSUFFIXSTAG, 90 sSUFFIXSTAG and 2000 sSUFFIXSTAG"},
      {"2d 3h 4m 5s", "2 days 3 hours 4 minutes and 5 seconds"},
      {"2d3h4m", "2 days 3 hours and 4 minutes"},
      {"3d 4h, 5h or 30 m", "3 days and 4 hours, 5 hours or 30 minutes"},
      {"2 m 50 cm", "2 meters 50 cm"},
      {"v2d3h 1.5h 5hx", "v2d3h 1.5h 5hx"},
  });
  expect(british, "30m", "30m", "tavriltags:URLTOKEN");
}

TEST_F(EnglishDates, FeetAndInchesAmongQuotationMarks) {
  expect({
      {"40°26'46\"N", "40°26 46 N"},
      {"5'11\" or 5' 6 1/2\"", "5 feet and 11 inches or 5 feet and 6 1/2 inches"},
      {"he is 5'11", "he is 5 foot 11"},
      {"a 12\" pipe", "a 12 inches pipe"},
      {"\"a 12\" pipe\"\n", "\"a 12 inches  pipe\"\n"},
      {"a 6' pole", "a 6 feet pole"},
  });
}

TEST_F(EnglishDates, DatesWithSlashes) {
  expect({
      {"the 3/4-5/6", "the 3:rd of April to June 5:th", "the 4:th of March to May 6:th"},
      {"The 3/4 and 5/6", "The 3:rd of April and June 5:th", "The 4:th of March and May 6:th"},
      {"3/4-5/6", "April the 3:rd to June the 5:th", "March 4:th to May 6:th"},
      {"the 03/04", "the 3:rd of April", "the 4:th of March"},
      {"3/4 2004", "the 3:rd of April 2004", "the 4:th of March 2004"},
      {"Mon, 3/4", "Monday the 3:rd of April", "Monday the 4:th of March"},
      {"5/3 to 9 March", "March 5:th to the 9:th of March", "May 3:rd to March 9:th"},
  });
  expect({
      {"14/3 2004 and 3/14 2004", "the 14:th of March 2004 and the 14:th of March 2004"},
      {"3/4, Monday", "Monday the 3:rd of April"},
      {"in 3/4, 1.3/4", "in 3/4, 1.3/4"},
  });
}

TEST_F(EnglishDates, DaysOfNamedMonths) {
  expect({
      {"the 3 March", "the 3:rd of March", "the 3:rd of March"},
      {"10 June 2005", "the 10:th of June 2005", "June 10:th 2005"},
  });
  expect({
      {"3, 4 and 5 April", "April 3:rd, 4:th and 5:th"},
      {"March 5 and 3, March 3 and 45", "March 5:th and 3, March 3:rd and 45"},
      {"the March 3 to 5 fair", "the 3:rd to 5:th of March fair"},
      {"the 3-5 March", "the 3:rd to 5:th of March"},
      {"March 3-5", "March 3:rd to 5:th"},
      {"May-June", "May to June"},
      {"March 3, 2010-April 5", "March 3:rd 2010 to April 5:th"},
      {"March 3.5, 3 may be, 32 March", "March 3.5, 3 may be, 32 March"},
      {"Mon, the 3 of Mar", "Monday, the 3:rd of March"},
      {"Monday 3 COLONTAGG rd March", "Monday the 3 COLONTAGG rd of March"},
      // A word that the dictionary has as a value alone stays.
      {"Friday the 3 of December", "Friday the 3:rd of December"},
      {"Someday the 3 of March", "Someday the 3 of March"},
  });
}

TEST_F(EnglishDates, DatesWithHyphens) {
  expect({
      {"5-4-2010 - 6-4-2010", "the 5:th of April 2010 to the 6:th of April 2010",
       "the 4:th of May 2010 to the 4:th of June 2010"},
      {"05-04-29", "the 5:th of April 2029", "the 4:th of May 2029"},
      {"05-04-30", "the 5:th of April 1930", "the 4:th of May 1930"},
  });
  expect({
      {"14-3-2010 3-14-2010", "the 14:th of March 2010 the 14:th of March 2010"},
      {"2004-MAR-05", "the 5:th of March 2004"},
      {"99-Mar-05", "the 5:th of March 1999"},
      {"x5-4-2010, 5-4-2010.5, 5-4-4000", "x5-4-2010, 5-4-2010.5, 5-4-4000"},
  });
}

TEST_F(EnglishDates, MarkedDates) {
  expect({{"5/3/2004", "the 5:th of March 2004", "the 3:rd of May 2004"},
          {"5/3/'04", "the 5:th of March 04", "the 3:rd of May 04"},
          {"5 3", "the 5:th of March", "the 3:rd of May"},
          {"31.12.1999", "the 31:st of December 1999", "the 31:st of December 1999"},
          {"1999-12-31", "the 31:st of December 1999", "the 31:st of December 1999"},
          {"5/13/5", "5/13/5"}},
         "tavriltags:date");
  expect({{"5/3/2004 24/12", "5/3/2004 24/12"}});
}

TEST_F(EnglishDates, Fractions) {
  const auto expect_fractions = [](const normalizer_en& language, std::initializer_list<StageCase> cases) {
    expect_stage([&](Speechtext text) { return language.normalize_fractions(std::move(text)); }, cases);
  };
  expect_fractions(british, {{"1 1/2, 2/3 or 3/4.", "1 and 1 halves, 2 3rds or 3 4ths."}});
  expect_fractions(american, {{"1 1/2, 2/3 or 3/4.", "1 1 halves, 2 3rds or 3 quarters."}});
  for (const normalizer_en* language : {&british, static_cast<const normalizer_en*>(&american)}) {
    expect_fractions(*language,
                     {{"5/1, 11/12, 3/16, 12/10, 1.3/4, 3/4/21", "5, 11/12, 3/16, 12/10, 1.3/4, 3/4/21"},
                      {"50/50 24/7 30/60", "50 50 24 7 30/60"},
                      {"3:rd 3rd's 1:00 00", "3rd 3rds 1:00 zero zero"}});
  }
  EXPECT_EQ(british.normalize_fractions(attributed("50/50", "tavriltags:fraction")).text(), "50/50");
}

}  // namespace
}  // namespace vxtts
