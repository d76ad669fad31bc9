// People who are numbered, and their titles, as patterns.
#pragma once

namespace vxtts {

// These lists are spliced into larger patterns, so the user has to wrap them in (?:...), or the
// alternation would swallow its surroundings. They must stay free of capturing groups:
// expand_roman_numerals expects the numeral in group 2, and a new group here would shift it.
constexpr char regnal_men[] =
    "Karl|Carol|Bahram|Michail|Childerich|Haakon|Ludwigs|Antigonos|Kleomenes|Artabanos|Hischam|Sesostris|"
    "Alexios|Josef|Veit|Seleukos|Albrecht|Adolf|Manuel|Domnus|Ottokar|Theodo|Theodor|Rutpert|Ludwig|Konrad|"
    "Heinrich|Otto|Lothar|Friedrich|Alfonso?|Rudolf|Maximilian|Ferdinand|Leopold|Joseph|Franz|Wilhelm|"
    "Richard|Harald|Eduard|Georg|Jakob|Pippin|Robert|Philipp|Amadeus|Juan "
    "Carlos|Johann|Erik|Håkon|Olav|Knut|Magnus|Olaf|Sigurd|Øystein|Christian|Oskar|Sverker|Gustav|Waldemar|"
    "Sigismund|Siegfried|Horik|Christoph|Frederik|Jerobeam|Balduin|Amalrich|Hugo|Igor|Swjatoslaw|Jaropolk|"
    "Wladimir|Swjatopolk|Jaroslaw|Isjaslaw|Wsewolod|Mstislaw|Nikolaus|Alexander|Peter|Iwan|Fjodor|Alexei|"
    "Michael|Wassili|Dimitri|Juri|Andrej|Konstantin|Gordian|Tetricus|Constantius|Valentinian|Theodosius|Leo|"
    "Anastasius|Justin|Justinian|Tiberios|Johannes "
    "Paul|Benedikt|Paul|Johannes|Pius|Gregor|Clemens|Innozenz|Urban|Sixtus|Felix|Julius|Daerios|Ptolemaios|"
    "Mithridates";
// The list a name stands in decides its article: "die" or dative "der" here, "der" or "dem" for
// the men.
constexpr char regnal_women[] = "Maria|Elisabeth|Johanna|Isabella|Inge|Margarethe|Christina|Katharina";
// Titles matter behind "von", "mit" and "unter". A title that is not listed keeps the dative rule
// from matching, and the name then falls to the nominative rule.
constexpr char titles_of_men[] =
    "Kaiser|Bischof|Patriarch|Zar|König|Herzog|Erzherzog|Großherzog|Kurfürst|Landgraf|Pfalzgraf|Markgraf|"
    "Fürst|Graf|Freiherr|Baron|Ritter|Edler|Herr von|Junker von";
constexpr char titles_of_women[] =
    "Kaiserin|Patriarchin|Zarin|Königin|Herzogin|Erzherzogin|Großherzogin|Kurfürstin|Landgräfin|Pfalzgräfin|"
    "Markgräfin|Fürstin|Gräfin|Freifrau|Baronin|Edle|Frau von|Junkfrau von";

}  // namespace vxtts
