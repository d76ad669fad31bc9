/*
 * Makes "eins" and adjectives that come from abbreviations agree with the noun behind them.
 * inflect_one turns "eins" into "ein" or "eine"; inflect_adjectives appends e, en, er or es
 * according to the determiner in front. Both look up the noun through its stem and change nothing
 * when that gives no answer. Roles set earlier decide what may change: tavriltags:RG for "eins",
 * tavriltags:abr_JJ for the adjective.
 */
#include "normalizer/de/agreement.h"
#include "normalizer/de/inflection.h"

namespace vxtts {
namespace {

bool has_tag(const Hit& hit, const Speechtext& word, std::string_view tag) {
  return hit.in().main_tags(word.text()).find(tag) != std::string::npos;
}

// The parameter is the number of the noun's group. Group 1 has to be "eins" and group 2 its "ein",
// so that the replacement keeps a capital.
template <int noun>
void inflect(Hit& hit) {
  const Speechtext stem = german_noun_stem(hit.in(), hit.speech(noun));
  if (stem.empty() || !hit.has_role(1, "tavriltags:RG") || hit.has_role(noun, "tavriltags:RG") ||
      has_tag(hit, stem, "/RG/")) {
    return;
  }
  // Feminine wins if a stem has several genders. "Stunde" gives "eine", "Tag" gives "ein"; without
  // a gender tag "eins" stays.
  if (has_tag(hit, stem, "/F/")) {
    hit.put(1, R"(\2e)");
  } else if (has_tag(hit, stem, "/M/") || has_tag(hit, stem, "/N/")) {
    hit.put(1, R"(\2)");
  }
}

// Fits only a pattern whose group 3 is the word between "eins" and the noun. The endings let in
// inflected adjectives that have no such tag in the form written.
bool is_adjective(const Hit& hit) {
  const Speechtext word = hit.speech(3);
  return has_tag(hit, word, "/JJ/") || has_tag(hit, word, "/AB/") || hit.has(3, "(sche|ige)$");
}

bool is_abbreviated(const Hit& hit) {
  return hit.has_role(1, "tavriltags:abr_JJ");
}
bool is_plural(const Hit& hit) {
  // False for a noun tagged as a singular, even if the same form can be a plural.
  return is_abbreviated(hit) && !german_plural_stem(hit.in(), hit.speech(2)).empty();
}
bool has_gender(const Hit& hit, std::string_view gender) {
  // Going by the singular stem lets "Hauses" take its gender from "Haus".
  return is_abbreviated(hit) && has_tag(hit, german_singular_stem(hit.in(), hit.speech(2)), gender);
}
bool is_masculine(const Hit& hit) {
  return has_gender(hit, "/M/");
}
bool is_feminine(const Hit& hit) {
  return has_gender(hit, "/F/");
}
bool is_neuter(const Hit& hit) {
  return has_gender(hit, "/N/");
}

}  // namespace

Speechtext inflect_one(const LanguageRules& language, Speechtext text) {
  // The later rules are fallbacks: they need the s of "eins", which is gone once a rule has
  // decided. So a capitalised noun is tried whole before PREFIX is split off.
  static constexpr Rule rules[] = {
      define("ALONE", "(?<![{L}0-9-])"),
      define("PREFIX",
             "(?:Mikro|Milli|Kilo|Zenti|Dezi|Nano|Quadrat|Kubik|Hekto|Giga|Mega|Deka|Tera|Peta|Kibi|Mebi|"
             "Gibi|Tebi)?(?:[Ww]att|[Ll]icht|[Aa]mpere|[Nn]ewton|[Ff]est|[Rr]aum)?"),

      // "eins Stunde", "eins schöne Stunde"; "eins Kilometer" goes by the gender of "Meter".
      visit("{ALONE}(([Ee]in)s) ([A-Z][{l}]+)(?![{L}0-9])", inflect<3>),
      visit("{ALONE}(([Ee]in)s) ([{l}]+)[ -]{PREFIX}([{U}]?[{l}]+)(?![{L}0-9])", inflect<4>)
          .when(is_adjective),
      visit("{ALONE}(([Ee]in)s) {PREFIX}([{U}]?[{l}]+)(?![{L}0-9])", inflect<3>),
  };
  return language.run<rules>(std::move(text));
}

Speechtext inflect_adjectives(const LanguageRules& language, Speechtext text) {
  // ADJECTIVE supplies groups 1 and 2, which the conditions count on, so the lists of determiners
  // must not capture. A determiner may stand in several lists, and the noun decides: with "alt",
  // "der" gives "der alte Mann", "der alten Frau" and "der alten Häuser". The bare rule of a
  // gender comes after its lists, since it would also match behind a determiner and give "der
  // alter Mann".
  static constexpr Rule rules[] = {
      define("ALONE", "(?<![{L}0-9-])"),
      define("ADJECTIVE", "({V:dotDictAdj}) ([{U}][{l}]+)(?![{L}0-9])"),
      groups("{ALONE}(?:(?i)(?:keine|keiner|keinen|die|den|der|diese|diesen|dieser|welche|welchen|welcher|"
             "irgendwelche|irgendwelchen|irgendwelcher|etwelche|etwelchen|etwelcher|meine|meinen|meiner|"
             "deine|deinen|deiner|seine|seinen|seiner|ihre|ihren|ihrer|unsere|unseren|unserer|eure|euren|"
             "eurer|alle|allen|aller|beide|beiden|beider|etlichen|etlicher|einigen|einiger|zahlreichen|"
             "zahlreicher|manchen|mancher|solchen|solcher|mehreren|mehrerer|vielen|vieler|wenigen|weniger|"
             "sämtlichen|sämtlicher|anderen|anderer|folgenden|folgender)) {ADJECTIVE}",
             {1, R"(\1en)"})
          .when(is_plural),
      groups("{ALONE}(?:(?i)(?:wessen|etliche|einige|zahlreiche|mehrere|manche|solche|viele|wenige|sämtliche|"
             "ein paar|andere|folgende|mehr|am meisten|genug|genügend|weder|noch|ausreichend|deren)) "
             "{ADJECTIVE}",
             {1, R"(\1e)"})
          .when(is_plural),
      groups("{ALONE}(?:(?i)(?:der|dieser|jener|jeder|welcher|mancher|solcher)) {ADJECTIVE}", {1, R"(\1e)"})
          .when(is_masculine),
      groups("{ALONE}(?:(?i)(?:dem|diesen|diesem|dieses|des|den|einen|eines|einem|irgendeines|irgendeinem|am|"
             "jenes|jenem|jedes|jedem|welchen|welchem|manchen|manchem|solchen|solchem|meines|meinem|meinen|"
             "deines|deinem|deinen|seines|seinem|seinen|ihres|ihrem|ihren|unseres|unserem|unseren|eures|"
             "eurem|euren|keines|keinem|keinen)) {ADJECTIVE}",
             {1, R"(\1en)"})
          .when(is_masculine),
      groups("{ALONE}{ADJECTIVE}", {1, R"(\1er)"}).when(is_masculine),
      groups("{ALONE}(?:(?i)(?:der|dieser|einer|irgendeiner|jener|jeder|welcher|mancher|solcher|meiner|"
             "deiner|seiner|ihrer|unserer|eurer|keiner)) {ADJECTIVE}",
             {1, R"(\1en)"})
          .when(is_feminine),
      groups("{ALONE}{ADJECTIVE}", {1, R"(\1e)"}).when(is_feminine),
      groups("{ALONE}(?:(?i)(?:das|dieses|jenes|welches|jedes|manches|solches)) {ADJECTIVE}", {1, R"(\1e)"})
          .when(is_neuter),
      groups("{ALONE}(?:(?i)(?:dem|des|eines|einem|irgendeines|irgendeinem|am|diesem|jenem|jedem|welchem|"
             "manchem|solchen|solchem|meines|meinem|deines|deinem|seines|seinem|ihres|ihrem|unseres|unserem|"
             "eures|eurem|keines|keinem)) {ADJECTIVE}",
             {1, R"(\1en)"})
          .when(is_neuter),
      groups("{ALONE}{ADJECTIVE}", {1, R"(\1es)"}).when(is_neuter),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts
