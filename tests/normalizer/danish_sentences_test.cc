/*
 * Gives whole Danish sentences to expect_readings, each paired with the words it should be read
 * as. Whole sentences are needed because the same characters read differently by context: a
 * number's gender, a dot after a digit and a short abbreviation all depend on the words around
 * them. The cases are grouped by subject, but many mix several kinds, so a change to one rule can
 * show up in another group.
 */
#include "tests/normalizer/sentencetest.h"

namespace vxtts {
namespace {

// The units come before the tens, so 21 is "en og tyve". A single 1 follows the noun's gender, "en
// bil" but "et hus", and is "et" after "nummer" and "side".
TEST(DanishSentences, Numbers) {
  // A number such as 1905 is read in hundreds as a year, while the space in "2 005" makes it a
  // plain number with "tusind". A Roman number is an ordinal after a king's name, and takes over
  // the genitive: "IV's" gives "den fjerdes". After "Del" it is a cardinal.
  expect_readings(
      "da_dk",
      {{"Der var 21 huse og 1 bil, 1 hus og 105 mennesker.",
        "Der var en og tyve huse og en bil, et hus og et hundrede og fem mennesker."},
       {"Folketallet er 5 928 364 personer.",
        "Folketallet er fem millioner ni hundrede otte og tyve tusind tre hundrede fire og tres personer."},
       {"I 1980'erne kom den 3. udgave, og i 1905 var der 2 005.",
        "I nitten hundrede firserne kom den tredje udgave, og i nitten hundrede fem var der to tusind og "
        "fem."},
       {"1., 2. og 3. plads gik til Danmark.", "første, anden og tredje plads gik til Danmark."},
       {"Christian IV's far, Margrethe 2. og Del II.",
        "Christian den fjerdes far, Margrethe den anden og Del to."},
       {"2^3 er 8, og 5² er 25.", "to i tredje potens er otte, og fem i anden potens er fem og tyve."},
       {"Tag 2 1/2 dl mel og 3/4 dl mælk, 1/2 tsk salt.",
        "Tag to og en halv deciliter mel og tre fjerdedele deciliter mælk, en halv teskefuld salt."},
       {"Hun går i 3.g og han i 1. g.", "Hun går i tredje g og han i første g."},
       {"Det er den 21. gang og den 100. dag.", "Det er den en og tyvende gang og den hundrede dag."},
       {"Nr. 21, nummer 1 og side 1.", "Nummer en og tyve, nummer et og side et."},
       {"Han fik en 5'er, en 8'er, to 3'ere og en 10er.",
        "Han fik en femmer, en otter, to treere og en tier."},
       {"Det var 1001 nætter og 50/50.", "Det var et tusind og en nætter og halvtreds halvtreds."}});
}

// A dot can end an ordinal, part day from month or part hours from minutes, so 10.30 after "kl."
// is a time and 17.5.99 a date.
TEST(DanishSentences, DatesAndTimes) {
  // The abbreviation "d." is "den" before a day, as in "d. 3. maj", but "død" before a year, as in
  // "d. 2010". Minutes below ten keep their zero: 14:05 ends in "nul-fem" and 13.00 in "nul-nul".
  // The two-digit year 99 is read as 1999.
  expect_readings(
      "da_dk",
      {{"Mødet er den 17. maj 2021 kl. 10.30.",
        "Mødet er den syttende maj to tusind og en og tyve klokken ti tredive."},
       {"Han er født d. 3. maj 1984, f. 1980, d. 2010.",
        "Han er født den tredje maj nitten hundrede fire og firs, født nitten hundrede firs, død to tusind "
        "og ti."},
       {"Han er født 17.5.99 og døde 3.12.2010.",
        "Han er født syttende maj nitten hundrede ni og halvfems og døde tredje december to tusind og ti."},
       {"3.-5. maj og 3. maj - 5. juni er vi væk.",
        "tredje til femte maj og tredje maj til femte juni er vi væk."},
       {"Mandag 3/5 og 24/12 2015.", "Mandag tredje maj og fire og tyvende december to tusind og femten."},
       {"Toget går 14:05 og 16.30, fra 9.30 til 10.45.",
        "Toget går fjorten nul-fem og seksten tredive, fra ni tredive til ti fem og fyrre."},
       {"Rekorden er 1:02:03, og det tog 1d 2h 3m.",
        "Rekorden er en time to minutter og tre sekunder, og det tog en dag og to timer tre minutter."},
       {"Den 4.12. kl. 13.00 og den 5/3-1985.",
        "Den fjerde december klokken tretten nul-nul og den femte marts nitten hundrede fem og firs."},
       {"Klokken 1.05 og klokken 01.00.", "Klokken et nul-fem og klokken et nul-nul."}});
}

// Danish groups thousands with a dot and begins decimals with a comma, so 1.299,95 is one thousand
// two hundred and ninety-nine point ninety-five.
TEST(DanishSentences, UnitsAndMoney) {
  // Empty decimals are dropped, both in "249,00 kr" and in "25,- kr". Decimals of kroner are read
  // after "komma", but those of "€3,50" as cents. A currency sign before the number is spoken
  // after it. The letter "t" means hours in "3 t 20 min" and "i timen" in "km/t".
  expect_readings(
      "da_dk",
      {{"Arealet er 12 m2 og 3 km², og køen varede 3 t 20 min.",
        "Arealet er tolv kvadratmeter og tre kvadratkilometer, og køen varede tre timer tyve minutter."},
       {"Farten er 80 km/t og temperaturen -5 °C.",
        "Farten er firs kilometer i timen og temperaturen minus fem grader celsius."},
       {"Det koster 12,50 kr, 249,00 kr, 25,- kr eller 1.200 kroner.",
        "Det koster tolv komma halvtreds kroner, to hundrede ni og fyrre kroner, fem og tyve kroner eller et "
        "tusind to hundrede kroner."},
       {"Prisen er $5 eller €3,50, og overskuddet 3 mia. kr.",
        "Prisen er fem dollar eller tre euro og halvtreds cent, og overskuddet tre milliarder kroner."},
       {"Varen koster 1.299,95 kr.",
        "Varen koster et tusind to hundrede ni og halvfems komma fem og halvfems kroner."},
       {"3,5 procent af 1.234.567 kroner.",
        "tre komma fem procent af en million to hundrede fire og tredive tusind fem hundrede syv og tres "
        "kroner."},
       {"En 3-vær. lejlighed på 85 m².", "En tre værelsers lejlighed på fem og firs kvadratmeter."}});
}

// Abbreviations here depend on their place: "3 kap. 2 §" has each number before its word, yet is
// read with the word first, and "§" is "afsnit" there but "paragraf" in "§ 5".
TEST(DanishSentences, AbbreviationsAndTelephones) {
  // Telephone numbers are read in pairs with commas between them, whether written with spaces or
  // not: 70203040 becomes 70, 20, 30, 40. The postal code 2100 is also split into pairs, 21 and
  // 00, instead of being read as a number or a year. The hyphen in "12-15" becomes "til".
  expect_readings("da_dk",
                  {{"Ca. 50 % af 1000 personer, dvs. 500 stk.",
                    "Cirka halvtreds procent af et tusind personer, det vil sige fem hundrede styk."},
                   {"Se s. 12-15, kap. 3 og § 5, jf. 3 kap. 2 §.",
                    "Se side tolv til femten, kapitel tre og paragraf fem, jævnfør kapitel tre afsnit to."},
                   {"Han bor på 3. sal, Storegade 5, 2100 København.",
                    "Han bor på tredje sal, Storegade fem, en og tyve nul-nul København."},
                   {"Ring 33 12 34 56 eller tlf. 70203040.",
                    "Ring tre og tredive, tolv, fire og tredive, seks og halvtreds eller telefon halvfjerds, "
                    "tyve, tredive, fyrre."},
                   {"Han er her tom fredag.", "Han er her til og med fredag."}});
}

}  // namespace
}  // namespace vxtts
