/*
 * Names the dots, dashes and colons still left inside tokens, marks quotes as opening or closing
 * for split_sentences, and puts lines in capitals into small letters. The placeholder for a colon
 * is resolved only behind the colon rules, which would otherwise replace the colon it stands for.
 */
#include "normalizer/pass/stages.h"
#include "util/stringutil.h"

namespace vxtts::pass {
namespace {

// The pattern takes the whole token and this second run names each dot in it, so "1.2.3" needs no
// repeated matching.
void name_dots(Hit& hit) {
  static constexpr Rule rules[] = {whole(R"(\.)", " {W:dot} ")};
  hit.put(1, hit.in().run<rules>(hit.speech(1)));
}

void name_dashes(Hit& hit) {
  static constexpr Rule rules[] = {whole("-", " {W:dash} ")};
  hit.put(1, hit.in().run<rules>(hit.speech(1)));
}

}  // namespace

Speechtext settle_separators(const normalizer_general& language, Speechtext text) {
  static constexpr Rule rules[] = {
      group1(R"(\d(:)\d)", " {W::} "),
      groups(R"((?<![{L}\.\:-])([{L}]+(-)[{L}]+)(?![{L}0-9]))", {2, ""}).when([](const Hit& hit) {
        // This is the role that read_web_tokens gives to the parts of a web address. Without it,
        // this rule leaves a hyphen between words alone.
        return hit.has_role(1, "tavriltags:URLTOKEN");
      }),
      visit(R"((?<![{L}\.\:])([{L}0-9]+\.[{L}0-9]+(\.[{L}0-9]+)*)(?![{L}0-9]))", name_dots),
      group1(R"((?<![{L}0-9])(\.)[{L}0-9])", " {W:dot} "),
      visit(R"((?<![{L}\.\:])(\d+-\d+(-\d+)*)(?![{L}0-9]))", name_dashes),
      group1("[{L}0-9](:)[{L}0-9]", " "),
      whole("  +", " "),

      // Marks beside quotes tell `split_sentences` whether they open or close.
      whole(R"((")((')[{L}0-9\(\[\#€£\$¥¢]))", R"(STARTSIGN \1 STARTSIGN \2)"),
      whole(R"((?<!STARTSIGN |[{L}0-9])(('|")[{L}0-9\(\[\#€£\$¥¢]))", R"(STARTSIGN \1)"),
      whole(R"(([{L}0-9\)\]\#\.\,\?\!]("|'))(?![{L}0-9]))", R"(\1 ENDSIGN)"),
      whole(R"(((percent|at) ('|")))", R"(\1 ENDSIGN)"),

      // What languages write for a colon, and between the parts of a token.
      whole(" COLONTAGG ", ":"),
      whole(" NOSPLITTAGG ", ""),

      // A heading in capitals isn't spelled.
      visit(R"((?:[!\?\.:]|\n|\A|^)([{U}\.,'\(\)-]+ [{U}]+ [^{l}]*)(?:(?:\n|\z|$)|[\.!\?;:]))",
            [](Hit& hit) { hit.put(1, lowercase(hit.speech(1))); }),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
