/*
 * Runs the stages of the Swedish disambiguator one at a time on short phrases, and compares the
 * text with its roles written into it. A pointer to a member function picks the stage, so a case
 * shows what that stage does without the others before it. The words and tables come from a small
 * database built here, so a result depends on the readings listed there and on which words are
 * missing. Plain phrases go in tables through expect(); input that must already carry a role is
 * built with attributed() and goes through shown().
 */
#include <gtest/gtest.h>

#include "disambiguator/sv/disambiguator_sv.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

// Words with their readings, the most frequent first. "xx" and the like are in no lexicon.
constexpr char source[] =
    "@@ word full | lexicon\n"
    "bil\t/NN/UTR/IND/\nbilen\t/NN/UTR/DEF/\nbilens\t/NN/UTR/DEF/\nhus\t/NN/NEU/\nbarn\t/NN/\nhem\t/NN/\n"
    "se\t/VB/\nsjunga\t/VB/\nsprang\t/VB/\nkom\t/VB/\nvar\t/VB/\nvar\t/AB/\n"
    "stor\t/JJ/\nny\t/JJ/\nenda\t/JJ/\nvälkommen\t/JJ/\nsnabb\t/JJ/\n"
    "inte\t/AB/\nfort\t/AB/\nofta\t/AB/\nnär\t/AB/\n"
    "han\t/PN/\nhon\t/PN/\nen\t/DT/\nden\t/DT/\ndess\t/PS/\ni\t/PP/\npå\t/PP/\ntill\t/PP/\nmed\t/PP/\n"
    "och\t/KN/\neller\t/KN/\nras\t/NN/IND/\nkör\t/VB/\nkör\t/NN/\nå\t/NN/\n"
    "Karin\t/PM/\nBerg\t/PM/\nPablo\t/PM/\nà_la_carte\t/AB/\n"
    "@@ word init | lexicon\nTV\t/NN/\n"
    "@@ word alpha | lexicon\nb\t/NN/\nå\t/NN/\ni\t/NN/\n"
    "@@ word lang_en | lexicon\nhappy\t/EN/\nhour\t/EN/\ntill\t/EN/\nhans\t/EN/\n"
    "@@ numDict | value-index\n2\ttvå\n3\ttre\n"
    "@@ currDict | value-index\nkr\tkronor\n"
    "@@ cleanupDict | value-index keys-ci\nhalv\thalvor\n"
    "@@ wordLangDict | value-index\ndot\tpunkt\n"
    "@@ multwordexprset | set\nà la carte\n"
    "@@ initset | set\nFBI\nEEG\n"
    "@@ topspelleddomainset | set\nse\n"
    "@@ wordsplitset | set\nabc-DefGh\n"
    "@@ compVerbDefDict\nkänner\t/igen/\nigen\t/om/\n"
    "@@ compVerbDict\ngick\t/ut/in/\n"
    "@@ grapheme_init_cons_clusters_acr | keys-ci set\nst\nstr\n"
    "@@ grapheme_final_cons_clusters | keys-ci set\nst\nrt\nnkt\n";

class SwedishReadingsTest : public testing::Test {
 protected:
  using Stage = Speechtext (disambiguator_sv::*)(Speechtext) const;

  // The stages share one signature, so a test names one as &disambiguator_sv::name and the lambda
  // calls it on the fixture's own language.
  void expect(Stage stage, std::initializer_list<StageCase> cases) {
    expect_stage([&](Speechtext text) { return (language.*stage)(std::move(text)); }, cases);
  }
  std::string shown(Stage stage, Speechtext text) { return with_roles((language.*stage)(std::move(text))); }

  // Must stay above language, which is built from its folder. A word added to source, or a changed
  // reading, can turn cases that seem unrelated: "och xx hem" and "och xx fort" differ only in
  // that hem is listed as a noun and fort as an adverb.
  TestDatabase database{source, "sv_se"};
  disambiguator_sv language{"sv_se", database.folder()};
};

TEST_F(SwedishReadingsTest, Breaks) {
  // A list of three gets LD on its commas and one more comma before och or eller, while "ägg och
  // te" is left alone. Between clauses a comma is added where the part behind och looks like a
  // clause: sprang is a verb, and xx is followed by the adverb fort. hus, Karin and "xx hem" bring
  // none. kronor, a value of currDict, holds back the break that sprang would otherwise bring, as
  // in "bilen och sprang".
  expect(&disambiguator_sv::insert_prosodic_breaks,
         {
             // lists
             {"ägg, päron, bananer och te",
              "ägg[,|tavriltags:LD] päron[,|tavriltags:LD] bananer[,|tavriltags:LD] och te"},
             {"vi tar ägg, päron, bananer eller te",
              "vi tar ägg[,|tavriltags:LD] päron[,|tavriltags:LD] bananer[,|tavriltags:LD] eller te"},
             {"ägg och te", "ägg och te"},
             {"till Karin, till hennes bror, nu",
              "till Karin[,|tavriltags:LD] till hennes bror[,|tavriltags:LD] nu"},
             // clauses
             {"vi tar bilen och hus", "vi tar bilen och hus"},
             {"vi tar bilen och xx hem", "vi tar bilen och xx hem"},
             {"vi tar bilen och xx fort", "vi tar bilen[,|tavriltags:LD] och xx fort"},
             {"vi tar bilen och sprang", "vi tar bilen[,|tavriltags:LD] och sprang"},
             {"vi tar bilen och xx", "vi tar bilen och xx"},
             {"att han sprang och hon", "att han sprang[,|tavriltags:LD] och hon"},
             {"att den stor och sprang", "att den stor[,|tavriltags:LD] och sprang"},
             {"vi tar bilen och Karin", "vi tar bilen och Karin"},
             // numbers and measures
             {"vi tar bilen och två", "vi tar bilen och två"},
             {"det var kronor och sprang", "det var kronor och sprang"},
         });
}

TEST_F(SwedishReadingsTest, Particles) {
  // The verb becomes PU and its particle PS. Pairs from compVerbDefDict need nothing more, so
  // "igen om" is one when igen is not taken by känner. Those from compVerbDict also depend on what
  // follows: "gick ut" is tagged before till and Sig, but not before another gick. There the
  // second "gick in till" stays plain too, although it is tagged after "gick hem". "abc-DefGh" is
  // in wordsplitset and is cut at the hyphen and at the inner capital.
  expect(&disambiguator_sv::resolve_compound_verbs_and_spellouts,
         {
             {"en abc-DefGh nu", "en abc Def Gh nu"},
             {"med Anna-Lena nu", "med Anna Lena nu"},
             {"med Anna-Bo nu", "med Anna-Bo nu"},
             // A particle is no verb of the next pair; a word that was no verb's particle may be.
             {"hon känner igen om", "hon [känner|tavriltags:PU] [igen|tavriltags:PS] om"},
             {"hon igen om", "hon [igen|tavriltags:PU] [om|tavriltags:PS]"},
             {"hon känner om", "hon känner om"},
             // by the word behind it
             {"hon gick ut till", "hon [gick|tavriltags:PU] [ut|tavriltags:PS] till"},
             {"hon gick ut Sig", "hon [gick|tavriltags:PU] [ut|tavriltags:PS] Sig"},
             {"hon gick ut gick in till", "hon gick ut gick in till"},
             {"hon gick hem gick in till", "hon gick hem [gick|tavriltags:PU] [in|tavriltags:PS] till"},
             // expressions
             {"det byggs om till hus", "det [byggs|tavriltags:PU] [om|tavriltags:PS] till hus"},
             {"hon sa Karin så.", "hon [sa|tavriltags:PU] Karin [så|tavriltags:PS]."},
             {"Så. I så fall", "Så. I [så|tavriltags:PS] fall"},
         });
  // A word keeps the role that it has, its particle is stressed all the same.
  EXPECT_EQ(shown(&disambiguator_sv::resolve_compound_verbs_and_spellouts,
                  attributed("känner", "tavriltags:RG") + attributed(" igen nu")),
            "[känner|tavriltags:RG] [igen|tavriltags:PS] nu");
}

TEST_F(SwedishReadingsTest, Spellouts) {
  // FBI is in initset, so its role is FORCESPELLOUT and takes in the ending :s; KLM is not, gets
  // SPELLOUT and leaves the ending outside. Other capitals are judged by their consonants: START
  // has st and rt, which are in the cluster tables, but TLAR starts with tl and STAND ends in nd,
  // which are not. Several spaces become one, as behind AB.
  expect(&disambiguator_sv::resolve_compound_verbs_and_spellouts,
         {
             {"se exempel punkt com", "se [exempel|tavriltags:URLTOKEN] punkt com"},
             {"FBI:s bil", "[FBI:s|tavriltags:FORCESPELLOUT] bil"},
             {"FBI-bil", "FBI-bil"},
             {"EEG nu", "[EEG|tavriltags:SPELLOUT] nu"},  // two letters that are the same
             {"α och β", "[α|tavriltags:SPELLOUT] och [β|tavriltags:SPELLOUT]"},
             {"AB   ISO", "[AB|tavriltags:SPELLOUT] ISO"},
             {"KLM:s bil", "[KLM|tavriltags:SPELLOUT]:s bil"},
             {"XY nu", "[XY|tavriltags:SPELLOUT] nu"},
             {"IOR nu", "[IOR|tavriltags:SPELLOUT] nu"},
             {"pssst nu", "[pssst|tavriltags:SPELLOUT] nu"},
             {"STAR TLAR nu", "STAR [TLAR|tavriltags:SPELLOUT] nu"},
             {"START STAND nu", "START [STAND|tavriltags:SPELLOUT] nu"},
             {"IKEX nu", "IKEX nu"},
             {"REX nu", "REX nu"},
             {"EX nu", "[EX|tavriltags:SPELLOUT] nu"},
         });
  // Small letters are looked at in addresses only.
  const auto address = [&](std::string_view text) {
    // The full stop is added without a role, so the address ends before it.
    return shown(&disambiguator_sv::resolve_compound_verbs_and_spellouts,
                 attributed(text, "tavriltags:URLTOKEN") + attributed("."));
  };
  EXPECT_EQ(address("start"), "[start|tavriltags:URLTOKEN].");
  // nd is not among the final clusters, while the rt of start is.
  EXPECT_EQ(address("strand"), "[strand|tavriltags:SPELLOUT].");
  // se is in topspelleddomainset and stands behind punkt, the word that wordLangDict gives for
  // dot. Only this last part changes its role.
  EXPECT_EQ(address("hus punkt se"), "[hus punkt |tavriltags:URLTOKEN][se|tavriltags:FORCESPELLOUT].");
}

TEST_F(SwedishReadingsTest, NamesAndNouns) {
  // An expression from multwordexprset is joined with underscores; its capital and an ending such
  // as 's are kept. Hans is tagged as a name within the sentence but not as its first word, where
  // a capital tells nothing. planet gets its role after the genitive of Karin, a listed PM, and
  // not after Bilens. "Ha ha ha" is tagged as one stretch, with the spaces.
  expect(&disambiguator_sv::disambiguate_homographs,
         {
             {"en À la carte's nu", "en À_la_carte's nu"},
             {"en à la cartes nu", "en à_la_cartes nu"},
             {"Hans kom med Hans", "Hans kom med [Hans|tavriltags:PM]"},
             {"Ha ha ha!", "[Ha ha ha|tavriltags:IN]!"},
             {"Karins planet kom", "Karins [planet|tavriltags:NN,UTR,SIN,IND] kom"},
             {"Bilens planet kom", "Bilens planet kom"},
             {"Stora Ale. Ale kom", "Stora [Ale|tavriltags:FOR]. [Ale|tavriltags:PM] kom"},
             {"Vad kom, vad", "[Vad|tavriltags:NN,PS] kom, [vad|tavriltags:NN,PS]"},
         });
}

TEST_F(SwedishReadingsTest, SmallWords) {
  // The neighbours decide. få is PS before the noun hus and PU before the verb se, but för in
  // front makes it PS even there. ovan is PP after texten, NN after bil, and AB between xx and a
  // verb. van, Junior and Senior belong to a name only beside Berg, which is a listed PM; beside
  // Xx they stay plain.
  expect(&disambiguator_sv::disambiguate_homographs,
         {
             {"Och två och tre", "[Och|tavriltags:KN2] två [och|tavriltags:KN2] tre"},
             {"ditt jag och hans", "ditt [jag|tavriltags:NN] och hans"},
             {"det inte gå till nu", "det inte [gå|tavriltags:PU] [till|tavriltags:PS] nu"},
             {"ett sjunga ett hus", "[ett|tavriltags:PS] sjunga ett hus"},
             // "man"
             {"stor man enda man kom", "stor [man|tavriltags:PS] enda man kom"},
             {"Hans Majestät och Hans Karin", "[Hans|tavriltags:PN] Majestät och [Hans|tavriltags:PM] Karin"},
             {"bilen förstås med", "bilen [förstås|tavriltags:VB] med"},
             // "få"
             {"få hus", "[få|tavriltags:PS] hus"},
             {"få se", "[få|tavriltags:PU] se"},
             {"få syn", "[få|tavriltags:PU] syn"},
             {"för få se", "för [få|tavriltags:PS] se"},
             // "ovan"
             {"hänger han sig åt", "[hänger|tavriltags:VB2] han sig åt"},
             {"texten ovan nu", "texten [ovan|tavriltags:PP] nu"},
             {"bil ovan nu", "bil [ovan|tavriltags:NN] nu"},
             {"xx ovan sprang", "xx [ovan|tavriltags:AB] sprang"},
             // names
             {"van Berg van Xx", "[van|tavriltags:PM] Berg van Xx"},
             {"Berg Junior Xx Senior", "Berg [Junior|tavriltags:PM] Xx Senior"},
         });
  // An ett without a role stays plain before hus, as in the table above; one that comes in as RG
  // is turned into PS.
  EXPECT_EQ(shown(&disambiguator_sv::disambiguate_homographs,
                  attributed("ett", "tavriltags:RG") + attributed(" hus")),
            "[ett|tavriltags:PS] hus");
}

TEST_F(SwedishReadingsTest, Phrases) {
  // al is NN if björk is near it on either side, even across a comma: a to f are six words between
  // and still count, a to g are seven and do not. ton is UTR after stor and NEU after the number
  // tre. sen is AB in "kom sen" but JJ when inte stands before it. utför is VB if a noun follows,
  // also behind an adjective, so "bilen utför ny" decides nothing.
  expect(&disambiguator_sv::disambiguate_homographs,
         {
             {"stor ton tre ton", "stor [ton|tavriltags:NN,UTR] tre [ton|tavriltags:NN,NEU]"},
             {"på väst och hus väst", "på [väst|tavriltags:NN] och hus väst"},
             // words nearby, with up to six between
             {"al a b c d e f björk", "[al|tavriltags:NN] a b c d e f björk"},
             {"al a b c d e f g björk", "al a b c d e f g björk"},
             {"björk, al", "björk, [al|tavriltags:NN]"},
             {"på tomten nu", "på [tomten|tavriltags:NN1] nu"},
             {"tomten och julklappar", "[tomten|tavriltags:NN2] och julklappar"},
             {"hög halt på vägen", "hög [halt|tavriltags:NN] på vägen"},
             {"halt på vägen", "[halt|tavriltags:JJ2] på vägen"},
             // by the words beside it
             {"brons hus brons se", "[brons|tavriltags:NN,GEN,DEF] hus brons se"},
             {"trettiotvå bytes", "trettiotvå [bytes|tavriltags:NN,UTR]"},
             {"stor hit välkommen hit", "stor [hit|tavriltags:NN] välkommen hit"},
             {"han ålade Karin", "han [ålade|tavriltags:VB1] Karin"},
             {"ett inte litet", "ett inte [litet|tavriltags:JJ]"},
             // "sen"
             {"blev han inte sen", "blev han inte [sen|tavriltags:JJ]"},
             {"kom inte sen", "kom inte [sen|tavriltags:JJ]"},
             {"på sen bil", "på [sen|tavriltags:JJ] bil"},
             {"sen kom", "[sen|tavriltags:AB] kom"},
             {"kom sen", "kom [sen|tavriltags:AB]"},
             // "framför"
             {"sprang framför hus", "sprang [framför|tavriltags:PP] hus"},
             {"Kalle utför nu", "Kalle [utför|tavriltags:VB] nu"},
             {"bilen utför ny bil", "bilen [utför|tavriltags:VB] ny bil"},
             {"bilen utför bil", "bilen [utför|tavriltags:VB] bil"},
             {"bilen utför ny", "bilen utför ny"},
             {"stort men? och men", "stort [men|tavriltags:NN]? och [men|tavriltags:NN]"},
         });
}

TEST_F(SwedishReadingsTest, AdverbsAndVerbs) {
  // kör is listed as both verb and noun. It is NN after i or an adjective, and VB before a noun,
  // even with the adverb fort between, or after the definite bilen; after the genitive bilens it
  // gets no role. In "att delta i" the role goes to i as a particle, and delta itself is VB only
  // when no such word follows. "men därpå" is tagged as one stretch.
  expect(
      &disambiguator_sv::disambiguate_homographs,
      {
          {"kom ändå, kom ändå nu", "kom [ändå|tavriltags:AB2], kom ändå nu"},
          {"strax därpå ny", "strax [därpå|tavriltags:AB1] ny"},
          {"kom därpå ny", "kom [därpå|tavriltags:AB2] ny"},
          {"kom men därpå", "kom [men därpå|tavriltags:AB2]"},
          {"Väl när väl hur väl", "[Väl|tavriltags:AB2] när [väl|tavriltags:AB1] hur [väl|tavriltags:AB2]"},
          {"den stor master", "den stor [master|tavriltags:NN,SIN]"},
          {"min bil", "[min|tavriltags:PN] bil"},
          {"bilens dom, bilen dom", "bilens [dom|tavriltags:NN], bilen dom"},
          {"att delta.", "att [delta|tavriltags:VB]."},
          {"att delta i", "att delta [i|tavriltags:PS]"},
          // noun or verb
          {"i kör", "i [kör|tavriltags:NN]"},
          {"kör bil", "[kör|tavriltags:VB] bil"},
          {"kör fort hem", "[kör|tavriltags:VB] fort hem"},
          {"bilen kör", "bilen [kör|tavriltags:VB]"},
          {"bilens kör", "bilens kör"},
          {"stor kör", "stor [kör|tavriltags:NN]"},
          {"malt kom", "[malt|tavriltags:NN] kom"},
          {"släppte inte taget", "släppte inte [taget|tavriltags:NN]"},
      });
}

TEST_F(SwedishReadingsTest, AdjectivesAndNouns) {
  // kön is IND after bil and DEF after bilen, in line with the readings of those nouns in source.
  // "x-ras" is not listed there, but ras is, as IND, and kön follows it. vaken is JJ before a noun
  // and NN when it ends the phrase after stor, yet JJ again when var stands two words before it.
  expect(&disambiguator_sv::disambiguate_homographs,
         {
             {"ett kort, den kort", "ett [kort|tavriltags:NN], den [kort|tavriltags:JJ]"},
             {"tala kort", "tala [kort|tavriltags:NN]"},
             {"dess kort", "dess [kort|tavriltags:NN]"},
             {"den inte ny fasad", "den inte ny [fasad|tavriltags:NN]"},
             {"den fasad på", "den [fasad|tavriltags:NN] på"},
             {"stor vaken bil", "stor [vaken|tavriltags:JJ] bil"},
             {"stor vaken", "stor [vaken|tavriltags:NN]"},
             {"var xx vaken", "var xx [vaken|tavriltags:JJ]"},
             {"modern kom", "[modern|tavriltags:NN] kom"},
             {"ett fint xx", "ett [fint|tavriltags:JJ] xx"},
             // definite or not
             {"byta kön", "byta [kön|tavriltags:NN,IND]"},
             {"se kön", "se [kön|tavriltags:NN,DEF]"},
             {"var kön", "var [kön|tavriltags:NN,DEF]"},
             {"bil kön", "bil [kön|tavriltags:NN,IND]"},
             {"bilen kön", "bilen [kön|tavriltags:NN,DEF]"},
             {"dess kön", "dess [kön|tavriltags:NN,IND]"},
             {"kön bil", "[kön|tavriltags:NN,DEF] bil"},
             {"x-ras och kön", "x-ras och [kön|tavriltags:NN,IND]"},
             {"en ny planet", "en ny [planet|tavriltags:NN,IND]"},
             {"på planet", "på [planet|tavriltags:NN,DEF]"},
         });
}

TEST_F(SwedishReadingsTest, EnglishWords) {
  // The i behind a run is marked as native and not drawn into it. "i am" is tagged as one stretch,
  // while the i of "i-land" stays plain.
  expect(&disambiguator_sv::disambiguate_multilingual_homographs,
         {
             {"happy hour happy i",
              "[happy|tavriltags:lang_en] [hour|tavriltags:lang_en] "
              "[happy|tavriltags:lang_en] [i|tavriltags:lang_native]"},
             {"i am i-land", "[i am|tavriltags:lang_en] i-land"},
             {"New Orleans darth vaders", "[New Orleans|tavriltags:lang_en] darth vaders"},
         });
  // The lambda has the same name as the fixture's method, which therefore has to be called with
  // its class in front.
  const auto shown = [&](std::string_view text, std::string_view behind = {}) {
    return SwedishReadingsTest::shown(&disambiguator_sv::disambiguate_multilingual_homographs,
                                      attributed(text, "tavriltags:lang_en") + attributed(behind));
  };
  // Hans loses the English role before the Swedish word bil. till keeps it before happy, which is
  // listed as English only.
  EXPECT_EQ(shown("Hans", " bil."), "[Hans|tavriltags:] bil.");
  EXPECT_EQ(shown("till", " happy."), "[till|tavriltags:lang_en] happy.");
  EXPECT_EQ(shown("han", " bil."), "[han|tavriltags:] bil.");
}

TEST_F(SwedishReadingsTest, FinalTags) {
  const auto shown = [&](std::string_view text, std::string role = {}) {
    return SwedishReadingsTest::shown(&disambiguator_sv::finalize_word_tags,
                                      attributed(text, std::move(role)) + attributed(" nu"));
  };
  // b is listed as a letter only and is spelled; å is a noun too and gets an empty role; x is in
  // no table here and is left alone.
  EXPECT_EQ(shown("b å x"), "[b|tavriltags:FORCESPELLOUT] [å|tavriltags:] x nu");
  EXPECT_EQ(shown("B:s"), "[B:s|tavriltags:FORCESPELLOUT] nu");
  EXPECT_EQ(shown("b", "tavriltags:lang_en"), "[b|tavriltags:lang_en] nu");
  // The English role alone protects b, but not together with URLTOKEN.
  EXPECT_EQ(shown("b", "tavriltags:URLTOKEN,lang_en"), "[b|tavriltags:FORCESPELLOUT] nu");
  EXPECT_EQ(shown("å", "tavriltags:PS"), "[å|tavriltags:] nu");
  // TV is in the lexicon of initialisms, so SPELLOUT is taken back, with its ending as well.
  EXPECT_EQ(shown("TV:s", "tavriltags:SPELLOUT"), "[TV:s|tavriltags:] nu");
  EXPECT_EQ(shown("hour", "tavriltags:SPELLOUT"), "[hour|tavriltags:] nu");
  // An English word is read when bare, but spelled once it has the Swedish ending.
  EXPECT_EQ(shown("hour:s", "tavriltags:SPELLOUT"), "[hour:s|tavriltags:FORCESPELLOUT] nu");
  EXPECT_EQ(shown("b'en"), "[b'en|tavriltags:SPELLOUT] nu");
}

}  // namespace
}  // namespace vxtts
