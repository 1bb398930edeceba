// What the registries of Lua and XML files share: one object takes every file of its kind.
#pragma once
#include "engine/formats/id_registry.h"

#include <algorithm>

namespace orvane {

template <class Wrapper> class FileHolder {
public:
  void Set(Wrapper* holder) { m_holder = holder; }
  Wrapper* Get() const { return m_holder; }

  // The loose files to read; none while content comes from packs.
  void AddName(const std::string& name) {
    if (!KeepsFileNames()) return;
    if (std::find(m_names.begin(), m_names.end(), name) != m_names.end()) return LogRegisteredTwice(name);
    m_names.push_back(name);
  }
  const std::vector<std::string>& Names() const { return m_names; }

private:
  Wrapper* m_holder = nullptr;
  std::vector<std::string> m_names;
};

} // namespace orvane
