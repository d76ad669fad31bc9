/*
 * Reads fractions, with or without a whole number before them, and pairs of numbers that merely
 * look like fractions. The tests on the hits choose between these readings, and the language
 * supplies the words through say_fraction.
 */
#include "normalizer/common/fractions.h"

#include "normalizer/scandinavian/normalizer_scandinavian.h"

namespace vxtts {
namespace {

bool is_fraction(const Hit& hit, int numerator, int denominator) {
  return is_spoken_fraction(hit, numerator, denominator, "^([4-9]|10)$", "^[23]$");
}

// Group 1 holds the whole match, so for "2 3/4" the whole number goes to say_fraction along with
// the fraction.
void read_fraction(Hit& hit) {
  hit.put(1, hit.in<normalizer_scandinavian>().say_fraction(hit.speech(1)));
}

}  // namespace

Speechtext normalizer_scandinavian::normalize_fractions(Speechtext text) const {
  // The mixed form comes first, or "3/4" would be read apart from its 2. Pairs come before plain
  // fractions, since their pattern also fits the last fraction rule; a pair loses its slash and
  // stays two numbers.
  static constexpr Rule rules[] = {
      define("TWO_ZEROS", ""),
      visit(R"((?<![0-9][\.,:-]|[0-9\.,:-])(([\d]+) ([\d]+)/([\d]+))(?![\.,:-][0-9]|[0-9]))", read_fraction)
          .when([](const Hit& hit) { return is_fraction(hit, 3, 4); }),
      groups(R"((?<![0-9][\.,=:/-]|[0-9\.,=:/-])(([1-9]\d)/([1-9]\d?))(?![\.,=:/-][0-9]|[0-9]))",
             {1, R"(\2 \3)"})
          .when([](const Hit& hit) { return is_pair(hit, 1, 2, 3); }),
      visit(R"((?<![0-9][\.,:-]|[0-9\.,:-])((\d+)/(\d+))(?![\.,:-][0-9]|[0-9]))", read_fraction)
          .when([](const Hit& hit) { return is_fraction(hit, 2, 3); }),
      group1(R"((?<![{L}0-9,\:\./-])(00)(?!([{L}0-9\:/,-]|\.[0-9])))", "{TWO_ZEROS}"),
  };
  return run<rules>(std::move(text), words().others);
}

}  // namespace vxtts
