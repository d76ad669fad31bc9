// What the readings of a sentence cost, after its normalisation.
#include <benchmark/benchmark.h>

#include <string>

#include "disambiguator/disambiguator_general.h"
#include "normalizer/normalizer_general.h"

namespace vxtts {
namespace {

constexpr char plain[] =
    "The weather was fine, so the two of them walked along the river to the old mill and back again before "
    "the sun went down behind it.";
// Many of these words have more than one reading, such as "project", "lead" and "close" as noun,
// verb or adjective.
constexpr char homographs[] =
    "They use the old records to project an increase in the price of lead, and I read that the FBI will "
    "close "
    "the subject this minute.";

// The normaliser runs once, before the loop, so that its cost stays out of the result.
void disambiguate(benchmark::State& state, const std::string& text) {
  const auto disambiguator = create_disambiguator("en_us", VXTTS_DATA_DIR);
  SpeechtextTextAttrs attrs;
  Speechtext source;
  source.append_source_text(attrs, 0, text);
  const Speechtext input = create_normalizer("en_us", VXTTS_DATA_DIR)->normalize(source);
  // An untimed run, so that work done only at the first use doesn't count.
  disambiguator->disambiguate(input);
  for (auto _ : state) benchmark::DoNotOptimize(disambiguator->disambiguate(input));
}
BENCHMARK_CAPTURE(disambiguate, plain, plain);
BENCHMARK_CAPTURE(disambiguate, homographs, homographs);

}  // namespace
}  // namespace vxtts
