/*
 * Turns source texts into a dictionary database. Each call of add() parses one text into
 * dictionaries in memory, where a later text replaces what an earlier one said of the same key.
 * Then write() encodes each dictionary by its kind and stores the records. Pronunciations get no
 * dictionary of their own but are merged into the lexicons. Lexicons and phoneme rules are read by
 * means of an alphabet that is already in the file, so the order of writing matters. Errors are
 * thrown as exceptions, and the target file is replaced only at the very end.
 */
#include "dictdb/databasebuilder.h"

#include <algorithm>
#include <charconv>
#include <filesystem>
#include <stdexcept>
#include <unordered_set>

#include "dictdb/dbdict.h"
#include "dictdb/serialize.h"
#include "phonemizer/lexiconentry.h"
#include "phonemizer/phonemeseqmap.h"
#include "phonemizer/syllables.h"
#include "synt/rulecompiler/graphrulecompiler.h"
#include "synt/transformationseq.h"
#include "util/platform.h"
#include "util/stringutil.h"
#include "util/textencoding.h"

namespace vxtts {

namespace {

// A pattern that matches nothing, for a dictionary without keys: an empty alternative would match everywhere.
constexpr std::string_view matches_nothing = "(?!)";

constexpr std::string_view alphabet_prefix = "phonememap ";

// Cuts the text up to the separator off `rest`.
std::string_view take(std::string_view& rest, char separator) {
  // Without a separator the whole rest is taken. "a|b" gives "a" and leaves "b"; "a|" gives "a"
  // and leaves nothing, so a loop until `rest` is empty sees no empty part at the end. Two
  // separators in a row do give an empty part between them.
  const size_t length = std::min(rest.find(separator), rest.size());
  const std::string_view part = rest.substr(0, length);
  rest.remove_prefix(std::min(length + 1, rest.size()));
  return part;
}

std::string_view trim(std::string_view text) {
  const size_t start = text.find_first_not_of(' ');
  if (start == std::string_view::npos) return {};
  return text.substr(start, text.find_last_not_of(' ') - start + 1);
}

// Works on its own copy of the view, so the caller's line stays whole. The fields are tags,
// function mark and pronunciation, with tabs between them.
void check_reading(std::string_view line) {
  take(line, '\t');
  const std::string_view function = take(line, '\t');
  if (!function.empty() && function != "function")
    throw std::runtime_error("\"" + std::string(function) + "\" where only \"function\" may stand");
}

// The stored form of numbers that are separated by blanks.
std::string numbers(std::string_view text) {
  std::string stored;
  while (!text.empty()) {
    const std::string_view digits = take(text, ' ');
    int32_t number = 0;
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number);
    // The second test refuses "12x", of which only the start is a number. Two blanks in a row fail
    // as well, as the part between them is empty.
    if (error != std::errc() || end != digits.data() + digits.size())
      throw std::runtime_error("\"" + std::string(digits) + "\" is no number");
    serialize(stored, number);
  }
  return stored;
}

// Tells an id from a sequence of ids: true for what numbers() makes of "5", false for "5 7".
bool is_one_number(const std::string& stored) {
  const char* position = stored.data();
  const char* const end = position + stored.size();
  deserialize<int32_t>(position, end);
  return position == end;
}

// The texts as alternatives of a regular expression, without groups. A longer one comes first, as the first
// that matches is taken.
std::string alternation(std::vector<std::string_view> texts) {
  // With "in" before "inch" the pattern would stop at "in" and never reach the longer word. Texts
  // of equal length keep their order, so the same source gives the same pattern.
  std::stable_sort(texts.begin(), texts.end(),
                   [](std::string_view a, std::string_view b) { return a.size() > b.size(); });
  // Starts with the empty text as seen, so that it is left out along with the duplicates.
  std::unordered_set<std::string_view> seen{""};
  std::string pattern;
  for (const std::string_view text : texts) {
    if (!seen.insert(text).second) continue;
    if (!pattern.empty()) pattern += '|';
    for (const char c : text) {
      // Characters with a meaning in patterns stand for themselves: "e.g." becomes "e\.g\.".
      if (std::string_view("\\^$.|?*+()[]{}").find(c) != std::string_view::npos) pattern += '\\';
      pattern += c;
    }
  }
  return pattern.empty() ? std::string(matches_nothing) : pattern;
}

}  // namespace

void DatabaseBuilder::Dictionary::add(const std::string& key, std::string_view value, int text) {
  // The readings of "Polish" and "polish" belong together when case makes no difference.
  const bool is_folded = is_lexicon() && flags & DBDict::keys_case_insensitive;
  // `places` maps a key to its index in `entries`, which keeps the order of the source. The size
  // before the insertion is the index that a new entry is about to get. Only the look-up is
  // folded: the entry keeps the key as first spelled.
  const auto [place, is_new] = places.try_emplace(is_folded ? map_chars(key, to_lower) : key, entries.size());
  if (is_new) entries.push_back({key, "", text});
  Entry& entry = entries[place->second];
  if (is_lexicon()) {
    // Lines of one text add up, those of a later text replace them. If text 1 has two readings of
    // "play" and text 2 has two others, the first line of text 2 clears the old ones and the
    // second is appended.
    if (entry.text != text) entry.value.clear();
    entry.value.append(value) += '\n';
  } else {
    entry.value = value;
  }
  entry.text = text;
}

// Flags add up when a section is opened again, as nothing here clears them; of several kinds the
// last one stays. Blanks around a flag give empty parts, which are skipped.
void DatabaseBuilder::set_flags(Dictionary& dictionary, std::string_view flags) {
  while (!flags.empty()) {
    const std::string_view flag = take(flags, ' ');
    if (flag == "keys-ci") {
      dictionary.flags |= DBDict::keys_case_insensitive;
    } else if (flag == "values-ci") {
      dictionary.flags |= DBDict::values_case_insensitive;
    } else if (flag == "value-index") {
      dictionary.flags |= DBDict::has_value_index;
    } else if (flag == "set") {
      dictionary.kind = Kind::set;
    } else if (flag == "lexicon") {
      dictionary.kind = Kind::lexicon;
      dictionary.flags |= DBDict::keys_case_insensitive;
    } else if (flag == "pronunciations") {
      dictionary.kind = Kind::pronunciations;
      dictionary.flags |= DBDict::keys_case_insensitive;
    } else if (flag == "voclexicon") {
      dictionary.kind = Kind::voclexicon;
    } else if (flag == "ids") {
      dictionary.has_ids = true;
    } else if (flag == "alphabet") {
      // An alphabet needs both directions: ids are the keys, and the value index holds the
      // symbols.
      dictionary.kind = Kind::alphabet;
      dictionary.has_ids = true;
      dictionary.flags |= DBDict::has_value_index;
    } else if (flag == "phoneme-sequences") {
      dictionary.kind = Kind::phoneme_sequences;
    } else if (flag == "phoneme-rules") {
      dictionary.kind = Kind::phoneme_rules;
    } else if (flag == "rule-sequences") {
      dictionary.kind = Kind::rule_sequences;
    } else if (!flag.empty()) {
      throw std::runtime_error("unknown flag \"" + std::string(flag) + "\"");
    }
  }
}

void DatabaseBuilder::add(std::string_view source, std::string_view origin) {
  ++texts_;
  // The dictionaries to which the next entries go. These pointers are kept while further names are
  // inserted, so the container must not move its elements.
  std::vector<Dictionary*> section;
  for (int number = 1; !source.empty(); ++number) {
    std::string_view line = take(source, '\n');
    // A "#" begins a comment only when a blank or nothing follows, so that "#1" can still be a
    // key.
    if (line.empty() || line == "#" || line.substr(0, 2) == "# ") continue;
    try {
      if (line.substr(0, 3) == "@@ ") {
        line.remove_prefix(3);
        // Names stand before the bar with commas between them, and what follows the bar are flags
        // for all of them. "@@ a, b | set" opens two sets that get the same entries.
        std::string_view names = take(line, '|');
        section.clear();
        while (!names.empty()) {
          const std::string name(trim(take(names, ',')));
          // Creates the dictionary or finds the one from an earlier section or text, which is then
          // added to.
          Dictionary& dictionary = dictionaries_[name];
          set_flags(dictionary, line);
          if (dictionary.kind == Kind::alphabet && name.rfind(alphabet_prefix, 0) != 0)
            throw std::runtime_error("an alphabet's name must begin with \"phonememap \"");
          section.push_back(&dictionary);
        }
        continue;
      }
      if (section.empty()) throw std::runtime_error("entry before the first section");
      const bool has_tab = line.find('\t') != std::string_view::npos;
      const std::string_view key = take(line, '\t');
      for (Dictionary* dictionary : section) {
        // In a set the key alone is enough, and the value is then empty.
        if (!has_tab && dictionary->kind != Kind::set) throw std::runtime_error("no tab after the key");
        if (dictionary->kind == Kind::lexicon) check_reading(line);
        dictionary->add(dictionary->has_ids ? numbers(key) : std::string(key), line, texts_);
      }
    } catch (const std::runtime_error& error) {
      // Puts the place before the message, as in "words.txt:12: no tab after the key". Skipped
      // lines are counted too, so the number is that of the line in the source.
      throw std::runtime_error(std::string(origin) + ":" + std::to_string(number) + ": " + error.what());
    }
  }
}

namespace {

constexpr int32_t format_version = 1;
constexpr int32_t data_version = 1;  // what hosts are told of the data

// Refuses text with a symbol that the alphabet lacks, so that no unknown phoneme gets into the
// database.
PhonemeList read_phonemes(std::string_view text, const PhonemeMap& alphabet) {
  PhonemeList phonemes = alphabet.text_to_phonemes(text);
  for (const PhonemeRecord& phoneme : phonemes) {
    if (phoneme.id == unknown_symbol)
      throw std::runtime_error("unknown phoneme in \"" + std::string(text) + "\"");
  }
  return phonemes;
}

// The phonemes are a view into the dictionary's lines and last no longer than those.
struct Pronunciation {
  std::string_view phonemes;
  uint32_t cost = 0;
};

// The pronunciation for a reading with the tags: one that asks for a tag of them, else one that asks for
// none, else any.
Pronunciation find_pronunciation(std::string_view lines, std::string_view tags) {
  Pronunciation best;
  int best_fit = 0;
  while (!lines.empty()) {
    std::string_view line = take(lines, '\n');
    const std::string_view tag = take(line, '\t');
    const std::string_view phonemes = take(line, '\t');
    // The tag is compared with the beginning of each of the reading's tags: "VB" is found in
    // "/NN/VB/", and in "/VBD/" too.
    const bool has_tag = !tag.empty() && tags.find("/" + std::string(tag)) != tags.npos;
    const int fit = has_tag ? 3 : tag.empty() ? 2 : 1;
    // Of lines that fit equally well the first one stays.
    if (fit <= best_fit) continue;
    best_fit = fit;
    // What is left of the line after tag and phonemes is the cost.
    best = {phonemes, static_cast<uint32_t>(to_int(line))};
  }
  return best;
}

// A word's readings from its lines: tags, "function" or nothing, pronunciation. The costs say how rare the
// word is, and tell its readings apart.
std::string lexicon_value(std::string_view lines, std::string_view pronunciations,
                          const PhonemeMap& alphabet) {
  std::string value;
  for (uint32_t reading = 1; !lines.empty(); ++reading) {
    std::string_view line = take(lines, '\n');
    const std::string_view tags = take(line, '\t');
    // The mark can only be "function" here, as check_reading() has refused anything else.
    const uint32_t flags = take(line, '\t').empty() ? 0U : LexiconEntry::function_word;
    const Pronunciation known = find_pronunciation(pronunciations, tags);
    // A pronunciation in the line itself goes first and is written in the given alphabet;
    // otherwise the known one is used, which is read with the default map. The known cost counts
    // in both cases.
    PhonemeList phonemes =
        line.empty() ? read_phonemes(known.phonemes, PhonemeMap()) : read_phonemes(line, alphabet);
    move_stress_to_syllable_start(phonemes);
    // Readings are numbered from 1: with a known cost of 40, two of them get 41 and 42, so the
    // earlier one in the source is the cheaper.
    LexiconEntry(phonemes, std::string(tags), known.cost + reading, flags).serialize(value);
  }
  return value;
}

std::string voclexicon_value(std::string_view lines) {
  std::string value;
  while (!lines.empty()) {
    std::string_view line = take(lines, '\n');
    const std::string_view vocalised = take(line, '\t');
    const std::string_view category = take(line, '\t');
    VocLexiconEntry{std::string(vocalised), std::string(category), std::string(line)}.serialize(value);
  }
  return value;
}

// Says that the file is a language's database, and which alphabets it has.
void write_metadata(DBDictFile& file, const std::string& alphabets) {
  if (!file.create_dict("ttsdictdbmeta", 0)) return;
  DBDict metadata(&file, "ttsdictdbmeta");
  metadata.store("ttsdictdbFormatVersion", format_version);
  metadata.store("ttsdictdbUserVersion", data_version);
  metadata.store("phonmaps", alphabets);
  // Must be the number of the keys stored above.
  metadata.set_key_count(3);
}

}  // namespace

void DatabaseBuilder::write_keys(DBDict& dict, const Dictionary& dictionary) {
  std::vector<std::string_view> keys;
  uint64_t count = 0;
  for (const Entry& entry : dictionary.entries) {
    keys.push_back(entry.key);
    // Has to be asked before storing. In a dictionary that ignores case, "May" and "may" can be
    // two entries here but are one key in the file, and are counted once.
    if (!dict.contains(entry.key)) ++count;
    dict.store(entry.key, dictionary.kind == Kind::voclexicon ? voclexicon_value(entry.value) : entry.value);
  }
  dict.set_key_count(count);
  // The pattern of all keys, in which one search finds any of them in a text. It is made from
  // views of the entries, which must still be there.
  if (!dictionary.is_lexicon()) dict.store_join(alternation(std::move(keys)));
}

// Searches the dictionaries in the order of their names; the first that has the word supplies all
// its lines, and those of others are not added. An empty result means that the word is in none.
// The view points into the dictionary.
std::string_view DatabaseBuilder::pronunciations(const std::string& word) const {
  for (const auto& [name, dictionary] : dictionaries_) {
    if (dictionary.kind != Kind::pronunciations) continue;
    const auto place = dictionary.places.find(map_chars(word, to_lower));
    if (place != dictionary.places.end()) return dictionary.entries[place->second].value;
  }
  return {};
}

void DatabaseBuilder::write_lexicon(DBDict& dict, const Dictionary& dictionary,
                                    const PhonemeMap& alphabet) const {
  for (const Entry& entry : dictionary.entries) {
    try {
      dict.store(entry.key, lexicon_value(entry.value, pronunciations(entry.key), alphabet));
    } catch (const std::runtime_error& error) {
      throw std::runtime_error("\"" + entry.key + "\": " + error.what());
    }
  }
  // Keys that differ only in case were already joined by add(), so the entries can be counted as
  // they are.
  dict.set_key_count(dictionary.entries.size());
}

void DatabaseBuilder::write_phoneme_sequences(DBDict& dict, const Dictionary& dictionary) {
  // Counted in phonemes, not in bytes of the source; stays 0 without entries.
  uint64_t longest = 0;
  for (const Entry& entry : dictionary.entries) {
    const PhonemeList key = read_phonemes(entry.key, PhonemeMap());
    phonemeseqmap_store(dict, key, read_phonemes(entry.value, PhonemeMap()));
    longest = std::max<uint64_t>(longest, key.size());
  }
  phonemeseqmap_store_longest(dict, longest);
  dict.set_key_count(dictionary.entries.size());
}

void DatabaseBuilder::write_phoneme_rules(DBDict& dict, const Dictionary& dictionary,
                                          const PhonemeMap& alphabet) {
  for (const Entry& entry : dictionary.entries) {
    const File text(std::tmpfile());
    if (!text) throw std::runtime_error("no temporary file");
    // The rule reader takes a block in braces from a C stream, while the entry holds just what
    // belongs between them.
    std::fprintf(text.get(), "{%s}", entry.value.c_str());
    // Without this, reading would start behind the text just written.
    std::rewind(text.get());
    GraphRuleReader reader{text.get(), alphabet, nullptr, {}, nullptr};
    // The result is a message, empty on success.
    const std::string problem = readGraphRuleBlock(reader);
    if (!problem.empty()) throw std::runtime_error("\"" + entry.key + "\": " + problem);
    std::string record;
    reader.transformation().serialize(record);
    dict.store(entry.key, record);
  }
  dict.set_key_count(dictionary.entries.size());
}

// The names become steps in the order in which they stand in the value. They aren't compared with
// the rules that exist.
void DatabaseBuilder::write_rule_sequences(DBDict& dict, const Dictionary& dictionary) {
  for (const Entry& entry : dictionary.entries) {
    GraphTransformationSeq sequence;
    for (std::string& name : split_whitespace(entry.value)) {
      sequence.items.push_back({GraphTransformationSeq::SEQ_TRANSFORMATION, std::move(name)});
    }
    std::string record;
    sequence.serialize(record);
    dict.store(entry.key, record);
  }
  dict.set_key_count(dictionary.entries.size());
}

void DatabaseBuilder::write_values(DBDict by_value, const Dictionary& dictionary) {
  std::vector<std::string_view> values;
  uint64_t count = 0;
  for (const Entry& entry : dictionary.entries) {
    values.push_back(entry.value);
    // The first key with a value wins: if "a" and "b" both have the value "x", then "x" leads to
    // "a" and counts once. The repeated value still goes to alternation(), which drops it there.
    if (by_value.contains(entry.value)) continue;
    by_value.store(entry.value, entry.key);
    ++count;
  }
  by_value.set_key_count(count);
  by_value.store_join(alternation(std::move(values)));
}

// An id leads to its first symbol, while each of its symbols leads back to it. With "5" and the
// symbols "a b", 5 gives "a", and both "a" and "b" give 5. A key of several ids, such as "5 7", is
// stored only in the direction from symbol to ids.
void DatabaseBuilder::write_alphabet(DBDict& by_id, const Dictionary& dictionary) {
  DBDict by_symbol = by_id.by_value();
  uint64_t ids = 0;
  uint64_t symbols = 0;
  for (const Entry& entry : dictionary.entries) {
    std::string_view rest = entry.value;
    if (is_one_number(entry.key)) {
      by_id.store(entry.key, rest.substr(0, rest.find(' ')));
      ++ids;
    }
    while (!rest.empty()) {
      by_symbol.store(take(rest, ' '), entry.key);
      ++symbols;
    }
  }
  by_id.set_key_count(ids);
  by_id.by_value().set_key_count(symbols);
}

void DatabaseBuilder::write(const std::string& path) const {
  // Written under another name and renamed when complete, so a failure on the way leaves the file
  // at `path` as it was.
  const std::string unfinished = path + ".new";
  DBDictFile file(unfinished, VXDBMode::create);
  std::string alphabets;
  const Dictionary* rules = nullptr;
  for (const auto& [name, dictionary] : dictionaries_) {
    // These have no use in the finished file: write_lexicon() has taken from them what the
    // readings need.
    if (dictionary.kind == Kind::pronunciations) continue;
    file.create_dict(name, dictionary.flags);
    DBDict dict(&file, name);
    if (dictionary.kind == Kind::alphabet) {
      write_alphabet(dict, dictionary);
      if (!alphabets.empty()) alphabets += ' ';
      // The list has the names without their prefix and with blanks between them: "phonememap ipa"
      // is entered as "ipa".
      alphabets += name.substr(alphabet_prefix.size());
    } else if (dictionary.kind == Kind::lexicon) {
      // Alphabets stand before lexicons in the order of names.
      write_lexicon(dict, dictionary, PhonemeMap(DBDict(&file, "phonememap ipa", true)));
    } else if (dictionary.kind == Kind::phoneme_sequences) {
      write_phoneme_sequences(dict, dictionary);
    } else if (dictionary.kind == Kind::phoneme_rules) {
      rules = &dictionary;  // when the alphabets are there
    } else if (dictionary.kind == Kind::rule_sequences) {
      write_rule_sequences(dict, dictionary);
    } else {
      // Plain dictionaries, sets and vocalised lexicons end up here.
      write_keys(dict, dictionary);
      if (dictionary.flags & DBDict::has_value_index) write_values(dict.by_value(), dictionary);
    }
  }
  if (rules) {
    // Opened by a fixed name, while the loop created it under the name of its section, so the
    // section with the rules has to be called this.
    DBDict dict(&file, "graphtransformations");
    write_phoneme_rules(dict, *rules, PhonemeMap(DBDict(&file, "phonememap ipa", true)));
  }
  write_metadata(file, alphabets);
  // Must come before the renaming: if finishing the file fails, the exception keeps it from taking
  // the place of the old one.
  const std::string error = file.release();
  if (!error.empty()) throw std::runtime_error(error);
  std::filesystem::rename(unfinished, path);
}

}  // namespace vxtts
