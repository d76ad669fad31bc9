// Reads damaged lexicon entries and trees, transcriptions that make no sense, and looks up words that don't
// exist.
#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>

#include "phonemizer/lexiconentry.h"
#include "phonemizer/ltstree.h"
#include "phonemizer/transcription.h"
#include "phonemizer/wordlookup.h"
#include "tests/phonemizer/testlanguage.h"

using namespace vxtts;

namespace {

constexpr char letters[] = "@@ grapheme_consonants | set\nb\ns\nt\n@@ grapheme_vowels | set\na\ne\n";

void use_entries(std::string_view record) {
  const char* position = record.data();
  const char* const end = position + record.size();
  LexiconEntry all;
  while (position != end) {
    LexiconEntry entry = LexiconEntry::deserialize(position, end);
    entry.to_text();
    entry.merge_variant(all);
    all.pronunciation.append(entry.pronunciation);
    all.pronunciation.get_phonemes_with_data();
    std::string copy;
    entry.serialize(copy);
  }
}

void use_trees(std::string_view record) {
  const char* position = record.data();
  PhonemeList phonemes;
  LTSTree::deserialize(position, record.data() + record.size()).generate(u"word", 1, phonemes);
  position = record.data();
  LTSStressTree::deserialize(position, record.data() + record.size()).stressed_phoneme(u"word");
}

void speak(std::string_view text) {
  constexpr char lexicon[] =
      "house ['h u s] /NN/\nhaus ['h a s] /NN/\nmaison ['m e s o] /NN/\n"
      "b ['b i] part:alpha\ns [s] part:ending\n";
  static const TestLanguage english("en_us", lexicon, {"t r", "t"}, letters);
  static const TestLanguage german("de_de", lexicon, {"t r", "t"}, letters);
  static const TestLanguage french("fr_fr", lexicon, {"t r", "t"}, letters);
  const size_t separator = text.find('\n');
  const std::string_view parameters = separator == std::string_view::npos ? "" : text.substr(separator + 1);
  for (const TestLanguage* language : {&english, &german, &french}) {
    parse_transcription(**language, "letters", text.substr(0, separator), parameters);
    lookup_word_pronunciation(**language, text.substr(0, separator), parameters).phonemes();
  }
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  if (size == 0) return 0;
  const std::string_view input(reinterpret_cast<const char*>(data) + 1, size - 1);
  try {
    switch (data[0] % 3) {
      case 0:
        use_entries(input);
        break;
      case 1:
        use_trees(input);
        break;
      default:
        speak(input);
    }
  } catch (const std::runtime_error&) {
  } catch (const std::logic_error&) {
  }
  return 0;
}
