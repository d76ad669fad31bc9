#pragma once

#include <string>
#include <string_view>

#include "disambiguator/disambiguator_general.h"

namespace vxtts {

class disambiguator_en : public disambiguator_general {
 public:
  using disambiguator_general::disambiguator_general;

  Speechtext insert_prosodic_breaks(Speechtext text) const override;
  Speechtext resolve_compound_verbs_and_spellouts(Speechtext text) const override;
  Speechtext disambiguate_homographs(Speechtext text) const override;
  Speechtext mark_stress(Speechtext text) const override;
  Speechtext finalize_word_tags(Speechtext text) const override;

  // Each decides the homographs of one class: between two verbs, an adjective and a noun that is told by the
  // next word, a noun and an adjective, a noun and a verb.
  virtual Speechtext resolve_vv_homographs(Speechtext text) const;
  virtual Speechtext resolve_aj_homographs(Speechtext text) const;
  virtual Speechtext resolve_nj_homographs(Speechtext text) const;
  virtual Speechtext resolve_nv_homographs(Speechtext text) const;

  // The tags of the reading that a homograph has when nothing tells otherwise; "" for any other word.
  virtual std::string lookup_homograph_dicts(std::string_view word) const;

 private:
  // Parts of the stages above.
  Speechtext insert_speed_bumps(Speechtext text) const;
  Speechtext read_by_phrase(Speechtext text) const;
  Speechtext read_by_topic(Speechtext text) const;
};

}  // namespace vxtts
