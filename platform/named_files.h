// What bundles bring along and others ask for by name: the bytes are kept until somebody wants what is in them, and
// read once.
#pragma once
#include "platform/log.h"

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>

namespace orvane {

template <class T, std::optional<T> (*Read)(std::string_view bytes)> class NamedFiles {
public:
  void Set(const std::string& name, std::string bytes) {
    Entry& entry = m_entries[name];
    if (entry.owners++ > 0) return;
    entry.bytes = std::move(bytes);
  }
  void Forget(const std::string& name) { // it goes with the last one who registered it
    const auto found = m_entries.find(name);
    if (found != m_entries.end() && --found->second.owners == 0) m_entries.erase(found);
  }
  std::shared_ptr<const T> Find(const std::string& name) {
    const auto found = m_entries.find(name);
    if (found == m_entries.end()) return nullptr;
    Entry& entry = found->second;
    if (!entry.read) {
      entry.read = true;
      if (std::optional<T> value = Read(entry.bytes))
        entry.value = std::make_shared<const T>(std::move(*value));
      else
        WriteLog(LogLevel::Error, "Cannot be read: " + name);
      entry.bytes = std::string();
    }
    return entry.value;
  }

private:
  struct Entry {
    std::string bytes;
    std::shared_ptr<const T> value;
    int owners = 0;
    bool read = false;
  };
  std::unordered_map<std::string, Entry> m_entries;
};

} // namespace orvane
