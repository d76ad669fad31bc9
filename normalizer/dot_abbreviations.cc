/*
 * Replaces abbreviations that end in a dot and decides whether the dot also closes the sentence.
 * Callers supply the abbreviations and their words as pattern pieces, which are passed as
 * fragments to one of two tables. Inside a marked-up sentence the dot is dropped; elsewhere the
 * text behind it decides.
 */
#include "normalizer/dot_abbreviations.h"

#include "normalizer/names.h"
#include "normalizer/normalizer_general.h"

namespace vxtts {

Speechtext read_dot_abbreviations(const LanguageRules& language, Speechtext text, const char* abbreviations,
                                  const char* words) {
  // The markup says where the sentence ends, so no dot does.
  static constexpr Rule ssml_rules[] = {
      define("ABBREVIATION", "(?!)"),
      define("WORDS", ""),
      groups(R"((?<![{L}\.0-9:'-]|COLONTAGG )({ABBREVIATION})(\.)(?![{L}0-9]))", {1, "{WORDS}"}, {2, ""})
          .unless_spelled(1),
  };
  // The first rule removes the dot if continues_sentence accepts the next word or number. A
  // capitalised word it turns down reaches the later rule that expands the abbreviation but keeps
  // the dot, so the order of these two matters. Before a small letter behind a blank, the dot
  // goes.
  static constexpr Rule rules[] = {
      define("ABBREVIATION", "(?!)"),
      define("WORDS", ""),
      define("ALONE", "(?<![{L}0-9\\.:'-]|COLONTAGG )"),
      groups(
          R"({ALONE}({ABBREVIATION})(\.)[,;]? +([{U}][{l}0-9]+|[{U}]\.[{U}]|[{U}]{2,}|(?:[{U}]+[- ])?[0-9]+)(?![{L}0-9]))",
          {1, "{WORDS}"}, {2, ""})
          .unless_spelled(1)
          .when([](const Hit& hit) { return continues_sentence(hit.in(), hit.text(3)); }),

      // Where the dot ends the sentence too, it stays.
      groups(R"({ALONE}({ABBREVIATION})(?=\.[ "'\:\;,\)\]]*(\n|$)))", {1, "{WORDS}"}).unless_spelled(1),
      groups(R"((?<=["'\(\{\[])({ABBREVIATION})(\.))", {1, "{WORDS}"}, {2, ""}).unless_spelled(1),
      groups(R"({ALONE}({ABBREVIATION})(\.)(?=\.\n))", {1, "{WORDS}"}, {2, ""}).unless_spelled(1),
      groups(R"({ALONE}({ABBREVIATION})(?=\.[\:\;, "']+[{U}][{l}0-9]*))", {1, "{WORDS}"}).unless_spelled(1),
      groups(R"({ALONE}({ABBREVIATION})(\.)(?!( ?[{U}\n]|[{L}0-9])))", {1, "{WORDS}"}, {2, ""})
          .unless_spelled(1),
  };
  // These take the place of the defaults in the tables, where (?!) can match nothing. The
  // abbreviations must not contain capturing groups: group 1 has to be the abbreviation and group
  // 2 the dot.
  const rules::Fragments fragments = {{"ABBREVIATION", abbreviations}, {"WORDS", words}};
  return text.in_ssml_sentence() ? language.run<ssml_rules>(std::move(text), fragments)
                                 : language.run<rules>(std::move(text), fragments);
}

Speechtext normalizer_general::expand_dot_abbreviations(Speechtext text) const {
  return read_dot_abbreviations(*this, std::move(text), "{K:dotDict}",
                                R"({dotDict:\1|tavriltags_internal:X_UNIT})");
}

}  // namespace vxtts
