/*
 * Compares whole Norwegian sentences with their expected spoken form. The samples put lookalikes
 * side by side, such as years and amounts, dates and clock times with dots, or one letter that
 * stands for different units, because only the context tells them apart. Each test hands its own
 * pairs of written and read text to the helper and depends on no other test.
 */
#include "tests/normalizer/sentencetest.h"

namespace vxtts {
namespace {

// The gender of the noun decides between "en bil" and "ett hus". 1900 behind "i" is a year and
// counts in hundreds, while the grouped "2 005" is an amount in thousands. The genitive ending of
// "VII's" has to move to the spoken ordinal, "sjuendes".
TEST(NorwegianSentences, Numbers) {
  expect_readings(
      "nb_no",
      {{"Det var 21 hus og 1 bil, 1 hus og 105 mennesker.",
        "Det var tjueett hus og en bil, ett hus og ett hundre og fem mennesker."},
       {"Folketallet er 5 488 984 personer.",
        "Folketallet er fem millioner fire hundre og åttiåtte tusen ni hundre og åttifire personer."},
       {"På 1980-tallet kom den 3. utgaven, og i 1900 ble det 2 005.",
        "På nitten åttitallet kom den tredje utgaven, og i nitten hundre ble det to tusen og fem."},
       {"1., 2. og 3. plass gikk til Norge.", "første, andre og tredje plass gikk til Norge."},
       {"Haakon VII's far, Harald 5. og Del IV.", "Haakon den sjuendes far, Harald den femte og Del fire."},
       {"2^10 er 1024 og 5² er 25.",
        "to opphøyd i ti er ett tusen og tjuefire og fem opphøyd i to er tjuefem."},
       {"Ta 2 1/2 dl mel og 3/4 dl melk, 1/2 ts salt.",
        "Ta to og en halv desiliter mel og tre firedeler desiliter melk, en halv teskje salt."}});
}

// Dots separate both dates and times: 17.5.99 is a date, but 16.30 a time. Unlike durations, clock
// times keep the zero, so 14:05 is "fjorten null fem". A two-digit year is completed, 99 to 1999.
// In "1d 2h 3m" the "m" means minutes.
TEST(NorwegianSentences, DatesAndTimes) {
  expect_readings(
      "nb_no",
      {{"Møtet er den 17. mai 2021 kl. 10.30.",
        "Møtet er den syttende mai to tusen og tjueen klokken ti tretti."},
       {"Han er født 17.5.99 og døde 3.12.2010.",
        "Han er født syttende mai nitten nittini og døde tredje desember to tusen og ti."},
       {"3.-5. mai og 3. mai - 5. juni er vi borte.",
        "tredje til femte mai og tredje mai til femte juni er vi borte."},
       {"Mandag 3/5 og 24/12 2015.", "Mandag den tredje mai og tjuefjerde desember to tusen og femten."},
       {"Toget går 14:05 og 16.30, fra 9.30 til 10.45.",
        "Toget går fjorten null fem og seksten tretti, fra ni tretti til ti førtifem."},
       {"Rekorden er 1:02:03, og det tok 1d 2h 3m.",
        "Rekorden er en time, to minutter og tre sekunder, og det tok en dag og to timer tre minutter."}});
}

// "t" is hours, both alone and behind a slash, where "km/t" becomes "kilometer i timen". Kroner
// keep the decimal comma in the reading, euros are split into euro and cent. A fraction of ",00"
// or ",-" is not spoken.
TEST(NorwegianSentences, UnitsAndMoney) {
  expect_readings(
      "nb_no",
      {{"Arealet er 12 m2 og 3 km², og køen varte i 3 t 20 min.",
        "Arealet er tolv kvadratmeter og tre kvadratkilometer, og køen varte i tre timer tjue minutter."},
       {"Farten er 80 km/t og temperaturen -5 °C.",
        "Farten er åtti kilometer i timen og temperaturen minus fem grader Celsius."},
       {"Han er 6'2\" høy.", "Han er seks fot og to tomme høy."},
       {"Det koster 12,50 kr, 249,00 kr, 25,- kr eller 1 200 kroner.",
        "Det koster tolv komma femti kroner, to hundre og førtini kroner, tjuefem kroner eller ett tusen to "
        "hundre kroner."},
       {"Prisen er $5 eller €3,50, og overskuddet 3 mrd. kr.",
        "Prisen er fem dollar eller tre euro og femti cent, og overskuddet tre milliarder kroner."}});
}

// "3 kap. 2 §" is turned around so that the noun comes before its number. A phone number written
// in pairs is read as two-digit numbers; eight digits without spaces are cut into three, two and
// three, so 91234567 becomes 912, 34, 567.
TEST(NorwegianSentences, AbbreviationsAndTelephones) {
  expect_readings(
      "nb_no",
      {{"Ca. 50 % av 1000 personer, dvs. 500 stk.",
        "Cirka femti prosent av ett tusen personer, det vil si fem hundre stykk."},
       {"Se s. 12-15, kap. 3 og § 5, jf. 3 kap. 2 §.",
        "Se side tolv til femten, kapittel tre og paragraf fem, jamfør kapittel tre paragraf to."},
       {"Han bor i 3. etasje og er her tom fredag.", "Han bor i tredje etasje og er her til og med fredag."},
       {"Ring 22 33 44 55 eller tlf. 91234567.",
        "Ring tjueto, trettitre, førtifire, femtifem eller telefon ni hundre og tolv, trettifire, fem hundre "
        "og sekstisju."}});
}

}  // namespace
}  // namespace vxtts
