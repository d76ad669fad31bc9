/*
 * Repairs the wording once numbers and units have become words: plural endings are joined, units
 * behind "one" or "a" lose their plural, and compounds unknown to the lexicons are split. Many
 * patterns look for dictionary values, so they find nothing in text that still has digits or
 * signs. Rules build on each other: "three quarters inches", with a tagged unit, gets "of a
 * inches", then "of an inches", then "of an inch".
 */
#include "normalizer/en/normalizer_en.h"
#include "util/speechtext_edit.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

bool is_number_word(const Hit& hit, int group) {
  // The magnitudes are accepted beside the dictionary's values, in small letters and as whole
  // words.
  return hit.in().dict("numDict").contains_value(hit.text(group)) ||
         hit.has(group, "^(hundred|thousand|million|billion|trillion)$");
}

// "inch" for "inches"; a word without plural form stays.
void make_singular(Hit& hit, int group) {
  const std::string_view word = hit.text(group);
  if (!has_suffix(word, "s") || has_suffix(word, "ss") || has_suffix(word, "Celcius")) return;
  // "inches" loses two letters, "miles" one.
  const size_t ending = has_suffix(word, "ches") ? 2 : 1;
  hit.put(group, Speechtext(std::string(word.substr(0, word.size() - ending)), hit[group]));
}

// "twentys" is written "twenties".
void write_plural(Hit& hit) {
  const std::string_view word = hit.text(2);
  // Group 2 is the number without its "s". The "eighty sSUFFIXSTAG" that comes from "1980s" was
  // joined to "eightys" by the first plural rule and becomes "eighties" here; "tens" has no "y"
  // and stays.
  if (has_suffix(word, "y"))
    hit.put(1, Speechtext(std::string(word.substr(0, word.size() - 1)) + "ies", hit[1]));
}

// "five ers" becomes "fivers".
void join_ers(Hit& hit) {
  // "five" takes "rs", "six" takes "ers".
  hit.put(1, hit.speech(2) + (has_suffix(hit.text(2), "e") ? "rs" : "ers"));
}

// A compound that no lexicon has is read word by word.
void split_compound(Hit& hit) {
  static constexpr Rule rules[] = {whole("-", " ")};
  // Group 2 is the first part with its hyphen, group 3 the same without. One hit in these lexicons
  // keeps all the hyphens. Later parts aren't looked up on their own.
  if (hit.is_key("word prefix", 2) || hit.is_key("word prefix", 3) || hit.is_key("word full", 1) ||
      hit.is_key("word init", 1)) {
    return;
  }
  hit.put(1, setrole("(.+)", hit.in().run<rules>(hit.speech(1)), "tavriltags_internal:X_UNIT", false));
}

// "boyz"
void write_s(Hit& hit) {
  // A word known with its "z" stays. Otherwise the form with "s" must be known, so an unknown name
  // keeps its "z".
  if (hit.is_key("word full", 1) || hit.is_key("word init", 1)) return;
  if (hit.in().dict("word full").contains(std::string(hit.text(2)) + "s")) hit.put(3, Speechtext("s"));
}

bool starts_as_noun(const Hit& hit, int group) {
  return hit.in().word_first_tag_is(hit.text(group), "NN");
}

}  // namespace

Speechtext normalizer_en::final_cleanup(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("NV", "{V:numDict}"),
      define("NK", "{K:numDict}"),
      define("AV", "{V:abrWM}"),
      define("CV", "{V:currDict}"),
      define("WV", "{V:wordLangDict}"),
      // Where "one" ends a greater number, such as "two point one" or "one hundred and one", nothing is
      // singular.
      define("COUNTS", "(?<!point )(?<!zero )(?<!hundred and )(?<!thousand and )(?<!illion and )"),

      // "one:two"
      visit("(([{L}]+):([{L}]+))", [](Hit& hit) { hit.put(1, R"(\2 colon \3)"); }).when([](const Hit& hit) {
        // Both sides must be number words, so "note:two" keeps its colon.
        return is_number_word(hit, 2) && is_number_word(hit, 3);
      }),

      // "the eighties", "the nineteen hundreds", "fivers"
      whole("([{L}]+) sSUFFIXSTAG", R"(\1s)"),
      visit("(({NV})s)(?![{L}-])", write_plural),
      whole("([{l}]+teen[- ]hundred) s(?![{L}-])", R"(\1s)"),
      groups(R"((({NK}) s)(?![{L}0-9\-]))", {1, R"(\2s)"}),
      visit(
          R"(((one|two|three|four|five|six|seven|eight|nine|ten|eleven|twelve|thirteen|fourteen|fifteen|sixteen|seventeen|eighteen|nineteen) ers)(?![{L}0-9\-]))",
          join_ers),

      // "three quarters of a mile", "half an hour"
      groups("(?<=halves|thirds|quarters|fifths|sixths|sevenths|eighths|ninths|tenths|hundredths|thousandths)"
             "( )({AV}|cups?)(?![{L}-])",
             {1, " of a "})
          .when([](const Hit& hit) { return hit.has_role(2, "tavriltags_internal:X_UNIT"); }),
      whole(R"(\bof a ([aouei][{l}]+|hours?)\b)", R"(of an \1)"),
      whole(R"((?<!and )\ba half ([aouei][{l}]+|hours?)\b)", R"(half an \1)"),
      whole(R"((?<!and )\ba half ([qwrtpsdfghjklzxcvbnm][{l}]+)\b)", R"(half a \1)"),

      // "one mile", "one square meter"
      visit(R"((\n|\A|[^{l}-]+){COUNTS}(one|a|an|per) (cubic |square )?({AV}|quarters)(?![{L}-]))",
            [](Hit& hit) { make_singular(hit, 4); }),
      visit(
          "(?<![{L}-]){COUNTS}(?:one|a|an|per|one half|one third|one quarter) ({CV}|{AV}|quarters)(?![{L}-])",
          [](Hit& hit) { make_singular(hit, 1); }),
      groups(
          R"((?i)( |^|\A|\n){COUNTS}(one|a|an|per|one half|one third|one quarter|one square|one cubic) ({K:cleanupDict})(?![{L}0-9]))",
          {3, R"({cleanupDict:\3})"}),

      // "the the fifth"
      groups("(?<![{L}])(?i)the[:;]?( the) ([{L}0-9]+)(?![{L}0-9])", {1, ""}).when([](const Hit& hit) {
        // read_dashed_dates puts "the" before a date, so a text that has its own gets two. Without
        // the role RO on the word behind, a doubled "the" stays.
        return hit.has_role(2, "tavriltags:RO");
      }),

      // "a five dollar bill"
      groups("(?<![/{L}0-9-])(?i)dollar(s) +([{L}0-9]+)(?![{L}0-9])", {1, ""}).when([](const Hit& hit) {
        // Group 1 is just the "s", so "a five dollars bill" loses that one letter. X_UNIT is the
        // role that normalize_currency gives to the names it puts in; without it the plural stays.
        return starts_as_noun(hit, 2) && !hit.has_role(1, "tavriltags:DONTTOUCH") &&
               hit.has_role(1, "tavriltags_internal:X_UNIT");
      }),

      // "Version two point oh"
      whole("(?<![{L}])([{U}][{l}]+) ([{L}]+ point) zero", R"(\1 \2 oh)"),

      whole("(?<=[{L}]) - (?=[{L}])", ", "),
      visit("(?<![{L}0-9'/_-])((([{L}0-9']+)-)[{L}0-9']+(-[{L}0-9']+)*)(?![{L}0-9/:-])", split_compound),

      // The letter in "dot a dot"
      visit("(?<![{L}0-9'/_-])({WV}) ([Aa]) ({WV})(?![{L}0-9])",
            [](Hit& hit) { hit.tag(2, "tavriltags:FORCESPELLOUT", true); })
          .when([](const Hit& hit) {
            // With URLTOKEN missing on one of the three words, the "a" isn't marked as a letter to
            // spell out.
            return hit.has_role(1, "tavriltags:URLTOKEN") && hit.has_role(2, "tavriltags:URLTOKEN") &&
                   hit.has_role(3, "tavriltags:URLTOKEN");
          }),

      visit(R"((?<![{L}0-9/',\.;:-])(([{L}]+)(z))(?!([{L}0-9/'’_-]|[:'’][{L}])))", write_s),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
