/*
 * Sends whole English sentences through disambiguate() of the en_us language, loaded from the data
 * directory, and compares the result with its roles written in. In the expected text [word|role]
 * is a stretch with a role, and whatever stands outside the brackets must have none.
 */
#include <gtest/gtest.h>

#include "disambiguator/disambiguator_general.h"
#include "tests/normalizer/stagetest.h"

namespace vxtts {
namespace {

// With the words that the language comes with.
TEST(EnglishSentences, HaveReadingsSpelloutsAndPauses) {
  const auto language = create_disambiguator("en_us", VXTTS_DATA_DIR);
  // One spelling gets two readings within a sentence: record is VB after They and !VB after the,
  // and live is VB before it is JJ. NASA keeps no role, while FBI is spelled.
  expect_stage(
      [&](Speechtext text) { return language->disambiguate(std::move(text)); },
      {
          {"They record what we read and we keep the record safe.",
           "They [record|tavriltags:VB] what we [read|tavriltags:VB1][,|tavriltags:LD] and we keep the "
           "[record|tavriltags:!VB] "
           "[safe|tavriltags:FULL]"},
          {"NASA asked the FBI for a DVD now",
           "NASA asked the [FBI|tavriltags:FORCESPELLOUT] for a [DVD|tavriltags:FORCESPELLOUT] "
           "[now|tavriltags:FULL]"},
          {"Hmm so an AI plans it now",
           "[Hmm|tavriltags:] so an [AI|tavriltags:FORCESPELLOUT] plans it [now|tavriltags:FULL]"},
          {"They live close to the live music",
           "They [live|tavriltags:VB] [close|tavriltags:AB] to the [live|tavriltags:JJ] "
           "[music|tavriltags:FULL]"},
          {"We sell tea, milk, bread and butter here",
           "We sell [tea|tavriltags:FULL][,|tavriltags:LD] [milk|tavriltags:FULL][,|tavriltags:LD] "
           "[bread|tavriltags:FULL][,|tavriltags:LD] and butter [here|tavriltags:FULL]"},
      });
}

}  // namespace
}  // namespace vxtts
