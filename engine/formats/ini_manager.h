// INI files: what reads one, and which one reads which.
#pragma once
#include "engine/core/singleton.h"
#include "engine/formats/id_registry.h"

namespace orvane {

class IniWrapper {
public:
  virtual ~IniWrapper() = default;
  virtual void Save() {}
  virtual void Clear() {}
  virtual void Load(std::string_view bytes);
  virtual void LoadFile(const std::string& path);
  virtual void ParseIni(std::string_view) {} // the text
};

using CreateIni = std::shared_ptr<IniWrapper> (*)();

class IniManager : public Singleton {
public:
  static IniManager& GetInstance();
  IniManager() : Singleton(true) {}

  void AddCreateIni(uint32_t id, CreateIni create, std::string_view name) { m_inis.AddCreate(id, create, name); }
  IniWrapper* GetOrCreateGetIni(uint32_t id) { return m_inis.GetOrCreate(id); }
  template <class T> T* GetIni(uint32_t id) const { return m_inis.Get<T>(id); }
  const std::string* GetIniNameByType(uint32_t id) const { return m_inis.Name(id); }
  const OrderedMap<uint32_t, std::string>* GetIniNames() const { return m_inis.AllNames(); }
  void RemoveIni(uint32_t id) { m_inis.Forget(id); }
  void Destroy() { m_inis.ForgetAll(); }

private:
  IdRegistry<IniWrapper> m_inis;
};

} // namespace orvane
