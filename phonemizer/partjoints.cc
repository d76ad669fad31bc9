/*
 * Joins the pronunciations of a word's parts into one list and applies the sound changes of the
 * language at the joints. The order of the steps matters: changes that depend on the kind of a
 * part come while the parts are still separate, then they are appended one by one with boundaries
 * between syllables or parts, and the later passes find the joints by those boundaries. Stress is
 * moved last, when no more phonemes are dropped or replaced. Which steps run depends on the start
 * of the database's locale and on the phoneme classes and maps it has.
 */
#include "phonemizer/partjoints.h"

#include <algorithm>
#include <iterator>

#include "phonemizer/phonemeseqmap.h"
#include "phonemizer/syllables.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

using Parts = std::vector<Wordpart_w_pronunciation>;

// A language's way of joining parts.
class Joiner {
 public:
  // The three characters take in the underscore, so that "de_" of a locale like de_DE can be
  // searched for in lists such as "de_ fr_ en_". The database is held by reference and must
  // outlive the joiner.
  explicit Joiner(const ttsdictdb& database)
      : database_(database),
        language_(database.locale().substr(0, 3)),
        nucleus_(database.phoneme_class("nucleus")) {}

  // Needs at least one part, as it moves the pronunciation out of the first without asking.
  PhonemeList join(Parts parts) const {
    remap_before_voiced(parts);
    if (language_ == "da_") remove_thrust(parts);
    PhonemeList phonemes = std::move(parts.front().pronunciation);
    for (size_t i = 1; i < parts.size(); ++i) add(phonemes, parts[i]);
    if (is_language("sv_ nb_")) assimilate_r(phonemes);
    if (is_language("de_ fr_ en_") && !nucleus_.is_null()) remove_double_consonants(phonemes);
    const auto both_boundaries = [](const PhonemeRecord& a, const PhonemeRecord& b) {
      return is_boundary(a.id) && is_boundary(b.id);
    };
    // A run of boundaries shrinks to its first: a syllable_boundary with a part_boundary behind it
    // leaves the syllable_boundary. So this has to come after assimilate_r, which looks for the
    // part_boundary.
    phonemes.erase(std::unique(phonemes.begin(), phonemes.end(), both_boundaries), phonemes.end());
    move_stress_to_syllable_start(phonemes);
    return phonemes;
  }

 private:
  bool is_language(std::string_view languages) const {
    return languages.find(language_) != std::string_view::npos;
  }
  // Callers test this result for null, while those of required_map use theirs directly.
  const DBDict& map(const char* name) const {
    return database_.dicts().find("phonemeseqmap " + std::string(name));
  }
  const DBDict& required_map(const char* name) const {
    return database_.dicts().get("phonemeseqmap " + std::string(name));
  }
  static bool is_ending(const Wordpart_w_pronunciation& part) {
    return part.source_lexicon_name == "word ending" || part.source_lexicon_name == "word interfix";
  }

  // A phoneme that is marked for it, as a final one that is voiceless only at the end of a word.
  void remap_before_voiced(Parts& parts) const {
    const DBDict& remap = map("ph_remap");
    const DBDict& voiced = database_.phoneme_class("voiced");
    if (remap.is_null() || voiced.is_null() || !is_language("de_ nl_")) return;
    for (size_t i = 0; i < parts.size(); ++i) {
      PhonemeList& phonemes = parts[i].pronunciation;
      for (size_t at = 0; at < phonemes.size(); ++at) {
        if (!(phonemes[at].flags & phoneme_remap)) continue;
        const PhonemeRecord* next = nullptr;
        if (at + 1 < phonemes.size()) {
          // The last phoneme of a part looks across the joint just when an ending or interfix
          // follows. Before another kind of part, next stays null and the phoneme keeps its form.
          next = &phonemes[at + 1];
        } else if (i + 1 < parts.size() && is_ending(parts[i + 1]) && !parts[i + 1].pronunciation.empty()) {
          next = &parts[i + 1].pronunciation.front();
        }
        // Skips what was put in, so that it isn't mapped again: three phonemes in place of the one
        // at 4 add 2, and the loop goes on at 7.
        if (next && voiced.contains(next->id)) at += replace_phoneme(remap, phonemes, at);
      }
    }
  }

  // Puts what the map gives for a phoneme in its place. Answers how many phonemes there are more.
  static size_t replace_phoneme(const DBDict& map, PhonemeList& phonemes, size_t at) {
    PhonemeList replacement;
    const auto position = phonemes.begin() + at;
    // Leaving on an empty replacement keeps the phoneme and also keeps the unsigned size - 1 below
    // from wrapping.
    if (!phonemeseqmap_lookup(map, position, position + 1, &replacement) || replacement.empty()) return 0;
    phonemes.insert(phonemes.erase(position), replacement.begin(), replacement.end());
    return replacement.size() - 1;
  }

  void remove_thrust(Parts& parts) const {
    const DBDict& thrust = required_map("remove_thrust");
    for (size_t i = 0; i + 1 < parts.size(); ++i) {
      PhonemeList& phonemes = parts[i].pronunciation;
      // The change is for a full word right before another full word, and then just if it has no
      // boundary inside. The last part is left as it is.
      const bool are_members =
          parts[i].source_lexicon_name == "word full" && parts[i + 1].source_lexicon_name == "word full";
      if (!are_members || std::any_of(phonemes.begin(), phonemes.end(),
                                      [](const PhonemeRecord& p) { return is_boundary(p.id); }))
        continue;
      for (size_t at = 0; at < phonemes.size(); ++at) at += replace_phoneme(thrust, phonemes, at);
    }
  }

  void add(PhonemeList& phonemes, const Wordpart_w_pronunciation& part) const {
    const PhonemeList& added = part.pronunciation;
    const auto boundary = [](const PhonemeRecord& phoneme) { return is_boundary(phoneme.id); };
    const auto last = std::find_if(phonemes.rbegin(), phonemes.rend(), boundary);
    // base() points one behind the boundary that was found, so one step back gives the boundary
    // itself. Without a boundary, the whole list counts as the last syllable.
    const auto last_syllable = last == phonemes.rend() ? phonemes.begin() : last.base() - 1;
    const bool ends_in_syllable = database_.has_nucleus_phoneme({last_syllable, phonemes.end()});

    const std::string& source = part.source_lexicon_name;
    const bool is_member = source == "word full" || source == "word prefix" || source == "word init" ||
                           source.empty() || has_prefix(source, "word lang_");
    // A part_boundary needs a syllable before it. Failing that, a syllable boundary is used if
    // both sides of the joint have a nucleus; otherwise the phonemes are simply appended, so that
    // a lone consonant doesn't become a syllable.
    if (is_member && ends_in_syllable && !is_language("fr_ es_ it_")) {
      phonemes.emplace_back(part_boundary);
      phonemes.insert(phonemes.end(), added.begin(), added.end());
    } else if (ends_in_syllable && database_.has_nucleus_phoneme(
                                       {added.begin(), std::find_if(added.begin(), added.end(), boundary)})) {
      append_with_syllable_boundary(database_, phonemes, added);
    } else {
      phonemes.insert(phonemes.end(), added.begin(), added.end());
    }
    if (is_ending(part)) transform_ending(phonemes);
    if (!nucleus_.is_null()) remove_last_boundary(phonemes);
  }

  // The longest end that the language changes behind an ending.
  void transform_ending(PhonemeList& phonemes) const {
    const DBDict& endings = required_map("ending_transformations");
    // Starting at 1 and moving right tries the longest end first and spares the first phoneme; the
    // first hit wins. An end isn't looked up from a boundary but from what stands behind it. A hit
    // with an empty replacement cuts the end off.
    for (size_t start = 1; start < phonemes.size(); ++start) {
      if (is_boundary(phonemes[start].id) && ++start == phonemes.size()) return;
      PhonemeList replacement;
      if (!phonemeseqmap_lookup(endings, phonemes.begin() + start, phonemes.end(), &replacement)) continue;
      phonemes.resize(start);
      phonemes.insert(phonemes.end(), replacement.begin(), replacement.end());
      return;
    }
  }

  // Behind it, there is no syllable.
  void remove_last_boundary(PhonemeList& phonemes) const {
    // Counts down from the last index to 1, so a boundary at the very front stays, and an empty
    // list is left alone.
    for (size_t i = phonemes.size(); i-- > 1;) {
      if (nucleus_.contains(phonemes[i].id)) return;
      if (phonemes[i].id != syllable_boundary && phonemes[i].id != part_boundary) continue;
      phonemes.erase(phonemes.begin() + i);
      return;
    }
  }

  // r and a consonant across a boundary between parts become one retroflex consonant, and so does what
  // follows it.
  void assimilate_r(PhonemeList& phonemes) const {
    const DBDict& r = database_.phoneme_class("retroflex_after_r");
    const DBDict& retroflex = database_.phoneme_class("retroflex_phonemes");
    const DBDict& after_r = map("assimilate_r");
    const DBDict& after_retroflex = map("retroflex_other");
    if (r.is_null() || retroflex.is_null() || after_r.is_null() || after_retroflex.is_null()) return;

    // Records compare by id, stress, flags and text, so a boundary matches just when it carries
    // nothing else.
    const PhonemeRecord boundary(part_boundary);
    const auto change = [&](const DBDict& map, size_t at) {
      PhonemeList replacement;
      if (!phonemeseqmap_lookup(map, phonemes.begin() + at, phonemes.begin() + at + 1, &replacement) ||
          replacement.empty())
        return false;
      // The replacement comes without the stress of this place, which would otherwise be lost with
      // the old phoneme.
      replacement.front().stress = phonemes[at].stress;
      phonemes[at] = std::move(replacement.front());
      return true;
    };

    // Two shapes count: r, consonant, boundary and r, boundary, consonant. With r at 3 and the
    // consonant at 5, erasing r moves the consonant to 4, so 5 is the next to look at; without a
    // change it is 6.
    for (size_t at = 0; at + 2 < phonemes.size();) {
      if (!r.contains(phonemes[at].id) || phonemes[at].is_spelled_out()) {
        ++at;
        continue;
      }
      const bool is_before_last = phonemes[at + 2] == boundary;
      const bool is_between = !is_before_last && phonemes[at + 1] == boundary;
      const size_t consonant = is_between ? at + 2 : at + 1;
      const bool is_changed = (is_before_last || is_between) && change(after_r, consonant);
      if (is_changed) phonemes.erase(phonemes.begin() + at);
      at = consonant + (is_changed ? 0 : 1);
    }

    // A second pass, so that consonants changed by the first one count here as well. The steps of
    // 3 and 2 pass over the phoneme just changed, so that a change doesn't spread from there.
    for (size_t at = 0; at + 1 < phonemes.size();) {
      if (!retroflex.contains(phonemes[at].id)) {
        ++at;
      } else if (phonemes[at + 1] == boundary) {
        if (at + 2 < phonemes.size()) change(after_retroflex, at + 2);
        at += 3;
      } else if (at + 2 < phonemes.size() && phonemes[at + 2] == boundary) {
        change(after_retroflex, at + 1);
        at += 2;
      } else {
        ++at;
      }
    }
  }

  void remove_double_consonants(PhonemeList& phonemes) const {
    for (size_t at = 0; at < phonemes.size();) {
      size_t next = at + 1;
      // Doubles are found across a syllable_boundary, but not across a part_boundary.
      if (next < phonemes.size() && phonemes[next].id == syllable_boundary) ++next;
      if (next >= phonemes.size()) return;
      const PhonemeRecord& phoneme = phonemes[at];
      // The first of the two goes, unless it carries stress. Stepping back by one lands on its
      // twin, so three in a row shrink to one.
      if (phoneme.id == phonemes[next].id && !nucleus_.contains(phoneme.id) && phoneme.stress == 0) {
        phonemes.erase(phonemes.begin() + at);
        --next;
      }
      at = next;
    }
  }

  const ttsdictdb& database_;
  const std::string language_;
  const DBDict& nucleus_;
};

}  // namespace

PhonemeList join_part_pronunciations(const ttsdictdb& database, std::vector<Wordpart_w_pronunciation> parts) {
  return parts.empty() ? PhonemeList() : Joiner(database).join(std::move(parts));
}

}  // namespace vxtts
