/*
 * Reads a fraction as such only where a sign before it or a percent sign behind it shows that it
 * is one, and names the slash between other numbers.
 */
#include "normalizer/pass/stages.h"

namespace vxtts::pass {
namespace {

void read_fraction(Hit& hit) {
  // Group 1 holds only the fraction, so the sign stays in the text.
  hit.put(1, hit.in<normalizer_general>().say_fraction(hit.speech(1)));
}

}  // namespace

Speechtext read_signed_fractions(const normalizer_general& language, Speechtext text) {
  static constexpr Rule rules[] = {
      // "x = 3/4", "minus 1/2", "3/4 %".
      visit(
          R"((?<![{L}\.0-9\:-])(?:[=±+-]|{W:+}|{W:minus}|{W:±}|{W:divide}|{W:times}|{W:=}) ?((?:\d+ )?\d+/\d+)(?![\.,:-][0-9]|[0-9]))",
          read_fraction),
      visit(R"((?<![{L}\.0-9\:-])((?:\d+ )?\d+/\d+) ?(?:%|{W:%})(?!([{L}0-9\/-]|[\/\.-]\d)))", read_fraction),
  };
  return language.run<rules>(std::move(text));
}

// Runs after read_signed_fractions, which finds no fraction once the slash is a word.
Speechtext read_number_slashes(const normalizer_general& language, Speechtext text) {
  static constexpr Rule rules[] = {
      group1(R"((?<![0-9][+\.,-\:]|[0-9])[1-9]\d{0,2}(/)[1-9]\d{0,5}(?![\.,:-][0-9]|[0-9]))", " {W:/} "),
  };
  return language.run<rules>(std::move(text));
}

}  // namespace vxtts::pass
