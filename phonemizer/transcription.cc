/*
 * Turns the text of a transcription into phonemes, collecting messages instead of failing on bad
 * input. SymbolReader splits the text into symbols of the alphabet and appends their ids to the
 * result. Then parse_transcription() applies the parameters, supplies a missing stress, divides
 * syllables and runs the rules that the alphabet names, in this order.
 */
#include "phonemizer/transcription.h"

#include <algorithm>
#include <optional>

#include "phonemizer/lexiconparameters.h"
#include "phonemizer/syllables.h"
#include "util/textencoding.h"

namespace vxtts {
namespace {

constexpr int32_t main_stress = 3;

// Reads symbol after symbol, the longest that the alphabet knows first. Blanks between them are optional.
class SymbolReader {
 public:
  SymbolReader(const PhonemeMap& map, std::string_view text, Transcription& out)
      : map_(map), position_(text.data()), end_(text.data() + text.size()), out_(out) {}

  void read() {
    while (position_ != end_) {
      const char* next = position_;
      const char16_t c = utf8_decode(next, end_);
      if (is_space(c)) {
        position_ = next;
      } else if (const auto ids = take_symbol()) {
        add(*ids);
      } else if (c == no_char) {
        out_.messages.push_back("Illegal character encoding in transcription");
        // Reading stops here, but the phonemes read so far stay in the result. After an unexpected
        // character it goes on instead.
        return;
      } else {
        report(std::string_view(position_, next - position_), c);
        position_ = next;
      }
    }
  }

 private:
  static constexpr size_t longest_symbol = 12;

  std::optional<std::vector<int32_t>> take_symbol() {
    const char* token_end = position_;
    while (token_end != end_ && static_cast<size_t>(token_end - position_) < longest_symbol) {
      const char* next = token_end;
      if (is_space(utf8_decode(next, end_))) break;
      token_end = next;
    }
    // The limit counts bytes, and the last character may have gone past it. With "t" and "ts" in
    // the alphabet, "tsa" is tried whole, then "ts" is taken, and "a" is left for the next call.
    for (size_t size = std::min<size_t>(token_end - position_, longest_symbol); size > 0; --size) {
      std::vector<int32_t> ids = map_.symbol_to_ids({position_, size});
      if (ids.size() == 1 && ids[0] == unknown_symbol) continue;
      position_ += size;
      return ids;
    }
    return std::nullopt;
  }

  void add(const std::vector<int32_t>& ids) {
    PhonemeList& phonemes = out_.phonemes;
    if (ids.size() == 1 && ids[0] >= 0 && ids[0] <= last_stress_mark) {
      // Depending on the alphabet, a mark belongs to the symbol before it or waits for the next
      // phoneme; with neither flag it is dropped. The check of last_symbol_ covers a mark at the
      // very start and one after a symbol that added no record.
      if (map_.flags() & PhonemeMap::stress_after) {
        if (last_symbol_ < phonemes.size() && phonemes[last_symbol_].id > last_boundary)
          phonemes[last_symbol_].stress = ids[0];
      } else if (map_.flags() & PhonemeMap::stress_before) {
        stress_ = ids[0];
      }
      return;
    }
    last_symbol_ = phonemes.size();
    for (const int32_t id : ids) {
      if (id > last_boundary) {
        phonemes.emplace_back(id, stress_);
        // The stress goes to the first phoneme of a symbol that has several. A boundary in between
        // doesn't use it up.
        stress_ = 0;
      } else if (is_boundary(id)) {
        phonemes.emplace_back(id);
      }
    }
  }

  void report(std::string_view character, char16_t c) {
    std::string message = "Unexpected character";
    // Other characters, such as control characters, are not copied into the message.
    if (is_alnum(c) || is_punct(c)) message += " \"" + std::string(character) + "\"";
    out_.messages.push_back(message + " in transcription");
  }

  const PhonemeMap& map_;
  const char* position_;
  const char* const end_;
  Transcription& out_;
  int32_t stress_ = 0;      // for the next phoneme
  size_t last_symbol_ = 0;  // the first record of the last symbol that was no stress mark
};

}  // namespace

Transcription parse_transcription(const ttsdictdb& database, std::string_view alphabet,
                                  std::string_view transcription, std::string_view parameters) {
  Transcription result;
  if (!database.has_phoneme_map(alphabet)) {
    // A name can't contain a blank, because blanks separate the names in the database's list.
    const bool is_name = !alphabet.empty() && alphabet.find(' ') == std::string_view::npos;
    result.messages.push_back(is_name ? "Unknown transcription alphabet" : "Invalid transcription alphabet");
    return result;
  }
  const PhonemeMap map = database.phoneme_map(alphabet);
  PhonemeList& phonemes = result.phonemes;
  SymbolReader(map, transcription, result).read();
  const std::string error = parse_lexicon_parameters(parameters, database.locale(), phonemes, result.flags);
  if (!error.empty()) result.messages.push_back(error + " in transcription");

  // Comes after reading, when it is known that no symbol brought a stress, and before the
  // syllables are divided.
  if (!phonemes.empty() && !has_stress(phonemes)) phonemes.front().stress = main_stress;
  syllabify(database, phonemes, false);
  const std::string& sequence = map.transformation_sequence();
  if (!sequence.empty() && database.has_graph_transformation_seq(sequence)) {
    PhonemeGraph graph(phonemes);
    // If part of the sequence can't be run, the graph is discarded and the phonemes stay as
    // syllabify() left them.
    if (database.apply_transformation_seq(graph, sequence)) phonemes = graph.get_phonemes();
  }
  return result;
}

}  // namespace vxtts
