/*
 * Finds the words in a Dutch text that are read letter by letter, and splits compounds so that
 * their parts can be judged one by one. The first stage splits words, then marks domains, known
 * initialisms, single letters and letter sequences that are unlikely in a word. The last stage
 * goes over the words again with settle_spellout, so the marks of the first are provisional until
 * then.
 */
#include "disambiguator/spellouts.h"

#include "disambiguator/english_words.h"
#include "disambiguator/nl/disambiguator_nl.h"

namespace vxtts {
namespace {

// A compound that the lexicon has as a whole, or as an initialism, is kept in one piece.
bool is_listed(const Hit& hit, int word) {
  return hit.is_key("word full", word) || hit.is_key("word init", word);
}

// Turns hyphens into spaces and parts a small letter from a capital after it: "YouTube" becomes
// "You Tube". Capitals in a row stay together.
void split(Hit& hit) {
  static constexpr Rule rules[] = {whole("-", " "), whole("([{l}])([{U}])", R"(\1 \2)")};
  hit.put(1, hit.in().run<rules>(hit.speech(1)));
}

// In an address a letter keeps its URLTOKEN beside SPELLOUT, so it still counts as part of the
// address. A letter tagged as English, such as the article "a", is left alone.
void spell_letter(Hit& hit) {
  if (hit.has_role(1, url_token) && !hit.has_role(1, forced_spellout)) {
    hit.tag(1, "tavriltags:URLTOKEN,SPELLOUT", true);
  } else if (!hit.has_role(1, english_word)) {
    hit.tag(1, spellout, true);
  }
}

// "iPhone", "Jansen-de Vries", "mond-tot-mond"
Speechtext split_words(const LanguageRules& language, Speechtext text) {
  static constexpr Rule rules[] = {
      define("B", "(?<![{L}0-9'/_-])"),
      define("E", "(?![{L}0-9/:-])"),
      visit("{B}({K:wordsplitset}){E}", split),
      groups("{B}([{L}0-9']{3,})(-)([{L}0-9']{3,}){E}", {2, " "}).when([](const Hit& hit) {
        // Both halves must be English and neither may be listed. Only the hyphen, group 2, is
        // replaced, so the halves stay as they are.
        return hit.is_key("word lang_en", 1) && hit.is_key("word lang_en", 3) && !is_listed(hit, 1) &&
               !is_listed(hit, 3);
      }),
      visit("{B}([{L}0-9']+-[{L}0-9']+-[{L}0-9']+(-[{L}0-9']+)*){E}", split).when([](const Hit& hit) {
        // Group 1 is the whole chain of three or more parts, so the lexicon is asked for
        // "mond-tot-mond" and not for "mond".
        return !hit.is_key("word lang_en", 1) && !is_listed(hit, 1);
      }),
      whole("{B}({K:countrabrDict})-({K:countrabrDict}){E}", R"(\1 \2)"),
      groups("{B}(([{U}][{l}]{2,})(-)([{U}][{l}]{2,}|(?:[Vv]an(?: de[rn]?)?|[Dd]e) [{U}][{l}]{2,})){E}",
             {3, " "})
          .when([](const Hit& hit) { return !hit.is_key("word full", 1) && !hit.is_key("word prefix", 2); }),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace

Speechtext disambiguator_nl::resolve_compound_verbs_and_spellouts(Speechtext text) const {
  // The rows for long runs look only at the beginning or end of a word. "angstschreeuw" has eight
  // consonants in a row, but inside, so it isn't marked.
  static constexpr Rule rules[] = {
      define("B", "(?<![{L}0-9'/_-])"),
      define("E", word_end),
      define("CONSONANT", "[QWRTPSDFGHJKLZXCVBNM]"),
      define("VOWEL", "[AOUEIY]"),

      // "voorbeeld punt nl", "ANWB", "B", but "u"
      visit("{B}(?i)({W:dot}) ({K:topspelleddomainset}){E}", spell_out_domain),
      tag("{B}({K:initset}):?(?!([{L}0-9/_]|[:'-][{L}]))", forced_spellout).overwrite(),
      visit(R"((?<![{L}0-9',\.;:-])(?i)([a-tv-z]):?{E})", spell_letter).if_key("word alpha", 1),

      // Consonants alone, vowels alone, two capitals, two of the same capital
      visit(
          R"((?<![{L}0-9'\.;:-])(?i)(([QWRTPSDFGHJKLZXCVBNM0-9]{2,}|[AOUEI0-9]{2,})(:[a-z]+|'[a-z]+)?):?{E})",
          spell_out_letters),
      tag("(?<![{L}0-9'-])([{U}][{U}]):?{E}", spellout),
      tag(R"((?<![{L}0-9'-])(([{U}])\2[{U}]*):?{E})", spellout),

      // Long runs of consonants or vowels
      tag("(?<![{L}0-9'-])(?i)({CONSONANT}{5,}{VOWEL}[{L}0-9]*)", spellout),
      tag("(?i)([{L}0-9]*{VOWEL}{CONSONANT}{6,})(?![{L}0-9'-])", spellout),
      tag("(?<![{L}0-9'-])(?i)({VOWEL}{5,}{CONSONANT}[{L}0-9]*)", spellout),
      tag("(?i)([{L}0-9]*{CONSONANT}{VOWEL}{6,})(?![{L}0-9'-])", spellout),

      // Capitals with consonants that begin or end no word
      visit("{B}(()({CONSONANT}{2,})[AOUÅEIYÄÖ]+[{U}]*):?{E}", spell_out).when([](const Hit& hit) {
        // The empty group 2 in the pattern keeps the consonants in group 3, where the Romance and
        // Scandinavian rows have them too. For "VPRO" that group is "VPR".
        return !hit.has_role(1, forced_spellout) && begins_no_word(hit, "QWZCX");
      }),
      visit("(?<![{L}0-9/_-])([{U}]*()[AOUÅEIYÄÖ]+({CONSONANT}{2,})):?{E}", spell_out)
          .when(
              [](const Hit& hit) { return !hit.has_role(1, forced_spellout) && ends_no_word(hit, "QWZCX"); }),

      // "lees meer", "niemand meer", "niet veel meer"
      tag("{B}(?i)lees (meer)(?![{L}0-9'-])", "tavriltags:PS"),
      tag("{B}(?i)(?:nauwelijks|geen|weinig|niemand|nergens|nooit) (meer)(?![{L}0-9'-])", "tavriltags:PU"),
      tag("{B}(?i)niets? (?:[{L}]+ )?(meer)(?![{L}0-9'-])", "tavriltags:PU"),
  };
  // Splitting comes first, because most patterns below refuse a word that touches a hyphen.
  return run<rules>(split_words(*this, std::move(text)));
}

Speechtext disambiguator_nl::finalize_word_tags(Speechtext text) const {
  static constexpr Rule rules[] = {
      tag("(?i)(?<![/{L}0-9-])(tv) (series)(?![{L}0-9/_-])", "tavriltags:SPELLOUT|tavriltags:").overwrite(),
      visit(R"((?<![{L}0-9/',\.;:-])(([{L}]+)(:[a-z]+|'s)?:?)(?!([{L}0-9/'’_-]|[:'’][{L}])))",
            settle_spellout),

      // A function word is stressed at the end of a phrase.
      tag(R"((?<![{L}0-9'/_-])([{l}]+)(?:[,\.!?;:]|\z|\n|$))", "tavriltags:PS").when([](const Hit& hit) {
        // Only words in small letters get here. The row doesn't overwrite, so a word that
        // settle_spellout left tagged keeps its tag.
        return hit.in().is_function_word(hit.text(1));
      }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
