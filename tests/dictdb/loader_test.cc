/*
 * Checks the two loaders that hand out shared, reference-counted files: ROFileMapLoader for whole
 * contents in memory and RandomAccessFileLoader for reads at offsets. acquire() returns the object
 * already in use for a path or loads it, and reports failure as null with errno set. The loaders
 * are singletons, so each test uses paths in its own temporary folder.
 */
#include "dictdb/loader.h"

#include <gtest/gtest.h>

#include "tests/testing/testdatabase.h"

namespace vxtts {
namespace {

class LoaderTest : public testing::Test {
 protected:
  std::string make_file(const char* name, std::string_view content) {
    // The handle is closed at the end of this statement, so the content is written before the path
    // is used.
    std::fwrite(content.data(), 1, content.size(), open_file(folder_.path(name), "wb").get());
    return folder_.path(name);
  }

  const TemporaryFolder folder_;
};

TEST_F(LoaderTest, SharesAFileUntilItsLastUserIsGone) {
  auto& loader = ROFileMapLoader::instance();
  const std::string path = make_file("units", std::string(10000, 'a'));
  EXPECT_FALSE(loader.acquire(path, ROFileMap::if_loaded));

  auto first = loader.acquire(path, ROFileMap::read_ahead | ROFileMap::touch);
  ASSERT_TRUE(first);
  // The path is normalised before the comparison, backslash included, and the folder "x" need not
  // exist.
  auto second = loader.acquire(folder_.path("x/../.\\units"), ROFileMap::if_loaded);
  EXPECT_EQ(first, second);
  EXPECT_EQ(std::string(first->data(), first->size()), std::string(10000, 'a'));

  first.reset();
  // The temporary result is released at the end of the statement, so second remains the only user.
  EXPECT_TRUE(loader.acquire(path, ROFileMap::if_loaded));
  second.reset();
  EXPECT_FALSE(loader.acquire(path, ROFileMap::if_loaded));
  make_file("units", "b");
  // With the last user gone, the file is read afresh and shows its new content.
  EXPECT_EQ(*loader.acquire(path, 0)->data(), 'b');
}

TEST_F(LoaderTest, FailuresSayWhyAndAreNotKept) {
  auto& loader = ROFileMapLoader::instance();
  EXPECT_FALSE(loader.acquire(folder_.path("absent"), 0));
  EXPECT_EQ(errno, ENOENT);
  // The byte FF cannot occur in UTF-8, so the name itself is refused.
  EXPECT_FALSE(loader.acquire(folder_.path("\xFF"), 0));
  EXPECT_EQ(errno, EILSEQ);
  const std::string path = make_file("empty", "");
  EXPECT_FALSE(loader.acquire(path, 0));
  EXPECT_EQ(errno, EINVAL);
  // The same path succeeds once it has content, so the earlier failure was not remembered.
  make_file("empty", "now full");
  EXPECT_TRUE(loader.acquire(path, 0));

  EXPECT_FALSE(RandomAccessFileLoader::instance().acquire(folder_.path("absent"), 0));
  EXPECT_EQ(errno, ENOENT);
}

TEST_F(LoaderTest, ReadsAtOffsets) {
  const auto file = RandomAccessFileLoader::instance().acquire(make_file("sound", "0123456789"), 0);
  ASSERT_TRUE(file);
  EXPECT_EQ(file->size(), 10);
  char buffer[4] = {};
  EXPECT_EQ(file->read_at(buffer, 4, 3), 4);
  EXPECT_EQ(std::string(buffer, 4), "3456");
  // Only two bytes follow offset 8, so the read comes up short; at the end it gives 0, and an
  // offset out of range gives -1.
  EXPECT_EQ(file->read_at(buffer, 4, 8), 2);
  EXPECT_EQ(file->read_at(buffer, 4, 10), 0);
  EXPECT_EQ(file->read_at(buffer, 4, ~uint64_t{0}), -1);
}

}  // namespace
}  // namespace vxtts
