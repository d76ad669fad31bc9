// Reads SSML markup into speech text.
#pragma once

#include <cstdint>
#include <deque>
#include <functional>
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include "util/prosody.h"
#include "util/speechtext.h"
#include "util/xmlparser.h"

namespace vxtts {

// Reads one document: its text, marks and breaks, with the attributes of the elements around them.
class SsmlReader : private XmlParser {
 public:
  enum Options : unsigned {
    keep_positions = 1,            // where each run of text, mark and break stands in the host's input
    positions_include_markup = 4,  // counted in bytes of the document, not of its text
  };
  enum class Severity : uint8_t { warning = 0, error = 1 };
  // Problems of the document that don't stop its reading. The position is that of the host's input as far as
  // known, the byte index that of the document.
  using ReportCallback = std::function<void(Severity severity, const std::string& message, uint32_t position,
                                            uint32_t byte_index)>;

  explicit SsmlReader(unsigned options = 0);

  void set_warning_callback(ReportCallback callback) { report_ = std::move(callback); }
  // The language of a document that names none.
  void set_language(std::string language) { scope().language = std::move(language); }
  void set_prosody_scales(const ProsodyScales& scales);

  // False when the document is not well-formed XML; `error_text` then says why. A document with attributes
  // comes from an SsmlSourceReader, and gives its positions to the output.
  bool parse(const Speechtext& document);
  using XmlParser::error_text;

  // The base of the document's references, if it gives one.
  const std::optional<std::string>& base_uri() const { return base_uri_; }

  const Speechtext& output() const { return output_; }
  Speechtext take_output() { return std::move(output_); }

 private:
  // An attribute of an element and where its value goes.
  using Target = std::pair<std::string_view, std::string*>;
  enum class CommonAttributes { no, yes };

  void on_start_element(std::string_view name, const XmlAttributes& attributes) override;
  void on_end_element() override;
  void on_character_data(std::string_view data) override;

  // One function for each kind of element.
  void read_audio(const XmlAttributes& attributes);
  void read_break(const XmlAttributes& attributes);
  void read_emphasis(const XmlAttributes& attributes);
  void read_lang(const XmlAttributes& attributes);
  void read_lexicon(const XmlAttributes& attributes);
  void read_mark(const XmlAttributes& attributes);
  void read_meta(const XmlAttributes&) {}
  void read_paragraph(const XmlAttributes& attributes);
  void read_phoneme(const XmlAttributes& attributes);
  void read_prosody(const XmlAttributes& attributes);
  void read_say_as(const XmlAttributes& attributes);
  void read_sentence(const XmlAttributes& attributes);
  void read_speak(const XmlAttributes& attributes);
  void read_sub(const XmlAttributes& attributes);
  void read_token(const XmlAttributes& attributes);
  void read_voice(const XmlAttributes& attributes);
  void skip_content(const XmlAttributes&) { skip_depth_ = 1; }
  void read_element(std::string_view name, const XmlAttributes& attributes);

  void read_attributes(const XmlAttributes& attributes, std::string_view element,
                       std::initializer_list<Target> targets, CommonAttributes common = CommonAttributes::no);
  bool scope_attr(std::string_view name, std::string_view value);
  void report(Severity severity, const std::string& message) const;

  SpeechtextTextAttrs& scope() { return scopes_.back(); }
  void add_scope();
  void append_under_scope(std::string_view text);
  void separate_words();

  void update_position();
  const SpeechtextTextAttrs* source_attrs(size_t byte_index);
  void append_with_source_positions(std::string_view data, bool verbatim);

  const unsigned options_;
  ReportCallback report_;
  ProsodyScales scales_ = prosody_scales;
  std::string version_;
  std::optional<std::string> base_uri_;

  std::deque<SpeechtextTextAttrs> scopes_;  // of the open elements, the outermost first
  int skip_depth_ = 0;                      // above 0 inside an element whose content is ignored
  bool separator_pending_ = false;          // an element has ended outside any token
  std::string alias_;                       // of the open `sub` element
  uint32_t alias_start_ = 0;
  uint32_t position_ = 0;
  struct Numbers {
    uint32_t audio = 1, pause = 1, mark = 1, paragraph = 1, prosody = 1, sentence = 1, token = 1,
             transcription = 1;
  } next_;

  const Speechtext* source_ = nullptr;  // the document, when it has attributes
  size_t source_entry_ = 0;             // the first that begins after the last position looked up
  Speechtext output_;
};

}  // namespace vxtts
