/*
 * Works out from a pattern which strings a text must hold for the pattern to occur, so that
 * hopeless searches can be skipped. PatternReader walks the pattern by recursive descent and
 * describes each piece as a Part; Sequence joins neighbouring Parts into longer strings and keeps
 * the rarest set. PatternFilter turns the final set into bit numbers, and TextSketch sets bits by
 * the same functions for a text. Errors may go one way only: whatever is not understood has to
 * count as unknown, because a string wrongly taken as required would hide real occurrences.
 */
#include "util/patternfilter.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <optional>

#include "util/characters.h"

namespace vxtts::regexp {
namespace {

using Strings = std::vector<std::string>;

constexpr size_t max_strings = 256;  // such as the names of all units
constexpr size_t max_products = 32;  // of alternatives that follow each other
constexpr size_t max_length = 24;
constexpr size_t max_members = 16;  // of a class that is worth telling apart
// Pairs take the bits 0 to 1023, and single bytes the 256 bits behind them.
constexpr uint16_t pair_bits = 1024;

constexpr bool is_ascii_letter(char c) {
  return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
}

// Letters count alike in either case, and all digits too: rules ask for any.
constexpr char fold(char c) {
  // Has to treat pattern and text alike, or their bits would not meet. Bytes beyond ASCII stay as
  // they are.
  return c >= 'A' && c <= 'Z' ? c + ('a' - 'A') : is_ascii_digit(c) ? '0' : c;
}

// How many of all sentences hold one of the strings, very roughly; 1 and more for a useless set.
double share_of_sentences(const Strings& strings) {
  const auto share_of = [](const std::string& s) {
    if (s.size() > 1) return s.size() == 2 ? 0.15 : s.size() == 3 ? 0.05 : 0.004;
    if (s.empty() || std::string_view(" .,").find(s[0]) != std::string_view::npos || is_ascii_letter(s[0]))
      return 1.0;
    return s[0] == '0' ? 0.4 : 0.1;
  };
  double share = strings.empty() ? 1 : 0;
  // Shares add up, as any one of the strings will do: {"km", "kg"} gives 0.3 and beats {"0"} with
  // 0.4.
  for (const std::string& s : strings) share += share_of(s);
  return share;
}

// An unknown set counts as 1, so a useful set replaces it; on a tie `a` stays. The result refers
// to an argument and lives no longer than that.
const Strings& rarer(const Strings& a, const Strings& b) {
  return share_of_sentences(b) < share_of_sentences(a) ? b : a;
}

// What is known about the text that a part of a pattern matches.
struct Part {
  // Nothing is known.
  Part() = default;
  explicit Part(Strings strings, bool is_complete = true)
      : strings(std::move(strings)), is_complete(is_complete) {}
  // Matches the empty text, which is known and leaves neighbours joined, unlike a default Part,
  // which breaks the run.
  static Part nothing() { return Part({""}); }

  Strings strings;           // one of them is in it; none if unknown
  bool is_complete = false;  // it is just one of them
  Strings around;            // one of them is somewhere in the whole text; none if unknown
};

// Collects the Parts of one sequence. For "ab\d+kg" the run grows to "ab", ends at the repeated
// digit, and starts again as "kg"; since all of these must occur, keeping the rarest is enough.
class Sequence {
 public:
  void add(const Part& part) {
    rarest_ = rarer(rarest_, part.around);
    if (part.is_complete) {
      if (extend(part.strings)) return;
      // The product would be too large. Both sides are still required, so the old run becomes a
      // candidate and the new strings start the next run.
      end_run();
      run_ = part.strings;
    } else {
      end_run();
      rarest_ = rarer(rarest_, part.strings);
    }
  }

  Part finish() {
    Part part(run_, is_complete_);
    if (is_complete_) {
      // Kept apart from the strings, which may still be joined to what follows; a look-ahead's
      // text must not be. "a(?=bc)" gives the strings {"a"} and around {"bc"}.
      part.around = rarest_;
    } else {
      part.strings = rarer(rarest_, run_);
    }
    return part;
  }

 private:
  bool extend(const Strings& next) {
    if (run_.size() * next.size() > max_products) return false;
    const auto length = [](const Strings& strings) {
      size_t longest = 0;
      for (const std::string& s : strings) longest = std::max(longest, s.size());
      return longest;
    };
    if (length(run_) + length(next) > max_length) return false;
    if (next.size() == 1) {
      for (std::string& s : run_) s += next[0];
      return true;
    }
    Strings extended;
    extended.reserve(run_.size() * next.size());
    for (const std::string& a : run_) {
      for (const std::string& b : next) extended.push_back(a + b);
    }
    run_ = std::move(extended);
    return true;
  }

  void end_run() {
    rarest_ = rarer(rarest_, run_);
    run_ = {""};
    is_complete_ = false;
  }

  Strings run_{""};  // what the parts since the last unknown one match
  Strings rarest_;
  bool is_complete_ = true;
};

// Reads patterns that are known to compile. Gives up (`failed`) at what it does not know.
class PatternReader {
 public:
  // Also hits a "(?" that is escaped or inside a class. That does no harm, as both flags only make
  // the reader claim less.
  PatternReader(std::string_view pattern, bool caseless) : rest_(pattern), caseless_(caseless) {
    // Options can begin anywhere, and end too; it is enough to know that there are some.
    for (size_t i = 0; (i = pattern.find("(?", i)) != std::string_view::npos; i += 2) {
      const std::string_view options = pattern.substr(i + 2);
      const std::string_view letters = options.substr(0, options.find_first_not_of("imsxJUX-"));
      if (letters.find('i') != std::string_view::npos) caseless_ = true;
      // Under this option white space and comments in the pattern match nothing, but would be read
      // here as characters.
      if (letters.find('x') != std::string_view::npos) failed_ = true;
    }
  }

  std::optional<Strings> read() {
    const Part part = alternatives();
    // Text left over means that the walk stopped early, such as at a ")" without a group.
    if (failed_ || !rest_.empty()) return std::nullopt;
    return rarer(part.strings, part.around);
  }

 private:
  bool take(std::string_view text) {
    if (rest_.substr(0, text.size()) != text) return false;
    rest_.remove_prefix(text.size());
    return true;
  }

  Part fail() {
    failed_ = true;
    // An empty rest ends the loops of all callers, so they need not check for failure themselves.
    rest_ = {};
    return {};
  }

  bool at_end_of_sequence() const { return rest_.empty() || rest_[0] == '|' || rest_[0] == ')'; }

  Part alternatives() {
    Part all = sequence();
    while (take("|")) {
      const Part next = sequence();
      const bool known = !all.strings.empty() && !next.strings.empty() &&
                         all.strings.size() + next.strings.size() <= max_strings;
      if (!known) {
        // One unknown branch spoils the whole set, because a match may take just that branch. The
        // loop goes on only to consume the other branches.
        all = Part();
        continue;
      }
      all.strings.insert(all.strings.end(), next.strings.begin(), next.strings.end());
      all.is_complete = all.is_complete && next.is_complete;
      // What one branch sees around it need not hold when another one matches.
      all.around.clear();
    }
    return all;
  }

  Part sequence() {
    Sequence parts;
    while (!at_end_of_sequence()) {
      const Part part = quantified(atom());
      parts.add(part);
    }
    return parts.finish();
  }

  Part quantified(Part part) {
    size_t least = 1;
    bool at_most_once = true;
    if (take("?")) {
      least = 0;
    } else if (take("*")) {
      least = 0;
      at_most_once = false;
    } else if (take("+")) {
      at_most_once = false;
    } else if (const size_t length = counted_quantifier()) {
      // Looks for a digit other than 0 in the lower bound: "{3,5}" has one before the comma,
      // "{0,5}" does not. Must happen before the quantifier is removed.
      least = rest_.find_first_of("123456789") < rest_.find_first_of(",}") ? 1 : 0;
      at_most_once = false;
      rest_.remove_prefix(length);
    } else {
      return part;
    }
    // A lazy or possessive suffix changes which match is found, not what it must contain.
    if (!take("?")) take("+");
    if (least == 0) {
      if (!at_most_once || !part.is_complete) return {};
      // An optional part adds the empty string as a choice: "s?" becomes {"s", ""} and can still
      // be joined to its neighbours.
      part.strings.emplace_back();
      part.around.clear();
      return part;
    }
    // "a+" surely holds "a" but may be longer, so nothing can be joined to it.
    part.is_complete = false;
    return part;
  }

  // The length of "{3}", "{3,}" or "{3,5}"; 0 for other text, which stands for itself.
  size_t counted_quantifier() const {
    if (rest_.empty() || rest_[0] != '{') return 0;
    size_t i = 1;
    const auto skip_digits = [&] {
      const size_t start = i;
      while (i < rest_.size() && is_ascii_digit(rest_[i])) ++i;
      return i > start;
    };
    if (!skip_digits()) return 0;
    if (i < rest_.size() && rest_[i] == ',') {
      ++i;
      skip_digits();
    }
    return i < rest_.size() && rest_[i] == '}' ? i + 1 : 0;
  }

  Part atom() {
    if (take("(")) return group();
    if (take("[")) return character_class();
    if (take("\\")) return escape();
    if (take(".")) return {};
    if (take("^") || take("$")) return Part::nothing();
    return character();
  }

  Part group() {
    if (!rest_.empty() && rest_[0] == '*') return fail();
    if (!take("?")) return end_of_group(alternatives());
    if (take(":") || take(">") || take("|")) return end_of_group(alternatives());
    if (take("=") || take("<=")) {
      Part seen = end_of_group(alternatives());
      Part part = Part::nothing();
      // Look-around text must be in the subject but is not part of the match, so it goes into
      // `around` and the Part itself matches nothing.
      part.around = rarer(seen.strings, seen.around);
      return part;
    }
    if (take("!") || take("<!")) {
      // The contents are read only to get to the closing parenthesis; what must not be there says
      // nothing about what is.
      end_of_group(alternatives());
      return Part::nothing();
    }
    const size_t options = std::min(rest_.find_first_not_of("imsJUX-"), rest_.size());
    rest_.remove_prefix(options);
    if (options > 0 && take(")")) return Part::nothing();
    if (options > 0 && take(":")) return end_of_group(alternatives());
    // Named groups, conditions and recursion end up here.
    return fail();
  }

  // The argument is evaluated first, so the contents are already consumed when ")" is looked for.
  Part end_of_group(Part part) { return take(")") ? part : fail(); }

  // Takes a lead byte with its continuation bytes. The rest must not be empty.
  std::string_view take_character() {
    size_t length = 1;
    while (length < rest_.size() && (rest_[length] & 0xC0) == 0x80) ++length;
    const std::string_view bytes = rest_.substr(0, length);
    rest_.remove_prefix(length);
    return bytes;
  }

  // A character that stands for itself.
  Part character() {
    const std::string_view bytes = take_character();
    if (bytes.size() == 1) return Part({std::string(1, fold(bytes[0]))});
    // The other case may have other bytes.
    return caseless_ ? Part() : Part({std::string(bytes)});
  }

  // A character by its number, behind "\x".
  std::optional<uint32_t> hexadecimal() {
    const bool braces = take("{");
    const size_t length = std::min(braces ? rest_.find('}') : size_t{2}, rest_.size());
    uint32_t value = 0;
    // Stops at the first character that is no hexadecimal digit; with no digit at all the value
    // stays 0.
    const char* const end = std::from_chars(rest_.data(), rest_.data() + length, value, 16).ptr;
    rest_.remove_prefix(end - rest_.data());
    if (braces && !take("}")) return std::nullopt;
    return value;
  }

  // The character of an escape that means one.
  std::optional<uint32_t> escaped_character() {
    if (rest_.empty()) return std::nullopt;
    if (take("x")) return hexadecimal();
    const char c = rest_[0];
    const char* const names = "aefnrt";
    if (const char* name = c ? std::char_traits<char>::find(names, 6, c) : nullptr) {
      rest_.remove_prefix(1);
      return "\a\x1B\f\n\r\t"[name - names];
    }
    // Other letters and digits have special meanings, so they make the reader give up. Callers
    // deal with bytes beyond ASCII beforehand.
    if (is_ascii_digit(c) || is_ascii_letter(c)) return std::nullopt;
    rest_.remove_prefix(1);
    return c;
  }

  Part escape() {
    if (rest_.empty()) return fail();
    const char c = rest_[0];
    if (std::string_view("bBAzZGK").find(c) != std::string_view::npos) {
      rest_.remove_prefix(1);
      return Part::nothing();
    }
    if (std::string_view("DsSwWhHvVRX").find(c) != std::string_view::npos) {
      rest_.remove_prefix(1);
      return {};
    }
    // Enough because fold() makes every ASCII digit '0'. PCRE matches other digits here only with
    // PCRE_UCP, and Pattern builds no filter for that option.
    if (take("d")) return Part({"0"});
    if (c >= '1' && c <= '9') {
      rest_.remove_prefix(1);
      // A second digit could make it a back reference or an octal number.
      return !rest_.empty() && is_ascii_digit(rest_[0]) ? fail() : Part();
    }
    if (c & 0x80) return character();
    const std::optional<uint32_t> number = escaped_character();
    if (!number) return fail();
    return *number > 0x7F ? Part() : Part({std::string(1, fold(static_cast<char>(*number)))});
  }

  Part character_class() {
    bool known = !take("^");
    std::string ascii;
    const auto add = [&ascii](char c) {
      if (ascii.find(fold(c)) == std::string::npos) ascii += fold(c);
    };
    Strings strings;
    // A "]" in first place is a member and does not close the class.
    for (bool first = true; first || !take("]"); first = false) {
      if (rest_.size() < 2) return fail();
      if (rest_[0] == '[' && std::string_view(":.=").find(rest_[1]) != std::string_view::npos) return fail();
      if (!known) {
        // Once the class is unknown, only its end matters. An escape is skipped as two bytes so
        // that "\]" does not end it.
        rest_.remove_prefix(rest_[0] == '\\' ? 2 : 1);
        continue;
      }
      if (rest_[0] == '\\' && std::string_view("dDsSwWhHvV").find(rest_[1]) != std::string_view::npos) {
        if (rest_[1] == 'd') {
          add('0');
        } else {
          known = false;
        }
        rest_.remove_prefix(2);
        continue;
      }
      const std::optional<std::string_view> from = class_character();
      if (!from) return fail();
      // A hyphen right before "]" stands for itself.
      if (rest_.size() > 1 && rest_[0] == '-' && rest_[1] != ']') {
        rest_.remove_prefix(1);
        const std::optional<std::string_view> to = class_character();
        if (!to) return fail();
        // "[0-9]" spans 9 and folds into the single member '0'; "[a-z]" spans 25 and is given up
        // as unknown.
        if (from->size() != 1 || to->size() != 1 || to->front() - from->front() > int{max_members}) {
          known = false;
        } else {
          for (int c = from->front(); c <= to->front(); ++c) add(static_cast<char>(c));
        }
      } else if (from->size() == 1) {
        add(from->front());
      } else if (!from->empty() && !caseless_ && strings.size() < max_members) {
        strings.emplace_back(*from);
      } else {
        known = false;
      }
    }
    if (!known || ascii.size() + strings.size() > max_members) return {};
    for (const char c : ascii) strings.emplace_back(1, c);
    return Part(std::move(strings));
  }

  // The bytes of a member; none when it is given by a number beyond ASCII.
  std::optional<std::string_view> class_character() {
    // Static, because the returned view of an escaped character must outlive the call.
    static constexpr auto ascii = [] {
      std::array<char, 128> all{};
      for (size_t c = 0; c < all.size(); ++c) all[c] = static_cast<char>(c);
      return all;
    }();
    if (!take("\\") || (rest_[0] & 0x80)) return take_character();
    const std::optional<uint32_t> number = escaped_character();
    if (!number) return std::nullopt;
    return *number < ascii.size() ? std::string_view(&ascii[*number], 1) : std::string_view();
  }

  std::string_view rest_;
  bool caseless_;
  bool failed_ = false;
};

}  // namespace

uint16_t TextSketch::byte_bit(char c) {
  // The cast keeps bytes from 0x80 up from becoming negative offsets.
  return pair_bits + static_cast<unsigned char>(fold(c));
}

uint16_t TextSketch::pair_bit(char first, char second) {
  const uint32_t pair =
      static_cast<unsigned char>(fold(first)) << 8 | static_cast<unsigned char>(fold(second));
  // The shift leaves the top ten bits, 0 to 1023. Pairs that share a bit can only let a useless
  // search through.
  return static_cast<uint16_t>(pair * 0x9E3779B1u >> 22);
}

TextSketch::TextSketch(std::string_view text) {
  if (text.empty()) return;
  set(byte_bit(text[0]));
  for (size_t i = 1; i < text.size(); ++i) {
    set(byte_bit(text[i]));
    set(pair_bit(text[i - 1], text[i]));
  }
  // U+017F and U+212A are other cases of letters of ASCII.
  if (text.find("\xC5\xBF") != std::string_view::npos ||
      text.find("\xE2\x84\xAA") != std::string_view::npos) {
    // With all bits set, no pattern is ruled out for this text.
    words_.fill(~uint64_t{0});
  }
}

PatternFilter::PatternFilter(std::string_view pattern, bool caseless) {
  const std::optional<Strings> strings = PatternReader(pattern, caseless).read();
  // Leaves pieces_ empty. As an empty string counts as 1, the strings used below have at least one
  // byte.
  if (!strings || share_of_sentences(*strings) >= 1) return;
  for (const std::string& s : *strings) {
    Piece piece;
    for (size_t i = 0; i < piece.size(); ++i) {
      // Four pairs, spread over the text.
      const size_t at = s.size() < 2 ? 0 : i * (s.size() - 2) / (piece.size() - 1);
      // For 10 bytes the pairs begin at 0, 2, 5 and 8, so the last one ends the string. Shorter
      // strings repeat bits, and a single byte gives the same bit each time.
      piece[i] = s.size() < 2 ? TextSketch::byte_bit(s[0]) : TextSketch::pair_bit(s[at], s[at + 1]);
    }
    pieces_.push_back(piece);
  }
}

}  // namespace vxtts::regexp
