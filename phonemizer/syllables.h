// Syllable boundaries of pronunciations that the engine puts together itself. Where they go, the language's
// phoneme classes and its table of legal onsets say.
#pragma once

#include "phonemizer/phoneme.h"
#include "phonemizer/ttsdictdb.h"

namespace vxtts {

// Puts a boundary between any two syllables, before the longest legal onset of the second. With `redo` the
// syllable boundaries that are there already go first; otherwise they stand, and no others are made. Does
// nothing in a language that doesn't say what its syllables are.
void syllabify(const ttsdictdb& database, PhonemeList& phonemes, bool redo);

// Adds the second pronunciation to the first, with one boundary where they meet.
void append_with_syllable_boundary(const ttsdictdb& database, PhonemeList& first, const PhonemeList& second);

// Gives the strongest stress in each syllable to its first phoneme.
void move_stress_to_syllable_start(PhonemeList& phonemes);

}  // namespace vxtts
