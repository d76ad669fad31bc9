/*
 * Checks how American English phone numbers become separate digits with commas as pauses. Three
 * entry points of one normalizer, built from the real data folder, are compared: numbers behind a
 * keyword, numbers known by their shape alone, and text already marked as a telephone number. The
 * tests share nothing but that constant normalizer, so their order does not matter.
 */
#include "normalizer/en/normalizer_en.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

class EnglishTelephones : public testing::Test {
 protected:
  const normalizer_en language_{"en_us", VXTTS_DATA_DIR};
};

TEST_F(EnglishTelephones, BehindKeywords) {
  // A four-digit group splits into pairs, so 1234 gives "1 2, 3 4", but 0018 stays whole and 800
  // becomes "8 hundred". The keyword also counts at the end of a longer word, as in "microphone",
  // while "iPhone 12" must stay.
  expect_stage(
      [&](Speechtext text) { return language_.normalize_keyword_phone_numbers(text); },
      {{"Tel: 555-1234", "Tel: 5 5 5, 1 2, 3 4"},
       {"Call 1-800-555-1234", "Call 1,8 hundred, 5 5 5, 1 2, 3 4"},
       {"Fax 020 7946 0018 or 020 7946 0019", "Fax 0 2 0, 7 9, 4 6, 0 0 1 8 or 0 2 0, 7 9, 4 6, 0 0 1 9"},
       {"Tel. 555.123.4567", "Tel. 5 5 5, 1 2 3, 4 5, 6 7"},
       {"He called 20 times", "He called 20 times"},
       {"iPhone 12", "iPhone 12"},
       {"Dial 911", "Dial 9 1 1"},
       {"Tel 555x", "Tel 555x"},
       {"microphone 5551234", "microphone 5 5 5 1 2 3 4"}});
}

TEST_F(EnglishTelephones, ByShape) {
  // Without a keyword the shape has to be complete: "555-1234" lacks an area code and stays. Here
  // the last four digits are not paired.
  expect_stage([&](Speechtext text) { return language_.normalize_phone_patterns(text); },
               {{"1-800-555-1234", "1[, 8 0 0, 5 5 5, 1 2 3 4|tavriltags:TELNUM]"},
                {"(1) 800-555-1234", "[1, 8 0 0, 5 5 5, 1 2 3 4|tavriltags:TELNUM]"},
                {"(555) 123-4567", "[5 5 5, 1 2 3, 4 5 6 7|tavriltags:TELNUM]"},
                {"+1 555.123.4567", "+[1, 5 5 5, 1 2 3, 4 5 6 7|tavriltags:TELNUM]"},
                {"555-1234", "555-1234"}});
  // Text that already carries another tag, here a date, must pass through even though its shape
  // fits.
  EXPECT_EQ(language_.normalize_phone_patterns(attributed("555-123-4567", "tavriltags:date")).text(),
            "555-123-4567");
}

TEST_F(EnglishTelephones, MarkedLines) {
  const auto read = [&](std::string_view text) {
    return language_.read_telephone_number(attributed(text, "tavriltags:telephone")).text();
  };
  // The mark alone switches this reading on; the same kind of digits without it come back
  // unchanged below.
  EXPECT_EQ(read("(555) 123-4567"), "5 5 5, 1 2 3, 4 5, 6 7");
  EXPECT_EQ(read("1-800-555"), "1 ,8 hundred, 5 5 5");
  EXPECT_EQ(language_.read_telephone_number(attributed("5551234")).text(), "5551234");
}

}  // namespace
}  // namespace vxtts
