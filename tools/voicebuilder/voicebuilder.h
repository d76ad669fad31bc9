// Builds the files of voices.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "synt/syntvoice.h"
#include "tools/voicebuilder/phones.h"
#include "tools/voicebuilder/recordings.h"

namespace vxtts {

// The tables by which the synthesiser finds its units.
using VoiceTables = std::map<IntegerList, IntegerList>;

// Writes the files that SyntVoice loads. Failures throw std::runtime_error.
void write_voice(const std::string& folder, const std::string& name, const Recordings& recordings,
                 const VoiceTables& tables);

// Writes the voice's own database, whose presence makes the voice an installed one.
void write_voice_database(const std::string& folder, const std::string& name);

// Computes a voice that speaks with the phones, and writes it with its database.
void build_voice(const std::string& folder, const std::string& name,
                 const std::vector<GeneratedPhone>& phones = english_phones());

}  // namespace vxtts
