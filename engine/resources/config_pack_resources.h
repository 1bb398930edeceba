// Config packs as resources: each hands its records to the registry of its kind and keeps nothing.
#pragma once
#include "engine/core/ordered_map.h"
#include "engine/resources/config_pack.h"
#include "engine/resources/resource.h"

namespace orvane {

class ConfigPackResource : public TextResource {
public:
  ConfigPackResource(ResInfo::Ptr info, const ConfigPackForm& form) : TextResource(std::move(info)), m_form(form) {}
  void ReadSetResourceLocalRaw() override {} // then there is no pack
  bool LoadResourceWhenDownloaded() override;

protected:
  virtual void Take(const ConfigRecord& record) = 0;
  virtual void LoadLoose() = 0;            // the files that the registry names
  virtual std::string LooseFolder() const; // where they lie: that of the pack
  std::string LooseFile(std::string_view name) const;

private:
  const ConfigPackForm& m_form;
};

class CSVListResource final : public ConfigPackResource {
public:
  explicit CSVListResource(ResInfo::Ptr info) : ConfigPackResource(std::move(info), kCsvPack) {}
  bool LoadResourceWhenDownloaded() override;

private:
  void Take(const ConfigRecord& record) override;
  void LoadLoose() override;

  OrderedMap<uint32_t, std::string> m_refused; // tables that did not take a text, with its name
};

class IniResource final : public ConfigPackResource {
public:
  explicit IniResource(ResInfo::Ptr info) : ConfigPackResource(std::move(info), kIniPack) {}

private:
  void Take(const ConfigRecord& record) override;
  void LoadLoose() override;
};

class XMLResource final : public ConfigPackResource {
public:
  explicit XMLResource(ResInfo::Ptr info) : ConfigPackResource(std::move(info), kXmlPack) {}

private:
  void Take(const ConfigRecord& record) override;
  void LoadLoose() override;
};

class QuestResource final : public ConfigPackResource {
public:
  explicit QuestResource(ResInfo::Ptr info) : ConfigPackResource(std::move(info), kQuestPack) {}

private:
  void Take(const ConfigRecord& record) override;
  void LoadLoose() override;
};

class ConfigResource final : public ConfigPackResource { // Lua texts
public:
  explicit ConfigResource(ResInfo::Ptr info) : ConfigPackResource(std::move(info), kLuaPack) {}

private:
  void Take(const ConfigRecord& record) override;
  void LoadLoose() override;
};

class uLuaResource final : public ConfigPackResource {
public:
  explicit uLuaResource(ResInfo::Ptr info) : ConfigPackResource(std::move(info), kuLuaPack) {}

private:
  void Take(const ConfigRecord& record) override;
  void LoadLoose() override;
  std::string LooseFolder() const override;
};

} // namespace orvane
