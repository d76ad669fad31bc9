/*
 * Runs whole Swedish sentences through the disambiguator and compares the result with a bracket
 * notation: a tagged stretch stands as [text|tag], and words without a tag stand bare. The fixture
 * hands each pair of input and expected text to the shared stage checker, which calls the
 * disambiguator through a lambda. The tests cover pauses, stress, spelling out, homographs and
 * English names.
 */
#include <gtest/gtest.h>

#include "disambiguator/disambiguator_general.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

class SwedishReadings : public testing::Test {
 protected:
  void expect(std::initializer_list<StageCase> cases) {
    expect_stage([&](Speechtext text) { return language_->disambiguate(std::move(text)); }, cases);
  }

  // The framework builds a new fixture for each test, so no test can see state that another left
  // in the disambiguator.
  const std::unique_ptr<disambiguator_general> language_ = create_disambiguator("sv_se", VXTTS_DATA_DIR);
};

TEST_F(SwedishReadings, Pauses) {
  expect({{"Jag köper te, kaffe, mjölk och socker",
           "Jag köper te[,|tavriltags:LD] kaffe[,|tavriltags:LD] mjölk[,|tavriltags:LD] och socker"},
          {"Det var två bilar och tre hus", "Det var två bilar och tre hus"}});
}

TEST_F(SwedishReadings, ParticlesHaveTheStress) {
  expect({{"Han gick ut till bilen", "Han [gick|tavriltags:PU] [ut|tavriltags:PS] till bilen"},
          {"De bygger om till hotell", "De [bygger|tavriltags:PU] [om|tavriltags:PS] till hotell"},
          {"Hon sa så", "Hon sa [så|tavriltags:PS]"},
          {"Anna-Lena kom", "Anna Lena kom"}});
}

TEST_F(SwedishReadings, Spellouts) {
  // Capitals alone don't decide: FBI is tagged while NASA stays bare, and the genitive ending of
  // EU:s lies inside the tagged stretch.
  expect({{"FBI och NASA", "[FBI|tavriltags:FORCESPELLOUT] och NASA"},
          {"EU:s kontor", "[EU:s|tavriltags:FORCESPELLOUT] kontor"},
          {"Grupp B vann", "Grupp [B|tavriltags:FORCESPELLOUT] vann"}});
}

TEST_F(SwedishReadings, Homographs) {
  // The same spelling gets its tag from its neighbours: "kort" is NN at the end after "ett", but
  // JJ between "en" and "rock".
  expect({{"Det var ett kort", "Det var ett [kort|tavriltags:NN]"},
          {"Hon har en kort rock", "Hon har en [kort|tavriltags:JJ] rock"},
          {"En banan är gul", "En [banan|tavriltags:NN,UTR,SIN,IND] är gul"},
          {"De sjunger i kör", "De sjunger [i|tavriltags:] [kör|tavriltags:NN]"},
          {"En man som kom", "En [man|tavriltags:PS] som kom"},
          {"Hon är sen", "Hon är [sen|tavriltags:JJ]"},
          {"Sedan kom Hans Andersson", "Sedan kom [Hans|tavriltags:PM] Andersson"}});
}

TEST_F(SwedishReadings, EnglishExpressions) {
  expect({{"Han flög till New Orleans igår", "Han flög till [New Orleans|tavriltags:lang_en] igår"}});
}

}  // namespace
}  // namespace vxtts
