/*
 * Decides what "St", "Dr" and "Ed" stand for from the words and punctuation around them, and
 * expands a few other short forms on the way. In each block the rules that look at names or
 * numbers come before those that go by position alone, such as the end of a line or an opening
 * bracket. What an earlier rule has written out no longer matches the later ones, so their order
 * decides the reading.
 */
#include "normalizer/en/abbreviations.h"

#include "util/stringutil.h"

namespace vxtts {
namespace {

// An abbreviation between two words: the name behind it decides, or else the one before it.
void read_by_names(Hit& hit, const char* before_name, const char* behind_name) {
  const LanguageRules& language = hit.in();
  // The name behind is asked first, so between two names the abbreviation goes with the second:
  // "Paul St John" gives "Saint" if both are known. If neither is known nothing is put, and the
  // rules further down decide.
  if (language.is_proper_name(hit.text(3))) {
    hit.put(2, before_name);
  } else if (language.is_proper_name(hit.text(1))) {
    // In "He lives on Elm St. The house is old" the dot ends the sentence too.
    const bool ends =
        hit.has(2, R"(\.$)") && hit.has(3, "^[{U}]") && language.is_function_word(lowercase(hit.text(3)));
    // The dot is part of group 2 and goes with it, so it has to be put back where it also ends the
    // sentence. "Elm St. The" becomes "Elm Street. The", but before a capitalised word that is no
    // function word the dot is dropped.
    hit.put(2, Speechtext(behind_name) + (ends ? "." : ""));
  }
}

bool is_person(const Hit& hit) {
  // Besides known names, a value of titleDict or a pair of initials such as "J.R" may follow an
  // editor.
  return hit.in().is_proper_name(hit.text(3)) || hit.in().dict("titleDict").contains_value(hit.text(3)) ||
         hit.has(3, R"(^[{U}]\.[{U}])");
}

}  // namespace

Speechtext read_names_and_editions(const LanguageRules& language, Speechtext text) {
  // For "St" and "Dr" the rule with a word on both sides must precede the one that reads "Saint"
  // or "Doctor" before any capitalised word, or "Elm St. The" would never reach read_by_names. For
  // "Ed" the editions come before the editors, because a capitalised ordinal such as "Third" also
  // fits the pattern for an editor's name.
  static constexpr Rule rules[] = {
      // Begins the rules that look for a sentence's end. A sentence of the markup ends where that says.
      define("LINE_END", "(?:)"),

      if_found(R"((?<![{L}0-9\.:-])(?i)st(?![{L}0-9]))"),
      visit(R"(([{U}][{l}]+) (?i)(st\.?) ([{U}][{l}]+))",
            [](Hit& hit) { read_by_names(hit, "Saint", "Street"); }),
      whole(R"((?<![{L}-\.0-9:])([Ss]t)\.? ([{U}][{l}]+))", R"(Saint \2)"),
      whole(R"((?<![{L}0-9\.-])([{L}]+)\((s)\)(?![{L}0-9]))", R"(\1\2)"),
      whole(R"((["'\(\{\[]+)[Ss]t\.)", R"(\1Street)"),
      whole(R"((?<![{L}-\.0-9:])[Ss]t\.(\.\n))", R"(Street\1)"),
      whole("{LINE_END}"
            R"((?<![{L}-\.0-9:])[Ss]t(\.[ "'\:\;,\)\]]*(\n|$)))",
            R"(Street\1)"),
      whole("{LINE_END}"
            R"((?<![{L}-\.0-9:])[Ss]t\.([\:\;, "']+[{U}][{l}0-9]*))",
            R"(Street. \1)"),
      whole(R"((?<![{L}-\.0-9:])[Ss]t\.(?!( ?[{U}\n]|[{L}0-9])))", "Street"),
      end_if(),

      if_found(R"((?<![{L}0-9\.:-])(?i)dr(?![{L}0-9]))"),
      whole(R"((?<![{L}-\.0-9:])[Rr]ev\.? [Dd]r\.? ([{U}][{l}]+))", R"(Reverend Doctor \1)"),
      visit(R"(([{U}][{l}]+) ([Dd]r\.?) ([{U}][{l}]+))",
            [](Hit& hit) { read_by_names(hit, "Doctor", "Drive"); }),
      whole(R"((?<![{L}-\.0-9:])[Dd]r\.? ([{U}][{l}]+))", R"(Doctor \1)"),
      whole(R"((["'\(\{\[]+)[Dd]r\.)", R"(\1Drive)"),
      whole(R"((?<![{L}-\.0-9:])[Dd]r\.(\.\n))", R"(Drive\1)"),
      whole(R"((?<![{L}-\.0-9:])[Dd]r(\.[ "'\:\;,\)\]]*(\n|$)))", R"(Drive\1)"),
      whole(R"((?<![{L}-\.0-9:])[Dd]r\.([\:\;, "']+[{U}][{l}0-9]*))", R"(Drive. \1)"),
      whole(R"((?<![{L}-\.0-9:])[Dd]r\.(?!( ?[{U}\n]|[{L}0-9])))", "Drive"),
      whole(R"((?<![{L}-\.0-9:])Dr(?!( ?[{U}\n]|[{L}0-9])))", "Drive"),
      end_if(),

      whole(R"(([{U}][{l}]+) (v|[Vv]s)\. ([{U}][{l}]+))", R"(\1 versus \3)"),
      whole(R"((?<![{L}-\.0-9:])Ft\. ([{U}][{l}]+)\b)", R"(fort \1)"),
      whole(R"((?<![{L}-\.0-9:])the (South|North) Am\.)", R"(\1 American)"),
      whole(R"((South|North) Am\.)", R"(\1 America)"),
      whole(R"((?<![{L}\.,])[Mm]/[Ss] ([{U}][{l}0-9]+)(?![{L}]))", R"(MS \1)"),

      // An edition has a number, an editor a name.
      if_found(R"((?<![{L}0-9\.:-])(?i)ed(?![{L}0-9]))"),
      groups(R"((({V:ordinalDict})|\d+(rd|st|th|nd|d)) ([Ee]d\.) +\b([{U}][{l}0-9]+)\b)", {4, "edition"})
          .when([](const Hit& hit) { return hit.in().is_proper_name(hit.text(5)); }),
      whole(R"((["'\(\{\[]+)(({V:ordinalDict})|\d(rd|st|th|nd|d)) [Ee]d\.)", R"(\1\2 edition)"),
      whole("{LINE_END}"
            R"((({V:ordinalDict})|\d(rd|st|th|nd|d)) [Ee]d(\.[ "'\:\;,\)\]]*(\n|$)))",
            R"(\1 edition\4)"),
      whole("{LINE_END}"
            R"((?<![{L}-\.0-9:])(({V:ordinalDict})|\d(rd|st|th|nd|d)) [Ee]d\.([\:\;, "']+[{U}][{l}0-9]*))",
            R"(\1 edition. \4)"),
      whole(R"((?<![{L}-\.0-9:])(({V:ordinalDict})|\d(rd|st|th|nd|d)) [Ee]d\.(\.\n))", R"(\1 edition\4)"),
      whole(R"((?<![{L}-\.0-9:])(({V:ordinalDict})|\d(rd|st|th|nd|d)) [Ee]d\.(?!( ?[{U}\n]|[{L}0-9])))",
            R"(\1 edition)"),
      groups(R"(([{U}][{l}]+,?) ([Ee]d\.)[,;]? +\b([{U}][{l}0-9]+|[{U}]\.[{U}])\b)", {2, "editor"})
          .when(is_person),
      whole(R"((["'\(\{\[]+)([{U}][{l}]+,?) [Ee]d\.)", R"(\1\2 editor)"),
      whole(R"((?<![{L}-\.0-9:])([{U}][{l}]+,?) [Ee]d\.(\.\n))", R"(\1 editor\2)"),
      whole("{LINE_END}"
            R"(([{U}][{l}]+,?) [Ee]d(\.[ "'\:\;,\)\]]*(\n|$)))",
            R"(\1 editor\2)"),
      whole("{LINE_END}"
            R"((?<![{L}-\.0-9:])([{U}][{l}]*,?) [Ee]d\.([\:\;, "']+[{U}][{l}0-9]+))",
            R"(\1 editor. \2)"),
      whole(R"((?<![{L}-\.0-9:])([{U}][{l}]+,?) [Ee]d\.(?!( ?[{U}\n]|[{L}0-9])))", R"(\1 editor)"),
  };
  // By default LINE_END matches the empty string and changes nothing. Here it becomes a pattern
  // that can't match, which switches off each rule that begins with it.
  if (text.in_ssml_sentence()) return language.run<rules>(std::move(text), {{"LINE_END", "(?!)"}});
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts
