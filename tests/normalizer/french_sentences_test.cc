#include "tests/normalizer/sentencetest.h"

namespace vxtts {
namespace {

TEST(FrenchSentences, Numbers) {
  expect_readings(
      "fr_fr",
      {{"Il y a 21 chats et 71 chiens.", "Il y a vingt-et-un chats et soixante-et-onze chiens."},
       {"En 1984 et en 2024.", "En mille neuf cent quatre-vingt-quatre et en deux mille vingt-quatre."},
       {"Il a 200 livres et 201 disques.", "Il a deux cents livres et deux cent un disques."},
       {"Il faut 3/4 du lait.", "Il faut trois quarts du lait."}});
}

TEST(FrenchSentences, Times) {
  expect_readings("fr_fr", {{"Il arrive à 14h30.", "Il arrive à quatorze heures trente."},
                            {"Il part à 12:00 ou à 08:05.", "Il part à midi ou à huit heures cinq."}});
}

}  // namespace
}  // namespace vxtts
