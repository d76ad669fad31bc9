/*
 * Reads postcodes digit by digit when a capitalized place name stands behind them, with or without
 * letters and a hyphen in front.
 */
#include "normalizer/scandinavian/normalizer_scandinavian.h"

namespace vxtts {

Speechtext normalizer_scandinavian::normalize_addresses(Speechtext text) const {
  // The last row drops the comma doubled by "\1,": "Storgatan 5, 123 45 Lund" becomes "Storgatan
  // 5, 1 2 3 4 5 Lund".
  static constexpr Rule rules[] = {
      define("SLASH", ""),

      // "Storgatan 5, S-123 45 Lund", "Storgatan 5, 123 45 Lund"
      whole("([{U}][{l}]+( [0-9]+)?[,:]?) ([A-ZÅÄÖ][A-ZÅÄÖ]?)-([0-9])([0-9])([0-9]) ?([0-9])([0-9])([,:]? "
            "[{U}][{l}]+)",
            R"(\1, \3 {SLASH} \4 \5 \6, \7 \8,\9)"),
      whole(
          R"((?<![{L}0-9\.,-])([A-ZÅÄÖ][A-ZÅÄÖ]?)-([0-9])([0-9])([0-9]) ?([0-9])([0-9])([,:]? [{U}][{l}]+))",
          R"(\1 {SLASH} \2 \3 \4, \5 \6, \7)"),
      whole("([{U}][{l}]+( [0-9]+)?[,:]?) ([0-9])([0-9])([0-9]) ?([0-9])([0-9])([,:]? [{U}][{l}]+)",
            R"(\1, \3 \4 \5 \6 \7\8)"),
      group1(",(,+)", ""),
  };
  return run<rules>(std::move(text), words().others);
}

}  // namespace vxtts
