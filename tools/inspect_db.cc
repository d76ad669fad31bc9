// Lists what a database file holds, key by key.
#include <exception>
#include <iostream>

#include "phonemizer/languagedata.h"

int main(int argc, char** argv) {
  if (argc != 2) {
    std::cerr << "usage: inspect_db DATABASE\n";
    return 2;
  }
  try {
    vxtts::dump_keys(vxtts::DBDictFile(argv[1]));
  } catch (const std::exception& error) {
    std::cerr << "inspect_db: " << error.what() << '\n';
    return 1;
  }
}
