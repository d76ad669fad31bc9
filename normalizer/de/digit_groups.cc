/*
 * Writes grouped digits such as "25.000" as one number and settles whether four digits are a
 * quantity or a year.
 */
#include "normalizer/common/digit_groups.h"

#include "normalizer/de/inflection.h"
#include "normalizer/de/normalizer_de.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// "1990 Menschen"
bool is_before_plural(const Hit& hit) {
  // The stem alone does not show the number: "Menschen" can lead to the singular "Mensch", so the
  // ending of the word as written counts too. A word without a noun stem is refused.
  const std::string stem = german_noun_stem(hit.in(), hit.speech(2)).text();
  if (stem.empty()) return false;
  const std::string tags = hit.in().main_tags(stem);
  const bool is_plural_only =
      tags.find("/PLU/") != std::string::npos && tags.find("/SIN/") == std::string::npos;
  return is_plural_only || has_suffix(hit.text(2), "en") || has_suffix(hit.text(2), "er");
}

}  // namespace

Speechtext normalizer_de::remove_digit_group_separators(Speechtext text) const {
  constexpr GroupWords words{R"('\. )", " bis ",
                             R"(\b(?i)(Millionen|Billionen|Billiarden|Trillionen|Milliarden)\b)"};
  static constexpr Rule rules[] = {
      tag(R"((?<![{L}0-9,\.-])([1-9]\d{3}) ([{U}][{L}]+)(?![{L}0-9]))", "tavriltags:RG")
          .when(is_before_plural),
      // "Mai 1.990" is a year.
      tag(R"((?<![{L}0-9,\.-])(?:{V:monthDict}|[Jj]ahr) (1[1-9][0-9]{2})(?![{L}0-9]))", "tavriltags:year")
          .overwrite()
          .when([](const Hit& hit) { return hit.has_role(1, "tavriltags:RG"); }),
      // "25.000er"
      whole(R"((?<![0-9,:\.\/-]|[0-9][ ,:\.\/-])([1-9][0-9]{0,2})['\. ](\d{3})(er?)(?![{L}0-9-]))",
            R"(\1\2\3)"),
  };
  // Joining comes first: the year rule looks for four unbroken digits, 1100 to 1999, that already
  // have the role RG, so "Mai 1.990" has to be "1990" by then.
  return run<rules>(join_digit_groups(*this, std::move(text), words));
}

}  // namespace vxtts
