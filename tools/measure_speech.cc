// Measures the engine end to end, as a host sees it: tempo, delay, memory, and where the time goes.
#include <sys/resource.h>

#include <chrono>
#include <cstdio>
#include <fstream>
#include <iostream>
#include <iterator>
#include <sstream>
#include <string>

#include "vxtts.h"

namespace {

using Clock = std::chrono::steady_clock;

double seconds_since(Clock::time_point start) {
  return std::chrono::duration<double>(Clock::now() - start).count();
}

struct Delivery {
  Clock::time_point start;
  double first_block = 0;
  size_t samples = 0;
};

// Sizes come in bytes: a block of 4410 bytes adds 2205 samples, a tenth of a second at 22050 Hz.
void on_audio(TtsInstance*, const int16_t*, size_t size, void* user_data) {
  auto& delivery = *static_cast<Delivery*>(user_data);
  // No samples so far means that this is the first block. After an empty block the time is taken
  // anew with the next one.
  if (!delivery.samples) delivery.first_block = seconds_since(delivery.start);
  delivery.samples += size / sizeof(int16_t);
}

// Exits with the engine's message when it can't speak.
Delivery speak(TtsInstance* tts, const std::string& text) {
  // The clock starts before the callback is set. The engine gets a pointer to this local variable,
  // so the blocks have to arrive before vxttsSynthesize returns.
  Delivery delivery{Clock::now()};
  vxttsSetAudioCallback(tts, on_audio, &delivery);
  if (vxttsSynthesize(tts, text.c_str(), "text") < 0) {
    std::cerr << "measure_speech: " << vxttsGetErrorMessage(tts) << '\n';
    std::exit(1);
  }
  return delivery;
}

}  // namespace

int main(int argc, char** argv) {
  if (argc != 3) {
    std::cerr << "usage: measure_speech INSTALL-FOLDER TEXT-FILE\n";
    return 2;
  }
  std::ifstream file(argv[2]);
  const std::string sample{std::istreambuf_iterator<char>(file), {}};
  if (sample.empty()) return 1;
  // An empty sample would never reach 8000 bytes, hence the test above.
  std::string text;
  while (text.size() < 8000) text += sample;

  TtsInstance* tts = vxttsInit(argv[1]);
  const auto loading = Clock::now();
  if (vxttsSetLanguage(tts, "en_us") < 0 || vxttsSetVoiceByName(tts, "Quorvin") < 0) {
    std::cerr << "measure_speech: " << vxttsGetErrorMessage(tts) << '\n';
    return 1;
  }
  std::printf("loading the voice        %6.1f ms\n", 1000 * seconds_since(loading));
  // The order matters: the first run after loading is the cold one, and the same text again shows
  // the warm delay.
  std::printf("first audio, cold        %6.1f ms\n", 1000 * speak(tts, sample).first_block);
  std::printf("first audio, warm        %6.1f ms\n", 1000 * speak(tts, sample).first_block);

  std::FILE* times = std::tmpfile();
  vxttsTimeacctLog(tts, times);
  const auto start = Clock::now();
  const Delivery delivery = speak(tts, text);
  const double elapsed = seconds_since(start);
  // Has to be the rate at which the engine delivers samples, or the tempo comes out wrong.
  const double speech = static_cast<double>(delivery.samples) / 22050;
  std::printf("%zu characters      %6.1f s of speech in %.3f s: %.0f times real time\n", text.size(), speech,
              elapsed, speech / elapsed);
  rusage usage{};
  getrusage(RUSAGE_SELF, &usage);
  // Linux counts ru_maxrss in kilobytes. It is the peak of the whole process, loading included.
  std::printf("peak memory              %6.1f MB\n", static_cast<double>(usage.ru_maxrss) / 1024);

  std::rewind(times);
  char line[256];
  if (std::fgets(line, sizeof line, times)) std::printf("%s", line);
  // The engine was given the log, so it goes before the log is closed.
  vxttsFree(tts);
  std::fclose(times);
}
