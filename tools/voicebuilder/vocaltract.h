#pragma once

#include <array>
#include <cstdint>

#include "tools/voicebuilder/phones.h"

namespace vxtts {

// A source-filter model of a voice: pulses of the glottis and breath through resonators in a row, hiss
// through three bands beside them. It runs at 48000 Hz.
class VocalTract {
 public:
  static constexpr double sample_rate = 48000;
  // The part of a pitch period in which the glottis is open.
  static constexpr double open_phase = 0.62;

  struct Shape {
    Formants formants{};
    double nasal_zero = 0;  // 0 for none
    NoiseBands noise{};
    bool open_glottis = false;
  };
  struct Excitation {
    double voice = 0;
    double breath = 0;
    double nasal = 0;  // how much of the sound goes through the nose
    std::array<double, 3> hiss{};
  };

  explicit VocalTract(uint32_t noise_seed);

  void set_shape(const Shape& shape);
  // The next sample; the phase in the pitch period runs from 0 to 1.
  double sound(const Excitation& excitation, double phase);

 private:
  // y = gain * (x + b1 x1 + b2 x2) - a1 y1 - a2 y2
  struct Filter {
    double gain = 0, b1 = 0, b2 = 0, a1 = 0, a2 = 0;
    double x1 = 0, x2 = 0, y1 = 0, y2 = 0;

    void resonate(double frequency, double width);
    void pass_band(double frequency, double width);
    void swallow(double frequency);
    double operator()(double x) {
      const double past = gain * (b1 * x1 + b2 * x2) - a1 * y1 - a2 * y2;
      const double y = gain * x + past;
      x2 = x1;
      x1 = x;
      y2 = y1;
      return y1 = y;
    }
  };

  double white_noise();

  std::array<Filter, 11> resonators_;
  Filter nose_;
  std::array<Filter, 3> bands_;
  double tilted_pulse_ = 0;
  uint32_t noise_;
};

}  // namespace vxtts
