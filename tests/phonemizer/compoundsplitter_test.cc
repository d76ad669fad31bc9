/*
 * Checks how a compound word is cut into parts from a lexicon, and how the parts' pronunciations
 * are joined under one stress. Most tests build a small language from a locale, lexicon text and
 * dictionary text, run one word through it, and compare a short text form of the outcome. The
 * splitting tests first fill a splitter and then ask it for its best choice. The stress tests go
 * through the higher-level functions, or set the stress on parts made by hand. The locale matters
 * throughout, since the same word and lexicon may split or sound different in another language.
 */
#include "phonemizer/compoundsplitter.h"

#include <gtest/gtest.h>

#include "phonemizer/compoundstress.h"
#include "phonemizer/decompound.h"
#include "phonemizer/lexiconlookup.h"
#include "phonemizer/wordlookup.h"
#include "tests/phonemizer/testlanguage.h"

namespace vxtts {
namespace {

// The derivation maps are named after the letters that a listed word loses, and their empty
// right-hand sides delete the matching phonemes. For "museen" the word "museum" loses "um" in
// spelling and u m in sound, which leaves "m u . 's e" for the ending "en" to follow.
constexpr char dictionaries[] =
    "@@ phonemeseqmap ending_transformations | phoneme-sequences\n"
    "@@ phonemeseqmap remove_thrust | phoneme-sequences\n"
    // e n -> nothing, u m -> nothing, a -> nothing
    "@@ phonemeseqmap derivation_transformations_en | phoneme-sequences\n105 114\t\n"
    "@@ phonemeseqmap derivation_transformations_um | phoneme-sequences\n121 113\t\n"
    "@@ phonemeseqmap derivation_transformations_a | phoneme-sequences\n101\t\n"
    "@@ initset | set\n"
    "@@ grapheme_consonants | set\nb\nc\nd\nf\ng\nh\nk\nl\nm\nn\np\nr\ns\nt\nv\nx\n"
    "@@ grapheme_vowels | set\na\ne\ni\no\nu\n"
    "@@ grapheme_init_cons_clusters | set\nst\n"
    "@@ grapheme_final_cons_clusters | set\nst\n";

// Entries with a frequency are whole words, while "part:" gives an entry another role, such as
// prefix, joint, ending or foreign word. "s" is listed both as interfix and as ending, so it can
// stand between members, as in "bootshaus", and close a word, as in "hauss". The "-" joint has no
// phonemes, so a hyphen can be a part without being heard.
constexpr char lexicon[] =
    "haus ['h a u s] /NN/ freq:300\n"
    "boot ['b o t] /NN/ freq:300\n"
    "und ['u n t] /KN/ freq:50\n"
    "kaufen ['k a u . f e n] /VB/ freq:300\n"
    "museum [m u . 's e . u m] /NN/ freq:300\n"
    "skola ['s k o . l a] /NN/ freq:300\n"
    "hus ['h u s] /NN/ freq:300\n"
    "gram ['g r a m] /NN/ freq:300\n"
    "boom ['b o m] /NN/ freq:300\n"
    "make ['m e k] /VB/ freq:300\n"
    "schiff ['s i f] /NN/ freq:300\n"
    "fahrt ['f a r t] /NN/ freq:300\n"
    "ver [f e r] part:prefix\n"
    "s [s] part:interfix\n"
    "- [] part:interfix\n"
    "en [e n] /NN+PL/ part:ending\n"
    "s [s] /NN+GEN/ part:ending\n"
    "er [e r] /NN+PL/ part:ending\n"
    "ing [i n] /VB->NN/ part:ending\n"
    "tv ['t e . 'v e] part:init\n"
    "podcast ['p o d . k a s t] part:lang_en\n"
    "fem ['f e m] /RG/ freq:300\n"
    "hundra ['h u n . d r a] /RG/ freq:300\n"
    "honderd ['h o n . d e r t] /RG/ freq:300\n"
    "ei ['a i] /NN+PL/ part:ending\n"
    "garage [g a . 'r a z] part:lang_fr\n"
    "x [i k s] part:alpha\nt [t e] part:alpha\nv [v e] part:alpha\n"
    "###unknownword### [a] freq:9000\n";

// Returns the chosen parts joined by "-", or an empty text if the word wasn't split. In the
// expected texts "()" follows joints, prefixes, endings and unlisted pieces, quotes surround
// pieces that were not found as such, and "<" follows a listed word that was used in a shortened
// form. split() has to run before choose_best(), which picks from what it found.
std::string split(const TestLanguage& language, const char* word, SplitMode mode = SplitMode::regular) {
  CompoundSplitter splitter(*language, word, "word full", 1000, false, mode);
  splitter.split();
  return summarize_parts(splitter.choose_best());
}

TEST(CompoundSplitter, FindsListedParts) {
  // In "schiffahrt", "schiff" and "fahrt" have 6 and 5 letters but the compound has 10, so one f
  // serves both. "haus--()-garage" has three parts, the middle one being the hyphen itself as a
  // listed joint; in "tv-haus" the hyphen leaves no part of its own.
  const char* const cases[][3] = {
      {"de_de", "hausboot", "haus-boot"},
      {"de_de", "hausboothaus", "haus-boot-haus"},
      {"de_de", "hausxboot", ""},
      // No function words inside.
      {"de_de", "hausundboot", ""},
      // Joints and prefixes.
      {"de_de", "bootshaus", "boot-s()-haus"},
      {"de_de", "verboot", "ver()-boot"},
      // Stems whose infinitive is listed; the letter that two members share.
      {"de_de", "verkauf", "ver()-kaufen<"},
      {"de_de", "schiffahrt", "schiff-fahrt"},
      // Spelled differently in front of an ending.
      {"de_de", "museen", "museum<-en()"},
      {"da_dk", "grammer", "gram-er()"},
      {"nl_nl", "bomen", "boom-en()"},
      {"en_us", "making", "make-ing()"},
      {"sv_se", "skolhus", "skola<-hus"},
      // Members from English, in two languages.
      {"sv_se", "podcasthaus", "podcast-haus"},
      {"de_de", "podcasthaus", ""},
      // At hyphens, initialisms and foreign words.
      {"de_de", "tv-haus", "tv-haus"},
      {"de_de", "haus-tv", "haus--()-\"tv\"()"},
      {"de_de", "garage-haus", "garage--()-haus"},
      {"de_de", "haus-garage", "haus--()-garage"},
      // No ending "s" behind an s, in some languages.
      {"sv_se", "hauss", ""},
      {"de_de", "hauss", "haus-s()"},
      // Languages that don't make compounds of their words.
      {"fr_fr", "hausboot", ""},
  };
  // The language is built anew for each row because the locale decides the rules: "hauss" splits
  // in de_de but not in sv_se, with the same lexicon.
  for (const auto& [locale, word, parts] : cases) {
    const TestLanguage language(locale, lexicon, {"h", "b", "s"}, dictionaries);
    EXPECT_EQ(split(language, word), parts) << locale << " " << word;
  }
}

TEST(CompoundSplitter, SplitsAtDelimitersAndCapitals) {
  // A change from capitals to small letters also counts as a border, so "TVhaus" gives "TV" and
  // "haus". The hyphen at the start of "-haus:boot" yields no empty part. A piece that isn't
  // listed stays whole in quotes, like "XTV", and a word without a border gives no parts at all.
  const char* const cases[][2] = {
      {"haus-boot", "haus-boot"}, {"-haus:boot", "haus-boot"},      {"TV-haus", "TV-haus"},
      {"TVhaus", "TV-haus"},      {"XTVhaus", "\"XTV\"()-haus"},    {"haus-qqpp", "haus-\"qqpp\"()"},
      {"haus'en", "haus-en()"},   {"TVXå-haus", "\"TVXå\"()-haus"}, {"haus", ""},
  };
  const TestLanguage language("de_de", lexicon, {"h", "b", "s"}, dictionaries);
  for (const auto& [word, parts] : cases) {
    // Calls split_at_delimiters() in place of split(), so the borders come from the spelling and
    // not from a search through the lexicon.
    CompoundSplitter splitter(*language, word, "word full", 1000, true, SplitMode::naive);
    splitter.split_at_delimiters();
    EXPECT_EQ(summarize_parts(splitter.choose_best()), parts) << word;
  }
}

// How a compound sounds: "," is a secondary stress, "\"" the first half of the Swedish double one.
TEST(CompoundSplitter, GivesACompoundOneStress) {
  // Members are joined by "-" and syllables by ".", so an ending such as "en" in "museen" joins
  // the word before it without a member border. In "verkauf" the deletion of e n from "k a u . f e
  // n" would leave f alone in its syllable; the expected form moves the border and reads "k a . u
  // f". In "bootei" the ending brings its own main stress, so "boot" drops to a secondary one.
  const char* const cases[][3] = {
      {"sv_se", "hushaus", "\"h u s - ,h a u s"},
      {"nb_no", "hushaus", "'h u s - ,h a u s"},
      {"da_dk", "hushaus", "'h u s - ,h a u s"},
      {"de_de", "hushaus", "'h u s - ,h a u s"},
      {"nl_nl", "hushaus", "'h u s - ,h a u s"},
      {"fi_fi", "hushaus", "'h u s - ,h a u s"},
      {"en_us", "hushaus", "'h u s - ,h a u s"},
      {"de_de", "schiffahrt", "'s i f - ,f a r t"},
      {"de_de", "museen", "m u . 's e . e n"},
      {"sv_se", "skolhus", "\"s k o l - ,h u s"},
      {"de_de", "verkauf", "f e r - 'k a . u f"},
      // English members are members.
      {"sv_se", "hauspodcast", "\"h a u s - ,p o d . k a s t"},
      // Numbers are stressed at their end, and so are words with a stressed ending.
      {"sv_se", "femhundrafem", "f e m - h u n . d r a - 'f e m"},
      {"nl_nl", "femhonderdfem", ",f e m - h o n . d e r t - 'f e m"},
      {"de_de", "bootei", ",b o t . 'a i"},
  };
  for (const auto& [locale, word, phonemes] : cases) {
    const TestLanguage language(locale, lexicon, {"h", "b", "s"}, dictionaries);
    // Runs the whole way from the spelling to the joined phonemes, so a wrong split shows up here
    // as well as a wrong stress.
    const LexiconEntry entry = split_word_pronunciation(*language, word, "", "full", {});
    EXPECT_EQ(language.write(entry.phonemes()), phonemes) << locale << " " << word;
  }
}

// The letters at the end of "husxv" when no part of the word has a stress.
TEST(CompoundSplitter, StressesWordsOfUnstressedParts) {
  // The parts are made by hand, without a lexicon or a splitter, to reach a state in which no
  // phoneme carries a stress yet.
  const TestLanguage language("sv_se");
  std::vector<Wordpart_w_pronunciation> parts(3);
  parts[0].pronunciation = language.read("h u s");
  parts[1].pronunciation = language.read("x");
  parts[2].pronunciation = language.read("v");
  // The flag on the first phoneme marks a part as a letter that is read by its name. The stress is
  // then expected on the first phoneme of "h u s", and none on x.
  for (Wordpart_w_pronunciation* letter : {&parts[1], &parts[2]})
    letter->pronunciation.front().flags = phoneme_spelled_out;
  set_compound_stress("sv_", "", parts);
  EXPECT_EQ(parts[0].pronunciation.front().stress, 3);
  EXPECT_EQ(parts[1].pronunciation.front().stress, 0);
}

TEST(CompoundSplitter, MarksThePartsOfAListedWord) {
  // Here the compound itself is listed, with its own pronunciation, next to the members that it
  // consists of.
  const TestLanguage language("de_de", std::string(lexicon) + "hausboot ['h a u s . b o t] /NN/ freq:300\n",
                              {"h", "b", "s"}, dictionaries);
  testing::internal::CaptureStdout();
  // The listed phonemes are kept and only the border changes, from "." to "-". That is why "b o t"
  // has no secondary stress here, unlike the second members in the compounds above. "museum" has
  // no parts to mark, so its call must print nothing.
  decompound_listed_word(*language, "hausboot", "", "full", language->phoneme_map("letters"));
  decompound_listed_word(*language, "museum", "", "full", language->phoneme_map("letters"));
  EXPECT_EQ(testing::internal::GetCapturedStdout(), "hausboot\t[ 'h a u s - b o t ]\n");
}

// Every two letters are a word: the search must end all the same.
TEST(CompoundSplitter, EndsInAnyLexicon) {
  // Four letters in two places make 16 pairs, and with four roles each that is 64 entries.
  // Wherever the search cuts the word, several readings fit, so the number of combinations grows
  // exponentially with its length.
  std::string pairs;
  for (const char a : std::string_view("abst"))
    for (const char b : std::string_view("abst"))
      for (const char* part : {"full", "interfix", "ending", "prefix"})
        pairs += std::string{a, b} + " ['" + a + " " + b + "] /NN/ part:" + part + "\n";
  const TestLanguage language("de_de", pairs + "- [] part:interfix\nxx [a] part:lang_en\nzz [a] part:init\n",
                              {}, dictionaries);
  std::string endless;
  // Makes a word of 4000 letters. A summary that named a part for every two letters would be
  // longer than that, so the limit of 1000 below also demands that such a word isn't returned
  // fully split.
  for (int i = 0; i < 2000; ++i) endless += "ab";
  // The second word can be cut into "ss" again and again and fails only at its final x, which
  // suits no entry. That is the worst case for a search that tries the other cuts after a failure.
  for (const char* word :
       {"abababababababababababababababababababab", "sssssssssssssssssssssssssssssssssssssx",
        "a-b-a-b:a'b--:ab-zz-xx-ab-q", endless.c_str()}) {
    EXPECT_LT(split(language, word).size(), 1000U);
    EXPECT_LT(split(language, word, SplitMode::override).size(), 1000U);
  }
}

// Listed words that end differently, each language in its own way.
TEST(CompoundSplitter, KnowsDerivedForms) {
  // These words lose a final "e", "s" or "er" before something else is added: "parlarmi" is
  // "parlare" without "e" plus "mi", "galdu" is "galds" without "s" plus "u", and "parlait" is
  // "parler" without "er" plus "ait".
  constexpr char forms[] =
      "petite ['p e t i t] /JJ/\nparlare [p a r . 'l a . r e] /VB/INF/\ngalds ['g a l d s] /NN/\n"
      "talo ['t a . l o] /NN/\nauto ['a u . t o] /NN/\nparler [p a r . 'l e] /VB/\n"
      "mi [m i] part:ending\nu [u] part:ending\nait [e] part:ending\n";
  // Adds maps for the three further endings to the common ones. The key 105 is the phoneme e, as
  // in the maps above, so "parlare" and "parler" lose their last sound together with their last
  // letters.
  const std::string maps = std::string(dictionaries) +
                           "@@ phonemeseqmap derivation_transformations_e | phoneme-sequences\n120\t\n105\t\n"
                           "@@ phonemeseqmap derivation_transformations_s | phoneme-sequences\n119\t\n"
                           "@@ phonemeseqmap derivation_transformations_er | phoneme-sequences\n105\t\n";
  // The mode is part of each case because it changes the result: "petit" is found as a shortened
  // "petite" under override, but isn't split under regular.
  const struct {
    const char* locale;
    const char* word;
    SplitMode mode;
    const char* parts;
  } cases[] = {
      {"fr_fr", "petit", SplitMode::override, "petite<-\"\""},
      {"fr_fr", "petit", SplitMode::regular, ""},
      {"fr_fr", "parlait", SplitMode::override, "parler<-ait()"},
      {"it_it", "parlarmi", SplitMode::regular, "parlare<-mi()"},
      {"lv_lv", "galdu", SplitMode::regular, "galds<-u()"},
      {"fi_fi", "taloauto", SplitMode::regular, "talo-auto"},
  };
  for (const auto& [locale, word, mode, parts] : cases) {
    const TestLanguage language(locale, forms, {"p", "t", "l"}, maps);
    EXPECT_EQ(split(language, word, mode), parts) << locale << " " << word;
  }
}

}  // namespace
}  // namespace vxtts
