#include "normalizer/names.h"
#include "normalizer/pass/stages.h"

namespace vxtts::pass {
namespace {

// For group 2, an abbreviation or initials, and the next word in group 4.
bool follows_abbreviation(const Hit& hit) {
  const std::string_view next = hit.text(4);
  return is_name_or_title(hit.in(), next) || hit.has(4, R"(^([0-9]+|[{U}]\.[{U}]))") ||
         (hit.has(2, R"(^([{U}]\. )*[{U}]$)") && is_surname(hit.in(), next));
}

bool is_abbreviation(const Hit& hit, int word) {
  return !hit.in().is_proper_name(hit.text(word)) && !hit.is_key("word full", word);
}

// "by J. Smith", though the lexicon has letters as words. "Ann and I. Smith left" are two sentences.
bool is_initial(const Hit& hit, int letter, int next) {
  const LanguageRules& language = hit.in();
  return hit.has(letter, "^[{U}]$") && is_surname(language, hit.text(next)) &&
         (language.is_proper_name(hit.text(letter)) || language.word_first_tag_is(hit.text(letter), "DT"));
}

void drop_dots(Hit& hit) {
  static constexpr Rule rules[] = {whole(R"(\.+$)", "")};
  hit.put(1, hit.in().run<rules>(hit.speech(1)));
}

}  // namespace

// A dot that is left here ends a sentence.
Speechtext settle_inner_dots(const normalizer_general& language, Speechtext text) {
  static constexpr Rule rules[] = {
      whole(R"((?<![{L}0-9\.])([{U}])\.(?!(\.?[{L}0-9]| [{U}][{l}]|\z|\n|$)))", R"(\1)"),

      // An abbreviation before a small letter or a number, and before a name.
      groups(
          R"((?<![{L}0-9\.'])([{U}][{l}\.]{1,4}|[{l}]\.[{L}\.]+|[qwrtpsdfghjklzxcvbnm]{2,})(\.)( +[{l}]| +[0-9]+))",
          {2, ""})
          .when([](const Hit& hit) { return !hit.in().is_proper_name(hit.text(1)); }),
      visit(
          R"((?<![{L}0-9\.'])(([{U}][{l}\.]{1,4}|([{U}]\. )*[{U}]|[{l}]\.[{L}\.]+|[qwrtpsdfghjklzxcvbnm]{2,})\.)[,;]? +([{U}][{l}0-9]+|[{U}]\.[{U}]|[0-9]+)(?![{L}0-9]))",
          drop_dots)
          .when([](const Hit& hit) {
            return (follows_abbreviation(hit) && is_abbreviation(hit, 2)) || is_initial(hit, 2, 4);
          }),

      group1(R"((\.+)\.\n)", ""),

      // The first word of a quotation.
      group1(R"~((?<![{L}])["'\(\{\[]+[{L}\.]+(\.)(?!( [0-9]|[{L}0-9"'\)\}\]\(\{\[:])))~", ","),
      // "Now." can be a sentence of its own.
      group1(R"((?<![{L}])["'\(\{\[]+[{L}\.]+(\.)(?![{L}0-9]|["'] +[{U}]))", ""),
      group1(R"((?<![{L}])["'\(\{\[]+[0-9]+(\.)(?![{L}0-9"'\)\}\]\(\{\[:]))", ","),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
