/*
 * Makes the last corrections to Spanish text that is already in words: numbers agree with their
 * nouns, counted things become singular behind "un", and hyphens between words are dissolved. The
 * rules rely on roles such as RG, RO, SIN, PLU and TIME on the words, since the spelling no longer
 * tells a number from an article. One rule sets PLU itself and must stay in front of the rules
 * that check for it.
 */
#include "normalizer/es/normalizer_es.h"

namespace vxtts {
namespace {

bool is_number(const Hit& hit, int word) {
  return hit.has_role(word, "tavriltags:RG") || hit.has_role(word, "tavriltags:RO");
}

// With `none`, the number stays as it is.
enum class Gender { none, feminine, masculine };

// Of the noun behind a number. "agua" and others take the masculine article.
Gender gender_behind_number(const Hit& hit, int noun) {
  // The tests go from the certain to the vague: excluded words, the list of words like "agua",
  // lexicon tags and units, and spelling last.
  if (hit.has(noun, "^(coma|barra|izquierda|derecha|{V:numDict})$") ||
      hit.in().is_function_word(hit.text(noun)))
    return Gender::none;
  // This must come before the lexicon is asked, because "agua" is a feminine noun and would
  // otherwise give "una agua".
  if (hit.has(noun, "^h?[aá](gua|guila|lma|rma|rea|ula|cha|mbre|da|la|ma|nsia|rca|sa|sta|ve|bla)$"))
    return Gender::masculine;
  const std::string tags = hit.in().main_tags(hit.text(noun));
  // Names of units and currencies count even without a gender tag: those in "as", like "libras",
  // are feminine, the others masculine.
  const bool is_unit = hit.in().dict("abrWM").contains_value(hit.text(noun)) ||
                       hit.in().dict("currDict").contains_value(hit.text(noun));
  if (hit.has(noun, "^[{L}]{2,}avas?$") || tags.find("/F/") != std::string::npos ||
      (is_unit && hit.has(noun, "as$")))
    return Gender::feminine;
  if (hit.has(noun, "^[{L}]{2,}avos?$") || tags.find("/M/") != std::string::npos || is_unit)
    return Gender::masculine;
  // A word that the lexicon lacks
  if (!tags.empty()) return Gender::none;
  // Only a word without any tags gets here, so its ending has to decide.
  return hit.has(noun, "as?$") ? Gender::feminine : hit.has(noun, "os?$") ? Gender::masculine : Gender::none;
}

// "uno libro", "veintiuno libros", "primero capítulo", "uno casa"
void agree(Hit& hit) {
  // Group 2 is the number without its final "o". Masculine nouns take this stem, so "uno libro"
  // becomes "un libro", and only "veintiun" needs an accent added. Feminine nouns get an "a"
  // instead, as in "una casa", unless the number is part of a time.
  static constexpr Rule accent[] = {whole("veintiun$", "veintiún")};
  const Gender gender = gender_behind_number(hit, 3);
  if (gender == Gender::feminine && !hit.has_role(1, "tavriltags:TIME")) {
    hit.put(1, hit.speech(2) + "a");
  } else if (gender == Gender::masculine) {
    hit.put(1, hit.in().run<accent>(hit.speech(2)));
  }
}

// Takes off one final "s", as in "metros"; a word without it stays unchanged.
void drop_s(Hit& hit, int word) {
  static constexpr Rule rules[] = {whole("s$", "")};
  hit.put(word, hit.in().run<rules>(hit.speech(word)));
}

void split(Hit& hit) {
  static constexpr Rule rules[] = {whole("-", " ")};
  hit.put(1, hit.in().run<rules>(hit.speech(1)));
}

}  // namespace

Speechtext normalizer_es::final_cleanup(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("ALONE", R"((?<![{L}0-9,\.-]))"),
      define("END", "(?![{L}0-9])"),

      // "veintiuno mil", "uno millón"
      whole("(?<![{L}])veintiuno (?=mil{END}|mill)", "veintiún "),
      whole("(?<![{L}])uno (?=mil{END}|mill)", "un "),
      visit("{ALONE}((un|veintiun|[{L}]*primer|[{L}]*tercer)o) ([{L}]+)(?![{L}0-9-])", agree)
          .when([](const Hit& hit) { return is_number(hit, 1); }),

      // What follows "un" is singular, as in "el kilómetro 5", but not in "ciento un metros".
      define("COUNTED", "{V:currDict}|{V:abrWM}|medios|tercios|días|[{L}]{2,}avos"),
      tag("{ALONE}([{L}]+) (uno?|una) ({K:cleanupDict}|{COUNTED}){END}", "|tavriltags:PLU,RG")
          .overwrite()
          .when([](const Hit& hit) {
            // Two number words in a row mean that "un" is the end of a larger number, as in
            // "ciento un metros". The PLU set here keeps the next rules from making "metros"
            // singular.
            return hit.has_role(1, "tavriltags:RG") && hit.has_role(2, "tavriltags:RG");
          }),
      groups(R"((?i)(?<!coma|y)(\A|\n| |^)(uno?|una) ({K:cleanupDict}){END})", {3, R"({cleanupDict:\3})"})
          .when([](const Hit& hit) { return !hit.has_role(2, "tavriltags:PLU"); }),
      groups("(?<![{L}0-9])por ([{L}]*)({K:cleanupDict}){END}", {2, R"({cleanupDict:\2})"}),
      visit(R"((?i)(?<!coma|y)(?:\A|\n| |^)(uno?|una|por) ({COUNTED})(?![{L}-]))",
            [](Hit& hit) { drop_s(hit, 2); })
          .when([](const Hit& hit) {
            // The role PLU comes from the tag rule above; a time keeps its plural as well.
            return !hit.has_role(1, "tavriltags:TIME") && !hit.has_role(1, "tavriltags:PLU");
          }),
      visit("(?<![{L}])(?i:el|al|del) ({V:abrWM})(?![{L}-])", [](Hit& hit) { drop_s(hit, 1); }),
      visit("(?i)(?<![{L}0-9])({COUNTED})(?![{L}-])", [](Hit& hit) { drop_s(hit, 1); })
          .when([](const Hit& hit) { return hit.has_role(1, "tavriltags:SIN"); }),

      // "rojo-verde", "norte - sur"
      visit("(?<![{L}0-9'/_-])((([{L}0-9']+)-)[{L}0-9']+(-[{L}0-9']+)*)(?![{L}0-9/:-])", split)
          .when([](const Hit& hit) {
            // A compound stays hyphenated if the dictionaries know its first part, with or without
            // the hyphen, or the whole of it.
            return !hit.is_key("word prefix", 2) && !hit.is_key("word prefix", 3) &&
                   !hit.is_key("word full", 1) && !hit.is_key("word init", 1) &&
                   !hit.is_key("word lang_en", 1);
          }),
      group1("[{L}]( - )[{L}]", ", "),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
