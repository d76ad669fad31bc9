#include "disambiguator/spellouts.h"

#include "disambiguator/english_words.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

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

void spell_letter(Hit& hit) {
  if (hit.has_role(1, forced_spellout)) return;
  if (hit.has_role(1, url_token)) {
    hit.tag(1, "tavriltags:URLTOKEN,SPELLOUT", true);
  } else if (!hit.has_role(1, english_word)) {
    hit.tag(1, spellout, true);
  }
}

}  // namespace

void spell_out(Hit& hit) {
  hit.tag(1, spellout, true);
}

void spell_out_domain(Hit& hit) {
  if (hit.has_role(1, url_token)) hit.tag(2, forced_spellout, true);
}

void spell_out_letters(Hit& hit) {
  if (!hit.has_role(2, forced_spellout)) hit.tag(2, spellout, true);
}

void settle_spellout(Hit& hit) {
  if (!hit.has_role(1, spellout)) return;
  const bool is_word = hit.is_key("word full", 1) || hit.is_key("word init", 1) ||
                       hit.is_key("word full", 2) || hit.is_key("word init", 2) ||
                       (hit.has(1, "^[{L}]{2,}$") && hit.is_key("word lang_en", 1));
  hit.tag(1, is_word ? plain_word : forced_spellout, true);
}

bool begins_no_word(const Hit& hit, std::string_view letters) {
  return letters.find(hit.text(3).front()) != letters.npos ||
         !hit.is_key("grapheme_init_cons_clusters_acr", 3);
}

bool ends_no_word(const Hit& hit, std::string_view letters) {
  return letters.find(hit.text(3).back()) != letters.npos || !hit.is_key("grapheme_final_cons_clusters", 3);
}

Speechtext spell_out_odd_words(const LanguageRules& language, Speechtext text, rules::Fragments letters) {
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
  static constexpr Rule rules[] = {
      define("E", word_end),
      visit(R"((?<![{L}0-9/'’,\.;:-])(?i)(([{L}])(:[a-z]+|'s)?):?{E})", spell_letter).if_key("word alpha", 2),
      // What a lexicon has is a word after all.
      visit(R"((?<![{L}0-9/',\.;:-])(([{L}]+)(:[a-z]+|'s)?:?){E})", settle_spellout),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts
