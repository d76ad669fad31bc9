/*
 * Helpers for case mapping, prefix tests, trimming, number parsing, splitting and lookup in role
 * lists. The splitting functions and role_list_has() share any_piece() and any_word(), which hand
 * out views into the caller's text and stop once the callback answers true. Numbers are read by
 * hand or with from_chars(), so the locale has no say, and failure shows as 0 or a clamped value
 * instead of an error.
 */
#include "util/stringutil.h"

#include <algorithm>
#include <charconv>
#include <limits>
#include <system_error>

#include "util/textencoding.h"

namespace vxtts {
namespace {

std::string_view without_leading_space(std::string_view text) {
  const auto first = std::find_if_not(text.begin(), text.end(), is_ascii_space);
  return text.substr(first - text.begin());
}

constexpr bool separates_words(char c) {
  return is_ascii_space(c) && c != '\f';
}

// Calls the function with each piece between separators until it answers true; whether it did.
template <typename Function>
bool any_piece(char separator, std::string_view text, Function function) {
  for (;;) {
    const size_t end = text.find(separator);
    // At the last piece the end is npos and substr() takes the rest, so "a,,b" gives "a", "" and
    // "b", and an empty text gives one empty piece.
    if (function(text.substr(0, end))) return true;
    if (end == std::string_view::npos) return false;
    text.remove_prefix(end + 1);
  }
}

template <typename Function>
bool any_word(std::string_view text, Function function) {
  for (auto p = text.begin();;) {
    const auto begin = std::find_if_not(p, text.end(), separates_words);
    if (begin == text.end()) return false;
    p = std::find_if(begin, text.end(), separates_words);
    if (function(text.substr(begin - text.begin(), p - begin))) return true;
  }
}

}  // namespace

std::string lowercase(std::string_view text) {
  return map_chars(text, to_lower);
}
std::string uppercase(std::string_view text) {
  return map_chars(text, to_upper);
}

bool has_suffix(std::string_view text, std::string_view suffix) {
  return text.size() > suffix.size() && ends_with(text, suffix);
}

bool has_prefix(std::string_view text, std::string_view prefix) {
  return text.size() > prefix.size() && starts_with(text, prefix);
}

bool ends_with(std::string_view text, std::string_view suffix) {
  return text.size() >= suffix.size() && text.substr(text.size() - suffix.size()) == suffix;
}

bool starts_with(std::string_view text, std::string_view prefix) {
  // substr() cuts at the end of the text, so a shorter text just compares unequal.
  return text.substr(0, prefix.size()) == prefix;
}

size_t utf8_length(std::string_view text) {
  size_t length = 0;
  const char* end = text.data() + text.size();
  for (const char* p = text.data(); p != end && utf8_decode(p, end) != no_char;) ++length;
  return length;
}

std::string& trim_right(std::string& text) {
  text.erase(std::find_if_not(text.rbegin(), text.rend(), is_ascii_space).base(), text.end());
  return text;
}

std::string& trim(std::string& text) {
  trim_right(text);
  text.erase(text.begin(), std::find_if_not(text.begin(), text.end(), is_ascii_space));
  return text;
}

int32_t to_int(std::string_view text) {
  text = without_leading_space(text);
  const bool negative = starts_with(text, "-");
  if (negative || starts_with(text, "+")) text.remove_prefix(1);
  constexpr int64_t limit = std::numeric_limits<int32_t>::max();
  int64_t value = 0;
  for (size_t i = 0; i < text.size() && is_ascii_digit(text[i]); ++i) {
    // Stopping at limit + 1 keeps the product far inside 64 bits and still lets "-2147483648"
    // through; the positive case is cut to 2147483647 at the end.
    value = std::min(value * 10 + (text[i] - '0'), limit + 1);
  }
  return static_cast<int32_t>(negative ? -value : std::min(value, limit));
}

double parse_number(std::string_view text) {
  text = without_leading_space(text);
  const bool negative = starts_with(text, "-");
  // Takes one sign off. The test below then turns "+-5" into 0, where from_chars() would accept
  // the minus.
  if (negative || starts_with(text, "+")) text.remove_prefix(1);
  // from_chars would take "inf" and "nan" as well.
  if (text.empty() || !(is_ascii_digit(text[0]) || text[0] == '.')) return 0;
  double value = 0;
  const auto result = std::from_chars(text.data(), text.data() + text.size(), value);
  // from_chars() leaves the value alone here, so the text has to tell the direction: "1e-999"
  // gives 0 and "1e999" the largest double.
  if (result.ec == std::errc::result_out_of_range) {
    // Too large, or too close to 0: a number with a negative exponent or only zeros before the point.
    const std::string_view number = text.substr(0, result.ptr - text.data());
    const size_t exponent = number.find_first_of("eE");
    const bool tiny = exponent == std::string_view::npos ? number.find_first_not_of('0') == number.find('.')
                                                         : number.substr(exponent + 1, 1) == "-";
    value = tiny ? 0 : std::numeric_limits<double>::max();
  }
  return negative ? -value : value;
}

double to_float(std::string_view text) {
  const size_t comma = text.find(',');
  if (comma == std::string_view::npos) return parse_number(text);
  std::string with_point(text);
  // "1,234,5" becomes "1.234,5", and parsing stops at the second comma with 1.234.
  with_point[comma] = '.';
  return parse_number(with_point);
}

void replace_all(std::string& text, std::string_view from, std::string_view to, int count) {
  // An empty search string would match again after each insertion, and with count 0 the loop would
  // not end.
  if (from.empty() || count < 0) return;
  size_t position = 0;
  for (int done = 0; count == 0 || done < count; ++done) {
    position = text.find(from, position);
    if (position == std::string::npos) return;
    text.replace(position, from.size(), to);
    // Skipping the new text lets "a" become "aa" without running forever.
    position += to.size();
  }
}

std::list<std::string> split_whitespace(std::string_view text) {
  std::list<std::string> words;
  // The comma operator makes the callback answer false, so the walk goes on to the last word.
  any_word(text, [&](std::string_view word) { return words.emplace_back(word), false; });
  return words;
}

std::list<std::string> split_at(char separator, std::string_view text) {
  std::list<std::string> pieces;
  any_piece(separator, text, [&](std::string_view piece) { return pieces.emplace_back(piece), false; });
  return pieces;
}

std::set<std::string> split_to_set(char separator, std::string_view text) {
  std::set<std::string> pieces;
  any_piece(separator, text, [&](std::string_view piece) { return pieces.emplace(piece), false; });
  return pieces;
}

std::string get_list_value(std::string_view list, std::string_view key) {
  if (key.empty()) return {};
  size_t start = 0;
  // The key is tried just at the start of an item, so "b" passes over "ab:1" and takes "b:2".
  // starts_with() comes first, which keeps the substr() after it within the list.
  while (!(starts_with(list.substr(start), key) && list.substr(start + key.size(), 1) == ":")) {
    start = list.find(' ', start);
    if (start == std::string_view::npos) return {};
    ++start;
  }
  const std::string_view value = list.substr(start + key.size() + 1);
  return std::string(value.substr(0, value.find(' ')));
}

bool role_list_has(std::string_view list, std::string_view role) {
  const size_t colon = role.find(':');
  const std::string_view prefix = role.substr(0, colon == std::string_view::npos ? 0 : colon + 1);
  // The two negations ask that no wanted tag goes unfound. The tags may come from different items:
  // "x:A,B x:C" has the role "x:A,C". Without a colon the prefix is empty and whole items are
  // split at commas.
  return !any_piece(',', role.substr(prefix.size()), [&](std::string_view wanted) {
    return !any_word(list, [&](std::string_view item) {
      return has_prefix(item, prefix) &&
             any_piece(',', item.substr(prefix.size()), [&](std::string_view tag) { return tag == wanted; });
    });
  });
}

}  // namespace vxtts
