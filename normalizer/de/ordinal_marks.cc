/*
 * Decides which numbers are ordinals, tags them with tavriltags:RO and then removes dots that
 * belong to the ordinal. The first set of rules also puts an article between a ruler's name and
 * number. It has to run before the dots go, because many of its patterns look for them. Inside an
 * SSML sentence a dot is dropped whatever word comes next; elsewhere a dot that may end the
 * sentence can stay.
 */
#include "normalizer/de/abbreviations.h"
#include "normalizer/de/inflection.h"
#include "normalizer/de/regnal_names.h"
#include "normalizer/names.h"

namespace vxtts {
namespace {

bool is_ordinal(const Hit& hit, int number) {
  return hit.has_role(number, "tavriltags:RO");
}
template <int number>
bool is_ordinal(const Hit& hit) {
  return is_ordinal(hit, number);
}

template <int word>
bool is_noun(const Hit& hit) {
  return !german_noun_stem(hit.in(), hit.speech(word)).empty();
}

bool is_month_or_century(const Hit& hit) {
  // The month has to be a key of monthDict, while "Jahrhundert" may be part of a longer word such
  // as "Jahrhunderts".
  return hit.in().dict("monthDict").contains(hit.text(2)) || hit.has(2, "Jahrhundert");
}

// The capital alone does not prove a noun, as it may also open the next sentence, so the word
// itself is checked.
bool is_before_noun(const Hit& hit) {
  return continues_sentence(hit.in(), hit.text(2));
}

// A word that ends a sentence, not an abbreviation.
bool is_last_word(const Hit& hit) {
  if (!hit.is_key("word full", 1) && !hit.is_key("word lang_en", 1)) return false;
  // One of these dictionaries is enough to refuse the word, because the dot may then belong to the
  // abbreviation.
  for (const char* abbreviations : {"dotDict", "abrCSN", "abrNCS", "abrWM"}) {
    if (hit.is_key(abbreviations, 1)) return false;
  }
  return true;
}

// Whether the sentence goes on behind an ordinal and its dot.
bool goes_on(const Hit& hit) {
  // A word in small letters settles it; a capitalised one may begin the next sentence and needs
  // the closer check.
  return is_ordinal(hit, 1) && (hit.has(3, "^[{l} ]+$") || continues_sentence(hit.in(), hit.text(3)));
}

}  // namespace

Speechtext mark_ordinals(const LanguageRules& language, Speechtext text) {
  // NUMBER starts with an empty group 1, the place where the article goes in: "Karl 5" becomes
  // "Karl der 5", "von Karl 5" becomes "von Karl dem 5". Rules with a preposition precede the bare
  // names, which would match as well. The name lists must not capture, or groups 1 and 2 would
  // shift. In the tags a bar separates the groups, and an empty part leaves its group untagged.
  static constexpr Rule marks[] = {
      // "Karl 5" that is marked as an ordinal
      define("MEN", regnal_men),
      define("WOMEN", regnal_women),
      define("TITLES_OF_MEN", titles_of_men),
      define("TITLES_OF_WOMEN", titles_of_women),
      define("NUMBER", "() ([1-9]|[1234][0-9]|50)(?![{L}0-9-])"),
      groups("(?i)(?<![{L}0-9/:])für (?:(?:{TITLES_OF_MEN}) )?(?:{MEN})'?{NUMBER}", {1, " den"})
          .when(is_ordinal<2>),
      groups("(?i)(?<![{L}0-9/:])von (?:(?:{TITLES_OF_MEN}) )?(?:{MEN})'?{NUMBER}", {1, " dem"})
          .when(is_ordinal<2>),
      groups("(?i)(?<![{L}0-9/:])von (?:(?:{TITLES_OF_WOMEN}) )?(?:{WOMEN})'?{NUMBER}", {1, " der"})
          .when(is_ordinal<2>),
      groups("(?i)(?<![{L}0-9/:])(?:{MEN})'?{NUMBER}", {1, " der"}).when(is_ordinal<2>),
      groups("(?i)(?<![{L}0-9/:])(?:{WOMEN})'?{NUMBER}", {1, " die"}).when(is_ordinal<2>),

      // "3. bis 5.", "3. Mai", "19. Jahrhundert"
      define("ALONE", "(?<![{L}0-9-])"),
      define("END", "(?![{L}0-9])"),
      tag(R"({ALONE}([0-9]+)\.(?:\(?)?(?: bis | und | oder |-| - |/)([0-9]+)\.(?!([{L}0-9/_-]|[:'][{L}])))",
          "tavriltags:RO|tavriltags:RO")
          .overwrite(),
      tag(R"(([0-9]+)\. ([{U}][{l}]+){END})", "tavriltags:RO").overwrite().when(is_month_or_century),
      // "das 2. Spiel", "das schöne 2. Haus", "am 3. war"
      define("DETERMINER",
             "(?:[Ee]in(?:e[mnrs]?)?|[Vv]o[mn]|[Aa]ls|[Aa]m|[Zz]u[rm]|[Ii]m|[Aa]n|[Ii]n|[Dd]e[mnrs]|[Dd]as|["
             "Dd]ie|"
             "[MmDdSs]ein(?:e[mnrs]?)?|[Uu]nser(?:e[mnrs]?)?|[Ee]ure?[mnrs]?|[Ii]hr(?:e[mnrs]?)?)"),
      tag(R"(\b{DETERMINER} ([0-9]+)\. ([{U}][{L}]+){END})", "tavriltags:RO")
          .overwrite()
          .when(is_before_noun),
      tag(R"(\b{DETERMINER} ([{l}]+) ([0-9]+)\.{END})", "|tavriltags:RO")
          .overwrite()
          .when([](const Hit& hit) { return !german_adjective_stem(hit.in(), hit.speech(1)).empty(); }),
      tag(R"~((?:\b{DETERMINER} |\n|\A|^|! |\? |: |; |, |\) |\] |["\(\{\[])([0-9]+)\.(?!( ?[{L}0-9]|$|\n)))~",
          "tavriltags:RO")
          .overwrite(),

      // "Er kam am 3. Danach"
      tag(R"(\b(?:[Aa]m|[Vv]om|[Zz]um) ([12]?[0-9]|3[01])\.(?= ?(?:[{U}]|\n|$)))", "tavriltags:RO")
          .overwrite(),

      // "Er kam. 3. war", "Mozarts 2. Konzert", "zum 3. mal"
      tag(R"((?<![{L}0-9\./;\:-])([{L}]+)\. ([0-9]+)\.{END})", "|tavriltags:RO")
          .overwrite()
          .when(is_last_word),
      tag(R"({ALONE}([{U}][{l}]+)s ([0-9]+)\. ([{L}]+){END})", "|tavriltags:RO")
          .overwrite()
          .when([](const Hit& hit) { return is_noun<3>(hit) && hit.in().is_proper_name(hit.text(1)); }),
      tag(R"({ALONE}(?:[{L}]+) ([0-9]+)\. (?:[{l}]+){END})", "tavriltags:RO").overwrite(),
  };
  static constexpr Rule dots_in_ssml_sentence[] = {
      groups(R"((?<![{L}0-9-])([0-9]+)(\.)(?![{L}0-9]))", {2, ""}).when(is_ordinal<1>),
  };
  // The range comes first, while its dot is still there: "3. - 5" becomes "3 bis 5". The last rule
  // spares a dot before a capital, a digit or a line break, so "am 3. Danach" keeps its dot unless
  // goes_on accepts the word.
  static constexpr Rule dots[] = {
      group1(R"((?i)(?:! |\? |\. |: |; |, |\n|\A|^)[0-9]+(\. - )[0-9])", " bis "),
      define("NUMBER", R"((?<![{L}0-9-])([0-9]+)(\.))"),
      groups(R"({NUMBER}[,;]? +([{U}][{L}0-9]+|[{U}]\.[{U}]|[{l}]+)\b)", {2, ""}).when(goes_on),
      groups(R"(["'\(\{\[]([0-9]+)(\.))", {2, ""}).when(is_ordinal<1>),
      groups(R"({NUMBER}\.\n)", {2, ""}).when(is_ordinal<1>),
      groups(R"({NUMBER}(?!( ?[{U}0-9\n]|[{L}0-9])))", {2, ""}).when(is_ordinal<1>),
  };
  text = language.run<marks>(std::move(text));
  return text.in_ssml_sentence() ? language.run<dots_in_ssml_sentence>(std::move(text))
                                 : language.run<dots>(std::move(text));
}

}  // namespace vxtts
