/*
 * Checks both forms of a transformation sequence: the declaration in text and the serialized
 * record. Declarations go through a temporary file into TransformationSeqReader, which asks the
 * Symbols below for the type of each name. The parser returns an empty string on success and a
 * message otherwise, so one column of the table can hold either the items read or the error.
 * Records are read, written again and compared byte by byte.
 */
#include "synt/transformationseq.h"

#include <gtest/gtest.h>

#include <memory>
#include <stdexcept>

#include "util/platform.h"

namespace vxtts {
namespace {

// Stands in for the graph's symbol table. An empty type means that the name is undefined, which is
// how "three" gets its error.
class Symbols : public PhonemeGraph_symlookup {
 public:
  std::string_view symbol_type(std::string_view name) const override {
    if (name == "vowels") return "phonememap";
    if (name == "all") return "transformationseq";
    return name == "one" || name == "two_3" ? "transformation" : "";
  }
  bool in_phoneme_set(int32_t, std::string_view) const override { return false; }
};

TEST(TransformationSeq, ReadsDeclarations) {
  const Symbols symbols;
  // Items are written as kind and name: 0 for a transformation, 1 for another sequence. In the
  // second case the brace inside the comment opens nothing, and "one" behind the closing brace is
  // left out. The byte FF is skipped in a comment but is an encoding error outside.
  const struct {
    std::string text;
    std::string result;
    int lines;
  } cases[] = {
      {"{}", "", 0},
      {" # {\n{one two_3\nall}one", "0one 0two_3 1all ", 2},
      {"{# a \xFF comment\none one }", "0one 0one ", 1},
      {"{one", "Unexpected end of file in transformationseq declaration", 0},
      {"{one \xFF}", "Encoding error in transformationseq declaration", 0},
      {"one", "Unexpected character \"o\" at start of transformationseq declaration", 0},
      {"{_one}", "Unexpected character \"_\" in transformationseq", 0},
      {"{on-e}", "Unexpected character \"-\" in transformationseq symbol", 0},
      {"{one#\n}", "Unexpected character \"#\" in transformationseq symbol", 0},
      {"{one three}", "Symbol \"three\" in transformation sequence is undefined", 0},
      {"{vowels}", "Symbol \"vowels\" in transformation sequence is of the wrong type (phonememap)", 0},
  };
  for (const auto& c : cases) {
    const File file(std::tmpfile());
    std::fwrite(c.text.data(), 1, c.text.size(), file.get());
    // A stream that was written to must be repositioned before it is read.
    std::rewind(file.get());
    int lines = 0;
    // The reader starts with an old item. If parsing added to the sequence instead of replacing
    // it, "7old " would lead the results.
    TransformationSeqReader reader{file.get(), &lines, {{{7, "old"}}}, &symbols};
    std::string result = parseTransformationSeqDeclaration(reader);
    if (result.empty())
      for (const auto& item : reader.sequence.items) result += std::to_string(item.kind) + item.name + " ";
    EXPECT_EQ(result, c.result) << c.text;
    EXPECT_EQ(lines, c.lines) << c.text;
  }
}

TEST(TransformationSeq, RecordsReadBackAndDamageIsAnError) {
  const std::string tag = "\xC4\xE1\x83\xA0\xB4";
  // The kind, then the length of the name and the name. Cut to three bytes, it promises three
  // letters and has one.
  const std::string item = std::string("\x01", 1) + "\x03one";
  // Behind the tag comes the number of items. A wrong first byte is invalid, while a piece of the
  // right tag is truncated.
  const std::pair<std::string, const char*> cases[] = {
      {tag + '\0', ""},
      {tag + '\1' + item, ""},
      {"\x05", "Invalid graph transformation sequence record"},
      {tag.substr(0, 3), "Truncated graph transformation sequence record"},
      {tag, "Truncated graph transformation sequence record"},
      {tag + '\1', "Truncated graph transformation sequence item record"},
      {tag + '\1' + item.substr(0, 3), "Truncated graph transformation sequence item record"},
  };
  for (const auto& [record, error] : cases) {
    const char* position = record.data();
    try {
      std::string again;
      GraphTransformationSeq::deserialize(position, position + record.size()).serialize(again);
      EXPECT_EQ(again, record);
      // Reached only when nothing was thrown, so a case that expects an error fails here.
      EXPECT_STREQ(error, "");
    } catch (const std::runtime_error& thrown) {
      EXPECT_STREQ(error, thrown.what());
    }
  }
}

}  // namespace
}  // namespace vxtts
