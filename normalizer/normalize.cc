/*
 * Takes a sentence through one fixed sequence of steps, mixing shared passes with virtual steps
 * that a language may override. Each step receives the whole text and returns it, so `text` is the
 * state that links them. The sequence goes from markup and character clean-up through
 * abbreviations and units to numbers with a special reading, and leaves plain cardinals until
 * late, when the remaining digits have no other claim on them.
 */
#include "normalizer/longtokens.h"
#include "normalizer/normalizer_general.h"
#include "normalizer/pass/stages.h"

namespace vxtts {

// The order of the stages is part of what every rule relies on.
Speechtext normalizer_general::normalize(Speechtext text) const {
  // Both lambdas hold `text` by reference and so test the result of the latest step, not the
  // input. Keep each test ahead of the statement that moves the text away.
  const auto found = [&](std::string_view pattern) { return finds(pattern, text); };
  const auto has_digit = [&] { return text.text().find_first_of("0123456789") != std::string::npos; };
  // Read before the first step and kept, because read_initials and split_sentences need it long
  // after the text has been rewritten.
  const bool in_ssml_sentence = text.in_ssml_sentence();

  text = break_long_tokens(std::move(text));
  // Markup that says how to read a part is applied before the general rules can change that part.
  if (has_say_as(text) || has_token_role(text)) text = apply_say_as(std::move(text));
  text = pass::join_broken_lines(*this, std::move(text));
  text = pass::unify_characters(*this, std::move(text));
  text = pass::unify_widths(*this, std::move(text));
  text = pass::clean_punctuation(*this, std::move(text));
  text = pass::mark_degrees(*this, std::move(text));

  // Runs before the dictionary steps, so a language can settle forms that depend on their
  // neighbours while the abbreviations and their dots are still there.
  text = expand_special_abbreviations(std::move(text));
  // A step behind such a test is skipped when nothing matches, so the test has to match wherever
  // the step should act. When a step learns a new form, check its test as well.
  if (found(R"((?<![{L}0-9\.:-])({K:multabrDict})(?![{L}0-9]))"))
    text = expand_multiword_abbreviations(std::move(text));
  if (found(R"((?<![{L}0-9\.:-])({K:titleDict})(?![{L}0-9]))"))
    text = expand_titles_before_names(std::move(text));
  if (found(R"((?<![{L}0-9\.:-])({K:dotDict})\.(?![{L}0-9]))"))
    text = expand_dot_abbreviations(std::move(text));
  if (found(R"((?<![{L}0-9\.:-])(?i)({K:abrCI})(?![{L}0-9²³]|[\./:-][{L}0-9]))"))
    text = expand_case_insensitive_abbreviations(std::move(text));
  if (found(R"((?<![{L}0-9\.:-])({K:abrCS})(?![{L}0-9²³]|[\./:-][{L}0-9]))"))
    text = expand_case_sensitive_abbreviations(std::move(text));
  text = pass::spell_mixed_tokens(*this, std::move(text));
  // Rates come before the unit steps, so that "5 km/h" arrives here with "km" and "h" still
  // abbreviated.
  if (found(R"((/|(?<![{L}0-9\.:-])(?i)(per)(?![{L}0-9])))")) text = expand_per_expressions(std::move(text));
  if (found(R"((?<![{L}0-9\.:-])([0-9]+|{K:dayDict}|{V:dayDict}|{K:monthDict})(?![{L}0-9]))"))
    text = expand_numeric_dates(std::move(text));
  if (found(R"((?<![{L}0-9\.:-])({K:abrCSN})(?![{L}]))")) text = expand_abbreviated_ranges(std::move(text));
  // Here and two steps further a unit may stand right behind its number: "5km", "a 5-kg bag".
  if (found(R"((?<![{L}\.:])({K:abrWM})(?![{L}0-9]))")) text = expand_units_before_dot(std::move(text));
  text = expand_square_cubic(std::move(text));
  if (found(R"((?<![{L}\.:])({K:abrNCS})(?![{L}0-9]))")) text = expand_number_units(std::move(text));
  // The test lets through any run of these capitals that stands alone, "CD" as well as "XIV"; it
  // does not check that the run is a well-formed numeral.
  if (found(R"((?<![{L}0-9\.:-])[IVXLCDM]+(?![{L}0-9]))")) text = expand_roman_numerals(std::move(text));
  text = normalize_addresses(std::move(text));
  // Numbers behind a keyword are read first, while their dots are still in place. Digit groups are
  // joined next, and only then are numbers judged by shape alone. The digit test is repeated
  // because a step may have used up the last digits.
  if (has_digit()) text = normalize_keyword_phone_numbers(std::move(text));
  if (has_digit()) text = remove_digit_group_separators(std::move(text));
  if (has_digit()) text = normalize_phone_patterns(std::move(text));
  text = pass::space_abbreviated_numbers(*this, std::move(text));
  text = apply_extra_rules(std::move(text));

  text = pass::read_dashes(*this, std::move(text));
  text = pass::unify_roman_characters(*this, std::move(text));
  if (has_digit()) {
    text = pass::read_unit_ranges(*this, std::move(text));
    text = pass::read_number_ranges(*this, std::move(text));
    text = pass::read_time_ranges(*this, std::move(text));
    text = pass::place_currency_codes(*this, std::move(text));
  }
  text = pass::read_web_tokens(*this, std::move(text));
  // A month name is enough here, since a date can be written without digits.
  if (has_digit() || found("({V:monthDict})")) text = normalize_dates_durations(std::move(text));
  if (has_digit()) text = pass::complete_month_years(*this, std::move(text));
  text = pass::read_spaced_capitals(*this, std::move(text));
  if (found(R"(\.[{U}])")) text = pass::read_initials(*this, std::move(text), in_ssml_sentence);
  if (found(R"(\.)")) text = pass::settle_inner_dots(*this, std::move(text));
  text = pass::read_multiplication(*this, std::move(text));
  if (has_digit()) text = pass::read_identification_numbers(*this, std::move(text));
  if (has_digit()) {
    text = pass::read_bracketed_phone_numbers(*this, std::move(text));
    text = pass::split_glued_digits(*this, std::move(text));
  }
  text = pass::space_digits(*this, std::move(text));
  if (has_digit()) {
    text = pass::read_signed_fractions(*this, std::move(text));
    text = normalize_fractions(std::move(text));
  }
  text = pass::read_number_slashes(*this, std::move(text));
  text = pass::spell_paths(*this, std::move(text));
  // This covers more than money: a decimal such as "12,50", a price ending as in "5,-" and the
  // signs for percent, section and degree also lead into the two steps.
  if (found("(?i)({K:currDict}|{V:currDict})") || found(R"(([\.,][0-9]|[0-9],-|[%‰§°]))")) {
    text = pass::prepare_amounts(*this, std::move(text));
    text = normalize_currency(std::move(text));
  }
  text = pass::read_signs(*this, std::move(text));
  text = pass::read_comparisons(*this, std::move(text));
  text = pass::read_arithmetic(*this, std::move(text));
  if (found(R"(({K:wordLangDict}|[\(\)\[\]\{\}"\.-]))")) text = pass::read_symbols(*this, std::move(text));

  // Times come before the number steps because they can leave digits behind, as in "7 uur 30".
  // Ordinals must get their digits before normalize_cardinals turns them into words.
  text = normalize_times(std::move(text));
  text = pass::settle_separators(*this, std::move(text));
  text = normalize_ordinals(std::move(text));
  text = pass::tag_number_words(*this, std::move(text));
  text = normalize_cardinals(std::move(text));
  text = pass::remove_leftovers(*this, std::move(text));
  text = final_cleanup(std::move(text));
  text = pass::split_sentences(*this, std::move(text), in_ssml_sentence);
  return pass::finish_text(*this, std::move(text));
}

}  // namespace vxtts
