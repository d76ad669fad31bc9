#pragma once

namespace vxtts {

class SyntVoice;
struct SyntWord;

// Describes the syllables of a word in its targets, which have their phones, stresses and boundaries. Every
// phone gets its syllable's number, length and stress, and its part of it.
void find_word_syllables(const SyntVoice& voice, SyntWord& word);

}  // namespace vxtts
