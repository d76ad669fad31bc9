/*
 * Decides whether a homograph is read as a noun or a verb. A few pattern rules first settle "on
 * repeat" and some uses of "can". The result is then cut into words, and a series of passes looks
 * at the words around the homographs. A pass fills in the role of a word that has none yet, so the
 * order of the passes is their priority. The decided words come back as positions with a role and
 * are tagged in the same text.
 */
#include <algorithm>
#include <list>
#include <optional>
#include <vector>

#include "disambiguator/en/disambiguator_en.h"
#include "disambiguator/wordtests.h"
#include "util/speechtext_edit.h"

namespace vxtts {
namespace {

// Words hold a pointer to one of these arrays, not a copy, so a role must live as long as the
// tagger. The forms with "!" exclude a reading without naming the other.
constexpr char noun[] = "tavriltags:NN";
constexpr char verb[] = "tavriltags:VB";
constexpr char no_noun[] = "tavriltags:!NN";
constexpr char no_verb[] = "tavriltags:!VB";

// Who does something, or a verb: a noun stands before it.
constexpr std::string_view verb_signs =
    R"(^(?i)(he|it|i|she|they|we|you|who|us|can(not|'t)?|could(n't)?|will|may|might|must|oughta?|shall|[cw]ould|should|was|am|be|is|were|are|how|why|when)$)";
constexpr std::string_view prepositions =
    R"(^(?i)(abaft|aboard|about|above|absent|according|across|ad|afore|after|against|along|alongside|amid|amidst|among|amongst|anti|around|as|aside|astride|at|athwart|atop|att|barring|before|behind|below|beneath|beside|besides|between|betwixt|beyond|but|by|circa|concerning|considering|consisting|depending|despite|down|during|except|excluding|failing|following|for|from|given|including|inside|inter|into|lookit|minus|near|nearer|nearest|next|notwithstanding|of|off|on|onto|opposite|out|outside|over|pace|par|past|pendant|per|plus|post|pour|pro|pursuant|rather|regarding|round|save|since|sine|spite|sub|super|than|through|throughout|thru|till|times|toward|towards|under|underneath|unlike|until|unto|up|upon|uppon|versus|via|with|within|without|worth)$)";
constexpr std::string_view helpers =
    R"(^(?i)(can(not|'t)?|could(n't)?|will|may|might|must|oughta?|shall|[cw]ould|should|was|am|be|is|were|are|he|it|i|to|she|they|there|we|you|who|us|how|why|when|have|has)$)";
// Unlike verb_signs, this has "of" but not "it", "you", "who" or "us", which can also be the
// object of a verb, as in "use it".
constexpr std::string_view after_noun =
    R"(^(?i)(he|i|she|they|we|can(not|'t)?|could(n't)?|will|may|might|must|oughta?|shall|[cw]ould|should|was|am|be|is|were|are|how|why|when|of)$)";
constexpr std::string_view objects =
    R"(^(?i)(me|us|my|your|his|her|their|our|it|him|the|these|those|this|a|them|myself|itself|yourself|herself|theirselves|themselves|ourselves)$)";
// The prepositions again, plus "like" and the forms of "be", for the word right before a
// homograph. The two lists are separate, so a new preposition has to go into both.
constexpr std::string_view before_noun =
    R"(^(?i)(is|are|am|was|were|be|abaft|aboard|about|above|absent|according|across|ad|afore|after|against|along|alongside|amid|amidst|among|amongst|anti|around|as|aside|astride|at|athwart|atop|att|barring|before|behind|below|beneath|beside|besides|between|betwixt|beyond|but|by|circa|concerning|considering|consisting|depending|despite|down|during|except|excluding|failing|following|for|from|given|PP|including|inside|inter|into|like|lookit|minus|near|nearer|nearest|next|notwithstanding|of|off|on|onto|opposite|out|outside|over|pace|par|past|pendant|per|plus|post|pour|pro|pursuant|rather|regarding|round|save|since|sine|spite|sub|super|than|through|throughout|thru|till|times|toward|towards|under|underneath|unlike|until|unto|up|upon|uppon|versus|via|with|within|without|worth)$)";
constexpr std::string_view modals =
    R"(^(?i)(can(not|'t)?|could(n't)?|will|may|might|must|oughta?|shall|[cw]ould|should)$)";
constexpr std::string_view determiners =
    R"(^(?i)(made|make|of|new|the|a|his|my|our|their|your|her|his|this|their|whose|its|her|an|our|many|few|any|all|one|two|three|four|five|six|seven|eight|nine|ten|elven|twelve|thirteen|fourteen|fifteen|sixteen|seventeen|eighteen|nineteen|twenty|one's|these|my|PP|your|no|most|as|much|PP|more|is|[0-9]|when|while)$)";
constexpr std::string_view adjective_endings =
    R"((ful|[ri]ous|.[ai]ble|ic|[ts]ive|iest|escent|ile?|.ive|..oid|..ate|fy|i[zs]e|'s)$)";
// The helpers without the forms of "be" and without "have" and "has", which role_after_one tests
// separately.
constexpr std::string_view before_verb =
    R"(^(?i)(he|it|i|to|she|they|there|we|you|who|us|can(not|'t)?|could(n't)?|will|may|might|must|oughta?|shall|[cw]ould|should|how|why|when)$)";

// Decides the homographs of a sentence by the words beside them. The tests are made in order of their weight:
// the first that decides a word is right, so the surest contexts come first. Commas and brackets are words
// here, other punctuation isn't there.
class NounOrVerb {
 public:
  NounOrVerb(const disambiguator_en& language, const Speechtext& text)
      : language_(language), homographs_(language.dict("word homoNV")) {
    for (const match& place : language.tokenize_words(text)) {
      const bool is_homograph = homographs_.contains(place);
      words_.push_back({place, is_homograph, std::nullopt, nullptr});
    }
  }

  // The words that were decided.
  std::list<SpeechtextRoleTag> decide() {
    // The number is how far back the step reads: after_is_not looks at i - 3, so it may start at
    // word 3. If a step reached further back than its number, the index would wrap below zero and
    // read outside words_. A pass covers the whole sentence before the next one starts.
    each(3, &NounOrVerb::after_is_not);
    each(2, &NounOrVerb::after_two_words);
    each(1, &NounOrVerb::beside_a_sure_word);
    each(5, &NounOrVerb::at_end_of_list);
    each(4, &NounOrVerb::at_end_of_short_list);
    each(3, &NounOrVerb::after_infinitive);
    each(2, &NounOrVerb::joined);
    each(2, &NounOrVerb::among_three);
    each(1, &NounOrVerb::among_two);
    each(3, &NounOrVerb::after_shared_modal);

    std::list<SpeechtextRoleTag> tags;
    for (const Word& word : words_) {
      if (!word.role) continue;
      tags.push_back({word.place.position(), static_cast<uint32_t>(word.place.length()), false, word.role});
    }
    return tags;
  }

 private:
  struct Word {
    match place;
    bool is_homograph;
    std::optional<WordTags> tags;  // looked up when they are first asked for
    const char* role;
  };

  // Calls the step for each word that has so many before it.
  void each(size_t before, void (NounOrVerb::*step)(size_t)) {
    for (size_t i = before; i < words_.size(); ++i) (this->*step)(i);
  }

  bool is(size_t i, std::string_view pattern) const {
    return language_.finds(pattern, words_[i].place.text());
  }
  bool is_homograph(size_t i) const { return words_[i].is_homograph; }
  bool is_homograph_or_can(size_t i) const { return is_homograph(i) || is(i, "^(?i)can$"); }
  bool is_comma(size_t i) const { return words_[i].place.text().find(',') != std::string_view::npos; }
  // The size test comes first: for a shorter word the subtraction would wrap and substr would
  // throw.
  bool ends_in(size_t i, std::string_view ending) const {
    const std::string_view word = words_[i].place.text();
    return word.size() >= ending.size() && word.substr(word.size() - ending.size()) == ending;
  }
  // The reference stays valid because words_ doesn't grow after the constructor.
  const WordTags& tags(size_t i) {
    Word& word = words_[i];
    if (!word.tags) word.tags = language_.all_word_tags(word.place.text());
    return *word.tags;
  }
  bool has(size_t i, std::string_view tag) { return tags(i).has(tag); }
  bool first_is(size_t i, std::string_view tag) { return tags(i).begin_with(tag); }

  void decide(size_t i, const char* role) {
    if (!words_[i].role) words_[i].role = role;
  }

  // "is not really (use)"
  void after_is_not(size_t i) {
    if (is_homograph(i) && is(i - 3, "^(?i)(are|is)$") && is(i - 2, "^(?i)not$") && first_is(i - 1, "AB"))
      decide(i, no_verb);
  }

  // "aren't really (objects)", "are not (objects)", "due to (use)"
  void after_two_words(size_t i) {
    // These must be caught before the weaker passes, where role_after_one can take an adverb or a
    // bare "to" as the sign of a verb.
    if (!is_homograph_or_can(i)) return;
    if ((is(i - 2, "^(?i)aren't$") && first_is(i - 1, "AB")) ||
        (is(i - 2, "^(?i)are$") && is(i - 1, "^(?i)not$")) ||
        (is(i - 2, "^(?i)due$") && is(i - 1, "^(?i)to$")))
      decide(i, no_verb);
  }

  void beside_a_sure_word(size_t i) {
    // Word i is used to judge the one before it, then the other way round. The left neighbour of a
    // word is thus seen one call earlier than its right one and wins: in "please use of", "use"
    // becomes a verb.
    if (is_homograph_or_can(i - 1)) {
      if (is(i, "^(?i)(of|will)$")) {
        decide(i - 1, no_verb);
      } else if (words_[i - 1].place.text() == words_[i].place.text() && !has(i, "JJ")) {
        // "the produce produce sellers"
        decide(i - 1, noun);
        // In a run of three the middle word stays a verb: the next call asks for a noun, but its
        // role is already set.
        decide(i, verb);
      }
    }
    if (is_homograph_or_can(i)) {
      if (is(i - 1, "^(?i)please$")) {
        decide(i, verb);
      } else if (is(i - 1, "^(?i)(for|aren't)$")) {
        decide(i, no_verb);
      }
    }
  }

  // "tea, bread, and (produce)"
  void at_end_of_list(size_t i) {
    if (is_homograph(i) && has(i - 5, "NN") && is_comma(i - 4) && has(i - 3, "NN") && is_comma(i - 2) &&
        is(i - 1, "^(?i)(and|or)$"))
      decide(i, no_verb);
  }

  // The same list without the comma before "and": in "tea, bread and (produce)", "tea" is at i - 4
  // and "bread" at i - 2.
  void at_end_of_short_list(size_t i) {
    if (is_homograph(i) && has(i - 4, "NN") && is_comma(i - 3) && has(i - 2, "NN") &&
        is(i - 1, "^(?i)(and|or)$"))
      decide(i, no_verb);
  }

  // "to buy and (use)"
  void after_infinitive(size_t i) {
    if (is_homograph(i) && is(i - 3, "^(?i)to$") && is(i - 1, "^(?i)(and|or)$")) decide(i, verb);
  }

  // "(use) and care", "care and (use)"
  void joined(size_t i) {
    if ((!is_homograph(i - 2) && !is_homograph(i)) || !is(i - 1, "^(?i)(and|or)$")) return;
    // The partner must have a noun reading and no verb reading. One that can be both leaves the
    // question to later passes.
    if (is_homograph(i - 2) && has(i, "NN") && !has(i, "VB")) decide(i - 2, no_verb);
    if (!is_homograph(i)) return;
    if (has(i - 2, "NN") && !has(i - 2, "VB")) decide(i, no_verb);
    if (first_is(i - 2, "PP")) decide(i, verb);
  }

  // The homograph may be the first, middle or last of the three words. One in first place keeps
  // the middle word from being judged in this call, but the last is looked at in either case.
  void among_three(size_t i) {
    if (is_homograph(i - 2)) {
      if (first_is(i - 1, "DT") && first_is(i, "NN")) decide(i - 2, verb);
    } else if (is_homograph(i - 1)) {
      if (is(i - 2, "^(?i)to$") && first_is(i, "(PN|DT|NN)")) {
        decide(i - 1, verb);
      } else if (first_is(i - 2, "(NN|DT)") && (first_is(i, "VB") || is(i, verb_signs)) &&
                 // "the company (uses) it", unlike "the (record) it set"
                 !(first_is(i - 2, "NN") && is(i, "^(?i)(it|us)$"))) {
        // "the record it set" comes here through its article. In "the company uses it" the first
        // tag of "company" is a noun, so nothing is decided here, and among_two can then find "it"
        // among the objects and say verb.
        decide(i - 1, no_verb);
      }
    }
    if (is_homograph_or_can(i)) {
      if (const char* role = role_after_two(i)) decide(i, role);
    }
  }

  // Judges word i by the two before it. Null means no opinion, which leaves the word to the later
  // passes.
  const char* role_after_two(size_t i) {
    if (is(i - 2, "^(?i)(his|her|my|your|their|his)$")) {
      // "his new (record)", "his friends (record)"
      if (has(i - 1, "JJ")) return no_verb;
      return has(i - 1, "NN") ? verb : nullptr;
    }
    // Has to stay ahead of the helpers test, whose list also holds "is" and "are" and would rule
    // out the noun instead.
    if (is(i - 2, "^(?i)(is|are|am|was|were|be|[{L}]+'s)$") && first_is(i - 1, "AB")) return no_verb;
    if ((has(i - 2, "NN") || is(i - 2, prepositions)) && has(i - 1, "PP") && !is(i - 1, "^(?i)to$"))
      return no_verb;
    if ((has(i - 2, "AUX") || is(i - 2, helpers)) && has(i - 1, "AB") && !ends_in(i, "s")) return no_noun;
    if (has(i - 2, "AB") && has(i - 1, "AB")) return verb;
    if (first_is(i - 2, "KN") && first_is(i - 1, "NN")) return verb;
    if (first_is(i - 2, "DT") && first_is(i - 1, "JJ")) return no_verb;
    return nullptr;
  }

  // As in beside_a_sure_word, the left neighbour is seen one call before the right one. The first
  // word of a sentence has no left one and is judged by its right one alone.
  void among_two(size_t i) {
    if (is_homograph(i - 1)) {
      if (first_is(i, "VB") || is(i, after_noun)) {
        decide(i - 1, no_verb);
      } else if (is(i, objects)) {
        decide(i - 1, verb);
      }
    }
    if (is_homograph(i)) {
      if (const char* role = role_after_one(i)) decide(i, role);
    } else if (i + 1 == words_.size() && is(i, "^(?i)can$") && first_is(i - 1, "(NN|DT)")) {
      // In "open the can." the full stop is no word, so "can" is the last one, and the article
      // before it rules out the verb.
      decide(i, no_verb);
    }
  }

  // "will read and (record)": the modal belongs to both verbs.
  void after_shared_modal(size_t i) {
    if (is_homograph(i) && is(i - 3, modals) && has(i - 2, "VB") && is(i - 1, "^(?i)(and|or)$"))
      decide(i, verb);
  }

  const char* role_after_one(size_t i) {
    if (first_is(i - 1, "PP") || is(i - 1, before_noun)) return ends_in(i, "ing") ? verb : no_verb;
    // After an ordinary verb comes its object, as in "make use". Auxiliaries and modals are let
    // through to the test further down that reads "will use" as a verb.
    if (first_is(i - 1, "VB") && !has(i - 1, "AUX") && !is(i - 1, modals)) return no_verb;
    if ((first_is(i - 1, "(DT|JJ)") && !has(i - 1, "PN")) || is(i - 1, determiners)) return no_verb;
    if (is(i - 1, adjective_endings)) return no_verb;
    if (has(i - 1, "(AUX|AB|JJ)") || is(i - 1, before_verb)) return verb;
    if (has(i - 1, "NN")) {
      // "the singers (record)", but "the school (record)"
      if (has(i - 1, "PLU") && ends_in(i, "s")) return no_verb;
      // "school record" is a compound, "singers record" a plural subject with its verb. A singular
      // noun before a word in "s", as in "school records", could be either and stays open.
      if (has(i - 1, "SIN") && !ends_in(i, "s")) return no_verb;
      if (has(i - 1, "PLU")) return verb;
    }
    if (is(i - 1, "^(?i)(has|have|[a-z]+'ve)$") && !ends_in(i, "s")) return verb;
    return nullptr;
  }

  const disambiguator_en& language_;
  const DBDict& homographs_;
  std::vector<Word> words_;
};

}  // namespace

Speechtext disambiguator_en::resolve_nv_homographs(Speechtext text) const {
  static constexpr Rule rules[] = {
      tag("(?<![/{L}0-9-])(?i)on (repeat)(?![/{L}0-9'-])", verb),
      // "they can see", "the can", "a can of beans"
      visit("(?<![/{L}0-9'-])(?i)([{L}']+) (can) ([{L}']+)(?![/{L}0-9'-])",
            [](Hit& hit) {
              if (has_tag(hit, 1, "(PN|KN)") && has_tag(hit, 3, "VB") && !has_tag(hit, 3, "AUX"))
                hit.tag(2, verb);
            }),
      visit("(?<![/{L}0-9'-])(?i)([{L}']+) (can)(?![/{L}0-9'-])",
            [](Hit& hit) {
              if (has_tag(hit, 1, "DT")) hit.tag(2, noun);
            }),
      visit("(?<![/{L}0-9'-])(?i)(can) ([{L}']+)(?![/{L}0-9'-])",
            [](Hit& hit) {
              if (has_tag(hit, 2, "PP")) hit.tag(1, noun);
            }),
  };
  text = run<rules>(std::move(text));
  // Has to be built from the text after the rules ran, since tag_roles applies the positions to
  // that text.
  const std::list<SpeechtextRoleTag> decided = NounOrVerb(*this, text).decide();
  return decided.empty() ? text : tag_roles(text, decided);
}

}  // namespace vxtts
