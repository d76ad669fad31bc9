/* Speaks a text into a WAV file: the engine's use in one page.
 *
 *     speak [-d FOLDER] [-l LOCALE] [-o FILE.wav] [-f text|ssml|autossml] [-v] [TEXT]
 *
 * Without TEXT it reads standard input. FOLDER holds the engine's "data" folder; -v shows the events. */
#include <stdio.h>
#include <stdlib.h>
#include <string.h>
#include <vxtts.h>

typedef struct Output {
  FILE* file;
  uint32_t bytes;
} Output;

/* Low byte first, as WAV wants it, whatever the machine's own order: 22050 is 0x5622 and gives the
   bytes 22 56. */
static void put_number(FILE* file, uint32_t value, int size) {
  for (; size > 0; --size, value >>= 8) fputc((int)(value & 0xFF), file);
}

/* The sizes are known at the end, when the header is written again. */
static void write_header(const Output* out, uint32_t sample_rate) {
  rewind(out->file);
  fputs("RIFF", out->file);
  /* What follows this field: 36 header bytes (4 of "WAVE", 24 of the format chunk, 8 at the head
     of the data chunk) and the samples. */
  put_number(out->file, 36 + out->bytes, 4);
  fputs("WAVEfmt ", out->file);
  put_number(out->file, 16, 4);
  put_number(out->file, 1, 2); /* PCM */
  put_number(out->file, 1, 2); /* mono */
  put_number(out->file, sample_rate, 4);
  put_number(out->file, 2 * sample_rate, 4);
  put_number(out->file, 2, 2);
  put_number(out->file, 16, 2);
  fputs("data", out->file);
  put_number(out->file, out->bytes, 4);
}

static void on_audio(TtsInstance* tts, const int16_t* samples, size_t size, void* user_data) {
  Output* out = user_data;
  (void)tts;
  /* With items of one byte fwrite returns bytes, so after a short write the header still counts
     only what was accepted. */
  out->bytes += (uint32_t)fwrite(samples, 1, size, out->file);
}

static void on_event(TtsInstance* tts, const TtsEvent* event, void* user_data) {
  const char* text = user_data;
  (void)tts;
  fprintf(stderr, "%6d ms  ", event->audio_ms);
  switch (event->type) {
    case VXTTS_EVENT_TEXT_START:
      fputs("text starts", stderr);
      break;
    case VXTTS_EVENT_TEXT_END:
      fputs("text ends", stderr);
      break;
    case VXTTS_EVENT_SENTENCE:
      fputs("sentence", stderr);
      break;
    case VXTTS_EVENT_WORD:
      fputs("word", stderr);
      /* The position is -1 when not known. Otherwise the word is cut out of the text by its
         length, since no terminator follows it. */
      if (event->index1 >= 0) {
        fprintf(stderr, " \"%.*s\"", (int)(event->index2 - event->index1), text + event->index1);
      }
      break;
    case VXTTS_EVENT_MARK:
      fprintf(stderr, "mark %s", ((const MarkDetail*)event->detail)->name);
      break;
    case VXTTS_EVENT_BREAK:
      fprintf(stderr, "pause of %d ms", (int)((const BreakDetail*)event->detail)->duration);
      break;
    case VXTTS_EVENT_FAILURE:
      fprintf(stderr, "failure: %s", ((const FailureDetail*)event->detail)->message);
      break;
    default:
      fprintf(stderr, "event 0x%x", (unsigned)event->type);
  }
  fputc('\n', stderr);
}

/* Doubles the buffer as needed and keeps a byte for the terminator: of 4096 at most 4095 are
   filled, and exactly 4095 bytes bring one more round at 8192. Returns NULL when memory runs out;
   otherwise the caller frees the text. */
static char* read_all(FILE* file) {
  size_t size = 0, room = 4096;
  char* text = malloc(room);
  while (text) {
    size += fread(text + size, 1, room - size - 1, file);
    if (size + 1 < room) {
      text[size] = '\0';
      return text;
    }
    room *= 2;
    char* larger = realloc(text, room);
    /* After a failed realloc the old block still exists and has to be freed; the NULL then ends
       the loop. */
    if (!larger) free(text);
    text = larger;
  }
  return NULL;
}

static int fail(TtsInstance* tts, const char* what) {
  fprintf(stderr, "speak: %s: %s\n", what, vxttsGetErrorMessage(tts));
  vxttsFree(tts);
  return 1;
}

int main(int argc, char** argv) {
  const char *folder = NULL, *locale = "en_us", *path = "speech.wav", *format = "text", *argument = NULL;
  int verbose = 0;
  for (int i = 1; i < argc; ++i) {
    /* An option is a dash and exactly one character; "-" or "-abc" gives 0 here and counts as the
       text. A second text, or an option without its value, leads to the usage line. */
    const char option = argv[i][0] == '-' && argv[i][1] && !argv[i][2] ? argv[i][1] : '\0';
    if (option == 'v') {
      verbose = 1;
    } else if (option && strchr("dlof", option) && i + 1 < argc) {
      const char** value = option == 'd'   ? &folder
                           : option == 'l' ? &locale
                           : option == 'o' ? &path
                                           : &format;
      *value = argv[++i];
    } else if (!option && !argument) {
      argument = argv[i];
    } else {
      fputs("usage: speak [-d FOLDER] [-l LOCALE] [-o FILE.wav] [-f text|ssml|autossml] [-v] [TEXT]\n",
            stderr);
      return 2;
    }
  }
  char* input = argument ? NULL : read_all(stdin);
  const char* text = argument ? argument : input;
  if (!text) return 1;

  TtsInstance* tts = vxttsInit(folder);
  if (!tts) return 1;
  if (vxttsSetLanguage(tts, locale) < 0) return fail(tts, locale);
  if (vxttsSetVoiceByGender(tts, "male") < 0 && vxttsSetVoiceByGender(tts, "female") < 0)
    return fail(tts, "voice");

  Output out = {fopen(path, "wb"), 0};
  if (!out.file) {
    perror(path);
    vxttsFree(tts);
    return 1;
  }
  float rate = 0;
  vxttsGetSampleRate(tts, &rate);
  /* A header with size 0 for now; it takes the first 44 bytes, so the samples land behind it. */
  write_header(&out, (uint32_t)rate);
  vxttsSetAudioCallback(tts, on_audio, &out);
  if (verbose) {
    const int32_t events = VXTTS_EVENT_FAILURE | VXTTS_EVENT_MARK | VXTTS_EVENT_BREAK | VXTTS_EVENT_WORD |
                           VXTTS_EVENT_SENTENCE | VXTTS_EVENT_TEXT_START | VXTTS_EVENT_TEXT_END;
    vxttsSetParameter(tts, VXTTS_PARAM_EVENT_MASK, VXTTS_TYPE_INT, &events);
    /* A BOOL is the pointer itself, so any non-null one means true. Together the two make
       positions fit the text as passed in, which on_event indexes. */
    vxttsSetParameter(tts, VXTTS_PARAM_TEXT_POSITIONS, VXTTS_TYPE_BOOL, "");
    vxttsSetParameter(tts, VXTTS_PARAM_POSITIONS_IN_MARKUP, VXTTS_TYPE_BOOL, "");
    vxttsSetEventCallback(tts, on_event, (void*)text);
  }

  const int32_t status = vxttsSynthesize(tts, text, format);
  /* vxttsSynthesize returns after the last audio, so the byte count is final. Done before the
     status is looked at, so a failed run still leaves a header that fits its samples. */
  write_header(&out, (uint32_t)rate);
  /* fclose flushes the buffer, so a full disk may show only here. */
  const int written = fclose(out.file) == 0;
  if (status < 0) return fail(tts, "speaking");
  vxttsFree(tts);
  /* NULL when the text came from the command line, which free allows. */
  free(input);
  if (!written) perror(path);
  return written ? 0 : 1;
}
