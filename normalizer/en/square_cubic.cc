#include "normalizer/common/units.h"

#include "normalizer/en/normalizer_en.h"

namespace vxtts {
namespace {

bool is_area(const Hit& hit) {
  return is_length(hit, 2);
}

}  // namespace

Speechtext normalizer_en::expand_square_cubic(Speechtext text) const {
  static constexpr Rule rules[] = {
      // "sq. ft"
      group1(R"((?<![{L}-\.0-9:])([Ss]q\.?) (?:{K:abrWM}|{V:abrWM})(?!\d))", "square"),
      group1(R"((?<![{L}-\.0-9:])([Cc]u\.?) (?:{K:abrWM}|{V:abrWM})(?!\d))", "cubic"),

      // "5 ft²", "10 m2"
      groups(R"((?<![{L}-\.:]) ?(({K:abrWM})²)(?![{L}\d]))", {1, R"( square {abrWM:\2})"}),
      groups(R"((?<![{L}-\.:]) ?(({K:abrWM})2)(?![{L}\d]))", {1, R"( square {abrWM:\2})"}).when(is_area),
      groups(R"((?<![{L}-\.:]) ?(({K:abrWM})³)(?![{L}\d]))", {1, R"( cubic {abrWM:\2})"}),
      groups(R"((?<![{L}-\.:]) ?(({K:abrWM})3)(?![{L}\d]))", {1, R"( cubic {abrWM:\2})"}).when(is_area),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
