#include "engine/sentencebuilder.h"

#include <algorithm>
#include <cstdio>

#include "engine/audioresource.h"
#include "engine/events.h"
#include "engine/voicedata.h"
#include "phonemizer/lexiconentry.h"
#include "phonemizer/transcription.h"
#include "phonemizer/ttsdictdb.h"
#include "phonemizer/wordlookup.h"
#include "util/characters.h"
#include "util/platform.h"
#include "util/stringutil.h"
#include "util/textencoding.h"

namespace vxtts {
namespace {

using Type = SentenceEvent::Type;
using Origin = SentenceEvent::Origin;

constexpr size_t long_sentence = 20;
constexpr size_t longest_sentence = 40;
constexpr char16_t full_stop_sign = 0xF8FE;

void print_row(const char* word, const std::string& phonemes, const std::string& tags) {
  std::fprintf(stderr, "%-15s %-20s %-20s\n", word, phonemes.c_str(), tags.c_str());
}

ProsodyFlag prosody_flag(const std::string& tags) {
  if (tags.find("/PU/") != std::string::npos) return ProsodyFlag::unstressed;
  if (tags.find("/PS/") != std::string::npos) return ProsodyFlag::stressed;
  return ProsodyFlag::unknown;
}

// A length of time as markup writes it, in seconds.
float seconds(const std::string& text) {
  const double value = parse_number(text);
  const size_t unit = text.find_first_not_of("+-.0123456789eE");
  return static_cast<float>(unit != std::string::npos && text.compare(unit, 2, "ms") == 0 ? value * 0.001
                                                                                          : value);
}

int32_t break_strength(const std::string& name) {
  for (int32_t strength = break_none; strength <= break_x_strong; ++strength) {
    if (name == break_strength_name(strength)) return strength;
  }
  return break_unspecified;
}

std::string describe_entry(const PhonemeList& phonemes, bool function_word, bool at_colon, ProsodyFlag flag) {
  size_t phones = 0, spelled = 0, foreign = 0;
  for (const PhonemeRecord& phoneme : phonemes) {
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
  add_prosody_event(prosody_, emphasis_);
}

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
  on_text("\n");
  flush_sentence();
}

// ---- Text ----

void SentenceBuilder::on_text(std::string_view text) {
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
  const std::string bytes = std::exchange(pending_bytes_, {});
  bool source_merged = false;
  const char* p = bytes.data();
  const char* const end = p + bytes.size();
  while (p < end) {
    const char* const start = p;
    const char16_t character = utf8_decode(p, end);
    if (character == no_char) {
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
  if (token_) {
    if (!is_space(character)) {
      append_to_word(bytes, source_merged);
    } else if (!word_.text.empty() && word_.text.back() != ' ') {
      word_.text += ' ';
    }
    return;
  }
  if (is_word_char(character) && (character != ':' || !word_.text.empty())) {
    if (word_.text.empty() && break_up_overlong_sentence()) source_merged = false;
    append_to_word(bytes, source_merged);
  } else if (is_punct(character)) {
    on_punctuation(character);
  } else {
    finish_word();
    if (character == '\n' && !words_.empty()) end_sentence();
  }
}

void SentenceBuilder::append_to_word(std::string_view bytes, bool& source_merged) {
  if (!source_merged || word_.text.empty()) {
    word_.source.merge(source_);
    source_merged = true;
  }
  word_.text += bytes;
  if (word_.graphemes++ == 0) {
    word_.tags = word_tags_;
    word_.voice_parameters = voice_parameters_;
  }
}

void SentenceBuilder::on_punctuation(char16_t character) {
  finish_word();
  if (words_.empty()) return;
  const bool question = character == '?';
  const bool full_stop = character == '.' || character == full_stop_sign;
  const bool list_delimiter = word_tags_ == "tavriltags:LD";
  const bool speed_bump = word_tags_ == "tavriltags:SB";
  if (question) words_.back().question = true;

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
  add_break(break_strong, pauses_.general_pause_2, source_);
  flush_sentence();
}

// ---- Attributes ----

void SentenceBuilder::on_event(const SpeechtextAttrs& attrs) {
  if (audio_.number && audio_queued_) return;
  if (attrs.is_mark()) {
    const auto& mark = static_cast<const SpeechtextMark&>(attrs);
    SentenceEvent event(Type::mark, Origin::markup);
    const int32_t offset = static_cast<int32_t>(mark.source_offset);
    event.source = {offset, offset};
    event.name = mark.name;
    const SentenceEvent& added = add_event(std::move(event));
    if (debug_level_ >= 2) {
      std::fprintf(stderr, "Add mark \"%s\" at word %d grapheme %d\n", added.name.c_str(), added.word,
                   added.grapheme);
    }
  } else if (attrs.is_break()) {
    add_markup_break(static_cast<const SpeechtextBreak&>(attrs));
  }
}

void SentenceBuilder::add_markup_break(const SpeechtextBreak& attrs) {
  int32_t strength = break_strength(attrs.strength);
  float time = pause_for_strength(pauses_, strength);
  if (time < 0 && attrs.strength == "auto-sentence") {
    time = pauses_.general_pause_2;
    strength = break_strong;
  }
  if (!attrs.time.empty()) time = std::min(pauses_.pause_limit, seconds(attrs.time));

  // Number 0 is a break that the language's rules have put in.
  SentenceEvent event(Type::pause, attrs.number ? Origin::markup : Origin::automatic);
  const int32_t offset = static_cast<int32_t>(attrs.source_offset);
  event.source = {offset, offset};
  event.strength = strength;
  event.time = time;
  event.stretchable = attrs.time.empty();
  trace_break(add_event(std::move(event)));
}

void SentenceBuilder::on_text_attrs(const SpeechtextTextAttrs& attrs) {
  source_ = {attrs.source.from, attrs.source.to};
  if (audio_.number && audio_queued_ && attrs.audio.number == audio_.number) return;

  if (attrs.prosody != prosody_ || attrs.emphasis != emphasis_) {
    add_prosody_event(attrs.prosody, attrs.emphasis);
    prosody_ = attrs.prosody;
    emphasis_ = attrs.emphasis;
  }

  const uint32_t old_audio = std::exchange(audio_.number, attrs.audio.number);
  const uint32_t old_transcription = std::exchange(transcription_.number, attrs.transcription.number);
  const bool new_transcription =
      transcription_.number != old_transcription && transcription_.number != transcription_.handled;
  const bool new_audio = audio_.number != old_audio && audio_.number != audio_.handled;
  if (new_transcription || new_audio) finish_word();

  if (audio_.number && new_audio) {
    begin_audio(attrs);
    if (audio_queued_) return;
  }
  if (transcription_.number) {
    if (new_transcription) {
      begin_transcription(attrs);
    } else if (transcription_valid_ && !words_.empty() &&
               words_.back().transcription == transcription_.number) {
      words_.back().source.merge(source_);
    }
  }
  if (attrs.token.number != token_) {
    finish_word();
    break_up_overlong_sentence();
    token_ = attrs.token.number;
  }
  word_tags_ = attrs.token.role;
  voice_parameters_ = attrs.voiceparams;
}

void SentenceBuilder::begin_audio(const SpeechtextTextAttrs& attrs) {
  AudioResource resource =
      open_audio_resource({base_uri_, audio_folder_, instance_.voice_data ? instance_.voice_data->name : "",
                           instance_.uri_file_settings},
                          attrs.audio.src);
  audio_.handled = audio_.number;
  audio_queued_ = resource.reader != nullptr;
  if (!audio_queued_) {
    add_failure(0, resource.code, resource.argument, resource.message);
    return;
  }
  SentenceEvent event(Type::audio, Origin::markup);
  event.strength = break_no_liaison;
  event.pitch = event.rate = attrs.audio.speed;
  event.volume = attrs.audio.sound_level;
  event.audio = std::move(resource.reader);
  const SentenceEvent& added = add_event(std::move(event));
  if (debug_level_ >= 2) {
    std::fprintf(stderr, "Add audio at word %d grapheme %d\n", added.word, added.grapheme);
  }
}

void SentenceBuilder::begin_transcription(const SpeechtextTextAttrs& attrs) {
  finish_word();
  const int64_t start = wall_clock_ticks();
  const Transcription result =
      parse_transcription(*instance_.voice_data->language_db, attrs.transcription.alphabet,
                          attrs.transcription.ph, attrs.transcription.phattrs);
  add_elapsed_time(instance_.time_counters.phonemisation, start);
  transcription_.handled = transcription_.number;
  transcription_valid_ = result.messages.empty() || result.messages.size() <= result.phonemes.size();
  report_transcription_problems(result.messages);

  if (result.phonemes.empty() || !transcription_valid_) {
    if (debug_level_ >= 1) {
      print_row("(transcr.)", transcription_valid_ ? "(transcr. empty)" : "(transcr. error)", "");
    }
    return;
  }
  if (debug_level_ >= 1) {
    print_row("(transcr.)", instance_.voice_data->alphabet_map.phonemes_to_text(result.phonemes), "");
  }
  SentenceWord word;
  word.text = "(transcribed)";
  word.pronunciation = PhonemeGraph(result.phonemes);
  word.function_word = result.flags & 1;
  word.source = source_;
  word.transcription = transcription_.number;
  word.voice_parameters = attrs.voiceparams;
  add_word(std::move(word));
}

void SentenceBuilder::report_transcription_problems(const std::list<std::string>& problems) {
  if (problems.empty() || !(wanted_events(instance_) & VXTTS_EVENT_FAILURE)) return;
  for (const std::string& problem : problems) {
    if (starts_with(problem, "Invalid transcription alphabet")) {
      add_failure(8, VXTTS_E_INVALID_ALPHABET, -1, problem);
    } else if (starts_with(problem, "Unknown transcription alphabet")) {
      add_failure(8, VXTTS_E_ALPHABET_NOT_SUPPORTED, -1, problem);
    } else {
      add_failure(10, VXTTS_E_OUT_OF_RANGE, -1, problem);
    }
  }
}

// ---- Words ----

void SentenceBuilder::finish_word() {
  trim_right(word_.text);
  Word word = std::exchange(word_, {});
  if (word.text.empty()) return;

  // A colon is part of a word such as "EU:s", but behind a word it is a pause.
  const size_t length = word.text.find_last_not_of(':') + 1;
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
  add_word(std::move(result));
  if (at_colon) add_break(break_medium, pauses_.general_pause_1, source_);
}

void SentenceBuilder::add_word(SentenceWord word) {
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
  const bool only_opening_prosody =
      events_.empty() || (events_.size() == 1 && events_.front().type == Type::prosody);
  if (!words_.empty() || !only_opening_prosody) {
    if (debug_level_ >= 1) print_row("", "", " (flush!)");
    auto sentence = std::make_unique<SentenceResult>();
    sentence->words.swap(words_);
    sentence->events.swap(events_);
    deliver_(std::move(sentence));
  }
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
      if (event->word != static_cast<int32_t>(words_.size())) break;
      if ((audio = event->type == Type::audio)) break;
      if (event->type != Type::pause) continue;
      const bool long_enough = event->time >= pauses_.general_pause_1 || event->strength >= break_medium;
      const bool from_markup = event->origin == Origin::markup;
      ++(from_markup ? markup : automatic);
      (from_markup ? markup_long : automatic_long) += long_enough;
    }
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
  const int32_t count = static_cast<int32_t>(words_.size());
  event.word = count;
  event.grapheme = word_.graphemes;
  if (transcription_.number && transcription_valid_) {
    // The text of a transcription only counts graphemes; the word that it gave is there already.
    if (count > 0 && words_.back().transcription == transcription_.number) {
      event.word = count - 1;
    } else {
      event.grapheme = 0;
    }
  }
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

void SentenceBuilder::add_prosody_event(const SpeechtextProsody& prosody, const std::string& emphasis) {
  static constexpr const char* emphasis_levels[] = {"reduced", "moderate", "strong"};
  SentenceEvent event(Type::prosody);
  event.pitch = prosody.pitch;
  event.rate = prosody.rate;
  event.volume = prosody.volume;
  event.contour = prosody.contour;
  event.duration = seconds(prosody.duration);
  event.range = prosody.range;
  for (size_t level = 0; level < 3; ++level) {
    if (emphasis != emphasis_levels[level]) continue;
    const auto& [pitch, rate, volume] = instance_.emphasis_factors[level];
    event.pitch *= pitch;
    event.rate *= rate;
    event.volume *= volume;
  }
  const SentenceEvent& added = add_event(std::move(event));
  if (debug_level_ >= 2) {
    std::fprintf(stderr, "Add %sprosody at word %d grapheme %d\n", events_.size() == 1 ? "default " : "",
                 added.word, added.grapheme);
  }
}

void SentenceBuilder::add_failure(uint32_t category, int32_t code, int32_t argument, std::string message) {
  SentenceEvent event(Type::failure);
  event.source = {source_.to, source_.to};
  event.category = category;
  event.code = code;
  event.argument = argument;
  event.message = std::move(message);
  const SentenceEvent& added = add_event(std::move(event));
  if (debug_level_ >= 2) {
    std::fprintf(stderr, "Add failure (type %d, status %d, http %d) at word %d grapheme %d\n",
                 static_cast<int>(category), code, argument, added.word, added.grapheme);
  }
}

}  // namespace vxtts
