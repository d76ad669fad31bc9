// Small helpers on byte strings, and the role lists of tokens.
#pragma once

#include <cstdint>
#include <list>
#include <set>
#include <string>
#include <string_view>

namespace vxtts {

class match;
class Speechtext;

std::string lowercase(std::string_view text);
std::string uppercase(std::string_view text);
// Every attribute stays before the same character.
Speechtext lowercase(const Speechtext& text);
Speechtext uppercase(const Speechtext& text);

// True only when the text is longer than the suffix or prefix: a text never has itself as suffix.
bool has_suffix(std::string_view text, std::string_view suffix);
bool has_prefix(std::string_view text, std::string_view prefix);
// The same tests where a text does begin and end with itself.
bool ends_with(std::string_view text, std::string_view suffix);
bool starts_with(std::string_view text, std::string_view prefix);

// The number of characters before the end or the first invalid one.
size_t utf8_length(std::string_view text);

// Without the ASCII white space at its end, or at both ends.
std::string& trim_right(std::string& text);
std::string& trim(std::string& text);

// The number that the text begins with, after blanks; 0 without one. Never depends on the locale; what is
// out of range gives the nearest value in range.
int32_t to_int(std::string_view text);
int32_t to_int(const match& m);
double parse_number(std::string_view text);
// The same, with the first comma read as a decimal point.
double to_float(std::string_view text);
double to_float(const match& m);

// Replaces the first `count` occurrences, all with count 0. What `to` brings in is not searched.
void replace_all(std::string& text, std::string_view from, std::string_view to, int count = 0);

// The pieces between tabs, line ends and blanks (a form feed is none); never an empty one.
std::list<std::string> split_whitespace(std::string_view text);
// The pieces between separators, empty ones too.
std::list<std::string> split_at(char separator, std::string_view text);
std::set<std::string> split_to_set(char separator, std::string_view text);

// A role list holds items separated by blanks, each a key, a colon and tags separated by commas:
// "tavriltags:NUM,FORCESPELLOUT x:Y".

// The value of the first item with the key (given without its colon), or "".
std::string get_list_value(std::string_view list, std::string_view key);
// Whether the list holds every tag of the role, which is written like an item.
bool role_list_has(std::string_view list, std::string_view role);

}  // namespace vxtts
