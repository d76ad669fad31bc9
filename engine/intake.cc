/*
 * Takes the host's text to the presegmenter in two steps. The first, read_input_text, cleans the
 * bytes and settles whether source positions must be attached now, before a user lexicon can
 * change the text. The second, prepare_text, resolves the markup or lays the instance's defaults
 * over plain text, then runs the lexicons of stage 100. The presegmenter input that it builds
 * calls back into voice_for_scope whenever it needs a voice for a stretch of text. Bad bytes and
 * markup warnings only raise failure events, while unreadable markup ends the reading.
 */
#include "engine/intake.h"

#include <algorithm>
#include <stdexcept>

#include "engine/audioresource.h"
#include "engine/events.h"
#include "engine/voicecatalogue.h"
#include "engine/voicedata.h"
#include "phonemizer/userlexicon.h"
#include "util/autossml.h"
#include "util/ssml_reader.h"
#include "util/ssml_source_reader.h"
#include "util/stringutil.h"
#include "util/textencoding.h"
#include "util/uri.h"

namespace vxtts {
namespace {

// Begins both the message that read_input_text returns and the exception that read_markup throws.
constexpr char markup_error[] = "Error parsing SSML: ";

// The voice for a scope of markup whose language or voice differs from what speaks. The host's selected voice
// stays when it fits, then the loaded one; otherwise the catalogue decides.
VoiceChoice voice_for_scope(TtsInstance& instance, const std::string& scope_language,
                            const VoiceSelection& scope_voice) {
  // Copied under the lock, because the catalogue search below must run without it.
  std::string language, voice_language, dicts_folder;
  VoiceSelection voice;
  int32_t debug_level;
  {
    std::lock_guard lock(instance.mutex);
    language = instance.language;
    voice_language = instance.voice_language;
    dicts_folder = instance.dicts_folder;
    voice = instance.voice;
    debug_level = instance.debug_level;
  }
  // "en" in a text for an "en_us" voice names no other language.
  const size_t separator = language.find_first_of("-_");
  // With "en_us" the separator is at 2, so only a scope language of two characters can match, and
  // "EN" does too. A host language without a region has no separator and so never counts as bare.
  const bool bare = !voice_language.empty() && separator != std::string::npos &&
                    scope_language.size() == separator &&
                    lowercase(scope_language) == lowercase(std::string_view(language).substr(0, separator));

  // A scope that names a voice skips this step, even if the name is that of the host's voice.
  if (scope_voice.name.empty() && !voice.name.empty()) {
    const bool gender_fits = scope_voice.gender.empty() || gender_word(scope_voice.gender) == voice.gender;
    if (gender_fits && (bare || normalize_language_code(scope_language) == voice_language)) {
      return {0, voice_language, {-1, voice.gender, voice.name, -1}};
    }
  }
  // Here the language must match exactly, without normalisation. The scope's own selection goes
  // back as it is, so it stays empty when the scope asked for nothing special.
  if (const VoiceData* loaded = instance.voice_data.get()) {
    const bool name_fits = scope_voice.name.empty() || scope_voice.name == loaded->name;
    const bool gender_fits = scope_voice.gender.empty() || scope_voice.gender == loaded->gender;
    if (!loaded->name.empty() && loaded->language == scope_language && name_fits && gender_fits) {
      return {0, scope_language, scope_voice};
    }
  }
  // A bare "en" is searched as the host's full "en_us", so that the region isn't lost.
  const FoundVoice found = find_voice(dicts_folder, debug_level, scope_voice.name, scope_voice.gender,
                                      bare ? language : scope_language, language_required);
  if (found.status < 0) return {found.status, found.locale, {}};
  // The gender is a single character without a terminator, hence the explicit length of 1.
  return {found.status, found.locale, {-1, gender_word({&found.voice->gender, 1}), found.voice->name(), -1}};
}

// `base` goes in as the host's base URI and comes out as the one that holds for this document.
Speechtext read_markup(TtsInstance& instance, const Speechtext& input, TextFormat format,
                       const JobSettings& settings, std::string& base) {
  SsmlReader reader((settings.track_positions ? unsigned{SsmlReader::keep_positions} : 0) |
                    (settings.positions_include_markup ? unsigned{SsmlReader::positions_include_markup} : 0));
  reader.set_prosody_scales(instance.prosody_levels);
  // Warnings and errors alike become failure events and don't stop the reading by themselves; a
  // warning has code 0. Only a false result of parse() throws. The message pointer in the event is
  // good for the length of the callback.
  reader.set_warning_callback(
      [&instance](SsmlReader::Severity severity, const std::string& message, uint32_t position, uint32_t) {
        const bool error = severity == SsmlReader::Severity::error;
        report_failure(instance, {5, error ? VXTTS_E_SSML : 0, -1, message.c_str(), nullptr},
                       {static_cast<int32_t>(position), -1});
      });
  // The document made of a plain text has no language of its own.
  if (format == TextFormat::autossml) reader.set_language(settings.language);
  if (!reader.parse(input)) throw std::runtime_error(markup_error + reader.error_text());

  // The document's base may be relative, so it is resolved against the host's first. A forbidden
  // one is replaced by "error:" and doesn't fall back to the host's base.
  if (reader.base_uri()) {
    const std::string resolved = resolve_resource_uri(base, *reader.base_uri());
    base =
        uri_forbidden(base, resolved, true, instance.uri_file_settings) ? "error:" : join_uri(base, resolved);
  }
  return reader.take_output();
}

// Plain text under the instance's language, voice and prosody.
Speechtext add_default_scope(const TtsInstance& instance, const Speechtext& input,
                             const JobSettings& settings) {
  SpeechtextTextAttrs scope;
  scope.language = settings.language;
  scope.voice = settings.voice;
  scope.prosody.set_scale(0, instance.prosody_levels);

  const auto& attrs = input.attrs();
  Speechtext text;
  // Nothing has touched the text yet, so its positions can simply be counted from 0.
  if (attrs.empty() && settings.track_positions) {
    text.append_source_text(scope, 0, input.text());
    return text;
  }
  text = Speechtext(input.text());
  // Text before the first scope would have no language or voice, so a default scope is put at 0
  // unless one is already there.
  const bool begins_with_scope = !attrs.empty() && attrs[0].position == 0 && attrs[0].attrs->is_textattrs();
  if (!begins_with_scope) text.add_attrs(0, scope);
  for (const SpeechtextEntry& entry : attrs) {
    // Text attributes at this point serve only for their source position; language, voice and
    // prosody come from the defaults. Other attributes are copied unchanged.
    if (const SpeechtextTextAttrs* own = entry.attrs->as_textattrs()) {
      scope.source = own->source;
      text.add_attrs(entry.position, scope);
    } else {
      text.add_attrs(entry.position, *entry.attrs);
    }
  }
  return text;
}

}  // namespace

int32_t read_input_text(TtsInstance& instance, const std::string& text, TextFormat format, uint32_t flags,
                        Speechtext& out, std::string& message) {
  // However many bytes are dropped, the host gets one event and the rest of the text is still
  // read.
  size_t dropped = 0;
  std::string cleaned = drop_invalid_utf8(text, &dropped);
  if (dropped) {
    report_failure(instance,
                   {5, VXTTS_E_INVALID_ARGUMENT, -1, "Invalid UTF-8 detected in TTS input text", nullptr});
  }

  const bool positions_in_lexicon = flags & track_positions_in_lexicon;
  std::vector<OffsetShift> shifts;
  if (format == TextFormat::autossml) {
    // The shifts are needed only if positions are tracked and count the markup, since the
    // preparation changes the text in place.
    const bool track = flags & (track_positions | track_positions_in_lexicon);
    prepare_autossml(cleaned, track && (flags & positions_include_markup) ? &shifts : nullptr);
  }
  if (format == TextFormat::text) {
    out = Speechtext();
    if (positions_in_lexicon) {
      // The scope is empty on purpose: it only carries source positions through the lexicon, and
      // add_default_scope fills in the rest later.
      SpeechtextTextAttrs scope;
      out.append_source_text(scope, 0, cleaned);
    } else {
      out += cleaned;
    }
    return 0;
  }
  // Without positions to save, the markup stays in the text as it is and is parsed in read_markup.
  if (!positions_in_lexicon && shifts.empty()) {
    out = Speechtext(std::move(cleaned));
    return 0;
  }

  SsmlSourceReader reader(flags & positions_include_markup);
  // On failure `out` is left as it was.
  if (!reader.parse(cleaned)) {
    message = markup_error + reader.error_message();
    return VXTTS_E_SSML;
  }
  out = reader.take_output();
  // The reader counted in the prepared text; the shifts lead back to the text that the host gave.
  if (!shifts.empty()) remap_source_offsets(out, shifts);
  return 0;
}

void apply_lexicon_stage(const TtsInstance& instance, int32_t stage, Speechtext& text) {
  // Lexicons come and go only while the instance is idle.
  for (const UserLexiconSlot& slot : instance.user_lexicons) {
    // Loading allows one lexicon for each stage, so at most one slot matches.
    if (slot.stage == stage) apply_user_lexicon(text, *slot.lexicon);
  }
}

// The result keeps a reference to the instance in its voice callback, so the instance must outlive
// it.
std::unique_ptr<PresegmenterInput> prepare_text(TtsInstance& instance, const Speechtext& input,
                                                TextFormat format, const JobSettings& settings) {
  std::string base = instance.uri_base;
  Speechtext text = format == TextFormat::text ? add_default_scope(instance, input, settings)
                                               : read_markup(instance, input, format, settings, base);
  // Must follow the reading of markup, as these lexicons are meant to see no tags.
  apply_lexicon_stage(instance, 100, text);
  return std::make_unique<PresegmenterInput>(
      settings.dicts_folder, text,
      [&instance](const std::string& language, const VoiceSelection& voice) {
        return voice_for_scope(instance, language, voice);
      },
      base);
}

}  // namespace vxtts
