#include "disambiguator/sv/disambiguator_sv.h"

namespace vxtts {

// Of two rules that fit a word, the first decides.
Speechtext disambiguator_sv::disambiguate_homographs(Speechtext text) const {
  static constexpr Rule blanks[] = {whole(" ", "_")};
  static constexpr Rule expressions[] = {
      // With an ending, such as that of "à la cartes".
      visit(R"((?<![{L}0-9'/_-])(?i)({K:multwordexprset})'?(s|ns?|ers?|ernas?|an?s?)?(?![{L}0-9/]))",
            [](Hit& hit) { hit.put(1, hit.in().run<blanks>(hit.speech(1))); }),
  };
  text = read_names_and_nouns(run<expressions>(std::move(text)));
  text = read_phrases(read_small_words(std::move(text)));
  return read_adjectives_and_nouns(read_adverbs_and_verbs(std::move(text)));
}

}  // namespace vxtts
