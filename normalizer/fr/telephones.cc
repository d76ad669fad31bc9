/*
 * Finds phone numbers in French text and sets commas between their pairs of digits.
 * normalize_keyword_phone_numbers relies on a word such as "Tél." in front and so accepts digits
 * without separators. normalize_phone_patterns goes by the form of the number and asks
 * may_be_phone_number before reading pairs. Both paths end in put_phone_number.
 */
#include "normalizer/common/telephones.h"

#include "normalizer/fr/normalizer_fr.h"

namespace vxtts {
namespace {

// "(0)1.23.45" becomes "01, 23, 45": each pair is a number.
void read_pairs(Hit& hit) {
  static constexpr Rule rules[] = {
      whole(R"([\(\)]+)", ""), whole(R"([ /\.-])", ", "),      whole("(^ +| +$)", ""),
      whole(" +,", ","),       whole(R"(([ ,])\1+)", R"(\1)"),
  };
  put_phone_number(hit, 1, hit.in().run<rules>(hit.speech(1)));
}

// The same where digits may stand without separators: "0612345678".
void split_into_pairs(Hit& hit) {
  // Longer runs of digits must be split before shorter ones, or the rule for four digits would
  // break them up. A run of nine ends in three digits: "123456789" becomes "12, 34, 56, 789".
  // "0612345678" becomes five pairs, and its leading zero is then set apart: "0 6, 12, 34, 56,
  // 78". The last rules reduce rows of separators, so that "01 - 23" goes from "01, , , 23" to
  // "01,,, 23" and then "01, 23".
  static constexpr Rule rules[] = {
      whole(R"([\(\)])", ""),
      whole(R"([ /\.-])", ", "),
      // Ten digits are five pairs.
      whole(R"((?<!\d)(0\d)(\d\d)(\d\d)(\d\d)(\d\d)(?!\d))", R"(\1, \2, \3, \4, \5)"),
      whole("( |^)(0)(0?)", R"(\1\2 \3 )"),
      whole(R"((\d\d)(\d\d)(\d\d)(\d\d\d))", R"(\1, \2, \3, \4)"),
      whole(R"((\d\d)(\d\d)(\d\d)(\d\d))", R"(\1, \2, \3, \4)"),
      whole(R"((\d\d)(\d\d)(\d\d\d))", R"(\1, \2, \3)"),
      whole(R"((\d\d)(\d\d)(\d\d))", R"(\1, \2, \3)"),
      whole(R"((\d\d)(\d\d\d))", R"(\1, \2)"),
      whole(R"((\d\d)(\d\d))", R"(\1, \2)"),
      whole("(^ +| +$)", ""),
      whole(" +,", ","),
      whole(R"(([ ,])\1+)", R"(\1)"),
  };
  // Only group 3, the number, is replaced; the keyword and the separator behind it stay.
  put_phone_number(hit, 3, hit.in().run<rules>(hit.speech(3)));
}

}  // namespace

// The first pattern allows spaces inside the number, the second periods. A currency behind the
// digits stops both, so that an amount isn't read as a phone number.
Speechtext normalizer_fr::normalize_keyword_phone_numbers(Speechtext text) const {
  static constexpr Rule rules[] = {
      define(
          "KEYWORD",
          R"(((?<![{L}0-9,:\.\/-])[Tt]él\.?|\b[Tt]éléphone|\b[Ff]ax|\b[Pp]ort\.?|\b[Mm]obile|[Aa]ppele[rz]|\bISBN|[a-zA-Z]+[Nn]r|[Bb]ox|giro|code|\bISO|[a-zéèÉÈA-Z]+\.? ?[Nn]uméro|compte|\b(?i)contactez-nous au|\b(?i)appelez-nous au|\b(?i)contactez-nous [{L}0-9-]+ au|\b(?i)appelez-nous [{L}0-9-]+ au))"),

      // "Tél. : 01 23 45 67 89", "Tél. 01.23.45.67.89"
      visit(R"({KEYWORD}([\:, \s\n]+\+?)([\d /\(\)-]+\d)(?!([{L}0-9%]|[ \./-]\d| *({V:currDict}))))",
            split_into_pairs),
      visit(R"({KEYWORD}([\:, \s]+\+?)([\d\(\)/\.-]+\d)(?!([{L}0-9]|[ \.,/-]\d| *({V:currDict}))))",
            split_into_pairs),
  };
  return run<rules>(std::move(text));
}

// Some rules only prepare the text for later ones. "+33123456789" becomes "+33.1.23.45.67.89",
// whose part behind the country code read_pairs then gets. "0033" becomes "0, 0, 33", and the next
// rule accepts "0, 0, " in front of the country code.
Speechtext normalizer_fr::normalize_phone_patterns(Speechtext text) const {
  static constexpr Rule rules[] = {
      define("ALONE", R"((?<!\d[ /\.-]))"),
      define("END", R"((?!([{L}0-9]|[ /-]\d)))"),

      // "+33 (0) 1 23 45 67 89", "+33123456789"
      group1(R"({ALONE}\+\d\d (\((\d)\) *)\d(?: \d{2}){4,}{END})", R"(\2)"),
      whole(R"({ALONE}(00\d\d|\+33)(\d?\d)(\d\d)(\d\d)(\d\d)(\d\d){END})", R"(\1.\2.\3.\4.\5.\6)"),

      // "33 (0)1.23.45.67.89", "0033 1 23 45 67 89", "+33 1 23 45 67 89"
      visit(R"({ALONE}\b(\d{2}[ \.]\(?0\)?\d([\.-])\d{2}(?:\2\d{2}){2,}(?:\2\d)?){END})", read_pairs)
          .when(may_be_phone_number),
      whole(R"({ALONE}\b00(\d\d)(?=([ \.-])\d?\d(?:\2\d{2}){4}{END}))", R"(0, 0, \1)"),
      visit(R"((?:{ALONE}\+?|0, 0, )\d\d(([ \.-])\d?\d(?:\2| )\d?\d(?:\2\d{2}){3,}){END})", read_pairs)
          .when(may_be_phone_number),

      // "01 23 45 67 89", "12.34.56.78"
      visit(R"({ALONE}\b(\(?0\d\)?[ /\.-]\d\d([ \.-])\d\d(?:\2\d{2}){2,}){END})", read_pairs)
          .when(may_be_phone_number),
      visit(R"({ALONE}\b(\d\d([ \.-])\d\d(?:\2\d{2}){2,}){END})", read_pairs).when(may_be_phone_number),
  };
  return run<rules>(std::move(text));
}

}  // namespace vxtts
