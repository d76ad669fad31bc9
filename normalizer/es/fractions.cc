/*
 * Finds fractions in Spanish text and reads them. normalize_fractions tells fractions from pairs
 * such as "50/50" and passes each fraction alone to say_fraction. Halves and thirds have fixed
 * words there; read_other_fraction takes the rest and either builds a word in "avos" or leaves a
 * tagged number for the ordinal step.
 */
#include "normalizer/common/fractions.h"

#include "normalizer/common/number_words.h"
#include "normalizer/es/normalizer_es.h"
#include "util/speechtext_edit.h"

namespace vxtts {
namespace {

void read_fraction(Hit& hit) {
  hit.put(1, hit.in<normalizer_es>().say_fraction(hit.speech(1)));
}

// The denominator must be the group right behind the numerator: 3 and 4 in "2 3/4", but 2 and 3 in
// "3/4".
template <int numerator>
bool is_fraction(const Hit& hit) {
  return is_spoken_fraction(hit, numerator, numerator + 1, "^([5-9]|[1-9][0-9][0-9]?|10{1,6})$", "^[2-4]$");
}

// "doceavos", "treintavos", "veintiunavos"
Speechtext read_parts(const Hit& hit, int denominator, bool is_one) {
  // The accent goes because the stress moves to the ending: "veintitrés" gives "veintitresavos". A
  // final "a", or the "o" of "uno", is dropped before "avos", so "treinta" gives "treintavos".
  static constexpr Rule rules[] = {whole("é", "e"), whole("ó", "o"), whole("(?:(?<=un)o|a)$", "")};
  const std::string words = read_number(hit.in<normalizer_es>(), hit.text(denominator));
  return hit.in().run<rules>(Speechtext(words, hit[denominator])) + (is_one ? "avo" : "avos");
}

// Later steps read the ordinals.
void read_other_fraction(Hit& hit) {
  const bool is_one = hit.text(1) == "1";
  if (is_one) hit.put(1, "un");
  hit.put(2, " ");
  // Denominators from 4 to 9 and powers of ten are spoken as ordinals. "3/4" becomes "3 4" with
  // the 4 tagged as a plural ordinal, while "3/12" becomes "3 doceavos" and "1/12" "un doceavo".
  if (hit.has(3, "^([4-9]|100{0,10})$")) {
    hit.tag(3, is_one ? "tavriltags:RO,SIN" : "tavriltags:RO,PLU", true);
  } else {
    hit.put(3, setrole("(.+)", read_parts(hit, 3, is_one), "tavriltags:RG,RO", true));
  }
}

}  // namespace

// The "y" of a mixed number must be in place before "1/2" is read: "2 1/2" becomes "2 y 1/2" and
// then "2 y medio", while a bare "1/2" becomes "un medio".
Speechtext normalizer_es::say_fraction(Speechtext fraction) const {
  static constexpr Rule rules[] = {
      define("ALONE", "(?<![{L}0-9'/_-])"),
      define("END", "(?![{L}0-9/:-])"),
      group1(R"({ALONE}\d+( )\d+/\d+{END})", " y "),
      group1(R"({ALONE}\d+(/1){END})", ""),
      group1("{ALONE}y (1/2){END}", "medio"),
      whole("{ALONE}1/2{END}", "un medio"),
      whole("{ALONE}1/3{END}", "un tercio"),
      group1(R"({ALONE}\d+(/2){END})", " medios"),
      group1(R"({ALONE}\d+(/3){END})", " tercios"),
      visit(R"({ALONE}(\d+)(/)(\d+){END})", read_other_fraction),
  };
  return run<rules>(std::move(fraction));
}

// The mixed number is tried first, or the "3/4" in "2 3/4" would be read on its own. Pairs must
// lose their slash before the last fraction rule sees them.
Speechtext normalizer_es::normalize_fractions(Speechtext text) const {
  static constexpr Rule rules[] = {
      // "2 3/4", "50/50", "3/4"
      visit(R"((?<!\d[\.,=\:-])\b(([\d]+) ([\d]+)/([\d]+))\b(?![\.,=\:-]\d))", read_fraction)
          .when(is_fraction<3>),
      groups(R"((?<![0-9][\.,=:/-]|[0-9\.,=:/-])(([1-9]\d)/([1-9]\d?))(?![\.,=:/-][0-9]|[0-9]))",
             {1, R"(\2 \3)"})
          .when([](const Hit& hit) { return is_pair(hit, 1, 2, 3); }),
      visit(R"((?<!\d[\.,=\:-])\b((\d+)/(\d+))\b(?![\.,=\:-]\d))", read_fraction).when(is_fraction<2>),
      group1(R"((?<![{L}0-9,\:\./-])(00)(?!([{L}0-9\:/,-]|\.[0-9])))", "cero cero"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
