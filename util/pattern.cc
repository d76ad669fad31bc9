#include "util/pattern.h"

#include <pcre.h>

#include <algorithm>
#include <cstring>

#include "util/platform.h"

namespace vxtts::regexp {
namespace {

// How often a pattern is searched for before it is translated, which costs as much as some twenty searches.
// Patterns differ in it, so that a new set of rules does not translate all of them for the same sentence.
constexpr uint32_t searches_before_translation = 5;
constexpr uint32_t searches_spread = 32;

pcre* code_of(void* code) {
  return static_cast<pcre*>(code);
}
pcre_extra* study_of(void* study) {
  return static_cast<pcre_extra*>(study);
}

template <typename Value>
Value info(const pcre* code, const pcre_extra* study, int what) {
  Value value{};
  pcre_fullinfo(code, study, what, &value);
  return value;
}

// The stack of translated patterns. The library's own one of 32 KB is too small for long words, which would
// then look as if they didn't match.
pcre_jit_stack* translated_stack() {
  struct Stack {
    pcre_jit_stack* stack = pcre_jit_stack_alloc(32 * 1024, 8 * 1024 * 1024);
    ~Stack() {
      if (stack) pcre_jit_stack_free(stack);
    }
  };
  thread_local const Stack stack;
  return stack.stack;
}

// How deep the interpreter, which calls itself, can go on what is left of the thread's stack.
unsigned long safe_recursion() {
  static const size_t frame = [] {
    const int size = -pcre_exec(nullptr, nullptr, nullptr, -999, -999, 0, nullptr, 0);
    return static_cast<size_t>(std::max(size, 256)) + 64;
  }();
  constexpr size_t reserve = 32 * 1024;
  const size_t stack = remaining_stack();
  return stack > 2 * reserve ? (stack - reserve) / frame : reserve / 2 / frame;
}

std::atomic<uint32_t> pattern_count{0};

}  // namespace

bool is_searchable(std::string_view text) {
  const char* p = text.data();
  const char* const end = p + text.size();
  for (uint64_t bytes; end - p >= 8; p += 8) {
    std::memcpy(&bytes, p, 8);
    if (bytes & 0x8080808080808080) break;
  }
  while (p != end && static_cast<signed char>(*p) >= 0) ++p;
  if (p == end) return true;
  // The library's own check, which it makes before it searches.
  static const Pattern& anything = *new Pattern("", PCRE_UTF8 | PCRE_ANCHORED);
  return anything.accepts(text.substr(p - text.data()));
}

Pattern::Pattern(std::string pattern, int32_t options)
    : text_(std::move(pattern)),
      options_(options),
      number_(pattern_count.fetch_add(1, std::memory_order_relaxed)) {
  const char* error = nullptr;
  int error_offset = 0;
  // The library takes a pattern up to its first NUL.
  pcre* code = pcre_compile(text_.c_str(), options, &error, &error_offset, nullptr);
  if (!code) {
    error_ = error ? error : "unknown error";
    return;
  }
  code_ = code;
  study_ = pcre_study(code, 0, &error);
  groups_ = info<int>(code, nullptr, PCRE_INFO_CAPTURECOUNT);
  if ((options & ~PCRE_CASELESS) == PCRE_UTF8)
    filter_ = PatternFilter(text_.c_str(), options & PCRE_CASELESS);
}

Pattern::~Pattern() {
  if (void* translated = translated_.load()) pcre_free_study(study_of(translated));
  if (study_) pcre_free_study(study_of(study_));
  if (code_) pcre_free(code_);
}

size_t Pattern::bytes() const {
  size_t bytes = sizeof *this + text_.size() + filter_.bytes();
  if (code_) bytes += info<size_t>(code_of(code_), nullptr, PCRE_INFO_SIZE);
  if (void* translated = translated_.load(std::memory_order_acquire)) {
    bytes += info<size_t>(code_of(code_), study_of(translated), PCRE_INFO_JITSIZE);
  }
  return bytes;
}

const Pattern& Pattern::whole() const {
  std::call_once(whole_once_, [this] {
    // What does not compile by itself must not do so inside the group, such as ")(".
    whole_ = std::make_unique<Pattern>(code_ ? "(?:" + text_ + ")\\z" : text_, options_ | PCRE_ANCHORED);
  });
  return *whole_;
}

bool Pattern::accepts(std::string_view text) const {
  return pcre_exec(code_of(code_), nullptr, text.data(), static_cast<int>(text.size()), 0, 0, nullptr, 0) >=
         0;
}

void Pattern::translate() const {
  const char* error = nullptr;
  translated_.store(pcre_study(code_of(code_), PCRE_STUDY_JIT_COMPILE, &error), std::memory_order_release);
}

int Pattern::search(std::string_view text, size_t from, bool not_empty_at_start, int* offsets, int size,
                    const SearchLimits& limits) const {
  if (!code_) return not_found;
  const int options = PCRE_NO_UTF8_CHECK | (not_empty_at_start ? PCRE_NOTEMPTY_ATSTART : 0);
  const char* const subject = text.data() ? text.data() : "";
  const int length = static_cast<int>(text.size());
  const int start = static_cast<int>(from);

  void* const translated = translated_.load(std::memory_order_acquire);
  pcre_extra extra{};
  if (translated) {
    extra = *study_of(translated);
  } else {
    if (study_) extra = *study_of(study_);
    if (searches_.fetch_add(1, std::memory_order_relaxed) ==
        searches_before_translation + number_ % searches_spread) {
      translate();
    }
  }
  if (limits.match > 0) {
    extra.flags |= PCRE_EXTRA_MATCH_LIMIT;
    extra.match_limit = limits.match;
  }
  int result;
  if (extra.flags & PCRE_EXTRA_EXECUTABLE_JIT) {
    result = pcre_jit_exec(code_of(code_), &extra, subject, length, start, options, offsets, size,
                           translated_stack());
  } else {
    extra.flags |= PCRE_EXTRA_MATCH_LIMIT_RECURSION;
    extra.match_limit_recursion = safe_recursion();
    if (limits.recursion > 0) {
      extra.match_limit_recursion = std::min<unsigned long>(extra.match_limit_recursion, limits.recursion);
    }
    result = pcre_exec(code_of(code_), &extra, subject, length, start, options, offsets, size);
  }
  return result < 0 ? not_found : result;
}

size_t Pattern::next_start(std::string_view text, size_t offset) const {
  do ++offset;
  while (splits_character(text, offset));
  return offset;
}

}  // namespace vxtts::regexp
