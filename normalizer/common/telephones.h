// Telephone numbers that are known by their shape.
#pragma once

#include "normalizer/rules.h"

namespace vxtts {

// Whether nothing says that group 1 is a date or a fraction.
bool may_be_phone_number(const Hit& hit);

// Digit by digit, with a pause for each separator, a pattern.
Speechtext digits_apart(const LanguageRules& language, Speechtext number, const char* separator);
Speechtext digits_apart(const Hit& hit, int group, const char* separator);
// Replaces a group by a number read so.
void put_phone_number(Hit& hit, int group, const Speechtext& digits);

}  // namespace vxtts
