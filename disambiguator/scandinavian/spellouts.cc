#include "disambiguator/spellouts.h"

#include "disambiguator/english_words.h"
#include "disambiguator/scandinavian/disambiguator_scandinavian.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

constexpr char foreign_letters[] = "QWZCX";

bool is_free(const Hit& hit) {
  return !hit.has_role(1, forced_spellout);
}
bool is_in_address(const Hit& hit) {
  return hit.has_role(1, url_token) && is_free(hit);
}
// A word that begins with a letter of other languages is one too.
bool begins_foreign(const Hit& hit) {
  return begins_no_word(hit, foreign_letters);
}
bool ends_foreign(const Hit& hit) {
  return ends_no_word(hit, foreign_letters);
}

// A letter that stands alone is read by its name, and keeps what was known of it.
void spell_letter(Hit& hit) {
  if (!is_free(hit)) return;
  if (hit.has_role(1, url_token)) {
    hit.tag(1, "tavriltags:URLTOKEN,SPELLOUT", true);
  } else if (hit.has_role(1, "tavriltags:PS")) {
    hit.tag(1, "tavriltags:PS,SPELLOUT", true);
  } else if (!hit.has_role(1, english_word) && !hit.has_role(1, "tavriltags:FULL")) {
    hit.tag(1, spellout, true);
  }
}

}  // namespace

Speechtext disambiguator_scandinavian::resolve_compound_verbs_and_spellouts(Speechtext text) const {
  return mark_spellouts(split_words(std::move(text)));
}

Speechtext disambiguator_scandinavian::mark_spellouts(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("B", word_start),
      define("E", word_end),
      define("CONSONANT", "[QWRTPSDFGHJKLZXCVBNM]"),
      define("VOWEL", "(?!)"),
      define("ONLY_VOWELS", "(?!)"),

      // "exempel punkt se"
      tag("{B}(?i)([{L}0-9'/_-]+)( +{W:dot} *) *([a-z]{2,5}){E}", url_token),
      visit("{B}(?i)({W:dot}) ({K:topspelleddomainset}){E}", spell_out_domain),

      tag("{B}(({K:initset})(:[a-z]+|'[a-z]+)?):?(?!([{L}0-9/_]|[:'-][{L}]))", forced_spellout).overwrite(),
      tag("(?<![{L}Ά-ϼ0-9/-])([Ά-ϼ]):?(?!([{L}Ά-ϼ0-9/_-]|[:'][{L}Ά-ϼ]))", spellout).overwrite(),
      whole(" +", " "),

      // Consonants alone, vowels alone, two capitals, two of the same capital, "EUR"
      tag(R"((?<![{L}0-9/',\.;:-])([A-Z][A-Z]) ISO{E})", spellout).overwrite(),
      visit(
          R"((?<![{L}0-9'\.;:-])(?i)(([QWRTPSDFGHJKLZXCVBNM0-9]{2,}|{ONLY_VOWELS})(:[a-z]+|'[a-z]+)?):?{E})",
          spell_out_letters),
      tag("(?<![{L}0-9'-])([{U}][{U}]):?{E}", spellout),
      tag(R"((?<![{L}0-9/'-])((([{U}])\3[{U}]*)(:[a-z]+|'[a-z]+)?):?{E})", spellout).overwrite(),
      tag("(?<![{L}0-9/'-])(({VOWEL}{VOWEL}[{U}])(:[a-z]+|'[a-z]+)?):?(?![{L}0-9'-])", spellout).overwrite(),

      // Long runs of consonants or vowels
      tag("(?<![{L}0-9'-])(?i)({CONSONANT}{5,}{VOWEL}[{L}0-9]*)", spellout).overwrite(),
      tag("(?i)([{L}0-9]*{VOWEL}{CONSONANT}{6,})(?![{L}0-9'-])", spellout).overwrite(),
      tag("(?<![{L}0-9'-])(?i)({VOWEL}{4,}{CONSONANT}[{L}0-9]*)", spellout).overwrite(),
      tag("(?i)([{L}0-9]*{CONSONANT}{VOWEL}{5,})(?![{L}0-9'-])", spellout).overwrite(),

      // Consonants that begin or end no word. Small letters are looked at only in addresses.
      visit("{B}((({CONSONANT}{2,}){VOWEL}+[{U}]*)(:[a-z]+|'[a-z]+)?):?{E}", spell_out)
          .when(wordtests::both<is_free, begins_foreign>),
      visit("{B}(?i)((({CONSONANT}{2,}){VOWEL}+[{U}]*)(:[a-z]+|'[a-z]+)?):?"
            "{E}",
            spell_out)
          .when(wordtests::both<is_in_address, begins_foreign>),
      visit("(?<![{L}0-9/"
            "_-])(([{U}]*{VOWEL}+({CONSONANT}{2,}))(:[a-z]+|'[a-z]+)?):?{E}",
            spell_out)
          .when(wordtests::both<is_free, ends_foreign>),
      visit("(?<![{L}0-9/"
            "_-])(?i)(([{U}]*{VOWEL}+({CONSONANT}{2,}))(:[a-z]+|'[a-z]+)?):"
            "?{E}",
            spell_out)
          .when(wordtests::both<is_in_address, ends_foreign>),
      tag("(?<![{L}0-9/_-])([{U}]*{VOWEL}+[QWZCX](:[a-z]+|'[a-z]+)?):?{E}", spellout).overwrite(),
  };
  return run<rules>(std::move(text), words());
}

Speechtext disambiguator_scandinavian::finalize_word_tags(Speechtext text) const {
  static constexpr Rule rules[] = {
      // What ends a phrase isn't shortened.
      unless_locale("^sv_"),
      tag(R"((?<![/{L}0-9-])([{L}]+)(?= \(|:|;|\.|,|!|\?|$))", "tavriltags:FULL"),
      end_if(),

      visit(R"((?<![{L}0-9/',\.;:-])(?i)(([{L}])(:[a-z]+|'[a-z]+)?):?(?!([{L}0-9/_-]|[:'][{L}])))",
            spell_letter)
          .if_key("word alpha", 2),
      // What a lexicon has is a word after all.
      visit(R"((?<![{L}0-9/',\.;:-])(([{L}]+)(:[a-z]+|'s)?:?)(?!([{L}0-9/'’_-]|[:'’][{L}])))",
            settle_spellout),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
