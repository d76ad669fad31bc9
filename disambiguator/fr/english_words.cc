#include "disambiguator/english_words.h"

#include "disambiguator/fr/disambiguator_fr.h"

namespace vxtts {

Speechtext disambiguator_fr::disambiguate_multilingual_homographs(Speechtext text) const {
  static constexpr Rule english[] = {
      tag("(?i)(?<![/{L}0-9’-])(second hand|joint venture|express line|head pilot online|champions league)"
          "(?![{L}0-9/’_-])",
          english_word)
          .overwrite(),
  };
  // "a" is a French verb too.
  static constexpr Rule french[] = {
      define("E", word_end),
      visit("(?<![/{L}0-9’-])(?i)(a) ([{L}]+) ([{L}]+){E}", untag_before_two_words),
      visit("(?<![/{L}0-9’-])(?i)(a) ([{L}]+){E}", untag_before_word),
      visit("(?<![/{L}0-9’-])(?i)([{L}]+) (a){E}", untag_after_word),
  };
  return run<french>(tag_english_runs(*this, run<english>(std::move(text)), "Aa"));
}

}  // namespace vxtts
