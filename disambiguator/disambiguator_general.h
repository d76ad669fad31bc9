#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "normalizer/rules.h"

namespace vxtts {

// Decides what a normalised sentence leaves open: the readings of homographs, pauses, which words are spelled
// out, and where the sentence ends. Its rules are written as those of the normalisers are.
class disambiguator_general : public LanguageRules {
 public:
  using LanguageRules::LanguageRules;

  void set_quality(uint32_t level) { quality_level_ = level; }
  void set_responsiveness(uint32_t level) { responsiveness_level_ = level; }

  // Runs the stages below.
  Speechtext disambiguate(Speechtext text) const;

  // The stages of a language, in the order in which they run. A stage that a language does without returns
  // its text as it is.
  virtual Speechtext insert_prosodic_breaks(Speechtext text) const { return text; }
  virtual Speechtext resolve_compound_verbs_and_spellouts(Speechtext text) const { return text; }
  // Only for a text with a word that `is_homograph`.
  virtual Speechtext disambiguate_homographs(Speechtext text) const { return text; }
  virtual Speechtext mark_stress(Speechtext text) const { return text; }
  virtual Speechtext disambiguate_multilingual_homographs(Speechtext text) const { return text; }
  virtual Speechtext finalize_word_tags(Speechtext text) const { return text; }
  // Runs after the ends of sentences have become breaks.
  virtual void post_hook(Speechtext&) const {}

  // Whether the lexicon has readings of the word with different tags.
  bool is_homograph(std::string_view word) const;
  // The words of the text, and the brackets and punctuation against them, each as a range of the text.
  std::vector<match> tokenize_words(const Speechtext& text) const;

 private:
  bool has_homograph(const Speechtext& text) const;

  // Hosts set them; no rule depends on them.
  uint32_t quality_level_ = 0;
  uint32_t responsiveness_level_ = 0;
};

// The disambiguator for a locale, such as "de_de", named whole. Null for any other; throws std::runtime_error
// without a database.
std::unique_ptr<disambiguator_general> create_disambiguator(std::string_view locale,
                                                            const std::string& data_dir);

}  // namespace vxtts
