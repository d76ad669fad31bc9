// The symbols of an alphabet for a language's phonemes.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "dictdb/dbdict.h"
#include "phonemizer/phoneme.h"

namespace vxtts {

// Any thread may use a map. The database must outlive it.
class PhonemeMap {
 public:
  // Where stress marks are written.
  enum Flags : uint32_t { stress_before = 1, stress_after = 2 };

  // Reserved keys of an alphabet's dictionary.
  static constexpr std::string_view flags_key{
      "\x07\x07\x7F"
      "LAGS"};
  static constexpr std::string_view transformation_key{
      "\x07\x07\x07"
      "TRANSFSEQ"};

  // Writes and reads ids as decimal numbers.
  PhonemeMap() = default;
  // Opens the dictionary of that name, which must have a value index, as "phonememap ipa". Throws
  // std::runtime_error.
  PhonemeMap(DBDictFile& database, std::string_view name);
  explicit PhonemeMap(const DBDict& dict);

  // One symbol may stand for several phonemes. A symbol that the map lacks gives `unknown_symbol`.
  std::vector<int32_t> symbol_to_ids(std::string_view symbol) const;
  // "" for an id without a symbol.
  std::string symbol_of_id(int32_t id) const;
  std::string id_to_symbol(int32_t id, int32_t stress) const;

  // With attributes: "e: (foreign:de,spellout)".
  std::string phoneme_to_text(const PhonemeRecord& phoneme, bool with_attributes = false) const;
  std::string phonemes_to_text(const PhonemeList& phonemes, bool with_attributes = false) const;
  // A symbol that the map lacks gives a record with the id `unknown_symbol`.
  PhonemeList text_to_phonemes(std::string_view text) const;

  uint32_t flags() const { return flags_; }
  // The transformation for phonemes read in this alphabet, or "".
  const std::string& transformation_sequence() const { return transformation_sequence_; }

 private:
  struct Token {
    std::vector<int32_t> stress;
    std::vector<int32_t> phonemes;
  };
  Token read_token(std::string_view token) const;

  DBDict by_id_;
  DBDict by_symbol_;
  std::string separator_ = " ";
  uint32_t flags_ = stress_before;
  std::string transformation_sequence_;
};

}  // namespace vxtts
