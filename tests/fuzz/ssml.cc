// Reads markup as the input intake does, and checks that what is written reads back. A dictionary of the
// markup helps: -dict=tests/fuzz/ssml.dict
#include <cstdlib>

#include "util/autossml.h"
#include "util/ssml_reader.h"
#include "util/ssml_source_reader.h"
#include "util/ssml_writer.h"
#include "util/textencoding.h"

using namespace vxtts;

namespace {

void check(bool condition) {
  if (!condition) std::abort();
}

// Entries must be in order of position and none may lie behind the end of the text.
void check_entries(const Speechtext& text) {
  uint32_t position = 0;
  for (const SpeechtextEntry& entry : text.attrs()) {
    check(entry.position >= position && entry.position <= text.size());
    position = entry.position;
  }
}

void read(const Speechtext& document, unsigned options) {
  SsmlReader reader(options);
  reader.set_language("en_us");
  // Refused markup is a proper result; the checks apply to what was accepted.
  if (!reader.parse(document)) return;
  Speechtext text = reader.take_output();
  check_entries(text);
  Speechtext adjusted = text.adjust_whitespace();
  check_entries(adjusted);
  adjusted.settle_attributes(false);
  check_entries(adjusted);
  // Both dialects must be written so that a fresh reader accepts them. Adding 0u gives both values
  // in the braces the same unsigned type.
  for (unsigned flags : {ssml_10 | ssml_starting_prosody, ssml_11 + 0u}) {
    SsmlReader again;
    check(again.parse(Speechtext(ssml_write(text, flags))));
  }
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  std::string document = drop_invalid_utf8({reinterpret_cast<const char*>(data), size});
  prepare_autossml(document);
  // All combinations of the option bits 1 and 4.
  for (unsigned options : {0u, 1u, 4u, 5u}) {
    read(Speechtext(document), options);
    SsmlSourceReader source(options & SsmlReader::positions_include_markup);
    if (source.parse(document)) {
      check_entries(source.output());
      // What the source reader makes of the document is itself read as markup, with the same
      // options.
      read(source.output(), options);
    }
  }
  return 0;
}
