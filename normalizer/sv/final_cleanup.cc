#include "normalizer/sv/normalizer_sv.h"

namespace vxtts {
namespace {

bool is_number_word(const Hit& hit, int group) {
  return hit.in().dict("numDict").contains_value(hit.text(group));
}
bool is_magnitude(const Hit& hit, int group) {
  return hit.has(group, "^(hundra|tusen|miljon(er)?|miljard(er)?|biljard(er)?|triljon(er)?)$");
}

bool are_number_words(const Hit& hit) {
  return (is_number_word(hit, 2) && (is_number_word(hit, 3) || is_magnitude(hit, 3))) ||
         (is_magnitude(hit, 2) && is_number_word(hit, 3));
}

bool is_neuter_noun(const Hit& hit) {
  return !hit.has(2, "^(punkt|komma)$") && !hit.in().is_function_word(hit.text(2)) &&
         hit.in().word_has_tag(hit.text(2), "NEU");
}

bool is_common_noun(const Hit& hit, int group) {
  return hit.in().word_has_tag(hit.text(group), "UTR");
}

}  // namespace

Speechtext normalizer_sv::final_cleanup(Speechtext text) const {
  static constexpr Rule rules[] = {
      // "tre:två", "tre hundrade"
      groups("(([{L}]+):([{L}]+))", {1, R"(\2 kolon \3)"}).when(are_number_words),
      group1(R"((?:ett|två|tre|fyra|fem|sex|sju|åtta|nio)( )(?:hundrade|tusende)\b)", ""),

      // "ett tredjedelar", "ett miljoner", "per kronor"
      groups(R"((?i)(?<!komma)(\A|\n| |^)(en|ett) [{L}]+del(ar)(?![{L}0-9]))", {2, "en"}, {3, ""}),
      groups(R"((?i)(?<!komma)(\A|\n| |^)(en|ett) ({K:cleanupDict})(?![{L}0-9]))", {2, "en"},
             {3, R"({cleanupDict:\3})"}),
      groups("(?<![{L}0-9])per ([{L}]*)({K:cleanupDict})(?![{L}0-9])", {2, R"({cleanupDict:\2})"}),

      // "en halv år"
      groups(R"((?i)(?<![{L}0-9,\.-])(en halv) ([{L}]+)(?![{L}0-9-]))", {1, "ett halvt"})
          .when(is_neuter_noun),

      // "ett komma fem kronor", "tjugoett tusen", "två komma ett kilometer"
      whole(R"((?<=)en (komma) ([{L}]+en)\b)", R"(en \1 \2)"),
      group1(R"(e(tt) komma [{L}]+en\b)", "n"),
      group1(
          "(?<=[{L}])e(tt) (?:tusen|miljon|miljoner|miljard|miljarder|biljard|biljarder|triljon)(?![{L}0-9])",
          "n"),
      groups(R"((ett) (komma) ([{L}]+) ([{L}]+)\b)", {1, "en"}).when([](const Hit& hit) {
        return is_common_noun(hit, 4);
      }),
      groups(R"(\bkomma e(tt) ([{L}]+)\b)", {1, "n"}).when([](const Hit& hit) {
        return is_common_noun(hit, 2) || hit.has(2, "^[a-z]*meter$");
      }),

      group1("(?<![{L}])(?i)den[:;]? (den)(?![{L}0-9])", ""),
      group1("(?<![{L}])(?i)en så kallad(e)(?![{L}0-9])", ""),
      group1("(?<![{L}])(?i)ett så kalla(de)(?![{L}0-9])", "t"),
      group1("(?<![{L}])(?i)annandag jul(i)(?![{L}0-9])", ""),
      group1("[{L}]( - )[{L}]", ", "),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
