/*
 * Settles how Dutch words with several readings are spoken, by tagging them with a word class or a
 * stress that follows from the words around them. Two stages do this with tables whose rows apply
 * from top to bottom. A row without overwrite() leaves an earlier decision alone, so special cases
 * stand above general ones, and a row with it refines or replaces what is there. Some rows also
 * ask for the word class of a neighbour. A few change the spelling instead of the tags:
 * "een-na-laatste" becomes "één-na-laatste".
 */
#include "disambiguator/nl/disambiguator_nl.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

// Replaces a word by its form without accents, but only if the full lexicon has that form: "dóór"
// is tried as "door". If the lexicon lacks it, nothing is put back and the accented word stays as
// it was. The row that calls this has already made sure that the accented form is not in the
// lexicon, so words that own their accent never get here.
void drop_accents(Hit& hit) {
  // Only acute and grave accents are removed. A circumflex or diaeresis belongs to the spelling
  // and stays, as in "crêpe".
  static constexpr Rule rules[] = {whole("[áà]", "a"), whole("[éè]", "e"), whole("[óò]", "o"),
                                   whole("[úù]", "u"), whole("[íì]", "i")};
  Speechtext word = hit.in().run<rules>(hit.speech(1));
  if (hit.in().dict("word full").contains(word.text())) hit.put(1, std::move(word));
}

}  // namespace

// Of two rules that fit a word, the first decides.
Speechtext disambiguator_nl::disambiguate_homographs(Speechtext text) const {
  // Parts of a tag string between "|" go to the groups in order, and an empty part leaves its
  // group untouched: "|tavriltags:NN2" tags only the second. Order matters for pairs such as "De
  // With", a name, which must come before the row that makes any other "with" English; "het lover"
  // and "lover" work the same way. "band" is a noun when a music word stands at most four words
  // away: "band geeft vanavond een concert" has three between and fits.
  static constexpr Rule rules[] = {
      // Names, and "het" and "er" with stress
      tag("(?<![{L}0-9'/_-])(Jet)(?!([{L}0-9/_-]|[:'][{L}]))", "tavriltags:PM"),
      tag("(?<= )(Ge|Job|Helen)(?![/{L}0-9'-])", "tavriltags:PM"),
      tag("(?<![{L}])(Erna) ([{U}][{l}]+)(?![{L}0-9])", "tavriltags:PM").overwrite().when([](const Hit& hit) {
        // Group 2 is the capitalised word after "Erna". It is only evidence: when it passes as a
        // name, group 1 alone gets the tag.
        return is_name(hit, 2);
      }),
      tag("(?<![{L}0-9'-])(Het)(?![/{L}0-9'-])", "tavriltags:DT2"),
      tag("(?<=[,;!:] )(het)(?![/{L}0-9'-])", "tavriltags:DT2"),
      tag("(?<![{L}])(?i)(het)(?![{L}0-9])", "tavriltags:PS,DT2").overwrite().when([](const Hit& hit) {
        // A "het" that already carries PS gets DT2 beside it. The new tag repeats PS because it
        // overwrites the old one, and the stress would be lost otherwise.
        return hit.has_role(1, "tavriltags:PS");
      }),
      tag(R"((?:\n|\A|^|! |\? |\. |: |; |, |["'\(\{\[])(?:En )(er)(?![/{L}0-9'-]))", "tavriltags:PS,PN2"),
      tag("(?<![{L}0-9'-])(Er)(?![/{L}0-9'-])", "tavriltags:PS,PN2"),
      tag("(?<=[,;!:] )(er)(?![/{L}0-9'-])", "tavriltags:PS,PN2"),
      tag("(?<![{L}])(?i)(er)(?![{L}0-9])", "tavriltags:PS,PN2").overwrite().when([](const Hit& hit) {
        // Same as for "het", with PN2 as the added class.
        return hit.has_role(1, "tavriltags:PS");
      }),

      // "de facto", "zijn of haar", "De With", "het appel", "de rock band"
      tag(R"((?<![/{L}0-9-])(?i)(zoal)(?=[\)\]\}!\?\.,;:]|\z|\n|$))", "tavriltags:AB2"),
      tag("(?<![/{L}0-9-])(?i)(de) (dato|facto|jure)(?![{L}0-9/_-])", "tavriltags:PP"),
      tag("(?<![/{L}0-9-])(?i)(zijn|hem) (?:of) (haar)(?![{L}0-9/_-])", "tavriltags:PS|tavriltags:PS"),
      tag("(?<![/{L}0-9-])(?i)(?:ter) (perse)(?![{L}0-9/_-])", "tavriltags:NN"),
      tag("(?<![/{L}0-9-])(?i)(?:de )(With)(?![{L}0-9/_-])", "tavriltags:PM"),
      tag("(?<![/{L}0-9-])(?i)(with)(?![{L}0-9/_-])", "tavriltags:lang_en"),
      tag("(?<![/{L}0-9-])(?i)(?:het|t|dit|dat) (appel)(?![{L}0-9/_-])", "tavriltags:NN2"),
      tag("(?<![/{L}0-9-])(?i)(?:het|t|dit|dat) ([{L}]+) (appel)(?!([{L}0-9/_-]|[:'][{L}]))",
          "|tavriltags:NN2")
          .overwrite()
          .when([](const Hit& hit) { return first_tag_is(hit, 1, "JJ"); }),
      tag("(?<![/{L}0-9-])(?i)([{L}]+isch) (appel)(?!([{L}0-9/_-]|[:'][{L}]))", "|tavriltags:NN2")
          .overwrite()
          .when([](const Hit& hit) { return first_tag_is(hit, 1, "JJ"); }),
      tag("(?<![/{L}0-9-])(?i)(?:iets|wat) (sterkers)(?![{L}0-9/_-])", "tavriltags:JJ"),
      tag("(?<![/{L}0-9-])(band) [{U}][{l}]+(?![{L}0-9/_-])", "tavriltags:NN2"),
      tag("(?<![/"
          "{L}0-9-])(?i)(cover|steel|samba|country|hardcore|party|soul|drum|pop|show|electric|guitar|reggae|"
          "punk|rock|metal) (band)(?![{L}0-9/_-])",
          "|tavriltags:NN2"),
      tag(R"((?<![{L}\.0-9\:-])(?i)(band)(([^/{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,4})([{L}0-9]*concert|optreden|trad op|treedt op|drummer|zanger|zangeres|gitarist))(?![/{L}0-9]))",
          "tavriltags:NN2"),
      tag(R"((?<![{L}\.0-9\:-])(?i)(?:(?:[{L}0-9]*concert|optreden|trad op|treedt op|drummer|zanger|zangeres|gitarist)(?:[^{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,4}))(band)(?![/{L}0-9]))",
          "tavriltags:NN2"),
      tag("(?<![/{L}0-9-])(?i)(?:het |'t )(([a-z]{5,})?lover)(?![{L}0-9/_-])", "tavriltags:NN2"),
      tag("(?<![/{L}0-9-])(?i)(het |'t )([{L}]+) (([a-z]{5,})?lover)(?!([{L}0-9/_-]|[:'][{L}]))",
          "||tavriltags:NN2")
          .overwrite()
          .when([](const Hit& hit) { return first_tag_is(hit, 2, "JJ"); }),
      tag("(?<![/{L}0-9-])(?i)(lover)(?![{L}0-9/_-])", "tavriltags:lang_en"),
      whole(R"((?<![/{L}0-9-])([Tt])(\.a\.v\.)( ([{U}\.]+ )?[{U}][{l}]+)(?![{L}0-9/_-]))",
            R"(\1er attentie van\3)"),

      // "een van de", "de een", "op een na", "nummer een"
      tag("(?<![/{L}0-9-])(?i)(een) van "
          "(?:di?e|deze|mijn|zijn|haar|jouw|onze|m'n|z'n|d'r|je|ons|hen|hun|ze|beiden)(?![{L}0-9/_-])",
          "tavriltags:RG"),
      tag("(?<![/{L}0-9-])(?i)(een) (?:of|twee drie|en ander|en al|op "
          "de|miljoen|duizend|hondert|de)(?![{L}0-9/_-])",
          "tavriltags:RG"),
      tag("(?<![/{L}0-9-])(?i)in (een) keer(?![{L}0-9/_-])", "tavriltags:RG"),
      tag("(?<![/{L}0-9-])(?i)het (een) of het ander(?![{L}0-9/_-])", "tavriltags:RG"),
      tag("(?<![/{L}0-9-])(?i)de (een)(?![{L}0-9/_-])", "tavriltags:RG"),
      tag("(?<![/{L}0-9-])(?i)op (een) na(?![{L}0-9/_-])", "tavriltags:RG"),
      tag("(?<![/{L}0-9-])(?i)(?:de|het) (een) ([{l}]+)(?!([{L}0-9/_-]|[:'][{L}]))", "tavriltags:RG")
          .overwrite()
          .when([](const Hit& hit) { return first_tag_is(hit, 2, "VB"); }),
      tag("(?<![/{L}0-9-])(?i)(?:nummer|punt|stap|komma) (een)(?![{L}0-9/_-])", "tavriltags:RG"),
      whole("(?<![/{L}0-9-])(?i)een(-na-laatste)(?![{L}0-9/_-])", R"(één\1)"),
      whole("(?<![/{L}0-9-])(?i)(duizend-en-)een(?![{L}0-9/_-])", R"(\1één)"),

      // "wél" is "wel" where the lexicon lacks the accent.
      visit("(?<![/{L}0-9-])((?:[{L}]+)[áàéèóòúùíì]+(?:[{L}]*)|(?:[{L}]*)[áàéèóòúùíì]+(?:[{L}]+))(?!([{L}0-9/"
            "_-]|[:'][{L}]))",
            drop_accents)
          .when([](const Hit& hit) { return !hit.is_key("word full", 1); }),

      // "hij overwegen", "het overwegen", "een layout"
      define("HOM_WORDS",
             "aanschouw|aanschouwen|bezie|bezien|brille|crashes|crêpe|doortrapten|herbouwen|herdrukken|"
             "hertrouwen|kantelen|layout|martelen|misbruiken|onderbouwen|onderbraken|onderdrukken|ondergraaf|"
             "ondergraven|onderrichten|onderwijzen|onderzoeken|overbruggen|overbrug|overhaal|overlappen|"
             "overspelen|overtreden|overvallen|overwegen|puts|rappen|rapten|rapte|regent|shuffle|skaten|"
             "sponsoren|stelpen|verbouwen|verkopen|vis|vooropzet|weerschijnen|zaaiden|beken|gourmet|mort|"
             "plannen"),
      tag("(?<![{L}0-9'/_-])(?i)({HOM_WORDS}) ([{L}]+)(?!([{L}0-9/_-]|[:'][{L}]))", "tavriltags:VB")
          .when([](const Hit& hit) { return first_tag_is(hit, 2, "NN"); }),
      tag("(?<![{L}0-9'/_-])(?i)([{L}]+) ({HOM_WORDS})(?!([{L}0-9/_-]|[:'][{L}]))", "|tavriltags:VB")
          .when([](const Hit& hit) { return first_tag_is(hit, 1, "NN"); }),
      tag("(?<![{L}0-9'/_-])(?i)([{L}]+) ({HOM_WORDS})(?!([{L}0-9/_-]|[:'][{L}]))", "|tavriltags:NN")
          .when([](const Hit& hit) { return first_tag_is(hit, 1, "(JJ|DT)"); }),
      tag("(?<![{L}0-9'/_-])(?i)({HOM_WORDS}) ([{L}]+)(?!([{L}0-9/_-]|[:'][{L}]))", "tavriltags:NN")
          .when([](const Hit& hit) { return first_tag_is(hit, 2, "VB"); }),
      tag("(?<![{L}0-9'/_-])(?i)(?:het|dat|te) ({HOM_WORDS})(?!([{L}0-9/_-]|[:'][{L}]))", "tavriltags:VB"),
      tag("(?<![{L}0-9'/_-])(?i)ik (beken)(?!([{L}0-9/_-]|[:'][{L}]))", "tavriltags:VB"),
  };
  // The HOM_WORDS rows don't overwrite, so their order ranks the evidence. A noun on either side
  // makes the word a verb; failing that, an adjective or determiner before it, or else a verb
  // after it, makes it a noun. In "de plannen mislukken" the verb after "plannen" and the
  // determiner before it rule out the first two rows, and the third tags it NN. The rows for
  // "het", "dat", "te" and "ik" only get what is left.
  return run<rules>(std::move(text));
}

// Tags compound numerals and a few words whose stress depends on what follows. "eenentwintig" fits
// the first row as "een", "en" and "twintig", and gets RG2 only if a noun or another numeral comes
// next. In "het kan voorkomen worden" the verb first gets VB2 from "het kan", and the next row
// overwrites it with VB1 because of "worden".
Speechtext disambiguator_nl::mark_stress(Speechtext text) const {
  static constexpr Rule rules[] = {
      // "eenentwintig boeken"
      define("E", word_end),
      tag("(?<![/{L}0-9-])(?i)((?:{V:numDict})[ëe]n(?:{V:numDict})(?:de|ste)?) ([{L}]+){E}", "tavriltags:RG2")
          .overwrite()
          .when(
              [](const Hit& hit) { return first_tag_is(hit, 2, "NN") || hit.has_role(2, "tavriltags:RG"); }),
      tag("(?<![/{L}0-9-])(?i)(een){E}", "tavriltags:RG").overwrite().when([](const Hit& hit) {
        // This concerns an "een" that had RG2 before this stage. The row above can't have given
        // it, as it needs two numerals joined by "en".
        return hit.has_role(1, "tavriltags:RG2");
      }),

      // "het kan voorkomen", "voorkomen worden", "waarom?"
      tag("(?<![/{L}0-9-])(?i)(?:ook|soms|vaak|vaker|het kan) (voorkomen)(?![{L}0-9/_-])", "tavriltags:VB2"),
      tag("(?<![/{L}0-9-])(?i)(voorkomen) (?:worden|wordt)(?![{L}0-9/_-])", "tavriltags:VB1").overwrite(),
      tag(R"((?<![/{L}0-9-])(?i)(waarom)(?=[\)\]\}!\?\.,;:]|\z|\n|$))", "tavriltags:AB2"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
