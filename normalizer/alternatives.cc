/*
 * Rewrites a long list of plain alternatives for a regular expression into nested groups, so that
 * a lookahead at the next character rules out about half of the list at a step. A list is split at
 * its bars, gathered by first character in lower case, sorted, and written out again as halves of
 * halves. Lists that are short or hold operators come back unchanged.
 */
#include "normalizer/alternatives.h"

#include <algorithm>
#include <vector>

#include "util/textencoding.h"

namespace vxtts {
namespace {

using Texts = std::vector<std::string_view>;

// Texts whose first characters are one letter, in their order: which of them matches first matters.
struct Group {
  char16_t first;  // in lower case
  std::string alternatives;
};

bool is_letter_or_digit(char c) {
  return (c >= '0' && c <= '9') || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
}

// The texts between the bars; none when there is more than escaped signs and plain characters.
Texts split(std::string_view alternatives) {
  Texts texts;
  size_t start = 0;
  for (size_t i = 0; i <= alternatives.size(); ++i) {
    if (i == alternatives.size() || alternatives[i] == '|') {
      // An empty text, as in "a||b", would have no first character to group by.
      if (i == start) return {};
      texts.push_back(alternatives.substr(start, i - start));
      start = i + 1;
    } else if (alternatives[i] == '\\') {
      // The escaped sign is stepped over, so "\|" doesn't split, while "\d" stands for a class of
      // characters and ends the attempt.
      ++i;
      if (i == alternatives.size() || is_letter_or_digit(alternatives[i])) return {};
    } else if (std::string_view("^$.?*+()[]{}").find(alternatives[i]) != std::string_view::npos) {
      return {};
    }
  }
  return texts;
}

std::vector<Group> grouped(const Texts& texts) {
  std::vector<Group> groups;
  for (std::string_view text : texts) {
    const char* start = text.data() + (text[0] == '\\');
    // Texts that differ in case share a group, since their order matters in a search without
    // regard to case.
    const char16_t first = to_lower(utf8_decode(start, text.data() + text.size()));
    const auto group =
        std::find_if(groups.begin(), groups.end(), [&](const Group& g) { return g.first == first; });
    if (group == groups.end()) {
      groups.push_back({first, std::string(text)});
    } else {
      group->alternatives.append("|").append(text);
    }
  }
  // Groups may change places, because texts with different first characters can't match at the
  // same place.
  std::sort(groups.begin(), groups.end(), [](const Group& a, const Group& b) { return a.first < b.first; });
  return groups;
}

void append_escaped(std::string& out, char16_t c) {
  if (c < 0x80 && !is_letter_or_digit(static_cast<char>(c))) out += '\\';
  utf8_append(out, c);
}

// Asks for half of the first characters, then for half of those.
void append_groups(std::string& out, const Group* begin, const Group* end) {
  constexpr int few = 2;
  if (end - begin <= few) {
    for (const Group* group = begin; group != end; ++group) {
      if (group != begin) out += '|';
      out += group->alternatives;
    }
    return;
  }
  // Groups a to e give "(?=[aAbB])(?:a|b)|(?=[cC])(?:c)|d|e", with the texts of a group in place
  // of its letter.
  const Group* const middle = begin + (end - begin) / 2;
  out += "(?=[";
  for (const Group* group = begin; group != middle; ++group) {
    append_escaped(out, group->first);
    const char16_t upper = to_upper(group->first);
    if (upper != group->first) append_escaped(out, upper);
  }
  out += "])(?:";
  append_groups(out, begin, middle);
  out += ")|";
  append_groups(out, middle, end);
}

}  // namespace

std::string arrange_alternatives(std::string_view alternatives) {
  constexpr size_t few = 8;
  const Texts texts = split(alternatives);
  if (texts.size() <= few) return std::string(alternatives);
  const std::vector<Group> groups = grouped(texts);
  std::string result = "(?:";
  append_groups(result, groups.data(), groups.data() + groups.size());
  return result + ")";
}

}  // namespace vxtts
