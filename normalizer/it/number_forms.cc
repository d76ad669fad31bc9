/*
 * Prepares Italian numbers for reading: ranges get their " a ", dots in times become colons, and
 * marker words set off the endings behind digits and capitals. The rules of apply_extra_rules
 * build on each other, and read_exponents works on what they leave. remove_digit_group_separators
 * joins digit groups first, then treats numbers with an ordinal ending by a rule of its own.
 */
#include "normalizer/common/digit_groups.h"
#include "normalizer/common/digits.h"
#include "normalizer/it/normalizer_it.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

bool runs_forward(const Hit& hit) {
  // Both times count in minutes: "9.30-10.45" compares 570 with 645 and passes, while equal times
  // and ranges past midnight fail.
  return to_int(hit[2]) * 60 + to_int(hit[4]) < to_int(hit[6]) * 60 + to_int(hit[8]);
}

void read_time_range(Hit& hit) {
  // Only a hyphen is replaced; " o ", " e " and " a " stay as written.
  if (hit.text(5).find('-') != std::string_view::npos) hit.put(5, " a ");
  hit.put(3, ":");
  hit.put(7, ":");
}

}  // namespace

// Ranges, and endings behind numbers and abbreviations.
Speechtext normalizer_it::apply_extra_rules(Speechtext text) const {
  // A currency sign moves behind its range: "€10-20" becomes "10 a 20 €". The rules for "º" and
  // "ª" look behind for the marker and its blank, so they must follow the rule that sets it: "1º"
  // passes through "1 COLONTAGG º" to "1 COLONTAGG o".
  static constexpr Rule rules[] = {
      whole(" +", " "),

      // "€10-20", "10-20€", "10.000", "9.30-10.45", "lunedì 9.30"
      whole(R"(({K:currDict})([0-9]+([0-9,\.]+)?)(-| a )([0-9]+([0-9,\.]+)?)\b)", R"(\2 a \5 \1)"),
      whole(R"(\b([0-9]+([0-9,\.]+)?)(-| a )([0-9]+([0-9,\.]+)?)({K:currDict}))", R"(\1 a \4 \6)"),
      whole(R"((?<![0-9,:\.\/-]|[0-9][ ,:\.\/-])([1-9][0-9]?[0-9]?)([\. ])(\d{3})(?!([\. ]\d|[0-9\/%-])))",
            R"(\1\3)"),
      visit(
          R"((?<![{L}0-9\$£€¥-])(([1-9]|0[1-9]|1[0-9]|2[0-4])([\.:])([0-5][0-9])(-| - | o | e | a )([1-9]|0[1-9]|1[0-9]|2[0-4])(\3)([0-5][0-9]))(?![{L}0-9\$£€¥-]))",
          read_time_range)
          .when(runs_forward),
      group1(
          R"((?<![{L}])(?:{K:dayDict}|{K:monthDict}) (?:[1-9]|0[1-9]|1[0-9]|2[0-4])(\.)[0-5][0-9](?![{L}0-9]))",
          ":"),

      // "1º-3º", "2.a", "18enne", "MP3-player", "PC:s"
      group1(R"((?<![{L}])\d+[\.:]?(?:[ºªoa]|i|e)( *- *)\d+\.?(?:[ºªoa]|i|e)(?![{L}0-9]))", " a "),
      group1(R"((?<![{L}])\d+([\.:]?)(?:[ºªoa]|i|e)(?![{L}0-9]))", " COLONTAGG "),
      whole("(?<=COLONTAGG )º", "o"),
      whole("(?<=COLONTAGG )ª", "a"),
      group1(R"((?<![{L}])\d+([:-]?)(?:enne))", " ENNESPLITTAGG "),
      group1(R"((?<![{L}])[{L}]+()\d{1,4}-[{l}]+(?![{L}0-9]))", " HYPHENSIGN "),
      groups("(?<![{L}0-9])([{L}0-9]+)(:)([{l}]+)(?![{L}0-9])", {2, " COLONTAGG "}).if_key("word ending", 3),
      groups("(?<![{L}0-9])([{U}]{2,})(:?)([{l}]+)(?![{L}0-9])", {2, " COLONTAGG "}).if_key("word ending", 3),
      group1("(?i)[0-9]()(?:cento|mila|milione|milioni|bilione|bilioni|trilione|trilioni)", " "),
  };
  return read_exponents(*this, run<rules>(std::move(text)), " alla potenza di ");
}

Speechtext normalizer_it::remove_digit_group_separators(Speechtext text) const {
  constexpr GroupWords words{R"(\. )", " a ", R"(\b(?i)(milion[ei]|miliard[oi]|bilion[ei]|trilion[ei])\b)"};
  // "10.000º"
  static constexpr Rule rules[] = {
      group1(
          R"((?<![0-9,:\.\/-]|[0-9][ ,:\.\/-])[1-9][0-9]?[0-9]?([\. ])\d{3}\.?(?:[ºªoa]|i|e)(?![{L}0-9-]))",
          ""),
  };
  return run<rules>(join_digit_groups(*this, std::move(text), words));
}

}  // namespace vxtts
