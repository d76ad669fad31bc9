// The sounds of the computed voice, as its generator shapes them.
#pragma once

#include <array>
#include <cstdint>
#include <vector>

namespace vxtts {

enum class PhoneKind { vowel, stop, affricate, fricative, aspirate, nasal, liquid };

// The first three resonances of the vocal tract, in Hz.
using Formants = std::array<double, 3>;

// Where the second and third formant stand between a consonant and a vowel. This, more than the consonant
// itself, tells p from t and m from n.
struct Locus {
  double slope = 0;  // the second: slope * that of the vowel + offset
  double offset = 0;
  double third = 0;
};

// Noise around a frequency (Hz).
struct NoiseBand {
  double centre = 0;
  double width = 1;
  double level = 0;
};
using NoiseBands = std::array<NoiseBand, 3>;

struct GeneratedPhone {
  int32_t id = 0;
  const char* name = "";
  const char* ipa = "";
  PhoneKind kind = PhoneKind::vowel;
  std::array<int, 2> halves{};  // their lengths in pitch periods
  Formants start{};
  Formants middle{};
  Formants end{};
  Locus locus;
  double voicing = 1;
  NoiseBands noise{};
  double nasal_zero = 0;  // the frequency that the nose swallows
  double aspiration = 0;  // ms from a stop's release to the sonorant behind it
  bool velar = false;     // the burst follows the second formant

  bool is_voiced() const { return voicing > 0; }
  bool is_sonorant() const {
    return kind == PhoneKind::vowel || kind == PhoneKind::nasal || kind == PhoneKind::liquid;
  }
  bool is_obstruent() const {
    return kind == PhoneKind::stop || kind == PhoneKind::affricate || kind == PhoneKind::fricative;
  }
};

// Vowels first.
const std::vector<GeneratedPhone>& english_phones();

}  // namespace vxtts
