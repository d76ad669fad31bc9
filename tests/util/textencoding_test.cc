/*
 * Covers the conversion between UTF-8 and 16-bit characters and what builds on it: dropping
 * invalid bytes, classes of characters, case mapping, Hangul, XML escapes and reading from a file.
 * Decoding yields 16 bits, so several cases use characters above U+FFFF whose low half equals
 * another character, where a function working on the decoded value alone would go wrong. Failure
 * shows as no_char together with EILSEQ in errno.
 */
#include "util/textencoding.h"

#include <gtest/gtest.h>

namespace vxtts {
namespace {

TEST(TextEncoding, DecodesCharactersAndStopsAtWhatIsNone) {
  struct Case {
    std::string bytes;
    char16_t character;
    size_t examined;
  };
  const Case cases[] = {
      {"a", u'a', 1},
      {std::string(1, '\0'), 0, 1},
      {"\xC3\xA9", 0x00E9, 2},
      {"\xE2\x82\xAC", 0x20AC, 3},
      {"\xF0\x9F\x98\x80", 0xF600, 4},  // only the low 16 bits
      {"", no_char, 0},
      {"\x80", no_char, 1},
      {"\xFF", no_char, 1},
      {"\xC3", no_char, 1},
      {"\xE2\x82", no_char, 1},
      {"\xE2x\xAC", no_char, 2},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(testing::PrintToString(c.bytes));
    const char* p = c.bytes.data();
    // A successful call leaves errno alone, so it has to be cleared first to tell the two outcomes
    // apart.
    errno = 0;
    EXPECT_EQ(utf8_decode(p, p + c.bytes.size()), c.character);
    // The pointer moves even on failure: in "\xE2x\xAC" the lead byte and the x that breaks the
    // sequence are counted, which makes 2.
    EXPECT_EQ(p - c.bytes.data(), static_cast<ptrdiff_t>(c.examined));
    EXPECT_EQ(errno, c.character == no_char ? EILSEQ : 0);
  }
}

// Only bytes that cannot belong to a character go. In C3 C3 A9 the first byte is dropped and the
// second starts a valid é. Overlong forms, surrogates and values above U+10FFFF are removed whole,
// byte by byte in the count.
TEST(TextEncoding, DropsInvalidBytes) {
  struct Case {
    std::string text, valid;
  };
  const Case cases[] = {
      {"Grüße, 世界 😀", "Grüße, 世界 😀"},
      {"a\xFF"
       "b",
       "ab"},
      {"a\xE2\x82", "a"},
      {"\xEF\xBF\xBF", ""},  // U+FFFF
      {"a\xC0\xAF"
       "b",
       "ab"},  // an overlong slash
      {"a\xE0\x80\xAF"
       "b",
       "ab"},
      {"\xED\xA0\x80x", "x"},      // a surrogate
      {"\xF4\x90\x80\x80x", "x"},  // above U+10FFFF
      {"\xC3\xC3\xA9", "\xC3\xA9"},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(testing::PrintToString(c.text));
    size_t dropped = 0;
    EXPECT_EQ(drop_invalid_utf8(c.text, &dropped), c.valid);
    EXPECT_EQ(dropped, c.text.size() - c.valid.size());
    EXPECT_EQ(is_valid_utf8(c.text), c.text == c.valid);
  }
}

TEST(TextEncoding, ClassesOfCharacters) {
  // Letters are added in a fixed order, which the expected strings must follow.
  const auto classes = [](char16_t c) {
    std::string result;
    if (is_digit(c)) result += 'd';
    if (is_punct(c)) result += 'p';
    if (is_letter(c)) result += 'l';
    if (is_word_char(c)) result += 'w';
    if (is_space(c)) result += 's';
    if (is_upper(c)) result += 'U';
    if (is_lower(c)) result += 'L';
    return result;
  };
  // The classes overlap and leave gaps: the no-break space is both punctuation and space, the
  // underscore is a word character but no letter, and U+0180 is a letter without upper or lower
  // case.
  const std::pair<char16_t, const char*> cases[] = {
      {u'A', "lwU"},   {u'z', "lwL"},   {u'7', "dw"},    {u':', "pw"},    {u'\'', "pw"},   {u'-', "pw"},
      {u'_', "w"},     {u'&', ""},      {u'#', ""},      {u'@', ""},      {u'[', ""},      {u'`', ""},
      {0, "s"},        {0x00A0, "ps"},  {0x00D7, ""},    {0x00F7, ""},    {0x00DF, "lwL"}, {0x0130, "lwU"},
      {0x0138, "lwL"}, {0x0148, "lwL"}, {0x0147, "lwU"}, {0x0149, "lwL"}, {0x017F, "lwL"}, {0x0180, "lw"},
      {0x0390, "lw"},  {0x0410, "lwU"}, {0x0451, "lwL"}, {0x0966, "dw"},  {0x2009, ""},    {0x200A, "s"},
      {0xAC00, "lw"},  {0xFF0C, "p"},
  };
  for (const auto& [c, expected] : cases) EXPECT_EQ(classes(c), expected) << std::hex << unsigned{c};
}

TEST(TextEncoding, CaseMappingsAreInverse) {
  for (unsigned c = 0; c < 0xFFFF; ++c) {
    // The final sigma, the dotless i and an unassigned character share their counterpart with another.
    if (c == 0x03C2 || c == 0x0131 || c == 0x03A2) continue;
    const char16_t upper = to_upper(c), lower = to_lower(c);
    // A character passes if it has no counterpart or if mapping there and back returns it.
    EXPECT_TRUE(upper == c || to_lower(upper) == c) << std::hex << c;
    EXPECT_TRUE(lower == c || to_upper(lower) == c) << std::hex << c;
  }
  // The final sigma becomes Σ, and the next line turns Σ into the ordinary σ, which is why the
  // loop skips it. Characters without a single capital, like the last one, stay as they are.
  EXPECT_EQ(map_chars("aÿςжŽ€ ΰ", to_upper), "AŸΣЖŽ€ ΰ");
  EXPECT_EQ(map_chars("AŸΣЖŽÀİΏ", to_lower), "aÿσжžàıώ");
}

TEST(TextEncoding, DecomposesHangul) {
  EXPECT_EQ(decompose_hangul("a가b"), "a\u1100\u1161b");
  // U+D7A3 has index 11171 = 18 * 588 + 20 * 28 + 27, so its parts are 0x1100 + 18, 0x1161 + 20
  // and 0x11A7 + 27.
  EXPECT_EQ(decompose_hangul("\uD7A3"), "\u1112\u1175\u11C2");
  // Its low 16 bits equal the syllable 가, but it is no Hangul and must stay whole.
  EXPECT_EQ(decompose_hangul("\U0001AC00"), "\U0001AC00");
}

TEST(TextEncoding, EscapesXml) {
  struct Case {
    std::string text;
    unsigned flags;
    std::string escaped;
  };
  // Tab and line breaks stay, while two blanks take the place of the other three control
  // characters. Characters that XML does not allow and invalid bytes vanish. A character above
  // U+FFFF becomes one reference, not two halves.
  const Case cases[] = {
      {"a<b>&\"'", 0, "a&lt;b&gt;&amp;&quot;&apos;"},
      {"a\tb\r\n\v\f\x01\x7F", 0, "a\tb\r\n  \x7F"},
      {"é\uFFFE\xFF€", 0, "é€"},
      {"é€", xml_ascii_only, "&#xE9;&#x20AC;"},
      {"\U00020022", 0, "\U00020022"},  // its low half is a quote
      {"😀", xml_ascii_only, "&#x1F600;"},
      {"a", xml_with_declaration, "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\r\na"},
  };
  for (const Case& c : cases) EXPECT_EQ(xml_escape(c.text, c.flags), c.escaped);
}

TEST(TextEncoding, ReadsCharactersOfAFile) {
  std::string text = "aé\x80";
  // The stream reads straight from the string's buffer, so the string must outlive it.
  std::FILE* file = fmemopen(text.data(), text.size(), "r");
  EXPECT_EQ(utf8_getc(file), u'a');
  EXPECT_EQ(utf8_getc(file), 0x00E9);
  errno = 0;
  EXPECT_EQ(utf8_getc(file), no_char);
  EXPECT_EQ(errno, EILSEQ);
  // An invalid byte and the end of the file both give no_char; feof() tells them apart.
  EXPECT_EQ(utf8_getc(file), no_char);
  EXPECT_TRUE(std::feof(file));
  std::fclose(file);
}

TEST(TextEncoding, SkipsCharactersOfAClass) {
  const std::string text = "\u3000 \tab ";
  const char* end = text.data() + text.size();
  const char* word = utf8_skip_while(text.data(), end, is_space);
  EXPECT_EQ(std::string(word, end), "ab ");
  // With false the test is reversed: the letters are skipped up to the next space.
  EXPECT_EQ(std::string(utf8_skip_while(word, end, is_space, false), end), " ");
}

}  // namespace
}  // namespace vxtts
