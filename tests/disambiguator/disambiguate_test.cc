/*
 * Checks the frame that the languages share: the order of the stages, breaks at sentence ends,
 * tokens, and the choice of a language by locale. Recorder replaces the stages with ones that note
 * their name and return the text unchanged, so what remains visible is the work of disambiguate
 * itself. A small database supplies the lexicon and the multiword expressions.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "disambiguator/disambiguator_general.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

class Recorder : public disambiguator_general {
 public:
  using disambiguator_general::disambiguator_general;

  Speechtext insert_prosodic_breaks(Speechtext text) const override { return note("breaks", text); }
  Speechtext resolve_compound_verbs_and_spellouts(Speechtext text) const override {
    return note("spellouts", text);
  }
  Speechtext disambiguate_homographs(Speechtext text) const override { return note("homographs", text); }
  Speechtext mark_stress(Speechtext text) const override { return note("stress", text); }
  Speechtext disambiguate_multilingual_homographs(Speechtext text) const override {
    return note("languages", text);
  }
  Speechtext finalize_word_tags(Speechtext text) const override { return note("tags", text); }
  void post_hook(Speechtext& text) const override { note("hook", text); }

  // mutable because the overridden stages are const.
  mutable std::vector<std::string> stages;

 private:
  Speechtext note(const char* stage, const Speechtext& text) const {
    stages.push_back(stage);
    return text;
  }
};

class DisambiguateTest : public testing::Test {
 protected:
  // "lead" has two different readings and counts as a homograph; "the" has the same one twice and
  // does not. The database comes before language, which is built from its folder.
  TestDatabase database{
      "@@ multwordexprset | set\nad hoc\n"
      "@@ word full | lexicon\nlead\t/VB/\nlead\t/NN/\nthe\t/DT/\nthe\t/DT/\n"};
  Recorder language{"en_us", database.folder()};
};

TEST_F(DisambiguateTest, HomographsAreDecidedOnceAndOnlyForThem) {
  language.disambiguate(attributed("lead the lead"));
  EXPECT_THAT(language.stages, testing::ElementsAre("breaks", "spellouts", "homographs", "stress",
                                                    "languages", "tags", "hook"));
  // The list grows with every call, so the first run has to be cleared.
  language.stages.clear();
  language.disambiguate(attributed("the end"));
  EXPECT_THAT(language.stages, testing::Not(testing::Contains("homographs")));
}

TEST_F(DisambiguateTest, SentencesEndInBreaks) {
  const auto shown = [&](std::string_view text) {
    const Speechtext result = language.disambiguate(attributed(text));
    std::string shown = result.text();
    // Going backwards keeps the earlier positions valid while bars are inserted.
    for (auto entry = result.attrs().rbegin(); entry != result.attrs().rend(); ++entry)
      if (entry->attrs->is_break()) shown.insert(entry->position, "|");
    return shown;
  };
  EXPECT_EQ(shown("an Ad Hoc end."), "an Ad_Hoc end|");
  EXPECT_EQ(shown("one!\n"), "one|\n");
  EXPECT_EQ(shown("in 1999."), "in 1999|");
  // A stop gives way to a break only when it is single and follows a word at the end.
  for (std::string_view open : {"what?!", "well...", "1.5", "."}) EXPECT_EQ(shown(open), open);
}

TEST_F(DisambiguateTest, Tokens) {
  const Speechtext text = attributed("so (it's), 5 x");
  std::vector<std::string> tokens;
  for (const match& token : language.tokenize_words(text)) tokens.push_back(token.str());
  // Adjacent punctuation forms one token, and an apostrophe stays inside its word.
  EXPECT_THAT(tokens, testing::ElementsAre("so", "(", "it's", "),", "5", "x"));
}

TEST(CreateDisambiguator, KnowsWholeLocalesOnly) {
  EXPECT_TRUE(create_disambiguator("de_de", VXTTS_DATA_DIR));
  // "de_dex" shows that a known locale as a mere prefix is not enough.
  for (std::string_view other : {"de_at", "de_dex", "de", ""})
    EXPECT_FALSE(create_disambiguator(other, VXTTS_DATA_DIR));
}

}  // namespace
}  // namespace vxtts
