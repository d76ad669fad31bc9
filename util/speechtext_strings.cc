// The string helpers for speech text and its matches.
#include "util/regexp.h"
#include "util/speechtext.h"
#include "util/stringutil.h"
#include "util/textencoding.h"

namespace vxtts {

Speechtext lowercase(const Speechtext& text) {
  return map_chars(text, to_lower);
}
Speechtext uppercase(const Speechtext& text) {
  return map_chars(text, to_upper);
}

int32_t to_int(const match& m) {
  return to_int(m.text());
}
double to_float(const match& m) {
  return to_float(m.text());
}

}  // namespace vxtts
