#include "disambiguator/wordclasses.h"

#include "disambiguator/da/disambiguator_da.h"

namespace vxtts {

using namespace wordclasses;

// For each homograph, the nearest words come first, then those that are two and three words away.
Speechtext disambiguator_da::read_word_classes(Speechtext text) const {
  static constexpr Reading nouns_and_verbs[] = {
      // "mine løber", "han løber", "at lade"
      {"er$", NN, {any(-1, "(RG|GEN)")}},
      {"er$", NN, {first(-1, "(VB|JJ)")}},
      {"er$", NN, {any(-1, "PN"), ends(-1, "s")}},
      {"er$", NN, {is(-1, "mine?|dine?|sine?|vore?|andre|disse")}},
      {"er$", VB, {first(-1, "NN")}},
      {"er$", VB, {any(-1, "(PN|PM)"), ends_not(-1, "s")}},
      {"[dlv]e$", VB, {is(-1, "at|vil|ville|skal|kunne")}},
      {"(?<!er|le|ve|de|ere|et)$", NN, {any(-1, "(RG|GEN)")}},
      {"(?<!er|le|ve|de|ere|et)$", NN, {first(-1, "JJ")}},
      {"(?<!er|le|ve|de|ere|et)$", NN, {any(-1, "PN"), ends(-1, "s")}},
      {"(?<!er|le|ve|de|ere|et)$", NN, {is(-1, "mine?|dine?|sine?|vore?|andre|hendes")}},
      {"(?<!er|le|ve|de|ere|et)$",
       VB,
       {first(-1, "NN"), ends_not(-1, "s"), is_not(-1, "mine?|dine?|sine?|vore?|andre|i")}},
      {"(?<!er|le|ve|de|ere|et)$",
       VB,
       {any(-1, "(PN|PM)"), ends_not(-1, "s"), is_not(-1, "mine?|dine?|sine?|vore?|andre|i")}},

      // "løber hurtigt"
      {"er$", VB, {first(1, "AB")}},
      {"er$", NN, {first(1, "VB")}},
      {"ere$", NN, {first(1, "VB"), missing(-1)}},

      // "gør som løber", "har arbejdet", "måske arbejdet", "at arbejde"
      {"er$", NN, {first(-2, "(VB|JJ)"), is(-1, "som")}},
      {"er$", VB, {first(-2, "NN"), is(-1, "som")}},
      {"et$", VB, {is(-1, "har|blev|bliver|blive|havde|er"), is_not(-2, "måske")}},
      {"et$", NN, {is(-1, "har|blev|bliver|blive|havde|er"), is(-2, "måske"), missing(-3)}},
      {"et$", NN, {is_not(-2, "har|blev|bliver|havde|er"), first(-2, "VB"), first(-1, "JJ")}},
      {"et$", NN, {exists(-2), is_not(-1, "har|blev|havde|er"), first(-1, "VB")}},
      {"(ere|le|de|ve)$", VB, {exists(-2), is(-1, "at|vil|ville|skal"), missing(1)}},
      {"(ere|le|de|ve)$", VB, {is(-2, "at|vil|ville|skal"), is(-1, "ikke|jeg|du|han|hun|vi|de|gerne")}},
      {"(ere|le|de|ve)$", VB, {is(-2, "at|vil|ville|skal"), first(-1, "NN"), ends_not(-1, "s")}},

      // "har arbejdet hårdt", "i arbejdet med", "at lade være"
      {"et$", VB, {is(-1, "har|blev|bliver|blive|havde|er"), is_not(1, "ikke|nok|aldri|altid|bare|også")}},
      {"et$", VB, {exists(-1), first(1, "AB"), is_not(1, "ikke|nok|aldri|altid|bare|også")}},
      {"et$", NN, {first(-1, "PP"), first_not(1, "NN")}},
      {"(ere|ve|de)$", VB, {is(-1, "at|vil|ville|skal"), first_not(1, "VB"), is_not(1, "ikke")}},
      {"[vd]e$", NN, {first(-1, "(NN|PN)"), ends(-1, "s"), first_not(1, "NN")}},
      {"[vd]e$", NN, {is(-1, "en|et|min|mit|din|dit|sin|sit|vor|vort"), first_not(1, "NN")}},

      // "løber og cykler"
      {"er$", VB, {first(1, "AB"), first_not(2, "VB")}},
      {"er$", NN, {is(1, "og|eller"), first(2, "NN")}},
      {"er$", NN, {is(1, "som"), first(2, "VB")}},
      {"er$", NN, {is(1, "som"), is(2, "ikke")}},
      {"er$", VB, {first(1, "NN"), first_not(2, "VB")}},
      {"er$", VB, {any(1, "PN"), first_not(2, "VB")}},
      {"er$", NN, {first(2, "VB"), is_not(1, "og|eller")}},
      {"er$", NN, {any(2, "VB"), is(1, "som")}},
      {"(?<!er|le|ve|de|ere|et)$", VB, {first(1, "AB"), first_not(2, "VB")}},

      // Two homographs in a row are a verb and its noun.
      {"", VB, {exists(-1), homograph(1), none(0, "JJ")}},
      {"", NN, {exists(-2), homograph(-1), none(-1, "JJ")}},

      {"et$", NN, {is_not(-3, "som"), is(-2, "måske"), first(-1, "VB")}},
      {"et$", VB, {is(-3, "som"), is(-2, "måske"), is(-1, "er|har|havde|blev|bliver")}},
  };

  static constexpr Reading nouns_and_adjectives[] = {
      {"et$", NN, {first(-1, "JJ")}},
      {"et$", NN, {any(-1, "DEF")}},
      {"et$", NN, {is_not(-1, "er|var"), missing(1)}},
      {"(en|de)$", NN, {first(-1, "JJ")}},
      {"en$", JJ, {is(-1, "e[tn]")}},

      {"e[tn]$", JJ, {first(1, "NN")}},
      {"e[tn]$", JJ, {any(1, "IND")}},
      {"(?<!et|en|de|s)$", JJ, {first(1, "NN")}},
      {"(?<!de)$", NN, {first(1, "(VB|PP)")}},
      {"(?<!de)$", NN, {is(1, "i")}},

      {"et$", NN, {first(-1, "JJ"), is_not(-2, "er|har|havde|var|blev")}},
      {"en$", JJ, {first(-2, "(NN|PM|PN)"), is_not(-2, "det"), is(-1, "er|var|bliver|blev")}},
      {"en$", JJ, {is(-2, "at"), is(-1, "være|blive")}},
      {"en$", NN, {exists(-2), first(-1, "(VB|PP)")}},
      {"en$", NN, {exists(-2), is(-1, "i|af")}},

      {"et$", JJ, {is(-1, "e[tn]"), first(1, "NN")}},
      {"e[tn]$", NN, {first(-1, "PP"), first_not(1, "NN")}},
      {"et$", NN, {is(-1, "i|af"), first_not(1, "NN")}},
      {"et$", JJ, {exists(-1), first(1, "NN")}},
      {"et$", NN, {exists(-1), first(1, "VB")}},
      {"en$", NN, {is_not(-1, "er|var|bliver|blev"), is(1, "som")}},
      {"(?<!et|en)$", NN, {is(-1, "e[nt]"), first_not(1, "NN")}},
  };

  static constexpr Reading verbs_and_adjectives[] = {
      {"(de|te|es)$", VB, {is(-1, "jeg|du|han|hun|vi")}},
      {"(de|te|es)$", JJ, {first(-1, "VB")}},
      {"(de|te|es)$", JJ, {is(-1, "var")}},
      {"(de|te|es)$", VB, {first(-1, "NN"), ends_not(-1, "s")}},
      {"t$", VB, {is(-1, "har|havde")}},
      {"(de|te|es)$", VB, {first(1, "(PN|AB)")}},
      {"(de|te|es)$", VB, {is(1, "hun|vi|i")}},

      {"[dt]e$", VB, {first(-2, "VB"), is(-1, "og")}},
      {"[dt]e$", JJ, {first(-2, "JJ"), is(-1, "og")}},
      {"[dt]e$", VB, {none(-2, "VB"), is(-1, "som")}},
      {"et$", VB, {first(-2, "(NN|PM|PN)"), is(-1, "har|havde")}},

      {"[dt]e$", JJ, {first(-1, "(RG|PP)"), first(1, "NN")}},
      {"[dt]e$", VB, {is(-1, "de|den|det|i"), first(1, "AB")}},
      {"t$", JJ, {is(-1, "en|et"), first(1, "NN")}},
      {"et$", VB, {is(-1, "har|havde"), first(1, "NN")}},
      {"(?<!de|te)$", VB, {ends(0, "e"), is(-1, "at"), first(1, "NN")}},

      {"[dt]e$", VB, {first(2, "VB"), is(1, "og")}},
      {"[dt]e$", JJ, {first(2, "JJ"), is(1, "og")}},
      {"e$", JJ, {first(2, "VB"), first(1, "NN")}},

      {"[dt]e$", JJ, {first(-2, "VB"), is(-1, "de[nt]?"), first(1, "NN")}},
      {"[dt]e$", JJ, {is(-1, "de[nt]?"), first(1, "NN"), first(2, "VB")}},
      {"[dt]e$", VB, {is(-1, "de[nt]?"), first(1, "NN"), exists(2)}},
  };

  text = read_classes(*this, std::move(text), "word homoNV", nouns_and_verbs);
  text = read_classes(*this, std::move(text), "word homoNJ", nouns_and_adjectives);
  text = read_classes(*this, std::move(text), "word homoVJ", verbs_and_adjectives);
  return read_capitalised_names(std::move(text));
}

}  // namespace vxtts
