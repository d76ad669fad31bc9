// The files of user lexicons.
#include <cerrno>
#include <cstdio>

#include "phonemizer/userlexicon.h"
#include "util/platform.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// All codes are negative, since user_lexicon_error_text reads 0 and above as "No error". That
// function repeats the numbers as literals, so both places must change together.
enum Error {
  out_of_memory = -10,
  too_many_open_files = -11,
  incompatible_version = -21,
  field_too_long = -23,
  entry_format = -24,
  metadata = -25,
  file_open = -30,
  file_read = -31,
  access_denied = -32,
};

constexpr int format_version = 1;
constexpr size_t longest_type = 98;
constexpr size_t longest_field = 998;

// Needs errno from the call that just failed; causes without a code of their own become the
// caller's general one.
int system_error(int otherwise) {
  switch (errno) {
    case ENOMEM:
      return out_of_memory;
    case EACCES:
      return access_denied;
    case EMFILE:
    case ENFILE:
      return too_many_open_files;
    default:
      return otherwise;
  }
}

std::string read_file(const std::string& path) {
  // Cleared so that a value left by an earlier call can't be taken for the cause of a failure
  // here.
  errno = 0;
  const File file = open_file(path, "rb");
  if (!file) throw system_error(file_open);
  std::string content;
  char buffer[16384];
  while (const size_t count = std::fread(buffer, 1, sizeof buffer, file.get())) content.append(buffer, count);
  // fread returns 0 at the end of the file as well as on an error; ferror tells them apart.
  if (std::ferror(file.get())) throw system_error(file_read);
  return content;
}

bool is_rule_file(const std::string& content) {
  if (content.empty() || content[0] == '#' || content[0] == ';') return true;
  // A type letter alone proves nothing, since a word list may begin with "a" or "x" too, so a
  // number must follow it. Nine characters are enough for a priority, and nine digits still fit a
  // 32-bit int.
  return std::string_view("AERXaerx").find(content[0]) != std::string_view::npos &&
         to_int(std::string_view(content).substr(1, 9)) != -1;
}

// "##FORMAT:1##" without the blanks behind it; empty for any other line.
std::string_view header(std::string_view line) {
  while (!line.empty() && std::string_view(" \t\r").find(line.back()) != std::string_view::npos) {
    line.remove_suffix(1);
  }
  // Six characters are the two marks and at least two between them, so check_header may read
  // line[2] and line[3]. A third '#' makes the line an ordinary comment.
  const bool is_header =
      line.size() >= 6 && starts_with(line, "##") && line[2] != '#' && ends_with(line, "##");
  return is_header ? line : std::string_view();
}

int check_header(std::string_view line, bool after_rules) {
  constexpr std::string_view format = "##FORMAT:";
  // A header is an error once a rule has been read, even one that would be fine at the top.
  if (after_rules) return metadata;
  if (starts_with(line, format)) {
    return to_int(line.substr(format.size())) == format_version ? 0 : incompatible_version;
  }
  // Headers that begin "##X-" or "##x-" are accepted and otherwise ignored; other unknown ones are
  // errors.
  return (line[2] == 'X' || line[2] == 'x') && line[3] == '-' ? 0 : metadata;
}

UserLexiconRule read_rule(std::string_view line) {
  const size_t first = line.find('\t');
  // Without a tab, find gives npos and min takes the whole line instead. The length is tested
  // before the missing tab, so a line of 99 characters without one is too long rather than badly
  // formed.
  if (std::min(first, line.size()) > longest_type) throw Error(field_too_long);
  if (first == std::string_view::npos) throw Error(entry_format);
  const size_t second = line.find('\t', first + 1);
  // With the first tab at 4 and no second one in a line of 10 characters, the pattern counts as 10
  // - 4 - 1 = 5 long.
  if (std::min(second, line.size()) - first - 1 > longest_field) throw Error(field_too_long);
  if (second == std::string_view::npos) throw Error(entry_format);
  // Further tabs stay in the replacement, as no third one is looked for.
  std::string_view replacement = line.substr(second + 1);
  if (replacement.size() > longest_field) throw Error(field_too_long);
  // Lines are cut at '\n', so a file with "\r\n" line ends leaves the '\r' here.
  if (!replacement.empty() && replacement.back() == '\r') replacement.remove_suffix(1);
  return {std::string(line.substr(0, first)), std::string(line.substr(first + 1, second - first - 1)),
          std::string(replacement)};
}

UserLexicon read_rules(std::string_view content) {
  UserLexicon lexicon;
  int header_error = 0;  // counts only when no rule has an error
  while (!content.empty()) {
    const size_t end = std::min(content.find('\n'), content.size());
    const std::string_view line = content.substr(0, end);
    // Steps over the '\n' too. The last line may have none, and remove_prefix must not go beyond
    // the end.
    content.remove_prefix(std::min(end + 1, content.size()));
    if (line.empty() || line == "\r") continue;
    if (line[0] != '#' && line[0] != ';') {
      lexicon.rules.push_back(read_rule(line));
      continue;
    }
    if (starts_with(line, "##") && line.size() > longest_type) throw Error(field_too_long);
    const std::string_view head = header(line);
    // The first header error is kept while reading goes on, so that a faulty rule further down is
    // reported instead.
    if (!head.empty() && !header_error) header_error = check_header(head, !lexicon.rules.empty());
  }
  if (header_error) throw Error(header_error);
  return lexicon;
}

// ---- Word lists ----

std::vector<std::vector<std::string>> read_rows(std::string_view content) {
  std::vector<std::vector<std::string>> rows;
  std::vector<std::string> row;
  std::string cell;
  // was_quoted tells a line holding just an empty quoted cell from a blank line, which would end
  // the list.
  bool in_quotes = false, was_quoted = false;
  const auto end_cell = [&] {
    row.push_back(std::move(cell));
    cell.clear();
    was_quoted = false;
  };
  for (size_t i = 0; i < content.size(); ++i) {
    char c = content[i];
    if (c == '\\' && i + 1 < content.size()) c = content[++i];
    if (c == '"') {
      in_quotes = !in_quotes;
      was_quoted = true;
    } else if (in_quotes) {
      // Commas and line breaks in quotes belong to the cell: "a,b",c gives the two cells a,b and
      // c.
      cell += c;
    } else if (c == ',') {
      end_cell();
    } else if (c == '\n') {
      if (row.empty() && cell.empty() && !was_quoted) return rows;  // a blank line ends the list
      end_cell();
      rows.push_back(std::move(row));
      row.clear();
    } else if (c != '\r') {
      cell += c;
    }
  }
  // The last row may lack its line break.
  if (!row.empty() || !cell.empty()) {
    end_cell();
    rows.push_back(std::move(row));
  }
  return rows;
}

std::string escaped(std::string_view text, std::string_view characters) {
  std::string result;
  for (const char c : text) {
    if (characters.find(c) != std::string_view::npos) result += '\\';
    result += c;
  }
  return result;
}

// "<IBM> Corp" becomes "I B M  Corp".
std::string spell_marked(std::string_view text) {
  std::string result;
  bool spaced = false;
  for (const char c : text) {
    if (c == '<' || c == '>') {
      spaced = c == '<';
      continue;
    }
    // The replacement is read by replace, where a backslash is special, so it is doubled.
    if (c == '\\') {
      result += "\\\\";
    } else {
      result += c == '\t' || c == '\n' || c == '\r' ? ' ' : c;
    }
    if (spaced) result += ' ';
  }
  return result;
}

// Needs a row of at least two cells, which read_words makes sure of.
UserLexiconRule word_rule(const std::vector<std::string>& row) {
  const std::string& word = row[0];
  const std::string kind = row.size() > 2 ? row[2] : "";
  // In a row of kind "t" the bracketed marks below are ordinary text.
  const bool literal = kind == "t";
  std::string text = row[1];
  UserLexiconRule rule{"x250", escaped(word, "*+?$^()[]{}|"), ""};
  if (const size_t marker = text.find("[CI]"); marker != std::string::npos && !literal) {
    rule.type = "X250";
    // Whatever follows the mark is dropped with it: "Foo[CI] bar" leaves "Foo".
    text.resize(marker);
  }
  // Tested after the cut, so a "[skip]" behind "[CI]" has no effect.
  if (!literal && text.find("[skip]") != std::string::npos) {
    rule.replacement = " ";
  } else if (kind == "a") {
    rule.replacement = spell_marked(text);
  } else if (kind == "p") {
    // Quotes and backslashes in the transcription are escaped so that it can't end the quoted
    // value early.
    rule.replacement = "\\{transcription alphabet=x-qz ph='" + escaped(text, "'\\") + "':" + word + "\\}";
  } else {
    rule.replacement = escaped(text, "\\");
  }
  return rule;
}

UserLexicon read_words(std::string_view content) {
  UserLexicon lexicon;
  for (const auto& row : read_rows(content)) {
    if (row.size() >= 2) lexicon.rules.push_back(word_rule(row));
  }
  return lexicon;
}

}  // namespace

std::unique_ptr<UserLexicon> load_user_lexicon(const std::string& path, int* error) {
  int code = 0;
  try {
    const std::string content = read_file(path);
    return std::make_unique<UserLexicon>(is_rule_file(content) ? read_rules(content) : read_words(content));
  } catch (const std::bad_alloc&) {
    code = out_of_memory;
  } catch (Error e) {
    code = e;
  } catch (int e) {
    code = e;
  }
  // Written on failure alone; after a success the caller's variable still holds its old value.
  if (error) *error = code;
  return nullptr;
}

std::string user_lexicon_error_text(int code) {
  if (code >= 0) return "No error";
  switch (code) {
    case -10:
      return "Out of memory";
    case -11:
      return "Too many open files";
    case -20:
      return "Cannot identify file format";
    case -21:
      return "Incompatible file format version";
    case -22:
      return "File format error";
    case -23:
      return "Field too long";
    case -24:
      return "Entry format error";
    case -25:
      return "Error in dict metadata";
    case -30:
      return "File open error";
    case -31:
      return "File read error";
    case -32:
      return "File ccess denied";
    default:
      return "Unknown error";
  }
}

bool save_user_lexicon(const UserLexicon& lexicon, const std::string& path) {
  std::string content = "##FORMAT:" + std::to_string(format_version) + "##\n";
  for (const UserLexiconRule& rule : lexicon.rules) {
    content += rule.type + "\t" + rule.pattern + "\t" + rule.replacement + "\n";
  }
  File file = open_file(path, "wb");
  if (!file) return false;
  const bool written = std::fwrite(content.data(), 1, content.size(), file.get()) == content.size();
  // Closing writes out what is still buffered, so its result counts as well. The file is released
  // first so that it isn't closed twice, and fclose stands before the && so that it runs even
  // after a short write.
  return std::fclose(file.release()) == 0 && written;
}

}  // namespace vxtts
