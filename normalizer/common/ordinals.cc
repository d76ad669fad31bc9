/*
 * Makes an ordinal from the cardinal that read_number builds, by exchanging its last words, so
 * that "ordinalDict" needs no entry for every number. Round hundreds go through the language's own
 * function instead. When neither way works the answer is "", which a caller has to check before it
 * passes the words to tagged_as_ordinal.
 */
#include "normalizer/common/ordinals.h"

#include "normalizer/common/number_words.h"
#include "util/speechtext_edit.h"

namespace vxtts {
namespace {

bool ends_with(std::string_view text, std::string_view ending) {
  // An empty ending would fit any text, and read_ordinal would then add an ordinal to a cardinal
  // without replacing anything.
  return !ending.empty() && text.size() >= ending.size() &&
         text.substr(text.size() - ending.size()) == ending;
}

}  // namespace

Speechtext drop_leading_zeros(const LanguageRules& language, Speechtext number) {
  static constexpr Rule rules[] = {whole("^0+(?=[^0])", "")};
  return language.run<rules>(std::move(number));
}

std::string read_ordinal(const normalizer_general& language, const match& digits,
                         std::string (*of_hundreds)(std::string cardinal)) {
  const DBDict& ordinals = language.dict("ordinalDict");
  std::string_view number = digits.text();
  // "07" is looked up as "7".
  if (number.size() == 2 && number[0] == '0') number.remove_prefix(1);
  std::string known = ordinals.lookup_str(number);
  if (!known.empty() || number.size() < 2) return known;

  std::string cardinal = read_number(language, number);
  const std::string_view tail = number.substr(number.size() - 2);
  // "300" goes to of_hundreds, as its last two digits have no words in the cardinal to exchange.
  // "000" gets no ordinal.
  if (tail == "00") return number[0] == '0' ? std::string() : of_hundreds(std::move(cardinal));
  // The unit alone, as in "twenty-first", before the teens and the tens, which are words of their own.
  for (const std::string_view last : {tail.substr(1), tail}) {
    const std::string ordinal = ordinals.lookup_str(last);
    const std::string words = read_number(language, last);
    // "112" fails with "2", since "twelve" does not end in "two", and succeeds with "12". In "130"
    // the "0" is passed over, as it is not spoken.
    if (last == "0" || ordinal.empty() || !ends_with(cardinal, words)) continue;
    return cardinal.replace(cardinal.size() - words.size(), words.size(), ordinal);
  }
  return {};
}

Speechtext tagged_as_ordinal(std::string words, const match& number) {
  const uint32_t length = static_cast<uint32_t>(words.size());
  return tag_role(Speechtext(std::move(words), number), {0, length, false, "tavriltags:RO"});
}

}  // namespace vxtts
