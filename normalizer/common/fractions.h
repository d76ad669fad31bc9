// What languages share about fractions such as "2 3/4".
#pragma once

#include "normalizer/rules.h"

namespace vxtts {

// Whether people say two numbers with a slash as a fraction: "3/4" and "5/4", but not "11/12". The patterns
// are for the denominators of fractions up to one, and for those that any numerator of one digit may have.
bool is_spoken_fraction(const Hit& hit, int numerator, int denominator, const char* denominators,
                        const char* common_denominators);
// Whether they are two numbers to say: "50/50", "24/7". What is marked as a fraction is one.
bool is_pair(const Hit& hit, int whole, int first, int second);

// Puts a text between a whole part and its fraction, drops the denominator 1, and puts a text for "/2". A
// language for which one of these is no change passes " " and "/2".
Speechtext read_simple_fractions(const LanguageRules& language, Speechtext text, const char* between,
                                 const char* halves);

}  // namespace vxtts
