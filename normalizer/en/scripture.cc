/*
 * Reads Bible references such as "John 3:16" with the words chapter and verse, after two small
 * repairs to numbers and dates. The four reference rules go from a range on both sides of the
 * colon to none, and each needs the name of a book in front. The colon becomes a comma, so a
 * reference that has been read doesn't match again.
 */
#include "normalizer/en/abbreviations.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// "1 to 3", "1 and 2"
Speechtext range(const Hit& hit, int first, int last) {
  // Only neighbours in rising order get "and": 1-2 gives "1 and 2", while 1-3 gives "1 to 3".
  const bool in_a_row = to_int(hit[last]) == to_int(hit[first]) + 1;
  return hit.speech(first) + (in_a_row ? " and " : " to ") + hit.speech(last);
}

Speechtext named(const char* name, Speechtext numbers) {
  return Speechtext(name) + numbers;
}

}  // namespace

Speechtext read_scripture_references(const LanguageRules& language, Speechtext text) {
  // In the date repair the first rule pads month and day together and must run before the second,
  // which pads the month alone. In "as of 3/14/21" the second matches an empty spot before the 3
  // and puts a zero there, giving "03/14/21".
  static constexpr Rule rules[] = {
      define("BOOK",
             "Genesis|Exodus|Leviticus|Numbers|Deuteronomy|Joshua|Judges|Ruth|Samuel|Kings|Chronicles|Ezra|"
             "Nehemiah|Esther|Job|Psalms|Proverbs|Ecclesiastes|Solomon|Isaiah|Jeremiah|Lamentations|Ezekiel|"
             "Daniel|Hosea|Joel|Amos|Obadiah|Jonah|Micah|Nahum|Habakkuk|Zephaniah|Haggai|Zechariah|Malachi|"
             "Matthew|Mark|Luke|John|Acts|Romans|Corinthians|Galatians|Ephesians|Philippians|Colossians|"
             "Thessalonians|Timothy|Titus|Philemon|Hebrews|James|Peter|John|Jude|Revelation|Tobit|Judith|"
             "Maccabees|Song of Songs|Wisdom|Sirach|Baruch"),

      // "5million"
      whole("(?i)([0-9])(hundred|thousand|million|billion|trillion)", R"(\1 \2)"),

      // "as of 3/4/21"
      whole(
          R"((?<![{L}0-9-/\.,])(?:as of|by) \K([1-9])(\/|\.)(?=([1-9])\2([0-9][0-9])(?![{L}0-9]|[\/\.][{L}0-9])))",
          R"(0\1\20)"),
      whole(
          R"((?<![{L}0-9-/\.,])(?:as of|by) \K(?=([1-9])(\/|\.)([1-9]|0[1-9]|[12][0-9]|3[01])\2([0-9][0-9])(?![{L}0-9]|[\/\.][{L}0-9])))",
          "0"),

      // "Genesis 1-3:4-6", "John 1-2:5", "John 3:16-18", "John 3:16"
      visit(
          R"((?<![{L}0-9])(?:{BOOK}) (([0-9]+)[-–]([0-9]+))(:)(([0-9]+)[-–]([0-9]+))(?!([\.,]\d|[{L}0-9-/:])))",
          [](Hit& hit) {
            // "Genesis 1-3:4-6" becomes "Genesis chapters 1 to 3, verses 4 to 6". The space after
            // the comma comes with " verses ".
            hit.put(1, named("chapters ", range(hit, 2, 3)));
            hit.put(5, named(" verses ", range(hit, 6, 7)));
            hit.put(4, ",");
          }),
      visit(R"((?<![{L}0-9])(?:{BOOK}) (([0-9]+)[-–]([0-9]+))(:)[0-9]+(?!([\.,]\d|[{L}0-9-/:])))",
            [](Hit& hit) {
              // The verse is not captured and stays as it is: "John 1-2:5" becomes "John chapters
              // 1 and 2, verse 5".
              hit.put(1, named("chapters ", range(hit, 2, 3)));
              hit.put(4, ", verse ");
            }),
      visit(R"((?<![{L}0-9])(?:{BOOK}) ()[0-9]+(:)(([0-9]+)[-–]([0-9]+))(?!([\.,]\d|[{L}0-9-/:])))",
            [](Hit& hit) {
              // Group 1 is empty and only marks the place before the number where the word goes
              // in.
              hit.put(1, "chapter ");
              hit.put(3, named(" verses ", range(hit, 4, 5)));
              hit.put(2, ",");
            }),
      group1(R"((?<![{L}0-9])(?:{BOOK}) (([0-9]+):([0-9]+))(?!([\.,]\d|[{L}0-9-/:])))",
             R"(chapter \2, verse \3)"),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts
