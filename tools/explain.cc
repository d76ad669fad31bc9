// Shows what the language rules make of a text.
#include <filesystem>
#include <iostream>
#include <optional>
#include <string>
#include <string_view>

#include "disambiguator/disambiguator_general.h"
#include "normalizer/normalizer_general.h"
#include "normalizer/presegmenter.h"
#include "normalizer/roletext.h"
#include "phonemizer/wordlookup.h"
#include "util/textencoding.h"

namespace {

using namespace vxtts;

constexpr char usage[] =
    "usage: explain LOCALE [--roles] [--steps] [--disambiguate] [--phonemes] [--data FOLDER] < TEXT\n"
    "Prints every sentence of the text as the language's rules read it.\n"
    "  --roles         with the tags of the words\n"
    "  --steps         with every rule that changed it, and the text after that\n"
    "  --disambiguate  with the readings and pauses decided too\n"
    "  --phonemes      with the pronunciation of every word, and the tags of its entry\n"
    "  --data          where the databases are; else beside this program's folder\n";

struct Options {
  std::string locale;
  std::string data;
  bool roles = false;
  bool steps = false;
  bool disambiguate = false;
  bool phonemes = false;
};

bool read_options(int argc, char** argv, Options& options) {
  // build/bin/explain gives build/bin/../data. A program name without a folder gives ../data, seen
  // from the current directory.
  options.data = (std::filesystem::path(argv[0]).parent_path() / ".." / "data").string();
  for (int i = 1; i < argc; ++i) {
    const std::string_view argument = argv[i];
    if (argument == "--roles") {
      options.roles = true;
    } else if (argument == "--steps") {
      options.steps = true;
    } else if (argument == "--disambiguate") {
      options.disambiguate = true;
    } else if (argument == "--phonemes") {
      options.phonemes = true;
    } else if (argument == "--data" && i + 1 < argc) {
      // The increment also steps over the folder, which would otherwise be taken for the locale.
      options.data = argv[++i];
    } else if (argument.substr(0, 1) != "-" && options.locale.empty()) {
      options.locale = argument;
    } else {
      // An unknown option, a second locale and a --data with nothing after it all end here.
      return false;
    }
  }
  return !options.locale.empty();
}

// Looks up the words of sentences.
class Speaker {
 public:
  explicit Speaker(const Options& options)
      : database_(options.locale, options.data + "/" + options.locale + ".db"),
        alphabet_(database_.phoneme_map(database_.has_phoneme_map("ipa") ? "ipa" : "")) {}

  // Cuts the sentence into words at the characters that can't be part of one, and looks each word
  // up. The walk reports text and changes of attributes in turn; a change doesn't end a word, so a
  // word can be put together from several pieces of text.
  void speak(const Speechtext& sentence) const {
    std::string word, roles, roles_here;
    const auto end_word = [&] {
      // For a word of nothing but colons the search gives npos, and npos + 1 is 0, so the word
      // becomes empty and isn't looked up.
      word.resize(word.find_last_not_of(':') + 1);  // a pause
      if (!word.empty()) speak(word, tags_of_roles(roles));
      word.clear();
    };
    sentence.walk(
        [&](size_t from, size_t length) {
          const char* position = sentence.text().data() + from;
          const char* const end = position + length;
          while (position != end) {
            // Decoding also moves position to the next character, which is what brings the loop to
            // its end.
            const char16_t c = utf8_decode(position, end);
            if (!is_word_char(c)) {
              end_word();
              continue;
            }
            // The roles at a word's first character count for the whole word. They are copied
            // because roles_here may change before the word ends.
            if (word.empty()) roles = roles_here;
            utf8_append(word, c);
          }
        },
        [&](size_t, const SpeechtextTextAttrs& attrs) { roles_here = attrs.token.role; },
        [](size_t, const SpeechtextAttrs&) {});
    // A word at the very end has no character after it that would finish it.
    end_word();
  }

 private:
  void speak(const std::string& word, const std::string& tags) const {
    std::cout << "  " << word << tags << "\t";
    // The error takes the place of the pronunciation, so one word that fails doesn't stop the rest
    // of the sentence.
    try {
      const LexiconEntry entry = lookup_word_pronunciation(database_, word, tags);
      std::cout << alphabet_.phonemes_to_text(entry.phonemes()) << "\t" << entry.tags << '\n';
    } catch (const std::exception& error) {
      std::cout << error.what() << '\n';
    }
  }

  // Must stay before alphabet_, which is built from it: members are initialized in the order of
  // their declaration.
  const ttsdictdb database_;
  const PhonemeMap alphabet_;
};

// Takes every line of the input through the same path: cut into sentences, normalize, disambiguate
// if asked to, print, and then look up the words if asked to.
void explain(const Options& options) {
  const auto normalizer = create_normalizer(options.locale, options.data);
  // Made even without --disambiguate, so a language that lacks one of the two stops here with an
  // error.
  const auto disambiguator = create_disambiguator(options.locale, options.data);
  if (!normalizer || !disambiguator) throw std::runtime_error("no rules for " + options.locale);

  const auto shown = [&](const Speechtext& text) { return options.roles ? with_roles(text) : text.text(); };
  if (options.steps) {
    // Goes to both sets of rules, and shows the text in the same form as the finished sentence,
    // with or without roles.
    const auto trace = [&](const std::string& place, const Speechtext& text) {
      std::cout << "  " << place << "\n    " << shown(text) << '\n';
    };
    normalizer->set_trace(trace);
    disambiguator->set_trace(trace);
  }

  // Stays empty without --phonemes, so that no Speaker opens a database for nothing.
  const std::optional<Speaker> speaker =
      options.phonemes ? std::make_optional<Speaker>(options) : std::nullopt;

  std::string line;
  // Each line is a text of its own, so a sentence can't run on into the next line.
  while (std::getline(std::cin, line)) {
    SpeechtextTextAttrs attrs;
    attrs.language = options.locale;
    Speechtext text;
    text.append_source_text(attrs, 0, line);
    PresegmenterInput input(options.data, text, nullptr);
    while (input.has_pending_input()) {
      Speechtext sentence = normalizer->normalize(input.next_sentence());
      if (options.disambiguate) sentence = disambiguator->disambiguate(std::move(sentence));
      // Flushes after each sentence, so that results appear at once when the text is typed in.
      std::cout << shown(sentence) << std::endl;
      if (speaker) speaker->speak(sentence);
    }
  }
}

}  // namespace

int main(int argc, char** argv) {
  Options options;
  if (!read_options(argc, argv, options)) {
    std::cerr << usage;
    return 2;
  }
  try {
    explain(options);
  } catch (const std::exception& error) {
    std::cerr << "explain: " << error.what() << '\n';
    return 1;
  }
}
