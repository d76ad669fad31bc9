/*
 * Turns a reference in markup into a URI, joins it to a base and sorts it by kind, all by looking
 * at the characters. Resolving comes before joining: it gives a plain path the "file:" prefix, and
 * joining needs a colon to find where the path begins. Classifying takes either form and goes by
 * the base's scheme when the reference has no colon.
 */
#include "util/uri.h"

#include <algorithm>

#include "util/stringutil.h"

namespace vxtts {
namespace {

constexpr std::string_view file_scheme = "file:";
constexpr std::string_view separators = "/\\";
constexpr size_t npos = std::string_view::npos;

bool is_ascii_letter(char c) {
  return (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z');
}

// Turns a path with a drive letter, such as C:\sounds\a.wav, into a URI.
void resolve_drive_letter(std::string& reference) {
  if (reference.find(':') != 1 || !is_ascii_letter(reference[0])) return;
  const size_t separator = reference.find_first_of(separators);
  if (separator == npos) return;
  // C:a\b.wav has its first separator at 3 and becomes C:/a\b.wav before the prefix goes on.
  if (separator != 2) reference.insert(2, "/");
  reference.insert(0, "file:///");
}

// Whether the path has more steps up than folders before them.
bool climbs_out(std::string_view path) {
  // Folders entered and not yet left: a/../../b goes 1, 0, -1 and climbs out, while a/../b ends at
  // 1.
  int depth = 0;
  for (;;) {
    const size_t length = path.find_first_of(separators);
    const std::string_view component = path.substr(0, length);
    if (component == "..") {
      if (--depth < 0) return true;
    } else if (!component.empty() && component != ".") {
      ++depth;
    }
    if (length == npos) return false;
    path.remove_prefix(length + 1);
  }
}

}  // namespace

std::string resolve_resource_uri(std::string_view base, std::string reference) {
  if (starts_with(reference, "@")) {
    // Both @/a.wav and @a.wav give file:/a.wav, since a separator after the @ is replaced along
    // with it.
    const bool separated = reference.size() > 1 && separators.find(reference[1]) != npos;
    reference.replace(0, separated ? 2 : 1, "file:/");
  }
  if (base.find(':') == npos || starts_with(base, file_scheme)) {
    if (reference.find(':') == npos) {
      reference.insert(0, file_scheme);
    } else {
      resolve_drive_letter(reference);
    }
  }
  // This comes last because the steps above may have just added the scheme. Backslashes under
  // other schemes stay.
  if (starts_with(reference, file_scheme)) std::replace(reference.begin(), reference.end(), '\\', '/');
  return reference;
}

std::string join_uri(std::string_view base, std::string_view reference) {
  if (base.empty()) return std::string(reference);
  const size_t colon = reference.find(':');
  if (colon == npos) return {};
  const std::string_view path = reference.substr(colon + 1);
  if (reference[0] == '/' || starts_with(path, "/") || !starts_with(base, reference.substr(0, colon))) {
    return std::string(reference);
  }
  std::string joined(base);
  // file:/voices and file:a/b.wav give file:/voices/a/b.wav. A base of just "file:" gets no slash,
  // which would make the relative path absolute.
  if (base.back() != '/' && base.find(':') != base.size() - 1) joined += '/';
  return joined.append(path);
}

std::string file_uri_to_path(std::string_view uri) {
  if (!starts_with(uri, file_scheme)) return {};
  std::string path(uri.substr(file_scheme.size()));
  std::replace(path.begin(), path.end(), '/', '\\');
  return path;
}

FileReference classify_file_reference(std::string_view base, std::string_view reference) {
  const bool has_scheme = reference.find(':') != npos;
  if (!starts_with(has_scheme ? reference : base, file_scheme)) return FileReference::none;
  if (has_scheme) reference.remove_prefix(file_scheme.size());
  if (reference.empty()) return FileReference::none;
  if (reference[0] == '/' || climbs_out(reference)) return FileReference::absolute;
  return reference.find('/') == npos ? FileReference::bare_name : FileReference::with_folders;
}

}  // namespace vxtts
