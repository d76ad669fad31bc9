/*
 * Writes out two-digit years that stand behind a month, either directly or after a range of days.
 */
#include "normalizer/pass/stages.h"
#include "util/stringutil.h"

namespace vxtts::pass {
namespace {

// "'99" becomes "1999", "'05" becomes "2005"; "'20" could be either.
void complete_year(Hit& hit, int group) {
  // The apostrophe is cut off here and is lost only if a century takes its place.
  const Speechtext year = hit.speech(group).substr(1);
  const int number = to_int(year.text());
  if (number != 20) hit.put(group, Speechtext(number > 20 ? "19" : "20") + year);
}

}  // namespace

Speechtext complete_month_years(const normalizer_general& language, Speechtext text) {
  // The patterns take any word, and the key check narrows it to months. The second one needs a
  // range that already has its "to" as a word.
  static constexpr Rule rules[] = {
      visit(R"(([{L}]+) ('[0-9][0-9])(?!([\.,-]\d|[{L}0-9-]+)))", [](Hit& hit) { complete_year(hit, 2); })
          .if_key("monthDict", 1),
      visit(
          R"(([{L}]+),? ?([1-9]|[12][0-9]|3[01]) {W:to} ([1-9]|[12][0-9]|3[01]),? ?('[0-9][0-9])(?!([\.,-]\d|[{L}0-9-]+)))",
          [](Hit& hit) { complete_year(hit, 4); })
          .if_key("monthDict", 1),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
