/*
 * Replaces abbreviations and titles by their words from multabrDict and titleDict. For the
 * abbreviations it also decides whether the dot goes with them or ends the sentence: inside an
 * SSML sentence it goes, elsewhere the text around it decides. expand_titles_before_names asks for
 * a surname behind the title and picks its rules by locale.
 */
#include "normalizer/names.h"
#include "normalizer/normalizer_general.h"

namespace vxtts {

Speechtext normalizer_general::expand_multiword_abbreviations(Speechtext text) const {
  // The markup says where the sentence ends, so no dot does.
  static constexpr Rule ssml_rules[] = {
      groups(R"((?<![{L}\.0-9:-])({K:multabrDict})(\.)(?![{L}0-9]))", {1, R"({multabrDict:\1})"}, {2, ""}),
  };
  // Replacing a group that holds the dot drops it, while a dot in the lookahead stays. So it stays
  // at a line end or before a capitalised word, and goes before a known name, after an opening
  // quote or bracket, and before text that starts with neither a capital nor a line break. The
  // rule for names must come first, as names are capitalised too.
  static constexpr Rule rules[] = {
      // Before a name, which may be in parentheses.
      groups(
          R"((?<![{L}-\.0-9:])(({K:multabrDict})\.)[,;]? +(?:[{U}]\.(?: ?[{U}]\.)* )?(?:v[ao]n (?:'t |[dt]e[nr]? |het |die )?|d[aeuio] |in (?:de )?|af |zu |[td]e[nr]? |then |thoe |to |up |[ts]'|(?:a[ae]?n|opt?) (?:'t |[dt]e[nr]? |het |die )?)?(\(?)([{U}][{l}0-9]+(?: [{U}][{l}0-9]+)?|[{U}]\.[{U}]|[{U}]{2,})(?![{L}0-9])(\)?))",
          {1, R"({multabrDict:\2})"}, {3, ""}, {5, ""})
          .when([](const Hit& hit) {
            const std::string_view name = hit.text(4);
            // The name may be two words: the first test gets both, the second only the first word.
            // Without a blank, find gives npos and substr returns the whole name.
            return is_name_or_title(hit.in(), name) ||
                   continues_sentence(hit.in(), name.substr(0, name.find(' ')));
          }),

      // Where the dot ends the sentence too, it stays.
      groups(R"((?<![{L}-\.0-9:])({K:multabrDict})(?=\.[ "'\:\;,\)\]]*(\n|$)))", {1, R"({multabrDict:\1})"}),
      groups(R"((?<=["'\(\{\[])(({K:multabrDict})\.))", {1, R"({multabrDict:\2})"}),
      groups(R"((?<![{L}0-9-\.:])(({K:multabrDict})\.)(?=\.\n))", {1, R"({multabrDict:\2})"}),
      groups(R"((?<![{L}0-9\.\:\-])({K:multabrDict})(?=\.[\:\;, "']+[{U}][{l}0-9]+))",
             {1, R"({multabrDict:\1})"}),
      groups(R"((?<![{L}0-9-\.:])(({K:multabrDict})\.)(?!( ?[{U}\n]|[{L}0-9])))", {1, R"({multabrDict:\2})"}),
      groups(R"((?<![{L}0-9-\.:])({K:multabrDict})(?=\n|\z|$|[ ,?!;:]))", {1, R"({multabrDict:\1})"}),
  };
  return text.in_ssml_sentence() ? run<ssml_rules>(std::move(text)) : run<rules>(std::move(text));
}

Speechtext normalizer_general::expand_titles_before_names(Speechtext text) const {
  static constexpr Rule dutch_rules[] = {
      groups(
          R"((?<![{L}\.0-9:])(({K:titleDict})\.?) (?:[{U}]\.(?: ?[{U}]\.)* )?(?:v[ao]n (?:'t |[dt]e[nr]? |het |die )?|d[aeuio] |in (?:de )?|af |zu |[td]e[nr]? |then |thoe |to |up |[ts]'|(?:a[ae]?n|opt?) (?:'t |[dt]e[nr]? |het |die )?)?\(?([{U}][{L}]+)(?![{L}0-9]))",
          {1, R"({titleDict:\2})"})
          .unless_spelled(2)
          .when([](const Hit& hit) { return is_surname(hit.in(), hit.text(3)); }),
  };
  // Two titles come before one, as the single rule wants the surname right after the title and
  // would reach only the second of "Prof. Dr. Rossi". PARTICLES has no capturing group, so the
  // surname stays group 5 or 3.
  static constexpr Rule rules[] = {
      // "von der Leyen", "O'Brien"
      define("PARTICLES",
             "(?:(?:v[ao]n|d[aeiou]|de[lnrs]|d[ao]s|della|l[ae]|el|al|a[fv]|zu[mr]?|t[eo][nr]?|bin|ben|ibn) "
             "){0,3}(?:[DdLlO]')?"),
      groups(
          R"((?<![{L}\.0-9:])(({K:titleDict})\.?) (({K:titleDict})\.?) (?:[{U}]\.?(?: ?[{U}]\.)* )?{PARTICLES}\(?([{U}][{L}]+)(?![{L}0-9]))",
          {1, R"({titleDict:\2})"}, {3, R"({titleDict:\4})"})
          .unless_spelled(2)
          .unless_spelled(4)
          .when([](const Hit& hit) { return is_surname(hit.in(), hit.text(5)); }),
      groups(
          R"((?<![{L}\.0-9:])(({K:titleDict})\.?) (?:[{U}]\.(?: ?[{U}]\.)* |[{U}] )?{PARTICLES}\(?([{U}][{L}]+)(?![{L}0-9]))",
          {1, R"({titleDict:\2})"})
          .unless_spelled(2)
          .when([](const Hit& hit) { return is_surname(hit.in(), hit.text(3)); }),
  };
  // Only locales that begin with "nl_" take the Dutch rules, which expand the one title next to
  // the name.
  return finds("^nl_", locale()) ? run<dutch_rules>(std::move(text)) : run<rules>(std::move(text));
}

}  // namespace vxtts
