#include "normalizer/en/dates.h"

namespace vxtts {

Speechtext read_feet_and_inches(const LanguageRules& language, Speechtext text) {
  static constexpr Rule rules[] = {
      // 40°26'46"N, 40°26.5'
      whole(R"~(\b(\d+ *° *\d+)'(\d+)"([NW])\b)~", R"(\1 \2 \3)"),
      whole(R"(\b(\d+ *° *\d+(\.\d+)?)'(?<![{L}0-9]))", R"(\1)"),

      // 5'11", 5'11
      whole(R"~((?<![{L}0-9\.\:,-])([1-9]\d*)' ?(\d+( (\d+/\d+|[¼-¾]))?)"(?=[\s\n,\.\:\)]|\z))~",
            R"(\1 feet and \2 inches)"),
      whole(R"((?<![\.\:\-])\b([1-9]\d*)' ?\.?(\d+)\b(?!\.\d))", R"(\1 foot \2)"),

      // A mark behind a number is a unit when the others of its line make a quotation without it, or when it
      // is the first.
      whole(R"~((\d+)"(?![{L}0-9])([^"\n]*(?<![\s\n^])"[^"\n]*\n))~", R"(\1 inches \2)"),
      whole(R"~(((\n|^)[^"\n]*(?<![{L}0-9"'])\d+)"(?![{L}0-9]))~", R"(\1 inches)"),
      whole(R"(((\n|^)[^'\n]*(?<![{L}0-9'"])\d+)'(?![{L}0-9]))", R"(\1 feet)"),

      whole(R"~((?<!["'])([{L}0-9]+)"([{L}0-9]+)(?=[\s\.,\:\n\)]|\z))~", R"(\1 \2)"),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts
