// Words that changed their spelling in front of a tail: Danish "gramm" + "er" comes from "gram", German
// "museen" from "museum".
#include <array>

#include "phonemizer/compoundsplitter.h"
#include "util/regexp.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// Finds listed words whose end was altered in front of a tail, and offers them to the search as a
// pair of word and tail. tail_fragment hands over what stands before its piece, and
// repair_remainder sends it through the rules of the language: some are methods, the others are
// rows of the table in find_repairs. They all end in offer, which adds the price to cost_, tries
// the pair and takes the price back. The cost of the tail is in cost_ all the while. This number
// is the usual surcharge, which keeps a repaired word dearer than the same word unaltered.
constexpr int32_t usual_cost = 5;

// The slashes belong to the tag, so "/NN/" isn't found inside a longer tag name. Neighbouring tags
// share one: "/NN/VB/" has both.
bool has_tag(const std::string& tags, std::string_view tag) {
  return tags.find(tag) != std::string::npos;
}
// Unused slots are skipped because an empty string is found in every text.
bool has_one_of(const std::string& tags, const std::array<std::string_view, 3>& wanted) {
  for (const std::string_view tag : wanted)
    if (!tag.empty() && has_tag(tags, tag)) return true;
  return false;
}

using Words = std::array<std::string_view, 20>;  // unused ones are empty

// Skipping the unused slots also means that an empty word is never one of them.
bool is_one_of(std::string_view word, const Words& words) {
  for (const std::string_view each : words)
    if (!each.empty() && word == each) return true;
  return false;
}

}  // namespace

// A listed word that lost its end.
struct CompoundSplitter::Ending {
  // One or more prefixes with spaces between them, as is_language takes them.
  std::string_view languages;
  // Put back behind the remainder to get the listed word. It also names the map of sound changes
  // in derivation_transformation.
  std::string_view lost;
  std::string_view tag_pattern;               // for the look-up
  std::array<std::string_view, 3> tags = {};  // the word must have one of them, if there are any
  // When false, the row applies to endings and to other tails alike.
  bool before_ending = true;                  // the tail must be from "word ending"
  // Checked in repair_ending for each tail, because find_repairs keeps its results without regard
  // to the tail's text. The first slot must be filled, or the list counts as absent.
  Words tails = {};                           // and one of these, if there are any
  // A pattern for partial_match, tested on the remainder without the lost letters. Null accepts
  // any remainder.
  const char* remainder = nullptr;            // what the remainder must match
  // Looked at only in rows that have tags, so a row with false here needs tags too.
  bool takes_foreign = true;                  // words that are foreign themselves
};

// Works out the rows for a remainder once and keeps them, even if there are none. There are two
// stores because rows with before_ending depend on the kind of tail. Nothing else about the tail
// or the neighbouring parts may be tested here, or a later call would get the answer to another
// case.
const std::vector<CompoundSplitter::Repair>& CompoundSplitter::find_repairs(const Remainder& remainder) {
  // Static, because each Repair keeps a pointer to its row. For Italian "mangiarlo" the remainder
  // "mangiar" matches "[iae]r$", "mangiare" is looked up, and "lo" is among the tails.
  static constexpr Ending endings[] = {
      {"sv_", "er", "", {}, true, {}, "t$"},

      {"de_", "a", "", {}},
      {"de_", "um", "", {"/NN/"}, false},
      {"de_", "us", "", {"/NN/"}},
      {"de_", "on", "", {"/NN/"}},
      {"de_", "is", "", {"/NN/"}},
      {"de_", "o", "", {"/NN/"}},
      {"de_", "n", "", {}},
      {"de_", "ieren", "", {}},
      {"de_", "zieren", "", {}},
      {"de_", "nieren", "", {}},
      {"de_", "el", "", {}},
      {"de_", "en", "", {"/VB/"}, false},
      {"de_", "n", "", {}, false, {"t"}},

      {"it_",
       "e",
       "/VB/INF/",
       {},
       true,
       {"si", "lo", "gli", "la", "le", "mi", "ci", "ti", "vi", "li"},
       "[iae]r$"},

      {"lv_",
       "s",
       "",
       {},
       true,
       {"u", "i", "a", "ā", "os", "o", "us", "am", "iem", "ī", "im", "ij", "is"},
       "(?<![aeiouāēīū]|ien)$"},
      {"lv_",
       "ais",
       "",
       {},
       true,
       {"u", "s", "i", "a", "o", "ā", "ie", "os", "us", "am", "iem", "ajā", "ajos", "ajam", "ajiem"},
       "(?<![aeiouāēīū]|ien)$"},
      {"lv_", "š", "", {}, true, {"u", "i", "a", "ā", "os", "us", "am", "iem"}, "[^aeiouāēīū]$"},
      {"lv_", "is", "", {}, true, {"u", "i", "a", "ī", "us", "is", "im", "iem"}, "[^aeiouāēīū]$"},
      {"lv_", "us", "", {}, true, {"u", "i", "ū", "um", "os", "iem"}, "[^aeiouāēīū]$"},
      {"lv_",
       "a",
       "",
       {},
       true,
       {"u", "o", "ā", "ās", "ām", "as", "ai", "ajā", "ajās", "ajām", "ajai"},
       "(?<![^aeiouāēīū]|šan)$"},
      {"lv_", "e", "", {}, true, {"i", "ē", "e", "es", "ēm", "ēs", "ei"}, "[^aeiouāēīū]$"},
      {"lv_", "šana", "", {}, true, {"šanu", "šanā", "šanas", "šanai", "šanām", "šanās"}, "[^aeiouāēīū]$"},
      {"lv_",
       "iens",
       "",
       {},
       true,
       {"ien", "iena", "ieni", "ienā", "ienu", "ienos", "ienam", "ienus", "ieniem"},
       "[^aeiouāēīū]$"},

      {"de_ nl_", "en", "", {}},

      {"fr_", "er", "/VB/NN/", {"/VB/", "/NN/"}, true, {}, nullptr, false},
      {"fr_", "re", "/VB/NN/", {"/VB/", "/NN/"}, true, {}, nullptr, false},
      {"fr_", "ir", "/VB/", {"/VB/"}, true, {}, nullptr, false},
      {"fr_", "é", "/JJ/VB/NN/", {"/JJ/", "/VB/", "/NN/"}, true, {}, nullptr, false},
      {"fr_", "ée", "/JJ/VB/NN/", {"/JJ/", "/VB/", "/NN/"}, true, {}, nullptr, false},
      {"fr_", "if", "/JJ/NN/", {"/JJ/", "/NN/"}, true, {}, nullptr, false},
      {"fr_", "e", "/NN/", {"/NN/"}, true, {"s"}, nullptr, false},
      {"sv_ de_", "e", "", {"/NN/", "/RO/"}, false, {}, nullptr, false},
  };

  const bool before_ending = &remainder.tail_lexicon == &ending_lexicon_;
  const auto [known, is_new] = (before_ending ? ending_repairs_ : other_repairs_).try_emplace(remainder.text);
  if (!is_new) return known->second;
  for (const Ending& ending : endings) {
    if (!is_language(ending.languages) || (ending.before_ending && !before_ending)) continue;
    std::string word = std::string(remainder.text) + std::string(ending.lost);
    if (!lists(split_lexicon_, word)) continue;
    if (!ending.remainder || partial_match(ending.remainder, remainder.text))
      known->second.push_back({&ending, std::move(word)});
  }
  return known->second;
}

void CompoundSplitter::repair_remainder(const Remainder& remainder) {
  // Long remainders are left alone, by the same limit that bounds the pieces in tail_fragment.
  if (remainder.length > ListedPieces::longest) return;
  repair_letters(remainder);
  // One letter is too little for any rule. repair_letters asks for three by itself.
  if (remainder.length < 2) return;
  if (is_language("sv_")) repair_swedish_a(remainder);
  if (is_language("en_")) repair_english(remainder);
  for (const Repair& repair : find_repairs(remainder)) repair_ending(remainder, repair);
  if (is_language("fr_")) repair_silent_e(remainder);
}

// Applies the conditions that find_repairs couldn't keep. For "museen" the remainder is "muse" and
// the tail "en": "museum" must be tagged "/NN/", and then costs 5 + 100 on top of 2 + 1 for the
// ending.
void CompoundSplitter::repair_ending(const Remainder& remainder, const Repair& repair) {
  const Ending& ending = *repair.ending;
  if (!ending.tails[0].empty() && !is_one_of(remainder.tail, ending.tails)) return;
  if (!ending.tags[0].empty()) {
    const std::string& tags = cache_.find(split_lexicon_, repair.word, ending.tag_pattern).tags;
    if (!has_one_of(tags, ending.tags) || (!ending.takes_foreign && has_tag(tags, "/FOR/"))) return;
  }
  offer(remainder, repair.word, usual_cost, derivation_transformation(remainder.text, ending.lost));
}

// Callers whose repair needs no change of sound pass an empty transformation. One that was looked
// for and not found has a drop_count of -1, and the word is then not offered.
void CompoundSplitter::offer(const Remainder& remainder, const std::string& word, int32_t extra_cost,
                             const DerivationTransformation& transformation) {
  if (!transformation.exists()) return;
  const int32_t cost = extra_cost + part_cost(split_lexicon_, remainder.length, word);
  cost_ += cost;
  try_part_pair(word, &split_lexicon_, remainder.tail, &remainder.tail_lexicon, transformation);
  cost_ -= cost;
}

// Letters written twice, or once, in front of an ending.
void CompoundSplitter::repair_letters(const Remainder& remainder) {
  const std::string text(remainder.text);
  if (remainder.length < 3 || &remainder.tail_lexicon != &ending_lexicon_) return;
  // These are bytes, not characters. Three characters have at least three bytes, so the
  // subtraction can't go below zero, and the letters compared with them are plain ASCII.
  const std::string_view last_two = std::string_view(text).substr(text.size() - 2);

  const bool is_danish =
      is_language("da_") && is_one_of(remainder.tail, {"e", "es", "en", "ens", "et", "ets", "er", "ers",
                                                       "ene", "enes", "erne", "ernes"});
  const bool is_dutch = is_language("nl_") && remainder.tail == "en";
  // Other languages get an empty list, in which no letter is found.
  const std::string_view doubled = is_danish ? "bfgklmnpstr" : is_dutch ? "sptd" : "";
  // "grammer" leaves "gramm" before "er": "mm" is doubled and m is in the list, so "gram" is
  // looked up.
  if (last_two[0] == last_two[1] && doubled.find(last_two[0]) != std::string_view::npos) {
    const std::string word = text.substr(0, text.size() - 1);
    if (lists(split_lexicon_, word)) {
      if (trace) print("Truncated multiplied consonant in remainder. %s -> %s\n", text.c_str(), word.c_str());
      offer(remainder, word, usual_cost, {});
    }
  }
  if (is_dutch && (last_two == "el" || last_two == "at" || last_two == "om" || last_two == "ur")) {
    // Dropping the last letter and adding the last two doubles the vowel: "bom" becomes "bo" +
    // "om", "boom", and "strat" becomes "straat".
    const std::string word = text.substr(0, text.size() - 1) + std::string(last_two);
    if (lists(split_lexicon_, word)) {
      if (trace) print("Multiplied vowel in remainder. %s -> %s\n", text.c_str(), word.c_str());
      offer(remainder, word, usual_cost, {});
    }
  }
}

// "skola" loses its a in "skolgård".
void CompoundSplitter::repair_swedish_a(const Remainder& remainder) {
  const std::string word = std::string(remainder.text) + "a";
  if (!lists(split_lexicon_, word)) return;
  // tail_parts_ doesn't hold the current tail, only what was cut off before it. Its front is
  // therefore the part right behind the joint, and that must be a full word.
  const bool before_joint = &remainder.tail_lexicon == &interfix_lexicon_ &&
                            (remainder.tail == "s" || remainder.tail == "e" || remainder.tail == "o") &&
                            !tail_parts_.empty() && tail_parts_.front().lexicon_name == "word full";
  // Without a joint, the tail itself must be a full word, as "gård" is. Endings are turned away
  // here.
  if (!before_joint && remainder.tail_lexicon.name() != "word full") return;
  const LexiconEntry& entry =
      cache_.find(split_lexicon_, word, head_parts_.empty() ? "/PREFIX/" : "/INTERFIX/");
  // Noun or verb only, and at a surcharge of 15 instead of the usual 5.
  if (entry.has_tags("/NN/") || entry.has_tags("/VB/"))
    offer(remainder, word, 15, derivation_transformation(remainder.text, "a"));
}

void CompoundSplitter::repair_english(const Remainder& remainder) {
  if (&remainder.tail_lexicon != &ending_lexicon_) return;
  const std::string with_e = std::string(remainder.text) + "e";
  // "making" leaves "mak" before "ing", and "make" is offered with its sound unchanged.
  if (lists(split_lexicon_, with_e)) offer(remainder, with_e, usual_cost, {});
  const std::string with_y = std::string(remainder.text) + "y";
  if (remainder.tail == "ies" && lists(split_lexicon_, with_y)) {
    // Without a transformation the word is heard whole.
    DerivationTransformation transformation = derivation_transformation(remainder.text, "y");
    // offer would turn down the -1 that stands for no transformation. With 0 no phoneme is dropped
    // from "study" in "studies".
    if (!transformation.exists()) transformation.drop_count = 0;
    offer(remainder, with_y, usual_cost, transformation);
  }
}

// French: unless the word sounds different without its e.
void CompoundSplitter::repair_silent_e(const Remainder& remainder) {
  const std::string word = std::string(remainder.text) + "e";
  if (!lists(split_lexicon_, word)) return;
  const std::string& tags = cache_.find(split_lexicon_, word).tags;
  if (!has_one_of(tags, {"/JJ/", "/NN/"}) || has_tag(tags, "/FOR/")) return;
  // The reverse of the other rules: here a transformation that exists rules the word out. If the
  // map itself is absent, none exists and the word is offered.
  if (!derivation_transformation(remainder.text, "e", "derivation_transformations_silent_").exists())
    offer(remainder, word, usual_cost, {});
}

}  // namespace vxtts
