// Computes the recordings of an English voice, and writes the voice's files.
#include <exception>
#include <iostream>

#include "tools/voicebuilder/voicebuilder.h"

int main(int argc, char** argv) {
  if (argc != 3) {
    std::cerr << "usage: build_voice FOLDER NAME\n";
    return 2;
  }
  try {
    vxtts::build_voice(argv[1], argv[2]);
  } catch (const std::exception& error) {
    std::cerr << "build_voice: " << error.what() << '\n';
    return 1;
  }
}
