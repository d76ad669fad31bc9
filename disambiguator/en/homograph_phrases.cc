/*
 * Settles homographs from the words around them, by one ordered table of patterns. Some rows tag a
 * group as soon as the pattern fits. Others put a further question, such as whether a neighbour is
 * a name or an adverb, or whether the word is a verb in the third person, and tag nothing when the
 * answer is no. Several rows can fit the same word, so moving a row can change a reading.
 */
#include "disambiguator/en/disambiguator_en.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

bool ends_in(std::string_view word, std::string_view ending) {
  // The length test comes first, so that the start of the substr can't wrap below zero on a short
  // or empty word. It is strict: "ly" alone does not end in "ly". Case counts, so "RECORDS" does
  // not end in "s".
  return word.size() > ending.size() && word.substr(word.size() - ending.size()) == ending;
}

// "records" beside "record"
bool is_third_person(const Hit& hit, int group) {
  const std::string_view word = hit.text(group);
  // The test for "s" leaves at least one letter, so size() - 1 can't wrap. "records" is cut to
  // "record", which must be in the dictionary as well. "record" itself fails for want of the s,
  // and so does a word that ends in s but has no listed stem.
  return ends_in(word, "s") && hit.in().dict("homographDictNV").contains(word.substr(0, word.size() - 1));
}

}  // namespace

// The first row that fits a word decides.
Speechtext disambiguator_en::read_by_phrase(Speechtext text) const {
  // "we subject to" gets VB from the row with the pronouns, and the plain "subject to" row after
  // it gives NN to the rest; placed first, it would take both. Rows without (?i) rely on the
  // capital: "Polish" is tagged as a name, "polish" is not. A lookbehind with \n and ^ keeps out
  // the first word of a line, which has a capital anyway. In the windows, {0,6} allows up to six
  // words in between, so "bows and arrows" fits with one. Each window has two rows, one for each
  // order of the words.
  static constexpr Rule rules[] = {
      // Written with a capital, these are names.
      tag(R"((?<= )(Close|Job|Job's|Liege|Job|Munch|Nice|Rainier|Scone|Trier|Valence|Polish)(?= [{l}]))",
          "tavriltags:PM"),
      tag(R"((?<![/{L}0-9-]|\n|^)(?:[{l}]+ )(Readings?)(?= [{l}]))", "tavriltags:PM"),
      tag(R"((?<![/{L}0-9-]|\n|^)(Putin|Laden|Celtic|Degas|August|Lima|Ares)(?![/{L}0-9'-]))",
          "tavriltags:PM"),
      tag(R"((?<![/{L}0-9-]|\n|^)(Converse|Transport)(?![/{L}0-9'-]))", "tavriltags:NN"),
      tag("(?<![/{L}0-9-])(Records)(?![/{L}0-9'-])", "tavriltags:NN"),
      tag(R"((?<![/{L}0-9-]|\n|^)(Bass)(?![/{L}0-9'-]))", "tavriltags:NN2"),
      visit("(?<![/{L}0-9-])(Job|August) ([{U}][{l}]+)(?![/{L}0-9'-])",
            [](Hit& hit) {
              // The rows above take "August" only after other text on the line, and "Job" only
              // between a blank and a lower-case word. This one also works at the start of a
              // sentence, where the capital proves nothing, and so it asks for a name after the
              // word.
              if (is_name(hit, 2)) hit.tag(1, "tavriltags:PM");
            }),
      visit("(?<![/{L}0-9-])([Rr]esign) ([{U}][{l}]+)(?![/{L}0-9'-])",
            [](Hit& hit) {
              // A name as the object points to the second verb reading. "resign today" never gets
              // this far, since the pattern wants a capital on the next word.
              if (is_name(hit, 2)) hit.tag(1, "tavriltags:VB2");
            }),
      tag("(?<![/{L}0-9-])Book of (Job)(?![/{L}0-9'-])", "tavriltags:PM"),
      tag("(?<![/{L}0-9-])University of (Reading)(?![/{L}0-9'-])", "tavriltags:PM"),
      tag("(?<![/{L}0-9'-])(?i)(won) (tons?)(?![/{L}0-9'-])", "tavriltags:PM|tavriltags:PM"),
      tag("(?<![/{L}0-9-])(?i)car (tower)(?![/{L}0-9'-])", "tavriltags:NN2"),
      tag("(?<![/{L}0-9-])(?i)(?:is it|most) (appropriate)(?![/{L}0-9'-])", "tavriltags:JJ"),
      visit("(?<![/{L}0-9-])(?i)([{L}]+) (supply)(?![/{L}0-9'-])",
            [](Hit& hit) {
              // An adverb in front tells that "supply" is an adverb too. After a word of another
              // kind it stays untagged here, which leaves noun and verb open.
              if (first_tag_is(hit, 1, "AB")) hit.tag(2, "tavriltags:AB");
            }),

      // "she records", "he quickly records"
      visit("(?<![/{L}0-9-])(?i)(he|she|it) ({K:homographDictNV})(?![/{L}0-9'-])",
            [](Hit& hit) {
              // The pronoun alone is no proof, as it may be an object: in "made it record" the
              // word has no s, so it goes on to the rows below untagged.
              if (is_third_person(hit, 2)) hit.tag(2, "tavriltags:VB");
            }),
      visit("(?<![/{L}0-9-])(?i)(he|she|it) ([{L}]+) ({K:homographDictNV})(?![/{L}0-9'-])",
            [](Hit& hit) {
              // One word may stand between pronoun and verb if it is an adverb. The ending "ly" is
              // enough, so "quickly" passes even if the lexicon has no tags for it, while "often"
              // needs AB as its first tag.
              if (is_third_person(hit, 3) && (ends_in(hit.text(2), "ly") || first_tag_is(hit, 2, "AB")))
                hit.tag(3, "tavriltags:VB");
            }),

      // Phrases, each with its reading.
      tag("(?<![/{L}0-9-])(?i)rock (and) roll(?![/{L}0-9'-])", "tavriltags:KN1").overwrite(),
      tag("(?<![/{L}0-9-])(?i)(ariel) sharon(?![/{L}0-9'-])", "tavriltags:PM2"),
      tag("(?<![/{L}0-9-])(?i)ariel (sharon)(?![/{L}0-9'-])", "tavriltags:PM2"),
      tag("(?<![/{L}0-9-])(?i)(real) madrid", "tavriltags:NN2"),
      tag(R"((?<![/{L}0-9-])(?i)(absent) (myself|yourself|yourselves|ourselves|themselves|himself|herself)(?![/{L}0-9]))",
          "tavriltags:VB"),
      tag("(?<![/{L}0-9-])(?i)(?:could|would|will|can|might|should) (bow)(?![/{L}0-9])", "tavriltags:VB2"),
      tag("(?<![/{L}0-9-])(?i)(bow) (?:down|low|wow)(?![/{L}0-9])", "tavriltags:VB2"),

      // Words that another one tells within a few words: "bows and arrows", "the game was won by their
      // defense".
      tag(R"((?<![{L}\.0-9\:-])(?i)(bows)(([^/{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6})(arrows?|hunts?|hunting|hunters?))(?![/{L}0-9]))",
          "tavriltags:NN2"),
      tag(R"((?<![{L}\.0-9\:-])(?i)(?:(?:arrows?|hunts?|hunting|hunters?)(?:[^{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,6}))(bows)(?![/{L}0-9]))",
          "tavriltags:NN2"),
      tag(R"((?<![{L}\.0-9\:-])(?i)(defen[sc]es?)(([^/{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6})(play|playing|played|plays|game|games|ball|balls))(?![/{L}0-9]))",
          "tavriltags:NN2"),
      tag(R"((?<![{L}\.0-9\:-])(?i)(?:(?:play|playing|played|plays|game|games|ball|balls)(?:[^{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,6}))(defen[sc]es?)(?![/{L}0-9]))",
          "tavriltags:NN2"),
      tag(R"((?<![{L}\.0-9\:-])(?i)(row)(([^/{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,6})(disputes?|brawls?|quarrels?|squabbles?|disturbances?|commotions?|broke out))(?![/{L}0-9]))",
          "tavriltags:NN2"),
      tag(R"((?<![{L}\.0-9\:-])(?i)(?:(?:disputes?|brawls?|quarrels?|squabbles?|disturbances?|commotions?|broke out)(?:[^{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,6}))(row)(?![/{L}0-9]))",
          "tavriltags:NN2"),
      tag(R"((?<![{L}\.0-9\:-])(?i)(agape)(([^{L}0-9]+([{L}0-9]+[^{L}0-9]+){0,9})eros)(?![/{L}0-9]))",
          "tavriltags:!VB"),
      tag(R"((?<![{L}\.0-9\:-])(?i)(?:eros(?:[^{L}0-9]+(?:[{L}0-9]+[^{L}0-9]+){0,9}))(agape)(?![/{L}0-9]))",
          "tavriltags:!VB"),

      // The plural of "basis", not of "base".
      tag("(?<![/{L}0-9-])(?i)(bases) (for|of)", "tavriltags:NN2"),
      tag(R"((?<![/{L}0-9-])(?i)(?:regular|year-by-year|another|no|neural|voluntary|technical|part-time|economic|daily|yearly|monthly|molecular|day-to-day|genetic|rational|empirical|global|national) (bases)(?![/{L}0-9-]))",
          "tavriltags:NN2"),

      // Nouns and adjectives that are verbs elsewhere.
      tag("(?<![/{L}0-9-])(Mobile),? (Black|Alabama)(?![/{L}0-9-])", "tavriltags:PM"),
      tag(R"((?<![/{L}0-9-])(?i)(content) (guidelines?|folders?|links?|makers?|producers?|providers?|owners?|papers?|teachers?|developers?|filters?|suppliers?|management|managers?|partners?|projects?|presentations?|consumers?|uses?|culture|creators?|of|consumption|standards?))",
          "tavriltags:NN"),
      tag(R"((?<![/{L}0-9-])(?i)(?:real-world|web|online|textual|informative|well-written|my|your|his|her|their|our|bimodal|social) (content)(?![/{L}0-9-]))",
          "tavriltags:NN"),
      tag("(?<![/{L}0-9-])[{U}][{l}]+ (Content) [{U}]", "tavriltags:NN"),
      tag(R"((?<![/{L}0-9-])(?i)(?:hair|organ|kidney|liver|heart|lung|pancreas|intestine|thymus|bone|cornea|skin) (transplant)(?![/{L}0-9-]))",
          "tavriltags:NN"),
      tag("(?<![/{L}0-9-])(?i)(document) (numbers?|types?|URL)(?![/{L}0-9-])", "tavriltags:NN"),
      tag("(?<![/{L}0-9-])(?i)(present) (location|at the scene)(?![/{L}0-9-])", "tavriltags:NN"),
      tag("(?<![/{L}0-9-])(?i)(?:are|is|be) (present)(?![/{L}0-9-])", "tavriltags:JJ"),
      tag("(?<![/{L}0-9-])(?i)only (present) (in|at)(?![/{L}0-9-])", "tavriltags:JJ"),
      tag(R"((?<![/{L}0-9-])(?i)(?:open source|energy|environmental|managemente-commerce|infrastructure|art|welfare|research|housing|community|science|construction|building|maintenance|development|control|conservation|protection|student|aid|plant|mining|coal|oil|university|school|charity|water|security|design|engineering|lab type|software|backstage) (projects?)(?![/{L}0-9-]))",
          "tavriltags:NN"),
      tag(R"((?<![/{L}0-9-])(?i)(project) (?:management|managing|managers?|infrastructure|maintenance|development|staff)(?![/{L}0-9-]))",
          "tavriltags:NN"),
      tag("(?<![/{L}0-9-])(?i)(?:didn't) (desert)(?![/{L}0-9-])", "tavriltags:VB"),
      tag("(?<![/{L}0-9-])(?i)(?:argument is) (invalid)(?![/{L}0-9-])", "tavriltags:JJ"),
      tag(R"((?<![/{L}0-9-])(?i)(?:i|we|they|you|can|will|would|should|could|might|must) (subject) to(?![/{L}0-9-]))",
          "tavriltags:VB"),
      tag("(?<![/{L}0-9-])(?i)(subject) to(?![/{L}0-9-])", "tavriltags:NN"),
      tag("(?<![/{L}0-9-])(?i)consumer (surveys?)(?![/{L}0-9-])", "tavriltags:NN"),
      tag(R"((?<![/{L}0-9-])(?i)(live) (shows?|broadcasts?|broadcastings?|streams?|streamings?|videos?|tiles?|feeds?|webinars?|coverages?|cattle|from|performances?|music|concerts?|gigs?)(?![/{L}0-9-]))",
          "tavriltags:JJ"),
      tag("(?<![/{L}0-9-])(?i)(?:is|are|saturday night) (live)(?![/{L}0-9-])", "tavriltags:JJ"),
      tag("(?<![/{L}0-9-])(?i)(record) (company|companies)", "tavriltags:NN"),
      tag(R"((?:identification|season|league|match|game|win|world|home run|speed|school|class|club|series?|criminal|home|admission|prebendal|college|historical|epidemoiological|administrataive|medical|hundred|thousand|million|billion|{V:numDict}) (records?)(?![/{L}0-9-]))",
          "tavriltags:NN"),
      tag(R"((?<![/{L}0-9-])(?i)(wind) (farm|force|power|energy|field|gust|turbine|condition|industry|variability|data))",
          "tavriltags:NN"),
      tag(R"((?<![/{L}0-9-])(?i)(?:have|has|had|he|she|it|been|was|is|are|were|be|having) (wound)(?![/{L}0-9'-]))",
          "tavriltags:VB2"),
      tag("(?<![/{L}0-9-])(?i)(wound) (up|down|[io]nto)(?![/{L}0-9-])", "tavriltags:VB2"),
      tag("(?<![/{L}0-9-])(?i)(winds?) (up|down|[io]nto)(?![/{L}0-9-])", "tavriltags:VB"),
      tag("(?<![/{L}0-9-])(?i)(?:roads?) (winds?)(?![/{L}0-9-])", "tavriltags:VB"),
      tag("(?<![/{L}0-9-])(?i)(unused) to", "tavriltags:JJ2"),
  };
  // A homograph that no row fits comes back as it went in, still open for other rules.
  return run<rules>(std::move(text));
}

}  // namespace vxtts
