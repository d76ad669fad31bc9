// The search: depth first, from the edges of a stretch inwards.
#include <array>
#include <utility>

#include "phonemizer/compoundsplitter.h"
#include "phonemizer/phonemeseqmap.h"
#include "phonemizer/spelling.h"
#include "phonemizer/tagrules.h"
#include "util/characters.h"
#include "util/regexp.h"
#include "util/stringutil.h"
#include "util/textencoding.h"

namespace vxtts {
namespace {

// Searches for ways to divide a word into listed parts. split prunes and remembers, try_all calls
// the fragment methods, and these come back to split with a smaller stretch between head_parts_
// and tail_parts_. Finished divisions go to evaluate_candidate through try_part_pair,
// add_initialism_candidate and add_nonsense_candidate. cost_ is the price of the parts on the
// current path, so it and the two lists must be back to their old values whenever a call returns.
// A stretch is first cut from its tail, then a second time from its head, with second_pass_
// telling which.
constexpr int32_t initialism_cost = 110;
// Dearer than a listed word, which costs 100 or 110 in part_cost.
constexpr int32_t foreign_cost = 120;

// Whether an interfix may stand beside the part.
bool is_open(const Wordpart& part) {
  // Prefixes, endings and other interfixes are closed, except a plain hyphen, whichever lexicon it
  // is from.
  return part.lexicon_name == "word full" || part.lexicon_name == "word init" || part.text == "-";
}

// Compares the last byte only, so chars must be ASCII.
bool ends_with_any(std::string_view text, std::string_view chars) {
  return !text.empty() && chars.find(text.back()) != std::string_view::npos;
}

// Adds a tag, with one slash where they meet.
void append_tag(std::string& tags, std::string_view tag) {
  // An empty tag is found at once and adds nothing.
  if (tags.find(tag) != std::string::npos) return;
  const bool ends = has_suffix(tags, "/");
  const bool begins = has_prefix(tag, "/");
  if (ends && begins) tag.remove_prefix(1);
  // "/PREFIX/" and "/NN/" give "/PREFIX/NN/", and "/PREFIX" and "NN" give "/PREFIX/NN".
  if (!ends && !begins) tags += '/';
  tags += tag;
}

}  // namespace

// A number for the stretch, the pass and the kind of neighbour on each side, used as the key of
// least_costs_. Calls with the same number share one remembered cost, so a new condition in
// try_all that looks at the neighbours may have to be added here.
uint64_t CompoundSplitter::situation(int32_t start, int32_t length) const {
  uint64_t neighbours = second_pass_;
  // Each side adds three bits: 4 for open or no neighbour, 2 for a full word, 1 for the affix
  // named. part may be null, as it is read only when the list has parts.
  const auto add = [&](const std::list<Wordpart>& parts, const Wordpart* part, std::string_view affix) {
    neighbours = neighbours * 8 + (parts.empty() || is_open(*part)) * 4 +
                 (!parts.empty() && part->lexicon_name == "word full") * 2 +
                 (!parts.empty() && part->lexicon_name == affix);
  };
  add(head_parts_, head_parts_.empty() ? nullptr : &head_parts_.back(), "word prefix");
  add(tail_parts_, tail_parts_.empty() ? nullptr : &tail_parts_.front(), "word ending");
  // One bit for the pass and three for each side. In a second pass with nothing before and an
  // ending behind: 1, then 1 * 8 + 4 = 12, then 12 * 8 + 1 = 97.
  constexpr int neighbour_bits = 7;
  // Unique, because length is at most char_count(). With 10 characters, start 0 and length 4 give
  // 4, and the key is 4 * 128 + 97 = 609.
  const uint64_t place = static_cast<uint64_t>(start) * (char_count() + 1) + length;
  return place << neighbour_bits | neighbours;
}

void CompoundSplitter::split(int32_t start, int32_t length) {
  // Far above real costs, yet small enough that adding a cost still fits into 32 bits.
  constexpr int32_t never = 1'000'000'000;
  const uint64_t here = situation(start, length);
  const auto known = least_costs_.find(here);
  // What the stretch cost at least when it was last studied in this situation, or 0 if it is new.
  const int32_t least = known == least_costs_.end() ? 0 : known->second;
  // The limit is tested second, so stretches that are pruned by cost don't count as steps. Once
  // max_steps is passed, each further call returns here and the search runs out.
  if (!can_cost(cost_ + least) || ++step_count_ > max_steps) return;

  // Set aside, so that cheapest_ holds only what is found inside this stretch.
  const int32_t cheapest_outside = std::exchange(cheapest_, never);
  try_all(start, length);
  // Stored without the cost of the way here, so that it holds for other ways: 208 found with cost_
  // at 108 is kept as 100. If nothing was found, the value stays so high that the situation isn't
  // worth entering again.
  least_costs_[here] = cheapest_ - cost_;
  // The enclosing stretch must see the lower of both, or its own remembered cost would be too
  // high.
  cheapest_ = std::min(cheapest_, cheapest_outside);
}

void CompoundSplitter::try_all(int32_t start, int32_t length) {
  const int32_t end = start + length;
  const bool at_start = start == 0;
  const bool at_end = end == char_count();
  const std::string_view stretch = text(start, length);
  if (trace) print("Split %s%s%s\n", at_start ? "" : "-", std::string(stretch).c_str(), at_end ? "" : "-");

  // An initialism set off by hyphens or the edges of the word is taken as it is, and no other
  // division of the stretch is tried. The word as a whole is left out.
  if (use_.initialisms && length != char_count() && (at_start || is_char(start - 1, "-")) &&
      (at_end || is_char(end, "'-:")) && looks_like_initialism(database_, stretch)) {
    cost_ += initialism_cost;
    add_initialism_candidate(stretch);
    cost_ -= initialism_cost;
    return;
  }

  if (use_.endings && is_language("fr_") && length == char_count()) try_french_derivations();
  // An ending leaves at least two characters before it, while a prefix may leave a single one
  // behind it.
  if (use_.endings && at_end) tail_fragment(ending_lexicon_, start, length, 1, length - 2, false);
  if (use_.prefixes && at_start) head_fragment(prefix_lexicon_, start, length, 1, length - 1, false);

  if (use_.interfixes) {
    const bool is_open_here = (head_parts_.empty() || is_open(head_parts_.back())) &&
                              (tail_parts_.empty() || is_open(tail_parts_.front()));
    // Each pass takes interfixes from its own side. One at the very end of the word would have
    // nothing to join, and the same holds for the start in the second pass.
    if (!second_pass_ && !at_end && (is_open_here || ends_with_any(stretch, "-:'")))
      tail_fragment(interfix_lexicon_, start, length, 1, length - 1, false);
    if (second_pass_ && !at_start && (is_open_here || is_char(start, "-:")))
      head_fragment(interfix_lexicon_, start, length, 1, length - 1, false);
  }

  const bool behind_hyphen = second_pass_ && (at_start || is_char(start - 1, "-"));
  const bool before_hyphen = at_end || is_char(end + 1, "-");
  if (use_.initialisms) {
    if (behind_hyphen) {
      head_initialism_fragment(start, length, initialism_cost);
    } else if (before_hyphen) {
      tail_initialism_fragment(start, length, initialism_cost);
    }
  }
  if (use_.lexicon_parts) {
    // The same minimum holds for the rest, as the longest piece is length - shortest: five
    // characters allow pieces of two and three, and three characters allow none.
    const int32_t shortest = url_token ? 1 : 2;
    if (second_pass_) {
      head_fragment(split_lexicon_, start, length, shortest, length - shortest, true);
    } else {
      tail_fragment(split_lexicon_, start, length, shortest, length - shortest, true);
    }
  }
  if (use_.foreign_parts) {
    if (behind_hyphen) {
      head_foreign_fragment(start, length, foreign_cost);
    } else if (before_hyphen) {
      tail_foreign_fragment(start, length, foreign_cost);
    }
  }

  // Stretches inside a second pass are studied in their second pass only.
  if (!second_pass_) {
    // The pass is part of the situation, so this call on the same stretch isn't taken for one
    // already studied. Inside it this block is skipped, which ends the recursion.
    second_pass_ = true;
    split(start, length);
    // Taken whole, the stretch may leave all its characters unlisted, so it is tried only if that
    // would still be fewer than in the best candidate.
    if (length < best_nonsense_) add_whole(start, length);
    second_pass_ = false;
  }
}

// A form that is listed only with an ending that isn't heard: "petit" from "petite".
void CompoundSplitter::try_french_derivations() {
  struct Derivation {
    std::string_view suffix;
    std::string_view stem_end;
    std::string_view tag_pattern;
    // Repeated tags fill the spare slots. An empty one would be found in any entry and let every
    // word through.
    std::array<std::string_view, 3> tags;  // one must be there
    // Must agree with what the look-up finds: "petite" is used only if a change of sound is known
    // for its "e", a form with "s" only if none is.
    bool has_transformation;
  };
  static constexpr Derivation derivations[] = {
      {"e", "", "/NN/JJ/", {"/NN/", "/JJ/", "/JJ/"}, true},
      {"s", "", "/NN/JJ/PM/", {"/NN/", "/JJ/", "/PM/"}, false},
      {"ne", "n", "/NN/", {"/NN/", "/NN/", "/NN/"}, true},
      {"nes", "n", "/NN/", {"/NN/", "/NN/", "/NN/"}, true},
  };
  for (const Derivation& derivation : derivations) {
    const std::string word = word_ + std::string(derivation.suffix);
    // The word must be longer than the stem end: "chien" ends in "n", so "chienne" is looked up.
    if (word_.size() <= derivation.stem_end.size() || !has_suffix(word_, derivation.stem_end)) continue;
    if (!lists(split_lexicon_, word)) continue;
    const LexiconEntry& entry = cache_.find(split_lexicon_, word, derivation.tag_pattern);
    bool has_tag = false;
    for (const std::string_view tag : derivation.tags) has_tag |= entry.tags.find(tag) != std::string::npos;
    if (!has_tag) continue;
    const DerivationTransformation transformation = derivation_transformation(word_, derivation.suffix);
    if (transformation.exists() != derivation.has_transformation) continue;
    const int32_t cost = part_cost(split_lexicon_, char_count(), word) + 5;
    cost_ += cost;
    // The listed word is the only real part. The empty tail has no lexicon and isn't taken for an
    // initialism, as it has no text.
    try_part_pair(word, &split_lexicon_, "", nullptr, transformation);
    cost_ -= cost;
  }
}

// Looks in the map for the end of the listed word's phonemes, and returns how many to drop and
// what to add instead. Without a map name, the map is the one named after the suffix.
DerivationTransformation CompoundSplitter::derivation_transformation(std::string_view stem,
                                                                     std::string_view suffix,
                                                                     std::string_view map_name) const {
  DerivationTransformation result;
  // Means that there is none, and stays so if the map is absent or nothing matches.
  result.drop_count = -1;
  std::string name = "phonemeseqmap ";
  if (map_name.empty()) {
    name += "derivation_transformations_";
    name += suffix;
  } else {
    name += map_name;
  }
  const DBDict& map = database_.dicts().find(name);
  if (map.is_null()) return result;

  const std::string word = std::string(stem) + std::string(suffix);
  const PhonemeList phonemes = cache_.find(split_lexicon_, word).phonemes();
  // Longer ends are tried first, and the first phoneme is never dropped. With six phonemes and a
  // match at i = 4, two are dropped.
  for (size_t i = 1; i < phonemes.size(); ++i) {
    if (!phonemeseqmap_lookup(map, phonemes.begin() + i, phonemes.end(), &result.added_phonemes)) continue;
    result.drop_count = static_cast<int32_t>(phonemes.size() - i);
    break;
  }
  return result;
}

int32_t CompoundSplitter::part_cost(const DBDict& lexicon, int32_t length, std::string_view text) const {
  // Affixes are priced by length, far below words, so a division with fewer words tends to be
  // cheaper: "en" is 3 as an ending, "ver" is 8 as a prefix.
  if (&lexicon == &ending_lexicon_ || &lexicon == &interfix_lexicon_) return length + 1;
  if (&lexicon == &prefix_lexicon_) return length + 5;
  if (has_prefix(lexicon.name(), "word lang")) return foreign_cost;

  std::string_view pattern = "";
  // With nothing cut off on either side, the part may be the first or the last. With parts on both
  // sides, the pattern stays empty.
  if (head_parts_.empty()) pattern = tail_parts_.empty() ? "/PREFIX/SUFFIX/" : "/PREFIX/";
  if (!head_parts_.empty() && tail_parts_.empty()) pattern = "/SUFFIX/";
  const LexiconEntry& entry = cache_.find(lexicon, text, pattern);
  static const RE only_name("(/PREFIX/|/SUFFIX/|/INTERFIX/)?/PM/(/PREFIX/|/SUFFIX/|/INTERFIX/)?");
  const bool is_dear =
      !entry.is_null() && (entry.is_function_word() || (is_language("nl_") && only_name.matches(entry.tags)));
  return is_dear ? 110 : 100;
}

void CompoundSplitter::try_part_pair(std::string_view head, const DBDict* head_lexicon, std::string_view tail,
                                     const DBDict* tail_lexicon,
                                     const DerivationTransformation& transformation, Attach attach) {
  // With trace on, pairs that can't win are still evaluated, as long as they are within
  // cost_limit_.
  if (!can_cost(cost_) && (!trace || cost_ > cost_limit_)) return;
  std::string head_tags = head_parts_.empty() ? "/PREFIX/" : "/INTERFIX/";
  const std::string tail_tags = tail_parts_.empty() ? "/SUFFIX/" : "/INTERFIX/";
  // An ending says what it can follow: of a word's readings, that one is meant.
  if (tail_lexicon == &ending_lexicon_) {
    // The conditions of its rules are added to the tags of the head, so that the look-up of the
    // head can favour the fitting reading.
    const std::string& rules = cache_.find(*tail_lexicon, tail, tail_tags).tags;
    for (const TagRule::Kind kind : {TagRule::Kind::trans, TagRule::Kind::add})
      for (const TagRule& rule : parse_tag_rules(rules, kind))
        for (const std::string& condition : rule.conditions) append_tag(head_tags, condition);
  }

  const auto make_part = [&](std::string_view text, std::string tags, const DBDict* lexicon) {
    // Only words count, not affixes. Text without a lexicon is marked as an initialism.
    const bool counts = lexicon && lexicon != &prefix_lexicon_ && lexicon != &interfix_lexicon_ &&
                        lexicon != &ending_lexicon_;
    return Wordpart(std::string(text), std::move(tags), lexicon && !lexicon->is_null() ? lexicon : nullptr,
                    counts, !text.empty() && !lexicon);
  };
  std::list<Wordpart> parts = head_parts_;
  // first and second stay valid while more parts are added, because a std::list doesn't move its
  // elements.
  Wordpart& first = parts.emplace_back(make_part(head, std::move(head_tags), head_lexicon));
  Wordpart& second = parts.emplace_back(make_part(tail, tail_tags, tail_lexicon));
  Wordpart& derived = attach == Attach::head ? first : second;
  derived.drop_count = transformation.drop_count;
  derived.added_phonemes = transformation.added_phonemes;
  parts.insert(parts.end(), tail_parts_.begin(), tail_parts_.end());
  // No nonsense, since both halves come from a lexicon.
  evaluate_candidate(std::move(parts), cost_, 0);
}

void CompoundSplitter::add_initialism_candidate(std::string_view text) {
  if (!can_cost(cost_)) return;
  std::string tags = "/SPELLOUT/";
  // Parts on just one side make it the first or the last: at the start of a longer word the tags
  // are "/SPELLOUT/PREFIX/". Alone it gets no place tag.
  if (head_parts_.empty() != tail_parts_.empty()) tags += head_parts_.empty() ? "PREFIX/" : "SUFFIX/";
  if (!head_parts_.empty() && !tail_parts_.empty()) tags += "INTERFIX/";
  std::list<Wordpart> parts = head_parts_;
  parts.emplace_back(std::string(text), std::move(tags), nullptr, false, true);
  parts.insert(parts.end(), tail_parts_.begin(), tail_parts_.end());
  evaluate_candidate(std::move(parts), cost_, 0);
}

// Takes the stretch as it is, cut only at punctuation, and counts the characters that no lexicon
// covers. If only "haus" is listed, "haus-xyz" has length 8 and 4 covered, so 4 are nonsense, the
// hyphen among them.
void CompoundSplitter::add_nonsense_candidate(std::string_view text, int32_t length) {
  if (cost_ > cost_limit_ || best_nonsense_ == 0) return;

  struct Piece {
    std::string_view text;
    std::string tags;
    const DBDict* lexicon;
    bool is_initialism;
  };
  std::vector<Piece> pieces;
  int32_t extra_cost = 0;
  int32_t covered = 0;
  const auto add = [&](std::string_view piece, std::string tags, const DBDict* lexicon, bool initialism) {
    // A piece not held by the affix lexicon for its place gets a second chance as a word.
    if (!lexicon && lists(split_lexicon_, piece)) lexicon = &split_lexicon_;
    if (lexicon) {
      const int32_t piece_length = static_cast<int32_t>(utf8_length(piece));
      extra_cost += part_cost(*lexicon, piece_length, piece);
      covered += piece_length;
    }
    pieces.push_back({piece, std::move(tags), lexicon, initialism});
  };
  const auto held_by = [&](const DBDict& lexicon, std::string_view piece) {
    return lists(lexicon, piece) ? &lexicon : nullptr;
  };

  const char* cut = text.data();
  const char* const end = cut + text.size();
  for (const char* position = cut; position != end;) {
    // Decoding moves position past the character, so start is kept as the end of the piece before
    // it.
    const char* const start = position;
    const char16_t c = utf8_decode(position, end);
    // Undecodable text ends the cutting, and all from the last cut on becomes one piece.
    if (c == no_char) break;
    if (!is_punct(c)) continue;
    const std::string_view piece(cut, start - cut);
    // Must be worked out before cut moves on.
    const bool is_first = cut == text.data() && head_parts_.empty();
    cut = position;
    // Punctuation at the start or twice in a row leaves nothing between.
    if (piece.empty()) continue;
    const std::string place = is_first ? "/PREFIX/" : "/INTERFIX/";
    if (looks_like_initialism(database_, piece)) {
      add(piece, "/SPELLOUT" + place, nullptr, true);
    } else {
      add(piece, place, held_by(is_first ? prefix_lexicon_ : interfix_lexicon_, piece), false);
    }
  }

  // The piece behind the last punctuation, or the whole text if there was none. Text that ends in
  // punctuation has none.
  if (cut != end) {
    const std::string_view piece(cut, end - cut);
    const bool is_first = cut == text.data() && head_parts_.empty();
    const bool is_last = tail_parts_.empty();
    const auto comes_from = [](const Wordpart& part, std::string_view name) {
      return part.lexicon_name == name;
    };
    if (url_token) {
      std::string tags = "/SPELLOUT/";
      if (!is_first || !is_last) tags += is_first ? "PREFIX/" : is_last ? "SUFFIX/" : "INTERFIX/";
      add(piece, std::move(tags), nullptr, true);
    } else {
      std::string tags = "//";
      const DBDict* lexicon = nullptr;
      if (is_first && is_last) {
        tags += '/';
      } else if (is_first) {
        // Directly before an ending the piece is a stem, not a prefix, and keeps the plain "//".
        // tail_parts_ has a front here because the piece isn't the last.
        if (!comes_from(tail_parts_.front(), "word ending")) {
          tags = "/PREFIX/";
          lexicon = held_by(prefix_lexicon_, piece);
        }
      } else if (is_last) {
        // head_parts_ can be empty even though the piece isn't the first, when punctuation inside
        // the text stands before it.
        if (!head_parts_.empty() && !comes_from(head_parts_.back(), "word prefix")) {
          tags = "/SUFFIX/";
          lexicon = held_by(ending_lexicon_, piece);
        }
      } else if (!head_parts_.empty() && comes_from(head_parts_.back(), "word full") &&
                 comes_from(tail_parts_.front(), "word full")) {
        tags = "/INTERFIX/";
        lexicon = held_by(interfix_lexicon_, piece);
      }
      add(piece, std::move(tags), lexicon, false);
    }
  }

  const int32_t cost = cost_ + extra_cost;
  const int32_t nonsense = length - covered;
  // With trace on, the candidate is evaluated even if it can't win.
  if (!can_cost(cost, nonsense) && !trace) return;
  std::list<Wordpart> parts = head_parts_;
  for (Piece& piece : pieces)
    parts.emplace_back(std::string(piece.text), std::move(piece.tags), piece.lexicon, true,
                       piece.is_initialism);
  parts.insert(parts.end(), tail_parts_.begin(), tail_parts_.end());
  evaluate_candidate(std::move(parts), cost, nonsense);
}

}  // namespace vxtts
