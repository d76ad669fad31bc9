#include "normalizer/common/units.h"
#include "normalizer/de/inflection.h"
#include "normalizer/de/normalizer_de.h"
#include "util/speechtext_edit.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// "5.000" is a quantity, never a year. The comma of "5,500" is a decimal one.
void join_quantity(Hit& hit) {
  static constexpr Rule separators[] = {whole(R"([ \.'])", "")};
  static constexpr Rule zeros[] = {whole(",(?=000$)", "")};
  const Speechtext number = hit.in().run<zeros>(hit.in().run<separators>(hit.speech(1)));
  hit.put(1, setrole("(.+)", number, "tavriltags:RG", false));
}

// "1990 Euro"
bool is_quantity(const Hit& hit) {
  return is_counted(hit, 2, R"(\b(?i)(Millionen|Billionen|Billiarden|Trillionen|Milliarden)\b)");
}

// "1990 Menschen"
bool is_before_plural(const Hit& hit) {
  const std::string stem = german_noun_stem(hit.in(), hit.speech(2)).text();
  if (stem.empty()) return false;
  const std::string tags = hit.in().main_tags(stem);
  const bool is_plural_only =
      tags.find("/PLU/") != std::string::npos && tags.find("/SIN/") == std::string::npos;
  return is_plural_only || has_suffix(hit.text(2), "en") || has_suffix(hit.text(2), "er");
}

}  // namespace

Speechtext normalizer_de::remove_digit_group_separators(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("ALONE", R"((?<![0-9,:\.\/-]|[0-9][ ,:\.\/-]))"),
      define("HEAD", "([1-9][0-9]?[0-9]?)"),
      define("SEPARATOR", R"(([\'\. ]))"),
      define("NO_MORE", R"((?!([\'\. ]\d|[0-9\/-])))"),

      // Numbers of five, four and three groups. "1.000.000-fach" loses its hyphen.
      whole(R"({ALONE}{HEAD}{SEPARATOR}(\d{3})\2(\d{3})\2(\d{3})\2(\d{3}){NO_MORE})", R"(\1\3\4\5\6)"),
      whole(R"({ALONE}{HEAD}{SEPARATOR}(\d{3})\2(\d{3})\2(\d{3})\2(\d{3})-(?=[{l}]))", R"(\1\3\4\5\6 )"),
      whole(R"({ALONE}{HEAD}{SEPARATOR}(\d{3})\2(\d{3})\2(\d{3}){NO_MORE})", R"(\1\3\4\5)"),
      whole(R"({ALONE}{HEAD}{SEPARATOR}(\d{3})\2(\d{3})\2(\d{3})-(?=[{l}]))", R"(\1\3\4\5 )"),
      whole(R"({ALONE}{HEAD}{SEPARATOR}(\d{3})\2(\d{3}){NO_MORE})", R"(\1\3\4)"),
      whole(R"({ALONE}{HEAD}{SEPARATOR}(\d{3})\2(\d{3})-(?=[{l}]))", R"(\1\3\4 )"),

      // "5.000-6.000 Menschen", "5-6.000 Menschen"
      define("END", R"((?=( [{L}]|\.\n|\n$)))"),
      whole(R"(([{L}] |\n|^){HEAD}{SEPARATOR}(\d{3})-{HEAD}\3(\d{3}){END})", R"(\1\2\4 bis \5\6)"),
      whole(R"(([{L}] |\n|^){HEAD}-{HEAD}{SEPARATOR}(\d{3}){END})", R"(\1\2 bis \3\5)"),

      // "5 000"; "1990 Euro" is no year either, but "Mai 1.990" is one.
      visit(R"((?<![0-9,:\.\/])([1-9][,\.\' ]\d{3})(?!([, ]\d|[{L}0-9\/])))", join_quantity),
      visit(R"((?<![0-9,:\.\/])([1-9][,\.\' ]\d{3})-(?=[{l}]|[0-9]))", join_quantity),
      visit(R"((?<![{L}0-9,\.-])([1-9]\d{3}) ([{L}]+)(?![{L}0-9]))",
            [](Hit& hit) { hit.tag(1, "tavriltags:RG"); })
          .when(is_quantity),
      visit(R"((?<![{L}0-9,\.-])([1-9]\d{3}) ([{U}][{L}]+)(?![{L}0-9]))",
            [](Hit& hit) { hit.tag(1, "tavriltags:RG"); })
          .when(is_before_plural),
      visit(
          R"((?<![{L}0-9,\.-])([Jj]anuar|[Ff]ebruar|[Mm]ärz|[Aa]pril|[Mm]ai|[Jj]uni|[Jj]uli|[Aa]ugust|[Ss]eptember|[Oo]ktober|[Nn]ovember|[Dd]ezember|[Jj]ahr) (1[1-9][0-9]{2})(?![{L}0-9]))",
          [](Hit& hit) { hit.tag(2, "tavriltags:year", true); })
          .when([](const Hit& hit) { return hit.has_role(2, "tavriltags:RG"); }),

      // "25,000", "25.000"
      whole(R"({ALONE}{HEAD},(000)(?!([\. ]\d|[0-9\/-])))", R"(\1\2)"),
      whole("{ALONE}{HEAD},(000)-(?=[{l}])", R"(\1\2 )"),
      whole(R"({ALONE}{HEAD}{SEPARATOR}(\d{3}){NO_MORE})", R"(\1\3)"),
      whole(R"({ALONE}{HEAD}{SEPARATOR}(\d{3})-(?=[{l}]))", R"(\1\3 )"),

      // "25.000-30.000 Euro", "25.000er"
      define("CURRENCY", "({V:currDict})(?![{L}0-9])"),
      whole(R"({ALONE}{HEAD}{SEPARATOR}(\d{3})-{HEAD}{SEPARATOR}(\d{3}) {CURRENCY})", R"(\1\3 bis \4\6 \7)"),
      whole(R"({ALONE}{HEAD}{SEPARATOR}(\d{3})-([1-9][0-9]{0,11}) {CURRENCY})", R"(\1\3 bis \4 \5)"),
      whole(R"({ALONE}([1-9][0-9]{0,11})-{HEAD}{SEPARATOR}(\d{3}) {CURRENCY})", R"(\1 bis \2\4 \5)"),
      whole(R"({ALONE}{HEAD}{SEPARATOR}(\d{3})(er?)(?![{L}0-9-]))", R"(\1\3\4)"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
