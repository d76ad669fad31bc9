/*
 * Adds the ending for case, gender and number to ordinals in their base form, such as "dritte", by
 * looking at the words around them. The rules, except for the last, require the role tavriltags:RO
 * on the ordinal they change. They run in order over the same text, from sentence starts through
 * articles, possessives, names and prepositions to pairs. In a pair one ordinal takes the ending
 * of the other: "dritten bis vierter" ends as "dritten bis vierten".
 */
#include "normalizer/de/agreement.h"
#include "normalizer/de/inflection.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

template <int ordinal>
bool is_marked(const Hit& hit) {
  return hit.has_role(ordinal, "tavriltags:RO");
}

bool has_tag(const Hit& hit, std::string_view word, std::string_view tag) {
  return hit.in().main_tags(word).find(tag) != std::string::npos;
}

template <int word>
bool is_noun(const Hit& hit) {
  return !german_noun_stem(hit.in(), hit.speech(word)).empty();
}
template <int word>
bool is_adjective(const Hit& hit) {
  return !german_adjective_stem(hit.in(), hit.speech(word)).empty();
}

// For an empty word the count wraps round, and substr then gives back an empty view.
std::string_view without_last(std::string_view word) {
  return word.substr(0, word.size() - 1);
}

// "die dritte Häuser"
bool is_before_plural(const Hit& hit) {
  const std::string_view word = hit.text(2);
  if (!is_marked<1>(hit)) return false;
  // The second test finds plurals through their stem: "Tage" without the e is the noun "Tag". A
  // stem that is also an adjective is refused, so "große" does not pass by way of "groß".
  return has_tag(hit, word, "/PLU/") || (has_suffix(word, "e") && has_tag(hit, without_last(word), "/NN/") &&
                                         !has_tag(hit, without_last(word), "/JJ/"));
}

// "der dritte Frau"
bool is_before_feminine(const Hit& hit) {
  const std::string_view word = hit.text(2);
  return is_marked<1>(hit) &&
         (has_tag(hit, word, "/F/") || (has_suffix(word, "s") && has_tag(hit, without_last(word), "/F/")));
}

bool is_before_neuter(const Hit& hit) {
  // The owner may be the name itself or its genitive: "Mozarts" is tried as it stands, then as
  // "Mozart".
  const std::string_view owner = hit.text(1);
  return is_marked<2>(hit) &&
         (hit.in().is_proper_name(owner) ||
          (has_suffix(owner, "s") && hit.in().is_proper_name(without_last(owner)))) &&
         has_tag(hit, german_noun_stem(hit.in(), hit.speech(3)).text(), "/N/");
}

// "sein dritte Versuch": the noun's gender gives the ending.
void inflect_by_noun(Hit& hit) {
  const std::string stem = german_noun_stem(hit.in(), hit.speech(2)).text();
  // The plural is tested first, so a stem that is tagged with a gender as well gets n. "Versuch"
  // is masculine and gives "dritter", "Album" is neuter and gives "drittes". A feminine noun gives
  // no ending, because "dritte" already fits.
  const char* ending = has_tag(hit, stem, "/PLU/") ? R"(\1n)"
                       : has_tag(hit, stem, "/N/") ? R"(\1s)"
                       : has_tag(hit, stem, "/M/") ? R"(\1r)"
                                                   : nullptr;
  if (ending) hit.put(1, ending);
}

}  // namespace

Speechtext inflect_ordinals(const LanguageRules& language, Speechtext text) {
  // ORDINAL is one capture group wherever it stands, while SENTENCE_START, OWNER and AT capture
  // nothing. The group numbers in the rules and their conditions rest on that.
  static constexpr Rule rules[] = {
      define("ORDINAL",
             "((?:(?:{V:numDict}|eine?)(?: ?hundert)? ?(?:{V:numDict}| ?eine? ?| und | ?hundert ?| ?tausend "
             "?| ?millionen ?| ?milliarden ?)*(?:[a-z]*ste|{V:ordinalDict})|{V:ordinalDict}))"),
      define("ALONE", "(?<![{L}0-9-])"),
      define("END", "(?![{L}0-9])"),
      define("SENTENCE_START", R"~((?:\n|\A|^|! |\? |\. |: |; |, |["'\(\{\[]))~"),

      // "ab dritte", "Dritte Haus", "dritte großer"
      groups("(?i){ALONE}ab {ORDINAL}{END}", {1, R"(\1m)"}).when([](const Hit& hit) {
        return is_marked<1>(hit) && has_suffix(hit.text(1), "e");
      }),
      groups("{SENTENCE_START}{ORDINAL} ([{U}][{L}0-9]+){END}", {1, R"(\1ns)"}).when([](const Hit& hit) {
        // A capitalised word of "word full" that is no noun cannot be what the ordinal counts, so
        // the ordinal turns into an adverb: "dritte" becomes "drittens".
        return is_marked<1>(hit) && !is_noun<2>(hit) && hit.is_key("word full", 2);
      }),
      groups("{SENTENCE_START}{ORDINAL} ([{L}]+(r|s)){END}", {1, R"(\1\3)"}).when([](const Hit& hit) {
        // Group 3 is the last letter of the adjective: "dritte großer" gives "dritter großer".
        return is_marked<1>(hit) && is_adjective<2>(hit);
      }),

      groups("(?i){ALONE}die {ORDINAL} ([{L}]+){END}", {1, R"(\1n)"}).when(is_before_plural),
      groups("(?i){ALONE}der {ORDINAL} ([{L}]+){END}", {1, R"(\1n)"}).when(is_before_feminine),

      // "ihr neues dritte Album", "mein zweite großer Erfolg", "sein dritte Versuch"
      define("OWNER", R"~((?:(?i:\b[mds]ein |\beuer |\bunser |\bihr |\bals )|\n|\A|^|! |\? |\. |: |; |, ))~"),
      groups("{OWNER}([{L}]+(r|s)) {ORDINAL} ([{L}]+){END}", {3, R"(\3\2)"}).when([](const Hit& hit) {
        // Other words in r or s, such as "aus" and "bis", must not lend their letter. In "ihr
        // neues dritte Album" the s of "neues" gives "drittes".
        return is_marked<3>(hit) && is_noun<4>(hit) && is_adjective<1>(hit) &&
               !hit.has_role(1, "tavriltags:PP") && !hit.has(1, "^(aus|bis)$");
      }),
      groups("{OWNER}{ORDINAL} ([{L}]+(r|s)) ([{L}]+){END}", {1, R"(\1\3)"}).when([](const Hit& hit) {
        return is_marked<1>(hit) && is_noun<4>(hit) && is_adjective<2>(hit);
      }),
      visit("{OWNER}{ORDINAL} ([{U}][{L}]+){END}", inflect_by_noun).when([](const Hit& hit) {
        // No adjective shows the ending here, so inflect_by_noun derives it from the noun.
        return is_marked<1>(hit) && is_noun<2>(hit);
      }),

      // "Mozarts dritte Konzert"
      groups("{ALONE}([{U}][{l}]+) {ORDINAL} ([{L}]+){END}", {2, R"(\2s)"}).when(is_before_neuter),

      // "am dritte und vierte", "am schöne dritte", "am dritte"
      define("AT",
             "(?:[Aa]m|[Zz]um|[Vv]om|[Ii]m|[Aa]n der|[Ii]n "
             "der|[Dd]em|[Dd]es|[Dd]en|[Mm]einen|[Dd]einen|[Ss]einen|[Uu]nseren|[Ee]uren|[Ii]hren|[Dd]eines|["
             "Mm]eines|[Ss]eines|[Ee]ures|[Uu]nseres|[Ii]hres|[Vv]on [{U}][{l}]+ der)"),
      groups("{ALONE}{AT} {ORDINAL} (?:bis|und|oder) {ORDINAL}{END}", {1, R"(\1n)"}, {2, R"(\2n)"})
          .when([](const Hit& hit) { return is_marked<1>(hit) && is_marked<2>(hit); }),
      groups("{ALONE}{AT} ([{L}]+) {ORDINAL}{END}", {2, R"(\2n)"}).when([](const Hit& hit) {
        // The pair rule above has to run before the rule for a single ordinal, which would make
        // "am dritten und vierte" of "am dritte und vierte" and so hide the pair.
        return is_marked<2>(hit) && is_adjective<1>(hit);
      }),
      groups("{ALONE}{AT} {ORDINAL}{END}", {1, R"(\1n)"}).when(is_marked<1>),

      // "Teil dritte bis vierte", "bis dritte März", "dritten bis vierter"
      groups("(?i){ALONE}([{L}]+) {ORDINAL} bis {ORDINAL}{END}", {2, R"(\2r)"}, {3, R"(\3r)"})
          .when([](const Hit& hit) {
            // Behind an article or possessive the ordinal would not take r, so these words are
            // kept out. "Teil dritte bis vierte" gives "Teil dritter bis vierter".
            return is_marked<2>(hit) && is_marked<3>(hit) &&
                   !hit.has(1, "^(?i)(der|das|die|meine|deine|seine|eure|unsere|ihre|als)$");
          }),
      groups("(?i){ALONE}(?:ein|bis) {ORDINAL} {V:monthDict}{END}", {1, R"(\1r)"}).when(is_marked<1>),
      groups("(?i){ALONE}{ORDINAL}([nmr]) (?:{V:monthDict} )?(?:bis|Schrägstrich|oder|und) {ORDINAL}{END}",
             {3, R"(\3\2)"})
          .when(is_marked<3>),
      groups("(?i){ALONE}{ORDINAL}([nmr]) (?:{V:monthDict} )?(?:bis|Schrägstrich|oder) (?:[{l}]+ "
             ")?{ORDINAL}([nmr]?){END}",
             {4, R"(\2)"})
          .when([](const Hit& hit) { return !hit[4].empty() && hit.text(2) != hit.text(4); }),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts
