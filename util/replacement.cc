/*
 * Expands a replacement template into a speech text: literal text, group references, characters
 * given in hex, and calls written between \{ and \}. The expander walks the template from left to
 * right and appends each part to its output; for a call it expands the argument and the parameter
 * values by the same walk, one level deeper, and then applies the named function. The text
 * attributes in force at the end of the output are handed down into a call, so nested text starts
 * under them. Errors in a template are thrown, and no partial result is returned.
 */
#include "util/replacement.h"

#include <algorithm>
#include <charconv>
#include <vector>

#include "util/replacementcall.h"
#include "util/stringutil.h"
#include "util/textencoding.h"

namespace vxtts {
namespace {

// Far more than a rule needs, and few enough for a small stack.
constexpr int max_nesting = 50;

// As it never returns, functions such as call_length can end with it instead of a return value.
[[noreturn]] void fail(const std::string& message) {
  throw regexp::invalid_regexp_replacement(message);
}

[[noreturn]] void fail_at_end() {
  fail("unexpected end of replacement string; backslash must be followed by some other character");
}

// Both ends count, so a mark at exactly from or to is included. The search needs entries in order
// of position, and the pointers last only as long as the entries of the text.
std::vector<const SpeechtextMark*> marks_between(const Speechtext& text, size_t from, size_t to) {
  std::vector<const SpeechtextMark*> marks;
  const auto end = text.attrs().end();
  auto entry =
      std::lower_bound(text.attrs().begin(), end, from,
                       [](const SpeechtextEntry& e, size_t position) { return e.position < position; });
  for (; entry != end && entry->position <= to; ++entry) {
    if (entry->attrs->is_mark()) marks.push_back(static_cast<const SpeechtextMark*>(entry->attrs.get()));
  }
  return marks;
}

// Removes the marks at the text's end that the piece to come brings along.
void drop_repeated_marks(Speechtext& text, const std::vector<const SpeechtextMark*>& brought) {
  const auto is_brought = [&](const SpeechtextEntry& entry) {
    if (entry.position != text.size() || !entry.attrs->is_mark()) return false;
    const auto& mark = static_cast<const SpeechtextMark&>(*entry.attrs);
    // Number and name alone decide. A mark that was already made invisible in the text thus gives
    // way to a visible one with the same number and name.
    return std::any_of(brought.begin(), brought.end(), [&](const SpeechtextMark* other) {
      return other->number == mark.number && other->name == mark.name;
    });
  };
  size_t kept = text.attrs().size();
  while (kept > 0 && is_brought(text.attrs()[kept - 1])) --kept;
  if (kept == text.attrs().size()) return;
  text.set_attrs({text.attrs().begin(), text.attrs().begin() + kept});
}

// The text with its entries added anew, in the order in which `add_entries` adds them.
template <typename AddEntries>
Speechtext rebuilt(const Speechtext& text, AddEntries add_entries) {
  Speechtext result(text.text());
  // Nothing sorts the entries afterwards, so add_entries has to go from low positions to high
  // ones.
  add_entries(result);
  return result;
}

template <typename Predicate>
void add_entries_if(Speechtext& result, const Speechtext& text, Predicate predicate) {
  for (const SpeechtextEntry& entry : text.attrs()) {
    if (predicate(*entry.attrs)) result.add_attrs(entry.position, *entry.attrs);
  }
}

bool is_no_mark(const SpeechtextAttrs& attrs) {
  return !attrs.is_mark();
}
bool is_no_break(const SpeechtextAttrs& attrs) {
  return !attrs.is_break();
}

// The text with `change` applied to a copy of all its attributes of one kind.
template <typename Attrs, typename Change>
Speechtext with_changed(const Speechtext& text, bool (SpeechtextAttrs::*is_kind)() const, Change change) {
  return rebuilt(text, [&](Speechtext& result) {
    for (const SpeechtextEntry& entry : text.attrs()) {
      if (((*entry.attrs).*is_kind)()) {
        // Works on a copy, since the entry may be shared with other texts.
        Attrs changed(static_cast<const Attrs&>(*entry.attrs));
        change(changed);
        result.add_attrs(entry.position, changed);
      } else {
        result.add_attrs(entry.position, *entry.attrs);
      }
    }
  });
}

// Serves one template. It keeps references to the occurrence and the options, which have to
// outlive it, and the nesting depth is shared by all the recursive calls of expand.
class Expander {
 public:
  Expander(const Occurrence& occurrence, const regexp::options& opts)
      : occurrence_(occurrence), opts_(opts) {}

  Speechtext expand(std::string_view replacement, const SpeechtextTextAttrs* attrs) {
    // The template itself is level 1, so 49 calls can be nested in one another and a 50th throws.
    // The limit bounds the recursion through evaluate.
    if (++nesting_ > max_nesting) fail("error in replacement string; \\{...\\} nested too deeply");
    Speechtext out;
    if (attrs) out += *attrs;
    while (!replacement.empty()) {
      // Without a backslash, find gives npos and the minimum makes all the rest a literal.
      const size_t backslash = std::min(replacement.find('\\'), replacement.size());
      append_literal(out, replacement.substr(0, backslash));
      replacement.remove_prefix(backslash);
      // An escape takes at least two characters, so the loop always gets nearer to the end.
      if (!replacement.empty()) replacement.remove_prefix(expand_escape(out, replacement));
    }
    --nesting_;
    return out;
  }

 private:
  // Appends what a backslash and the text behind it stand for. Their length.
  size_t expand_escape(Speechtext& out, std::string_view escape) {
    if (escape.size() == 1) fail_at_end();
    const char c = escape[1];
    switch (c) {
      case '{': {
        const size_t length = call_length(escape);
        // Cuts off the two characters at either end: \{raw:a\} has length 9, and the 5 characters
        // from index 2 are raw:a. The attributes pointer into out stays good, because out changes
        // only after evaluate has returned.
        append_piece(out, evaluate(escape.substr(2, length - 4), out.last_textattrs()), 0, std::string::npos);
        return length;
      }
      case '}':
        fail("error in replacement string; '\\}' without preceding '\\{'");
      case '\\':
        out += '\\';
        return 2;
      case 'x':
        return 2 + append_character(out, escape.substr(2), 2);
      case 'u':
        return 2 + append_character(out, escape.substr(2), 4);
      case 'U':
        return 2 + append_character(out, escape.substr(2), 8);
      default:
        if (!is_ascii_digit(c)) {
          fail(
              "unexpected character in replacement string; backslash must be followed by digit (or "
              "backslash)");
        }
        // Takes a single digit, so \12 is group 1 followed by a literal 2.
        append_group(out, c - '0');
        return 2;
    }
  }

  // The length of a call from its "\{" to the "\}" that belongs to it.
  static size_t call_length(std::string_view text) {
    int depth = 0;
    // Steps over the escaped character too, so in \\{ the second backslash does not open a call.
    // For \{a\{b\}c\} the depth goes 1, 2, 1, 0 and the length is 11.
    for (size_t i = 0; (i = text.find('\\', i)) != std::string_view::npos; i += 2) {
      if (i + 1 == text.size()) fail_at_end();
      if (text[i + 1] == '{') ++depth;
      if (text[i + 1] == '}' && --depth == 0) return i + 2;
    }
    fail("unexpected end of replacement string: '\\{' without '\\}'");
  }

  static size_t append_character(Speechtext& out, std::string_view digits, size_t count) {
    if (digits.size() < count) {
      fail("error in replacement string; wrong length of \\x, \\u or \\U sequence");
    }
    uint32_t value = 0;
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + count, value, 16);
    // All the digits have to be used: for \x4G the conversion succeeds but stops after the 4,
    // which only the comparison of the ends notices.
    if (error != std::errc() || end != digits.data() + count) {
      fail("unexpected character in replacement string; non-hexdigit found in \\x, \\u or \\U sequence");
    }
    const char16_t c = static_cast<char16_t>(value);
    std::string encoded;
    utf8_append(encoded, c);
    if (!is_valid_utf8(encoded)) fail("error encoding codepoint in replacement string");
    out += encoded;
    return count;
  }

  void append_group(Speechtext& out, int group) {
    // The count ends at the highest group that took part. If group 2 took part and group 1 did
    // not, the count is 3: \1 adds nothing, while \3 throws even if the pattern has a third group.
    if (group >= occurrence_.count) fail("invalid backslash reference in replacement string");
    const int start = occurrence_.offsets[2 * group];
    if (start >= 0) append_piece(out, occurrence_.subject, start, occurrence_.offsets[2 * group + 1] - start);
  }

  void append_literal(Speechtext& out, std::string_view text) {
    if (text.empty()) return;
    with_raw_flag(out, [&] { out += text; });
  }

  void append_piece(Speechtext& out, const Speechtext& piece, size_t position, size_t length) {
    // Compares before adding, as position + length would overflow for npos. In a piece of size 5,
    // position 2 gives the end 5 for npos and 4 for length 2.
    const size_t end = length > piece.size() - position ? piece.size() : position + length;
    // Has to come before the append, because it looks only at the marks at the end of out.
    drop_repeated_marks(out, marks_between(piece, position, end));
    if (length == 0) {
      out.append(piece, position, length);
    } else {
      with_raw_flag(out, [&] { out.append(piece, position, length); });
    }
  }

  // Appends under the text attributes in force, with the raw flag that the options ask for.
  template <typename Append>
  void with_raw_flag(Speechtext& out, Append append) {
    const SpeechtextTextAttrs* in_force = out.last_textattrs();
    // With no attributes in force there is nothing to carry the flag, and none are made up.
    if (!in_force || in_force->raw == opts_.raw) return append();
    // Keeps the old attributes alive: adding the changed ones at the same position can replace the
    // entry that in_force points to.
    const SharedAttrs before(*in_force);
    SpeechtextTextAttrs changed(*in_force);
    changed.raw = opts_.raw;
    out += changed;
    append();
    out += *before;
  }

  Speechtext evaluate(std::string_view text, const SpeechtextTextAttrs* attrs) {
    ReplacementCall call = parse_replacement_call(text);
    // Argument and parameter values are expanded before the name is looked at, so an error inside
    // them is thrown first, also for an unknown function.
    const Speechtext argument = expand(call.argument, attrs);
    expand_values(call.parameters, attrs);

    if (call.name == "break") return make_break(call, argument, attrs);
    if (call.name == "transcription") return transcribed(call, argument);
    if (call.name == "lowercase") return lowercase(argument);
    if (call.name == "uppercase") return uppercase(argument);
    if (call.name == "raw") {
      return with_changed<SpeechtextTextAttrs>(argument, &SpeechtextAttrs::is_textattrs,
                                               [](SpeechtextTextAttrs& changed) { changed.raw = true; });
    }
    if (call.name == "marks-invisible") {
      return with_changed<SpeechtextMark>(argument, &SpeechtextAttrs::is_mark,
                                          [](SpeechtextMark& mark) { mark.invisible = true; });
    }
    return rebuilt(argument, [&](Speechtext& result) {
      const auto move_marks_to = [&](uint32_t position) {
        for (const SpeechtextEntry& entry : argument.attrs()) {
          if (entry.attrs->is_mark()) result.add_attrs(position, *entry.attrs);
        }
      };
      if (call.name == "marks-first") {
        // Marks go in before the other entries here and after them in marks-last, which keeps the
        // positions in order. In a text of size 2, a mark at 1 moves to 0 or to 2.
        move_marks_to(0);
        add_entries_if(result, argument, is_no_mark);
      } else if (call.name == "marks-last") {
        add_entries_if(result, argument, is_no_mark);
        move_marks_to(static_cast<uint32_t>(argument.size()));
      } else if (call.name == "no-breaks") {
        add_entries_if(result, argument, is_no_break);
      } else if (call.name == "no-marks") {
        add_entries_if(result, argument, is_no_mark);
      } else {
        fail("error in replacement string; unknown function in \\{...\\} subexpression");
      }
    });
  }

  void expand_values(std::map<std::string, std::string>& parameters, const SpeechtextTextAttrs* attrs) {
    for (auto& [name, value] : parameters) value = expand(value, attrs).text();
  }

  Speechtext make_break(ReplacementCall& call, const Speechtext& argument, const SpeechtextTextAttrs* attrs) {
    // The older form has its parameters in the argument, as in \{break:time=500ms\}. That text was
    // expanded already and is not expanded again.
    if (call.parameters.empty()) call.parameters = parse_legacy_parameters(argument.text());
    SpeechtextBreak pause;
    for (auto& [name, value] : call.parameters) {
      if (name == "strength") {
        pause.strength = value;
      } else if (name == "time") {
        pause.time = value;
      } else {
        fail("error in replacement string; invalid parameter given in \\{break\\}");
      }
    }
    Speechtext result;
    if (attrs) result += *attrs;
    // The result has no text of its own; that of the argument is dropped.
    return result + pause;
  }

  static Speechtext transcribed(ReplacementCall& call, const Speechtext& argument) {
    SpeechtextTranscription transcription{SpeechtextTranscription::from_rule, "", "", ""};
    for (auto& [name, value] : call.parameters) {
      if (name == "alphabet") {
        transcription.alphabet = value;
      } else if (name == "ph") {
        transcription.ph = value;
      } else if (name == "vx_phattrs") {
        transcription.phattrs = value;
      } else {
        fail("error in replacement string; invalid parameter given in \\{transcription\\}");
      }
    }
    // Tested after the expansion, so a ph that consists of a reference to an empty group throws as
    // well.
    if (transcription.ph.empty()) {
      fail("error in replacement string; parameter ph missing or empty in \\{transcription\\}");
    }
    return with_changed<SpeechtextTextAttrs>(
        argument, &SpeechtextAttrs::is_textattrs,
        [&](SpeechtextTextAttrs& changed) { changed.transcription = transcription; });
  }

  const Occurrence& occurrence_;
  const regexp::options& opts_;
  int nesting_ = 0;
};

}  // namespace

Speechtext expand_replacement(std::string_view replacement, const Occurrence& occurrence,
                              const SpeechtextTextAttrs* attrs, const regexp::options& opts) {
  return Expander(occurrence, opts).expand(replacement, attrs);
}

}  // namespace vxtts
