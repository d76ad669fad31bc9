#pragma once

#include <string>
#include <string_view>
#include <utility>

#include "util/speechtext.h"
#include "util/xmlparser.h"

namespace vxtts {

// Copies an SSML document as it stands, from its first tag on, and records for every run of text and markup
// where it stood in the host's input. The text may then be rewritten before an SsmlReader reads it.
class SsmlSourceReader : private XmlParser {
 public:
  // Positions count the bytes of the document, or those of its text alone.
  explicit SsmlSourceReader(bool positions_include_markup) : in_document_(positions_include_markup) {}

  // False when the document is not well-formed XML.
  bool parse(std::string_view document);
  const std::string& error_message() const { return error_; }

  const Speechtext& output() const { return output_; }
  Speechtext take_output() { return std::move(output_); }

 private:
  enum class Run { none, text, markup, reference };

  void on_start_element(std::string_view, const XmlAttributes&) override { on_tag(); }
  void on_end_element() override { on_tag(); }
  void on_character_data(std::string_view data) override;
  void on_tag();
  void copy_run(size_t end);

  const bool in_document_;
  std::string_view document_;
  std::string error_;
  Run run_ = Run::none;  // what the bytes from `copied_` on are
  size_t copied_ = 0;
  size_t run_text_start_ = 0;  // of the run, in bytes of text
  size_t text_length_ = 0;
  SpeechtextTextAttrs attrs_;
  Speechtext output_;
};

}  // namespace vxtts
