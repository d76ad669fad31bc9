/*
 * Settles the punctuation around sentence ends and puts a line break behind each sentence. The
 * quote markers that settle_separators wrote are turned back into plain quotes first, since the
 * later rules look for the quotes themselves. Text inside a marked sentence gets only the
 * punctuation and quote rules.
 */
#include "normalizer/pass/stages.h"

namespace vxtts::pass {
namespace {

// "Note: Remember this" is two sentences, unless the word behind the colon is a name.
bool begins_sentence(const Hit& hit) {
  // Only a capitalised word that is no name leads to a break. The pattern also matches a small
  // letter, or text up to a closing bracket, and these are turned down here: in "(at 5: 30 min)"
  // the colon stands inside the brackets.
  return !hit.in().is_proper_name(hit.text(3)) && !hit.has(3, R"(^([{l}]|[^\(]+\)|[^\[]+\])$)");
}

}  // namespace

Speechtext split_sentences(const normalizer_general& language, Speechtext text, bool in_ssml_sentence) {
  // Of two different marks in a row the second wins: "etc., and" becomes "etc, and", while a comma
  // before a full stop gives way to it.
  static constexpr Rule punctuation_rules[] = {
      // The sentence goes on behind this ellipsis.
      group1(R"((\.\.\.) [{l}])", "TRIPLEDOTSIGN").keep_breaks(),
      whole(R"((?<!\.)\.+ *, ?)", ", ").keep_breaks(),
      whole(R"((?<!\.)\.+ *; ?)", "; ").keep_breaks(),
      whole(R"((?<!\.)\.+ *: ?)", ": ").keep_breaks(),
      whole(R"((?<!,),+ *\. ?)", ". ").keep_breaks(),
      whole(R"((?<!;);+ *\. ?)", ". ").keep_breaks(),
      whole(R"((?<!:):+ *\. ?)", ". ").keep_breaks(),

      // The marks beside quotes.
      whole("(?i)(SPECIALSTARTSIGN +| +SPECIALENDSIGN)", R"(")").keep_breaks(),
      whole(R"((?i) *('|") +ENDSIGN +STARTSIGN +('|") *)", R"(\1 \2)").keep_breaks(),
      whole(R"((?i)STARTSIGN +('|") *)", R"(\1)").keep_breaks(),
      whole(R"((?i) *('|") +ENDSIGN)", R"(\1)").keep_breaks(),
  };
  // Sentences in brackets and quotes stand by themselves.
  static constexpr Rule bracket_rules[] = {
      whole(R"((\. |! |\? |\n|^)\(([^\(\)]+)\) ?\.? +(?![a-z]))", R"(\1\2.\n)").keep_breaks(),
      whole(R"((\. |! |\? |\n|^)\[([^\[\]]+)\] ?\.? +(?![a-z]))", R"(\1\2.\n)").keep_breaks(),
      whole(R"((\. |! |\? |\n|^)\{([^\{\}]+)\} ?\.? +(?![a-z]))", R"(\1\2.\n)").keep_breaks(),
  };
  // Must run before the line rules, which add a full stop of their own behind a quotation: "It
  // rains." in quotes before "She" would end in two.
  static constexpr Rule quote_rules[] = {
      whole(R"~((\. |! |\? |\n|^)"([^"]+\.)(?<!,)"(?= *[A-Z]))~", R"(\1\2)").keep_breaks(),
  };
  // A stop, exclamation or question mark before white space breaks the line whatever follows it,
  // so dots that end no sentence must be settled before this stage.
  static constexpr Rule line_rules[] = {
      whole(R"~((\. |! |\? |\n|^)"([^"]+)(?<!,)" ?\.? +(?![a-z]))~", R"(\1\2.\n)").keep_breaks(),
      whole(R"((\. |! |\? |\n|^)'([^'\n]+(?:([a-zA-Z]'[a-zA-Z])+[^'\n]*)?)(?<!,)' ?\.? +(?![a-z]))",
            R"(\1\2.\n)")
          .keep_breaks(),
      whole(R"((\.|!|\?)(') (?![{l}]))", R"(\1\2\n)").keep_breaks(),
      whole(R"((\.|!|\?)(") (?![{l}]))", R"(\1\2\n)").keep_breaks(),
      whole(R"~(((\.|!|\?)+[\)"']) +(?![a-z]))~", R"(\1\n)").keep_breaks(),
      whole(R"(((\.|!|\?)+)\s)", R"(\1\n)").keep_breaks(),
      groups(R"((\:+[\)]?)( )([{U}][{l}]+|[{l}]|[^\(\n]{1,200}\)|[^\[\n]{1,200}\]))", {2, "\\n"})
          .when(begins_sentence),
  };
  // The markup says where its sentences end.
  text = language.run<punctuation_rules>(std::move(text));
  if (!in_ssml_sentence) text = language.run<bracket_rules>(std::move(text));
  text = language.run<quote_rules>(std::move(text));
  return in_ssml_sentence ? text : language.run<line_rules>(std::move(text));
}

}  // namespace vxtts::pass
