/*
 * Holds the Norwegian words and pattern pieces that the shared Scandinavian rules are filled with.
 * Everything is gathered in one constant object, which words() hands out by reference. Some
 * entries are plain words to be spoken and others are pieces of regular expressions, so a change
 * must keep to the kind of its entry.
 */
#include "normalizer/nb/normalizer_nb.h"

namespace vxtts {
namespace {

// Used both in NumberPatterns and as BIG_NUMBERS. The optional endings do not capture, so group
// numbers do not shift in a pattern that embeds the list.
constexpr char big_numbers[] =
    "hundre|tusen|million(?:er)?|milliard(?:er)?|billion(?:er)?|billiard(?:er)?|trillion(?:er)?";
constexpr char months[] =
    "januar|februar|mars|april|mai|juni|juli|august|september|oktober|november|desember";
// Unlike the two lists above, this one brings its own word boundaries, its case switch and a
// capturing group, which counts in the numbering of a pattern around it.
constexpr char magnitudes[] =
    R"(\b(?i)(stykker|million|millioner|billion|billioner|trillion|trillioner|milliard|milliarder|kubikk|kvadrat)\b)";

// Blanks are part of the values: "null " ends in one so that the next word stands apart, while
// "null null" has none. "isjon" is a word ending, as in "divisjon", and cannot stand alone.
const rules::Fragments others = {
    {"TO", "til"},
    {"AND", "og"},
    {"OR", "eller"},
    {"UNTIL", "til og med"},
    {"ABOUT", "omtrent"},
    {"ONE", "ett"},
    {"ZERO", "null "},
    {"ZERO_AND", "null "},
    {"TWO_ZEROS", "null null"},
    {"POINT", "punktum"},
    {"SLASH", "skråstrek"},
    {"CALCULATIONS", "minus|pluss|delt på|ganger|kvadratroten (?:av|til)"},
    {"BIG_NUMBERS", big_numbers},
    {"SQUARE", "kvadrat"},
    {"CUBE", "kubikk"},
    {"DAYS", "dager"},
    {"HOURS", "timer"},
    {"BEHIND_HOURS", ", "},
    {"MINUTES", "minutter"},
    {"SECONDS", "sekunder"},
    {"HOUR", "time"},
    {"MINUTE", "minutt"},
    {"SECOND", "sekund"},
    {"PER", "per"},
    {"PERSON", "person"},
    {"HOUR_SIGNS", "tim|h"},
    {"MONEY", "kr(?:on[oe]r)?"},
    {"CLOCK", "klokken"},
    {"FEET", "fot"},
    {"INCHES", "tomme"},
    {"KRONER", "kroner|SEK|NOK"},
    {"BORN", "født"},
    {"CHAPTER", "kapittel"},
    {"SECTION", "paragraf"},
    {"DIVISION", "isjon"},
    {"MONTHS", months},
    {"CENTURY", "Århundre"},
    {"COUNTED", "verdenskrig|klasse|divisjon"},
    {"ENDINGS_OF_ORDINALS", "(?:[ae]s?)?"},
    {"DECADES", "tall|åra"},
    {"NOUNS_BEHIND_NUMBERS", "or|år|tall|prosent|tiden"},
    {"PLURAL_OF_PART", "er"},
    {"HALF_OF_NEUTER", "ett halvt"},
    {"HEADINGS",
     "nummer|del|år|seksjon|bilde|paragraf|stykke|kolonne|illustrasjon|versjon|avdeling|Forsmark|klasse|"
     "punktum"},
    {"HEADINGS_OF_PARTS", "del|session|sesjon|seksjon|nummer|akt|volum|paragraf"},
    {"VOLUME", "nummer|volum"},
    {"TELEPHONE",
     R"~((?<![{L}0-9,:\.\/-])[Tt]lf[\.]?|(?<![{L}0-9,:\.\/-])[Tt]el[\.]?|[Tt]elefonnummer|\b[Tt]elefon|\b[Ff]aks|\b[Mm]obil|(?<![{L}0-9,:\.\/-])[Rr]ing|\b(?i)kontakt oss på|\b(?i)ring oss på|\b(?i)kontakt oss [{L}0-9-]+ på|\b(?i)ring oss [{L}0-9-]+ på)~"}};

// The fields are filled by position and many neighbours are plain strings, so two swapped entries
// would still compile. others must be defined above, since the objects of one source file are
// initialised from top to bottom.
const ScandinavianWords norwegian{
    NumberPatterns{big_numbers, "kvadrat|kubikk", " til "},
    GroupWords{R"(\. )", " til ", magnitudes},
    CurrencyWords{
        "[Hh]undre|[Tt]usen|[Mm]illion(?:er)?|[Mm]illiard(?:er)?|[Bb]illion(?:er)?|[Tt]rillion(?:er)?", "og",
        "Amerikanske dollar", "pund"},
    DecimalWords{" punktum ", " komma ", "null "},
    " minutter",
    months,
    "av",
    others};

}  // namespace

const ScandinavianWords& normalizer_nb::words() const {
  return norwegian;
}

}  // namespace vxtts
