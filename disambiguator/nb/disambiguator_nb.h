/*
 * Adds a Norwegian homograph stage to what the Scandinavian languages share. The stage is split
 * into passes whose order counts, since an earlier pass decides a word before the later ones.
 */
#pragma once

#include "disambiguator/scandinavian/disambiguator_scandinavian.h"

namespace vxtts {

class disambiguator_nb : public disambiguator_scandinavian {
 public:
  using disambiguator_scandinavian::disambiguator_scandinavian;

  Speechtext disambiguate_homographs(Speechtext text) const override;

 private:
  // Parts of the stage above, in their order.
  Speechtext read_small_words(Speechtext text) const;
  Speechtext read_verbs_and_nouns(Speechtext text) const;
  Speechtext read_word_forms(Speechtext text) const;
  Speechtext read_word_classes(Speechtext text) const;
};

}  // namespace vxtts
