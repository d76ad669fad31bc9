#include "normalizer/en/normalizer_en.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

class EnglishQuantities : public testing::Test {
 protected:
  const normalizer_en language_{"en_us", VXTTS_DATA_DIR};
};

TEST_F(EnglishQuantities, DigitGroups) {
  expect_stage([&](Speechtext text) { return language_.remove_digit_group_separators(text); },
               {{"It cost 1,234,567,890,123 dollars", "It cost 1234567890123 dollars"},
                {"a 1,000,000,000-strong army", "a 1000000000 strong army"},
                {"1 234 567 people", "1234567 people"},
                {"1,000,000.25", "1000000.25"},
                {"1,234 567", "1,234 567"},
                {"12,345 and 123 456", "12345 and 123456"},
                {"x 1,234", "x [1234|tavriltags:RG]"},
                {"about 5-6,000 people", "about 5 to 6000 people"},
                {"10,000-20,000 people", "10000-20000 people"},
                {"$50,000-$60,000", "$50000-$60000"},
                {"the 1,000th time", "the 1000th time"},
                {"In 1500 feet", "In [1500|tavriltags:RG] feet"},
                {"In 1500 people", "In 1500 people"},
                {"2500 Thousand", "[2500|tavriltags:RG] Thousand"},
                {"12,34 0,123 10:12,345", "12,34 0,123 10:12,345"}});
}

TEST_F(EnglishQuantities, Times) {
  expect_stage([&](Speechtext text) { return language_.normalize_times(text); },
               {{"the odds are 3:1", "the odds are 3 to 1"},
                {"1:30:45", "one hours thirty minutes and forty-five seconds"},
                {"10:00:00", "ten hours zero minutes and zero seconds"},
                {"12:34:56:78", "12:34:56:78"},
                {"05'30\"", "five minutes and thirty seconds"},
                {"9 a.m. - noon", "9 a.m. to noon"},
                {"9am-5:30pm", "9[am|tavriltags:FORCESPELLOUT] to 5 30 pm"},
                {"7:00 P.M.", "7 P.M."},
                {"14:30, 9:05, 09:00", "14 30, 9 o HYPHENSIGN 5, 9 o'clock"},
                {"25:00 7:60 14:30h", "25:00 7:60 14:30h"}});
}

TEST_F(EnglishQuantities, Money) {
  expect_stage([&](Speechtext text) { return language_.normalize_currency(text); },
               {{"$ -5", "minus 5 dollars"},
                {"R$0.50, R$ 12.50", "50 centavos, 12 reais and 50 centavos"},
                {"$5 million dollars", " 5 million dollars"},
                {"$.75, $0.05", "75 cents, 5 cents"},
                {"$5 USD", "5 US dollars"},
                {"$5.50", "5 dollars and fifty cents"},
                {"5.00 USD, 5.5 USD", "5 US dollars, 5 US dollars and fifty cents"},
                {"£1,000.05", "1,000 pounds and 5 pence"},
                {"£5.5, £5", "5 pounds and 50 pence, 5 pounds"},
                {"5 $ HK", "5 Hong Kong dollars"},
                {"€5.25, €5.00", "5 euros and twenty-five cents, 5 euros"},
                {"2 million USD", "2 million US dollars"},
                {"a$b", "a dollars b"}});
}

TEST_F(EnglishQuantities, Decimals) {
  expect_stage([&](Speechtext text) { return language_.normalize_currency(text); },
               {{"3.14, 3.05, 3.5", "3 point 14, 3 point zero 5, 3 point 5"},
                {"-2.718", "-2 point 7 1 8"},
                {"1.2.3", "1.2.3"},
                {".5", " point 5"},
                {"abc123def", "abc 123def"}});
}

}  // namespace
}  // namespace vxtts
