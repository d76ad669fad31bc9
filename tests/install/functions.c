/* A host that calls every function, rightly and wrongly, in every state of an instance. */
#include <stdio.h>
#include <string.h>
#include <vxtts.h>

/* EXPECT adds to this count and carries on, so one run reports every broken expectation; main
   turns the count into its exit status. */
static int failures;

/* Evaluates the condition once and, if it is false, prints the line, its text and the library's
   message asked for without an instance. The do/while wrapper makes the macro one statement, so it
   can stand unbraced after an if. */
#define EXPECT(condition)                                                                      \
  do {                                                                                         \
    if (!(condition)) {                                                                        \
      fprintf(stderr, "line %d: %s (%s)\n", __LINE__, #condition, vxttsGetErrorMessage(NULL)); \
      ++failures;                                                                              \
    }                                                                                          \
  } while (0)

/* What the callbacks have gathered. It is main's local variable, handed to the library as the
   callbacks' last argument, so it has to live until the instance is freed. */
struct heard {
  /* Sum of the sizes passed to on_audio. It is never reset, so it means something only after the
     first text. */
  size_t bytes;
  int events;
  /* Stays 1 once a text's end has been seen, so main clears it before the next text it wants to
     check. */
  int ended;
};

static void on_audio(TtsInstance* tts, const int16_t* samples, size_t size, void* heard) {
  (void)tts;
  /* A call with null samples adds nothing, so its size can't make up for missing audio. */
  if (samples) ((struct heard*)heard)->bytes += size;
}

static void on_event(TtsInstance* tts, const TtsEvent* event, void* heard) {
  (void)tts;
  ++((struct heard*)heard)->events;
  /* The end counts as an ordinary event too, so events includes it. */
  if (event->type == VXTTS_EVENT_TEXT_END) ((struct heard*)heard)->ended = 1;
}

/* Passes NULL for the instance while the other arguments are mostly plausible, so the instance
   must be what is refused. It keeps no state, which lets main run it both before any text and
   while another instance is paused. */
static void call_without_instance(void) {
  float value;
  /* Only this call may also return 0, so freeing nothing may count as success or as an error, but
     never as a positive result. */
  EXPECT(vxttsFree(NULL) <= 0);
  EXPECT(vxttsSetDictsdir(NULL, ".") == VXTTS_E_INVALID_INSTANCE);
  EXPECT(vxttsSetAudiodir(NULL, ".") == VXTTS_E_INVALID_INSTANCE);
  EXPECT(vxttsSetDebuglevel(NULL, 0) == VXTTS_E_INVALID_INSTANCE);
  /* There is no result to compare here; the check is that the call returns at all. */
  vxttsTimeacctLog(NULL, NULL);
  EXPECT(vxttsSetLanguage(NULL, "en_us") == VXTTS_E_INVALID_INSTANCE);
  EXPECT(vxttsSetVoiceByName(NULL, "Quorvin") == VXTTS_E_INVALID_INSTANCE);
  EXPECT(vxttsSetVoiceByGender(NULL, "male") == VXTTS_E_INVALID_INSTANCE);
  EXPECT(vxttsSetPhonemeAlphabet(NULL, "ipa") == VXTTS_E_INVALID_INSTANCE);
  EXPECT(vxttsGetLanguageVoiceVersion(NULL, NULL, NULL, NULL, NULL) == VXTTS_E_INVALID_INSTANCE);
  EXPECT(vxttsSetPitch(NULL, 100) == VXTTS_E_INVALID_INSTANCE);
  EXPECT(vxttsGetPitch(NULL, &value) == VXTTS_E_INVALID_INSTANCE);
  EXPECT(vxttsSetSpeed(NULL, 100) == VXTTS_E_INVALID_INSTANCE);
  EXPECT(vxttsGetSpeed(NULL, &value) == VXTTS_E_INVALID_INSTANCE);
  EXPECT(vxttsSetVolume(NULL, 100) == VXTTS_E_INVALID_INSTANCE);
  EXPECT(vxttsGetVolume(NULL, &value) == VXTTS_E_INVALID_INSTANCE);
  EXPECT(vxttsSetSampleRate(NULL, 8000) == VXTTS_E_INVALID_INSTANCE);
  EXPECT(vxttsGetSampleRate(NULL, &value) == VXTTS_E_INVALID_INSTANCE);
  /* The address of failures serves only as a valid pointer to an integer. */
  EXPECT(vxttsSetParameter(NULL, VXTTS_PARAM_QUALITY, VXTTS_TYPE_INT, &failures) == VXTTS_E_INVALID_INSTANCE);
  EXPECT(vxttsSetAudioCallback(NULL, on_audio, NULL) == VXTTS_E_INVALID_INSTANCE);
  EXPECT(vxttsSetEventCallback(NULL, on_event, NULL) == VXTTS_E_INVALID_INSTANCE);
  EXPECT(vxttsSynthesize(NULL, "a", "text") == VXTTS_E_INVALID_INSTANCE);
  EXPECT(vxttsSynthesizeAsync(NULL, "a", "text") == VXTTS_E_INVALID_INSTANCE);
  EXPECT(vxttsSetState(NULL, VXTTS_STATE_PAUSED) == VXTTS_E_INVALID_INSTANCE);
  EXPECT(vxttsGetState(NULL) == VXTTS_E_INVALID_INSTANCE);
  EXPECT(vxttsWaitState(NULL, VXTTS_STATE_IDLE, 0) == VXTTS_E_INVALID_INSTANCE);
  EXPECT(vxttsLoadLexiconFromFile(NULL, "x", 0) == VXTTS_E_INVALID_INSTANCE);
  EXPECT(vxttsUnloadLexicon(NULL, 1) == VXTTS_E_INVALID_INSTANCE);
}

/* Gives bad arguments to a valid instance. It has to be idle: with a text in progress, the two
   vxttsSynthesize calls would return VXTTS_E_BUSY instead of the errors expected here. Where only
   "< 0" is asked, the exact code is left open. */
static void call_wrongly(TtsInstance* tts) {
  /* One more than a quality of 100 and refused as out of range below, whereas call_while_it_speaks
     has 90 accepted for the same parameter. */
  const int32_t number = 101;
  EXPECT(vxttsSetLanguage(tts, "") == VXTTS_E_INVALID_LANGUAGE);
  EXPECT(vxttsSetLanguage(tts, "xx_xx") == VXTTS_E_LANGUAGE_NOT_INSTALLED);
  EXPECT(vxttsSetLanguage(tts, NULL) < 0);
  EXPECT(vxttsSetVoiceByName(tts, "Nobody") < 0);
  EXPECT(vxttsSetVoiceByGender(tts, "tall") < 0);
  EXPECT(vxttsSetPitch(tts, -1) == VXTTS_E_OUT_OF_RANGE);
  EXPECT(vxttsGetPitch(tts, NULL) < 0);
  EXPECT(vxttsSetSpeed(tts, -1) == VXTTS_E_OUT_OF_RANGE);
  EXPECT(vxttsGetSpeed(tts, NULL) < 0);
  EXPECT(vxttsSetVolume(tts, 1000) == VXTTS_E_OUT_OF_RANGE);
  EXPECT(vxttsGetVolume(tts, NULL) < 0);
  EXPECT(vxttsSetSampleRate(tts, -1) == VXTTS_E_OUT_OF_RANGE);
  EXPECT(vxttsGetSampleRate(tts, NULL) < 0);
  EXPECT(vxttsSetParameter(tts, VXTTS_PARAM_QUALITY, VXTTS_TYPE_INT, &number) == VXTTS_E_OUT_OF_RANGE);
  EXPECT(vxttsSetParameter(tts, VXTTS_PARAM_QUALITY, VXTTS_TYPE_STRING, "1") == VXTTS_E_PARAMETER_TYPE);
  EXPECT(vxttsSetParameter(tts, 9999, VXTTS_TYPE_INT, &number) < 0);
  /* Two states joined by a bitwise or are not one state to change to. */
  EXPECT(vxttsSetState(tts, VXTTS_STATE_PAUSED | VXTTS_STATE_SPEAKING) < 0);
  EXPECT(vxttsLoadLexiconFromFile(tts, "/no/such/file", 0) < 0);
  /* The lexicons that use_files loads get the numbers 1 and 2, so 77 belongs to none. */
  EXPECT(vxttsUnloadLexicon(tts, 77) < 0);
  EXPECT(vxttsSynthesize(tts, NULL, "text") == VXTTS_E_INVALID_ARGUMENT);
  EXPECT(vxttsSynthesize(tts, "a", "html") == VXTTS_E_TEXT_FORMAT);
  /* After so many failed calls the instance must have some message; its wording is left open. */
  EXPECT(strlen(vxttsGetErrorMessage(tts)) > 0);
}

/* Needs no instance, since code strings are looked up by number alone. */
static void read_codes(void) {
  /* Codes are listed by hand, so a new one is checked only once it is added here. */
  static const int32_t codes[] = {VXTTS_E_INVALID_LANGUAGE,
                                  VXTTS_E_LANGUAGE_NOT_INSTALLED,
                                  VXTTS_E_INVALID_ALPHABET,
                                  VXTTS_E_ALPHABET_NOT_SUPPORTED,
                                  VXTTS_E_OUT_OF_RANGE,
                                  VXTTS_E_SSML,
                                  VXTTS_E_INVALID_VOICE,
                                  VXTTS_E_VOICE_NOT_INSTALLED,
                                  VXTTS_E_PARAMETER_TYPE,
                                  VXTTS_E_INVALID_INSTANCE,
                                  VXTTS_E_TEXT_FORMAT,
                                  VXTTS_E_INVALID_ARGUMENT,
                                  VXTTS_E_LEXICON,
                                  VXTTS_E_BUSY,
                                  VXTTS_E_STATE,
                                  VXTTS_E_NO_THREADS,
                                  VXTTS_E_TIMEOUT,
                                  VXTTS_E_RESOURCE_FORMAT,
                                  VXTTS_E_RESOURCE_FORBIDDEN,
                                  VXTTS_E_RESOURCE_NOT_FOUND,
                                  VXTTS_E_RESOURCE_READ,
                                  VXTTS_E_RESOURCE_UNAVAILABLE,
                                  VXTTS_E_NO_LANGUAGE,
                                  VXTTS_E_THREADING,
                                  VXTTS_E_FAILURE,
                                  VXTTS_E_VERSION};
  size_t i;
  for (i = 0; i < sizeof codes / sizeof *codes; ++i) {
    /* Compares just the first seven characters, so any text that begins with "Unknown" fails,
       whatever follows it. */
    EXPECT(strncmp(vxttsGetErrorCodeString(codes[i]), "Unknown", 7) != 0);
  }
  EXPECT(strcmp(vxttsGetErrorCodeString(VXTTS_OK), "Success") == 0);
  /* Shows what the loop above guards against: -3 gets a general text that begins with "Unknown". */
  EXPECT(strcmp(vxttsGetErrorCodeString(-3), "Unknown parameter error") == 0);
}

/* A lexicon that makes one word of another, and a log of the times. */
static void use_files(TtsInstance* tts, const char* install_folder) {
  char data[4096], log_line[200] = "";
  /* Written to the current folder, which therefore has to be writable. */
  FILE* const lexicon = fopen("lexicon.txt", "w");
  FILE* const log = tmpfile();
  if (!lexicon || !log) {
    ++failures;
    return;
  }
  fputs("X1\tfoo\tbar\n", lexicon);
  /* Closing flushes the buffered line to the file; otherwise the library could read an empty
     lexicon. */
  fclose(lexicon);
  /* A successful load returns the lexicon's number, and the first one is 1. The same file with the
     same last argument is then refused, with 100 it is loaded again as 2, and 50 is an invalid
     argument. The refused load in between uses up no number. */
  EXPECT(vxttsLoadLexiconFromFile(tts, "lexicon.txt", 0) == 1);
  EXPECT(vxttsLoadLexiconFromFile(tts, "lexicon.txt", 0) == VXTTS_E_LEXICON);
  EXPECT(vxttsLoadLexiconFromFile(tts, "lexicon.txt", 100) == 2);
  EXPECT(vxttsLoadLexiconFromFile(tts, "lexicon.txt", 50) == VXTTS_E_INVALID_ARGUMENT);
  snprintf(data, sizeof data, "%s/data", install_folder);
  EXPECT(vxttsSetDictsdir(tts, data) == 0 && vxttsSetAudiodir(tts, data) == 0);
  vxttsTimeacctLog(tts, log);
  EXPECT(vxttsSynthesize(tts, "foo", "text") == 0);
  /* Detaches the log before this function reads and closes it, so that the library no longer holds
     a closed stream. */
  vxttsTimeacctLog(tts, NULL);
  /* C requires a repositioning between writing to a stream and reading from it, and the reading
     has to start at the first line. */
  rewind(log);
  /* The 15 characters compared are the fixed start of the line; what follows them is not checked.
     If fgets fails, the comparison is skipped and the expectation fails. */
  EXPECT(fgets(log_line, sizeof log_line, log) && strncmp(log_line, "text 0.0kiB ps ", 15) == 0);
  fclose(log);
  /* Unloading by the numbers returned above keeps "foo" from being replaced in later texts. */
  EXPECT(vxttsUnloadLexicon(tts, 1) == 0 && vxttsUnloadLexicon(tts, 2) == 0);
  remove("lexicon.txt");
}

/* Brings the instance to the state that the rest of main relies on: a language, a voice, events
   switched on and both callbacks writing to the same struct. */
static void set_up(TtsInstance* tts, struct heard* heard) {
  /* Sets the sixteen lowest bits of the event mask, so that main can expect more than ten events
     from one text. */
  const int32_t all_events = 0xFFFF;
  uint32_t language_version, voice_version;
  EXPECT(vxttsSetDebuglevel(tts, 0) == 0);
  /* Written with a hyphen and capitals here and as "en_us" elsewhere; both forms have to be
     accepted. */
  EXPECT(vxttsSetLanguage(tts, "en-US") >= 0);
  EXPECT(vxttsSetPhonemeAlphabet(tts, "ipa") >= 0);
  /* One gender is enough, and the second call is made only if the first fails. */
  EXPECT(vxttsSetVoiceByGender(tts, "male") >= 0 || vxttsSetVoiceByGender(tts, "female") >= 0);
  EXPECT(vxttsSetVoiceByName(tts, "Quorvin") >= 0);
  EXPECT(vxttsGetLanguageVoiceVersion(tts, NULL, NULL, &language_version, &voice_version) >= 0);
  EXPECT(vxttsSetParameter(tts, VXTTS_PARAM_EVENT_MASK, VXTTS_TYPE_INT, &all_events) >= 0);
  EXPECT(vxttsSetAudioCallback(tts, on_audio, heard) >= 0);
  EXPECT(vxttsSetEventCallback(tts, on_event, heard) >= 0);
}

/* Main calls this while a text is paused. The pause matters: a text that went on speaking could
   end between two calls, and the expected VXTTS_E_BUSY would then depend on timing. */
static void call_while_it_speaks(TtsInstance* tts) {
  float value = 0;
  const int32_t number = 90;
  /* The refused call must leave the instance whole, as everything below and the rest of main still
     use it. */
  EXPECT(vxttsFree(tts) == VXTTS_E_BUSY);
  EXPECT(vxttsSynthesize(tts, "a", "text") == VXTTS_E_BUSY);
  EXPECT(vxttsSynthesizeAsync(tts, "a", "text") == VXTTS_E_BUSY);
  EXPECT(vxttsSetAudioCallback(tts, NULL, NULL) == VXTTS_E_BUSY);
  EXPECT(vxttsSetEventCallback(tts, NULL, NULL) == VXTTS_E_BUSY);
  /* The file doesn't exist at this point, yet the answer must be busy and not a file error. */
  EXPECT(vxttsLoadLexiconFromFile(tts, "lexicon.txt", 0) == VXTTS_E_BUSY);
  EXPECT(vxttsUnloadLexicon(tts, 1) == VXTTS_E_BUSY);
  /* For the next text */
  EXPECT(vxttsSetLanguage(tts, "en_us") >= 0);
  EXPECT(vxttsSetVoiceByName(tts, "Quorvin") >= 0);
  /* The same number, 90, is refused for this parameter and accepted for the quality on the next
     line. */
  EXPECT(vxttsSetParameter(tts, VXTTS_PARAM_PITCH_LEVELS, VXTTS_TYPE_INT, &number) < 0);
  EXPECT(vxttsSetParameter(tts, VXTTS_PARAM_QUALITY, VXTTS_TYPE_INT, &number) >= 0);
  /* The value is compared only after both calls have succeeded, so a failed read can't pass on an
     old value. */
  EXPECT(vxttsSetPitch(tts, 110) >= 0 && vxttsGetPitch(tts, &value) >= 0 && value == 110);
  EXPECT(vxttsSetSpeed(tts, 300) >= 0 && vxttsGetSpeed(tts, &value) >= 0 && value == 300);
  EXPECT(vxttsSetVolume(tts, 50) >= 0 && vxttsGetVolume(tts, &value) >= 0 && value == 20);
}

/* Takes the install folder as its only argument; without it the library gets NULL and use_files is
   left out. The order matters: wrong calls first, then set_up, a text that blocks, one that is
   paused and resumed, and one that is stopped. */
int main(int argc, char** argv) {
  static const char text[] = "One two three four five six seven. Eight nine ten. This goes on for a while.";
  struct heard heard = {0, 0, 0};
  TtsInstance* tts = vxttsInit(argc == 2 ? argv[1] : NULL);
  if (!tts) return 1;
  EXPECT(vxttsGetRuntimeVersion() > 0);
  read_codes();
  call_without_instance();
  call_wrongly(tts);
  set_up(tts, &heard);

  EXPECT(vxttsGetState(tts) == VXTTS_STATE_IDLE);
  /* Pausing is an error when nothing is being spoken. */
  EXPECT(vxttsSetState(tts, VXTTS_STATE_PAUSED) < 0);
  EXPECT(vxttsSynthesize(tts, text, "text") >= 0);
  /* Read without any waiting, so vxttsSynthesize must have made its callbacks before it returned. */
  EXPECT(heard.bytes > 22050 && heard.events > 10 && heard.ended);
  if (argc == 2) use_files(tts, argv[1]);

  /* Cleared before the text starts, because the callbacks may set it as soon as the next call is
     made. */
  heard.ended = 0;
  EXPECT(vxttsSynthesizeAsync(
             tts, "<speak xml:lang='en-US'>One <mark name='here'/> two three four five six.</speak>",
             "ssml") >= 0);
  EXPECT(vxttsSetState(tts, VXTTS_STATE_PAUSED) >= 0);
  EXPECT(vxttsGetState(tts) == VXTTS_STATE_PAUSED);
  /* Pausing again is no error and returns exactly 0. */
  EXPECT(vxttsSetState(tts, VXTTS_STATE_PAUSED) == 0);
  /* A paused text can't become idle, so this wait has to run out. */
  EXPECT(vxttsWaitState(tts, VXTTS_STATE_IDLE, 20) == VXTTS_E_TIMEOUT);
  call_while_it_speaks(tts);
  call_without_instance();
  /* Without resuming, the wait below would time out as the one above did. */
  EXPECT(vxttsSetState(tts, VXTTS_STATE_SPEAKING) >= 0);
  EXPECT(vxttsWaitState(tts, VXTTS_STATE_IDLE, 60000) == 0);
  /* By the time the instance is idle, the end event must already have been delivered. */
  EXPECT(heard.ended);

  EXPECT(vxttsSetSampleRate(tts, 8000) >= 0);
  EXPECT(vxttsSynthesizeAsync(tts, text, "autossml") >= 0);
  /* Stops the text early, so neither its end event nor its audio is checked afterwards. */
  EXPECT(vxttsSetState(tts, VXTTS_STATE_STOPPING) >= 0);
  EXPECT(vxttsWaitState(tts, VXTTS_STATE_IDLE, 60000) == 0);
  /* Repeats the wrong calls after speech, a pause and a stop, to show that errors stay the same on
     a used instance. */
  call_wrongly(tts);
  EXPECT(vxttsFree(tts) == 0);
  /* Returns 0 or 1 and not the count itself, since an exit status keeps only its low bits and 256
     failures would look like success. */
  return failures != 0;
}
