/*
 * Rewrites the stress values of a compound's phonemes in place, by a rule chosen from the language
 * code. set_compound_stress first builds Roles, which points to the first and last stressed parts,
 * and then calls one rule, which changes marks through small helpers such as change and clear. The
 * roles are pointers into the vector, taken before any mark changes: a rule must not add, remove
 * or move parts, and a part's role outlasts its stress. The vector must not be empty, as several
 * rules read its front or back.
 */
#include "phonemizer/compoundstress.h"

#include <algorithm>
#include <initializer_list>
#include <utility>

#include "util/regexp.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

using Part = Wordpart_w_pronunciation;
using Parts = std::vector<Part>;

// Stress marks, from the lightest.
constexpr int32_t none = 0;
constexpr int32_t secondary = 1;
constexpr int32_t accent2 = 2;
constexpr int32_t primary = 3;

bool has(const Part& part, int32_t stress) {
  return has_stress_value(part.pronunciation, stress);
}
bool is_strong(const Part& part) {
  return has(part, accent2) || has(part, primary);
}
bool is_ending(const Part& part) {
  return part.source_lexicon_name == "word ending";
}
bool is_number(const Part& part) {
  return part.has_tags("/RG/") || part.has_tags("/RO/");
}
bool contains(const std::string& text, std::initializer_list<const char*> words) {
  return std::any_of(words.begin(), words.end(),
                     [&](const char* word) { return text.find(word) != std::string::npos; });
}

// Changes one stress to another, step by step.
void change(Part& part, std::initializer_list<std::pair<int32_t, int32_t>> steps) {
  // Each step goes through the whole part before the next begins, so their order counts. With
  // {secondary, none} before {primary, secondary}, the stresses 1 3 become 0 1: the new secondary
  // comes too late to be removed.
  for (const auto& [from, to] : steps)
    for (PhonemeRecord& phoneme : part.pronunciation)
      if (phoneme.stress == from) phoneme.stress = to;
}
void clear(Part& part) {
  for (PhonemeRecord& phoneme : part.pronunciation) phoneme.stress = none;
}
void keep_only(Part& part, std::initializer_list<int32_t> kept) {
  for (PhonemeRecord& phoneme : part.pronunciation)
    if (std::find(kept.begin(), kept.end(), phoneme.stress) == kept.end()) phoneme.stress = none;
}
// A part with nothing above secondary stays as it is, or the first step would leave it without
// stress. In a strong part 1 0 3 becomes 0 0 1.
void demote(Part& part) {
  if (is_strong(part)) change(part, {{secondary, none}, {accent2, secondary}, {primary, secondary}});
}

// The parts that a language's rule speaks of; null when there is none.
struct Roles {
  // The first match stays and each later one replaces the last. For parts with stresses 1, 3 and
  // 0, first is the part with 1, while last, first_strong and last_strong are all the part with 3.
  explicit Roles(Parts& parts) {
    for (Part& part : parts) {
      if (has_stress(part.pronunciation)) {
        if (!first) first = &part;
        last = &part;
      }
      if (is_strong(part)) {
        if (!first_strong) first_strong = &part;
        last_strong = &part;
      }
    }
  }

  Part* first = nullptr;  // with any stress
  Part* last = nullptr;
  Part* first_strong = nullptr;
  Part* last_strong = nullptr;
};

// "'haus" and "'boot" give "\"haus,boot".
void stress_ends(Roles roles) {
  if (!roles.first || !roles.last || roles.last == roles.first) return;
  change(*roles.first, {{secondary, none}, {primary, accent2}});
  demote(*roles.last);
  // Does nothing when first lies behind last, which can happen once stress_swedish has moved its
  // roles.
  for (Part* part = roles.first + 1; part < roles.last; ++part) clear(*part);
}

void stress_first_phoneme(Parts& parts) {
  PhonemeList& phonemes = parts.front().pronunciation;
  if (!phonemes.empty()) phonemes.front().stress = primary;
}

void stress_swedish(Parts& parts, Roles roles) {
  // Taken before roles.first can move to a number, so that a word that came without any stress
  // still gets one on its first phoneme.
  const bool had_stress = roles.first;
  Part& last = parts.back();
  // A stressed ending silences the part before it. If that part was the first with stress, the
  // ending becomes both first and last, and stress_ends then leaves its primary alone.
  if (is_ending(last) && has(last, primary)) {
    Part& before = parts[parts.size() - 2];
    clear(before);
    if (&before == roles.first) roles.first = &last;
  }

  // In "tvåhundrafem" the last number has the stress.
  Part* number = nullptr;
  // Follows the run of numbers from the word's start and stops at the first other part. A part
  // with "hundra" is stepped over in favour of the number behind it: two, hundra, five chooses
  // five, but two, hundra chooses two.
  for (size_t i = 0; i < parts.size(); ++i) {
    if (contains(parts[i].text, {"hundra"})) {
      if (++i == parts.size() || !is_number(parts[i])) break;
    } else if (!is_number(parts[i])) {
      break;
    }
    number = &parts[i];
  }
  if (number) {
    for (Part* part = parts.data(); part != number; ++part) clear(*part);
    roles.first = number;
  }
  if (!had_stress) stress_first_phoneme(parts);

  // Of two letters at the end, the first is heard more.
  const auto is_letter = [](const Part& part) {
    return !part.pronunciation.empty() && part.pronunciation.front().is_spelled_out();
  };
  const size_t count = parts.size();
  if (count > 2 && is_letter(last) && is_letter(parts[count - 2]) && !is_letter(parts[count - 3])) {
    clear(last);
    // The role has to move too, or stress_ends would clear this letter as a middle part.
    roles.last = &parts[count - 2];
  }
  stress_ends(roles);
  // Must come after stress_ends, which turns the primary of the first part into accent2; foreign
  // phonemes get their primary back here.
  for (Part& part : parts)
    for (PhonemeRecord& phoneme : part.pronunciation)
      if (phoneme.is_foreign() && phoneme.stress == accent2) phoneme.stress = primary;
}

void stress_norwegian(Parts& parts, const Roles& roles) {
  if (!roles.first || roles.first == roles.last) return;
  change(*roles.first, {{secondary, none}});
  if (roles.last_strong && is_ending(*roles.last_strong)) {
    change(*roles.first, {{accent2, none}, {primary, none}});
  } else {
    demote(*roles.last);
  }
  // Clears what follows the first stressed part, up to the last one or up to first_strong,
  // whichever comes sooner. The latter is met only if the first part had no more than secondary
  // stress.
  for (Part* part = roles.first + 1; part != parts.data() + parts.size(); ++part) {
    if (part == roles.last || part == roles.first_strong) break;
    clear(*part);
  }
}

void stress_english(Parts& parts, const Roles& roles) {
  if (is_number(parts.back())) {
    for (Part& part : parts) {
      if (&part == roles.last) {
        keep_only(part, {primary});
      } else {
        change(part, {{primary, secondary}, {secondary, none}});
      }
    }
    return;
  }
  int64_t primaries = 0;
  for (const Part& part : parts)
    primaries += std::count_if(part.pronunciation.begin(), part.pronunciation.end(),
                               [](const PhonemeRecord& phoneme) { return phoneme.stress == primary; });
  // Counts phonemes, not parts. With several primaries the old secondaries go, so that the only
  // secondaries left are lowered primaries: 3 1 and 1 3 become 3 0 and 0 1.
  const bool is_heavy = primaries > 1;
  for (Part& part : parts) {
    // Tested before last_strong, so that a part which is both keeps its primary.
    if (&part == roles.first_strong) {
      is_heavy ? keep_only(part, {primary}) : keep_only(part, {secondary, primary});
    } else if (&part == roles.last_strong) {
      if (is_heavy) change(part, {{secondary, none}});
      change(part, {{primary, secondary}, {accent2, none}});
    } else {
      is_heavy ? clear(part) : keep_only(part, {secondary});
    }
  }
}

// Leaves the first main stress that it meets, and makes the others secondary ones.
class OnePrimary {
 public:
  // What was met is remembered between calls, so the order in which a rule passes its parts
  // decides which primary survives. Inside a part it is the foremost: 3 0 3 becomes 3 0 1.
  void apply(Part& part) {
    for (PhonemeRecord& phoneme : part.pronunciation) {
      if (phoneme.stress == accent2) phoneme.stress = none;
      if (phoneme.stress == primary && std::exchange(is_met_, true)) phoneme.stress = secondary;
    }
  }
  // Makes later calls of apply lower their primaries, but leaves this part as it is.
  void note(const Part& part) { is_met_ |= has(part, primary); }

 private:
  bool is_met_ = false;
};

void stress_dutch(Parts& parts, const Roles& roles, std::string_view split_tags) {
  const auto is_big_number = [](const Part& part) { return contains(part.text, {"honderd", "duizend"}); };
  const auto splits_as = [&](const char* tag) { return split_tags.find(tag) != std::string_view::npos; };
  OnePrimary one;
  if (std::all_of(parts.begin(), parts.end(), is_number) && !splits_as("/RG2/") && !splits_as("/RO2/")) {
    // Goes backwards so that the last number keeps the primary: for two, honderd, five, the five
    // keeps 3, "honderd" is cleared and the two gets 1.
    for (auto part = parts.rbegin(); part != parts.rend(); ++part) {
      if (part != parts.rbegin() && is_big_number(*part)) {
        clear(*part);
      } else {
        one.apply(*part);
      }
    }
  } else if (is_ending(parts.back()) && has(parts.back(), primary)) {
    for (Part* part = parts.data(); part != &parts.back(); ++part)
      change(*part, {{secondary, none}, {primary, secondary}});
  } else {
    for (Part& part : parts) {
      if (&part != &parts.front() && is_big_number(part)) {
        clear(part);
      } else if (&part == roles.first) {
        change(part, {{accent2, none}});
        // If this part has only secondary stress, nothing is met yet, and a primary in a later
        // part can still survive.
        one.note(part);
      } else {
        one.apply(part);
      }
    }
  }
}

void stress_german(Parts& parts) {
  const Part* stressed_ending = nullptr;
  int stressed = 0;
  for (const Part& part : parts) stressed += has(part, primary);
  for (const Part& part : parts) {
    if (!has(part, primary)) continue;
    // A stressed prefix overrules any stressed ending, found or still to come; OnePrimary then
    // keeps the foremost primary of the word.
    if (part.source_lexicon_name == "word prefix") {
      stressed_ending = nullptr;
      break;
    }
    if (is_ending(part)) stressed_ending = &part;
  }

  OnePrimary one;
  for (Part& part : parts) {
    if (stressed_ending && &part != stressed_ending) {
      // Old secondaries must go before primaries are lowered to the same value. Before a stressed
      // ending, 3 1 becomes 1 0.
      if (stressed > 1) change(part, {{secondary, none}});
      change(part, {{primary, secondary}, {accent2, none}});
    } else {
      if (stressed > 1) keep_only(part, {primary});
      one.apply(part);
    }
  }
}

void stress_french(Parts& parts, const Roles& roles) {
  static const RE conjunction("/(KN|PP)/");
  static const RE function_word("/(PN|ART|PP|AB)/");
  const Part& first = parts.front();
  const bool is_elided = parts.size() == 2 && first.text.size() > 2 &&
                         (has_suffix(first.text, "qu") || has_suffix(first.text, "qu'")) &&
                         first.source_lexicon_name == "word full" &&
                         conjunction.found_in(first.pronunciation_tags) &&
                         function_word.found_in(parts.back().pronunciation_tags);
  for (Part& part : parts) {
    if (is_elided && &part != roles.first_strong) change(part, {{primary, none}});
    if (!is_elided && &part != roles.last) clear(part);
  }
}

// Only the last part with a main stress keeps its own.
void stress_last(Parts& parts) {
  bool is_met = false;
  for (auto part = parts.rbegin(); part != parts.rend(); ++part) {
    for (PhonemeRecord& phoneme : part->pronunciation) {
      // Tested before the flag is set, or the primary would remove itself. The flag also works
      // within the part: 1 3 1 becomes 1 3 0. Parts behind it, which have no primary, keep their
      // marks.
      if (is_met) phoneme.stress = none;
      is_met |= phoneme.stress == primary;
    }
  }
}

void stress_first(Parts& parts, const Roles& roles) {
  if (roles.first == roles.last) return;
  for (Part& part : parts)
    if (&part != roles.first_strong) change(part, {{primary, secondary}});
}

void stress_first_and_last(Parts& parts, const Roles& roles) {
  if (roles.first == roles.last) return;
  for (Part& part : parts) {
    if (&part == roles.last_strong) {
      change(part, {{primary, secondary}});
    } else if (&part != roles.first_strong) {
      change(part, {{primary, none}, {secondary, none}});
    }
  }
}

}  // namespace

bool joins_parts_plainly(std::string_view language) {
  constexpr std::string_view others = "sv_ nb_ da_ fi_ pl_ lv_ en_ nl_ de_ fr_ es_ it_";
  return others.find(language) == std::string_view::npos;
}

void set_compound_stress(std::string_view language, std::string_view split_tags, Parts& parts) {
  const Roles roles(parts);
  if (language == "sv_") {
    stress_swedish(parts, roles);
  } else if (language == "nb_") {
    stress_norwegian(parts, roles);
  } else if (language == "da_" || language == "fi_") {
    stress_first(parts, roles);
  } else if (language == "pl_" || language == "lv_") {
    stress_first_and_last(parts, roles);
  } else if (language == "en_") {
    stress_english(parts, roles);
  } else if (language == "nl_") {
    stress_dutch(parts, roles, split_tags);
  } else if (language == "de_") {
    stress_german(parts);
  } else if (language == "fr_") {
    stress_french(parts, roles);
  } else if (language == "es_" || language == "it_") {
    stress_last(parts);
  } else if (roles.first) {
    // Languages without a rule of their own come here.
    stress_ends(roles);
  } else {
    stress_first_phoneme(parts);
  }
}

}  // namespace vxtts
