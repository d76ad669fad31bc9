/*
 * Decides whether a hyphen between two numbers or amounts means "to". Quantities with units come
 * first, then plain numbers, then amounts with the same currency sign.
 */
#include "normalizer/pass/stages.h"
#include "util/stringutil.h"

namespace vxtts::pass {
namespace {

void read_range(Hit& hit) {
  const double from = to_float(hit[2]);
  const double to = to_float(hit[4]);
  // A range must rise, and its first number can't start with a zero and another digit: "10-5" and
  // "030-1234" stay as they are.
  if (to <= from || hit.has(2, R"(^0\d{1,15})")) return;
  // "555-1234" are two numbers.
  const bool are_two = to > 2 && to > 2 * from && hit.has(2, R"(^\d{3,15})");
  // "100-150" gets "to", because 150 isn't more than twice 100.
  hit.put(1, are_two ? R"(\2 \4)" : R"(\2 {W:to} \4)");
}

void read_amount_range(Hit& hit) {
  const int from = to_int(hit[4]);
  const int to = to_int(hit[7]);
  const double exact_from = to_float(hit[4]);
  const double exact_to = to_float(hit[7]);
  // The amounts are left alone only if neither the whole nor the exact values rise.
  if (to <= from && exact_to <= exact_from) return;
  // "$50-$200" becomes two amounts, but "$5-$20" stays a range, as 20 has just two digits.
  // Doubling in 64 bits keeps a large int from overflowing.
  const bool are_two = hit[7].length() > 2 && (to > 2 * int64_t{from} || exact_to > 2 * exact_from);
  hit.put(1, are_two ? R"(\2 \6)" : R"(\2 {W:to} \6)");
}

}  // namespace

Speechtext read_number_ranges(const normalizer_general& language, Speechtext text) {
  static constexpr Rule rules[] = {
      // "5 kg-10 kg"
      groups(
          R"((?<![{L}0-9:-])([0-9,\.]+) ?({K:abrNCS}|{V:abrNCS})( - |-)([0-9,\.]+) ?({K:abrNCS}|{V:abrNCS})(?![{L}0-9-]))",
          {3, " {W:to} "})
          .when([](const Hit& hit) { return to_float(hit[4]) > to_float(hit[1]); }),
      // "5-10", but not "5 - 10 = -5".
      visit(R"((?<![{L}0-9:-])(([0-9,\.]+)( - |-)([0-9,\.]+))(?!([{L}0-9-]|[ \.,/:-]\d| *= *-[0-9])))",
            read_range),
      // "$5-$10"
      visit(R"((?<![{L}0-9-])((([\$€£¥¢])([0-9,]+))( - |-)(\3([0-9,]+)))(?![{L}0-9-]))", read_amount_range),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
