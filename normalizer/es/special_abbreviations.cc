/*
 * Rewrites Spanish shorthand such as ordinal signs, durations, clock times and price ranges
 * through one ordered table of regex rules. Most rules replace a whole match or a single group by
 * fixed text. A pair of clock times needs a comparison, so runs_forward accepts or refuses it and
 * read_time_range rewrites it. What the table leaves goes to read_exponents.
 */
#include "normalizer/common/digits.h"
#include "normalizer/es/normalizer_es.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// Compares both times as minutes of the day: "10.30-11.45" gives 630 < 705 and passes, while equal
// times or "22.00-6.00" fail, and the range rule leaves them alone.
bool runs_forward(const Hit& hit) {
  return to_int(hit[2]) * 60 + to_int(hit[4]) < to_int(hit[6]) * 60 + to_int(hit[8]);
}

// A joiner without a hyphen, such as " y " or " o ", stays as written; "10.30-11.45" becomes
// "10:30 a 11:45".
void read_time_range(Hit& hit) {
  if (hit.text(5).find('-') != std::string_view::npos) hit.put(5, " a ");
  hit.put(3, ":");
  hit.put(7, ":");
}

}  // namespace

Speechtext normalizer_es::expand_special_abbreviations(Speechtext text) const {
  // The order matters. The degree sign becomes "º" first so that the ordinal rules see it, and
  // "1º-3º" is joined before the next rule puts a tag between number and ending. Durations with
  // more units come before shorter ones, since "2h 3m" also matches inside "1d 2h 3m". Price
  // ranges move the sign behind both amounts: "€10-20" becomes "10 a 20 €".
  static constexpr Rule rules[] = {
      // "1°", "casa(s)", "M/S Estrella"
      whole("(?<=[0-9])°(?![CF])", "º"),
      whole(R"((?<![{L}0-9\.-])([{L}]+)\((s)\)(?![{L}0-9]))", R"(\1\2)"),
      group1(R"((?<![{L}\.,])([Mm]/[Ss]) [{U}][{l}0-9]+(?![{L}]))", "MS"),

      // "10h30'", "1d 2h 3m 4s", "10h30", "9.15 de la mañana"
      group1(R"((?<![{L}0-9\.\:,-])\d+(?: [Hh] |[Hh])\d+([’'])(?!([\.,-:]\d|[{L}0-9-:])))", " minutos"),
      whole(R"((?<![{L}0-9\.\:,-])(\d+)d *(\d+)h *(\d+)(?:[Mm]n?|MN) *(\d+)s(?!([\.,-:]\d|[{L}0-9-:])))",
            R"(\1 días \2 horas \3 minutos y \4 segundos)"),
      whole(R"((?<![{L}0-9\.\:,-])(\d+)d *(\d+)h *(\d+)(?:[Mm]n?|MN)(?!([\.,-:]\d|[{L}0-9-:])))",
            R"(\1 días \2 horas y \3 minutos)"),
      whole(R"((?<![{L}0-9\.\:,-])(\d+)h *(\d+)(?:[Mm]n?|MN) *(\d+)s(?!([\.,-:]\d|[{L}0-9-:])))",
            R"(\1 horas \2 minutos y \3 segundos)"),
      whole(R"((?<![{L}0-9\.\:,-])(\d+)d *(\d+)h(?!([\.,-:]\d|[{L}0-9-:])))", R"(\1 días y \2 horas)"),
      whole(R"((?<![{L}0-9\.\:,-])(\d+)h *(\d+)(?:[Mm]n?|MN)(?!([\.,-:]\d|[{L}0-9-:])))",
            R"(\1 horas y \2 minutos)"),
      group1(R"((?<![{L}0-9\.\:,-])\d\d?([Hh] *)\d\d?(?!([\.,-:]\d|[{L}0-9-:])))", ":"),
      group1(
          R"((?<![{L}0-9\.\:,-])\d\d?(\.)\d\d? *(?i)(?:horas?|am|pm|de la (?:mañana|tarde|noche))(?!([\.,-:]\d|[{L}0-9-:])))",
          ":"),

      // "€10-20", "10-20€", "10.30-11.45", "lunes 10.30"
      whole(R"(({K:currDict})([0-9]+([0-9,\.]+)?)(-| a )([0-9]+([0-9,\.]+)?)\b)", R"(\2 a \5 \1)"),
      whole(R"(\b([0-9]+([0-9,\.]+)?)(-| a )([0-9]+([0-9,\.]+)?)({K:currDict}))", R"(\1 a \4 \6)"),
      visit(
          R"((?<![{L}0-9\$£€¥-])(([1-9]|0[1-9]|1[0-9]|2[0-4])([\.:])([0-5][0-9])(-| - | o | y | a )([1-9]|0[1-9]|1[0-9]|2[0-4])(\3)([0-5][0-9]))(?![{L}0-9\$£€¥-]))",
          read_time_range)
          .when(runs_forward),
      group1(
          R"((?<![{L}])(?:{K:dayDict}|{K:monthDict}) (?:[1-9]|0[1-9]|1[0-9]|2[0-4])(\.)[0-5][0-9](?![{L}0-9]))",
          ":"),

      // "1º-3º", "3er", "A4-cara", "CD:s", "3mil"
      group1(R"((?<![{L}])\d+\.?(?:[ºªoa]|er|os|as)( *- *)\d+\.?(?:[ºªoa]|er|os|as)(?![{L}0-9]))", " a "),
      group1(R"((?<![{L}])\d+(\.?)(?:[ºªoa]|er|os|as)(?![{L}0-9]))", " COLONTAGG "),
      group1(R"((?<![{L}])[{L}]+()\d{1,4}-[{l}]+(?![{L}0-9]))", " HYPHENSIGN "),
      groups("(?<![{L}0-9])([{L}0-9]+)(:)([{l}]+)(?![{L}0-9])", {2, " COLONTAGG "}).if_key("word ending", 3),
      groups("(?<![{L}0-9])([{U}]{2,})(:?)([{l}]+)(?![{L}0-9])", {2, " COLONTAGG "}).if_key("word ending", 3),
      group1("(?i)[0-9]()(?:cientos?|mil|millón|millones|billón|billones|trillón|trillones)", " "),
  };
  return read_exponents(*this, run<rules>(std::move(text)), " a la potencia ");
}

}  // namespace vxtts
