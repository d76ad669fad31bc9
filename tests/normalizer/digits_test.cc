// The stages of the pass that read telephone numbers, codes and fractions.
#include "normalizer/pass/stages.h"
#include "tests/normalizer/passtest.h"

namespace vxtts {
namespace {

constexpr char source[] =
    "@@ wordLangDict\nto\tTO\n/\tSLASH\n=\tEQUALS\n+\tPLUS\nminus\tMINUS\n%\tPERCENT\n"
    "@@ currDict | value-index\n$\tdollars\nEuro\tEuro\n€\tEuro\n";

class DigitStages : public PassStageTest {
 protected:
  DigitStages() : PassStageTest(source) {}
};

TEST_F(DigitStages, NumbersReadDigitByDigit) {
  expect(pass::read_identification_numbers,
         {
             {"123-45-6789", "1 2 3, 4 5, 6 7 8 9"},
             {"123-45-6789-1", "123-45-6789-1"},
             {"4000-1234-567-8901.", "4 0 0 0, 1 2 3 4, 5 6 7, 8 9 0 1."},
             {"call 030/123 45 67", "call [0 3 0, 1 2 3 4 5 6 7|tavriltags:TELNUM]"},
             {"(030) 1234567", "[(0 3 0), 1 2 3 4 5 6 7|tavriltags:TELNUM]"},
             {"800.555.1234", "800.555.1234"},
             {"888-555-1234", "[8 8 8, 5 5 5, 1 2 3 4|tavriltags:TELNUM]"},
             {"12 345 67 89 012 34", "12 [3 4 5, 6 7, 8 9, 0 1 2, 3 4|tavriltags:TELNUM]"},
             {"+49 30 123 456", "[+4 9, 3 0, 1 2 3, 4 5 6|tavriltags:TELNUM]"},
             {"0351 123 456", "[0 3 5 1, 1 2 3, 4 5 6|tavriltags:TELNUM]"},
             {"123/456-78-90", "[1 2 3, 4 5 6, 7 8, 9 0|tavriltags:TELNUM]"},
             {"123/456789", "[1 2 3, 4 5 6 7 8 9|tavriltags:TELNUM]"},
             {"12 apples and 2024", "12 apples and 2024"},
         });
}

TEST_F(DigitStages, DatesAndFractionsAreNoNumbers) {
  const TestDatabase database(source);
  const normalizer_general language("en_us", database.folder());
  for (const char* role : {"tavriltags:date", "tavriltags:fraction"})
    for (const char* text : {"123-45-6789", "(030) 123 45 67"})
      EXPECT_EQ(pass::read_bracketed_phone_numbers(
                    language, pass::read_identification_numbers(language, attributed(text, role)))
                    .text(),
                text);
}

TEST_F(DigitStages, BracketedPhoneNumbers) {
  expect(pass::read_bracketed_phone_numbers,
         {
             {"(030) 123 45 67", "[(0 3 0), 1 2 3, 4 5, 6 7|tavriltags:TELNUM]"},
             {"(030) 123.45.67", "[(0 3 0) 1 2 3, 4 5, 6 7|tavriltags:TELNUM]"},
             {"(030) 1234567", "[(0 3 0) 1 2 3 4 5 6 7|tavriltags:TELNUM]"},
             {"+(44) 20-7946-0958", "[+(4 4) 2 0, 7 9 4 6, 0 9 5 8|tavriltags:TELNUM]"},
             {"(030) 123 45 67x", "[(0 3 0), 1 2 3, 4 5|tavriltags:TELNUM] 67x"},
         });
}

TEST_F(DigitStages, DigitsInCodes) {
  expect(pass::split_glued_digits, {
                                       {"ab1234567cd", "ab 12 34   56 7 cd"},
                                       {"ab12345678901234", "ab 12345678901234"},
                                       {"ab1234", "ab 1234"},
                                       {"ab123cd456ef", "ab 1 2 3 cd 4 5 6 ef"},
                                       {"#123#", "#1 2 3#"},
                                       {"x7y", "x 7 y"},
                                       {"ab12345€ $1000", "ab12345€ $1000"},
                                       // A dot behind a digit is no symbol.
                                       {"Pi is 3.14159.", "Pi is 3.14159."},
                                       {"It is 3.141.", "It is 3.141."},
                                   });
  expect(pass::space_digits, {
                                 {"5kg , A4 .", "5 kg, A 4."},
                                 {"a  .5", "a .5"},
                                 {"12\"x", "12 \"x"},
                             });
}

TEST_F(DigitStages, Fractions) {
  class Reader : public normalizer_general {
   public:
    using normalizer_general::normalizer_general;
    Speechtext say_fraction(Speechtext fraction) const override { return Speechtext("<") + fraction + ">"; }
  };
  const TestDatabase database(source);
  const Reader language("en_us", database.folder());
  expect_stage([&](Speechtext text) { return pass::read_signed_fractions(language, std::move(text)); },
               {
                   {"x = 3/4", "x = <3/4>"},
                   {"MINUS 2 1/2", "MINUS <2 1/2>"},
                   {"3/4 % 1/2 PERCENT", "<3/4> % <1/2> PERCENT"},
                   {"+1/2%", "+<1/2>%"},
                   {"a1/2 = 1/2.5 1/2", "a1/2 = 1/2.5 1/2"},
               });
  expect(pass::read_number_slashes,
         {{"24/7", "24 SLASH 7"}, {"0/5 1234/5 3/1234567 a/b", "0/5 1234/5 3/1234567 a/b"}});
}

TEST_F(DigitStages, Amounts) {
  expect(pass::prepare_amounts, {
                                    {"€ 12,00", "€ 12"},
                                    {"1.250,00€", "1.250 €"},
                                    {"$12.00", "$ 12"},
                                    {"$0012.50 $0.50", "$ 12.50 $0.50"},
                                    {"12,50 € 12,005 €", "12,50 € 12,005 €"},
                                    {"für 20 Euro 3,00", "für 20 Euro 3,00"},
                                    {"Euro 3,00", "Euro 3"},
                                });
}

}  // namespace
}  // namespace vxtts
