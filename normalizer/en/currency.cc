/*
 * Words amounts of money, lone currency signs and decimal numbers, leaving whole amounts in
 * digits. The rules run in table order on what the earlier ones left: a sign in front of an amount
 * is usually moved behind it, then names and cents are put in, then leftover signs are worded.
 * Decimal numbers come near the end, since "5.25" must still be in one piece when a currency rule
 * looks at it. The functions build replacements that a plain template can't; returning without a
 * put leaves the match to later rules.
 */
#include "normalizer/common/number_words.h"
#include "normalizer/en/normalizer_en.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// The currency has to be group 4 of the pattern that uses this. The X_UNIT role marks the name as
// already worded, which keeps the later rule for names behind an amount from looking it up again.
constexpr char tagged_name[] = R"({currDict:\4|tavriltags_internal:X_UNIT})";

// "Hong Kong dollars", but not "dollars".
bool is_dollar_of_a_country(const Hit& hit) {
  return has_suffix(hit.value("currDict", 4).text(), "dollars");
}

// Counts on the currency being group 4, like the template above. The functions that ask this leave
// such a currency as written.
bool is_spelled_out(const Hit& hit) {
  return hit.has_role(4, "tavriltags:FORCESPELLOUT");
}

// " and fifty cents", for "5" too.
std::string cents(const Hit& hit, int group) {
  std::string digits(hit.text(group));
  // One digit behind the point counts tenths: the "5" of "5.5" means 50 cents, while "05" stays 5.
  if (digits.size() == 1) digits += '0';
  return " and " + read_number(hit.in<normalizer_en>(), digits) + " cents";
}

// "5.25 USD"; the groups are the whole, its parts, and the currency.
void read_currency_with_cents(Hit& hit) {
  const bool is_euro = hit.value("currDict", 4).text().find("euros") != std::string::npos;
  // The match stays when the currency is to be spelled out, isn't written in letters and blanks,
  // or is neither euros nor dollars. A sign such as "€" therefore falls through to
  // read_sign_with_cents further down.
  if (is_spelled_out(hit) || !hit.has(4, "^[{L} ]+$") || !(is_euro || is_dollar_of_a_country(hit))) return;
  // Group 1, the whole match, is put once the full reading is ready, so a failed fill changes
  // nothing.
  std::optional<Speechtext> amount = hit.fill((R"(\2 )" + std::string(tagged_name)).c_str());
  if (!amount) return;
  if (hit.text(3) != "00") *amount += cents(hit, 3);
  hit.put(1, std::move(*amount));
}

// Group 4 can be just "$" or "€", so what isn't a dollar is a euro. "€5.25" gets here in two
// steps: an earlier rule makes it "5.25 €", and this one "5 euros" with the 25 cents in words.
void read_sign_with_cents(Hit& hit) {
  hit.put(1, hit.speech(2) + (hit.text(4) == "$" ? " dollars" : " euros") + cents(hit, 3));
}

// 3.14159 is read digit by digit behind the point.
void read_decimals(Hit& hit) {
  // The pattern keeps a minus outside group 1, so it survives the put. It takes three to eleven
  // decimals; one or two are worded by the rules around it.
  hit.put(1, hit.speech(2) + " point " + separate_digits(hit.text(3)));
}

}  // namespace

Speechtext normalizer_en::normalize_currency(Speechtext text) const {
  // Order matters. "$.75" first gets a nought and becomes "$0.75", which a later rule reads as "75
  // cents". "$ -5" becomes "minus $ 5", then "minus 5 $", before the currency is worded. In "\30
  // pence" group 3 is followed by a nought, so "£5.5" has 50 pence.
  static constexpr Rule rules[] = {
      define("KEY", "{K:currDict}"),
      define("MAGNITUDE", "[Hh]undred|[Tt]housand|[Mm]illion|[Bb]illion|[Tt]rillion"),
      define("AMOUNT_END", R"((?!([ -]({MAGNITUDE})|[\.,]\d|[{L}0-9]+)))"),

      // "$ -5"
      whole("(?<![{L}0-9])({KEY}) -([0-9])", R"({W:minus} \1 \2)"),
      whole(R"((?<![{L}0-9])({KEY}) ({W:minus})( ?[0-9]))", R"(\2 \1\3)"),

      whole(R"(\b0 ([1-9]) 0 0\b)", R"(o \1 hundred)"),

      // Brazilian reais
      whole(R"(\b(R\$|BRL)0\.(\d{2,3}){AMOUNT_END})", R"(\2 centavos)"),
      whole(R"(\b(R\$|BRL) ?(\d{1,12})(\.|\,)(\d{2,3})\b)", R"(\2 reais and \4 centavos)"),
      whole(R"(\b(R\$|BRL) ?(\d{1,12}([\.\,]\d{1,12})?) ({MAGNITUDE}))", R"(\2 \4 reais )"),
      whole(R"(\b(R\$|BRL) ?(\d{1,12}([\.\,]\d{1,12})?){AMOUNT_END})", R"(\2 reais )"),

      // "$5 million dollars", "$.75", "$0.05"
      group1(R"((?<![{L}])\$ ?[0-9,]+(?:\.[0-9]+)? ?(?:{MAGNITUDE})( dollars?)(?![{L}0-9/-]))", ""),
      group1(R"((?<![{L}0-9])(?:€|\$)()\.[0-9,]+(?![{L}0-9/-]))", "0"),
      whole(R"((?<![{L}0-9])\$ ?0\.0([1-9]){AMOUNT_END})", R"(\1 cents)"),
      whole(R"((?<![{L}0-9])\$ ?0\.([1-9][0-9]){AMOUNT_END})", R"(\1 cents)"),

      // "$5.00", "$05"
      whole(R"((?<![{L}0-9])({KEY}) ?([0-9,]*[0-9])\.0+(?![\.,=\:-]\d|[{L}0-9]))", R"(\1 \2)"),
      whole(R"((?<![{L}0-9])({KEY}) ?0+(\d[0-9\.,]+))", R"(\1 \2)"),

      // "$5 USD"
      whole(R"((?<![{L}])\$ ?([0-9,\.]+) ?USD?{AMOUNT_END})", R"(\1 USD)"),
      whole(R"((?<![{L},\.-])([0-9,]+)\.(\d+) US dollars)", R"(\1 US dollars and \2 cents)"),

      // Pounds and pence
      whole(R"((?<![{L}])(\£|GBP) ?([0-9,]+)\.0([1-9]){AMOUNT_END})", R"(\2 pounds and \3 pence)"),
      whole(R"((?<![{L},\.-])([0-9,]+)\.0([1-9]) ?(\£|GBP){AMOUNT_END})", R"(\1 pounds and \2 pence)"),
      whole(R"((\£|GBP) ?([0-9,]+)\.([1-9]\d){AMOUNT_END})", R"(\2 pounds and \3 pence)"),
      whole(R"((?<![{L},\.-])([0-9,]+)\.([1-9]\d) ?(\£|GBP){AMOUNT_END})", R"(\1 pounds and \2 pence)"),
      whole(R"((?<![{L}0-9])(\£|GBP) *([0-9,]*[0-9])\.([1-9]){AMOUNT_END})", R"(\2 pounds and \30 pence)"),
      whole(R"((?<![{L}0-9,\.\-])([0-9,]*[0-9])\.([1-9]) *(\£|GBP){AMOUNT_END})",
            R"(\1 pounds and \20 pence)"),

      // A blank before the currency stays: "(3), £5" is no "3,5". The currency goes behind the amount; the
      // "$" of a country gives its code.
      whole(R"((?<![{L}0-9])((?:\$ *)?({KEY}) *\$? *([0-9,]*[0-9](?:\.\d\d?)?)){AMOUNT_END})", R"(\3 \2)"),
      whole(
          R"(\b\$ ?(\d{1,12}(?:[\.\,]\d{1,12})?) ?(B[BMNSZ]|FJ|GY|HK|JM|KY|LR|N[AZ]|S[BGR]|T[TW]|XC|AU|CN|CA|US){AMOUNT_END})",
          R"(\1 \2D)"),
      whole(R"((?<=\d) ?\$ ?(B[BMNSZ]|FJ|GY|HK|JM|KY|LR|N[AZ]|S[BGR]|T[TW]|XC|AU|CN|CA|US){AMOUNT_END})",
            R"( \1D)"),
      visit(
          R"((?<![{L}0-9,\.\-,])(([0-9,]*[0-9])\.(\d\d?) *\$? *({KEY}) *\$?)(?!([ -]({MAGNITUDE})|[\.,]\d|[{L}0-9]+| *\$)))",
          read_currency_with_cents),

      // "$5 million"
      whole(
          R"((?<![{L}0-9])((?:\$ *)?({KEY}) *\$? *([0-9,]*[0-9](?:\.\d+)?)([ -](?:{MAGNITUDE})))(?!([\.,]\d|[{L}0-9]+)))",
          R"( \3 \4 \2)"),
      whole(
          R"((?<![{L}0-9])(([0-9,]*[0-9](?:\.\d+)?) *\$? *({KEY}) *\$? *([ -](?:{MAGNITUDE})))(?!([\.,]\d|[{L}0-9]+)))",
          R"(\2 \4 \3)"),
      visit(
          R"((?<![{L}0-9,\.\-,])(([0-9,]*[0-9](?:\.\d+)?) *([ -](?:{MAGNITUDE})) *\$? *({KEY}) *\$?)(?!([\.,]\d|[{L}0-9]+)))",
          [](Hit& hit) {
            // Group 3 brings its own blank or hyphen, so the template below sets none between
            // amount and magnitude. A currency with a blank or a sign in it isn't taken here.
            if (is_spelled_out(hit) || !hit.has(4, "^[{L}]+$") || !is_dollar_of_a_country(hit)) return;
            hit.put(1, R"(\2\3 {currDict:\4|tavriltags_internal:X_UNIT})");
          }),

      // "€5.25"
      whole(R"((?<![{L}0-9,\.\-,])((€|\$) *([0-9,]*[0-9]\.\d\d?)){AMOUNT_END})", R"(\3 \2)"),
      visit(R"((?<![{L}0-9,\.\-,])(([0-9,]*[0-9])\.(\d\d?) *(€|\$)){AMOUNT_END})", read_sign_with_cents),

      whole(
          R"((?<![{L}0-9,\.\-])(([0-9,]*[0-9](?:\.\d+)?) *({KEY})([ -](?:{MAGNITUDE})))(?!([\.,]\d|[{L}0-9]+)))",
          R"(\2 \4 \3)"),
      whole(
          R"((?<![{L}0-9])(({KEY}) *([0-9,]*[0-9](?:\.\d+)?)([ -](?:{MAGNITUDE})))(?!([\.,]\d|[{L}0-9]| ({KEY})| ({V:currDict}))))",
          R"(\3 \4 \2)"),
      visit(R"((?<![{L}0-9,\.\-])(([0-9,]*[0-9](?:\.\d+)?) *({MAGNITUDE}) ?({KEY}))(?!([\.,]\d|[{L}0-9]+)))",
            [](Hit& hit) {
              // Here names in dollars are left out and the others take the template. The magnitude
              // is captured without its blank, so "5million EUR" and "5 million EUR" come out
              // alike.
              if (is_spelled_out(hit) || is_dollar_of_a_country(hit)) return;
              hit.put(1, R"(\2 \3 {currDict:\4|tavriltags_internal:X_UNIT})");
            }),
      whole(R"((?<![{L}0-9])(({KEY}) *([0-9,]*[0-9](?:\.\d+)?))(?!([\.,]\d|[{L}0-9]+)))", R"(\3 \2)"),

      // The name of a currency behind an amount
      groups(R"((?<=[0-9]) ({K:currDict})(?!([\.,]\d|[{L}0-9])))",
             {1, R"({currDict:\1|tavriltags_internal:X_UNIT})"})
          .when([](const Hit& hit) {
            // A currency already named by a template of this table carries X_UNIT and isn't named
            // twice. The other two roles keep the word as written.
            return !hit.has_role(1, "tavriltags:FORCESPELLOUT") && !hit.has_role(1, "tavriltags:DONTTOUCH") &&
                   !hit.has_role(1, "tavriltags_internal:X_UNIT");
          }),

      // Signs that no amount has taken
      group1(R"([{L}0-9](£|€|\$|¢|¥)[{L}0-9])", R"( \1 )"),
      group1(R"((£|€|\$|¢|¥)[{L}0-9])", R"(\1 )"),
      group1(R"([{L}0-9](£|€|\$|¢|¥))", R"( \1)"),
      whole(R"((?<![{L}0-9])\$?US[D\$](?![{L}0-9]))", "US dollars"),
      whole("(?<![{L}0-9])£(?![{L}0-9])", "pounds"),
      whole("(?<![{L}0-9])€(?![{L}0-9])", "euros"),
      whole(R"((?<![{L}0-9])\$(?![{L}0-9]))", "dollars"),
      whole("(?<![{L}0-9])¢(?![{L}0-9])", "cents"),
      whole("(?<![{L}0-9])¥(?![{L}0-9])", "yen"),

      // Decimal numbers
      whole(R"((?<![\.\:,\\d-])(-?\d{1,15})\.([1-9])(\d)(?!([{L}0-9]|[\.\:,]\d)))", R"(\1 point \2\3)"),
      whole(R"((?<![\.\:,\\d-])(-?\d{1,15})\.0(\d)(?!([{L}0-9]|[\.\:,]\d)))", R"(\1 point zero \2)"),
      visit(R"((?<![\.\:,\\d-])-?((\d{1,15})\.(\d{3,11}))(?!([{L}0-9]|[\.\:,]\d)))", read_decimals),
      whole(R"((?<![\.\:,\\d-])(-?\d{1,15})\.(\d)(?!([{L}0-9]|[\.\:,]\d)))", R"(\1 point \2)"),
      whole(R"((?<![\.\:,\\d-])(\d)\,(\d\d?)(?!([{L}0-9]|[\.\:,]\d)))", R"(\1 \2)"),
      whole(R"((?<![{L}0-9]) ?,(\d))", R"( comma \1)"),
      whole(R"((?<![{L}0-9]) ?\.(\d))", R"( point \1)"),

      // "abc123"
      whole(R"(([{L}]+)(\d+))", R"(\1 \2)"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
