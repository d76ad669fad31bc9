#include "phonemizer/guesser.h"

#include <fst/fstlib.h>

#include <cerrno>
#include <cstdio>
#include <fstream>
#include <memory>
#include <mutex>
#include <stdexcept>
#include <unordered_map>
#include <vector>

#include "dictdb/loader.h"
#include "phonemizer/modelfile.h"
#include "util/platform.h"
#include "util/stringutil.h"
#include "util/textencoding.h"

namespace vxtts {
namespace {

using Arc = fst::StdArc;
using Transducer = fst::Fst<Arc>;

// The kinds of model files. The library's own list of them is out of sight when symbols are hidden.
const fst::FstRegisterer<fst::VectorFst<Arc>> vector_files;
const fst::FstRegisterer<fst::ConstFst<Arc>> const_files;

// Paths that cost this much more than the best are dropped before the constraints are applied.
constexpr float prune_threshold = 3.0F;

constexpr size_t longest_replacement_key = 6;

// A search takes memory for every letter. Longer words are guessed piece by piece.
constexpr size_t longest_search = 100;

constexpr size_t cached_guesses = 10000;

// A search would go round for ever where it gains by arcs that read no letter. In the constraints, which read
// phonemes, these are all arcs.
bool has_endless_gain(const Transducer& model, bool reads_letters) {
  std::vector<int> component;
  uint64_t properties = 0;
  fst::SccVisitor<Arc> components(&component, nullptr, nullptr, &properties);
  if (reads_letters) {
    fst::DfsVisit(model, &components, fst::InputEpsilonArcFilter<Arc>());
  } else {
    fst::DfsVisit(model, &components);
  }
  for (fst::StateIterator<Transducer> state(model); !state.Done(); state.Next())
    for (fst::ArcIterator<Transducer> arc(model, state.Value()); !arc.Done(); arc.Next())
      if (arc.Value().weight.Value() < 0 && (arc.Value().ilabel == 0 || !reads_letters) &&
          component[state.Value()] == component[arc.Value().nextstate])
        return true;
  return false;
}

// Null when the file can't be read or is damaged.
std::unique_ptr<Transducer> read_fst_file(const std::string& path, bool reads_letters) {
  // This takes the place of fst::Verify, which would need longer for its proof of the stored properties than
  // everything else. They are not used here.
  const std::optional<ModelFileFacts> facts = check_model_file(path);
  if (!facts) return nullptr;
  std::ifstream file(path, std::ios::binary);
  fst::FstHeader header;
  if (!header.Read(file, path)) return nullptr;
  header.SetProperties(fst::kExpanded | (facts->is_sorted ? fst::kILabelSorted : fst::kNotILabelSorted));
  fst::FstReadOptions options(path, &header);
  options.mode = fst::FstReadOptions::MAP;
  std::unique_ptr<Transducer> model(Transducer::Read(file, options));
  if (model && facts->has_gains && has_endless_gain(*model, reads_letters)) return nullptr;
  return model;
}

}  // namespace

class PronunciationModel {
 public:
  bool load(const std::string& given_path) {
    // The library opens the files itself, and knows "/" only.
    const std::string path = canonical_path(given_path).value_or("");
    const std::string stem = path.substr(0, path.rfind('.'));
    model_ = read_fst_file(path, true);
    if (model_) constraints_ = read_fst_file(stem + ".fsa", false);
    if (!constraints_) return false;
    if (const fst::SymbolTable* own = model_->InputSymbols()) {
      letters_.reset(own->Copy());
    } else {
      letters_.reset(fst::SymbolTable::ReadText(stem + ".fst_isyms"));
    }
    return letters_ != nullptr;
  }

  // kNoLabel for a character that the model can't read.
  Arc::Label letter(std::string_view character) const {
    const int64_t label = letters_->Find(std::string(character));
    return label > 0 && label <= INT32_MAX ? static_cast<Arc::Label>(label) : fst::kNoLabel;
  }

  // The phoneme ids for a text of the model's letters.
  std::vector<int32_t> guess(const std::string& text, const std::vector<Arc::Label>& letters, bool trace) {
    const std::lock_guard lock(mutex_);
    if (const auto known = guesses_.find(text); known != guesses_.end()) return known->second;
    std::vector<int32_t> ids;
    auto piece = letters.begin();
    do {
      const auto end = piece + std::min<size_t>(longest_search, letters.end() - piece);
      search({piece, end}, text, trace, ids);
      piece = end;
    } while (piece != letters.end());
    if (guesses_.size() >= cached_guesses) guesses_.clear();
    return guesses_.emplace(text, std::move(ids)).first->second;
  }

 private:
  using Lattice = fst::VectorFst<Arc>;

  void search(const std::vector<Arc::Label>& letters, const std::string& text, bool trace,
              std::vector<int32_t>& ids) const {
    Lattice word;
    word.SetStart(word.AddState());
    for (const Arc::Label letter : letters) {
      const auto next = word.AddState();
      word.AddArc(next - 1, Arc(letter, letter, Arc::Weight::One(), next));
    }
    word.SetFinal(word.NumStates() - 1, Arc::Weight::One());

    Lattice lattice = lattice_of(word);
    fst::Prune(&lattice, Arc::Weight(prune_threshold));
    Lattice allowed = constrain(lattice);
    if (allowed.NumStates() == 0) {
      if (trace) std::fprintf(stderr, "Pruning + constraints create empty output for \"%s\"\n", text.c_str());
      lattice = lattice_of(word);
      allowed = constrain(lattice);
    }
    if (allowed.NumStates() == 0) {
      if (trace) std::fprintf(stderr, "Constraints create empty output for \"%s\"\n", text.c_str());
      allowed = lattice;
    }
    append_best_path(allowed, ids);
  }

  // All that the model makes of the word.
  Lattice lattice_of(const Lattice& word) const {
    Lattice lattice;
    fst::Compose(word, *model_, &lattice);
    return lattice;
  }

  Lattice constrain(Lattice& lattice) const {
    Lattice allowed;
    fst::ArcSort(&lattice, fst::OLabelCompare<Arc>());
    fst::Compose(lattice, *constraints_, &allowed);
    return allowed;
  }

  static void append_best_path(const Lattice& lattice, std::vector<int32_t>& ids) {
    Lattice best;
    fst::ShortestPath(lattice, &best, 1, false, false, Arc::Weight::Zero(), fst::kNoStateId, fst::kDelta);
    for (auto state = best.Start(); state != fst::kNoStateId && best.NumArcs(state) != 0;) {
      const Arc arc = fst::ArcIterator<Lattice>(best, state).Value();
      if (arc.olabel != 0) ids.push_back(arc.olabel);
      state = arc.nextstate;
    }
  }

  std::unique_ptr<Transducer> model_;        // from letters to phoneme ids
  std::unique_ptr<Transducer> constraints_;  // accepts what can be pronounced
  std::unique_ptr<fst::SymbolTable> letters_;
  std::mutex mutex_;
  std::unordered_map<std::string, std::vector<int32_t>> guesses_;
};

namespace {

class PronunciationModelLoader : public VXLoader<PronunciationModel> {
 public:
  static PronunciationModelLoader& instance() {
    static PronunciationModelLoader loader;
    return loader;
  }

 protected:
  bool load(PronunciationModel& model, const std::string& path, unsigned) override {
    // Or the library ends the process when it meets an error.
    FLAGS_fst_error_fatal = false;
    try {
      if (model.load(path)) return true;
    } catch (const std::exception&) {
      // A damaged file: a size that no memory holds, or that reaches beyond the end.
    }
    errno = EINVAL;
    return false;
  }
};

// Collects the letters that the model reads for a word.
class WordReader {
 public:
  explicit WordReader(const PronunciationModel& model) : model_(model) {}

  void read(std::string_view word, const OpenDicts& dicts) {
    const DBDict* const replacements[] = {&dicts.find("xenographs"), &dicts.find("commonXenographs")};
    const char* p = word.data();
    const char* const end = p + word.size();
    while (p != end) {
      const char* next = p;
      const char16_t c = utf8_decode(next, end);
      if (c == 0 || c == no_char) return;
      if (!append({p, static_cast<size_t>(next - p)})) {
        for (const DBDict* dict : replacements)
          if (const char* behind = replace(p, end, *dict)) {
            next = behind;
            break;
          }
      }
      p = next;
    }
  }

  std::string text;
  std::vector<Arc::Label> letters;

 private:
  bool append(std::string_view character) {
    const Arc::Label letter = model_.letter(character);
    if (letter == fst::kNoLabel) return false;
    text += character;
    letters.push_back(letter);
    return true;
  }

  // Reads the longest key that the text begins with, and answers where it ends.
  const char* replace(const char* p, const char* end, const DBDict& dict) {
    if (dict.is_null()) return nullptr;
    const char* ends[longest_replacement_key];
    size_t count = 0;
    for (const char* next = p; next != end && count < longest_replacement_key; ends[count++] = next) {
      const char16_t c = utf8_decode(next, end);
      if (c == 0 || c == no_char) break;
    }
    while (count > 0) {
      const char* const key_end = ends[--count];
      const std::optional<std::string> value = dict.lookup_blob({p, static_cast<size_t>(key_end - p)});
      if (!value) continue;
      const char* const value_end = value->data() + value->size();
      for (const char *c = value->data(), *next = c; c != value_end; c = next) {
        if (utf8_decode(next, value_end) == no_char) break;
        append({c, static_cast<size_t>(next - c)});
      }
      return key_end;
    }
    return nullptr;
  }

  const PronunciationModel& model_;
};

}  // namespace

bool ttsdictdb::load_fst() const {
  const std::lock_guard lock(model_mutex_);
  if (!model_) model_ = PronunciationModelLoader::instance().acquire(model_path_, 0);
  return model_ != nullptr;
}

PhonemeList guess_pronunciation_fst(const ttsdictdb& database, std::string_view word, bool trace) {
  if (!database.load_fst()) throw std::runtime_error("Cannot load FST for " + database.locale());
  PronunciationModel& model = *database.model();
  WordReader reader(model);
  reader.read(lowercase(word), database.dicts());
  PhonemeList phonemes = labels_to_phonemes(model.guess(reader.text, reader.letters, trace));
  const auto same_id = [](const PhonemeRecord& a, const PhonemeRecord& b) { return a.id == b.id; };
  phonemes.erase(std::unique(phonemes.begin(), phonemes.end(), same_id), phonemes.end());
  return phonemes;
}

}  // namespace vxtts
