// What differs between operating systems. Nothing else in the engine calls the platform directly.
#pragma once

#include <cstdint>

namespace vxtts {

// The wall clock in ticks of 100 ns since 1970.
int64_t wall_clock_ticks();

}  // namespace vxtts
