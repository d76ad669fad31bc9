// How fast prepared sentences become samples, with the computed voice: `realtime` is the factor by which the
// synthesiser is faster than speech. The first sentences of the text decode its recordings.
#include <benchmark/benchmark.h>
#include <malloc.h>
#include <sys/resource.h>

#include <chrono>
#include <fstream>
#include <random>

#include "audio/audioqueue.h"
#include "synt/syntsentence.h"
#include "synt/syntvoice.h"
#include "synt/syntworker.h"
#include "tests/testing/testdatabase.h"
#include "tools/voicebuilder/voicebuilder.h"

namespace vxtts {
namespace {

using Word = std::vector<int32_t>;

// Words of one to three syllables, some of which come up all the time.
class Text {
 public:
  // Phones of any kind but vowel count as consonants. A syllable is a consonant, a vowel and, half
  // of the time, another consonant, so words have 2 to 9 phones.
  Text() {
    std::vector<int32_t> vowels, consonants;
    for (const GeneratedPhone& phone : english_phones())
      (phone.kind == PhoneKind::vowel ? vowels : consonants).push_back(phone.id);
    const auto one_of = [&](const std::vector<int32_t>& phones) { return phones[random_() % phones.size()]; };
    for (int i = 0; i < 1000; ++i) {
      Word word;
      for (unsigned syllables = 1 + random_() % 3; syllables > 0; --syllables) {
        word.push_back(one_of(consonants));
        word.push_back(one_of(vowels));
        if (random_() % 2) word.push_back(one_of(consonants));
      }
      vocabulary_.push_back(word);
    }
  }

  // Fills the words that are there and doesn't change their number, so the sentence must have its
  // size already.
  void fill_sentence(SyntSentence& sentence) {
    sentence.precedingBreakLevel = 5;
    for (size_t i = 0; i < sentence.w.size(); ++i) {
      const double rank = std::uniform_real_distribution(0.0, 1.0)(random_);
      // The cube favours the start of the vocabulary: a rank of 0.5 gives word 125 of 1000, so
      // half of the draws come from the first 125. The rank stays below 1, which keeps the index
      // in range.
      const Word& phones = vocabulary_[static_cast<size_t>(rank * rank * rank * vocabulary_.size())];
      initWord(sentence, static_cast<int32_t>(i), static_cast<int32_t>(phones.size()));
      sentence.w[i].phone = phones;
      sentence.w[i].stress[1] = 1;
      if (i + 1 == sentence.w.size()) sentence.w[i].wordDelimited = 5;
    }
  }

 private:
  // Has the default seed, so the same text comes up in each run.
  std::minstd_rand random_;
  std::vector<Word> vocabulary_;
};

// Builds the voice at the first call; later ones share the folder, which lasts until the program
// ends.
const std::string& voice_folder() {
  static const TemporaryFolder folder;
  static const bool built = [] {
    build_voice(folder.path(), "voice");
    // What that took is not to count as the synthesiser's peak.
    malloc_trim(0);
    // On Linux, writing 5 here resets the peak of the resident memory to its present size, so the
    // freed heap has to be given back before.
    std::ofstream("/proc/self/clear_refs") << 5;
    return true;
  }();
  benchmark::DoNotOptimize(built);
  return folder.path();
}

void BM_Synthesis(benchmark::State& state) {
  SyntVoice voice(voice_folder());
  if (voice.load("voice") != 0) throw std::runtime_error("The voice can't be loaded");
  voice.set_responsiveness(static_cast<int32_t>(state.range(0)));
  SyntWorker worker(voice);
  worker.start();
  Text text;
  uint64_t samples = 0;
  double first = 0;
  for (auto _ : state) {
    AudioQueue queue;
    worker.set_sentence(queue, 9);
    text.fill_sentence(worker.sentence());
    const auto start = std::chrono::steady_clock::now();
    worker.start_synthesis();
    uint64_t position = 0;
    int32_t status = 0;
    bool any = false;
    // The inner loop takes all blocks that are ready, the outer one waits for more until the queue
    // has ended.
    while (queue.wait(position, status, false)) {
      while (const auto block = queue.pop()) {
        // Adds up the time from the start of a sentence to its first block.
        if (!any) first += std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
        any = true;
        samples += block->size();
      }
    }
    // The queue belongs to this iteration, so the worker must be done with it before it is
    // destroyed.
    worker.wait_for_state(WorkerState::ready);
  }
  rusage usage{};
  getrusage(RUSAGE_SELF, &usage);
  const double seconds = static_cast<double>(samples) / voice.sample_rate();
  // A rate is divided by the elapsed time: 30 seconds of speech made in 2 seconds give 15.
  state.counters["realtime"] = benchmark::Counter(seconds, benchmark::Counter::kIsRate);
  state.counters["first_ms"] = 1000 * first / static_cast<double>(state.iterations());
  state.counters["sentence_s"] = seconds / static_cast<double>(state.iterations());
  // Linux gives the peak in units of 1024 bytes.
  state.counters["peak_MB"] = static_cast<double>(usage.ru_maxrss) / 1024;
}
// Measured by the clock, as the worker synthesises in its own thread while this one mostly waits;
// its processor time would make `realtime` far too high.
BENCHMARK(BM_Synthesis)
    ->ArgName("responsiveness")
    ->Arg(0)
    ->Arg(100)
    ->UseRealTime()
    ->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace vxtts
