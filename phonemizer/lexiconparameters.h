// What people write beside a transcription: "lang(2-3):de spell:1 func:y".
//
//   lang(SELECTION):LANGUAGE   these phonemes, or all, belong to another language
//   spell:SELECTION            these phonemes are letters' names
//   phmap:SELECTION            these phonemes are mapped to the language's own where words are joined
//   func:y, func:n             whether the word is a function word
//
// Only in the source lines of lexicons:
//
//   /NN/VB/                    the tags
//   freq:NUMBER                the frequency
//   part:NAME,NAME             the lexicons that the word goes to; alpha:1 is part:alpha
//
// A selection is a list such as "1-3,pt2,-end": phonemes by their number, boundaries counted; "pt", parts of
// the word; "end", "ptend", the last; "all", "none". A minus sign takes away again.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "phonemizer/phoneme.h"

namespace vxtts {

struct SourceLineParameters {
  std::string tags;
  uint32_t frequency = 0;
  std::vector<std::string> parts;
};

// Applies the parameters up to the first bad one; answers what is wrong with that, or "". The language is a
// locale, such as "en_us". Without `source_line` its parameters are not read.
std::string parse_lexicon_parameters(std::string_view text, std::string_view language, PhonemeList& phonemes,
                                     uint32_t& flags, SourceLineParameters* source_line = nullptr);

// The indexes of the selected phonemes; nullopt, and a message on the standard error stream, for a selection
// that makes no sense.
std::optional<std::vector<size_t>> parse_phoneme_selection(const PhonemeList& phonemes,
                                                           std::string_view selection);

}  // namespace vxtts
