/*
 * Puts short pauses between words, for one voice alone. Patterns find the places, and most rules
 * then ask a condition whether the two words belong together, in which case no pause goes between
 * them. The conditions use lists of fixed phrases and the tags of the words. Whether the rules run
 * at all depends on the voice set at the start of the text.
 */
#include <algorithm>

#include "disambiguator/commas.h"
#include "disambiguator/en/disambiguator_en.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

// The voice whose recordings have the short pauses that speed bumps ask for.
constexpr std::string_view voice_with_speed_bumps = "newsreader";

// A word that belongs to the word before it, as in "back at" or "such as".
struct FixedPhrase {
  // Compared exactly, so a capitalized word is no match, while before is a pattern for the word in
  // front of it.
  std::string_view word;
  const char* before;
};

// Asked by keeps_particle; keeps_verb has a table of its own, as its rule breaks before other
// words. In "back at", "at" is the word and "back" fits its pattern, so no pause is set.
constexpr FixedPhrase phrases_with_particles[] = {
    {"which", "^(of|to)$"},
    {"in",
     R"(^(back|check|chip|days|drop|earl(y|ier|iest)|fall|hand|living|lock|nights|plug|punch|sets?|sign|[Ss]till|than|ties?|times?|trade|[Uu]p|weeks|well|work)$)"},
    {"on",
     R"(^(back|base|call|down|[Ee]yes|figure|focus|[Ii]t|later|out|plan|screws?|silence|stays|step|switch|toll|work)$)"},
    {"from", "^(c[ao]me|keep|kept|away)$"},
    {"since", "^(ever|had|have|has)$"},
    {"at", "^(aim(ed)?|appear(s|ed)?|back|eat|ate|[Gg]ood|keep|kept|look(ed)?)$"},
    {"with", "^(deals?|form(s|ed)?|[Ff]uck|[Ll]ove|[Mm]ess|moments?)$"},
    {"only", "^(not|the)$"},
    {"before", "^(days?|even|long|months?|right|just|weeks?)$"},
    {"until", "^(not|or)$"},
    {"that", "^(all|during|idea|so|later|like|of|something|thinks?|thought|to)$"},
    {"as", "^(far|feels?|felt|[Gg]ood|[Gg]reat|[Ww]ell|long|quite|serve[sd]?|such|work(s|ed))$"},
    {"what", "^(by|that)$"},
    {"while", "^the$"},
    {"why", "^exactly$"},
    {"when", "^than$"},
};

constexpr FixedPhrase phrases_with_verbs[] = {
    {"by",
     R"(^(abide(d|s)?|brace(d|s)?|brush(es|ed)?|close|comes?|came|drop(s|ped)?|fly|flies|flew|flown|get(s|ting)?|giv(en|es|ing)|gave|got(ten)?|go(es)?|went|gone|lay(s|ing)?|laid|pass(es|ed|ing)|put(s|ting)?|run(s|ing)?|ran|scrap(e|es|ing)|set(s|ting)?|slip(s|ped|ping)?|stand(s|ing)?|step|stood|stick(s|ing)|stuck|stop(s|ped)?|swear(s|ing)?|swore|swing(s|ing)?|swang|swung)$)"},
    {"it", "^where$"},
    {"to", "^(addition|due|[Ww]ays|[Ww]orld)$"},
    {"for", "^((hunt|search|work)(ing|e[ds])?|[Dd]own)$"},
    {"do", "^must$"},
    {"have", "^will$"},
};

// Whether groups 1 and 2 are such a phrase.
template <size_t size>
bool is_fixed_phrase(const Hit& hit, const FixedPhrase (&phrases)[size]) {
  return std::any_of(std::begin(phrases), std::end(phrases), [&](const FixedPhrase& phrase) {
    return hit.text(2) == phrase.word && hit.has(1, phrase.before);
  });
}

bool is_known(const Hit& hit, int group) {
  return hit.is_key("word full", group);
}

// True means no pause. A word such as "because", which has neither an entry above nor a branch
// below, gets false.
bool keeps_particle(const Hit& hit) {
  const std::string_view word = hit.text(2);
  if (is_fixed_phrase(hit, phrases_with_particles)) return true;
  if (word == "in" || word == "on" || word == "with" || word == "over") return first_tag_is(hit, 1, "VB");
  if (word == "that") return has_tag(hit, 1, "VB");
  // In "house is" a lower-case noun fails these tests and the pause is set, while "London is" is
  // kept together by its capital.
  if (word == "was" || word == "is" || word == "are" || word == "were") {
    // A pronoun or a name and its verb stay together.
    return (is_known(hit, 1) && !has_tag(hit, 1, "(NN|PM|VB)")) || hit.has(1, "^(plans?)$|^[A-Z]") ||
           has_tag(hit, 1, "PN");
  }
  return false;
}

bool keeps_verb(const Hit& hit) {
  const std::string_view word = hit.text(2);
  // Leaves the pause mainly to nouns, names, numbers and words the dictionary lacks.
  if (is_known(hit, 1) && !first_tag_is(hit, 1, "NN") && !has_tag(hit, 1, "(PM|RG)")) return true;
  if (is_fixed_phrase(hit, phrases_with_verbs)) return true;
  if (word == "it") return first_tag_is(hit, 1, "VB");
  // "plan to" gets here when the first tag of "plan" is a noun, and its verb tag then keeps the
  // two together.
  return word == "to" && has_tag(hit, 1, "(RG|VB)");
}

bool is_title_or_number(const Hit& hit, int group) {
  return hit.has(group, "^[A-Z]") || has_tag(hit, group, "RG");
}

}  // namespace

Speechtext disambiguator_en::insert_speed_bumps(Speechtext text) const {
  static constexpr Rule rules[] = {
      visit(
          R"([{L}0-9'/_-]+ ([{L}]+) (as|in|on|from|at|which|who|when|where|why|what|that|since|was|is|are|were|with(out)?|over|under|only|before|except|until|unless|actually|because|until|clearly|between|while) (?=[{L}]+ [{L}]+ [{L}]+))",
          add_speed_bump)
          .when([](const Hit& hit) { return !keeps_particle(hit); }),
      // "the whole team | decided to stay at home"
      visit("[{L}0-9'/_-]+ ([{L}0-9'/_-]+) ([{L}]+) (to) (?=[{L}]+ [{L}]+)", add_speed_bump)
          .when([](const Hit& hit) {
            // A word that can also be a noun is refused, as the pause could then split a noun
            // phrase. "team decided to" passes, but "they decided to" fails on the pronoun.
            return has_tag(hit, 2, "VB") && !has_tag(hit, 2, "NN") && !has_tag(hit, 1, "(VB|PN|AB)") &&
                   !hit.has(1, "^(a|and|the|that|to|very)$");
          }),
      visit(
          R"([{L}0-9'/_-]+ ([{L}]+) (has|have|had|may|might|can|could|should|shall|will|would|also|by|it|to|during|even|probably|comes?|came|says?|said|rather|do(es)?|did|for) (?=[{L}]+ [{L}]+))",
          add_speed_bump)
          .when([](const Hit& hit) { return !keeps_verb(hit); }),
      // "the report | says that nothing changed"
      visit("[{L}0-9'/_-]+ ([{L}]+) ([{L}]+) (?=that [{L}]+ [{L}]+)", add_speed_bump)
          .when([](const Hit& hit) {
            // Looser than the rule with "to": a verb as first tag is enough, even if the word can
            // be a noun too, because "that" follows.
            return first_tag_is(hit, 2, "VB") && !hit.has(1, "^(a|and|the|to)$") &&
                   !has_tag(hit, 1, "(VB|AB|PN)");
          }),
      visit("[{L}0-9'/_-]+ ([{L}]+) [Ff]eaturing (?=[{L}]+)", add_speed_bump),
      // "Lullaby | by Brahms"
      visit("([A-Za-z][{L}0-9'/_-]*) by ([A-Za-z][{L}0-9'/_-]*)", add_speed_bump).when([](const Hit& hit) {
        // Both sides must qualify, so "stand by me" gets no pause from this rule.
        return is_title_or_number(hit, 2) && is_title_or_number(hit, 1);
      }),
  };
  const match start(text);
  // The attributes at the start stand for the whole text; a voice set further on isn't looked at.
  // Without attributes the text is returned unchanged.
  const SpeechtextTextAttrs* attrs = start.textattrs();
  if (!attrs || attrs->voice.name != voice_with_speed_bumps) return text;
  return run<rules>(std::move(text));
}

}  // namespace vxtts
