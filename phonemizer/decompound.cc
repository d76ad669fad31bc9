/*
 * Finds the split of a listed word that agrees best with its listed pronunciation, and prints that
 * pronunciation with the part boundaries put in. decompound_listed_word looks up the entry and
 * sets up the splitter; mark_compound_boundaries then walks a Marker through the entry's phonemes
 * for each candidate split. For each part pass has to come before mark, since pass moves the
 * position to the part's end and mark inserts there.
 */
#include "phonemizer/decompound.h"

#include <algorithm>
#include <cstdio>

#include "phonemizer/compoundsplitter.h"
#include "phonemizer/lexiconlookup.h"

namespace vxtts {
namespace {

// A pronunciation that is walked through part by part.
class Marker {
 public:
  // Takes its own copy of the phonemes, because mark changes them. The nucleus dictionary is only
  // referred to and must outlive the Marker.
  Marker(PhonemeList phonemes, const DBDict& nucleus) : phonemes_(std::move(phonemes)), nucleus_(nucleus) {}

  // Whether the part is what is heard next.
  bool pass(const Wordpart_w_pronunciation& part, bool is_last) {
    if (part.has_tags("/GUESSED/")) return false;
    const PhonemeList& heard = part.pronunciation;
    if (part.has_tags("/INTERFIX/") && heard.size() == 1) {
      // Such an interfix is not compared with the word. The limit keeps the position usable as an
      // iterator offset at the word's end.
      position_ = std::min(position_ + 2, phonemes_.size());
      return true;
    }
    for (size_t i = 0; i < heard.size();) {
      // The word may end before its last part does: a part heard as four phonemes fits if the word
      // has only the first three. Something must have matched before, in this part or an earlier
      // one.
      if (position_ == phonemes_.size()) return is_last && is_begun_;
      if (phonemes_[position_].id != heard[i].id) return false;
      is_begun_ = true;
      skip_boundaries(phonemes_, ++position_);
      skip_boundaries(heard, ++i);
    }
    return is_begun_;
  }

  // False when that would leave a part without syllable.
  bool mark() {
    // A boundary that already stands here is replaced, so that the two don't follow each other.
    if (position_ > 0 && is_boundary(phonemes_[position_ - 1].id))
      phonemes_.erase(phonemes_.begin() + --position_);
    // Looks both ways from the position, up to the nearest boundary. This must precede the
    // insertion, which makes iterators invalid.
    const bool has_nuclei =
        is_syllable(phonemes_.begin() + position_, phonemes_.end()) &&
        is_syllable(std::make_reverse_iterator(phonemes_.begin() + position_), phonemes_.rend());
    phonemes_.insert(phonemes_.begin() + position_++, PhonemeRecord(part_boundary));
    return has_nuclei;
  }

  const PhonemeList& phonemes() const { return phonemes_; }

 private:
  static void skip_boundaries(const PhonemeList& phonemes, size_t& position) {
    while (position < phonemes.size() && is_boundary(phonemes[position].id)) ++position;
  }

  // At the word's ends a part may do without.
  template <typename Iterator>
  bool is_syllable(Iterator position, Iterator end) const {
    while (position != end && is_boundary(position->id)) ++position;
    // A boundary met before any nucleus means a piece without syllable; reaching the word's end
    // instead is accepted.
    for (; position != end; ++position) {
      if (is_boundary(position->id)) return false;
      if (nucleus_.contains(position->id)) return true;
    }
    return true;
  }

  PhonemeList phonemes_;
  const DBDict& nucleus_;
  size_t position_ = 0;
  bool is_begun_ = false;
};

void mark_compound_boundaries(CompoundSplitter& splitter, const ttsdictdb& database,
                              const LexiconEntry& entry, std::string_view word) {
  splitter.split();
  PhonemeList best;
  int64_t best_count = 0;
  for (const std::list<Wordpart>& candidate : splitter.candidates()) {
    Marker marker(entry.phonemes(), database.phoneme_class("nucleus"));
    const std::list<Wordpart_w_pronunciation> parts = make_pronounced_parts(candidate, database);
    bool fits = true;
    for (auto part = parts.begin(); fits && part != parts.end(); ++part) {
      const auto next = std::next(part);
      fits = marker.pass(*part, next == parts.end());
      // Interfixes and endings stay joined to the part before them, so no boundary is put there.
      if (fits && next != parts.end() && next->source_lexicon_name != "word interfix" &&
          next->source_lexicon_name != "word ending")
        fits = marker.mark();
    }
    if (!fits) continue;
    const int64_t count = std::count_if(marker.phonemes().begin(), marker.phonemes().end(),
                                        [](const PhonemeRecord& p) { return p.id == part_boundary; });
    // Among equal counts the earliest candidate stays. One that fits without any boundary has
    // count 0 and is never chosen, so an undivided word prints nothing.
    if (count <= best_count) continue;
    best = marker.phonemes();
    best_count = count;
  }
  if (!best.empty())
    std::printf("%s\t[ %s ]\n", std::string(word).c_str(),
                splitter.phoneme_map.phonemes_to_text(best).c_str());
}

}  // namespace

void decompound_listed_word(const ttsdictdb& database, std::string_view word, std::string_view tags,
                            std::string_view lexicon, const PhonemeMap& phoneme_map, bool trace) {
  const LexiconEntry entry = lookup_tagged_lexicon_entry(database.dicts().get("word full"), word, tags);
  if (entry.is_null()) {
    std::fprintf(stderr, "Error: Didn't find %s in full lexicon so it can't be decompounded.\n",
                 std::string(word).c_str());
    return;
  }
  const std::string lexicon_name = "word " + std::string(lexicon);
  if (trace) std::fprintf(stderr, "Split with dict \"%s\"\n", lexicon_name.c_str());
  CompoundSplitter splitter(database, word, lexicon_name, 1000, false, SplitMode::decompound);
  splitter.trace = trace;
  splitter.keep_all = true;
  splitter.phoneme_map = phoneme_map;
  splitter.url_token = tags.find("/URLTOKEN/") != std::string_view::npos;
  mark_compound_boundaries(splitter, database, entry, word);
}

}  // namespace vxtts
