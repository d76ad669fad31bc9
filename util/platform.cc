#include "util/platform.h"

#include <time.h>

namespace vxtts {

int64_t wall_clock_ticks() {
  timespec now{};
  clock_gettime(CLOCK_REALTIME, &now);
  return int64_t{now.tv_sec} * 10'000'000 + now.tv_nsec / 100;
}

}  // namespace vxtts
