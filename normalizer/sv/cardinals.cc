#include "normalizer/common/number_words.h"
#include "normalizer/sv/normalizer_sv.h"
#include "util/speechtext_edit.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

const normalizer_sv& swedish(const Hit& hit) {
  return hit.in<normalizer_sv>();
}

// "nittonhundra", "nittonhundraåttiofyra"; but "två tusen fem", even for a year.
std::string read_year(const normalizer_general& language, std::string_view year) {
  const bool is_old = year >= "1100" && year <= "1999";
  if (is_old && year.substr(2) == "00") return read_number(language, year.substr(0, 2)) + " hundra";
  if (is_old || (year >= "2010" && year <= "2099")) return read_in_halves(language, year, "hundra");
  return {};
}
std::string read_remaining_year(const normalizer_general& language, const match& digits) {
  const std::string year = read_year(language, digits.text());
  const bool has_halves = is_marked_year(digits) && digits.text().substr(2) != "00";
  return year.empty() && has_halves ? read_in_halves(language, digits.text(), "hundra") : year;
}

// "5:an" is "femman", "4or" "fyror", "80tal" "åttiotal".
void read_with_ending(Hit& hit) {
  static constexpr Rule joints[] = {
      whole(R"(([{L}]+)([a-z]) (\2[{L}]*))", R"(\1\3)"), whole("([{L}]+)(a) (o[{L}]*)", R"(\1\3)"),
      whole("([{L}]+)(o) (a[{L}]*)", R"(\1\3)"),         whole("([{L}]+m) ([ao][{L}]*)", R"(\1m\2)"),
      whole("([{L}]+)([{L}]) (.[{L}]*)", R"(\1\2\3)"),
  };
  const std::string_view digits = hit.text(2);
  const bool may_be_year =
      digits.size() == 4 && !hit.has_role(1, "tavriltags:RG") && !hit[1].say_as_is("cardinal");
  std::string words = may_be_year ? read_year(swedish(hit), digits) : read_number(swedish(hit), digits);
  if (words.empty()) words = digits;
  const Speechtext joined = hit.in().run<joints>(Speechtext(words + " " + std::string(hit.text(3))));
  hit.put(1, Speechtext(joined.text(), hit[1]));
}

void read_leading_zeros(Hit& hit) {
  const std::string_view digits = hit.text(1);
  if (digits == "00") {
    hit.put(1, "noll");
  } else if (digits.size() == 2) {
    hit.put(1, Speechtext("noll-" + read_number(swedish(hit), digits.substr(1))));
  } else {
    hit.put(1, Speechtext(separate_digits(digits), hit[1]));
  }
}

void read_thousands(Hit& hit) {
  const Speechtext digits = hit.speech(2) + hit.speech(3);
  hit.put(1, setrole("(.+)", swedish(hit).say_4_digits(match(digits)), "tavriltags:RG", true));
}

void read_remaining(Hit& hit) {
  const Speechtext words = say_remaining_number(swedish(hit), hit[1], read_remaining_year);
  // "ett" may become "en".
  hit.put(1, words.text() == "ett" ? setrole("(.+)", Speechtext("ett", hit[1]), "tavriltags:RG,PS", false)
                                   : words);
}

void read_behind_heading(Hit& hit) {
  const bool is_one = hit.text(4) == "1";
  hit.put(4, setrole("(.+)", swedish(hit).number_words(hit[4]), is_one ? "tavriltags:RG,PS" : "tavriltags:RG",
                     !is_one));
}

bool has_tag(const Hit& hit, int word, std::string_view tag) {
  return hit.in().word_has_tag(hit.text(word), tag);
}

// "en" for "1", "tjugoen" for "21", before a noun.
void agree(Hit& hit, int number, int noun) {
  if (hit.text(number) == "1") {
    if (has_tag(hit, noun, "UTR")) hit.put(number, "en");
  } else if (has_tag(hit, noun, "NN")) {
    std::string words = read_number(swedish(hit), hit.text(number));
    if (has_suffix(words, "ett")) hit.put(number, Speechtext(words.replace(words.size() - 2, 2, "n")));
  }
}

bool may_agree(const Hit& hit) {
  return !hit.has(2, "ens?$") && hit.text(2) != "punkt" && !hit.in().is_function_word(hit.text(2));
}

}  // namespace

Speechtext normalizer_sv::normalize_cardinals(Speechtext text) const {
  static constexpr Rule rules[] = {
      whole(" MDLSPLITTAGG ", ""),
      visit(R"((?<![{L}0-9,\.])((\d{1,14}):?((as?|t?es?|ans?|s|n)(?![{L}0-9])|(or|år|tal|procent|tiden))))",
            read_with_ending),

      // "05", "0123"
      visit(R"((?<![{L}0-9,\.:])(0\d+)(?![{L}0-9]))", read_leading_zeros),

      // What is calculated with is no year.
      group1(R"((?<![{L}0-9,\.-])(?:minus|plus|delat med|gånger|kvadratroten ur) \d()\d{3}(?![{L}0-9]))",
             "."),

      // "E-4"
      group1(R"((?<![{L}0-9,\.-])[{L}]+(-)\d+(?![{L}0-9]))", " HYPHENSIGN "),

      define("ENDS_IN_ONE", R"((1|\d*[02-9]1))"),
      group1(R"((?:[0-9]|[0-9] streck)\s+(?:WD\s+)?(1)(?![{L}0-9]))", "ett"),
      visit(R"((?<![{L}0-9])([{L}]+)(\s+(WD\s+)?){ENDS_IN_ONE}(?![{L}0-9]))", read_behind_heading)
          .when([](const Hit& hit) {
            return hit.has(
                1,
                R"(\b(?i)(nummer|del|år|sektion|bild|paragraf|stycke|kolumn|illustration|version|avdelning|Forsmark|klass|punkt)\b)");
          }),

      // "1 röd bil", "21 bilar", "1-3 bilar"
      groups(R"((?<![{L}0-9,\.-])(1) ([{L}]+) ([{L}]+)(?![{L}0-9-]))", {1, "en"}).when([](const Hit& hit) {
        return has_tag(hit, 3, "UTR") && !has_tag(hit, 2, "(UTR|NEU)") && hit.text(2) != "punkt";
      }),
      visit(R"((?<![{L}0-9,\.-]){ENDS_IN_ONE} ([{L}]+)(?![{L}0-9-]))", [](Hit& hit) { agree(hit, 1, 2); })
          .when(may_agree),
      visit(R"((?<![{L}0-9,\.-]){ENDS_IN_ONE}(-| till )(\d+) ([{l}]+)(?![{L}0-9-]))",
            [](Hit& hit) { agree(hit, 1, 4); }),

      // "1.234", and what was one before it lost its dot; then the others
      visit(R"((?<![{L}0-9,\.-])((\d)\.?(\d{3}))(?![{L}0-9]))", read_thousands).when([](const Hit& hit) {
        return hit.has_role(1, "tavriltags:RG") || hit.text(1).size() == 5;
      }),
      visit(R"((?<![{L}0-9,\.])(\d+)(?![{L}0-9]))", read_remaining),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
