#include "normalizer/common/telephones.h"
#include "normalizer/sv/normalizer_sv.h"

namespace vxtts {
namespace {

void read_number(Hit& hit) {
  put_phone_number(hit, 3, hit.in<normalizer_sv>().say_as_telephone(hit.speech(3)));
}

}  // namespace

Speechtext normalizer_sv::normalize_keyword_phone_numbers(Speechtext text) const {
  static constexpr Rule rules[] = {
      define(
          "KEYWORD",
          R"~(((?<![{L}0-9,:\.\/-])[Tt]el[\.]?|(?<![{L}0-9,:\.\/-])[Tt]e[\.]?|[Tt]elefonnummer|\b[Tt]elefon|\b[Ff]ax|\b[Mm]obil|(?<![{L}0-9,:\.\/-])[Rr]ing|\bISBN|[a-zA-Z]+[Nn]r|[Bb]ox|giro|kod|\bISO|[a-zA-Z]+[Nn]ummer|konto|\b(?i)kontakta oss på|\b(?i)ring oss på|\b(?i)kontakta oss [{L}0-9-]+ på|\b(?i)ring oss [{L}0-9-]+ på|(?i)swisha(?: "?[{L}0-9]+"?)? till))~"),

      // "Tel. 08-123 45 67", then numbers with dots
      visit(R"({KEYWORD}([\:, \s\n]+\+?)([\d /\(\)-]+\d)(?!([{L}0-9%]|[ \./-]\d| ?({V:currDict}))))",
            read_number),
      visit(R"({KEYWORD}([\:, \s]+\+?)([\d\(\)/\.-]+\d)(?!([{L}0-9]|[ \.,/-]\d| ?({V:currDict}))))",
            read_number),
  };
  return run<rules>(std::move(text));
}

Speechtext normalizer_sv::normalize_phone_patterns(Speechtext text) const {
  static constexpr Rule rules[] = {
      // "070-123 45 67"
      visit(R"((?<![0-9,:\.\/-]|[0-9][ ,:\.\/-])(0\d\d-\d{3} ?\d{2} ?\d{2})(?!([{L}0-9]|[ /-]\d)))",
            [](Hit& hit) { put_phone_number(hit, 1, digits_apart(hit, 1, "[ -]")); })
          .when(may_be_phone_number),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
