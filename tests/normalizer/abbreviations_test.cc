// Abbreviations, titles, spelled characters and numeric dates.
#include "tests/normalizer/passtest.h"

namespace vxtts {
namespace {

// A small database in which "@@" opens a section and a tab parts a key from its value.
// Abbreviations are stored without their final dot: "e.g", "Mr", "ca". "Then" and "Haus" are known
// words and "Paris" a known name, which decides below whether a dot ends a sentence. "5" and "APR"
// are month keys so that "5/5" and "APR/APR" can be shown to stay.
constexpr char source[] =
    "@@ word full | lexicon\nthen\t/AB/\nHaus\t/NN/\n"
    "@@ nameset | set\nParis\n"
    "@@ multabrDict\ne.g\tfor example\n"
    "@@ titleDict | value-index\nMr\tMister\nDr\tDoctor\n"
    "@@ dotDict\nca\tcirca\n"
    "@@ abrCI | keys-ci\nkm\tkilometer\n"
    "@@ abrCS\nSt\tStreet\n"
    "@@ wordLangDict\nto\tto\ndot\tdot\ndash\tdash\n/\tslash\n"
    "@@ dayDict | value-index\nMon\tMonday\nFri\tFriday\n"
    "@@ monthDict\nMar\tMarch\nApr\tApril\n5\tMay\nAPR\tApril\n";

// Hands the database to the base class, whose expect runs one stage over pairs of input and
// expected text, in another language where one is named.
class AbbreviationTest : public PassStageTest {
 protected:
  AbbreviationTest() : PassStageTest(source) {}

  using Step = Speechtext (normalizer_general::*)(Speechtext) const;
  // In a sentence that the markup gives.
  std::string in_sentence(Step step, std::string_view text) {
    const TestDatabase database(source);
    const normalizer_general language("en_us", database.folder());
    SpeechtextTextAttrs attrs;
    // Marks the text as belonging to a sentence from the markup, so the stage needn't guess where
    // sentences end.
    attrs.source.sentence = 1;
    Speechtext sentence;
    // The attributes go in before the text, so that the text appended next comes under them.
    sentence += attrs;
    return (language.*step)(sentence += text).text();
  }
};

TEST_F(AbbreviationTest, SeveralWords) {
  const Step step = &normalizer_general::expand_multiword_abbreviations;
  // The dot stays where the sentence may end: at the end of the text and before "Then", a known
  // word with a capital. Before a lower-case word, the name "Paris" or the unknown "NATO" it goes.
  expect(step, {
                   {"e.g. in", "for example in"},
                   {"e.g. Paris, e.g. (Paris), e.g. Paris Then",
                    "for example Paris, for example Paris, for example Paris Then"},
                   {"e.g. NATO", "for example NATO"},
                   {"e.g. Then", "for example. Then"},
                   {"e.g.", "for example."},
                   {"(e.g. in)", "(for example in)"},
                   {"e.g, e.gx", "for example, e.gx"},
               });
  // German writes nouns with a capital, so "Haus" doesn't begin a sentence, while "Then" still
  // does.
  expect(step, {{"e.g. Haus, e.g. Then Haus", "for example Haus, for example. Then Haus"}}, "de_de");
  // Within a given sentence the same "Then" no longer keeps the dot.
  EXPECT_EQ(in_sentence(step, "e.g. Then"), "for example Then");
}

TEST_F(AbbreviationTest, Titles) {
  const Step step = &normalizer_general::expand_titles_before_names;
  // A title is expanded before a known name, an unknown capitalised word, initials or a particle
  // such as "van der", but not before the known word "Then".
  expect(step, {
                   {"Mr. Paris", "Mister Paris"},
                   {"Mr. Dr. Paris", "Mister Doctor Paris"},
                   {"Mr. Okonkwo, Mr Okonkwo", "Mister Okonkwo, Mister Okonkwo"},
                   {"Dr. J. R. Okonkwo", "Doctor J. R. Okonkwo"},
                   {"Dr. van der Berg, Mr. O'Brien", "Doctor van der Berg, Mister O'Brien"},
                   {"the Mr. Then", "the Mr. Then"},
               });
  expect(step, {{"Dr. van den Berg", "Doctor van den Berg"}}, "nl_nl");
}

TEST_F(AbbreviationTest, FinalDots) {
  const Step step = &normalizer_general::expand_dot_abbreviations;
  // Expected texts show a role as [text|role]. Only the "ca." before the lower-case "five" gets
  // one; before a number, a name or a capitalised word it is plain text.
  expect(step, {
                   {"ca. five", "[circa|tavriltags_internal:X_UNIT] five"},
                   {"ca. 5, ca. Paris, ca. Doctor", "circa 5, circa Paris, circa Doctor"},
                   {"ca. Haus, ca. Then", "circa. Haus, circa. Then"},
                   {"so ca.", "so circa."},
                   {"x-ca. five", "x-ca. five"},
               });
  expect(step, {{"ca. Haus, ca. Unbekannt, ca. Then", "circa Haus, circa Unbekannt, circa. Then"}}, "de_de");
  EXPECT_EQ(in_sentence(step, "ca. Then"), "circa Then");
}

TEST_F(AbbreviationTest, WithoutDot) {
  // Both stages take whole words only: "km/h", "5km" and "St-x" stay. They differ in case, as "KM"
  // is expanded but "ST" is not.
  expect(&normalizer_general::expand_case_insensitive_abbreviations,
         {{"a KM.", "a kilometer."}, {"km/h 5km km²", "km/h 5km kilometer²"}});
  expect(&normalizer_general::expand_case_sensitive_abbreviations,
         {{"Main St", "Main [Street|tavriltags_internal:X_UNIT]"}, {"ST St-x St²", "ST St-x St²"}});
}

TEST_F(AbbreviationTest, SpelledCharacters) {
  const auto spell = [](std::string_view text, std::string role) {
    const TestDatabase database(source);
    return with_roles(
        normalizer_general("en_us", database.folder()).spell_characters(attributed(text, std::move(role))));
  };
  // Spaces part the characters. Without a role the letter is marked for spelling and "/" stays a
  // sign, although the dictionary has a word for it.
  EXPECT_EQ(spell("a1/", {}), " [a|tavriltags:FORCESPELLOUT]  1  / ");
  // With the characters role, signs found in the dictionary become words; "+" has no entry and
  // stays.
  const std::string characters = spell("1.-/+", "tavriltags:characters");
  EXPECT_EQ(characters, "[ 1  dot  dash  slash  + |tavriltags:characters]");
}

TEST_F(AbbreviationTest, NumericDates) {
  const Step step = &normalizer_general::expand_numeric_dates;
  // Dates come out joined by hyphens, with a Roman month turned into a number: 3.IV.2010 gives
  // 3-4-2010. 13/13/13 stays, as there is no month 13. Between days or months a hyphen is read as
  // "to", but a slash between months leaves only a space.
  expect(step, {
                   {"on 3.IV.2010", "on [3-4-2010|tavriltags:date]"},
                   {"12/25/2010", "[12-25-2010|tavriltags:date]"},
                   {"12/25/'10", "[12-25-'10|tavriltags:date]"},
                   {"5. 6. 2010", "[5-6-2010|tavriltags:date]"},
                   {"2010-12-25", "[2010-12-25|tavriltags:date]"},
                   {"13/13/13 123/4/5678 1.2.3.4", "13/13/13 123/4/5678 1.2.3.4"},
                   {"Mon-Fri, Mondays - Fridays", "Monday to Friday, Mondays to Fridays"},
                   {"Mar/Apr, Mar. – Apr", "March April, March to April"},
                   {"5/5 APR/APR", "5/5 APR/APR"},
               });
  expect(step, {{"1./2.3.2010, Mon u. Fri", "1 und 2-3-2010, Monday und Friday"}}, "de_de");
  expect(step, {{"Mon t/m Fri", "Monday  t/m  Friday"}}, "nl_nl");
}

}  // namespace
}  // namespace vxtts
