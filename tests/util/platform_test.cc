/*
 * Checks that paths are brought to one form, and that a joined path can be written, found and
 * mapped under that form.
 */
#include "util/platform.h"

#include <gtest/gtest.h>

namespace vxtts {
namespace {

TEST(Platform, CanonicalPaths) {
  const std::pair<const char*, const char*> cases[] = {
      {"/a//b/./c/../d/", "/a/b/d"},
      {"\\a\\b", "/a/b"},
      {"/../a", "/a"},
      {"../a/../../b", "../../b"},
      {"a/..", "."},
      {"/", "/"},
      {"", "."},
  };
  for (const auto& [path, canonical] : cases) EXPECT_EQ(canonical_path(path), canonical) << path;
  EXPECT_FALSE(canonical_path("/a\xFF"));
  // The length is given because a plain literal would end at the zero byte, and "/a" is a good
  // path.
  EXPECT_FALSE(canonical_path(std::string_view("/a\0b", 4)));
}

TEST(Platform, JoinedPathsOpen) {
  EXPECT_EQ(join_path("data", "en_us.db"), "data\\en_us.db");
  EXPECT_EQ(join_path("", "en_us.db"), "en_us.db");
  const std::string folder = testing::TempDir();
  const std::string path = join_path(folder, "platform_test.txt");
  EXPECT_EQ(std::fputs("abc", open_file(path, "wb").get()) >= 0, true);
  EXPECT_TRUE(file_exists(path));
  EXPECT_FALSE(file_exists(folder));
  EXPECT_EQ(FileMapping(path).bytes(), "abc");
  // std::remove() gets the path with a slash, as it knows nothing of the backslash from
  // join_path().
  std::remove((folder + "/platform_test.txt").c_str());
  EXPECT_FALSE(file_exists(path));
  EXPECT_FALSE(FileMapping(path));
}

}  // namespace
}  // namespace vxtts
