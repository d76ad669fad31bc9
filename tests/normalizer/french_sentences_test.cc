/*
 * Compares whole French sentences with their expected spoken form, using the full data of the
 * locale. Each test gives pairs of written and read text, grouped by subject, and keeps no state
 * for the next. The sentences mix cases that are easily confused, so one pair often checks a rule
 * together with its exception.
 */
#include "tests/normalizer/sentencetest.h"

namespace vxtts {
namespace {

// "Cent" takes an s only when nothing follows it: 200 is "deux cents", 201 "deux cent un".
TEST(FrenchSentences, Numbers) {
  expect_readings(
      "fr_fr",
      {{"Il y a 21 chats et 71 chiens.", "Il y a vingt et un chats et soixante et onze chiens."},
       {"En 1984 et en 2024.", "En mille neuf cent quatre vingt quatre et en deux mille vingt quatre."},
       {"Il a 200 livres et 201 disques.", "Il a deux cents livres et deux cent un disques."},
       {"Il faut 3/4 du lait.", "Il faut trois quarts du lait."}});
}

// Minutes lose their leading zero, so 08:05 is "huit heures cinq", and 12:00 becomes "midi"
// without the word for hours.
TEST(FrenchSentences, Times) {
  expect_readings("fr_fr", {{"Il arrive à 14h30.", "Il arrive à quatorze heures trente."},
                            {"Il part à 12:00 ou à 08:05.", "Il part à midi ou à huit heures cinq."}});
}

// Of the kings, only the first gets an ordinal; XIV behind a name is a plain number, but XIXe is
// an ordinal because of its ending.
TEST(FrenchSentences, Ordinals) {
  expect_readings("fr_fr", {{"Le 1er, la 1re, le 2e et le 96e jour.",
                             "Le premier, la première, le deuxième et le quatre vingt seizième jour."},
                            {"Au XIXe siècle, sous Louis XIV et François Ier.",
                             "Au dix-neuvième siècle, sous Louis quatorze et François premier."}});
}

// Only day 1 is an ordinal. The day comes before the month, and '98 is completed to 1998.
TEST(FrenchSentences, Dates) {
  expect_readings("fr_fr", {{"Le 24/12/2010 et le 01/05/2020.",
                             "Le vingt quatre décembre deux mille dix et le premier mai deux mille vingt."},
                            {"Le 1 mai et le 3 mai '98.",
                             "Le premier mai et le trois mai mille neuf cent quatre vingt dix huit."},
                            {"du 3-5 mars", "du trois au cinq mars"},
                            {"Du 12/03 au 15/04.", "Du douze mars au quinze avril."}});
}

// The space in "12 500" joins the groups to one number. Decimals with a leading zero or three
// digits are read digit by digit: 12,256 ends in "deux cinq six". Millions take "d'" before the
// currency.
TEST(FrenchSentences, UnitsAndMoney) {
  expect_readings(
      "fr_fr",
      {{"Il mesure 1m80.", "Il mesure un mètre quatre vingts."},
       {"Il court 5 km. Puis il dort.", "Il court cinq kilomètres.\nPuis il dort."},
       {"Il roule à 100 km/h sur 12 m2.", "Il roule à cent kilomètres par heure sur douze mètres carrés."},
       {"Il y a 12 500 voitures et 1 maison.", "Il y a douze mille cinq cents voitures et une maison."},
       {"Cela coûte 5,50 € ou 12,05 USD.",
        "Cela coûte cinq euros et cinquante centimes ou douze Dollars Américains et cinq centimes."},
       {"Il a 5 millions € et $ 3 milliards.", "Il a cinq millions d'euros et trois milliards de dollars."},
       {"De 3,05 à 12,256 %.", "De trois virgule zéro cinq à douze virgule deux cinq six pour cent."}});
}

TEST(FrenchSentences, TelephoneNumbersAreReadInPairs) {
  const char* number = "zéro six, douze, trente quatre, cinquante six, soixante dix huit";
  // All three spellings must give the same pairs, with or without separators. The temporary string
  // behind c_str() lives until the call has returned, which is long enough for the comparison.
  for (const char* text : {"Téléphone 0612345678", "Téléphone 06.12.34.56.78", "Téléphone 06 12 34 56 78"})
    expect_readings("fr_fr", {{text, (std::string("Téléphone ") + number).c_str()}});
}

}  // namespace
}  // namespace vxtts
