/*
 * Compares phoneme records and turns lists of them into other forms and back: ids with stress
 * marks among them, the parts of a compound, and flags and texts kept apart from the ids. Those
 * two leave out trailing empty entries when written, and reading them back stops at the shorter
 * side, so that phonemes without an entry keep what they have.
 */
#include "phonemizer/phoneme.h"

#include <algorithm>
#include <tuple>

#include "util/stringutil.h"

namespace vxtts {

bool operator==(const PhonemeRecord& a, const PhonemeRecord& b) {
  return a.id == b.id && a.stress == b.stress && a.flags == b.flags && a.text == b.text;
}

// Takes in the same four fields as ==, so that neither record is less than the other just when
// they are equal.
bool operator<(const PhonemeRecord& a, const PhonemeRecord& b) {
  return std::tie(a.id, a.stress, a.flags, a.text) < std::tie(b.id, b.stress, b.flags, b.text);
}

bool has_stress(const PhonemeList& phonemes) {
  return std::any_of(phonemes.begin(), phonemes.end(), [](const auto& p) { return p.stress != 0; });
}

bool has_stress_value(const PhonemeList& phonemes, int32_t stress) {
  return std::any_of(phonemes.begin(), phonemes.end(),
                     [stress](const auto& p) { return p.stress == stress; });
}

void next_boundary(PhonemeList::const_iterator& segment_start, PhonemeList::const_iterator& position,
                   const PhonemeList& phonemes) {
  if (position == phonemes.end()) return;
  // At the front, the position is taken for that of a first call and segment_start is left alone.
  // Later calls first step off the boundary they stand on.
  if (position != phonemes.begin()) segment_start = ++position;
  while (position != phonemes.end() && !is_boundary(position->id)) ++position;
}

PhonemeList labels_to_phonemes(const std::vector<int32_t>& ids) {
  PhonemeList phonemes;
  phonemes.reserve(ids.size());
  int32_t stress = 0;
  for (const int32_t id : ids) {
    // A 0 counts as a mark here and clears a stress that is waiting. The ids 1, 120, 130 give 120
    // with stress 1 and 130 with none; a mark at the end is dropped.
    if (id >= 0 && id <= last_stress_mark) {
      stress = id;
    } else {
      phonemes.emplace_back(id, stress);
      stress = 0;
    }
  }
  return phonemes;
}

std::vector<PhonemeList> split_at_word_boundaries(const PhonemeList& phonemes) {
  std::vector<PhonemeList> parts;
  PhonemeList part;
  const auto end_part = [&] {
    if (!part.empty()) parts.push_back(std::move(part));
    // A list that was moved from has no certain content, so it must be cleared before it is filled
    // again.
    part.clear();
  };
  for (const PhonemeRecord& phoneme : phonemes) {
    if (phoneme.id == part_boundary) {
      end_part();
    } else {
      part.push_back(phoneme);
    }
  }
  end_part();
  return parts;
}

void collapse_repeated_phonemes(PhonemeList& phonemes, bool (*keep)(const PhonemeRecord&)) {
  const auto repeated = [keep](const PhonemeRecord& a, const PhonemeRecord& b) {
    // std::unique compares with the last record that it kept, and keep is asked about the later
    // one.
    return a == b && !(keep && keep(b));
  };
  phonemes.erase(std::unique(phonemes.begin(), phonemes.end(), repeated), phonemes.end());
}

std::vector<uint8_t> phoneme_flag_bytes(const PhonemeList& phonemes) {
  std::vector<uint8_t> bytes;
  size_t used = 0;
  for (const PhonemeRecord& phoneme : phonemes) {
    bytes.push_back(static_cast<uint8_t>(phoneme.flags));
    // Remembers the end of what is worth writing: flags 0, 4, 0 become the bytes 0, 4, and flags
    // that are all 0 become no bytes.
    if (phoneme.flags) used = bytes.size();
  }
  bytes.resize(used);
  return bytes;
}

void set_phoneme_flag_bytes(PhonemeList& phonemes, const std::vector<uint8_t>& flags) {
  const size_t count = std::min(phonemes.size(), flags.size());
  for (size_t i = 0; i < count; ++i) phonemes[i].flags = flags[i];
}

std::string phoneme_texts(const PhonemeList& phonemes) {
  std::string texts;
  size_t used = 0;
  for (size_t i = 0; i < phonemes.size(); ++i) {
    if (i) texts += ',';
    texts += phonemes[i].text;
    // Commas behind the last text are cut off, those before it hold the places: "", "de", ""
    // become ",de".
    if (!phonemes[i].text.empty()) used = texts.size();
  }
  texts.resize(used);
  return texts;
}

void set_phoneme_texts(PhonemeList& phonemes, std::string_view texts) {
  if (texts.empty()) return;
  auto phoneme = phonemes.begin();
  for (std::string& text : split_at(',', texts)) {
    if (phoneme == phonemes.end()) return;
    (phoneme++)->text = std::move(text);
  }
}

}  // namespace vxtts
