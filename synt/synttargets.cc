/*
 * Turns the words of a sentence into one flat array of targets, one for each phone, and fills in
 * the features by which units are chosen. TargetBuilder makes several passes over the same
 * targets, and later passes read what earlier ones wrote: phrase numbers lead to positions, and
 * the positions decide how far a phone sees its neighbours and the syllables around it. The words
 * keep pointers into the array, so it must not change its size once make_targets() has run. Words
 * without phones have no targets, but still take a place among the neighbours.
 */
#include <algorithm>
#include <utility>
#include <vector>

#include "synt/syntsentence.h"
#include "synt/syntvoice.h"
#include "synt/unitselection.h"
#include "synt/wordsyllables.h"

namespace vxtts {
namespace {

// What follows this level of break is a new phrase, which does not continue the one before.
constexpr int32_t phrase_break = 3;
constexpr int32_t sentence_break = 5;

// What stands for a word without phones among the neighbours of a phone.
constexpr int32_t empty_word = 100;

// A lone item counts as first and as last, so both begins() and ends() accept it.
bool begins(int32_t position) {
  return position == place_first || position == place_alone;
}
bool ends(int32_t position) {
  return position == place_last || position == place_alone;
}

class TargetBuilder {
 public:
  TargetBuilder(const SyntVoice& voice, SyntSentence& sentence)
      : voice_(voice), sentence_(sentence), words_(sentence.w) {}

  // The order matters. Stress is moved while the words still hold it, because make_targets()
  // copies it. set_positions() needs the syllable indexes and the phrase numbers of all words.
  // set_neighbours() and set_syllable_context() read the posInPhrase that set_phone_positions()
  // writes. extend_phrase_ends() comes last, so that the syllables it adds to a phrase's end do
  // not get a boundary tone.
  void run() {
    for (SyntWord& word : words_) move_stress_to_nucleus(word);
    make_targets();
    for (SyntWord& word : words_) {
      if (voice_.rule_set == 2) add_main_stress(word);
      find_word_syllables(voice_, word);
    }
    number_phrases();
    for (size_t w = 0; w < words_.size(); ++w) set_positions(w);
    set_phone_positions();
    set_neighbours();
    set_syllable_context();
    extend_phrase_ends();
  }

 private:
  void move_stress_to_nucleus(SyntWord& word) const;
  void make_targets();
  void add_main_stress(SyntWord& word) const;
  void number_phrases();
  void set_positions(size_t w);
  void set_first_word(SyntTarget& phone, int32_t syllable, bool is_last_syllable) const;
  void set_middle_word(SyntTarget& phone, int32_t syllable, size_t w) const;
  void set_last_word(SyntTarget& phone, int32_t syllable, bool is_last_syllable) const;
  void continue_sentence(SyntTarget& phone) const;
  int32_t boundary_tone(const SyntTarget& phone, size_t w) const;
  void set_phone_positions();
  void set_neighbours();
  void set_syllable_context();
  void extend_phrase_ends();

  bool is_last(size_t w) const { return w + 1 == words_.size(); }
  // False for the first word, as ends_phrase() is for the last one: the borders of the sentence
  // are left to the callers, which also look at the break levels there.
  bool starts_phrase(size_t w) const { return w > 0 && phrases_[w] != phrases_[w - 1]; }
  bool ends_phrase(size_t w) const { return !is_last(w) && phrases_[w] != phrases_[w + 1]; }

  const SyntVoice& voice_;
  SyntSentence& sentence_;
  std::vector<SyntWord>& words_;
  std::vector<int32_t> phrases_;  // the number of each word's phrase
};

// Pronunciations have the stress at the start of the syllable.
void TargetBuilder::move_stress_to_nucleus(SyntWord& word) const {
  int32_t* carrier = nullptr;
  for (size_t i = 0; i < word.phone.size(); ++i) {
    // A later mark replaces one that has not met its nucleus yet; the earlier one stays where it
    // is. For two consonants and a vowel, stresses 1 0 0 become 0 0 1. A mark that is already on
    // the nucleus is swapped with itself.
    if (word.stress[i] > 0) carrier = &word.stress[i];
    if (!carrier || !voice_.is_nucleus(word.phone[i])) continue;
    std::swap(*carrier, word.stress[i]);
    carrier = nullptr;
  }
}

void TargetBuilder::make_targets() {
  const auto is_phone = [](int32_t id) { return id > last_boundary; };
  size_t count = 0;
  for (const SyntWord& word : words_) count += std::count_if(word.phone.begin(), word.phone.end(), is_phone);
  // The full size is set before any pointer is taken, so word.targets stays valid while the array
  // is filled. The assignment also clears what an earlier run left.
  sentence_.targets.assign(count, {});

  SyntTarget* next = sentence_.targets.data();
  for (size_t w = 0; w < words_.size(); ++w) {
    SyntWord& word = words_[w];
    word.targets = next;
    int32_t boundary = 0;
    for (size_t i = 0; i < word.phone.size(); ++i) {
      const int32_t id = word.phone[i];
      // Just the first phone behind a boundary gets it, since the exchange below resets it to 0.
      // Of several boundaries in a row the last one counts, and one at the end of a word is not
      // carried into the next word.
      if (id == syllable_boundary || id == part_boundary) boundary = id;
      if (!is_phone(id)) continue;
      next->word = static_cast<int32_t>(w);
      next->indexInWord = static_cast<int32_t>(next - word.targets);
      next->keptPhone = id;
      next->keptStress = word.stress[i];
      next->keptFuncwrd = word.funcwrd[i];
      next->keptForeignwrd = word.foreignwrd[i];
      next->keptSpellOut = word.spellOut[i];
      next->boundaryBefore = std::exchange(boundary, 0);
      ++next;
    }
    word.phoneCount = static_cast<int32_t>(next - word.targets);
  }
}

// Where a word has secondary stress alone, the vowel behind it has the main stress.
void TargetBuilder::add_main_stress(SyntWord& word) const {
  SyntTarget* const end = word.targets + word.phoneCount;
  SyntTarget* secondary = nullptr;
  for (SyntTarget* phone = word.targets; phone != end; ++phone) {
    if (phone->keptStress == 1) return;
    // The last secondary stress counts. With nuclei at the second and fourth phone, stresses 0 2 0
    // 0 become 0 2 0 1; if no nucleus follows, the word stays as it is.
    if (phone->keptStress == 2) secondary = phone;
  }
  if (!secondary) return;
  SyntTarget* const nucleus = std::find_if(
      secondary + 1, end, [this](const SyntTarget& phone) { return voice_.is_nucleus(phone.keptPhone); });
  if (nucleus != end) nucleus->keptStress = 1;
}

// A word gets its number before its own break is counted, so the break belongs to the phrase that
// it ends: levels 0, 3, 0, 5 give the phrases 0, 0, 1, 1. A minor break that makes no phrase is
// cleared in the word itself, so that the later passes don't see it either.
void TargetBuilder::number_phrases() {
  int32_t phrase = 0;
  for (SyntWord& word : words_) {
    word.sentenceType = word.isQuestion ? 6 : 5;
    phrases_.push_back(phrase);
    if (word.wordDelimited == 1 && !voice_.minor_breaks_phrase) word.wordDelimited = 0;
    if (word.wordDelimited != 0) ++phrase;
  }
}

void TargetBuilder::set_positions(size_t w) {
  SyntWord& word = words_[w];
  // There would be no last phone to take the syllable count from.
  if (word.phoneCount == 0) return;
  const int32_t last_syllable = word.targets[word.phoneCount - 1].syllIndex;
  for (SyntTarget* phone = word.targets; phone != word.targets + word.phoneCount; ++phone) {
    const bool is_last_syllable = phone->syllIndex == last_syllable;
    const int32_t syllable = position_code(phone->syllIndex == 0, is_last_syllable);
    // The only word of a sentence comes this way too, which is why set_first_word() asks whether
    // it is also the last.
    if (w == 0) {
      set_first_word(*phone, syllable, is_last_syllable);
      if (sentence_.precedingBreakLevel < phrase_break) continue_sentence(*phone);
    } else if (is_last(w)) {
      set_last_word(*phone, syllable, is_last_syllable);
    } else {
      set_middle_word(*phone, syllable, w);
    }
    // Without a break behind it, the last word does not end anything yet, so its closing positions
    // become inner ones. Only place_last is changed; place_alone stays.
    if (is_last(w) && word.wordDelimited == 0) {
      for (int32_t* position : {&phone->syllPosInPhrase, &phone->syllPosInSentence, &phone->wordPosInSentence,
                                &phone->wordPosInPhrase}) {
        if (*position == place_last) *position = place_inside;
      }
    }
    // The first phrase is tested first, so the phones of a sentence with a single phrase get
    // place_first.
    phone->phrasePosInSentence = phrases_[w] == 0                 ? place_first
                                 : phrases_[w] == phrases_.back() ? place_last
                                                                  : place_inside;
    // Needs the final syllPosInPhrase from above. The position in the word is written last, with
    // the difference that a word of one phone gets 64, but a word of one syllable and several
    // phones gets 61.
    phone->boundaryTone = boundary_tone(*phone, w);
    // From here on, a lone syllable is a first one.
    phone->syllPosInWord = word.phoneCount == 1      ? place_alone
                           : syllable == place_alone ? place_first
                                                     : syllable;
  }
}

// `syllable` is the syllable's position in the word.
void TargetBuilder::set_first_word(SyntTarget& phone, int32_t syllable, bool is_last_syllable) const {
  const bool is_only_word = is_last(0);
  const bool is_phrase_end = is_only_word || ends_phrase(0);
  phone.wordPosInSentence = place_first;
  // An only word is put inside its phrase for now; continue_sentence() may still turn that into
  // the last place.
  phone.wordPosInPhrase = is_only_word ? place_inside : is_phrase_end ? place_last : place_first;
  phone.syllPosInPhrase = syllable;
  // The phrase goes on behind the word, so its last syllable is not the phrase's last: 64 becomes
  // 61 and 63 becomes 62.
  if (!is_phrase_end && syllable == place_alone) phone.syllPosInPhrase = place_first;
  if (!is_phrase_end && syllable == place_last) phone.syllPosInPhrase = place_inside;
  phone.syllPosInSentence = is_only_word && is_last_syllable ? place_last
                            : phone.syllIndex == 0           ? place_first
                                                             : place_inside;
}

void TargetBuilder::set_middle_word(SyntTarget& phone, int32_t syllable, size_t w) const {
  // A word of one syllable that forms a phrase by itself has both conditions true, and its
  // syllable gets 64. The word itself gets 63, because the end is tested before the start.
  const bool opens_phrase = starts_phrase(w) && begins(syllable);
  phone.wordPosInSentence = phone.syllPosInSentence = place_inside;
  phone.wordPosInPhrase = ends_phrase(w) ? place_last : starts_phrase(w) ? place_first : place_inside;
  phone.syllPosInPhrase = position_code(opens_phrase, ends_phrase(w) && ends(syllable));
}

void TargetBuilder::set_last_word(SyntTarget& phone, int32_t syllable, bool is_last_syllable) const {
  phone.wordPosInSentence = phone.wordPosInPhrase = place_last;
  // The end is tested first: the single syllable of a last word gets 63, even if the word starts a
  // phrase.
  phone.syllPosInPhrase = is_last_syllable                                       ? place_last
                          : starts_phrase(words_.size() - 1) && begins(syllable) ? place_first
                                                                                 : place_inside;
  phone.syllPosInSentence = is_last_syllable ? place_last : place_inside;
}

// The first word of a sentence that goes on with the phrase before it.
void TargetBuilder::continue_sentence(SyntTarget& phone) const {
  // For an only word of one syllable with level 5, the word's place in the sentence goes from 61
  // to 63, and the syllable's place in the phrase from 64 to 63. With another level the word
  // counts as inside the sentence.
  const bool is_sentence_end = words_[0].wordDelimited == sentence_break;
  if (phone.syllPosInPhrase == place_first) phone.syllPosInPhrase = place_inside;
  if (phone.syllPosInPhrase == place_alone && is_last(0)) phone.syllPosInPhrase = place_last;
  if (phone.syllPosInSentence == place_first) phone.syllPosInSentence = place_inside;
  phone.wordPosInSentence = is_sentence_end ? place_last : place_inside;
  // The two cases must exclude each other: a first place that has just become an inner one must
  // not go on to become the last. An inner place at this point comes from an only word.
  if (phone.wordPosInPhrase == place_first) {
    phone.wordPosInPhrase = place_inside;
  } else if (phone.wordPosInPhrase == place_inside && is_sentence_end) {
    phone.wordPosInPhrase = place_last;
  }
}

int32_t TargetBuilder::boundary_tone(const SyntTarget& phone, size_t w) const {
  const SyntWord& word = words_[w];
  // Only the phones of a syllable that closes its phrase carry a tone, and only where a break
  // follows the word.
  if (!ends(phone.syllPosInPhrase) || word.wordDelimited == 0) return no_tone;
  if (word.wordDelimited == 1 || word.wordDelimited == 3 || word.wordDelimited == 4) return continuation_tone;
  // What gets here has a level other than 0, 1, 3 and 4. At the end of the sentence the question
  // flag decides, within it the rule set.
  if (is_last(w)) return word.sentenceType == 6 ? question_tone : final_tone;
  return voice_.rule_set == 2 ? final_tone : continuation_tone;
}

void TargetBuilder::set_phone_positions() {
  for (size_t w = 0; w < words_.size(); ++w) {
    SyntWord& word = words_[w];
    if (word.phoneCount == 0) continue;
    for (int32_t i = 0; i < word.phoneCount; ++i) word.targets[i].posInPhrase = place_inside;
    // In a word of one phone both references name the same value, and the tests below see what was
    // just written. Between two breaks, such a word within the sentence goes from 62 to 63 and
    // then to 64.
    int32_t& first = word.targets[0].posInPhrase;
    int32_t& last = word.targets[word.phoneCount - 1].posInPhrase;
    if (word.wordDelimited != 0) last = place_last;
    // The first word goes by the break before the sentence: a level below 3 continues the phrase
    // that came before. Behind a word without phones no phrase is started, whatever its break
    // level.
    const bool starts_phrase = w == 0 ? sentence_.precedingBreakLevel >= phrase_break
                                      : words_[w - 1].phoneCount > 0 && words_[w - 1].wordDelimited != 0;
    if (starts_phrase) first = first == place_last ? place_alone : place_first;
    if (is_last(w) && word.wordDelimited == sentence_break)
      last = last == place_first ? place_alone : place_last;
  }
}

void TargetBuilder::set_neighbours() {
  constexpr int32_t nothing = -1;
  // Three empty places at each end let the first and the last phone look three places away without
  // leaving the array.
  std::vector<int32_t> phones(3, nothing);
  for (const SyntWord& word : words_) {
    for (int32_t i = 0; i < word.phoneCount; ++i) phones.push_back(word.targets[i].keptPhone);
    if (word.phoneCount == 0) phones.push_back(empty_word);
  }
  phones.insert(phones.end(), 3, nothing);

  // The place in the padded list runs apart from the index in the targets: a word without phones
  // takes a place in the list, but has no target. Hence the extra step at the end of the loop.
  size_t place = 3;
  const std::vector<SyntTarget>& targets = sentence_.targets;
  for (SyntWord& word : words_) {
    for (SyntTarget* phone = word.targets; phone != word.targets + word.phoneCount; ++phone, ++place) {
      int32_t* const left[] = {&phone->leftPhone1, &phone->leftPhone2, &phone->leftPhone3};
      int32_t* const right[] = {&phone->rightPhone1, &phone->rightPhone2, &phone->rightPhone3};
      const size_t i = phone - targets.data();
      bool is_cut_left = false, is_cut_right = false;
      // Nothing is seen across the borders of the phrase.
      for (size_t k = 0; k < 3; ++k) {
        // Once a border is met, everything beyond it is hidden too. For the second phone of a
        // phrase, k = 0 finds no border, so leftPhone1 is seen; k = 1 finds the phrase's first
        // phone, so leftPhone2 and leftPhone3 are -1.
        is_cut_left = is_cut_left || (i >= k && begins(targets[i - k].posInPhrase));
        is_cut_right = is_cut_right || (i + k < targets.size() && ends(targets[i + k].posInPhrase));
        *left[k] = is_cut_left ? nothing : phones[place - 1 - k];
        *right[k] = is_cut_right ? nothing : phones[place + 1 + k];
      }
    }
    if (word.phoneCount == 0) ++place;
  }
}

// First lists the syllables of the whole sentence in one row, then lets each phone look two
// syllables to either side. The stress and length of a syllable come from the last of its phones.
void TargetBuilder::set_syllable_context() {
  struct Syllable {
    int32_t stress = 0;
    int32_t length = 0;
    int32_t phrase_mark = place_inside;
  };
  // As wide as the look to each side, so that own[-2] and own[2] exist for the outermost syllables
  // too.
  constexpr size_t margin = 2;  // empty syllables around the sentence
  std::vector<Syllable> syllables(margin);
  for (const SyntWord& word : words_) {
    const size_t start = syllables.size();
    // A word without phones keeps this blank syllable, with stress and length 0, and so separates
    // its neighbours by one place.
    syllables.emplace_back();
    for (int32_t i = 0; i < word.phoneCount; ++i) {
      const SyntTarget& phone = word.targets[i];
      // Adds an entry when a new syllable begins and changes nothing within one. The syllable
      // indexes of a word must not go down, or entries would be cut off.
      syllables.resize(start + phone.syllIndex + 1);
      Syllable& syllable = syllables.back();
      syllable.stress = phone.syllStress;
      syllable.length = phone.syllLength;
      // Inner phones don't overwrite the mark, so a syllable keeps the border that one of its
      // phones has.
      if (phone.posInPhrase != place_inside) syllable.phrase_mark = phone.posInPhrase;
    }
  }
  syllables.resize(syllables.size() + margin);

  size_t start = margin;
  for (SyntWord& word : words_) {
    size_t last = start;
    for (int32_t i = 0; i < word.phoneCount; ++i) {
      SyntTarget& phone = word.targets[i];
      last = start + phone.syllIndex;
      const Syllable* const own = &syllables[last];
      // A syllable before this one is hidden if it closes a phrase, one behind it if it opens a
      // phrase. The second syllable away is seen only if the first one is; hidden ones count as
      // stress 0 and length 0.
      const bool has_previous = own[-1].phrase_mark != place_last;
      const bool has_next = own[1].phrase_mark != place_first;
      const auto unless = [](bool visible, const Syllable& syllable) {
        return visible ? syllable : Syllable{};
      };
      const Syllable previous = unless(has_previous, own[-1]);
      const Syllable previous2 = unless(has_previous && own[-2].phrase_mark != place_last, own[-2]);
      const Syllable next = unless(has_next, own[1]);
      const Syllable next2 = unless(has_next && own[2].phrase_mark != place_first, own[2]);
      phone.prevSyllStress = previous.stress;
      phone.prevSyllLength = previous.length;
      phone.prev2SyllStress = previous2.stress;
      phone.prev2SyllLength = previous2.length;
      phone.nextSyllStress = next.stress;
      phone.nextSyllLength = next.length;
      phone.next2SyllStress = next2.stress;
      phone.next2SyllLength = next2.length;
    }
    // For a word without phones last is still start, so this steps over its blank syllable.
    start = last + 1;
  }
}

// The end of a phrase begins with its last stressed syllables.
void TargetBuilder::extend_phrase_ends() {
  // The first word is left out, so its positions stay as set_positions() gave them.
  for (size_t w = 1; w < words_.size(); ++w) {
    SyntWord& word = words_[w];
    if (word.wordDelimited == 0 || !(is_last(w) || ends_phrase(w))) continue;
    bool found_stress = false;
    for (int32_t i = word.phoneCount - 1; i >= 0; --i) {
      SyntTarget& phone = word.targets[i];
      // Such a phone is passed over: it is not marked and does not end the walk.
      if (phone.syllStress > 3) continue;
      const bool is_stressed = phone.syllStress >= 2;
      // Walking back from the end, the unstressed syllables are marked, then the stressed ones
      // before them, and the next unstressed one stops the walk. Syllables with stress 0, 2, 0
      // thus have the last two marked.
      if (found_stress && !is_stressed) break;
      found_stress = is_stressed;
      phone.syllPosInPhrase = place_last;
    }
  }
}

}  // namespace

// Changes the words as well as the targets: stress moves to the nucleus, and minor breaks may be
// cleared. Whoever needs the values as they were given has to read them before this call.
void compute_synt_targets(const SyntVoice& voice, SyntSentence& sentence) {
  TargetBuilder(voice, sentence).run();
}

}  // namespace vxtts
