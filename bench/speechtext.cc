// What language rules do to a sentence with 25 attributes.
#include <benchmark/benchmark.h>

#include "util/regexp.h"
#include "util/speechtext_edit.h"

namespace vxtts {
namespace {

Speechtext sentence() {
  Speechtext text;
  SpeechtextTextAttrs scope;
  scope.language = "en_us";
  text.append_source_text(
      scope, 0,
      "On 12 March the old railway bridge near the market was closed, and everybody had to walk "
      "the long way around it until May came again.");
  return text;
}

void copy(benchmark::State& state) {
  const Speechtext text = sentence();
  // Reported beside the time, as the cost of a copy depends on this number.
  state.counters["attributes"] = text.attrs().size();
  for (auto _ : state) {
    Speechtext copied = text;
    benchmark::DoNotOptimize(copied);
  }
}
BENCHMARK(copy);

void cut(benchmark::State& state) {
  const Speechtext text = sentence();
  // Position 12 is the start of "the old", just after the date.
  for (auto _ : state) benchmark::DoNotOptimize(text.substr(12, 40));
}
BENCHMARK(cut);

void join(benchmark::State& state) {
  const Speechtext text = sentence();
  // The cut falls inside "closed", so the joined text has "close d" there; only the cost matters.
  const Speechtext start = text.substr(0, 60), end = text.substr(60);
  for (auto _ : state) benchmark::DoNotOptimize(start + " " + end);
}
BENCHMARK(join);

void replace_a_word(benchmark::State& state) {
  const Speechtext text = sentence();
  const RE march("\\b(March)\\b");
  for (auto _ : state) {
    // A fresh copy for each iteration: "March" becomes "month March", which matches again, so a
    // reused text would grow by a word each time. The time therefore includes what `copy`
    // measures.
    Speechtext changed = text;
    replace(march, "month \\1", &changed);
    benchmark::DoNotOptimize(changed);
  }
}
BENCHMARK(replace_a_word);

void edit_by_captures(benchmark::State& state) {
  const Speechtext text = sentence();
  const RE number("(\\d+) ([A-Z][a-z]+)");
  for (auto _ : state) {
    SpeechtextEditList edits;
    // Searching consumes `input`, so it has to be made anew, while `text` stays whole for the
    // edits.
    match input(text), day, month;
    while (number.find_and_consume(input, day, month)) {
      // The sentence has one match, "12 March"; the edit changes its number only, giving "On the
      // twelfth of March the old".
      edits.emplace_back(text, day, Speechtext("the twelfth of", day));
    }
    benchmark::DoNotOptimize(apply_edits(text, edits));
  }
}
BENCHMARK(edit_by_captures);

}  // namespace
}  // namespace vxtts
