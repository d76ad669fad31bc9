/*
 * Checks French pauses, liaisons, spelled words and homographs against the fr_fr data. Three of
 * the tests compare the result of disambiguate(), while the one for liaisons calls
 * insert_prosodic_breaks() alone and looks for break attributes rather than roles.
 */
#include <gtest/gtest.h>

#include "disambiguator/disambiguator_general.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

class FrenchReadings : public testing::Test {
 protected:
  void expect(std::initializer_list<StageCase> cases) {
    expect_stage([&](Speechtext text) { return language_->disambiguate(std::move(text)); }, cases);
  }

  const std::unique_ptr<disambiguator_general> language_ = create_disambiguator("fr_fr", VXTTS_DATA_DIR);
};

TEST_F(FrenchReadings, Pauses) {
  // The pause before et is a comma put into the text itself; the et of "vingt et un" gets none.
  expect({{"Il aime thé, café, lait et sucre", "Il aime thé, café, lait, et sucre"},
          {"Il a vingt et un chats", "Il a vingt et un chats"}});
}

// A break without a pause, shown as "/", parts words that aren't bound.
TEST_F(FrenchReadings, Liaisons) {
  const auto show = [&](const char* text) {
    const Speechtext read = language_->insert_prosodic_breaks(attributed(text));
    std::string shown = read.text();
    // Goes from the last entry to the first, so that a slash put in does not shift the positions
    // still to come.
    for (auto entry = read.attrs().rbegin(); entry != read.attrs().rend(); ++entry)
      if (entry->attrs->equals(SpeechtextBreak(0, "no-liaison", "0ms"))) shown.insert(entry->position, "/");
    return shown;
  };
  EXPECT_EQ(show("les amis"), "les amis");
  EXPECT_EQ(show("les haricots"), "les /haricots");
  EXPECT_EQ(show("ils ont, on est"), "ils ont, on est");
  EXPECT_EQ(show("un ami et une maison"), "un ami /et/ /une maison");
}

TEST_F(FrenchReadings, Spellouts) {
  expect({{"La SNCF et la NATO", "La [SNCF|tavriltags:FORCESPELLOUT] et la NATO"},
          {"Groupe B gagne", "Groupe [B|tavriltags:FORCESPELLOUT] gagne"}});
}

TEST_F(FrenchReadings, Homographs) {
  // président is NN,JJ after Le and VB after Ils.
  expect({{"Le président est content", "Le [président|tavriltags:NN,JJ] est [content|tavriltags:NN,JJ]"},
          {"Ils président ici", "Ils [président|tavriltags:VB] ici"},
          {"Les vers sont beaux", "Les [vers|tavriltags:NN] sont beaux"},
          {"Il va vers Paris", "Il va vers Paris"}});
}

}  // namespace
}  // namespace vxtts
