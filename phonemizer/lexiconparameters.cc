/*
 * Reads the parameters of a lexicon entry, items such as "func:y" or "lang(pt2):en" between white
 * space, and applies them to the entry's phonemes and flags. parse_lexicon_parameters cuts off one
 * item at a time and gives it to Reader, which takes it apart and acts on its name. Where phonemes
 * are to be marked, Selection works out their indexes. Reading stops at the first item with an
 * error, but what earlier items changed stays changed.
 */
#include "phonemizer/lexiconparameters.h"

#include <algorithm>
#include <charconv>
#include <cstdio>

#include "phonemizer/lexiconentry.h"
#include "util/stringutil.h"
#include "util/textencoding.h"

namespace vxtts {
namespace {

// As the largest size_t it needs no special case when parts are compared with a range's end; for
// phoneme numbers it's replaced by their count.
constexpr size_t last = static_cast<size_t>(-1);

// Cuts the text up to the next white space off `rest`. Empty at the end.
std::string_view take_item(std::string_view& rest) {
  const char* position = rest.data();
  const char* const end = position + rest.size();
  const char* start = end;
  while (position != end) {
    // Decoding moves `position` past the character, so its beginning is kept for the item's
    // bounds. `start` equals `end` until the first character that isn't blank.
    const char* const character = position;
    const bool is_blank = is_space(utf8_decode(position, end));
    if (start == end) {
      if (!is_blank) start = character;
    } else if (is_blank) {
      rest = std::string_view(position, end - position);
      return {start, static_cast<size_t>(character - start)};
    }
  }
  rest = {};
  return {start, static_cast<size_t>(end - start)};
}

// Leaves the text as it is when the prefix doesn't match, so tests can follow one another on the
// same item.
bool take_prefix(std::string_view& text, std::string_view prefix) {
  if (!starts_with(text, prefix)) return false;
  text.remove_prefix(prefix.size());
  return true;
}

// Counted from 1; 0 for a wrong one.
struct Range {
  size_t first;
  size_t end;  // the last one, or `last`
};

// "2", "2-4" or "2-end".
Range read_range(std::string_view text) {
  const auto number = [](std::string_view digits) {
    // Negative numbers become 0, which the callers refuse because they count from 1.
    return static_cast<size_t>(std::max(to_int(digits), 0));
  };
  const size_t dash = text.find('-');
  const size_t first = number(text.substr(0, dash));
  if (dash == std::string_view::npos) return {first, first};
  const std::string_view end = text.substr(dash + 1);
  return {first, end == "end" ? last : number(end)};
}

// Items act from left to right on a selection that starts out empty, so a later one overrides an
// earlier one: "all,-2" on four phonemes leaves the indexes 0, 2 and 3, and "-2" alone selects
// nothing. The phonemes are held by reference and must outlive the object.
class Selection {
 public:
  explicit Selection(const PhonemeList& phonemes) : phonemes_(phonemes), selected_(phonemes.size()) {}

  // Answers what is wrong, or null.
  const char* apply(std::string_view item) {
    const bool value = !take_prefix(item, "-");
    if (item.empty() || item == "none") return nullptr;
    if (item == "all") {
      std::fill(selected_.begin(), selected_.end(), value);
    } else if (item == "end") {
      if (phonemes_.empty()) return "There is no final phoneme to select with end";
      selected_.back() = value;
    } else if (item == "ptend") {
      // "ptend" has to be handled before the prefix "pt", which would pass "end" on as a range.
      if (phonemes_.empty()) return "There is no final part to select with ptend";
      const size_t count = parts();
      set_parts({count, count}, value);
    } else if (take_prefix(item, "pt")) {
      const Range range = read_range(item);
      if (range.first < 1 || range.end < range.first) return "Invalid pt range in selection";
      if (range.end != last && range.end > parts()) return "Selected word part number out of range";
      set_parts(range, value);
    } else if (is_ascii_digit(item.front())) {
      Range range = read_range(item);
      // With five phonemes, "3-end" becomes 3 to 5. The check that follows keeps the fill inside
      // the vector.
      if (range.end == last) range.end = phonemes_.size();
      if (range.first < 1 || range.end < range.first || range.end > phonemes_.size())
        return "Invalid phoneme number in selection";
      // Counting from 1 with an inclusive end becomes a half-open range from 0: "2-4" fills the
      // indexes 1, 2 and 3.
      std::fill(selected_.begin() + range.first - 1, selected_.begin() + range.end, value);
    } else {
      return "Garbage in lexicon entry phoneme selection";
    }
    return nullptr;
  }

  std::vector<size_t> indexes() const {
    std::vector<size_t> result;
    for (size_t i = 0; i < selected_.size(); ++i) {
      if (selected_[i]) result.push_back(i);
    }
    return result;
  }

 private:
  // Boundaries separate parts, so there is one part more than boundaries, and an entry without
  // phonemes still has one.
  size_t parts() const {
    return 1 + std::count_if(phonemes_.begin(), phonemes_.end(),
                             [](const PhonemeRecord& phoneme) { return phoneme.id == part_boundary; });
  }

  // The boundaries themselves are left as they were. In a phoneme, a boundary and two more
  // phonemes, "pt2" sets the indexes 2 and 3.
  void set_parts(Range range, bool value) {
    size_t part = 1;
    for (size_t i = 0; i < phonemes_.size(); ++i) {
      if (phonemes_[i].id == part_boundary) {
        ++part;
      } else if (part >= range.first && part <= range.end) {
        selected_[i] = value;
      }
    }
  }

  const PhonemeList& phonemes_;
  std::vector<bool> selected_;
};

// The views point into the item that is being read and are valid only as long as its text. Without
// parentheses the selection covers all phonemes.
struct Parameter {
  std::string_view name;
  std::string_view selection = "all";
  std::string_view value;
};

// Changes the caller's phonemes and flags in place. Without a source line, alpha, freq and part
// are accepted but have no effect, and an item of tags is a syntax error.
class Reader {
 public:
  Reader(std::string_view language, PhonemeList& phonemes, uint32_t& flags, SourceLineParameters* source_line)
      : language_(language), phonemes_(phonemes), flags_(flags), source_line_(source_line) {}

  std::string read(std::string_view item) {
    // "//" is too short to count as tags and ends as a syntax error. Of several items with tags
    // the last one stays.
    if (source_line_ && item.size() > 2 && item.front() == '/' && item.back() == '/') {
      source_line_->tags = item;
      return "";
    }
    const size_t colon = item.find(':');
    if (colon == std::string_view::npos) return "Syntax error";
    if (colon == 0) return "Parameter name missing before ':'";
    Parameter parameter;
    parameter.name = item.substr(0, colon);
    parameter.value = item.substr(colon + 1);
    if (parameter.name.back() == ')') {
      const size_t open = parameter.name.find('(');
      if (open == std::string_view::npos) return "Incomplete parenthesis";
      // The length leaves out both parentheses. In "lang(pt2):en" the colon is at 9 and the
      // parenthesis at 4, so 3 characters from 5 on give "pt2".
      parameter.selection = parameter.name.substr(open + 1, colon - open - 2);
      parameter.name = parameter.name.substr(0, open);
    }
    return apply(parameter);
  }

 private:
  std::string apply(const Parameter& parameter) {
    const auto& [name, selection, value] = parameter;
    if (name == "alpha") {
      if (source_line_ && !value.empty() && value != "0") source_line_->parts.emplace_back(name);
    } else if (name == "freq") {
      if (source_line_ && !read_frequency(value)) return "Unexpected character in freq:";
    } else if (name == "func") {
      if (value != "y" && value != "n") return "Parameter func: expects value y or n";
      flags_ = value == "y" ? flags_ | LexiconEntry::function_word : flags_ & ~LexiconEntry::function_word;
    } else if (name == "lang") {
      if (value.empty()) return "Parameter lang: expects language name";
      // A language also covers its regional forms: for an entry in "en_US" the value "en" isn't
      // foreign, but for one in "en" the value "en_US" is.
      const bool is_foreign = value != language_ && !starts_with(language_, std::string(value) + "_");
      // `value` is a structured binding, which lambdas can't capture by name before C++20, hence
      // the copy under another name.
      return mark(name, selection, [&, language = value](PhonemeRecord& phoneme) {
        phoneme.text = language;
        phoneme.flags = is_foreign ? phoneme.flags | phoneme_foreign : phoneme.flags & ~phoneme_foreign;
      });
    } else if (name == "part") {
      if (source_line_) {
        for (std::string& part : split_at(',', value))
          if (!part.empty()) source_line_->parts.push_back(std::move(part));
      }
    } else if (name == "spell") {
      // For spell and phmap the selection is the value, not what stands in parentheses. An empty
      // value marks nothing here, while phmap refuses it.
      return mark(name, value, [](PhonemeRecord& phoneme) { phoneme.flags |= phoneme_spelled_out; });
    } else if (name == "phmap") {
      if (value.empty()) return "Parameter phmap: expects phoneme range";
      return mark(name, value, [](PhonemeRecord& phoneme) { phoneme.flags |= phoneme_remap; });
    } else {
      return "Unexpected parameter \"" + std::string(name) + "\"";
    }
    return "";
  }

  bool read_frequency(std::string_view value) {
    source_line_->frequency = 0;
    const char* const end = value.data() + value.size();
    // The number must take up the whole value: "12x" and "-5" are refused. An empty value leaves
    // the frequency at 0.
    return value.empty() || std::from_chars(value.data(), end, source_line_->frequency).ptr == end;
  }

  template <typename Mark>
  std::string mark(std::string_view name, std::string_view selection, Mark mark) {
    // The selection is complete before the first phoneme is marked, so an invalid one changes
    // none. Boundaries may be selected, as with "all", but are passed over.
    const auto selected = parse_phoneme_selection(phonemes_, selection);
    if (!selected) return "Invalid selection in parameter '" + std::string(name) + "'";
    for (const size_t i : *selected) {
      if (!is_boundary(phonemes_[i].id)) mark(phonemes_[i]);
    }
    return "";
  }

  std::string_view language_;
  PhonemeList& phonemes_;
  uint32_t& flags_;
  SourceLineParameters* source_line_;
};

}  // namespace

// Parameters take effect in the order of the text, so of two lang items for the same phoneme the
// later one decides.
std::string parse_lexicon_parameters(std::string_view text, std::string_view language, PhonemeList& phonemes,
                                     uint32_t& flags, SourceLineParameters* source_line) {
  Reader reader(language, phonemes, flags, source_line);
  for (std::string_view item = take_item(text); !item.empty(); item = take_item(text)) {
    const std::string error = reader.read(item);
    if (!error.empty()) return error;
  }
  return "";
}

// The indexes count from 0, ascend and don't repeat, even when items overlap. A wrong item
// discards the whole selection, and the reason goes to the standard error stream.
std::optional<std::vector<size_t>> parse_phoneme_selection(const PhonemeList& phonemes,
                                                           std::string_view text) {
  Selection selection(phonemes);
  for (const std::string& item : split_at(',', text)) {
    if (const char* const error = selection.apply(item)) {
      std::fprintf(stderr, "%s\n", error);
      return std::nullopt;
    }
  }
  return selection.indexes();
}

}  // namespace vxtts
