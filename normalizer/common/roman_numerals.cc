/*
 * Tests the letters of a Roman numeral against patterns and converts it to a number or an ordinal.
 * The conversions do not call the tests, so a caller that needs them has to ask first.
 */
#include "normalizer/common/roman_numerals.h"

namespace vxtts {
namespace {

// \2 means the letter in the inner brackets. A pattern built around this one must not put a
// capturing group in front, which is why is_malformed_numeral uses (?: ).
const std::string malformed =
    R"((([IXCM])\2{3,})|[^IVXLCDM]|([IL][LCDM])|([XD][DM])|(V[VXLCDM])|(IX[VXLC])|(VI[VX])|(XC[LCDM])|(LX[LC])|((CM|DC)[DM])|(I[VX]I)|(X[CL]X)|(C[DM]C)|(I{2,}[VX])|(X{2,}[CL])|(C{2,}[DM])|[IV][XLCDM][IV]|[IVX][LCDM][IVX]|[IVXL][CDM][IVXL]|[IVXLC][DM][IVXLC]|[IVXLCD]M[IVXLCD])";

}  // namespace

bool is_initials(const Hit& hit, int numeral) {
  return hit.has(numeral, "^(?:[IXVDCLM]|[XVLCDM][XVLCDM])$");
}

bool is_malformed_numeral(const Hit& hit, int numeral) {
  static const std::string whole = "^(?:" + malformed + ")$";
  return hit.has(numeral, whole);
}

bool has_malformed_numeral(const Hit& hit, int numeral) {
  // "XLIX" is found by its part "XLI", though no alternative covers all of it.
  return hit.has(numeral, malformed);
}

Speechtext numeral_value(const Hit& hit, int numeral) {
  return hit.in<normalizer_general>().roman_to_number(hit.speech(numeral));
}

Speechtext numeral_ordinal(const Hit& hit, int numeral) {
  return hit.in().mark_ordinal(numeral_value(hit, numeral));
}

}  // namespace vxtts
