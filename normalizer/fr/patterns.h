#pragma once

namespace vxtts {

// What is written behind digits or a Roman numeral to make them an ordinal: "1er", "XIXe", as a pattern.
constexpr char french_ordinal_endings[] = "er?s?|ERS?|è?res?|È?RES?|i?[eè]mes?|ÈMES?|ès?|ÈS?|n?de?s?";
// Words that make a number of what stands before them.
constexpr char french_big_numbers[] =
    "[Cc]ent|[Mm]ille|[Mm]illions?|[Mm]illiards?|[Bb]illions?|[Bb]illiards?|[Tt]rillions?|[Tt]rilliards?";

}  // namespace vxtts
