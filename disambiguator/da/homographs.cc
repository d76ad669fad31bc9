#include "disambiguator/da/disambiguator_da.h"

namespace vxtts {

// Of two rules that fit a word, the first decides.
Speechtext disambiguator_da::disambiguate_homographs(Speechtext text) const {
  text = read_small_words(read_names_and_pronouns(join_expressions(std::move(text))));
  return read_word_classes(read_word_forms(read_by_topic(std::move(text))));
}

}  // namespace vxtts
