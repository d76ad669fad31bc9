// Speech text in one line: "{en}Call <m>now|weak|" has text attributes of the language "en", a mark named "m"
// and a break of strength "weak". "{en+}" is raw text, "{en:tavriltags:RO}" has a role list.
#pragma once

#include <string>
#include <string_view>

#include "util/speechtext.h"

namespace vxtts::test {

// The first colon ends the language, so a role may hold colons itself: "en:tavriltags:RO" gives
// "en" and "tavriltags:RO". The role is cut off before the '+' is looked for, which therefore
// stands right behind the language, as in "en+:t:RO".
inline SpeechtextTextAttrs textattrs(std::string_view notation) {
  SpeechtextTextAttrs attrs;
  if (const size_t colon = notation.find(':'); colon != notation.npos) {
    attrs.token.role = notation.substr(colon + 1);
    notation = notation.substr(0, colon);
  }
  attrs.raw = !notation.empty() && notation.back() == '+';
  // raw counts as 1 here and takes the '+' off: "en+" has three characters, and two are left.
  attrs.language = notation.substr(0, notation.size() - attrs.raw);
  return attrs;
}

inline Speechtext speechtext(std::string_view notation) {
  Speechtext text;
  while (!notation.empty()) {
    const char c = notation.front();
    const char closing = c == '{' ? '}' : c == '<' ? '>' : c == '|' ? '|' : 0;
    if (!closing) {
      text += c;
      notation.remove_prefix(1);
      continue;
    }
    // The search begins behind the opening sign, as a break has the same sign at both ends: in
    // "|weak|" the end is at 5, the value has 4 characters and 6 are removed.
    const size_t end = notation.find(closing, 1);
    const std::string_view value = notation.substr(1, end - 1);
    if (c == '{') {
      text += textattrs(value);
    } else if (c == '<') {
      text += SpeechtextMark(0, std::string(value));
    } else {
      text += SpeechtextBreak(0, std::string(value), "");
    }
    notation.remove_prefix(end + 1);
  }
  return text;
}

// Goes the way back from speechtext(), in the order in which walk() reports letters and
// attributes. An invisible mark gets a '!', which speechtext() would read as part of the name.
inline std::string notation(const Speechtext& text) {
  std::string out;
  text.walk([&](size_t from, size_t length) { out.append(text.text(), from, length); },
            [&](size_t, const SpeechtextTextAttrs& attrs) {
              out += "{" + attrs.language + (attrs.raw ? "+" : "") +
                     (attrs.token.role.empty() ? "" : ":" + attrs.token.role) + "}";
            },
            [&](size_t, const SpeechtextAttrs& event) {
              if (event.is_mark()) {
                const auto& mark = static_cast<const SpeechtextMark&>(event);
                out += "<" + mark.name + (mark.invisible ? "!" : "") + ">";
              } else {
                const auto& pause = static_cast<const SpeechtextBreak&>(event);
                out += "|" + pause.strength + pause.time + "|";
              }
            });
  return out;
}

}  // namespace vxtts::test
