// The step from a prepared sentence to the synthesis thread.
#include <algorithm>
#include <cstdio>
#include <deque>
#include <stdexcept>

#include "engine/synthesisjob.h"
#include "engine/voicedata.h"
#include "phonemizer/ttsdictdb.h"
#include "synt/syntsentence.h"
#include "synt/syntvoice.h"
#include "synt/syntworker.h"

namespace vxtts {
namespace {

using Type = SentenceEvent::Type;
using Origin = SentenceEvent::Origin;

// A copy made under the instance's mutex, so that the long preparation can run without holding it.
struct Settings {
  int32_t debug_level;
  int32_t quality_level;
  int32_t responsiveness_level;
  PauseLengths pauses;
};

// The synthesiser's code for the level of an emphasis event; 0 for other levels.
int32_t emphasis_code(int32_t level) {
  // The two scales differ in their order: level 1 is code 2 (reduced) and level 2 is code 1
  // (none), while 3 and 4 stay as they are.
  static constexpr int32_t codes[] = {0, 2, 1, 3, 4};
  return level >= 0 && level <= 4 ? codes[level] : 0;
}

// The break after each word is that of the markup, or else the strongest other one.
void set_breaks(SentenceResult& sentence) {
  struct Breaks {
    int32_t markup = break_unspecified;
    int32_t other = break_none;
  };
  std::vector<Breaks> after(sentence.words.size());
  for (const SentenceEvent& event : sentence.events) {
    // An event before word 0 has no word in front of it, and one inside a word is no boundary, so
    // neither counts.
    if (event.word == 0 || event.phoneme >= 1 || after.empty()) continue;
    // An event placed before word 3 sets the break after word 2. The position may equal the word
    // count, which is the end of the sentence, but must not exceed it.
    Breaks& word = after[event.word - 1];
    const bool from_markup = event.type == Type::pause && event.origin == Origin::markup;
    int32_t& strength = from_markup ? word.markup : word.other;
    strength = std::max(strength, event.strength);
  }
  auto breaks = after.begin();
  for (SentenceWord& word : sentence.words) {
    // Markup wins even when its break is weaker than the other one. Several breaks of the same
    // kind were already reduced to the strongest.
    word.break_after = breaks->markup != break_unspecified ? breaks->markup : breaks->other;
    ++breaks;
  }
}

// An emphasis holds up to the next one; the last one holds for its own word only.
void set_emphasis(SentenceResult& sentence) {
  // Expects the events in word order. With five words, level 1 at word 1 and level 3 at word 3,
  // the codes become 0, 2, 2, 3, 0: the first emphasis reaches up to word 3, the last covers word
  // 3 alone.
  std::vector<int32_t> codes(sentence.words.size());
  int32_t word = 0, code = 0;
  for (const SentenceEvent& event : sentence.events) {
    if (event.type != Type::emphasis || event.phoneme >= 1 ||
        event.word >= static_cast<int32_t>(codes.size())) {
      continue;
    }
    for (; code && word < event.word; ++word) codes[word] = code;
    word = event.word;
    code = emphasis_code(event.emphasis_level);
    codes[word] = code;
  }
  auto next = codes.begin();
  for (SentenceWord& w : sentence.words) {
    // Code 0 means that no event applied, and leaves the emphasis the word already had.
    if (*next) w.emphasis = *next;
    ++next;
  }
}

// The words' pronunciations in a row. The nodes point into the data, which must live as long as the graph.
PhonemeGraph build_synt_graph(const std::list<SentenceWord>& words,
                              std::deque<PhonemeGraphNodeData_synt>& data) {
  PhonemeGraph sentence;
  int32_t index = 0;
  for (const SentenceWord& word : words) {
    // A copy, because the data pointers are set in its nodes and the word's own pronunciation must
    // not point into the caller's deque.
    PhonemeGraph graph = word.pronunciation;
    for (size_t i = PhonemeGraph::end_node + 1; i < graph.nodes.size(); ++i) {
      // A deque keeps its elements in place when it grows at the end. A vector would move them and
      // leave the nodes already linked with dangling pointers.
      PhonemeGraphNodeData_synt& node = data.emplace_back();
      node.orth = word.text;
      node.tags = word.tags;
      node.voiceparms = word.voice_parameters;
      // This index travels with the node through the sentence rules, and set_phonemes uses it to
      // find the way back to the word.
      node.word = index;
      node.funcwrd = word.function_word;
      node.spellout = graph.nodes[i].phoneme.is_spelled_out();
      node.prosodyFlag = word.prosody_flag;
      // An unspecified break becomes break_none, as in fill_word.
      node.wordDelimited = std::max<int32_t>(word.break_after, break_none);
      node.isQuestion = word.question;
      graph.nodes[i].data = &node;
    }
    sentence.append(graph);
    ++index;
  }
  return sentence;
}

// Gives each word its phonemes of the whole sentence's graph, which rules may have changed.
void set_phonemes(SentenceResult& sentence, const PhonemeGraph& graph) {
  // Every word gets a list, even if it stays empty, so the lists can be indexed by word number
  // later.
  sentence.phonemes.assign(sentence.words.size(), {});
  int32_t current = 0;
  for (const auto& [phoneme, data] : graph.get_phonemes_with_data()) {
    const int32_t word = data ? data->word : -1;
    // Drops phonemes without data and those that would step back to an earlier word. For word
    // indexes 0, 0, none, 1, 0, 1 the third and fifth are skipped, and words 0 and 1 get two
    // phonemes each.
    if (word < current || word >= static_cast<int32_t>(sentence.phonemes.size())) continue;
    current = word;
    sentence.phonemes[word].push_back(phoneme);
  }
}

void fill_word(SyntSentence& synt, int32_t index, const SentenceWord& word, const PhonemeList& phonemes) {
  // Must come first: it is told the phoneme count, and the loop below writes that many entries by
  // index.
  initWord(synt, index, static_cast<int32_t>(phonemes.size()));
  SyntWord& out = synt.w[index];
  out.text = word.text;
  out.isQuestion = word.question;
  out.wordDelimited = std::max<int32_t>(word.break_after, break_none);
  out.prosodyFlag = word.prosody_flag;
  out.emphasisFlag = word.emphasis;
  out.secondText = word.voice_parameters;
  out.phonemes = phonemes;
  for (size_t i = 0; i < phonemes.size(); ++i) {
    out.phone[i] = phonemes[i].id;
    out.stress[i] = phonemes[i].stress;
    out.spellOut[i] = phonemes[i].is_spelled_out();
    out.funcwrd[i] = word.function_word;
    out.foreignwrd[i] = phonemes[i].is_foreign();
  }
}

void trace_word(const SyntSentence& synt, int32_t index, const PhonemeMap& alphabet, int32_t debug_level) {
  if (debug_level < 1) return;
  const SyntWord& word = synt.w[index];
  std::fprintf(stderr, "\t[ %s ]\n", alphabet.phonemes_to_text(word.phonemes).c_str());
  if (debug_level < 2) return;
  static constexpr const char* prosody[] = {"prosodyUnknown", "prosodyUnstressed", "prosodyStressed"};
  static constexpr const char* emphasis[] = {"unset", "none", "reduced", "moderate", "strong"};
  const int count = static_cast<int>(word.phonemes.size());
  std::fprintf(stderr, "initWord(%d, %d)\n", index, count);
  std::fprintf(stderr, "s.w[%d] = \"%s\"\n", index, word.text.c_str());
  std::fprintf(stderr, "s.w[%d].funcwrd[] = %d\n", index, count ? word.funcwrd[0] : 0);
  std::fprintf(stderr, "s.w[%d].isQuestion = %d\n", index, word.isQuestion);
  std::fprintf(stderr, "s.w[%d].wordDelimited = %d (%s)\n", index, word.wordDelimited,
               break_strength_name(word.wordDelimited));
  // Turned into an index counted from ProsodyFlag::unknown; a value outside the table prints as
  // "?".
  const int flag = static_cast<int>(word.prosodyFlag) - static_cast<int>(ProsodyFlag::unknown);
  std::fprintf(stderr, "s.w[%d].prosodyFlag = %s\n", index, flag >= 0 && flag < 3 ? prosody[flag] : "?");
  std::fprintf(stderr, "s.w[%d].emphasisFlag = %s\n", index,
               emphasis[word.emphasisFlag >= 0 && word.emphasisFlag <= 4 ? word.emphasisFlag : 0]);
  for (int i = 0; i < count; ++i) {
    std::fprintf(stderr, "s.w[%d].phone[%d] = %d\ns.w[%d].stress[%d] = %d\n", index, i, word.phone[i], index,
                 i, word.stress[i]);
    if (word.foreignwrd[i])
      std::fprintf(stderr, "s.w[%d].foreignwrd[%d] = %d\n", index, i, word.foreignwrd[i]);
    if (word.spellOut[i]) std::fprintf(stderr, "s.w[%d].spellOut[%d] = %d\n", index, i, word.spellOut[i]);
  }
}

}  // namespace

void prepare_for_synt(TtsInstance& instance, SentenceResult& sentence, int32_t& break_level) {
  Settings settings;
  {
    std::lock_guard lock(instance.mutex);
    // Returns with no synthesis started; output_sentence makes the same test before it waits for
    // audio.
    if (instance.state == VXTTS_STATE_STOPPING) return;
    settings = {instance.debug_level, instance.quality_level, instance.responsiveness_level,
                instance.pause_lengths};
  }
  if (!instance.voice_data || !instance.voice_data->synt_worker) throw std::runtime_error("No voice loaded");
  VoiceData& voice = *instance.voice_data;
  SyntWorker& worker = *voice.synt_worker;

  // The order matters. Events need their words before breaks can be compared, duplicates must go
  // before set_breaks picks the strongest, and break_after must be final before the graph and the
  // synthesiser's words copy it.
  place_events_on_words(sentence.words, sentence.events, settings.debug_level);
  deduplicate_breaks(sentence.events, settings.pauses, settings.debug_level);
  set_breaks(sentence);
  set_emphasis(sentence);

  // Declared before the graph so that it is destroyed after it, because the graph's nodes point
  // into it.
  std::deque<PhonemeGraphNodeData_synt> node_data;
  PhonemeGraph graph = build_synt_graph(sentence.words, node_data);
  // Without these rules the sentence is still spoken, with the words' pronunciations simply
  // joined.
  if (!voice.language_db->apply_transformation_seq(graph, "adjust_sentence_pronunciation") &&
      settings.debug_level >= 1) {
    std::fputs("WARNING: adjust_sentence_pronunciation missing in db\n", stderr);
  }
  // Read back after the rules, so that the synthesiser and the event positions work with the same
  // phonemes.
  set_phonemes(sentence, graph);

  const int32_t count = static_cast<int32_t>(sentence.words.size());
  // Gives the worker the queue that output_sentence will read, and the word count, before any word
  // is filled in.
  if (!worker.set_sentence(sentence.audio, count)) {
    throw std::runtime_error("Synt thread synchronization error (waiting)");
  }
  voice.synt_voice->set_quality(settings.quality_level);
  voice.synt_voice->set_responsiveness(settings.responsiveness_level);

  SyntSentence& synt = worker.sentence();
  // With no break known from before, the sentence is treated as following a strong one.
  synt.precedingBreakLevel = break_level == break_unspecified ? int32_t{break_strong} : break_level;
  if (settings.debug_level >= 2) {
    std::fprintf(stderr, "Sentence: %s\n", graph.to_string().c_str());
    std::fprintf(stderr, "s.precedingBreakLevel = %d (%s)\n", synt.precedingBreakLevel,
                 break_strength_name(synt.precedingBreakLevel));
  }

  int32_t index = 0;
  for (const SentenceWord& word : sentence.words) {
    fill_word(synt, index, word, sentence.phonemes[index]);
    trace_word(synt, index, voice.alphabet_map, settings.debug_level);
    ++index;
  }
  // No synthesis is started for an empty sentence, and break_level stays as it was, so the next
  // sentence still sees the break before this one.
  if (count == 0) return;
  worker.reset_synthesis_time();
  if (!worker.start_synthesis()) throw std::runtime_error("Synt thread synchronization error (working)");
  // Becomes the preceding break of the next sentence, and is changed only once synthesis has
  // started.
  break_level = sentence.words.back().break_after;
}

}  // namespace vxtts
