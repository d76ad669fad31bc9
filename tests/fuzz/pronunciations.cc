// Reads damaged lexicon entries and trees, transcriptions that make no sense, and looks up words that don't
// exist.
#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>

#include "phonemizer/lexiconentry.h"
#include "phonemizer/ltstree.h"
#include "phonemizer/tagrules.h"
#include "phonemizer/transcription.h"
#include "phonemizer/wordlookup.h"
#include "tests/phonemizer/testlanguage.h"

using namespace vxtts;

namespace {

constexpr char letters[] =
    "@@ grapheme_consonants | set\nb\ns\nt\n@@ grapheme_vowels | set\na\ne\n"
    "@@ initset, grapheme_init_cons_clusters, grapheme_final_cons_clusters | set\nst\n"
    "@@ phonemeseqmap ending_transformations | phoneme-sequences\n101\t102\n"
    "@@ phonemeseqmap remove_thrust | phoneme-sequences\n101\t\n"
    "@@ phonemeseqmap derivation_transformations_e | phoneme-sequences\n119\t\n";

// Each round reads one entry and moves the position behind it. The entry is merged with all
// earlier pronunciations before its own are added, so the first one meets an empty entry and later
// ones a growing one. A damaged entry ends the loop by an exception.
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
  // Reading the first tree moved the position. The same bytes are now read from their start as the
  // other kind of tree.
  position = record.data();
  LTSStressTree::deserialize(position, record.data() + record.size()).stressed_phoneme(u"word");
}

// Tags are read from lexicons as they are.
void join(std::string_view text) {
  // The first line end separates the two tags; without one there is nothing to join.
  const size_t separator = text.find('\n');
  if (separator == std::string_view::npos) return;
  for (const char* lexicon : {"word prefix", "word full"})
    combine_part_tags(text.substr(0, separator), text.substr(separator + 1), lexicon);
}

// Looks up the first line as a word in six languages, with the rest as parameters. The languages
// are static because they are the same for each input and need building only once.
void speak(std::string_view text) {
  // Besides whole words there are prefixes, interfixes, endings, initials and letters, so that a
  // made-up word such as "haussb" has pieces to be split into.
  constexpr char lexicon[] =
      "house ['h u s] /NN/\nhaus ['h a s] /NN/\nmaison ['m e s o] /NN/\n"
      "b [b i] part:alpha\ns ['e s] part:alpha\nsa ['s a] /VB/\nbe ['b e] /NN/RG/\nbe [b e] /PM/\nt [] /PN/\n"
      "s [s] /NN+PL/VB->NN/ part:ending\ne ['e] /(NN,VB&RG)->JJ/ part:ending\nab ['a b - a] part:prefix\n"
      "- [] part:interfix\ns [s] part:interfix\ntb ['t b] part:init\nbase ['b e s] part:lang_en\n";
  static const TestLanguage english("en_us", lexicon, {"t r", "t"}, letters);
  static const TestLanguage german("de_de", lexicon, {"t r", "t"}, letters);
  static const TestLanguage french("fr_fr", lexicon, {"t r", "t"}, letters);
  const size_t separator = text.find('\n');
  // Without a line end the parameters are empty and the word is the whole text, as substr accepts
  // npos for a length.
  const std::string_view parameters = separator == std::string_view::npos ? "" : text.substr(separator + 1);
  static const TestLanguage swedish("sv_se", lexicon, {"t r", "t"}, letters);
  static const TestLanguage danish("da_dk", lexicon, {"t r", "t"}, letters);
  static const TestLanguage dutch("nl_nl", lexicon, {"t r", "t"}, letters);
  const std::string_view word = text.substr(0, separator);
  // Override mode and the naive fallback are both switched on for the splitting; the plain lookup
  // below works without these options.
  SplitOptions everything;
  everything.mode = SplitMode::override;
  everything.naive_fallback = true;
  for (const TestLanguage* language : {&english, &german, &french, &swedish, &danish, &dutch}) {
    // Stands outside the inner try, so an exception from here ends the whole input, not just this
    // language.
    parse_transcription(**language, "letters", word, parameters);
    // Caught for each language, so that one failure doesn't keep the others from their turn. If
    // splitting throws, the lookup is skipped for that language.
    try {
      split_word_pronunciation(**language, word, parameters, "full", everything).phonemes();
      lookup_word_pronunciation(**language, word, parameters).phonemes();
    } catch (const std::runtime_error&) {
      // There is no model to guess with.
    }
  }
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  if (size == 0) return 0;
  const std::string_view input(reinterpret_cast<const char*>(data) + 1, size - 1);
  try {
    // The first byte only chooses the test: 7 % 4 = 3 leads to speak(). What follows it may be
    // empty.
    switch (data[0] % 4) {
      case 0:
        use_entries(input);
        break;
      case 1:
        use_trees(input);
        break;
      case 2:
        join(input);
        break;
      default:
        speak(input);
    }
  } catch (const std::runtime_error&) {
  } catch (const std::logic_error&) {
  }
  return 0;
}
