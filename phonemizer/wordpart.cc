/*
 * Turns the parts of a split word into phonemes, a frequency sum for the split and text for
 * traces. A part is looked up in its lexicon or as an initialism, and if that finds nothing it is
 * spelled or guessed. The pronounced parts and the detailed trace both go through this one
 * look-up, so they agree. The frequency sum asks the lexicons separately and needs no phonemes.
 */
#include "phonemizer/wordpart.h"

#include <algorithm>

#include "phonemizer/guesser.h"
#include "phonemizer/lexiconentry.h"
#include "phonemizer/lexiconlookup.h"
#include "phonemizer/spelling.h"
#include "phonemizer/syllables.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

constexpr std::string_view guessed_tags = "/GUESSED/";
constexpr std::string_view spelled_tags = "/INIT/";

std::string quoted(const std::string& text) {
  return '"' + text + '"';
}

// "word prefix" gives "prefix".
std::string short_name(const std::string& lexicon_name) {
  constexpr std::string_view prefix = "word ";
  // A part without a lexicon has an empty name and gives "(none)".
  return has_prefix(lexicon_name, prefix) ? lexicon_name.substr(prefix.size()) : lexicon_name + "(none)";
}

}  // namespace

// The frequency word is copied from this->text because the parameter has been moved from by then.
// That relies on text being declared before frequency_word, as members are initialized in the
// order of declaration.
Wordpart::Wordpart(std::string text, std::string tags, const DBDict* lexicon, bool counts, bool initialism)
    : text(std::move(text)),
      tags(std::move(tags)),
      frequency_word(counts ? this->text : ""),
      initialism(initialism),
      lexicon(lexicon),
      lexicon_name(lexicon && !lexicon->is_null() ? lexicon->name() : "") {}

// Lexicons are compared by address. The name is left out, since the constructor derives it from
// the lexicon.
bool operator==(const Wordpart& a, const Wordpart& b) {
  return a.text == b.text && a.tags == b.tags && a.frequency_word == b.frequency_word &&
         a.initialism == b.initialism && a.lexicon == b.lexicon && a.drop_count == b.drop_count &&
         a.added_phonemes == b.added_phonemes;
}

Wordpart_lookup_result Wordpart::lookup_pronunciation(const ttsdictdb& database) const {
  if (text.empty()) return {};
  LexiconEntry entry;
  if (lexicon) {
    entry = lookup_override_entry(database, lexicon->name(), text, tags);
  } else if (initialism) {
    entry = lookup_init_entry(database, text);
  }

  Wordpart_lookup_result result;
  // A lexicon without a matching entry is no error: the part is then spelled or guessed like one
  // that has no lexicon.
  if (!entry.is_null()) {
    result = {entry.phonemes(), std::move(entry.tags)};
  } else if (initialism) {
    result = {spell_out_word(database, text), std::string(spelled_tags)};
  } else {
    result = {guess_pronunciation_fst(database, text), std::string(guessed_tags)};
  }

  PhonemeList& phonemes = result.phonemes;
  if (drop_count > 0) {
    // The min keeps the unsigned subtraction from wrapping: dropping 5 of 3 phonemes leaves none.
    phonemes.resize(phonemes.size() - std::min(phonemes.size(), static_cast<size_t>(drop_count)));
    phonemes.insert(phonemes.end(), added_phonemes.begin(), added_phonemes.end());
    // The new ending can shift the syllable borders, so they are set again.
    syllabify(database, phonemes, true);
  }
  // Comes after the dropping, so it also catches a guess that lost all its phonemes. The tags
  // still say "/GUESSED/", although the part is now spelled.
  if (phonemes.empty() && result.tags.find(guessed_tags) != std::string::npos)
    phonemes = spell_out_word(database, text);
  return result;
}

std::string Wordpart::to_text(bool detailed, const ttsdictdb* database, const PhonemeMap& map) const {
  // Quotes mark a part that no lexicon gave. In the short form, "Haus<()" is a lexicon's part
  // whose ending is replaced and whose frequency doesn't count.
  std::string result = lexicon ? text : quoted(text);
  if (!detailed) {
    if (drop_count > 0) result += '<';
    if (frequency_word != text) result += "(" + frequency_word + ")";
    return result;
  }
  result += "\t" + (tags.empty() ? "//" : tags) + " ";
  result += initialism ? "(initialism)" : "(lexicon part: " + short_name(lexicon_name) + ")";
  if (frequency_word.empty()) {
    result += " (frequency ignored) ";
  } else if (frequency_word != text) {
    result += " (freq as " + quoted(frequency_word) + ")";
  }
  if (drop_count != 0) result += " (dropped phonemes: " + std::to_string(drop_count) + ")";
  result += '\t';
  if (database) result += map.phonemes_to_text(lookup_pronunciation(*database).phonemes);
  return result;
}

bool Wordpart_w_pronunciation::has_tags(std::string_view pattern) const {
  return has_all_tags(pronunciation_tags, pattern);
}

std::list<Wordpart_w_pronunciation> make_pronounced_parts(const std::list<Wordpart>& parts,
                                                          const ttsdictdb& database) {
  std::list<Wordpart_w_pronunciation> result;
  // Counts source parts, not pieces, so the pieces of one part share an index.
  size_t index = 0;
  for (const Wordpart& part : parts) {
    const Wordpart_lookup_result found = part.lookup_pronunciation(database);
    bool is_first = true;
    for (PhonemeList& piece : split_at_word_boundaries(found.phonemes)) {
      Wordpart_w_pronunciation& pronounced = result.emplace_back();
      pronounced.text = part.text;
      // Only the first piece gets a frequency word, so that a part of several pieces isn't counted
      // more than once.
      if (is_first && !part.frequency_word.empty()) pronounced.frequency_word = part.text;
      // Must be read before the next line moves the phonemes away.
      pronounced.stressed = has_stress(piece);
      pronounced.pronunciation = std::move(piece);
      pronounced.source_lexicon_name = part.lexicon_name;
      pronounced.source_index = index;
      pronounced.pronunciation_tags = found.tags;
      is_first = false;
    }
    ++index;
  }
  return result;
}

uint32_t parts_frequency(const ttsdictdb& database, const std::list<Wordpart>& parts) {
  const uint32_t unknown = unknown_word_frequency(database);
  uint32_t sum = 0;
  for (const Wordpart& part : parts) {
    // Such parts add nothing to the sum, not even the frequency of an unknown word.
    if (part.initialism || part.frequency_word.empty()) continue;
    const LexiconEntry entry =
        part.lexicon ? lookup_tagged_lexicon_entry(*part.lexicon, part.frequency_word, part.tags)
                     : LexiconEntry();
    sum += entry.is_null() ? unknown : entry.frequency;
  }
  // The sum is also 0 when all parts were passed over; without this such a split would look like
  // the cheapest.
  return sum ? sum : unknown;
}

std::string describe_parts(const std::list<Wordpart>& parts, const ttsdictdb* database,
                           const PhonemeMap& map) {
  std::string text;
  for (const Wordpart& part : parts) {
    // Compares addresses, not values: a later part equal to the first would otherwise lose its
    // line break.
    if (&part != &parts.front()) text += '\n';
    text += part.to_text(true, database, map);
  }
  return text;
}

std::string summarize_parts(const std::list<Wordpart>& parts) {
  std::string text;
  for (const Wordpart& part : parts) {
    // A listed "haus" and an unlisted "boot" give haus-"boot".
    if (&part != &parts.front()) text += '-';
    text += part.to_text(false);
  }
  return text;
}

}  // namespace vxtts
