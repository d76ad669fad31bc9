/*
 * Rewrites Italian shorthand for durations, clock times and the elided article in one list of
 * rules, each working on what the one before has left. Durations in days become words, while
 * "10h30" becomes "10:30", the form normalize_times reads.
 */
#include "normalizer/it/normalizer_it.h"

namespace vxtts {

Speechtext normalizer_it::expand_special_abbreviations(Speechtext text) const {
  // Longer durations come first, or the rule for days and hours would take the start of "1d 2h 3m
  // 4s" and strand the rest. "l' 8" must lose its blank before the SPLITPREFIX rule, which wants a
  // digit right after the apostrophe. The last rule turns "delLa" into "della".
  static constexpr Rule rules[] = {
      // "libro(s)", "M/S Costa"
      whole(R"((?<![{L}0-9\.-])([{L}]+)\((s)\)(?![{L}0-9]))", R"(\1\2)"),
      group1(R"((?<![{L}\.,])([Mm]/[Ss]) [{U}][{l}0-9]+(?![{L}]))", "MS"),

      // "2h30'", "1d 2h 3m 4s", "10h30", "10.30 ore"
      group1(R"((?<![{L}0-9\.\:,-])\d+(?: [Hh] |[Hh])\d+([’'])(?!([\.,-:]\d|[{L}0-9-:])))", " minuti"),
      whole(R"((?<![{L}0-9\.\:,-])(\d+)d *(\d+)h *(\d+)(?:[Mm]n?|MN) *(\d+)s(?!([\.,-:]\d|[{L}0-9-:])))",
            R"(\1 giorni \2 ore \3 minuti e \4 secondi)"),
      whole(R"((?<![{L}0-9\.\:,-])(\d+)d *(\d+)h *(\d+)(?:[Mm]n?|MN)(?!([\.,-:]\d|[{L}0-9-:])))",
            R"(\1 giorni \2 ore e \3 minuti)"),
      whole(R"((?<![{L}0-9\.\:,-])(\d+)d *(\d+)h(?!([\.,-:]\d|[{L}0-9-:])))", R"(\1 giorni e \2 ore)"),
      group1(R"((?<![{L}0-9\.\:,-])\d\d?([Hh] *)\d\d?(?!([\.,-:]\d|[{L}0-9-:])))", ":"),
      group1(
          R"((?<![{L}0-9\.\:,-])\d\d?(\.)\d\d? *(?i)(?:or[ae]|am|pm|della (?:mattina|pomeriggio|notte))(?!([\.,-:]\d|[{L}0-9-:])))",
          ":"),

      // "l' 8 marzo": the article joins the number's word later.
      group1(R"((?<![{L}0-9/\.,\:-])(?i)l'( )[0-9])", ""),
      tag(R"((?<![{L}0-9/\.,\:-])(?i)(l)'[0-9])", "tavriltags:SPLITPREFIX"),
      group1("[{l}]{3}([L])[ae](?![{L}0-9])", "l"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
