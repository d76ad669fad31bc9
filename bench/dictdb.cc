// Look-ups in a database of 100,000 words.
#include <benchmark/benchmark.h>

#include <string>
#include <vector>

#include "dictdb/databasebuilder.h"
#include "dictdb/dbdict.h"
#include "tests/testing/testdatabase.h"

namespace vxtts {
namespace {

constexpr size_t word_count = 100'000;

// Words of 4 to 13 letters in no order.
std::vector<std::string> make_words() {
  std::vector<std::string> words;
  uint64_t random = 1;
  while (words.size() < word_count) {
    // The seed is fixed and unsigned overflow wraps, so every run gets the same words.
    random = random * 6364136223846793005 + 1442695040888963407;
    std::string word;
    for (uint64_t bits = random >> 8, length = 4 + random / 7 % 10; word.size() < length; bits /= 26)
      word += static_cast<char>('a' + bits % 26);
    words.push_back(word);
  }
  return words;
}

// The order of the members matters: the source is made from `words`, the file needs the database's
// path, and `dict` points to the file.
struct Words {
  std::vector<std::string> words = make_words();
  TestDatabase database{[this] {
    std::string source = "@@ words | keys-ci\n";
    for (const std::string& word : words) source += word + "\tvalue of " + word + "\n";
    source += "@@ abrCS | value-index\n";
    // The value of word 0 is word 500, that of word 1 is word 501, and so on.
    for (size_t i = 0; i < 500; ++i) source += words[i] + "\t" + words[i + 500] + "\n";
    return source;
  }()};
  DBDictFile file{database.path()};
  DBDict dict{&file, "words"};
};

// Built at the first call and shared; the benchmarks call it before their loops, so the building
// isn't timed.
Words& data() {
  static Words words;
  return words;
}

void lookup(benchmark::State& state) {
  const Words& w = data();
  size_t i = 0;
  for (auto _ : state) {
    benchmark::DoNotOptimize(w.dict.lookup_str(w.words[i]));
    if (++i == word_count) i = 0;
  }
}
BENCHMARK(lookup);

// The words consist of the letters a to z, so with a hyphen added none of them is a key. The
// strings are made before the loop to keep that out of the time.
void contains_absent(benchmark::State& state) {
  const Words& w = data();
  std::vector<std::string> absent;
  for (size_t i = 0; i < word_count; ++i) absent.push_back(w.words[i] + "-");
  size_t i = 0;
  for (auto _ : state) {
    benchmark::DoNotOptimize(w.dict.contains(absent[i]));
    if (++i == word_count) i = 0;
  }
}
BENCHMARK(contains_absent);

void open_dictionary(benchmark::State& state) {
  Words& w = data();
  for (auto _ : state) benchmark::DoNotOptimize(DBDict(&w.file, "abrCS"));
}
BENCHMARK(open_dictionary);

void join(benchmark::State& state) {
  Words& w = data();
  const DBDict dict(&w.file, "abrCS");
  for (auto _ : state) benchmark::DoNotOptimize(dict.join());
}
BENCHMARK(join);

// The database is also destroyed within the iteration, so its removal counts too.
void build(benchmark::State& state) {
  const std::string source = "@@ words\nkey\tvalue\n";
  for (auto _ : state) TestDatabase database(source);
}
BENCHMARK(build);

}  // namespace
}  // namespace vxtts
