/*
 * Settles homographs by the company they keep: the kind of the word beside them, a fixed phrase,
 * or a topic word a few words away. One ordered table holds the rows. For "primer", "bass", "axes"
 * and "sardine" a wide pattern first picks out the span between the word and a topic word.
 * read_unless then searches that span for words of the usual topic and, if it finds none, runs the
 * word's own table of one row over it.
 */
#include "disambiguator/en/disambiguator_en.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

// Words of which the topic of the sentence tells the less usual reading.
constexpr Rule primers[] = {tag(R"((?<![{L}\.0-9\:-])(primers?)(?![/{L}0-9]))", "tavriltags:NN2")};
// These tables stand at namespace scope because read_unless takes them by reference as template
// arguments, which calls for static storage.
constexpr Rule bass[] = {tag(R"((?<![{L}\.0-9\:-])(bass)(?![/{L}0-9]))", "tavriltags:NN2")};
constexpr Rule axes[] = {tag(R"((?<![{L}\.0-9\:-])(axes)(?![/{L}0-9]))", "tavriltags:NN2")};
// Unlike the three tables above, this one has (?i), so "Sardine" with a capital is tagged too.
constexpr Rule sardine[] = {tag(R"((?i)(?<![{L}\.0-9\:-])(sardine)(?![/{L}0-9]))", "tavriltags:NN2")};

// Group 1 is the word with one of its topic, a few words away. Words of its usual topic among them leave it
// undecided.
template <const auto& word>
void read_unless(Hit& hit, std::string_view usual_topic) {
  // The patterns of the callers have two alternatives, word before topic and topic before word, so
  // the word sits in a different group in each. Group 1 covers both, and the small table finds the
  // word in it again. Words outside the span are not seen, and if the test fails the span stays as
  // it was.
  if (!hit.has(1, usual_topic)) hit.put(1, hit.in().run<word>(hit.speech(1)));
}

}  // namespace

Speechtext disambiguator_en::read_by_topic(Speechtext text) const {
  // The fixed phrases for "sake" stand before its windows: "for the sake of rice" gets NN1 from
  // "the sake of", although "rice" is near enough to give NN2. The upper number of a window is the
  // most words allowed in between, six for "sake" and eleven for "sewer".
  static constexpr Rule rules[] = {
      // The kind of the next word, or of the one before, decides.
      visit(R"((?<![/{L}0-9-])(?i)(upset) ([{L}']+)(?![\/{L}0-9']))",
            [](Hit& hit) {
              if (first_tag_is(hit, 2, "NN")) hit.tag(1, "tavriltags:JJ");
            }),
      visit(R"((?<![/{L}0-9-])(?i)([{L}']+) (upset)(?![\/{L}0-9']))",
            [](Hit& hit) {
              // "an" is tested by its text, as it tells a noun whatever its tags are. In "an upset
              // stomach" the row above comes first and gives JJ, provided "stomach" is NN.
              if (first_tag_is(hit, 1, "NN") || hit.has(1, R"((?<![/{L}0-9-])(?i)an(?![\/{L}0-9']))"))
                hit.tag(2, "tavriltags:NN");
            }),
      visit(R"((?<![/{L}0-9-])(?i)(converse) ([{L}']+)(?![\/{L}0-9']))",
            [](Hit& hit) {
              if (first_tag_is(hit, 2, "NN")) hit.tag(1, "tavriltags:!NN");
            }),
      visit(R"((?<![/{L}0-9-])(?i)([{L}']+) (converse)(?![\/{L}0-9']))",
            [](Hit& hit) {
              // Looks at the word before, where the row above looks at the one after. If both fit,
              // the row above has already decided.
              if (first_tag_is(hit, 1, "PP")) hit.tag(2, "tavriltags:NN");
            }),

      tag("(?<![/{L}0-9-])(?i)(pussy) (cat)", "tavriltags:NN"),
      tag(R"((?<![/{L}0-9-])(?i)(close) to(?![\/{L}0-9']))", "tavriltags:AB"),
      visit(R"((?<![/{L}0-9-])(?i)(close) ([{L}']+)(?![\/{L}0-9']))",
            [](Hit& hit) {
              // "close to" is settled as AB by the row above, so this one is for phrases such as
              // "close friend".
              if (first_tag_is(hit, 2, "NN")) hit.tag(1, "tavriltags:JJ");
            }),
      visit(R"((?<![/{L}0-9-])(Will) ([{L}']+)(?![\/{L}0-9']))",
            [](Hit& hit) {
              // Without (?i), so that the auxiliary "will" is left alone. At the start of a
              // sentence both have a capital, and the next word tells: in "Will and" or "Will can"
              // it is the name. One fitting tag among those of the next word is enough.
              if (has_tag(hit, 2, "(AUX|KN)")) hit.tag(1, "tavriltags:NN");
            }),

      // "for the sake of", or the drink
      tag(R"((?<![/{L}0-9-])(?i)(?:own|my|their|your|his|her) (sake)(?![\/{L}0-9']))", "tavriltags:NN1"),
      tag(R"('s (sake)(?![\/{L}0-9']))", "tavriltags:NN1"),
      tag(R"((?<![/{L}0-9-])(?i)the (sake) of(?![\/{L}0-9']))", "tavriltags:NN1"),
      tag(R"((?<![/{L}0-9-])(?i)(?:Japanese|drinks?|drinking|drank|ceremonial) (sake)(?![\/{L}0-9']))",
          "tavriltags:NN2"),
      tag(R"((?<![{L}\.0-9\:-])(?i)(sake)(([^/{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6})(Japans?|Japanese|drinks?|drinking|drank|ceremonial|ceremony|liquor|rice|sushi|wine|fermented))(?![/{L}0-9]))",
          "tavriltags:NN2"),
      tag(R"((?<![{L}\.0-9\:-])(?i)(?:(?:Japans?|Japanese|drinks?|drinking|drank|ceremonial|ceremony|liquor|rice|sushi|wine|fermented)(?:[^{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,6}))(sake)(?![/{L}0-9]))",
          "tavriltags:NN2"),

      // One who sews; a golfer who putts.
      tag(R"((?<![{L}\.0-9\:-])(?i)(sewer)(([^/{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,11})(threads?|sowing|needles?))(?![/{L}0-9]))",
          "tavriltags:NN2"),
      tag(R"((?<![{L}\.0-9\:-])(?i)(?:(?:threads?|sowing|needles?)(?:[^{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,11}))(sewer)(?![/{L}0-9]))",
          "tavriltags:NN2"),
      tag(R"((?<![{L}\.0-9\:-])(?i)(putting)(([^/{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6})(putters?|golf))(?![/{L}0-9]))",
          "tavriltags:VB2"),
      tag(R"((?<![{L}\.0-9\:-])(?i)(?:(?:putters?|golf)(?:[^{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,6}))(putting)(?![/{L}0-9]))",
          "tavriltags:VB2"),

      // "inside and outside", "inside information"
      tag(R"((?<![{L}\.0-9\:-])(?i)(inside)(([^{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6})outside)(?![/{L}0-9]))",
          "tavriltags:PP2"),
      tag(R"((?<![{L}\.0-9\:-])(?i)(?:outside(?:[^{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,6}))(inside)(?![/{L}0-9]))",
          "tavriltags:PP2"),
      tag(R"((?<![{L}\.0-9\:-])(?i)(outside)(([^{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6})inside)(?![/{L}0-9]))",
          "tavriltags:PP2"),
      tag(R"((?<![{L}\.0-9\:-])(?i)(?:inside(?:[^{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,6}))(outside)(?![/{L}0-9]))",
          "tavriltags:PP2"),
      visit(R"((?<![{L}\.0-9\:-])(?i)(inside|outside) ([{L}]+)(?![/{L}0-9]))",
            [](Hit& hit) {
              // Reached only without the partner word nearby: the windows above have already given
              // PP2 to both words of "inside and outside".
              if (first_tag_is(hit, 2, "NN")) hit.tag(1, "tavriltags:PP3");
            }),
      visit(R"((?<![{L}\.0-9\:-])(?i)(overseas|overnight) ([{L}]+) ([{L}]+)(?![/{L}0-9]))",
            [](Hit& hit) {
              // Looks past one adjective to the noun, which the next row, with its single
              // following word, can't do.
              if (first_tag_is(hit, 2, "JJ") && first_tag_is(hit, 3, "NN")) hit.tag(1, "tavriltags:JJ2");
            }),
      visit(R"((?<![{L}\.0-9\:-])(?i)(overseas|overnight) ([{L}]+)(?![/{L}0-9]))",
            [](Hit& hit) {
              if (first_tag_is(hit, 2, "NN")) hit.tag(1, "tavriltags:JJ2");
            }),
      visit(R"((?<![{L}\.0-9\:-])(?i)([{L}]+) (overhead)(?![/{L}0-9]))",
            [](Hit& hit) {
              if (first_tag_is(hit, 1, "VB")) hit.tag(2, "tavriltags:AB");
            }),
      visit(R"((?<![{L}\.0-9\:-])(?i)(underground) ([{L}]+)(?![/{L}0-9]))",
            [](Hit& hit) {
              if (first_tag_is(hit, 2, "NN")) hit.tag(1, "tavriltags:JJ");
            }),
      visit(R"((?<![{L}\.0-9\:-])(?i)(underground) ([{L}]+)(?![/{L}0-9]))",
            [](Hit& hit) {
              // The same pattern as the row above with another test. The next word has one first
              // tag, so at most one of the two rows applies and their order does not matter.
              if (first_tag_is(hit, 2, "JJ")) hit.tag(1, "tavriltags:AB");
            }),
      visit(
          R"((?<![{L}\.0-9\:-])(?i)((primers?)(([^{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6})(reads?|reading|books?|basics?|elements?|subjects?))\b(?![/{L}0-9])|(?<![{L}\.0-9\:-])((reads?|reading|books?|basics?|elements?|subjects?)([^{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6}))(primers?))(?![/{L}0-9]))",
          [](Hit& hit) {
            // "primer on the basics" gets NN2. "primer for painting basics" has "painting" inside
            // the span and stays open.
            read_unless<primers>(hit, "(?i)(undercoats?|paints?|painting|painters?|wood|surface)");
          }),
      tag(R"((?<![/{L}0-9-])(?i)(bass) (?:guitars?|drums?|notes?|singing|tones?|playing|players?|plays?|instruments?)(?![/{L}0-9-]))",
          "tavriltags:NN1"),
      tag(R"((?<![/{L}0-9-])(?i)(?:double|baritone|playing|plays?|deep|electric|electrical|amplified|distorted) (bass)(?![/{L}0-9-]))",
          "tavriltags:NN1"),
      tag(R"((?<![/{L}0-9-])(?i)(?:percoidean|percoid|fishing|fishe[sd]|freshwater|seas?|waters?|cooking|eating|oceans?) (bass)(?![/{L}0-9-]))",
          "tavriltags:NN2"),
      tag(R"((?<![/{L}0-9-])(?i)(bass) (?:fishing|fishes|cooking|eating|swam|swims?|swimming)(?![/{L}0-9-]))",
          "tavriltags:NN2"),
      visit(
          R"((?<![{L}\.0-9\:-])(?i)((bass)(([^{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,5})(percoidean|percoid|[{L}]*fish|fishing|fishe[ds]|freshwater|[{L}]*gill|carps?|lakes?|seas?|waters?|cooking|eating|oceans?|swam|swims?|swimming))\b(?![/{L}0-9])|(?<![{L}\.0-9\:-])((percoidean|percoid|[{L}]*fish|fishing|fishe[sd]|freshwater|[{L}]*gill|carps?|lakes?|seas?|waters?|cooking|eating|oceans?|swam|swims?|swimming)([^{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,5}))(bass))(?![/{L}0-9]))",
          [](Hit& hit) {
            // "bass in the lake" gets NN2. "bass and drums by the lake" also reaches "lake", with
            // four words between, but "drums" leaves it undecided.
            read_unless<bass>(
                hit,
                R"((?i)(double|guitars?|drums?|piano|trumpets?|notes?|baritone|sings?|singing|tones?|playing|players?|plays?|music|musical|instruments?|deep|pitch|voice|frequence|reverb|pop|reggae|rock|metal|punk|electric|electrical|amplified|distorted|distortions?))");
          }),
      visit(
          R"((?<![{L}\.0-9\:-])(?i)((axes)(([^{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,5})(stele|stalk|stem|vertebra|rotation|bloc|lines?|vertical|horizontal|east|west|north|south|central|directions?|along|figure|aligns?|aligned|angles?|spin|focal|geometrical|bisects?|bisecting|equations?|graphica))\b(?![/{L}0-9])|(?<![{L}\.0-9\:-])((stele|stalk|stem|vertebra|rotation|bloc|lines?|vertical|horizontal|east|west|north|south|central|directions?|along|figure|aligns?|aligned|angles?|spin|focal|geometrical|bisects?|bisecting|equations?|graphical)([^{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,5}))(axes))(?![/{L}0-9]))",
          [](Hit& hit) {
            // "axes of rotation" gets NN2, while "axes, swords and lines" stays open because of
            // "swords".
            read_unless<axes>(
                hit,
                R"((?i)(knifes?|weapons?|hammers?|wields?|wielded|swords?|guns?|shovels?|blades?|bows?|arrows?|stone|lumberjacks?|wood|chopps?|chopping))");
          }),
      visit(
          R"((?<![{L}\.0-9\:-])(?i)((sardine)(([^{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,5})(gems?|gemstones?|stones?minerals?|jewelry|necklaces?|chalcedony|semi-precious|carnelian))\b(?![/{L}0-9])|(?<![{L}\.0-9\:-])((gems?|gemstones?|stones?minerals?|jewelry|necklaces?|chalcedony|semi-precious|carnelian)([^{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,5}))(sardine))(?![/{L}0-9]))",
          [](Hit& hit) {
            // "necklace of sardine" gets NN2, while "sardine, fish and gems" stays open because of
            // "fish".
            read_unless<sardine>(
                hit,
                R"((?i)(fish|fishing|fishes|freshwater|seas?|waters?|cooking|eating|oceans?|cans|canned|pilchards?|herrings?|clupeidae|anchovy|trout|hake|food|grilled|pickled|smoked))");
          }),
      tag("(?<![/{L}0-9-])(?i)in (progress)(?![/{L}0-9-])", "tavriltags:NN"),

      // "take the lead", "lead paint"
      tag(R"((?<![/{L}0-9-])(?i)(?:follows?|following|followed|takes?|taking|took) (?:a|the|that|this|her|his|my|your|their|our) (lead)(?![/{L}0-9-]))",
          "tavriltags:NN1"),
      tag("(?<![/{L}0-9-])(?i)a (lead)(?![/{L}0-9-])", "tavriltags:NN1"),
      tag("(?<![/{L}0-9-])(?i)(lead) (?:based|paint|hazard)", "tavriltags:NN2"),
      tag("(?<![/{L}0-9-])(?i)the (does)(?![/{L}0-9-])", "tavriltags:NN"),
  };
  // A word without a telling neighbour comes back unsettled, such as "sake" in "old times sake"
  // when no word for the drink is within reach.
  return run<rules>(std::move(text));
}

}  // namespace vxtts
