/*
 * Expands special abbreviations in a chain of steps, each working on the result of the one before;
 * text without a digit skips the last two.
 */
#include "normalizer/en/abbreviations.h"
#include "normalizer/en/normalizer_en.h"

namespace vxtts {

Speechtext normalizer_en::expand_special_abbreviations(Speechtext text) const {
  text = read_names_and_editions(*this, std::move(text));
  text = read_magnitudes(*this, std::move(text));
  if (text.text().find_first_of("0123456789") == std::string::npos) return text;
  text = read_quantities(*this, std::move(text));
  return read_scripture_references(*this, std::move(text));
}

}  // namespace vxtts
