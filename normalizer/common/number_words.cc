/*
 * Builds number words by splitting the digits and reading the parts through read_number. That
 * calls the language's own step for the number of digits, which may again be one of these
 * functions, so a long number is taken apart until the dictionary knows the pieces.
 * say_remaining_number is for the end, when other rules have marked or replaced the numbers they
 * know.
 */
#include "normalizer/common/number_words.h"

#include "util/speechtext_edit.h"

namespace vxtts {
namespace {

std::string word(const normalizer_general& language, std::string_view digits) {
  return language.dict("numDict").lookup_str(digits);
}

}  // namespace

// A step that calls this must pass fewer digits than it was given, or the recursion never ends.
std::string read_number(const normalizer_general& language, std::string_view digits) {
  return language.say_number(static_cast<int>(digits.size()), match(digits)).text();
}

Speechtext say_two_digits(const normalizer_general& language, const match& digits, TensJoiner join) {
  const std::string_view text = digits.text();
  // The dictionary goes first, so that a word like "eleven" is not built from parts. Without an
  // entry, "42" is made from "40" and "2", and "07" from "7" alone.
  std::string words = word(language, text);
  if (words.empty() && text.size() == 2) {
    const std::string unit = word(language, text.substr(1));
    if (text[0] == '0') {
      words = unit;
    } else if (text[1] != '0') {
      // The braces make a string of two characters, "40" for '4'. With parentheses the first one
      // would be a count.
      const std::string tens = word(language, std::string{text[0], '0'});
      words = join ? join(tens, unit) : tens + unit;
    }
  }
  // Digits for which there are no words stay digits.
  if (words.empty()) words = text;
  return Speechtext(std::move(words), digits);
}

Speechtext say_by_scale(const normalizer_general& language, const match& digits, const NumberScale& scale) {
  const std::string_view text = digits.text();
  // A rest such as "005000" may come back here from a longer number. It loses one zero and goes on
  // to the step for five digits.
  if (text[0] == '0') return Speechtext(read_number(language, text.substr(1)), digits);

  // There must be more digits than scale.rest, or this unsigned subtraction wraps. With a rest of
  // 3, "12045" is split into "12" and "045".
  const std::string_view head = text.substr(0, text.size() - scale.rest);
  const std::string_view rest = text.substr(head.size());
  std::string words = head == "1" && !scale.head_of_one.empty() ? std::string(scale.head_of_one)
                                                                : read_number(language, head);
  // Counts the zeros that lead the rest. "045" has one, which leaves two digits and selects
  // before_tens; "145" has none and selects joined. For "001", with_one says the one itself, so
  // the rest is not read again.
  const size_t first = rest.find_first_not_of('0');
  if (first == std::string_view::npos) {
    words += scale.alone;
  } else if (!scale.with_one.empty() && rest.substr(first) == "1") {
    words += scale.with_one;
  } else {
    const bool is_short = rest.size() - first <= 2;
    words += is_short && !scale.before_tens.empty() ? scale.before_tens : scale.joined;
    words += read_number(language, rest);
  }
  return Speechtext(std::move(words), digits);
}

std::string separate_digits(std::string_view text) {
  std::string result;
  // Adds no second blank beside another, so "a12b" becomes "a 1 2 b". A blank at either end is cut
  // off below.
  const auto add_blank = [&] {
    if (result.empty() || result.back() != ' ') result += ' ';
  };
  for (const char c : text) {
    if (c == ' ') {
      add_blank();
    } else if (c >= '0' && c <= '9') {
      add_blank();
      result += c;
      result += ' ';
    } else {
      result += c;
    }
  }
  if (!result.empty() && result.front() == ' ') result.erase(0, 1);
  if (!result.empty() && result.back() == ' ') result.pop_back();
  return result;
}

Speechtext say_one_by_one(const normalizer_general& language, const match& digits, std::string_view dict) {
  const DBDict& words = language.dict(dict);
  std::string result;
  for (const char c : separate_digits(digits.text())) {
    if (c >= '0' && c <= '9') {
      result += words.lookup_str(std::string_view(&c, 1));
    } else {
      result += c;
    }
  }
  return Speechtext(std::move(result), digits);
}

std::string read_in_halves(const normalizer_general& language, std::string_view digits,
                           std::string_view between) {
  return read_number(language, digits.substr(0, 2)).append(between) + read_number(language, digits.substr(2));
}

Speechtext say_remaining_number(const normalizer_general& language, const match& digits,
                                std::string (*read_year)(const normalizer_general& language,
                                                         const match& digits)) {
  std::string words;
  // The role tavriltags:RG, which join_digit_groups gives to the number of "1990 euro", keeps it
  // from read_year, as does a cardinal in the markup. Each later attempt runs only if there are no
  // words yet, and the digits themselves come last.
  if (digits.length() == 4 && !digits.has_role("tavriltags:RG") && !digits.say_as_is("cardinal"))
    words = read_year(language, digits);
  if (words.empty()) words = read_number(language, digits.text());
  if (words.empty()) words = digits.text();
  // Measured here because the words are moved away in the next step.
  const uint32_t length = static_cast<uint32_t>(words.size());
  return tag_role(Speechtext(std::move(words), digits), {0, length, true, "tavriltags:RG"});
}

bool is_marked_year(const match& digits) {
  return digits.has_role("tavriltags:year") || digits.say_as_is("year");
}

}  // namespace vxtts
