#include "normalizer/common/units.h"

#include "util/stringutil.h"

namespace vxtts {

std::optional<Speechtext> full_word(const Hit& hit, int abbreviation) {
  const DBDict& dict = hit.in().find_abbreviation_dict(hit.text(abbreviation));
  if (dict.is_null()) return std::nullopt;
  return dict[hit[abbreviation]];
}

bool is_length(const Hit& hit, int unit) {
  return lowercase(hit.value("abrWM", unit).text()).find("meter") != std::string::npos;
}

bool is_counted(const Hit& hit, int word, const char* magnitudes) {
  const LanguageRules& language = hit.in();
  const std::string_view text = hit.text(word);
  if (language.is_function_word(text)) return false;
  for (const char* name : {"currDict", "abrWM"}) {
    const DBDict& dict = language.dict(name);
    if (!dict.is_null() && (dict.contains_value(text) || dict.contains(text))) return true;
  }
  return hit.has(word, magnitudes);
}

Speechtext read_m(const LanguageRules& language, Speechtext text, const char* minutes, const char* meters) {
  static constexpr Rule rules[] = {
      define("MINUTES", ""),
      define("METERS", ""),
      group1(R"((?<![{L}\.:-])\d+ ?h ?\d+( ?m)(?![{L}0-9]))", "{MINUTES}"),
      group1(R"((?<![{L}0-9])\d+( ?m)(?= \d+ ?(?:[cdm]m|[{L}]+meter)(?![{L}0-9])))", "{METERS}"),
  };
  return language.run<rules>(std::move(text), {{"MINUTES", minutes}, {"METERS", meters}});
}

Speechtext read_units_before_dot(const LanguageRules& language, Speechtext text,
                                 const NumberPatterns& words) {
  static constexpr Rule in_ssml_sentence[] = {
      define("BIG_NUMBERS", "(?!)"),
      define("PREFIXES", "(?!)"),
      define("QUANTITY", R"((?<![{L}0-9:])(?i:(?:\b\d+|\bper|{V:numDict}|{BIG_NUMBERS})[ -]+|{PREFIXES}))"),
      groups(R"({QUANTITY}({K:abrWM})(\.)(?![{L}0-9]))", {1, R"( {abrWM:\1})"}, {2, ""}).unless_spelled(1),
  };
  static constexpr Rule rules[] = {
      define("BIG_NUMBERS", "(?!)"),
      define("PREFIXES", "(?!)"),
      define("QUANTITY", R"((?<![{L}0-9:])(?i:(?:\b\d+|\bper|{V:numDict}|{BIG_NUMBERS})[ -]+|{PREFIXES}))"),

      // The dot ends the sentence too.
      groups(R"~({QUANTITY}({K:abrWM})(?=\.[ "'\:\;,\)\]]*(?:\n|$)))~", {1, R"( {abrWM:\1})"})
          .unless_spelled(1),
      groups(R"({QUANTITY}({K:abrWM})(\.)(?=\.\n))", {1, R"( {abrWM:\1})"}, {2, ""}).unless_spelled(1),
      groups(R"~({QUANTITY}({K:abrWM})(?=\.[\:\;, "']+[{U}][{l}0-9]*))~", {1, R"( {abrWM:\1})"})
          .unless_spelled(1),

      // It doesn't.
      groups(R"({QUANTITY}({K:abrWM})(\.)(?!( *[{U}\n]|[{L}0-9])))", {1, R"( {abrWM:\1})"}, {2, ""})
          .unless_spelled(1),
  };
  const rules::Fragments fragments = {{"BIG_NUMBERS", words.big_numbers}, {"PREFIXES", words.prefixes}};
  return text.in_ssml_sentence() ? language.run<in_ssml_sentence>(std::move(text), fragments)
                                 : language.run<rules>(std::move(text), fragments);
}

Speechtext read_abbreviations_before_numbers(const LanguageRules& language, Speechtext text,
                                             const NumberPatterns& words) {
  static constexpr Rule rules[] = {
      define("BIG_NUMBERS", "(?!)"),
      define("TO", "-"),
      define("ALONE", R"((?<![{L}/\.0-9:-]|COLONTAGG ))"),
      groups(R"({ALONE}(({K:abrCSN}) ?([0-9]+)-([0-9]+))\b)", {1, R"({abrCSN:\2} \3{TO}\4)"})
          .unless_spelled(2),
      groups(R"({ALONE}({K:abrCSN})(?: [{U}]+[- ]| ?)\d+(?!/))", {1, R"({abrCSN:\1} )"}).unless_spelled(1),
      groups(R"({ALONE}({K:abrCSN}) (?:\d+|{V:numDict}|{BIG_NUMBERS})(?![{L}0-9\/]))", {1, R"({abrCSN:\1} )"})
          .unless_spelled(1),
  };
  return language.run<rules>(std::move(text), {{"BIG_NUMBERS", words.big_numbers}, {"TO", words.to}});
}

}  // namespace vxtts
