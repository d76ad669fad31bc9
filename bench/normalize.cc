// What a text costs on its way through the normalisation pass: the counter is the time for 100 characters.
#include <benchmark/benchmark.h>

#include <string>

#include "normalizer/normalizer_general.h"

namespace vxtts {
namespace {

constexpr char plain[] =
    "The weather was fine, so the two of them walked along the river to the old mill and back again.";
constexpr char numbers[] =
    "On 3 May 2021 Dr. Smith paid $5.50 for 3 km of rope at 10:30, which is 20% of 1,200 kg.";

Speechtext with_attributes(const std::string& text) {
  SpeechtextTextAttrs attrs;
  Speechtext result;
  result.append_source_text(attrs, 0, text);
  return result;
}

void normalize(benchmark::State& state, const std::string& text) {
  const auto normalizer = create_normalizer("en_us", VXTTS_DATA_DIR);
  const Speechtext input = with_attributes(text);
  normalizer->normalize(input);
  for (auto _ : state) benchmark::DoNotOptimize(normalizer->normalize(input));
  state.counters["per_100_characters"] =
      benchmark::Counter(static_cast<double>(text.size()) / 100,
                         benchmark::Counter::kIsIterationInvariantRate | benchmark::Counter::kInvert);
}

std::string repeated(std::string_view sentence, size_t size) {
  std::string text;
  while (text.size() < size) text.append(sentence).append(" ");
  return text;
}

BENCHMARK_CAPTURE(normalize, plain, plain);
BENCHMARK_CAPTURE(normalize, numbers, numbers);
BENCHMARK_CAPTURE(normalize, long_text, repeated(numbers, 60000));
BENCHMARK_CAPTURE(normalize, long_text_without_punctuation, repeated("some words and more", 60000));
BENCHMARK_CAPTURE(normalize, long_text_of_punctuation, repeated("- - x: Y, a' 'b 1. (so", 60000));

// The first sentence of a language, with the patterns compiled already by another instance.
void create(benchmark::State& state) {
  for (auto _ : state) create_normalizer("en_us", VXTTS_DATA_DIR)->normalize(with_attributes(numbers));
}
BENCHMARK(create);

}  // namespace
}  // namespace vxtts
