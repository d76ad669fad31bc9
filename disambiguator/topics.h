// Words whose reading another word tells, with at most six words between them.
#pragma once

namespace vxtts {

// For `define("NEAR_TOPIC", near_topic)`. The rows that use it define WORD and TOPIC anew each time, and have
// two groups for the word: one where it stands before the topic, one behind.
inline constexpr char near_topic[] =
    R"((?<![{L}\.0-9\:-])(?i)(?:({WORD})[^{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,6}(?:{TOPIC})|(?:{TOPIC})[^{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,6}({WORD}))(?![/{L}0-9]))";

}  // namespace vxtts
