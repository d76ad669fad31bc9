// Builds a language's database from its plain text sources.
#include <fstream>
#include <iostream>
#include <iterator>
#include <stdexcept>
#include <string>

#include "dictdb/databasebuilder.h"

namespace {

std::string read(const std::string& path) {
  std::ifstream file(path, std::ios::binary);
  std::string text{std::istreambuf_iterator<char>(file), {}};
  // The iterators read from the stream's buffer and leave its state alone, so this catches a file
  // that didn't open; an empty file passes as empty text.
  if (!file) throw std::runtime_error("can't read " + path);
  return text;
}

}  // namespace

int main(int argc, char** argv) {
  if (argc < 3) {
    std::cerr << "usage: build_db DATABASE SOURCE...\n"
                 "What a later source says replaces what an earlier one said.\n";
    return 2;
  }
  try {
    vxtts::DatabaseBuilder builder;
    for (int i = 2; i < argc; ++i) builder.add(read(argv[i]), argv[i]);
    // Nothing is written until every source was read and added, so a source that can't be opened
    // leaves an existing database as it was.
    builder.write(argv[1]);
  } catch (const std::exception& error) {
    std::cerr << "build_db: " << error.what() << '\n';
    return 1;
  }
}
