/*
 * Expands German abbreviations whose reading depends on the names, numbers or words next to them.
 * expand_special_abbreviations runs its own table first and then passes the text through dot
 * abbreviations, ordinals, and ranges and endings, in that order. apply_extra_rules is a separate
 * step for adjectives.
 */
#include "normalizer/de/abbreviations.h"
#include "normalizer/de/normalizer_de.h"
#include "normalizer/dot_abbreviations.h"

namespace vxtts {
namespace {

bool are_names(const Hit& hit) {
  // Group 2 is the "v." between them; without a proper name on both sides it is not read as "von".
  return hit.in().is_proper_name(hit.text(1)) && hit.in().is_proper_name(hit.text(3));
}

}  // namespace

Speechtext normalizer_de::expand_special_abbreviations(Speechtext text) const {
  // For "d. J", the rule for names in -e or -a has to come first, since the next one accepts other
  // proper names as well and would write "der Jüngere". Both keep the final dot out of the match,
  // so it is still there for a later call.
  static constexpr Rule rules[] = {
      // "Kunde(n)", "Hauptstr.", "Kunden-Nr. 5"
      whole(R"((?<![{L}0-9\.-])([{L}]+)\(([a-z])\)(?![{L}0-9]))", R"(\1\2)"),
      whole(R"((?<![{L}\.])([{U}][{l}]+)-?[Ss]tr\.(?![{L}]))", R"(\1straße)"),
      whole(R"((?<![{L}\.])([{U}][{l}]+)-Nr\.(?= [0-9]))", R"(\1nummer)"),
      group1(R"((?<![{L}\.-])(Bhf)/[{U}][{l}]+(?![{L}]))", "Bahnhof"),
      whole(R"((?<![{L}\.-])[Tt]el(?! [{U}]| aviv|[{L}0-9\.-]))", "Telefon"),
      group1(R"((?<![{L}\.,])([Mm]/[Ss]) [{U}][{l}0-9]+(?![{L}]))", "MS"),
      whole(R"((?<![{L}\.-])& Co(?![{L}]))", "und CO"),
      whole(R"((?i)(?<![{L}\.])mp3([a-z]))", R"(mp NOSPLITTAGG 3-\1)"),
      whole(R"((?i)(?<![{L}\.])mp3(?![{L}]))", "mp NOSPLITTAGG 3"),
      whole(R"((?i)(?<![{L}\.])(wetten),? (dass)\.+\?)", R"(\1 \2)"),

      groups(R"(\b[Aa]m ({K:dayDict})(\.)(?=,? [{l}0-9]))", {1, R"({dayDict:\1})"}, {2, ""}),

      // "Müller v. Schmidt", "Müller vs Schmidt", "Student/innen"
      groups(R"((?<![{L}\.;:-])([{U}][{l}]+) (v\.) ([{U}][{l}]+)(?![{L}-]))", {2, "von"}).when(are_names),
      whole("([{U}][{l}]+) +[Vv]s +([{U}][{l}]+)", R"(\1 versus \2)"),
      group1(R"((?<![{L}\.-])[{U}][{l}]+([/\*]i)(?:n|nnen)(?![{L}]))", "I"),

      // "Abs. 2", "Cranach d. J."
      whole(R"((?<![{L}\.])Abs\. ([0-9]))", R"(Absatz \1)"),
      groups(R"((?<![{L}0-9/\.:-])([{U}][{l}]+[ea]) (d\. J)(?=\.(?![{L}0-9-])))", {2, "die Jüngere"})
          .when([](const Hit& hit) { return hit.in().is_proper_name(hit.text(1)); }),
      groups(R"((?<![{L}0-9/\.:-])([{U}][{l}]+) (d\. J)(?=\.(?![{L}0-9-])))", {2, "der Jüngere"})
          .when([](const Hit& hit) { return hit.in().is_proper_name(hit.text(1)); }),
  };
  text = run<rules>(std::move(text));
  // The table reads "Abs." in front of a number; this call takes it behind one, as in "5 Abs." or
  // "5. Abs.".
  text = read_dot_abbreviations(*this, std::move(text), R"((?<=[0-9] |[0-9]\. )Abs)", "Absatz");
  // The words are already in place, so \1 puts them back unchanged. What this call settles is the
  // dot left over from "d. J.": it goes if the sentence continues and stays where the sentence
  // ends.
  text = read_dot_abbreviations(*this, std::move(text), "d(?:er|ie) Jüngere", R"(\1)");
  text = mark_ordinals(*this, std::move(text));
  return mark_ranges_and_endings(*this, std::move(text));
}

// Adjectives: "sog.", "dt.". The context gives them their endings last of all.
Speechtext normalizer_de::apply_extra_rules(Speechtext text) const {
  return read_dot_abbreviations(*this, std::move(text), "{K:dotDictAdj}",
                                R"({dotDictAdj:\1|tavriltags:abr_JJ})");
}

}  // namespace vxtts
