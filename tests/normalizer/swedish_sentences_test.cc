/*
 * Checks the spoken form of Swedish sentences under the locale sv_se, from written text to words.
 * Several sentences mix two kinds of expression, such as a price with a word for a unit or a
 * street number with a postal code, so they show how the rules act side by side. The tests share
 * no state.
 */
#include "tests/normalizer/sentencetest.h"

namespace vxtts {
namespace {

// The noun decides between en and ett: 21 bilar is tjugoen, 1 hus is ett. A space or a dot can
// group thousands, while a comma starts the decimals.
TEST(SwedishSentences, Numbers) {
  // An ending after the colon changes the reading of the same digits: 007 is spoken digit by
  // digit, but 007:e is sjunde. A king's numeral becomes den with an ordinal and passes on the
  // genitive, so XIV:s gives den fjortondes; Del II stays a cardinal.
  expect_readings(
      "sv_se",
      {{"Det var 21 bilar och 1 hus.", "Det var tjugoen bilar och ett hus."},
       {"Folkmängden är 10 379 295 personer.",
        "Folkmängden är tio miljoner trehundrasjuttionio tusen tvåhundranittiofem personer."},
       {"Mellan 5.000-6.000 personer kom.", "Mellan fem tusen till sex tusen personer kom."},
       {"Kursen gick från 3,05 till 12,256.",
        "Kursen gick från tre komma noll-fem till tolv komma två fem sex."},
       {"På 1990-talet kom 5:an.", "På nittonhundranittiotalet kom femman."},
       {"Han kom 2:a och hon 1:a.", "Han kom andra och hon första."},
       {"Det är 007.", "Det är noll noll sju."},
       {"Kartan är i skala 1:50 000.", "Kartan är i skala ett kolon femtio tusen."},
       {"Den 007:e gången.", "Den sjunde gången."},
       {"Ta 2 1/2 dl mjöl och 3/4 dl mjölk.",
        "Ta två och en halv deciliter mjöl och tre fjärdedelar deciliter mjölk."},
       {"Gustav III och Kung Karl X, Del II.", "Gustav den tredje och Kung Karl den tionde, Del två."},
       {"Ludvig XIV:s hov och Gustav III:s tid.", "Ludvig den fjortondes hov och Gustav den tredjes tid."}});
}

// Years are counted in hundreds, so 2021 is tjugohundratjugoett, and -99 after a date stands for
// 1999.
TEST(SwedishSentences, DatesAndTimes) {
  // The hyphen between weekdays and between hours is read till, but inside 2010-05-05 it only
  // parts year, month and day.
  expect_readings("sv_se",
                  {{"Mötet är den 3/3 2021 kl. 10.30.",
                    "Mötet är den tredje mars tjugohundratjugoett klockan tio trettio."},
                   {"Fredag 5 maj till 7 juni.", "Fredag femte maj till sjunde juni."},
                   {"Det var 2010-05-05.", "Det var den femte maj tjugohundratio."},
                   {"Hon är född 1985-01-12.", "Hon är född den tolfte januari nittonhundraåttiofem."},
                   {"Tåget går 14:05 och 16.30.", "Tåget går fjorton noll-fem och sexton trettio."},
                   {"Öppet mån-fre 9-17.", "Öppet måndag till fredag nio till sjutton."},
                   {"Öppet mån–fre från 15 juni tom 31 augusti.",
                    "Öppet måndag till fredag från femtonde juni till och med trettioförsta augusti."},
                   {"Hon kom den 31/12 -99.", "Hon kom den trettioförsta december nittonhundranittionio."},
                   {"Det tog 1d 2h 3m.", "Det tog en dag och två timmar tre minuter."}});
}

// A currency given twice, as in $99,95 USD, is spoken once, and zero öre are dropped: 249,00 kr
// has kronor only.
TEST(SwedishSentences, UnitsAndMoney) {
  // The mark :- stands for whole kronor, so 15:- must not be read as a time or a ratio.
  expect_readings(
      "sv_se", {{"Hastigheten är 5 m/s.", "Hastigheten är fem meter per sekund."},
                {"Arean är 12 m2, volymen 3 dm³.", "Arean är tolv kvadratmeter, volymen tre kubikdecimeter."},
                {"Den är 8 m 15 cm lång.", "Den är åtta meter femton centimeter lång."},
                {"En bräda på 2x4 cm.", "En bräda på två gånger fyra centimeter."},
                {"Han är 6'2 lång och väger 85 kg.", "Han är sex fot två lång och väger åttiofem kilo."},
                {"Det kostar 12,50 kr eller 1 200 kronor.",
                 "Det kostar tolv kronor och femtio öre eller ett tusen två hundra kronor."},
                {"Priset är $5 eller €3,50.", "Priset är fem dollar eller tre euro och femtio cent."},
                {"Boken kostar 249,00 kr eller 15:- per st.",
                 "Boken kostar tvåhundrafyrtionio kronor eller femton kronor per styck."},
                {"Vinsten blev 3 miljoner USD.", "Vinsten blev tre miljoner amerikanska dollar."},
                {"Den kostar $99,95 USD.", "Den kostar nittionio Amerikanska dollar och nittiofem cent."}});
}

// The law reference 3 kap. 2 § is turned round, with the noun ahead of its number.
TEST(SwedishSentences, AbbreviationsAddressesAndTelephones) {
  // The digits 123 45 are a postal code before Lund and run on without commas; in a telephone
  // number the commas mark pauses between groups.
  expect_readings(
      "sv_se",
      {{"Se s. 12-15, kap. 3.", "Se sidan tolv till femton, kapitel tre."},
       {"Enligt 3 kap. 2 § gäller det.", "Enligt kapitel tre paragraf två gäller det."},
       {"Temp. el. tryck.", "Temp eller tryck."},
       {"Hon bor på Storgatan 5, 123 45 Lund.", "Hon bor på Storgatan fem, ett två tre fyra fem Lund."},
       {"Ring 08-123 45 67.", "Ring noll åtta, ett två tre, fyra fem, sex sju."},
       {"Mobilen är 070-123 45 67.", "Mobilen är noll sju noll, ett två tre, fyra fem, sex sju."}});
}

}  // namespace
}  // namespace vxtts
