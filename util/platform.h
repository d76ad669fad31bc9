// What differs between operating systems. Nothing else in the engine calls the platform directly.
//
// Paths are UTF-8, and their components may be separated by "\" or "/". Failures leave the reason in errno.
#pragma once

#include <cstdint>
#include <cstdio>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace vxtts {

// The wall clock in ticks of 100 ns since 1970.
int64_t wall_clock_ticks();

// The path of something in a folder; the bare name for an empty folder.
std::string join_path(std::string_view folder, std::string_view name);

// One spelling for all paths that name a file alike, made from the text alone: the file need not exist, and
// links are not followed. Nothing for a path that is not UTF-8 or holds a NUL.
std::optional<std::string> canonical_path(std::string_view path);

bool file_exists(std::string_view path);

struct FileCloser {
  void operator()(std::FILE* file) const { std::fclose(file); }
};
using File = std::unique_ptr<std::FILE, FileCloser>;

// Null on failure; the mode is that of fopen.
File open_file(std::string_view path, const char* mode);
// -1 on failure.
int64_t file_size(std::FILE* file);
// All bytes at an offset of an unbuffered file, or false.
bool read_file_at(std::FILE* file, void* buffer, size_t size, uint64_t offset);
bool write_file_at(std::FILE* file, const void* data, size_t size, uint64_t offset);

// A whole file mapped read-only; empty when there is none.
class FileMapping {
 public:
  FileMapping() = default;
  // Empty on failure. An empty file can't be mapped.
  explicit FileMapping(std::string_view path);
  explicit FileMapping(std::FILE* file);
  ~FileMapping();
  FileMapping(FileMapping&& other) noexcept { *this = std::move(other); }
  FileMapping& operator=(FileMapping&& other) noexcept;

  explicit operator bool() const { return data_; }
  const char* data() const { return data_; }
  size_t size() const { return size_; }
  std::string_view bytes() const { return {data_, size_}; }

 private:
  const char* data_ = nullptr;
  size_t size_ = 0;
};

// The bytes of stack that the calling thread has left, or a small guess.
size_t remaining_stack();

// Asks the system to read mapped memory ahead; returns at once. The range need not be aligned.
bool prefetch_memory(const void* address, size_t size);
// Reads a byte of every whole page, so that all are in memory afterwards.
void touch_pages(const void* address, size_t size);

// A file read at offsets. Several threads may read at the same time.
class RandomAccessFile {
 public:
  RandomAccessFile() = default;
  ~RandomAccessFile();
  RandomAccessFile(const RandomAccessFile&) = delete;
  RandomAccessFile& operator=(const RandomAccessFile&) = delete;

  bool open(std::string_view path);
  bool close();
  // The number of bytes read, less than asked at the end of the file; -1 on failure.
  int64_t read_at(void* buffer, uint32_t size, uint64_t offset) const;
  // -1 on failure.
  int64_t size() const;

 private:
  int descriptor_ = -1;
};

}  // namespace vxtts
