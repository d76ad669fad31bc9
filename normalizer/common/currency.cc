#include "normalizer/common/currency.h"

#include "normalizer/common/number_words.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// "US dollar", but not "dollar".
bool is_kind_of_dollar(const Hit& hit, int code) {
  return has_suffix(hit.value("currDict", code).text(), hit.fill("{DOLLAR}")->text());
}
bool is_to_spell(const Hit& hit, int code) {
  return hit.has_role(code, "tavriltags:FORCESPELLOUT");
}

bool has_cents(const Hit& hit) {
  return !is_to_spell(hit, 4) && hit.has(4, "^[{L} ]+$") &&
         (hit.value("currDict", 4).text().find(hit.fill("{EURO}")->text()) != std::string::npos ||
          is_kind_of_dollar(hit, 4));
}
bool is_multiplied_dollar(const Hit& hit) {
  return !is_to_spell(hit, 4) && hit.has(4, "^[{L}]+$") && is_kind_of_dollar(hit, 4);
}
bool is_other_currency(const Hit& hit) {
  return !is_to_spell(hit, 4) && !is_kind_of_dollar(hit, 4);
}
bool is_unread(const Hit& hit) {
  return !is_to_spell(hit, 1) && !hit.has_role(1, "tavriltags:DONTTOUCH");
}

// "12", a currency, "and fifty cent". ",5" is 50.
void read_cents(Hit& hit, const Speechtext& currency, bool reads_zeros) {
  Speechtext amount = hit.speech(2) + " " + currency;
  const std::string digits = std::string(hit.text(3)) + (hit[3].length() == 1 ? "0" : "");
  if (digits != "00" || reads_zeros)
    amount += *hit.fill(" {AND} ") + read_number(hit.in<normalizer_general>(), digits) + *hit.fill(" {CENT}");
  hit.put(1, std::move(amount));
}

}  // namespace

Speechtext read_currency_amounts(const LanguageRules& language, Speechtext text, const CurrencyWords& words) {
  static constexpr Rule rules[] = {
      define("TIMES", "(?!)"),
      define("AND", ""),
      define("EURO", ""),
      define("DOLLAR", ""),
      define("CENT", ""),
      define("CODE", "({K:currDict})"),
      define("WHOLE", R"(([0-9\.]*[0-9]))"),
      define("AMOUNT", R"(([0-9\.]*[0-9](?:,\d+)?))"),
      define("MULTIPLIED", "([ -](?:{TIMES}))"),
      define("ALONE", "(?<![{L}0-9])"),
      define("NUMBER_ALONE", R"((?<![{L}0-9,\.\-,]))"),
      define("END", R"((?!([\.,]\d|[{L}0-9]+)))"),
      define("NO_OTHER_CURRENCY", R"((?!([\.,]\d|[{L}0-9]| ({K:currDict})| ({V:currDict}))))"),
      define("END_OF_AMOUNT", R"((?!([ -]({TIMES})|[\.,]\d|[{L}0-9]+)))"),

      // "EUR 12,50" becomes "12,50 EUR", and that is read.
      whole(R"({ALONE}(?:\$ *)?{CODE} *\$? *([0-9\.]*[0-9](?:,\d\d?)?){END_OF_AMOUNT})", R"(\2 \1)"),
      visit(R"({NUMBER_ALONE}({WHOLE},(\d\d?) *\$? *{CODE} *\$?)(?!([ -]({TIMES})|[\.,]\d|[{L}0-9]+| *\$)))",
            [](Hit& hit) { read_cents(hit, hit.value("currDict", 4), false); })
          .when(has_cents),

      // "USD 5 million" and "5 USD million" become "5 million USD".
      whole(R"({ALONE}(?:\$ *)?{CODE} *\$? *{AMOUNT}{MULTIPLIED}{NO_OTHER_CURRENCY})", R"( \2 \3 \1)"),
      whole(R"({ALONE}{AMOUNT} *\$? *{CODE} *\$? *{MULTIPLIED}{END})", R"(\1 \3 \2)"),
      groups(R"({NUMBER_ALONE}({AMOUNT} *{MULTIPLIED} *\$? *{CODE} *\$?){END})", {1, R"(\2\3 {currDict:\4})"})
          .when(is_multiplied_dollar),

      // "€12,50"
      whole(R"({NUMBER_ALONE}(€|\$) *([0-9\.]*[0-9],\d\d?){END_OF_AMOUNT})", R"(\2 \1)"),
      visit(R"({NUMBER_ALONE}({WHOLE},(\d\d?) *€){END_OF_AMOUNT})",
            [](Hit& hit) { read_cents(hit, *hit.fill("{EURO}"), true); }),
      visit(R"({NUMBER_ALONE}({WHOLE},(\d\d?) *\$){END_OF_AMOUNT})",
            [](Hit& hit) { read_cents(hit, *hit.fill("{DOLLAR}"), true); }),

      // Other currencies, and amounts without cents
      whole(R"({NUMBER_ALONE}{AMOUNT} *{CODE}{MULTIPLIED}{END})", R"(\1 \3 \2)"),
      whole(R"({ALONE}{CODE} *{AMOUNT}{MULTIPLIED}{NO_OTHER_CURRENCY})", R"(\2 \3 \1)"),
      groups(R"({NUMBER_ALONE}({AMOUNT} *({TIMES}) ?{CODE}){END})",
             {1, R"(\2 \3 {currDict:\4|tavriltags:DONTTOUCH})"})
          .when(is_other_currency),
      whole("{ALONE}{CODE} *{AMOUNT}{END}", R"(\2 \1)"),
      groups("(?<=[0-9]) {CODE}{END}", {1, R"({currDict:\1|tavriltags:DONTTOUCH})"}).when(is_unread),
  };
  return language.run<rules>(std::move(text), {{"TIMES", words.multipliers},
                                               {"AND", words.conjunction},
                                               {"EURO", words.euro},
                                               {"DOLLAR", words.dollar},
                                               {"CENT", words.cent}});
}

}  // namespace vxtts
