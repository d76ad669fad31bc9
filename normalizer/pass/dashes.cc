#include "normalizer/pass/stages.h"

namespace vxtts::pass {
namespace {

// A comma that later rules can tell from one that was written.
void put_comma(Hit& hit) {
  static constexpr Rule rules[] = {whole("^.+$", ", "), tag("(,)", "tavriltags:LD")};
  hit.put(1, hit.in().run<rules>(hit.speech(1)));
}

}  // namespace

Speechtext read_dashes(const normalizer_general& language, Speechtext text) {
  static constexpr Rule rules[] = {
      // "9 a.m. – 5 p.m."
      group1(R"([0-9] [AaPp]\.?[Mm]\.?( *[–—‑-]+ *)[0-9])", " {W:to} "),

      // "3 May - 5 June", "3 - 5 May", "May 3 - June 5"
      define("DATE",
             R"((?:[0-9]{1,2}\.? (?:{K:monthDict})(?<=[{L}])|(?:{K:monthDict})(?<=[{L}]) [0-9]{1,2}\.?))"),
      group1(R"((?<![{L}0-9\.,:/-])(?:[0-9]{1,2}\.?|{DATE})( +[–—‑-]+ +){DATE}(?![{L}0-9]))", " {W:to} "),

      // Dashes before the items of a list, or what somebody says. In German and Finnish, "3." is an ordinal.
      if_locale("^(de_|fi_)"),
      whole(R"((\n|(?<![0-9])\.|!|\?|^) *[–—‑-]+(?![0-9]))", R"(\1 )"),
      end_if(),
      unless_locale("^(de_|fi_)"),
      whole(R"((\n|\.|!|\?|^) *[–—‑-]+(?![0-9]))", R"(\1 )"),
      end_if(),

      whole("(?<=[0-9]) +[–—‑ -]+ +(?=[{L}])", ", "),
      // A dash in a sentence, but neither between times nor in "x = 5 - 3" and "10 - 4 = 6".
      define("SUM", R"([0-9][0-9\.,]*(?: *[+*/x×÷–—‑−-] *[0-9][0-9\.,]*)* *=)"),
      visit(
          R"((?<![{L},]|[0-9]:[0-9][0-9] |= [0-9][a-z] |= [0-9][0-9][a-z] |= [0-9] |= [0-9][0-9] |= [a-z] )(?!(?<=[0-9] )[–—‑-] +{SUM})([–—‑-]+ +))",
          put_comma)
          .keep_breaks(),

      if_locale("^(de_|fi_)"),
      whole(R"((\n|(?<![0-9])\.|!|\?|^) *-+ +)", R"(\1 )"),
      end_if(),
      unless_locale("^(de_|fi_)"),
      whole(R"((\n|\.|!|\?|^) *-+ +)", R"(\1 )"),
      end_if(),

      whole(R"((?<![{L}0-9])(?i)("[a-z ]+\?),"(?![{L}0-9]))", R"(\1")"),
      visit("(?<=[{L}])(—)(?=[{L}])", put_comma).keep_breaks(),
      // "*very*" is emphasis.
      whole(R"(\*(([{U}]|[{l}])[{L}]+)\*)", R"("\1")"),
      whole("[–—‑−]", "-"),
      group1(R"([{L}]\?(,) [{L}])", ""),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
