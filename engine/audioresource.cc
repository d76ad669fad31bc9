/*
 * Finds and opens the sound that a reference in markup names. The reference is resolved against
 * the base, checked against the settings, and then tried as a file if files are allowed. If that
 * gives no reader, a bare name is looked up among the sounds of the voice and then among the
 * general ones. Failures come back as a result without a reader, with a status, a number in the
 * style of HTTP and a message.
 */
#include "engine/audioresource.h"

#include <cerrno>

#include "engine/instance.h"
#include "util/stringutil.h"
#include "util/uri.h"

namespace vxtts {
namespace {

// Turns an `errno` value into the result for the caller; EACCES, for example, gives 403. Values
// without a case of their own give 500.
AudioResource unavailable(int error) {
  switch (error) {
    case EPERM:
    case EACCES:
      return {nullptr, VXTTS_E_RESOURCE_UNAVAILABLE, 403, "Insufficient permissions to use audio resource"};
    case ENOENT:
      return {nullptr, VXTTS_E_RESOURCE_NOT_FOUND, 404, "Audio resource not found"};
    case EILSEQ:
      return {nullptr, VXTTS_E_RESOURCE_FORMAT, 415, "Audio resource corrupt or format not supported"};
    default:
      return {nullptr, VXTTS_E_RESOURCE_UNAVAILABLE, 500, "Unable to access audio resource"};
  }
}

// "beep" in "file:beep"; empty for anything that looks like a path.
std::string sound_name(const std::string& reference) {
  // Drops the five characters of "file:". The minimum keeps `substr` from throwing on a shorter
  // reference.
  const std::string name = reference.substr(std::min<size_t>(reference.size(), 5));
  return name.find_first_of("/.:?") == std::string::npos ? name : "";
}

}  // namespace

bool uri_forbidden(const std::string& base, const std::string& reference, bool as_base, uint32_t settings) {
  if (as_base && (reference == "file:." || reference == "file:./")) return false;
  // Without `uri_files` nothing is forbidden here, because `open_audio_resource` then opens no
  // path from the reference and only looks up sound names.
  if (!(settings & uri_files)) return false;
  switch (classify_file_reference(base, reference)) {
    case FileReference::absolute:
      return !(settings & uri_absolute_paths);
    case FileReference::with_folders:
      return !(settings & uri_folders);
    case FileReference::bare_name:
      // A bare name is allowed as a sound, but as a base it needs the permission for folders.
      return as_base && !(settings & uri_folders);
    case FileReference::none:
      break;
  }
  return false;
}

AudioResource open_audio_resource(const AudioResourceContext& context, const std::string& source) {
  const std::string resolved = resolve_resource_uri(context.base_uri, source);
  if (uri_forbidden(context.base_uri, resolved, false, context.uri_file_settings)) {
    return {nullptr, VXTTS_E_RESOURCE_FORBIDDEN, 401,
            "Attempt to use resource not permitted by current settings"};
  }
  const std::string full = join_uri(context.base_uri, resolved);
  if (full.compare(0, 5, "file:") != 0) {
    return {nullptr, VXTTS_E_RESOURCE_UNAVAILABLE, 501, "Audio resource URI scheme not supported"};
  }

  AudioResource result;
  int error = 0;
  const auto open = [&](const std::string& path) {
    errno = 0;
    result.reader = open_voice_audio(path);
    // A failed open that leaves `errno` at 0 counts as "not found", so a missing reader comes with
    // an error.
    error = result.reader ? 0 : errno ? errno : ENOENT;
    return result.reader != nullptr;
  };

  if (context.uri_file_settings & uri_files) open(file_uri_to_path(full));
  if (!result.reader) {
    const std::string name = sound_name(resolved);
    const std::string sounds = context.audio_folder + "\\sfx\\";
    if (name.empty()) {
      // Keeps the error of a file that was tried. If none was tried, EINVAL leads to the general
      // 500 result.
      if (!error) error = EINVAL;
    } else if (context.voice_name.empty() ||
               !open(sounds + "voice\\" + context.voice_name + "\\" + name + ".s2")) {
      open(sounds + "general\\" + name + ".s2");
    }
  }
  return result.reader ? std::move(result) : unavailable(error);
}

}  // namespace vxtts
