// The step that reads dates and durations, in the order of its parts.
#pragma once

#include "normalizer/common/dates.h"
#include "normalizer/rules.h"

namespace vxtts {

Speechtext read_slash_dates(const LanguageRules& language, Speechtext text);
Speechtext read_dates_with_names(const LanguageRules& language, Speechtext text);
Speechtext read_dashed_dates(const LanguageRules& language, Speechtext text);
Speechtext read_likely_dates(const LanguageRules& language, Speechtext text);

// "den femte maj 2015" in place of group 1. The year may be empty.
void read_date(Hit& hit, const match& day, const match& month, const Speechtext& year);

}  // namespace vxtts
