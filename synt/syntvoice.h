#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "audio/segmentcache.h"
#include "audio/voiceaudiooggopus.h"
#include "dictdb/dbdict.h"
#include "synt/syntunit.h"

namespace vxtts {

class ROFileMap;

using IntegerList = std::vector<int32_t>;

// Integer lists as the tables of a voice hold them.
std::string encode_integer_list(const IntegerList& list);
IntegerList decode_integer_list(std::string_view code);

// The bits of a phone's classes that describe it as the left and as the right phone of a joint.
constexpr uint64_t left_class_bits = 0x5555555555555555;
constexpr uint64_t right_class_bits = ~left_class_bits;

// The recordings of a voice and everything the synthesiser knows about them. Its files, all in the audio
// folder, are the tables (".fon"), the unit records (".udb"), the recordings (".opu") and, optionally, a list
// of units not to be used (".forbid").
//
// One thread at a time uses a voice: the job thread while the voice's synthesis worker is ready, otherwise
// the worker's.
class SyntVoice {
 public:
  explicit SyntVoice(std::string folder);
  ~SyntVoice();
  SyntVoice(const SyntVoice&) = delete;
  SyntVoice& operator=(const SyntVoice&) = delete;

  // Returns 0, -103 when there are no unit records, or -108 when the recordings can't be read; the voice is
  // then to be destroyed. Damaged or missing tables throw.
  int32_t load(const std::string& base_name);

  // Levels from 0 to 100.
  void set_quality(int32_t level);
  void set_responsiveness(int32_t level);

  int32_t sample_rate() const { return recordings_.sample_rate(); }
  VoiceAudio& recordings() { return recordings_; }
  // Stretches of the recordings that are played often.
  SegmentCache& segments() { return segments_; }

  // A record of silence for a number that the voice doesn't have.
  const SyntUnit& unit(int64_t number) const {
    return number >= 0 && number < unit_count_ ? units_[number] : no_unit;
  }
  int32_t unit_count() const { return unit_count_; }

  // The entry of the voice's tables, empty when there is none. Valid until the next `trim_table_cache`.
  const IntegerList& lookup(const IntegerList& key);
  // Bounds the memory that looked-up entries take. To be called between sentences.
  void trim_table_cache();

  // The classes of a phone that costs compare: a bit an entry of the class table. Even bits describe it as a
  // left neighbour, odd ones as a right one.
  uint64_t phone_classes(int32_t phone) const {
    return phone >= 0 && phone < classified_phones ? phone_classes_[phone] : 0;
  }
  bool is_nucleus(int32_t phone) const { return phone_classes(phone) >> 28 & 1; }  // set 1001
  bool is_closure(int32_t phone) const { return phone_classes(phone) >> 17 & 1; }  // set 1002

  // Phones that can open a sentence with units chosen beforehand.
  struct Opening {
    IntegerList phones;
    bool before_break;
    IntegerList units;
  };

  // Settings of the voice's makers.
  int32_t rule_set = 1;
  bool minor_breaks_phrase = false;
  float f0_tolerance = 10;
  float link_bonus = 20;
  std::vector<Opening> openings;
  std::set<int32_t> forbidden_units;

  // Settings that follow the levels.
  int32_t search_breadth = 160;
  bool chunked_output = false;

  int32_t frame_step = 0;          // 5 ms of samples
  std::vector<float> join_window;  // the rising half of a cross-fade over them

 private:
  static constexpr int32_t classified_phones = 300;
  static const SyntUnit no_unit;

  int32_t get_parameter(int32_t key, int32_t default_value);
  void load_phone_classes();
  void load_openings();
  void load_forbidden_units(const std::string& path);

  std::string folder_;
  std::shared_ptr<ROFileMap> unit_file_;
  const SyntUnit* units_ = nullptr;
  int32_t unit_count_ = 0;
  VoiceAudioOggOpus recordings_;
  SegmentCache segments_{recordings_};
  std::unique_ptr<DBDictFile> table_file_;
  DBDict tables_;
  std::unordered_map<std::string, IntegerList> table_cache_;
  size_t table_cache_size_ = 0;  // in values
  std::array<uint64_t, classified_phones> phone_classes_{};
};

}  // namespace vxtts
