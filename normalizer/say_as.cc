/*
 * Reads text whose attributes say how it is meant, for instance as a cardinal, a fraction or a
 * telephone number. A row of apply_say_as matches a stretch by its shape, `when` checks that the
 * wanted reading is attached to it, and a method of the normalizer then makes the words; ordinals
 * are only tagged. Cardinals come twice, first with the word behind them and then alone. The
 * methods further down do the work for spelling out, telephone numbers and units.
 */
#include <algorithm>

#include "normalizer/normalizer_general.h"
#include "util/speechtext_edit.h"

namespace vxtts {
namespace {

// Entries for which as_textattrs gives null are passed over; a text without entries gives false.
template <typename Holds>
bool any_textattrs(const Speechtext& text, Holds holds) {
  return std::any_of(text.attrs().begin(), text.attrs().end(), [&](const SpeechtextEntry& entry) {
    const SpeechtextTextAttrs* attrs = entry.attrs->as_textattrs();
    return attrs && holds(*attrs);
  });
}

const normalizer_general& normalizer(const Hit& hit) {
  return hit.in<normalizer_general>();
}

constexpr char number[] = R"(([1-9][0-9]*([ ,\.]?[0-9]{3})*))";

// Only a token that is a numeral, apart from the punctuation at its ends: "Liter" begins with a capital too.
bool is_roman(const Hit& hit, int group) {
  return hit.has(group, "^[^{L}0-9]*[IVXLCDM]+[^{L}0-9]*$");
}

// The token with its numeral in digits.
Speechtext roman_token_to_number(const Hit& hit, int group) {
  // Just the numeral is matched, so punctuation around it survives: "(XIV)," becomes "(14),".
  static constexpr Rule rules[] = {
      visit("([IVXLCDM]+)",
            [](Hit& numeral) { numeral.put(1, normalizer(numeral).roman_to_number(numeral.speech(1))); }),
  };
  return hit.in().run<rules>(hit.speech(group));
}

}  // namespace

bool normalizer_general::has_say_as(const Speechtext& text) {
  return any_textattrs(text,
                       [](const SpeechtextTextAttrs& attrs) { return !attrs.say_as.interpret_as.empty(); });
}

bool normalizer_general::has_token_role(const Speechtext& text) {
  return any_textattrs(text, [](const SpeechtextTextAttrs& attrs) { return !attrs.token.role.empty(); });
}

Speechtext normalizer_general::apply_say_as(Speechtext text) const {
  static constexpr Rule rules[] = {
      visit(R"(([^\s]+))", [](Hit& hit) { hit.put(1, normalizer(hit).spell_characters(hit.speech(1))); })
          .when([](const Hit& hit) { return hit.is_read_as(1, "characters"); }),

      // A number is read with the word behind it, so that the language can make them agree.
      visit(
          R"((([^\s]+|[1-9][0-9]*(?: [0-9]{3})*|(?<![{L}0-9\.:-])[IVXLCDM]+(?![{L}0-9]))( [{L}]+(?![{L}0-9]))))",
          [](Hit& hit) {
            // Group 2 is the number and group 3 the blank with the word. A token that is neither
            // kind of numeral is left as it stands.
            if (hit.has(2, number)) {
              hit.put(1, normalizer(hit).normalize_cardinals(hit.speech(1)));
            } else if (is_roman(hit, 2)) {
              // Only the numeral is converted, then the word is joined on again: "XIV" and "
              // kapitel" become "14 kapitel" before they are read together.
              hit.put(1, normalizer(hit).normalize_cardinals(roman_token_to_number(hit, 2) + hit.speech(3)));
            }
          })
          .when([](const Hit& hit) { return hit.is_read_as(2, "cardinal"); }),
      visit(R"(([^\s]+|[1-9][0-9]*(?: [0-9]{3})*|(?<![{L}0-9\.:-])[IVXLCDM]+(?![{L}0-9])))",
            [](Hit& hit) {
              if (hit.has(1, number)) {
                hit.put(1, normalizer(hit).read_digits_as_cardinal(hit.speech(1)));
              } else if (is_roman(hit, 1)) {
                hit.put(1, normalizer(hit).read_digits_as_cardinal(roman_token_to_number(hit, 1)));
              }
            })
          .when([](const Hit& hit) { return hit.is_read_as(1, "cardinal"); }),

      visit(R"(([^\s]+|[1-9][0-9]*(?: [0-9]{3})*|(?<![{L}0-9\.:-])[IVXLCDM]+(?![{L}0-9])))",
            [](Hit& hit) { hit.tag(1, "tavriltags:RO,ordinal", true); })
          .when([](const Hit& hit) { return hit.is_read_as(1, "ordinal"); }),

      visit(R"(([^\s]+))",
            [](Hit& hit) { hit.put(1, normalizer(hit).expand_urls_and_emails(hit.speech(1))); })
          .when([](const Hit& hit) { return hit.is_read_as(1, "url"); }),

      visit(R"(([^\s]+|[^\s]+\s[^\s]+))",
            [](Hit& hit) {
              // In "1/12-2010" the hyphen and digit behind keep "1/12" from counting as a
              // fraction, and the bare [0-9] in the lookahead keeps the match from falling back to
              // "1/1".
              if (hit.has(1, R"((?<![0-9][\.,:-]|[0-9])(?:\d+ )?\d+/\d+(?![\.,:-][0-9]|[0-9]))"))
                hit.put(1, normalizer(hit).say_fraction(hit.speech(1)));
            })
          .when([](const Hit& hit) { return hit.is_read_as(1, "fraction"); }),

      visit(R"(([^\s]+))", [](Hit& hit) { hit.put(1, normalizer(hit).force_spellout(hit.speech(1))); })
          .when(
              [](const Hit& hit) { return hit.is_read_as(1, "spell-out") || hit.is_read_as(1, "spellout"); }),

      visit(R"((([\d\(\+][\d\(\) /-]+|\d)\d))",
            [](Hit& hit) { hit.put(1, normalizer(hit).say_as_telephone(hit.speech(1))); })
          .when([](const Hit& hit) {
            return hit.is_read_as(1, "telephone") || hit.has_role(1, "tavriltags:TELNUM") ||
                   hit.is_read_as(1, "digits");
          }),

      visit("({K:abrWM}|{K:abrNCS})",
            [](Hit& hit) { hit.put(1, normalizer(hit).say_as_unit(hit.speech(1))); })
          .when([](const Hit& hit) { return hit.is_read_as(1, "unit"); }),
  };
  return run<rules>(std::move(text));
}

Speechtext normalizer_general::force_spellout(Speechtext text) const {
  static constexpr Rule rules[] = {tag("(.+)", "tavriltags:FORCESPELLOUT").overwrite()};
  return run<rules>(std::move(text));
}

// Digit by digit, in pairs with a pause between them.
Speechtext normalizer_general::say_as_telephone(Speechtext text, std::string_view eight_hundred) const {
  // The order matters: long runs of digits come before short ones, and the blanks they put in keep
  // the shorter rows from matching again. "123456" becomes "1 2, 3 4, 5 6"; a run of five, seven
  // or nine ends in a group of three. In "08-123 45 67" the separators become pauses first, which
  // in the end gives "0 8, 1 2 3, 4 5, 6 7".
  static constexpr Rule line_rules[] = {
      whole(R"([\(\)])", ""),
      whole(R"([ \./-])", ", "),
      whole("( |^)(0)(0?)", R"(\1\2 \3 )"),
      define("EIGHT_HUNDRED", "(?!)"),
      whole("{EIGHT_HUNDRED}", "8 hundred"),
      whole(R"((\d)(\d)(\d)(\d)(\d)(\d)(\d)(\d)(\d))", R"(\1 \2, \3 \4, \5 \6, \7 \8 \9)"),
      whole(R"((\d)(\d)(\d)(\d)(\d)(\d)(\d)(\d))", R"(\1 \2, \3 \4, \5 \6, \7 \8)"),
      whole(R"((\d)(\d)(\d)(\d)(\d)(\d)(\d))", R"(\1 \2, \3 \4, \5 \6 \7)"),
      whole(R"((\d)(\d)(\d)(\d)(\d)(\d))", R"(\1 \2, \3 \4, \5 \6)"),
      whole(R"((\d)(\d)(\d)(\d)(\d))", R"(\1 \2, \3 \4 \5)"),
      whole(R"((\d)(\d)(\d)(\d))", R"(\1 \2, \3 \4)"),
      whole(R"((\d) ?)", R"(\1 )"),
      define("ENDS", "(^ +| +$)"),
      define("END", ""),
      whole("{ENDS}", "{END}"),
      whole(" +, +", ", "),
      whole(R"(([ ,])\1+)", R"(\1)"),
  };
  // Lines are read one by one; blanks behind one stay apart from what follows.
  SpeechtextEditList edits;
  match rest(text), line;
  for (const RE lines("(.+)"); lines.find_and_consume(rest, line);) {
    // The pattern needs at least one character, so back() is defined. With a blank at the end only
    // that end is trimmed, down to one blank; otherwise both ends lose their blanks.
    const bool has_blank = line.text().back() == ' ';
    edits.emplace_back(text, line,
                       run<line_rules>(Speechtext(line), {{"EIGHT_HUNDRED", eight_hundred},
                                                          {"ENDS", has_blank ? " +$" : "(^ +| +$)"},
                                                          {"END", has_blank ? " " : ""}}));
  }
  // The edits refer to places in `text`, so they are collected and applied together once the lines
  // are read.
  return edits.empty() ? text : apply_edits(text, edits);
}

Speechtext normalizer_general::say_as_unit(Speechtext text) const {
  // abrNCS is only tried if nothing could be put from abrWM; if both fail, the text stays as it
  // was.
  static constexpr Rule rules[] = {
      visit("(.+)", [](Hit& hit) { hit.put(1, R"({abrWM:\1})") || hit.put(1, R"({abrNCS:\1})"); })};
  return run<rules>(std::move(text));
}

}  // namespace vxtts
