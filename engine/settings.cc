// The calls that set and read prosody, the sample rate and the numbered parameters.
#include <string>

#include "engine/apicall.h"

namespace vxtts {
namespace {

// A range error concerns the calling thread only: the instance's own message stays.
int32_t out_of_range(const char* message) {
  set_thread_message(message);
  return VXTTS_E_OUT_OF_RANGE;
}

// Shared by the getters. The caller's buffer is written only after the null test, and the value is
// read under the lock so that it cannot change meanwhile.
int32_t return_value(TtsInstance* instance, const char* name, const char* what, float* buffer,
                     float (*value)(const TtsInstance&)) {
  return api_call(instance, name, [&](TtsInstance& tts) -> int32_t {
    if (!buffer) {
      // The lock is not held yet, hence the locking way to set the message.
      set_message_locking(tts, std::string(name) + "() called with no value buffer specified");
      return VXTTS_E_INVALID_ARGUMENT;
    }
    std::lock_guard lock(tts.mutex);
    *buffer = value(tts);
    return outcome(tts, 0, std::string(what) + " returned");
  });
}

// A value of vxttsSetParameter as the caller passed it.
struct Value {
  // Tells how data is to be read: as a pointer to a number, as a string, or for a bool as the
  // value itself.
  uint32_t type;
  const void* data;

  // Must be true before integer() or number() is called, since both read through data without a
  // test.
  bool is_number() const { return (type == VXTTS_TYPE_INT || type == VXTTS_TYPE_UINT) && data; }
  // Keeps the bits of a signed value, so an int of -1 reads as 4294967295. Use number() where the
  // sign matters.
  uint32_t integer() const { return *static_cast<const uint32_t*>(data); }
  double number() const {
    return type == VXTTS_TYPE_INT ? *static_cast<const int32_t*>(data) : static_cast<double>(integer());
  }
  // A null pointer counts as an empty string, which is how callers unset a text parameter.
  std::string text() const { return data ? static_cast<const char*>(data) : ""; }
  // The pointer is not followed: null is false, and a pointer to a zero is true.
  bool truth() const { return data != nullptr; }
};

// Not for use inside store(), which already holds the mutex; there set_message or outcome takes
// the text.
int32_t refuse(TtsInstance& tts, int32_t status, const char* message) {
  set_message_locking(tts, message);
  return status;
}

// Runs store_value under the instance's mutex. With a busy message the change is allowed only
// while the instance is idle; a null message allows it in any state. The state is tested under the
// same lock as the change, so speech cannot begin between the two.
template <class Store>
int32_t store(TtsInstance& tts, const char* busy_message, Store&& store_value) {
  std::lock_guard lock(tts.mutex);
  if (busy_message && tts.state != VXTTS_STATE_IDLE) return outcome(tts, VXTTS_E_BUSY, busy_message);
  store_value();
  return 0;
}

int32_t set_level(TtsInstance& tts, const Value& value, int32_t TtsInstance::*field, const char* message) {
  if (!value.is_number()) return refuse(tts, VXTTS_E_PARAMETER_TYPE, "Invalid type for this parameter");
  // Read as unsigned, so the one comparison below also refuses negative values: -1 becomes
  // 4294967295, which is above 100.
  const uint32_t level = value.integer();
  if (level > 100) return VXTTS_E_OUT_OF_RANGE;
  return store(tts, nullptr, [&] {
    tts.*field = static_cast<int32_t>(level);
    set_message(tts, message);
  });
}

int32_t set_pause(TtsInstance& tts, uint32_t parameter, const Value& value) {
  // The order must match the numbering of the parameters from VXTTS_PARAM_PAUSE_COMMA on, because
  // the parameter's offset selects the field.
  static constexpr float PauseLengths::*fields[] = {
      &PauseLengths::general_pause_1,   &PauseLengths::general_pause_2, &PauseLengths::strength_x_weak,
      &PauseLengths::strength_weak,     &PauseLengths::strength_medium, &PauseLengths::strength_strong,
      &PauseLengths::strength_x_strong, &PauseLengths::pause_limit};
  if (!value.is_number()) return VXTTS_E_PARAMETER_TYPE;
  // Callers give milliseconds and the engine keeps seconds, so 250 is stored as 0.25. number()
  // keeps the sign that the next test needs.
  const double seconds = value.number() * 0.001;
  if (seconds < 0) return VXTTS_E_OUT_OF_RANGE;
  // No busy message, so pauses may change during speech. prepare_for_synt copies them for each
  // sentence, and one already prepared keeps its old lengths.
  return store(tts, nullptr, [&] {
    tts.pause_lengths.*fields[parameter - VXTTS_PARAM_PAUSE_COMMA] = static_cast<float>(seconds);
    set_message(tts, "Pause length set");
  });
}

int32_t set_prosody_level(TtsInstance& tts, uint32_t parameter, const Value& value) {
  // What differs between pitch, rate and volume levels, so that one path can check and store all
  // three. They share one array, with pitch from 0, rate from 6 and volume from 12.
  struct Group {
    uint32_t first;
    size_t index;  // into prosody_levels
    bool zero_allowed;
    const char *type_error, *range_error, *busy, *done;
  };
  static constexpr Group pitch{VXTTS_PARAM_PITCH_LEVELS,
                               0,
                               false,
                               "Invalid parameter type for pitch setting",
                               "Pitch setting may not be zero or negative",
                               "Pitch levels cannot be reconfigured while the TTS instance is in use",
                               "Pitch level set"};
  static constexpr Group rate{VXTTS_PARAM_RATE_LEVELS,
                              6,
                              false,
                              "Invalid parameter type for rate setting",
                              "Rate setting may not be zero or negative",
                              "Rate levels cannot be reconfigured while the TTS instance is in use",
                              "Rate level set"};
  static constexpr Group volume{VXTTS_PARAM_VOLUME_LEVELS,
                                12,
                                true,
                                "Invalid parameter type for volume setting",
                                "Volume setting may not be negative",
                                "Volume levels cannot be reconfigured while the TTS instance is in use",
                                "Volume level set"};
  // Compared after the division by 100, so a parameter of 30000 gives 300 and is cut to 250.
  constexpr double volume_max = 250.0;

  const bool is_volume = parameter >= volume.first;
  // Relies on the parameter numbers rising from pitch to rate to volume; set_parameter has already
  // ruled out numbers outside the three groups.
  const Group& group = is_volume ? volume : parameter >= rate.first ? rate : pitch;
  if (!value.is_number()) return refuse(tts, VXTTS_E_PARAMETER_TYPE, group.type_error);
  // The parameter is in percent: 150 becomes 1.5.
  double factor = value.number() * 0.01;
  // Zero is accepted for volume only, where it means silence.
  if (factor < 0 || (factor == 0 && !group.zero_allowed)) {
    return refuse(tts, VXTTS_E_OUT_OF_RANGE, group.range_error);
  }
  // Too high a volume is cut rather than refused, and the message tells the caller so.
  const bool limited = is_volume && factor > volume_max;
  if (limited) factor = volume_max;
  return store(tts, group.busy, [&] {
    // The third rate level, for example, has offset 2 in its group and is stored at 6 + 2 = 8.
    tts.prosody_levels[group.index + parameter - group.first] = static_cast<float>(factor);
    set_message(tts, limited ? "Volume level set, limited to max" : group.done);
  });
}

int32_t set_emphasis(TtsInstance& tts, uint32_t parameter, const Value& value) {
  if (!value.is_number())
    return refuse(tts, VXTTS_E_PARAMETER_TYPE, "Invalid parameter type for emphasis setting");
  const double factor = value.number() * 0.01;
  // Zero is accepted here for rate and pitch as well as for volume.
  if (factor < 0) return refuse(tts, VXTTS_E_OUT_OF_RANGE, "Emphasis setting may not be negative");
  // Parameters come as rate, pitch, volume; the factors are kept as pitch, rate, volume.
  static constexpr size_t place[] = {1, 0, 2};
  return store(tts, "Emphasis settings cannot be reconfigured while the TTS instance is in use", [&] {
    const uint32_t offset = parameter - VXTTS_PARAM_EMPHASIS_REDUCED;
    // The three levels must be numbered ten apart. Offset 12 is then level 1 and its third
    // parameter, volume, which goes to place 2; offset 10 is the rate of the same level and goes
    // to place 1.
    tts.emphasis_factors[offset / 10][place[offset % 10]] = static_cast<float>(factor);
  });
}

// Parameters that come in numbered groups are matched by range first, and the single ones by the
// switch. The setters index tables by offset without checking it, so the counts given here are
// what keeps them within bounds.
int32_t set_parameter(TtsInstance& tts, uint32_t parameter, const Value& value) {
  const auto within = [parameter](uint32_t first, uint32_t count) {
    return parameter >= first && parameter < first + count;
  };
  if (within(VXTTS_PARAM_PAUSE_COMMA, 8)) return set_pause(tts, parameter, value);
  if (within(VXTTS_PARAM_PITCH_LEVELS, 6) || within(VXTTS_PARAM_RATE_LEVELS, 6) ||
      within(VXTTS_PARAM_VOLUME_LEVELS, 7)) {
    return set_prosody_level(tts, parameter, value);
  }
  if (within(VXTTS_PARAM_EMPHASIS_REDUCED, 3) || within(VXTTS_PARAM_EMPHASIS_MODERATE, 3) ||
      within(VXTTS_PARAM_EMPHASIS_STRONG, 3)) {
    return set_emphasis(tts, parameter, value);
  }
  if (within(VXTTS_PARAM_URI_FILES, 4)) {
    // Only the type is tested, as null is a valid bool here and means false.
    if (value.type != VXTTS_TYPE_BOOL) {
      return refuse(tts, VXTTS_E_PARAMETER_TYPE, "Invalid parameter type for uri file setting");
    }
    return store(tts, "URI file settings cannot be modified while the TTS instance is in use", [&] {
      // One bit for each of the four parameters: the last one has offset 3 and so bit value 8. The
      // other bits keep their state.
      const uint32_t bit = 1u << (parameter - VXTTS_PARAM_URI_FILES);
      tts.uri_file_settings = value.truth() ? tts.uri_file_settings | bit : tts.uri_file_settings & ~bit;
      set_message(tts, "URI file settings set");
    });
  }

  switch (parameter) {
    case VXTTS_PARAM_QUALITY:
      return set_level(tts, value, &TtsInstance::quality_level, "TTS quality level set");
    case VXTTS_PARAM_RESPONSIVENESS:
      return set_level(tts, value, &TtsInstance::responsiveness_level, "TTS responsiveness level set");
    case VXTTS_PARAM_EVENT_MASK:
      // An unsigned type is refused too; only VXTTS_TYPE_INT is taken.
      if (value.type != VXTTS_TYPE_INT || !value.data) {
        return refuse(tts, VXTTS_E_PARAMETER_TYPE, "Event mask can only be set to int value");
      }
      return store(tts, nullptr, [&] {
        // Takes the bits of the int as they are, so a mask with its highest bit set can be passed
        // as a negative number. A sentence already being delivered keeps the mask it copied at its
        // start.
        tts.event_mask = value.integer();
        set_message(tts, "Event mask set");
      });
    case VXTTS_PARAM_TEXT_POSITIONS:
      if (value.type != VXTTS_TYPE_BOOL) {
        return refuse(tts, VXTTS_E_PARAMETER_TYPE,
                      "Text position tracking set with wrong type (expects bool)");
      }
      return store(tts, nullptr, [&] {
        // Allowed while speaking, as no busy message is given.
        tts.text_position_tracking = value.truth();
        set_message(tts, std::string("Text position tracking ") + (value.truth() ? "enabled" : "disabled"));
      });
    case VXTTS_PARAM_POSITIONS_IN_MARKUP:
      if (value.type != VXTTS_TYPE_BOOL) {
        return refuse(tts, VXTTS_E_PARAMETER_TYPE,
                      "Text position setting set with wrong type (expects bool)");
      }
      return store(tts, nullptr, [&] {
        tts.text_positions_include_markup = value.truth();
        set_message(tts,
                    std::string("Text positions ") + (value.truth() ? "" : "do not ") + "include markup");
      });
    case VXTTS_PARAM_VISEME_ALPHABET:
      if (value.type != VXTTS_TYPE_STRING) {
        return refuse(tts, VXTTS_E_PARAMETER_TYPE, "Wrong type for viseme alphabet (expects string)");
      }
      return store(tts, nullptr, [&] {
        // Makes a copy, so the caller may free the string after the call. A null or empty string
        // unsets the alphabet.
        tts.viseme_alphabet = value.text();
        set_message(tts, tts.viseme_alphabet.empty() ? "Viseme alphabet unset" : "Viseme alphabet set");
      });
    case VXTTS_PARAM_URI_BASE:
      if (value.type != VXTTS_TYPE_STRING) {
        return refuse(tts, VXTTS_E_PARAMETER_TYPE, "Wrong type for URI base (must be string)");
      }
      // Unlike the alphabet, the base may change only while the instance is idle.
      return store(tts, "URI base cannot be modified while busy", [&] {
        tts.uri_base = value.text();
        set_message(tts, tts.uri_base.empty() ? "URI base reset" : "URI base set");
      });
    default:
      // An unknown parameter gives the same status as a wrong type; only the message tells them
      // apart.
      return refuse(tts, VXTTS_E_PARAMETER_TYPE, "Unknown parameterName");
  }
}

}  // namespace
}  // namespace vxtts

using namespace vxtts;

int32_t vxttsSetPitch(TtsInstance* instance, float pitch) {
  return api_call(instance, "vxttsSetPitch", [&](TtsInstance& tts) -> int32_t {
    // Written as a negated comparison so that NaN, for which every comparison is false, is refused
    // as well. Zero is accepted.
    if (!(pitch >= 0)) return out_of_range("Pitch setting may not be negative");
    std::lock_guard lock(tts.mutex);
    tts.pitch = pitch;
    return outcome(tts, 0, "Pitch set");
  });
}

int32_t vxttsSetSpeed(TtsInstance* instance, float speed) {
  return api_call(instance, "vxttsSetSpeed", [&](TtsInstance& tts) -> int32_t {
    // Refuses NaN along with negative values, as for the pitch.
    if (!(speed >= 0)) return out_of_range("Tempo/speed setting may not be negative");
    std::lock_guard lock(tts.mutex);
    tts.speed = speed;
    return outcome(tts, 0, "Tempo set");
  });
}

int32_t vxttsSetVolume(TtsInstance* instance, float volume) {
  return api_call(instance, "vxttsSetVolume", [&](TtsInstance& tts) -> int32_t {
    // The negation covers NaN too. Both ends of the range, 0 and 250, are allowed.
    if (!(volume >= 0 && volume <= 250)) return out_of_range("Volume setting outside the permitted range");
    std::lock_guard lock(tts.mutex);
    // Maps the caller's 0 to 250 onto 0 to 100, so 125 is kept as 50.
    tts.volume = static_cast<float>(static_cast<double>(volume) * 100 / 250);
    return outcome(tts, 0, "Volume set");
  });
}

int32_t vxttsSetSampleRate(TtsInstance* instance, int rate) {
  return api_call(instance, "vxttsSetSampleRate", [&](TtsInstance& tts) -> int32_t {
    if (rate < 1) return out_of_range("Sample rate must be a positive number");
    std::lock_guard lock(tts.mutex);
    tts.sample_rate = rate;
    // The rate is stored in any state; being paused or speaking only adds the note to the message.
    const bool speaking = tts.state == VXTTS_STATE_PAUSED || tts.state == VXTTS_STATE_SPEAKING;
    return outcome(
        tts, 0,
        std::string("Sample rate set") +
            (speaking
                 ? " (sample rate changes will take effect once the synthetization in progress is finished)"
                 : ""));
  });
}

int32_t vxttsGetPitch(TtsInstance* instance, float* pitch) {
  return return_value(instance, "vxttsGetPitch", "Pitch", pitch,
                      [](const TtsInstance& tts) { return tts.pitch; });
}

int32_t vxttsGetSpeed(TtsInstance* instance, float* speed) {
  return return_value(instance, "vxttsGetSpeed", "Speed", speed,
                      [](const TtsInstance& tts) { return tts.speed; });
}

int32_t vxttsGetVolume(TtsInstance* instance, float* volume) {
  return return_value(instance, "vxttsGetVolume", "Volume", volume,
                      [](const TtsInstance& tts) { return tts.volume; });
}

// The rate is kept as an integer and converted to float, so that it fits the getter shared with
// the other values.
int32_t vxttsGetSampleRate(TtsInstance* instance, float* rate) {
  return return_value(instance, "vxttsGetSampleRate", "Sample rate", rate,
                      [](const TtsInstance& tts) { return static_cast<float>(tts.sample_rate); });
}

// The value need only stay valid during the call, since numbers and strings are copied into the
// instance.
int32_t vxttsSetParameter(TtsInstance* instance, uint32_t parameter, uint32_t type, const void* value) {
  return api_call(instance, "vxttsSetParameter", [&](TtsInstance& tts) {
    return set_parameter(tts, parameter, {type, value});
  });
}
