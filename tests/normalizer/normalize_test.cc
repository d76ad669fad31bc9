// The order of the pass, and what lets each step of a language run.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <array>
#include <thread>
#include <vector>

#include "normalizer/normalizer_general.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

// Writes down its steps, and leaves the text alone.
class Recorder : public normalizer_general {
 public:
  using normalizer_general::normalizer_general;

// Makes an override that logs its own name and returns the text unchanged, so a step can't hide
// the trigger of a later one. Since the steps are const, the log has to be mutable; it is not
// locked, so a Recorder belongs to one thread. The override keyword makes a renamed step in the
// base class a compile error here.
#define STEP(name)                                  \
  Speechtext name(Speechtext text) const override { \
    steps.push_back(#name);                         \
    return text;                                    \
  }
  // The order of these lines has no influence on the log; the calls made by normalize() alone
  // decide it.
  STEP(expand_special_abbreviations)
  STEP(expand_per_expressions)
  STEP(expand_abbreviated_ranges)
  STEP(expand_units_before_dot)
  STEP(expand_square_cubic)
  STEP(expand_number_units)
  STEP(expand_roman_numerals)
  STEP(normalize_addresses)
  STEP(normalize_keyword_phone_numbers)
  STEP(remove_digit_group_separators)
  STEP(normalize_phone_patterns)
  STEP(apply_extra_rules)
  STEP(normalize_dates_durations)
  STEP(normalize_fractions)
  STEP(normalize_currency)
  STEP(normalize_times)
  STEP(normalize_ordinals)
  STEP(normalize_cardinals)
  STEP(final_cleanup)
#undef STEP

  mutable std::vector<std::string> steps;
};

// One or two rows per dictionary are enough, because the tests only ask whether a word in the text
// makes a step run, not what it is replaced with.
constexpr char source[] =
    "@@ wordLangDict | value-index\nto\tto\n"
    "@@ topDomainSet | set\ncom\n"
    "@@ currDict | value-index\nUSD\tdollar\n"
    "@@ numDict | value-index\n1\tone\n"
    "@@ monthDict | value-index\nJan\tJanuary\n"
    "@@ dayDict | value-index\nMon\tMonday\n"
    "@@ titleDict | value-index\nDr\tdoctor\n"
    "@@ multabrDict\ne.g\tfor example\n@@ dotDict\netc\tet cetera\n@@ abrCI\nvs\tversus\n"
    "@@ abrCS\nBE\tbe\n@@ abrCSN\nno\tnumber\n@@ abrNCS | value-index\nkg\tkilograms\n"
    "@@ abrWM | value-index\nkm\tkilometers\n";

class PassTest : public testing::Test {
 protected:
  // Clears the log first, so each call reports a single run, and returns a copy that the next call
  // can't change. The normalized text itself is of no interest.
  std::vector<std::string> steps(std::string_view text) {
    language.steps.clear();
    language.normalize(attributed(text));
    return language.steps;
  }

  // Must stay in front of the normalizer, which takes its folder while the members are being
  // built.
  TestDatabase database{source};
  Recorder language{"en_us", database.folder()};
};

TEST_F(PassTest, StepsRunInOrder) {
  // The text holds a trigger for every conditional step: a Roman numeral, an abbreviation, units,
  // "per", digits and a currency.
  EXPECT_THAT(steps("IV no 5 km 3 kg per 1 USD"),
              testing::ElementsAre(
                  "expand_special_abbreviations", "expand_per_expressions", "expand_abbreviated_ranges",
                  "expand_units_before_dot", "expand_square_cubic", "expand_number_units",
                  "expand_roman_numerals", "normalize_addresses", "normalize_keyword_phone_numbers",
                  "remove_digit_group_separators", "normalize_phone_patterns", "apply_extra_rules",
                  "normalize_dates_durations", "normalize_fractions", "normalize_currency", "normalize_times",
                  "normalize_ordinals", "normalize_cardinals", "final_cleanup"));
}

TEST_F(PassTest, StepsRunWhenTheyAreNeeded) {
  // Text without digits or dictionary words shows the eight steps that don't depend on the
  // content; the other eleven are skipped.
  const std::vector<std::string> always = steps("hello there");
  EXPECT_THAT(always, testing::ElementsAre("expand_special_abbreviations", "expand_square_cubic",
                                           "normalize_addresses", "apply_extra_rules", "normalize_times",
                                           "normalize_ordinals", "normalize_cardinals", "final_cleanup"));
  struct Case {
    std::string_view text;
    const char* step;
    bool runs;
  };
  // Pairs of near misses pin down the word limits: "km." counts but "kms" does not, "5-kg" counts
  // but "pkg" does not. "no12" shows that digits may directly follow an abbreviation, "a usd" that
  // case is ignored for currencies, and "in January" that the full month name triggers as well as
  // the short one.
  for (const Case& c : std::initializer_list<Case>{
           {"a PER b", "expand_per_expressions", true},
           {"percent", "expand_per_expressions", false},
           {"a km.", "expand_units_before_dot", true},
           {"We ran 5km.", "expand_units_before_dot", true},
           {"kms", "expand_units_before_dot", false},
           {"a 5-kg bag", "expand_number_units", true},
           {"pkg", "expand_number_units", false},
           {"no12", "expand_abbreviated_ranges", true},
           {"non", "expand_abbreviated_ranges", false},
           {"in January", "normalize_dates_durations", true},
           {"a usd", "normalize_currency", true},
           {"50%", "normalize_currency", true},
           {"IVa", "expand_roman_numerals", false},
       }) {
    const std::vector<std::string> taken = steps(c.text);
    // The bool is compared as 0 or 1, so a step that ran twice would fail too.
    EXPECT_EQ(std::count(taken.begin(), taken.end(), c.step), c.runs) << c.text << ": " << c.step;
  }
}

TEST_F(PassTest, ADatabaseWithoutADictionaryIsAnError) {
  // Building the normalizer succeeds even with most dictionaries absent; the error is expected
  // only from the first normalize() call.
  TestDatabase incomplete("@@ multabrDict\ne.g\tfor example\n");
  const Recorder other("en_us", incomplete.folder());
  EXPECT_THROW(other.normalize(attributed("hello")), std::runtime_error);
}

TEST(CreateNormalizer, KnowsItsLocales) {
  // An unknown code yields a null pointer rather than an exception, so it is tested before use and
  // reported as "none".
  const auto locale = [](std::string_view code) {
    const auto normalizer = create_normalizer(code, VXTTS_DATA_DIR);
    return normalizer ? normalizer->locale() : "none";
  };
  // The codes need not match exactly: other regions of German and Arabic fall back to the one
  // supported locale. That doesn't hold for every region, as "en_nz" shows, and a language without
  // a region is refused.
  EXPECT_EQ(locale("en_usa"), "en_us");
  EXPECT_EQ(locale("en_gb"), "en_gb");
  EXPECT_EQ(locale("de_at"), "de_de");
  EXPECT_EQ(locale("ar_xyz"), "ar_arb");
  for (std::string_view unknown : {"en_nz", "en", "e", "", "de"}) EXPECT_EQ(locale(unknown), "none");
  // A known locale with an unusable data folder throws, unlike an unknown locale.
  EXPECT_THROW(create_normalizer("en_us", "/nowhere"), std::runtime_error);
}

// Instances of a language share their rules, which are compiled when the first text comes.
TEST(Pass, RunsOnSeveralThreads) {
  const std::string text = "On 3 May 2021 we ran 5km in 10:30, i.e. 20% of 25.";
  // The array has its full size before any thread starts, so the references held by the threads
  // stay valid, and each thread writes to its own element.
  std::array<std::string, 4> results;
  std::vector<std::thread> threads;
  for (std::string& result : results) {
    // Each thread builds its own normalizer, so that the first use of the shared rules can happen
    // on several threads at once.
    threads.emplace_back(
        [&] { result = create_normalizer("en_gb", VXTTS_DATA_DIR)->normalize(attributed(text)).text(); });
  }
  // Must come before the results are read, and before the captured locals go out of scope.
  for (std::thread& thread : threads) thread.join();
  EXPECT_THAT(results, testing::Each(results[0]));
  // Four empty strings would also be equal, so the comparison alone proves too little.
  EXPECT_FALSE(results[0].empty());
}

// Whatever comes in, the pass ends soon.
TEST(Pass, KeepsTheBreaksOfTheMarkup) {
  const auto normalizer = create_normalizer("en_us", VXTTS_DATA_DIR);
  const SpeechtextBreak pause(1, "", "2s");
  // The breaks sit where steps like to join or rewrite text: at a comma, between sentences, beside
  // a dash, inside a quotation, and between a number and its unit.
  for (const auto& [before, behind] :
       std::initializer_list<std::pair<std::string_view, std::string_view>>{{"Hello,", " world."},
                                                                            {"One.", " Two."},
                                                                            {"a -", " b c."},
                                                                            {"Say \"yes", "\" now."},
                                                                            {"5", "km"}}) {
    const Speechtext result = normalizer->normalize(attributed(before) + pause + behind);
    const auto is_pause = [&](const SpeechtextEntry& entry) { return entry.attrs->equals(pause); };
    // Exactly one must remain, so a break that is lost fails as well as one that is doubled when
    // its text is split.
    EXPECT_EQ(std::count_if(result.attrs().begin(), result.attrs().end(), is_pause), 1)
        << before << '|' << behind;
  }
}

TEST(Pass, TakesAnyText) {
  const auto normalizer = create_normalizer("en_us", VXTTS_DATA_DIR);
  // Includes bytes that are not valid UTF-8, such as a lead byte followed by "(", and very long
  // runs of one character, which are hard on pattern matching that backtracks or recurses.
  const std::string pieces[] = {"On 3/4/2020 we ran 5km. ",
                                "\xC3(",
                                "http://a.b/c?d=e ",
                                "((((--//..,, ",
                                std::string(20000, 'a') + " ",
                                std::string(20000, '1') + " ",
                                "\xFF\xFE ",
                                std::string(5000, '-') + " ",
                                "A.B.C. U.S. $5.50-$6 10%–20% "};
  std::string text;
  for (const std::string& piece : pieces) {
    // Nothing is compared: the test passes when each call returns without an exception or a crash.
    normalizer->normalize(attributed(piece));
    text += piece;
  }
  // Runs all pieces joined together, since a match may then reach from one into the next.
  normalizer->normalize(attributed(text));
}

}  // namespace
}  // namespace vxtts
