// What the registries of tables, INI files and quests share: objects that are made when their id is first met.
#pragma once
#include "engine/core/ordered_map.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

// The usual factory: MakeNew<IniWrapper, Config>. Over a pointer to the base, since a hundred kinds of shared_ptr take
// longer to compile than all the tables.
template <class Wrapper, class T> std::shared_ptr<Wrapper> MakeNew() {
  Wrapper* object = new T();
  return std::shared_ptr<Wrapper>(object);
}

// For an object that lives elsewhere, like a manager that serves many ids.
template <class T> std::shared_ptr<T> NotOwned(T& object) { return {std::shared_ptr<void>(), &object}; }

void LogRegisteredTwice(std::string_view name);
void LogWrongClass(uint32_t id);
bool KeepsFileNames(); // only while content is read from loose files

template <class Wrapper> class IdRegistry {
public:
  using Create = std::shared_ptr<Wrapper> (*)();
  using Names = OrderedMap<uint32_t, std::string>;

  // A known id keeps what it has.
  void AddCreate(uint32_t id, Create create, std::string_view name) {
    if (!m_create.Add(id, create)) return LogRegisteredTwice(name);
    if (KeepsFileNames()) m_names.Add(id, std::string(name));
  }

  Wrapper* GetOrCreate(uint32_t id) {
    if (Wrapper* known = Find(id)) return known;
    const Create* create = m_create.Find(id);
    if (!create) return nullptr;
    m_objects.push_back((*create)());
    m_loaded.Add(id, m_objects.back().get());
    return m_objects.back().get();
  }

  // The object when it was made already and is a T; otherwise null.
  template <class T> T* Get(uint32_t id) const {
    Wrapper* object = Find(id);
    T* wanted = dynamic_cast<T*>(object);
    if (object && !wanted) LogWrongClass(id);
    return wanted;
  }

  const std::string* Name(uint32_t id) const { return m_names.Find(id); }
  const Names* AllNames() const { return m_names.empty() ? nullptr : &m_names; }

  // A forgotten object stays alive, since its records may be in use.
  void Forget(uint32_t id) { m_loaded.Remove(id); }
  void ForgetAll() { m_loaded.clear(); }

private:
  Wrapper* Find(uint32_t id) const {
    Wrapper* const* found = m_loaded.Find(id);
    return found ? *found : nullptr;
  }

  OrderedMap<uint32_t, Wrapper*> m_loaded;
  OrderedMap<uint32_t, Create> m_create;
  Names m_names;
  std::vector<std::shared_ptr<Wrapper>> m_objects;
};

} // namespace orvane
