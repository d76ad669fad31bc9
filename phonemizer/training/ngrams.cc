/*
 * Estimates how probable a token is after up to three others. The constructor collects runs from
 * the sequences, counts them from the longest down, and then smooths from the shortest up, because
 * each length builds on the probabilities of the one below.
 */
#include "phonemizer/training/ngrams.h"

#include <algorithm>

namespace vxtts {

NGrams::NGrams(const std::vector<std::vector<uint16_t>>& sequences) {
  std::array<std::vector<Key>, order> keys;
  for (const std::vector<uint16_t>& sequence : sequences) {
    Key key = sequence_start;
    size_t context_length = 0;
    const auto add = [&](uint16_t token) {
      // The shift pushes the oldest token out at the top, so a key holds at most four. The
      // sequence a b gives the runs start a, start a b and start a b end.
      key = key << 16 | token;
      context_length = std::min(context_length + 1, order - 1);
      keys[context_length].push_back(key);
    };
    for (const uint16_t token : sequence) add(token);
    add(sequence_end);
  }
  // A shorter run counts once for each token that stands before it somewhere. Only those at the start of a
  // sequence, which have none before them, are counted as often as they occur.
  for (size_t length = order; length-- > 0;) {
    count(keys[length], length);
    if (length == 0) break;
    for (const Entry& entry : entries_[length]) keys[length - 1].push_back(last_tokens(entry.key, length));
  }
  for (size_t length = 0; length < order; ++length) smooth(length);
}

void NGrams::count(std::vector<Key>& keys, size_t context_length) {
  // Sorting brings equal keys together and leaves the entries in the order that smooth() needs for
  // its groups and its search.
  std::sort(keys.begin(), keys.end());
  std::vector<Entry>& entries = entries_[context_length];
  for (const Key key : keys) {
    if (entries.empty() || entries.back().key != key) entries.push_back({key, 0, 0});
    ++entries.back().count;
  }
}

void NGrams::smooth(size_t context_length) {
  std::vector<Entry>& entries = entries_[context_length];
  // What is taken from entries that were counted once, twice and more often.
  std::array<double, 5> with_count{};
  for (const Entry& entry : entries)
    if (entry.count < with_count.size()) ++with_count[entry.count];
  std::array<double, 4> discounts{};
  const double y = with_count[1] > 0 ? with_count[1] / (with_count[1] + 2 * with_count[2]) : 0;
  for (size_t i = 1; i < discounts.size(); ++i) {
    const double next = with_count[i] > 0 ? with_count[i + 1] / with_count[i] : 0;
    // With 100, 30, 15 and 8 entries counted once to four times, y is 0.625 and the discounts are
    // about 0.63, 1.06 and 1.67. The bounds keep something of every count and something for the
    // shorter context.
    discounts[i] = std::clamp(i - (i + 1) * y * next, 0.1, i - 0.1);
  }

  const auto discount = [&](const Entry& entry) { return discounts[std::min<uint32_t>(entry.count, 3)]; };
  const auto less = [](const Entry& entry, Key key) { return entry.key < key; };
  for (auto first = entries.begin(); first != entries.end();) {
    const Key context = context_of(first->key);
    double total = 0, taken = 0;
    auto last = first;
    for (; last != entries.end() && context_of(last->key) == context; ++last) {
      total += last->count;
      taken += discount(*last);
    }
    // Counts 1 and 3 with discounts 0.6 and 1.4 give 2 / 4 = 0.5.
    const double backoff = taken / total;
    for (; first != last; ++first) {
      double shorter = 1.0 / entries.size();
      if (context_length > 0) {
        // The shorter run is there, since the constructor derived it from this one.
        const std::vector<Entry>& lower = entries_[context_length - 1];
        shorter = std::lower_bound(lower.begin(), lower.end(), last_tokens(first->key, context_length), less)
                      ->probability;
      }
      first->probability = (first->count - discount(*first)) / total + backoff * shorter;
    }
    contexts_[context_length].push_back({context, backoff});
  }
}

}  // namespace vxtts
