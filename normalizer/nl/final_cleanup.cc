/*
 * Mends the Dutch text once numbers are words: endings are joined, singular and plural are
 * matched, doubled words are dropped, and some dashes and quotes are replaced.
 */
#include "normalizer/nl/normalizer_nl.h"

namespace vxtts {

Speechtext normalizer_nl::final_cleanup(Speechtext text) const {
  // The ADDCHAR rule must come first, since it turns "vierde ADDCHARn" into "vierden", the form
  // from which "een vierden" then loses its "n". The check for "komma" keeps the plural in "twee
  // komma een dagen", where "een" is just a decimal.
  static constexpr Rule rules[] = {
      // "drie vierde ADDCHARn", "vijf:honderd", "een vierden"
      group1("(?<=[{L}0-9])( ADDCHAR:?)(?=[{L}])", ""),
      define("TIMES", "honderd|duizend|miljoen|miljard|biljard|triljoen"),
      group1("(?<![{L}])(?:{V:numDict})(:)(?:{V:numDict}|{TIMES})(?![{L}])", " dubbelepunt "),
      group1("(?<![{L}])(?:{TIMES})(:)(?:{V:numDict})(?![{L}])", " dubbelepunt "),
      group1("(?i)(?<!komma)(?: |^)een (?:{V:ordinalDict})(n)(?![{L}0-9])", ""),

      // "een dagen", "per uren", "de de", "uur uur"
      groups("(?i)(?<!komma)( |^)een ({K:cleanupDict})(?![{L}0-9])", {2, R"({cleanupDict:\2})"}),
      groups("(?<![{L}0-9])per ([{L}]*)({K:cleanupDict})(?![{L}0-9])", {2, R"({cleanupDict:\2})"}),
      whole("(?<![{L}])(?i)(de[:;]? )(de)(?![{L}0-9])", R"(\1)"),
      whole("(?<![{L}])(?i)(uur[:;]?) (uur ?)(?![{L}0-9])", R"(\2)"),

      // "Utrecht - Breda", "'een paar woorden'"
      whole("(?<=[{L}]) - (?=[{L}])", ", "),
      whole("(?<![{L}])'([{L}0-9]{2,}[{L}0-9- ]*[{L}0-9])'(?![{L}0-9])", R"("\1")"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
