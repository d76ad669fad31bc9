/*
 * Reads telephone numbers in two ways: by a keyword in front, where the language chooses the
 * reading, or by a bare shape of four pairs of digits. Both hand their result to put_phone_number.
 */
#include "normalizer/common/telephones.h"

#include "normalizer/scandinavian/normalizer_scandinavian.h"

namespace vxtts {
namespace {

// Group 3 is the number, behind the keyword and its separators. A TELEPHONE pattern with a
// capturing group of its own would shift this count.
void read_number(Hit& hit) {
  put_phone_number(hit, 3, hit.in<normalizer_scandinavian>().read_phone_number(hit.speech(3)));
}

}  // namespace

Speechtext normalizer_scandinavian::normalize_keyword_phone_numbers(Speechtext text) const {
  // The first rule allows blanks but no dots within the number, the second dots but no blanks.
  // Both refuse a number with a currency behind it, which is an amount.
  static constexpr Rule rules[] = {
      define("TELEPHONE", "(?!)"),
      define("KEYWORD", "({TELEPHONE})"),

      // "Tel. 08-123 45 67", then numbers with dots
      visit(R"({KEYWORD}([\:, \s\n]+\+?)([\d /\(\)-]+\d)(?!([{L}0-9%]|[ \./-]\d| ?({V:currDict}))))",
            read_number),
      visit(R"({KEYWORD}([\:, \s]+\+?)([\d\(\)/\.-]+\d)(?!([{L}0-9]|[ \.,/-] ?\d| ?({V:currDict}))))",
            read_number),
  };
  return run<rules>(std::move(text), words().others);
}

Speechtext normalizer_scandinavian::normalize_phone_patterns(Speechtext text) const {
  static constexpr Rule rules[] = {
      // "22 33 44 55"
      visit(R"((?<![0-9,:\.\/-]|[0-9][ ,:\.\/-])(\d{2}([ -])\d{2}\2\d{2}\2\d{2})(?!([{L}0-9]|[ /-]\d)))",
            [](Hit& hit) {
              // Commas replace the separators as pauses between the pairs: "22 33 44 55" becomes
              // "22, 33, 44, 55".
              static constexpr Rule pauses[] = {whole("[ -]", ", ")};
              put_phone_number(hit, 1, hit.in().run<pauses>(hit.speech(1)));
            })
          .when(may_be_phone_number),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
