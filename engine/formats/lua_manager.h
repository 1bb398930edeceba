// Lua texts. Nothing runs them: they are kept for whoever asks. The second pack, "ulua", hands over raw bytes.
#pragma once
#include "engine/core/singleton.h"
#include "engine/formats/file_holder.h"

namespace orvane {

class LuaWrapper {
public:
  virtual ~LuaWrapper() = default;
  virtual void Save() {}
  virtual void Clear() {}
  virtual void Load(std::string_view bytes, const std::string& name);
  virtual void LoadFile(const std::string& path, const std::string& name);
  virtual void AddLua(const std::string& /*name*/, std::string_view /*text*/) {}
};

class uLuaWrapper {
public:
  virtual ~uLuaWrapper() = default;
  virtual void Save() {}
  virtual void Clear() {}
  virtual void Load(std::string_view bytes, const std::string& name) { AddLua(name, bytes); }
  virtual void LoadFile(const std::string& path, const std::string& name);
  virtual void AddLua(const std::string& /*name*/, std::string_view /*bytes*/) {}
};

template <class Wrapper> class LuaRegistry : public Singleton {
public:
  LuaRegistry() : Singleton(true) {}
  void SetLugMgr(Wrapper* holder) { m_pLuaMgr.Set(holder); }
  Wrapper* GetOrCreateGetLua(const std::string& /*name*/) const { return m_pLuaMgr.Get(); }
  void AddCreateLua(const std::string& name) { m_pLuaMgr.AddName(name); }
  const OrderedMap<std::string, std::string>& GetLuaNames() const { return m_pLuaMgr.Names(); }

private:
  FileHolder<Wrapper> m_pLuaMgr;
};

class LuaManager : public LuaRegistry<LuaWrapper> {
public:
  static LuaManager& GetInstance();
};

class uLuaManager : public LuaRegistry<uLuaWrapper> {
public:
  static uLuaManager& GetInstance();
};

} // namespace orvane
