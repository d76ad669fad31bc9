/*
 * Runs the date and duration steps in a fixed order, each on the text left by the one before.
 * Durations and feet go first, then dates from the clearest notation to mere guesses, so a guess
 * sees only what the stricter rules left.
 */
#include "normalizer/sv/dates.h"
#include "normalizer/sv/normalizer_sv.h"

namespace vxtts {

Speechtext normalizer_sv::normalize_dates_durations(Speechtext text) const {
  text = read_feet_and_inches(read_durations(std::move(text)));
  text = read_slash_dates(*this, std::move(text));
  text = read_dates_with_names(*this, std::move(text));
  text = read_dashed_dates(*this, std::move(text));
  return read_likely_dates(*this, std::move(text));
}

void read_date(Hit& hit, const match& day, const match& month, const Speechtext& year) {
  const Speechtext date = date_in_words(hit.in(), day, month, year);
  // An empty result leaves the digits untouched.
  if (!date.empty()) hit.put(1, Speechtext("den ") + date);
}

}  // namespace vxtts
