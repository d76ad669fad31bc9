#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

#include "tests/testing/testdatabase.h"
#include "tools/voicebuilder/voicebuilder.h"

namespace vxtts {

// The phones of the computed voice with the names ("HH").
inline std::vector<GeneratedPhone> phones_named(const std::vector<std::string_view>& names) {
  std::vector<GeneratedPhone> phones;
  for (const GeneratedPhone& phone : english_phones()) {
    if (std::find(names.begin(), names.end(), phone.name) != names.end()) phones.push_back(phone);
  }
  return phones;
}

// A voice of four phones that can say "hello": HH 237, AX 210, L 241, OW 216. It takes a tenth of a second to
// make, and goes with this object.
class MiniVoice {
 public:
  MiniVoice() { build_voice(folder_.path(), "mini", phones_named({"HH", "AX", "L", "OW"})); }

  const std::string& folder() const { return folder_.path(); }
  std::string name() const { return "mini"; }

 private:
  TemporaryFolder folder_;
};

}  // namespace vxtts
