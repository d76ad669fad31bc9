// Speaks with data files in which some bytes have changed. An input names a file by its first byte; each four
// bytes behind that are a place in the file and what stands there:
//   build-fuzz/bin/fuzz_damaged_data -close_fd_mask=2 -max_total_time=600 -fork=4
#include <cstdint>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>

#include "tests/engine/speakinghost.h"

using namespace vxtts;

namespace {

constexpr const char* names[] = {"en_us.db", "Quorvin.db", "Quorvin.fon", "Quorvin.udb", "Quorvin.opu"};

// Changes a file and puts the old bytes back when it goes.
class Damage {
 public:
  explicit Damage(const std::string& path)
      : file_(path, std::ios::binary | std::ios::in | std::ios::out),
        size_(std::filesystem::file_size(path)) {}
  ~Damage() {
    for (auto old = old_.rbegin(); old != old_.rend(); ++old) put(old->first, old->second);
  }

  void change(uint32_t place, char value) {
    place %= size_;
    file_.seekg(place);
    old_.emplace_back(place, static_cast<char>(file_.get()));
    put(place, value);
  }

 private:
  void put(uint32_t place, char value) {
    file_.seekp(place);
    file_.put(value);
    file_.flush();
  }

  std::fstream file_;
  const uintmax_t size_;
  std::vector<std::pair<uint32_t, char>> old_;
};

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  if (size == 0) return 0;
  Damage damage(EngineData::shared().folder() + "/" + names[data[0] % std::size(names)]);
  for (size_t i = 1; i + 4 <= size; i += 4) {
    damage.change(data[i] << 16 | data[i + 1] << 8 | data[i + 2], static_cast<char>(data[i + 3]));
  }
  SpeakingHost host;
  const int32_t status = host.choose_voice();
  if (status < 0 && host.message().empty()) std::abort();
  if (host.speak("Hello, lo hello: on 3 March it cost $5.50. LO!") < 0 && host.message().empty())
    std::abort();
  return 0;
}
