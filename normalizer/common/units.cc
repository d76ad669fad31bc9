/*
 * Replaces abbreviations and slashes beside numbers by words from the language's dictionaries and
 * from the texts it passes in. What stands next to an abbreviation decides whether it is read,
 * because a letter such as "m" or "s" is not clear alone. Each reader returns the changed text for
 * the next one. read_rates also accepts units that are words already, so it can follow the readers
 * of units.
 */
#include "normalizer/common/units.h"

namespace vxtts {
namespace {

// What must stand before a unit: a number, "per" or a number word, each with a blank or hyphen
// behind it, or a prefix written together with the unit. It captures nothing, so the unit stays
// group 1 in the rules that use it.
constexpr char quantity[] = R"((?<![{L}0-9:])(?i:(?:\b\d+|\bper|{V:numDict}|{BIG_NUMBERS})[ -]+|{PREFIXES}))";

}  // namespace

std::optional<Speechtext> full_word(const Hit& hit, int abbreviation) {
  const DBDict& dict = hit.in().find_abbreviation_dict(hit.text(abbreviation));
  // No dictionary is a different answer from an entry: callers leave the text alone on nullopt.
  if (dict.is_null()) return std::nullopt;
  return dict[hit[abbreviation]];
}

bool is_length(const Hit& hit, int unit) {
  // Looks at the words of the unit, not at its letters, so "cm" counts if its entry contains
  // "meter" or "metr".
  return hit.in().finds("(?i)m(?:eter|[eè]tr)", hit.value("abrWM", unit).text());
}

bool is_counted(const Hit& hit, int word, const char* magnitudes) {
  const LanguageRules& language = hit.in();
  const std::string_view text = hit.text(word);
  // Function words are refused first, since one may be spelled like a unit or a currency.
  if (language.is_function_word(text)) return false;
  for (const char* name : {"currDict", "abrWM"}) {
    const DBDict& dict = language.dict(name);
    // The word may be an abbreviation or already the full form. A language without one of the
    // dictionaries skips it.
    if (!dict.is_null() && (dict.contains_value(text) || dict.contains(text))) return true;
  }
  return hit.has(word, magnitudes);
}

Speechtext read_m(const LanguageRules& language, Speechtext text, const char* minutes, const char* meters) {
  // An "m" is read only where its neighbours decide: behind hours it is minutes, before a smaller
  // length it is meters. The group takes in the blank before the "m", so "8m 15 cm" and "8 m 15
  // cm" give the same text.
  static constexpr Rule rules[] = {
      define("MINUTES", ""),
      define("METERS", ""),
      group1(R"((?<![{L}\.:-])\d+ ?h ?\d+( ?m)(?![{L}0-9]))", "{MINUTES}"),
      group1(R"((?<![{L}0-9])\d+( ?m)(?= \d+ ?(?:[cdm]m|[{L}]+meter)(?![{L}0-9])))", "{METERS}"),
  };
  return language.run<rules>(std::move(text), {{"MINUTES", minutes}, {"METERS", meters}});
}

Speechtext read_units_before_dot(const LanguageRules& language, Speechtext text, rules::Fragments patterns) {
  // The markup says where the sentence ends, so no dot does.
  static constexpr Rule in_ssml_sentence[] = {
      define("BIG_NUMBERS", "(?!)"),
      define("PREFIXES", "(?!)"),
      define("QUANTITY", quantity),
      define("UNIT", R"( {abrWM:\1})"),
      groups(R"({QUANTITY}({K:abrWM})(\.)(?![{L}0-9]))", {1, "{UNIT}"}, {2, ""}).unless_spelled(1),
  };
  // The first three rules keep a dot for the end of the sentence: at the end of a line, before
  // another dot, and before a capital, as in "5 km. The". The last one drops it, as in "5 km.
  // long". It has to come last, because it would also take the dot before a closing quotation mark
  // at the end of a line; by then that unit has become words.
  static constexpr Rule rules[] = {
      define("BIG_NUMBERS", "(?!)"),
      define("PREFIXES", "(?!)"),
      define("QUANTITY", quantity),
      define("UNIT", R"( {abrWM:\1})"),
      define("UNIT_WITH_DOT", "{UNIT}"),

      // The dot ends the sentence too.
      groups(R"~({QUANTITY}({K:abrWM})(?=\.[ "'\:\;,\)\]]*(?:\n|$)))~", {1, "{UNIT}"}).unless_spelled(1),
      groups(R"({QUANTITY}({K:abrWM})(\.)(?=\.\n))", {1, "{UNIT_WITH_DOT}"}, {2, ""}).unless_spelled(1),
      groups(R"~({QUANTITY}({K:abrWM})(?=\.[\:\;, "']+[{U}][{l}0-9]*))~", {1, "{UNIT}"}).unless_spelled(1),

      // It doesn't.
      groups(R"({QUANTITY}({K:abrWM})(\.)(?!( *[{U}\n]|[{L}0-9])))", {1, "{UNIT}"}, {2, ""})
          .unless_spelled(1),
  };
  return text.in_ssml_sentence() ? language.run<in_ssml_sentence>(std::move(text), patterns)
                                 : language.run<rules>(std::move(text), patterns);
}

Speechtext read_units_before_dot(const LanguageRules& language, Speechtext text,
                                 const NumberPatterns& words) {
  // QUANTITY and UNIT keep their defaults here, and `to` plays no part, as these rules read no
  // ranges.
  return read_units_before_dot(language, std::move(text),
                               {{"BIG_NUMBERS", words.big_numbers}, {"PREFIXES", words.prefixes}});
}

Speechtext read_powers_of_units(const LanguageRules& language, Speechtext text, rules::Fragments words) {
  // Group 1 is the unit with its exponent and group 2 the unit alone, so SQUARED and CUBED must
  // use \2. ALONE lets a digit stand before the unit, so "5m²" is read too.
  static constexpr Rule rules[] = {
      define("SQUARE", ""),
      define("CUBE", ""),
      define("SQUARED", R"({SQUARE}{abrWM:\2})"),
      define("CUBED", R"({CUBE}{abrWM:\2})"),
      define("ALONE", R"((?<![{L}\.\:-]))"),
      groups("{ALONE}(({K:abrWM})²)(?![{L}0-9])", {1, "{SQUARED}"}),
      groups("{ALONE}(({K:abrWM})2)(?![{L}0-9])", {1, "{SQUARED}"}).when([](const Hit& hit) {
        // A plain 2 may be just a digit, so it counts as an exponent only behind a length. A real
        // "²" needs no such test.
        return is_length(hit, 2);
      }),
      groups("{ALONE}(({K:abrWM})³)(?![{L}0-9])", {1, "{CUBED}"}),
      groups("{ALONE}(({K:abrWM})3)(?![{L}0-9])", {1, "{CUBED}"}).when([](const Hit& hit) {
        return is_length(hit, 2);
      }),
  };
  return language.run<rules>(std::move(text), words);
}

Speechtext read_rates(const LanguageRules& language, Speechtext text, rules::Fragments words) {
  // Only the slash is replaced; what stands around it just has to match. The second rule is for a
  // number right before the slash, "10/km", and the third for a currency, "5 €/kg". "10/12" stays,
  // as no unit or share follows.
  static constexpr Rule rules[] = {
      define("PER", ""),
      define("MAGNITUDE", "(?!)"),
      define("SHARE", "(?!)"),
      define("UNIT", "{K:abrWM}|{V:abrWM}"),
      define("BEHIND", R"((?:[0-9,\.]+ ?)?(?:{UNIT}|{SHARE})(?![{L}0-9/]))"),
      group1("[0-9] ?(?:{UNIT}|{MAGNITUDE})(/){BEHIND}", " {PER} "),
      group1(R"([0-9](/)(?:[0-9,\.]+)?(?:{UNIT}|{SHARE})(?![{L}0-9/]))", " {PER} "),
      group1("[0-9] ?(?:{K:currDict}|{MAGNITUDE})(/){BEHIND}", " {PER} "),
  };
  return language.run<rules>(std::move(text), words);
}

Speechtext read_rates_of_words(const LanguageRules& language, Speechtext text, rules::Fragments words) {
  // The order matters: the first rule writes PER for the slash, and the next three look for PER
  // before a short sign. "100 km/h" becomes "100 km", PER, "h", and then the "h" becomes HOUR.
  static constexpr Rule rules[] = {
      define("PER", ""),
      define("HOUR_SIGNS", "h"),
      define("MINUTE", ""),
      define("HOUR", ""),
      define("SECOND", ""),
      define("PERSON", ""),
      define("MONEY", "(?!)"),

      // "5 mil/tim", "kr/kg", "kr/pers"
      group1("[0-9]+ [{L}]+(/)[{L}]+(?![{L}0-9/])", " {PER} "),
      group1("(?<![{L}]){PER} (min)(?![{L}0-9/])", "{MINUTE}"),
      group1("(?<![{L}]){PER} ({HOUR_SIGNS})(?![{L}0-9/])", "{HOUR}"),
      group1("(?<![{L}]){PER} (s)(?![{L}0-9/])", "{SECOND}"),
      group1("(?<![{L}])(?:{MONEY})(/)[{L}]+(?![{L}0-9/])", " {PER} "),
      group1("[{L}]+(/(?:pers|{PERSON}))(?![{L}0-9/])", " {PER} {PERSON}"),
  };
  // Works without a number, so both sides must be known. The second rule reads what the earlier
  // rules left behind PER, such as the "tim" of "5 mil/tim".
  static constexpr Rule abbreviation_rules[] = {
      define("PER", ""),
      define("SQUARE", "(?!)"),
      define("CUBE", "(?!)"),
      define("POWERS", "(?!)"),

      // "km/h", "per h"
      visit("(?<![{L}0-9])({SQUARE}|{CUBE})?([{L}]+)(/)({SQUARE}|{CUBE})?([{L}]+)(?![{L}0-9])",
            [](Hit& hit) {
              const std::optional<Speechtext> first = full_word(hit, 2), second = full_word(hit, 5);
              // Decided before anything is put, so a slash between unknown words stays as it was.
              // A word from POWERS may stand first without an entry, and is then kept.
              if (!second || (!first && !hit.has(2, "^(?:{POWERS})$"))) return;
              if (first) hit.put(2, *first);
              hit.put(3, " {PER} ");
              hit.put(5, *second);
            }),
      visit("(?<![{L}0-9]){PER} ([{L}]+)(?![{L}0-9/])", read_abbreviation),
  };
  // Rates with a number are read before the looser rules for abbreviations alone.
  text = read_rates(language, language.run<rules>(std::move(text), words), words);
  return language.run<abbreviation_rules>(std::move(text), words);
}

void read_abbreviation(Hit& hit) {
  // The role wins over the dictionary. Without an entry the text stays too.
  if (hit.has_role(1, "tavriltags:FORCESPELLOUT")) return;
  if (std::optional<Speechtext> word = full_word(hit, 1)) hit.put(1, std::move(*word));
}

Speechtext read_abbreviations_before_numbers(const LanguageRules& language, Speechtext text,
                                             const NumberPatterns& words) {
  // The range goes first: with " to ", "s. 5-7" gets the words for "s." and then "5 to 7". The
  // next rule would replace only the abbreviation and leave the hyphen. The blank behind the words
  // in the other rules parts them from a number written close, as in "s.5".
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
