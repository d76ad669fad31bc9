/*
 * Puts the word for "to" between two times or two years, and only a blank between the years of a
 * season. A pair of years that doesn't ascend is left as it was.
 */
#include "normalizer/pass/stages.h"
#include "util/stringutil.h"

namespace vxtts::pass {
namespace {

// For "1998/99": group 2 is the first year, 4 an apostrophe, 5 the second year, which may lack its century.
void read_years(Hit& hit, const char* joint) {
  // Years from 1101 to 2999 count; other four-digit numbers may be anything.
  const auto is_year = [](int number) { return number > 1100 && number < 3000; };
  const int from = to_int(hit[2]);
  const int to = to_int(hit[5]);
  if (!is_year(from)) return;

  Speechtext last = hit.speech(5);
  if (hit[5].length() == 2) {
    // The short year must be later within the same century: "1998/99" passes, while "1999/00" and
    // "1998/97" stay unchanged.
    if (to == 0 || from % 100 >= to) return;
    // Below ten, the zero and any apostrophe are dropped, so "2005-06" ends in "6". From ten on,
    // the apostrophe is kept.
    last = to < 10 ? last.substr(1) : hit.speech(4) + last;
  } else if (!is_year(to) || from >= to) {
    return;
  }
  hit.put(1, hit.speech(2) + *hit.fill(joint) + last);
}

}  // namespace

Speechtext read_time_ranges(const normalizer_general& language, Speechtext text) {
  // The second time must have minutes, so "9-10:30" is read as times but "9-10" isn't. The empty
  // group in the pattern for decades keeps the group numbers that read_years expects.
  static constexpr Rule rules[] = {
      whole(R"((?<![{L}0-9-])(\d{1,2}([\.:]\d\d)?)( - |-)(\d{1,2}[\.:]\d\d)(?![{L}0-9-]))",
            R"(\1 {W:to} \4)"),
      if_locale("^de_"),
      whole(R"((?<![{L}0-9-])(\d{1,2}([\.:]\d\d)? Uhr)( - |-)(\d{1,2}[\.:]\d\d)(?![{L}0-9-]))",
            R"(\1 {W:to} \4)"),
      end_if(),
      if_locale("^nl_"),
      whole(R"((?<![{L}0-9-])(\d{1,2}([\.:]\d\d)? uur)( - |-)(\d{1,2}[\.:]\d\d)(?![{L}0-9-]))",
            R"(\1 {W:to} \4)"),
      end_if(),

      // "1980s-1990s" becomes "1980 to 1990".
      visit(R"((?<![0-9]-|[0-9])((\d{4})s( - |-|/)()(\d{2}|\d{4})s)(?!-[0-9]|[0-9]))",
            [](Hit& hit) { read_years(hit, " {W:to} "); }),
      // "1998/99" becomes "1998 99", a season; "1998-99" becomes "1998 to 99".
      visit(R"((?<![0-9]-|[0-9])((\d{4})(/)('?)(\d{2}|\d{4})(?!-[0-9]|[0-9])))",
            [](Hit& hit) { read_years(hit, " "); }),
      visit(R"((?<![0-9]-|[0-9])((\d{4})( - |-)('?)(\d{2}|\d{4})(?!-[0-9]|[0-9])))",
            [](Hit& hit) { read_years(hit, " {W:to} "); }),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
