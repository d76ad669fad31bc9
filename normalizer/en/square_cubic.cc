#include "normalizer/en/normalizer_en.h"

namespace vxtts {
namespace {

// A plain 2 or 3 behind other units is a number of its own.
bool is_length(const Hit& hit) {
  return hit.value("abrWM", 2).text().find("meter") != std::string::npos;
}

}  // namespace

Speechtext normalizer_en::expand_square_cubic(Speechtext text) const {
  static constexpr Rule rules[] = {
      // "sq. ft"
      group1(R"((?<![{L}-\.0-9:])([Ss]q\.?) (?:{K:abrWM}|{V:abrWM})(?!\d))", "square"),
      group1(R"((?<![{L}-\.0-9:])([Cc]u\.?) (?:{K:abrWM}|{V:abrWM})(?!\d))", "cubic"),

      // "5 ft²", "10 m2"
      groups(R"((?<![{L}-\.:]) ?(({K:abrWM})²)(?![{L}\d]))", {1, R"( square {abrWM:\2})"}),
      groups(R"((?<![{L}-\.:]) ?(({K:abrWM})2)(?![{L}\d]))", {1, R"( square {abrWM:\2})"}).when(is_length),
      groups(R"((?<![{L}-\.:]) ?(({K:abrWM})³)(?![{L}\d]))", {1, R"( cubic {abrWM:\2})"}),
      groups(R"((?<![{L}-\.:]) ?(({K:abrWM})3)(?![{L}\d]))", {1, R"( cubic {abrWM:\2})"}).when(is_length),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
