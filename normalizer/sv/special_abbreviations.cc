#include "normalizer/sv/abbreviations.h"
#include "normalizer/sv/normalizer_sv.h"

namespace vxtts {
namespace {

bool is_person(const Hit& hit) {
  return hit.in().is_proper_name(hit.text(2)) || hit.in().dict("titleDict").contains_value(hit.text(2)) ||
         hit.has(2, R"(^[{U}]\.[{U}])");
}

}  // namespace

Speechtext normalizer_sv::expand_special_abbreviations(Speechtext text) const {
  static constexpr Rule rules[] = {
      whole(R"((?<![{L}\.-])[Tt]el(?! [{U}]| aviv|[{L}0-9\.-]))", "Telefon"),
      // "from 15 maj", "tom fredag"
      group1(R"((?<![{L}\.-])(?i)(from\.?) (?:[0-9]+|{K:dayDict}|nu|den|att)(?![{L}0-9-]))", "från och med"),
      group1(R"((?<![{L}\.-])(?i)(tom\.?) (?:[0-9]+|{K:dayDict}|den|att)(?![{L}0-9-]))", "till och med"),
      group1(R"((?<![{L}\.-])([Ff]\.) (?:[123][0-9][0-9][0-9]|[0-9][0-9])(?![,\.][0-9]|[0-9]))", "född"),
      group1(R"((?<![{L}\.-])(fr\.)(?! [{U}][{l}0-9]|[{L}]))", "från"),

      // Laws: "3 kap. 2 §"
      define("NUMBERS", "(([0-9]+-)?[0-9]+(, [0-9]+)*( och [0-9]+)?)"),
      define("NO_NUMBER", R"((?!([ \.:-][0-9]|[{L}0-9])))"),
      whole(R"((?<![0-9-]){NUMBERS} kap\.?,? {NUMBERS} §§?{NO_NUMBER})", R"(kapitel \1 paragraf \5)"),
      whole(R"((?<![0-9-]){NUMBERS} kap\.?{NO_NUMBER})", R"(kapitel \1)"),
      whole(R"((?<![0-9-]){NUMBERS} §§?{NO_NUMBER})", R"(paragraf \1)"),
      whole(R"((?<![0-9-]){NUMBERS} mom\.{NO_NUMBER})", R"(moment \1)"),

      whole(R"((?<![{L}0-9\.-])([{L}]+)\((s)\)(?![{L}0-9]))", R"(\1\2)"),
      group1(R"((?<![{L}\.,])([Mm]/[Ss]) [{U}][{l}0-9]+(?![{L}]))", "MS"),

      // "leg.sjuksköterska", "inkl.moms", "org.nummer"
      group1(R"((?<![{L}\.-])[Ll]eg(\.)(?=[{L}]))", "itimerad "),
      group1(R"((?<![{L}\.-])[Ii]nkl(\.)(?=[{L}]))", "usive "),
      group1(R"((?<![{L}\.-])[Bb]itr(\.)(?= ?[{L}]))", "ädande "),
      group1(R"((?<![{L}\.-])[Oo]rg(\.)(?=[{L}]))", "anisations"),
      whole(R"((?<![{L}\.-])&( )Co(?![{L}]))", R"(och\1Company)"),
      group1(R"((?<![{L}\.-])(?i)kl\.()[0-9])", " "),

      // "el." is "eller"
      group1(R"~((?<![{L}\.-])[Ee]l(\.)[,;\)"]* [{l}]+\b)~", "ler"),
      groups(R"((?<![{L}\.-])([Ee]l\.)[,;]? +\b([{U}][{l}0-9]+|[{U}]\.[{U}])\b)", {1, "eller"})
          .when(is_person),
      group1(R"((?<![{L}\.-])[Ee]l(\.)(?:\.\n))", "ler").repeat(),
      group1(R"((?<![{L}])\b["'\(\{\[]+[Ee]l(\.))", "ler"),

      group1(
          R"((?<![{L}\.-])[Dd]iv(\.)[,;]? +(?:[XVI0-9]+|ett|två|tre|fyra|fem|sex|sju|åtta|nio|tio|elva|tolv|tretton|fjorton|femton|sexton)\b)",
          "ision"),
      group1("[0-9](:-)", " kronor"),
      // "F!" is a party.
      group1(R"((?<![{L}0-9-/\.,])F(!)(?= [{l}]))", "i"),
      group1(R"((?<![{L}0-9-/\.,])(?i)feministiskt initiativ[, (]+F(!)(?![{L}0-9]))", "i"),
  };
  return mark_number_forms(*this, run<rules>(std::move(text)));
}

}  // namespace vxtts
