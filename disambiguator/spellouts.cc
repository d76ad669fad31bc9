/*
 * Marks words for spelling in two steps: a provisional spellout first, which settle_spellout then
 * turns into plain_word or forced_spellout. It therefore has to come after the rows that mark.
 */
#include "disambiguator/spellouts.h"

namespace vxtts {
void spell_out(Hit& hit) {
  hit.tag(1, spellout, true);
}

void spell_out_domain(Hit& hit) {
  if (hit.has_role(1, url_token)) hit.tag(2, forced_spellout, true);
}

void spell_out_letters(Hit& hit) {
  if (!hit.has_role(2, forced_spellout)) hit.tag(2, spellout, true);
}

void settle_spellout(Hit& hit) {
  if (!hit.has_role(1, spellout)) return;
  const bool is_word = hit.is_key("word full", 1) || hit.is_key("word init", 1) ||
                       hit.is_key("word full", 2) || hit.is_key("word init", 2) ||
                       (hit.has(1, "^[{L}]{2,}$") && hit.is_key("word lang_en", 1));
  hit.tag(1, is_word ? plain_word : forced_spellout, true);
}

bool begins_no_word(const Hit& hit, std::string_view letters) {
  // Group 3 must not be empty, because front() needs a character. It gives a single char, so the
  // letters passed in have to be single-byte ones.
  return letters.find(hit.text(3).front()) != letters.npos ||
         !hit.is_key("grapheme_init_cons_clusters_acr", 3);
}

bool ends_no_word(const Hit& hit, std::string_view letters) {
  return letters.find(hit.text(3).back()) != letters.npos || !hit.is_key("grapheme_final_cons_clusters", 3);
}

}  // namespace vxtts
