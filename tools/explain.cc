// Shows what the language rules make of a text.
#include <filesystem>
#include <iostream>
#include <string>
#include <string_view>

#include "disambiguator/disambiguator_general.h"
#include "normalizer/normalizer_general.h"
#include "normalizer/presegmenter.h"
#include "normalizer/roletext.h"

namespace {

using namespace vxtts;

constexpr char usage[] =
    "usage: explain LOCALE [--roles] [--steps] [--disambiguate] [--data FOLDER] < TEXT\n"
    "Prints every sentence of the text as the language's rules read it.\n"
    "  --roles         with the tags of the words\n"
    "  --steps         with every rule that changed it, and the text after that\n"
    "  --disambiguate  with the readings and pauses decided too\n"
    "  --data          where the databases are; else beside this program's folder\n";

struct Options {
  std::string locale;
  std::string data;
  bool roles = false;
  bool steps = false;
  bool disambiguate = false;
};

bool read_options(int argc, char** argv, Options& options) {
  options.data = (std::filesystem::path(argv[0]).parent_path() / ".." / "data").string();
  for (int i = 1; i < argc; ++i) {
    const std::string_view argument = argv[i];
    if (argument == "--roles") {
      options.roles = true;
    } else if (argument == "--steps") {
      options.steps = true;
    } else if (argument == "--disambiguate") {
      options.disambiguate = true;
    } else if (argument == "--data" && i + 1 < argc) {
      options.data = argv[++i];
    } else if (argument.substr(0, 1) != "-" && options.locale.empty()) {
      options.locale = argument;
    } else {
      return false;
    }
  }
  return !options.locale.empty();
}

void explain(const Options& options) {
  const auto normalizer = create_normalizer(options.locale, options.data);
  const auto disambiguator = create_disambiguator(options.locale, options.data);
  if (!normalizer || !disambiguator) throw std::runtime_error("no rules for " + options.locale);

  const auto shown = [&](const Speechtext& text) { return options.roles ? with_roles(text) : text.text(); };
  if (options.steps) {
    const auto trace = [&](const std::string& place, const Speechtext& text) {
      std::cout << "  " << place << "\n    " << shown(text) << '\n';
    };
    normalizer->set_trace(trace);
    disambiguator->set_trace(trace);
  }

  std::string line;
  while (std::getline(std::cin, line)) {
    SpeechtextTextAttrs attrs;
    attrs.language = options.locale;
    Speechtext text;
    text.append_source_text(attrs, 0, line);
    PresegmenterInput input(options.data, text, nullptr);
    while (input.has_pending_input()) {
      Speechtext sentence = normalizer->normalize(input.next_sentence());
      if (options.disambiguate) sentence = disambiguator->disambiguate(std::move(sentence));
      std::cout << shown(sentence) << std::endl;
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
