#include "normalizer/names.h"
#include "normalizer/pass/stages.h"
#include "util/speechtext_edit.h"

namespace vxtts::pass {
namespace {

Speechtext joined_letters(const Hit& hit) {
  static constexpr Rule rules[] = {whole(R"([ \.])", "")};
  return hit.in().run<rules>(hit.speech(1));
}

// "U.S.A." and "U S A" become "USA", which is spelled unless it is a word.
void join_letters(Hit& hit) {
  const Speechtext word = joined_letters(hit);
  const LanguageRules& language = hit.in();
  const bool is_word =
      language.dict("word full").contains(word.text()) || language.dict("word init").contains(word.text());
  hit.put(1, is_word ? word : setrole("(.+)", word, "tavriltags:FORCESPELLOUT", false));
}

// Whether the dot before the word belongs to initials, and doesn't end the sentence.
bool is_name(const Hit& hit, int next) {
  return hit.has(next, R"(^[{U}]\.[{U}])") || is_name_behind_initials(hit.in(), hit.text(1), hit.text(next));
}

}  // namespace

Speechtext read_spaced_capitals(const normalizer_general& language, Speechtext text) {
  static constexpr Rule rules[] = {
      // "A. Smith" at the start of a line.
      group1(R"((?:\n|\A|^)[{U}](\.)(?!([{L}0-9]|\z|$| ([{U}])\.)))", "DOTSIGN"),
      visit(R"((?<![{L}0-9\.])(([{U}] ){3,8}[{U}])(?![{L}0-9]| [{L}0-9][ \.,;:]))", join_letters),
  };
  return language.run<rules>(std::move(text));
}

Speechtext read_initials(const normalizer_general& language, Speechtext text, bool in_ssml_sentence) {
  static constexpr Rule rules[] = {
      visit(R"((?<![{L}0-9\.])([{U}]\.[{U}]\.)[,;]? +([{U}][{l}0-9]+|[{U}]\.[{U}])(?![{L}0-9]))",
            join_letters)
          .when([](const Hit& hit) { return is_name(hit, 2); }),
      visit(R"((?<![{L}0-9\.])(([{U}]\.){1,8}([{U}]))(?![{L}0-9\.]))", join_letters),
  };
  // The markup says where the sentence ends, so no dot does.
  static constexpr Rule ssml_rules[] = {
      visit(R"((?<![{L}0-9\.])(([{U}]\.){2,9})(?![{L}0-9]))", join_letters),
  };
  static constexpr Rule plain_rules[] = {
      visit(R"((?<![{L}0-9\.])(([{U}]\.){2,9})[,;]? +([{U}][{l}0-9]+|[{U}]\.[{U}])(?![{L}0-9]))",
            join_letters)
          .when([](const Hit& hit) { return is_name(hit, 3); }),
      // The last dot ends the sentence.
      visit(
          R"~((?<![{L}0-9\.])([{U}]\.([{U}]\.){0,7}[{U}])(?=\.([ "'\:;,\)\]]*(\n|$)|[\:;, "']+[{U}][{l}0-9]+)))~",
          join_letters),
      visit(R"((?<=["'({[])(([{U}]\.){2,9}))", join_letters),
      visit(R"((?<![{L}0-9\.])(([{U}]\.){2,9})(?=\.\n))", join_letters),
      visit(R"((?<![{L}0-9\.])([{U}]\.([{U}]\.){0,7}[{U}]\.?)(?!([ \.]?[{U}\n]|-?[{L}0-9])))", join_letters),
  };
  text = language.run<rules>(std::move(text));
  return in_ssml_sentence ? language.run<ssml_rules>(std::move(text))
                          : language.run<plain_rules>(std::move(text));
}

}  // namespace vxtts::pass
