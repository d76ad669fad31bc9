/*
 * Tags a few fixed English expressions in Italian text by handing their pattern to the shared
 * tagger.
 */
#include "disambiguator/english_words.h"

#include "disambiguator/it/disambiguator_it.h"

namespace vxtts {

Speechtext disambiguator_it::disambiguate_multilingual_homographs(Speechtext text) const {
  return tag_english_words(*this, std::move(text), "second hand|joint venture|express line");
}

}  // namespace vxtts
