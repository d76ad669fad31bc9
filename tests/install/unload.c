/* A host that lets go of the library while a text's thread still runs, as it does for a moment after the
 * text's last event. */
#include <dlfcn.h>
#include <pthread.h>
#include <stdio.h>
#include <time.h>
#include <vxtts.h>

static void* speak(void* library) {
  TtsInstance* (*init)(const char*) = (TtsInstance * (*)(const char*)) dlsym(library, "vxttsInit");
  int32_t (*synthesize)(TtsInstance*, const char*, const char*) =
      (int32_t(*)(TtsInstance*, const char*, const char*))dlsym(library, "vxttsSynthesizeAsync");
  return synthesize(init(NULL), "<speak>Hello</speak>", "ssml") < 0 ? library : NULL;
}

int main(int argc, char** argv) {
  void* library = argc == 2 ? dlopen(argv[1], RTLD_NOW) : NULL;
  if (!library) {
    fprintf(stderr, "%s\n", argc == 2 ? dlerror() : "usage: unload LIBRARY");
    return 1;
  }
  /* The library would also stay for the sake of a thread that called it, so that one ends first. */
  pthread_t thread;
  void* failed = library;
  if (pthread_create(&thread, NULL, speak, library) != 0) return 1;
  pthread_join(thread, &failed);
  dlclose(library);
  const struct timespec until_it_ends = {0, 200000000};
  nanosleep(&until_it_ends, NULL);
  return failed != NULL;
}
