/*
 * Turns a locale code into a newly built normalizer. A table pairs each code with the number of
 * leading characters that must agree and with a pointer to one instance of a factory template.
 * create_normalizer walks the table, calls the factory of the entry that fits, and hands ownership
 * to the caller.
 */
#include "normalizer/ar/normalizer_ar.h"
#include "normalizer/da/normalizer_da.h"
#include "normalizer/de/normalizer_de.h"
#include "normalizer/en/normalizer_en.h"
#include "normalizer/es/normalizer_es.h"
#include "normalizer/fi/normalizer_fi.h"
#include "normalizer/fr/normalizer_fr.h"
#include "normalizer/it/normalizer_it.h"
#include "normalizer/lv/normalizer_lv.h"
#include "normalizer/nb/normalizer_nb.h"
#include "normalizer/nl/normalizer_nl.h"
#include "normalizer/normalizer_general.h"
#include "normalizer/pl/normalizer_pl.h"
#include "normalizer/sv/normalizer_sv.h"

namespace vxtts {
namespace {

template <typename Normalizer>
std::unique_ptr<normalizer_general> make(std::string_view locale, const std::string& data_dir) {
  return std::make_unique<Normalizer>(locale, data_dir);
}

struct Locale {
  std::string_view code;
  // With 3 the underscore counts too: "de_at" finds "de_de" through "de_", but a bare "de" finds
  // nothing.
  size_t compared;  // characters: English has a normaliser for each region
  std::unique_ptr<normalizer_general> (*make)(std::string_view locale, const std::string& data_dir);
};

constexpr Locale locales[] = {
    {"en_us", 5, make<normalizer_en_us>}, {"en_au", 5, make<normalizer_en>},
    {"en_gb", 5, make<normalizer_en>},    {"sv_se", 3, make<normalizer_sv>},
    {"nl_nl", 3, make<normalizer_nl>},    {"de_de", 3, make<normalizer_de>},
    {"fr_fr", 3, make<normalizer_fr>},    {"nb_no", 3, make<normalizer_nb>},
    {"es_es", 3, make<normalizer_es>},    {"it_it", 3, make<normalizer_it>},
    {"ar_arb", 3, make<normalizer_ar>},   {"fi_fi", 3, make<normalizer_fi>},
    {"da_dk", 3, make<normalizer_da>},    {"pl_pl", 3, make<normalizer_pl>},
    {"lv_lv", 3, make<normalizer_lv>},
};

}  // namespace

std::unique_ptr<normalizer_general> create_normalizer(std::string_view locale, const std::string& data_dir) {
  for (const Locale& known : locales) {
    // The comparison is exact, so "en-us" and "EN_US" do not match "en_us". The factory receives
    // the code from the table rather than the caller's string: "de_at" builds a normalizer for
    // "de_de".
    if (locale.substr(0, known.compared) == known.code.substr(0, known.compared))
      return known.make(known.code, data_dir);
  }
  // An unknown or empty locale ends here, so callers must be ready for a null pointer.
  return nullptr;
}

}  // namespace vxtts
