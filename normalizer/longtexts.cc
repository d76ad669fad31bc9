/*
 * Cuts a long text by rating the places in the second half of each stretch and taking the best: a
 * blank line, then a sentence end, a line end, a comma or the like, and a mere blank. White space
 * stays with the part before the cut, so the parts joined give the text again.
 */
#include "normalizer/longtexts.h"

#include "util/stringutil.h"

namespace vxtts {
namespace {

constexpr std::string_view white_space = " \t\n\r\f\v";

bool is_one_of(char c, std::string_view characters) {
  return characters.find(c) != std::string_view::npos;
}

// How well a text can be cut before the position; 0 inside a word.
int rate_cut(std::string_view text, size_t position) {
  // Only the end of a run of blanks counts. The position must be at least 1 and below the text's
  // size.
  if (!is_one_of(text[position - 1], white_space) || is_one_of(text[position], white_space)) return 0;
  const std::string_view before = text.substr(0, position);
  const size_t end = before.find_last_not_of(white_space);
  if (end == std::string_view::npos) return 1;
  const std::string_view blanks = before.substr(end + 1);
  const size_t line = blanks.find('\n');
  if (line != std::string_view::npos && blanks.find('\n', line + 1) != std::string_view::npos) return 5;
  // A short word before a full stop may be an abbreviation.
  const bool long_word = end >= 4 && before.find_last_of(" .\n", end - 1) < end - 4;
  if (is_one_of(before[end], "!?") || (before[end] == '.' && long_word)) return 4;
  if (line != std::string_view::npos) return 3;
  return is_one_of(before[end], ",;:") ? 2 : 1;
}

size_t find_cut(std::string_view text, size_t longest) {
  size_t best = longest;
  while ((text[best] & 0xC0) == 0x80) --best;  // inside a character
  int best_rating = 0;
  // Going down and asking for a higher rating keeps the latest of equal places.
  for (size_t position = longest; position > longest / 2 && best_rating < 5; --position) {
    const int rating = rate_cut(text, position);
    if (rating > best_rating) {
      best = position;
      best_rating = rating;
    }
  }
  return best;
}

}  // namespace

std::list<Speechtext> cut_long_text(Speechtext text, size_t longest) {
  std::list<Speechtext> parts;
  size_t start = 0;
  // More than longest bytes must be left, as find_cut reads text[longest].
  while (text.size() - start > longest) {
    const size_t length = find_cut(std::string_view(text.text()).substr(start), longest);
    parts.push_back(text.substr(start, length));
    start += length;
  }
  parts.push_back(start ? text.substr(start) : std::move(text));
  return parts;
}

}  // namespace vxtts
