/*
 * Reads US addresses: state abbreviations, ZIP codes, party letters and abbreviated countries.
 * Streets and postcodes go through the shared step first, then the local table runs, and
 * shorten_united works on its result.
 */
#include "normalizer/en/addresses.h"
#include "normalizer/en/normalizer_en.h"

namespace vxtts {
namespace {

// "62701-1234" becomes "6 2 7 0 1, 1 2 3 4".
void read_zip_code(Hit& hit, int group) {
  // Each digit gets a space on both sides, which leaves doubled spaces, spaces at the ends and one
  // before the comma. The last three rules remove these, so they must stay behind the digit rule.
  static constexpr Rule rules[] = {
      whole("-", ", "), whole(R"((\d))", R"( \1 )"), whole("(^ +| +$)", ""), whole(" +,", ","),
      whole(" +", " "),
  };
  hit.put(group, hit.in().run<rules>(hit.speech(group)));
}

// The pattern alone would take any capitalised word before a state abbreviation, so the word must
// also pass as a name and carry the tag PM.
bool is_state(const Hit& hit) {
  return is_name(hit) && hit.in().word_has_tag(hit.text(1), "PM");
}

}  // namespace

Speechtext normalizer_en_us::normalize_addresses(Speechtext text) const {
  static constexpr Rule rules[] = {
      // "in CA 91601-2345", "91601 Burbank CA", "Austin, TX"
      visit(R"((?<![{L}])({K:stateabrDict})(,? )(\d\d\d\d\d(-\d\d\d\d)?)(?!(-\d|[{L}\d])))",
            [](Hit& hit) {
              // The digits are spelled out only if the state could be put in.
              if (hit.put(1, R"({stateabrDict:\1})")) read_zip_code(hit, 3);
            }),
      visit(R"((?<![{L}0-9\:\./-])([0-9]{5}) [{U}][{l}]+ ({K:stateabrDict})(?![{L}]))",
            [](Hit& hit) {
              read_zip_code(hit, 1);
              hit.put(2, R"({stateabrDict:\2})");
            }),
      groups(R"((?<![{L}0-9\:\./-])([{U}][{l}]+), ({K:stateabrDict})(?![{L}]))", {2, R"({stateabrDict:\2})"})
          .when(is_state),

      // "Smith (R)", "R-Texas"
      whole(R"((?<![{L}0-9\:\./-])([{U}][{l}]+) \(R\)(?![{L}0-9]))", R"(\1 (Republican))"),
      whole(R"((?<![{L}0-9\:\./-])([{U}][{l}]+) \(D\)(?![{L}0-9]))", R"(\1 (Democrat))"),
      whole(R"((?<![{L}0-9\:\./-])R-({V:stateabrDict})(?![{L}0-9]))", R"(Republican \1)"),
      whole(R"((?<![{L}0-9\:\./-])D-({V:stateabrDict})(?![{L}0-9]))", R"(Democrat \1)"),

      // "Lyon, Fr."
      groups(R"(([{U}][{l}]+, )({K:countrabrDict})(?=[,\.]))", {2, R"({countrabrDict:\2})"}),
  };
  text = read_streets_and_postcodes(*this, std::move(text));
  return shorten_united(*this, run<rules>(std::move(text)));
}

}  // namespace vxtts
