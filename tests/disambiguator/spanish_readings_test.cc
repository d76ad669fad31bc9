/*
 * Checks Spanish sentences from end to end with the es_es data: pauses, spelled words, addresses
 * and English phrases. The words y and a come out with an empty role, so they show up in brackets
 * even where nothing else is decided.
 */
#include <gtest/gtest.h>

#include "disambiguator/disambiguator_general.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

class SpanishReadings : public testing::Test {
 protected:
  void expect(std::initializer_list<StageCase> cases) {
    expect_stage([&](Speechtext text) { return language_->disambiguate(std::move(text)); }, cases);
  }

  const std::unique_ptr<disambiguator_general> language_ = create_disambiguator("es_es", VXTTS_DATA_DIR);
};

TEST_F(SpanishReadings, Pauses) {
  // A comma with LD is added before y in a list and before a second clause, but not within
  // "treinta y dos".
  expect({{"Compré manzanas, peras, naranjas y kiwis",
           "Compré manzanas[,|tavriltags:LD] peras[,|tavriltags:LD] naranjas[,|tavriltags:LD] "
           "[y|tavriltags:] kiwis"},
          {"Vendió la casa y compró un coche",
           "Vendió la casa[,|tavriltags:LD] [y|tavriltags:] compró un coche"},
          {"Hay treinta y dos casas", "Hay treinta [y|tavriltags:] dos casas"}});
}

TEST_F(SpanishReadings, SpelloutsAndEnglishWords) {
  expect({{"La RTVE y la OTAN", "La [RTVE|tavriltags:FORCESPELLOUT] [y|tavriltags:] la OTAN"},
          {"ejemplo punto es", "[ejemplo|tavriltags:URLTOKEN] punto es"},
          {"Grupo B gana", "Grupo [B|tavriltags:FORCESPELLOUT] gana"},
          {"El joint venture de la empresa", "El [joint venture|tavriltags:lang_en] de la empresa"},
          {"Ella va a casa", "Ella va [a|tavriltags:] casa"}});
}

}  // namespace
}  // namespace vxtts
