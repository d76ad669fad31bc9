/*
 * Decides which words of a Dutch text are read as French or English, and gives some of them back
 * to Dutch. The text passes four steps in a fixed order: the French rules, a few English ones, the
 * search for runs of English words, and the Dutch table, which has the last word. Each step leaves
 * its findings as tags on the words, where later steps can test or overwrite them. Fixed phrases
 * are matched as they stand, while looser patterns also need evidence from the lexicons.
 */
#include "disambiguator/english_words.h"
#include "disambiguator/nl/disambiguator_nl.h"
#include "disambiguator/spellouts.h"

namespace vxtts {
namespace {

constexpr char french_word[] = "tavriltags:lang_fr";

// A word that is to be spelled, or is already marked as native, must not turn French. Only the
// rows with a when() ask this; fixed phrases such as "art deco" and the single word "sans" don't.
bool is_decided(const Hit& hit, int word) {
  return hit.has_role(word, spellout) || hit.has_role(word, forced_spellout) ||
         hit.has_role(word, native_word);
}

// Whether the homograph stands beside two French words.
template <int homograph, int one, int other>
bool is_among_french(const Hit& hit) {
  // The arguments are group numbers, so one test serves all three places of the homograph: <2, 1,
  // 3> has it in the middle, with groups 1 and 3 as its neighbours.
  return hit.is_key("word lang_fr", one) && hit.is_key("word lang_fr", other) && !is_decided(hit, homograph);
}

Speechtext tag_french(const LanguageRules& language, Speechtext text) {
  static constexpr Rule rules[] = {
      define("B", "(?<![/{L}0-9-])(?i)"),
      define("E", "(?![{L}0-9/_-])"),
      define("WORD", "([{L}]{4,})"),
      define("END", "(?!([{L}0-9/_-]|[:'][{L}]))"),
      tag("{B}(alliance) d'amitié{E}", french_word).overwrite(),
      tag("{B}(piece) de (resistance){E}", "tavriltags:lang_fr|tavriltags:lang_fr"),
      tag("{B}Louis (seize){E}", french_word),
      tag("{B}(art)(?: nouveau| deco| brut){E}", french_word),
      tag("{B}{WORD} ({K:homographSetNLFR}) {WORD}{END}", "|tavriltags:lang_fr")
          .overwrite()
          .when(is_among_french<2, 1, 3>),
      tag("{B}{WORD} {WORD} ({K:homographSetNLFR}){END}", "||tavriltags:lang_fr")
          .overwrite()
          .when(is_among_french<3, 1, 2>),
      tag("{B}({K:homographSetNLFR}) {WORD} {WORD}{END}", french_word)
          .overwrite()
          .when(is_among_french<1, 2, 3>),
      tag("{B}([{L}]+){END}", french_word).overwrite().when([](const Hit& hit) {
        // A word that both the French and the English list have, but not the full lexicon, becomes
        // French here, before the search for English runs sees it.
        return hit.is_key("word lang_fr", 1) && hit.is_key("word lang_en", 1) &&
               !hit.is_key("word full", 1) && !is_decided(hit, 1);
      }),
      tag("{B}(sans){E}", french_word).overwrite(),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace

Speechtext disambiguator_nl::disambiguate_multilingual_homographs(Speechtext text) const {
  // "email" counts as English near a spoken address, with at most six words between them: in
  // "email naar jan punt nl" only "naar" stands between it and "jan punt nl".
  static constexpr Rule english[] = {
      define("B", word_start),
      define("E", "(?![{L}0-9/_-])"),
      tag("{B}(Made) in Brabant{E}", native_word),
      tag("{B}([Mm]ade) in [{U}][{l}]+{E}", english_word),
      tag("{B}(jet){E}", english_word).overwrite(),
      tag(R"((?<![{L}\.0-9\:-])(?i)(email)(([^{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6})(?:[{L}]+ (?:et|punt) [{L}]+))(?![/{L}0-9]))",
          english_word)
          .overwrite(),
      tag(R"((?<![{L}\.0-9\:-])(?i)(?:(?:[{L}]+ (?:et|punt) [{L}]+)(?:[^{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,6}))(email)(?![/{L}0-9]))",
          english_word)
          .overwrite(),
      tag("{B}(?i)(?:ms|microsoft) (word){E}", english_word),
  };
  // In the long list "place to be" has to stand before "place". The shorter one would also fit
  // there, since a space may follow it, and "to be" would be left out.
  static constexpr Rule dutch[] = {
      define("B", word_start),
      define("E", "(?![{L}0-9/_-])"),
      tag("{B}(dan){E}", native_word).overwrite(),
      tag("{B}([Vv]an den [{U}][{l}]+){E}", native_word).overwrite(),
      tag("{B}(?i)(van den){E}", native_word).overwrite(),
      tag("{B}[Vv]an (nature){E}", "tavriltags:NN2").overwrite(),
      tag("{B}(?i)(dies) natalis{E}", "tavriltags:FOR,lang_native").overwrite(),
      tag("(?<![/"
          "{L}0-9-])(?i)(brake|confuse|finance|fine|hers|invite|legend|lurk|minor|more|poor|prime|seven|"
          "smoke|strange|stroke|tone|upper|without|Cyrille|lovers|prince Charles|prins "
          "Charles|images|icon|franchise|tablet|wrong|main|once|pain|place to "
          "be|place|plain|plume|question|lion|terrible|new orleans|i am|Paul Simon|Simon and Garfunkel|Simon "
          "& Garfunkel|Art Garfunkel|golden oldies|golden years?|golden girls?|Lee Towers|David "
          "Bowie|Vertigo tour|George Michael|George Baker|last minute|King Arthur|Lady Di|Princess "
          "Di|prinses Di|passion of Christ|piece of cake|art scene|art gallery|holes|google maps|book of "
          "records|coverage ratio|leverage ratio|funding ratio|mad dog|meet and greet|meet en "
          "greet|celebrity branding|late night|social media|of a kind|made in|golden age|Secure "
          "Socket|warming up|tennis leg|cystic fibrosis|Postgraduate School of|School of Nursing|brute "
          "force|walk of fame|dress red day|the)(?![{L}0-9/_-])",
          english_word)
          .overwrite(),
      tag("{B}(guy){E}", english_word).overwrite(),
      tag("(?<= )(Jacks?){E}", english_word).overwrite(),
  };
  text = run<english>(tag_french(*this, std::move(text)));
  // The Dutch table must come after tag_english_runs. All its rows overwrite, so "dan" turns
  // native again even where a run has made it English.
  return run<dutch>(tag_english_runs(*this, std::move(text), "AaI"));
}

}  // namespace vxtts
