/*
 * Rewrites Dutch short forms whose reading depends on the words or digits beside them.
 * expand_special_abbreviations chains the stages: read_names settles titles, saints, streets and
 * telephone marks, a shared step for dot abbreviations follows, and read_endings_and_ranges
 * handles word endings, ranges, clock times and sizes. Within a table a later rule sees what the
 * earlier ones wrote, so the order of the rules carries meaning. The result may still hold digits
 * and marker words such as COLONTAGG, which are left for later steps.
 */
#include "normalizer/common/digits.h"
#include "normalizer/dot_abbreviations.h"
#include "normalizer/nl/normalizer_nl.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

template <int word>
bool is_name(const Hit& hit) {
  return hit.in().is_proper_name(hit.text(word));
}

// Compares both ends in minutes since midnight: "10.30-11.45" gives 630 < 705 and counts as a time
// range. Two equal times, or a range past midnight such as "23.00-01.00" (1380 against 60), fail
// the test and are not rewritten by read_time_range.
bool runs_forward(const Hit& hit) {
  return to_int(hit[2]) * 60 + to_int(hit[4]) < to_int(hit[6]) * 60 + to_int(hit[7]);
}

// Writes the colon form that the time rules further on look for. A hyphen, with or without blanks,
// becomes " tot ", while a connecting word in group 5 is kept: "10.30-11.45" gives "10:30 tot
// 11:45", but "10.30 en 11.45" gives "10:30 en 11:45".
void read_time_range(Hit& hit) {
  const bool has_hyphen = hit.text(5).find('-') != std::string_view::npos;
  hit.put(1, has_hyphen ? R"(\2:\4 tot \6:\7)" : R"(\2:\4\5\6:\7)");
}

// "St" is settled by three rules in turn: a known name after it makes it "Sint", otherwise a known
// name before it makes it "Street", otherwise a capitalised word after it gives "Sint". Once
// rewritten it no longer matches the next rule, so "Sint" wins when there are names on both sides.
Speechtext read_names(const LanguageRules& language, Speechtext text) {
  // group1 and groups replace only the captured part, so some replacements are just the tail of a
  // word. In "Hoofdstr." the dot gives way to "aat", which makes "Hoofdstraat"; in "F 020 123" the
  // empty group behind the F takes "ax", which makes "Fax 020 123". When a digit touches the dot
  // the tail brings its own blank: "Hoofdstr.5" becomes "Hoofdstraat 5".
  static constexpr Rule rules[] = {
      // "Dhr. J. Th. de Vries", "J.Th.", "Tel 020 123", "F: 020 123"
      whole(
          R"((?<![{L}0-9-\.:])((?:{K:multabrDict}|{K:titleDict})\. (?:[{U}]\.(?: ?[{U}]\.)*)) ?Th\. ?(( ?[{U}]\.)* (?:v[ao]n (?:'t |[dt]e[nr]? |het |die )?|d[aeuio] |in (?:de )?|af |zu |[td]e[nr]? |then |thoe |to |up |[ts]'|(?:a[ae]?n|opt?) (?:'t |[dt]e[nr]? |het |die )?)?(\(?)([{U}][{l}0-9]+( [{U}][{l}0-9]+)?|[{U}]\.[{U}]|[{U}]{2,})(\)?))\b)",
          R"(\1T.H.\2)"),
      group1(R"((?<![{L}0-9-\.:])(?:[{U}]\.)+(([TC])h\.)(?![{L}0-9-:]))", R"(\2.H.)"),
      group1(R"((?<![{L}\.-])([Tt]el):? ?\([0-9]{3,4}\) [0-9])", "telefoon"),
      group1(R"((?<![{L}\.-])([Tt]el):? ?0[0-9]{2,3}(?: |-| - )[0-9])", "telefoon"),
      group1(R"((?<![{L}\.-])(T)(?: |:| )\([0-9]{3,4}\) [0-9])", "telefoon"),
      group1(R"((?<![{L}\.-])(T)(?: |:| )0[0-9]{2,3}(?: |-| - )[0-9])", "telefoon"),
      group1(R"((?<![{L}\.-])F()(?: |:| )\([0-9]{3,4}\) [0-9])", "ax"),
      group1(R"((?<![{L}\.-])F()(?: |:| )0[0-9]{2,3}[ -][0-9])", "ax"),

      // "Jan St Peter", "Oxford St", "St. Maarten"
      groups(R"(([{U}][{l}]+) ([Ss]t\.?) ([{U}][{l}]+))", {2, "Sint"}).when(is_name<3>),
      groups(R"(([{U}][{l}]+) ([Ss]t\.?) ([{U}][{l}]+))", {2, "Street"}).when(is_name<1>),
      group1(R"((?<![{L}0-9-\.:])([Ss]t\.?) [{U}][{l}]+)", "Sint"),

      // "Arch. Berlage", "boek(en)", "(be)oordelen", "Hoofdstr. 5", "Burg. Kooistraat"
      groups(R"((?<![{L}])Arch(\.) ([{U}][{l}]+)(?![{L}0-9]))", {1, "itect"}).when([](const Hit& hit) {
        // Either test is enough, so "Arch. Berlagestraat" passes by its ending even if the name
        // lookup does not know the word.
        return is_name<2>(hit) ||
               hit.has(2,
                       "(straat|kade|weg|steeg|dreef|wijk|brug|park|gracht|school|college|gebouw|museum)$");
      }),
      group1(R"((?<![{L}0-9\.-])[{L}]+(\((s|en)\))(?![{L}0-9]))", R"(\2)"),
      group1(R"((?<![{L}0-9\.-])(\((be)\))[{L}]+(?![{L}0-9]))", R"(\2)"),
      group1(R"((?<![{L}0-9\.-])[{U}][{l}]+str(\.)(?![{L}0-9]))", "aat"),
      group1(R"((?<![{L}0-9\.-])[{U}][{l}]+str(\.)[0-9])", "aat "),
      group1(
          R"((?<![{L}0-9\.-])(Burg\.) [{U}][{l}]+(?:straat|park|weg|laan|dreef|plein|school|gracht|kade|college))",
          "Burgemeester"),

      // "Pietersz. de Hooch", "generaal Van Dam b.d.", "Alphen ad Rijn", "college van B en W"
      group1(R"((?<![{L}0-9\.-])[{U}][{l}]+sz(\.) [{l}])", "oon"),
      groups(R"((?<![{L}0-9\.-])[{U}][{l}]+sz(\.) ([{U}][{l}]+))", {1, "oon"}).when(is_name<2>),
      group1(
          R"((?:[Aa]dmiraal|[Aa]djudant|[Cc]ommandant|[Gg]eneraal|[Ll]eitenant|[Kk]olonel|[Mm]ajoor|[Kk]apitein|[Ss]ergeant|[Ss]chout-bij-nacht)(?: [{U}][{l}]+)? ([Bb]\.?d\.?)(?![{L}]))",
          "buiten dienst"),
      group1(R"((?<![{L}0-9\.-])[{U}][{l}]+ (ad) (?:IJssel|Vecht|Amstel|Rijn|Dommel|Schelde|Maas|Waal))",
             "aan de"),
      group1(R"((?<![{L}\.-])(?i)major-minor()[{L}]+(?![{L}0-9]))", " "),
      group1(R"((?<![{L}0-9\.-])(?i)college van (B en W)(?![{L}0-9]))", "Burgemeester en Wethouders"),

      // "M/S Rotterdam", "gem. Utrecht", "gem. 5", "loc. Breda", "& Co"
      group1(R"((?<![{L}0-9\.,])([Mm]/[Ss]) [{U}][{l}0-9]+(?![{L}0-9]))", "MS"),
      whole(R"((?<![{L}0-9\.,])[Gg]em\. ([{U}][{l}0-9]+)(?![{L}0-9]))", R"(Gemeente \1)"),
      whole(R"((?<![{L}0-9\.,])[Gg]em\.(?![{L}0-9]))", "gemiddeld"),
      whole(R"((?<![{L}0-9\.,])[Ll]oc\. ([{U}][{l}0-9]+)(?![{L}0-9]))", R"(Locatie \1)"),
      whole(R"((?<![{L}0-9\.-])& Co(?![{L}]))", "en CO"),
      group1(R"((?<![{L}0-9\.-])[{L}]+ / (-)[{L}]+(?![{L}0-9]))", ""),
  };
  return language.run<rules>(std::move(text));
}

// A colon splits off an ending after any letters or digits, but without a colon at least two
// capitals must come first. "CDs" becomes "CD COLONTAGG s" this way, provided that the ending
// passes the "word ending" lookup.
Speechtext read_endings_and_ranges(const LanguageRules& language, Speechtext text) {
  // Some rules feed later ones. "tussen 10-20€" first becomes "tussen 10 tot 20 €" and only then
  // "tussen 10 en 20 €". "10.30u" becomes "10.30 uur" and then "10:30"; the word "uur" is dropped
  // because read_clock in the time step writes it again.
  static constexpr Rule rules[] = {
      // "pc:s", "CDs", "art. II-3", "'98-'99"
      groups("(?<![{L}0-9])([{L}0-9]+)(:)([{l}]+)(?![{L}0-9])", {2, " COLONTAGG "}).if_key("word ending", 3),
      groups("(?<![{L}0-9])([{U}]{2,})(:?)([{l}]+)(?![{L}0-9])", {2, " COLONTAGG "}).if_key("word ending", 3),
      group1(R"((?<![{L}0-9\.,])(?i)art\. [XVI]{1,3}(-)[0-9]+(?![{L}0-9]))", " "),
      whole(R"((?<![{L}0-9\.-])'([0-9]+-)'([0-9]+)(?![{L}0-9]))", R"(\1\2)"),
      group1(R"([0-9][0-9]\.[0-9][0-9](u)(?![{L}0-9]))", " uur"),

      // "€10-20", "10-20€", "10.30-11.45", "10.30u"
      whole(R"(({K:currDict})([0-9]+([0-9,\.]+)?)(-| tot )([0-9]+([0-9,\.]+)?)\b)", R"(\2 tot \5 \1)"),
      whole(R"(\b([0-9]+([0-9,\.]+)?)(-| tot )([0-9]+([0-9,\.]+)?)({K:currDict}))", R"(\1 tot \4 \6)"),
      whole(R"((?i)(?<![{L}])(tussen [0-9][0-9,\.]*) tot (?=[0-9]))", R"(\1 en )"),
      visit(
          R"((?<![{L}0-9\$£€¥-])(([1-9]|0[1-9]|1[0-9]|2[0-4])([\.:])([0-5][0-9])(-| - | tot | uur tot | en )([1-9]|0[1-9]|1[0-9]|2[0-4])\3([0-5][0-9]))(?:uur)?(?![{L}0-9\$£€¥-]))",
          read_time_range)
          .when(runs_forward),
      whole(R"((?<![{L}])([1-9]|0[1-9]|1[0-9]|2[0-4])\.([0-5][0-9])(u| u|uur| uur)(?![{L}0-9]))", R"(\1:\2)"),

      // "3de", "22e", "65+ers", "A4-formaat", "5miljoen", "2x3 meter"
      whole(R"((?<![{L}])(\d+):?(de|ste)(?![{L}0-9]))", R"(\1 COLONTAGG e)"),
      whole(R"((?<![{L}])(\d+):?(es?)(?![{L}0-9]))", R"(\1 COLONTAGG \2)"),
      group1(R"([0-9](\+\'?)[a-z]{1,3}(?![{L}0-9]))", " pluss"),
      whole(R"((?<![{L}])([{L}]+)(\d{1,4}-[{l}]+)(?![{L}0-9]))", R"(\1 HYPHENSIGN \2)"),
      whole("(?i)([0-9])(honderd|duizend|miljoen|miljard|biljoen|triljoen)", R"(\1 \2)"),
      whole(
          R"((?i)\b([\d\.,]+)(?:x| x )([\d\.,]+)(?= ?(?:meter|vierkante|kubiek|[dckm]m?\b|decimeter|centimeter|kilometer|millimeter)))",
          R"(\1 bij \2)"),
      whole(R"((?<![{L}0-9])(?i)(?<=afmetingen )([\d\.,]+)(?:x| x )([\d\.,]+)(?![{L}0-9]))", R"(\1 bij \2)"),
  };
  return read_exponents(language, language.run<rules>(std::move(text)), " verhoogd tot ");
}

}  // namespace

Speechtext normalizer_nl::expand_special_abbreviations(Speechtext text) const {
  // read_names has to come first: it turns "St" before a capitalised word into "Sint", whereas the
  // pattern handed over here knows only the reading "Street".
  text = read_dot_abbreviations(*this, read_names(*this, std::move(text)), "[Ss]t", "Street");
  return read_endings_and_ranges(*this, std::move(text));
}

}  // namespace vxtts
