#pragma once

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <memory>

namespace vxtts {

// A block of 16-bit mono samples that is cut, never copied, on its way. What is cut off its end stays in
// the array, so that it can be put back.
class SampleBuffer {
 public:
  explicit SampleBuffer(size_t size) : samples_(new int16_t[size]), size_(size), capacity_(size) {}

  int16_t* data() { return samples_.get(); }
  const int16_t* data() const { return samples_.get(); }
  size_t size() const { return size_; }
  bool empty() const { return size_ == 0; }

  void trim_end(size_t count) { size_ -= std::min(count, size_); }
  void extend_end(size_t count) { size_ = std::min(capacity_, size_ + count); }

 private:
  std::unique_ptr<int16_t[]> samples_;
  size_t size_;
  size_t capacity_;
};

}  // namespace vxtts
