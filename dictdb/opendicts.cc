#include "dictdb/opendicts.h"

#include <mutex>

namespace vxtts {

const DBDict& OpenDicts::find(std::string_view name) const {
  {
    const std::shared_lock lock(mutex_);
    if (const auto found = dicts_.find(name); found != dicts_.end()) return found->second;
  }
  static const DBDict none;
  DBDict dict(&file_, name, true);
  // An absent dictionary may be created yet.
  if (dict.is_null()) return none;
  const std::unique_lock lock(mutex_);
  return dicts_.emplace(name, std::move(dict)).first->second;
}

const DBDict& OpenDicts::get(std::string_view name) const {
  const DBDict& dict = find(name);
  if (dict.is_null()) DBDict(&file_, name);  // throws the error that tells why
  return dict;
}

}  // namespace vxtts
