#include "normalizer/names.h"
#include "normalizer/normalizer_general.h"

namespace vxtts {

Speechtext normalizer_general::expand_dot_abbreviations(Speechtext text) const {
  static constexpr char words_of_1[] = R"({dotDict:\1|tavriltags_internal:X_UNIT})";
  static constexpr char words_of_2[] = R"({dotDict:\2|tavriltags_internal:X_UNIT})";
  // The markup says where the sentence ends, so no dot does.
  static constexpr Rule ssml_rules[] = {
      groups(R"((?<![{L}\.0-9:'-]|COLONTAGG )({K:dotDict})(\.)(?![{L}0-9]))", {1, words_of_1}, {2, ""})
          .unless_spelled(1),
  };
  static constexpr Rule rules[] = {
      groups(
          R"((?<![{L}0-9\.:'-]|COLONTAGG )(({K:dotDict})\.)[,;]? +([{U}][{l}0-9]+|[{U}]\.[{U}]|[{U}]{2,}|(?:[{U}]+[- ])?[0-9]+)(?![{L}0-9]))",
          {1, words_of_2})
          .unless_spelled(2)
          .when([](const Hit& hit) { return continues_sentence(hit.in(), hit.text(3)); }),

      // Where the dot ends the sentence too, it stays.
      groups(R"((?<![{L}\.0-9:'-]|COLONTAGG )({K:dotDict})(?=\.[ "'\:\;,\)\]]*(\n|$)))", {1, words_of_1})
          .unless_spelled(1),
      groups(R"((?<=["'\(\{\[])(({K:dotDict})\.))", {1, words_of_2}).unless_spelled(2),
      groups(R"((?<![{L}0-9\.:'-]|COLONTAGG )(({K:dotDict})\.)(?=\.\n))", {1, words_of_2}).unless_spelled(2),
      groups(R"((?<![{L}0-9\.:'-]|COLONTAGG )({K:dotDict})(?=\.[\:\;, "']+[{U}][{l}0-9]*))", {1, words_of_1})
          .unless_spelled(1),
      groups(R"((?<![{L}0-9\.:'-]|COLONTAGG )(({K:dotDict})\.)(?!( ?[{U}\n]|[{L}0-9])))", {1, words_of_2})
          .unless_spelled(2),
  };
  return text.in_ssml_sentence() ? run<ssml_rules>(std::move(text)) : run<rules>(std::move(text));
}

}  // namespace vxtts
