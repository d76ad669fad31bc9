#include "dictdb/vxdbblocks.h"

#include <algorithm>
#include <cstdio>

namespace vxtts {

namespace {

constexpr std::string_view magic{"vxdb00\0\0", 8};
constexpr uint64_t table_word = 8;
constexpr uint64_t free_head_word = 16;

// A free block that is at least this much larger than needed is split.
constexpr uint64_t split_surplus = 24;

constexpr uint64_t capacity_for(uint64_t length) {
  return std::max<uint64_t>((length + 7) / 8 * 8, 8);
}

template <typename Word>
VXDBStatus write_word(VXDBHandle& db, uint64_t position, Word word) {
  if (position % sizeof(Word) != 0) {
    vxdb_report_misaligned("write", position, sizeof(Word));
    return VXDBStatus::not_aligned;
  }
  const Word stored = big_endian(word);
  return vxdb_write_bytes(db, position, {reinterpret_cast<const char*>(&stored), sizeof stored});
}

// Runs the steps in order up to the first that fails.
template <typename... Steps>
VXDBStatus in_order(Steps... steps) {
  VXDBStatus status = VXDBStatus::ok;
  (void)((... && ((status = steps()) == VXDBStatus::ok)));
  return status;
}

}  // namespace

void vxdb_report_misaligned(const char* access, uint64_t position, size_t word_size) {
  std::fprintf(stderr, "VXDB: File word %s at %u is not (u%zu) aligned!\n", access,
               static_cast<uint32_t>(position), word_size * 8);
}

VXDBStatus vxdb_write_bytes(VXDBHandle& db, uint64_t position, std::string_view bytes) {
  if (!db.writable) return VXDBStatus::not_writable;
  if (!write_file_at(db.file.get(), bytes.data(), bytes.size(), position)) return VXDBStatus::write_failed;
  db.end = std::max(db.end, position + bytes.size());
  return VXDBStatus::ok;
}

VXDBStatus vxdb_write_u32(VXDBHandle& db, uint64_t position, uint32_t word) {
  return write_word(db, position, word);
}

VXDBStatus vxdb_write_u64(VXDBHandle& db, uint64_t position, uint64_t word) {
  return write_word(db, position, word);
}

VXDBStatus vxdb_zero_fill(VXDBHandle& db, uint64_t position, uint64_t length) {
  static constexpr char zeros[64 * 1024] = {};
  while (length > 0) {
    const uint64_t part = std::min<uint64_t>(length, sizeof zeros);
    const VXDBStatus status = vxdb_write_bytes(db, position, {zeros, part});
    if (status != VXDBStatus::ok) return status;
    position += part;
    length -= part;
  }
  return VXDBStatus::ok;
}

VXDBStatus vxdb_read_header(VXDBHandle& db) {
  char stored[magic.size()];
  VXDBStatus status = vxdb_read_bytes(db, 0, stored, sizeof stored);
  if (status != VXDBStatus::ok) return status;
  if (std::string_view(stored, sizeof stored) != magic) return VXDBStatus::wrong_format;
  status = vxdb_read_u64(db, table_word, db.table);
  if (status == VXDBStatus::ok) db.free_head = free_head_word;
  return status;
}

VXDBStatus vxdb_write_header(VXDBHandle& db) {
  VXDBStatus status = vxdb_write_bytes(db, 0, magic);
  if (status == VXDBStatus::ok) status = vxdb_write_u64(db, table_word, db.table);
  if (status == VXDBStatus::ok && db.free_head == 0) {
    db.free_head = free_head_word;
    status = vxdb_write_u64(db, free_head_word, 0);
  }
  return status;
}

VXDBStatus vxdb_block_used_size(const VXDBHandle& db, uint64_t block, uint32_t& size) {
  return vxdb_read_u32(db, block - 4, size);
}

VXDBStatus vxdb_append_block(VXDBHandle& db, uint64_t length, uint64_t& block) {
  if (!db.writable) return VXDBStatus::not_writable;
  const uint64_t capacity = capacity_for(length);
  if (capacity > UINT32_MAX) return VXDBStatus::write_failed;
  const uint64_t header = db.end;
  const VXDBStatus status =
      in_order([&] { return vxdb_write_u32(db, header, static_cast<uint32_t>(capacity)); },
               [&] { return vxdb_write_u32(db, header + 4, static_cast<uint32_t>(length)); },
               [&] { return vxdb_zero_fill(db, header + vxdb_block_header_size, capacity); });
  if (status == VXDBStatus::ok)
    block = header + vxdb_block_header_size;
  else
    db.end = header;  // the next block takes the place of what was written of this one
  return status;
}

VXDBStatus vxdb_alloc_block(VXDBHandle& db, uint64_t length, uint64_t& block) {
  if (!db.writable) return VXDBStatus::not_writable;
  if (db.free_head != 0) {
    const VXDBStatus status = vxdb_alloc_from_free_list(db, db.free_head, length, block);
    if (status != VXDBStatus::ok || block != 0) return status;
  }
  return vxdb_append_block(db, length, block);
}

VXDBStatus vxdb_alloc_from_free_list(VXDBHandle& db, uint64_t head, uint64_t length, uint64_t& block) {
  block = 0;
  if (head == 0) return VXDBStatus::free_space_error;

  // A damaged list is no reason to fail: the block can always be appended.
  const uint64_t needed = capacity_for(length);
  uint64_t chosen = 0;
  uint64_t chosen_link = 0;
  uint64_t chosen_capacity = 0;
  uint64_t link = head;
  LinkWalkGuard guard;
  for (;;) {
    uint64_t candidate;
    uint32_t capacity;
    if (vxdb_read_u64(db, link, candidate) != VXDBStatus::ok) return VXDBStatus::ok;
    if (candidate == 0) break;
    if (guard.goes_in_circle(candidate)) return VXDBStatus::ok;
    if (vxdb_read_u32(db, candidate - vxdb_block_header_size, capacity) != VXDBStatus::ok ||
        !vxdb_has_range(db, candidate, capacity))
      return VXDBStatus::ok;
    if (capacity == needed || (capacity > needed && chosen == 0)) {
      chosen = candidate;
      chosen_link = link;
      chosen_capacity = capacity;
      if (capacity == needed) break;
    }
    link = candidate;
  }
  if (chosen == 0) return VXDBStatus::ok;

  uint64_t next;
  if (vxdb_read_u64(db, chosen, next) != VXDBStatus::ok) return VXDBStatus::ok;
  const auto header = chosen - vxdb_block_header_size;
  VXDBStatus status;
  if (chosen_capacity >= needed + split_surplus) {
    const uint64_t rest = chosen + needed + vxdb_block_header_size;
    const uint64_t rest_capacity = chosen_capacity - needed - vxdb_block_header_size;
    status = in_order(
        [&] { return vxdb_write_u32(db, chosen + needed, static_cast<uint32_t>(rest_capacity)); },
        [&] { return vxdb_write_u32(db, chosen + needed + 4, 0); },
        [&] { return vxdb_write_u32(db, header, static_cast<uint32_t>(needed)); },
        [&] { return vxdb_write_u32(db, header + 4, static_cast<uint32_t>(length)); },
        [&] { return vxdb_zero_fill(db, chosen, needed); }, [&] { return vxdb_write_u64(db, rest, next); },
        [&] { return vxdb_write_u64(db, chosen_link, rest); });
  } else {
    status = in_order([&] { return vxdb_write_u64(db, chosen_link, next); },
                      [&] { return vxdb_write_u32(db, header + 4, static_cast<uint32_t>(length)); },
                      [&] { return vxdb_zero_fill(db, chosen, chosen_capacity); });
  }
  if (status == VXDBStatus::ok) block = chosen;
  return VXDBStatus::ok;
}

VXDBStatus vxdb_free_block(VXDBHandle& db, uint64_t block) {
  if (!db.writable) return VXDBStatus::not_writable;
  uint32_t capacity;
  return in_order(
      [&] { return vxdb_read_u32(db, block - vxdb_block_header_size, capacity); },
      [&] { return vxdb_has_range(db, block, capacity) ? VXDBStatus::ok : VXDBStatus::wrong_format; },
      [&] { return vxdb_write_u32(db, block - 4, 0); }, [&] { return vxdb_zero_fill(db, block, capacity); });
}

VXDBStatus vxdb_return_block(VXDBHandle& db, uint64_t head, uint64_t block) {
  if (head == 0) return VXDBStatus::free_space_error;
  uint32_t capacity;
  VXDBStatus status = vxdb_read_u32(db, block - vxdb_block_header_size, capacity);
  if (status != VXDBStatus::ok) return status;

  // The list ascends, so the block's place is between the last free block before it and the first one after.
  uint64_t previous = 0;
  uint64_t next;
  status = vxdb_read_u64(db, head, next);
  while (status == VXDBStatus::ok && next != 0 && next < block) {
    if (next <= previous) return VXDBStatus::free_space_error;
    previous = next;
    status = vxdb_read_u64(db, previous, next);
  }
  if (status != VXDBStatus::ok) return status;
  if (next == block) return VXDBStatus::free_space_error;

  uint64_t size = capacity;
  uint64_t link = next;
  if (next != 0 && block + capacity + vxdb_block_header_size == next) {
    uint32_t next_capacity = 0;
    status = in_order([&] { return vxdb_read_u64(db, next, link); },
                      [&] { return vxdb_read_u32(db, next - vxdb_block_header_size, next_capacity); });
    if (status != VXDBStatus::ok) return status;
    size += next_capacity + vxdb_block_header_size;
  }
  uint64_t target = block;
  if (previous != 0) {
    uint32_t previous_capacity;
    status = vxdb_read_u32(db, previous - vxdb_block_header_size, previous_capacity);
    if (status != VXDBStatus::ok) return status;
    if (previous + previous_capacity + vxdb_block_header_size == block) {
      target = previous;
      size += previous_capacity + vxdb_block_header_size;
    }
  }
  if (size > UINT32_MAX) return VXDBStatus::free_space_error;
  status = in_order(
      [&] { return vxdb_write_u32(db, target - vxdb_block_header_size, static_cast<uint32_t>(size)); },
      [&] { return vxdb_write_u64(db, target, link); });
  if (status != VXDBStatus::ok || target == previous) return status;
  return vxdb_write_u64(db, previous != 0 ? previous : head, block);
}

}  // namespace vxtts
