/*
 * Runs Dutch phrases through disambiguate with the installed language data and compares text and
 * tags. In contrast to a single stage, each result shows all stages together, so "Het" carries DT2
 * even where a case is about pauses.
 */
#include <gtest/gtest.h>

#include "disambiguator/disambiguator_general.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

class DutchReadings : public testing::Test {
 protected:
  void expect(std::initializer_list<StageCase> cases) {
    expect_stage([&](Speechtext text) { return language_->disambiguate(std::move(text)); }, cases);
  }

  const std::unique_ptr<disambiguator_general> language_ = create_disambiguator("nl_nl", VXTTS_DATA_DIR);
};

TEST_F(DutchReadings, Pauses) {
  // Commas are added before "en" in a list and before "waarin", and they carry no tag.
  expect(
      {{"Hij kocht appels, peren, druiven en kiwi's", "Hij kocht appels, peren, druiven, en kiwi's"},
       {"Het huis in de stad waarin hij woont", "[Het|tavriltags:DT2] huis in de stad, waarin hij woont"}});
}

TEST_F(DutchReadings, WordsAndLetters) {
  // The hyphen becomes a space. ANWB is spelled out while NAVO stays a word.
  expect({{"Mevrouw Jansen-de Vries", "Mevrouw Jansen de Vries"},
          {"De ANWB en de NAVO", "De [ANWB|tavriltags:FORCESPELLOUT] en de NAVO"},
          {"Groep B wint", "Groep [B|tavriltags:FORCESPELLOUT] wint"}});
}

TEST_F(DutchReadings, Stress) {
  expect({{"Lees meer, niemand meer", "Lees [meer|tavriltags:PS], niemand [meer|tavriltags:PU]"},
          {"Waarom?", "[Waarom|tavriltags:AB2]?"},
          {"Er is niemand, het is zo",
           "[Er|tavriltags:PS,PN2] is niemand, [het|tavriltags:DT2] is [zo|tavriltags:PS]"}});
}

TEST_F(DutchReadings, Homographs) {
  expect({{"Het appel en een appel", "[Het|tavriltags:DT2] [appel|tavriltags:NN2] en een appel"},
          {"Een van de mensen", "[Een|tavriltags:RG] van de mensen"}});
}

TEST_F(DutchReadings, ForeignWords) {
  // One tag can span several words, as with "van den Berg", or cover just the first of a phrase,
  // as with "art".
  expect({{"De art nouveau en made in China",
           "De [art|tavriltags:lang_fr] nouveau en [made in|tavriltags:lang_en] China"},
          {"Hij gaat van den Berg", "Hij gaat [van den Berg|tavriltags:lang_native]"}});
}

}  // namespace
}  // namespace vxtts
