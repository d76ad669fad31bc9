/*
 * Sends a normalised text through a fixed chain of stages, each working on what the last one
 * returned. A language shapes the result by overriding the virtual stages, while the joining of
 * expressions, the homograph check and the final breaks are the same for all.
 */
#include <algorithm>

#include "disambiguator/disambiguator_general.h"

namespace vxtts {

Speechtext disambiguator_general::disambiguate(Speechtext text) const {
  // Expressions of several words are looked up as one.
  static constexpr Rule blanks[] = {whole(" ", "_")};
  static constexpr Rule expressions[] = {
      visit(R"((?<![{L}0-9'/_-])(?i)({K:multwordexprset})(?![{L}0-9/]))",
            [](Hit& hit) { hit.put(1, hit.in().run<blanks>(hit.speech(1))); }),
  };
  // The mark at the end becomes a break.
  static constexpr Rule sentence_ends[] = {
      visit(R"(([^!\?\.:\n])(!|\.)(\n|\z|$))",
            [](Hit& hit) { hit.put(2, Speechtext() + SpeechtextBreak(0, "auto-sentence", "")); }),
  };

  // Joined first, so that the later stages meet an expression as one word: "a b" becomes "a_b".
  text = run<expressions>(std::move(text));
  text = insert_prosodic_breaks(std::move(text));
  text = resolve_compound_verbs_and_spellouts(std::move(text));
  if (has_homograph(text)) text = disambiguate_homographs(std::move(text));
  text = mark_stress(std::move(text));
  text = disambiguate_multilingual_homographs(std::move(text));
  text = finalize_word_tags(std::move(text));
  // A mark after another mark stays: "Stop." ends in a break, "Wait..." keeps its dots.
  text = run<sentence_ends>(std::move(text));
  post_hook(text);
  return text;
}

bool disambiguator_general::has_homograph(const Speechtext& text) const {
  const RE& words = pattern(R"((?<![{L}0-9/_-])(?i)([{L}-]+)(?![{L}0-9/]))");
  match rest(text);
  match word;
  while (words.find_and_consume(rest, word))
    if (is_homograph(word.text())) return true;
  return false;
}

bool disambiguator_general::is_homograph(std::string_view word) const {
  const std::vector<std::string> tags = word_tags(word);
  // Without tags the lambda never runs, so tags[0] is not read and the answer is false. NN and VB
  // give true, NN twice gives false.
  return std::any_of(tags.begin(), tags.end(), [&](const std::string& other) { return other != tags[0]; });
}

std::vector<match> disambiguator_general::tokenize_words(const Speechtext& text) const {
  // "(word)," gives three tokens, "(", "word" and "),"; groups that matched nothing are dropped
  // below.
  const RE& words = pattern(R"((?<![{L}0-9'’/_-])(?i)([\(]?)([{L}0-9'’/_-]+)([\),;:]*)(?![\/{L}0-9']))");
  std::vector<match> tokens;
  match rest(text);
  match opening, word, closing;
  while (words.find_and_consume(rest, opening, word, closing)) {
    for (const match& token : {opening, word, closing})
      if (!token.empty()) tokens.push_back(token);
  }
  return tokens;
}

}  // namespace vxtts
