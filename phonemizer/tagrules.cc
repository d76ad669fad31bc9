/*
 * Works out the tags of a word joined from two parts, and marks joins that don't fit with "/BAD/".
 * parse_tag_rules turns tag text into conditions and results, and combine_part_tags tests the
 * rules of one part against the tags of the other. A condition is looked up as a substring with
 * its slashes around it, so that "/NN/" isn't found in "/NNS/". Digits are taken out before the
 * rules are read, so they play no part in the match.
 */
#include "phonemizer/tagrules.h"

#include <algorithm>

#include "util/stringutil.h"

namespace vxtts {
namespace {

constexpr std::string_view bad = "/BAD/";

bool contains(std::string_view text, std::string_view part) {
  return text.find(part) != std::string_view::npos;
}

bool has_rules(std::string_view tags) {
  return contains(tags, "->") || contains(tags, "+");
}

// Appends tags, with one slash where they meet.
void append(std::string& text, std::string_view tags) {
  if (!text.empty() && text.back() == '/') {
    if (has_prefix(tags, "/")) tags.remove_prefix(1);
  } else if (!has_prefix(tags, "/")) {
    text += '/';
  }
  text += tags;
}

void append_new(std::string& text, std::string_view tags) {
  if (!contains(text, tags)) append(text, tags);
}

std::string between_slashes(std::string_view text) {
  std::string result(has_prefix(text, "/") ? "" : "/");
  result += text;
  // An empty tag becomes "//"; a lone "/" would be found in any tag text with a slash, and the
  // condition would hold.
  if (result.size() == 1 || result.back() != '/') result += '/';
  return result;
}

std::vector<std::string> read_conditions(std::string_view text) {
  std::vector<std::string> conditions;
  for (const std::string& tag : split_at('&', text)) conditions.push_back(between_slashes(tag));
  return conditions;
}

bool holds(const TagRule& rule, std::string_view tags) {
  return std::all_of(rule.conditions.begin(), rule.conditions.end(),
                     [&](const std::string& condition) { return contains(tags, condition); });
}

std::string without_digits(std::string_view tags) {
  std::string result(tags);
  result.erase(std::remove_if(result.begin(), result.end(), [](char c) { return c >= '0' && c <= '9'; }),
               result.end());
  return result;
}

std::string with_bad(std::string tags) {
  append_new(tags, bad);
  return tags;
}

// A prefix names what it can stand before.
std::string combine_with_prefix(std::string_view prefix, const std::string& tags) {
  // For the prefix "/NN/JJ/" and the tags "/JJ/PL/" the result is "/JJ/": the first shared tag
  // alone is kept.
  for (const std::string& tag : split_at('/', tags))
    if (!tag.empty() && contains(prefix, "/" + tag + "/")) return "/" + tag + "/";
  return with_bad(tags);
}

}  // namespace

std::vector<TagRule> parse_tag_rules(std::string_view tags, TagRule::Kind kind) {
  std::vector<TagRule> rules;
  if (!has_rules(tags)) return rules;
  const std::string_view arrow = kind == TagRule::Kind::trans ? "->" : "+";
  for (const std::string& segment : split_at('/', uppercase(tags))) {
    if (!contains(segment, arrow)) continue;
    const bool has_arrow = contains(segment, "->");
    const size_t middle = segment.find(has_arrow ? "->" : "+");
    std::string result = "/" + segment.substr(middle + (has_arrow ? 2 : 1)) + "/";
    std::replace(result.begin(), result.end(), ',', '/');

    const size_t open = segment.find('(');
    const size_t close = segment.find(')');
    // Without parentheses the left side is one list of conditions joined by "&". With them each
    // alternative makes its own rule: "(NN,JJ)+PL" gives one from "/NN/" to "/PL/" and one from
    // "/JJ/" to "/PL/".
    if (open == std::string::npos || close == std::string::npos || close < open) {
      rules.push_back({read_conditions(std::string_view(segment).substr(0, middle)), result});
      continue;
    }
    for (const std::string& alternative : split_at(',', segment.substr(open + 1, close - open - 1)))
      rules.push_back({read_conditions(alternative), result});
  }
  return rules;
}

std::string combine_part_tags(std::string_view first_tags, std::string_view second_tags,
                              const std::string& first_lexicon) {
  // Noted before anything is built, because results made from rules leave out a "/BAD/" in the
  // parts' own tags. It goes back in at the end.
  const bool is_bad = contains(first_tags, bad) || contains(second_tags, bad);
  const std::string first = without_digits(first_tags);
  const std::string second = without_digits(second_tags);
  if (first_lexicon == "word prefix" && !has_rules(first)) return combine_with_prefix(first, second);
  // Without rules on either side the second part decides the tags of the whole.
  if (!has_rules(first) && !has_rules(second)) return is_bad ? with_bad(second) : second;

  const std::vector<TagRule> first_adds = parse_tag_rules(first, TagRule::Kind::add);
  const std::vector<TagRule> first_changes = parse_tag_rules(first, TagRule::Kind::trans);
  const std::vector<TagRule> second_adds = parse_tag_rules(second, TagRule::Kind::add);
  const std::vector<TagRule> second_changes = parse_tag_rules(second, TagRule::Kind::trans);
  const bool first_rules = !first_adds.empty() || !first_changes.empty();
  const bool second_rules = !second_adds.empty() || !second_changes.empty();

  std::string result;
  if (first_rules && second_rules) {
    // What the first could become is what the second is tested with.
    std::string sum;
    for (const TagRule& rule : first_changes) append_new(sum, rule.result);
    // An added tag stands beside its condition, so both go in: "/(NN,JJ)+PL/" gives "/NN/PL/JJ/".
    for (const TagRule& rule : first_adds) {
      for (const std::string& condition : rule.conditions) {
        append_new(sum, condition);
        append_new(sum, rule.result);
      }
    }
    // Outside the "word prefix" lexicon, "/VB->NN/" before "/NN+PL/" makes the sum "/NN/"; the
    // nested call finds the condition there and returns "/NN/PL/".
    result = combine_part_tags(sum, second, first_lexicon);
  } else if (second_rules) {
    for (const TagRule& rule : second_changes) {
      if (!holds(rule, first)) continue;
      for (const std::string& tag : split_at('/', rule.result))
        if (!tag.empty()) append_new(result, tag);
    }
    for (const TagRule& rule : second_adds) {
      if (!holds(rule, first)) continue;
      for (const std::string& condition : rule.conditions) append_new(result, condition);
      append(result, rule.result);
    }
    if (result.empty()) result = bad;
  } else if (first_rules) {
    // Here the rules of the first part only test the second, and their results aren't used: the
    // second's tags are taken over if a rule holds, and get "/BAD/" otherwise.
    bool is_applied = false;
    for (const std::vector<TagRule>* rules : {&first_adds, &first_changes}) {
      for (const TagRule& rule : *rules) {
        if (!holds(rule, second)) continue;
        is_applied = true;
        for (const std::string& tag : split_at('/', second))
          if (!tag.empty()) append_new(result, tag);
      }
    }
    if (!is_applied) result = with_bad(second);
  }

  if (is_bad) result = with_bad(std::move(result));
  // Only slashes may count as duplicates; std::unique without this test would turn "/NN/" into
  // "/N/".
  const auto both_slashes = [](char a, char b) { return a == '/' && b == '/'; };
  result.erase(std::unique(result.begin(), result.end(), both_slashes), result.end());
  return result.empty() || result == bad ? "/XXX/BAD/" : result;
}

}  // namespace vxtts
