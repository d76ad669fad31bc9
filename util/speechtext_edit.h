// Changes to a speech text, recorded while it is searched and then applied in one pass.
#pragma once

#include <cstdint>
#include <list>
#include <string>
#include <string_view>
#include <variant>

#include "util/regexp.h"
#include "util/speechtext.h"

namespace vxtts {

enum SpeechtextEditFlags : uint32_t {
  edit_keeps_marks = 1,   // those of the text replaced, before the replacement
  edit_keeps_breaks = 2,  // likewise
};

struct SpeechtextEdit {
  SpeechtextEdit() = default;
  // Replaces a range of the source, keeping its marks. The capture of a group that took no part makes an edit
  // that changes nothing.
  SpeechtextEdit(const Speechtext& source, const match& range, Speechtext replacement);
  // A plain replacement falls under the text attributes in force.
  SpeechtextEdit(int32_t position, uint64_t length, std::variant<std::string, Speechtext> replacement,
                 uint32_t flags = edit_keeps_marks)
      : position(position), length(length), replacement(std::move(replacement)), flags(flags) {}

  const std::string& replacement_text() const;
  // For traces.
  std::string describe() const;

  int32_t position = 0;  // edits at negative positions are left out
  uint64_t length = 0;   // of the bytes replaced; 0 inserts before the position
  std::variant<std::string, Speechtext> replacement;
  uint32_t flags = 0;
};

using SpeechtextEditList = std::list<SpeechtextEdit>;

// Edits are applied by position, those at one position in the order of the list. An edit that begins inside
// the one before removes its full length behind that one's end.
Speechtext apply_edits(const Speechtext& text, const SpeechtextEditList& edits);
std::string apply_edits(const std::string& text, const SpeechtextEditList& edits);
Speechtext apply_edit(const Speechtext& text, const SpeechtextEdit& edit);
std::string apply_edit(const std::string& text, const SpeechtextEdit& edit);

std::string describe(const SpeechtextEditList& edits);

struct SpeechtextRoleTag {
  int32_t position;  // tags at negative positions are left out
  uint32_t length;
  bool force;        // also where the text has a role or a transcription
  std::string role;  // the new role list
};

// The text with the roles set. Throws std::logic_error for text without text attributes.
Speechtext tag_roles(const Speechtext& text, const std::list<SpeechtextRoleTag>& tags);
Speechtext tag_role(const Speechtext& text, const SpeechtextRoleTag& tag);

// Gives the text of each group in every occurrence its role: "tavriltags:RO|tavriltags:NN" for the first two
// groups, at most 6. An occurrence is looked for as `RE::find_and_consume` does.
Speechtext setrole(const RE& pattern, const Speechtext& text, std::string_view roles, bool force);
Speechtext setrole(std::string_view pattern, const Speechtext& text, std::string_view roles, bool force,
                   const regexp::options& opts = {});

}  // namespace vxtts
