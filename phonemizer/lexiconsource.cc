/*
 * Turns one line of lexicon source into a LexiconEntry and stores it in the lexicons that the line
 * names. The word ends at the first white space, the alphabet reads what is in the brackets, and
 * the parameter parser reads the rest, which may change the phonemes and flags. Storing comes
 * last, after each check, so a refused line leaves the database as it was. A stored value is a row
 * of serialized readings, which is read, extended and written back as a whole.
 */
#include "phonemizer/lexiconsource.h"

#include <algorithm>
#include <cstdio>
#include <string>
#include <vector>

#include "phonemizer/lexiconentry.h"
#include "phonemizer/lexiconparameters.h"
#include "phonemizer/spelling.h"
#include "phonemizer/syllables.h"
#include "util/textencoding.h"

namespace vxtts {
namespace {

// Finds the first character that is white space, or that is none.
size_t find_blank(std::string_view text, bool blank, size_t from) {
  // `from` must not lie beyond the end of the text, or the loop would miss its end.
  const char* const end = text.data() + text.size();
  for (const char* position = text.data() + from; position != end;) {
    // Decoding moves `position` past the character, so its start is kept for the answer.
    const char* const character = position;
    if (is_space(utf8_decode(position, end)) == blank) return character - text.data();
  }
  return text.size();
}

// The false result lets a caller print and refuse in one return statement; `store` ignores it, as
// its warning refuses nothing.
bool complain(const std::string& error) {
  std::fprintf(stderr, "%s\n", error.c_str());
  return false;
}

// The stored readings with the new one: as a variant of the reading that it belongs to, or at the end.
std::string add_reading(const std::string& stored, const LexiconEntry& entry) {
  // With readings A, B and C stored and an entry that belongs to B, the result is A's bytes as
  // they were, B serialized anew, and C's bytes as they were. If `stored` is empty, the loop is
  // skipped and the new entry stands alone.
  std::string result;
  const char* position = stored.data();
  const char* const end = position + stored.size();
  while (position != end) {
    const char* const start = position;
    LexiconEntry existing = LexiconEntry::deserialize(position, end);
    if (existing.merge_variant(entry)) {
      existing.serialize(result);
      return result.append(position, end);
    }
    result.append(start, position);
  }
  entry.serialize(result);
  return result;
}

void store(ttsdictdb& database, const std::string& lexicon, std::string_view word,
           const std::vector<std::string>& keys, const LexiconEntry& entry) {
  const std::string name = "word " + lexicon;
  DBDictFile* const voice = database.override_db();
  DBDictFile& target = voice ? *voice : database.main();
  if (!target.has_dict(name)) database.create_lexicon(lexicon);
  DBDict dict(&target, name);
  // With an override database, a key that `dicts()` lacks draws a warning, but the entry is stored
  // all the same.
  for (const std::string& key : keys) {
    if (voice && !database.dicts().find(name).contains(key))
      complain("WARNING: Attempting to override lexicon entry that does not exist: " + std::string(word));
    dict.store(key, add_reading(dict.lookup_str(key), entry));
  }
}

}  // namespace

bool add_lexicon_source_line(ttsdictdb& database, const PhonemeMap& alphabet, std::string_view line,
                             uint32_t default_frequency) {
  const size_t word_end = find_blank(line, true, 0);
  const std::string word = decompose_hangul(line.substr(0, word_end));
  const size_t open = find_blank(line, false, word_end);
  // A line of nothing but white space passes here too. The next test checks `open` against the
  // size first, which keeps `line[open]` in range.
  if (open == line.size() && word.empty()) return true;
  if (open == line.size() || line[open] != '[' || word.empty())
    return complain("Lexicon error: Did not find word and '['");
  const size_t close = line.find(']', open);
  if (close == std::string_view::npos) return complain("Lexicon error: Missing ']'");

  PhonemeList phonemes = alphabet.text_to_phonemes(line.substr(open + 1, close - open - 1));
  const auto unknown = std::find_if(phonemes.begin(), phonemes.end(),
                                    [](const PhonemeRecord& p) { return p.id == unknown_symbol; });
  if (unknown != phonemes.end()) {
    // Boundaries are left out of the count, so the number in the message matches the phonemes that
    // the writer sees before the bad symbol.
    const auto read =
        std::count_if(phonemes.begin(), unknown, [](const PhonemeRecord& p) { return p.id > last_boundary; });
    return complain("Lexicon error: Error in transcription for \"" + word + "\" (after " +
                    std::to_string(read) + " phonemes)");
  }

  uint32_t flags = 0;
  SourceLineParameters parameters;
  // Set before parsing, so that a frequency given in the line replaces it.
  parameters.frequency = default_frequency;
  const std::string error =
      parse_lexicon_parameters(line.substr(close + 1), database.locale(), phonemes, flags, &parameters);
  if (!error.empty()) return complain(error + " in lexicon entry \"" + word + "\"");

  // Entries keep the stress of a syllable's first phoneme only.
  move_stress_to_syllable_start(phonemes);
  const LexiconEntry entry(phonemes, parameters.tags, parameters.frequency, flags);
  std::vector<std::string> keys{hyphenate_lower_upper(word)};
  // The plain word is a second key only where it differs. Storing twice under the same key would
  // offer the reading to the copy of itself just stored.
  if (keys.front() != word) keys.push_back(word);
  if (parameters.parts.empty()) parameters.parts.push_back("full");
  for (const std::string& lexicon : parameters.parts) store(database, lexicon, word, keys, entry);
  return true;
}

}  // namespace vxtts
