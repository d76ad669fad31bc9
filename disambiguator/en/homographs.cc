/*
 * Gives words with more than one reading their tags, in stages that pass the text on. Phrase rules
 * come first, topic rules next, then a list of words whose tags are looked up in the homograph
 * dictionaries. After that the words of the text are checked against the class dictionaries, and
 * the resolvers of the classes that had a hit run one after the other.
 */
#include <algorithm>

#include "disambiguator/en/disambiguator_en.h"

namespace vxtts {
namespace {

using Resolver = Speechtext (disambiguator_en::*)(Speechtext) const;

// A class of homographs, and who decides them.
struct HomographClass {
  std::string_view words;
  Resolver resolve;
};

// The resolvers run in this order, so a later one gets the text as an earlier one left it.
constexpr HomographClass classes[] = {
    {"word homoVV", &disambiguator_en::resolve_vv_homographs},
    {"word homoAJ", &disambiguator_en::resolve_aj_homographs},
    {"word homoNJ", &disambiguator_en::resolve_nj_homographs},
    {"word homoNV", &disambiguator_en::resolve_nv_homographs},
    {"word homoSTRESS", &disambiguator_en::mark_stress},
};

}  // namespace

Speechtext disambiguator_en::disambiguate_homographs(Speechtext text) const {
  // Words that only the rules above read in another way than usual.
  static constexpr Rule defaults[] = {
      visit(
          R"((?<![/{L}0-9-])(?i)(absent|agape|bass|august|job|munch|nice|polish|rainier|readings?|scone|trier|valence|angers|alloy|certificates?|communes|compliments?|confederates?|confines|conglomerates?|concerts?|contents|contests|defects?|discourses?|essays?|forearms?|impress|impacts|impresses|imprints?|interns?|mouths?|does|incorporate|intimate|introvert|regenerate|reticulate|cleanly|coax|collects?|leading|polls?|supply|inside|outside|axes|bases|sake|sardine|unused|underground|overseas|overnight|overhead|upset|putting)(?![/{L}0-9'-]))",
          [](Hit& hit) {
            const std::string tags = hit.in<disambiguator_en>().lookup_homograph_dicts(hit.text(1));
            hit.tag(1, "tavriltags:" + tags);
          }),
  };
  text = read_by_topic(read_by_phrase(std::move(text)));
  text = run<defaults>(std::move(text));

  // The resolvers see the whole sentence, and only those run that have a word in it.
  const RE& words = pattern("(?<![/{L}0-9-])(?i)([{L}]+)(?![/{L}0-9'-])");
  // Filled before any resolver runs, so what one resolver changes can't switch another on.
  bool has_class[std::size(classes)] = {};
  match rest(text);
  match word;
  while (words.find_and_consume(rest, word)) {
    for (size_t i = 0; i < std::size(classes); ++i) {
      if (has_class[i]) continue;
      // Lower-case "can" switches on the noun and verb resolver even if the dictionary lacks it,
      // since that resolver has rules of its own for it.
      has_class[i] = dict(classes[i].words).contains(word.text()) ||
                     (classes[i].words == "word homoNV" && word.text() == "can");
    }
  }
  for (size_t i = 0; i < std::size(classes); ++i)
    if (has_class[i]) text = (this->*classes[i].resolve)(std::move(text));
  return text;
}

}  // namespace vxtts
