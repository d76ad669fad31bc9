/*
 * Checks the functions that write a language's database by reading back what they stored. Each
 * test starts with an empty database in a temporary folder and fills in only what it needs:
 * alphabets and their symbols, phoneme classes and maps, visemes, graph rules, vocalised forms or
 * letter trees. Many of the writing functions report through their result whether something was
 * stored, so the tests check both that result and the later lookup.
 */
#include "phonemizer/languagedata.h"

#include <gtest/gtest.h>

#include "phonemizer/phonemeseqmap.h"
#include "phonemizer/transcription.h"
#include "tests/testing/testdatabase.h"

namespace vxtts {
namespace {

// Gives each test its own new database. The folder is declared first because the database's path
// comes from it, and because members are destroyed in reverse order, so the database is gone
// before its folder.
class LanguageData : public testing::Test {
 protected:
  const TemporaryFolder folder_;
  ttsdictdb database_{"en_us", folder_.path("en_us.db"), VXDBMode::create};
};

TEST_F(LanguageData, HasItsVersionsAndAlphabets) {
  // An alphabet can't be registered until the metadata exists. A second create_metadata is refused
  // and leaves the first versions in place, here 1 and 70000.
  EXPECT_EQ(register_phoneme_map(database_, "ipa"), -1);
  EXPECT_TRUE(create_metadata(database_, 1, 70000));
  EXPECT_FALSE(create_metadata(database_, 2, 0));
  EXPECT_EQ(database_.format_version(), 1);
  EXPECT_EQ(database_.user_version(), 70000);

  EXPECT_EQ(register_phoneme_map(database_, "ipa"), 0);
  EXPECT_EQ(register_phoneme_map(database_, "sampa"), 0);
  EXPECT_EQ(register_phoneme_map(database_, "ipa"), 0);
  EXPECT_EQ(database_.phoneme_map_names(), "ipa sampa");
  // The names are kept in one text separated by spaces, so a plain search in it would find "ip"
  // and "ipa sampa" too. Only whole names may count.
  EXPECT_FALSE(database_.has_phoneme_map("ip"));
  EXPECT_FALSE(database_.has_phoneme_map("ipa sampa"));

  EXPECT_EQ(phoneme_map_flags(database_, "ipa"), -1);
  set_phoneme_map_flags(database_, "ipa", PhonemeMap::stress_after);
  EXPECT_EQ(phoneme_map_flags(database_, "ipa"), PhonemeMap::stress_after);
  set_phoneme_map_key_count(database_, "ipa", 40);
  // Registering a known alphabet adds nothing and returns its key count, which was 0 until it was
  // set to 40.
  EXPECT_EQ(register_phoneme_map(database_, "ipa"), 40);
}

TEST_F(LanguageData, SymbolsKeepTheirFirstPhonemes) {
  create_metadata(database_, 1, 0);
  register_phoneme_map(database_, "ipa");
  // The rows build on each other, so their order matters. A pair is stored if its symbol or its
  // phonemes are new. "G" is a new symbol for 110, which is still written "g", and "x" is a second
  // use for 112 but is still read as 111. A pair in which both sides are known is refused.
  const struct {
    std::vector<int32_t> ids;
    const char* symbol;
    bool stored;
  } symbols[] = {
      {{3}, "'", true},          {{110}, "g", true},       {{110}, "g", false},
      {{111}, "x", true},        {{110}, "G", true},  // an alias, only read
      {{112}, "x", true},                             // an alias of the phoneme
      {{112}, "g", false},       {{110, 111}, "gx", true}, {{110, 111}, "gx", false},
      {{111, 110}, "gx", false}, {{110}, "gx", false},     {{110, 111}, "g", false},
  };
  for (const auto& [ids, symbol, stored] : symbols)
    EXPECT_EQ(add_phoneme_symbol(database_, "ipa", ids, symbol), stored) << symbol;

  const PhonemeMap ipa = database_.phoneme_map("ipa");
  const PhonemeMap ids;
  // A symbol that isn't in the alphabet reads as -100. "gx" gives the two phonemes 110 111, but
  // the next line writes them one by one, as "g x". The stress mark is written directly against
  // the phoneme that follows it.
  EXPECT_EQ(ids.phonemes_to_text(ipa.text_to_phonemes("'g G x gx ?")), "3 110 110 111 110 111 -100");
  EXPECT_EQ(ipa.phonemes_to_text(ids.text_to_phonemes("3 110 111 112")), "'g x x");
}

TEST_F(LanguageData, MapsPhonemes) {
  const PhonemeMap ids;
  const auto list = [&](const char* text) { return ids.text_to_phonemes(text); };
  // There are three ids but only two values, so the call returns false. The two complete pairs are
  // stored all the same: 105 is in the class, and 109 isn't, so the list 102 109 has no nucleus.
  EXPECT_FALSE(create_phoneme_map(database_, "nucleus", {101, 105, 109}, {1, 1}));
  EXPECT_TRUE(database_.phoneme_class("nucleus").contains(105));
  EXPECT_FALSE(database_.has_nucleus_phoneme(list("102 109")));

  // The second key maps to an empty list, which deletes the phoneme. The longest key has 3 ids,
  // counting the 99 in its middle.
  EXPECT_TRUE(create_phoneme_seq_map(database_, "ph_remap", {list("110 99 111"), list("112")},
                                     {list("3 120 121"), list("")}));
  EXPECT_FALSE(create_phoneme_seq_map(database_, "ph_remap", {}, {}));
  const DBDict map = open_phonemeseqmap_dict(database_.main(), "ph_remap", false);
  EXPECT_EQ(phonemeseqmap_longest(map), 3U);
  // Keys are looked up as they are spoken, without the boundaries between syllables.
  EXPECT_EQ(ids.phonemes_to_text(phonemeseqmap_get(map, {110, 99, 111})), "3 120 121");

  EXPECT_TRUE(
      create_viseme_mapping(database_, "face", {{110, false, "a"}, {111, true, "b"}, {112, false, ""}}));
  // "a" belongs to 110, the first phoneme of the list, and 112 has an empty viseme. In the second
  // lookup the flag stored with 111 comes back as epsilon. A mapping that doesn't exist gives an
  // unknown viseme, not an error.
  const ttsdictdb::Viseme viseme = database_.map_viseme({110, 112}, "face");
  EXPECT_EQ(viseme.second, "a");
  EXPECT_EQ(viseme.first, "");
  EXPECT_TRUE(database_.map_viseme({111, 110}, "face").epsilon);
  EXPECT_FALSE(database_.map_viseme({111, 110}, "lips").known);
}

TEST_F(LanguageData, AnAlphabetsRulesRewriteItsTranscriptions) {
  create_metadata(database_, 1, 0);
  register_phoneme_map(database_, "old");
  add_phoneme_symbol(database_, "old", {110}, "x");
  // The alphabet itself names the sequence to run on what is read in it. "x" is first read as 110,
  // then the rule "x" of the sequence "modernise" turns it into 111. The result also starts with a
  // stress, 3, which the text doesn't have.
  DBDict(&database_.main(), "phonememap old").store(PhonemeMap::transformation_key, "modernise");

  GraphTransformationPart part;
  part.pattern.resize(3);
  part.pattern[1].kind = GraphNodeCondition::NC_ID;
  part.pattern[1].value = 110;
  part.op = GraphTransformationPart::OP_REPLACE;
  part.modifications = {{1, {{GraphNodeChange::SET_ID, 111}}}};
  store_graph_transformation(database_, "x", {{part}});
  store_graph_transformation_seq(database_, "modernise",
                                 GraphTransformationSeq{{{GraphTransformationSeq::SEQ_TRANSFORMATION, "x"}}});
  EXPECT_EQ(PhonemeMap().phonemes_to_text(parse_transcription(database_, "old", "x").phonemes), "3 111");
}

TEST_F(LanguageData, VocalisedFormsKeepTheirOrder) {
  EXPECT_TRUE(create_voclexicon(database_, "stems"));
  // A line has a stem, a vocalised form, a category and optional tags, separated by a space or a
  // tab. Stem and form may be empty, as in the third line. Tags must end with a slash and nothing
  // may follow them. The two lines for "ktb" must come back in the order in which they were added.
  const std::pair<const char*, bool> lines[] = {
      {"ktb kataba V /VERB_PERFECT/", true},
      {"ktb\tkutub\tN //", true},
      {"\t\tPref-0", true},
      {"ktb", false},
      {"ktb a b /X", false},
      {"ktb a b /X/ more", false},
  };
  for (const auto& [line, stored] : lines)
    EXPECT_EQ(add_voclexicon_line(database_, "stems", line), stored) << line;
  const DBDict& stems = database_.dicts().get("voclexicon stems");
  const auto entries = lookup_voclexicon_entries(stems, "ktb");
  ASSERT_EQ(entries.size(), 2U);
  EXPECT_EQ(entries.front().vocalised, "kataba");
  EXPECT_EQ(entries.front().tags, "/VERB_PERFECT/");
  EXPECT_EQ(entries.back().category, "N");
  EXPECT_EQ(lookup_voclexicon_entries(stems, "").front().category, "Pref-0");
}

TEST_F(LanguageData, TreesPronounceWords) {
  LTSTree a, b;
  // A tree of one node without successors, marked by -1, gives its value for its letter in any
  // context.
  a.nodes = {{0, 0, 120, -1, -1}};
  b.nodes = {{0, 0, 121, -1, -1}};
  store_lts_tree(database_, "en", u'a', a);
  store_lts_tree(database_, "en", u'b', b);
  LTSStressTree second, tenth;
  // The value in a stress tree is the position of the stressed phoneme, counted from 0. With 1 the
  // stress goes before the second phoneme, so 120 121 becomes 120 3 121. The 9 of the other tree
  // lies beyond the end of this word.
  second.nodes = {{0, 0, 1, -1, -1}};
  tenth.nodes = {{0, 0, 9, -1, -1}};
  store_lts_stress_tree(database_, "en", 1, second);
  store_lts_stress_tree(database_, "en", 2, tenth);
  PhonemeList phonemes;
  // The capital is read by the tree for "a". The apostrophe and c have no tree and add no phoneme.
  lts_pronounce_word(database_, "en", u"A'bc", phonemes);
  lts_assign_stress(database_, "en", u"A'bc", phonemes);
  EXPECT_EQ(PhonemeMap().phonemes_to_text(phonemes), "120 3 121");
}

TEST_F(LanguageData, ListsItsKeys) {
  DBDictFile file(folder_.path("small.db"), VXDBMode::create);
  // The literal is in two pieces because a hex escape takes in all the hex digits that follow it,
  // and A is one of them.
  file.store(
      "\x02"
      "A",
      "value");
  file.store(std::string(40, 'x'), std::string(50, 'y'));
  testing::internal::CaptureStdout();
  dump_keys(file);
  const std::string listing = testing::internal::GetCapturedStdout();
  // Keys fill a column of 40 characters: the escaped key takes 5, so 35 spaces follow. The long
  // key is cut to 35 characters plus three dots and two spaces, again 40, and its value of 50
  // bytes is given by its size alone.
  EXPECT_NE(listing.find("\\x02A" + std::string(35, ' ') + "\"value\" (5 bytes)\n"), std::string::npos)
      << listing;
  EXPECT_NE(listing.find(std::string(35, 'x') + "...  50 bytes\n"), std::string::npos) << listing;
}

}  // namespace
}  // namespace vxtts
