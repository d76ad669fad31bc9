/*
 * Corrects the search for English runs in Scandinavian texts. tag_english_runs goes first, and the
 * rows then take "hans" and "till" back where their neighbours call for it, settle the word "i",
 * and tag fixed English phrases.
 */
#include "disambiguator/english_words.h"
#include "disambiguator/scandinavian/disambiguator_scandinavian.h"

namespace vxtts {

Speechtext disambiguator_scandinavian::disambiguate_multilingual_homographs(Speechtext text) const {
  // In Swedish "i" turns native even inside an English run. Elsewhere the row without overwrite()
  // applies, so an "i" that already has a tag keeps it.
  static constexpr Rule rules[] = {
      // Words that are English too
      visit("(?<![/{L}0-9-])(?i)(hans?|till) ([{L}]+) ([{L}]+)(?!([{L}0-9/_-]|[:'][{L}]))",
            untag_before_two_words),
      visit("(?<![/{L}0-9-])(?i)(hans?|till) ([{L}]+)(?!([{L}0-9/_-]|[:'][{L}]))", untag_before_word),
      visit("(?<![/{L}0-9-])(?i)([{L}]+) (hans?|till) ([{L}]+)(?!([{L}0-9/_-]|[:'][{L}]))", untag_after_word)
          .when([](const Hit& hit) { return !hit.has_role(3, english_word); }),
      if_locale("^sv_"),
      tag("(?<![/{L}0-9-])(i)(?![{L}0-9/_-])", native_word).overwrite(),
      end_if(),
      tag("(?<![/{L}0-9-])(i)(?![{L}0-9/_-])", native_word),

      tag("(?<![/{L}0-9-])(?i)(darth vader|new orleans|i am|tamsin orvell|kerrin vasko|piece of cake|google "
          "maps|seven eleven|wall street journal|second hand|internet of things|software as a "
          "service)(?![{L}0-9/_-])",
          english_word)
          .overwrite(),
  };
  return run<rules>(tag_english_runs(*this, std::move(text), "AaI"));
}

}  // namespace vxtts
