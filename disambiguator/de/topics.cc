/*
 * Chooses the rarer reading of a German word when a word from its subject area stands near it. The
 * table consists of rows of three: the ambiguous word, the topic words that speak for the rarer
 * reading, and a rule that joins the two and sets the tag. A word with no topic word in reach gets
 * no tag here and goes on to the adjective pass. In "Die neue Band macht Musik" the article is not
 * next to "Band", so the phrase rules miss it, but "Musik" is one word away and gives it F.
 */
#include "disambiguator/topics.h"
#include "disambiguator/de/disambiguator_de.h"

namespace vxtts {

// Words of which the topic of the sentence tells the less usual reading: another word, with at most six words
// between them.
Speechtext disambiguator_de::read_by_topic(Speechtext text) const {
  // WORD and TOPIC are defined anew for each row, and the shared patterns use the values in force
  // at that row. The starting value "(?!)" matches nothing, so a rule placed before the first row
  // would never fire. Both definitions must therefore stand before the rule of their row, or it
  // works with those of the row above. Topics are whole words: "Kind" does not cover "Kinder", so
  // both are listed, while "Tiere?" covers two forms. Avoid capturing groups in a topic, because
  // in BEHIND_TOPIC they would come before WORD and take its tag.
  static constexpr Rule rules[] = {
      define("START", R"((?<![{L}\.0-9\:-])(?i))"),
      define("GAP", "[^{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,6}"),
      define("END", "(?![/{L}0-9])"),
      // Each row has its own definitions of these two.
      define("WORD", "(?!)"),
      define("TOPIC", "(?!)"),
      define("NEAR_TOPIC", near_topic),
      define("BEHIND_TOPIC", "{START}(?:{TOPIC}){GAP}({WORD}){END}"),

      define("WORD", "August"),
      define("TOPIC", "Mann|Junge"),
      tag("{NEAR_TOPIC}", "tavriltags:PM|tavriltags:PM"),

      define("WORD", "Christin"),
      define("TOPIC", "gläubige|Katholikin|Protestantin|Kirche|kirchlich"),
      tag("{NEAR_TOPIC}", "tavriltags:PM|tavriltags:PM"),

      define("WORD", "Lena"),
      define("TOPIC", "Sibirien|Fluss|Strom|Russland"),
      tag("{NEAR_TOPIC}", "tavriltags:PM|tavriltags:PM"),

      define("WORD", "Berlin"),
      define("TOPIC", "Familie"),
      tag("{NEAR_TOPIC}", "tavriltags:PM2|tavriltags:PM2"),

      define("WORD", "Gang"),
      define("TOPIC", "Bande|Mitglieder|Hierarchie|Anführer|Drogen"),
      tag("{NEAR_TOPIC}", "tavriltags:F|tavriltags:F"),

      define("WORD", "Paris"),
      define("TOPIC", "Gestalt|griechisch|Mythologie|trojanischer Krieg|Hektor|Kassandra|Bruder"),
      tag("{NEAR_TOPIC}", "tavriltags:F|tavriltags:F"),

      define("WORD", "Post"),
      define("TOPIC", "Internet|schreiben|über"),
      tag("{NEAR_TOPIC}", "tavriltags:M|tavriltags:M"),

      define("WORD", "Band"),
      define("TOPIC",
             "Musik|Musikant|Musiker|Musikerin|Musikerinnen|Gruppe|Instrument|Konzerte?|Show|Tour|Tournee|"
             "touren|Publikum|Zuschauer|Auftritt|auftreten|musikalisch|Stimme|Erfolg|Hits?|Live|spielen|"
             "spielte?|gespielt|Aufnahmen|Rock|Beat|Jazz|Pop|Metal|Reggae|Sanger|Sängerin|Gitarrist|Drummer"),
      tag("{NEAR_TOPIC}", "tavriltags:F|tavriltags:F"),

      define("WORD", "Emails?"),
      define("TOPIC",
             "Korrosion|Schmelzüberzug|Schutz|Verzierung|Auftragen|Oberfläche|Metallisch|Metall|Glashart|"
             "Werkstoff|Überzug|Ware|Produkte|Geräte|Schutzschicht|Oxid|Glasur|Veredeln"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),

      define("WORD", "Tees?"),
      define("TOPIC", "Golf|schlagen|Ball|Grün|Green"),
      tag("{NEAR_TOPIC}", "tavriltags:N|tavriltags:N"),

      define("WORD", "Objektiv"),
      define("TOPIC", "Kasus Fall|Objektsfall|Dativ|Akkusativ|Grammatik"),
      tag("{NEAR_TOPIC}", "tavriltags:M|tavriltags:M"),

      define("WORD", "Humor"),
      define("TOPIC", "Körpersaft|Körperflüssigkeit"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),

      define("WORD", "Tenor"),
      define("TOPIC", "Zusammenhang"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),

      define("WORD", "Promotion"),
      define("TOPIC", "Werbung|betreiben|Marketing|Marke|Produkt|kaufen|Zielgruppe|Käufer|verkaufen"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),

      define("WORD", "Montage"),
      define("TOPIC",
             "Tag|Wochentag|Werktag|Dienstag|Mittwoch|Donnerstag|Freitag|Samstag|Sonntag|mehrere|letzten|"
             "ersten|nächsten"),
      tag("{NEAR_TOPIC}", "tavriltags:M|tavriltags:M"),

      define("WORD", "Model"),
      define("TOPIC",
             "Laufsteg|sie|Frau|Modeschau|Versandhaus|Katalog|schlank|compositions|Topmodel|Fußmodel|"
             "Handmodel|Supermodel"),
      tag("{NEAR_TOPIC}", "tavriltags:N|tavriltags:N"),

      define("WORD", "Hexen"),
      define("TOPIC", "Chemie|Alken|organisch|mit|sechs|Kohlenstoffarme|zwölf|Wasserstoffatome"),
      tag("{NEAR_TOPIC}", "tavriltags:N|tavriltags:N"),

      define("WORD", "Iren"),
      define("TOPIC",
             "Chemie|Kohlenwasserstoff|Formel|Ionen|doppelte|Bindung|Oxydation|Abbauprodukt|übergehen"),
      tag("{NEAR_TOPIC}", "tavriltags:N|tavriltags:N"),

      define("WORD", "Raps"),
      define("TOPIC", "singen|hören|Künstler|Sänger|Musik|rappen|Sprechgesang"),
      tag("{NEAR_TOPIC}", "tavriltags:PLU|tavriltags:PLU"),

      define("WORD", "Fes"),
      define("TOPIC", "Musik|Hertz|Ton|Halbton|klingen|Oktave|spielen|ein"),
      tag("{NEAR_TOPIC}", "tavriltags:N|tavriltags:N"),

      define("WORD", "Collagen"),
      define("TOPIC",
             "Hydrolysat|Typ|Polypeptid|Muskeln|bilden|gebildet|intensiv|resorb|Faser|Aminosäure|"
             "Hyaluronsäure|Eigenfett|Kapseln"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),

      define("WORD", "Göttin"),
      define("TOPIC", "Schleswig-Holstein|Brandenburg"),
      tag("{NEAR_TOPIC}", "tavriltags:N|tavriltags:N"),

      define("WORD", "Aba"),
      define("TOPIC", "Umhang|Araber|Stoff|arabisch|Mantel|traditionell|anhaben"),
      tag("{NEAR_TOPIC}", "tavriltags:NN|tavriltags:NN"),

      define("WORD", "Schubs"),
      define("TOPIC", "Antrieb|Triebwerk|Motor|Beschleunigung|Antriebskraft|Vortrieb"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),

      define("WORD", "Kaschmir"),
      define("TOPIC", "Grenzgebiet|Indien|Pakistan"),
      tag("{NEAR_TOPIC}", "tavriltags:N|tavriltags:N"),

      define("WORD", "Os"),
      define("TOPIC", "Anatomie|Knochen"),
      tag("{NEAR_TOPIC}", "tavriltags:N|tavriltags:N"),

      define("WORD", "Nepomuk"),
      define("TOPIC", "westböhmisch|Kleinstadt"),
      tag("{NEAR_TOPIC}", "tavriltags:N|tavriltags:N"),

      define("WORD", "Flame"),
      define("TOPIC", "Internet|chat"),
      tag("{NEAR_TOPIC}", "tavriltags:N|tavriltags:N"),

      define("WORD", "Heroin"),
      define("TOPIC", "Heldin|Halbgöttin|Amazone"),
      tag("{NEAR_TOPIC}", "tavriltags:F|tavriltags:F"),

      define("WORD", "Jotas?"),
      define("TOPIC", "Buchstabe|griechisch|Alphabet"),
      tag("{NEAR_TOPIC}", "tavriltags:N|tavriltags:N"),

      define("WORD", "Jus"),
      define("TOPIC", "gewonnen|Fond|Braten|geschlagen|Fleisch|essen|gebraten|Schwein"),
      tag("{NEAR_TOPIC}", "tavriltags:N|tavriltags:N"),

      define("WORD", "Leu"),
      define("TOPIC", "gefährlich|brünstig|wecken|Stolz|Pelz|grimmig|Schlag|Pranken|brüllend?"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),

      define("WORD", "Quark"),
      define("TOPIC", "Physik|Teilchen|Elementarteilchen|Grundbaustein|Materie"),
      tag("{NEAR_TOPIC}", "tavriltags:N|tavriltags:N"),

      define("WORD", "Rentier"),
      define("TOPIC", "Zahlungen|Geld"),
      tag("{NEAR_TOPIC}", "tavriltags:M|tavriltags:M"),

      define("WORD", "Rom"),
      define("TOPIC", "Sinti|Zigeuner|wanderndes|Volk"),
      tag("{NEAR_TOPIC}", "tavriltags:M|tavriltags:M"),

      define("WORD", "Service"),
      define("TOPIC", "Geschirr|Teile|Set"),
      tag("{NEAR_TOPIC}", "tavriltags:N|tavriltags:N"),

      define("WORD", "Session"),
      define("TOPIC", "Jam|Jazz|spielen|Spielelemente|Music"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),

      define("WORD", "Sofia"),
      define("TOPIC", "Bulgarien|Haupstadt|liegt"),
      tag("{NEAR_TOPIC}", "tavriltags:N|tavriltags:N"),

      define("WORD", "Talk"),
      define("TOPIC", "Mineral|weiß"),
      tag("{NEAR_TOPIC}", "tavriltags:NN2|tavriltags:NN2"),

      define("WORD", "Thorn"),
      define("TOPIC", "Buchstabe|isländisch"),
      tag("{NEAR_TOPIC}", "tavriltags:NN|tavriltags:NN"),

      define("WORD", "Urbar"),
      define("TOPIC", "Recht|Grundherr|Leistungen|Untertanen|dokumentiert"),
      tag("{NEAR_TOPIC}", "tavriltags:NN|tavriltags:NN"),

      define("WORD", "modern"),
      define("TOPIC", "faulen|rotten|Leichnam|Kadaver"),
      tag("{NEAR_TOPIC}", "tavriltags:VB|tavriltags:VB"),

      define("WORD", "umfahren"),
      define("TOPIC",
             "Fußgänger|Fahrradfahrer|Verkehrsteilnehmer|Kind|Kinder|Mann|Frau|Tiere?|Rehe?|Wild|Hund|Katze"),
      tag("{BEHIND_TOPIC}", "tavriltags:VB2"),

      define("WORD", "durchschauen"),
      define("TOPIC",
             "Fenster|Schaufenster|Scheibe|Mikroskop|Periskop|Loch|Aufsatz|Arbeit|Klausur|Teleskop|Finger|"
             "Fernrohr|Brille|Gläser|Glas|Lupe|Augen?|Kamera|Linse"),
      tag("{BEHIND_TOPIC}", "tavriltags:VB2"),

      define("WORD", "übersetzen"),
      define("TOPIC", "Boot|Schiff|Fähre|Land|Insel|Ufer|Wellen|Wellengang|See|Meer|Kanal"),
      tag("{BEHIND_TOPIC}", "tavriltags:VB2"),

      define("WORD", "unterstellen"),
      define("TOPIC", "Regen|Dach|sich|Möbel"),
      tag("{BEHIND_TOPIC}", "tavriltags:VB2"),

      define("WORD", "übersteigen"),
      define("TOPIC", "klettern|Fähre|andere"),
      tag("{NEAR_TOPIC}", "tavriltags:VB2|tavriltags:VB2"),

      define("WORD", "durchlaufen"),
      define("TOPIC", "Kaffee"),
      tag("{NEAR_TOPIC}", "tavriltags:VB2|tavriltags:VB2"),

      define("WORD", "durchgehen"),
      define("TOPIC", "Den Wald|Das Tal"),
      tag("{NEAR_TOPIC}", "tavriltags:VB2|tavriltags:VB2"),

      define("WORD", "unterminiert"),
      define("TOPIC", "Treffen"),
      tag("{NEAR_TOPIC}", "tavriltags:JJ|tavriltags:JJ"),

      define("WORD", "erblichen"),
      define("TOPIC",
             "Tumorerkrankungen|Krebserkrankungen|Belastung|Darmkrebs|Brustkrebs|Krebs|Hauterkrankungen|"
             "Risikofaktoren|Erbkrankheit|Haarausfalls?|Hartgewebsanomalien|Reichsstände|Eierstockkrebs|"
             "Nachtblindheit|Adels?|Bindegewebserkrankungen|Augenkrankheiten|Krankheiten|Erkrankungen"),
      tag("{NEAR_TOPIC}", "tavriltags:JJ|tavriltags:JJ"),
  };
  // NEAR_TOPIC rules give the same tag twice, one for each of two groups, while BEHIND_TOPIC
  // captures the word once and needs the topic to come first. In "Fußgänger auf der Straße
  // umfahren" three words lie between, within the six that GAP allows, so "umfahren" gets VB2.
  // With seven between them it would stay untagged. GAP takes any characters but letters and
  // digits as separators, so a comma or full stop does not end the search.
  return run<rules>(std::move(text));
}

}  // namespace vxtts
