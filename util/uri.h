// References to outside resources in markup: relative or absolute, in the manner of Windows or of POSIX.
// These functions work on the text alone and touch no file.
#pragma once

#include <string>
#include <string_view>

namespace vxtts {

// The reference written as a "file:" URI, unless it or the base has another scheme. It may still be relative
// ("file:sfx/beep.wav").
std::string resolve_resource_uri(std::string_view base, std::string reference);

// The resolved reference, joined to the base when it is relative.
std::string join_uri(std::string_view base, std::string_view reference);

// The path of a "file:" URI; "" for any other text.
std::string file_uri_to_path(std::string_view uri);

enum class FileReference {
  none = 0,          // not a file
  absolute = 1,      // or relative, but leading out of the base's folder
  with_folders = 2,  // relative
  bare_name = 3,
};
FileReference classify_file_reference(std::string_view base, std::string_view reference);

}  // namespace vxtts
