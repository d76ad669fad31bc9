/*
 * Converts readings to and from the bytes that a dictionary's value holds, and compares their
 * tags. A record is a magic number and then its fields in a fixed order, which serialize and
 * deserialize must share. Reading moves the caller's position behind the record, so that several
 * can be read in a row.
 */
#include "phonemizer/lexiconentry.h"

#include <cstdio>
#include <stdexcept>

#include "dictdb/serialize.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// The graph's format version changes the upper 16 bits, so entries written with another version
// are refused instead of misread.
constexpr uint32_t entry_magic = (static_cast<uint32_t>(phoneme_graph_format_version) << 16) ^ 0xDEADBEEA;
constexpr uint32_t voc_entry_magic = 0xB0C51EC5;

void read_magic(const char*& position, const char* end, uint32_t magic, const char* error) {
  if (deserialize<uint32_t>(position, end) != magic) throw std::runtime_error(error);
}

}  // namespace

// Each tag is searched for with both its slashes, so "NN" becomes "/NN/" and isn't found in
// "/NNP/". One tag's closing slash is the next one's opening slash, which is why `start` moves to
// `end`. Case matters here; LexiconEntry::has_tags converts its pattern first.
bool has_all_tags(std::string_view tags, std::string_view pattern) {
  if (pattern.empty()) return true;
  std::string wanted(pattern);
  if (wanted.front() != '/') wanted.insert(wanted.begin(), '/');
  if (wanted.back() != '/') wanted += '/';
  for (size_t start = 0, end; (end = wanted.find('/', start + 1)) != std::string::npos; start = end) {
    if (tags.find(wanted.substr(start, end - start + 1)) == std::string::npos) return false;
  }
  return true;
}

bool LexiconEntry::has_tags(std::string_view pattern) const {
  return has_all_tags(tags, uppercase(pattern));
}

// The flags aren't compared, and this entry keeps its own. Nodes that the new branch has in common
// with the graph are merged afterwards.
bool LexiconEntry::merge_variant(const LexiconEntry& other) {
  if (tags != other.tags || frequency != other.frequency) return false;
  pronunciation.add_branch(PhonemeGraph::start_node, other.pronunciation, true);
  pronunciation.merge_equal_nodes();
  return true;
}

void LexiconEntry::serialize(std::string& out) const {
  vxtts::serialize(out, entry_magic);
  vxtts::serialize(out, frequency);
  vxtts::serialize(out, flags);
  vxtts::serialize(out, tags);
  pronunciation.serialize(out);
}

// A wrong magic number passes through as it is, while a std::length_error from the reading is
// turned into a message about the entry. The position may have moved by then.
LexiconEntry LexiconEntry::deserialize(const char*& position, const char* end) try {
  LexiconEntry entry;
  read_magic(position, end, entry_magic, "Wrong magic number in lexicon entry");
  entry.frequency = vxtts::deserialize<uint32_t>(position, end);
  entry.flags = vxtts::deserialize<uint32_t>(position, end);
  entry.tags = vxtts::deserialize<std::string>(position, end);
  entry.pronunciation = PhonemeGraph::deserialize(position, end);
  return entry;
} catch (const std::length_error&) {
  throw std::runtime_error("Truncated lexicon entry");
}

std::string LexiconEntry::to_text() const {
  char number[16];
  std::snprintf(number, sizeof number, "%8u", frequency);
  return std::string(number) + " [" + PhonemeMap().phonemes_to_text(phonemes()) + "] " + tags;
}

void VocLexiconEntry::serialize(std::string& out) const {
  vxtts::serialize(out, voc_entry_magic);
  for (const std::string* field : {&vocalised, &category, &tags}) vxtts::serialize(out, *field);
}

VocLexiconEntry VocLexiconEntry::deserialize(const char*& position, const char* end) try {
  VocLexiconEntry entry;
  read_magic(position, end, voc_entry_magic, "Wrong magic number in voc lexicon entry");
  for (std::string* field : {&entry.vocalised, &entry.category, &entry.tags}) {
    *field = vxtts::deserialize<std::string>(position, end);
  }
  return entry;
} catch (const std::length_error&) {
  throw std::runtime_error("Truncated voc lexicon entry");
}

}  // namespace vxtts
