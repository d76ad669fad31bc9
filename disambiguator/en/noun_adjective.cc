/*
 * Tells nouns from adjectives by their neighbours, as in "the content" and "minute details". The
 * rules run in order over the whole text: fixed frames first, then rules that test the tags of the
 * word before or behind. A tag either names a reading, as NN and JJ do, or rules one out with "!".
 */
#include "disambiguator/en/disambiguator_en.h"
#include "disambiguator/wordtests.h"

namespace vxtts {

Speechtext disambiguator_en::resolve_nj_homographs(Speechtext text) const {
  static constexpr Rule rules[] = {
      // "the content.", "last minute", "be content with", "she is content"
      tag(R"((?<![/{L}0-9-])(?i)(?:the|an) ({K:homographDictNJ})(?=[;:,.\?!]|\z|\n|$))", "tavriltags:!JJ"),
      tag(R"((?i)(?:one|two|three|four|five|six|seven|eight|nine|ten|eleven|twelve|thirteen|fourteen|fifteen|sixteen|seventeen|eighteen|nineteen|twenty|last) (minute)(?![/{L}0-9'-]))",
          "tavriltags:NN"),
      tag(R"((?<![/{L}0-9-])(?i)be ({K:homographDictNJ}) with(?![\/{L}0-9']))", "tavriltags:JJ"),
      tag(R"((?<![/{L}0-9-])(?i)(?:he|she|it|i|they|you|we) (?:was|am|is|were|are) ({K:homographDictNJ})(?![\/{L}0-9']))",
          "tavriltags:JJ"),

      // "is very content", "wait a minute", "has content"
      visit(R"((?<![/{L}0-9-])(?i)(was|am|be|is|were|are) ([{L}']+) ({K:homographDictNJ})(?![\/{L}0-9']))",
            [](Hit& hit) {
              if (first_tag_is(hit, 2, "(JJ|AB)")) hit.tag(3, "tavriltags:!NN");
            }),
      // "the ticket is invalid", but "the job is content creation": other verbs have a noun behind them.
      visit(
          R"((?<![/{L}0-9-])(?i)(?:was|am|be|is|were|are)(?:n't)? ({K:homographDictNJ})(?![\/{L}0-9'])(?: ([{L}']+))?)",
          [](Hit& hit) {
            // The next word is optional in the pattern. If it is a noun or an adjective, such as
            // "creation", the homograph may be part of a noun phrase and is left alone, as it is
            // before "of" or "by".
            if (!first_tag_is(hit, 2, "(NN|JJ)") && !hit.has(2, "^(?i)(of|by)$"))
              hit.tag(1, "tavriltags:!NN");
          }),
      visit(R"((?<![/{L}0-9-])(?i)([{L}']+) ({K:homographDictNJ})(?=[;:,.\?!]|\z|\n|$))",
            [](Hit& hit) {
              if (first_tag_is(hit, 1, "(VB|AB)")) hit.tag(2, "tavriltags:!JJ");
            }),
      visit(R"((?<![/{L}0-9-])(?i)([{L}']+) ({K:homographDictNJ})(?![\/{L}0-9']))",
            [](Hit& hit) {
              // An adverb doesn't count here, unlike in the rule above, because in mid-sentence an
              // adjective can follow it, as in "very content people".
              if (first_tag_is(hit, 1, "VB")) hit.tag(2, "tavriltags:!JJ");
            }),

      // "minute details", "the content of"
      visit(
          R"((?<![/{L}0-9-])(?i)({K:homographDictNJ}) ([{L}']+)(?![\/{L}0-9']))",
          [](Hit& hit) {
            // "details" as a noun rules out the noun for "minute", while a preposition, a modal or
            // a form of "be" behind the word makes it a noun.
            if (first_tag_is(hit, 2, "NN")) {
              hit.tag(1, "tavriltags:!NN");
            } else if (
                first_tag_is(hit, 2, "PP") ||
                hit.has(
                    2,
                    R"(^(?i)(can(not|'t)?|could(n't)?|will|may|might|must|oughta?|shall|[cw]ould|should|was|is|be|are)$)")) {
              hit.tag(1, "tavriltags:NN");
            }
          }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
