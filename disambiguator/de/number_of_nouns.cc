/*
 * Tells singular from plural for German nouns whose spelling does not show it, with NN1 for the
 * singular and NN2 for the plural in the first pass. That pass uses the article, the ending of an
 * adjective after it, or the verb that follows. The second pass works on a wider list of nouns and
 * goes by adjectives and a few articles. disambiguate_homographs runs the two at opposite ends of
 * its chain, so the second only fills in what nothing else has decided.
 */
#include "disambiguator/de/disambiguator_de.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

// Nouns whose plural is spelled like the singular and sounds different. They are called NN1 and NN2.
constexpr char masculine[] =
    "Introitus|Fauxpas|Aktienfonds|Nexus|Beaujolais|Parcours|Kasus|Habitus|Reptilienfonds|Zensus|Situs|"
    "Lambris|Status|Rentenfonds|Tiefenkasus|Abscessus|Marquis|Lapsus|Passus";
// "Abscessus" stands in both gender lists, so it is found with "der" as well as with "das".
constexpr char neuter[] = "Abscessus|Palais|Chassis|Korps|Logis|Glacis|Relais|Rendezvous|Visavis";
// Used by the adjective pass alone. It also holds nouns such as "Band" and "Roman" that are in
// neither gender list.
constexpr char of_two_readings[] =
    "Abscessus|Aktienfonds|Band|Beaujolais|Fauxpas|Fes|Gang|Habitus|Kaschmir|Kasus|Model|Nexus|Os|Parcours|"
    "Pascha|Quark|Queue|Raps|Rentenfonds|Reptilienfonds|Roman|Schubs|Service|Situs|Status|Tiefenkasus|Zensus";

// The tags are searched with their slashes, so VB, VB1, VB2 and VB3 count only as complete tags
// and not as part of a longer one.
bool is_verb(const LanguageRules& language, std::string_view word) {
  return language.finds("/VB[123]?/", language.main_tags(word));
}

// "ändert", or "änder" with its ending
template <int ending>
bool is_before_verb(const Hit& hit) {
  // With ending 1 "ändert" is also looked up as "änder", with ending 2 "bleiben" as "bleib". The
  // patterns ask for at least one letter before the ending, so the subtraction cannot go below
  // zero. Both endings are plain ASCII, which makes the number of bytes equal to the number of
  // letters cut off.
  const std::string_view word = hit.text(2);
  return is_verb(hit.in(), word) || is_verb(hit.in(), word.substr(0, word.size() - ending));
}

// Both tests are needed: the tag shows that the word is an adjective, the spelling shows which
// ending it carries. The caller's pattern must capture that word as group 1.
bool is_behind_adjective(const Hit& hit, const char* endings) {
  return first_tag_is(hit, 1, "JJ") && hit.has(1, endings);
}

}  // namespace

Speechtext disambiguator_de::read_number_of_nouns(Speechtext text) const {
  // The adjective must carry the ending that its article demands. "der neue Status" fits "[{l}]+e"
  // and is singular, "die neuen Status" fits "[{l}]+en" and is plural. The adjective may be
  // absent. "Tribus" is listed with "eine" and "jede" only, since "die" can introduce either
  // number. In the last two rules a verb in -t points to the singular and one in -en to the
  // plural.
  static constexpr Rule rules[] = {
      define("B", word_start),
      define("E", word_end),
      define("MASCULINE", masculine),
      define("NEUTER", neuter),

      // "der neue Status", "alle neuen Status"
      tag("{B}(?:[Dd]er|[Dd]ieser|[Jj]ener|[Jj]eder)(?: [{l}]+e)? ({MASCULINE}){E}", "tavriltags:NN1"),
      tag("{B}(?:[Ee]in|[Ss]olch|[MmDdSs]ein|[Ii]hr|[Uu]nser|[Ee]uer|[Ww]elch)(?: [{l}]+er)? "
          "({MASCULINE}){E}",
          "tavriltags:NN1"),
      tag("{B}(?:[Uu]nzählige|[Mm]ehrere|[Vv]iele)(?: [{l}]+e)? ({MASCULINE}){E}", "tavriltags:NN2"),
      tag("{B}(?:[Aa]lle|[Ss]olche|[MmDdSs]eine|[Ii]hre|[Ee]uer|[Dd]ie)(?: [{l}]+en)? ({MASCULINE}){E}",
          "tavriltags:NN2"),
      tag("{B}(?:[Dd]as|[Dd]ieses|[Jj]enes|[Jj]edes)(?: [{l}]+e)? ({NEUTER}){E}", "tavriltags:NN1"),
      tag("{B}(?:[Ee]in|[Ss]olch|[MmDdSs]ein|[Ii]hr|[Uu]nser|[Ee]uer|[Ww]elch)(?: [{l}]+es)? ({NEUTER}){E}",
          "tavriltags:NN1"),
      tag("{B}(?:[Ee]ine|[Jj]ede)(?: [{l}]+e)? (Tribus){E}", "tavriltags:NN1"),

      // "Status ändert", "Kasus bleiben"
      tag("{B}({MASCULINE}|{NEUTER}|Tribus) ([{l}]+t){E}", "tavriltags:NN1").when(is_before_verb<1>),
      tag("{B}({MASCULINE}) ([{l}]+en){E}", "tavriltags:NN2").when(is_before_verb<2>),
  };
  return run<rules>(std::move(text));
}

Speechtext disambiguator_de::read_behind_adjectives(Speechtext text) const {
  // The first rule names adjectives one by one, because the -e of "leise" or "müde" belongs to the
  // word and says nothing about inflection. The three suffix lists after it hold the same suffixes
  // with -en, with -e and with no ending, so a suffix added to one belongs in the others too.
  static constexpr Rule rules[] = {
      define("B", word_start),
      define("E", word_end),
      define("NOUN", of_two_readings),
      tag("{B}(?:die|der|das) "
          "(?:fade|bitterböse|behende|bange|benigne|dröge|dufte|etepetete|flügge|forte|gelinde|gerade|"
          "kerzengerade|kirre|klasse|knülle|leise|letzte|machulle|mechulle|meschugge|moe|amtsmüde|mürbe|müde|"
          "offline|offshore|online|orange|pleite|rege|schnöde|schade|scheiße|schnieke|schnurgerade|"
          "schrittweise|vanille|vorletzte|zirkadiane) ({NOUN}){E}",
          "tavriltags:NN1"),
      tag("{B}(?<=die )([{L}0-9]+) ({NOUN})(?![{L}0-9/:-])", "|tavriltags:NN2").when([](const Hit& hit) {
        // "die städtischen" passes because the word ends in "ischen". The lookbehind demands "die"
        // with a small letter right before the adjective.
        return is_behind_adjective(hit,
                                   "(alen|anten|aren|ären|armen|iven|baren|ellen|enten|freien|haften|igen|"
                                   "ischen|leeren|lichen|losen|osen|ösen|reichen|samen|vollen)$");
      }),
      tag("{B}([{L}0-9]+) ({NOUN})(?![{L}0-9/:-])", "|tavriltags:NN2").when([](const Hit& hit) {
        // No article is needed here. The anchor keeps the lists apart: "städtische" fits this one,
        // "städtischen" the one above and "städtisch" the one below.
        return is_behind_adjective(hit,
                                   "(ale|ante|are|äre|arme|ive|bare|elle|ente|freie|hafte|ige|ische|leere|"
                                   "liche|lose|ose|öse|reiche|same|volle)$");
      }),
      tag("{B}([{L}0-9]+) ({NOUN})(?![{L}0-9/:-])", "|tavriltags:NN1").when([](const Hit& hit) {
        return is_behind_adjective(
            hit, "(al|ant|ar|är|arm|iv|bar|ell|ent|frei|haft|ig|isch|leer|lich|los|os|ös|reich|sam|voll)$");
      }),
      tag("{B}(?<=der )({NOUN}){E}", "tavriltags:NN1"),
      tag("{B}(?<=der )(Boot|Kairos|Module|Post|Rentier|Rom|Sambatänzer){E}", "tavriltags:NN2"),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
