#include "dictdb/loader.h"

namespace vxtts {

void ROFileMap::prefetch(unsigned flags) {
  if (!(flags & (read_ahead | touch))) return;
  const Clock::time_point now = Clock::now();
  const auto due = [now](std::optional<Clock::time_point>& last) {
    if (last && now - *last < std::chrono::seconds(30)) return false;
    last = now;
    return true;
  };
  const std::lock_guard lock(mutex_);
  if (flags & read_ahead && due(last_read_ahead_)) prefetch_memory(data(), size());
  if (flags & touch && due(last_touch_)) touch_pages(data(), size());
}

ROFileMapLoader& ROFileMapLoader::instance() {
  static ROFileMapLoader loader;
  return loader;
}

bool ROFileMapLoader::load(ROFileMap& map, const std::string& path, unsigned) {
  map.mapping_ = FileMapping(path);
  return static_cast<bool>(map.mapping_);
}

RandomAccessFileLoader& RandomAccessFileLoader::instance() {
  static RandomAccessFileLoader loader;
  return loader;
}

bool RandomAccessFileLoader::load(RandomAccessFile& file, const std::string& path, unsigned) {
  return file.open(path);
}

}  // namespace vxtts
