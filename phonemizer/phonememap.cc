/*
 * Translates between phonemes and the symbols of an alphabet, through a dictionary by id for
 * writing and its value index for reading, or through decimal numbers where there is no
 * dictionary. To read a text, text_to_phonemes splits it at whitespace, read_token parts a stress
 * mark from the symbol it is glued to, and symbol_to_ids looks up both. The flags tell on which
 * side of a phoneme its mark stands, for writing as for reading. A symbol that can't be read
 * becomes unknown_symbol and doesn't stop the rest.
 */
#include "phonemizer/phonememap.h"

#include <charconv>
#include <limits>
#include <stdexcept>

#include "dictdb/serialize.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

bool is_unknown(const std::vector<int32_t>& ids) {
  return ids.size() == 1 && ids[0] == unknown_symbol;
}
bool is_one_stress_mark(const std::vector<int32_t>& ids) {
  return ids.size() == 1 && ids[0] >= 0 && ids[0] <= last_stress_mark;
}

std::vector<int32_t> read_decimal(std::string_view symbol) {
  using Limits = std::numeric_limits<int32_t>;
  int32_t id = 0;
  // std::from_chars accepts a minus sign but no plus.
  if (!symbol.empty() && symbol[0] == '+') symbol.remove_prefix(1);
  const char* const end = symbol.data() + symbol.size();
  const auto [stop, error] = std::from_chars(symbol.data(), end, id);
  // The number must fill the whole symbol, so "12a" is unknown. The two extreme values are refused
  // as well.
  if (error != std::errc() || stop != end || id == Limits::max() || id == Limits::min())
    return {unknown_symbol};
  return {id};
}

}  // namespace

PhonemeMap::PhonemeMap(DBDictFile& database, std::string_view name) : PhonemeMap(DBDict(&database, name)) {}

PhonemeMap::PhonemeMap(const DBDict& dict) : by_id_(dict) {
  if (dict.is_null()) return;
  by_symbol_ = dict.by_value();
  // Symbols of a dictionary are glued to their marks, while decimal numbers need the space: id 120
  // with stress 1 is written "1 120", which would be another number without it.
  separator_.clear();
  flags_ = static_cast<uint32_t>(dict.lookup_int(flags_key, stress_before));
  transformation_sequence_ = dict.lookup_str(transformation_key);
}

std::vector<int32_t> PhonemeMap::symbol_to_ids(std::string_view symbol) const {
  if (by_symbol_.is_null()) return read_decimal(symbol);
  const std::optional<std::string> value = by_symbol_.lookup_blob(symbol);
  if (!value) return {unknown_symbol};
  std::vector<int32_t> ids;
  const char* position = value->data();
  const char* const end = position + value->size();
  // The value holds the ids one behind the other, and deserialize moves the position. Bytes left
  // over that make no whole id turn the symbol into an unknown one; an empty value gives no ids.
  try {
    while (position != end) ids.push_back(deserialize<int32_t>(position, end));
  } catch (const std::length_error&) {
    return {unknown_symbol};
  }
  return ids;
}

std::string PhonemeMap::symbol_of_id(int32_t id) const {
  return by_id_.is_null() ? std::to_string(id) : by_id_.lookup_str(id);
}

std::string PhonemeMap::id_to_symbol(int32_t id, int32_t stress) const {
  std::string symbol = symbol_of_id(id);
  if (!is_stress_mark(stress)) return symbol;
  // If both flags are set, the mark goes before the symbol.
  if (flags_ & stress_before) return symbol_of_id(stress) + separator_ + symbol;
  if (flags_ & stress_after) return symbol + separator_ + symbol_of_id(stress);
  return symbol;
}

std::string PhonemeMap::phoneme_to_text(const PhonemeRecord& phoneme, bool with_attributes) const {
  std::string text = id_to_symbol(phoneme.id, phoneme.stress);
  if (!with_attributes) return text;
  std::string attributes;
  if (phoneme.flags & phoneme_foreign)
    attributes += ",foreign:" + (phoneme.text.empty() ? "?" : phoneme.text);
  if (phoneme.flags & phoneme_remap) attributes += ",ph_remap";
  if (phoneme.flags & phoneme_spelled_out) attributes += ",spellout";
  // Each attribute brings its own comma in front, and the first one is cut off here.
  if (!attributes.empty()) text += " (" + attributes.substr(1) + ")";
  return text;
}

std::string PhonemeMap::phonemes_to_text(const PhonemeList& phonemes, bool with_attributes) const {
  std::string text;
  for (const PhonemeRecord& phoneme : phonemes) {
    if (&phoneme != &phonemes.front()) text += ' ';
    text += phoneme_to_text(phoneme, with_attributes);
  }
  return text;
}

// Finds the stress mark that is glued to the phoneme's symbol, if any.
PhonemeMap::Token PhonemeMap::read_token(std::string_view token) const {
  if (!(flags_ & (stress_before | stress_after))) return {{}, symbol_to_ids(token)};
  const bool before = flags_ & stress_before;
  Token result;
  // The whole token is tried first, then marks that grow byte by byte, so a symbol that happens to
  // begin like a mark is still found. If no cut fits, the result of the last one stays, and
  // text_to_phonemes has to deal with it.
  for (size_t k = 0; k < token.size(); ++k) {
    const std::string_view mark = before ? token.substr(0, k) : token.substr(token.size() - k);
    const std::string_view rest = before ? token.substr(k) : token.substr(0, token.size() - k);
    result = {k ? symbol_to_ids(mark) : std::vector<int32_t>(), symbol_to_ids(rest)};
    if (!is_unknown(result.phonemes) && (result.stress.empty() || is_one_stress_mark(result.stress))) break;
  }
  return result;
}

PhonemeList PhonemeMap::text_to_phonemes(std::string_view text) const {
  PhonemeList phonemes;
  int32_t held_stress = 0;                // for the next token
  size_t last_token = std::string::npos;  // the first record of the last token that was no stress mark
  for (const std::string& word : split_whitespace(text)) {
    Token token = read_token(word);
    int32_t stress = 0;
    if (!token.stress.empty()) {
      stress = token.stress[0];
      // After a failed cut, the place of the mark may hold unknown_symbol or the id of a phoneme.
      // Then the token as a whole counts as unknown.
      if (stress < 0 || stress > last_stress_mark) {
        stress = 0;
        token.phonemes = {unknown_symbol};
      }
    } else if (is_one_stress_mark(token.phonemes)) {
      if (flags_ & stress_after) {
        // Before the first token last_token is npos, and behind a token that gave no records it
        // equals the size; the mark is dropped in both cases, as it is behind a boundary.
        if (last_token < phonemes.size() && phonemes[last_token].id > last_boundary) {
          phonemes[last_token].stress = token.phonemes[0];
        }
      } else if (flags_ & stress_before) {
        held_stress = token.phonemes[0];
      }
      continue;
    }
    // A glued mark goes before a held one, which is used up by this token either way.
    if (token.stress.empty()) stress = held_stress;
    held_stress = 0;
    last_token = phonemes.size();
    // The first real phoneme takes the stress: with stress 1, the ids 99, 120, 121 give a bare
    // boundary, 120 with stress 1 and 121 with none. Stress marks among several ids are left out.
    for (const int32_t id : token.phonemes) {
      if (id > last_boundary) {
        phonemes.emplace_back(id, stress);
        stress = 0;
      } else if (is_boundary(id) || id == unknown_symbol) {
        phonemes.emplace_back(id);
      }
    }
  }
  return phonemes;
}

}  // namespace vxtts
