#include "normalizer/common/units.h"
#include "normalizer/sv/normalizer_sv.h"
#include "util/speechtext_edit.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// "5 000" is a quantity, never a year. The comma of "5,500" is a decimal one.
void join_quantity(Hit& hit) {
  static constexpr Rule dots[] = {whole(R"([ \.])", "")};
  static constexpr Rule commas[] = {whole(",", "")};
  Speechtext number = hit.speech(1);
  if (hit.has(1, R"([\. ])")) {
    number = hit.in().run<dots>(std::move(number));
  } else if (has_suffix(number.text(), ",000")) {
    number = hit.in().run<commas>(std::move(number));
  }
  hit.put(1, setrole("(.+)", number, "tavriltags:RG", false));
}

bool is_quantity(const Hit& hit) {
  return is_counted(
      hit, 2,
      R"(\b(?i)(stycken|miljon|miljoner|biljon|biljoner|triljon|triljoner|miljard|miljarder|kubik|kvadrat)\b)");
}

}  // namespace

Speechtext normalizer_sv::remove_digit_group_separators(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("ALONE", R"((?<![0-9,:\.\/-]|[0-9][ ,:\.\/-]))"),
      define("HEAD", "([1-9][0-9]?[0-9]?)"),

      // Numbers of five, four and three groups. "1.000.000-tal" loses its hyphen.
      whole(R"({ALONE}{HEAD}([,\. ])(\d{3})\2(\d{3})\2(\d{3})\2(\d{3})(?!([\. ]\d|[0-9\/-])))",
            R"(\1\3\4\5\6)"),
      whole(R"({ALONE}{HEAD}([,\. ])(\d{3})\2(\d{3})\2(\d{3})\2(\d{3})-(?=[{l}]))", R"(\1\3\4\5\6 )"),
      whole(R"({ALONE}{HEAD}([,\. ])(\d{3})\2(\d{3})\2(\d{3})(?!([\. ]\d|[0-9\/-])))", R"(\1\3\4\5)"),
      whole(R"({ALONE}{HEAD}([,\. ])(\d{3})\2(\d{3})\2(\d{3})-(?=[{l}]))", R"(\1\3\4\5 )"),
      whole(R"({ALONE}{HEAD}([,\. ])(\d{3})\2(\d{3})(?!([\. ]\d|[0-9\/-])))", R"(\1\3\4)"),
      whole(R"({ALONE}{HEAD}([,\. ])(\d{3})\2(\d{3})-(?=[{l}]))", R"(\1\3\4 )"),

      // "5.000-6.000 personer", "5-6.000 personer"
      define("END", R"((?=( [{L}]|\.\n|\n$)))"),
      whole(R"(([{L}] |\n|^){HEAD}([\. ])(\d{3})-{HEAD}\3(\d{3}){END})", R"(\1\2\4 till \5\6)"),
      whole(R"(([{L}] |\n|^){HEAD}-{HEAD}([\. ])(\d{3}){END})", R"(\1\2 till \3\5)"),

      // "5 000"; "1990 kronor" is no year either.
      visit(R"((?<![0-9,:\.\/])([1-9][,\. ]\d{3})(?!([, ]\d|[{L}0-9\/])))", join_quantity),
      visit(R"((?<![0-9,:\.\/])([1-9][,\. ]\d{3})-(?=[{l}]|[0-9]))", join_quantity),
      visit(R"((?<![{L}0-9,\.-])([1-9]\d{3}) ([{L}]+)(?![{L}0-9]))",
            [](Hit& hit) { hit.tag(1, "tavriltags:RG"); })
          .when(is_quantity),

      // "25 000", "25,000"
      group1(R"({ALONE}[1-9][0-9]?[0-9]?(,)000(?!([\. ]\d|[0-9\/%-])))", ""),
      whole(R"({ALONE}{HEAD}(,)(000)-(?=[{l}]))", R"(\1\3 )"),
      whole(R"({ALONE}{HEAD}([\. ])(\d{3})(?!([\. ]\d|[0-9\/%-])))", R"(\1\3)"),
      whole(R"({ALONE}{HEAD}([\. ])(\d{3})-(?=[{l}]))", R"(\1\3 )"),

      // "25.000-30.000 kronor"
      define("CURRENCY", "({V:currDict})(?![{L}0-9])"),
      whole(R"({ALONE}{HEAD}([\. ])(\d{3})-{HEAD}([\. ])(\d{3}) {CURRENCY})", R"(\1\3 till \4\6 \7)"),
      whole(R"({ALONE}{HEAD}([\. ])(\d{3})-([1-9][0-9]{0,11}) {CURRENCY})", R"(\1\3 till \4 \5)"),
      whole(R"({ALONE}([1-9][0-9]{0,11})-{HEAD}([\. ])(\d{3}) {CURRENCY})", R"(\1 till \2\4 \5)"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
