/*
 * Ranges of a text together with the attributes that apply to them. A match points into the text
 * and the Speechtext it was made from, copying neither, so both must outlive it. Narrowing moves
 * the pointer and the attribute indices together, and the attribute queries all go through
 * textattrs().
 */
#include <algorithm>
#include <cstdio>

#include "util/regexp.h"
#include "util/stringutil.h"

namespace vxtts {

match::match(const Speechtext& whole)
    : start_(whole.text().data()),
      source_(&whole),
      length_(static_cast<int32_t>(whole.size())),
      begin_(0),
      end_(static_cast<int32_t>(whole.attrs().size())) {}

match::match(std::string_view plain) : start_(plain.data()), length_(static_cast<int32_t>(plain.size())) {}

match match::up_to(const match& other) const {
  if (!other.took_part_ || other.start_ < start_ || other.start_ > start_ + length_) {
    std::fputs("Using up_to with match outside of this match!\n", stderr);
    return {};
  }
  match part;
  part.start_ = start_;
  // Ends where `other` begins: if this starts at 0 and `other` at 4, the part has length 4.
  part.length_ = static_cast<int32_t>(other.start_ - start_);
  part.source_ = source_;
  part.begin_ = begin_;
  part.end_ = other.begin_;
  return part;
}

match match::starting_from(const match& other) const {
  // A part that begins before this range widens it.
  if (!other.took_part_ || other.start_ > start_ + length_ || other.source_ != source_) {
    std::fputs("Using starting_from with match outside of this match!\n", stderr);
    return {};
  }
  match part;
  part.start_ = other.start_;
  // The end stays in place: of 10 bytes from 0, 6 are left when `other` starts at 4.
  part.length_ = static_cast<int32_t>(start_ + length_ - other.start_);
  part.source_ = source_;
  part.begin_ = other.begin_;
  part.end_ = end_;
  return part;
}

const SpeechtextTextAttrs* match::textattrs() const {
  if (!source_ || !took_part_) return nullptr;
  const auto& entries = source_->attrs();
  const uint32_t at = static_cast<uint32_t>(position());
  size_t i = begin_;
  while (i < entries.size() && entries[i].position <= at) ++i;
  // Goes back past begin_ if need be, since attributes set before this range still apply in it.
  // With entries at 0, 5 and 9 and position 7, the one at 5 is tried first, then the one at 0.
  while (i > 0) {
    if (const SpeechtextTextAttrs* found = entries[--i].attrs->as_textattrs()) return found;
  }
  return nullptr;
}

bool match::has_role(std::string_view role) const {
  const SpeechtextTextAttrs* attrs = textattrs();
  return attrs && role_list_has(attrs->token.role, role);
}

bool match::say_as_is(std::string_view interpret_as) const {
  const SpeechtextTextAttrs* attrs = textattrs();
  return attrs && attrs->say_as.interpret_as == interpret_as;
}

}  // namespace vxtts
