// What the registries of Lua and XML files share: one object takes every file of its kind.
#pragma once
#include "engine/core/string_helper.h"
#include "engine/formats/id_registry.h"

namespace orvane {

template <class Wrapper> class FileHolder {
public:
  void Set(Wrapper* holder) { m_holder = holder; }
  Wrapper* Get() const { return m_holder; }

  // The loose files to read, by their names in lower case; none while content comes from packs.
  void AddName(const std::string& file) {
    if (KeepsFileNames() && !m_names.Add(StringHelper::ConvFileName(file), file)) LogRegisteredTwice(file);
  }
  const OrderedMap<std::string, std::string>& Names() const { return m_names; }

private:
  Wrapper* m_holder = nullptr;
  OrderedMap<std::string, std::string> m_names;
};

} // namespace orvane
