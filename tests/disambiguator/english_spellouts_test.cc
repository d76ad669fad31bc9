/*
 * Checks which English words are spelled letter by letter, by running
 * resolve_compound_verbs_and_spellouts() on short phrases. The fixture builds a language from a
 * small database, so an outcome follows from the tables in lexicons and symbols, including the
 * words they lack. Plain phrases go through expect_stage(), and text that may start with a role is
 * built with attributed() and rendered with with_roles().
 */
#include <gtest/gtest.h>

#include "disambiguator/en/disambiguator_en.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

// A line with @@ starts a table and names it. IT and US are both in initset, but only "it" is also
// a full word, so GIVE IT NOW stays plain. x is a full word as well as a letter and gets an empty
// role, where b and c, which are letters only, are spelled.
constexpr char lexicons[] =
    "@@ word full | "
    "lexicon\nit\t/PN/\nis\t/VB/\nhm\t/IN/\nso\t/AB/\ngame\t/NN/\nthe\t/DT/\nwent\t/VB/\nx\t/NN/\n"
    "@@ word init | lexicon\nNATO\t/NN/\nNS\t/NN/\n"
    "@@ word alpha | lexicon\nb\t/NN/\nc\t/NN/\nx\t/NN/\n"
    "@@ initset | set\nFBI\nCIA\nIT\nUS\n"
    "@@ topspelleddomainset | set\nuk\n"
    "@@ grapheme_init_cons_clusters_acr | keys-ci\nst\t\nbr\t\n"
    "@@ grapheme_final_cons_clusters | keys-ci set\nst\nsk\n";
// Kept apart from lexicons, because one test builds a database without this table.
constexpr char symbols[] = "@@ wordLangDict | value-index\ndot\tdot\n";

class EnglishSpelloutsTest : public testing::Test {
 protected:
  // Must stay above language, which reads its folder: members are built in the order of their
  // declaration.
  TestDatabase database{std::string(lexicons) + symbols};
  disambiguator_en language{"en_us", database.folder()};
};

TEST_F(EnglishSpelloutsTest, Words) {
  const auto stage = [&](Speechtext text) {
    return language.resolve_compound_verbs_and_spellouts(std::move(text));
  };
  // BRISK is a word, as br and sk are in the cluster tables; ZLOTA, STRAD and BATH have zl, str
  // and th, which are not. A stays an article before game, unless "the" stands in front of it.
  expect_stage(
      stage,
      {
          {"we  went   on", "we went on"},
          // initialisms
          {"the FBI's game", "the [FBI's|tavriltags:FORCESPELLOUT] game"},
          {"the FBI-CIA game", "the [FBI|tavriltags:FORCESPELLOUT] [CIA|tavriltags:FORCESPELLOUT] game"},
          {"the FBI-led game", "the FBI-led game"},
          {"the NATO game", "the NATO game"},
          {"GIVE IT NOW", "GIVE IT NOW"},
          {"GIVE US NOW", "GIVE [US|tavriltags:FORCESPELLOUT] NOW"},  // "us" is in no lexicon here
          // letters
          {"x so q", "[x|tavriltags:] so q"},
          {"b so c", "[b|tavriltags:FORCESPELLOUT] so [c|tavriltags:FORCESPELLOUT]"},
          {"α game", "[α|tavriltags:FORCESPELLOUT] game"},
          // the letter "A"
          {"grade A.", "grade [A|tavriltags:FORCESPELLOUT]."},
          {"Q and A so", "Q and [A|tavriltags:FORCESPELLOUT] so"},
          {"so A levels so", "so [A|tavriltags:FORCESPELLOUT] levels so"},
          {"so A went so", "so [A|tavriltags:FORCESPELLOUT] went so"},
          {"so A game so", "so A game so"},
          {"the A game so", "the [A|tavriltags:FORCESPELLOUT] game so"},
          {"A game so", "A game so"},
          // shapes
          {"hm so", "[hm|tavriltags:] so"},
          {"pfft so", "[pfft|tavriltags:FORCESPELLOUT] so"},
          {"MP3 so", "[MP3|tavriltags:SPELLOUT] so"},
          {"NS's so", "[NS's|tavriltags:] so"},
          {"soooooo so", "so so"},
          {"soooo so", "soooo so"},
          // consonants
          {"BRISK ZLOTA STRAD so",
           "BRISK [ZLOTA|tavriltags:FORCESPELLOUT] [STRAD|tavriltags:FORCESPELLOUT] so"},
          {"BASK BATH so", "BASK [BATH|tavriltags:FORCESPELLOUT] so"},
      });
}

TEST_F(EnglishSpelloutsTest, Addresses) {
  const auto shown = [&](Speechtext text) {
    return with_roles(language.resolve_compound_verbs_and_spellouts(std::move(text)));
  };
  EXPECT_EQ(shown(attributed("see game dot com")), "see [game|tavriltags:URLTOKEN] dot com");
  // uk is in topspelleddomainset, so its new role replaces URLTOKEN there and cuts the stretch in
  // three.
  EXPECT_EQ(shown(attributed("game dot uk so", "tavriltags:URLTOKEN")),
            "[game dot |tavriltags:URLTOKEN][uk|tavriltags:FORCESPELLOUT][ so|tavriltags:URLTOKEN]");
  EXPECT_EQ(shown(attributed("strand b brat", "tavriltags:URLTOKEN")),
            "[strand|tavriltags:FORCESPELLOUT][ |tavriltags:URLTOKEN][b|tavriltags:FORCESPELLOUT][ "
            "brat|tavriltags:URLTOKEN]");
}

// Without it, any two words would be an address.
TEST_F(EnglishSpelloutsTest, NoWordForDots) {
  TestDatabase without_symbols(lexicons);
  const disambiguator_en language("en_us", without_symbols.folder());
  EXPECT_EQ(with_roles(language.resolve_compound_verbs_and_spellouts(attributed("the game so"))),
            "the game so");
}

}  // namespace
}  // namespace vxtts
