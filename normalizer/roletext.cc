/*
 * Puts each run of words that share a role in brackets with the role behind it; words without a
 * role stay plain.
 */
#include "normalizer/roletext.h"

namespace vxtts {

std::string with_roles(const Speechtext& text) {
  std::string result;
  std::string role;
  const auto set_role = [&](const std::string& next) {
    if (next == role) return;
    if (!role.empty()) result += "|" + role + "]";
    if (!next.empty()) result += "[";
    role = next;
  };
  text.walk([&](size_t from, size_t length) { result.append(text.text(), from, length); },
            [&](size_t, const SpeechtextTextAttrs& attrs) { set_role(attrs.token.role); },
            [](size_t, const SpeechtextAttrs&) {});
  // Closes a bracket that is still open when the text ends.
  set_role({});
  return result;
}

}  // namespace vxtts
