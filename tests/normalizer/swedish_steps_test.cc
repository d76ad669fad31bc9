/*
 * Runs single stages of the Swedish normalizer against a small database written below, so that a
 * wrong reading can be traced to one stage. Expected texts are therefore half finished: digits may
 * remain, plurals may not agree yet, and marker words such as COLONTAGG stand where another stage
 * picks them up. The fixture builds the database, then the normalizer on its folder, and the tests
 * hand over pointers to its stages. Text with a role and the direct calls to say_number go round
 * that helper.
 */
#include "normalizer/sv/normalizer_sv.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

// The tests rely on what these tables lack as well as on what they hold. With no entry for 40,
// say_number gives the digits back, and Volvo is absent so that it can stand for an unknown name.
// The tags in the lexicon carry gender: bil is UTR and takes en, hus is NEU and takes ett. A new
// entry can change expectations in several tests.
constexpr std::string_view source =
    "@@ numDict | value-index\n"
    "0\tnoll\n1\tett\n2\ttvå\n3\ttre\n4\tfyra\n5\tfem\n6\tsex\n7\tsju\n8\tåtta\n9\tnio\n10\ttio\n11\telva\n"
    "12\ttolv\n13\ttretton\n19\tnitton\n20\ttjugo\n30\ttrettio\n50\tfemtio\n80\tåttio\n90\tnittio\n"
    "@@ ordinalDict\n"
    "1\tförsta\n2\tandra\n3\ttredje\n4\tfjärde\n5\tfemte\n6\tsjätte\n7\tsjunde\n8\tåttonde\n9\tnionde\n"
    "10\ttionde\n12\ttolfte\n13\ttrettonde\n20\ttjugonde\n30\ttrettionde\n"
    "@@ dayDict | value-index\n"
    "mån\tmåndag\nfre\tfredag\ntisdag\ttisdag\nTisdag\ttisdag\nlördag\tlördag\n"
    "@@ monthDict | value-index\n"
    "3\tmars\n03\tmars\n5\tmaj\n05\tmaj\n6\tjuni\n06\tjuni\n12\tdecember\nmaj\tmaj\nMaj\tmaj\njuni\tjuni\n"
    "@@ currDict | value-index\n"
    "SEK\tkronor\nEUR\teuro\nUSD\tamerikanska dollar\n€\teuro\n$\tdollar\n£\tpund\n"
    "@@ wordLangDict | value-index\nto\ttill\nminus\tminus\n"
    "@@ word ending | set\ns\nen\n"
    "@@ titleDict | value-index\ndr\tdoktor\n"
    "@@ abrWM | value-index\nkm\tkilometer\nm\tmeter\nkg\tkilo\nh\ttimmar\n"
    "@@ abrNCS | value-index\nkm\tkilometer\nm\tmeter\ncm\tcentimeter\nkg\tkilo\n"
    "@@ abrCSN | value-index\ns.\tsidan\n"
    "@@ abrCS\n@@ abrCI\n@@ dotDict\n@@ multabrDict\n@@ abrMWM\n@@ abrCSM\n"
    "@@ cleanupDict | keys-ci value-index\nkronor\tkrona\nmiljoner\tmiljon\n"
    "@@ nameset | set\nGustav\nKarl\n"
    "@@ word full | lexicon\nbil\t/NN/UTR/\nhus\t/NN/NEU/\når\t/NN/NEU/\nröd\t/JJ/\ni\t/PP/\tfunction\n";

// Step fits const members that take and return a Speechtext by value. A method with other
// parameters, such as say_number, needs its own lambda.
class SwedishSteps : public testing::Test {
 protected:
  using Step = Speechtext (normalizer_sv::*)(Speechtext) const;
  // Binds the member pointer to this fixture's normalizer, because expect_stage calls its stage
  // with the text alone. Roles are compared only when the expected text shows some; otherwise a
  // changed role goes unnoticed here.
  void expect(Step step, std::initializer_list<StageCase> cases) {
    expect_stage([&](Speechtext text) { return (language.*step)(std::move(text)); }, cases);
  }

  // Must stay above language: members are built in the order they are declared, and the next one
  // asks this one for its folder. It is also destroyed last, so the database outlives the
  // normalizer.
  const TestDatabase database{source, "sv_se"};
  const normalizer_sv language{"sv_se", database.folder()};
};

// The next word decides whether a short form is expanded: tom becomes till och med before 1 maj
// but stays before nu.
TEST_F(SwedishSteps, AbbreviationsByTheirNeighbours) {
  // The abbreviation f. needs a plain number, so f. 1950.5 is left alone. Leg.läkare is expanded
  // because nothing parts the two words; with a space it stays. In 2 kap. 3 och 5 §§ both nouns
  // move ahead of their numbers.
  expect(&normalizer_sv::expand_special_abbreviations,
         {{"Tel Aviv, Tel: 5", "Tel Aviv, Telefon: 5"},
          {"from 1 maj tom 31 maj, from nu", "från och med 1 maj till och med 31 maj, från och med nu"},
          {"tom nu, from 10-12", "tom nu, from 10-12"},
          {"f. 1950, f. 85, f. 1950.5", "född 1950, född 85, f. 1950.5"},
          {"2 kap. 3 och 5 §§, 3 § 2", "kapitel 2 paragraf 3 och 5, 3 § 2"},
          {"Leg.läkare, inkl.moms, org.nummer, Leg. läkare",
           "Legitimerad läkare, inklusive moms, organisationsnummer, Leg. läkare"},
          {"bil el. buss, el. Gustav, el. Volvo", "bil eller buss, eller Gustav, el. Volvo"},
          {"100:- för bil(s) & Co", "100 kronor för bils och Company"}});
}

// Marker words keep a distinction that would be lost with the punctuation. In 5:a the mark is
// MDLSPLITTAGG, the same that normalize_cardinals turns into a noun such as femman; 1:a gets
// COLONTAGG.
TEST_F(SwedishSteps, FormsOfNumbers) {
  // A range of times must rise: 9.00-10.30 is read, 10.30-9.00 is not. Likewise 1/5-2010 loses its
  // hyphen because four digits can be a year, while the five digits of 20101 cannot.
  expect(&normalizer_sv::expand_special_abbreviations,
         {{"1/5-2010, 1/5-20101", "1/5 2010, 1/5-20101"},
          {"19850101-1234.", "1985 noll-1 noll-1, 12 34."},
          {"SEK5-10, 5-10SEK", "5 till 10 SEK, 5 till 10 SEK"},
          {"9.00-10.30, 10.30-9.00", "9 noll-noll till 10 30, 10.30-9.00"},
          {"tisdag 9.05, 1:a-3:e", "tisdag 9:05, 1 COLONTAGG a till 3 COLONTAGG e"},
          {"5:a 5a 3e 1:a", "5 MDLSPLITTAGG a 5 a 3 COLONTAGG e 1 COLONTAGG a"},
          {"1990-tal, 80-tal", "1990 YEARSAVETAGG tal, 80 MDLSPLITTAGG tal"},
          {"USA:s, USAs, S:t", "USA COLONTAGG s, USA COLONTAGG s, S:t"},
          {"10² 2^10 5miljoner", "10 upphöjt till 2 2 upphöjt till 10 5 miljoner"}});
}

// Digits are spaced out so that a later stage speaks them one by one.
TEST_F(SwedishSteps, PostalCodes) {
  // The last text has no street before the code, and its codes have four digits or a small s, so
  // nothing changes.
  expect(&normalizer_sv::normalize_addresses,
         {{"Storgatan 5, S-123 45 Lund", "Storgatan 5, S snedstreck 1 2 3, 4 5, Lund"},
          {"Storgatan 5, 12345 Lund", "Storgatan 5, 1 2 3 4 5 Lund"},
          {"S-1234 Lund, s-123 45 Lund", "S-1234 Lund, s-123 45 Lund"}});
}

// The denominator becomes an ordinal form, and a whole number in front is joined with och: 2 1/4
// gives 2 och 1 fjärdedelar. The plural after 1 is left for final_cleanup, which turns ett
// tredjedelar into en tredjedel.
TEST_F(SwedishSteps, Fractions) {
  // The fixed pairs 50/50 and 24/7 only lose their slash; 40/50 shows that this does not hold for
  // similar pairs.
  expect(&normalizer_sv::normalize_fractions,
         {{"3/4, 2 1/4 och 3/2", "3 fjärdedelar, 2 och 1 fjärdedelar och 3 halvor"},
          {"3/8 och 1/10", "3 åttondelar och 1 tiondelar"},
          {"5/4, 11/3, 1/12, 1.5/2", "5/4, 11/3, 1/12, 1.5/2"},
          {"50/50, 24/7, 40/50, 00", "50 50, 24 7, 40/50, noll-noll"}});
  // A denominator of 1 leaves just the numerator. Large ones are split at the million or milliard,
  // so 3000000 becomes 3 miljondelar. Two slashes are no fraction.
  expect(&normalizer_sv::say_fraction, {{"7/1", "7"},
                                        {"5/3000000", "5 3 miljondelar"},
                                        {"3/1000000000", "3 1 miljarddelar"},
                                        {"1/2/3", "1/2/3"}});
}

// These stages build on each other: expand_square_cubic turns sq. km into kvadratkm, and
// expand_number_units completes it to kvadratkilometer.
TEST_F(SwedishSteps, Units) {
  // A plain 2 is taken as a power after m but not after kg, whereas the raised ² works for both.
  expect(&normalizer_sv::expand_square_cubic,
         {{"5 sq. km, 5 m2, 5 m³, 5 kg2, 5 kg²",
           "5 kvadratkm, 5 kvadratmeter, 5 kubikmeter, 5 kg2, 5 kvadratkilo"},
          {"per meter²", "per kvadratmeter"}});
  // The dot may belong to the abbreviation or end the sentence. It is kept at the end of the text
  // and before a capital, and dropped before a small letter. The double spaces are part of the
  // comparison.
  expect(&normalizer_sv::expand_units_before_dot,
         {{"5 km.", "5  kilometer."},
          {"5 km. Sedan", "5  kilometer. Sedan"},
          {"5 km. sedan", "5  kilometer sedan"},
          {"FEM km. sedan, 12:05 km. sedan", "FEM  kilometer sedan, 12:05 km. sedan"}});
  expect(&normalizer_sv::expand_abbreviated_ranges,
         {{"s. 12-15, s.5, s. tre, s. 5/6", "sidan 12 till 15, sidan 5, sidan  tre, s. 5/6"}});
  // In 5 km 3 a loose number follows and the unit stays, but in 8 m 15 cm the second number has
  // its own unit, so both are expanded.
  expect(&normalizer_sv::expand_number_units,
         {{"5km, 5-km, 5 kvadratkm", "5 kilometer, 5 kilometer, 5 kvadratkilometer"},
          {"fem kg, ett kg, 5 km 3", "fem kilo, ett kg, 5 km 3"},
          {"8 m 15 cm, 2x4 cm", "8 meter 15 centimeter, 2x4 centimeter"}});
  // With a number in front, km in 50 km/h keeps its short form and only the part after the slash
  // is expanded. Without one, km/kg is expanded on both sides. The fraction 3/4 must not become
  // per.
  expect(&normalizer_sv::expand_per_expressions,
         {{"50 km/h, 5 SEK/kg, km/kg", "50 km per timme, 5 SEK per kilo, kilometer per kilo"},
          {"5 kr/person, 3/4, km/hus", "5 kr per person, 3/4, km/hus"}});
}

// A lone X could be an initial, so Karl X needs Kung before it, while Karl XII does not. Kung also
// admits a name that the nameset lacks: Kung Volvo III is read, Volvo XII is not.
TEST_F(SwedishSteps, RomanNumerals) {
  // The genitive arrives either as :s or as COLONTAGG s, and both must end up on the ordinal.
  expect(&normalizer_sv::expand_roman_numerals,
         {{"Karl XII, Karl den XII, Karl XII:s", "Karl den tolfte, Karl den tolfte, Karl den tolftes"},
          {"Karl XII COLONTAGG s hus", "Karl den tolftes hus"},
          {"Karl X, Kung Karl X, Kung Volvo III", "Karl X, Kung Karl den tionde, Kung Volvo den tredje"},
          {"Karl IIII, Volvo XII", "Karl IIII, Volvo XII"},
          {"Del II, Del I, Klass III, Volym I", "Del 2, Del Ett, Klass Tre, Volym 1"}});
}

// Units given by a letter need a whole number, so 1.5h is left untouched. In 6'2 the inch mark is
// missing and only fot is spoken.
TEST_F(SwedishSteps, DurationsFeetAndInches) {
  expect(&normalizer_sv::normalize_dates_durations,
         {{"1d 2h 3m 4s", "1 dagar 2 timmar 3 minuter och 4 sekunder"},
          {"2d3h, 3h 20m, 1.5h", "2 dagar och 3 timmar, 3 timmar 20 minuter, 1.5h"},
          {"6' 2\" lång, 6'2 lång", "6 fot och 2 tum lång, 6 fot 2 lång"},
          {"5'11\"", "5 fot 11 tum"}});
}

// A slash could also mean a fraction, so 5/3 alone stays. The word den, a year or a second date
// beside it makes it a date.
TEST_F(SwedishSteps, DatesWithSlashes) {
  // The day comes first unless that gives no month: 12/24 2015 is read as 24 December. The short
  // years -99 and -05 become 1999 and 2005.
  expect(&normalizer_sv::normalize_dates_durations,
         {{"den 5/3 till 7/5", "den femte mars till sjunde maj"},
          {"Den 5/3-7/5", "Den femte mars till sjunde maj"},
          {"5/3 eller 7/3", "femte mars eller sjunde mars"},
          {"den 5-7/3, den 05/03", "den femte till sjunde mars, den femte mars"},
          {"5-7/3 2015, 24/12 2015, 12/24 2015",
           "femte till sjunde mars 2015, tjugofjärde december 2015, tjugofjärde december 2015"},
          {"5/3, 5/3-15, 5/13", "5/3, 5/3-15, 5/13"},
          {"24/12 -99, den 24/12 -99, den 24/12 -05",
           "den tjugofjärde december 1999, den tjugofjärde december 1999, den tjugofjärde december 2005"}});
}

// A weekday is enough to make 5/6 a date, and it moves to the front when it follows: 5/6, mån
// gives måndag den femte juni.
TEST_F(SwedishSteps, DatesWithNames) {
  // Days in a list must rise. In maj 3, 4 och 5 the numbers become ordinals, but maj 5, 4 och 6
  // stays as it is. The range 3-5 needs a month after it, so 3-5 hus is not touched.
  expect(&normalizer_sv::normalize_dates_durations,
         {{"tisdag, 5/6", "tisdag den femte juni"},
          {"5/6, mån", "måndag den femte juni"},
          {"TISDAG 5/6", "tisdag den femte juni"},
          {"Tisdag 5/13, lördag 5/13", "tisdag den trettonde maj, lördag 5/13"},
          {"maj 3, 4 och 5; maj 5, 4 och 6", "maj tredje, fjärde och femte; maj 5, 4 och 6"},
          {"3-5 Maj, 3 och 5 maj, 3-5 hus", "den tredje till femte Maj, den tredje och femte maj, 3-5 hus"},
          {"januari-mars", "januari till mars"},
          {"maj 5, 2010-juni 7", "femte maj 2010 till sjunde juni"},
          {"5 maj - 7 juni", "femte maj till sjunde juni"},
          {"6 juni '98, den 5:e '05, 5 '20", "sjätte juni '98, den 5:e 2005, 5 '20"},
          {"tisdag 5:e maj", "tisdag  den 5:e maj"}});
}

// Day and month become words here while the year stays in digits, ready for the stage that speaks
// numbers.
TEST_F(SwedishSteps, DatesWithHyphens) {
  // Short years split between 29 and 30: 29-03-12 is 2029 and 30-03-12 is 1930. When both orders
  // are possible the day wins, so 05-06-2010 is 5 June, but 12-25-2010 can only start with the
  // month. A month of 13 or a year of five digits leaves the text alone.
  expect(
      &normalizer_sv::normalize_dates_durations,
      {{"2010-05-05 - 2010-06-06", "den femte maj 2010 till den sjätte juni 2010"},
       {"85-03-12, 29-03-12, 30-03-12", "den tolfte mars 1985, den tolfte mars 2029, den tolfte mars 1930"},
       {"12-25-2010, 05-06-2010, 24-12-99",
        "den tjugofemte december 2010, den femte juni 2010, den tjugofjärde december 1999"},
       {"2010-13-01, 12010-05-05", "2010-13-01, 12010-05-05"}});
}

// A month name elsewhere in the text, before or after, is evidence that 3/5 is a date.
TEST_F(SwedishSteps, DatesThatTheContextOrTheMarkupShows) {
  expect(&normalizer_sv::normalize_dates_durations,
         {{"3/5 och 7 hus i maj", "tredje maj och 7 hus i maj"},
          {"maj, 3/5", "maj, tredje maj"},
          {"3d-film, E4 , E45a, 2x4 ", "3 HYPHENSIGN d-film, E HYPHENSIGN 4 , E45a, 2x4 "}});
  // Gives the whole text the date role, so forms too doubtful for plain text, such as 12 31, must
  // be read as dates. This calls the stage directly because expect_stage cannot pass a role.
  const auto expect_date = [&](std::string_view text, std::string_view expected) {
    EXPECT_EQ(language.normalize_dates_durations(attributed(text, "tavriltags:date")).text(), expected);
  };
  // Three short parts are read with the year first, so 05 is the year and 07 the day.
  expect_date("05/12/07", "den sjunde december 05");
  expect_date("12/31/2012", "den trettioförsta december 2012");
  // The apostrophe shows which part is the year, and the day then comes first.
  expect_date("5/6/'07", "den femte juni 07");
  // The role does not force a reading: there is no month 13, so the text comes back unchanged.
  expect_date("2007/13/01", "2007/13/01");
  expect_date("12 31", "den trettioförsta december");
  expect_date("13/13", "13/13");
}

// Spaces part the digits and commas part the groups, which later become pauses.
TEST_F(SwedishSteps, Telephones) {
  // After a keyword even an unbroken number is divided: 0701234567 gives 0 7 0, then 1 2, 3 4 and
  // 5 6 7. A following kronor shows that konto 1234 is an amount, and it is left alone.
  expect(&normalizer_sv::normalize_keyword_phone_numbers,
         {{"Tel. 08-123 45 67", "Tel. 0 8, 1 2 3, 4 5, 6 7"},
          {"Tel: 0701234567", "Tel: 0 7 0, 1 2, 3 4, 5 6 7"},
          {"Telefon (08) 123 45 67", "Telefon 0 8, 1 2 3, 4 5, 6 7"},
          {"Tel: +46 8 123 45 67", "Tel: +4 6, 8, 1 2 3, 4 5, 6 7"},
          {"Tel. 08.123.45.67", "Tel. 0 8, 1 2 3, 4 5, 6 7"},
          {"kundnr 123456789012", "kundnr 1 2, 3 4, 5 6, 7 8 9 0, 1 2"},
          {"ISO 9001, Nr 123, konto 12%", "ISO 9 0, 0 1, Nr 123, konto 1 2%"},
          {"konto 1234 kronor", "konto 1234 kronor"}});
  // With no keyword the shape alone must be convincing. One digit too many at the end, or a
  // separate number in front, stops the match.
  expect(&normalizer_sv::normalize_phone_patterns,
         {{"070-123 45 67", "0 7 0, 1 2 3, 4 5, 6 7"},
          {"031-1234567", "0 3 1, 1 2 3 4 5 6 7"},
          {"070-123 45 678, 5 070-123 45 67", "070-123 45 678, 5 070-123 45 67"}});
}

// The separators within a number must agree: 12.345.678 is joined, 1.234 567 is not.
TEST_F(SwedishSteps, GroupsOfDigits) {
  // A scale such as 1:50 000 is joined after its colon, but 1:45 800 m is not. A number that makes
  // up the whole text also gets the role RG. Before kronor 1990 gets it too, but not before i,
  // which the lexicon marks as a function word.
  expect(&normalizer_sv::remove_digit_group_separators,
         {{"12.345.678, 12 345 678; 1.234 567", "12345678, 12345678; 1.234 567"},
          {"1.000.000-tal, 1:50 000, 1:45 800 m", "1000000 tal, 1:50000, 1:45 800 m"},
          {"mellan 5.000-6.000 hus", "mellan 5000 till 6000 hus"},
          {"mellan 5-6.000 hus", "mellan 5 till 6000 hus"},
          {"(25.000-30.000 kronor)", "(25000 till 30000 kronor)"},
          {"25 000, 25,000; 12 25.000", "25000, 25000; 12 25.000"},
          {"5 000", "[5000|tavriltags:RG]"},
          {"5,500", "[5,500|tavriltags:RG]"},
          {"1990 kronor", "[1990|tavriltags:RG] kronor"},
          {"1990 i", "1990 i"}});
}

// Decimals become the small unit and are filled up to two places: £5,5 is 50 pence, £5,05 is 5
// pence.
TEST_F(SwedishSteps, Money) {
  // A minus between currency and amount moves to the front, so SEK -5 gives minus 5 kronor.
  // Numbers without a currency keep komma or punkt, and three decimals are parted into single
  // digits, as in 3,256.
  expect(&normalizer_sv::normalize_currency,
         {{"12:30 SEK, 12:00 kronor", "12 kronor och 30 öre, 12 kronor"},
          {"R$0.50, R$ 12,50", "50 centavos, 12 reais och 50 centavos"},
          {"$99,95 USD, $100,00 USD", "99 Amerikanska dollar och 95 cent, 100 Amerikanska dollar"},
          {"£5,5 £5,05 5,50 £", "5 pund och 50 pence 5 pund och 5 pence 5 pund och 50 pence"},
          {"12,50 - 15,75 SEK", "12 kronor och 50 öre till 15 kronor och 75 öre"},
          {"EUR 12,50, 12,00 EUR", "12 euro och femtio cent, 12 euro"},
          {"5€50, €3,5", "5 euro och femtio cent, 3 euro och femtio cent"},
          {"5 miljoner USD, SEK 5 miljoner", "5 miljoner amerikanska dollar,  5 miljoner kronor"},
          {"SEK -5, SEK -12,50, 249,00 SEK", "minus 5 kronor, minus 12 kronor och 50 öre, 249 kronor"},
          {"3,05 3.25 3,256 3,0", "3 komma noll-5 3 punkt 25 3 komma 2 5 6 3 komma 0"},
          {"a$b€c abc123", "a dollar b euro c abc 123"}});
}

// Three parts make a duration, two a clock time. After klockan a range only has its dots turned
// into colons, and 25:00 is no hour of the day.
TEST_F(SwedishSteps, Times) {
  expect(&normalizer_sv::normalize_times,
         {{"1:02:03, 2:00:00",
           "ett timmar två minuter och tre sekunder, två timmar noll minuter och noll sekunder"},
          {"05'30\"", "fem minuter och trettio sekunder"},
          {"9:00am-5:00pm, 09:45AM", "9 noll-noll am till 5 noll-noll pm, 9 45 AM"},
          {"klockan 9-10.30, klockan 10.30-11.45", "klockan 9-10:30, klockan 10:30-11:45"},
          {"12.30 08.15 12.45 25:00", "12 30 08 15 12.45 25:00"},
          {"9:05, 14:00", "9 noll HYPHENSIGN 5, 14 noll-noll"}});
}

// Only the last part of a number takes the ordinal form: 23:e is tjugo with tredje, and 113:e is
// etthundra with trettonde.
TEST_F(SwedishSteps, Ordinals) {
  // The letters after the colon choose the ending, första for 1:a and förste for 1:e, and an s is
  // carried over. At thirteen digits each is spoken alone and the last becomes the ordinal.
  expect(&normalizer_sv::normalize_ordinals,
         {{"1:a 1:e 1:as 3e 5:es", "första förste förstas tredje femtes"},
          {"23:e 113:e 130:e 05:e", "tjugotredje etthundratrettonde etthundratrettionde femte"},
          {"100:e 2000:e 2000000:e", "ett hundrade två tusende två miljonte"},
          {"3 x3:e 3a4", "3 x3:e 3a4"},
          {"1234567890123:e", "ett två tre fyra fem sex sju åtta nio noll ett två tredje"}});
  // The role RO replaces the missing suffix; the plain 3 in the cases above stays a digit.
  EXPECT_EQ(language.normalize_ordinals(attributed("3", "tavriltags:RO")).text(), "tredje");
}

// Gender is taken from the noun, even past an adjective: 1 röd bil gives en because bil is UTR.
TEST_F(SwedishSteps, Cardinals) {
  // Four digits may be a year or an amount. After minus, 2012 is två tusen tolv; alone it is
  // tjugohundratolv. A leading zero is spoken, as in noll-fem.
  expect(
      &normalizer_sv::normalize_cardinals,
      {{"5 MDLSPLITTAGG an, 4or, 80talet", "femman, fyror, åttiotalet"},
       {"05 00 0123", "noll-fem noll noll ett två tre"},
       {"minus 2012, 2012, 2005, 1900, 1984",
        "minus två tusen tolv, tjugohundratolv, två tusen fem, nitton hundra, nittonhundraåttiofyra"},
       {"1 bil, 1 hus, 1 röd bil, 21 bil, 1-3 bil", "en bil, ett hus, en röd bil, tjugoen bil, en-tre bil"},
       {"paragraf 21, 1.234", "paragraf tjugoett, ett tusen tvåhundratrettiofyra"},
       {"1", "[ett|tavriltags:RG,PS]"}});
  // The role changes the reading: without it 2005 is två tusen fem.
  EXPECT_EQ(language.normalize_cardinals(attributed("2005", "tavriltags:year")).text(), "tjugohundrafem");
  // The year 2000 has no remainder and keeps två tusen even with the role.
  EXPECT_EQ(language.normalize_cardinals(attributed("2000", "tavriltags:year")).text(), "två tusen");
}

// Settles agreement once the numbers are words, as the earlier stages leave plurals and ett
// behind: ett miljoner becomes en miljon.
TEST_F(SwedishSteps, Agreement) {
  // With decimals the gender falls on whichever part is one: ett komma fem bil changes its start,
  // två komma ett kilometer its end. A spaced hyphen becomes a comma between words but not between
  // digits, where it could be a minus or a range.
  expect(&normalizer_sv::final_cleanup,
         {{"tre:två, tre:hus", "tre kolon två, tre:hus"},
          {"tre hundrade, tio hundrade", "trehundrade, tio hundrade"},
          {"ett tredjedelar, ett miljoner, ett KRONOR", "en tredjedel, en miljon, en krona"},
          {"per kronor, en halv år, en halv bil", "per krona, ett halvt år, en halv bil"},
          {"tjugoett tusen, ett tusen", "tjugoen tusen, ett tusen"},
          {"ett komma fem bil", "en komma fem bil"},
          {"två komma ett kilometer", "två komma en kilometer"},
          {"en så kallade, ett så kallade, annandag juli", "en så kallad, ett så kallat, annandag jul"},
          {"a - b - c, 3 - 4", "a, b, c, 3 - 4"}});
}

TEST_F(SwedishSteps, NumberWords) {
  // Passes the length along with a match made from the same digits, since say_number takes both.
  const auto say = [&](std::string_view digits) {
    return language.say_number(static_cast<int>(digits.size()), match(digits)).text();
  };
  EXPECT_EQ(say("40"), "40");  // not in the dictionary
  EXPECT_EQ(say("300"), "tre hundra");
  // With a remainder the hundreds are written together with it; the round 300 above stays two
  // words.
  EXPECT_EQ(say("101"), "etthundraett");
  EXPECT_EQ(say("2500"), "två tusen fem hundra");
  EXPECT_EQ(say("1000000"), "ett miljoner");
  // Groups of zeros are skipped, so neither millions nor thousands are named.
  EXPECT_EQ(say("12000000010"), "tolv miljarder tio");
  // Zeros alone give a single noll, not one for each digit.
  EXPECT_EQ(say("0000"), "noll");
  EXPECT_EQ(say("1234567890123"), "ett två tre fyra fem sex sju åtta nio noll ett två tre");
}

}  // namespace
}  // namespace vxtts
