/*
 * Compiles short rule blocks and checks them in three ways: by the words they rewrite, by the
 * printed form of their compiled parts, and by the message they fail with. compile() has to run
 * first, since it fills the shared `rules_` that rewrite() applies and the condition test prints.
 * Each table row is independent because `rules_` is replaced every time, whereas `lines_` adds up
 * over the calls of one test. Failures travel as plain strings, so a table can expect a message in
 * the same column as a result.
 */
#include "synt/rulecompiler/graphrulecompiler.h"

#include <gtest/gtest.h>

#include "phonemizer/graphrules.h"
#include "synt/graphtransformation.h"
#include "tests/phonemizer/testlanguage.h"
#include "util/platform.h"

namespace vxtts {
namespace {

class GraphRuleCompiler : public testing::Test {
 protected:
  // The message, or "". Adds to `rules_` and `lines_`.
  std::string compile(const std::string& text) {
    // The reader works on a FILE, so the text goes through a temporary file. Without the rewind,
    // reading would start behind the last byte and find nothing.
    const File file(std::tmpfile());
    std::fwrite(text.data(), 1, text.size(), file.get());
    std::rewind(file.get());
    GraphRuleReader reader{
        file.get(), language_->phoneme_map("letters"), &lines_, {}, &language_->graph_rules().symbols()};
    // Whatever is written to stderr while reading is captured and dropped, which keeps the failing
    // cases from filling the test log. Only the returned message counts.
    testing::internal::CaptureStderr();
    std::string message = readGraphRuleBlock(reader);
    testing::internal::GetCapturedStderr();
    // As a database would give them back.
    std::string record;
    // The record is written and read back even when reading failed. So `rules_` holds the rules
    // completed before the error, which ReportsErrors relies on.
    reader.transformation().serialize(record);
    const char* position = record.data();
    rules_ = GraphTransformation::deserialize(position, position + record.size());
    return message;
  }

  // The words are separated by blanks, "*" stands behind the words of a weak pause.
  std::string rewrite(const std::string& words) {
    // The graph nodes hold plain pointers to these records. The vector is declared before the
    // sentence and so outlives it, and the unique_ptrs keep the addresses fixed while the vector
    // grows.
    std::vector<std::unique_ptr<PhonemeGraphNodeData_synt>> data;
    PhonemeGraph sentence;
    for (std::string word : split_whitespace(words)) {
      auto& of_word = data.emplace_back(std::make_unique<PhonemeGraphNodeData_synt>());
      // The new record is already in the vector, so the first word gets number 0, the value that
      // the output loop below starts with.
      of_word->word = static_cast<int32_t>(data.size()) - 1;
      // The star is looked at before it is removed. "t*" gives break 3 and then the word "t", so
      // that the star is not read as a letter.
      of_word->wordDelimited = word.back() == '*' ? 3 : 0;
      if (word.back() == '*') word.pop_back();
      of_word->orth = word;
      of_word->tags = "/NN/";
      std::string letters;
      // The letters are set apart by blanks for the phoneme reader: "tat" becomes "t a t".
      for (const char c : word) letters += std::string(letters.empty() ? "" : " ") + c;
      PhonemeGraph graph(language_.read(letters));
      // The phonemes begin at node 2. The two nodes before them are there even in an empty graph
      // and get no word data.
      for (size_t i = 2; i < graph.nodes.size(); ++i) graph.nodes[i].data = of_word.get();
      sentence.append(graph);
    }
    apply_graph_transformation(rules_, sentence, &language_->graph_rules().symbols());
    std::string result;
    int32_t word = 0;
    for (const auto& [phoneme, node] : sentence.get_phonemes_with_data()) {
      // A blank marks each change of word. Counting starts at word 0, so a result whose first
      // phoneme belongs to word 1 begins with a blank: [t a]->[d a] on "t a" gives the new d to
      // the second word, hence " da".
      if (node && node->word != word) result += " ";
      if (node) word = node->word;
      // Blanks from writing a single phoneme are removed, so those left in the result are word
      // borders only.
      std::string text = language_.write({phoneme});
      text.erase(std::remove(text.begin(), text.end(), ' '), text.end());
      result += text;
    }
    return result;
  }

  const TestLanguage language_{"en_us"};
  GraphTransformation rules_;
  // compile() passes this on without resetting it, so a test that checks the count must set it to
  // 0 first.
  int lines_ = 0;
};

// Each row compiles a rule block and applies it to the words. The first commented row shows that
// "#" hides the rest of its line, closing brace included. The last two rows differ only in
// <max-break:weak>: without it the weak pause behind "t*" prevents the match and the words stay "t
// a", with it they become " da".
TEST_F(GraphRuleCompiler, RulesRewritePronunciations) {
  const struct {
    const char *rules, *words, *result;
  } cases[] = {
      {"{}", "tat", "tat"},
      {" # t\n{ [t] -> [d] # }\n}", "tat", "dad"},
      {"{[t]->[]}", "stop", "sop"},
      {"{[t]+>[d]}", "to", "do"},
      {"{[t]?>[d]}", "to", "to"},
      {"{[?a t ?b]->[?a d ?b]}", "ata", "ada"},
      {"{[?a t]->[t ?a]}", "at", "ta"},
      {"{[:nucleus t]->[d t]}", "ata", "dta"},
      {"{[?a(:nucleus) t]->[?a d]}", "ata tt", "ada tt"},
      // Conditions
      {"{[t(<func>)]->[d]}", "to", "to"},
      {"{[t(<!func:y>)]->[d]}", "to", "do"},
      {"{[t(<pos:NN>,/op$/)]->[d]}", "top to", "dop to"},
      {"{[t((<func>+<pos:NN>),(<true>))]->[d]}", "to", "do"},
      {"{[?a(t+s)]->[d]}", "tosa", "doda"},
      // Syllables and stress
      // A new phoneme belongs to the syllable and the word of the last node that it may come from.
      {"{[t . a]->[d a]}", "t.ata", "data"},
      {"{[' t]->[d]}", "'tat", "'dat"},
      {"{['t]->[d]}", "'tat", "'dat"},
      {"{[<same-syll> t a <same-syll-end>]->[d a]}", "t.a-ta", "t.a-da"},
      // Words: without a pause between them, unless the rule allows it
      {"{[t _ a]->[d _ a]}", "at at tat", "ad at tat"},
      {"{[t a]->[d a]}", "t a", " da"},
      {"{[t a]->[d a]}", "t* a", "t a"},
      {"{[<max-break:weak> t a]->[d a]}", "t* a", " da"},
  };
  for (const auto& c : cases) {
    const std::string message = compile(c.rules);
    // If compiling fails, the message takes the place of the rewritten words, so a mismatch shows
    // why the rule was refused.
    EXPECT_EQ(message.empty() ? rewrite(c.words) : message, c.result) << c.rules;
  }
}

// Checks what a rule turns into. Pattern nodes count from 0, and node 0 stands for what precedes
// the match: [t a] gives "TRUE; id=120; id=101; TRUE", so t is node 1, a is node 2, and the break
// condition covers node[1..2]. In the path, "Mod #1" alone keeps node 1. For [?a t]->[d ?a b] the
// d is made from node 1, ?a is node 1 unchanged, and b is node 2 with its id set to 102.
TEST_F(GraphRuleCompiler, CompilesConditions) {
  const struct {
    const char *rule, *pattern, *condition, *path;
  } cases[] = {
      {"[t]->[]", "TRUE; id=120; TRUE", "TRUE", ""},
      {"[t a]->[]", "TRUE; id=120; id=101; TRUE", "MAX_PROS_BREAK(0,node[1..2])", ""},
      {"[(t+s)'?a]->[?a]", "( TRUE AND ( id=120 OR id=119 ) ); ( stress=3 AND TRUE ); TRUE",
       "NOT (syll(node[0]) = syll(node[1]))", "Mod #1"},
      {"[t(<spell:n>,'a,b+c)]->[]",
       "Node condition error: Conflicting logical operators in condition, add "
       "parenthesis (after phoneme literal)",
       "", ""},
      {"[t('a+b)]->[]", "TRUE; ( id=120 AND ( ( stress=3 AND id=101 ) OR id=102 ) ); TRUE", "TRUE", ""},
      {"[t(:nucleus,'a)]->[]",
       "TRUE; ( id=120 AND ( id_in_set(\"nucleus\") AND stress=3 AND id=101 ) ); TRUE", "TRUE", ""},
      {"[t(<!!func>,<!func:n>,<lang:de>,<pos:>,<voiceparm:rate=80>,<!true>)]->[]",
       "TRUE; ( id=120 AND ( func AND func AND lang=de AND has pos / AND voiceparm(rate=80) AND NOT TRUE ) "
       "); "
       "TRUE",
       "TRUE", ""},
      {"[t(/a[ (<\\/]b/)]->[]", "TRUE; ( id=120 AND ortho=~/a[ (</]b/ ); TRUE", "TRUE", ""},
      {"[t a<max-break:weak>? ?]->[]", "TRUE; id=120; id=101; TRUE; TRUE; TRUE",
       "( MAX_PROS_BREAK(0,node[1..2]) AND MAX_PROS_BREAK(3,node[2..4]) )", ""},
      {"[t a _ b]->[_]", "TRUE; id=120; id=101; id=102; TRUE",
       "( (word(node[1]) = word(node[2])) AND NOT (word(node[2]) = word(node[3])) AND "
       "MAX_PROS_BREAK(0,node[1..3]) )",
       ""},
      {"[?a t]->[d ?a b]", "TRUE; TRUE; id=120; TRUE", "MAX_PROS_BREAK(0,node[1..2])",
       "Mod #1(set id to 104); Mod #1; Mod #2(set id to 102)"},
      {"[t a _ b]->[d 'a . b _ d]", "TRUE; id=120; id=101; id=102; TRUE",
       "( (word(node[1]) = word(node[2])) AND NOT (word(node[2]) = word(node[3])) AND "
       "MAX_PROS_BREAK(0,node[1..3]) )",
       "Mod #2(set id to 104); Mod #2(set id to 101, shift syllable id by +1, set stress to 3); "
       "Mod #2(set id to 102, shift syllable id by +2); Mod #3(set id to 104)"},
  };
  for (const auto& c : cases) {
    // The text starts with the message, if there is one. A refused rule leaves no parts to add, so
    // the row then compares the message alone.
    std::string pattern = compile(std::string("{") + c.rule + "}");
    std::string condition, path;
    // Nodes are joined over the parts, but the condition is that of the last part. This is enough
    // because each row holds a single rule.
    for (const GraphTransformationPart& part : rules_.parts) {
      for (const auto& node : part.pattern) pattern += (pattern.empty() ? "" : "; ") + node.to_string();
      for (const auto& node : part.modifications) path += (path.empty() ? "" : "; ") + node.to_string();
      condition = part.condition.to_string();
    }
    EXPECT_EQ(pattern, c.pattern) << c.rule;
    EXPECT_EQ(condition, c.condition) << c.rule;
    EXPECT_EQ(path, c.path) << c.rule;
  }
}

// The messages are compared whole, including a line break at the end. The position of a symbol can
// decide the message: "|" at the start of the left side lacks a preceding match, while in [t|a] it
// is an unsupported item.
TEST_F(GraphRuleCompiler, ReportsErrors) {
  const struct {
    const char *rules, *message;
  } cases[] = {
      {"", "Unexpected EOF"},
      {"{[t]->[d]", "Unexpected EOF"},
      {"x", "Unexpected character x"},
      {"{\u00e9", "Unexpected wide character"},
      {"{[t]=>[d]}", "Unexpected character ="},
      {"{[t]--[d]}", "Error reading operator"},
      // Symbols
      {"{[t", "Unexpected end of file or encoding error in sequence"},
      {"{[t\n]", "Unexpected end of line in sequence"},
      {"{[t[]", "Error parsing symbol"},
      {"{[/a", "Unfinished regular expression"},
      {"{[/a\n/]", "Unexpected end of line in regular expression"},
      {"{[a\\\n]", "Unexpected end of line (escaped) in sequence"},
      {"{[t(<pos: NN>)]", "Unfinished attribute condition"},
      {"{[t]->[[]}", "Error parsing symbol\n"},
      {"{[q\u00e9]->[]}", "Unrecognized symbol/phoneme \"q\u00e9\""},
      {"{[?a ?a]->[]}", "Ambiguous variable \"?a\" in match"},
      {"{[t]->[?a]}", "Undefined match variable \"?a\""},
      {"{[t]->[?]}", "Unnamed wildcard match (?) not permitted in right-hand side of rule"},
      {"{[:]->[]}", "Single colon not allowed in match"},
      {"{[t(/(/)]->[]}", "Error in regular expression /(/"},
      {"{[t)]->[]}", "Unmatched right parenthesis"},
      {"{[t,a]->[]}", "Logical operator \",\" not allowed outside of condition"},
      {"{[|t]->[]}", "Disjunction \"|\" not allowed without preceding match"},
      {"{[t]->[|]}", "Disjunction \"|\" not allowed on right-hand side"},
      // The left side
      {"{[t|a]->[]}", "Rule left-hand item couldn't be handled (unsupported type)"},
      {"{[t(a]->[]}", "Node condition error: Mismatched parenthesis"},
      {"{[t(a(b))]->[]}",
       "Node condition error: Misplaced opening parenthesis in condition (after phoneme literal)"},
      {"{[t(())]->[]}", "Node condition error: Node subcondition error: Empty condition"},
      {"{[t(a+)]->[]}", "Node condition error: Unexpected end of condition (after logical operator)"},
      {"{[t(:none)]->[]}", "Node condition error: Condition refers to set that does not exist: none"},
      {"{[t(<func:x>)]->[]}", "Node condition error: Invalid value for attribute condition \"func\""},
      {"{[:none]->[]}", "Matching phone set that does not exist: none"},
      {"{[t ']->[]}", "Phoneme condition without matched phoneme"},
      {"{[t ' _ a]->[_]}", "Attempting to apply phoneme condition across word limit"},
      {"{[t<same-syll-end>]->[]}", "same-syll-end without preceding same-syll-start"},
      {"{[<max-break:some> t]->[]}", "Unknown name in max-break attribute condition"},
      {"{[<func> t]->[]}", "This attribute condition not allowed outside of condition parenthesis"},
      // The right side
      {"{[t _ a]->[t]}", "Word delimiters do not match up in rule"},
      {"{[]->[t]}", "Empty LHS and non-empty RHS not permitted in rule"},
      {"{[t]->['d]}", "Syllable splitting not permitted in last word fragment of match"},
      {"{[t]->[:nucleus]}", "Unresolved symbol in rule RHS"},
  };
  for (const auto& c : cases) EXPECT_EQ(compile(c.rules), c.message) << c.rules;

  // The rows above have added to the counter, so it starts again here.
  lines_ = 0;
  EXPECT_EQ(compile("# one\n{\n[t]->[d]  # two\n\n[t\n"), "Unexpected end of line in sequence");
  // The breaks behind "# one", "{" and "# two" and the empty line make 4. The break inside the
  // unfinished "[t" ends the reading and is not counted.
  EXPECT_EQ(lines_, 4);
  // The rule read before the error is kept.
  EXPECT_EQ(rules_.parts.size(), 1u);
}

}  // namespace
}  // namespace vxtts
