// The stages of the normalisation pass that are the same for all languages, in the order in which it runs
// them.
#pragma once

#include "normalizer/normalizer_general.h"

namespace vxtts::pass {

// Line breaks, white space and hyphenation.
Speechtext join_broken_lines(const normalizer_general& language, Speechtext text);
// Quotes, accents, symbols and ligatures, each in one spelling.
Speechtext unify_characters(const normalizer_general& language, Speechtext text);
// Full-width characters and vulgar fractions.
Speechtext unify_widths(const normalizer_general& language, Speechtext text);
// Repeated and empty punctuation.
Speechtext clean_punctuation(const normalizer_general& language, Speechtext text);
// Bracketed numbers, degrees, temperatures and clock suffixes.
Speechtext mark_degrees(const normalizer_general& language, Speechtext text);
// Tokens of letters and digits; abbreviations written against a number.
Speechtext spell_mixed_tokens(const normalizer_general& language, Speechtext text);
Speechtext space_abbreviated_numbers(const normalizer_general& language, Speechtext text);
// Dashes, quotations and list markers.
Speechtext read_dashes(const normalizer_general& language, Speechtext text);
// Roman numerals that are characters of their own.
Speechtext unify_roman_characters(const normalizer_general& language, Speechtext text);
// Ranges after the word for "between", and before a unit.
Speechtext read_unit_ranges(const normalizer_general& language, Speechtext text);
// Ranges of numbers, units and amounts.
Speechtext read_number_ranges(const normalizer_general& language, Speechtext text);
// Ranges of times, decades and years.
Speechtext read_time_ranges(const normalizer_general& language, Speechtext text);
// Currency codes next to numbers.
Speechtext place_currency_codes(const normalizer_general& language, Speechtext text);
// Web addresses, and slashes and dashes inside tokens.
Speechtext read_web_tokens(const normalizer_general& language, Speechtext text);
// Two-digit years after a month.
Speechtext complete_month_years(const normalizer_general& language, Speechtext text);
// Initials at the start of a line, and spaced capitals.
Speechtext read_spaced_capitals(const normalizer_general& language, Speechtext text);
// Initials and initialisms with dots.
Speechtext read_initials(const normalizer_general& language, Speechtext text, bool in_ssml_sentence);
// Dots of abbreviations, and around quotations.
Speechtext settle_inner_dots(const normalizer_general& language, Speechtext text);
// Multiplication signs, double hyphens and superscript digits.
Speechtext read_multiplication(const normalizer_general& language, Speechtext text);
// Identification, card and telephone numbers.
Speechtext read_identification_numbers(const normalizer_general& language, Speechtext text);
// Telephone numbers with brackets.
Speechtext read_bracketed_phone_numbers(const normalizer_general& language, Speechtext text);
// Digits written against letters and symbols.
Speechtext split_glued_digits(const normalizer_general& language, Speechtext text);
Speechtext space_digits(const normalizer_general& language, Speechtext text);
// Fractions after a sign and before a percent sign, and the slashes left.
Speechtext read_signed_fractions(const normalizer_general& language, Speechtext text);
Speechtext read_number_slashes(const normalizer_general& language, Speechtext text);
// Tokens with several slashes or backslashes.
Speechtext spell_paths(const normalizer_general& language, Speechtext text);
// Amounts of money, made ready for the language.
Speechtext prepare_amounts(const normalizer_general& language, Speechtext text);
// Copyright and number signs, question marks, colons and ampersands that are read out.
Speechtext read_signs(const normalizer_general& language, Speechtext text);
// Signs of comparison and arithmetic.
Speechtext read_comparisons(const normalizer_general& language, Speechtext text);
// Arithmetic signs, ranges and slashes.
Speechtext read_arithmetic(const normalizer_general& language, Speechtext text);
// Symbols and brackets that are read out.
Speechtext read_symbols(const normalizer_general& language, Speechtext text);
// Separators and quotation marks, once times are read.
Speechtext settle_separators(const normalizer_general& language, Speechtext text);
// Number words that the lexicon lacks.
Speechtext tag_number_words(const normalizer_general& language, Speechtext text);
// Markers, double hyphens, slashes and dangling hyphens that are left.
Speechtext remove_leftovers(const normalizer_general& language, Speechtext text);
// The punctuation of sentences, and a line for each.
Speechtext split_sentences(const normalizer_general& language, Speechtext text, bool in_ssml_sentence);
// Apostrophes and the breaks at the ends of sentences.
Speechtext finish_text(const normalizer_general& language, Speechtext text);

}  // namespace vxtts::pass
