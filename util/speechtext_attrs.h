// What a speech text holds at positions of its text: marks, breaks, and the text attributes that describe a
// stretch of text.
#pragma once

#include <atomic>
#include <cstdint>
#include <string>
#include <utility>
#include <vector>

#include "engine/voiceselection.h"
#include "util/prosody.h"

namespace vxtts {

class SharedAttrs;
class SpeechtextTextAttrs;

class SpeechtextAttrs {
 public:
  virtual ~SpeechtextAttrs() = default;

  bool is_mark() const { return kind_ == Kind::mark; }
  bool is_break() const { return kind_ == Kind::pause; }
  bool is_textattrs() const { return kind_ == Kind::text; }
  // Null for a mark or break.
  const SpeechtextTextAttrs* as_textattrs() const;
  // Whether it counts as content between text attributes.
  bool splits_text() const { return is_break(); }

  // What differs in nothing but its place in the source is equal.
  virtual bool equals(const SpeechtextAttrs& other) const = 0;
  virtual std::string describe() const = 0;

 protected:
  enum class Kind : uint8_t { mark, pause, text };

  explicit SpeechtextAttrs(Kind kind) : kind_(kind) {}
  SpeechtextAttrs(const SpeechtextAttrs& other) : kind_(other.kind_) {}
  SpeechtextAttrs& operator=(const SpeechtextAttrs&) { return *this; }

 private:
  friend class SharedAttrs;
  virtual SpeechtextAttrs* clone() const = 0;

  mutable std::atomic<uint32_t> owners_{0};  // 0 for an object that no speech text holds
  Kind kind_;
};

// An attribute object as speech texts hold it: never changed, and shared by all that hold it.
class SharedAttrs {
 public:
  // Takes a copy, unless the object already is a shared one.
  explicit SharedAttrs(const SpeechtextAttrs& attrs);
  SharedAttrs(const SharedAttrs& other) noexcept : attrs_(other.attrs_) { acquire(); }
  SharedAttrs(SharedAttrs&& other) noexcept : attrs_(std::exchange(other.attrs_, nullptr)) {}
  SharedAttrs& operator=(SharedAttrs other) noexcept {
    std::swap(attrs_, other.attrs_);
    return *this;
  }
  ~SharedAttrs() {
    if (attrs_ && attrs_->owners_.fetch_sub(1, std::memory_order_acq_rel) == 1) delete attrs_;
  }

  const SpeechtextAttrs& operator*() const { return *attrs_; }
  const SpeechtextAttrs* operator->() const { return attrs_; }
  const SpeechtextAttrs* get() const { return attrs_; }

 private:
  void acquire() const {
    if (attrs_) attrs_->owners_.fetch_add(1, std::memory_order_relaxed);
  }

  const SpeechtextAttrs* attrs_;
};

class SpeechtextMark final : public SpeechtextAttrs {
 public:
  SpeechtextMark() : SpeechtextAttrs(Kind::mark) {}
  SpeechtextMark(uint32_t number, std::string name, uint32_t source_offset = 0, bool invisible = false)
      : SpeechtextAttrs(Kind::mark),
        number(number),
        name(std::move(name)),
        source_offset(source_offset),
        invisible(invisible) {}

  uint32_t number = 0;  // in the document
  std::string name;
  uint32_t source_offset = 0;
  bool invisible = false;

  bool equals(const SpeechtextAttrs& other) const override;
  std::string describe() const override;

 private:
  SpeechtextAttrs* clone() const override { return new SpeechtextMark(*this); }
};

class SpeechtextBreak final : public SpeechtextAttrs {
 public:
  static constexpr uint32_t no_offset = 0xFFFFFFFF;

  SpeechtextBreak() : SpeechtextAttrs(Kind::pause) {}
  SpeechtextBreak(int32_t number, std::string strength, std::string time, uint32_t source_offset = no_offset)
      : SpeechtextAttrs(Kind::pause),
        number(number),
        strength(std::move(strength)),
        time(std::move(time)),
        source_offset(source_offset) {}

  int32_t number = 0;    // in the document; 0 for the breaks of rewriting rules
  std::string strength;  // both as written, or empty
  std::string time;
  uint32_t source_offset = no_offset;

  bool equals(const SpeechtextAttrs& other) const override;
  std::string describe() const override;

 private:
  SpeechtextAttrs* clone() const override { return new SpeechtextBreak(*this); }
};

struct SpeechtextAudio {
  uint32_t number = 0;  // of the audio element, 0 outside any
  std::string src;
  float speed = 1.0f;
  float sound_level = 1.0f;
};

struct SpeechtextLexicon {
  std::string uri;
  std::string type;
};

struct SpeechtextSayAs {
  std::string detail;
  std::string format;
  std::string interpret_as;
};

// Where text comes from: the numbers of its paragraph and sentence in the markup, 0 outside any, and its
// bytes in the source, -1 when there are none.
struct SpeechtextSource {
  uint32_t paragraph = 0;
  uint32_t sentence = 0;
  int32_t from = -1;
  int32_t to = -1;
};

struct SpeechtextToken {
  std::string role;     // a role list, see util/stringutil.h
  uint32_t number = 0;  // of the token element, 0 outside any
  std::string id;
};

struct SpeechtextTranscription {
  static constexpr uint32_t from_rule = 0x7FFF;  // the number of a transcription that a rewriting rule set

  uint32_t number = 0;  // of the phoneme element, 0 outside any
  std::string alphabet = "ipa";
  std::string ph;
  std::string phattrs;
};

bool operator==(const SpeechtextLexicon& a, const SpeechtextLexicon& b);
bool operator==(const SpeechtextSayAs& a, const SpeechtextSayAs& b);
bool operator==(const SpeechtextSource& a, const SpeechtextSource& b);
bool operator==(const SpeechtextToken& a, const SpeechtextToken& b);
bool operator==(const SpeechtextTranscription& a, const SpeechtextTranscription& b);

// Everything that holds over a stretch of text.
class SpeechtextTextAttrs final : public SpeechtextAttrs {
 public:
  SpeechtextTextAttrs() : SpeechtextAttrs(Kind::text) {}

  SpeechtextAudio audio;
  std::string emphasis;
  std::vector<SpeechtextLexicon> lexicons;
  SpeechtextProsody prosody;
  SpeechtextSayAs say_as;
  SpeechtextSource source;
  SpeechtextToken token;
  SpeechtextTranscription transcription;
  VoiceSelection voice;
  std::string voiceparams;
  std::string language;
  bool raw = false;  // for the rewriting rules

  // Neither the speed and level of audio nor the case of the language count.
  bool equals(const SpeechtextAttrs& other) const override;
  std::string describe() const override;
  // The groups that differ from those of the text before.
  std::string describe_changes(const SpeechtextTextAttrs& previous) const;

 private:
  SpeechtextAttrs* clone() const override { return new SpeechtextTextAttrs(*this); }
};

bool language_equal(const SpeechtextTextAttrs& a, const SpeechtextTextAttrs& b);

inline const SpeechtextTextAttrs* SpeechtextAttrs::as_textattrs() const {
  return is_textattrs() ? static_cast<const SpeechtextTextAttrs*>(this) : nullptr;
}

}  // namespace vxtts
