// Number words, as most languages build them from "numDict". A language whose numbers differ in one place
// writes that step itself and leaves the others to these functions.
#pragma once

#include <string>
#include <string_view>

#include "normalizer/common/number_scales.h"
#include "normalizer/normalizer_general.h"

namespace vxtts {

// The words of the language's own step for so many digits.
std::string read_number(const normalizer_general& language, std::string_view digits);

// Two digits: the dictionary's word for both, otherwise what is made of the tens and the unit, one behind the
// other by default.
using TensJoiner = std::string (*)(const std::string& tens, const std::string& unit);
Speechtext say_two_digits(const normalizer_general& language, const match& digits, TensJoiner join = nullptr);

// Four digits and more. One leading zero is dropped, and the step for the others reads them.
Speechtext say_by_scale(const normalizer_general& language, const match& digits, const NumberScale& scale);

// Each digit by its word, in blanks. Other characters stay.
Speechtext say_one_by_one(const normalizer_general& language, const match& digits,
                          std::string_view dict = "numDict");
// "007" becomes "0 0 7".
std::string separate_digits(std::string_view text);

// Four digits in two halves: "nineteen", what is between, "eighty-four".
std::string read_in_halves(const normalizer_general& language, std::string_view digits,
                           std::string_view between);

// The words for digits that no rule has read before, tagged as a plain number. `read_year` is asked for four
// digits that nothing marks as a quantity; when it answers "", they are one too.
Speechtext say_remaining_number(const normalizer_general& language, const match& digits,
                                std::string (*read_year)(const normalizer_general& language,
                                                         const match& digits));
// Whether a role or the markup calls the number a year.
bool is_marked_year(const match& digits);

}  // namespace vxtts
