/*
 * Marks what French, Italian and Spanish texts spell letter by letter, in three passes over the
 * text. mark_written_forms has to run before spell_out_odd_words, which looks at small letters
 * only in words that the first pass tagged as parts of an address. settle_spellouts comes last,
 * since it decides on the marks that the others left. The passes share no state but the tags in
 * the text, and the language's own letters come in as an argument.
 */
#include "disambiguator/romance/spellouts.h"

#include "disambiguator/english_words.h"
#include "disambiguator/spellouts.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

// Both the straight and the curved apostrophe continue a word. A colon does so only before a
// letter: "RAI:" ends at the colon, "RAI:n" doesn't.
constexpr char word_end[] = "(?!([{L}0-9/'’_-]|[:'’][{L}]))";

bool is_in_address(const Hit& hit) {
  return hit.has_role(1, url_token);
}
bool begins_foreign(const Hit& hit) {
  return begins_no_word(hit, "WZX");
}
bool ends_foreign(const Hit& hit) {
  return ends_no_word(hit, "W");
}

void split(Hit& hit) {
  static constexpr Rule rules[] = {whole("-", " "), whole("([{l}])([{U}])", R"(\1 \2)")};
  hit.put(1, hit.in().run<rules>(hit.speech(1)));
}

// A forced spellout is final and is left untouched. A letter in an address gets SPELLOUT beside
// its URLTOKEN, and an English one stays a word.
void spell_letter(Hit& hit) {
  if (hit.has_role(1, forced_spellout)) return;
  if (hit.has_role(1, url_token)) {
    hit.tag(1, "tavriltags:URLTOKEN,SPELLOUT", true);
  } else if (!hit.has_role(1, english_word)) {
    hit.tag(1, spellout, true);
  }
}

}  // namespace

Speechtext mark_written_forms(const LanguageRules& language, Speechtext text) {
  // In "ejemplo punto es" the address row tags only "ejemplo", and the next row handles "punto
  // es". The initialisms come last and overwrite, so "RAI" in an address is spelled too.
  static constexpr Rule rules[] = {
      define("B", "(?<![{L}0-9'’/_-])"),
      define("E", word_end),

      // "YouTube", "IT-DE"
      visit("{B}({K:wordsplitset})(?![{L}0-9/’:-])", split),
      whole("{B}({K:countrabrDict})-({K:countrabrDict})(?![{L}0-9/’:-])", R"(\1 \2)"),

      // "ejemplo punto es"
      tag("{B}(?i)([{L}0-9'’/_-]+)( +{W:dot} *) *([a-z]{2,5}){E}", url_token),
      visit("{B}(?i)({W:dot}) ({K:topspelleddomainset}){E}", spell_out_domain),

      // "RAI"
      tag("{B}(({K:initset})(:[a-z]+|'s)?):?{E}", forced_spellout).overwrite(),
  };
  return language.run<rules>(std::move(text));
}

Speechtext spell_out_odd_words(const LanguageRules& language, Speechtext text, rules::Fragments letters) {
  // CONSONANTS, CONSONANTS_ALONE and VOWELS hold mere fillers here; the letters passed to run()
  // take their place. In the row for doubled capitals, \3 repeats the first capital, so "AAB" fits
  // and "ABB" doesn't. A new group before it would shift that number.
  static constexpr Rule rules[] = {
      define("B", "(?<![{L}0-9'’/_-])"),
      define("E", word_end),
      define("CONSONANTS", "B"),
      define("CONSONANTS_ALONE", "B"),
      define("VOWELS", "A"),
      define("ENDING", "(:[a-z]+|'s)?"),

      tag("(?<![{L}Ά-ϼ0-9/-])([Ά-ϼ]):?(?!([{L}Ά-ϼ0-9/_-]|[:'’][{L}Ά-ϼ]))", spellout).overwrite(),
      whole(" +", " "),

      // Consonants alone, vowels alone, two of the same capital, "EUR"
      tag(R"((?<![{L}0-9/'’,\.;:-])([A-Z][A-Z]) ISO{E})", spellout).overwrite(),
      visit(R"((?<![{L}0-9'’\.;:-])(?i)(([{CONSONANTS_ALONE}0-9]{2,}|[{VOWELS}0-9]{3,}){ENDING}):?{E})",
            spell_out_letters),
      tag(R"((?<![{L}0-9/'’-])((([{U}])\3[{U}]*){ENDING}):?{E})", spellout).overwrite(),
      tag("(?<![{L}0-9/'’-])(([{VOWELS}][{VOWELS}][{U}]){ENDING}):?(?![{L}0-9'’-])", spellout).overwrite(),

      // Long runs of consonants or vowels
      tag("(?<![{L}0-9'’-])(?i)([{CONSONANTS}]{5,}[{VOWELS}][{L}0-9]*)", spellout).overwrite(),
      tag("(?i)([{L}0-9]*[{VOWELS}][{CONSONANTS}]{6,})(?![{L}0-9'’-])", spellout).overwrite(),
      tag("(?<![{L}0-9'’-])(?i)([{VOWELS}]{4,}[{CONSONANTS}][{L}0-9]*)", spellout).overwrite(),
      tag("(?i)([{L}0-9]*[{CONSONANTS}][{VOWELS}]{5,})(?![{L}0-9'’-])", spellout).overwrite(),

      // Consonants that begin or end no word. Small letters are looked at only in addresses.
      define("BEGINNING", "((([{CONSONANTS}]{2,})[{VOWELS}Y]+[{U}]*){ENDING}):?{E}"),
      define("END", "(([{U}]*[{VOWELS}]+([{CONSONANTS}]{2,})){ENDING}):?{E}"),
      visit("{B}{BEGINNING}", spell_out).when(begins_foreign),
      visit("{B}(?i){BEGINNING}", spell_out).when(wordtests::both<is_in_address, begins_foreign>),
      visit("(?<![{L}0-9/’_-]){END}", spell_out).when(ends_foreign),
      visit("(?<![{L}0-9/’_-])(?i){END}", spell_out).when(wordtests::both<is_in_address, ends_foreign>),
      tag("(?<![{L}0-9/’_-])([{U}]*[{VOWELS}]+W{ENDING}):?{E}", spellout).overwrite(),
  };
  return language.run<rules>(std::move(text), letters);
}

Speechtext settle_spellouts(const LanguageRules& language, Speechtext text) {
  // Group 2 is the letter without its ending, and group 1 is what gets tagged: for "b's" the list
  // is asked for "b", but the whole "b's" is marked.
  static constexpr Rule rules[] = {
      define("E", word_end),
      visit(R"((?<![{L}0-9/'’,\.;:-])(?i)(([{L}])(:[a-z]+|'s)?):?{E})", spell_letter).if_key("word alpha", 2),
      // What a lexicon has is a word after all.
      visit(R"((?<![{L}0-9/',\.;:-])(([{L}]+)(:[a-z]+|'s)?:?){E})", settle_spellout),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts
