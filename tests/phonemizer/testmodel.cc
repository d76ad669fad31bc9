/*
 * Writes two one-state automata and a table of letters beside a database, so that a word is read
 * letter by letter, from a as 101 to z as 126.
 */
#include "tests/phonemizer/testmodel.h"

#include <fst/fstlib.h>

#include <fstream>

namespace vxtts {

void write_letter_model(const std::string& database) {
  // All three files have the database's path with another extension.
  const std::string stem = database.substr(0, database.rfind('.'));
  fst::VectorFst<fst::StdArc> model;
  fst::VectorFst<fst::StdArc> allowed;
  for (auto* automaton : {&model, &allowed}) {
    // The first state added has the number 0, on which all arcs below loop. As both start and
    // final state it accepts words of any length at no cost.
    automaton->SetStart(automaton->AddState());
    automaton->SetFinal(0, 0);
  }
  std::ofstream letters(stem + ".fst_isyms");
  letters << "<eps> 0\n";
  for (int letter = 'a'; letter <= 'z'; ++letter) {
    const int phoneme = 101 + letter - 'a';
    letters << static_cast<char>(letter) << ' ' << letter << '\n';
    model.AddArc(0, fst::StdArc(letter, phoneme, 0, 0));
    allowed.AddArc(0, fst::StdArc(phoneme, phoneme, 0, 0));
  }
  model.Write(stem + ".fst");
  allowed.Write(stem + ".fsa");
}

}  // namespace vxtts
