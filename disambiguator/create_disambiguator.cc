/*
 * Creates the language-specific disambiguator for a locale by looking its code up in a fixed table
 * of creating functions.
 */
#include "disambiguator/ar/disambiguator_ar.h"
#include "disambiguator/da/disambiguator_da.h"
#include "disambiguator/de/disambiguator_de.h"
#include "disambiguator/disambiguator_general.h"
#include "disambiguator/en/disambiguator_en.h"
#include "disambiguator/es/disambiguator_es.h"
#include "disambiguator/fi/disambiguator_fi.h"
#include "disambiguator/fr/disambiguator_fr.h"
#include "disambiguator/it/disambiguator_it.h"
#include "disambiguator/lv/disambiguator_lv.h"
#include "disambiguator/nb/disambiguator_nb.h"
#include "disambiguator/nl/disambiguator_nl.h"
#include "disambiguator/pl/disambiguator_pl.h"
#include "disambiguator/sv/disambiguator_sv.h"

namespace vxtts {
namespace {

// Gives the constructors of all the classes one function type, so that the table can hold them as
// plain pointers.
template <typename Disambiguator>
std::unique_ptr<disambiguator_general> make(std::string_view locale, const std::string& data_dir) {
  return std::make_unique<Disambiguator>(locale, data_dir);
}

struct Locale {
  std::string_view code;
  std::unique_ptr<disambiguator_general> (*make)(std::string_view locale, const std::string& data_dir);
};

// Locales may share a class: the three English codes all create disambiguator_en, which is told
// the code it was created for.
constexpr Locale locales[] = {
    {"en_us", make<disambiguator_en>}, {"en_au", make<disambiguator_en>},  {"en_gb", make<disambiguator_en>},
    {"sv_se", make<disambiguator_sv>}, {"nl_nl", make<disambiguator_nl>},  {"de_de", make<disambiguator_de>},
    {"fr_fr", make<disambiguator_fr>}, {"nb_no", make<disambiguator_nb>},  {"es_es", make<disambiguator_es>},
    {"it_it", make<disambiguator_it>}, {"ar_arb", make<disambiguator_ar>}, {"fi_fi", make<disambiguator_fi>},
    {"da_dk", make<disambiguator_da>}, {"pl_pl", make<disambiguator_pl>},  {"lv_lv", make<disambiguator_lv>},
};

}  // namespace

// Codes must match exactly, so "en" or "en_US" gives a null pointer, which the caller has to
// check. The object receives the table's code, not the caller's: that view refers to a literal and
// stays valid after the caller's string is gone.
std::unique_ptr<disambiguator_general> create_disambiguator(std::string_view locale,
                                                            const std::string& data_dir) {
  for (const Locale& known : locales) {
    if (locale == known.code) return known.make(known.code, data_dir);
  }
  return nullptr;
}

}  // namespace vxtts
