// The storage inside a database file: big-endian words, blocks, and the list of free blocks.
#pragma once

#include <endian.h>

#include <cstdint>
#include <cstring>
#include <string_view>

#include "dictdb/vxdb.h"

namespace vxtts {

constexpr uint64_t vxdb_header_size = 24;
constexpr uint64_t vxdb_block_header_size = 8;

void vxdb_report_misaligned(const char* access, uint64_t position, size_t word_size);

// Whether the file has that many bytes at the position; holds for positions and lengths from a damaged file.
inline bool vxdb_has_range(const VXDBHandle& db, uint64_t position, uint64_t length) {
  return length <= db.end && position <= db.end - length;
}

inline VXDBStatus vxdb_read_bytes(const VXDBHandle& db, uint64_t position, void* out, uint64_t length) {
  if (!vxdb_has_range(db, position, length))
    return db.image ? VXDBStatus::seek_failed : VXDBStatus::read_failed;
  if (!db.image)
    return read_file_at(db.file.get(), out, length, position) ? VXDBStatus::ok : VXDBStatus::read_failed;
  std::memcpy(out, db.image.data() + position, length);
  return VXDBStatus::ok;
}

inline uint32_t big_endian(uint32_t word) {
  return htobe32(word);
}
inline uint64_t big_endian(uint64_t word) {
  return htobe64(word);
}

template <typename Word>
VXDBStatus vxdb_read_word(const VXDBHandle& db, uint64_t position, Word& out) {
  if (position % sizeof(Word) != 0) {
    vxdb_report_misaligned("read", position, sizeof(Word));
    return VXDBStatus::not_aligned;
  }
  Word stored;
  const VXDBStatus status = vxdb_read_bytes(db, position, &stored, sizeof stored);
  if (status == VXDBStatus::ok) out = big_endian(stored);
  return status;
}

inline VXDBStatus vxdb_read_u32(const VXDBHandle& db, uint64_t position, uint32_t& out) {
  return vxdb_read_word(db, position, out);
}
inline VXDBStatus vxdb_read_u64(const VXDBHandle& db, uint64_t position, uint64_t& out) {
  return vxdb_read_word(db, position, out);
}

VXDBStatus vxdb_write_bytes(VXDBHandle& db, uint64_t position, std::string_view bytes);
VXDBStatus vxdb_zero_fill(VXDBHandle& db, uint64_t position, uint64_t length);
VXDBStatus vxdb_write_u32(VXDBHandle& db, uint64_t position, uint32_t word);
VXDBStatus vxdb_write_u64(VXDBHandle& db, uint64_t position, uint64_t word);

VXDBStatus vxdb_read_header(VXDBHandle& db);
VXDBStatus vxdb_write_header(VXDBHandle& db);

VXDBStatus vxdb_block_used_size(const VXDBHandle& db, uint64_t block, uint32_t& size);

// A block of `length` zero bytes, from the free list or at the end of the file.
VXDBStatus vxdb_alloc_block(VXDBHandle& db, uint64_t length, uint64_t& block);
VXDBStatus vxdb_append_block(VXDBHandle& db, uint64_t length, uint64_t& block);
// Gives block 0 when the list that begins at the head word has no block that is large enough.
VXDBStatus vxdb_alloc_from_free_list(VXDBHandle& db, uint64_t head, uint64_t length, uint64_t& block);

// Clears a block. It keeps its place, and is not used again unless it is returned to the free list.
VXDBStatus vxdb_free_block(VXDBHandle& db, uint64_t block);
VXDBStatus vxdb_return_block(VXDBHandle& db, uint64_t head, uint64_t block);

// Finds out whether a walk along links goes in a circle, as it may in a damaged file: the position is
// compared with one visited earlier, which moves on at every power of two of steps.
class LinkWalkGuard {
 public:
  bool goes_in_circle(uint64_t position) {
    if (position == visited_) return true;
    if (++steps_ == limit_) {
      visited_ = position;
      limit_ *= 2;
    }
    return false;
  }

 private:
  uint64_t visited_ = 0;
  uint64_t steps_ = 0;
  uint64_t limit_ = 1;
};

}  // namespace vxtts
