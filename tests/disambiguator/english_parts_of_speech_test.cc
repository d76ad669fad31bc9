/*
 * Tests two stages of the English disambiguator on their own: one chooses between noun and verb,
 * the other between noun and adjective. Both look at the neighbouring words and their classes in a
 * small lexicon, so a case is a minimal phrase whose surroundings settle the reading or leave it
 * open. A tag with an exclamation mark rules a class out instead of choosing one. Where the
 * context is not enough, the word comes back without a tag.
 */
#include <gtest/gtest.h>

#include "disambiguator/en/disambiguator_en.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

class EnglishPartsOfSpeechTest : public testing::Test {
 protected:
  // The two homograph lists name the words to be decided, and the lexicon supplies the classes of
  // the words around them. "x" is in neither and stands for an unknown neighbour. "show" is listed
  // as both noun and verb, so it cannot settle anything for the word next to it. Changing an entry
  // here can change the result of many cases.
  TestDatabase database{
      "@@ homographDictNJ | keys-ci\ncontent\tNN\nminute\tNN\n"
      "@@ word homoNV | keys-ci set\nuse\nuses\nrecord\nrecords\nrecording\n"
      "@@ word full | lexicon\n"
      "they\t/PN/\nand\t/KN/\nsee\t/VB/\nbe\t/VB/AUX/\nthe\t/DT/\na\t/DT/\nof\t/PP/\nin\t/PP/\non\t/PP/\n"
      "really\t/AB/\nthen\t/AB/\nvery\t/AB/\nnew\t/JJ/\ntea\t/NN/SIN/\nbread\t/NN/SIN/\nshow\t/NN/\nshow\t/"
      "VB/\n"
      "friends\t/NN/PLU/\nschool\t/NN/SIN/\nlooks\t/VB/\nwait\t/VB/\nis\t/VB/\n"};
  // Reads from the folder of database, so it has to be declared after it.
  disambiguator_en language{"en_us", database.folder()};
};

TEST_F(EnglishPartsOfSpeechTest, NounOrVerb) {
  const auto stage = [&](Speechtext text) { return language.resolve_nv_homographs(std::move(text)); };
  // Many cases come in pairs that differ in one feature. "use and tea" is decided by the noun,
  // while "use and show" stays open. Number matters too: after the plural "friends", "record" can
  // be a verb, but "records" cannot. A form in -ing is a verb after "in", where "records" is not.
  // In "x use use" the first is the noun and the second the verb, but a different capital breaks
  // the pair. With "must", the verb "see" passes its class across "and"; "tea" does not.
  expect_stage(stage, {
                          {"On repeat", "On [repeat|tavriltags:VB]"},
                          // "can"
                          {"they can see", "they [can|tavriltags:VB] see"},
                          {"they can be", "they can be"},
                          {"the can of", "the [can|tavriltags:NN] of"},
                          {"tea can", "tea [can|tavriltags:!VB]"},
                          {"tea can on x", "tea [can|tavriltags:NN] on x"},
                          // phrases
                          {"is not really use", "is not really [use|tavriltags:!VB]"},
                          {"are not use", "are not [use|tavriltags:!VB]"},
                          {"due to can", "due to [can|tavriltags:!VB]"},
                          {"Please record", "Please [record|tavriltags:VB]"},
                          {"x record of", "x [record|tavriltags:!VB] of"},
                          {"x use use", "x [use|tavriltags:NN] [use|tavriltags:VB]"},
                          {"x use Use", "x use Use"},
                          // lists; the comma takes a place
                          {"tea, bread, and use", "tea, bread, and [use|tavriltags:!VB]"},
                          {"tea, bread or use", "tea, bread or [use|tavriltags:!VB]"},
                          {"to x and use", "to x and [use|tavriltags:VB]"},
                          {"use and tea", "[use|tavriltags:!VB] and tea"},
                          {"use and show", "use and show"},
                          // three words
                          {"to record the", "to [record|tavriltags:VB] the"},
                          {"the record looks", "the [record|tavriltags:!VB] looks"},
                          {"the record it", "the [record|tavriltags:!VB] it"},
                          {"school records it", "school [records|tavriltags:VB] it"},
                          {"record the tea", "[record|tavriltags:VB] the tea"},
                          {"his new record", "his new [record|tavriltags:!VB]"},
                          {"his friends record", "his friends [record|tavriltags:VB]"},
                          // Here the three words decide nothing, and two of them do.
                          {"his, record", "his, record"},
                          {"his x record it", "his x [record|tavriltags:VB] it"},
                          {"they then record", "they then [record|tavriltags:!NN]"},
                          {"they then records", "they then [records|tavriltags:VB]"},
                          // two words
                          {"record it", "[record|tavriltags:VB] it"},
                          {"in recording", "in [recording|tavriltags:VB]"},
                          {"in records", "in [records|tavriltags:!VB]"},
                          {"looks records", "looks [records|tavriltags:!VB]"},
                          {"serious record", "serious [record|tavriltags:!VB]"},
                          {"friends record", "friends [record|tavriltags:VB]"},
                          {"friends records", "friends [records|tavriltags:!VB]"},
                          {"school record", "school [record|tavriltags:!VB]"},
                          {"they've record", "they've [record|tavriltags:VB]"},
                          {"record", "record"},
                          // one modal for two verbs
                          {"they must see and record", "they must see and [record|tavriltags:VB]"},
                          {"they must tea and record", "they must tea and record"},
                      });
  // A word that arrives with a role keeps it, even one of another kind than the tags set here.
  EXPECT_EQ(with_roles(language.resolve_nv_homographs(attributed("they ") + attributed("record", "x:y"))),
            "they [record|x:y]");
}

TEST_F(EnglishPartsOfSpeechTest, NounOrAdjective) {
  const auto stage = [&](Speechtext text) { return language.resolve_nj_homographs(std::move(text)); };
  // The word after counts as much as the one before: "the content" is settled by the full stop but
  // stays open before an unknown word. After "tea is", "content" cannot be a noun at the end, but
  // before another "tea" it cannot be an adjective. "Content can't" shows that capitals do not
  // matter for the lookup.
  expect_stage(stage, {
                          {"the content.", "the [content|tavriltags:!JJ]."},
                          {"the content x", "the content x"},
                          {"last minute", "last [minute|tavriltags:NN]"},
                          {"be content with", "be [content|tavriltags:JJ] with"},
                          {"it is content of", "it is [content|tavriltags:JJ] of"},
                          {"tea is very content", "tea is very [content|tavriltags:!NN]"},
                          {"tea is content", "tea is [content|tavriltags:!NN]"},
                          {"tea wasn't content, x", "tea wasn't [content|tavriltags:!NN], x"},
                          {"tea is content tea", "tea is [content|tavriltags:!JJ] tea"},
                          {"very content", "very [content|tavriltags:!JJ]"},
                          {"wait minute x", "wait [minute|tavriltags:!JJ] x"},
                          {"minute tea", "[minute|tavriltags:!NN] tea"},
                          {"content of", "[content|tavriltags:NN] of"},
                          {"Content can't", "[Content|tavriltags:NN] can't"},
                      });
}

}  // namespace
}  // namespace vxtts
