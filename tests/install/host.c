/* A host that is linked with the installed library. */
#include <stdio.h>
#include <vxtts.h>

int main(int argc, char** argv) {
  TtsInstance* tts = argc == 2 ? vxttsInit(argv[1]) : NULL;
  if (!tts) return 1;
  const int status = vxttsSetLanguage(tts, "en_us");
  if (status < 0) fprintf(stderr, "%s\n", vxttsGetErrorMessage(tts));
  return vxttsFree(tts) < 0 || status < 0;
}
