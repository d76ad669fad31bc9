// The last stages of the pass: what languages leave behind, and the lines of sentences.
#include "normalizer/pass/stages.h"
#include "tests/normalizer/passtest.h"

namespace vxtts {
namespace {

// "hundred" is in numDict but not in the lexicon, unlike "twenty" and "one". The apostrophes in
// 'tis and dogs' belong to the words, which Finish depends on.
constexpr char source[] =
    "@@ wordLangDict\n/\tSLASH\n"
    "@@ numDict | value-index\n20\ttwenty\n1\tone\n100\thundred\n"
    "@@ word full | lexicon\n"
    "Paris\t/PM/\n'tis\t/VB/\ndogs'\t/NN/\ntwenty\t/RG/\none\t/RG/\n"
    "@@ word prefix | set\npre-\n";

class LastStages : public PassStageTest {
 protected:
  LastStages() : PassStageTest(source) {}
};

// expect passes a stage only the language and the text, so this wrapper and the next one fix the
// third argument, which tells whether the text came with markup.
Speechtext split_plain(const normalizer_general& language, Speechtext text) {
  return pass::split_sentences(language, std::move(text), false);
}

Speechtext split_marked_up(const normalizer_general& language, Speechtext text) {
  return pass::split_sentences(language, std::move(text), true);
}

// Words that the lexicon knows, such as twenty, get no tag. The tag goes to compounds made wholly
// of number words, like Twentyone, and to a number word that the lexicon lacks. "twentyones" has
// letters left over and is skipped.
TEST_F(LastStages, NumberWords) {
  expect(pass::tag_number_words, {
                                     {"twenty and Twentyone", "twenty and [Twentyone|tavriltags:RG]"},
                                     {"twenty-one", "[twenty-one|tavriltags:RG]"},
                                     {"twentyones one/hundred", "twentyones one/[hundred|tavriltags:RG]"},
                                 });
}

// The markers of earlier stages go, together with the blanks that would keep the parts of a number
// or a compound apart. A double hyphen attached to a word becomes a comma, but a free one stays.
// "pre-" keeps its hyphen as a listed prefix, while "mid-" loses it.
TEST_F(LastStages, Leftovers) {
  expect(pass::remove_leftovers, {
                                     {"nitton hundra YEARSAVETAGG åttio", "nittonhundraåttio"},
                                     {"two YEARSAVETAGG thousand", "twothousand"},
                                     {"well HYPHENSIGN known", "well-known"},
                                     {"wait-- what -- no", "wait, what -- no"},
                                     {"a/b a / b", "a SLASH b a SLASH b"},
                                     {"pre- and mid- and post-war", "pre- and mid and post-war"},
                                 });
}

// What follows decides. Three dots before a small letter become TRIPLEDOTSIGN, and before a
// capital they end the line. After a colon, Remember starts a line but Paris doesn't, as the
// lexicon has it as a name. The double full stop in "She stayed.." is left for finish_text, which
// reduces it to one.
TEST_F(LastStages, SentenceLines) {
  expect(split_plain, {
                          {"One. Two! Three?", "One.\nTwo!\nThree?"},
                          {"Wait... what? The end... Next", "WaitTRIPLEDOTSIGN what?\nThe end...\nNext"},
                          {"Yes., no,. No", "Yes, no.\nNo"},
                          {"She left. (She stayed.) Then", "She left.\nShe stayed..\nThen"},
                          {"STARTSIGN \"yes\" ENDSIGN.", "\"yes\"."},
                          {"It ended. \"Go home.\" She said", "It ended.\nGo home.\nShe said"},
                          {"'It isn't.' Then", "It isn't..\nThen"},
                          {"Note: Paris is big", "Note: Paris is big"},
                          {"Note: Remember a: b", "Note:\nRemember a: b"},
                      });
  // With markup no line is broken, since the sentences are already given, but quotes around a
  // sentence still go.
  expect(split_marked_up, {
                              {"One. Two (a.) Three", "One. Two (a.) Three"},
                              {"It ended. \"Go home.\" She said", "It ended. Go home. She said"},
                          });
}

// Each line ends in one mark at most, a final comma becomes a full stop, and empty lines vanish.
// The result ends in a line break unless nothing to say is left, as with "...". Apostrophes stay
// inside words and where the lexicon lists the word with them, so 'tis keeps its own and 'that
// loses it.
TEST_F(LastStages, Finish) {
  expect(pass::finish_text, {
                                {"Stop!.", "Stop!\n"},
                                {"End..", "End.\n"},
                                {"a tripledotsign or adotsignb?", "a. or a.b?\n"},
                                {"Hello,\n\n  you  [there]", "Hello.\nyou (there)\n"},
                                {"'Hello' and 'bye'", "Hello and bye\n"},
                                {"L'été '98, août '50", "L'été 98, août 50\n"},
                                {"'tis the dogs' and 'that", "'tis the dogs' and that\n"},
                                {"John's 'word' isn't 'tis'", "John's word isn't 'tis\n"},
                                {"well -known", "well known\n"},
                                {"...", ""},
                                {"", ""},
                            });
}

TEST_F(LastStages, LinesWithoutFinalPunctuationEndInABreak) {
  const TestDatabase database(source);
  const normalizer_general language("en_us", database.folder());
  const auto breaks = [&](std::string_view text) {
    const Speechtext result = pass::finish_text(language, attributed(text));
    std::vector<uint32_t> positions;
    // Counts only breaks equal in all their fields, so other attributes can't disturb the
    // positions.
    for (const SpeechtextEntry& entry : result.attrs())
      if (entry.attrs->equals(SpeechtextBreak(0, "auto-sentence", ""))) positions.push_back(entry.position);
    return positions;
  };
  // Positions refer to the result. "Hello" ends at 5, the line "you." needs no break, and "there"
  // runs from 11 to 16.
  EXPECT_EQ(breaks("Hello\nyou.\nthere"), (std::vector<uint32_t>{5, 16}));
  EXPECT_TRUE(breaks("Hello.").empty());
}

}  // namespace
}  // namespace vxtts
