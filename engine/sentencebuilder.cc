/*
 * Collects running text into words, looks up their pronunciation and hands over whole sentences.
 * Characters gather in word_; finish_word turns that into an entry of words_, while punctuation
 * and markup append to events_ at the place reached so far. flush_sentence moves both lists into a
 * SentenceResult for deliver_ and opens the next sentence with the prosody in force. All of this
 * state lasts from one piece to the next, so finish has to come last to get the remainder out.
 */
#include "engine/sentencebuilder.h"

#include <algorithm>
#include <cstdio>

#include "engine/trace.h"
#include "engine/voicedata.h"
#include "phonemizer/lexiconentry.h"
#include "phonemizer/wordlookup.h"
#include "util/characters.h"
#include "util/platform.h"
#include "util/stringutil.h"
#include "util/textencoding.h"

namespace vxtts {
namespace {

using Type = SentenceEvent::Type;
using Origin = SentenceEvent::Origin;

// Below 20 words a sentence is not cut, from 20 to 39 only at a suitable pause, and from 40 on
// before whichever word comes next.
constexpr size_t long_sentence = 20;
constexpr size_t longest_sentence = 40;
constexpr char16_t full_stop_sign = 0xF8FE;

// The tags are those derived from the word's role, not those of the lexicon entry. If both are
// present, /PU/ wins.
ProsodyFlag prosody_flag(const std::string& tags) {
  if (tags.find("/PU/") != std::string::npos) return ProsodyFlag::unstressed;
  if (tags.find("/PS/") != std::string::npos) return ProsodyFlag::stressed;
  return ProsodyFlag::unknown;
}

std::string describe_entry(const PhonemeList& phonemes, bool function_word, bool at_colon, ProsodyFlag flag) {
  size_t phones = 0, spelled = 0, foreign = 0;
  for (const PhonemeRecord& phoneme : phonemes) {
    // Boundaries are not sounds. Without them, 3 spelled-out phonemes of 3 read "spelled", and 2
    // of 3 "partly spelled".
    if (is_boundary(phoneme.id)) continue;
    ++phones;
    spelled += phoneme.is_spelled_out();
    foreign += phoneme.is_foreign();
  }
  std::string list;
  const auto add = [&list](const char* text) { (list += list.empty() ? "" : ",") += text; };
  if (spelled) add(spelled == phones ? "spelled" : "partly spelled");
  if (foreign) add(foreign == phones ? "foreign" : "partly foreign");
  if (function_word) add("funcword");
  if (at_colon) add("punct");
  if (flag == ProsodyFlag::unstressed) add("unstressed");
  if (flag == ProsodyFlag::stressed) add("stressed");
  return list.empty() ? list : "  \t(" + list + ")";
}

}  // namespace

SentenceBuilder::SentenceBuilder(TtsInstance& instance, std::string base_uri, Deliver deliver)
    : instance_(instance), base_uri_(std::move(base_uri)), deliver_(std::move(deliver)) {
  prosody_.set_scale(0, instance.prosody_levels);
  // Each sentence opens with a prosody event; flush_sentence counts on it when it looks for
  // something worth delivering.
  add_prosody_event(prosody_, emphasis_);
}

// Copies the values under the instance's lock, so that the text can then be worked through without
// holding it. New values apply from the next text on, even in the middle of a sentence.
void SentenceBuilder::update_settings() {
  std::lock_guard lock(instance_.mutex);
  debug_level_ = instance_.debug_level;
  pauses_ = instance_.pause_lengths;
  audio_folder_ = instance_.audio_folder;
}

void SentenceBuilder::add(const Speechtext& piece) {
  const std::string_view text = piece.text();
  piece.walk([&](uint32_t from, uint32_t length) { on_text(text.substr(from, length)); },
             [&](uint32_t, const SpeechtextTextAttrs& attrs) { on_text_attrs(attrs); },
             [&](uint32_t, const SpeechtextAttrs& attrs) { on_event(attrs); });
}

void SentenceBuilder::finish() {
  // Ends an ordinary word and its sentence. Inside a token, a transcription or a sound the newline
  // doesn't do that, and events without words stay behind too; the flush deals with what is left.
  on_text("\n");
  flush_sentence();
}

// ---- Text ----

void SentenceBuilder::on_text(std::string_view text) {
  // The transcription is spoken instead, so its text is only counted, which gives events inside it
  // a grapheme position. finish_word later discards the count together with the empty word_.
  if (transcription_.number && transcription_valid_) {
    const char* p = text.data();
    const char* const end = p + text.size();
    while (p < end) {
      const char16_t character = utf8_decode(p, end);
      if (character == no_char) break;
      if (!is_space(character)) ++word_.graphemes;
    }
    return;
  }
  if (audio_.number && audio_queued_) return;

  pending_bytes_ += text;
  // Empties pending_bytes_ at once; it is filled again only if this run also ends inside a
  // character.
  const std::string bytes = std::exchange(pending_bytes_, {});
  bool source_merged = false;
  const char* p = bytes.data();
  const char* const end = p + bytes.size();
  while (p < end) {
    const char* const start = p;
    const char16_t character = utf8_decode(p, end);
    if (character == no_char) {
      // A UTF-8 character has at most 4 bytes, so fewer than 4 may be one cut in two: a run that
      // ends in the first byte of "é" waits for the second. With 4 or more left the byte is
      // invalid, and decoding resumes one byte later.
      if (end - start < 4) {
        pending_bytes_.assign(start, end);
        return;
      }
      p = start + 1;
      continue;
    }
    on_character(character, {start, static_cast<size_t>(p - start)}, source_merged);
  }
}

void SentenceBuilder::on_character(char16_t character, std::string_view bytes, bool& source_merged) {
  // Punctuation stays in the word here, and a stretch of white space becomes one space: "New
  // York" is the single word "New York". The spaces add nothing to the graphemes.
  if (token_) {
    if (!is_space(character)) {
      append_to_word(bytes, source_merged);
    } else if (!word_.text.empty() && word_.text.back() != ' ') {
      word_.text += ' ';
    }
    return;
  }
  // A colon can go on inside a word but can't begin one.
  if (is_word_char(character) && (character != ':' || !word_.text.empty())) {
    // The cut has to come before the first character is stored, or flush_sentence would finish the
    // new word as part of the old sentence.
    if (word_.text.empty() && break_up_overlong_sentence()) source_merged = false;
    append_to_word(bytes, source_merged);
  } else if (is_punct(character)) {
    on_punctuation(character);
  } else {
    finish_word();
    // Without words there is no sentence to end, so marks in front of the text wait for it.
    if (character == '\n' && !words_.empty()) end_sentence();
  }
}

void SentenceBuilder::append_to_word(std::string_view bytes, bool& source_merged) {
  // Once per run and word is enough. A word spread over runs from {4, 6} and {6, 8} ends up with
  // {4, 8}.
  if (!source_merged || word_.text.empty()) {
    word_.source.merge(source_);
    source_merged = true;
  }
  word_.text += bytes;
  // The first grapheme decides; a change of role or voice parameters in mid-word has no effect on
  // this word.
  if (word_.graphemes++ == 0) {
    word_.tags = word_tags_;
    word_.voice_parameters = voice_parameters_;
  }
}

void SentenceBuilder::on_punctuation(char16_t character) {
  // The word must be in words_ first: the question mark belongs to it, and the break has to land
  // behind it.
  finish_word();
  if (words_.empty()) return;
  const bool question = character == '?';
  const bool full_stop = character == '.' || character == full_stop_sign;
  const bool list_delimiter = word_tags_ == "tavriltags:LD";
  const bool speed_bump = word_tags_ == "tavriltags:SB";
  if (question) words_.back().question = true;

  // The role goes before the character, but only for the strength: a full stop tagged as LD is
  // weak and still gets general_pause_2. Several signs in a row, as in "...", each add a break at
  // the same place, which deduplicate_breaks can join.
  const int32_t strength = list_delimiter ? break_weak
                           : speed_bump   ? break_no_liaison
                           : full_stop    ? break_strong
                                          : break_medium;
  add_break(strength, full_stop ? pauses_.general_pause_2 : pauses_.general_pause_1, source_);
  if (debug_level_ >= 1) {
    print_row("", "",
              std::string("(punct") + (question ? ", question" : "") +
                  (list_delimiter ? ", list delimiter" : "") + (speed_bump ? ", speedbump" : "") +
                  (full_stop ? ", full stop" : "") + ")");
  }
}

void SentenceBuilder::end_sentence() {
  // Added before the flush, so that the closing pause belongs to the sentence it follows.
  add_break(break_strong, pauses_.general_pause_2, source_);
  flush_sentence();
}

// ---- Words ----

void SentenceBuilder::finish_word() {
  trim_right(word_.text);
  // word_ is reset even when its text is empty, because a transcription may have left graphemes
  // counted in it.
  Word word = std::exchange(word_, {});
  if (word.text.empty()) return;

  // A colon is part of a word such as "EU:s", but behind a word it is a pause.
  const size_t length = word.text.find_last_not_of(':') + 1;
  // "EU:" has length 2 of 3 and becomes "EU" with 2 graphemes; "EU:s" has length 4 of 4 and stays
  // whole. For colons alone find_last_not_of gives npos, so length is 0 and the text is left as it
  // is.
  const bool at_colon = length > 0 && length < word.text.size();
  if (at_colon) {
    word.graphemes -= static_cast<int32_t>(word.text.size() - length);
    word.text.resize(length);
  }
  const std::string tags = tags_of_roles(word.tags);
  if (debug_level_ >= 2) {
    std::fprintf(stderr, "Word \"%s\" tags \"%s\"%s\n", word.text.c_str(), tags.c_str(),
                 at_colon ? "\t(punct)" : "");
  }

  const int64_t start = wall_clock_ticks();
  const LexiconEntry entry = lookup_word_pronunciation(*instance_.voice_data->language_db, word.text, tags);
  add_elapsed_time(instance_.time_counters.phonemisation, start);

  SentenceWord result;
  result.text = std::move(word.text);
  result.graphemes = word.graphemes;
  result.tags = entry.tags;
  result.pronunciation = entry.pronunciation;
  result.function_word = entry.is_function_word();
  result.prosody_flag = prosody_flag(tags);
  result.break_after = at_colon ? break_medium : break_unspecified;
  result.source = word.source;
  result.voice_parameters = std::move(word.voice_parameters);
  if (debug_level_ >= 1) {
    const PhonemeList phonemes = entry.phonemes();
    std::fprintf(stderr, "%-15s %-20s %-20s %-20s\n", result.text.c_str(),
                 instance_.voice_data->alphabet_map.phonemes_to_text(phonemes).c_str(), result.tags.c_str(),
                 describe_entry(phonemes, result.function_word, at_colon, result.prosody_flag).c_str());
  }
  // Before the break, since add_event places that behind the last entry of words_.
  add_word(std::move(result));
  if (at_colon) add_break(break_medium, pauses_.general_pause_1, source_);
}

void SentenceBuilder::add_word(SentenceWord word) {
  // Events refer to words by index, so a silent word is left out here and never removed later.
  if (!word.pronunciation.has_phonemes()) {
    if (debug_level_ >= 2) std::fprintf(stderr, "Skipping silent word \"%s\"\n", word.text.c_str());
    return;
  }
  if (debug_level_ >= 2) {
    std::fprintf(stderr, "Add word %d: \"%s\", %d graphemes\n", static_cast<int>(words_.size()),
                 word.text.c_str(), word.graphemes);
  }
  words_.push_back(std::move(word));
}

// ---- Sentences ----

void SentenceBuilder::flush_sentence() {
  finish_word();
  // Keeps two newlines in a row from delivering an empty sentence. A mark without words is still
  // delivered.
  const bool only_opening_prosody =
      events_.empty() || (events_.size() == 1 && events_.front().type == Type::prosody);
  if (!words_.empty() || !only_opening_prosody) {
    if (debug_level_ >= 1) print_row("", "", " (flush!)");
    auto sentence = std::make_unique<SentenceResult>();
    sentence->words.swap(words_);
    sentence->events.swap(events_);
    deliver_(std::move(sentence));
  }
  // After a delivery the list is empty already. Otherwise this drops the old opening event, which
  // the next line replaces with the current prosody.
  events_.clear();
  add_prosody_event(prosody_, emphasis_);
}

// Cuts a long sentence at a pause that is long enough, and a very long one anywhere.
bool SentenceBuilder::break_up_overlong_sentence() {
  if (words_.size() < long_sentence) return false;
  if (words_.size() < longest_sentence) {
    int markup = 0, markup_long = 0, automatic = 0, automatic_long = 0;
    bool audio = false;
    for (auto event = events_.rbegin(); event != events_.rend(); ++event) {
      // Only events behind the last complete word matter, and they are at the end of the list.
      if (event->word != static_cast<int32_t>(words_.size())) break;
      if ((audio = event->type == Type::audio)) break;
      if (event->type != Type::pause) continue;
      const bool long_enough = event->time >= pauses_.general_pause_1 || event->strength >= break_medium;
      const bool from_markup = event->origin == Origin::markup;
      ++(from_markup ? markup : automatic);
      (from_markup ? markup_long : automatic_long) += long_enough;
    }
    // Markup decides where there is any: one long markup break is enough, while a short one alone
    // forbids the cut even beside a long automatic pause. With automatic breaks only, all of them
    // must be long.
    const bool suitable =
        audio || markup_long > 0 || (markup == 0 && automatic > 0 && automatic == automatic_long);
    if (!suitable) return false;
  }
  if (debug_level_ >= 1) std::fputs(" -- \t  (breaking up overlong sentence)\n", stderr);
  flush_sentence();
  return true;
}

// ---- Events ----

SentenceEvent& SentenceBuilder::add_event(SentenceEvent event) {
  // Whatever place the caller set is overwritten. With two words stored and "he" of "hello" read,
  // the event goes to word 2, grapheme 2.
  const int32_t count = static_cast<int32_t>(words_.size());
  event.word = count;
  event.grapheme = word_.graphemes;
  if (transcription_.number && transcription_valid_) {
    // The text of a transcription only counts graphemes; the word that it gave is there already.
    if (count > 0 && words_.back().transcription == transcription_.number) {
      event.word = count - 1;
    } else {
      // The transcription gave no word in this sentence, so the graphemes counted for it have
      // nothing to refer to.
      event.grapheme = 0;
    }
  }
  // The reference points into a list, so adding more events doesn't invalidate it.
  return events_.emplace_back(std::move(event));
}

void SentenceBuilder::add_break(int32_t strength, float time, SourceRange source) {
  SentenceEvent event(Type::pause, Origin::automatic);
  event.source = source;
  event.strength = strength;
  event.time = time;
  event.stretchable = true;
  trace_break(add_event(std::move(event)));
}

void SentenceBuilder::trace_break(const SentenceEvent& event) const {
  if (debug_level_ < 2) return;
  std::fprintf(stderr, "Add break (%s, %1.2fs, %s, %s) at word %d grapheme %d\n",
               break_strength_name(event.strength), event.time, event_origin_name(event.origin),
               event.stretchable ? "stretchable" : "fixed", event.word, event.grapheme);
}

}  // namespace vxtts
