// The stages of the pass that bring characters, lines and punctuation into one form.
#include "normalizer/pass/stages.h"
#include "tests/normalizer/passtest.h"

namespace vxtts {
namespace {

// The sections that these stages look words up in. "ｱ" is left out of the widths on purpose,
// "Paris" is the only name, and "5" is a month key beside "May".
constexpr char source[] =
    "@@ halfAndFullWidthCharacters\n１\t1\n２\t2\nＡ\tA\n"
    "@@ wordLangDict\nto\tto\ndot\tdot\n°\tdegrees\nminutes\tminutes\nseconds\tseconds\n"
    "@@ monthDict\n5\tMay\nMay\tMay\nJune\tJune\n"
    "@@ nameset | set\nParis\n";

class CharacterStages : public PassStageTest {
 protected:
  CharacterStages() : PassStageTest(source) {}
};

TEST_F(CharacterStages, JoinBrokenLines) {
  // A line break becomes a space only where the sentence seems to go on: before the name "Paris",
  // but not before "Then" or after a full stop. A hyphen at the line's end disappears with the
  // break after "multi", but stays after the single capital "A".
  expect(pass::join_broken_lines, {
                                      {"a\r\n\r\nb", "a b"},
                                      {"end.\nNext", "end.\nNext"},
                                      {"visited\nParis", "visited Paris"},
                                      {"visited \n Then", "visited \n Then"},
                                      {"multi-\n  line", "multiline"},
                                      {"A-\nb", "A-\nb"},
                                      {"a\t\u00A0b\u200Bc", "a b c"},
                                  });
}

TEST_F(CharacterStages, KeepPausesInBrokenLines) {
  const TestDatabase database(source);
  const normalizer_general language("en_us", database.folder());
  // The pause falls between the carriage return and the line feed, so the two have to be joined
  // across it. The same number of attributes afterwards shows that the pause wasn't lost with the
  // characters around it.
  const Speechtext text = attributed("a\r") + SpeechtextBreak() + "\nb";
  const Speechtext joined = pass::join_broken_lines(language, text);
  EXPECT_EQ(joined.text(), "a b");
  EXPECT_EQ(joined.attrs().size(), text.attrs().size());
}

TEST_F(CharacterStages, UnifyCharacters) {
  // Three dots, as one character or as three, become a comma before a lower-case word and stay
  // three dots before "And". A letter and its combining accent are joined in "café", but "u" with
  // a diaeresis stays as it is.
  expect(pass::unify_characters, {
                                     {"„Ja“ ‘word’ don’t", "\"Ja\" 'word' don't"},
                                     {"``a’’", "\"a\""},
                                     {"cafe\u0301 u\u0308", "café u\u0308"},
                                     {"→ next • item nor\u00ADmal ①", " next  item normal "},
                                     {"oﬃce ﬁne", "office fine"},
                                     {"Wait…and wait...and wait… And", "Wait, and wait, and wait... And"},
                                     {"‹a› ´n´ What‽", "<a> 'n' What!?"},
                                 });
}

TEST_F(CharacterStages, UnifyWidths) {
  // A fraction after a digit is parted from it by a space, so that 2½ gives "2 1/2" and not
  // "21/2".
  expect(pass::unify_widths, {
                                 {"２１Ａ", "21A"},
                                 {"ｱ1", "ｱ1"},  // the language doesn't know it
                                 {"2½ cups, ⅞", "2 1/2 cups, 7/8 "},
                             });
}

TEST_F(CharacterStages, CleanPunctuation) {
  // A text of nothing but punctuation becomes empty. A run of marks shrinks to one, with the
  // question mark winning over the exclamation mark: "Wow!!!?" gives "Wow?". Dots alone in
  // brackets are read aloud, and spaces inside brackets go around words but not around "3".
  expect(pass::clean_punctuation, {
                                      {"?!", ""},
                                      {"-...", ""},
                                      {"Hm?! Wow!!! Wow!!!?", "Hm? Wow! Wow?"},
                                      {"a (...) b and so on...", "a (dot dot dot) b and so on."},
                                      {"Done,. a,b", "Done, a,b"},
                                      {"*** a * ---- b", " a * ---- b"},
                                      {"(  see above ) ( 3 )", "(see above) ( 3 )"},
                                      {"a//b a///b", "a//b ab"},
                                      {"er sagte, dass ...", "er sagte, dass ."},
                                  });
  // Only German gives the dots after a comma a sign of their own; the same text in English keeps a
  // single dot.
  expect(pass::clean_punctuation, {{"er sagte, dass ...", "er sagte, dass TRIPLEDOTSIGN"}}, "de_de");
}

TEST_F(CharacterStages, MarkDegrees) {
  // Minutes and seconds are read as angles only if a compass letter follows; without the "N", 48°
  // 51′24″ stays as it was. The bracketed zero of a telephone number joins the digits after it,
  // but not when a letter stands before it.
  expect(pass::mark_degrees, {
                                 {"Tel. (0)30 1234, (0)6 12", "Tel. 030 1234, 06 12"},
                                 {"x(0)30 12(3)45", "x(0) 30 12 (3) 45"},
                                 {"48°51′24″ N", "48 degrees 51 minutes 24 seconds  N"},
                                 {"48° 51′24″", "48° 51′24″"},
                                 {"48° 51′ N", "48 degrees 51 minutes  N"},
                                 {"-5°F", "-5 °F"},
                                 {"5am-6pm", "5 A.M. - 6 pm"},
                                 {"at 7p.m., at 7 pm", "at 7 P.M., at 7 pm"},
                             });
}

TEST_F(CharacterStages, ReadDashes) {
  // The neighbours decide what a dash becomes. Between dates or times it is "to", between words a
  // comma, in a sum a minus sign, and at the start of a line nothing. "3–5" without spaces keeps a
  // hyphen, while "3 – 5 pages" gets a comma. "3 - 5 May" is a range but "3 - 5 5" is not, even
  // though "5" is a month key.
  expect(pass::read_dashes, {
                                {"– Hello, she said.", "  Hello, she said."},
                                {"a\n- b", "a\n  b"},
                                {"in 2010 – Paris", "in 2010, Paris"},
                                {"Paris – the capital", "Paris [,|tavriltags:LD] the capital"},
                                {"yes—no", "yes[,|tavriltags:LD] no"},
                                {"3 – 5 pages", "3 , 5 pages"},
                                {"3–5 pages, 12:30 – 13:00", "3-5 pages, 12:30 - 13:00"},
                                {"3 May - 5 June, May 3 – June 5", "3 May to 5 June, May 3 to June 5"},
                                {"3 - 5 May, 3 - 5 5", "3 to 5 May, 3 , 5 5"},
                                {"x = 5 - 3", "x = 5 - 3"},
                                {"5 A.M. - 6 pm – late", "5 A.M. to 6 pm , late"},
                                {"10 – 4 = 6, 10 - 4 - 2 = 4", "10 - 4 = 6, 10 - 4 - 2 = 4"},
                                {"*very* *a*", "\"very\" *a*"},
                                {"\"Why?,\" he asked, why?, he asked", "\"Why?\" he asked, why? he asked"},
                                {"am 3. – 5. Mai", "am 3.  5. Mai"},
                            });
  // German reads "3." as an ordinal, so the dash after it becomes a comma instead of vanishing.
  expect(pass::read_dashes, {{"am 3. – 5. Mai", "am 3. , 5. Mai"}}, "de_de");
}

TEST_F(CharacterStages, UnifyRomanCharacters) {
  // Only the special Roman characters are converted, and a run of them is one number: ⅩⅣ is 10 + 4
  // = 14 and ⅿⅿ is 1000 + 1000 = 2000. The ordinary letters "IV" stay, as they may be a word.
  expect(pass::unify_roman_characters,
         {{"Chapter Ⅻ", "Chapter 12"}, {"ⅩⅣ ⅿⅿ ↂ", "14 2000 10000"}, {"IV", "IV"}});
}

}  // namespace
}  // namespace vxtts
