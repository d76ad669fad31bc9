/*
 * Chooses a voice from a fixed table for a wanted name, gender and language. find_voice normalises
 * the wishes, drops the entries that find_objection rejects or whose database file is missing, and
 * keeps the one that rate scores highest. The flags decide whether a mismatch excludes a voice or
 * merely costs it points. Nothing is remembered between calls, and the disk is consulted each
 * time, so a newly installed voice is found by the next search.
 */
#include "engine/voicecatalogue.h"

#include <cstring>
#include <limits>

#include "engine/trace.h"
#include "util/platform.h"
#include "util/stringutil.h"
#include "vxtts.h"

namespace vxtts {
namespace {

// Searched in this order: of equally good voices the first wins.
constexpr CatalogueVoice catalogue[] = {
    {"Perrith,Perrith-test", 'f', "en_gb", 0},     {"Zaradun,Zaradun-test", 'm', "ar_arb", 0},
    {"Wielta,Wielta-test", 'f', "pl_pl", 0},       {"Garmelot,Garmelot-test", 'm', "fr_fr", 0},
    {"Lunessa,Lunessa-test", 'f', "es_us", 0},     {"Quorvin,Quorvin-test", 'm', "en_us", 0},
    {"Saivetta,Saivetta-test", 'f', "fi_fi", 0},   {"Nimauve,Nimauve-test,Nímauve", 'f', "fr_fr", 1},
    {"Rosvella,Rosvella-test", 'f', "it_it", 0},   {"Hendrop,Hendrop-test", 'm', "nl_nl", 1},
    {"Dorwella,Dorwella-test", 'f', "nl_nl", 2},   {"Kestrow,Kestrow-test", 'm', "en_au", 0},
    {"Halvorn,Halvorn-test", 'm', "en_us", 0},     {"Ollivene,Ollivene-test", 'f', "en_us", 0},
    {"Zdenira,Zdenira-test", 'f', "cs_cz", 0},     {"Siffra,Siffra-test", 'f', "da_dk", 0},
    {"Tovrina,Tovrina-test", 'f', "nb_no", 0},     {"Ebbarin,Ebbarin-test", 'f', "sv_se", 0},
    {"Dunstrel,Dunstrel-test", 'm', "en_us", 1},   {"Falkmir,Falkmir-test", 'm', "de_de", 0},
    {"Raimvids,Raimvids-test", 'm', "lv_lv", 0},   {"Ximorra,Ximorra-test", 'f', "es_es", 0},
    {"Quennith,Quennith-test", 'f', "en_us", 2},   {"Corvane,Corvane-test", 'm', "en_us", 0},
    {"Anjuvetta,Anjuvetta-test", 'f', "en_in", 0}, {"Lieswyn,Lieswyn-test", 'f', "nl_be", 0},
    {"Yunsora,Yunsora-test", 'f', "zh_ch", 0},
};

// A catalogue entry can be chosen only if its locale is listed here too; "cs_cz", for one, is in
// the catalogue but not in this table.
struct SupportedLanguage {
  const char* code;
  // Must not be negative, since supported_language_version returns -1 for an unsupported language.
  int32_t format_version;
};

constexpr SupportedLanguage supported_languages[] = {
    {"ar_arb", 1}, {"da_dk", 1}, {"de_de", 1}, {"en_au", 1}, {"en_gb", 1},
    {"en_us", 1},  {"es_es", 1}, {"fi_fi", 1}, {"fr_fr", 1}, {"it_it", 1},
    {"lv_lv", 1},  {"nb_no", 1}, {"nl_nl", 1}, {"sv_se", 1}, {"pl_pl", 1},
};

enum class Agreement { full, language_only, none };

// "en_us" agrees fully with "en_us", and with "en_gb" and "en" in the language only.
Agreement compare_languages(std::string_view locale, std::string_view language) {
  if (locale == language) return Agreement::full;
  // For "en_gb" the prefix is "en". An empty language has an empty prefix and agrees with no
  // locale.
  const std::string_view prefix = language.substr(0, language.find('_'));
  // The prefix must end where the locale ends or at its underscore, so "e" doesn't agree with
  // "en_us".
  const bool same = !prefix.empty() && locale.substr(0, prefix.size()) == prefix &&
                    (locale.size() == prefix.size() || locale[prefix.size()] == '_');
  return same ? Agreement::language_only : Agreement::none;
}

std::string trimmed(std::string_view text) {
  std::string copy(text);
  return trim(copy);
}

bool has_alias(const CatalogueVoice& voice, const std::string& name) {
  // The commas at both ends make only whole aliases match: "perrith" is found in
  // ",perrith,perrith-test,", but "perr" is not.
  const std::string aliases = "," + lowercase(voice.aliases) + ",";
  return aliases.find("," + name + ",") != std::string::npos;
}

struct Wanted {
  std::string name;  // in lower case, as are the others
  // Just the first letter, so "female" is kept as "f". An "n" matches no entry, as the catalogue
  // has only 'f' and 'm'.
  std::string gender;
  std::string language;
  uint32_t flags;
};

// An empty name or gender counts as no fit. rate then gives it no points either way, but
// find_objection rejects every voice if the flag requires it.
struct Fit {
  Agreement language;
  bool gender;
  bool name;
};

Fit compare(const CatalogueVoice& voice, const Wanted& wanted) {
  return {compare_languages(voice.locale, wanted.language),
          !wanted.gender.empty() && wanted.gender[0] == voice.gender,
          !wanted.name.empty() && has_alias(voice, wanted.name)};
}

// Why the voice can't be chosen; null when it can.
const char* find_objection(const CatalogueVoice& voice, const Wanted& wanted, const Fit& fit) {
  // Agreement in the language alone is enough here: an "en_us" voice passes for "en_gb" even when
  // the language is required.
  if (fit.language == Agreement::none && (wanted.flags & language_required)) return "language mismatch";
  if (supported_language_version(voice.locale, LanguageMatch::exact) < 0) return "language not supported";
  if (!fit.gender && (wanted.flags & gender_required)) return "gender mismatch";
  if (!fit.name && (wanted.flags & name_required)) return "name mismatch";
  return nullptr;
}

// The language counts most, then the name, the gender and the variant.
int32_t rate(const CatalogueVoice& voice, const Wanted& wanted, const Fit& fit) {
  const int32_t language = fit.language == Agreement::full ? 3 : fit.language == Agreement::none ? -1 : 0;
  const int32_t name = wanted.name.empty() ? 0 : fit.name ? 1 : -1;
  const int32_t gender = wanted.gender.empty() ? 0 : fit.gender ? 10 : -10;
  return language * 1000 + name * 100 + gender + voice.variant;
}

}  // namespace

// The first alias, or the whole string if it has no comma. find_voice also builds the database's
// file name from it, so the order of the aliases matters.
std::string CatalogueVoice::name() const {
  return std::string(aliases, std::strcspn(aliases, ","));
}

// Brings a code into the form of the tables: " en-US " becomes "en_us".
std::string normalize_language_code(std::string_view code) {
  std::string result = lowercase(trimmed(code));
  for (char& c : result) {
    if (c == '-') c = '_';
  }
  return result;
}

std::string gender_word(std::string_view gender) {
  const std::string word = trimmed(gender);
  // Only the first letter after trimming counts, so "M" and "male" give the same word. Empty and
  // unknown input gives an empty string.
  switch (word.empty() ? '\0' : word[0]) {
    case 'n':
    case 'N':
      return "neutral";
    case 'm':
    case 'M':
      return "male";
    case 'f':
    case 'F':
      return "female";
    default:
      return "";
  }
}

// Takes the code as it is, so callers normalise it first. Without an exact match, the first entry
// that begins with the code decides: "en" finds "en_au", and an empty code finds the first entry.
int32_t supported_language_version(std::string_view code, LanguageMatch match) {
  for (const auto& language : supported_languages) {
    const std::string_view name = language.code;
    if (match == LanguageMatch::exact ? name == code : name.substr(0, code.size()) == code) {
      return language.format_version;
    }
  }
  return -1;
}

// The voice in the result points into the static catalogue, so nobody has to free it; it is null
// when the status is negative.
FoundVoice find_voice(const std::string& dicts_folder, int32_t debug_level, std::string_view name,
                      std::string_view gender, std::string_view language, uint32_t flags) {
  const Trace trace(debug_level >= 2);
  const auto force = [flags](uint32_t flag) { return flags & flag ? "(force)" : ""; };
  trace("Searching for %s%s: name=\"%s\"%s gender=\"%s\"%s lang=\"%s\"%s\n",
        flags & presence_only ? "presence of " : "", "matching voice", std::string(name).c_str(),
        force(name_required), std::string(gender).c_str(), force(gender_required),
        std::string(language).c_str(), force(language_required));
  const Wanted wanted{lowercase(trimmed(name)), lowercase(trimmed(gender)).substr(0, 1),
                      normalize_language_code(language), flags};

  const CatalogueVoice* best = nullptr;
  // Scores can be negative, down to -1110 when nothing fits, and such a voice must still beat
  // having none.
  int32_t best_score = std::numeric_limits<int32_t>::min();
  for (const CatalogueVoice& voice : catalogue) {
    const Fit fit = compare(voice, wanted);
    if (const char* objection = find_objection(voice, wanted, fit)) {
      trace("Discarding candidate \"%s\", %s\n", voice.aliases, objection);
      continue;
    }
    if (fit.name && !(flags & name_required)) {
      trace("(Candidate name match found, but will consider other candidates)\n");
    }
    const std::string database = dicts_folder + "\\" + voice.name() + ".db";
    if (!file_exists(database)) {
      trace("Discarding candidate \"%s\", not installed (missing %s)\n", voice.aliases, database.c_str());
      continue;
    }
    const int32_t score = rate(voice, wanted, fit);
    if (score <= best_score) {
      trace("Considered candidate \"%s\" (score %d, not best so far)\n", voice.aliases, score);
      continue;
    }
    best = &voice;
    best_score = score;
    trace("Best candidate so far: \"%s\" (score %d)\n", voice.aliases, score);
    // The caller only wants to know whether there is a voice, so the one returned is the first
    // that qualifies and not necessarily the best.
    if (flags & presence_only) {
      trace("At least one matching voice available. Stop scanning.\n");
      break;
    }
  }

  if (!best) {
    // The status names what was insisted on: the voice if a name or gender was required, otherwise
    // the language.
    const bool named = flags & (name_required | gender_required);
    return {named ? VXTTS_E_VOICE_NOT_INSTALLED : VXTTS_E_LANGUAGE_NOT_INSTALLED, nullptr, ""};
  }
  trace("Found matching voice: \"%s\" (\"%s\")\n", best->name().c_str(), best->aliases);
  // Without language_required a voice of another language can win; the language is then returned
  // empty. A wish for "en_gb" met by an "en_us" voice returns "en_us".
  const bool same_language = compare_languages(best->locale, wanted.language) != Agreement::none;
  return {0, best, same_language ? best->locale : ""};
}

}  // namespace vxtts
