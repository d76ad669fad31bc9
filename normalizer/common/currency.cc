/*
 * Turns amounts of money and decimals into words by running lists of rewriting rules over a text.
 * Rules in a list build on each other: earlier ones move a code or sign behind its number, and
 * later ones look for that order. A language supplies its words in a struct, whose members fill
 * the named placeholders of a list. Single signs have to be read after the amounts, because a sign
 * that has become a word no longer matches the rules for amounts.
 */
#include "normalizer/common/currency.h"

#include "normalizer/common/number_words.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// "US dollar" and "Dólares Estadounidenses", but not "dollar".
bool is_kind_of_dollar(const Hit& hit, int code) {
  // DOLLAR may end the name or begin it, to suit either word order. Rules that use this must
  // define DOLLAR.
  const std::string name = hit.value("currDict", code).text(), dollar = hit.fill("{DOLLAR}")->text();
  return has_suffix(name, dollar) || has_prefix(name, dollar + " ");
}
bool is_to_spell(const Hit& hit, int code) {
  return hit.has_role(code, "tavriltags:FORCESPELLOUT");
}

// Group 4 has to be the code in a rule with this condition. Codes in letters pass if their
// currDict name contains the euro word or is a kind of dollar; an amount like "12,50" in another
// currency keeps its decimals and just gets the name.
bool has_cents(const Hit& hit) {
  return !is_to_spell(hit, 4) && hit.has(4, "^[{L} ]+$") &&
         (hit.value("currDict", 4).text().find(hit.fill("{EURO}")->text()) != std::string::npos ||
          is_kind_of_dollar(hit, 4));
}
// Takes no euro, unlike has_cents. Multiplied amounts that fail here are left to the later rule
// with is_other_currency.
bool is_multiplied_dollar(const Hit& hit) {
  return !is_to_spell(hit, 4) && hit.has(4, "^[{L}]+$") && is_kind_of_dollar(hit, 4);
}
bool is_other_currency(const Hit& hit) {
  return !is_to_spell(hit, 4) && !is_kind_of_dollar(hit, 4);
}
// DONTTOUCH is the mark that the last rules of read_currency_amounts put on names from currDict.
// Without this check, a name that is also a key there could be looked up again.
bool is_unread(const Hit& hit) {
  return !is_to_spell(hit, 1) && !hit.has_role(1, "tavriltags:DONTTOUCH");
}

// "12", a currency, "and fifty cent". ",5" is 50.
void read_cents(Hit& hit, const Speechtext& currency) {
  Speechtext amount = hit.speech(2) + " " + currency;
  // A single digit counts tens. ",0" thus becomes "00", and like ",00" it adds no cents: "12,0"
  // gives 12 and the currency.
  const std::string digits = std::string(hit.text(3)) + (hit[3].length() == 1 ? "0" : "");
  if (digits != "00")
    amount += *hit.fill(" {AND} ") + read_number(hit.in<normalizer_general>(), digits) + *hit.fill(" {CENT}");
  // Group 1 spans the number and its currency, so the old code or sign is replaced too.
  hit.put(1, std::move(amount));
}

}  // namespace

// "EUR -5" becomes the word for minus and "EUR 5", and "5€50" becomes "5,50€". "$99,95 USD" takes
// two steps: the sign goes and US_DOLLARS is put behind "99,95", then the comma is split into
// "99", US_DOLLARS, AND, "95" and CENT. Cents that are just zeros are dropped, so "£5,00" gives
// "5" and POUNDS. Dots in AMOUNT stay in the whole number; the comma starts the cents.
Speechtext read_special_amounts(const LanguageRules& language, Speechtext text, const CurrencyWords& words) {
  // END rejects an amount with a multiplier behind it, so "£5,00 million" isn't read as five
  // pounds with a stray million. TIMES defaults to "(?!)", which never matches; an empty pattern
  // would make END reject a number with a blank or dash behind it.
  static constexpr Rule rules[] = {
      define("TIMES", "(?!)"),
      define("AND", ""),
      define("US_DOLLARS", ""),
      define("POUNDS", ""),
      define("PENCE", ""),
      define("CENT", ""),
      define("ALONE", "(?<![{L}0-9])"),
      define("NUMBER_ALONE", R"((?<![{L}0-9,\.-]))"),
      define("AMOUNT", R"(([0-9\.]*[0-9]))"),
      define("END", R"((?!([ -]({TIMES})|[\.,]\d|[{L}0-9])))"),

      // "EUR -5", "EUR minus 5", "5€50"
      whole("{ALONE}({K:currDict}) -([0-9])", R"({W:minus} \1 \2)"),
      whole("{ALONE}({K:currDict}) ({W:minus})( ?[0-9])", R"(\2 \1\3)"),
      whole(R"((\d+)(£|€|\$|¢|¥)(\d+))", R"(\1,\3\2)"),

      define("REAL", R"((?:R\$|BRL))"),
      whole(R"({ALONE}{REAL}0\.(\d{2,3}))", R"(\1 centavos)"),
      whole(R"({ALONE}{REAL} ?(\d{1,12})[\.,](\d{2,3})\b)", R"(\1 reais {AND} \2 centavos)"),
      whole(R"({ALONE}{REAL} ?(\d{1,12}(?:[\.,]\d{1,12})?) ({TIMES}))", R"(\1 \2 reais )"),
      whole(R"({ALONE}{REAL} ?(\d{1,12}(?:[\.,]\d{1,12})?){END})", R"(\1 reais )"),

      // "EUR 5,00", "EUR 0050"
      whole(R"({ALONE}({K:currDict}) *{AMOUNT},0+(?![\.,=\:-]\d|[{L}0-9]))", R"(\1 \2)"),
      group1(R"({ALONE}(?:{K:currDict})( *0+)\d[0-9\.,]+)", " "),

      // "$99,95 USD"
      whole(R"({ALONE}\$ *{AMOUNT},0+ *(?:USD|US\$){END})", R"(\1 {US_DOLLARS})"),
      whole(R"({ALONE}\$ *([0-9\.]*[0-9](?:,\d+)?) *(?:USD|US\$){END})", R"(\1 {US_DOLLARS})"),
      whole("{NUMBER_ALONE}{AMOUNT},0+ {US_DOLLARS}", R"(\1 {US_DOLLARS})"),
      whole(R"({NUMBER_ALONE}{AMOUNT},(\d+) {US_DOLLARS})", R"(\1 {US_DOLLARS} {AND} \2 {CENT})"),

      // "£5,00", "£5,05", "£12,50", "£5,5"
      define("POUND", "(?:£|GBP)"),
      whole("{ALONE}{POUND} *{AMOUNT},0+{END}", R"(\1 {POUNDS})"),
      whole("{NUMBER_ALONE}{AMOUNT},0+ *{POUND}{END}", R"(\1 {POUNDS})"),
      whole("{ALONE}{POUND} *{AMOUNT},0([1-9]){END}", R"(\1 {POUNDS} {AND} \2 {PENCE})"),
      whole("{NUMBER_ALONE}{AMOUNT},0([1-9]) *{POUND}{END}", R"(\1 {POUNDS} {AND} \2 {PENCE})"),
      whole(R"({POUND} *{AMOUNT},([1-9]\d){END})", R"(\1 {POUNDS} {AND} \2 {PENCE})"),
      whole(R"({NUMBER_ALONE}{AMOUNT},([1-9]\d) *{POUND}{END})", R"(\1 {POUNDS} {AND} \2 {PENCE})"),
      whole("{ALONE}{POUND} *{AMOUNT},([1-9]){END}", R"(\1 {POUNDS} {AND} \20 {PENCE})"),
      whole("{NUMBER_ALONE}{AMOUNT},([1-9]) *{POUND}{END}", R"(\1 {POUNDS} {AND} \20 {PENCE})"),
  };
  // The words for US dollars are searched for as well as written, so they have to be text that
  // matches itself as a pattern.
  return language.run<rules>(std::move(text), {{"TIMES", words.multipliers},
                                               {"AND", words.conjunction},
                                               {"US_DOLLARS", words.us_dollars},
                                               {"POUNDS", words.pounds},
                                               {"PENCE", words.pence},
                                               {"CENT", words.cent}});
}

// "EUR 12,50" becomes "12,50 EUR", and read_cents then writes name and cents. "USD 5 million" is
// refused by that first rule, because END_OF_AMOUNT sees the multiplier; it is reordered to "5
// million USD" before the code is read. A code with other decimals, such as "SEK 5,125", reaches
// the last two rules, which move it behind the number and replace it by its name.
Speechtext read_currency_amounts(const LanguageRules& language, Speechtext text, const CurrencyWords& words) {
  // NO_OTHER_CURRENCY keeps "USD 5 million EUR" from being reordered, where the million may belong
  // to the second currency.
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
            [](Hit& hit) { read_cents(hit, hit.value("currDict", 4)); })
          .when(has_cents),

      // "USD 5 million" and "5 USD million" become "5 million USD".
      whole(R"({ALONE}(?:\$ *)?{CODE} *\$? *{AMOUNT}{MULTIPLIED}{NO_OTHER_CURRENCY})", R"( \2 \3 \1)"),
      whole(R"({ALONE}{AMOUNT} *\$? *{CODE} *\$? *{MULTIPLIED}{END})", R"(\1 \3 \2)"),
      groups(R"({NUMBER_ALONE}({AMOUNT} *{MULTIPLIED} *\$? *{CODE} *\$?){END})", {1, R"(\2\3 {currDict:\4})"})
          .when(is_multiplied_dollar),

      // "€12,50"
      whole(R"({NUMBER_ALONE}(€|\$) *([0-9\.]*[0-9],\d\d?){END_OF_AMOUNT})", R"(\2 \1)"),
      visit(R"({NUMBER_ALONE}({WHOLE},(\d\d?) *€){END_OF_AMOUNT})",
            [](Hit& hit) { read_cents(hit, *hit.fill("{EURO}")); }),
      visit(R"({NUMBER_ALONE}({WHOLE},(\d\d?) *\$){END_OF_AMOUNT})",
            [](Hit& hit) { read_cents(hit, *hit.fill("{DOLLAR}")); }),

      // Other currencies, and amounts without cents
      whole(R"({NUMBER_ALONE}{AMOUNT} *{CODE}{MULTIPLIED}{END})", R"(\1 \3 \2)"),
      whole(R"({ALONE}{CODE} *{AMOUNT}{MULTIPLIED}{NO_OTHER_CURRENCY})", R"(\2 \3 \1)"),
      groups(R"({NUMBER_ALONE}({AMOUNT} *({TIMES}) ?{CODE}){END})",
             {1, R"(\2 \3 {currDict:\4|tavriltags:DONTTOUCH})"})
          .when(is_other_currency),
      whole("{ALONE}{CODE} *{AMOUNT}{END}", R"(\2 \1)"),
      groups("(?<=[0-9]) {CODE}{END}", {1, R"({currDict:\1|tavriltags:DONTTOUCH})"}).when(is_unread),
  };
  // Brackets within the multipliers must be "(?:", since TIMES stands before the code in rules
  // that count on group 4.
  return language.run<rules>(std::move(text), {{"TIMES", words.multipliers},
                                               {"AND", words.conjunction},
                                               {"EURO", words.euro},
                                               {"DOLLAR", words.dollar},
                                               {"CENT", words.cent}});
}

// Blanks are put around the signs first, since a word replaces a sign just where no letter or
// digit touches it: "5€" becomes "5 €" and then "5 euro". Sign and number keep their order, so
// "$5" gives "dollar 5".
Speechtext read_currency_signs(const LanguageRules& language, Speechtext text, const CurrencyWords& words) {
  static constexpr Rule rules[] = {
      define("US_DOLLARS", ""),
      define("POUNDS", ""),
      define("EURO", ""),
      define("DOLLAR", ""),
      define("CENT", ""),
      define("YEN", ""),
      group1(R"([{L}0-9](£|€|\$|¢|¥)[{L}0-9])", R"( \1 )"),
      group1(R"((£|€|\$|¢|¥)[{L}0-9])", R"(\1 )"),
      group1(R"([{L}0-9](£|€|\$|¢|¥))", R"( \1)"),
      define("ALONE", "(?<![{L}0-9])"),
      define("END", "(?![{L}0-9])"),
      whole("{ALONE}USD{END}", "{US_DOLLARS}"),
      whole("{ALONE}£{END}", "{POUNDS}"),
      whole("{ALONE}€{END}", "{EURO}"),
      whole(R"({ALONE}\${END})", "{DOLLAR}"),
      whole("{ALONE}¢{END}", "{CENT}"),
      whole("{ALONE}¥{END}", "{YEN}"),
  };
  return language.run<rules>(std::move(text), {{"US_DOLLARS", words.us_dollars},
                                               {"POUNDS", words.pounds},
                                               {"EURO", words.euro},
                                               {"DOLLAR", words.dollar},
                                               {"CENT", words.cent},
                                               {"YEN", words.yen}});
}

// Two decimals stay one number: "3,25" becomes "3", COMMA and "25". In "3,05" the zero gets its
// own word, and longer decimals behind a comma go through separate_digits. A dot with three
// digits, as in "3.256", matches none of the rules and stays.
Speechtext read_decimals(const LanguageRules& language, Speechtext text, const DecimalWords& words) {
  // The rules for two decimals must come before the visit, whose pattern also takes "3,25" and
  // would separate its digits. ALONE and END keep the rules off "1.2.3" and "10:30,5".
  static constexpr Rule rules[] = {
      define("POINT", ""),
      define("COMMA", ""),
      define("ZERO", ""),
      define("NO_DECIMAL", "(?!)"),

      // "3,25", "3,05", "3,256", "3,5"
      define("ALONE", R"((?<![\.\:,\d-]))"),
      define("END", R"((?!([{L}0-9]|[\.\:,]\d|{NO_DECIMAL})))"),
      group1(R"({ALONE}\d{1,15}(\.)[1-9]\d{END})", "{POINT}"),
      group1(R"({ALONE}\d{1,15}(,)[1-9]\d{END})", "{COMMA}"),
      group1(R"({ALONE}\d{1,15}(\.0)[1-9]{END})", "{POINT}{ZERO}"),
      group1(R"({ALONE}\d{1,15}(,0)[1-9]{END})", "{COMMA}{ZERO}"),
      visit(
          R"({ALONE}((\d{1,15}),(\d{2,})){END})",
          [](Hit& hit) { hit.put(1, hit.speech(2) + *hit.fill("{COMMA}") + separate_digits(hit.text(3))); }),
      group1(R"({ALONE}\d{1,15}(,)\d{END})", "{COMMA}"),
      group1(R"({ALONE}\d{1,15}(\.)\d{END})", "{POINT}"),

      // ",5", "90's", "abc123"
      group1(R"((?<![{L}0-9])( *,)\d)", "{COMMA}"),
      group1(R"((?<![{L}0-9])( *\.)\d)", "{POINT}"),
      group1(R"(\d(')[{L}])", " "),
      group1(R"([{L}]+()\d+)", " "),
  };
  // NO_DECIMAL is tried right behind the last digit, so its pattern must include a blank that
  // stands there. An empty pattern would match everywhere and make END fail.
  return language.run<rules>(std::move(text), {{"POINT", words.point},
                                               {"COMMA", words.comma},
                                               {"ZERO", words.zero},
                                               {"NO_DECIMAL", words.no_decimal}});
}

}  // namespace vxtts
