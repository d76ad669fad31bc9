// The step that reads dates and durations, in the order of its parts. Some depend on what "3/4" means: the
// 3rd of April, or, with the month first, March 4th.
#pragma once

#include "normalizer/rules.h"

namespace vxtts {

Speechtext read_durations(const LanguageRules& language, Speechtext text);
Speechtext read_feet_and_inches(const LanguageRules& language, Speechtext text);
Speechtext read_slash_dates(const LanguageRules& language, Speechtext text, bool month_first);
Speechtext read_days_of_months(const LanguageRules& language, Speechtext text, bool month_first);
Speechtext read_dashed_dates(const LanguageRules& language, Speechtext text, bool month_first);
Speechtext read_likely_dates(const LanguageRules& language, Speechtext text, bool month_first);

inline Speechtext read_dates_and_durations(const LanguageRules& language, Speechtext text, bool month_first) {
  text = read_durations(language, std::move(text));
  text = read_feet_and_inches(language, std::move(text));
  text = read_slash_dates(language, std::move(text), month_first);
  text = read_days_of_months(language, std::move(text), month_first);
  text = read_dashed_dates(language, std::move(text), month_first);
  return read_likely_dates(language, std::move(text), month_first);
}

}  // namespace vxtts
