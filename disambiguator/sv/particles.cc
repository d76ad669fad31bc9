#include "disambiguator/sv/disambiguator_sv.h"
#include "disambiguator/wordtests.h"

namespace vxtts {
namespace {

constexpr char stressed[] = "tavriltags:PS";
constexpr char unstressed[] = "tavriltags:PU";
constexpr char verb_and_particle[] = "tavriltags:PU|tavriltags:PS";

// The particles of a verb stand between slashes: "/upp/ut/".
bool has_particle(const Hit& hit, const char* verbs) {
  const std::string particle = "/" + std::string(hit.text(2)) + "/";
  return hit.value(verbs, 1).text().find(particle) != std::string::npos;
}

void stress_particle(Hit& hit) {
  hit.tag(1, unstressed);
  hit.tag(2, stressed);
}

// Words that are no pair leave the second free to be the verb of the next.
void find_particle(Hit& hit) {
  if (!has_particle(hit, "compVerbDefDict")) return hit.search_from(2);
  stress_particle(hit);
}
// With these verbs, what follows decides: "gå ut till", "ställa in sig".
void find_particle_before_word(Hit& hit) {
  if (!has_particle(hit, "compVerbDict")) return hit.search_from(2);
  if (first_tag_is(hit, 3, "(PP|AB|SN|KN)") || hit.has(3, "^(?i)([mds]ig|oss|honom|henne)$"))
    stress_particle(hit);
}

}  // namespace

// The particle has the stress, the verb has none.
Speechtext disambiguator_sv::stress_particles(Speechtext text) const {
  static constexpr Rule word_parts[] = {whole("-", " "), whole("([{l}])([{U}])", R"(\1 \2)")};
  static constexpr Rule rules[] = {
      define("B", word_start),
      define("E", word_end),

      // Words that are written together, and names such as "Anna-Lena"
      visit("{B}({K:wordsplitset})(?![{L}0-9/:-])",
            [](Hit& hit) { hit.put(1, hit.in().run<word_parts>(hit.speech(1))); }),
      groups("{B}([{U}][{l}]{2,}(-)[{U}][{l}]{2,})(?![{L}0-9/:-])", {2, " "}).when([](const Hit& hit) {
        return !hit.is_key("word full", 1) && !hit.is_key("word init", 1);
      }),

      visit("{B}([{L}]+) ([{L}]+){E}", find_particle),
      tag("{B}(bygga?s?|byggdes?|bygger|göra?s?|gjordes?) (om) (till)(?![{L}0-9-])", verb_and_particle)
          .overwrite(),
      tag("{B}(blir?|blev|blivit) (av) (med)(?![{L}0-9-])", verb_and_particle).overwrite(),
      tag("{B}(har?|hade|haft|samla[rt]?|samlade) (på) ([mds]ig|oss)(?![{L}0-9-])", verb_and_particle)
          .overwrite(),
      tag("{B}(tar?|tog|tagit) (till) ([mds]ig|oss)(?![{L}0-9-])", verb_and_particle).overwrite(),

      // "så" with stress, "sa" without
      tag(R"({B}(så)(?:[,\.!\?;:]|\z|\n|$))", stressed).overwrite(),
      tag("{B}(?i)(?:säga|säger) (så) till(?![{L}0-9-])", stressed).overwrite(),
      tag("{B}(?i)på (så) (?:sätt|vis)(?![{L}0-9-])", stressed).overwrite(),
      tag("{B}(?i)i (så) fall(?![{L}0-9-])", stressed).overwrite(),
      tag("{B}(?i)(?:mer|mindre) än (så)(?![{L}0-9-])", stressed).overwrite(),
      tag("{B}(?i)om (så) krävs(?![{L}0-9-])", stressed).overwrite(),
      tag("{B}(?i)att (så) sker(?![{L}0-9-])", stressed).overwrite(),
      tag("{B}(?i)(?:blev|blir) det (så) att(?![{L}0-9-])", stressed).overwrite(),
      tag("{B}(?i)om (?:man|du|vi|de) (så) (?:önskar|vill)(?![{L}0-9-])", stressed).overwrite(),
      tag("{B}(?i)(så)( inte)? är fallet(?![{L}0-9-])", stressed).overwrite(),
      tag("{B}(?i)(så) inte fallet(?![{L}0-9-])", stressed).overwrite(),
      tag("{B}(sa) [{U}][{l}]+(?![{L}0-9-])", unstressed).overwrite(),

      visit("{B}([{L}]+) ([{L}]+) ([{L}]+)(?![{L}0-9/_-])", find_particle_before_word),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
