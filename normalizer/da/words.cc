/*
 * Holds the Danish vocabulary that the shared Scandinavian steps ask for through words(). It
 * combines plain words to be spoken with pattern fragments used for matching, so an entry must
 * keep its kind when it is changed. The code here does no work on text; it builds one constant
 * object and returns a reference to it.
 */
#include "normalizer/da/normalizer_da.h"

namespace vxtts {
namespace {

// Serves both the number patterns and BIG_NUMBERS. The currency words below have their own list,
// which also accepts a capital first letter, so a new number word may be needed in both.
constexpr char big_numbers[] =
    "hundrede|tusinde?|million(?:er)?|milliard(?:er)?|billion(?:er)?|billiard(?:er)?|trillion(?:er)?";
// The rules in expand_special_abbreviations define their own MONTHS, so a change here does not
// reach them.
constexpr char months[] =
    "januar|februar|marts|april|maj|juni|juli|august|september|oktober|november|december";
// Unlike the two lists above, this one brings its own word boundaries and a capturing group, which
// counts in the group numbers of a pattern built around it.
constexpr char magnitudes[] =
    R"(\b(?i)(styk|stykker|million|millioner|billion|billioner|trillion|trillioner|milliard|milliarder|kubik|kvadrat)\b)";

// Some values are patterns: MONEY accepts "kr", "kroner" and "kronor", and ZERO_OF_HOUR takes the
// zero of "08" but not the first zero of "00". Groups are written as (?:...) so that they shift no
// group numbers, except in TELEPHONE, which captures its whole match. DIVISION holds just the end
// of its word, to complete "div".
const rules::Fragments others = {
    {"TO", "til"},
    {"AND", "og"},
    {"OR", "eller"},
    {"UNTIL", "til og med"},
    {"ABOUT", "omkring"},
    {"ONE", "et"},
    {"ZERO", "nul HYPHENSIGN "},
    {"ZERO_AND", "nul-"},
    {"TWO_ZEROS", "nul-nul"},
    {"POINT", "punktum"},
    {"SLASH", "skråstreg"},
    {"CALCULATIONS", "minus|plus|divideret med|gange|kvadratroden a[fv]"},
    {"BIG_NUMBERS", big_numbers},
    {"SQUARE", "kvadrat"},
    {"CUBE", "kubik"},
    {"DAYS", "dage"},
    {"HOURS", "timer"},
    {"MINUTES", "minutter"},
    {"SECONDS", "sekunder"},
    {"HOUR", "time"},
    {"MINUTE", "minut"},
    {"SECOND", "sekund"},
    {"PER", "per"},
    {"PERSON", "person"},
    {"HOUR_SIGNS", "tim|h"},
    {"MONEY", "kr(?:on[oe]r)?"},
    {"CLOCK", "klokken"},
    {"ZERO_OF_HOUR", "(?:0(?=[1-9]))?"},
    {"TIME_SIGN", "[:\\.]"},
    {"KRONER", "kroner|DKK"},
    {"BORN", "født"},
    {"CHAPTER", "kapitel"},
    {"SECTION", "afsnit"},
    {"DIVISION", "ision"},
    {"MONTHS", months},
    {"CENTURY", "Århundrede"},
    {"COUNTED", "verdenskrig|klasse|division"},
    {"PLURAL_OF_PART", "e"},
    {"HALF_OF_NEUTER", "et halvt"},
    {"HEADINGS", "nummer|del|år|sektion|billede|afsnit|stykke|kolonne|illustration|version|afdeling|klasse"},
    {"HEADINGS_OF_PARTS", "del|session|sektion|afdeling|afsnit|nummer|akt|volumen|paragraf"},
    {"VOLUME", "nummer|volumen"},
    {"TELEPHONE",
     R"~((?<![{L}0-9,:\.\/-])[Tt]lf[\.]?|(?<![{L}0-9,:\.\/-])[Tt]el[\.]?|(?<![{L}0-9,:\.\/-])[Tt]lf[\.]nr[\.]|[Tt]elefonnummer|\b[Tt]elefon|\b[Ff]ax|\b[Mm]obil|(?<![{L}0-9,:\.\/-])[Rr]ing|\b(?i)kontakt os på|\b(?i)ring til os på|\b(?i)telefonere os på|\b(?i)kontakt os [{L}0-9-]+ på|\b(?i)ring os [{L}0-9-]+ på|\b(?i)ring [{L}0-9-]+ på)~"}};

// Must stay below the fragments it takes in, as objects in one source file are initialised in the
// order of their definitions.
const ScandinavianWords danish{
    NumberPatterns{big_numbers, "kvadrat|kubik", " til "},
    GroupWords{R"(\. )", " til ", magnitudes},
    CurrencyWords{
        "[Hh]undrede|[Tt]usinde?|[Mm]illion(?:er)?|[Mm]illiard(?:er)?|[Bb]illion(?:er)?|[Tt]rillion(?:er)?",
        "og", "Amerikanske dollar", "pund"},
    DecimalWords{" punktum ", " komma ", "nul-"},
    " minutter",
    months,
    "av",
    others};

}  // namespace

const ScandinavianWords& normalizer_da::words() const {
  return danish;
}

}  // namespace vxtts
