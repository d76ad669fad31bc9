/*
 * Clears away leftover punctuation and gives lines a proper end. The cleaning rules first restore
 * dots from their sign words, then sort apostrophes from quotes, and then tidy the blanks and
 * marks that this leaves. After that the text gets a final line feed if it has none, and the line
 * end rules run over the result.
 */
#include "normalizer/pass/stages.h"

namespace vxtts::pass {
namespace {

// Two letters must follow, so the first quote in "rock 'n' roll" doesn't count as an opening one.
constexpr char opening_quote[] = "(?<![{L}])(')(?=[{L}]{2})";

// Single quotes in pairs become double ones, unless one of them is an apostrophe.
void unify_quotes(Hit& hit) {
  static constexpr Rule rules[] = {
      whole(opening_quote, R"(")"),
      whole("(?<=[{L},])(')(?![{L}])", R"(")"),
  };
  const LanguageRules& language = hit.in();
  const std::string_view line = hit.text(2);
  // With no quote both searches give npos, and with a single one both give its position, so a line
  // without a possible pair ends here.
  if (line.find('\'') == line.rfind('\'')) return;
  // Unequal counts mean that some quote is an apostrophe. "the dogs' 'big' bowl" has one opening
  // and two closing candidates, so the line stays as it is.
  if (language.pattern(opening_quote).count_in(line) !=
      language.pattern("(?<=[{L},!?;:])(')(?![{L}])").count_in(line))
    return;
  // A possessive anywhere in the line also stops the change, and the rules for single words then
  // decide about its quotes.
  if (line.find("'s ") == std::string_view::npos) hit.put(2, language.run<rules>(hit.speech(2)));
}

void drop_apostrophe(Hit& hit) {
  static constexpr Rule rules[] = {whole("'", "")};
  hit.put(1, hit.in().run<rules>(hit.speech(1)));
}

// Of the quotes around a word those stay that the lexicon has as its apostrophes.
void settle_quoted_word(Hit& hit) {
  const DBDict& lexicon = hit.in().dict("word full");
  const std::string_view quoted = hit.text(1);
  // The quotes are one byte each, so cutting a byte at either end can't split a letter of several
  // bytes.
  const bool has_first = lexicon.contains(quoted.substr(0, quoted.size() - 1));
  const bool has_last = lexicon.contains(quoted.substr(1));
  // If exactly one of the two forms is known, the quote on that side stays. If both are known,
  // nothing changes.
  if (has_first != has_last) {
    hit.put(1, has_first ? R"(\2\3)" : R"(\3\4)");
  } else if (!has_first && !lexicon.contains(quoted)) {
    // Neither form is known, nor the word with both quotes, so the bare word remains.
    hit.put(1, R"(\3)");
  }
}

}  // namespace

Speechtext finish_text(const normalizer_general& language, Speechtext text) {
  // TRIPLEDOTSIGN has to go before DOTSIGN, which is part of it. The quote rules precede the one
  // that deletes double quotes, because unify_quotes produces some. Blanks are squeezed after
  // that, since deleted marks can leave two in a row.
  static constexpr Rule cleaning_rules[] = {
      group1(R"((?:!|\?)(\.)(?:\n|$))", ""),
      group1(R"((?<!\.)(\.)\.(?:\n|$))", ""),
      // Headings have been put in small letters, with the marks in them.
      whole("(?i)TRIPLEDOTSIGN", "..."),
      whole("(?i)DOTSIGN", "."),
      group1(R"((?<!\.)(\.)\.\.\.(?!\.))", ""),
      whole(R"~((?<![{L}0-9])"([{L}0-9][^"]+[^{L}0-9]"[{L}0-9][^"]+[{L}0-9]"[^{L}0-9][^"]*[\.\!\?]))~",
            R"(\1)"),
      group1(R"((\s+)(?:\n|\z|$))", "").keep_breaks(),
      group1(R"((?:\n|\A|^)(\s+))", "").keep_breaks(),
      whole(R"([\[\{])", "("),
      whole(R"([\]\}])", ")"),

      // Apostrophes stay, quotes go.
      visit(R"((\n|\A|^)(.+)(\n|\z|$))", unify_quotes),
      visit("(?<![{L}0-9'])('[{L}]+|[{L}]+')(?![{L}0-9'])", drop_apostrophe).when([](const Hit& hit) {
        return !hit.is_key("word full", 1);
      }),
      visit("(?<![{L}0-9'])((')([{L}]+)('))(?![{L}0-9'])", settle_quoted_word),
      whole("\"+", ""),

      whole("  +", " ").keep_breaks(),
      group1(R"((?:\n|^)( ))", "").keep_breaks(),
      group1(R"(( )[\.,!\:\;\?])", "").keep_breaks(),
      group1(R"((?<![\.,!\:\;\?\)\(])([\.,!\:\;\?\)\(]+)[\.!](?=\n|\z|$))", "").keep_breaks(),
      whole(R"(^([\?!\:\.;,\(\)\-‘\{\}\>\]\[\.#_~\^\$])\1*$)", ""),
      group1(R"((?:\n| |^)(-)[{L}])", ""),
      group1(R"((?<![{L}])([:\._\'-])(?![{L}]))", ""),
  };
  // A comma or semicolon at the line end becomes a dot first; otherwise the next rule would take
  // it for a line without an end mark and add a break. Of several marks in a row the first stays:
  // "What?! No." becomes "What? No."
  static constexpr Rule line_end_rules[] = {
      group1(R"(([,;])(?:\n|\z|$))", "."),
      visit(R"(([^!\?\.:\n])()(\n|\z|$))",
            [](Hit& hit) { hit.put(2, Speechtext() + SpeechtextBreak(0, "auto-sentence", "")); }),
      // "Hello,<break/> you": a pause that the markup asks for stays.
      whole(R"(([\?!\.,;:]) ?[\?!\.,;:-]+)", R"(\1)").keep_breaks(),
      whole(R"(([\?!\.,;:])(?! [^ -]) ?[ -]+)", R"(\1 )").keep_breaks(),
      whole(" +[ -]+ +", " ").keep_breaks(),
  };
  text = language.run<cleaning_rules>(std::move(text));
  // An empty text stays empty and gets no line feed.
  if (!text.empty() && text.text().back() != '\n') text += '\n';
  return language.run<line_end_rules>(std::move(text));
}

}  // namespace vxtts::pass
