/*
 * Takes the commas or blanks out of grouped numbers, so that "1,000,000" becomes "1000000". A
 * four-digit result could pass for a year, so join_quantity tags it with the role RG, which
 * normalize_cardinals checks before it considers a year. Ranges come first, because many of the
 * later rules refuse a number with a hyphen and a digit beside it.
 */
#include <algorithm>

#include "normalizer/common/units.h"
#include "normalizer/en/normalizer_en.h"
#include "util/speechtext_edit.h"

namespace vxtts {
namespace {

// "1,500" is a quantity, never a year.
void join_quantity(Hit& hit) {
  static constexpr Rule rules[] = {whole("([ ,])", "")};
  hit.put(1, setrole("(.+)", hit.in().run<rules>(hit.speech(1)), "tavriltags:RG", false));
}

// Joins what the other rules can't see beside a hyphen. "1,000" is left to join_quantity.
void join_in_range(Hit& hit) {
  for (const int group : {1, 2}) {
    std::string digits(hit.text(group));
    // Five characters mean one digit, a comma and three more. Joined here, "1,000" would lose its
    // comma without getting the RG role. The patterns of join_quantity allow a hyphen beside the
    // number, so "1,000-20,000" ends as "1000-20000" with the first number tagged.
    if (digits.size() == 5) continue;
    digits.erase(std::remove(digits.begin(), digits.end(), ','), digits.end());
    hit.put(group, Speechtext(std::move(digits)));
  }
}

bool is_quantity(const Hit& hit) {
  // Decides by group 2, the word behind the number. The table then tags the digits and leaves them
  // as they are.
  return is_counted(hit, 2, R"(\b(?i)(hundred|thousand|million|billion|trillion|cubic|square)\b)");
}

}  // namespace

Speechtext normalizer_en::remove_digit_group_separators(Speechtext text) const {
  // \2 repeats the separator found first, so "1,000 000" isn't joined. "5-6,000 people" has to
  // come before join_quantity, which would take the "6,000" and leave the hyphen. Numbers such as
  // "15,000" have five digits or more when joined and get no tag.
  static constexpr Rule rules[] = {
      // "10,000-20,000", "$50,000-$60,000"
      visit(
          R"((?<![0-9,:\.\/-]|[0-9][ ,:\.\/-])([1-9][0-9]{0,2}(?:,\d{3})+)-(?:{K:currDict})?([1-9][0-9]{0,2}(?:,\d{3})+)(?!([, ]\d|[0-9\/-])))",
          join_in_range),

      // Numbers of five, four and three groups. "1,000,000-strong" loses its hyphen.
      whole(
          R"((?<![0-9,:\.\/-]|[0-9][ ,:\.\/-])([1-9][0-9]?[0-9]?)([, ])(\d{3})\2(\d{3})\2(\d{3})\2(\d{3})(?!([, ]\d|[0-9\/-])))",
          R"(\1\3\4\5\6)"),
      whole(
          R"((?<![0-9,:\.\/-]|[0-9][ ,:\.\/-])([1-9][0-9]?[0-9]?)([, ])(\d{3})\2(\d{3})\2(\d{3})\2(\d{3})-(?=[{l}]))",
          R"(\1\3\4\5\6 )"),
      whole(
          R"((?<![0-9,:\.\/-]|[0-9][ ,:\.\/-])([1-9][0-9]?[0-9]?)([, ])(\d{3})\2(\d{3})\2(\d{3})(?!([, ]\d|[0-9\/-])))",
          R"(\1\3\4\5)"),
      whole(
          R"((?<![0-9,:\.\/-]|[0-9][ ,:\.\/-])([1-9][0-9]?[0-9]?)([, ])(\d{3})\2(\d{3})\2(\d{3})-(?=[{l}]))",
          R"(\1\3\4\5 )"),
      whole(
          R"((?<![0-9,:\.\/-]|[0-9][ ,:\.\/-])([1-9][0-9]?[0-9]?)([, ])(\d{3})\2(\d{3})(?!([, ]\d|[0-9\/-])))",
          R"(\1\3\4)"),
      whole(R"((?<![0-9,:\.\/-]|[0-9][ ,:\.\/-])([1-9][0-9]?[0-9]?)([, ])(\d{3})\2(\d{3})-(?=[{l}]))",
            R"(\1\3\4 )"),

      // "5-6,000 people"
      whole(R"(([{L}] |\n|^)([1-9][0-9]?[0-9]?)-([1-9][0-9]?[0-9]?)([, ])(\d{3})(?=( [{L}]|\.\n|\n$)))",
            R"(\1\2 to \3\5)"),

      // Two groups
      whole(R"((?<![0-9,:\.\/-]|[0-9][ ,:\.\/-])([1-9][0-9][0-9]?)[, ](\d{3})(?![, ]\d|[0-9\/-]))",
            R"(\1\2)"),
      whole(R"((?<![0-9,:\.\/-]|[0-9][ ,:\.\/-])([1-9][0-9][0-9]?)[, ](\d{3})-(?=[{l}]))", R"(\1\2 )"),
      visit(R"((?<![0-9,:\.\/])([1-9][, ]\d{3}(?:(?:\.[0-9]+)?))(?!([\., ]\d|[{L}0-9\/])))", join_quantity),
      visit(R"((?<![0-9,:\.\/])([1-9][\., ]\d{3})-(?=[{l}]|[0-9]))", join_quantity),

      // "1500 feet" is no year either.
      visit(R"((?<![{L}0-9,\.-])([1-9]\d{3}) ([{L}]+)(?![{L}0-9]))",
            [](Hit& hit) { hit.tag(1, "tavriltags:RG"); })
          .when(is_quantity),

      // "1,000th"
      whole(R"((?<![0-9,:\.\/-]|[0-9][ ,:\.\/-])([1-9][0-9]?[0-9]?)([, ])(\d{3})(th|nd|rd|d)(?![{L}0-9-]))",
            R"(\1\3\4)"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
