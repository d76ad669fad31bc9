// The calls of functions in replacement templates: "name parameter=value parameter='a value':argument".
#pragma once

#include <map>
#include <string>
#include <string_view>

namespace vxtts {

struct ReplacementCall {
  std::string name;
  std::map<std::string, std::string> parameters;
  std::string_view argument;
};

// Throws regexp::invalid_regexp_replacement.
ReplacementCall parse_replacement_call(std::string_view call);
// The parameters alone, which may be followed by a colon and anything.
std::map<std::string, std::string> parse_legacy_parameters(std::string_view parameters);

}  // namespace vxtts
