// What endings and prefixes say about the words that they join, in their tags: "/VB->NN/" makes a noun of a
// verb, "/(NN,JJ)+PL/" adds the plural to a noun or an adjective.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace vxtts {

struct TagRule {
  enum class Kind { trans, add };

  std::vector<std::string> conditions;  // "/VB/"; all must hold
  std::string result;                   // "/NN/PL/"
};

std::vector<TagRule> parse_tag_rules(std::string_view tags, TagRule::Kind kind);

// The tags of two parts of a word together, each from the lexicon of that name. They have "/BAD/" when the
// parts don't go together.
std::string combine_part_tags(std::string_view first, std::string_view second,
                              const std::string& first_lexicon);

}  // namespace vxtts
