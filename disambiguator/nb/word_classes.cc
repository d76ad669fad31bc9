/*
 * Chooses between two word classes for homographs by looking at the ending of the word and at its
 * neighbours up to three places away. Three tables cover the pairs noun or verb, noun or
 * adjective, and verb or adjective. Each row joins an ending, the class it gives and the
 * conditions that must hold together, with negative offsets for words before and positive ones for
 * words after. The text goes through the tables one after the other, and capitalised names are
 * handled last, on the result.
 */
#include "disambiguator/wordclasses.h"

#include "disambiguator/nb/disambiguator_nb.h"

namespace vxtts {

using namespace wordclasses;

// For each homograph, the nearest words come first, then those that are two and three words away.
Speechtext disambiguator_nb::read_word_classes(Speechtext text) const {
  // General rows stand below the narrow ones they would otherwise swallow: "te$" as a verb needs
  // just some word before it, so the noun rows for "en", genitives and adjectives have to stay
  // above it. The ending "ere?$" covers both "er" and "ere", and the lookbehind rows take the
  // endings not named in them. "på arbeidet" is a noun by the first row. In the two rows with an
  // empty ending, both JJ tests concern the same word, the first of the pair: offset 0 seen from
  // the verb, -1 seen from the noun.
  static constexpr Reading nouns_and_verbs[] = {
      // "til løpet", "små løper", "han løper"
      {"et$", NN, {is(-1, "at|når|for|på")}},
      {"et$", NN, {first(-1, "JJ"), is_not(-1, "var")}},
      {"ere?$", NN, {any(-1, "RG")}},
      {"ere?$", NN, {first(-1, "(VB|JJ)")}},
      {"ere?$", NN, {any(-1, "GEN")}},
      {"ere?$", NN, {any(-1, "PN"), ends(-1, "s")}},
      {"ere?$", NN, {is(-1, "dine|mine|sine|våre|noen|hvilke|slike|andre|annet")}},
      {"ere?$", VB, {is(-1, "å")}},
      {"ere?$", VB, {first(-1, "NN")}},
      {"ere?$", VB, {any(-1, "PN")}},
      {"a$", NN, {first(-1, "JJ")}},
      {"a$", VB, {first(-1, "NN"), is_not(-1, "disse")}},
      {"ed$", NN, {is(-1, "en|et|ett|denne|dette")}},
      {"ed$", NN, {any(-1, "GEN")}},
      {"ed$", NN, {first(-1, "JJ")}},
      {"te$", NN, {is(-1, "en|et|ett")}},
      {"te$", NN, {any(-1, "GEN")}},
      {"te$", NN, {first(-1, "JJ")}},
      {"te$", VB, {exists(-1)}},
      {"(?<!et|er|ere|a|ed|te)$", NN, {first(-1, "JJ")}},
      {"(?<!et|er|ere|a|ed|te)$", VB, {first(-1, "NN")}},

      // "arbeidet begynte", "løper fort"
      {"et$", NN, {first(1, "VB")}},
      {"et$", VB, {is(1, "at")}},
      {"ere?$", VB, {first(1, "AB")}},
      {"ere?$", NN, {first(1, "VB")}},
      {"a$", VB, {first(1, "NN")}},
      {"et?s$", VB, {first(1, "(PP|AB)")}},
      {"(?<!et|er|ere|a|es|ets)$", VB, {first(1, "NN")}},

      // "har ikke arbeidet", "mannen som arbeidet"
      {"et$",
       VB,
       {is(-2, "er|har|hadde|ha|var|ble|blir|bli|blitt"),
        is(-1, "ikke|nok|aldri|alltid|bare|også|derfor|altså|vært")}},
      {"et$", VB, {exists(-2), is(-1, "er|har|hadde|ha|var|ble|bli|blitt")}},
      {"et$", VB, {is(-1, "som"), first_not(-2, "JJ")}},
      {"et$", NN, {exists(-2), first(-1, "PP"), missing(1)}},
      {"et$", VB, {exists(-2), first(-1, "NN"), none(-1, "GEN"), missing(1)}},
      {"et$", NN, {is(-2, "dette"), first(-1, "JJ")}},
      {"et$", NN, {is(-1, "og|eller"), first(-2, "NN")}},
      {"et$", VB, {is(-1, "og|eller"), first(-2, "VB")}},
      {"ed$", NN, {is(-1, "som"), first(-2, "(VB|AB)")}},
      {"ed$", VB, {exists(-2)}},
      {"(?<!et|ed)$", VB, {is(-1, "og|eller"), first(-2, "VB")}},

      // "har arbeidet hardt", "i arbeidet med"
      {"et$", VB, {is(-1, "er|har|hadde|var|ble"), exists(1)}},
      {"et$", VB, {exists(-1), first(1, "AB"), is_not(1, "ikke|nok|aldri|alltid|bare|også")}},
      {"et$", NN, {first(-1, "(VB|PP)"), first_not(1, "NN")}},
      {"et$", VB, {first(1, "NN"), is_not(-1, "ett?")}},
      {"a$", NN, {is(-1, "disse"), is_not(1, "ikke")}},
      {"ets$", NN, {is_not(-1, "ett?"), first(1, "NN")}},
      {"ets$", VB, {is(-1, "har|hadde"), first_not(1, "NN")}},
      {"es$", NN, {is_not(-1, "e[ni]"), first(1, "NN")}},
      {"(?<!es)$", NN, {is(1, "ikke"), first(-1, "VB")}},
      {"(?<!es)$", VB, {is(1, "ikke"), exists(-1)}},

      // "arbeidet og livet", "løper som ikke"
      {"et$", VB, {first(1, "AB"), first_not(2, "VB")}},
      {"et$", NN, {is(1, "og|eller"), first(2, "NN")}},
      {"et$", VB, {is(1, "og|eller"), first(2, "VB")}},
      {"et$", NN, {missing(-1), first_not(1, "NN"), exists(2)}},
      {"ere?$", NN, {is(1, "som"), first(2, "VB")}},
      {"ere?$", NN, {is(1, "som"), is(2, "ikke")}},
      {"ere?$", VB, {first(1, "NN"), first_not(2, "VB")}},
      {"ere?$", VB, {any(1, "PN"), first_not(2, "VB")}},
      {"ere?$", NN, {first(2, "VB"), is_not(1, "og|eller")}},
      {"ere?$", NN, {any(2, "VB"), is(1, "som")}},
      {"(?<!et|er|ere)$", VB, {is(1, "ikke"), first_not(2, "VB")}},
      {"(?<!et|er|ere)$", NN, {is(1, "og|eller"), first(2, "NN")}},
      {"(?<!et|er|ere)$", VB, {is(1, "og|eller"), first(2, "VB")}},

      // Two homographs in a row are a verb and its noun.
      {"", VB, {exists(-1), homograph(1), none(0, "JJ")}},
      {"", NN, {exists(-2), homograph(-1), none(-1, "JJ")}},

      {"et$", VB, {first(-1, "(NN|PM|PN)"), first_not(2, "VB")}},
      {"et$", VB, {first(1, "(NN|PM|PN)"), first_not(3, "VB")}},
  };

  // Gives NN or JJ. Order matters for the genitive-like endings: "ens$" after "en" or "ei" and
  // "ets$" after "et" or "ett" are adjectives, and the row below them makes "e[nt]s$" a noun after
  // whatever other word precedes. At the start of a sentence that row cannot apply, so a later one
  // asks for a missing word before and an existing word after. Patterns such as "ett?" and
  // "dette?" make the last letter optional, so "ett?" covers "et" and "ett".
  static constexpr Reading nouns_and_adjectives[] = {
      // "det malt", "et malt", "en gullen"
      {"et$", NN, {first(-1, "JJ")}},
      {"et$", NN, {any(-1, "DEF")}},
      {"et$", NN, {is(-1, "dette?")}},
      {"et$", JJ, {is(-1, "ett?")}},
      {"et$", NN, {is_not(-1, "er|var"), missing(1)}},
      {"ens$", JJ, {is(-1, "e[ni]")}},
      {"ets$", JJ, {is(-1, "ett?")}},
      {"e[nt]s$", NN, {exists(-1)}},
      {"en$", NN, {is(-1, "denne")}},
      {"en$", NN, {first(-1, "JJ")}},

      {"et$", JJ, {first(1, "NN")}},
      {"et$", JJ, {any(1, "IND")}},
      {"et$", NN, {first(1, "(VB|PP)")}},
      {"e[nt]s$", NN, {missing(-1), exists(1)}},
      {"(?<!et|ens|ets)$", JJ, {first(1, "NN")}},
      {"(?<!et|ens|ets)$", NN, {first(1, "VB")}},

      {"et$", NN, {first(-1, "JJ"), is_not(-2, "er|har|hadde|var|ble")}},
      {"en$", JJ, {first(-2, "(NN|PM|PN)"), is_not(-2, "det"), is(-1, "er|var|blir|ble")}},
      {"en$", JJ, {is(-2, "å"), is(-1, "være|bli")}},
      {"en$", NN, {exists(-2), first(-1, "(VB|PP)")}},
      {"de$",
       NN,
       {is(-2, "en|et|ei|min|mitt|din|ditt|deres|vår|vårt|hennes|hans|dess|dennes|disses"), first(-1, "JJ")}},
      {"de$", NN, {exists(-2), missing(1)}},

      {"et$", JJ, {is(-1, "ett?"), first(1, "NN")}},
      {"e[nt]$", NN, {first(-1, "PP"), first_not(1, "NN")}},
      {"et$", JJ, {exists(-1), first(1, "NN")}},
      {"et$", NN, {exists(-1), first(1, "VB")}},
      {"en$", NN, {is_not(-1, "er|var|blir|ble"), is(1, "som")}},
      {"d$", NN, {any(-1, "GEN"), first_not(1, "NN")}},
      {"d$", NN, {first(-1, "JJ"), first_not(1, "NN")}},
      {"de$",
       NN,
       {is(-1, "en|et|ei|min|mitt|din|ditt|deres|vår|vårt|hennes|hans|dess|dennes|disses"),
        first_not(1, "NN")}},
  };

  // Several rows come in pairs that differ in their last condition, first_not(1, "NN") and then
  // none(1, "IND"). Together they give the verb unless the next word is a noun by its first tag
  // and also carries IND: "har kjent ham" meets the first row and "har kjent mannen" the second.
  // At the end, "den merkte varen kom" is an adjective because a verb stands two places on; with
  // another word there, the final row gives the verb. Punctuation can fill a neighbour position,
  // as the row with "[,;:]" relies on.
  static constexpr Reading verbs_and_adjectives[] = {
      // "han merkte", "er merkte", "mannen merkte"
      {"te$", VB, {is(-1, "jeg|du|han|hun|vi|de")}},
      {"[rn]e$", VB, {is(-1, "å")}},
      {"(te|re|ne)$", JJ, {first(-1, "VB")}},
      {"(te|re|ne)$", JJ, {is(-1, "er|var|blir|ble|blitt")}},
      {"(te|re|ne)$", VB, {first(-1, "NN"), none(-1, "GEN")}},
      {"te$", VB, {first(1, "(PN|AB)"), is_not(1, "som")}},
      {"te$", VB, {is(1, "jeg|du|han|hun|vi|de")}},
      {"te$", JJ, {is(1, "[,;:]")}},

      // "sprang og merkte", "har ikke kjent", "er malt"
      {"(te|nt|et)$", VB, {first(-2, "VB"), is(-1, "og")}},
      {"(te|nt|et)$", JJ, {first(-2, "JJ"), is(-1, "og")}},
      {"te$", VB, {none(-2, "VB"), is(-1, "som")}},
      {"nt$", VB, {exists(-2), is(-1, "hadde|har"), missing(1)}},
      {"nt$", VB, {is(-2, "hadde|har"), first(-1, "AB"), missing(1)}},
      {"et$", JJ, {exists(-2), is(-1, "er|var")}},

      // "har merkte varer", "har kjent ham", "en malt vegg"
      {"te$", JJ, {is(-1, "hadde|har"), first(1, "NN")}},
      {"nt$", VB, {is(-1, "hadde|har"), first_not(1, "NN")}},
      {"nt$", VB, {is(-1, "hadde|har"), none(1, "IND")}},
      {"et$", VB, {is(-1, "et|en|ett"), first(1, "NN"), none(1, "IND")}},
      {"es$", VB, {is(-1, "de[nt]"), first(1, "NN"), none(1, "IND")}},
      {"et$", VB, {is_not(-1, "et|en|ett"), first_not(1, "NN")}},
      {"et$", VB, {is_not(-1, "et|en|ett"), none(1, "IND")}},
      {"es$", VB, {is_not(-1, "de[nt]"), first_not(1, "NN")}},
      {"es$", VB, {is_not(-1, "de[nt]"), none(1, "IND")}},
      {"te$", VB, {first(2, "VB"), is(1, "og")}},
      {"te$", JJ, {first(2, "JJ"), is(1, "og")}},

      {"te$", JJ, {first(-2, "VB"), is(-1, "de[nt]?"), first(1, "NN")}},
      {"nt$", VB, {first(-2, "VB"), first(-1, "AB"), first_not(1, "NN")}},
      {"nt$", VB, {first(-2, "VB"), first(-1, "AB"), none(1, "IND")}},
      {"te$", JJ, {is(-1, "de[nt]?"), first(1, "NN"), first(2, "VB")}},
      {"te$", VB, {is(-1, "de[nt]?"), first(1, "NN"), exists(2)}},
  };

  // Each call moves the text in and takes back the result, so a later pass works on what the
  // earlier ones returned. The string selects the homographs and must agree with its table: the
  // noun and verb table yields just NN and VB, which would be the wrong choice for a word that is
  // either verb or adjective. Reordering the passes can change results, since conditions look at
  // the tags of neighbouring words.
  text = read_classes(*this, std::move(text), "word homoNV", nouns_and_verbs);
  text = read_classes(*this, std::move(text), "word homoNJ", nouns_and_adjectives);
  text = read_classes(*this, std::move(text), "word homoVJ", verbs_and_adjectives);
  return read_capitalised_names(std::move(text));
}

}  // namespace vxtts
