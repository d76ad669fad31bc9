/*
 * Holds the table of the 40 English phones from which the voice's recordings are generated. Small
 * builders fill in one phone each and rest on one another: a stop or a nasal starts as a
 * consonant, and a consonant starts as a vowel with the same formants throughout. What a builder
 * doesn't set keeps the default of GeneratedPhone. The table is built at the first request and
 * then shared by all callers.
 */
#include "tools/voicebuilder/phones.h"

namespace vxtts {
namespace {

using Halves = std::array<int, 2>;

// The base of all the builders. It sets no kind, so a vowel has the kind that GeneratedPhone
// starts with; a change of that default would change all the vowels.
GeneratedPhone vowel(int32_t id, const char* name, const char* ipa, int half, Formants start, Formants middle,
                     Formants end) {
  GeneratedPhone phone;
  phone.id = id;
  phone.name = name;
  phone.ipa = ipa;
  // A vowel's two halves are equal: 7 for IY becomes {7, 7}. Consonants replace the pair with
  // their own, such as {4, 7} for T.
  phone.halves = {half, half};
  phone.start = start;
  phone.middle = middle;
  phone.end = end;
  return phone;
}

// For vowels that hold one position: start, middle and end get the same formants.
GeneratedPhone vowel(int32_t id, const char* name, const char* ipa, int half, Formants formants) {
  return vowel(id, name, ipa, half, formants, formants, formants);
}

// Without a noise argument the bands are value-initialized. The aspirate, the nasals and the
// liquids rely on that, while stops, affricates and fricatives pass three bands.
GeneratedPhone consonant(int32_t id, const char* name, const char* ipa, PhoneKind kind, Halves halves,
                         Formants formants, Locus locus, double voicing, NoiseBands noise = {}) {
  // The 0 is a placeholder that the halves below overwrite. Start, middle and end are all set to
  // the one set of formants.
  GeneratedPhone phone = vowel(id, name, ipa, 0, formants);
  phone.kind = kind;
  phone.halves = halves;
  phone.locus = locus;
  phone.voicing = voicing;
  phone.noise = noise;
  return phone;
}

// Adds to a consonant what stops alone have in this table. Affricates go straight through
// consonant(), so their aspiration and velar keep the defaults.
GeneratedPhone stop(int32_t id, const char* name, const char* ipa, Halves halves, Formants formants,
                    Locus locus, double voicing, NoiseBands noise, double aspiration, bool velar = false) {
  GeneratedPhone phone = consonant(id, name, ipa, PhoneKind::stop, halves, formants, locus, voicing, noise);
  phone.aspiration = aspiration;
  phone.velar = velar;
  return phone;
}

// Passes no noise, and adds the zero that no other builder sets.
GeneratedPhone nasal(int32_t id, const char* name, const char* ipa, Halves halves, Formants formants,
                     Locus locus, double voicing, double zero) {
  GeneratedPhone phone = consonant(id, name, ipa, PhoneKind::nasal, halves, formants, locus, voicing);
  phone.nasal_zero = zero;
  return phone;
}

// Builds the rows in the order of their ids, vowels from 201 to 216 and consonants from 221 to
// 244, without a phone for 217 to 220. The ids are the ones that pronunciations use: the example
// in train_guesser's usage text has 210, 237, 203 and 224 for "ahead", here the rows AX, HH, EH
// and D.
std::vector<GeneratedPhone> make_english_phones() {
  // Short names for the kinds that are passed to consonant() in the rows. Stops and nasals need
  // none, as their builders set the kind.
  constexpr PhoneKind affricate = PhoneKind::affricate;
  constexpr PhoneKind fricative = PhoneKind::fricative;
  constexpr PhoneKind aspirate = PhoneKind::aspirate;
  constexpr PhoneKind liquid = PhoneKind::liquid;
  // Six vowels move and give three sets of formants, for start, middle and end: UW, EY, AY, OY, AW
  // and OW. In AY the second value climbs from 1200 over 1580 to 2050. Voicing is 0 for P, T, K,
  // CH, F, TH, S, SH and HH and above 0 for all other consonants, so the pairs differ there: S has
  // 0 and Z 0.21. K and G alone are marked as velar. A new row needs an id that no other row has.
  return {
      vowel(201, "IY", "iː", 7, {280, 2420, 3000}),
      vowel(202, "IH", "ɪ", 6, {370, 1950, 2550}),
      vowel(203, "EH", "ɛ", 6, {550, 1800, 2480}),
      vowel(204, "AE", "æ", 8, {690, 1700, 2420}),
      vowel(205, "AA", "ɑː", 8, {740, 1120, 2450}),
      vowel(206, "AO", "ɔː", 8, {650, 900, 2570}),
      vowel(207, "UH", "ʊ", 5, {440, 1050, 2140}),
      vowel(208, "UW", "uː", 8, {270, 1590, 2360}, {270, 1320, 2360}, {270, 1000, 2360}),
      vowel(209, "AH", "ʌ", 6, {600, 1270, 2520}),
      vowel(210, "AX", "ə", 4, {500, 1450, 2450}),
      vowel(211, "ER", "ɝ", 8, {450, 1350, 1780}),
      vowel(212, "EY", "eɪ", 8, {570, 1960, 2380}, {490, 2140, 2480}, {310, 2380, 2670}),
      vowel(213, "AY", "aɪ", 9, {690, 1200, 2450}, {560, 1580, 2450}, {360, 2050, 2600}),
      vowel(214, "OY", "ɔɪ", 9, {510, 760, 2400}, {490, 1160, 2400}, {350, 1920, 2600}),
      vowel(215, "AW", "aʊ", 9, {780, 1350, 2450}, {660, 1150, 2350}, {460, 810, 2300}),
      vowel(216, "OW", "oʊ", 10, {620, 1110, 2350}, {480, 990, 2300}, {390, 900, 2250}),
      stop(221, "P", "p", {4, 5}, {400, 1100, 2150}, {0.86, 100, 2150}, 0,
           {{{900, 700, 0.46}, {1800, 1200, 0.23}, {4500, 3000, 0.14}}}, 32),
      stop(222, "B", "b", {4, 5}, {200, 1100, 2150}, {0.86, 100, 2150}, 0.089,
           {{{900, 700, 0.28}, {1800, 1200, 0.12}, {4500, 3000, 0.04}}}, 13),
      stop(223, "T", "t", {4, 7}, {400, 1700, 2650}, {0.43, 1050, 2650}, 0,
           {{{4200, 1200, 1.54}, {6200, 2000, 1.54}, {2800, 900, 0.35}}}, 38),
      stop(224, "D", "d", {4, 3}, {200, 1700, 2650}, {0.43, 1050, 2650}, 0.12,
           {{{4200, 1200, 0.5}, {6200, 2000, 0.4}, {2800, 900, 0.12}}}, 13),
      stop(225, "K", "k", {4, 5}, {300, 1700, 2300}, {0.78, 620, 2210}, 0,
           {{{1900, 400, 1.33}, {3600, 900, 0.4}, {5500, 2000, 0.2}}}, 44, true),
      stop(226, "G", "ɡ", {4, 5}, {200, 1700, 2300}, {0.78, 840, 2350}, 0.12,
           {{{1900, 400, 1.76}, {3600, 900, 0.29}, {5500, 2000, 0.16}}}, 13, true),
      consonant(227, "CH", "tʃ", affricate, {4, 7}, {350, 1900, 2600}, {0.4, 1200, 2600}, 0,
                {{{2700, 500, 1.32}, {3700, 800, 0.64}, {5800, 2000, 0.36}}}),
      consonant(228, "JH", "dʒ", affricate, {4, 6}, {220, 1900, 2600}, {0.4, 1200, 2600}, 0.12,
                {{{2970, 500, 0.48}, {3700, 800, 0.34}, {5800, 2000, 0.16}}}),
      consonant(229, "F", "f", fricative, {5, 5}, {340, 1100, 2150}, {0.8, 170, 2150}, 0,
                {{{1400, 1200, 0.035}, {4200, 3000, 0.069}, {8000, 4000, 0.082}}}),
      consonant(230, "V", "v", fricative, {4, 4}, {220, 1100, 2150}, {0.8, 60, 2150}, 0.16,
                {{{1540, 1200, 0.018}, {4200, 3000, 0.033}, {8000, 4000, 0.036}}}),
      consonant(231, "TH", "θ", fricative, {5, 4}, {320, 1350, 2600}, {0.55, 750, 2600}, 0,
                {{{1240, 1200, 0.034}, {5200, 2500, 0.08}, {8000, 3500, 0.097}}}),
      consonant(232, "DH", "ð", fricative, {3, 4}, {270, 1350, 2600}, {0.55, 750, 2600}, 0.35,
                {{{1500, 1200, 0.012}, {5200, 2500, 0.027}, {8000, 3500, 0.027}}}),
      consonant(233, "S", "s", fricative, {6, 7}, {320, 1550, 2650}, {0.45, 950, 2650}, 0,
                {{{4730, 1000, 0.72}, {7200, 1800, 0.5}, {3800, 800, 0.048}}}),
      consonant(234, "Z", "z", fricative, {4, 5}, {240, 1550, 2650}, {0.45, 730, 2650}, 0.21,
                {{{5200, 1000, 0.25}, {7200, 1800, 0.25}, {3800, 800, 0.022}}}),
      consonant(235, "SH", "ʃ", fricative, {6, 6}, {320, 1850, 2650}, {0.4, 1200, 2600}, 0,
                {{{2970, 450, 0.64}, {3800, 800, 0.76}, {6000, 2200, 0.44}}}),
      consonant(236, "ZH", "ʒ", fricative, {4, 4}, {240, 1850, 2650}, {0.40, 1200, 2600}, 0.28,
                {{{2700, 450, 0.252}, {3800, 800, 0.198}, {6000, 2200, 0.09}}}),
      consonant(237, "HH", "h", aspirate, {4, 6}, {500, 1450, 2450}, {1, 0, 2450}, 0),
      nasal(238, "M", "m", {6, 6}, {250, 1050, 2150}, {0.86, 210, 2150}, 0.45, 700),
      nasal(239, "N", "n", {4, 4}, {250, 1400, 2500}, {0.5, 900, 2600}, 0.61, 1400),
      nasal(240, "NG", "ŋ", {5, 7}, {220, 2000, 2050}, {0.85, 480, 2630}, 0.45, 3000),
      consonant(241, "L", "l", liquid, {4, 6}, {340, 1050, 3150}, {0.45, 670, 2840}, 0.52),
      consonant(242, "R", "r", liquid, {5, 6}, {330, 1260, 1550}, {0.45, 650, 1750}, 0.7),
      consonant(243, "W", "w", liquid, {4, 4}, {360, 650, 2300}, {0.45, 400, 2290}, 0.9),
      consonant(244, "Y", "j", liquid, {4, 4}, {240, 2250, 2580}, {0.45, 1360, 2990}, 0.65),
  };
}

}  // namespace

const std::vector<GeneratedPhone>& english_phones() {
  // Built once, at the first call, even when several threads call at the same time. The reference
  // stays valid until the program ends, so callers may keep pointers to the phones.
  static const std::vector<GeneratedPhone> phones = make_english_phones();
  return phones;
}

}  // namespace vxtts
