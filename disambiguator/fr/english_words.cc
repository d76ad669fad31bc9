/*
 * Tags English words in French text through the shared tagger, with five fixed expressions of its
 * own.
 */
#include "disambiguator/english_words.h"

#include "disambiguator/fr/disambiguator_fr.h"

namespace vxtts {

Speechtext disambiguator_fr::disambiguate_multilingual_homographs(Speechtext text) const {
  return tag_english_words(*this, std::move(text),
                           "second hand|joint venture|express line|head pilot online|champions league");
}

}  // namespace vxtts
