/*
 * Checks Italian pauses, spelled words and homographs with the it_it data. Two helpers feed the
 * tables: expect() runs the whole of disambiguate(), and expect_homographs() runs only
 * disambiguate_homographs(). That is why small words such as a and e get an empty role in the
 * first tests and none in the last two.
 */
#include <gtest/gtest.h>

#include "disambiguator/disambiguator_general.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

class ItalianReadings : public testing::Test {
 protected:
  void expect(std::initializer_list<StageCase> cases) {
    expect_stage([&](Speechtext text) { return language_->disambiguate(std::move(text)); }, cases);
  }
  // Also where the lexicon lacks the homograph.
  void expect_homographs(std::initializer_list<StageCase> cases) {
    expect_stage([&](Speechtext text) { return language_->disambiguate_homographs(std::move(text)); }, cases);
  }

  const std::unique_ptr<disambiguator_general> language_ = create_disambiguator("it_it", VXTTS_DATA_DIR);
};

TEST_F(ItalianReadings, Pauses) {
  // The commas of a list get the role LD, also the one added before e; those added before perché
  // and after a time at the start have no role. The same "due anni fa" at the end of a sentence
  // gets no comma.
  expect({{"Ho comprato mele, pere, arance e kiwi",
           "Ho comprato mele[,|tavriltags:LD] pere[,|tavriltags:LD] arance[,|tavriltags:LD] [e|tavriltags:] "
           "kiwi"},
          {"Resto a casa perché piove forte", "Resto [a|tavriltags:] casa, perché piove forte"},
          {"Ogni due settimane vado in palestra", "Ogni due settimane, vado in palestra"},
          {"Due anni fa vivevo a Roma", "Due anni fa, vivevo [a|tavriltags:] Roma"},
          {"Vivevo a Roma due anni fa", "Vivevo [a|tavriltags:] Roma due anni fa"}});
}

TEST_F(ItalianReadings, Spellouts) {
  expect({{"La RAI e la NATO", "La RAI [e|tavriltags:] la NATO"},
          {"MINISTERO DEI TRASPORTI", "MINISTERO DEI TRASPORTI"},
          {"esempio punto it", "[esempio|tavriltags:URLTOKEN] punto it"},
          {"Gruppo B vince", "Gruppo [B|tavriltags:FORCESPELLOUT] vince"}});
}

TEST_F(ItalianReadings, WordsBesideTheirTopic) {
  // The telling word may stand on either side: principi is NN1 with regno before it and NN2 with
  // fisica behind it. colto is JJ after uomo and PR after hanno.
  expect_homographs({{"I botti di capodanno e le botti di vino",
                      "I [botti|tavriltags:M] di capodanno e le [botti|tavriltags:F] di vino"},
                     {"Il regno dei principi", "Il regno dei [principi|tavriltags:NN1]"},
                     {"I principi della fisica", "I [principi|tavriltags:NN2] della fisica"},
                     {"È un uomo colto", "È un uomo [colto|tavriltags:JJ]"},
                     {"Lo hanno colto sul fatto", "Lo hanno [colto|tavriltags:PR] sul fatto"},
                     {"Ha subito un danno", "Ha [subito|tavriltags:VB] un [danno|tavriltags:NN]"},
                     {"Gli dei dell'Olimpo", "Gli [dei|tavriltags:NN] dell'Olimpo"}});
}

TEST_F(ItalianReadings, WordClasses) {
  // lavoro is NN after Il and VB after Io.
  expect_homographs(
      {{"Il lavoro era finito", "Il [lavoro|tavriltags:NN] era finito"},
       {"Io lavoro in casa", "Io [lavoro|tavriltags:VB] in casa"},
       {"Andate a casa", "[Andate|tavriltags:IMP] a casa"},
       {"Un giovane straniero parla", "Un [giovane|tavriltags:NN] [straniero|tavriltags:JJ] parla"},
       {"Mi stanco", "Mi [stanco|tavriltags:VB]"},
       {"Il più vecchio", "Il più [vecchio|tavriltags:JJ]"}});
}

}  // namespace
}  // namespace vxtts
