// Operations on whole tables, for programs that maintain databases.
#pragma once

#include <cstdint>

#include "dictdb/vxdb.h"

namespace vxtts {

VXDBStatus vxdb_longest_chain(const VXDBHandle& db, uint64_t table, uint64_t& length);

// Hangs every record of one table into another of the same file.
VXDBStatus vxdb_move_table(VXDBHandle& db, uint64_t source, uint64_t destination);

// Copies every record into a file without a table, leaving out the space that the source no longer uses. The
// new table has about one bucket for eight records.
VXDBStatus vxdb_copy(const VXDBHandle& source, VXDBHandle& destination, bool verbose);

}  // namespace vxtts
