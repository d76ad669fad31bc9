// What languages ask about a Roman numeral before they read it.
#pragma once

#include "normalizer/normalizer_general.h"

namespace vxtts {

// One letter, or two that people use as initials: "X", "CD".
bool is_initials(const Hit& hit, int numeral);
// Whether it is no numeral, as "IIII", or has such a part, as also "XLIX" does.
bool is_malformed_numeral(const Hit& hit, int numeral);
bool has_malformed_numeral(const Hit& hit, int numeral);

Speechtext numeral_value(const Hit& hit, int numeral);
// As the language marks an ordinal.
Speechtext numeral_ordinal(const Hit& hit, int numeral);

}  // namespace vxtts
