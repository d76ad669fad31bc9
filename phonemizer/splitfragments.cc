// Listed pieces at the edges of a stretch.
#include "phonemizer/compoundsplitter.h"
#include "util/stringutil.h"

namespace vxtts {

// Cuts listed pieces off the edges of a stretch of the word and hands what is left back to the
// search. head_fragment works from the front and tail_fragment from the back: each first tries
// piece and rest as a finished pair, and goes deeper through split_behind or split_before if that
// pair isn't listed or keep_all is set. cost_, head_parts_ and tail_parts_ are shared by the whole
// recursion, so what a method adds it takes back before it returns. Each lexicon gets one
// ListedPieces on first use, found again by the lexicon's address.
ListedPieces& CompoundSplitter::pieces_of(const DBDict& lexicon) {
  for (ListedPieces& pieces : pieces_)
    if (&pieces.lexicon() == &lexicon) return pieces;
  return pieces_.emplace_back(lexicon, char_count());
}

// The caller has already put the cost of the piece into cost_. split runs first, so add_whole sees
// best_nonsense_ as the deeper search has left it.
void CompoundSplitter::split_behind(Wordpart piece, int32_t start, int32_t length) {
  head_parts_.push_back(std::move(piece));
  split(start, length);
  add_whole(start, length);
  head_parts_.pop_back();
}

void CompoundSplitter::split_before(Wordpart piece, int32_t start, int32_t length) {
  // At the front, because tail_parts_ runs from left to right and this piece stands before those
  // cut off earlier.
  tail_parts_.push_front(std::move(piece));
  split(start, length);
  add_whole(start, length);
  tail_parts_.pop_front();
}

// The stretch as one part, listed or guessed.
void CompoundSplitter::add_whole(int32_t start, int32_t length) {
  if (best_nonsense_ == 0) return;
  // The start is asked first, so a stretch that is the whole word is looked up among the prefixes,
  // not the endings.
  const DBDict& affixes = start == 0                       ? prefix_lexicon_
                          : start + length == char_count() ? ending_lexicon_
                                                           : interfix_lexicon_;
  if (allow_nonsense_ || lists(split_lexicon_, start, length) || lists(affixes, start, length))
    add_nonsense_candidate(text(start, length), length);
}

void CompoundSplitter::try_priced_pair(std::string_view head, const DBDict& head_lexicon,
                                       std::string_view tail, const DBDict& tail_lexicon, int32_t price) {
  // Only the second half is priced here. The fragment methods have put the first half into cost_
  // already.
  cost_ += price;
  try_part_pair(head, &head_lexicon, tail, &tail_lexicon);
  cost_ -= price;
}

// Tries the longest piece first. Each hit stays in cost_ while its rest is studied: a prefix "ver"
// costs 3 + 5 = 8, and a listed word behind it 100 or 110 more.
void CompoundSplitter::head_fragment(const DBDict& lexicon, int32_t start, int32_t length, int32_t shortest,
                                     int32_t longest, bool counts) {
  if (lexicon.is_null()) return;
  const bool is_prefix = &lexicon == &prefix_lexicon_;
  const bool is_interfix = &lexicon == &interfix_lexicon_;
  const bool reaches_end = start + length == char_count();
  // Held across the recursion below, which may add further lexicons to pieces_, so that container
  // must not move its elements.
  ListedPieces& pieces = pieces_of(lexicon);
  for (int32_t piece_length = std::min(longest, ListedPieces::longest); piece_length >= shortest;
       --piece_length) {
    const std::string_view piece = text(start, piece_length);
    if (!pieces.contains(start, piece_length, piece)) continue;
    const int32_t rest_length = length - piece_length;
    const std::string_view rest = text(start + piece_length, rest_length);
    const int32_t cost = part_cost(lexicon, piece_length, piece);
    cost_ += cost;
    if (trace) print("Head fragment:\t%s%s-\n", start > 0 ? "-" : "", std::string(piece).c_str());

    bool is_complete = true;
    // If the rest is both an ending and a word, only the ending is tried. Directly behind a prefix
    // or an interfix, no ending is tried as the other half.
    if (!is_interfix && !is_prefix && reaches_end &&
        lists(ending_lexicon_, start + piece_length, rest_length)) {
      try_priced_pair(piece, lexicon, rest, ending_lexicon_, part_cost(ending_lexicon_, rest_length, rest));
    } else if (lists(split_lexicon_, start + piece_length, rest_length)) {
      try_priced_pair(piece, lexicon, rest, split_lexicon_, part_cost(split_lexicon_, rest_length, rest));
    } else {
      is_complete = false;
    }
    if (is_language("de_") && is_prefix && reaches_end && rest.size() > 1)
      is_complete |= try_german_stem(piece, rest, rest_length);

    // A finished pair closes this branch: its rest is cut further only with keep_all.
    if (!is_complete || keep_all) {
      const char* const tags = head_parts_.empty() ? "/PREFIX/" : "/INTERFIX/";
      split_behind(Wordpart(std::string(piece), tags, &lexicon, counts, false), start + piece_length,
                   rest_length);
    }
    cost_ -= cost;
  }
}

// A stem behind a prefix, listed as an infinitive: "verkauf" from "kaufen".
bool CompoundSplitter::try_german_stem(std::string_view prefix, std::string_view stem, int32_t stem_length) {
  for (const std::string_view ending : {"en", "n"}) {
    const std::string word = std::string(stem) + std::string(ending);
    if (!lists(split_lexicon_, word)) continue;
    const DerivationTransformation transformation = derivation_transformation(stem, ending);
    // The first listed infinitive decides. If it has no transformation, "n" isn't tried after
    // "en".
    if (!transformation.exists()) return false;
    // For "verkauf" that is 100 + 5 on top of the 8 for "ver", 113 in all, or 10 more for a
    // function word.
    const int32_t cost = part_cost(split_lexicon_, stem_length, word) + 5;
    cost_ += cost;
    try_part_pair(prefix, &prefix_lexicon_, word, &split_lexicon_, transformation, Attach::tail);
    cost_ -= cost;
    return true;
  }
  return false;
}

void CompoundSplitter::tail_fragment(const DBDict& lexicon, int32_t start, int32_t length, int32_t shortest,
                                     int32_t longest, bool counts) {
  if (lexicon.is_null()) return;
  const bool is_ending = &lexicon == &ending_lexicon_;
  const bool is_interfix = &lexicon == &interfix_lexicon_;
  ListedPieces& pieces = pieces_of(lexicon);
  for (int32_t piece_length = std::min(longest, ListedPieces::longest); piece_length >= shortest;
       --piece_length) {
    // The head is what remains in front, so the piece begins at start + head_length.
    const int32_t head_length = length - piece_length;
    const std::string_view piece = text(start + head_length, piece_length);
    if (!pieces.contains(start + head_length, piece_length, piece)) continue;
    const std::string_view head = text(start, head_length);
    if (is_ending && has_suffix(head, "-")) continue;
    if (is_ending && piece == "s" && has_suffix(head, "s") && is_language("sv_ da_ nb_")) continue;
    const int32_t cost = part_cost(lexicon, piece_length, piece);
    cost_ += cost;
    if (trace)
      print("Tail fragment (%s):\t-%s%s\n", lexicon.name().c_str(), std::string(piece).c_str(),
            start + length < char_count() ? "-" : "");

    bool is_complete = true;
    // A prefix can be the whole head only in front of a word or a hyphen, not in front of an
    // ending or another interfix.
    if (start == 0 && (piece == "-" || (!is_interfix && !is_ending)) &&
        lists(prefix_lexicon_, start, head_length)) {
      try_priced_pair(head, prefix_lexicon_, piece, lexicon, part_cost(prefix_lexicon_, head_length, head));
    } else if (lists(split_lexicon_, start, head_length)) {
      try_priced_pair(head, split_lexicon_, piece, lexicon, part_cost(split_lexicon_, head_length, head));
    } else {
      is_complete = false;
    }
    const char* const tags = tail_parts_.empty() ? "/SUFFIX/" : "/INTERFIX/";
    const Wordpart part(std::string(piece), tags, &lexicon, counts, false);
    if (!is_complete || keep_all) split_before(part, start, head_length);

    // "Schifffahrt", written with two f: the last letter of the head is also the first of the piece.
    if (head_length > 1 && piece_length > 1) {
      // In "schiffahrt" the piece "fahrt" leaves "schif". Both sides of the cut are "f", so the
      // head is also tried one letter longer, as "schiff".
      const std::string_view letter = text(start + head_length - 1, 1);
      if (letter == text(start + head_length, 1)) {
        if (trace) print("Checking split %s-%s\n", std::string(letter).c_str(), std::string(letter).c_str());
        if (lists(split_lexicon_, start, head_length + 1)) {
          try_priced_pair(text(start, head_length + 1), split_lexicon_, piece, lexicon,
                          part_cost(split_lexicon_, head_length, head));
        } else {
          // This stretch overlaps the piece by one letter. It is still shorter than the current
          // one because the piece has at least two letters; with one letter the search would call
          // itself on the same stretch.
          split_before(part, start, head_length + 1);
        }
      }
    }

    // Runs even after a finished pair, and before the cost of the piece is taken back, since a
    // repaired pair includes that piece.
    if (mode_ != SplitMode::pre_splitter) repair_remainder({lexicon, piece, head, head_length});
    cost_ -= cost;
  }
}

}  // namespace vxtts
