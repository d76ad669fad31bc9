/*
 * Checks how single words are looked up, with entries placed in several tables at once to show
 * which one decides.
 */
#include <gtest/gtest.h>

#include "normalizer/rules.h"
#include "tests/testing/testdatabase.h"

namespace vxtts {
namespace {

TEST(Words, AnswerFromTheDatabase) {
  TestDatabase database(
      "@@ word full | lexicon\n"
      "Paris\t/PM/\nWill\t/VB/\nWill\t/PM/\nlead\t/VB/\nlead\t/NN2/\nNorth\t/NNP/\n"
      "@@ nameset | set\nWill\nZoltan\n"
      "@@ abrWM\nkm\tkilometers\n@@ dotDict\nkm\tx\nProf\tx\n@@ titleDict\nProf\tprofessor\n");
  const LanguageRules language("en_us", database.folder());

  EXPECT_TRUE(language.is_proper_name("Paris"));
  EXPECT_TRUE(language.is_proper_name("Zoltan"));  // the lexicon lacks it
  // Its presence in the nameset and its PM tag are not enough, as the lexicon lists it first as a
  // verb.
  EXPECT_FALSE(language.is_proper_name("Will"));
  EXPECT_FALSE(language.is_proper_name("lead"));
  EXPECT_FALSE(language.is_proper_name("nobody"));

  // NN also covers NN2, yet the NNP of North below does not count.
  EXPECT_TRUE(language.word_has_tag("lead", "NN"));
  EXPECT_FALSE(language.word_first_tag_is("lead", "NN"));
  EXPECT_TRUE(language.word_first_tag_is("lead", "(NN|VB)"));
  EXPECT_FALSE(language.word_has_tag("North", "NN"));
  EXPECT_FALSE(language.word_has_tag("nobody", "NN"));

  // Both words stand in two tables: abrWM goes before dotDict, and dotDict before titleDict.
  EXPECT_EQ(language.find_abbreviation_dict("km").name(), "abrWM");
  EXPECT_EQ(language.find_abbreviation_dict("Prof").name(), "dotDict");
  EXPECT_TRUE(language.find_abbreviation_dict("and").is_null());
}

}  // namespace
}  // namespace vxtts
