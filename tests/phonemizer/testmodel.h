#pragma once

#include <string>

namespace vxtts {

// Writes a pronunciation model beside a TestLanguage's database, in which every letter from a to z is its own
// phoneme. The path is the database's.
void write_letter_model(const std::string& database);

}  // namespace vxtts
