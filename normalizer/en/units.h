// What the steps for units have in common.
#pragma once

namespace vxtts::units_en {

inline constexpr char number_words[] =
    "zero|one|two|three|four|five|six|seven|eight|nine|ten|eleven|twelve|thirteen|fourteen|fifteen|sixteen|"
    "seventeen|eighteen|nineteen|twenty|thirty|forty|fifty|sixty|seventy|eighty|ninety|hundred|thousand|"
    "million|"
    "billion|trillion|square|cubic";

// "1h 30m" is no length. Longer durations are read as a whole later.
inline constexpr char minutes_after_hours[] =
    R"((?<![{L}0-9\.:-])(?<!\dd )\d+ ?h(?:rs?|ours?)? ?\d+( ?m)(?!([{L}0-9]| ?\d+ ?s)))";

}  // namespace vxtts::units_en
