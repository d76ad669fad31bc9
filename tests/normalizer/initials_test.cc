// The stages of the pass that decide what a dot behind letters means.
#include "normalizer/pass/stages.h"
#include "tests/normalizer/passtest.h"

namespace vxtts {
namespace {

// Each row exists for some sample below. "I" is tagged differently from "J", which keeps "Tom and
// I." from being read as an initial; "Then" is a known word that can open a sentence.
constexpr char source[] =
    "@@ word full | lexicon\nUSA\t/PM/\nThen\t/AB/\nis\t/VB/\nJ\t/PM/\nI\t/PN/\n"
    "@@ word init | lexicon\nNATO\t/PM/\n"
    "@@ nameset | set\nAndré\nSmith\nTom\n"
    "@@ initset | set\nUS\n"
    "@@ titleDict | value-index\nDr\tDoctor\n"
    "@@ wordLangDict\ntimes\ttimes\n";

class DotStages : public PassStageTest {
 protected:
  DotStages() : PassStageTest(source) {}
};

TEST_F(DotStages, SpacedCapitals) {
  // The dot of a lone initial is replaced by DOTSIGN only at the start of the text or of a line,
  // and only when a name follows. Spaced letters are joined to a known word such as NATO, or
  // joined and marked for spelling, as XYZW is; "I B M" stays apart.
  expect(pass::read_spaced_capitals, {
                                         {"A. Smith", "ADOTSIGN Smith"},
                                         {"x\nA. Smith", "x\nADOTSIGN Smith"},
                                         {"A. B. Smith", "A. B. Smith"},
                                         {"A.", "A."},
                                         {"He met A. Smith", "He met A. Smith"},
                                         {"I B M", "I B M"},
                                         {"the N A T O", "the NATO"},
                                         {"X Y Z W", "[XYZW|tavriltags:FORCESPELLOUT]"},
                                         {"X Y Z W a.", "X Y Z W a."},
                                     });
}

TEST_F(DotStages, Initials) {
  const auto in_text = [](const normalizer_general& language, Speechtext text) {
    return pass::read_initials(language, std::move(text), false);
  };
  // USA is in the lexicon and becomes a plain word; other letters are marked for spelling. The
  // last dot stays where a sentence may end: "U.S." loses it before André, who is in the name set,
  // but keeps it before "Yesterday".
  expect(in_text, {
                      {"the U.S.A, the U.S.A. is", "the USA, the USA is"},
                      {"J.R. Smith", "[JR|tavriltags:FORCESPELLOUT] Smith"},
                      {"U.S. André", "[US|tavriltags:FORCESPELLOUT] André"},
                      {"J.R.R. Smith", "[JRR|tavriltags:FORCESPELLOUT] Smith"},
                      {"J.K. Rowling", "[JK|tavriltags:FORCESPELLOUT] Rowling"},
                      {"the U.S. Yesterday", "the [US|tavriltags:FORCESPELLOUT]. Yesterday"},
                      {"the U.S.A. Then", "the USA. Then"},
                      {"the U.S.A.\nThen", "the USA.\nThen"},
                      {"the U.S.A..\n", "the USA.\n"},
                      {"(U.S.A.) is", "(USA) is"},
                      {"A.B. is", "[AB|tavriltags:FORCESPELLOUT] is"},
                  });
  // The flag says that the text is already a single sentence, so the dot before "Then" goes as
  // well.
  const auto in_sentence = [](const normalizer_general& language, Speechtext text) {
    return pass::read_initials(language, std::move(text), true);
  };
  expect(in_sentence, {{"the U.S.A. Then", "the USA Then"}});
}

TEST_F(DotStages, InnerDots) {
  // A dot stays only where a sentence can end: "A. and" loses it, "B. Then" keeps it. Before a
  // number, "Nr." loses its dot, but "Tom." keeps it because Tom is a name. Behind an open quote
  // or bracket the dot becomes a comma, so that the quoted part is not torn in two.
  expect(pass::settle_inner_dots, {
                                      {"vitamin A. and B. Then", "vitamin A and B. Then"},
                                      {"J. Smith", "J Smith"},
                                      {"Tom and I. Smith", "Tom and I. Smith"},
                                      {"George W. Bush", "George W Bush"},
                                      {"Nr. 5 and no. 5", "Nr 5 and no. 5"},
                                      {"Tom. 5 days", "Tom. 5 days"},
                                      {"Prof. Smith, Prof. Then", "Prof Smith, Prof. Then"},
                                      {"Gen. Doctor Smith", "Gen Doctor Smith"},
                                      {"end...\nThen", "end.\nThen"},
                                      {"\"Yes. Then", "\"Yes, Then"},
                                      {"\"No. 5", "\"No 5"},
                                      {"(12. Then", "(12, Then"},
                                      {"It is. Then", "It is. Then"},
                                  });
}

TEST_F(DotStages, Multiplication) {
  // The word for "x" comes from wordLangDict. A double dash turns into a comma between words, but
  // not at the end of the text, and a triple dash is left alone.
  expect(pass::read_multiplication, {
                                        {"3x4 and 3 x 4", "3 times 4 and 3 times 4"},
                                        {"a--b c--d", "a, b c, d"},
                                        {"a -- b---c -- ", "a, b---c -- "},
                                        {"5 m²", "5 m 2 "},
                                    });
}

}  // namespace
}  // namespace vxtts
