// The services that all languages share.
#include <gtest/gtest.h>

#include "normalizer/normalizer_general.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

// "km" has a different value in abrWM and abrNCS, so the result of a lookup tells which dictionary
// was asked first.
constexpr char source[] =
    "@@ wordLangDict\n"
    "dot\tdot\ndash\tdash\nslash\tslash\n//\tslash slash\n:\tcolon\n@\tat\nwww\tw w w\n_\tunderscore\n"
    "@@ topDomainSet | set\ncom\norg\n"
    "@@ numDict\n1\tone\n4\tfour\n"
    "@@ abrWM\nkm\tkilometers\n"
    "@@ abrNCS\nkm\tkm by number\nkg\tkilograms\n";

// Shows which step was asked, and with what.
class Echo : public normalizer_general {
 public:
  using normalizer_general::normalizer_general;
  // Each digit becomes # and the brackets show that this step ran at all. The overrides below
  // leave similar traces: a prefix or brackets with the text they were given.
  Speechtext normalize_cardinals(Speechtext text) const override {
    replace("[0-9]", "#", &text);
    return Speechtext("<") + text + ">";
  }
  Speechtext say_fraction(Speechtext text) const override { return Speechtext("frac(") + text + ")"; }
  Speechtext say_4_digits(match digits) const override { return Speechtext("four:" + digits.str()); }
  Speechtext say_digits(match digits) const override { return Speechtext("all:" + digits.str()); }
};

class ServicesTest : public testing::Test {
 protected:
  // Imitates markup around a text: the way of reading is set as an attribute first, and
  // apply_say_as has to find it there.
  Speechtext said_as(std::string_view way, std::string_view text) {
    SpeechtextTextAttrs attrs;
    attrs.say_as.interpret_as = way;
    return language.apply_say_as((Speechtext() + attrs) + text);
  }

  TestDatabase database{source};
  Echo language{"en_us", database.folder()};
};

TEST_F(ServicesTest, WebAddresses) {
  expect_stage(
      [&](Speechtext text) { return language.expand_urls_and_emails(text); },
      {
          {"no address. com", "no address. com"},
          {"(j.doe1@mail.example.com).",
           "(j [dot|tavriltags:URLTOKEN] [doe|tavriltags:URLTOKEN] 1 [at|tavriltags:URLTOKEN] "
           "[mail|tavriltags:URLTOKEN] [dot|tavriltags:URLTOKEN] [example|tavriltags:URLTOKEN].com)."},
          {"me@mail.comic", "me@mail.comic"},
          {"ftp://a.b!", "ftp colon slash slash a dot b!"},
          {"WWW.x_y", "WWW dot x underscore y"},
          {"see www.abc.", "see  w w w  dot abc."},
          {"ab.org/x ab.org/xy///z", "ab.org/x ab dot org slash xy slash  slash  slash z"},
      });
}

// The dictionary comes first: 4 is in it. 1234 is not, so it goes to the step for four digits, and
// thirteen digits are read one by one.
TEST_F(ServicesTest, Numbers) {
  const auto number = [&](std::string_view digits) {
    const Speechtext text = attributed(digits);
    return language.number_words(match(text)).text();
  };
  EXPECT_EQ(number("4"), "four");
  EXPECT_EQ(number("1234"), "four:1234");
  EXPECT_EQ(number("1234567890123"), "all:1234567890123");
  EXPECT_EQ(number(""), "");
  // A numeral is read up to the letter that breaks its order: XIIX gives 12 from XII, and VX gives
  // 5 from V. Small letters and an empty text give 0.
  expect_stage([&](Speechtext text) { return language.roman_to_number(text); },
               {{"MCMXCIV", "1994"}, {"IIII", "4"}, {"XIIX", "12"}, {"VX", "5"}, {"xi", "0"}, {"", "0"}});
}

// XIV becomes 14 before the cardinals step, hence two signs in "<##>", while Liter is neither
// digits nor a numeral and never gets there. Digits after the first block are read in pairs, and
// an odd count leaves three at the end: 1234567 gives "1 2, 3 4, 5 6 7". "km" comes from abrWM,
// and "kg", which is missing there, from abrNCS.
TEST_F(ServicesTest, SayAs) {
  struct Case {
    std::string_view way, text, expected;
  };
  for (const Case& c : std::initializer_list<Case>{
           {"cardinal", "1 234 km", "<# ### km>"},
           {"cardinal", "XIV, men", "<##, men>"},
           {"cardinal", "XIV", "<##>"},
           {"cardinal", "Liter", "Liter"},
           {"fraction", "3/4", "frac(3/4)"},
           {"fraction", "3/4/5", "frac(3/4/5)"},
           {"telephone", "0123-456789", "0 1 2 3, 4 5, 6 7, 8 9"},
           {"telephone", "(030) 1234567", "0 3 0, 1 2, 3 4, 5 6 7"},
           {"digits", "555-1234", "5 5 5, 1 2, 3 4"},
           {"unit", "km kg", "kilometers kilograms"},
           {"url", "x_1", "x underscore 1 "},
           {"year", "1999", "1999"},
           {"date", "1/2", "1/2"},
       }) {
    EXPECT_EQ(said_as(c.way, c.text).text(), c.expected) << c.way << ": " << c.text;
  }
  // These two ways change roles and not text, so the plain text would not show whether they
  // worked.
  EXPECT_EQ(with_roles(said_as("ordinal", "5")), "[5|tavriltags:RO,ordinal]");
  EXPECT_EQ(with_roles(said_as("spell-out", "ab c")),
            "[ab|tavriltags:FORCESPELLOUT] [c|tavriltags:FORCESPELLOUT]");
}

}  // namespace
}  // namespace vxtts
