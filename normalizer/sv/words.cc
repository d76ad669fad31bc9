/*
 * Holds the Swedish vocabulary as constant data and hands it out through words(). Patterns that
 * several places need are named constants, the remaining ones are listed by name in a table of
 * fragments, and one object gathers them all. Some entries are plain words to say and others are
 * regular expressions, so a change must suit the way an entry is used.
 */
#include "normalizer/sv/normalizer_sv.h"

namespace vxtts {

namespace {

// The groups don't capture, so putting this into a larger pattern leaves its group numbers as they
// are.
constexpr char big_numbers[] =
    "hundra|tusen|miljon(?:er)?|miljard(?:er)?|biljon(?:er)?|biljard(?:er)?|triljon(?:er)?";
constexpr char months[] =
    "januari|februari|mars|april|maj|juni|juli|augusti|september|oktober|november|december";
// Whole words only: "kubik" matches alone but not inside "kubikmeter".
constexpr char magnitudes[] =
    R"(\b(?i)(stycken|miljon|miljoner|biljon|biljoner|triljon|triljoner|miljard|miljarder|kubik|kvadrat)\b)";
// Spaces and hyphens at the end of a value count: "noll-" joins directly to what follows. A
// pattern may also match nothing, as "[ae]?s?" does for a number without an ending.
const rules::Fragments others = {
    {"TO", "till"},
    {"AND", "och"},
    {"OR", "eller"},
    {"UNTIL", "till och med"},
    {"ABOUT", "runt"},
    {"ONE", "ett"},
    {"ZERO", "noll HYPHENSIGN "},
    {"ZERO_AND", "noll-"},
    {"TWO_ZEROS", "noll-noll"},
    {"SLASH", "snedstreck"},
    {"CALCULATIONS", "minus|plus|delat med|gånger|kvadratroten ur"},
    {"POINT", "punkt"},
    {"BIG_NUMBERS", big_numbers},
    {"SQUARE", "kvadrat"},
    {"CUBE", "kubik"},
    {"DAYS", "dagar"},
    {"HOURS", "timmar"},
    {"MINUTES", "minuter"},
    {"SECONDS", "sekunder"},
    {"HOUR", "timme"},
    {"MINUTE", "minut"},
    {"SECOND", "sekund"},
    {"PER", "per"},
    {"PERSON", "person"},
    {"HOUR_SIGNS", "tim|h"},
    {"MONEY", "kr(?:on[oe]r)?"},
    {"CLOCK", "klockan"},
    {"FEET", "fot"},
    {"INCHES", "tum"},
    {"KRONER", "kronor|SEK"},
    {"BORN", "född"},
    {"CHAPTER", "kapitel"},
    {"SECTION", "paragraf"},
    {"DIVISION", "ision"},
    {"ENDINGS_OF_ORDINALS", "[ae]?s?"},
    {"DECADES", "tal"},
    {"NOUNS_BEHIND_NUMBERS", "or|år|tal|procent|tiden"},
    {"PLURAL_OF_PART", "ar"},
    {"HALF_OF_NEUTER", "ett halvt"},
    {"HEADINGS",
     "nummer|del|år|sektion|bild|paragraf|stycke|kolumn|illustration|version|avdelning|Forsmark|klass|"
     "punkt"},
    {"TELEPHONE",
     R"~((?<![{L}0-9,:\.\/-])[Tt]el[\.]?|(?<![{L}0-9,:\.\/-])[Tt]e[\.]?|[Tt]elefonnummer|\b[Tt]elefon|\b[Ff]ax|\b[Mm]obil|(?<![{L}0-9,:\.\/-])[Rr]ing|\bISBN|[a-zA-Z]+[Nn]r|[Bb]ox|giro|kod|\bISO|[a-zA-Z]+[Nn]ummer|konto|\b(?i)kontakta oss på|\b(?i)ring oss på|\b(?i)kontakta oss [{L}0-9-]+ på|\b(?i)ring oss [{L}0-9-]+ på|(?i)swisha(?: "?[{L}0-9]+"?)? till)~"}};
// Built from the table above, which must stay in front of it: objects in one file are initialized
// from top to bottom.
const ScandinavianWords swedish{
    NumberPatterns{big_numbers, "kvadrat|kubik", " till "},
    GroupWords{R"(\. )", " till ", magnitudes},
    CurrencyWords{"[Hh]undra|[Tt]usen|[Mm]iljoner|[Mm]iljarder|[Bb]iljoner|[Tt]riljoner", "och",
                  "Amerikanska dollar", "pund"},
    DecimalWords{" punkt ", " komma ", "noll-"},
    " minuter",
    months,
    "av",
    others};

}  // namespace

// Each call gives the same static object, so callers may keep the reference.
const ScandinavianWords& normalizer_sv::words() const {
  return swedish;
}

}  // namespace vxtts
