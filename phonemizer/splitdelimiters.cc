// The simple way to split a word: at its hyphens, colons, apostrophes and capitals.
#include <initializer_list>
#include <utility>

#include "phonemizer/compoundsplitter.h"
#include "util/regexp.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

// These two tests know ASCII letters only, so a cut placed by them falls beside an ASCII letter
// and never inside a UTF-8 character.
bool is_capital(char c) {
  return c >= 'A' && c <= 'Z';
}
bool is_small(char c) {
  return c >= 'a' && c <= 'z';
}

// Decides which unlisted pieces are read letter by letter.
class InitialismTest {
 public:
  // The lists of the dictionaries become alternatives in patterns, which are kept as text and
  // matched without regard to case. always_ is a reference, so the dictionaries must outlive this
  // object.
  explicit InitialismTest(const OpenDicts& dicts) : always_(dicts.find("initset")) {
    const std::string consonants = dicts.find("grapheme_consonants").join();
    const std::string vowels = dicts.find("grapheme_vowels").join();
    const std::string first = dicts.find("grapheme_init_cons_clusters").join();
    const std::string last = dicts.find("grapheme_final_cons_clusters").join();
    open_start_ = "^(" + first + "|" + consonants + ")(" + vowels + ")";
    closed_end_ = "(" + vowels + ")(" + last + "|" + consonants + ")$";
    vowels_only_ = "^(" + vowels + ")+$";
    consonants_only_ = "^(" + consonants + ")+$";
  }

  // Capitals alone are not enough: a piece that opens with consonants and a vowel, or closes with
  // a vowel and consonants, can be read as a word. With N listed as a consonant and A as a vowel,
  // "NATO" opens that way and isn't spelled on that ground. The last three tests don't look at
  // capitals, so "tv" passes as well if both its letters are consonants.
  bool operator()(std::string_view piece) const {
    return always_.contains(piece) ||
           (is_all_capitals(piece) && !found(open_start_, piece) && !found(closed_end_, piece)) ||
           utf8_length(piece) == 1 || found(vowels_only_, piece) || found(consonants_only_, piece);
  }

  // Meant for pieces that have passed the test, as the last answer is simply what remains when the
  // others don't apply. The line break in each answer ends the trace line that add_unlisted
  // begins.
  const char* reason(std::string_view piece) const {
    if (always_.contains(piece)) return "in initset.\n";
    if (utf8_length(piece) == 1) return "just one letter.\n";
    return is_all_capitals(piece) ? "just uppercase letters.\n" : "only consonants or vowels.\n";
  }

  static bool is_all_capitals(std::string_view piece) {
    static const RE capitals("^[[:upper:]]+$");
    return capitals.found_in(piece);
  }

 private:
  static bool found(const std::string& pattern, std::string_view piece) {
    regexp::options options;
    options.all_options |= regexp::caseless;
    return partial_match(pattern, piece, options);
  }

  const DBDict& always_;
  std::string open_start_;
  std::string closed_end_;
  std::string vowels_only_;
  std::string consonants_only_;
};

}  // namespace

// The pieces of a word in their order, and where each comes from.
class CompoundSplitter::Pieces {
 public:
  explicit Pieces(const CompoundSplitter& splitter)
      : splitter_(splitter), is_initialism_(splitter.database_.dicts()) {}

  // A piece that a delimiter ends, and may belong to.
  void add(std::string_view piece, std::string_view with_delimiter) {
    const char* const tags = parts_.empty() ? "/PREFIX/" : "/INTERFIX/";
    const auto lexicons = {&splitter_.prefix_lexicon_, &splitter_.init_lexicon_, &splitter_.split_lexicon_};
    if (!add_listed(with_delimiter, tags, lexicons) && !add_listed(piece, tags, lexicons))
      add_unlisted(piece, tags);
  }

  // What is left of the word, if a lexicon lists it whole.
  bool add_listed_rest(std::string_view rest) {
    const DBDict* const lexicon = splitter_.split_lexicon_.contains(rest)  ? &splitter_.split_lexicon_
                                  : splitter_.init_lexicon_.contains(rest) ? &splitter_.init_lexicon_
                                                                           : nullptr;
    if (!lexicon) return false;
    if (splitter_.trace) print(" Remainder %s in %s\n", std::string(rest).c_str(), lexicon->name().c_str());
    add_part(rest, "/SUFFIX/", lexicon);
    return true;
  }

  void add_last(std::string_view piece, std::string_view delimiter) {
    // An ending is possible only behind an apostrophe or colon, and only after a part that has no
    // lexicon or comes from one of the two named here. So what follows a hyphen is never taken as
    // an ending.
    const bool is_behind_word = !parts_.empty() && (delimiter == "'" || delimiter == ":") &&
                                (!parts_.back().lexicon || parts_.back().lexicon_name == "word full" ||
                                 parts_.back().lexicon_name == "word init");
    const DBDict& endings = splitter_.ending_lexicon_;
    const std::string text(piece);
    const std::string with_delimiter = std::string(delimiter) + text;
    // The form with the delimiter goes first, "'s" before "s", because the longer text is the
    // closer match.
    if (is_behind_word && endings.contains(with_delimiter)) {
      if (splitter_.trace)
        print("Found part %s with delimiter in %s\n", with_delimiter.c_str(), endings.name().c_str());
      add_part(with_delimiter, "/SUFFIX/", &endings);
    } else if (is_behind_word && endings.contains(piece)) {
      if (splitter_.trace)
        print("Part %s after delimiter %s in %s\n", text.c_str(), std::string(delimiter).c_str(),
              endings.name().c_str());
      add_part(piece, "/SUFFIX/", &endings);
    } else if (!add_listed(piece, "/SUFFIX/", {&splitter_.init_lexicon_, &splitter_.split_lexicon_})) {
      add_unlisted(piece, "/SUFFIX/");
    }
  }

  std::list<Wordpart> take() { return std::move(parts_); }

 private:
  // A guessed part without a lexicon.
  void add_part(std::string_view piece, const char* tags, const DBDict* lexicon) {
    const bool counts = lexicon == &splitter_.init_lexicon_ || lexicon == &splitter_.split_lexicon_;
    parts_.emplace_back(std::string(piece), tags, lexicon, counts, false);
  }
  void add_spelled(std::string_view piece, const char* tags) {
    parts_.emplace_back(std::string(piece), tags, nullptr, false, true);
  }

  // The order of the lexicons is the order of preference, as the first one that contains the piece
  // ends the search.
  bool add_listed(std::string_view piece, const char* tags, std::initializer_list<const DBDict*> lexicons) {
    for (const DBDict* const lexicon : lexicons) {
      if (!lexicon->contains(piece)) continue;
      if (splitter_.trace) print("  Part %s in %s\n", std::string(piece).c_str(), lexicon->name().c_str());
      add_part(piece, tags, lexicon);
      return true;
    }
    return false;
  }

  void add_unlisted(std::string_view piece, const char* tags) {
    static const RE two_capitals("^[[:upper:]][[:upper:]]");
    const std::string text(piece);
    // A piece listed in initset must be caught here, before its capitals can cause a cut. A cut
    // that fails falls through to a guess of the whole piece.
    if (is_initialism_(piece)) {
      if (splitter_.trace)
        print("  Part %s not in dict but will treat as init because it's %s", text.c_str(),
              is_initialism_.reason(piece));
      add_spelled(piece, tags);
      return;
    }
    if (two_capitals.found_in(piece) && !InitialismTest::is_all_capitals(piece)) {
      if (splitter_.trace)
        print("  Part %s not in dict, try splitting subword at multiple upper case.\n", text.c_str());
      if (split_at_upper_case(piece)) return;
    }
    if (splitter_.trace) print("  Part %s not in dict, guess all of it.\n", text.c_str());
    add_part(piece, tags, nullptr);
  }

  // "TVhuset": its capitals are spelled, or are a listed initialism; the last may begin the rest. False when
  // it isn't clear where the rest begins.
  bool split_at_upper_case(std::string_view piece) {
    // In "TVhuset" the step is the V at 1, the only capital with a small letter behind it. The
    // cuts to try are 1, giving "T" and "Vhuset", and 2, giving "TV" and "huset". Since the piece
    // begins with two capitals the step is at least 1, so neither half is empty.
    size_t step = 0;
    int steps = 0;
    for (size_t i = 0; i + 1 < piece.size(); ++i) {
      if (!is_capital(piece[i]) || !is_small(piece[i + 1])) continue;
      step = i;
      ++steps;
    }
    // With no such capital, or with several, the caller guesses the piece whole.
    if (steps != 1) return false;
    // The best cut has two listed halves, the next best a listed head.
    for (const auto& [needs_head, needs_tail] : {std::pair(true, true), {true, false}, {false, true}}) {
      // Both cuts are tried at one level before the next, so two listed halves at the later cut
      // beat a listed head at the earlier one.
      for (const size_t cut : {step, step + 1}) {
        if (needs_head && !splitter_.init_lexicon_.contains(piece.substr(0, cut))) continue;
        if (needs_tail && !splitter_.split_lexicon_.contains(piece.substr(cut))) continue;
        add_halves(piece, cut, needs_head, needs_tail);
        return true;
      }
    }
    // Nothing is listed, so the last capital begins the rest and those before it are spelled.
    add_halves(piece, step, false, false);
    return true;
  }

  void add_halves(std::string_view piece, size_t cut, bool head_is_listed, bool tail_is_listed) {
    const char* const head_tags = parts_.empty() ? "/PREFIX/" : "/INTERFIX/SUFFIX/";
    if (head_is_listed) {
      add_part(piece.substr(0, cut), head_tags, &splitter_.init_lexicon_);
    } else {
      add_spelled(piece.substr(0, cut), head_tags);
    }
    if (head_is_listed && !tail_is_listed) {
      add_spelled(piece.substr(cut), "/SUFFIX/");
    } else {
      add_part(piece.substr(cut), "/SUFFIX/", tail_is_listed ? &splitter_.split_lexicon_ : nullptr);
    }
  }

  const CompoundSplitter& splitter_;
  const InitialismTest is_initialism_;
  std::list<Wordpart> parts_;
};

// Works on views into word_, which must not change meanwhile. "TV-huset's" gives "TV" with the
// rest "huset's"; unless that is listed whole, "huset" follows with the rest "s", which, if no
// lexicon lists it either, goes to add_last together with the apostrophe.
void CompoundSplitter::split_at_delimiters() {
  Pieces pieces(*this);
  std::string_view rest = word_;
  std::string_view delimiter;
  while (true) {
    if (trace) print("Splitting '%s' at delimiters.\n", std::string(rest).c_str());
    const size_t position = rest.find_first_of("-:'");
    if (position == std::string_view::npos) break;
    delimiter = rest.substr(position, 1);
    const std::string_view with_delimiter = rest.substr(0, position + 1);
    const std::string_view piece = rest.substr(0, position);
    rest.remove_prefix(position + 1);
    if (trace)
      print(" Part with delimiter: %s\n Part without delimiter: %s\n", std::string(with_delimiter).c_str(),
            std::string(piece).c_str());
    // A delimiter at the start, or right behind another one, leaves no piece.
    if (piece.empty()) continue;
    pieces.add(piece, with_delimiter);
    // The empty rest ends the loop at its next search and keeps add_last from running.
    if (pieces.add_listed_rest(rest)) rest = {};
  }
  if (!rest.empty()) pieces.add_last(rest, delimiter);

  std::list<Wordpart> parts = pieces.take();
  // A single part is no split. A word without delimiters gets here with more than one only when
  // add_last cuts it at its capitals. At cost 0 and without nonsense the split displaces dearer
  // ones, unless keep_all is set, and its joints go untested.
  if (parts.size() > 1) evaluate_candidate(std::move(parts), 0, 0, false);
}

}  // namespace vxtts
