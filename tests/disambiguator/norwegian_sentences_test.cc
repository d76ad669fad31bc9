/*
 * Checks Norwegian sentences from end to end with the nb_no data. A role in brackets stands for a
 * reading, a spelled word or a pause: LD marks commas, and FULL marks words before a comma or at
 * the end. A word with a reading of its own has no FULL there, such as fred, which ends its
 * sentence as NN2.
 */
#include <gtest/gtest.h>

#include "disambiguator/disambiguator_general.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

class NorwegianReadings : public testing::Test {
 protected:
  void expect(std::initializer_list<StageCase> cases) {
    expect_stage([&](Speechtext text) { return language_->disambiguate(std::move(text)); }, cases);
  }

  const std::unique_ptr<disambiguator_general> language_ = create_disambiguator("nb_no", VXTTS_DATA_DIR);
};

TEST_F(NorwegianReadings, Pauses) {
  // In a list no comma is added before og, unlike before a second clause such as "og kjøpte en
  // bil". An amount like "fem kroner og femti øre" stays whole.
  expect({{"Vi kjøpte epler, pærer, bananer og druer",
           "Vi kjøpte [epler|tavriltags:FULL][,|tavriltags:LD] [pærer|tavriltags:FULL][,|tavriltags:LD] "
           "[bananer|tavriltags:FULL][,|tavriltags:LD] og [druer|tavriltags:FULL]"},
          {"Han solgte huset og kjøpte en bil",
           "Han solgte [huset|tavriltags:FULL][,|tavriltags:LD] og kjøpte en [bil|tavriltags:FULL]"},
          {"Det koster fem kroner og femti øre", "Det koster fem kroner og femti [øre|tavriltags:FULL]"}});
}

TEST_F(NorwegianReadings, WordsAndLetters) {
  // Hyphens fall away in the first case, and iPhone is also cut before its capital. The i left
  // over gets the same empty role as the word i elsewhere.
  expect(
      {{"Familien Hagen-Berg og iPhone-lader",
        "Familien [Hagen|tavriltags:PM] [Berg|tavriltags:PM] og [i|tavriltags:] Phone "
        "[lader|tavriltags:FULL]"},
       {"Jeg så på NRK", "Jeg så på [NRK|tavriltags:FORCESPELLOUT]"},
       {"BP og TV er forkortelser",
        "[BP|tavriltags:FORCESPELLOUT] og [TV|tavriltags:FORCESPELLOUT] er [forkortelser|tavriltags:FULL]"}});
}

TEST_F(NorwegianReadings, Homographs) {
  // en is RG in "En gang til" and has no role before bolle or tomt.
  expect({{"Det er fred i landet, og vi lever i fred",
           "Det er fred [i|tavriltags:] [landet|tavriltags:FULL][,|tavriltags:LD] og vi lever "
           "[i|tavriltags:] [fred|tavriltags:NN2]"},
          {"Han spilte musikk i et band",
           "Han [spilte|tavriltags:VB1] musikk [i|tavriltags:] et [band|tavriltags:FULL]"},
          {"Han har spilt melk i en bolle",
           "Han har [spilt|tavriltags:VB2] melk [i|tavriltags:] en [bolle|tavriltags:FULL]"},
          {"De har ikke råd til det", "De har ikke [råd|tavriltags:NN2] til [det|tavriltags:FULL]"},
          {"En gang til, og så en",
           "[En|tavriltags:RG] gang [til|tavriltags:PS][,|tavriltags:LD] og så [en|tavriltags:RG]"},
          {"Han kjøpte en tomt i går",
           "Han kjøpte en [tomt|tavriltags:NN1] [i|tavriltags:] [går|tavriltags:FULL]"}});
}

TEST_F(NorwegianReadings, WordClasses) {
  // løper is VB after Han and arbeidet is VB after har, but both are NN after an adjective. Vår is
  // PM after herr, while vår after Frisk stays plain.
  expect(
      {{"Han løper fort i skogen", "Han [løper|tavriltags:VB] fort [i|tavriltags:] [skogen|tavriltags:FULL]"},
       {"En god løper vant i går", "En god [løper|tavriltags:NN] vant [i|tavriltags:] [går|tavriltags:FULL]"},
       {"Hun har arbeidet i dag", "Hun har [arbeidet|tavriltags:VB] [i|tavriltags:] [dag|tavriltags:FULL]"},
       {"Det lille arbeidet var ferdig i dag",
        "Det lille [arbeidet|tavriltags:NN] var ferdig [i|tavriltags:] [dag|tavriltags:FULL]"},
       {"Frisk vår i år, men herr Vår i går",
        "Frisk vår [i|tavriltags:] [år|tavriltags:FULL], men herr [Vår|tavriltags:PM] [i|tavriltags:] "
        "[går|tavriltags:FULL]"}});
}

}  // namespace
}  // namespace vxtts
