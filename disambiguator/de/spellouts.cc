/*
 * Finds the letter groups in German text that are read out letter by letter, after compounds have
 * been split into separate words. The table goes from sure cases, such as domains and listed
 * initials, to guesses from the pattern of consonants and vowels. A last pass visits the words
 * again and settles the spellouts with the lexicon, so it belongs after the marking.
 */
#include "disambiguator/spellouts.h"

#include "disambiguator/de/disambiguator_de.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

constexpr char foreign_letters[] = "QX";

bool is_in_address(const Hit& hit) {
  return hit.has_role(1, url_token);
}
bool begins_foreign(const Hit& hit) {
  return begins_no_word(hit, foreign_letters);
}
bool ends_foreign(const Hit& hit) {
  return ends_no_word(hit, foreign_letters);
}

// A letter in an address gets a tag that names URLTOKEN beside SPELLOUT, so it is still known as
// part of the address. A letter whose spelling was forced takes the plain tag even there.
void spell_letter(Hit& hit) {
  if (hit.has_role(1, url_token) && !hit.has_role(1, forced_spellout)) {
    hit.tag(1, "tavriltags:URLTOKEN,SPELLOUT", true);
  } else {
    hit.tag(1, spellout);
  }
}

}  // namespace

Speechtext disambiguator_de::resolve_compound_verbs_and_spellouts(Speechtext text) const {
  // Splitting has to come first. The patterns for capitals refuse a word with a hyphen before it,
  // so in "CH-AT" the "AT" can match only once the text reads "CH AT".
  return mark_spellouts(split_words(std::move(text)));
}

Speechtext disambiguator_de::mark_spellouts(Speechtext text) const {
  // Y counts as a vowel here. "EEG" is neither all consonants nor all vowels, and is caught
  // because its second capital repeats the first through "\2". BEGINNING and ENDING are each tried
  // twice: in capitals anywhere, then in either case for words with the address role, since small
  // letters elsewhere are mostly ordinary words.
  static constexpr Rule rules[] = {
      define("B", word_start),
      define("E", word_end),
      define("CONSONANT", "[QWRTPSDFGHJKLZXCVBNM]"),
      define("VOWEL", "[AOUÜEIYÄÖ]"),

      // "beispiel Punkt de", "EU", "A"
      visit("(?<![{L}0-9'/_-])(?i)({W:dot}) ({K:topspelleddomainset}){E}", spell_out_domain)
          .when([](const Hit& hit) { return !hit.has_role(1, forced_spellout); }),
      tag("{B}({K:initset}):?(?!([{L}0-9/_]|[:'-][{L}]))", forced_spellout),
      visit(R"((?<![{L}0-9',\.;:-])(?i)([a-zA-Z]):?{E})", spell_letter).if_key("word alpha", 1),

      // Consonants alone, vowels alone, two capitals, two of the same capital
      visit(
          R"((?<![{L}0-9'\.;:-])(?i)((([QWRTPSDFGHJKLZXCVBNM0-9]{2,}|[AOUEI0-9]{2,}))(:[a-z]+|'[a-z]+)?):?{E})",
          spell_out_letters),
      tag("(?<![{L}0-9'-])([{U}][{U}]):?{E}", spellout),
      tag(R"((?<![{L}0-9'-])(([{U}])\2[{U}]*):?{E})", spellout),

      // Long runs of consonants or vowels
      tag("(?<![{L}0-9'-])(?i)({CONSONANT}{5,}{VOWEL}[{L}0-9]*)", spellout),
      tag("(?i)([{L}0-9]*{VOWEL}[QWRTPSDFGHJKLZXCVBNMß]{8,})(?![{L}0-9'-])", spellout),
      tag("(?<![{L}0-9'-])(?i)({VOWEL}{5,}[QWRTPSDFGHJKLZXCVBNMß][{L}0-9]*)", spellout),
      tag("(?i)([{L}0-9]*{CONSONANT}{VOWEL}{5,})(?![{L}0-9'-])", spellout),

      // Consonants that begin or end no word. Small letters are looked at only in addresses.
      define("BEGINNING", "((({CONSONANT}{2,}){VOWEL}+[{U}]*)):?{E}"),
      define("ENDING", "(([{U}]*{VOWEL}+([QWRTPSDFGHJKLZXCVBNMß]{2,}))):?{E}"),
      visit("{B}{BEGINNING}", [](Hit& hit) { hit.tag(1, spellout); }).when(begins_foreign),
      visit("{B}(?i){BEGINNING}", spell_out).when(wordtests::both<is_in_address, begins_foreign>),
      visit("(?<![{L}0-9/_-]){ENDING}", [](Hit& hit) { hit.tag(1, spellout); }).when(ends_foreign),
      visit("(?<![{L}0-9/_-])(?i){ENDING}", spell_out).when(wordtests::both<is_in_address, ends_foreign>),

      // A function word that ends a phrase is stressed.
      tag(R"((?<![{L}0-9'/_-])([{l}]+)(?:[,\.!\?;:]| \(|\z|\n|$))", "tavriltags:PS").when([](const Hit& hit) {
        // The pattern only finds a word in small letters before punctuation, a bracket, a line
        // break or the end of the text. This test limits the tag to function words.
        return hit.in().is_function_word(hit.text(1));
      }),
  };
  return run<rules>(std::move(text));
}

Speechtext disambiguator_de::finalize_word_tags(Speechtext text) const {
  // Group 2 is the bare word and group 3 an ending such as ":s" or "'s", so the word can be looked
  // at without its ending.
  static constexpr Rule rules[] = {
      // What a lexicon has is a word after all.
      visit(R"((?<![{L}0-9/',\.;:-])(([{L}]+)(:[a-z]+|'s)?:?)(?!([{L}0-9/'’_-]|[:'’][{L}])))",
            settle_spellout),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
