/*
 * Tags English words in text of another language, then takes back tags around a native "a" that
 * was drawn in by mistake. Fixed expressions are tagged first, so that the search for runs can
 * build on them. The search notes for each word what the lexicons and its present tags say, and
 * slides a window of three words over the text twice. The corrections come last because they act
 * only on an "a" that has the English tag.
 */
#include "disambiguator/english_words.h"

#include <list>
#include <vector>

#include "disambiguator/spellouts.h"
#include "phonemizer/lexiconlookup.h"
#include "util/speechtext_edit.h"

namespace vxtts {
namespace {

// Keeps references to the language and its lexicons, so it has to be used up while they exist.
class EnglishRuns {
 public:
  EnglishRuns(const LanguageRules& language, const Speechtext& text, std::string_view letters)
      : language_(language), english_(language.dict("word lang_en")), native_(language.dict("word full")) {
    const RE& words =
        language.pattern(R"((?<![/{L}0-9'-])([{L}0-9'-]+)([\)\]\}!\?\.,;:]?)(?!([{L}0-9/_-]|[:'][{L}])))");
    match rest(text);
    match place, punctuation;
    while (words.find_and_consume(rest, place, punctuation)) {
      Word word;
      word.place = place;
      word.ends_phrase = !punctuation.empty();
      word.is_letter = place.length() == 1 && letters.find(*place.start()) != letters.npos;
      word.is_english = english_.contains(place);
      word.is_native = native_.contains(place);
      word.is_tagged = place.has_role(english_word);
      word.is_spelled = place.has_role(spellout);
      // These tags settle the word otherwise. It still counts as a neighbour in a window, but it
      // is never marked as found.
      word.is_protected = place.has_role(native_word) || place.has_role("tavriltags:lang_fr") ||
                          place.has_role(forced_spellout);
      words_.push_back(word);
    }
  }

  std::list<SpeechtextRoleTag> find() {
    run([this](const Word& a, const Word& b, const Word& c) {
      return is_gap(a, b, c) || is_english(a, b, c) || is_rather_english(a, b, c);
    });
    // What was found may be the neighbour that a word lacked.
    for (Word& word : words_) word.is_letter = false;
    run(is_gap);

    std::list<SpeechtextRoleTag> tags;
    for (const Word& word : words_) {
      if (!word.is_found) continue;
      tags.push_back({word.place.position(), static_cast<uint32_t>(word.place.length()), true, english_word});
    }
    return tags;
  }

 private:
  struct Word {
    match place;
    bool ends_phrase;  // punctuation follows
    bool is_letter;    // of those that can stand in English runs
    bool is_english;   // by the lexicons
    bool is_native;
    bool is_tagged;  // as English
    bool is_spelled;
    bool is_protected;
    bool is_found = false;
  };

  // Looks at every three words in a row. What is found counts in the next run.
  template <typename Holds>
  void run(Holds holds) {
    // Fewer than three words give no window. Punctuation behind the third word is no obstacle, as
    // it lies outside the window.
    for (size_t i = 2; i < words_.size(); ++i) {
      if (words_[i - 2].ends_phrase || words_[i - 1].ends_phrase) continue;
      if (!holds(words_[i - 2], words_[i - 1], words_[i])) continue;
      for (size_t j = i - 2; j <= i; ++j) {
        Word& word = words_[j];
        // Of the spelled-out words, only the letters given by the caller can join a run.
        if (!word.is_protected && (!word.is_spelled || word.is_letter)) word.is_found = true;
      }
    }
    // The tags change after the whole pass, so a window doesn't see what an earlier one of the
    // same pass found.
    for (Word& word : words_) {
      if (!word.is_found) continue;
      word.is_tagged = true;
      word.is_spelled = false;
    }
  }

  static bool is_gap(const Word& a, const Word& b, const Word& c) {
    return a.is_tagged && c.is_tagged && b.is_english;
  }

  // The middle word may be in both lexicons, the outer ones only in the English one.
  bool is_english(const Word& a, const Word& b, const Word& c) const {
    return a.is_english && !a.is_native && b.is_english && c.is_english && !c.is_native && !has_name(a, b, c);
  }

  // Here outer words that are native too can pass by their frequencies, if the middle one is a
  // letter or a word of both lexicons that passes as well.
  bool is_rather_english(const Word& a, const Word& b, const Word& c) const {
    if (!a.is_english || !c.is_english || !(b.is_letter || (b.is_english && b.is_native))) return false;
    return (!a.is_native || is_rather_english(a)) && (!c.is_native || is_rather_english(c)) &&
           (b.is_letter || is_rather_english(b)) && !has_name(a, b, c);
  }

  bool is_rather_english(const Word& word) const {
    // The difference has to exceed the margin, so exactly 500 fails. Both numbers are widened
    // first, which lets it go below zero.
    constexpr int64_t margin = 500;
    const std::string_view text = word.place.text();
    return int64_t{lookup_tagged_lexicon_entry(native_, text).frequency} -
               int64_t{lookup_tagged_lexicon_entry(english_, text).frequency} >
           margin;
  }

  // Two capitalised words side by side are a name.
  bool has_name(const Word& a, const Word& b, const Word& c) const {
    return is_capitalised(b) && (is_capitalised(a) || is_capitalised(c));
  }
  // This takes two letters at least, so "I" and "A" don't count as capitalised.
  bool is_capitalised(const Word& word) const { return language_.finds("^[{U}][{L}]+$", word.place.text()); }

  const LanguageRules& language_;
  const DBDict& english_;
  const DBDict& native_;
  std::vector<Word> words_;
};

bool is_only_english(const Hit& hit, int group) {
  return !hit.is_key("word full", group) && hit.is_key("word lang_en", group);
}

void untag(Hit& hit, int group) {
  hit.tag(group, plain_word, true);
}

void untag_with_neighbour(Hit& hit, int function_word, int neighbour) {
  // A neighbour that only the English lexicon has confirms the English reading, so nothing
  // changes.
  if (!hit.has_role(function_word, english_word) || is_only_english(hit, neighbour)) return;
  if (hit.has_role(neighbour, english_word)) untag(hit, neighbour);
  untag(hit, function_word);
}

}  // namespace

Speechtext tag_english_runs(const LanguageRules& language, Speechtext text, std::string_view letters) {
  const std::list<SpeechtextRoleTag> tags = EnglishRuns(language, text, letters).find();
  return tags.empty() ? text : tag_roles(text, tags);
}

// The two words behind lose their tags only if both have them. Where just one does, it keeps its
// tag and the function word alone loses its own.
void untag_before_two_words(Hit& hit) {
  if (!hit.has_role(1, english_word) || is_only_english(hit, 2) || is_only_english(hit, 3)) return;
  if (hit.has_role(2, english_word) && hit.has_role(3, english_word)) {
    untag(hit, 2);
    untag(hit, 3);
  }
  untag(hit, 1);
}

void untag_before_word(Hit& hit) {
  untag_with_neighbour(hit, 1, 2);
}

void untag_after_word(Hit& hit) {
  untag_with_neighbour(hit, 2, 1);
}

Speechtext tag_english_words(const LanguageRules& language, Speechtext text, const char* expressions) {
  // The placeholder "(?!)" matches nothing; the caller's expressions take its place in the run
  // below.
  static constexpr Rule english[] = {
      define("EXPRESSIONS", "(?!)"),
      tag("(?i)(?<![/{L}0-9’-])({EXPRESSIONS})(?![{L}0-9/’_-])", english_word).overwrite(),
  };
  static constexpr Rule native[] = {
      define("E", "(?!([{L}0-9/'’_-]|[:'’][{L}]))"),
      visit("(?<![/{L}0-9’-])(?i)(a) ([{L}]+) ([{L}]+){E}", untag_before_two_words),
      visit("(?<![/{L}0-9’-])(?i)(a) ([{L}]+){E}", untag_before_word),
      visit("(?<![/{L}0-9’-])(?i)([{L}]+) (a){E}", untag_after_word),
  };
  text = language.run<english>(std::move(text), {{"EXPRESSIONS", expressions}});
  return language.run<native>(tag_english_runs(language, std::move(text), "Aa"));
}

}  // namespace vxtts
