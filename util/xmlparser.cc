/*
 * Runs Expat over a whole document held in memory and passes its events to the virtual handlers of
 * a derived class. The static callbacks get the object back from the user data pointer. An
 * exception thrown by a handler is kept in the object until Expat has returned, then thrown again.
 */
#include "util/xmlparser.h"

#include <expat.h>

#include <limits>
#include <new>
#include <utility>

namespace vxtts {

// What Expat calls. It is C, so that no exception may pass through it.
struct XmlParser::Handlers {
  template <typename Function>
  static void call(void* data, Function function) {
    auto& self = *static_cast<XmlParser*>(data);
    // Expat may still deliver an event after being stopped, such as the end of an empty element.
    // The handlers must not see it, and the first exception must stay.
    if (self.exception_) return;
    try {
      function(self);
    } catch (...) {
      self.exception_ = std::current_exception();
      XML_StopParser(self.parser_.get(), XML_FALSE);
    }
  }
  static void start_element(void* data, const char* name, const char** attributes) {
    call(data, [=](XmlParser& self) { self.on_start_element(name, XmlAttributes(attributes)); });
  }
  static void end_element(void* data, const char*) {
    call(data, [](XmlParser& self) { self.on_end_element(); });
  }
  static void character_data(void* data, const char* text, int length) {
    call(data, [=](XmlParser& self) { self.on_character_data({text, static_cast<size_t>(length)}); });
  }
};

void XmlParser::Free::operator()(XML_ParserStruct* parser) const {
  XML_ParserFree(parser);
}

XmlParser::XmlParser() : parser_(XML_ParserCreate(nullptr)) {
  if (!parser_) throw std::bad_alloc();
  XML_SetUserData(parser_.get(), this);
  XML_SetElementHandler(parser_.get(), Handlers::start_element, Handlers::end_element);
  XML_SetCharacterDataHandler(parser_.get(), Handlers::character_data);
}

bool XmlParser::parse_xml(std::string_view document) {
  // XML_Parse takes its length as an int. A longer document never reaches Expat, which then has no
  // error to report, so error_text picks one by this flag.
  too_long_ = document.size() > std::numeric_limits<int>::max();
  if (too_long_) return false;
  const XML_Status status =
      XML_Parse(parser_.get(), document.data(), static_cast<int>(document.size()), XML_TRUE);
  if (exception_) std::rethrow_exception(std::exchange(exception_, nullptr));
  return status != XML_STATUS_ERROR || XML_GetErrorCode(parser_.get()) == XML_ERROR_FINISHED;
}

std::string XmlParser::error_text() const {
  const char* text = XML_ErrorString(too_long_ ? XML_ERROR_NO_MEMORY : XML_GetErrorCode(parser_.get()));
  return text ? text : "";
}

size_t XmlParser::byte_index() const {
  return XML_GetCurrentByteIndex(parser_.get());
}
// Expat gives 0 for an event inside the text of an internal entity.
size_t XmlParser::byte_count() const {
  return XML_GetCurrentByteCount(parser_.get());
}

}  // namespace vxtts
