/*
 * Prepares German addresses for speech: the five digits of a postal code are separated so that
 * they are said one by one, and commas set off street, code and town as pauses. An address is
 * recognised by a street word, or by an opening such as "Am" or "An der", followed by a house
 * number, code and capitalised town.
 */
#include "normalizer/de/normalizer_de.h"

namespace vxtts {

Speechtext normalizer_de::normalize_addresses(Speechtext text) const {
  // NUMBER_AND_TOWN contains a closing parenthesis without its opening one: it ends group 1, which
  // the rules using it must open before the street. Group 2 is the street word or the preposition,
  // 3 to 7 are the digits and 8 is the town, so both rules share one replacement. "Hauptstraße 5,
  // 12345 Berlin" becomes "Hauptstraße 5, 1 2 3 4 5, Berlin".
  static constexpr Rule rules[] = {
      // "Postfach 12345"
      whole(R"((?<![{L}0-9,:\.\/])([Pp]ostfach )([0-9])([0-9])([0-9])([0-9])([0-9])(?![0-9]))",
            R"(\1\2 \3 \4 \5 \6)"),

      // "Hauptstraße 5, 12345 Berlin", "Am Markt 3, 12345 Berlin"
      define("STREET",
             "(?i:Ring|Ruh|Sang|Schanze|Scheide|Schlucht|Schmiede|See|Siek|Spring|Stadt|Steg|Steig|Stein|"
             "Stieg|Straße|Strasse|Stück|Tal|Teich|Terrasse|Thie|Tor|Ufer|Wald|Wall|Wanne|Wasser|Weg|Weide|"
             "Werk|Wiese|Wiesen|Winkel|Zentrum|Zeile|Acker|Allee|Anger|Au|Aue|Arkaden|Bach|Bad|Brücke|Bahn|"
             "Bahnhof|Bast|Beek|Beeke|Berg|Berge|Biel|Blick|Bogen|Born|Breite|Brunnen|Bühl|Burg|Chaussee|"
             "Damm|Dorn|Dorne|Eck|Feld|Flur|Fried|Friedhof|Garten|Gasse|Graben|Gestell|Grund|Hagen|Haus|"
             "Häuschen|Hausen|Hof|Höhe|Heide|Hain|Kamp|Kanal|Keller|Kirche|Kirchhof|Knick|Kreisel|Kuhle|Lage|"
             "Lager|Land|Landstraße|Linde|Loch|Loh|Markt|Mühle|Ofen|Park|Plan|Platz|Pole|Pfad)"),
      define(
          "NUMBER_AND_TOWN",
          R"( [0-9]+ ?[ {L} ]?(?: ?- ?[0-9]+ ?[ {L} ]?)?\.?)(?: |\n|, )([0-9])([0-9])([0-9])([0-9])([0-9]) ([{U}][{l}]+)(?![{L}0-9]))"),
      whole(R"((?<![{L}0-9,:\.\/])([{U}][{l}]+[ -]?({STREET}){NUMBER_AND_TOWN})",
            R"(\1, \3 \4 \5 \6 \7, \8)"),
      whole(R"((?<![{L}0-9,:\.\/])(([Aa][nm]|An de[rn]) [{U}][{l}]+{NUMBER_AND_TOWN})",
            R"(\1, \3 \4 \5 \6 \7, \8)"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
