/*
 * Makes the last repairs to French text: singular forms after "un" or "par", bracketed gender
 * endings, and hyphens. Listed words and country codes are split first. Other compounds go to
 * read_pair if they have two parts and to read_chain if they have more, and both look words up to
 * decide what happens and tag the last part for liaison.
 */
#include "normalizer/fr/normalizer_fr.h"
#include "util/speechtext_edit.h"

namespace vxtts {
namespace {

bool is_known(const Hit& hit, int word) {
  return hit.is_key("word full", word) || hit.is_key("word init", word);
}

// What is behind a hyphen is bound to the word before it.
void tag_liaison(Hit& hit, int word) {
  if (hit.has_role(word, "tavriltags:RG")) {
    hit.tag(word, "tavriltags:RG,LIAISON", true);
  } else if (hit.has_role(word, "tavriltags:RO")) {
    hit.tag(word, "tavriltags:RO,LIAISON", true);
  } else {
    hit.tag(word, "tavriltags:LIAISON,NOLIAISONR");
  }
}

void read_pair(Hit& hit) {
  // The hyphen becomes a space only if the compound is unknown and both of its parts are known. A
  // following "la", "le" or "les" keeps it, as in "donne-la".
  if (!is_known(hit, 1) && !hit.has(4, "^(la|les?)$") && is_known(hit, 2) && is_known(hit, 4))
    hit.put(3, " ");
  tag_liaison(hit, 4);
}

// "vingt-et-un", "a-t-il"
void read_chain(Hit& hit) {
  // "-t-" has to go first: "a-t-il" becomes "a t'il", whereas the plain hyphen rule would leave a
  // loose "t".
  static constexpr Rule hyphens[] = {whole("-t-", " t'"), whole("-", " ")};
  const bool is_cardinal = hit.has_role(1, "tavriltags:RG");
  const bool is_number = is_cardinal || hit.has_role(1, "tavriltags:RO");
  const char* role = is_cardinal ? "tavriltags:RG,LIAISON"
                     : is_number ? "tavriltags:RO,LIAISON"
                                 : "tavriltags:LIAISON";
  hit.put(2, setrole("(.+)", hit.in().run<hyphens>(hit.speech(2)), role, is_number));
  // French makes no liaison after "et" or "quatre-vingt", so the "un" of "vingt-et-un" and the
  // "dix" of "quatre-vingt-dix" get no liaison tag.
  if (!is_number) {
    hit.tag(3, "tavriltags:LIAISON,NOLIAISONR");
  } else if (hit.text(3) != "un" && !hit.has(2, "^[Qq]uatre-vingt-$")) {
    hit.tag(3, role, true);
  }
}

void split(Hit& hit) {
  // The second rule splits where a small letter meets a capital: "YouTube" becomes "You Tube".
  static constexpr Rule rules[] = {whole("-", " "), whole("([{l}])([{U}])", R"(\1 \2)")};
  hit.put(1, hit.in().run<rules>(hit.speech(1)));
}

}  // namespace

Speechtext normalizer_fr::final_cleanup(Speechtext text) const {
  // Gender forms are resolved before the hyphen rules, or read_chain would take "salarié-e-s" for
  // a chain. After "é" the feminine "e" is dropped; elsewhere the ending is kept, so "citoyen(ne)"
  // becomes "citoyenne". The lookbehind keeps the plural in "deux virgule un kilomètres".
  static constexpr Rule rules[] = {
      // "un kilomètres", "par heures"
      groups(R"((?i)(?<!virgule)(\A|\n| |^)(un|une) ({K:cleanupDict})(?![{L}0-9]))",
             {3, R"({cleanupDict:\3})"}),
      groups("(?<![{L}0-9])par ([{L}]*)({K:cleanupDict})(?![{L}0-9])", {2, R"({cleanupDict:\2})"}),

      // "salarié-e-s", "salarié(e)s", "citoyen(ne)"
      whole("(é)-e(-s)?(?![{L}-])", R"(\1)"),
      whole(R"((é)\(e(s?)\))", R"(\1\2)"),
      whole(R"(([{L}])\(((e|ne|on)(s?))\))", R"(\1\2)"),

      // "YouTube", "FR-DE", "après-midi", "vingt-et-un"
      visit("(?<![{L}0-9'’/_-])({K:wordsplitset})(?![{L}0-9/’:-])", split),
      whole("(?<![{L}0-9'’/_-])({V:countrabrDict})-({V:countrabrDict})(?![{L}0-9/’:-])", R"(\1 \2)"),
      visit("(?<![{L}0-9-])(([{L}]+)(-)([{L}]+))(?![{L}0-9'-])", read_pair),
      visit("(?<![{L}0-9'-])(([{L}'-]+-[{L}-]+-)([{L}]+))(?![{L}0-9'-])", read_chain)
          .when([](const Hit& hit) { return !is_known(hit, 1) && !hit.is_key("word lang_en", 1); }),
      group1("[{L}]( - )[{L}]", ", "),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
