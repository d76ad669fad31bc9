// A pass of language rules over sentences, and what it would cost to compile each pattern where it is used.
#include <benchmark/benchmark.h>

#include <string>
#include <vector>

#include "util/pattern.h"
#include "util/regexp.h"

namespace vxtts {
namespace {

// Makes 20 numbers x 20 words x 5 shapes = 2000 patterns, once, at the first call. No sentence
// below contains a name such as "page7", so the searches all fail, which is the usual outcome for
// a rule.
const std::vector<std::string>& patterns() {
  static const std::vector<std::string> all = [] {
    const std::string letters = "a-zA-Z\u00DF\u00B5\u00C0-\u00FF\u0100-\u024F\u0391-\u03CE";
    // Keeps a match from starting inside a word or number: in "2.5 page1" the 5 is refused because
    // of the full stop before it.
    const std::string begin = "(?<![" + letters + "0-9,:\\.-])";
    // A full stop or comma may follow unless a digit comes after it: "page1." passes, "page1.5"
    // doesn't.
    const std::string end = "(?![" + letters + "0-9/_-]|[\\.,]\\d)";
    const char* const words[] = {"kilometres", "percent", "January", "Street",  "Avenue",
                                 "Professor",  "Henry",   "million", "degrees", "Monday",
                                 "volume",     "chapter", "section", "page",    "dollars",
                                 "euros",      "ounces",  "pounds",  "north",   "century"};
    std::vector<std::string> patterns;
    for (int i = 0; i < 20; ++i) {
      for (const char* word : words) {
        // The number makes each pattern's text different, so that no two of them could share a
        // compiled form.
        const std::string name = word + std::to_string(i);
        patterns.push_back(begin + "(\\d+) ?(" + name + "|" + name + "s)" + end);
        patterns.push_back(begin + "(?i)(" + name + ") ([IVX]+)" + end);
        patterns.push_back("\\b([A-Z][a-z]+) (" + name + ")\\.? (?=[A-Z])");
        patterns.push_back("([0-9,\\.]+)( - |-)([0-9,\\.]+) " + name);
        patterns.push_back(begin + "([" + letters + "]+), (?:the|a) " + name + end);
      }
    }
    return patterns;
  }();
  return all;
}

std::vector<Speechtext> sentences() {
  std::vector<Speechtext> all;
  for (const char* sentence : {"The committee met on Tuesday to discuss how the new railway line would "
                               "change the lives of people near it.",
                               "Dr. Smith paid $45.50 for 3 kg of apples on 12 March 2021, about 20% more "
                               "than he had expected to spend.",
                               "She said that nothing would ever make her go back to that house again, and "
                               "everybody believed her at once.",
                               "Between 1990 and 1995 the river rose by 2.5 metres, and the old bridge at "
                               "Mill Road was closed for good."}) {
    all.emplace_back(sentence);
  }
  return all;
}

// `search` gets the index of a pattern and the text. One iteration takes one sentence through all
// patterns, and the sentences take turns.
template <typename Search>
void run_rules(benchmark::State& state, Search search) {
  const std::vector<Speechtext> texts = sentences();
  size_t next = 0;
  for (auto _ : state) {
    // As after a change by a rule: nothing is known of the text yet.
    const Speechtext text(texts[next++ % texts.size()].text());
    for (size_t i = 0; i < patterns().size(); ++i) benchmark::DoNotOptimize(search(i, text));
  }
  // An item is one pattern tried on one sentence, 2000 for each iteration.
  state.SetItemsProcessed(state.iterations() * patterns().size());
}

// The patterns are compiled before the loop, so the time is that of searching alone. `rules` has
// the same order as patterns(), as both are used with the same index.
void keep_patterns(benchmark::State& state) {
  std::vector<RE> rules;
  for (const std::string& pattern : patterns()) rules.emplace_back(pattern);
  run_rules(state, [&](size_t i, const Speechtext& text) { return rules[i].found_in(text); });
}
BENCHMARK(keep_patterns);

// Passes the pattern as text, so that finding its compiled form is part of the time.
void look_patterns_up(benchmark::State& state) {
  run_rules(state, [](size_t i, const Speechtext& text) { return partial_match(patterns()[i], text); });
}
BENCHMARK(look_patterns_up);

// The pattern is local to the search and so is compiled and destroyed each time. A result of 0 or
// more is the position of a match.
void compile_each_time(benchmark::State& state) {
  run_rules(state, [](size_t i, const Speechtext& text) {
    const regexp::Pattern pattern(patterns()[i], regexp::utf8);
    return pattern.search(text.text(), 0, false, nullptr, 0, {}) >= 0;
  });
}
BENCHMARK(compile_each_time);

}  // namespace
}  // namespace vxtts
