// XML files: one object takes them all.
#pragma once
#include "engine/core/singleton.h"
#include "engine/formats/file_holder.h"

namespace orvane {

class XMLWrapper {
public:
  virtual ~XMLWrapper() = default;
  virtual void Save() {}
  virtual void Clear() {}
  virtual void Load(std::string_view bytes, const std::string& name);
  virtual void LoadFile(const std::string& path, const std::string& name);
  virtual void AddFile(const std::string& /*name*/, std::string_view /*text*/) {}
};

class XMLManager : public Singleton {
public:
  static XMLManager& GetInstance();
  XMLManager() : Singleton(true) {}

  void SetXmlMgr(XMLWrapper* holder) { m_pXmlMgr.Set(holder); }
  XMLWrapper* GetOrCreateGetXML(const std::string& /*name*/) const { return m_pXmlMgr.Get(); }
  void AddCreateXML(const std::string& name) { m_pXmlMgr.AddName(name); }
  const OrderedMap<std::string, std::string>& GetXMLNames() const { return m_pXmlMgr.Names(); }

private:
  FileHolder<XMLWrapper> m_pXmlMgr;
};

} // namespace orvane
