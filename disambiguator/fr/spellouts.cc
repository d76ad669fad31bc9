#include "disambiguator/spellouts.h"

#include "disambiguator/english_words.h"
#include "disambiguator/fr/disambiguator_fr.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

bool is_in_address(const Hit& hit) {
  return hit.has_role(1, url_token);
}
bool begins_foreign(const Hit& hit) {
  return begins_no_word(hit, "WZX");
}
bool ends_foreign(const Hit& hit) {
  return ends_no_word(hit, "W");
}

void spell_letter(Hit& hit) {
  if (hit.has_role(1, forced_spellout)) return;
  if (hit.has_role(1, url_token)) {
    hit.tag(1, "tavriltags:URLTOKEN,SPELLOUT", true);
  } else if (!hit.has_role(1, english_word)) {
    hit.tag(1, spellout, true);
  }
}

}  // namespace

Speechtext disambiguator_fr::resolve_compound_verbs_and_spellouts(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("B", word_start),
      define("E", word_end),
      define("CONSONANT", "[QWRTPSDFGHJKLZXCVBNMÇ]"),
      define("VOWEL", "[AÂÀÊÉÈËÎÏÔÛÙOUEIÆŒ]"),
      define("ENDING", "(:[a-z]+|'s)?"),

      // "exemple point fr"
      tag("{B}(?i)([{L}0-9'’/_-]+)( +{W:dot} *) *([a-z]{2,5}){E}", url_token),
      visit("{B}(?i)({W:dot}) ({K:topspelleddomainset}){E}", spell_out_domain),
      tag("(?<![{L}Ά-ϼ0-9/-])([Ά-ϼ]):?(?!([{L}Ά-ϼ0-9/_-]|[:'’][{L}Ά-ϼ]))", spellout).overwrite(),
      whole(" +", " "),

      // Consonants alone, vowels alone, two of the same capital, "EUR"
      tag(R"((?<![{L}0-9/'’,\.;:-])([A-Z][A-Z]) ISO{E})", spellout).overwrite(),
      visit(
          R"((?<![{L}0-9'’\.;:-])(?i)(([QWRTPSDFGHJKLZXCVBNMÇ0-9]{2,}|[AÂÀÊÉÈËÎÏÔÛÙOUEIÆŒ0-9]{3,}){ENDING}):?{E})",
          spell_out_letters),
      tag(R"((?<![{L}0-9/'’-])((([{U}])\3[{U}]*){ENDING}):?{E})", spellout).overwrite(),
      tag("(?<![{L}0-9/'’-])(({VOWEL}{VOWEL}[{U}]){ENDING}):?(?![{L}0-9'’-])", spellout).overwrite(),

      // Long runs of consonants or vowels
      tag("(?<![{L}0-9'’-])(?i)({CONSONANT}{5,}{VOWEL}[{L}0-9]*)", spellout).overwrite(),
      tag("(?i)([{L}0-9]*{VOWEL}{CONSONANT}{6,})(?![{L}0-9'’-])", spellout).overwrite(),
      tag("(?<![{L}0-9'’-])(?i)({VOWEL}{4,}{CONSONANT}[{L}0-9]*)", spellout).overwrite(),
      tag("(?i)([{L}0-9]*{CONSONANT}{VOWEL}{5,})(?![{L}0-9'’-])", spellout).overwrite(),

      // Consonants that begin or end no word. Small letters are looked at only in addresses.
      define("BEGINNING", "((({CONSONANT}{2,})[AÂÀÊÉÈËÎÏÔÛÙOUEIÆŒY]+[{U}]*){ENDING}):?{E}"),
      define("END", "(([{U}]*{VOWEL}+({CONSONANT}{2,})){ENDING}):?{E}"),
      visit("{B}{BEGINNING}", spell_out).when(begins_foreign),
      visit("{B}(?i){BEGINNING}", spell_out).when(wordtests::both<is_in_address, begins_foreign>),
      visit("(?<![{L}0-9/’_-]){END}", spell_out).when(ends_foreign),
      visit("(?<![{L}0-9/’_-])(?i){END}", spell_out).when(wordtests::both<is_in_address, ends_foreign>),
      tag("(?<![{L}0-9/’_-])([{U}]*{VOWEL}+W{ENDING}):?{E}", spellout).overwrite(),
  };
  return run<rules>(std::move(text));
}

Speechtext disambiguator_fr::finalize_word_tags(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("E", word_end),
      visit(R"((?<![{L}0-9/'’,\.;:-])(?i)(([{L}])(:[a-z]+|'s)?):?{E})", spell_letter).if_key("word alpha", 2),
      // What a lexicon has is a word after all.
      visit(R"((?<![{L}0-9/',\.;:-])(([{L}]+)(:[a-z]+|'s)?:?){E})", settle_spellout),
      tag("(?<![{L}0-9'’/_-])(({K:initset})(:[a-z]+|'s)?):?{E}", forced_spellout).overwrite(),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
