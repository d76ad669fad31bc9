/*
 * Finds a pronunciation for a word by cutting it into parts. One CompoundSplitter is asked in up
 * to three ways: a regular split, a split at delimiters if the options allow that fallback, and
 * last a guess for the word as a whole. Each new attempt calls reset() before it adds candidates,
 * and choose_best() after that.
 */
#include <cstdio>
#include <string>

#include "phonemizer/wordlookup.h"
#include "util/regexp.h"

namespace vxtts {
namespace {

// The range takes in digits and most punctuation too.
const RE& delimiters() {
  static const RE pattern("['-:]");
  return pattern;
}
const RE& word_after_capitals() {
  static const RE pattern("[[:upper:]][[:upper:]][[:lower:]]");
  return pattern;
}

void trace(const SplitOptions& options, const char* text) {
  if (options.trace) std::fputs(text, stderr);
}

}  // namespace

LexiconEntry split_word_pronunciation(const ttsdictdb& database, std::string_view word, std::string_view tags,
                                      std::string_view lexicon, const SplitOptions& options,
                                      const PhonemeMap& phoneme_map) {
  const std::string lexicon_name = "word " + std::string(lexicon);
  trace(options, ("Split with dict \"" + lexicon_name + "\"\n").c_str());
  CompoundSplitter splitter(database, word, lexicon_name, options.cost_limit, options.allow_nonsense,
                            options.mode);
  splitter.phoneme_map = phoneme_map;
  splitter.trace = options.trace;
  splitter.url_token = tags.find("/URLTOKEN/") != std::string_view::npos;

  const int32_t length = splitter.char_count();
  splitter.split();
  const int32_t guessed = splitter.best_nonsense();
  // With a length of 8 and guessed at 6 the rest is 2, so the whole word becomes one nonsense
  // candidate; with guessed at 5 the split stands.
  if (!splitter.url_token && !options.naive_fallback && guessed > 0 && guessed < length &&
      length - guessed <= 2) {
    trace(options, "This is silly! Let's guess that it's all nonsense.\n");
    splitter.reset();
    splitter.add_nonsense_candidate(splitter.word(), length);
  }

  std::string split_tags(tags);
  std::list<Wordpart> parts = splitter.choose_best();
  if (parts.empty() && options.naive_fallback &&
      (delimiters().found_in(splitter.word()) || word_after_capitals().found_in(splitter.word()))) {
    trace(options, "\n\nNo split found using regular split. Falling back to naive split.\n");
    splitter.reset();
    // "/NN/" becomes "/NN/NAIVESPLIT/" and empty tags become "/NAIVESPLIT/". The test for empty
    // comes first because back() needs a character.
    split_tags += !split_tags.empty() && split_tags.back() == '/' ? "NAIVESPLIT/" : "/NAIVESPLIT/";
    splitter.split_at_delimiters();
    parts = splitter.choose_best();
  }
  if (!parts.empty()) return pronunciation_from_parts(database, parts, split_tags);
  return options.allow_nonsense ? guess_word(database, splitter.word()) : LexiconEntry();
}

}  // namespace vxtts
