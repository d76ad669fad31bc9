#pragma once

#include <cstdint>
#include <exception>
#include <memory>
#include <string>
#include <string_view>

struct XML_ParserStruct;

namespace vxtts {

// The attributes of a start tag, in document order.
class XmlAttributes {
 public:
  struct Attribute {
    std::string_view name, value;
  };
  class Iterator {
   public:
    explicit Iterator(const char** pair) : pair_(pair) {}
    Attribute operator*() const { return {pair_[0], pair_[1]}; }
    Iterator& operator++() { return pair_ += 2, *this; }
    bool operator!=(std::nullptr_t) const { return *pair_; }

   private:
    const char** pair_;
  };

  explicit XmlAttributes(const char** pairs) : pairs_(pairs) {}
  Iterator begin() const { return Iterator(pairs_); }
  std::nullptr_t end() const { return nullptr; }
  bool has(std::string_view name) const {
    for (const Attribute& attribute : *this) {
      if (attribute.name == name) return true;
    }
    return false;
  }

 private:
  const char** pairs_;
};

// Reads one XML document. Names arrive as written, prefixes included; external entities are not followed. An
// exception of a handler ends the reading and leaves `parse_xml`.
class XmlParser {
 public:
  virtual ~XmlParser() = default;
  XmlParser(const XmlParser&) = delete;
  XmlParser& operator=(const XmlParser&) = delete;

  // Why the document could not be read.
  std::string error_text() const;

 protected:
  XmlParser();

  // False when the document is not well-formed.
  bool parse_xml(std::string_view document);

  virtual void on_start_element(std::string_view name, const XmlAttributes& attributes) = 0;
  virtual void on_end_element() = 0;
  // A piece of text with its references resolved.
  virtual void on_character_data(std::string_view data) = 0;

  // Where the current event begins in the document, and how many bytes it takes there.
  size_t byte_index() const;
  size_t byte_count() const;

 private:
  struct Free {
    void operator()(XML_ParserStruct* parser) const;
  };
  struct Handlers;

  std::unique_ptr<XML_ParserStruct, Free> parser_;
  std::exception_ptr exception_;
  bool too_long_ = false;
};

}  // namespace vxtts
