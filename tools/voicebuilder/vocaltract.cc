/*
 * Computes speech one sample at a time: glottal pulses and breath noise pass through eleven
 * resonators in series and, if asked, a nasal notch; band-filtered hiss is then added on top.
 * set_shape changes only filter coefficients while sound advances the filters' memories, so the
 * shape can move mid-sound. The first three resonators have zero gain until set_shape runs, so it
 * has to come first.
 */
#include "tools/voicebuilder/vocaltract.h"

#include <cmath>

namespace vxtts {
namespace {

const double pi = std::acos(-1.0);

double radius(double width) {
  return std::exp(-pi * width / VocalTract::sample_rate);
}

}  // namespace

// Leaves what is far below the frequency as it is.
void VocalTract::Filter::resonate(double frequency, double width) {
  const double r = radius(width);
  a1 = -2 * r * std::cos(2 * pi * frequency / sample_rate);
  a2 = r * r;
  gain = 1 + a1 + a2;
}

// The gain is 1 at the centre, with zeros at 0 Hz and half the sample rate. The division needs a
// frequency above 0, which set_shape checks.
void VocalTract::Filter::pass_band(double frequency, double width) {
  const double w = 2 * pi * frequency / sample_rate;
  const double s = std::sin(w) * width / (2 * frequency);
  gain = s / (1 + s);
  b2 = -1;
  a1 = -2 * std::cos(w) / (1 + s);
  a2 = (1 - s) / (1 + s);
}

// The poles are so wide that they only lift the highs and leave no echo.
void VocalTract::Filter::swallow(double frequency) {
  const double zero = radius(80);
  const double pole = radius(3000);
  const double c = std::cos(2 * pi * frequency / sample_rate);
  b1 = -2 * zero * c;
  b2 = zero * zero;
  a1 = -2 * pole * c;
  a2 = pole * pole;
  gain = (1 + a1 + a2) / (1 + b1 + b2);
}

VocalTract::VocalTract(uint32_t noise_seed) : noise_(noise_seed) {
  // Without resonances above 5 kHz the voice is dull.
  for (size_t k = 3; k < resonators_.size(); ++k) resonators_[k].resonate(500 + 1000.0 * k, 40 + 60.0 * k);
}

void VocalTract::set_shape(const Shape& shape) {
  const Formants& f = shape.formants;
  resonators_[0].resonate(f[0], 60 + 0.05 * f[0] + (shape.open_glottis ? 120 : 0));
  resonators_[1].resonate(f[1], 70 + 0.02 * f[1]);
  resonators_[2].resonate(f[2], 110 + 0.02 * f[2]);
  if (shape.nasal_zero > 0) nose_.swallow(shape.nasal_zero);
  for (size_t k = 0; k < bands_.size(); ++k) {
    if (shape.noise[k].centre > 0) bands_[k].pass_band(shape.noise[k].centre, shape.noise[k].width);
  }
}

double VocalTract::white_noise() {
  // Wraps modulo 2^32; the upper 24 bits then map to -1 up to just below 1.
  noise_ = noise_ * 1664525U + 1013904223U;
  return (noise_ >> 8) / 8388608.0 - 1;
}

double VocalTract::sound(const Excitation& excitation, double phase) {
  const double t = phase / open_phase;
  // Sums to 0 over the open phase, so pulses add no constant offset: 1/3 at t = 1/3, 0 at t = 2/3,
  // -1 just before closure.
  const double pulse = t < 1 ? 2 * t - 3 * t * t : 0;  // how the flow through the glottis changes
  tilted_pulse_ += 0.7 * (pulse - tilted_pulse_);
  const double breath = excitation.breath * (excitation.voice == 0 || t < 1 ? 1 : 0.5);
  double sound = excitation.voice * tilted_pulse_ + breath * white_noise();
  for (Filter& resonator : resonators_) sound = resonator(sound);
  if (excitation.nasal > 0) sound += excitation.nasal * (nose_(sound) - sound);
  sound *= 0.9;

  // Drawn even without hiss, so the noise sequence doesn't depend on which bands sound.
  const double noise = white_noise();
  for (size_t k = 0; k < bands_.size(); ++k) {
    if (excitation.hiss[k] > 0) sound += excitation.hiss[k] * bands_[k](noise);
  }
  return sound;
}

}  // namespace vxtts
