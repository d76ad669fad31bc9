#include "disambiguator/nb/disambiguator_nb.h"

namespace vxtts {

// Of two rules that fit a word, the first decides.
Speechtext disambiguator_nb::disambiguate_homographs(Speechtext text) const {
  text = read_small_words(join_expressions(std::move(text)));
  return read_word_classes(read_word_forms(read_verbs_and_nouns(std::move(text))));
}

}  // namespace vxtts
