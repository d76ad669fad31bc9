#include "tests/normalizer/sentencetest.h"

namespace vxtts {
namespace {

TEST(DutchSentences, Numbers) {
  expect_readings(
      "nl_nl",
      {{"Hij heeft 21 boeken en 125 euro.", "Hij heeft eenentwintig boeken en honderdvijf en twintig euro."},
       {"Er zijn 1.000 mensen, 2.500 auto's en 1.234.567 fietsen.",
        "Er zijn duizend mensen, twee duizend vijf honderd auto's en een miljoen tweehonderdvier en dertig "
        "duizend vijfhonderdzeven en zestig fietsen."},
       {"In 1984 en 2005 en 1700.", "In negentien vierentachtig en tweeduizendvijf en zeventien honderd."},
       {"Het nummer is 007.", "Het nummer is nul nul zeven."},
       {"De 3e keer, de 22ste dag en het 1e boek.",
        "De derde keer, de tweeëntwintigste dag en het eerste boek."},
       {"Hij at 3/4 van het brood.", "Hij at drie vierden van het brood."},
       {"Een plank van 2x3 meter.", "Een plank van twee bij drie meter."},
       {"65+ers reizen gratis.", "vijfenzestig plussers reizen gratis."}});
}

TEST(DutchSentences, DatesAndTimes) {
  expect_readings(
      "nl_nl", {{"Het is 14:30 uur en open om 8.00 uur.", "Het is veertien uur dertig en open om acht uur."},
                {"De trein van 10.30-11.45 uur.", "De trein van tien uur dertig tot elf uur vijfenveertig."},
                {"Om 14.05u vertrekt hij.", "Om veertien uur vijf vertrekt hij."},
                {"Het duurde 1:02:30.", "Het duurde een uur twee minuten en dertig seconden."},
                {"Op 24/12 2010 en 24-12-2010.",
                 "Op vierentwintig december tweeduizendtien en vierentwintig december tweeduizendtien."},
                {"Op 5 mei 1945 was het feest.", "Op vijf mei negentien vijfenveertig was het feest."},
                {"Van 3-5 mei.", "Van drie tot vijf mei."},
                {"In mei '85.", "In mei negentien vijfentachtig."}});
}

TEST(DutchSentences, MoneyAndUnits) {
  expect_readings(
      "nl_nl", {{"Het kost € 12,50 en $ 3,50.",
                 "Het kost twaalf euro en vijftig cent en drie dollar en vijftig cent."},
                {"Het kost € 10,- of 5 miljoen euro.", "Het kost tien euro of vijf miljoen euro."},
                {"Dat is € 0,25.", "Dat is vijfentwintig eurocent."},
                {"Tussen 10-20€.", "Tussen tien en twintig euro."},
                {"Hij weegt 3,5 kg en rijdt 100 km/u.",
                 "Hij weegt drie komma vijf kilo en rijdt honderd kilometer per uur."},
                {"De kamer is 20 m² en 5 m³.", "De kamer is twintig vierkante meter en vijf kubieke meter."},
                {"Het is -5 °C.", "Het is min vijf graden Celsius."}});
}

TEST(DutchSentences, NamesAbbreviationsAndTelephones) {
  expect_readings("nl_nl",
                  {{"Willem II en Lodewijk XIV.", "Willem de tweede en Lodewijk de veertiende."},
                   {"Deel IV en deel I.", "Deel vier en deel een."},
                   {"Bel 020-123 45 67.", "Bel nul twintig, een twee drie, vier vijf, zes zeven."},
                   {"Hij woont in 1234 AB Utrecht.", "Hij woont in een twee drie vier, AB, Utrecht."},
                   {"Dhr. Jansen, o.a. hier, enz.", "De heer Jansen, onder andere hier, enzovoort."},
                   {"De Kerkstr. 5 en St. Maarten.", "De Kerkstraat vijf en Sint Maarten."},
                   {"Zie blz. 5-7.", "Zie bladzijde vijf tot zeven."}});
}

}  // namespace
}  // namespace vxtts
