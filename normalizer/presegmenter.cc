/*
 * Cuts a marked-up text into sentences and hands them out one by one. The text is first split
 * where language or voice changes; each such piece is cut into parts, and each part into
 * sentences. next_sentence refills a level only when the one below it is used up, so one part at a
 * time is searched. Sentences that the markup sets, and text without a language, skip the search
 * for sentence ends but are still cut to the greatest length.
 */
#include "normalizer/presegmenter.h"

#include <algorithm>
#include <stdexcept>

#include "normalizer/de/inflection.h"
#include "normalizer/longtexts.h"
#include "normalizer/longtokens.h"
#include "normalizer/names.h"
#include "normalizer/rules.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

constexpr size_t longest_part = 16'000;     // that is searched for sentences at a time
constexpr size_t longest_sentence = 2'000;  // that the rules work on

bool language_or_voice_changed(const SpeechtextTextAttrs& a, const SpeechtextTextAttrs& b) {
  return a.language != b.language || a.voice != b.voice;
}

bool is_other_markup_sentence(const SpeechtextTextAttrs& a, const SpeechtextTextAttrs& b) {
  return a.source.paragraph != b.source.paragraph || a.source.sentence != b.source.sentence;
}

// Part of the name of a database file.
bool is_locale(std::string_view language) {
  // Dots and slashes don't pass, so the name can't lead to another folder. An empty name would
  // pass, but segment_part handles that case before it asks.
  return std::all_of(language.begin(), language.end(), [](char c) {
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '_' || c == '-';
  });
}

// A piece without text is dropped only if it has no attributes either. With attributes it joins
// the piece before it, or stands alone if it is the first.
void add(std::list<Speechtext>& pieces, Speechtext piece) {
  if (piece.empty() && piece.attrs().empty()) return;
  if (piece.empty() && !pieces.empty()) {
    pieces.back() += piece;  // a mark behind the last word
  } else {
    pieces.push_back(std::move(piece));
  }
}

bool is_title(const LanguageRules& language, std::string_view word) {
  // A language may lack this dictionary, and then no word counts as a title.
  const DBDict& titles = language.dict("titleDict");
  return !titles.is_null() && titles.contains_value(word);
}

// "Ann (Smith)" and "(Ann) Smith" are one name.
Speechtext open_name_brackets(const LanguageRules& language, Speechtext text) {
  // Blanks before punctuation go first, because the later steps expect the last word right before
  // its stop. Brackets go only if both words are known names; initials and particles such as "van
  // der" may stand between them.
  static constexpr Rule rules[] = {
      group1(R"(( +)[.!\?,;:]+(?![{L}0-9]))", ""),
      define(
          "PARTICLE",
          R"((?:v[ao]n (?:'t |[dt]e[nr]? |het |die )?|d[aeuio] |in (?:de )?|af |zu |[td]e[nr]? |then |thoe |to |up |[ts]'|(?:a[ae]?n|opt?) (?:'t |[dt]e[nr]? |het |die )?)?)"),
      groups(
          R"((?<![{L}0-9\.:-])([{U}][{l}]+)(?: [{U}]\.(?:[{U}]\.)*)? {PARTICLE}(\()([{U}][{l}]+)(\))(?!([{L}0-9/_]|[:'][{L}])))",
          {2, ""}, {4, ""})
          .when([](const Hit& hit) {
            return hit.in().is_proper_name(hit.text(1)) && hit.in().is_proper_name(hit.text(3));
          }),
      groups(
          R"((?<![{L}0-9\.:-])(\()([{U}][{l}]+)(\))(?: [{U}]\.(?:[{U}]\.)*)? {PARTICLE}([{U}][{l}]+)(?!([{L}0-9/_]|[:'][{L}])))",
          {1, ""}, {3, ""})
          .when([](const Hit& hit) {
            return hit.in().is_proper_name(hit.text(2)) && hit.in().is_proper_name(hit.text(4));
          }),
  };
  return language.run<rules>(std::move(text));
}

// Cuts out sentences without small letters, such as headings.
std::list<Speechtext> cut_capitals(const LanguageRules& language, const Speechtext& text) {
  // The sentence before must end in a number or in a word of small letters with a vowel, which
  // keeps out abbreviations such as "bzw.". The capitals themselves may hold no digits and must
  // end in an exclamation or question mark, or in a full stop at the end of a line.
  const RE& pattern = language.pattern(
      R"((?<![{L}0-9\.:-])(((?=[{l}]*[aouåeiyäö])[{l}]++|[0-9]+)[.!\?][^\s{L}0-9,;]*\s+)([^.!\?\){l}0-9]{2,}?(?:[!\?](?:\n|\s|$)+|\.\n\n|\.[ "'\:\;,\)\]]*(?:\n|$))))");
  // Removes what follows the last letter, since the dictionary is asked without the closing
  // punctuation.
  static constexpr Rule trim[] = {group1("[{L}]+([^{L}]+)$", "")};

  std::list<Speechtext> pieces;
  match rest(text);
  // Everything before this point has been added to the pieces, while the search itself goes on
  // from rest.
  match start = rest;
  match before, word, capitals;
  while (pattern.find_and_consume(rest, before, word, capitals)) {
    const std::string expression = before.str() + language.run<trim>(Speechtext(capitals.str())).text();
    if (language.dict("multabrDict").contains(expression)) {
      // A known expression across the stop is no sentence end, so the text up to the end of the
      // match stays in one piece.
      add(pieces, start.up_to(rest));
    } else {
      add(pieces, start.up_to(capitals));
      add(pieces, capitals);
    }
    start = rest;
  }
  add(pieces, start);
  return pieces;
}

// Whether a full stop ends the sentence: `before` are the words before it, `next` is the word behind it, and
// `opening` that word with the punctuation before it.
bool ends_sentence(const LanguageRules& language, const match& before, const match& opening,
                   const match& next) {
  std::string_view last = before.text();
  // Without a blank or line break, find_last_of gives npos, and adding one wraps to zero, so the
  // whole text is the last word.
  last.remove_prefix(last.find_last_of(" \n") + 1);
  const DBDict& expressions = language.dict("multabrDict");
  const std::string expression = std::string(last) + ". " + opening.str();
  // The dictionaries are asked for the last word alone, for that word with the one behind the
  // stop, and for all the words before the stop.
  if (!language.find_abbreviation_dict(last).is_null() || expressions.contains(expression) ||
      expressions.contains(before.text()))
    return false;

  if (language.is_proper_name(next.text())) {
    // A name right behind the stop may belong to what comes before, as in "Prof. Smith". Only a
    // mark between them, such as an opening quote, lets the sentence end here.
    if (!language.finds(R"(^[^\s{L}0-9]+\s*[{U}][ -]?[{l}0-9]+$)", opening.text())) return false;
  } else {
    if (language.locale() == "en_us" && language.finds(R"(U\.S\. ({K:usExpr}|[{l}]))", expression))
      return false;
    if (language.finds(R"(^([{U}]\.)+[{U}]$)", last) && is_name_behind_initials(language, last, next.text()))
      return false;
    // Short capitalised words such as "Prof", dotted ones such as "e.g" and words of consonants
    // alone are taken for abbreviations. This leaves some real sentence ends uncut, as behind
    // "Tom".
    if (language.finds(R"(^([{U}][{l}\.]{0,4}|[{l}]\.[{l}\.]+|[qwrtpsdfghjklzxcvbnm]+)$)", last))
      return false;
    if (is_title(language, next.text()) || language.finds("^([0-9]+|[{l}]+)$", next.text())) return false;
  }
  // German writes nouns with a capital inside sentences too.
  return language.locale() != "de_de" || (german_noun_stem(language, next).empty() &&
                                          !language.finds("[{L}]{15,}|(weise|lich|isch)$", next.text()));
}

void cut_at_full_stops(const LanguageRules& language, const Speechtext& text,
                       std::list<Speechtext>& sentences) {
  // Where the words lead to no full stop, none of them starts a match: the second alternative passes them all
  // at once, which keeps a long text without punctuation from costing the square of its length.
  const RE& pattern = language.pattern(
      R"((?<![{L}0-9\(\.:-])(?:(([{L}\. ]+?)\.[^\s{L}0-9,;]*\s+)([^\s{L}0-9]*\s*([{U}][ -]?[{l}0-9]+|[{l}0-9]{2,}))|[{L}\. ]+(*SKIP)(*FAIL)))");
  match rest(text);
  match start = rest;
  match end, before, opening, next;
  while (pattern.find_and_consume(rest, end, before, opening, next)) {
    // The start stays where it is, so the text up to this stop becomes part of the next sentence
    // that is cut.
    if (!ends_sentence(language, before, opening, next)) continue;
    // The sentence keeps its stop and the white space behind it; an opening quote or bracket goes
    // to the next one.
    add(sentences, start.up_to(opening));
    start = start.starting_from(opening);
  }
  add(sentences, start);
}

}  // namespace

// The iterator points into the list of pieces, so the list must be declared before it in the
// class: members are initialised in the order of their declaration.
PresegmenterInput::PresegmenterInput(std::string dicts_folder, const Speechtext& text,
                                     ChooseVoice choose_voice, std::string uri_base)
    : dicts_folder_(std::move(dicts_folder)),
      choose_voice_(std::move(choose_voice)),
      uri_base_(std::move(uri_base)),
      pieces_(split_at_textattrs(text, language_or_voice_changed)),
      piece_(pieces_.begin()) {}

PresegmenterInput::~PresegmenterInput() = default;

Speechtext PresegmenterInput::next_sentence() {
  // A loop, because a part may yield no sentence at all.
  while (sentence_ == sentences_.end()) {
    if (parts_.empty()) {
      if (piece_ == pieces_.end()) return {};
      take_piece();
    }
    segment_part(break_long_tokens(parts_.front().adjust_whitespace()));
    parts_.pop_front();
  }
  // The sentence is moved out, so each can be handed over only once.
  return std::move(*sentence_++);
}

// Copies language and voice before the piece is moved into the cutting at the end, since the
// attributes belong to the piece.
void PresegmenterInput::take_piece() {
  Speechtext& piece = *piece_++;
  const SpeechtextTextAttrs* attrs = match(piece).textattrs();
  piece_language_ = attrs ? attrs->language : std::string();
  piece_voice_ = attrs ? attrs->voice : VoiceSelection();
  if (piece_language_.empty()) {
    // The empty language tells segment_part to leave the text whole.
    choice_ = {-1, "", piece_voice_};
  } else if (choose_voice_) {
    choice_ = choose_voice_(piece_language_, piece_voice_);
  } else {
    // Without a callback the locale comes from the language tag: "de-DE" becomes "de_de". Only the
    // first hyphen is replaced.
    std::string locale = lowercase(piece_language_);
    const size_t hyphen = locale.find('-');
    if (hyphen != std::string::npos) locale[hyphen] = '_';
    choice_ = {0, std::move(locale), piece_voice_};
  }
  parts_ = cut_long_text(std::move(piece), longest_part);
}

// Replaces the list of sentences, so it may be called only when all earlier ones have been handed
// out.
void PresegmenterInput::segment_part(const Speechtext& part) {
  sentences_.clear();
  for (Speechtext& run : split_at_textattrs(part, is_other_markup_sentence)) {
    if (run.in_ssml_sentence() || choice_.language.empty()) {
      sentences_.push_back(std::move(run));
      continue;
    }
    if (!is_locale(choice_.language)) throw std::runtime_error("dbdict: no database for " + choice_.language);
    // The rules are kept from part to part and built anew only when the locale changes.
    if (!language_ || language_->locale() != choice_.language)
      language_ = std::make_unique<LanguageRules>(choice_.language, dicts_folder_);
    for (const Speechtext& stretch :
         cut_capitals(*language_, open_name_brackets(*language_, std::move(run)))) {
      cut_at_full_stops(*language_, stretch, sentences_);
    }
  }
  for (auto sentence = sentences_.begin(); sentence != sentences_.end();) {
    // The shorter pieces go in before the long sentence, which is then erased, so the order of the
    // text is kept and the new pieces aren't visited again.
    sentences_.splice(sentence, cut_long_text(std::move(*sentence), longest_sentence));
    sentence = sentences_.erase(sentence);
  }
  // Clearing the list made the old iterator invalid, so it has to be set again even if no sentence
  // was found.
  sentence_ = sentences_.begin();
}

}  // namespace vxtts
