/*
 * Each parser event ends the run before it: copy_run() appends the bytes from copied_ up to the
 * event, labelled by the run_ that was set when that run began. Output therefore lags one event
 * behind, and parse() has to flush the last run itself.
 */
#include "util/ssml_source_reader.h"

namespace vxtts {

bool SsmlSourceReader::parse(std::string_view document) {
  document_ = document;
  if (!parse_xml(document)) {
    error_ = error_text();
    return false;
  }
  error_.clear();
  copy_run(document.size());
  return true;
}

void SsmlSourceReader::on_tag() {
  // Neighbouring tags join into one markup run, since no text between them moves run_text_start_.
  if (run_ != Run::markup) copy_run(byte_index());
  run_ = Run::markup;
  run_text_start_ = text_length_;
}

void SsmlSourceReader::on_character_data(std::string_view data) {
  copy_run(byte_index());
  run_ = document_[copied_] == '&' ? Run::reference : Run::text;
  run_text_start_ = text_length_;
  text_length_ += data.size();
}

// Copies what has not been copied yet, up to a byte of the document.
void SsmlSourceReader::copy_run(size_t end) {
  const std::string_view run = document_.substr(copied_, end - copied_);
  if (run_ == Run::text) {
    output_.append_source_text(attrs_, in_document_ ? copied_ : run_text_start_, run);
  } else if (run_ != Run::none) {
    attrs_.source.from = in_document_ ? copied_ : run_text_start_;
    attrs_.source.to = in_document_ ? end : text_length_;
    output_ += attrs_;
    output_ += run;
  }
  copied_ = end;
}

}  // namespace vxtts
