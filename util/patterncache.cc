#include <list>
#include <unordered_map>

#include "util/pattern.h"

namespace vxtts::regexp {
namespace {

// Enough for the rules of many languages; what a host's lexicons add beyond it pushes out what was not used
// for the longest time.
constexpr size_t capacity = 64 * 1024 * 1024;

struct Key {
  std::string_view pattern;
  int32_t options;
  bool operator==(const Key& other) const { return options == other.options && pattern == other.pattern; }
};

struct KeyHash {
  size_t operator()(const Key& key) const {
    return std::hash<std::string_view>()(key.pattern) ^ static_cast<uint32_t>(key.options);
  }
};

class PatternCache {
 public:
  std::shared_ptr<const Pattern> get(std::string_view pattern, int32_t options) {
    const Key key{pattern, options};
    {
      const std::lock_guard lock(mutex_);
      if (auto found = find(key)) return found;
    }
    // Compiled without the lock. When another thread was faster, its pattern is taken.
    auto compiled = std::make_shared<const Pattern>(std::string(pattern), options);
    const std::lock_guard lock(mutex_);
    if (auto found = find(key)) return found;
    entries_.push_front({compiled, 0});
    index_.emplace(Key{compiled->text(), options}, entries_.begin());
    charge(entries_.front());
    while (bytes_ > capacity && entries_.size() > 1) {
      const Entry& last = entries_.back();
      bytes_ -= last.bytes;
      index_.erase({last.pattern->text(), last.pattern->options()});
      entries_.pop_back();
    }
    return compiled;
  }

 private:
  struct Entry {
    std::shared_ptr<const Pattern> pattern;
    size_t bytes;
  };

  std::shared_ptr<const Pattern> find(const Key& key) {
    const auto found = index_.find(key);
    if (found == index_.end()) return nullptr;
    entries_.splice(entries_.begin(), entries_, found->second);
    charge(*found->second);
    return found->second->pattern;
  }

  // A pattern grows while it is in use.
  void charge(Entry& entry) {
    const size_t bytes = entry.pattern->bytes();
    bytes_ += bytes - entry.bytes;
    entry.bytes = bytes;
  }

  std::mutex mutex_;
  std::list<Entry> entries_;  // the one used last is in front
  std::unordered_map<Key, std::list<Entry>::iterator, KeyHash> index_;
  size_t bytes_ = 0;
};

}  // namespace

std::shared_ptr<const Pattern> Pattern::get(std::string_view pattern, int32_t options) {
  // Never destroyed: other objects may still search when the process ends.
  static PatternCache& cache = *new PatternCache;
  return cache.get(pattern, options);
}

}  // namespace vxtts::regexp
