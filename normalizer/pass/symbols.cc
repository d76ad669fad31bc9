/*
 * Replaces symbols by the language's words and names brackets that stand alone. The rules go from
 * a symbol between letters or digits to one with a single such neighbour, then to brackets, and
 * last to any symbol left. The neighbours decide on which side the word needs a blank.
 */
#include "normalizer/pass/stages.h"

namespace vxtts::pass {
namespace {

// The language's word for the symbol; a blank for one that it has no word for.
template <bool has_blank_before, bool has_blank_behind>
void name_symbol(Hit& hit) {
  Speechtext word = hit.value("wordLangDict", 1);
  if (has_blank_before) word = Speechtext(" ") + word;
  if (has_blank_behind) word += " ";
  hit.put(1, std::move(word));
}

// For a single character in brackets. If it has a word, only the character is replaced and the
// brackets stay. Otherwise, as for "(!)", the character stays and the brackets are named instead.
void name_bracketed(Hit& hit) {
  if (hit.is_key("wordLangDict", 2)) {
    hit.put(2, "{wordLangDict:\\2}");
  } else if (hit.text(2) == ".") {
    hit.put(2, "{W:dot}");
  } else if (hit.text(2) == "-") {
    hit.put(2, "{W:dash}");
  } else {
    hit.put(1, Speechtext(" ") + hit.value("wordLangDict", 1) + " ");
    hit.put(3, Speechtext(" ") + hit.value("wordLangDict", 3) + " ");
  }
}

}  // namespace

Speechtext read_symbols(const normalizer_general& language, Speechtext text) {
  // The rule for a symbol behind a letter or digit repeats, because in "5%°" the second symbol
  // stands behind a letter only once the first has become a word. The names of lone brackets come
  // last, so brackets around words have lost their inner blanks by then.
  static constexpr Rule rules[] = {
      define("SYMBOL", R"((⅟|™|®|§§?|_|~|°|µ|≠|‰|\^|&|>|<|√|÷|\+|\*|\\|°|%|=|@|#|±))"),
      visit("(?<=[{L}0-9]){SYMBOL}(?=[{L}0-9])", name_symbol<true, true>),
      visit("(?<=[{L}0-9]){SYMBOL}", name_symbol<true, false>).repeat(),
      visit("{SYMBOL}(?=[{L}0-9])", name_symbol<false, true>),
      visit(R"(([\(\[\{])([^{L}0-9])([\)\]\}]))", name_bracketed),
      visit(R"((?<=[\(\[\{]){SYMBOL})", name_symbol<false, true>),
      visit(R"({SYMBOL}(?=[\)\]\}]))", name_symbol<true, false>),
      visit("{SYMBOL}", name_symbol<true, true>),

      // A quoted word loses its quotes; "( words )" becomes "(words)".
      whole(R"~("([{L}0-9]+\.?)")~", R"(\1)").keep_breaks(),
      group1(R"(\(( ([{L}0-9 ]+) )\))", R"(\2)"),
      group1(R"(\[( ([{L}0-9 ]+) )\])", R"(\2)"),
      group1(R"(\{( ([{L}0-9 ]+) )\})", R"(\2)"),

      define("BEFORE", R"((?:^|\s|\A["\(\)\[\]\{\}']+|\s["\(\)\[\]\{\}']+))"),
      define("AFTER", R"((?=(\s|[\.!\?"\(\)\[\]\{\}']+\s|[\.!\?"\(\)\[\]\{\}']+(\z|$))))"),
      // A bracket by itself is read. Two in a row need a second look.
      group1(R"({BEFORE}(\(){AFTER})", " {W:(} "),
      group1(R"({BEFORE}(\(){AFTER})", " {W:(} "),
      group1(R"({BEFORE}(\)){AFTER})", " {W:)} "),
      group1(R"({BEFORE}(\[){AFTER})", " {W:[} "),
      group1(R"({BEFORE}(\]){AFTER})", " {W:]} "),
      group1(R"({BEFORE}(\{){AFTER})", " {W:{} "),
      group1(R"({BEFORE}(\}){AFTER})", " {W:}} "),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
