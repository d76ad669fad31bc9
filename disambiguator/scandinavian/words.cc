/*
 * Splits words, joins fixed expressions with underscores and reads capitalised words as names, for
 * the languages that share these rules. A text is taken by value and returned changed, so that
 * calls can be chained. Where a match needs work of its own, a visitor runs a second small table
 * over the matched group alone and puts the result back, which leaves the text around it as it
 * was.
 */
#include "disambiguator/scandinavian/disambiguator_scandinavian.h"
#include "disambiguator/wordclasses.h"

namespace vxtts {
namespace {

void split(Hit& hit) {
  // The table is static because it serves as a template argument of run.
  static constexpr Rule rules[] = {whole("-", " "), whole("([{l}])([{U}])", R"(\1 \2)")};
  hit.put(1, hit.in().run<rules>(hit.speech(1)));
}

}  // namespace

rules::Fragments disambiguator_scandinavian::words() const {
  // A run of vowels is at least four characters here, one and then three or more. Digits count as
  // well, and "Y" can't be the first.
  static const rules::Fragments vowels = {{"VOWEL", "[AOUÅEIYÆØ]"},
                                          {"ONLY_VOWELS", "[AOUÅEIÆØ0-9][AOUÅYEIÆØ0-9]{3,}"}};
  return vowels;
}

Speechtext disambiguator_scandinavian::split_words(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("B", word_start),
      visit("{B}({K:wordsplitset})(?![{L}0-9/:-])", split),
      groups("{B}([{U}][{l}]{2,}(-)[{U}][{l}]{2,})(?![{L}0-9/:-])", {2, " "}).when([](const Hit& hit) {
        // A name that the lexicon has as a whole, or as the beginning of words, keeps its hyphen.
        // Otherwise "Anna-Lena" becomes "Anna Lena".
        return !hit.is_key("word full", 1) && !hit.is_key("word init", 1);
      }),
  };
  return run<rules>(std::move(text));
}

Speechtext disambiguator_scandinavian::join_expressions(Speechtext text) const {
  static constexpr Rule blanks[] = {whole(" ", "_")};
  // Only group 1 is rewritten, so the ending stays attached to the joined expression.
  static constexpr Rule expressions[] = {
      // With an ending, such as that of "à la cartes".
      visit(R"((?<![{L}0-9'/_-])(?i)({K:multwordexprset})'?(s|ns?|ers?|ern[ae]s?|[ae]n?s?)?(?![{L}0-9/]))",
            [](Hit& hit) { hit.put(1, hit.in().run<blanks>(hit.speech(1))); }),
  };
  return run<expressions>(std::move(text));
}

Speechtext disambiguator_scandinavian::read_capitalised_names(Speechtext text) const {
  using namespace wordclasses;
  // The pattern wants one capital and then nothing but small letters, at least one: "Berg" fits,
  // "B" and "BMW" don't.
  static constexpr Reading names[] = {
      {"^[{U}][{l}]+$", PM, {not_first_word()}},
      {"^[{U}][{l}]+$", PM, {is(-1, "herre?|hr|fru|frøken")}},
      {"^[{U}][{l}]+$", PM, {capitalised(-1), any(-1, "PM")}},
      {"^[{U}][{l}]+$", PM, {capitalised(1), any(1, "PM")}},
  };
  return read_classes(*this, std::move(text), "word homoNPM", names);
}

}  // namespace vxtts
