#include "disambiguator/spellouts.h"

#include "disambiguator/en/disambiguator_en.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

bool is_in_address(const Hit& hit) {
  return hit.has_role(1, url_token) && !hit.has_role(1, forced_spellout);
}

}  // namespace

Speechtext disambiguator_en::resolve_compound_verbs_and_spellouts(Speechtext text) const {
  static constexpr Rule known[] = {
      define("END", "(?!([{L}0-9/_-]|[:'][{L}]))"),

      // "example dot com"
      tag("(?<![{L}0-9'/_-])(?i)([{L}0-9'/_-]+)( *{W:dot} *) *([a-z]{2,5}){END}", url_token),
      visit("(?<![{L}0-9'/_-])(?i)({W:dot}) ({K:topspelleddomainset}){END}", spell_out_domain),

      // Initialisms that are always spelled: "FBI", "FBI's", "FBI-CIA".
      tag("(?<![{L}0-9'-])(({K:initset})([:'][a-z]+)?):?(?!([{L}0-9/_]|[:'-][{L}]))", forced_spellout)
          .overwrite(),
      visit("(?<![{L}0-9'-])(({K:initset})(-)({K:initset})){END}",
            [](Hit& hit) {
              hit.tag(2, forced_spellout, true);
              hit.put(3, " ");
              hit.tag(4, forced_spellout, true);
            }),

      // In a text of capitals these are words.
      visit("([{U}]{2,}) (US|ACT|IT|AM|AT) ([{U}]{2,})",
            [](Hit& hit) {
              if (hit.has_role(2, forced_spellout)) hit.tag(2, "", true);
            }),

      // Letters that stand alone. "a" is an article more often.
      tag("(?<![{L}Ά-ϼ0-9-])([Ά-ϼ]):?(?!([{L}Ά-ϼ0-9/_-]|[:'][{L}Ά-ϼ]))", spellout),
      whole("  +", " "),
      visit(R"((?<![{L}0-9',\.;:-])(?i)(([b-zB-ZÀ-ÿḀ-ỿĀ-ɏ])(:[a-z]+|'[a-z]{1,2})?):?{END})",
            [](Hit& hit) {
              if (hit.has_role(1, url_token) && !hit.has_role(1, forced_spellout)) {
                hit.tag(1, "tavriltags:URLTOKEN,SPELLOUT", true);
              } else {
                hit.tag(1, spellout);
              }
            })
          .if_key("word alpha", 2),

      // "grade A.", "A B C", "Q and A", "triple A", "A for Z", "A levels"
      tag(R"((?<![{L}])([Aa](:[a-z]+|'[a-z]+)?)(?=[:;,.\?!\)\]\}"']|\z|\n|$))", forced_spellout).overwrite(),
      tag(R"((?<![{L}])(A(:[a-z]+|'[a-z]+)?)(?= [{U}][\. /]))", forced_spellout).overwrite(),
      tag("(?<![{L}])Q and (A){END}", forced_spellout).overwrite(),
      tag("(?<![/{L}0-9-])(?:[Tt]riple) (A){END}", forced_spellout).overwrite(),
      tag("(?<![/{L}0-9-])(A) for [A-Z]{END}", forced_spellout).overwrite(),
      tag("(?<![/{L}0-9-])(A) (?i)levels{END}", forced_spellout).overwrite(),
      tag("(?<![/{L}0-9-])(?i)[{L}] (a) [{L}]{END}", forced_spellout).overwrite(),

      // An article has a noun or an adjective behind it, and no other article before it.
      visit(R"((?<![,;:\.]) (A) ([{L}]+))",
            [](Hit& hit) {
              if (!first_tag_is(hit, 2, "(NN|JJ)")) hit.tag(1, forced_spellout, true);
            }),
      visit("(?<![/{L}0-9-])([{U}]?[{l}]+) (A){END}",
            [](Hit& hit) {
              if (first_tag_is(hit, 1, "(PN|DT)")) hit.tag(2, forced_spellout, true);
            }),
  };
  static constexpr Rule shapes[] = {
      define("END", "(?!([{L}0-9/_-]|[:'][{L}]))"),

      // Consonants alone, vowels alone, two capitals, two of the same capital.
      visit(
          R"((?<![{L}0-9'\.;:-])(?i)(([QWRTPSDFGHJKLZXCVBNMY0-9][QWRTPSDFGHJKLZXCVBNM0-9]{1,}|[AOUEI0-9]{2,})(:[a-z]+|'[a-z]+)?):?{END})",
          spell_out_letters),
      tag("(?<![{L}0-9'-])([{U}][{U}]):?{END}", spellout),
      tag(R"((?<![{L}0-9/'-])((([{U}])\3[{U}]*)(:[a-z]+|'[a-z]+)?):?{END})", spellout),

      // Long runs of consonants or vowels. "sooooo" is "so".
      tag("(?<![{L}0-9'-])(?i)([QWRTPSDFGHJKLZXCVBNM]{6,}[AOUEIY][{L}0-9]*)", spellout),
      whole(R"((?i)(?<=[QWRTPSDFGHJKLZXCVBNM]([AOUEIY]))\1{4,}(?![{L}0-9'-]))", ""),
      tag("(?i)([{L}0-9]*[AOUEIY][QWRTPSDFGHJKLZXCVBNM]{7,})(?![{L}0-9'-])", spellout),
      tag("(?<![{L}0-9'-])(?i)([AOUEIY]{6,}[QWRTPSDFGHJKLZXCVBNM][{L}0-9]*)", spellout),
      tag("(?i)([{L}0-9]*[QWRTPSDFGHJKLZXCVBNM][AOUEIY]{5,})(?![{L}0-9'-])", spellout),

      // Consonants that begin or end no word. Small letters are looked at only in addresses.
      visit(
          R"((?<![{L}0-9'-])((([QWRTPSDFGHJKLYZXCVBNM][QWRTPSDFGHJKLZXCVBNMqwrtpsdfghjklzxcvbnm]+)[{L}]*[{U}]+)(:[a-z]+|'[a-z]+)?):?{END})",
          spell_out)
          .when([](const Hit& hit) {
            return !hit.has_role(1, forced_spellout) && begins_no_word(hit, "XZxz");
          }),
      visit(
          R"((?<![{L}0-9'-])(?i)((([QWRTPSDFGHJKLYZXCVBNM][QWRTPSDFGHJKLZXCVBNM]+)[{U}]+)(:[a-z]+|'[a-z]+)?):?{END})",
          spell_out)
          .when([](const Hit& hit) { return is_in_address(hit) && begins_no_word(hit, "XZxz"); }),
      visit(
          R"((?<![{L}0-9'-])(([{L}0-9]+?([QWRTPSDFGHJKLZXCVBNM]+[QWRTPSDFGHJKLZXCVBNM]))(:[a-z]+|'[a-z]+)?):?{END})",
          spell_out)
          .when([](const Hit& hit) {
            return !hit.has_role(1, forced_spellout) && ends_no_word(hit, "ZXQWzxqw");
          }),
      visit(
          R"((?<![{L}0-9'-])(?i)(([{L}0-9]+([QWRTPSDFGHJKLZXCVBNM]+[QWRTPSDFGHJKLZXCVBNM]))(:[a-z]+|'[a-z]+)?):?{END})",
          spell_out)
          .when([](const Hit& hit) { return is_in_address(hit) && ends_no_word(hit, "ZXQWzxqw"); }),

      // What a lexicon has is a word after all.
      visit(R"((?<![{L}0-9/',\.;:-])(([{L}]+)(:[a-z]+|'s)?:?)(?!([{L}0-9/'’_-]|[:'’][{L}])))",
            settle_spellout),
  };
  return run<shapes>(run<known>(std::move(text)));
}

}  // namespace vxtts
