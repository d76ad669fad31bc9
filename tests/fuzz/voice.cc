// Speaks with damaged voices. An input is a sentence, a line end, and the voice's unit records; what is
// behind the last whole record becomes an entry of its tables.
#include <algorithm>
#include <cstdlib>
#include <cstring>
#include <fstream>
#include <iterator>
#include <stdexcept>
#include <string>
#include <thread>

#include "audio/audioqueue.h"
#include "dictdb/dbdict.h"
#include "synt/synthesizesentence.h"
#include "synt/syntruncontext.h"
#include "synt/syntsentence.h"
#include "synt/syntvoice.h"
#include "tests/testing/minivoice.h"

using namespace vxtts;

extern "C" size_t LLVMFuzzerMutate(uint8_t* data, size_t size, size_t max_size);

namespace {

// Eight entries, so that the three low bits of a character can choose one.
constexpr int32_t phones[] = {237, 210, 241, 216, 143, 144, 149, 157};

// One voice on disk for the whole process; each input overwrites its unit records and, if needed,
// its tables.
const MiniVoice& files() {
  static const MiniVoice files;
  return files;
}

std::string path(const char* extension) {
  return files().folder() + "/" + files().name() + extension;
}

std::string make_sample() {
  std::ifstream file(path(".udb"), std::ios::binary);
  return "abcd|bdc-ad.\n" + std::string(std::istreambuf_iterator<char>(file), {});
}

void write_tables(std::string_view numbers) {
  static std::string written = "none yet";
  if (numbers == written) return;  // it takes longer than speaking
  written = numbers;
  DBDictFile file(path(".fon"), VXDBMode::create);
  file.create_dict("fon", 0);
  DBDict dict(&file, "fon");
  const auto store = [&](const IntegerList& key, const IntegerList& values) {
    dict.store(encode_integer_list(key), encode_integer_list(values));
  };
  IntegerList all;
  // Each phone and stress gets the units -1 to 100, however many records the file holds, so some
  // numbers may lie outside it.
  for (int32_t unit = -1; unit <= 100; ++unit) all.push_back(unit);
  for (const int32_t phone : phones) {
    for (int32_t stress = 0; stress < 4; ++stress) store({4711, phone, stress, 2, 0}, all);
  }
  store({1001}, {210, 216, 143, 157});
  store({1002}, {149, 144});
  IntegerList entry;
  // Cubing spreads the bytes over a wide range: 5 becomes 125 and 127 becomes 2048383, which still
  // fits an int32_t.
  for (const char number : numbers) entry.push_back(number * number * number);
  store({4722}, {1});
  store({4722, 0}, entry);
  dict.store(encode_integer_list({4713, 210}), numbers);  // most likely no list at all
}

// A "|" or "." ends a word and "-" is a syllable boundary. The bits of other characters choose
// phone, stress and spelling: "b" is 98, so it takes phones[2] = 241, stress 3 and no spelling
// out.
void fill(SyntSentence& sentence, std::string_view text) {
  sentence.precedingBreakLevel = 5;
  for (SyntWord& word : sentence.w) {
    const size_t length = std::min(text.find_first_of("|."), text.size());
    initWord(sentence, static_cast<int32_t>(&word - sentence.w.data()), static_cast<int32_t>(length));
    for (size_t i = 0; i < length; ++i) {
      word.phone[i] = text[i] == '-' ? syllable_boundary : phones[text[i] & 7];
      word.stress[i] = text[i] >> 5 & 3;
      word.spellOut[i] = text[i] >> 4 & 1;
    }
    word.prosodyFlag = static_cast<ProsodyFlag>(71 + length % 3);
    word.wordDelimited = length < text.size() && text[length] == '.' ? 5 : 0;
    // Drops the word and its separator; once the text is used up, further words have length 0.
    text.remove_prefix(std::min(length + 1, text.size()));
  }
}

void speak(std::string_view text, int32_t rule_set) {
  SyntVoice voice(files().folder());
  if (voice.load(files().name()) != 0) return;
  voice.rule_set = rule_set;
  // Odd rule sets get 100, even ones 0.
  voice.set_responsiveness(rule_set % 2 * 100);
  SyntSentence sentence(static_cast<int32_t>(std::count(text.begin(), text.end(), '|') + 1));
  fill(sentence, text);
  AudioQueue queue;
  // Takes the audio away while the synthesis below produces it, and ends when wait() returns
  // false.
  std::thread consumer([&] {
    uint64_t position = 0;
    int32_t status = 0;
    while (queue.wait(position, status, false)) queue.pop();
  });
  try {
    // Lives inside the try, so it is destroyed before the join, whether the synthesis ends
    // normally or throws.
    SyntRunContext run(voice, sentence, queue);
    synthesize_sentence(run);
  } catch (const std::exception&) {
  }
  consumer.join();
}

}  // namespace

// Records that no phone can use are no test, so mutations begin with a sound voice.
extern "C" size_t LLVMFuzzerCustomMutator(uint8_t* data, size_t size, size_t max_size, unsigned) {
  static const std::string sample = make_sample();
  // Replaces inputs under 100 bytes, provided that the sample fits the buffer.
  if (size < 100 && sample.size() <= max_size) {
    std::memcpy(data, sample.data(), sample.size());
    size = sample.size();
  }
  return LLVMFuzzerMutate(data, size, max_size);
}

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  const std::string_view input(reinterpret_cast<const char*>(data), size);
  // At most 60 bytes are spoken. If there is no earlier line end, the byte behind them is skipped
  // in its place.
  const std::string_view text = input.substr(0, std::min<size_t>(input.find('\n'), 60));
  if (text.empty() || text.size() + 1 >= size) return 0;
  const std::string_view records = input.substr(text.size() + 1);
  // Rounds down to whole records. If a unit took 20 bytes, 50 bytes would give 40 here and leave
  // 10 for the tables.
  const size_t whole = records.size() / sizeof(SyntUnit) * sizeof(SyntUnit);
  // The first character also picks the rule set: "a" is 97 and gives 17.
  const int32_t rule_set = text[0] % 20;
  try {
    // The stream closes with this statement, so speak() loads the complete file.
    std::ofstream(path(".udb"), std::ios::binary).write(records.data(), whole);
    write_tables(records.substr(whole));
    speak(text, rule_set);
  } catch (const std::exception&) {
  }
  return 0;
}
