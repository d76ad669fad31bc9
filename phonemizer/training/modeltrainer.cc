/*
 * Turns words with known pronunciations into a weighted transducer from letters to phoneme labels,
 * and measures how well such a model guesses. The Trainer constructor splits words into letters,
 * lets align_letters() share out the phonemes, and joins a letter and its labels into one token,
 * so that a word becomes a sequence of token numbers. Its write() counts runs of these tokens with
 * NGrams and lays the probabilities out as states and arcs, beside a small acceptor for stress and
 * a table of letters. The test trains on nineteen words of twenty and compares the guesses for the
 * rest.
 */
#include "phonemizer/training/modeltrainer.h"

#include <fst/fstlib.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <map>
#include <set>
#include <stdexcept>
#include <unordered_map>

#include "dictdb/databasebuilder.h"
#include "phonemizer/guesser.h"
#include "phonemizer/training/letteralignment.h"
#include "phonemizer/training/ngrams.h"
#include "util/stringutil.h"
#include "util/textencoding.h"

namespace vxtts {
namespace {

using Arc = fst::StdArc;
using Labels = std::vector<int32_t>;

// Numbers things from 0 up, in the order in which they are first seen.
template <typename Thing>
class Numbering {
 public:
  uint16_t operator()(const Thing& thing) {
    const auto [known, is_new] = numbers_.emplace(thing, static_cast<uint16_t>(things_.size()));
    if (is_new) {
      // Numbers 0 to 65535 are in use by then; the next one would wrap to 0 and stand for two
      // things.
      if (things_.size() > UINT16_MAX) throw std::runtime_error("too many different letters and phonemes");
      things_.push_back(&known->first);
    }
    return known->second;
  }
  size_t size() const { return things_.size(); }
  const Thing& operator[](size_t number) const { return *things_[number]; }

 private:
  std::map<Thing, uint16_t> numbers_;
  // Points at the keys of the map, whose nodes stay where they are as it grows.
  std::vector<const Thing*> things_;
};

// What the model is made of: a letter, and the labels that it writes.
struct Token {
  uint16_t letter;
  Labels labels;
  // Equal letters with different labels are different tokens, so a letter has one token for each
  // way it was seen to be spoken.
  bool operator<(const Token& other) const {
    return std::tie(letter, labels) < std::tie(other.letter, other.labels);
  }
};

constexpr int32_t main_stress = 3;

// Tokens start at 3, above the marks for the ends of a sequence. As none is 0, keys of different
// lengths differ, and model() can hold the states of all contexts in one map.
constexpr uint16_t first_token = NGrams::sequence_end + 1;

// A phoneme's labels, with those of the boundaries and the stress before it.
std::vector<Labels> labels_of_phonemes(const PhonemeList& phonemes) {
  std::vector<Labels> result;
  Labels labels;
  for (const PhonemeRecord& phoneme : phonemes) {
    if (phoneme.stress != 0) labels.push_back(phoneme.stress);
    labels.push_back(phoneme.id);
    // A boundary waits in `labels` for the next phoneme: boundary b and then phoneme p with stress
    // 3 give the single entry {b, 3, p}. Boundaries behind the last phoneme are dropped.
    if (is_boundary(phoneme.id)) continue;
    result.push_back(std::move(labels));
    labels.clear();
  }
  return result;
}

class Trainer {
 public:
  explicit Trainer(const std::vector<TrainingWord>& words) {
    std::vector<SpelledWord> spelled;
    std::vector<std::vector<Labels>> phonemes;
    Numbering<int32_t> ids;
    for (const TrainingWord& word : words) {
      SpelledWord letters;
      const std::string text = lowercase(word.word);
      for (const char *p = text.data(), *end = p + text.size(); p != end;) {
        const char* const start = p;
        if (utf8_decode(p, end) == no_char) throw std::runtime_error("a word that is not UTF-8");
        letters.letters.push_back(letters_(std::string(start, p)));
      }
      // The alignment sees ids without stress. Boundaries must be left out just as in
      // labels_of_phonemes(), because the counts that come back are used to step through its
      // entries.
      for (const PhonemeRecord& phoneme : word.phonemes)
        if (!is_boundary(phoneme.id)) letters.phonemes.push_back(ids(phoneme.id));
      spelled.push_back(std::move(letters));
      phonemes.push_back(labels_of_phonemes(word.phonemes));
    }

    const std::vector<std::vector<uint8_t>> alignments = align_letters(spelled);
    for (size_t i = 0; i < words.size(); ++i) {
      // The word teaches nothing, but its letters are numbered already and so still get into the
      // symbol table.
      if (alignments[i].empty()) continue;
      std::vector<uint16_t> sequence;
      auto phoneme = phonemes[i].begin();
      for (size_t letter = 0; letter < alignments[i].size(); ++letter) {
        Token token{spelled[i].letters[letter], {}};
        // Takes as many entries as the letter stands for. With the counts 1, 0, 1 for three
        // letters and two phonemes, the second letter becomes a token without labels. The counts
        // of a word must not add up to more than its phonemes.
        for (size_t count = alignments[i][letter]; count > 0; --count, ++phoneme)
          token.labels.insert(token.labels.end(), phoneme->begin(), phoneme->end());
        sequence.push_back(tokens_(token) + first_token);
      }
      sequences_.push_back(std::move(sequence));
    }
    if (sequences_.empty()) throw std::runtime_error("no words to learn from");
  }

  void write(const std::string& stem) {
    const NGrams ngrams(sequences_);
    write_fst<fst::ConstFst<Arc>>(model(ngrams), stem + ".fst");
    write_fst<fst::VectorFst<Arc>>(constraints(), stem + ".fsa");
    fst::SymbolTable letters;
    letters.AddSymbol("<eps>", 0);
    // OpenFst keeps label 0 for "no symbol", so letter n is n + 1 here and on the arcs of model().
    // The two must agree.
    for (size_t i = 0; i < letters_.size(); ++i) letters.AddSymbol(letters_[i], i + 1);
    if (!letters.WriteText(stem + ".fst_isyms"))
      throw std::runtime_error("can't write " + stem + ".fst_isyms");
  }

 private:
  const Token& token(uint16_t number) const { return tokens_[number - first_token]; }

  // A state for each context; an arc for each token that followed there, and one for the way to the next
  // shorter context.
  fst::VectorFst<Arc> model(const NGrams& ngrams) const {
    fst::VectorFst<Arc> model;
    std::unordered_map<NGrams::Key, int> states;
    for (size_t length = 0; length < NGrams::order; ++length)
      for (const NGrams::Context& context : ngrams.contexts(length))
        states.emplace(context.key, model.AddState());
    // Sequences begin behind this mark, so it is a context of length 1, and there is at least one
    // sequence.
    model.SetStart(states.at(NGrams::sequence_start));

    // A token with several labels writes all but the first on its way to the state, which all runs that end
    // alike share.
    std::vector<std::vector<int>> ways(model.NumStates());
    // Gives the state at which to enter so that the labels from the second on are written before
    // `state`. For {b, 3, p} the arc to the way writes b, then come arcs for 3 and p. The way can
    // be kept by state alone, since a context's last token fixes the labels. `ways` has places for
    // context states only, not for those added here.
    const auto way_to = [&](int state, const Labels& labels) {
      std::vector<int>& way = ways[state];
      if (way.empty()) {
        way.push_back(state);
        for (size_t i = labels.size(); i-- > 1;) {
          const int before = model.AddState();
          model.AddArc(before, Arc(0, labels[i], Arc::Weight::One(), way.back()));
          way.push_back(before);
        }
      }
      return way.back();
    };

    for (size_t length = 0; length < NGrams::order; ++length) {
      for (const NGrams::Context& context : ngrams.contexts(length)) {
        if (length > 0) {
          // Drops the oldest token and reads no letter. The arc is open for known tokens too, but
          // their own arc is cheaper, as its probability includes what this way would give.
          const int shorter = states.at(NGrams::last_tokens(context.key, length - 1));
          model.AddArc(states.at(context.key), Arc(0, 0, cost(context.backoff), shorter));
        }
      }
      for (const NGrams::Entry& entry : ngrams.entries(length)) {
        const int state = states.at(NGrams::context_of(entry.key));
        const uint16_t last = NGrams::last_token(entry.key);
        // The end mark is no letter: its probability becomes the cost of stopping in this state.
        if (last == NGrams::sequence_end) {
          model.SetFinal(state, cost(entry.probability));
          continue;
        }
        const Token& next = token(last);
        // The next context is the whole run, cut to its last three tokens: a b c d leads to the
        // state of b c d, and a lone a to the state of a. That state exists, because something
        // followed the token, if only the end mark.
        const size_t known = std::min(length + 1, NGrams::order - 1);
        const int target = way_to(states.at(NGrams::last_tokens(entry.key, known)), next.labels);
        model.AddArc(state, Arc(next.letter + 1, next.labels.empty() ? 0 : next.labels[0],
                                cost(entry.probability), target));
      }
    }
    // The empty word has the empty pronunciation.
    if (model.Final(model.Start()) == Arc::Weight::Zero()) model.SetFinal(model.Start(), Arc::Weight::One());
    // Composition in OpenFst finds matching arcs by their order, so the letters must be sorted.
    fst::ArcSort(&model, fst::ILabelCompare<Arc>());
    return model;
  }

  // Costs add up along a path where probabilities multiply: 1 costs 0, and 0.5 about 0.69. The
  // lower bound catches rounding that would make a cost slightly negative.
  static Arc::Weight cost(double probability) {
    return Arc::Weight(std::max(0.0F, static_cast<float>(-std::log(probability))));
  }

  // Accepts every label that the model writes. What no run of letters can tell is how a word's stress fits
  // together: a word without main stress, or with several, costs as much as it is rare.
  fst::VectorFst<Arc> constraints() const {
    std::set<int32_t> labels;
    for (size_t i = 0; i < tokens_.size(); ++i)
      labels.insert(tokens_[i].labels.begin(), tokens_[i].labels.end());
    // Both counts start at 1, so that a case that was not seen is dear but not impossible. With 99
    // sequences that all have one main stress, a word without any costs -log(1/100), about 4.6.
    double without = 1, repeated = 1;
    for (const std::vector<uint16_t>& sequence : sequences_) {
      size_t stresses = 0;
      for (const uint16_t number : sequence) {
        const Labels& written = token(number).labels;
        stresses += std::count(written.begin(), written.end(), main_stress);
      }
      if (stresses == 0) ++without;
      if (stresses > 1) ++repeated;
    }
    fst::VectorFst<Arc> acceptor;
    const int unstressed = acceptor.AddState(), stressed = acceptor.AddState();
    acceptor.SetStart(unstressed);
    acceptor.SetFinal(unstressed, cost(without / (sequences_.size() + 1)));
    acceptor.SetFinal(stressed, Arc::Weight::One());
    for (const int32_t label : labels) {
      const bool is_main = label == main_stress;
      acceptor.AddArc(unstressed, Arc(label, label, Arc::Weight::One(), is_main ? stressed : unstressed));
      // The price is due for each main stress after the first, so a word with three pays twice.
      acceptor.AddArc(
          stressed, Arc(label, label, is_main ? cost(repeated / (sequences_.size() + 1)) : Arc::Weight::One(),
                        stressed));
    }
    return acceptor;
  }

  template <typename Kind>
  static void write_fst(const fst::VectorFst<Arc>& content, const std::string& path) {
    std::ofstream file(path, std::ios::binary);
    fst::FstWriteOptions options(path);
    options.align = true;  // to be mapped
    // Flushes here because the destructor would hide a failure to write the last bytes.
    if (!file || !Kind(content).Write(file, options) || !file.flush())
      throw std::runtime_error("can't write " + path);
  }

  Numbering<std::string> letters_;
  Numbering<Token> tokens_;
  std::vector<std::vector<uint16_t>> sequences_;
};

// Boundaries and stress are left out, so a misplaced stress is no error in the test.
std::vector<int32_t> spoken_ids(const PhonemeList& phonemes) {
  std::vector<int32_t> ids;
  for (const PhonemeRecord& phoneme : phonemes)
    if (!is_boundary(phoneme.id)) ids.push_back(phoneme.id);
  return ids;
}

// The least number of phonemes to insert, leave out or replace.
size_t distance(const std::vector<int32_t>& a, const std::vector<int32_t>& b) {
  // One row of the table is enough: row[j] is the distance from the part of `a` read so far to the
  // first j of `b`, and `diagonal` keeps the value of the row before that was just overwritten.
  // For {1, 2, 3} and {1, 3} the row goes from 0 1 2 to 1 0 1, 2 1 1 and 3 2 1, which gives 1.
  std::vector<size_t> row(b.size() + 1);
  for (size_t j = 0; j <= b.size(); ++j) row[j] = j;
  for (size_t i = 0; i < a.size(); ++i) {
    size_t diagonal = row[0]++;
    for (size_t j = 0; j < b.size(); ++j) {
      const size_t replaced = diagonal + (a[i] != b[j]);
      diagonal = row[j + 1];
      row[j + 1] = std::min({replaced, diagonal + 1, row[j] + 1});
    }
  }
  return row[b.size()];
}

}  // namespace

void train_pronunciation_model(const std::vector<TrainingWord>& words, const std::string& stem) {
  Trainer(words).write(stem);
}

double test_pronunciation_model(const std::vector<TrainingWord>& words) {
  std::vector<TrainingWord> known, unknown;
  // Fewer than twenty words leave nothing to test, and the result is 0.
  for (size_t i = 0; i < words.size(); ++i) (i % 20 == 19 ? unknown : known).push_back(words[i]);

  struct Folder {
    std::filesystem::path path;
    ~Folder() {
      std::error_code ignored;
      std::filesystem::remove_all(path, ignored);
    }
  };
  std::string name = (std::filesystem::temp_directory_path() / "vxtts-model-XXXXXX").string();
  if (!mkdtemp(name.data())) throw std::runtime_error("no temporary folder");
  // Stands before the training, so that the folder goes even if that throws, and before
  // `database`, which is then closed first.
  const Folder folder{name};
  train_pronunciation_model(known, name + "/test");
  DatabaseBuilder().write(name + "/test.db");
  // The database looks for its model under its own path with .fst in place of .db, hence the
  // common stem "test".
  const ttsdictdb database("test", name + "/test.db");

  size_t phonemes = 0, errors = 0;
  for (const TrainingWord& word : unknown) {
    const std::vector<int32_t> right = spoken_ids(word.phonemes);
    phonemes += right.size();
    errors += distance(spoken_ids(guess_pronunciation_fst(database, word.word)), right);
  }
  // With 200 phonemes and 10 errors this is 0.95. Phonemes too many count as errors as well, so a
  // very poor model can fall below 0.
  return phonemes == 0 ? 0 : 1 - static_cast<double>(errors) / phonemes;
}

}  // namespace vxtts
