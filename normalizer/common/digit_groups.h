#pragma once

#include "normalizer/rules.h"

namespace vxtts {

// How a language writes long numbers. The first and the last text are patterns.
struct GroupWords {
  const char* separators;  // between groups of three digits, for use inside brackets
  const char* to;          // between two numbers, with its blanks
  const char* magnitudes;  // what can be counted beside currencies and units
};

// Joins the groups of long numbers, "12.345.678", and their ranges. A number of four digits that is a
// quantity, as "5.000" or "1990 euro", is marked, so that nothing reads it as a year.
Speechtext join_digit_groups(const LanguageRules& language, Speechtext text, const GroupWords& words);

}  // namespace vxtts
