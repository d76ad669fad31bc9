/*
 * Tests the stages that concern a language without running them on a real text. Each stage is
 * compiled against the language's dictionaries, then every row is compared with the groups that
 * its pattern has, and its template is tried out. What these steps throw becomes the list of
 * messages.
 */
#include <algorithm>

#include "normalizer/rulestage.h"
#include "util/pattern.h"
#include "util/replacement.h"

namespace vxtts {
namespace rules {
namespace {

// The highest group that a template of `replace` names.
int highest_group(std::string_view text) {
  int highest = 0;
  for (size_t i = 0; i + 1 < text.size(); ++i) {
    if (text[i] != '\\') continue;
    // The backslash takes the next character with it, so an escaped backslash before a digit names
    // no group. "\2-\1" gives 2.
    ++i;
    if (text[i] >= '0' && text[i] <= '9') highest = std::max(highest, text[i] - '0');
  }
  return highest;
}

int groups_used(const CompiledRow& row) {
  int highest = row.rule->key_group;
  // The shift reaches zero behind the highest bit: unless_spelled(2) sets bit 2, so the loop runs
  // for 1 and 2 and stops at 3.
  for (int group = 1; row.rule->spelled_groups >> group; ++group) highest = std::max(highest, group);
  for (const CompiledPut& put : row.puts) {
    highest = std::max(highest, put.group);
    for (const Piece& piece : put.text) highest = std::max(highest, piece.group);
  }
  if (row.rule->kind == Rule::Kind::whole) return highest_group(row.text);
  if (row.rule->kind == Rule::Kind::group1) return std::max(1, highest_group(row.text));
  // Roles stand for groups by their order, empty ones too: one bar means 2 groups.
  if (row.rule->kind == Rule::Kind::tag) return 1 + std::count(row.text.begin(), row.text.end(), '|');
  return highest;
}

void check_row(const CompiledRow& row) {
  if (row.rule->kind == Rule::Kind::end_if) return;
  const int groups = row.pattern().pattern().groups();
  if (groups_used(row) > groups)
    throw std::logic_error("uses group " + std::to_string(groups_used(row)) + " of " +
                           std::to_string(groups));
  if (row.rule->kind == Rule::Kind::whole || row.rule->kind == Rule::Kind::group1) {
    // A trial expansion with every group empty at offset 0: a template that can't be expanded
    // throws here.
    const std::vector<int> offsets(2 * (groups + 1), 0);
    expand_replacement(row.text, {Speechtext(), offsets.data(), groups + 1}, nullptr, row.options);
  }
}

}  // namespace

std::vector<std::string> faults(const Stage& stage, const LanguageRules& language) {
  std::vector<std::string> found;
  const Scope scope{[&](std::string_view name) -> const DBDict& { return language.dict(name); }, {}};
  try {
    const CompiledStage compiled(stage, scope, {});
    for (const CompiledRow& row : compiled.rows) {
      try {
        check_row(row);
      } catch (const std::exception& error) {
        found.push_back(row.place() + ": " + error.what());
      }
    }
  } catch (const std::exception& error) {
    // When the stage itself doesn't compile there are no rows to check, so this is its one
    // message.
    found.push_back(error.what());
  }
  return found;
}

}  // namespace rules

std::vector<std::string> LanguageRules::check_stages() const {
  std::vector<std::string> found;
  for (const rules::Stage& stage : rules::stages()) {
    // Stages in a folder such as "normalizer/sv" are of one language, or of some.
    const std::string_view file = stage.rows[0].file;
    if (file.find("tests/") != std::string_view::npos) continue;
    const size_t name = file.rfind('/');
    // "normalizer/sv/x.cc" gives the owner "sv". With a single slash rfind returns npos, which
    // plus 1 wraps to 0: "normalizer/x.cc" gives "normalizer", which none of the tests below
    // skips.
    const size_t folder = file.rfind('/', name - 1) + 1;
    const std::string_view owner = file.substr(folder, name - folder);
    const std::string language = locale().substr(0, 2);
    if (owner.size() == 2 && owner != language) continue;
    if (owner == "scandinavian" && language != "da" && language != "nb" && language != "sv") continue;
    if (owner == "romance" && language != "es" && language != "fr" && language != "it") continue;
    for (std::string& fault : rules::faults(stage, *this)) found.push_back(std::move(fault));
  }
  return found;
}

}  // namespace vxtts
