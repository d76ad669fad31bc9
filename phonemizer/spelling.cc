/*
 * Turns a word into the phonemes of its letters' names, and helps to decide which words need that.
 * Spelling first cuts off an ending behind a delimiter; if the stem that is left is listed as a
 * whole, its entry is used. Otherwise the names are collected, a stress pattern chosen by language
 * and number of names reshapes them one by one, and they are joined with boundaries before the
 * ending is put back. Two independent helpers test whether a word looks like an initialism and put
 * hyphens where a small letter meets a capital.
 */
#include "phonemizer/spelling.h"

#include <optional>
#include <vector>

#include "phonemizer/letterclasses.h"
#include "phonemizer/lexiconlookup.h"
#include "phonemizer/syllables.h"
#include "util/regexp.h"
#include "util/stringutil.h"
#include "util/textencoding.h"

namespace vxtts {
namespace {

constexpr int32_t main_stress = 3;
constexpr int32_t second_accent = 2;  // the Swedish one
constexpr int32_t secondary_stress = 1;

bool contains(std::string_view text, std::string_view part) {
  return text.find(part) != std::string_view::npos;
}

// Tries the ending without its delimiter first, then with it: for "CD's", "s" and then "'s". An
// entry without phonemes still counts as found, since only a null entry gives no value.
std::optional<PhonemeList> find_ending(const ttsdictdb& database, std::string_view word, size_t separator,
                                       std::string_view tags) {
  const DBDict& endings = database.dicts().get("word ending");
  LexiconEntry entry = lookup_tagged_lexicon_entry(endings, word.substr(separator + 1), tags);
  if (entry.is_null()) entry = lookup_tagged_lexicon_entry(endings, word.substr(separator), tags);
  if (entry.is_null()) return std::nullopt;
  return entry.phonemes();
}

// The names of the letters that the language has a name for. Names may depend on the place in the word.
std::vector<PhonemeList> letter_names(const ttsdictdb& database, std::string_view word, std::string tags) {
  const DBDict& letters = database.dicts().get("word alpha");
  if (tags.empty() || tags.back() != '/') tags += '/';
  std::vector<PhonemeList> names;
  const char* position = word.data();
  const char* const end = position + word.size();
  while (position != end) {
    const char* const start = position;
    // Text that can't be decoded ends the loop, and the names found until then are kept.
    if (utf8_decode(position, end) == no_char) break;
    // The place follows the names found so far, not the letters read: after a letter without a
    // name, the next one still counts as the first. In "CDU", with all three named, the places are
    // PREFIX, INTERFIX and SUFFIX; a lone letter gets none.
    const char* const place =
        position != end ? (names.empty() ? "PREFIX/" : "INTERFIX/") : (names.empty() ? "" : "SUFFIX/");
    const LexiconEntry entry = lookup_tagged_lexicon_entry(
        letters, std::string_view(start, static_cast<size_t>(position - start)), tags + place);
    if (!entry.is_null()) names.push_back(entry.phonemes());
  }
  return names;
}

// Which letters keep a stress when an initialism is spoken.
struct StressPattern {
  static constexpr size_t none = static_cast<size_t>(-1);

  // The last letter has the main stress unless the language says otherwise. With three letters,
  // Finnish stresses letter 0, Norwegian and German letter 2 with a secondary stress on 0, and
  // Swedish letter 2 alone. With two, Swedish puts accent 2 on letter 0 and a secondary stress on
  // 1. A count of 0 wraps main round, but then there is no name to apply it to.
  StressPattern(std::string_view language, size_t count) : language(language), main(count - 1) {
    if (language == "fi_") {
      main = 0;
    } else if (language == "sv_" || language == "ar_" || language == "nb_") {
      if (count == 2) {
        main = 0;
        second = 1;
        if (language != "nb_") stress = second_accent;
      } else if (count > 2 && language == "nb_") {
        second = 0;
      }
    } else if (count > 1 && !joins_letters()) {
      second = 0;
    }
  }

  // Whether the letters are spoken as one word, without parts.
  bool joins_letters() const { return language == "fr_" || language == "es_" || language == "it_"; }

  void apply(PhonemeList& name, size_t letter, size_t count) const {
    // These are taken before the loop, which overwrites the stresses that they are read from.
    const bool has_secondary = has_stress_value(name, secondary_stress);
    const bool has_main = has_stress_value(name, stress);
    const bool has_accent = has_stress_value(name, second_accent);
    const bool is_swedish = language == "sv_";
    const bool is_norwegian = language == "nb_";
    for (PhonemeRecord& phoneme : name) {
      int32_t& value = phoneme.stress;
      if (letter == main) {
        if (value > secondary_stress) value = is_swedish && has_secondary ? second_accent : stress;
        const bool is_first_of_many = letter == 0 && count > 1;
        if (value == secondary_stress &&
            ((is_first_of_many && (is_swedish || is_norwegian)) || (is_norwegian && letter > 1))) {
          value = 0;
        }
      } else if (letter != second || value < secondary_stress) {
        value = 0;
      } else if (!is_swedish && has_main) {
        // The main stress is lowered to a secondary one and the name's own secondary stress goes:
        // 3 and 1 become 1 and 0.
        value = value > secondary_stress ? secondary_stress : 0;
      } else if (is_swedish && (has_main || has_accent)) {
        // A Swedish name loses its stronger stress here and keeps whatever secondary one it has: 2
        // and 1 become 0 and 1.
        if (value > secondary_stress) value = 0;
      } else {
        value = secondary_stress;
      }
    }
  }

  std::string_view language;
  size_t main;
  size_t second = none;
  int32_t stress = main_stress;
};

}  // namespace

PhonemeList spell_out_word(const ttsdictdb& database, std::string_view word, std::string_view tags) {
  const std::string_view language = std::string_view(database.locale()).substr(0, 3);
  const size_t separator = word.find_first_of(language == "pl_" ? ":'-" : ":'");
  std::optional<PhonemeList> ending;
  if (separator != std::string_view::npos) {
    ending = find_ending(database, word, separator, tags);
    if (ending) {
      word = word.substr(0, separator);
      // A listed stem is taken whole, with the ending right behind it and no stress pattern
      // applied. The tag forces the letters instead.
      if (!contains(tags, "/FORCESPELLOUT/")) {
        const LexiconEntry stem = lookup_init_entry(database, word, tags);
        if (!stem.is_null()) {
          PhonemeList phonemes = stem.phonemes();
          phonemes.insert(phonemes.end(), ending->begin(), ending->end());
          return phonemes;
        }
      }
    }
  }

  std::vector<PhonemeList> names = letter_names(database, word, std::string(tags));
  const StressPattern stress(language, names.size());
  PhonemeList phonemes;
  for (size_t i = 0; i < names.size(); ++i) {
    if (!phonemes.empty()) phonemes.emplace_back(stress.joins_letters() ? syllable_boundary : part_boundary);
    stress.apply(names[i], i, names.size());
    phonemes.insert(phonemes.end(), names[i].begin(), names[i].end());
  }
  // The ending is added after the stress pattern, so its stress is not reshaped, and before
  // syllabify, so that the syllables are worked out with it in place.
  if (ending) append_with_syllable_boundary(database, phonemes, *ending);
  if (stress.joins_letters()) syllabify(database, phonemes, true);
  return phonemes;
}

bool looks_like_initialism(const ttsdictdb& database, std::string_view word) {
  static const RE consonants_and_digits("(?i)^[0-9bcdfghjklmnpqrstvwxz]+$");
  static const RE capitals_and_digits("^[0-9A-ZÉÅÄÖ]+$");

  const OpenDicts& dicts = database.dicts();
  dicts.get("grapheme_init_cons_clusters");
  const DBDict& initialisms = dicts.get("initset");
  // This comes before the list, so a word with a delimiter is refused even if initset holds it.
  if (word.find_first_of("-:'") != std::string_view::npos) return false;
  if (initialisms.contains(word)) return true;
  if (database.letter_classes().begins_unpronounceably(word)) return true;
  const size_t length = utf8_length(word);
  if (length == 1) return true;
  // Up to three letters, capitals are enough: "USA" matches and "usa" doesn't. Longer words must
  // lack vowels, whatever their case: "HTML" matches and "NATO" doesn't. The letter y is not among
  // the consonants, so it counts as a vowel here.
  return (length > 3 ? consonants_and_digits : capitals_and_digits).matches(word);
}

std::string hyphenate_lower_upper(std::string_view text) {
  std::string result;
  result.reserve(text.size());
  const char* position = text.data();
  const char* const end = position + text.size();
  bool after_lower = false;
  while (position != end) {
    const char* const start = position;
    const char16_t c = utf8_decode(position, end);
    if (c == no_char) break;
    // Only a small letter directly before the capital counts, so "iPod5S" gives "i-Pod5S", with no
    // hyphen after the digit.
    if (after_lower && is_upper(c)) result += '-';
    after_lower = is_lower(c);
    result.append(start, position);
  }
  return result;
}

}  // namespace vxtts
