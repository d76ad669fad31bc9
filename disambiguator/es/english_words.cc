/*
 * Tags English words in Spanish text through the shared tagger, with three fixed expressions.
 */
#include "disambiguator/english_words.h"

#include "disambiguator/es/disambiguator_es.h"

namespace vxtts {

Speechtext disambiguator_es::disambiguate_multilingual_homographs(Speechtext text) const {
  return tag_english_words(*this, std::move(text), "second hand|joint venture|express line");
}

}  // namespace vxtts
