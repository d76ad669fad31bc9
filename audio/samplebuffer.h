#pragma once

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <memory>

namespace vxtts {

// A block of 16-bit mono samples that is cut, never copied, on its way. What is cut off an end stays in the
// array, so that it can be put back.
class SampleBuffer {
 public:
  explicit SampleBuffer(size_t size) : samples_(new int16_t[size]), end_(size), capacity_(size) {}

  int16_t* data() { return samples_.get() + start_; }
  const int16_t* data() const { return samples_.get() + start_; }
  size_t size() const { return end_ - start_; }
  bool empty() const { return start_ == end_; }

  void trim_start(size_t count) { start_ += std::min(count, size()); }
  void trim_end(size_t count) { end_ -= std::min(count, size()); }
  void extend_end(size_t count) { end_ = std::min(capacity_, end_ + count); }

 private:
  std::unique_ptr<int16_t[]> samples_;
  size_t start_ = 0;
  size_t end_;
  size_t capacity_;
};

}  // namespace vxtts
