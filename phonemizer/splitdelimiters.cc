// The simple way to split a word: at its hyphens, colons, apostrophes and capitals.
#include <algorithm>

#include "phonemizer/compoundsplitter.h"
#include "util/regexp.h"
#include "util/stringutil.h"

namespace vxtts {
namespace {

bool is_capital(char c) {
  return c >= 'A' && c <= 'Z';
}
bool is_small(char c) {
  return c >= 'a' && c <= 'z';
}

// Decides which unlisted pieces are read letter by letter.
class InitialismTest {
 public:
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

  bool operator()(std::string_view piece) const {
    return always_.contains(piece) ||
           (is_all_capitals(piece) && !found(open_start_, piece) && !found(closed_end_, piece)) ||
           utf8_length(piece) == 1 || found(vowels_only_, piece) || found(consonants_only_, piece);
  }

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

void CompoundSplitter::split_at_delimiters() {
  const InitialismTest is_initialism(database_.dicts());
  std::list<Wordpart> parts;

  const auto add = [&](std::string_view piece, const char* tags, const DBDict* lexicon) {
    const bool counts = lexicon == &init_lexicon_ || lexicon == &split_lexicon_;
    parts.emplace_back(std::string(piece), tags, lexicon, counts, false);
  };
  const auto add_spelled = [&](std::string_view piece, const char* tags) {
    parts.emplace_back(std::string(piece), tags, nullptr, false, true);
  };
  const auto add_listed = [&](std::string_view piece, const char* tags,
                              std::initializer_list<const DBDict*> lexicons) {
    for (const DBDict* const lexicon : lexicons) {
      if (!lexicon->contains(piece)) continue;
      if (trace) print("  Part %s in %s\n", std::string(piece).c_str(), lexicon->name().c_str());
      add(piece, tags, lexicon);
      return true;
    }
    return false;
  };

  // "TVhuset": its capitals are spelled, or are a listed initialism; the last may begin the rest.
  const auto add_halves = [&](std::string_view piece) {
    const auto is_step = [&](size_t i) { return is_capital(piece[i]) && is_small(piece[i + 1]); };
    size_t step = 0;
    int steps = 0;
    for (size_t i = 0; i + 1 < piece.size(); ++i) {
      if (!is_step(i)) continue;
      step = i;
      ++steps;
    }
    if (steps != 1) return false;
    const char* const head_tags = parts.empty() ? "/PREFIX/" : "/INTERFIX/SUFFIX/";
    const size_t cuts[] = {step, step + 1};
    const auto add_both = [&](size_t cut, bool head_is_listed, bool tail_is_listed) {
      const std::string_view head = piece.substr(0, cut);
      const std::string_view tail = piece.substr(cut);
      if (head_is_listed) {
        add(head, head_tags, &init_lexicon_);
      } else {
        add_spelled(head, head_tags);
      }
      if (tail_is_listed) {
        add(tail, "/SUFFIX/", &split_lexicon_);
      } else if (head_is_listed) {
        add_spelled(tail, "/SUFFIX/");
      } else {
        add(tail, "/SUFFIX/", nullptr);
      }
    };
    for (const auto& [needs_head, needs_tail] : {std::pair(true, true), {true, false}, {false, true}}) {
      for (const size_t cut : cuts) {
        if (needs_head && !init_lexicon_.contains(piece.substr(0, cut))) continue;
        if (needs_tail && !split_lexicon_.contains(piece.substr(cut))) continue;
        add_both(cut, needs_head, needs_tail);
        return true;
      }
    }
    add_both(step, false, false);
    return true;
  };

  const auto add_unlisted = [&](std::string_view piece, const char* tags) {
    static const RE two_capitals("^[[:upper:]][[:upper:]]");
    const std::string text(piece);
    if (is_initialism(piece)) {
      if (trace)
        print("  Part %s not in dict but will treat as init because it's %s", text.c_str(),
              is_initialism.reason(piece));
      add_spelled(piece, tags);
      return;
    }
    if (two_capitals.found_in(piece) && !InitialismTest::is_all_capitals(piece)) {
      if (trace)
        print("  Part %s not in dict, try splitting subword at multiple upper case.\n", text.c_str());
      if (add_halves(piece)) return;
    }
    if (trace) print("  Part %s not in dict, guess all of it.\n", text.c_str());
    add(piece, tags, nullptr);
  };

  std::string_view rest = word_;
  std::string_view delimiter;
  while (true) {
    if (trace) print("Splitting '%s' at delimiters.\n", std::string(rest).c_str());
    const size_t position = rest.find_first_of("-:'");
    if (position == std::string_view::npos) break;
    delimiter = rest.substr(position, 1);
    const std::string_view whole_piece = rest.substr(0, position + 1);
    const std::string_view piece = rest.substr(0, position);
    rest.remove_prefix(position + 1);
    if (trace)
      print(" Part with delimiter: %s\n Part without delimiter: %s\n", std::string(whole_piece).c_str(),
            std::string(piece).c_str());
    if (piece.empty()) continue;

    const char* const tags = parts.empty() ? "/PREFIX/" : "/INTERFIX/";
    const auto lexicons = {&prefix_lexicon_, &init_lexicon_, &split_lexicon_};
    if (!add_listed(whole_piece, tags, lexicons) && !add_listed(piece, tags, lexicons))
      add_unlisted(piece, tags);

    const DBDict* const lexicon = split_lexicon_.contains(rest)  ? &split_lexicon_
                                  : init_lexicon_.contains(rest) ? &init_lexicon_
                                                                 : nullptr;
    if (lexicon) {
      if (trace) print(" Remainder %s in %s\n", std::string(rest).c_str(), lexicon->name().c_str());
      add(rest, "/SUFFIX/", lexicon);
      rest = {};
      break;
    }
  }

  if (!rest.empty()) {
    const std::string with_delimiter = std::string(delimiter) + std::string(rest);
    const bool is_behind_word = !parts.empty() && (delimiter == "'" || delimiter == ":") &&
                                (!parts.back().lexicon || parts.back().lexicon_name == "word full" ||
                                 parts.back().lexicon_name == "word init");
    if (is_behind_word && ending_lexicon_.contains(with_delimiter)) {
      if (trace)
        print("Found part %s with delimiter in %s\n", with_delimiter.c_str(), ending_lexicon_.name().c_str());
      add(with_delimiter, "/SUFFIX/", &ending_lexicon_);
    } else if (is_behind_word && ending_lexicon_.contains(rest)) {
      if (trace)
        print("Part %s after delimiter %s in %s\n", std::string(rest).c_str(), std::string(delimiter).c_str(),
              ending_lexicon_.name().c_str());
      add(rest, "/SUFFIX/", &ending_lexicon_);
    } else if (!add_listed(rest, "/SUFFIX/", {&init_lexicon_, &split_lexicon_})) {
      add_unlisted(rest, "/SUFFIX/");
    }
  }
  if (parts.size() > 1) evaluate_candidate(std::move(parts), 0, 0, false);
}

}  // namespace vxtts
