/*
 * Carries out the engine's file, memory, clock and stack requests with POSIX calls. A path goes
 * through native_path before a system call sees it, and a refusal there sets errno by hand. Reads
 * and writes at an offset use the descriptor under a FILE and leave the stream's position alone.
 * An object that owns something marks having nothing with one value, a null address or descriptor
 * -1, and its destructor tests for that.
 */
#include "util/platform.h"

#include <fcntl.h>
#include <pthread.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <time.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <limits>
#include <utility>
#include <vector>

#include "util/textencoding.h"

namespace vxtts {
namespace {

// The path as the system takes it. Nothing for one that holds a NUL, which would name another file.
std::optional<std::string> native_path(std::string_view path) {
  if (path.find('\0') != std::string_view::npos) {
    errno = EILSEQ;
    return std::nullopt;
  }
  std::string native(path);
  // join_path puts "\" between components, so its results can be opened only after this step.
  std::replace(native.begin(), native.end(), '\\', '/');
  return native;
}

int64_t size_of(int descriptor) {
  struct stat status;
  return fstat(descriptor, &status) == 0 ? int64_t{status.st_size} : -1;
}

// Calls pread or pwrite until all bytes are through.
template <typename Transfer, typename Bytes>
bool transfer_at(Transfer transfer, std::FILE* file, Bytes bytes, size_t size, uint64_t offset) {
  while (size > 0) {
    const ssize_t count = transfer(fileno(file), bytes, size, static_cast<off_t>(offset));
    // An interrupted call has moved nothing, so it is repeated with the same arguments.
    if (count < 0 && errno == EINTR) continue;
    // A count of 0 is the end of the file when reading: a range that reaches past it gives false,
    // though the buffer may already hold its first part.
    if (count <= 0) return false;
    // A short count is no error. If 4096 of 10000 bytes at offset 500 are through, the next call
    // asks for 5904 at 4596.
    bytes += count;
    size -= static_cast<size_t>(count);
    offset += static_cast<uint64_t>(count);
  }
  return true;
}

}  // namespace

int64_t wall_clock_ticks() {
  timespec now{};
  clock_gettime(CLOCK_REALTIME, &now);
  // One second and 250 ns give 10,000,002 ticks; the rest below 100 ns is dropped.
  return int64_t{now.tv_sec} * 10'000'000 + now.tv_nsec / 100;
}

std::string join_path(std::string_view folder, std::string_view name) {
  std::string path(folder);
  // A separator after an empty folder would turn a relative name into an absolute path.
  if (!path.empty()) path += '\\';
  path += name;
  return path;
}

std::optional<std::string> canonical_path(std::string_view path) {
  if (!is_valid_utf8(path)) {
    errno = EILSEQ;
    return std::nullopt;
  }
  const std::optional<std::string> native = native_path(path);
  if (!native) return std::nullopt;
  const bool absolute = !native->empty() && native->front() == '/';
  // Serves as a stack that ".." pops, so "a\.\b/../c" becomes "a/c". The views point into
  // `native`, which must outlive them.
  std::vector<std::string_view> components;
  for (std::string_view rest = *native; !rest.empty();) {
    const size_t length = std::min(rest.find('/'), rest.size());
    const std::string_view component = rest.substr(0, length);
    // Skips the slash too; the last component has none, hence the cap.
    rest.remove_prefix(std::min(length + 1, rest.size()));
    if (component.empty() || component == ".") continue;
    if (component != "..") {
      components.push_back(component);
    } else if (!components.empty() && components.back() != "..") {
      components.pop_back();
    } else if (!absolute) {
      components.push_back(component);
    }
  }
  std::string canonical;
  for (std::string_view component : components) {
    if (absolute || !canonical.empty()) canonical += '/';
    canonical += component;
  }
  // "a/.." and the empty path both end up as ".".
  if (canonical.empty()) canonical = absolute ? "/" : ".";
  return canonical;
}

bool file_exists(std::string_view path) {
  const std::optional<std::string> native = native_path(path);
  struct stat status;
  // A directory doesn't count as a file, and whatever makes stat fail counts as absence.
  return native && stat(native->c_str(), &status) == 0 && !S_ISDIR(status.st_mode);
}

File open_file(std::string_view path, const char* mode) {
  const std::optional<std::string> native = native_path(path);
  return File(native ? std::fopen(native->c_str(), mode) : nullptr);
}

int64_t file_size(std::FILE* file) {
  return size_of(fileno(file));
}

bool read_file_at(std::FILE* file, void* buffer, size_t size, uint64_t offset) {
  return transfer_at(pread, file, static_cast<char*>(buffer), size, offset);
}

bool write_file_at(std::FILE* file, const void* data, size_t size, uint64_t offset) {
  return transfer_at(pwrite, file, static_cast<const char*>(data), size, offset);
}

FileMapping::FileMapping(std::string_view path) {
  // The mapping outlives the file, which is closed at the end of this statement. The temporary is
  // left with this object's null members, so its destructor unmaps nothing.
  if (const File file = open_file(path, "rb")) *this = FileMapping(file.get());
}

FileMapping::FileMapping(std::FILE* file) {
  const int64_t size = file_size(file);
  if (size < 0) return;
  void* address = mmap(nullptr, size, PROT_READ, MAP_PRIVATE, fileno(file), 0);
  // mmap reports failure by MAP_FAILED, which is not null, so it must not reach data_. A size of 0
  // fails here as well.
  if (address == MAP_FAILED) return;
  data_ = static_cast<const char*>(address);
  size_ = size;
}

FileMapping::~FileMapping() {
  if (data_) munmap(const_cast<char*>(data_), size_);
}

FileMapping& FileMapping::operator=(FileMapping&& other) noexcept {
  // The old mapping moves to `other` and is unmapped with it.
  std::swap(data_, other.data_);
  std::swap(size_, other.size_);
  return *this;
}

bool prefetch_memory(const void* address, size_t size) {
  const uintptr_t start = reinterpret_cast<uintptr_t>(address);
  // madvise wants the start of a page. With pages of 4096, address 10000 and size 100 become 8192
  // and 1908.
  const uintptr_t before = start % sysconf(_SC_PAGESIZE);
  return madvise(reinterpret_cast<void*>(start - before), size + before, MADV_WILLNEED) == 0;
}

void touch_pages(const void* address, size_t size) {
  const size_t page = sysconf(_SC_PAGESIZE);
  // Volatile keeps the compiler from dropping reads whose result is unused.
  const volatile char* bytes = static_cast<const char*>(address);
  for (size_t offset = 0; size - offset >= page; offset += page) static_cast<void>(bytes[offset]);
}

size_t remaining_stack() {
  constexpr size_t guess = 64 * 1024;
  // Finding the bounds is slow on the main thread.
  thread_local const char* const lowest = [] {
    void* address = nullptr;
    size_t size = 0;
    pthread_attr_t attributes;
    if (pthread_getattr_np(pthread_self(), &attributes) == 0) {
      pthread_attr_getstack(&attributes, &address, &size);
      pthread_attr_destroy(&attributes);
    }
    return static_cast<const char*>(address);
  }();
  // The stack grows downwards, so what is left lies between this frame and the lowest address,
  // which is looked up once per thread.
  const char* const here = static_cast<const char*>(__builtin_frame_address(0));
  return lowest && here > lowest ? here - lowest : guess;
}

RandomAccessFile::~RandomAccessFile() {
  if (descriptor_ >= 0) close();
}

bool RandomAccessFile::open(std::string_view path) {
  if (descriptor_ >= 0) close();
  const std::optional<std::string> native = native_path(path);
  if (native) descriptor_ = ::open(native->c_str(), O_RDONLY | O_CLOEXEC);
  return descriptor_ >= 0;
}

bool RandomAccessFile::close() {
  // Forgotten before the call, so that a failed close is not repeated on a number that may by then
  // belong to another file.
  const int descriptor = std::exchange(descriptor_, -1);
  if (descriptor < 0) {
    errno = EBADF;
    return false;
  }
  return ::close(descriptor) == 0;
}

int64_t RandomAccessFile::read_at(void* buffer, uint32_t size, uint64_t offset) const {
  // off_t is signed; a larger offset would turn negative in the cast.
  if (offset > uint64_t{std::numeric_limits<off_t>::max()}) {
    errno = EINVAL;
    return -1;
  }
  ssize_t result;
  do {
    // pread takes its own offset and moves no shared position, which lets threads read at once.
    result = pread(descriptor_, buffer, size, static_cast<off_t>(offset));
  } while (result < 0 && errno == EINTR);
  return result;
}

int64_t RandomAccessFile::size() const {
  return size_of(descriptor_);
}

}  // namespace vxtts
