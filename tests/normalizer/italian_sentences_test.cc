/*
 * Compares whole Italian sentences with their expected spoken form. Numbers here change with the
 * word behind them, and articles and prepositions change with the time or date they introduce, so
 * most samples need their full context. The tests are independent and hand their pairs of written
 * and read text to one helper, which gets the locale as well.
 */
#include "tests/normalizer/sentencetest.h"

namespace vxtts {
namespace {

// The sound and gender of the next word shape 1: "un libro", "uno studente", "un'amica". 21 loses
// its last vowel before "anni" but not before "libri". "24 ore" merges into one word.
TEST(ItalianSentences, NumbersAgreeWithTheirNouns) {
  expect_readings("it_it",
                  {{"Ho 1 libro, 1 studente e 1 amica.", "Ho un libro, uno studente e un'amica."},
                   {"Ha 21 anni, è un 18enne.", "Ha ventun anni, è un diciottenne."},
                   {"Il 3º piano ha 1 casa e 21 libri.", "Il terzo piano ha una casa e ventuno libri."},
                   {"Il 13esimo e il 23esimo posto.", "Il tredicesimo e il ventitreesimo posto."},
                   {"Il 101 e il 1.001 e 200.000.", "Il centouno e il milleuno e duecentomila."},
                   {"1.000.000.000 di stelle", "un miliardo di stelle"},
                   {"Il numero è 007.", "Il numero è zero zero sette."},
                   {"Ho mangiato 3/4 di pane.", "Ho mangiato tre quarti di pane."},
                   {"Un volo di 24 ore.", "Un volo di ventiquattrore."}});
}

// A full date gets a comma behind the year when the sentence goes on. 2010-12-24 and 24-12-2010
// must read alike. Noon and midnight take no article, so "Dalle 12:00" becomes "Da mezzogiorno"
// and "alle 12:30 am" becomes "a mezzanotte e trenta". Full hours drop their minutes.
TEST(ItalianSentences, DatesAndTimes) {
  expect_readings("it_it",
                  {{"È l' 11 maggio.", "È lundici maggio."},
                   {"Il 1/5/2012 è festa.", "Il primo maggio duemila dodici, è festa."},
                   {"Il 24-12-2010 e il 2010-12-24.",
                    "Il ventiquattro dicembre duemila dieci, e il ventiquattro dicembre duemila dieci."},
                   {"Lun, 5/3 2015 si parte.", "Lunedì, cinque marzo duemila quindici, si parte."},
                   {"Il 3/5 2015 e il 3-7/5.", "Il tre maggio duemila quindici, e il tre a sette maggio."},
                   {"Sono le 14:30, apre alle 8:00.", "Sono le quattordici e trenta, apre alle otto."},
                   {"Dalle 12:00 alle 14.", "Da mezzogiorno alle quattordici."},
                   {"Il treno parte alle 12:30 am e arriva alle 3:15 pm.",
                    "Il treno parte a mezzanotte e trenta e arriva alle tre e quindici del pomeriggio."},
                   {"La gara è durata 1:30:15.", "La gara è durata un'ora trenta minuti quindici secondi."}});
}

// A range behind "tra" is joined with "e" rather than "a". The small coin follows the currency:
// pence for pounds, "centesimi" for euros. The minus in "-5" must be spoken, not dropped as a
// dash.
TEST(ItalianSentences, MoneyAndUnits) {
  expect_readings(
      "it_it",
      {{"Costa €12,50 e $3,50.",
        "Costa dodici Euro e cinquanta centesimi e tre Dollari e cinquanta centesimi."},
       {"Costa 5,05 £ o 10 USD.", "Costa cinque Sterline e cinque pence o dieci Dollari Statunitensi."},
       {"È costato 1 € solo.", "È costato un Euro solo."},
       {"Costa tra 10-20 €.", "Costa tra dieci e venti Euro."},
       {"Ho comprato 3 kg di mele a 2 €/kg.", "Ho comprato tre chili di mele a due Euro per chilo."},
       {"L'area è 20 m² e 5 m³.", "L'area è venti metri quadrati e cinque metri cubi."},
       {"Pesa 1 kg, è lungo 1 m.", "Pesa un chilo, è lungo un metro."},
       {"La temperatura è -5 °C.", "La temperatura è meno cinque gradi Celsius."}});
}

// Ordinals agree with the ruler's name, hence "Elisabetta seconda" but "Luigi quattordicesimo".
// The phone number pauses only at its hyphen, while a dash between spaced words becomes a comma.
TEST(ItalianSentences, RomanNumeralsAbbreviationsAndTelephones) {
  expect_readings("it_it",
                  {{"Elisabetta II e Luigi XIV.", "Elisabetta seconda e Luigi quattordicesimo."},
                   {"Nel XX secolo ci furono 2 guerre.", "Nel ventesimo secolo ci furono due guerre."},
                   {"Vedi pag. 5-7.", "Vedi pagina cinque a sette."},
                   {"Tel. 02-1234567.", "Telefono zero due, uno due tre quattro cinque sei sette."},
                   {"Il dott. Rossi va da Roma - Milano.", "Il dottor Rossi va da Roma, Milano."}});
}

}  // namespace
}  // namespace vxtts
