#include <string>

#include "normalizer/pass/stages.h"

namespace vxtts::pass {
namespace {

// "pre-" in "pre- and post-war" is said as it is when a word list has it.
bool is_known_beginning(const Hit& hit) {
  const LanguageRules& language = hit.in();
  for (std::string_view words : {"word full", "word init", "word prefix", "word lang_en"})
    if (hit.is_key(words, 1)) return true;
  return !language.dict("word lang_en").is_null() && hit.is_key("word prefix", 2);
}

}  // namespace

Speechtext remove_leftovers(const normalizer_general& language, Speechtext text) {
  static constexpr Rule rules[] = {
      // Marks that languages write to join words.
      whole("(?i) (hundr[ae]) YEARSAVETAGG ?", R"(\1)"),
      whole("(?i) ?YEARSAVETAGG ?", ""),
      whole("(?i) ?HYPHENSIGN ?", "-"),

      group1("[^ ](--) ", ","),
      whole(" ?/ ?", " {W:/} "),
      groups(R"((?<![{L}\.\:])(([{L}0-9]+)(-))(?![{L}0-9]))", {3, ""}).when([](const Hit& hit) {
        return !is_known_beginning(hit);
      }),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
