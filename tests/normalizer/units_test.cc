// Units in a language that says the power behind the unit.
#include "normalizer/common/units.h"

#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

// Both helpers take their words as arguments, so the same code can serve languages with other
// words or another word order.
TEST(SharedUnits, PowersBehindTheUnit) {
  const TestDatabase database(
      "@@ abrWM | value-index\nm\tmetros\nkg\tkilos\nh\thora\n"
      "@@ currDict\n€\teuros\n"
      "@@ abrNCS, dotDict, abrCS, abrCI, abrCSN, titleDict, multabrDict\nxyz\txyz\n");
  const LanguageRules language("en_us", database.folder());

  expect_stage(
      [&](Speechtext text) {
        // The second capture is the unit, and {abrWM:\2} stands for its entry in that table, so m
        // gives metros. The power follows it, unlike in Swedish kvadratmeter. The plain 2 in 5kg2
        // is not taken as a power.
        return read_powers_of_units(
            language, std::move(text),
            {{"SQUARED", R"( {abrWM:\2} cuadrados)"}, {"CUBED", R"( {abrWM:\2} cúbicos)"}});
      },
      {{"5m², 5m3, 5kg2", "5 metros cuadrados, 5 metros cúbicos, 5kg2"}});
  expect_stage(
      [&](Speechtext text) {
        // Some values are patterns: eur(?:o)? accepts both eur and euro. The text y/o has a slash
        // but no unit and must stay.
        return read_rates_of_words(language, std::move(text),
                                   {{"PER", "por"},
                                    {"HOUR", "hora"},
                                    {"MINUTE", "minuto"},
                                    {"SECOND", "segundo"},
                                    {"PERSON", "persona"},
                                    {"MONEY", "eur(?:o)?"},
                                    {"POWERS", "cuadrados|cúbicos"}});
      },
      {{"5 vueltas/min", "5 vueltas por minuto"},
       {"5€/kg, euro/litro, plato/pers", "5€ por kilos, euro por litro, plato por persona"},
       {"metros cuadrados/h", "metros cuadrados por hora"},
       {"kg/h, y/o", "kilos por hora, y/o"}});
}

}  // namespace
}  // namespace vxtts
