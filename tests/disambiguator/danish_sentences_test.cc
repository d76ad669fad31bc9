/*
 * Runs whole Danish sentences through disambiguate with the installed language data and compares
 * the text and its tags with what is expected. A bracket holds a piece of text and, after the bar,
 * the role it has been given. In these sentences FULL falls on a word before a comma or at the
 * end, unless that word has another tag, as DR and the last "bid" do.
 */
#include <gtest/gtest.h>

#include "disambiguator/disambiguator_general.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

class DanishReadings : public testing::Test {
 protected:
  void expect(std::initializer_list<StageCase> cases) {
    expect_stage([&](Speechtext text) { return language_->disambiguate(std::move(text)); }, cases);
  }

  // Built anew for each test, as GoogleTest makes a fresh fixture; expect dereferences it
  // unchecked, so the locale has to be a known one.
  const std::unique_ptr<disambiguator_general> language_ = create_disambiguator("da_dk", VXTTS_DATA_DIR);
};

TEST_F(DanishReadings, Pauses) {
  // The list gets no comma before "og", while a second verb after "og" does get one.
  expect({{"Vi købte æbler, pærer, bananer og druer",
           "Vi købte [æbler|tavriltags:FULL][,|tavriltags:LD] [pærer|tavriltags:FULL][,|tavriltags:LD] "
           "[bananer|tavriltags:FULL][,|tavriltags:LD] og [druer|tavriltags:FULL]"},
          {"Han solgte huset og købte en bil",
           "Han [solgte|tavriltags:VB] [huset|tavriltags:FULL][,|tavriltags:LD] og købte en "
           "[bil|tavriltags:FULL]"}});
}

TEST_F(DanishReadings, WordsAndLetters) {
  expect({{"Familien Hagen-Berg så DR", "Familien Hagen Berg så [DR|tavriltags:FORCESPELLOUT]"}});
}

TEST_F(DanishReadings, Homographs) {
  // The article decides the gender: "en bid" is UTR, "et bid" NEU.
  expect(
      {{"En bid mad, et bid", "En [bid|tavriltags:NN,UTR] [mad|tavriltags:FULL], et [bid|tavriltags:NN,NEU]"},
       {"Han har lyst til kaffe", "Han har [lyst|tavriltags:NN] [til|tavriltags:PP] [kaffe|tavriltags:FULL]"},
       {"Hun gik op til huset", "Hun gik op [til|tavriltags:PP] [huset|tavriltags:FULL]"},
       {"Han satte i en fart rusen ud efter ål",
        "Han satte [i|tavriltags:] en fart [rusen|tavriltags:NN2] ud efter [ål|tavriltags:FULL]"},
       {"Det er den anden gang, en anden sag",
        "Det er den [anden|tavriltags:PN] [gang|tavriltags:FULL], [en|tavriltags:RG] anden "
        "[sag|tavriltags:FULL]"}});
}

TEST_F(DanishReadings, WordClasses) {
  expect(
      {{"Han løber hurtigt i dag", "Han [løber|tavriltags:VB] hurtigt [i|tavriltags:] [dag|tavriltags:FULL]"},
       {"En god løber vandt i går",
        "En god [løber|tavriltags:NN] vandt [i|tavriltags:] [går|tavriltags:FULL]"},
       {"De vil arbejde i dag", "De vil [arbejde|tavriltags:VB] [i|tavriltags:] [dag|tavriltags:FULL]"},
       {"Et brugt hus i byen", "Et [brugt|tavriltags:JJ] hus [i|tavriltags:] [byen|tavriltags:FULL]"}});
}

}  // namespace
}  // namespace vxtts
