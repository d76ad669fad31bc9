#include "normalizer/en/normalizer_en.h"
#include "util/speechtext_edit.h"

namespace vxtts {
namespace {

// "1,500" is a quantity, never a year.
void join_quantity(Hit& hit) {
  static constexpr Rule rules[] = {whole("([ ,])", "")};
  hit.put(1, setrole("(.+)", hit.in().run<rules>(hit.speech(1)), "tavriltags:RG", false));
}

}  // namespace

Speechtext normalizer_en::remove_digit_group_separators(Speechtext text) const {
  static constexpr Rule rules[] = {
      visit(R"((?<![0-9,:\.\/])([1-9][, ]\d{3}(?:(?:\.[0-9]+)?))(?!([\., ]\d|[{L}0-9\/])))", join_quantity),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
