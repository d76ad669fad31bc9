#pragma once

#include <string>

namespace vxtts {

// A dictionary's id begins the stored keys of its entries, so no id may begin another one: every byte but the
// last has its high bit set. Ids begin at 0x08; the bytes below it begin the file's own records.
inline void dbdict_next_id(std::string& id) {
  size_t last = id.size();
  while (last > 0 && (id[last - 1] & 0x7F) == 0x7F) --last;
  if (last > 0) {
    ++id[last - 1];
    for (; last < id.size(); ++last) id[last] = static_cast<char>(id[last] & 0x80);
  } else if (id.empty()) {
    id = '\x08';
  } else {
    id = '\x88' + std::string(id.size() - 1, '\x80') + '\0';
  }
}

}  // namespace vxtts
