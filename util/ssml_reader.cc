/*
 * Turns the parser's events into speech text by means of a stack of scopes. A start tag copies the
 * top scope for its handler to change, character data is written behind the attributes of the top
 * scope, and the end tag pops it. The bottom scope belongs to no element. Positions come from the
 * document's own attributes, from the parser's byte index or from a count of the text read.
 * Language and scales must be set before parsing, because scopes copy them on opening.
 */
#include "util/ssml_reader.h"

#include <algorithm>

#include "util/textencoding.h"

namespace vxtts {
namespace {

// Looks at the last byte only, so any character outside ASCII counts as part of a word, even a
// dash or a closing quote.
bool ends_in_word(std::string_view text) {
  return !text.empty() && (static_cast<unsigned char>(text.back()) >= 0x80 || is_word_char(text.back()));
}

bool begins_with_word(std::string_view text) {
  const char* p = text.data();
  const char16_t c = utf8_decode(p, p + text.size());
  return !is_punct(c) && !is_space(c);
}

void set_source_range(SpeechtextTextAttrs& attrs, const SpeechtextTextAttrs& source) {
  attrs.source.from = source.source.from;
  attrs.source.to = source.source.to;
}

}  // namespace

SsmlReader::SsmlReader(unsigned options) : options_(options) {
  scopes_.emplace_back();
}

void SsmlReader::set_prosody_scales(const ProsodyScales& scales) {
  scales_ = scales;
  scope().prosody.set_scale(0, scales);
}

bool SsmlReader::parse(const Speechtext& document) {
  source_ = document.attrs().empty() ? nullptr : &document;
  source_entry_ = 0;
  return parse_xml(document.text());
}

void SsmlReader::report(Severity severity, const std::string& message) const {
  if (report_) report_(severity, message, position_, static_cast<uint32_t>(byte_index()));
}

void SsmlReader::on_start_element(std::string_view name, const XmlAttributes& attributes) {
  if (skip_depth_ > 0) {
    ++skip_depth_;
    return;
  }
  update_position();
  if (scope().token.number == 0 || separator_pending_) separate_words();
  separator_pending_ = false;
  scopes_.push_back(scope());
  read_element(name, attributes);
}

void SsmlReader::on_end_element() {
  // With one element nested in a skipped one, the depth goes 1, 2, 1, 0. Only the step to 0 goes
  // on to the pop, since the nested element has pushed no scope.
  if (skip_depth_ > 0 && --skip_depth_ > 0) {
    if (scope().token.number == 0) separator_pending_ = true;
    return;
  }
  if (!alias_.empty()) {
    if (options_ & keep_positions) {
      update_position();
      // With source attributes the position can be -1 or run backwards, so the two are ordered as
      // signed numbers. The braces make std::minmax return values, not references to the
      // temporaries.
      const auto [from, to] =
          std::minmax({static_cast<int32_t>(alias_start_), static_cast<int32_t>(position_)});
      scope().source.from = from;
      scope().source.to = to;
    }
    append_under_scope(alias_);
    alias_.clear();
  }
  scopes_.pop_back();
  if (scope().token.number == 0) separator_pending_ = true;
}

void SsmlReader::on_character_data(std::string_view data) {
  if (skip_depth_ > 0 || data.empty()) return;
  // After an element that ends in "Hello", the data "world" gives "Hello world", while a comma
  // follows without a blank.
  if (separator_pending_ && begins_with_word(data)) separate_words();
  separator_pending_ = false;
  if (!(options_ & keep_positions)) {
    append_under_scope(data);
    position_ += data.size();
    return;
  }
  // A reference or a changed line end takes more room in the document than in the text.
  const bool verbatim = byte_count() == data.size();
  if (source_) {
    append_with_source_positions(data, verbatim);
  } else if (options_ & positions_include_markup) {
    position_ = byte_index();
    if (verbatim) {
      output_.append_source_text(scope(), position_, data);
    } else {
      scope().source.from = position_;
      scope().source.to = position_ + byte_count();
      append_under_scope(data);
    }
  } else {
    output_.append_source_text(scope(), position_, data);
    position_ += data.size();
  }
}

void SsmlReader::add_scope() {
  output_ += scope();
}

void SsmlReader::append_under_scope(std::string_view text) {
  add_scope();
  output_ += text;
}

void SsmlReader::separate_words() {
  if (ends_in_word(output_.text())) output_ += ' ';
}

void SsmlReader::update_position() {
  if (!(options_ & keep_positions) || !source_) {
    if (options_ & positions_include_markup) position_ = byte_index();
    return;
  }
  const SpeechtextTextAttrs* attrs = source_attrs(byte_index());
  position_ = attrs ? attrs->source.from : -1;
  if (attrs) set_source_range(scope(), *attrs);
}

// The text attributes that the document has at a byte; none where a mark or break has come after them.
const SpeechtextTextAttrs* SsmlReader::source_attrs(size_t byte_index) {
  // Leaves `source_entry_` at the first entry beyond the byte, which is where
  // append_with_source_positions goes on.
  const auto& entries = source_->attrs();
  while (source_entry_ > 0 && entries[source_entry_ - 1].position > byte_index) --source_entry_;
  while (source_entry_ < entries.size() && entries[source_entry_].position <= byte_index) ++source_entry_;
  return source_entry_ == 0 ? nullptr : entries[source_entry_ - 1].attrs->as_textattrs();
}

void SsmlReader::append_with_source_positions(std::string_view data, bool verbatim) {
  const auto& entries = source_->attrs();
  const size_t start = byte_index();
  const SpeechtextTextAttrs* attrs = source_attrs(start);
  position_ = attrs ? attrs->source.from : -1;
  size_t done = 0;
  // Offsets in the data match the document only if it is verbatim; otherwise all of it gets the
  // range found at its start. For 10 bytes at 100 with text attributes at 104, 4 bytes go out
  // under the old range and 6 under the new. An entry at 110 is left to the next call.
  for (size_t next = source_entry_; verbatim && next < entries.size(); ++next) {
    const size_t end = entries[next].position - start;
    if (end >= data.size()) break;
    if (!entries[next].attrs->as_textattrs()) continue;
    if (attrs) set_source_range(scope(), *attrs);
    append_under_scope(data.substr(done, end - done));
    attrs = entries[next].attrs->as_textattrs();
    done = end;
  }
  if (attrs) set_source_range(scope(), *attrs);
  append_under_scope(data.substr(done));
}

}  // namespace vxtts
