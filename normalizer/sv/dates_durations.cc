#include "normalizer/sv/dates.h"
#include "normalizer/sv/normalizer_sv.h"

namespace vxtts {

Speechtext normalizer_sv::normalize_dates_durations(Speechtext text) const {
  text = read_durations_and_feet(*this, std::move(text));
  text = read_slash_dates(*this, std::move(text));
  text = read_dates_with_names(*this, std::move(text));
  text = read_dashed_dates(*this, std::move(text));
  return read_likely_dates(*this, std::move(text));
}

void read_date(Hit& hit, const match& day, const match& month, const Speechtext& year) {
  const LanguageRules& language = hit.in();
  const Speechtext name = language.dict("monthDict")[month];
  if (name.empty()) return;
  Speechtext date = Speechtext("den ") + language.mark_ordinal(day) + " " + name;
  if (!year.empty()) date = std::move(date) + " " + year;
  hit.put(1, std::move(date));
}

}  // namespace vxtts
