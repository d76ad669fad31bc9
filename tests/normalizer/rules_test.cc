/*
 * Checks the tables of rules that the stages are written in. Each test declares a small table,
 * runs it over a text through a LanguageRules object, and compares text and roles. The tests cover
 * replacing whole hits or groups, callbacks and tags, guards around rows, fragments passed with a
 * call, the trace, and the check for faulty rows. The last test applies that check to the real
 * databases of all languages.
 */
#include "normalizer/rules.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>

#include "disambiguator/disambiguator_general.h"
#include "normalizer/normalizer_general.h"
#include "normalizer/rulestage.h"
#include "tests/normalizer/stagetest.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// The values with braces and a backslash collide with the syntax of replacements, and the
// dictionary called nothing has no rows. Both are there for the edge cases in Replaces.
constexpr char source[] =
    "@@ abrNCS | value-index\nkm\tkilometers\nkg\tkilograms\n"
    "@@ wordLangDict\nto\tto\n{\topen brace\n}\tclose brace\n\\\tback\\slash\n"
    "@@ nothing | value-index\n";

class English : public LanguageRules {
 public:
  using LanguageRules::LanguageRules;
  // Gives {ordinal:...} a visible result: "3" becomes "3:th", which proves that the rule went
  // through the override of the language.
  Speechtext mark_ordinal(Speechtext number) const override { return number + ":th"; }
};

class RulesTest : public testing::Test {
 protected:
  // The table is a template argument taken by reference, so it must have static storage. That is
  // why each test declares its rules as static constexpr.
  template <const auto& table>
  void expect(std::initializer_list<StageCase> cases) {
    expect_stage([this](Speechtext text) { return language.run<table>(std::move(text)); }, cases);
  }

  TestDatabase database{source};
  // Has to stay below database, because members are built in the order of their declaration and
  // this one needs the folder.
  English language{"en_us", database.folder()};
};

// Rows run in order, each on the result of the one before. In "1-2-3" both hyphens are replaced
// although both hits need the 2. With repeat, "abbb" shrinks to "abb", "ab" and "a". The backslash
// in "back\slash" comes from a dictionary and must not be read as an escape.
TEST_F(RulesTest, Replaces) {
  static constexpr Rule rules[] = {
      define("UNIT", "(?:{K:abrNCS}|{V:abrNCS})"),
      group1(R"([0-9](-)[0-9])", " {W:to} "),
      whole(R"(([0-9]) ?({UNIT})\b)", R"(\2 \1)"),
      whole("ab", "a").repeat(),
      whole("x", "xx").repeat(),  // ends all the same
      whole("YES", "no").caseless(),
      whole("#", R"({W:{}{W:}}{W:\}\n)"),
      whole("a({K:nothing}|1)b", "c"),
  };
  expect<rules>({
      {"1-2-3", "1 to 2 to 3"},
      {"5km", "km 5"},
      {"5 kilograms", "kilograms 5"},
      {"abbb", "a"},
      {"yes Yes", "no no"},
      {"#", "open braceclose braceback\\slash\n"},
      {"ab a1b", "a c"},
  });
  // The row that turns x into xx would match its own result forever, so the repeats must be
  // bounded.
  EXPECT_LT(language.run<rules>(attributed("x")).size(), 10000u);
}

// Each pair names a group and its new text, and the rest of the hit stays. In "5km" the empty
// group 2 becomes a blank, and in "6-kg" the same pair replaces the hyphen.
TEST_F(RulesTest, PutsGroups) {
  static constexpr Rule rules[] = {
      groups(R"(([0-9]+)([ -]?)({K:abrNCS}|KM)\b)", {2, " "},
             {3, R"({abrNCS:\3|tavriltags_internal:X_UNIT})"})
          .unless_spelled(3),
      groups(R"(([0-9]+)\.)", {1, R"(<{ordinal:\1}>)"}),
  };
  expect<rules>({
      {"5km 6-kg", "5 [kilometers|tavriltags_internal:X_UNIT] 6 [kilograms|tavriltags_internal:X_UNIT]"},
      {"5 KM", "5 KM"},  // no key: stays as written, and so does the rest of the hit
      {"the 3.", "the <3:th>."},
  });
  // The role marks the text as part of a web address, which unless_spelled(3) exempts, so neither
  // the blank nor the unit is put in.
  EXPECT_EQ(language.run<rules>(attributed("5km", "tavriltags:URLTOKEN")).text(), "5km");
}

// Both conditions must hold before the callback runs: 5x fails since x is no key of abrNCS, and
// 7kg fails in when().
TEST_F(RulesTest, VisitsAndTags) {
  static constexpr Rule rules[] = {
      visit("([0-9]+)([a-z]+)",
            [](Hit& hit) {
              // Text put by a callback is literal: \1 and the brace come out as they are, not as a
              // group or a lookup.
              if (to_int(hit[1]) > 9) hit.put(2, Speechtext(R"(\1{)"));
              hit.tag(1, "tavriltags:BIG");
            })
          .if_key("abrNCS", 2)
          .when([](const Hit& hit) { return !hit.has(1, "^7"); }),
      tag("(no) (one)", "tavriltags:A|tavriltags:B"),
      tag("(one)", "tavriltags:C").overwrite(),
  };
  expect<rules>({
      {"12km", R"([12|tavriltags:BIG]\1{)"},
      {"5kg 7kg 5x", "[5|tavriltags:BIG]kg 7kg 5x"},
      {"no one", "[no|tavriltags:A] [one|tavriltags:C]"},
  });
}

// Guards nest, and each end_if closes the innermost one. "1abd" has a digit, so a and d change,
// but the inner row waits for a Swedish locale. The last guard has no end_if and holds to the end
// of the table: "f" becomes g and then i, while the h in "fh" stops it at g.
TEST_F(RulesTest, Guards) {
  static constexpr Rule rules[] = {
      if_found("[0-9]"), whole("a", "b"), if_locale("^sv_"), whole("b", "c"),   end_if(),
      whole("d", "e"),   end_if(),        whole("f", "g"),   unless_found("h"), whole("f|g", "i"),
  };
  expect<rules>({{"1abd", "1bbe"}, {"abd", "abd"}, {"fh", "gh"}, {"f", "i"}});
}

// The defines are defaults that a call can replace, in patterns and replacements alike. MARK is a
// piece of a pattern, so the call has to escape its full stop.
TEST_F(RulesTest, FragmentsOfTheCall) {
  static constexpr Rule rules[] = {
      define("MARK", ","),
      define("WORD", "comma"),
      whole("([0-9]){MARK}", R"(\1 {WORD} )"),
  };
  EXPECT_EQ(language.run<rules>(attributed("1,5")).text(), "1 comma 5");
  EXPECT_EQ(language.run<rules>(attributed("1,5.5"), {{"MARK", R"(\.)"}, {"WORD", "point"}}).text(),
            "1,5 point 5");
}

// The first row finds no a, so only the second is reported, by source file and line. The callback
// refers to a local vector, so no rules may run on this language after the test body.
TEST_F(RulesTest, TellsWhatChangedTheText) {
  static constexpr Rule rules[] = {whole("a", "b"), whole("c", "d")};
  std::vector<std::string> places;
  language.set_trace([&](const std::string& place, const Speechtext&) { places.push_back(place); });
  language.run<rules>(attributed("c"));
  EXPECT_THAT(places, testing::ElementsAre(testing::HasSubstr("normalizer/rules_test.cc:")));
}

// A row without a fault and one with each.
TEST_F(RulesTest, FindsFaultyRows) {
  // Checks a table of one row. Each faulty row below must give exactly one fault, so a single
  // mistake is not reported twice.
  const auto faults = [this](const Rule& rule) { return rules::faults({&rule, 1}, language).size(); };
  EXPECT_EQ(faults(group1("(a)", R"(\1)")), 0u);
  EXPECT_EQ(faults(visit("(a)", [](Hit&) {}).if_key("abrNCS", 1).unless_spelled(1)), 0u);
  for (const Rule& rule : {
           whole("(", ""),
           whole("{J}", ""),
           whole("{K:absent}", ""),
           whole("a", R"(\1)"),
           whole("a", R"(\{nonsense\})"),
           group1("a", ""),
           groups("(a)", {2, ""}),
           groups("(a)", {1, R"({abrNCS:\2})"}),
           tag("(a)", "x|y"),
           visit("a", [](Hit&) {}).if_key("abrNCS", 1),
           visit("a", [](Hit&) {}).unless_spelled(1),
           end_if(),
       }) {
    EXPECT_EQ(faults(rule), 1u) << rule.pattern;
  }
}

// The rows of every language, with its real database.
TEST(Rules, HaveNoFaults) {
  int languages = 0;
  for (const auto& entry : std::filesystem::directory_iterator(VXTTS_DATA_DIR)) {
    if (entry.path().extension() != ".db") continue;
    const std::string locale = entry.path().stem().string();
    const auto normalizer = create_normalizer(locale, VXTTS_DATA_DIR);
    const auto disambiguator = create_disambiguator(locale, VXTTS_DATA_DIR);
    if (!normalizer) continue;  // a voice
    ASSERT_TRUE(disambiguator) << locale;
    ++languages;
    EXPECT_FALSE(disambiguator->disambiguate(normalizer->normalize(attributed("A 1."))).empty()) << locale;
    EXPECT_THAT(normalizer->check_stages(), testing::IsEmpty()) << locale;
  }
  // Has to be changed when a language is added or removed. It also keeps the test from passing
  // when the folder holds no databases and the loop checks nothing.
  EXPECT_EQ(languages, 15);
  EXPECT_GT(rules::stages().size(), 10u);
}

}  // namespace
}  // namespace vxtts
