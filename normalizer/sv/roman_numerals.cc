/*
 * Replaces Roman numerals where the words in front make them likely: ordinals behind names and
 * titles, plain numbers behind headings such as "Del". Each pattern accepts any run of numeral
 * letters, so the helper conditions must turn away initials and malformed numerals. Ordinals are
 * handled first, then headings.
 */
#include "normalizer/common/roman_numerals.h"

#include "normalizer/sv/normalizer_sv.h"

namespace vxtts {
namespace {

// Used for a name without a title, so the name itself must be known as a proper one.
bool is_regnal(const Hit& hit, int name, int numeral) {
  return hit.in().is_proper_name(hit.text(name)) && !is_initials(hit, numeral) &&
         !has_malformed_numeral(hit, numeral);
}

// "Kung Karl X", but not "Kung Karl M".
bool is_royal(const Hit& hit) {
  // The title is evidence enough, so the name is not checked. Instead a lone D, C, L or M is
  // refused, and so is a pair of letters without an I, both of which may be initials.
  return !hit.has(1, "(^[DCLM]$|^[XVLCDM][XVLCDM]$)") && !has_malformed_numeral(hit, 1);
}

bool is_number(const Hit& hit) {
  // Group 2 is the numeral here, behind the heading in group 1.
  return !is_initials(hit, 2) && !is_malformed_numeral(hit, 2);
}

}  // namespace

// The genitive goes first, or the plain rule would take "Gustav III" and strand the ":s". It also
// accepts the marker that may already stand in place of the colon. An existing "den" is part of
// the replaced text, so "Gustav den III" does not get two.
Speechtext normalizer_sv::expand_roman_numerals(Speechtext text) const {
  // The word rules for I, II and III come after the general heading rule and take what it left,
  // including "Klass II", which gives "Klass Två".
  static constexpr Rule rules[] = {
      // "Gustav III:s", "Gustav III", "Kung Karl X"
      visit(
          R"((?<![{L}0-9,:\.\/-])(([{U}][{l}]+) (?:den )?([IVXLCDM]+)(?:[':]| COLONTAGG )?s)(?![{L}0-9\$£€-]))",
          [](Hit& hit) { hit.put(1, hit.speech(2) + " den " + numeral_ordinal(hit, 3) + "s"); })
          .when([](const Hit& hit) { return is_regnal(hit, 2, 3); }),
      visit(R"((?<![{L}0-9,:\.\/-])([{U}][{l}]+) ((?:den )?([IVXLCDM]+))(?![{L}0-9\$£€-]))",
            [](Hit& hit) { hit.put(2, Speechtext("den ") + numeral_ordinal(hit, 3)); })
          .when([](const Hit& hit) { return is_regnal(hit, 1, 3); }),
      visit(
          R"((?<![{L}0-9,:\.\/-])(?:[Kk]ung|[Dd]rottning|[Kk]ejsare?|[Hh]ertig|[Pp]rins|[Pp]rinsessan?) (?:[{U}][{l}]+) ([IVXLCDM]+)(?![{L}0-9\$£€-]))",
          [](Hit& hit) { hit.put(1, Speechtext("den ") + numeral_ordinal(hit, 1)); })
          .when(is_royal),

      // "Del IV"
      visit(
          R"((?<![{L}0-9,:\.\/-])([Dd]el|[Ss]ession|[Ss]ektion|[Nn]ummer|[Aa]kt|[Vv]olym|[Pp]aragraf) ([IVXLCDM]+)(?![{L}0-9\$£€-]))",
          [](Hit& hit) { hit.put(2, numeral_value(hit, 2)); })
          .when(is_number),
      define("HEADING", "[Dd]el|[Ss]ession|[Ss]ektion|[Nn]ummer|[Aa]kt|[Kk]lass|[Pp]aragraf"),
      group1(R"(\b(?:{HEADING}) (I)\b)", "Ett"),
      group1(R"(\b(?:{HEADING}) (II)\b)", "Två"),
      group1(R"(\b(?:{HEADING}) (III)\b)", "Tre"),
      group1(R"(\b(?:[Nn]ummer|[Vv]olym)(\.? I)\b)", " 1"),
      group1(R"(\b(?:[Nn]ummer|[Vv]olym)(\.?  II)\b)", " 2"),
      group1(R"(\b(?:[Nn]ummer|[Vv]olym)(\.?  III)\b)", " 3"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
