/*
 * Makes Italian number words fit the words beside them, once numbers are spelled out.
 * final_cleanup first joins hours and ages to their numbers, then shortens "uno" and "una" before
 * nouns, then puts counted words into the singular, and last splits words at hyphens. Several
 * rules ask for the role "tavriltags:RG", so that the same words without it are left alone.
 */
#include "normalizer/it/normalizer_it.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

template <int group>
bool is_number(const Hit& hit) {
  return hit.has_role(group, "tavriltags:RG");
}

// "diciottenne", "trentenne", "ventitreenne"
void join_age(Hit& hit) {
  const std::string_view number = hit.text(1);
  // "trenta" loses its vowel and gives "trentenne", but "ventitre" keeps it and gives
  // "ventitreenne". The length test leaves out "tre" itself, which becomes "trenne".
  const bool keeps_vowel = number.size() > 3 && has_suffix(number, "tre");
  if (hit.has(2, "^[aeo]$") && !keeps_vowel) hit.put(2, "");
  hit.put(3, "");
}

bool is_noun_behind_un(const Hit& hit) {
  // "uno libro" becomes "un libro", but "uno" stays before beginnings such as "st", "z" or "gn",
  // as in "uno studente". Before "punto" or "virgola" the number goes on, so there is no noun to
  // agree with.
  return is_number<1>(hit) && hit.in().word_has_tag(hit.text(2), "NN") &&
         !hit.has(2, "^(s[bcdfglmnpqrstvz]|gn|pn|ps|x|z|i[aeiou]|punto|virgola)");
}

// "dollari" gives "dollaro", "sterline" "sterlina".
void put_singular(Hit& hit) {
  // A word with another ending, such as "euro", stays as it is.
  static constexpr Rule rules[] = {whole("i$", "o"), whole("e$", "a")};
  hit.put(1, hit.in().run<rules>(hit.speech(1)));
}

void split(Hit& hit) {
  static constexpr Rule rules[] = {whole("-", " ")};
  hit.put(1, hit.in().run<rules>(hit.speech(1)));
}

}  // namespace

Speechtext normalizer_it::final_cleanup(Speechtext text) const {
  // The order counts. "uno ore" becomes "uno ora" before the next rule joins number and hour, as
  // in "ventiquattrore". join_age needs the marker ENNESPLITTAGG to find its place, so it must run
  // before the rule that deletes the markers left over.
  static constexpr Rule rules[] = {
      define("ALONE", R"((?<![{L}0-9,\.-]))"),

      // "uno ore", "ventiquattro ore", "diciotto ENNESPLITTAGG enne", "l otto"
      group1(R"((?<![{L}\.,])uno or(e)(?![{L}]))", "a"),
      groups("{ALONE}((ventiquattr|un)o (or[ea]))(?![{L}0-9])", {1, R"(\2\3)"}).when(is_number<2>),
      visit("{ALONE}([{L}]+([{L}]))( ENNESPLITTAGG )enne(?![{L}0-9])", join_age).when(is_number<1>),
      whole(" ?ENNESPLITTAGG ?", ""),
      groups(R"((?<![{L}0-9/\.,\:-])(?i)(l)( ))", {2, ""}).when([](const Hit& hit) {
        return hit.has_role(1, "tavriltags:SPLITPREFIX");
      }),

      // "uno libro", "ventuno anni", "una amica"
      groups("{ALONE}un(o) ([{L}]+)(?![{L}0-9])", {1, ""}).when(is_noun_behind_un),
      groups("{ALONE}([{L}]+un(o)) anni(?![{L}0-9])", {2, ""}).when(is_number<1>),
      groups("{ALONE}un(a )([aeiou][{L}]+)", {1, "'"}).when(is_number<1>),

      // "un metri quadrati", "per ore", "un dollari"
      groups(R"((?i)(?<!virgola)(\A|\n| |^)(uno?|una) ({K:cleanupDict})(?![{L}0-9]))",
             {3, R"({cleanupDict:\3})"}),
      groups("(?<![{L}0-9])per ([{L}]*)({K:cleanupDict})(?![{L}0-9])", {2, R"({cleanupDict:\2})"}),
      define("COUNTED", "({V:currDict}|{V:abrWM}|mezzi|terzi|gradi)"),
      visit(R"((?i)(?<!virgola)(?:\A|\n| |^)(?:uno?|una|per) {COUNTED}(?![{L}-]))", put_singular),
      visit("(?i)(?<![{L}0-9]){COUNTED}(?![{L}-])", put_singular).when([](const Hit& hit) {
        // Without "uno", "una" or "per" in front, only this role shows that the word is to be
        // singular.
        return hit.has_role(1, "tavriltags:SIN");
      }),

      // "rosso-verde", "Roma - Milano"
      visit("(?<![{L}0-9'/_-])((([{L}0-9']+)-)[{L}0-9']+(-[{L}0-9']+)*)(?![{L}0-9/:-])", split)
          .when([](const Hit& hit) { return !hit.is_key("word full", 1) && !hit.is_key("word init", 1); }),
      group1("[{L}]( - )[{L}]", ", "),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
