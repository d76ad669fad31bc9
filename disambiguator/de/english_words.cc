/*
 * Decides which words in German text are read as English. A short list is tagged first, then runs
 * of English words, and last the words that exist in both languages are settled by their
 * neighbours.
 */
#include "disambiguator/english_words.h"

#include "disambiguator/de/disambiguator_de.h"

namespace vxtts {

Speechtext disambiguator_de::disambiguate_multilingual_homographs(Speechtext text) const {
  static constexpr Rule english[] = {
      tag("(?<![/{L}0-9-])(?i)(android|centre)(?![{L}0-9/_-])", english_word).overwrite(),
  };
  static constexpr Rule german[] = {
      // German words that are English too
      define("BOTH", "(dies?|a[mn]|all|man|hat|per|pro|nun|wa[rs])"),
      define("E", word_end),
      visit("(?<![/{L}0-9-])(?i){BOTH} ([{L}]+) ([{L}]+){E}", untag_before_two_words),
      visit("(?<![/{L}0-9-])(?i){BOTH} ([{L}]+){E}", untag_before_word),
      visit("(?<![/{L}0-9-])(?i)([{L}]+) {BOTH}{E}", untag_after_word),
      tag("(?i)(?<![/{L}0-9-]){BOTH}(?![{L}0-9/_-])", native_word).overwrite(),
  };
  // The calls run from the inside out. The German table has to come last, because its overwriting
  // native_word rule is there to replace tags that the two earlier steps have set.
  return run<german>(tag_english_runs(*this, run<english>(std::move(text)), "AaI"));
}

}  // namespace vxtts
