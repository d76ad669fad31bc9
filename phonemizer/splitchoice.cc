// Which of the splits that the search finds is the best one.
#include <cstdarg>
#include <cstdio>

#include "phonemizer/compoundsplitter.h"
#include "phonemizer/tagrules.h"
#include "util/regexp.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// Added once to a split, however many of its joints are bad, so that it can still serve when
// nothing cheaper turns up.
constexpr int32_t bad_joint_cost = 110;
constexpr int32_t guessed_letter_cost = 33;  // in a web address

// The tags of words that no compound has as a member.
const RE& function_word_tags(std::string_view language) {
  struct Language {
    std::string_view codes;
    RE tags;
  };
  static const Language languages[] = {
      {"sv_ nb_ da_", RE("^(/?(DT|IN|PN|KN)/?)+$")},       {"en_", RE("^(/?(DT|IN|KN|PM)/?)+$")},
      {"nl_", RE("^(/?(PM|COM|DT|IN|PP|PN|KN|XXX)/?)+$")}, {"de_", RE("^(/?(PM|DT|IN|PN|KN|XXX)/?)+$")},
      {"fr_", RE("^(/?(DT|IN|PN|KN|ART)/?)+$")},           {"fi_", RE("(/(DT|IN|PN|KN|ART|PM|PP)/)+")},
  };
  static const RE others("^(/?(IN|KN|PN)/?)+$");
  for (const Language& entry : languages)
    if (entry.codes.find(language) != std::string_view::npos) return entry.tags;
  return others;
}
const RE& foreign_function_word_tags() {
  static const RE tags("^(/?(PM|KN|PN|DT)/?)+$");
  return tags;
}

// Only the names of the tags, without the mark of function words.
std::string clean_tags(std::string_view tags) {
  constexpr std::string_view mark = "FUNC";
  std::string names;
  while (!tags.empty()) {
    const char c = tags.front();
    const bool is_mark = has_prefix(tags, mark);
    tags.remove_prefix(is_mark ? mark.size() : 1);
    const bool is_digit = c >= '0' && c <= '9';
    const bool is_second_slash = c == '/' && !names.empty() && names.back() == '/';
    if (!is_mark && !is_digit && !is_second_slash) names += c;
  }
  return names == "/" ? "" : names;
}

// Whether hyphens set the part apart.
bool is_set_apart(const std::list<Wordpart>& parts, std::list<Wordpart>::const_iterator part) {
  const auto next = std::next(part);
  if (part == parts.begin()) {
    return has_suffix(part->text, "-") || (next != parts.end() && has_prefix(next->text, "-"));
  }
  const bool is_behind = has_suffix(std::prev(part)->text, "-");
  if (next == parts.end()) return is_behind || has_prefix(part->text, "-");
  // Between two neighbours, hyphens are needed on both sides; at an edge of the word one is
  // enough.
  return is_behind && has_prefix(next->text, "-");
}

}  // namespace

void CompoundSplitter::print(const char* format, ...) {
  va_list arguments;
  va_start(arguments, format);
  std::vfprintf(stderr, format, arguments);
  va_end(arguments);
}

bool CompoundSplitter::function_words_acceptable(const std::list<Wordpart>& parts) const {
  const auto listed_tags = [&](const Wordpart& part) {
    return part.lexicon ? cache_.find(*part.lexicon, part.text, part.tags).tags : LexiconEntry().tags;
  };
  const RE* function_words = &function_word_tags(language_);
  for (auto part = parts.begin(); part != parts.end(); ++part) {
    if (!part->lexicon) continue;
    // From the first foreign part on, the foreign pattern holds for the remaining parts as well.
    if (part->lexicon_name.find("lang_") != std::string::npos) function_words = &foreign_function_word_tags();
    const std::string tags = clean_tags(listed_tags(*part));
    if (!function_words->found_in(tags)) continue;

    // A proper name may have an ending.
    const auto next = std::next(part);
    if (tags.find("/PM/") != std::string::npos && next != parts.end() &&
        next->lexicon_name == "word ending" &&
        combine_part_tags(tags, listed_tags(*next), part->lexicon_name) != "/XXX/BAD/")
      continue;
    if (!is_set_apart(parts, part)) return false;
  }
  return true;
}

// Caches the answer under a key joined from the fields of the part. A new field that changes the
// pronunciation has to go into the key too, or parts that differ in it would share an answer.
const CompoundSplitter::Heard& CompoundSplitter::listen(const Wordpart& part) {
  std::string key = part.text + part.tags + part.lexicon_name;
  key += static_cast<char>(part.initialism);
  for (const PhonemeRecord& phoneme : part.added_phonemes) key += std::to_string(phoneme.id) + ' ';
  key += std::to_string(part.drop_count);
  const auto [known, is_new] = heard_.try_emplace(std::move(key));
  if (is_new) {
    Wordpart_lookup_result result = part.lookup_pronunciation(database_);
    known->second = {std::move(result.tags), split_at_word_boundaries(result.phonemes).size()};
  }
  return known->second;
}

// Folds the tags of the parts from left to right. There is no value if no part yields a piece, and
// evaluate_candidate then drops the split.
std::optional<std::string> CompoundSplitter::join_tags(const std::list<Wordpart>& parts) {
  std::optional<std::string> tags;
  const Wordpart* previous = nullptr;
  for (const Wordpart& part : parts) {
    const Heard& heard = listen(part);
    // Such a part doesn't become the previous one either, so the next joint is tested against the
    // part before it.
    if (heard.pieces == 0) continue;
    const bool has_rules =
        heard.tags.find('+') != std::string::npos || heard.tags.find("->") != std::string::npos;
    const auto is_odd = [](const std::string& tags) { return tags.find("/XXX/") != std::string::npos; };
    if (!tags) {
      tags = heard.tags;
    } else if (!is_odd(*tags) && !is_odd(heard.tags)) {
      // previous can't be null here, as it is set in the same round that gives tags their first
      // value.
      tags = combine_part_tags(*tags, heard.tags, previous->lexicon_name);
    } else if (!has_rules) {
      // When either side is odd nothing is combined: tags without rules replace the earlier ones,
      // and tags with rules leave them as they are.
      tags = heard.tags;
    }
    // A part of several words without rules speaks for itself, and replaces even the tags just
    // combined.
    if (heard.pieces > 1 && !has_rules) tags = heard.tags;
    previous = &part;
  }
  return tags;
}

// The cost comes without the web surcharge, which is added to the local copy. The cost limit holds
// even with keep_all. Once the best split is free of nonsense, candidates with nonsense are
// refused, while an equal cost passes so that choose_best can compare. If the best has nonsense,
// another with nonsense may be up to 100 dearer: a best of 200 lets 300 pass and stops 301.
bool CompoundSplitter::is_refused(int32_t cost, int32_t nonsense) const {
  if (nonsense > 0 && !allow_nonsense_) return true;
  if (url_token) cost += guessed_letter_cost * nonsense;
  if (cost > cost_limit_) return true;
  if (keep_all) return false;
  if (best_nonsense_ == 0) return nonsense > 0 || (best_cost_ > 0 && cost > best_cost_);
  return nonsense > 0 && best_nonsense_ > 0 && best_cost_ >= 0 && cost > best_cost_ + 100;
}

void CompoundSplitter::evaluate_candidate(std::list<Wordpart> parts, int32_t cost, int32_t nonsense,
                                          bool tests_joints) {
  if (parts.empty() || (nonsense > 0 && !allow_nonsense_)) return;
  // The tests of the parts take long, and make nothing cheaper.
  if (!trace && is_refused(cost, nonsense)) return;

  const auto describe = [&] { return describe_parts(parts, nullptr, {}); };
  if (tests_joints && !function_words_acceptable(parts)) {
    if (trace)
      print("DISREGARD SPLIT WITH BAD POS: %-42s COST: %d, NONSENSE: %d\n", describe().c_str(), cost,
            nonsense);
    return;
  }
  if (tests_joints && nonsense == 0 && !is_language("en_")) {
    const std::optional<std::string> tags = join_tags(parts);
    if (!tags) return;
    if (tags->find("/BAD/") != std::string::npos) {
      // In these three languages, outside the pre-splitter, a bad joint is paid for: a cost of 40
      // becomes 150. Elsewhere it ends the candidate.
      if (mode_ == SplitMode::pre_splitter || !is_language("sv_ de_ nl_")) return;
      cost += bad_joint_cost;
    }
  }
  if (trace) {
    const int32_t full_cost = cost + (url_token ? guessed_letter_cost * nonsense : 0);
    print(full_cost > cost_limit_ ? "DISREGARD SPLIT AS IT IS TOO EXPENSIVE: %-42s COST: %d, NONSENSE: %d\n"
                                  : "FOUND CANDIDATE: %-42s COST: %d, NONSENSE: %d\n",
          describe().c_str(), full_cost, nonsense);
  }
  // Asked again because a bad joint may have raised the cost. The web surcharge is added only
  // afterwards, since is_refused counts it itself and would otherwise count it twice.
  if (is_refused(cost, nonsense)) return;
  if (url_token) cost += guessed_letter_cost * nonsense;
  if (trace) print("\tKEEP CANDIDATE: %-42s COST: %d\n", summarize_parts(parts).c_str(), cost);

  const bool is_first = best_cost_ < 0;
  // Less nonsense alone doesn't throw the old candidates away: unless it has none, the new split
  // must also be more than 100 cheaper.
  const bool is_better = nonsense == 0 ? best_nonsense_ != 0 || cost < best_cost_
                                       : nonsense < best_nonsense_ && best_cost_ > cost + 100;
  if (is_first || is_better) {
    if (!keep_all) {
      if (trace && !candidates_.empty())
        print("Discarding old solution%s, this is better:\n", candidates_.size() == 1 ? "" : "s");
      candidates_.clear();
    }
    best_cost_ = cost;
    best_nonsense_ = nonsense;
  }
  for (const std::list<Wordpart>& candidate : candidates_)
    if (candidate == parts) return;
  // Less nonsense sets the new measure even where the old candidates stay. After a best of cost
  // 200 and nonsense 3, a split of cost 150 and nonsense 2 isn't more than 100 cheaper, so both
  // are kept, but the best is now 150 and 2.
  if (nonsense < best_nonsense_ || (nonsense == 0 && best_nonsense_ == 0 && cost < best_cost_)) {
    best_cost_ = cost;
    best_nonsense_ = nonsense;
  }
  if (trace) {
    const std::string price = "(cost:" + std::to_string(cost) + " nonsense:" + std::to_string(nonsense) + ")";
    print("\t\t%24s\t%s\n", price.c_str(), summarize_parts(parts).c_str());
  }
  candidates_.push_back(std::move(parts));
}

// The lowest score wins, and the earliest among equals. A single candidate is scored only for the
// trace, as there is nothing to compare it with. Without candidates the list is empty.
std::list<Wordpart> CompoundSplitter::choose_best() const {
  if (trace) print("Comparing %d candidates\n\n", static_cast<int>(candidates_.size()));
  const bool is_only = candidates_.size() == 1;
  const std::list<Wordpart>* best = nullptr;
  int64_t best_score = -1;
  for (const std::list<Wordpart>& candidate : candidates_) {
    const int64_t score = is_only && !trace ? 0 : parts_frequency(database_, candidate);
    if (trace && !is_only) {
      print("Candidate: %-42s (log freq product %d)\n", summarize_parts(candidate).c_str(),
            static_cast<int>(score));
      print("%s\n\n", describe_parts(candidate, &database_, phoneme_map).c_str());
    }
    if (best && score >= best_score) continue;
    best = &candidate;
    best_score = score;
  }
  if (!best) return {};
  if (trace) {
    print("%s CANDIDATE: %s (log freq product %d)\n", is_only ? "ONLY" : "BEST",
          summarize_parts(*best).c_str(), static_cast<int>(best_score));
    print("%s\n", describe_parts(*best, &database_, phoneme_map).c_str());
  }
  return *best;
}

}  // namespace vxtts
