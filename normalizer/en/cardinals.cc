#include "normalizer/common/number_words.h"
#include "normalizer/en/normalizer_en.h"

namespace vxtts {
namespace {

// "nineteen hundred", "nineteen oh five", "twenty ten"; but "two thousand and five", even for a year.
std::string read_year(const normalizer_general& language, const match& digits) {
  const std::string_view year = digits.text();
  const bool has_century = year[0] != '0' && year[1] != '0';
  if (has_century && year.substr(2) == "00") return read_number(language, year.substr(0, 2)) + " hundred";
  if (has_century && year[2] == '0') return read_in_halves(language, year, " oh ");
  if (year[2] == '0') return {};
  const bool is_likely = (year > "1000" && year < "2000") || (year >= "2010" && year < "2099");
  return is_likely || is_marked_year(digits) ? read_in_halves(language, year, " ") : std::string();
}

}  // namespace

Speechtext normalizer_en::normalize_cardinals(Speechtext text) const {
  static constexpr Rule rules[] = {
      // "A-4"
      group1("[{L}](-)[0-9]", " "),

      // "007" is read digit by digit.
      visit(R"((?<![{L}0-9,\.])(0\d+)(?![{L}0-9]))",
            [](Hit& hit) {
              hit.put(1, Speechtext(hit.text(1) == "00" ? "zero" : separate_digits(hit.text(1))));
            }),

      // What is calculated with is no year.
      whole(
          R"((?<![{L}0-9,\.-])(minus|plus|divided by|times|squareroot of|multiplied by) (\d)(\d{3})(?![{L}0-9]))",
          R"(\1 \2,\3)"),

      // "1,234", and what was one before it lost its comma.
      visit(R"((?<![{L}0-9,\.-])((\d),?(\d{3}))(?![{L}0-9]))",
            [](Hit& hit) {
              const Speechtext digits = hit.speech(2) + hit.speech(3);
              hit.put(1, hit.in<normalizer_en>().say_4_digits(match(digits)));
            })
          .when([](const Hit& hit) { return hit.has_role(1, "tavriltags:RG") || hit.text(1).size() == 5; }),

      visit(R"((?<![{L}0-9,\.])(\d+)(?![{L}0-9]))",
            [](Hit& hit) { hit.put(1, say_remaining_number(hit.in<normalizer_en>(), hit[1], read_year)); }),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
