/*
 * Feeds small tables of a base, a reference and the expected result to the functions that resolve,
 * join, convert and classify resource URIs. Each table loops over its rows and prints the two
 * inputs when one fails, so a failure points at its row. The rows share no state, and a new rule
 * needs just a new row.
 */
#include "util/uri.h"

#include <gtest/gtest.h>

namespace vxtts {
namespace {

// Backslashes turn into slashes once the result is a file URI; under the base res:x the plain
// a\b.wav stays as it is. A drive needs a letter and a separator somewhere after the colon, so
// c:sub\a.wav counts but C:a.wav and 1:\x don't. The base files:x shows that the scheme has to
// match as a whole.
TEST(Uri, ResolvesReferences) {
  const char* const cases[][3] = {
      {"file:/d", "a\\b.wav", "file:a/b.wav"},
      {"", "a.wav", "file:a.wav"},
      {"res:x", "a\\b.wav", "a\\b.wav"},
      {"res:x", "file:a\\b.wav", "file:a/b.wav"},
      {"files:x", "a.wav", "a.wav"},
      {"file:/d", "@x.wav", "file:/x.wav"},
      {"file:/d", "@\\x\\y.wav", "file:/x/y.wav"},
      {"res:x", "@/x.wav", "file:/x.wav"},
      {"file:/d", "C:\\voices\\a.wav", "file:///C:/voices/a.wav"},
      {"file:/d", "c:sub\\a.wav", "file:///c:/sub/a.wav"},
      {"file:/d", "C:a.wav", "C:a.wav"},
      {"file:/d", "1:\\x", "1:\\x"},
      {"file:/d", "http://host/x", "http://host/x"},
  };
  for (const auto& [base, reference, expected] : cases) {
    EXPECT_EQ(resolve_resource_uri(base, reference), expected) << base << " + " << reference;
  }
}

// A relative file reference is put under the base with one slash between them, whether or not the
// base ends in one. A reference without a colon gives an empty result.
TEST(Uri, JoinsToTheBase) {
  const char* const cases[][3] = {
      {"", "file:x.wav", "file:x.wav"},
      {"file:/a", "x.wav", ""},
      {"file:", "file:x.wav", "file:x.wav"},
      {"file:/a/", "file:b.wav", "file:/a/b.wav"},
      {"file:/data/audio", "file:sfx/beep.wav", "file:/data/audio/sfx/beep.wav"},
      {"file:/a", "file:/x.wav", "file:/x.wav"},
      {"file:/a", "/x:y", "/x:y"},
      {"file:/a", "res:b", "res:b"},
  };
  for (const auto& [base, reference, expected] : cases) {
    EXPECT_EQ(join_uri(base, reference), expected) << base << " + " << reference;
  }
}

TEST(Uri, PathsOfFileUris) {
  EXPECT_EQ(file_uri_to_path("file:/data/x.wav"), "\\data\\x.wav");
  EXPECT_EQ(file_uri_to_path("File:/x"), "");
  EXPECT_EQ(file_uri_to_path("file:"), "");
}

// A reference without a scheme takes the base's: x.wav is a bare name under file:/d and nothing
// under res:d.
TEST(Uri, ClassifiesFileReferences) {
  struct Case {
    const char *base, *reference;
    FileReference expected;
  };
  const Case cases[] = {
      {"", "file:/x.wav", FileReference::absolute},
      {"", "file:dir/x.wav", FileReference::with_folders},
      {"", "file:x.wav", FileReference::bare_name},
      {"", "file:", FileReference::none},
      {"file:/d", "res:x", FileReference::none},
      {"file:/d", "x.wav", FileReference::bare_name},
      {"file:/d", "", FileReference::none},
      {"res:d", "x.wav", FileReference::none},
      {"file:/d", "dir/a:b", FileReference::none},
      // What leaves the base's folder needs the right to absolute paths.
      {"", "file:../../x.wav", FileReference::absolute},
      {"", "file:a/./../..//x.wav", FileReference::absolute},
      {"", "file:..\\x.wav", FileReference::absolute},
      {"", "file:..", FileReference::absolute},
      {"", "file:a/../x.wav", FileReference::with_folders},
      {"", "file:..x", FileReference::bare_name},
  };
  for (const Case& c : cases) {
    EXPECT_EQ(classify_file_reference(c.base, c.reference), c.expected) << c.base << " + " << c.reference;
  }
}

}  // namespace
}  // namespace vxtts
