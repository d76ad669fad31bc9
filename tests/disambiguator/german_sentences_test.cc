/*
 * Checks German sentences from end to end with the de_de data. A pause shows as a comma added to
 * the text, a split compound as a space in place of the hyphen, and a chosen reading as a role in
 * brackets.
 */
#include <gtest/gtest.h>

#include "disambiguator/disambiguator_general.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

class GermanReadings : public testing::Test {
 protected:
  void expect(std::initializer_list<StageCase> cases) {
    expect_stage([&](Speechtext text) { return language_->disambiguate(std::move(text)); }, cases);
  }

  const std::unique_ptr<disambiguator_general> language_ = create_disambiguator("de_de", VXTTS_DATA_DIR);
};

TEST_F(GermanReadings, Pauses) {
  expect({{"Ich mag Tee, Kaffee, Milch und Zucker", "Ich mag Tee, Kaffee, Milch, und Zucker"},
          {"Es waren ein und zwanzig Autos", "Es waren ein und zwanzig Autos"}});
}

TEST_F(GermanReadings, SplitsNamesAndChains) {
  expect(
      {{"Frau Müller-Schmidt und das Vater-Mutter-Kind", "Frau Müller Schmidt und das Vater Mutter Kind"}});
}

TEST_F(GermanReadings, Spellouts) {
  expect({{"Das FBI und NATO", "Das [FBI|tavriltags:FORCESPELLOUT] und NATO"},
          {"Gruppe B gewann", "Gruppe [B|tavriltags:FORCESPELLOUT] gewann"}});
}

TEST_F(GermanReadings, Homographs) {
  // Gang gets F after Die and no role after Der. Status is NN1 after "Der neue" and NN2 after
  // Viele, and August is PM after heißt but plain after Im.
  expect({{"Die Gang kam", "[Die|tavriltags:lang_native] [Gang|tavriltags:F] kam"},
          {"Der Gang war lang", "Der Gang war lang"},
          {"Der neue Status", "Der neue [Status|tavriltags:NN1]"},
          {"Viele Status hier", "Viele [Status|tavriltags:NN2] hier"},
          {"Er will den Fußgänger umfahren", "Er will den Fußgänger [umfahren|tavriltags:VB2]"},
          {"Sie heißt August", "Sie heißt [August|tavriltags:PM]"},
          {"Im August kam er", "Im August kam er"}});
}

}  // namespace
}  // namespace vxtts
