/*
 * Finds a word's pronunciation by asking a fixed row of sources in turn and taking the first
 * answer that isn't null, with a guess at the end. A WordLookup object serves one such search. Two
 * sources also leave something for later ones: listed() collects the lexicons in which spelling
 * variants are sought, and french_compound() notes tags that foreign_word() and
 * without_compounds() read. The order of the sources is therefore part of the logic. Role strings
 * are turned into the tags that steer the search.
 */
#include "phonemizer/wordlookup.h"

#include <optional>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "phonemizer/guesser.h"
#include "phonemizer/letterclasses.h"
#include "phonemizer/lexiconlookup.h"
#include "phonemizer/spelling.h"
#include "util/regexp.h"
#include "util/stringutil.h"
#include "util/textencoding.h"

namespace vxtts {
namespace {

bool contains(std::string_view text, std::string_view part) {
  return text.find(part) != std::string_view::npos;
}

bool has_delimiter(std::string_view word) {
  return word.find_first_of("-':") != std::string_view::npos;
}

// "iPod" or "TVs"
bool mixes_case(std::string_view word) {
  static const RE capital_inside("[[:lower:]][[:upper:]]");
  // At least two capitals must come before the small letter, so an ordinary "The" doesn't match.
  static const RE capitals_first("^[[:upper:]][[:upper:]]+[[:lower:]]");
  return capital_inside.found_in(word) || capitals_first.found_in(word);
}

// Spellings that a lexicon may list instead. Each row works on what the rows before it left.
struct SpellingVariant {
  // Slots that a row doesn't fill hold null pointers, which find_variant skips.
  std::pair<const char*, const char*> rewrites[3];
};
// For "strasse" the first row asks for "straße". If that isn't listed, the second turns it back
// into "strasse", and the later rows go on from there.
constexpr SpellingVariant german_variants[] = {
    {{{"ss", "ß"}}},
    {{{"ß", "ss"}}},
    {{{"alpha", "alfa"}, {"graph", "graf"}, {"phon", "fon"}}},
    {{{"alfa", "alpha"}, {"fon", "phon"}, {"graf", "graph"}}},
    {{{"ue", "ü"}}},
    {{{"ae", "ä"}}},
};
constexpr SpellingVariant french_variants[] = {{{{"æ", "ae"}}}, {{{"œ", "oe"}}}};

class WordLookup {
 public:
  // The tags and the lexicon's name are kept as views, so the object must not outlive the caller's
  // strings. The word is a copy, with its Hangul decomposed.
  WordLookup(const ttsdictdb& database, std::string_view word, std::string_view tags,
             std::string_view lexicon)
      : database_(database),
        language_(std::string_view(database.locale()).substr(0, 3)),
        word_(decompose_hangul(word)),
        tags_(tags),
        lexicon_(lexicon),
        wants_spelling_(contains(tags, "/SPELLOUT/")) {}

  LexiconEntry run() {
    if (contains(tags_, "/FORCESPELLOUT/")) return spelled_out();
    // The first that has an answer decides.
    using Source = LexiconEntry (WordLookup::*)();
    // Keep listed before spelling_variant, and french_compound before foreign_word and
    // without_compounds: the later ones read members that the earlier ones set.
    static constexpr Source sources[] = {
        &WordLookup::marked_initialism, &WordLookup::marked_language,   &WordLookup::listed,
        &WordLookup::initialism,        &WordLookup::affixes_split,     &WordLookup::spelling_variant,
        &WordLookup::french_compound,   &WordLookup::foreign_word,      &WordLookup::letter_string,
        &WordLookup::italian_number,    &WordLookup::without_compounds, &WordLookup::english_word,
        &WordLookup::short_word,        &WordLookup::compound,
    };
    for (const Source source : sources) {
      LexiconEntry entry = (this->*source)();
      if (!entry.is_null()) return entry;
    }
    return guess_word(database_, word_);
  }

 private:
  // Takes a list such as "ar_ pl_" and searches it for the locale's first three characters.
  bool speaks(std::string_view languages) const { return contains(languages, language_); }
  bool is_number() const { return contains(tags_, "/RG/") || contains(tags_, "/RO/"); }

  LexiconEntry spelled_out() const {
    constexpr uint32_t frequency = 1;
    return LexiconEntry(spell_out_word(database_, word_, tags_), std::string(tags_), frequency, 0);
  }
  LexiconEntry split(SplitMode mode, int32_t cost_limit, bool naive_fallback) const {
    SplitOptions options;
    options.mode = mode;
    options.cost_limit = cost_limit;
    options.naive_fallback = naive_fallback;
    return split_word_pronunciation(database_, word_, tags_, lexicon_, options);
  }

  LexiconEntry marked_initialism() {
    // With "/SPELLOUT/" a listed initialism goes before the ordinary entries. Without it,
    // initialism() asks for one after them.
    return wants_spelling_ ? lookup_init_entry(database_, word_, tags_) : LexiconEntry();
  }

  // "/lang_de/" asks "word lang_de".
  LexiconEntry marked_language() {
    // The length of "lang_de"; mark + 1 leaves out the slash before it. "/lang_native/" gets here
    // too and asks for "word lang_na", which answers nothing if there is no such dictionary.
    constexpr size_t code_length = 7;
    const size_t mark = tags_.find("/lang_");
    if (mark == std::string_view::npos) return {};
    return foreign_entry("word " + std::string(tags_.substr(mark + 1, code_length)));
  }
  LexiconEntry foreign_entry(const std::string& lexicon) const {
    // A dictionary for the other language is optional: without one the answer is null and the
    // search goes on.
    if (database_.dicts().find(lexicon).is_null()) return {};
    return lookup_override_entry(database_, lexicon, word_, tags_);
  }

  LexiconEntry listed() {
    const std::string name = "word " + std::string(lexicon_);
    // The voice's lexicon goes in front of the language's. Each call adds to lexicons_, so this
    // source must run just once per object.
    if (const OpenDicts* voice = database_.override_dicts()) lexicons_.push_back(&voice->get(name));
    lexicons_.push_back(&database_.dicts().get(name));
    return lookup_tagged_lexicon_entry_in(lexicons_, word_, tags_);
  }

  LexiconEntry initialism() {
    // With "/SPELLOUT/" marked_initialism has already asked for a listed initialism in vain, so
    // the word is spelled out now.
    return wants_spelling_ ? spelled_out() : lookup_init_entry(database_, word_, tags_);
  }

  LexiconEntry affixes_split() {
    return speaks("ar_ pl_") ? LexiconEntry() : split(SplitMode::pre_splitter, 1000, false);
  }

  LexiconEntry spelling_variant() {
    if (speaks("de_")) return find_variant(german_variants);
    if (speaks("fr_")) return find_variant(french_variants);
    return {};
  }
  template <size_t count>
  LexiconEntry find_variant(const SpellingVariant (&variants)[count]) const {
    std::string word = lowercase(word_);
    for (const SpellingVariant& variant : variants) {
      bool changed = false;
      for (const auto& [from, to] : variant.rewrites) {
        if (!from || !contains(word, from)) continue;
        replace_all(word, from, to);
        changed = true;
      }
      // A row that changed nothing would only repeat an earlier look-up.
      if (!changed) continue;
      LexiconEntry entry = lookup_tagged_lexicon_entry_in(lexicons_, word, tags_);
      if (!entry.is_null()) return entry;
    }
    return {};
  }

  // A word of French parts is French. Only their tags are of use, not their pronunciation.
  LexiconEntry french_compound() {
    if (!speaks("fr_")) return {};
    const LexiconEntry entry = split(SplitMode::override, 105, false);
    // The null answer is deliberate and lets the search go on. Having the tags at all marks the
    // word as French: foreign_word then asks no other language, and without_compounds puts them on
    // its guess.
    if (!entry.is_null()) french_tags_ = entry.tags;
    return {};
  }

  LexiconEntry foreign_word() {
    if (contains(tags_, "/lang_native/") || french_tags_ || speaks("es_")) return {};
    // The order decides when several languages list the word.
    for (const char* lexicon :
         {"word lang_nno", "word lang_en", "word lang_es", "word lang_fr", "word lang_de"}) {
      LexiconEntry entry = foreign_entry(lexicon);
      if (!entry.is_null()) return entry;
    }
    return {};
  }

  bool has_one_kind_of_letters() const {
    const LetterClasses& letters = database_.letter_classes();
    return letters.all_consonants(word_) || letters.all_vowels(word_);
  }
  LexiconEntry letter_string() {
    const bool is_string = speaks("en_ es_ it_ fr_ fi_ da_ nb_ sv_") && has_one_kind_of_letters();
    // The condition is the whole "or": a single character is spelled out in any language, a word
    // of only consonants or only vowels just in those named above.
    return is_string || utf8_length(word_) == 1 ? spelled_out() : LexiconEntry();
  }

  LexiconEntry italian_number() {
    // Numbers get a higher cost limit than French compounds, 300 against 105, and may fall back to
    // the naive split.
    return speaks("it_") && is_number() ? split(SplitMode::override, 300, true) : LexiconEntry();
  }

  LexiconEntry without_compounds() {
    if (!speaks("es_ fr_ pl_")) return {};
    LexiconEntry entry = naive_split(database_, word_);
    if (!entry.is_null()) return entry;
    // Tags end in a slash, so "/NN/" becomes "/NN/GOODGUESSED/".
    return french_tags_ ? guess_word(database_, word_, *french_tags_ + "GOODGUESSED/")
                        : guess_word(database_, word_);
  }

  LexiconEntry english_word() {
    if (!speaks("en_") || is_number()) return {};
    // A word such as "iPod" is split naively, and if that gives nothing the search goes on to
    // compound(). Plain English words are guessed at once and never get there.
    return has_delimiter(word_) || mixes_case(word_) ? naive_split(database_, word_)
                                                     : guess_word(database_, word_);
  }

  LexiconEntry short_word() {
    constexpr size_t longest = 5;
    if (speaks("en_ it_ ar_")) return {};
    // Counts characters, not bytes: "Größe" has 5 and is guessed, though it takes 7 bytes in
    // UTF-8. Longer words, and those with delimiters, mixed case or one kind of letters, go on to
    // compound().
    const bool is_plain = utf8_length(word_) <= longest && !has_delimiter(word_) && !mixes_case(word_) &&
                          !has_one_kind_of_letters();
    return is_plain ? guess_word(database_, word_) : LexiconEntry();
  }

  LexiconEntry compound() { return speaks("ar_") ? LexiconEntry() : split(SplitMode::regular, 1000, true); }

  const ttsdictdb& database_;
  const std::string_view language_;  // "en_"
  const std::string word_;
  const std::string_view tags_;
  const std::string_view lexicon_;
  const bool wants_spelling_;
  std::vector<const DBDict*> lexicons_;     // the voice's and the language's
  std::optional<std::string> french_tags_;  // of a French word's parts
};

}  // namespace

LexiconEntry lookup_word_pronunciation(const ttsdictdb& database, std::string_view word,
                                       std::string_view tags, std::string_view lexicon) {
  return WordLookup(database, word, tags, lexicon).run();
}

std::string tags_of_roles(std::string_view roles) {
  constexpr std::string_view key = "tavriltags:";
  // The set sorts the tags and drops duplicates: "tavriltags:SIN,NN tavriltags:NN" gives
  // "/NN/SIN/". Roles without the key are ignored.
  std::set<std::string> tags;
  for (const std::string& item : split_whitespace(roles)) {
    if (starts_with(item, key)) tags.merge(split_to_set(',', std::string_view(item).substr(key.size())));
  }
  std::string result;
  for (const std::string& tag : tags) {
    if (!tag.empty()) result += "/" + tag;
  }
  // Without tags the result is "" and not a lone slash.
  return result.empty() ? result : result + "/";
}

LexiconEntry guess_word(const ttsdictdb& database, std::string_view word, std::string_view tags) {
  // A guess has no frequency of its own, so it gets the one for unknown words.
  return LexiconEntry(guess_pronunciation_fst(database, word), std::string(tags),
                      unknown_word_frequency(database), 0);
}

}  // namespace vxtts
