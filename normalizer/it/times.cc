/*
 * Turns Italian times into words or into numbers joined by " e ". The rules settle durations
 * first, then noon, midnight and the halves of the day, then give dotted times a colon, so that
 * read_clock meets a single form such as "14:30". Durations are spelled out at once, while
 * read_clock mostly leaves digits with a gender tag.
 */
#include "normalizer/common/number_words.h"
#include "normalizer/it/normalizer_it.h"

namespace vxtts {
namespace {

std::string number(const Hit& hit, int group) {
  return hit.text(group) == "00" ? "zero" : read_number(hit.in<normalizer_it>(), hit.text(group));
}

// "1:30:15"
void read_duration(Hit& hit) {
  // Only a bare "1" is singular: "1:30:15" starts with "un'ora".
  const std::string hours = hit.text(2) == "1" ? "un'ora " : number(hit, 2) + " ore ";
  hit.put(1, Speechtext(hours + number(hit, 3) + " minuti " + number(hit, 4) + " secondi"));
}

void read_half_of_day(Hit& hit) {
  if (hit.has(3, "(?i)a")) {
    hit.put(3, " di mattina");
  } else {
    // "3:15 pm" gets " del pomeriggio" and "8:30 pm" " di sera"; the colon stays, so read_clock
    // still finds the time.
    hit.put(3, hit.has(1, "^(0?[1-5]|1[0-7])$") ? " del pomeriggio" : " di sera");
  }
}

// "8 e 5", "mezzogiorno e 30". Later steps read the numbers.
void read_clock(Hit& hit) {
  // The order matters for "00", which the first rule makes "0" and the last "mezzanotte". So
  // "12:30 am", rewritten to "00:30" earlier, ends as "mezzanotte e 30".
  static constexpr Rule hours[] = {whole("^0([0-9])$", R"(\1)"), whole("^12$", "mezzogiorno"),
                                   whole("^(0|24)$", "mezzanotte")};
  static constexpr Rule minutes[] = {whole("0([1-9])", R"(\1)")};
  hit.put(1, hit.in().run<hours>(hit.speech(1)));
  // Hours are feminine in Italian and minutes masculine, hence the two different tags.
  hit.tag(1, "tavriltags:RG,F");
  const bool is_full = hit.text(3) == "00";
  hit.put(2, is_full ? "" : " e ");
  hit.put(3, is_full ? Speechtext() : hit.in().run<minutes>(hit.speech(3)));
  if (!is_full) hit.tag(3, "tavriltags:RG,M");
}

}  // namespace

Speechtext normalizer_it::normalize_times(Speechtext text) const {
  // A dot may also be a decimal sign. Without "ore" or "h" it counts as a time only before 00 or
  // 30, or after an hour with a leading zero if the minutes end in 0 or 5: "10.30" and "09.15"
  // pass, "10.25" doesn't. The last rule needs the words read_clock makes: "alle 12:15" becomes "a
  // mezzogiorno e 15".
  static constexpr Rule rules[] = {
      define("ALONE", R"((?<![{L}0-9-/\.,\:]))"),
      define("POINT", R"((?:\.| punto | virgola ))"),
      define("TO", "(?:-| - | a | e | o )"),
      define("HOURS", "(?: or[ae]| *h)"),
      define("END", R"((?![{L}0-9]|[\.\:-][0-9]))"),

      // "1:30:15 ore", "1°23'45,67''", "05'30""
      group1(R"((?<![{L}0-9-/\.,\:])\d{1,5}[:°]\d\d[’'\:\.]\d\d(?:"|’’)?( or[ae])(?![{L}0-9]))", ""),
      whole(R"~({ALONE}(\d{1,5})°(\d\d)[’'](\d\d),(\d\d)(?:"|’’|''))~", R"(\1:\2:\3 e \4 centesimi)"),
      whole(R"~({ALONE}(\d{1,5})°(\d\d)[’'](\d\d)(?:"|’’|'')(?![{L}0-9]))~", R"(\1:\2:\3)"),
      visit(R"~({ALONE}((\d{1,5}):(\d\d)['\:\.](\d\d)"?)(?!([\:\.,]\d|[{L}0-9-]+)))~", read_duration),
      visit(R"~({ALONE}((\d\d)'(\d\d)")(?!([\:\.,]\d|[{L}0-9-]+)))~",
            [](Hit& hit) {
              hit.put(1, Speechtext(number(hit, 2) + " minuti e " + number(hit, 3) + " secondi"));
            }),

      // "12:00 am", "12:00", "12:30 am", "12:30 pm", "3:15 pm"
      whole("(?i){ALONE}(?:00:00|12(?::00)? *am){END}", "mezzanotte"),
      whole("(?i){ALONE}12(?::00(?: *pm)?| *pm){END}", "mezzogiorno"),
      whole(R"((?i){ALONE}12(:\d\d) *am{END})", R"(00\1)"),
      whole(R"((?i){ALONE}((?:12|00):\d\d) *[ap]m{END})", R"(\1)"),
      visit("(?i){ALONE}([0-9]|0[0-9]|1[0-9]|2[0-4]):([0-5][0-9])( *am| *pm)(?![{L}0-9-]|:[0-9])",
            read_half_of_day),

      // "9.30-10.30 ore", "9-10.30 ore", "10.30 ore", "10.30", "09.15"
      whole(R"((?i){ALONE}(\d\d?){POINT}(\d\d)({TO})(\d\d?){POINT}(\d\d{HOURS})(?![{L}0-9-]))",
            R"(\1:\2\3\4:\5)"),
      group1(R"((?i){ALONE}\d\d?{TO}\d\d?({POINT})\d\d{HOURS}(?![{L}0-9]))", ":"),
      group1(R"((?i){ALONE}\d\d?({POINT})\d\d{HOURS}(?![{L}0-9-]|:[0-9]))", ":"),
      group1("(?i){ALONE}(?:[0-9]|0[0-9]|1[0-9]|2[0-4])({POINT})[03]0{END}", ":"),
      group1("(?i){ALONE}0[0-9]({POINT})[0-5][05]{END}", ":"),

      // "14:30"
      visit("{ALONE}([0-9]|0[0-9]|1[0-9]|2[0-4])(:)([0-5][0-9])(?![{L}0-9-]|:[0-9])", read_clock),
      whole("(?<![{L}])([Aa]|[Dd]a)lle (mezzogiorno|mezzanotte)(?![{L}])", R"(\1 \2)"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
