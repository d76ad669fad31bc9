// Large read-only files that all engine instances of a process share: each is loaded once, and let go when
// the last user drops it.
#pragma once

#include <cerrno>
#include <chrono>
#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <string>

#include "util/platform.h"

namespace vxtts {

// The loader of one kind of file. A resource unloads itself in its destructor, and may outlive the loader.
template <typename Resource>
class VXLoader {
 public:
  virtual ~VXLoader() = default;

  // The loaded file, shared by everybody who names it, however the path is spelled. Null with the reason in
  // errno when it can't be loaded; the next call tries again. The meaning of the flags is the loader's.
  std::shared_ptr<Resource> acquire(const std::string& path, unsigned flags) {
    const std::optional<std::string> key = canonical_path(path);
    if (!key) return nullptr;
    std::shared_ptr<Resource> resource = find_or_load(*key, path, flags);
    if (resource) on_acquire(*resource, flags);
    return resource;
  }

 protected:
  // Fills a new resource. Runs under the loader's lock, so that nothing is loaded twice. False with errno on
  // failure.
  virtual bool load(Resource& resource, const std::string& path, unsigned flags) = 0;
  // Runs at every successful `acquire`, outside all locks.
  virtual void on_acquire(Resource&, unsigned /*flags*/) {}
  // Whether a file that is not loaded yet stays so.
  virtual bool cached_only(unsigned /*flags*/) const { return false; }

 private:
  std::shared_ptr<Resource> find_or_load(const std::string& key, const std::string& path, unsigned flags) {
    const std::lock_guard lock(mutex_);
    if (const auto known = resources_.find(key); known != resources_.end()) {
      if (std::shared_ptr<Resource> resource = known->second.lock()) return resource;
    }
    if (cached_only(flags)) return nullptr;
    auto resource = std::make_unique<Resource>();
    if (!load(*resource, path, flags)) {
      const int reason = errno;
      resource.reset();
      errno = reason;
      return nullptr;
    }
    for (auto i = resources_.begin(); i != resources_.end();)
      i = i->second.expired() ? resources_.erase(i) : ++i;
    std::shared_ptr<Resource> shared = std::move(resource);
    resources_[key] = shared;
    return shared;
  }

  std::mutex mutex_;
  std::map<std::string, std::weak_ptr<Resource>> resources_;  // by canonical path
};

// A file mapped whole.
class ROFileMap {
 public:
  const char* data() const { return mapping_.data(); }
  size_t size() const { return mapping_.size(); }

  enum Flags : unsigned {
    read_ahead = 2,     // ask the system to read the file into memory
    touch = 4,          // wait until it is there
    if_loaded = 0x100,  // for `acquire`: don't load the file
  };
  // Brings the file into memory; each way does nothing within 30 seconds of its last time.
  void prefetch(unsigned flags);

 private:
  friend class ROFileMapLoader;
  using Clock = std::chrono::steady_clock;

  FileMapping mapping_;
  std::mutex mutex_;  // guards the times
  std::optional<Clock::time_point> last_read_ahead_;
  std::optional<Clock::time_point> last_touch_;
};

class ROFileMapLoader : public VXLoader<ROFileMap> {
 public:
  static ROFileMapLoader& instance();

 protected:
  bool load(ROFileMap& map, const std::string& path, unsigned flags) override;
  void on_acquire(ROFileMap& map, unsigned flags) override { map.prefetch(flags); }
  bool cached_only(unsigned flags) const override { return flags & ROFileMap::if_loaded; }
};

class RandomAccessFileLoader : public VXLoader<RandomAccessFile> {
 public:
  static RandomAccessFileLoader& instance();

 protected:
  bool load(RandomAccessFile& file, const std::string& path, unsigned flags) override;
};

}  // namespace vxtts
