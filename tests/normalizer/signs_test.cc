// The stages of the pass that read signs, symbols and separators as words.
#include "normalizer/pass/stages.h"
#include "tests/normalizer/passtest.h"

namespace vxtts {
namespace {

// Values in capitals show which words the stages took from here. The keys "and" and "&" have
// different values, AND only for the sign, so the tests can tell which of the two a stage looked
// up.
constexpr char source[] =
    "@@ wordLangDict\nto\tTO\n/\tSLASH\n?\tQUESTION\n=\tEQUALS\n&\tAND\n%\tPERCENT\n#\tHASH\n_\tUNDERSCORE\n"
    "dot\tDOT\ndash\tDASH\n©\tcopyright\nnumber\tNUMBER\n:\tCOLON\nand\tand\nor\tor\nis\tIS\n"
    "greater\tGREATER\nless\tLESS\nsquare\tROOT\ndivide\tDIVIDE\nminus\tMINUS\n+\tPLUS\ntimes\tTIMES\n"
    ",\tCOMMA\n(\tOPEN\n)\tCLOSE\n"
    "@@ currDict | value-index\n$\tdollars\n€\tEuro\n";

class SignStages : public PassStageTest {
 protected:
  SignStages() : PassStageTest(source) {}
};

// A path starts with a slash after a blank or at the beginning. The full stop or question mark
// that ends it stays as punctuation, while the same sign inside is read: "?q" gives QUESTION,
// "/a/bc?" keeps its mark. "/a.b" has a single short part and is not taken for a path.
TEST_F(SignStages, Paths) {
  expect(pass::spell_paths,
         {
             {"see /usr/local_bin", "see SLASH usr SLASH local UNDERSCORE bin"},
             {"/search?q=x&lang=de", "SLASH search QUESTION q EQUALS x AND lang EQUALS de"},
             {"Open /a/b.txt. Now /a/bc?", "Open SLASH a SLASH b DOT txt. Now SLASH a SLASH bc?"},
             {"and/or /a.b", "and/or /a.b"},
         });
}

TEST_F(SignStages, Signs) {
  expect(pass::read_signs, {
                               {"Copyright (c) 2020", " copyright  2020"},
                               {"copyright ©2020", " copyright 2020"},
                               {"see #5, #5a", "see  NUMBER 5,  NUMBER 5a"},
                               {"№ 7", " NUMBER 7"},
                               {"why?not why ?not", "why QUESTION not why QUESTION not"},
                               {"Why? \"Why?\" (why?)", "Why? \"Why?\" (why?)"},
                               {"a:b:c 12:30 a: b", "a COLON b COLON c 12:30 a: b"},
                               {"Q&A", "Q and A"},
                               {"Tom & Jerry", "Tom and Jerry"},
                           });
}

// With a value on the left, IS is put before the comparison. "<5" has nothing there, and in "below
// >-5" a word leads up to it, so both go without. "a > b" stays since letters count only without
// blanks, and the root needs a number after it.
TEST_F(SignStages, Comparisons) {
  expect(pass::read_comparisons, {
                                     {"3>2 3 < 4", "3 IS GREATER 2 3 IS LESS 4"},
                                     {"x<y", "x IS LESS y"},
                                     {"a > b", "a > b"},
                                     {"below >-5", "below  GREATER -5"},
                                     {"<5", "LESS 5"},
                                     {"√9 √ä", "ROOT 9 √ä"},
                                     {"8 ÷ 2", "8 DIVIDE 2"},
                                     {"+ or -", "PLUS or MINUS"},
                                 });
}

// The same hyphen is read in several ways: MINUS in an equation such as 5-3=2, DASH in 12-15, TO
// between percentages or after a currency word. In "10%-20%" the first percent sign goes. "-05" is
// no negative number and comes out as separate digits. Slashes give "or" in this/that, but SLASH
// in yes/no.
TEST_F(SignStages, Arithmetic) {
  expect(pass::read_arithmetic, {
                                    {"PLUS or -", "PLUS or MINUS"},
                                    {"3*4 a*b", "3 TIMES 4 a*b"},
                                    {"10×15", "10 TIMES 15"},
                                    {"étudiant·e·s", "étudiantes"},
                                    {"5-3=2", "5 MINUS 3 EQUALS 2"},
                                    {"2 = 5-3", "2 = 5 MINUS 3"},
                                    {"8/4=2", "8 DIVIDE 4 EQUALS 2"},
                                    {"-5 to -05", "MINUS 5 to 0 5"},
                                    {"12-15 1-2-3", "12 DASH 15 1-2-3"},
                                    {"10%-20%", "10 TO 20%"},
                                    {"dollars-20", "dollars TO 20"},
                                    {"and/or this/that yes/no", "and or this or that yes SLASH no"},
                                    {"and / or km/h", "and SLASH or km SLASH h"},
                                    {"a,b a, b", "a COMMA b a, b"},
                                });
  // The words around the slash are taken from the dictionary of the language, so "och/eller" must
  // work as "and/or" does. It needs a database of its own, as the shared source holds English
  // words.
  const TestDatabase swedish("@@ wordLangDict\nand\toch\nor\teller\n@@ currDict | value-index\nkr\tkronor\n",
                             "sv_se");
  const normalizer_general language("sv_se", swedish.folder());
  expect_stage([&](Speechtext text) { return pass::read_arithmetic(language, std::move(text)); },
               {{"och/eller", "och eller"}});
}

// A sign alone in brackets is named and the brackets stay. "!" has no entry, so in "(!)" the
// brackets are read instead. ® has none either and leaves just blanks. Quotes around one word go,
// those around two words stay, and a bracket without a partner is spoken.
TEST_F(SignStages, Symbols) {
  expect(pass::read_symbols, {
                                 {"AT&T", "AT AND T"},
                                 {"5%% #1", "5 PERCENT PERCENT HASH 1"},
                                 {"x ®", "x   "},
                                 {"(?) (.) (-)", "(QUESTION) (DOT) (DASH)"},
                                 {"a (!) b", "a  OPEN ! CLOSE  b"},
                                 {"\"hello\" \"two words\"", "hello \"two words\""},
                                 {"( see page 4 )", "(see page 4)"},
                                 {"a ( b", "a  OPEN  b"},
                             });
}

// The word for % contains % itself. A stage that kept looking at its own output would make the
// text grow without end, so the size is bounded here.
TEST_F(SignStages, AWordThatHoldsItsSymbolEnds) {
  const TestDatabase database("@@ wordLangDict\n%\t% of\n");
  const normalizer_general language("en_us", database.folder());
  EXPECT_LT(pass::read_symbols(language, attributed("5%")).size(), 100'000u);
}

// A colon between digits is spoken, between letters it turns into a blank. STARTSIGN and ENDSIGN
// keep the quotes apart from the punctuation until split_sentences removes them. COLONTAGG and
// NOSPLITTAGG are markers that end here, with the blanks around them. Text wholly in capitals is
// made small, but NASA in a mixed sentence is not.
TEST_F(SignStages, Separators) {
  expect(pass::settle_separators, {
                                      {"10:30 a:b", "10 COLON 30 a b"},
                                      {"a.b.c .net 3.5", "a DOT b DOT c DOT net 3 DOT 5"},
                                      {"1-2-3 well-known", "1 DASH 2 DASH 3 well-known"},
                                      {"He said \"yes\".", "He said STARTSIGN \"yes\" ENDSIGN."},
                                      {"\"'Stop", "STARTSIGN \" STARTSIGN 'Stop"},
                                      {"5 COLONTAGG e a NOSPLITTAGG b", "5:e ab"},
                                      {"WARNING ABOUT THE DOG.", "warning about the dog."},
                                      {"NASA said", "NASA said"},
                                  });
  const TestDatabase database(source);
  const normalizer_general language("en_us", database.folder());
  // The role changes the outcome: "well-known" keeps its hyphen above, while a part of a web
  // address loses it. The table has no place for a role on the input, hence the direct call.
  EXPECT_EQ(pass::settle_separators(language, attributed("my-site", "tavriltags:URLTOKEN")).text(), "mysite");
}

}  // namespace
}  // namespace vxtts
