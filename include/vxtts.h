/* The speech engine's C interface.
 *
 * A host creates an instance, chooses a language and a voice, sets callbacks and hands over text:
 *
 *     TtsInstance* tts = vxttsInit("/usr/share/vxtts");
 *     vxttsSetLanguage(tts, "en_us");
 *     vxttsSetVoiceByGender(tts, "male");
 *     vxttsSetAudioCallback(tts, play, NULL);
 *     vxttsSynthesize(tts, "Hello, world.", "text");
 *     vxttsFree(tts);
 *
 * All strings are UTF-8 and copied by the engine. Functions return a status: 0 or above is success, a
 * negative value one of the VXTTS_E_ codes; vxttsGetErrorMessage says more. Every function may be called
 * from any thread; an instance speaks one text at a time, several instances speak side by side.
 */
#ifndef VXTTS_H
#define VXTTS_H

#include <stddef.h>
#include <stdint.h>
#include <stdio.h>

#if defined(_WIN32)
#define VXTTS_API __declspec(dllexport)
#else
#define VXTTS_API __attribute__((visibility("default")))
#endif

#ifdef __cplusplus
extern "C" {
#endif

/* An engine instance: its settings, its loaded voice and the text that it speaks. */
typedef struct TtsInstance TtsInstance;

/* Status codes. vxttsGetErrorCodeString gives the text of each. */
enum {
  VXTTS_OK = 0,
  VXTTS_E_INVALID_LANGUAGE = -1,
  VXTTS_E_LANGUAGE_NOT_INSTALLED = -2,
  VXTTS_E_INVALID_ALPHABET = -4,
  VXTTS_E_ALPHABET_NOT_SUPPORTED = -5,
  VXTTS_E_OUT_OF_RANGE = -6,
  VXTTS_E_SSML = -7,
  VXTTS_E_INVALID_VOICE = -8,
  VXTTS_E_VOICE_NOT_INSTALLED = -9,
  VXTTS_E_PARAMETER_TYPE = -16,
  VXTTS_E_INVALID_INSTANCE = -17,
  VXTTS_E_TEXT_FORMAT = -18,
  VXTTS_E_INVALID_ARGUMENT = -19,
  VXTTS_E_LEXICON = -21,
  VXTTS_E_BUSY = -101,
  VXTTS_E_STATE = -102,
  VXTTS_E_NO_THREADS = -103,
  VXTTS_E_TIMEOUT = -104,
  VXTTS_E_RESOURCE_FORMAT = -120,
  VXTTS_E_RESOURCE_FORBIDDEN = -121,
  VXTTS_E_RESOURCE_NOT_FOUND = -122,
  VXTTS_E_RESOURCE_READ = -123,
  VXTTS_E_RESOURCE_UNAVAILABLE = -124,
  VXTTS_E_NO_LANGUAGE = -130,
  VXTTS_E_THREADING = -201,
  VXTTS_E_FAILURE = -202,
  VXTTS_E_VERSION = -203
};

/* What an instance is doing. The values are bits, so that vxttsWaitState can wait for several. */
enum { VXTTS_STATE_IDLE = 1, VXTTS_STATE_PAUSED = 2, VXTTS_STATE_SPEAKING = 4, VXTTS_STATE_STOPPING = 8 };

/* Event types, the bits of the event mask (VXTTS_PARAM_EVENT_MASK). The comment names the detail record. */
enum {
  VXTTS_EVENT_MARK = 0x1,            /* MarkDetail */
  VXTTS_EVENT_SENTENCE = 0x4,        /* none */
  VXTTS_EVENT_TEXT_END = 0x8,        /* none */
  VXTTS_EVENT_TEXT_START = 0x10,     /* none */
  VXTTS_EVENT_WORD = 0x20,           /* none */
  VXTTS_EVENT_AUDIO = 0x80,          /* none: recorded audio that the markup inserts */
  VXTTS_EVENT_BREAK = 0x100,         /* BreakDetail */
  VXTTS_EVENT_EMPHASIS = 0x200,      /* EmphasisDetail */
  VXTTS_EVENT_PROSODY = 0x800,       /* ProsodyDetail */
  VXTTS_EVENT_POSITION = 0x1000,     /* PositionDetail: the visemes of a phoneme */
  VXTTS_EVENT_VOICE_CHANGE = 0x2000, /* VoiceChangeDetail */
  VXTTS_EVENT_FAILURE = 0x8000       /* FailureDetail */
};

/* One event. The record and everything it points to live until the callback returns. */
typedef struct TtsEvent {
  uint32_t type;           /* one of VXTTS_EVENT_ */
  int32_t index1;          /* first byte of the spoken item in the host's text, -1 when not known */
  int32_t index2;          /* the byte after its last one, -1 when not known */
  uint32_t audio_bytes;    /* audio delivered since the start of the text, modulo 2^32 */
  int32_t audio_ms;        /* the same position in milliseconds */
  const void* detail;      /* the detail record of the type, or nothing that a host may read */
  uint32_t record_version; /* 1 */
  uint64_t reserved1;
  uint64_t reserved2;
} TtsEvent;

typedef struct MarkDetail {
  const char* name;
} MarkDetail;

typedef struct BreakDetail {
  const char* strength; /* "none", "x-weak", "weak", "medium", "strong", "x-strong" or NULL */
  int32_t duration;     /* milliseconds */
} BreakDetail;

typedef struct ProsodyDetail {
  float pitch; /* percent, as are the others */
  float rate;
  float volume;
} ProsodyDetail;

typedef struct EmphasisDetail {
  int32_t level; /* 1 reduced, 2 none, 3 moderate, 4 strong */
} EmphasisDetail;

typedef struct PositionDetail {
  const char* phoneme; /* the name of the viseme alphabet; each may be NULL */
  const char* viseme1; /* of the phoneme */
  const char* viseme2; /* of its syllable's stress */
} PositionDetail;

typedef struct VoiceDescription {
  const char* language; /* each text may be NULL */
  const char* name;
  const char* gender;
  int32_t age;     /* -1 when not given */
  int32_t variant; /* -1 when not given */
} VoiceDescription;

typedef struct VoiceChangeDetail {
  VoiceDescription requested; /* what the text asked for */
  VoiceDescription selected;  /* what speaks now */
} VoiceChangeDetail;

typedef struct FailureDetail {
  uint32_t category;
  int32_t code;     /* a status code, or 0 for a warning */
  int32_t argument; /* more about the code, in the manner of HTTP status numbers; -1 when there is none */
  const char* message;
  const VoiceDescription* voice; /* the voice that could not be had, or NULL */
} FailureDetail;

/* Receives 16-bit mono samples; size counts bytes. Called on the thread that speaks: the thread of
 * vxttsSynthesize, or the engine's own for vxttsSynthesizeAsync. It may call vxttsSetState. */
typedef void (*vxttsAudioCallback)(TtsInstance* instance, const int16_t* samples, size_t size,
                                   void* user_data);

/* Receives the events that the event mask lets through, on the same thread as the audio, each when the
 * audio before it has been delivered. */
typedef void (*vxttsEventCallback)(TtsInstance* instance, const TtsEvent* event, void* user_data);

/* ---- Life cycle ---- */

/* Creates an instance that reads its data from the folder "data" under the install folder (NULL or "" for
 * the default one). Reads no data yet. NULL when the instance can't be made. */
VXTTS_API TtsInstance* vxttsInit(const char* install_folder);

/* Frees an instance. Refuses with VXTTS_E_BUSY while it speaks or another thread uses it; the instance then
 * stays usable. Must not run beside any other call on the same instance. NULL is allowed. */
VXTTS_API int32_t vxttsFree(TtsInstance* instance);

/* The engine's version, a byte each for major, minor and patch number: 0x010203 is 1.2.3. */
VXTTS_API int32_t vxttsGetRuntimeVersion(void);

/* ---- Messages ---- */

/* The calling thread's last message if it concerns the instance (or the instance is NULL), otherwise the
 * instance's last message. Valid until the thread's next call into the engine. Never NULL. */
VXTTS_API const char* vxttsGetErrorMessage(TtsInstance* instance);

/* The fixed text of a status code. */
VXTTS_API const char* vxttsGetErrorCodeString(int32_t code);

/* ---- Folders and diagnostics ---- */

/* The folder of the language and voice databases, and that of the voices' recordings. Voices that are loaded
 * already stay as they are. */
VXTTS_API int32_t vxttsSetDictsdir(TtsInstance* instance, const char* folder);
VXTTS_API int32_t vxttsSetAudiodir(TtsInstance* instance, const char* folder);

/* 0 is silent; 1 also accepts data of another version; 2 and above print diagnostics to stderr. */
VXTTS_API int32_t vxttsSetDebuglevel(TtsInstance* instance, int level);

/* Each text that is spoken adds a line with its times to the stream. The host keeps it open until it sets
 * another or NULL, and closes it. */
VXTTS_API void vxttsTimeacctLog(TtsInstance* instance, FILE* log);

/* ---- Language and voice ---- */

/* Chooses the language by its code, "en_us" or "en-US"; "en" takes any English. Clears the chosen voice. */
VXTTS_API int32_t vxttsSetLanguage(TtsInstance* instance, const char* language);

/* Choose an installed voice of the language and load it. Loading takes a while at the first call. */
VXTTS_API int32_t vxttsSetVoiceByName(TtsInstance* instance, const char* name);
VXTTS_API int32_t vxttsSetVoiceByGender(TtsInstance* instance, const char* gender);

/* The alphabet of phonemes, such as "ipa"; a text fails if its language doesn't have it. */
VXTTS_API int32_t vxttsSetPhonemeAlphabet(TtsInstance* instance, const char* alphabet);

/* The versions of a language's and a voice's data. Language and voice both NULL ask for the loaded ones; the
 * buffers may be NULL. */
VXTTS_API int32_t vxttsGetLanguageVoiceVersion(TtsInstance* instance, const char* language, const char* voice,
                                               uint32_t* language_version, uint32_t* voice_version);

/* ---- Prosody and output ---- */

/* Pitch and speed in percent, 100 being the voice's own. A change reaches a running text within 100 ms. */
VXTTS_API int32_t vxttsSetPitch(TtsInstance* instance, float pitch);
VXTTS_API int32_t vxttsGetPitch(TtsInstance* instance, float* pitch);
VXTTS_API int32_t vxttsSetSpeed(TtsInstance* instance, float speed);
VXTTS_API int32_t vxttsGetSpeed(TtsInstance* instance, float* speed);

/* Volume from 0 to 250, 100 at first. The getter answers on the internal scale from 0 to 100, that is the
 * value set times 0.4. */
VXTTS_API int32_t vxttsSetVolume(TtsInstance* instance, float volume);
VXTTS_API int32_t vxttsGetVolume(TtsInstance* instance, float* volume);

/* The rate of the delivered samples in Hz, 22050 at first. Takes effect with the next text. */
VXTTS_API int32_t vxttsSetSampleRate(TtsInstance* instance, int rate);
VXTTS_API int32_t vxttsGetSampleRate(TtsInstance* instance, float* rate);

/* The value types of vxttsSetParameter and what its value argument is for each. */
enum {
  VXTTS_TYPE_INT = 1,    /* points to an int32_t */
  VXTTS_TYPE_UINT = 2,   /* points to a uint32_t */
  VXTTS_TYPE_STRING = 4, /* is the string, NULL standing for "" */
  VXTTS_TYPE_BOOL = 5    /* is the value itself: NULL for false, anything else for true */
};

/* Parameters; each takes INT or UINT unless its comment says otherwise. Those from 100 on are refused while
 * the instance speaks. */
enum {
  VXTTS_PARAM_QUALITY = 1,         /* 0 to 100 */
  VXTTS_PARAM_EVENT_MASK = 4,      /* INT: the events that reach the callback; failures and marks at first */
  VXTTS_PARAM_TEXT_POSITIONS = 5,  /* BOOL: events carry byte positions of the host's text */
  VXTTS_PARAM_VISEME_ALPHABET = 6, /* STRING */
  VXTTS_PARAM_RESPONSIVENESS = 7,  /* 0 to 100: sooner audio against better audio */
  VXTTS_PARAM_PAUSE_COMMA = 8,     /* pauses in milliseconds: inside a sentence, */
  VXTTS_PARAM_PAUSE_SENTENCE = 9,  /* after a sentence, */
  VXTTS_PARAM_PAUSE_X_WEAK = 10,   /* and of the markup's break strengths */
  VXTTS_PARAM_PAUSE_WEAK = 11,
  VXTTS_PARAM_PAUSE_MEDIUM = 12,
  VXTTS_PARAM_PAUSE_STRONG = 13,
  VXTTS_PARAM_PAUSE_X_STRONG = 14,
  VXTTS_PARAM_PAUSE_LIMIT = 15,         /* the longest pause that markup may ask for */
  VXTTS_PARAM_POSITIONS_IN_MARKUP = 16, /* BOOL: byte positions count the markup too */
  VXTTS_PARAM_PITCH_LEVELS = 100,       /* percent; 100 to 105: default, x-low, low, medium, high, x-high */
  VXTTS_PARAM_RATE_LEVELS = 110,        /* 110 to 115: default, x-slow, slow, medium, fast, x-fast */
  VXTTS_PARAM_VOLUME_LEVELS = 120,      /* 120 to 126: default, silent, x-soft, soft, medium, loud, x-loud */
  VXTTS_PARAM_EMPHASIS_REDUCED = 130,   /* percent; each with the next two: rate, pitch, volume */
  VXTTS_PARAM_EMPHASIS_MODERATE = 140,
  VXTTS_PARAM_EMPHASIS_STRONG = 150,
  VXTTS_PARAM_URI_BASE = 160,     /* STRING: what relative references of markup start from */
  VXTTS_PARAM_URI_FILES = 170,    /* BOOL: markup may play audio files, */
  VXTTS_PARAM_URI_ABSOLUTE = 171, /* BOOL: also by absolute paths, */
  VXTTS_PARAM_URI_FOLDERS = 172,  /* BOOL: also by relative paths with folders */
  VXTTS_PARAM_URI_RESERVED = 173  /* BOOL */
};

/* Sets a numbered parameter. */
VXTTS_API int32_t vxttsSetParameter(TtsInstance* instance, uint32_t parameter, uint32_t type,
                                    const void* value);

/* ---- Speaking ---- */

/* Set a callback, or none with NULL. Only while the instance is idle. */
VXTTS_API int32_t vxttsSetAudioCallback(TtsInstance* instance, vxttsAudioCallback callback, void* user_data);
VXTTS_API int32_t vxttsSetEventCallback(TtsInstance* instance, vxttsEventCallback callback, void* user_data);

/* Speaks a text and returns when all of it has been delivered or the text was stopped. The format is "text",
 * "ssml" or "autossml" (SSML if it looks like it, otherwise text that may hold some elements). An SSML document
 * names its language itself, with xml:lang. */
VXTTS_API int32_t vxttsSynthesize(TtsInstance* instance, const char* text, const char* format);

/* The same on a thread of the engine's own; returns at once. The state turns idle when the text has ended. */
VXTTS_API int32_t vxttsSynthesizeAsync(TtsInstance* instance, const char* text, const char* format);

/* Pauses (VXTTS_STATE_PAUSED), resumes (VXTTS_STATE_SPEAKING) or stops (VXTTS_STATE_STOPPING) the running
 * text. Returns the new state, 0 when it was the current one, or a status. */
VXTTS_API int32_t vxttsSetState(TtsInstance* instance, uint32_t state);

/* The current state, or a negative status. */
VXTTS_API int32_t vxttsGetState(TtsInstance* instance);

/* Waits until the state is one of those in the mask: 0, or VXTTS_E_TIMEOUT after so many milliseconds. A
 * negative time waits without end. Must not be called from a callback with a mask that only it can reach. */
VXTTS_API int32_t vxttsWaitState(TtsInstance* instance, uint32_t mask, int32_t timeout_ms);

/* ---- User lexicons ---- */

/* Loads a file of rewriting rules: stage 0 sees the text as handed over, stage 100 the text without its
 * markup. One lexicon a stage. Returns its id (1 or more) or a negative status. */
VXTTS_API int32_t vxttsLoadLexiconFromFile(TtsInstance* instance, const char* path, uint32_t stage);
VXTTS_API int32_t vxttsUnloadLexicon(TtsInstance* instance, int32_t id);

#ifdef __cplusplus
}
#endif

#endif
