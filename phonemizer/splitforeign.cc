// Pieces between an edge of a stretch and a hyphen that are foreign words or read letter by letter, and
// English members of compounds.
#include "phonemizer/compoundsplitter.h"
#include "phonemizer/spelling.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// Holds for both halves, so a word of fewer than 8 characters is not searched.
constexpr int32_t shortest_member = 4;

// Outermost means that no part is fixed yet on that side of the word. The part then gets the given
// place; otherwise it lies between others and is an interfix.
Wordpart foreign_part(std::string_view text, bool is_outermost, const char* place, const DBDict& lexicon) {
  return Wordpart(std::string(text), std::string("/FOREIGN/") + (is_outermost ? place : "INTERFIX/"),
                  &lexicon, true, false);
}

Wordpart spelled_part(std::string_view text, std::string tags, const DBDict* lexicon = nullptr) {
  return Wordpart(std::string(text), std::move(tags), lexicon, false, true);
}

}  // namespace

// The first lexicon that lists the piece wins, English before French before German. Null if none
// does.
const DBDict* CompoundSplitter::find_foreign_lexicon(std::string_view piece) const {
  for (const char* const name : {"word lang_en", "word lang_fr", "word lang_de"}) {
    const DBDict& lexicon = database_.dicts().find(name);
    if (lists(lexicon, piece)) return &lexicon;
  }
  return nullptr;
}

int32_t CompoundSplitter::hyphen_cost() const {
  return part_cost(interfix_lexicon_, 1, "-");
}

// Walks from one position towards the other in either direction, and leaves the final one out.
// Equal positions search nothing and give -1.
int32_t CompoundSplitter::find_hyphen(int32_t from, int32_t to) const {
  for (int32_t at = from; at != to; at += from < to ? 1 : -1)
    if (is_char(at, "-")) return at;
  return -1;
}

// In "podcastavsnitt", "podcast" is English.
void CompoundSplitter::find_english_member(bool is_head) {
  const DBDict& english = database_.dicts().find("word lang_en");
  const int32_t length = char_count();
  if (english.is_null() || length < 2 * shortest_member || !is_language("nl_ sv_")) return;
  const int32_t first = shortest_member;
  const int32_t last = length - shortest_member;
  for (int32_t i = first; i <= last; ++i) {
    // Either way the shortest English member comes first. In a word of 14 characters the cuts run
    // from 4 up to 10 for a head, and from 10 down to 4 for a tail; "podcastavsnitt" has its joint
    // at 7.
    const int32_t cut = is_head ? i : first + last - i;
    const std::string_view head = text(0, cut);
    const std::string_view tail = text(cut, length - cut);
    if (!lists(english, is_head ? head : tail)) continue;
    const std::string_view other = is_head ? tail : head;
    const int32_t other_length = is_head ? length - cut : cut;
    bool is_complete = false;
    for (const DBDict* const lexicon : {&english, &split_lexicon_}) {
      if (!lists(*lexicon, other)) continue;
      is_complete = true;
      // Only the other half is priced; the English member adds nothing. If both lexicons list the
      // other half, both pairs are tried.
      try_priced_pair(head, is_head ? english : *lexicon, tail, is_head ? *lexicon : english,
                      part_cost(*lexicon, other_length, other));
    }
    if (is_complete && !keep_all) continue;
    // The other half is split further only if a hyphen stands at the joint.
    if (is_head ? !has_prefix(tail, "-") : !has_suffix(head, "-")) continue;
    if (trace) print("Recursing on remainder \"%s\"\n", std::string(other).c_str());
    if (is_head) {
      // The member is in head_parts_ only for the recursion. If it stayed, the member of the next
      // cut would no longer count as outermost and would be tagged as an interfix.
      head_parts_.push_back(foreign_part(head, head_parts_.empty(), "PREFIX/", english));
      split(cut, length - cut);
      head_parts_.pop_back();
    } else {
      tail_parts_.push_front(foreign_part(tail, tail_parts_.empty(), "SUFFIX/", english));
      split(0, cut);
      tail_parts_.pop_front();
    }
  }
}

void CompoundSplitter::head_foreign_fragment(int32_t start, int32_t length, int32_t cost) {
  if (length < 3) return;
  // The cost stays on cost_ while the stretch is explored and is taken off at the end, so that the
  // caller finds the sum as it was.
  cost_ += cost;
  // The search for an English member works on the whole word, so a shorter stretch skips it.
  if (length == char_count()) find_english_member(true);

  // The first and last characters are left out, so neither the piece nor the rest is empty. In
  // "cover-band" the hyphen is at 5, which gives the piece "cover" and a rest of 10 - 5 - 1 = 4
  // characters.
  const int32_t hyphen = find_hyphen(start + 1, start + length - 1);
  const std::string_view piece = hyphen < 0 ? std::string_view() : text(start, hyphen - start);
  if (const DBDict* const foreign = hyphen < 0 ? nullptr : find_foreign_lexicon(piece)) {
    const int32_t rest_length = start + length - hyphen - 1;
    const std::string rest(text(hyphen + 1, rest_length));
    if (trace) print("Head foreign fragment:\t%s%s-\n", start > 0 ? "-" : "", std::string(piece).c_str());

    head_parts_.push_back(foreign_part(piece, head_parts_.empty(), "PREFIX/", *foreign));
    const DBDict* lexicon = nullptr;
    if (rest_length >= 2) {
      if (lists(split_lexicon_, rest)) {
        lexicon = &split_lexicon_;
        if (trace) print("Remainder \"%s\" is in dict!\n", rest.c_str());
      } else if (lists(*foreign, rest)) {
        lexicon = foreign;
        if (trace) print("Remainder \"%s\" is also foreign!\n", rest.c_str());
      }
    }
    if (lexicon)
      try_priced_pair("-", interfix_lexicon_, rest, *lexicon,
                      part_cost(*lexicon, rest_length, rest) + hyphen_cost());
    if (!lexicon || keep_all) {
      if (trace) print("Recursing on remainder \"%s\"\n", rest.c_str());
      // The stretch begins at the hyphen itself, hence the extra character: "-band" has 5.
      split(hyphen, rest_length + 1);
    }
    head_parts_.pop_back();
  }
  cost_ -= cost;
}

void CompoundSplitter::tail_foreign_fragment(int32_t start, int32_t length, int32_t cost) {
  if (length < 3) return;
  cost_ += cost;
  if (length == char_count()) find_english_member(false);

  const int32_t end = start + length;
  // The search runs from the right, so the last hyphen counts: "cover-band" gives the piece "band"
  // and the remainder "cover".
  const int32_t hyphen = find_hyphen(end - 1, start);
  const std::string_view piece = hyphen < 0 ? std::string_view() : text(hyphen + 1, end - hyphen - 1);
  if (const DBDict* const foreign = hyphen < 0 ? nullptr : find_foreign_lexicon(piece)) {
    const int32_t rest_length = hyphen - start;
    const std::string rest(text(start, rest_length));
    if (trace)
      print("Tail foreign fragment:\t-%s%s\n", std::string(piece).c_str(), end < char_count() ? "-" : "");

    tail_parts_.push_front(foreign_part(piece, tail_parts_.empty(), "SUFFIX/", *foreign));
    const DBDict* lexicon = nullptr;
    if (rest_length >= 2) {
      if (lists(split_lexicon_, rest)) {
        lexicon = &split_lexicon_;
        if (trace) print("Remainder \"%s\" in dict!\n", rest.c_str());
      } else if (lists(*foreign, rest)) {
        lexicon = foreign;
        if (trace) print("Remainder \"%s\" is also foreign!\n", rest.c_str());
      }
    }
    if (lexicon)
      try_priced_pair(rest, *lexicon, "-", interfix_lexicon_,
                      part_cost(*lexicon, rest_length, rest) + hyphen_cost());
    if (!lexicon || keep_all) {
      if (trace) print("Recursing on remainder \"%s\"\n", rest.c_str());
      split(start, rest_length);
    }
    tail_parts_.pop_front();
  }
  cost_ -= cost;
}

void CompoundSplitter::head_initialism_fragment(int32_t start, int32_t length, int32_t cost) {
  if (length < 3) return;
  const int32_t hyphen = find_hyphen(start + 1, start + length - 1);
  if (hyphen < 0) return;
  const std::string_view piece = text(start, hyphen - start);
  const DBDict* const lexicon = lists(init_lexicon_, piece) ? &init_lexicon_ : nullptr;
  if (!lexicon && !looks_like_initialism(database_, piece)) return;
  // Added after the tests, so the early returns above leave cost_ untouched.
  cost_ += cost;
  if (trace) print("Head initialism fragment:\t%s%s-\n", start > 0 ? "-" : "", std::string(piece).c_str());

  const int32_t rest_length = start + length - hyphen - 1;
  const std::string rest(text(hyphen + 1, rest_length));
  const DBDict* rest_lexicon = nullptr;
  if (rest_length >= 2) {
    // An ending is possible only where the stretch reaches the end of the word, and there it goes
    // before a listed word.
    if (start + length == char_count() && lists(ending_lexicon_, rest)) {
      rest_lexicon = &ending_lexicon_;
      if (trace) print("Remainder \"%s\" is an ending!\n", rest.c_str());
    } else if (lists(split_lexicon_, rest)) {
      rest_lexicon = &split_lexicon_;
      if (trace) print("Remainder \"%s\" in dict!\n", rest.c_str());
    }
  }
  if (rest_lexicon) {
    const int32_t price = part_cost(*rest_lexicon, rest_length, rest);
    // try_part_pair takes no price of its own, so the price of the rest is on cost_ during the
    // call, and off again before the recursion, which must not pay for it.
    cost_ += price;
    try_part_pair(piece, lexicon, rest, rest_lexicon);
    cost_ -= price;
  }
  if (!rest_lexicon || keep_all) {
    if (trace) print("Recursing on remainder \"%s\"\n", rest.c_str());
    head_parts_.push_back(
        spelled_part(piece, head_parts_.empty() ? "/SPELLOUT/PREFIX/" : "/SPELLOUT/INTERFIX/", lexicon));
    split(hyphen + 1, rest_length);
    head_parts_.pop_back();
  }
  cost_ -= cost;
}

void CompoundSplitter::tail_initialism_fragment(int32_t start, int32_t length, int32_t cost) {
  if (length < 3) return;
  const int32_t end = start + length;
  // These limits leave at least one character for the piece and two for the head, so the head
  // needs no length test of its own. With a length of 3 both limits are start + 1 and nothing is
  // searched.
  const int32_t hyphen = find_hyphen(end - 2, start + 1);
  if (hyphen < 0) return;
  const std::string_view piece = text(hyphen + 1, end - hyphen - 1);
  const bool is_listed = lists(init_lexicon_, piece);
  if (!is_listed && !looks_like_initialism(database_, piece)) return;
  cost_ += cost;
  if (trace)
    print("Tail initialism fragment:\t-%s%s\n", std::string(piece).c_str(), end < char_count() ? "-" : "");

  const int32_t head_length = hyphen - start;
  const std::string head(text(start, head_length));
  std::string tags = tail_parts_.empty() ? "/SUFFIX/" : "/INTERFIX/";
  const DBDict* lexicon = nullptr;
  std::string word = head;
  int32_t extra_cost = 0;
  DerivationTransformation transformation;
  // A listed initialism takes this shortcut only if the hyphen is listed as an interfix; otherwise
  // the head goes to the recursion.
  if (!is_listed || lists(interfix_lexicon_, "-")) {
    if (start == 0 && lists(prefix_lexicon_, head)) {
      lexicon = &prefix_lexicon_;
      if (!is_listed) tags.clear();
      if (trace) print("Remainder \"%s\" is a prefix!\n", head.c_str());
    } else if (lists(split_lexicon_, head)) {
      lexicon = &split_lexicon_;
      if (trace) print("Remainder \"%s\" in dict!\n", head.c_str());
    } else if (is_language("sv_") && lists(split_lexicon_, head + "e")) {
      if (!is_listed) transformation = derivation_transformation(head, "e");
      if (transformation.exists()) {
        lexicon = &split_lexicon_;
        word += "e";
        extra_cost = 5;
      }
    }
  }
  if (lexicon) {
    tail_parts_.push_front(spelled_part(piece, std::move(tags)));
    // The price is that of the head as written, without the restored e, plus 5 if the e had to be
    // restored.
    const int32_t price = part_cost(*lexicon, head_length, head) + hyphen_cost() + extra_cost;
    cost_ += price;
    try_part_pair(word, lexicon, "-", &interfix_lexicon_, transformation);
    cost_ -= price;
    // Removed before the recursion, which adds the piece anew with other tags and chooses between
    // suffix and interfix by whether the list is empty.
    tail_parts_.pop_front();
  }
  if (!lexicon || keep_all) {
    if (trace) print("Recursing on remainder \"%s\"\n", head.c_str());
    tail_parts_.push_front(spelled_part(piece,
                                        tail_parts_.empty() ? "/SPELLOUT/SUFFIX/" : "/SPELLOUT/INTERFIX/",
                                        is_listed ? &init_lexicon_ : nullptr));
    split(start, head_length);
    tail_parts_.pop_front();
  }
  cost_ -= cost;
}

}  // namespace vxtts
