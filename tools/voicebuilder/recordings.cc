#include "tools/voicebuilder/recordings.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "synt/syntsentence.h"
#include "tools/voicebuilder/vocaltract.h"

namespace vxtts {
namespace {

constexpr double sample_rate = VocalTract::sample_rate;
constexpr double unit_rate = 22050;
constexpr int32_t pitch_period = 200;    // samples at the units' rate: 110.25 Hz
constexpr int shape_step = 48;           // samples between changes of the vocal tract: 1 ms
constexpr int32_t silence_length = 441;  // samples at the units' rate: 20 ms
constexpr float highest_peak = 22000;

const double pi = std::acos(-1.0);

// The border of a phone in silence, in the units' spectral coefficients: far from every other border.
constexpr int8_t silence_before = -127, silence_after = 127;

// Rises from 0 to 1 between 0 and 1.
double smooth(double x) {
  return x <= 0 ? 0 : x >= 1 ? 1 : 0.5 - 0.5 * std::cos(pi * x);
}

// A consonant's formant at the border to a vowel that has `formant` there.
double consonant_border(const GeneratedPhone& consonant, size_t k, double formant) {
  if (consonant.kind == PhoneKind::aspirate) return formant;
  if (k == 1) return consonant.locus.slope * formant + consonant.locus.offset;
  if (k == 2) return 0.75 * consonant.locus.third + 0.25 * formant;
  if (consonant.kind == PhoneKind::liquid) return 0.5 * consonant.middle[0] + 0.5 * formant;
  if (consonant.kind == PhoneKind::nasal) return formant + 100;
  // The jaw is open already when the voice sets in behind a voiceless consonant.
  return consonant.is_voiced() ? 0.45 * formant + 120 : formant + 120;
}

// The formants where `left` ends and `right` begins; null for silence.
Formants border_formants(const GeneratedPhone* left, const GeneratedPhone* right) {
  if (!left) return right->start;
  if (!right) return left->end;
  const bool left_vowel = left->kind == PhoneKind::vowel;
  const bool right_vowel = right->kind == PhoneKind::vowel;
  Formants border{};
  for (size_t k = 0; k < border.size(); ++k) {
    if (left_vowel != right_vowel) {
      border[k] = left_vowel ? consonant_border(*right, k, left->end[k])
                             : consonant_border(*left, k, right->start[k]);
    } else if (left->kind == PhoneKind::aspirate) {
      border[k] = right->start[k];
    } else if (right->kind == PhoneKind::aspirate) {
      border[k] = left->end[k];
    } else {
      border[k] = 0.5 * (left->end[k] + right->start[k]);
    }
  }
  return border;
}

// One half of a phone: from its border to its middle, or from there to its other border. Times are in ms,
// from the start of the half.
class HalfPhone {
 public:
  // `neighbour` is the phone beyond the border, null for silence.
  HalfPhone(const GeneratedPhone& phone, bool is_second, const GeneratedPhone* neighbour);

  // In samples at the units' rate.
  int32_t length() const { return static_cast<int32_t>(std::lround(periods_ * pitch_period / mean_pitch_)); }

  void speak(VocalTract& tract, int64_t samples, std::vector<float>& out) const;

 private:
  VocalTract::Shape shape(double progress, double now, double breath) const;
  VocalTract::Excitation excitation(double now, double phase) const;
  void release(double since_release, double rest, VocalTract::Excitation& sound, double& hiss) const;
  double release_time() const;
  double phase(double progress) const;
  double border_distance(double now) const { return is_second_ ? duration_ - now : now; }

  const GeneratedPhone& phone_;
  const bool is_second_;
  const GeneratedPhone* const neighbour_;
  Formants border_;
  int periods_;
  // Relative to the level tone, which is 1.
  double start_pitch_ = 1;
  double end_pitch_ = 1;
  double mean_pitch_;
  double duration_;
};

HalfPhone::HalfPhone(const GeneratedPhone& phone, bool is_second, const GeneratedPhone* neighbour)
    : phone_(phone),
      is_second_(is_second),
      neighbour_(neighbour),
      border_(is_second ? border_formants(&phone, neighbour) : border_formants(neighbour, &phone)),
      periods_(phone.halves[is_second]) {
  (is_second ? start_pitch_ : end_pitch_) = phone.kind == PhoneKind::vowel && phone.halves[0] >= 6 ? 1.06 : 1;
  if (is_second && !neighbour) {
    end_pitch_ = 0.8;
    if (phone.is_sonorant()) periods_ = periods_ * 3 / 2;
  }
  mean_pitch_ = 0.5 * (start_pitch_ + end_pitch_);
  duration_ = length() * 1000.0 / unit_rate;
}

// In periods; the pitch glides from the start's to the end's.
double HalfPhone::phase(double progress) const {
  const double glide = 0.5 * progress - std::sin(pi * progress) / (2 * pi);
  const double periods =
      periods_ * (start_pitch_ * progress + (end_pitch_ - start_pitch_) * glide) / mean_pitch_;
  return periods - std::floor(periods);
}

VocalTract::Shape HalfPhone::shape(double progress, double now, double breath) const {
  VocalTract::Shape shape;
  shape.open_glottis = breath > 0.05;
  shape.noise = phone_.noise;
  shape.nasal_zero = phone_.nasal_zero;

  // How long the neighbour shapes the sound.
  double reach = phone_.is_obstruent() ? 60 : 12;
  if (phone_.kind == PhoneKind::vowel) reach = 38;
  if (phone_.kind == PhoneKind::liquid) reach = 35;
  if (phone_.kind == PhoneKind::aspirate) reach = 40;
  if (!phone_.is_obstruent()) reach = std::min(reach, 0.75 * duration_);

  const Formants& from = is_second_ ? phone_.middle : phone_.start;
  const Formants& to = is_second_ ? phone_.end : phone_.middle;
  for (size_t k = 0; k < from.size(); ++k) {
    const double own = from[k] + (to[k] - from[k]) * smooth(progress);
    shape.formants[k] = border_[k] + (own - border_[k]) * smooth(border_distance(now) / reach);
  }
  // Two resonances in one place would boom.
  shape.formants[0] = std::min(shape.formants[0], 0.74 * shape.formants[1]);
  if (phone_.velar) shape.noise[0].centre = std::clamp(shape.formants[1], 1200.0, 2600.0);
  return shape;
}

double HalfPhone::release_time() const {
  if (phone_.kind == PhoneKind::affricate) return std::max(0.35 * duration_, 6.0);
  const bool to_sonorant = neighbour_ && neighbour_->is_sonorant();
  return std::max(duration_ - (phone_.is_voiced() || to_sonorant ? phone_.aspiration : 26), 6.0);
}

void HalfPhone::release(double since_release, double rest, VocalTract::Excitation& sound,
                        double& hiss) const {
  if (phone_.kind == PhoneKind::affricate) {
    hiss = smooth(since_release / 5) * (1 - 0.8 * smooth((since_release - 0.6 * rest) / (0.4 * rest)));
    sound.voice = phone_.is_voiced() ? 0.2 : 0;
    return;
  }
  const bool to_sonorant = neighbour_ && neighbour_->is_sonorant();
  const double burst = phone_.is_voiced() ? 8 : 11;
  hiss = since_release < burst ? 1 - 0.5 * since_release / burst
                               : std::max(0.0, 0.5 * (1 - (since_release - burst) / 6));
  if (!to_sonorant) hiss *= 0.6;
  sound.voice = phone_.is_voiced() ? 0.3 : 0;
  if (!phone_.is_voiced() && to_sonorant) sound.breath = 0.1 * smooth((since_release - 4) / 6);
}

VocalTract::Excitation HalfPhone::excitation(double now, double phase) const {
  const double distance = border_distance(now);
  const double fade = neighbour_ ? 1 : smooth(distance / (is_second_ ? 16 : 18));
  const bool beside_vowel = neighbour_ && neighbour_->kind == PhoneKind::vowel;
  VocalTract::Excitation sound;
  sound.voice = phone_.voicing * fade;
  double hiss = 0;
  switch (phone_.kind) {
    case PhoneKind::vowel:
    case PhoneKind::liquid:
      break;
    case PhoneKind::nasal:
      sound.nasal = neighbour_ && neighbour_->kind != PhoneKind::nasal ? smooth(distance / 10) : 1;
      break;
    case PhoneKind::fricative:
      hiss = fade * (beside_vowel ? 0.1 + 0.9 * smooth(distance / 12) : 1);
      if (phone_.is_voiced()) hiss *= phase < VocalTract::open_phase ? 1.25 : 0.6;
      break;
    case PhoneKind::aspirate:
      sound.breath = 0.5 * fade;
      if (is_second_ && beside_vowel) sound.voice = 0.5 * smooth((12 - distance) / 12);
      break;
    case PhoneKind::stop:
    case PhoneKind::affricate: {
      // The first half is the closure: silence, or the voice behind closed lips.
      if (!is_second_) break;
      sound.voice = phone_.voicing;
      const double start = release_time();
      if (now >= start) release(now - start, duration_ - start, sound, hiss);
      break;
    }
  }
  for (size_t k = 0; k < sound.hiss.size(); ++k) sound.hiss[k] = hiss * phone_.noise[k].level;
  return sound;
}

void HalfPhone::speak(VocalTract& tract, int64_t samples, std::vector<float>& out) const {
  for (int64_t i = 0; i < samples; ++i) {
    const double progress = (i + 0.5) / samples;
    const double now = i * 1000.0 / sample_rate;
    const double current_phase = phase(progress);
    const VocalTract::Excitation sound = excitation(now, current_phase);
    if (i % shape_step == 0) tract.set_shape(shape(progress, now, sound.breath));
    out.push_back(static_cast<float>(tract.sound(sound, current_phase)));
  }
}

class Speaker {
 public:
  void be_silent(int times) {
    for (int i = 0; i < times; ++i) {
      SyntUnit unit = next_unit();
      unit.length = silence_length;
      unit.middle = silence_length / 2;
      // A position that no phone has: silence never stands in for one.
      unit.unitPosInPhrase = 255;
      add(unit);
      samples_.resize(sample_position(position_));
    }
  }

  void speak(const std::vector<const GeneratedPhone*>& phones) {
    // Over a single record of silence, the search would go on from one utterance to the next.
    be_silent(2);
    VocalTract tract(static_cast<uint32_t>(position_));
    for (size_t i = 0; i < phones.size(); ++i) {
      const GeneratedPhone* left = i > 0 ? phones[i - 1] : nullptr;
      const GeneratedPhone* right = i + 1 < phones.size() ? phones[i + 1] : nullptr;
      const HalfPhone first(*phones[i], false, left);
      const HalfPhone second(*phones[i], true, right);
      SyntUnit unit = next_unit();
      unit.middle = static_cast<uint16_t>(first.length());
      unit.length = static_cast<uint16_t>(first.length() + second.length());
      unit.f0Start = unit.f0Mid = unit.f0End = 87;  // 110 Hz
      unit.phone = static_cast<uint8_t>(phones[i]->id);
      unit.unitPosInPhrase = place_inside;
      unit.unitStress = 1;
      if (!left) std::fill(std::begin(unit.specStart), std::end(unit.specStart), silence_before);
      if (!right) std::fill(std::begin(unit.specEnd), std::end(unit.specEnd), silence_after);

      const int64_t start = position_;
      add(unit);
      // Lengths come from rounded positions, so that the rounding never adds up.
      const int64_t middle = sample_position(start + unit.middle);
      first.speak(tract, middle - sample_position(start), samples_);
      second.speak(tract, sample_position(position_) - middle, samples_);
    }
  }

  Recordings finish() {
    float peak = 0;
    for (const float sample : samples_) peak = std::max(peak, std::abs(sample));
    Recordings recordings;
    recordings.units = std::move(units_);
    recordings.samples.reserve(samples_.size());
    for (const float sample : samples_)
      recordings.samples.push_back(static_cast<int16_t>(std::lround(sample * (highest_peak / peak))));
    return recordings;
  }

 private:
  static int64_t sample_position(int64_t unit_position) {
    return std::lround(unit_position * sample_rate / unit_rate);
  }

  // Codes that match no target cost all candidates the same, so that what decides is how well they join.
  SyntUnit next_unit() const {
    SyntUnit unit{};
    unit.start = static_cast<uint32_t>(position_);
    unit.unitSentenceType = 5;
    unit.link = 'Q';
    unit.unitBoundaryTone = no_tone;
    return unit;
  }

  void add(const SyntUnit& unit) {
    units_.push_back(unit);
    position_ += unit.length;
  }

  std::vector<SyntUnit> units_;
  std::vector<float> samples_;
  int64_t position_ = 0;  // at the units' rate
};

}  // namespace

Recordings generate_recordings(const std::vector<GeneratedPhone>& phones) {
  Speaker speaker;
  // The first record can't be chosen, and the second stands in for a phone that the voice doesn't have.
  speaker.be_silent(2);
  for (const GeneratedPhone& phone : phones) speaker.speak({&phone});
  for (const GeneratedPhone& left : phones) {
    for (const GeneratedPhone& right : phones) speaker.speak({&left, &right});
  }
  // The search looks a few records ahead.
  speaker.be_silent(4);
  return speaker.finish();
}

std::map<int32_t, std::vector<int32_t>> units_by_phone(const std::vector<SyntUnit>& units) {
  std::map<int32_t, std::array<std::vector<int32_t>, 3>> ranks;
  for (size_t i = 0; i < units.size(); ++i) {
    if (units[i].phone == 0) continue;
    const bool is_first = units[i].specStart[0] == silence_before;
    const bool is_last = units[i].specEnd[0] == silence_after;
    ranks[units[i].phone][is_first && is_last ? 0 : is_last ? 1 : 2].push_back(static_cast<int32_t>(i));
  }
  std::map<int32_t, std::vector<int32_t>> result;
  for (const auto& [phone, lists] : ranks) {
    for (const auto& list : lists) result[phone].insert(result[phone].end(), list.begin(), list.end());
  }
  return result;
}

}  // namespace vxtts
