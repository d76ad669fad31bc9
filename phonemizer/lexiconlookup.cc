/*
 * Chooses among the readings that a lexicon's value holds one after the other. The choice is made
 * in lookup_tagged_lexicon_entry, by TagPattern's counts and then by frequency; the other look-ups
 * for a single reading go through it and differ in the lexicons they ask. A null entry is what
 * sends them on to the next lexicon.
 */
#include "phonemizer/lexiconlookup.h"

#include <string>
#include <utility>

#include "util/regexp.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// A pattern split once, so that it can be counted against several readings. "/VB/!NN/" becomes VB,
// wanted, and NN, excluded.
class TagPattern {
 public:
  explicit TagPattern(std::string_view text) {
    if (text.empty()) return;
    const std::string pattern = uppercase(text);
    size_t start = pattern.front() == '/';
    while (start < pattern.size()) {
      // Without a closing slash, find answers npos, and the tag then reaches to the end of the
      // pattern.
      const size_t end = std::min(pattern.find('/', start), pattern.size());
      std::string_view tag(pattern.data() + start, end - start);
      const bool excluded = !tag.empty() && tag.front() == '!';
      tag.remove_prefix(excluded);
      tags_.push_back({std::string(tag), excluded});
      start = end + 1;
    }
  }

  struct Hits {
    int excluded = 0;
    int wanted = 0;
  };
  // Counts the pattern's tags that occur, not their occurrences, so a tag adds at most 1 however
  // often a reading has it.
  Hits count(std::string_view tags) const {
    Hits hits;
    for (const Tag& tag : tags_) {
      if (tag.is_in(tags)) ++(tag.excluded ? hits.excluded : hits.wanted);
    }
    return hits;
  }

 private:
  struct Tag {
    std::string text;
    bool excluded;

    bool is_in(std::string_view tags) const {
      // Most tags are plain text; the number that may follow makes no difference to an unanchored search.
      if (text.find_first_of("\\^$.|?*+()[]{}") == std::string::npos)
        return tags.find(text) != std::string_view::npos;
      return RE(text + "[0-9]*").found_in(tags);
    }
  };
  std::vector<Tag> tags_;
};

}  // namespace

LexiconEntry lookup_tagged_lexicon_entry(const DBDict& lexicon, std::string_view word,
                                         std::string_view tag_pattern) {
  const std::string value = lexicon.lookup_str(word);
  if (value.empty()) return {};
  const char* position = value.data();
  const char* const end = position + value.size();
  LexiconEntry best = LexiconEntry::deserialize(position, end);
  // A single reading is returned before the pattern is even split, since there is nothing to
  // choose.
  if (position == end) return best;

  const TagPattern pattern(tag_pattern);
  TagPattern::Hits best_hits = pattern.count(best.tags);
  while (position != end) {
    LexiconEntry entry = LexiconEntry::deserialize(position, end);
    const TagPattern::Hits hits = pattern.count(entry.tags);
    // A tag that was excluded outweighs all that were wanted.
    const bool is_better = hits.excluded != best_hits.excluded ? hits.excluded < best_hits.excluded
                           : hits.wanted != best_hits.wanted   ? hits.wanted > best_hits.wanted
                                                               : entry.frequency < best.frequency;
    // On a full tie the reading stored first stays. For "/VB/!NN/", a reading "/VB/NN/" counts one
    // wanted and one excluded tag, and "/JJ/" none of either, so "/JJ/" wins whatever the
    // frequencies.
    if (!is_better) continue;
    best = std::move(entry);
    best_hits = hits;
  }
  return best;
}

// The pointers are followed unchecked and must not be null. The pattern chooses only within a
// lexicon: a poor match in an earlier one still comes before a good match in a later one.
LexiconEntry lookup_tagged_lexicon_entry_in(const std::vector<const DBDict*>& lexicons, std::string_view word,
                                            std::string_view tag_pattern) {
  for (const DBDict* lexicon : lexicons) {
    LexiconEntry entry = lookup_tagged_lexicon_entry(*lexicon, word, tag_pattern);
    if (!entry.is_null()) return entry;
  }
  return {};
}

// A reading from the voice wins even if the language's would suit the pattern better.
LexiconEntry lookup_override_entry(const ttsdictdb& database, std::string_view lexicon, std::string_view word,
                                   std::string_view tag_pattern) {
  if (const OpenDicts* voice = database.override_dicts()) {
    LexiconEntry entry = lookup_tagged_lexicon_entry(voice->find(lexicon), word, tag_pattern);
    if (!entry.is_null()) return entry;
  }
  return lookup_tagged_lexicon_entry(database.dicts().get(lexicon), word, tag_pattern);
}

LexiconEntry lookup_init_entry(const ttsdictdb& database, std::string_view word,
                               std::string_view tag_pattern) {
  return lookup_tagged_lexicon_entry(database.dicts().find("word init"), word, tag_pattern);
}

// One damaged entry makes the whole call throw, so a partial list is never returned.
std::vector<LexiconEntry> lookup_lexicon_entries(const DBDict& lexicon, std::string_view word) {
  const std::string value = lexicon.lookup_str(word);
  std::vector<LexiconEntry> entries;
  const char* position = value.data();
  const char* const end = position + value.size();
  while (position != end) entries.push_back(LexiconEntry::deserialize(position, end));
  return entries;
}

uint32_t unknown_word_frequency(const ttsdictdb& database) {
  constexpr uint32_t usual = 9000;
  // A missing entry comes back as the null entry, whose frequency is 0, so it leads to the usual
  // value just as a stored 0 does.
  const uint32_t stored =
      lookup_tagged_lexicon_entry(database.dicts().get("word full"), "###unknownword###").frequency;
  return stored ? stored : usual;
}

}  // namespace vxtts
