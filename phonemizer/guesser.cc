#include "phonemizer/guesser.h"

namespace vxtts {

// TODO: ask the pronunciation model.
PhonemeList guess_pronunciation_fst(const ttsdictdb&, std::string_view) {
  return {};
}

}  // namespace vxtts
