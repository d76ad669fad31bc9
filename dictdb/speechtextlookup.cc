#include <cstdio>

#include "dictdb/dbdict.h"
#include "util/regexp.h"
#include "util/speechtext.h"

namespace vxtts {

Speechtext DBDict::operator[](const Speechtext& key) const {
  return Speechtext(lookup_str(key.text()), key);
}

Speechtext DBDict::operator[](const match& key) const {
  if (!key.start() || !key.took_part()) {
    std::fprintf(stderr, "Warning, trying dict[match] lookup with unmatched match (dict is %s)\n",
                 name_.c_str());
    return Speechtext();
  }
  return Speechtext(lookup_str(key.text()), key);
}

bool DBDict::contains(const match& key) const {
  return contains(key.text());
}

}  // namespace vxtts
