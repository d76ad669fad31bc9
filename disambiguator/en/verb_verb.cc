/*
 * Chooses between the two readings of English verbs that are spelled alike in both, such as
 * "read", from the words around them. The text goes through one table of rows: fixed and time
 * expressions first, then questions, then auxiliaries closer to the verb, and last a verb at the
 * end of a phrase or behind a name. Three of the rows also ask about a neighbour before they tag.
 */
#include "disambiguator/en/disambiguator_en.h"
#include "disambiguator/wordtests.h"

namespace vxtts {

// "will read" is the first reading of such a verb, "have read" the second one.
Speechtext disambiguator_en::resolve_vv_homographs(Speechtext text) const {
  // The rows for auxiliaries stand before those for the end of a phrase, which look only at what
  // follows the verb. "Have they read?" gets VB2 from "have they", although the later row for
  // "read" before punctuation would give VB1. Up to six words may stand between the verb and
  // "yesterday" or its like.
  static constexpr Rule rules[] = {
      tag("(?<![/{L}0-9-])(?i)text (read) out(?![/{L}0-9'-])", "tavriltags:VB2"),
      tag(R"((?<![{L}\.0-9\:-])(?i)({K:homographDictVV})(([^{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6})(yesterday|last|recently))(?![/{L}0-9]))",
          "tavriltags:VB2"),
      tag(R"((?<![{L}\.0-9\:-])(?i)(?:(?:yesterday|last|(?:have|had|I|you|he|she|they|we) just|recently)(?:[^{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,6}))({K:homographDictVV})(?![/{L}0-9]))",
          "tavriltags:VB2"),
      tag(R"((?<![/{L}0-9-])(?i)(?:have|has) (?:i|he|she|it|we|they|you|not) ({K:homographDictVV})(?![/{L}0-9'-]))",
          "tavriltags:VB2"),
      tag(R"((?<![/{L}0-9-])(?i)(?:have|has) (?:i|he|she|it|we|they|you) (?:not) ({K:homographDictVV})(?![/{L}0-9'-]))",
          "tavriltags:VB2"),
      tag(R"((?<![/{L}0-9-])(?i)(?:can(?:not|'t)?|could(?:n't)?|will|may|might|must|oughta?|shall|[cw]ould|should|to|did) (?:i|he|she|it|we|they|you) ({K:homographDictVV})(?![/{L}0-9'-]))",
          "tavriltags:VB1"),
      tag(R"((?<![/{L}0-9-])(?i)(?:can|could|will|may|might|must|oughta?|shall|[cw]ould|should|to|did) (?:i|he|she|it|we|they|you) (?:not) ({K:homographDictVV})(?![/{L}0-9'-]))",
          "tavriltags:VB1"),
      tag("(?i)'ve ({K:homographDictVV})(?![/{L}0-9'-])", "tavriltags:VB2"),
      visit(
          R"((?<![/{L}0-9-])(?i)(?:have|having|has|had|he|she|it(?:'s)?|been|was|is|are|were|be|being|having|well|badly) ([/{L}0-9-]+) and ({K:homographDictVV})(?![/{L}0-9'-]))",
          [](Hit& hit) {
            // In "has written and read" the second word follows the first only if the first tag of
            // "written" is a verb's.
            if (first_tag_is(hit, 1, "VB")) hit.tag(2, "tavriltags:VB2");
          }),
      visit(
          R"((?<![/{L}0-9-])(?i)(?:have|having|has|had|he|she|it(?:'s)?|been|was|is|are|were|be|being|having) ([/{L}0-9-]+) ({K:homographDictVV})(?![/{L}0-9'-]))",
          [](Hit& hit) {
            // An adverb may stand between, as in "has often read".
            if (first_tag_is(hit, 1, "AB")) hit.tag(2, "tavriltags:VB2");
          }),
      tag(R"((?<![/{L}0-9-])(?i)(?:have(?:n't)?|having|has(?:n't)?|had(?:n't)?|he|she|it(?:'s)?|been|was|is|are|were|be|being|having|well|badly|want|while)(?: not)? ({K:homographDictVV})(?![/{L}0-9'-]))",
          "tavriltags:VB2"),
      tag(R"((?<![/{L}0-9-])(?i)(?:can(?:not|'t)?|could(?:n't)?|will|may|might|must|oughta?|shall|[cw]ould|should|to) ({K:homographDictVV})(?![/{L}0-9'-]))",
          "tavriltags:VB1"),
      tag(R"((?<![/{L}0-9-])(?i)(read)(?=[;:,.\?!]|\z|\n|$))", "tavriltags:VB1"),
      tag(R"((?<![/{L}0-9-])(?i)({K:homographDictVV})(?=[;:,.\?!]|\z|\n|$))", "tavriltags:VB2"),
      visit("(?<![/{L}0-9-])([{U}][{l}]+) ({K:homographDictVV})(?![/{L}0-9'-])",
            [](Hit& hit) {
              // A capital isn't enough, since sentences begin with one too.
              if (is_name(hit, 1)) hit.tag(2, "tavriltags:VB2");
            }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
