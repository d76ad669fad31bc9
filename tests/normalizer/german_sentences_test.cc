/*
 * Compares whole German sentences with their expected spoken form. The hard part is the context
 * around a number: its noun, article, preposition or unit decides the ending, and a dot may mark
 * an ordinal, a group of thousands, a date or the end of a sentence. Each test passes its own
 * pairs of written and read text to the same helper, independently of the others. A line break in
 * a reading marks where a sentence was split.
 */
#include "tests/normalizer/sentencetest.h"

namespace vxtts {
namespace {

// The gender of the noun shows in 1: "ein Haus", but "eine Frage". 1984 is counted in hundreds and
// 2024 in thousands. Leading zeros turn 007 into single digits. The dot in "XIV." makes an
// ordinal, while the one behind "Kapitel XII" only ends the sentence.
TEST(GermanSentences, Numbers) {
  expect_readings(
      "de_de",
      {{"Es waren 21 Autos und 1 Haus.", "Es waren ein und zwanzig Autos und ein Haus."},
       {"Ich habe 1 Frage.", "Ich habe eine Frage."},
       {"Dort leben 1.250.000 Menschen.", "Dort leben eine Million zweihundert fünfzig Tausend Menschen."},
       {"Die 90er Jahre, 1984 und 2024.",
        "Die neunziger Jahre, neunzehnhundert vier und achtzig und zwei tausend vier und zwanzig."},
       {"Von 3,05 auf 12,256.", "Von drei Komma null fünf auf zwölf Komma zwei fünf sechs."},
       {"Es ist 007.", "Es ist null null sieben."},
       {"2 1/2 Liter und 3/4 Liter", "zweieinhalb Liter und drei viertel Liter"},
       {"Ludwig XIV. war hier, Kapitel XII.", "Ludwig der vierzehnte war hier, Kapitel zwölf."},
       {"Es steht 3:1 und 25:17.", "Es steht drei zu eins und fünf und zwanzig zu siebzehn."}});
}

// The ending follows the words in front: "der 5. Tag" gives "fünfte", "seit der 3." the dative
// "dritten", and "Mozarts 2. Konzert", without an article, "zweites". A preposition reaches across
// a name, so "unter Kaiser Karl V." needs "dem fünften". In "am 3. Danach" one dot marks both the
// ordinal and the end of the sentence.
TEST(GermanSentences, OrdinalsAgreeWithTheirNouns) {
  expect_readings("de_de",
                  {{"Das 3. Kapitel, die 2. Seite und der 5. Tag.",
                    "Das dritte Kapitel, die zweite Seite und der fünfte Tag."},
                   {"seit der 3. Minute im 2. Stock", "seit der dritten Minute im zweiten Stock"},
                   {"Seine 3. Frau und ihr 2. Mann", "Seine dritte Frau und ihr zweiter Mann"},
                   {"Mozarts 2. Konzert", "Mozarts zweites Konzert"},
                   {"unter Kaiser Karl V. begann", "unter Kaiser Karl dem fünften begann"},
                   {"Er kam am 3. Danach ging er.", "Er kam am dritten.\nDanach ging er."},
                   {"Der 21. oder 22. Juni", "Der ein und zwanzigste oder zwei und zwanzigste Juni"}});
}

// "14.30" is a time because "Uhr" follows. The comma behind "Fr." cuts the date off from "Am", so
// it reads "dritter" and not "dritten". In "1:30:05 Stunden" the trailing word is absorbed, since
// the reading names its own units.
TEST(GermanSentences, DatesAndTimes) {
  expect_readings("de_de",
                  {{"Am 24.12.2010 um 14.30 Uhr.",
                    "Am vier und zwanzigsten Dezember zwei tausend zehn um vierzehn Uhr dreißig."},
                   {"vom 1.3. bis 5.3.2010", "vom ersten März bis fünften März zwei tausend zehn"},
                   {"Am Fr., 3. Mai '98", "Am Freitag, dritter Mai neunzehnhundert acht und neunzig"},
                   {"Geöffnet Mo-Fr 9-17 Uhr.", "Geöffnet Montag bis Freitag neun bis siebzehn Uhr."},
                   {"Es ist 7:05 und 0:30 Uhr.", "Es ist sieben Uhr fünf und null Uhr dreißig."},
                   {"Er lief 1:30:05 Stunden.", "Er lief eine Stunde dreißig Minuten und fünf Sekunden."}});
}

// "m" is meters in "8 m 15 cm" but minutes in "2h 30m", so the neighbouring unit decides. A
// currency in front of the amount moves behind it, past a word such as "Millionen".
TEST(GermanSentences, UnitsAndMoney) {
  expect_readings(
      "de_de",
      {{"5 km/h, 12 m2 und 3 cm³", "fünf Kilometer pro Stunde, zwölf Quadratmeter und drei Kubikzentimeter"},
       {"8 m 15 cm in 2h 30m", "acht Meter fünfzehn Zentimeter in zwei Stunden dreißig Minuten"},
       {"Er lief 5 km. Dann kam er.", "Er lief fünf Kilometer.\nDann kam er."},
       {"Das kostet 5,50 € oder EUR 12.", "Das kostet fünf Euro und fünfzig Cent oder zwölf Euro."},
       {"10 Mio. Euro und $ 3 Millionen", "zehn Millionen Euro und drei Millionen Dollar"},
       {"Ein Drittel (33,3 %) kam.", "Ein Drittel (drei und dreißig Komma drei Prozent) kam."}});
}

// A postal code is read digit by digit and set off by a comma. Phone digits go in pairs, and an
// odd count leaves three at the end: 1234567 becomes 12, 34, 567.
TEST(GermanSentences, AbbreviationsAddressesAndTelephones) {
  expect_readings("de_de",
                  {{"Der sog. Vertrag nach § 5 Abs. 2 BGB, S. 10-12.",
                    "Der sogenannte Vertrag nach Paragraf fünf Absatz zwei BGB, Seite zehn bis zwölf."},
                   {"Sie wohnt Hauptstr. 5, 12345 Berlin.",
                    "Sie wohnt Hauptstraße fünf, eins zwei drei vier fünf, Berlin."},
                   {"Tel. (030) 1234567", "Telefon null drei null, eins zwei, drei vier, fünf sechs sieben"},
                   {"Oder 0800 - 12 34 56.", "Oder null acht Hundert, eins zwei, drei vier, fünf sechs."}});
}

}  // namespace
}  // namespace vxtts
