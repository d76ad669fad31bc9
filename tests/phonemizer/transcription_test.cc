/*
 * Checks how lexicon parameters, transcriptions and lexicon source lines are parsed, and what is
 * reported or refused when they are wrong. Selections and parameters are tested on plain phoneme
 * lists, transcriptions on a TestLanguage whose alphabet has a few longer symbols. Source lines
 * are then followed into the dictionaries, from which the stored entries are read back.
 */
#include "phonemizer/transcription.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "phonemizer/lexiconlookup.h"
#include "phonemizer/lexiconparameters.h"
#include "tests/phonemizer/testlanguage.h"

namespace vxtts {
namespace {

using testing::ElementsAre;

std::string select(const PhonemeList& phonemes, const char* selection) {
  const auto indexes = parse_phoneme_selection(phonemes, selection);
  if (!indexes) return "error";
  std::string text;
  // Selections count from 1 and the indexes from 0. One digit for each is enough, as the list
  // below has six records.
  for (const size_t i : *indexes) text += std::to_string(i + 1);
  return text;
}

TEST(LexiconParameters, SelectionsNamePhonemes) {
  // The boundaries 99 and 100 are records too and are counted. The 100 at position 4 divides the
  // list into pt1, positions 1 to 3, and pt2, positions 5 and 6.
  const PhonemeList phonemes = labels_to_phonemes({101, 99, 102, 100, 103, 104});
  // A minus takes positions out of what was chosen before it, so "-2" alone chooses nothing, and
  // "pt2-end,-end" takes 6 out of 5 and 6. A range of parts leaves out the boundary between them:
  // "pt1-end" is 12356, without the 4.
  const std::pair<const char*, const char*> cases[] = {
      {"", ""},
      {"none", ""},
      {"all", "123456"},
      {"-2", ""},
      {"all,-2", "13456"},
      {"2-4,6", "2346"},
      {"3-end", "3456"},
      {"end", "6"},
      {"ptend", "56"},
      {"pt1", "123"},
      {"pt1-end", "12356"},
      {"pt2-end,-end", "5"},
      {"pt3", "error"},
      {"pt0", "error"},
      {"pt2-1", "error"},
      {"7", "error"},
      {"0", "error"},
      {"3-2", "error"},
      {"x", "error"},
      {"99999999999", "error"},
  };
  for (const auto& [selection, expected] : cases)
    EXPECT_EQ(select(phonemes, selection), expected) << selection;
  // An empty list has no last phoneme, but all of nothing is still a valid choice.
  EXPECT_EQ(select({}, "end"), "error");
  EXPECT_EQ(select({}, "all"), "");
}

TEST(LexiconParameters, SayWhatIsWrong) {
  // An empty error text means that the parameters were accepted. The 9 in "lang(9):de" is out of
  // range because the loop below passes only two phonemes.
  const std::pair<const char*, const char*> cases[] = {
      {" \t", ""},
      {"func:y freq:x part: alpha:1", ""},  // only source lines have a frequency
      {"func:x", "Parameter func: expects value y or n"},
      {"func", "Syntax error"},
      {"/NN/", "Syntax error"},
      {":y", "Parameter name missing before ':'"},
      {"lang):de", "Incomplete parenthesis"},
      {"lang:", "Parameter lang: expects language name"},
      {"lang(9):de", "Invalid selection in parameter 'lang'"},
      {"phmap:", "Parameter phmap: expects phoneme range"},
      {"func:y colour:red", "Unexpected parameter \"colour\""},
  };
  for (const auto& [text, error] : cases) {
    PhonemeList phonemes = labels_to_phonemes({101, 102});
    uint32_t flags = 0;
    EXPECT_EQ(parse_lexicon_parameters(text, "en_us", phonemes, flags), error) << text;
  }
}

TEST(Transcription, TakesTheLongestSymbol) {
  // The second section named letters adds to the alphabet and doesn't replace it, as p, a and t
  // can still be read.
  const TestLanguage language("en_us", "", {"t", "s"},
                              "@@ phonememap letters | alphabet\n201 202\ttsh\n203\tts\n");
  const auto read = [&](const char* text, const char* parameters = "") {
    return language.write(parse_transcription(*language, "letters", text, parameters).phonemes);
  };
  // "tsh" is taken before "ts" and "t", and gives two phonemes, 201 and 202. The space between the
  // words is dropped, and 203 ends the first syllable because it is no onset.
  EXPECT_EQ(PhonemeMap().phonemes_to_text(parse_transcription(*language, "letters", "tsha tsa").phonemes),
            "3 201 202 101 203 99 101");
  // Without any stress mark, the first syllable gets the main stress.
  EXPECT_EQ(read("pat"), "'p a t");
  EXPECT_EQ(read("p'at a,ta"), "'p a . t a . ,t a");
  EXPECT_EQ(read("p'a.a"), "'p a . a");
  // The language's own name, en for en_us, leaves no mark on phoneme 1, while de marks 2 and 3 as
  // foreign.
  EXPECT_EQ(read("pat", "lang(2-3):de lang(1):en spell:end"), "'p a (foreign:de) t (foreign:de,spellout)");
  EXPECT_EQ(read(""), "");
  EXPECT_EQ(parse_transcription(*language, "letters", "a", "func:y").flags, LexiconEntry::function_word);
}

TEST(Transcription, ReportsWhatItLeavesOut) {
  const TestLanguage language("en_us");
  const auto messages = [&](const char* alphabet, const char* text, const char* parameters = "") {
    return parse_transcription(*language, alphabet, text, parameters).messages;
  };
  EXPECT_THAT(messages("", "a"), ElementsAre("Invalid transcription alphabet"));
  // A name with a space is malformed, whereas ipa in the next case is well formed but not in this
  // database.
  EXPECT_THAT(messages("let ters", "a"), ElementsAre("Invalid transcription alphabet"));
  EXPECT_THAT(messages("ipa", "a"), ElementsAre("Unknown transcription alphabet"));
  // The b is written as an escape of its own, since a plain b would be read as part of the escape
  // before it. The control character is reported without being quoted.
  EXPECT_THAT(
      messages("letters", "aÅ\x01\x62", "phmap:x"),
      ElementsAre("Unexpected character \"Å\" in transcription", "Unexpected character in transcription",
                  "Invalid selection in parameter 'phmap' in transcription"));
  // Reading ends at the invalid byte, so z is lost, but the phonemes before it and the parameters
  // still count.
  const Transcription damaged = parse_transcription(*language, "letters", "ab\xFFz", "func:y");
  EXPECT_THAT(damaged.messages, ElementsAre("Illegal character encoding in transcription"));
  EXPECT_EQ(language.write(damaged.phonemes), "'a b");
  EXPECT_EQ(damaged.flags, LexiconEntry::function_word);
}

TEST(LexiconSource, LinesBecomeEntries) {
  const TestLanguage language("en_us",
                              "  \n"
                              "iPod ['i p o d] /NN/ func:y part:full,init\n"
                              "house [h u s] /NN/ freq:5\n"
                              "house [h o s] /NN/ freq:5\n"
                              "house [h 'u z] /VB/\n"
                              "b [b e] alpha:1 part:full\n");
  const DBDict& lexicon = language->dicts().get("word full");
  const auto readings = lookup_lexicon_entries(lexicon, "house");
  // The two /NN/ lines have the same tags and frequency and become one entry with two ways out of
  // its start node. The /VB/ line stays an entry of its own.
  ASSERT_EQ(readings.size(), 2U);
  EXPECT_EQ(readings[0].pronunciation.nodes[PhonemeGraph::start_node].outbound.size(), 2U);
  // The line names no frequency and gets 100. Its stress moves from u to h, the beginning of the
  // syllable.
  EXPECT_EQ(readings[1].to_text(), "     100 [3 108 121 126] /VB/");
  // "alpha:1 part:full" puts the letter into both dictionaries.
  EXPECT_TRUE(language->dicts().get("word alpha").contains("b"));
  EXPECT_TRUE(lexicon.contains("b"));
}

TEST(LexiconSource, BadLinesStoreNothing) {
  const TestDatabase file("@@ initset | set\nUS\n");
  ttsdictdb database("en_us", file.path(), VXDBMode::read_write);
  for (const char* line : {"house", "house (a)", "[101]", "house [101", "house [x]",
                           "house [101] /NN/ freq:1x", "house [101] lang:"}) {
    EXPECT_FALSE(add_lexicon_source_line(database, PhonemeMap(), line, 100)) << line;
  }
  // The database began without a lexicon, and the refused lines haven't even created an empty one.
  EXPECT_FALSE(database.main().has_dict("word full"));
}

}  // namespace
}  // namespace vxtts
