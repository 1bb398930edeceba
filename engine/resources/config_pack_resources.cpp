// Where the records of each config pack go.
#include "engine/resources/config_pack_resources.h"

#include "engine/config/globle_config_ip.h"
#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "engine/formats/csv_manager.h"
#include "engine/formats/ini_manager.h"
#include "engine/formats/lua_manager.h"
#include "engine/formats/quest_manager.h"
#include "engine/formats/xml_manager.h"
#include "platform/files.h"

namespace orvane {

// Sends configuration records to the managers that hold them, from a pack or from loose files.
// With local resources LoadLoose runs for the kind at hand; otherwise ReadConfigPack calls Take
// for each record it can read. Take looks up the holder by id or name before calling Content, so
// the body of a record without a holder is not deciphered. The records point into m_byte, so
// unloading comes after the last of them is taken.
bool ConfigPackResource::LoadResourceWhenDownloaded() {
  if (IsLoadLocalRes()) {
    LoadLoose();
  } else {
    if (m_byte.empty()) return false;
    // Records are taken as they are read, so those before the break stay loaded even though the
    // answer is false.
    if (!ReadConfigPack(m_byte, m_form, [this](const ConfigRecord& record) { Take(record); })) {
      DebugCustom::LogError("config pack ends too early: " + m_strFullUrl);
      return false;
    }
  }
  UnloadParesedResource();
  return true;
}

// "data/csv/pack.ab" gives "data/csv/". Without a slash rfind gives npos, npos + 1 is 0, and the
// folder is empty.
std::string ConfigPackResource::LooseFolder() const { return m_strFullUrl.substr(0, m_strFullUrl.rfind('/') + 1); }

std::string ConfigPackResource::LooseFile(std::string_view name) const {
  return ApplicationFolder().Path(LooseFolder() + std::string(name));
}

// --- Tables ---

bool CSVListResource::LoadResourceWhenDownloaded() {
  // A bundle without a pack is no failure here: the start notices the missing tables.
  const bool loaded = ConfigPackResource::LoadResourceWhenDownloaded() || m_byte.empty();
  // Judged after the whole pack, because a table refused under one name may have loaded from
  // another record. An id gets into m_refused only when Take had a table for it.
  for (const auto& [id, name] : m_refused)
    if (!CsvManager::GetInstance().GetOrCreateGetCsv(id)->IsLoaded())
      DebugCustom::LogError("csv: table " + std::to_string(id) + " stays empty, it took nothing in the pack, last " +
                            name);
  m_refused.clear();
  return loaded;
}

void CSVListResource::Take(const ConfigRecord& record) {
  if (CsvExWrapper* table = CsvManager::GetInstance().GetOrCreateGetCsv(record.id)) {
    const auto content = record.Content();
    // A damaged record is logged by Content and does not count as refused; after several refusals
    // of one id the last name stays.
    if (content && !table->Load(*content, record.name)) m_refused[record.id] = record.name;
  } else {
    DebugCustom::Log("csv: is null ," + record.name);
  }
}

void CSVListResource::LoadLoose() {
  const auto* names = CsvManager::GetInstance().GetTablesName();
  if (!names) return;
  for (const auto& [id, name] : *names)
    if (CsvExWrapper* table = CsvManager::GetInstance().GetOrCreateGetCsv(id))
      table->LoadFile(LooseFile(name + ".csv"));
}

// --- INI files ---

void IniResource::Take(const ConfigRecord& record) {
  if (IniWrapper* ini = IniManager::GetInstance().GetOrCreateGetIni(record.id)) {
    if (const auto content = record.Content()) ini->Load(*content);
  } else {
    DebugCustom::Log("failed to load Ini ID:" + std::to_string(record.id));
  }
}

void IniResource::LoadLoose() {
  const auto* names = IniManager::GetInstance().GetIniNames();
  if (!names) return;
  for (const auto& [id, name] : *names) {
    // The name decides: "item_list" is read from "item_list.pak" and "npc" from "npc.ini". The
    // search is case-sensitive.
    const char* extension = name.find("item") == std::string::npos ? ".ini" : ".pak";
    if (IniWrapper* ini = IniManager::GetInstance().GetOrCreateGetIni(id)) ini->LoadFile(LooseFile(name + extension));
  }
}

// --- XML files ---

void XMLResource::Take(const ConfigRecord& record) {
  // Records in kXmlPack have no id, so the name finds the holder.
  XMLWrapper* holder = XMLManager::GetInstance().GetOrCreateGetXML(record.name);
  if (!holder) return;
  if (const auto content = record.Content()) holder->Load(*content, record.name);
}

void XMLResource::LoadLoose() {
  for (const auto& [name, file] : XMLManager::GetInstance().GetXMLNames())
    if (XMLWrapper* holder = XMLManager::GetInstance().GetOrCreateGetXML(name))
      holder->LoadFile(LooseFile("config/" + file), name);
}

// --- Quests ---

void QuestResource::Take(const ConfigRecord& record) {
  QuestWrapper* holder = QuestManager::GetInstance().GetOrCreateGetQuest(record.id);
  if (!holder) return;
  // kQuestPack has no names, so the id goes along in place of one.
  if (const auto content = record.Content()) holder->Load(*content, record.id);
}

void QuestResource::LoadLoose() {
  const auto* names = QuestManager::GetInstance().GetQuestNames();
  if (!names) return;
  for (const auto& [id, name] : *names)
    if (QuestWrapper* holder = QuestManager::GetInstance().GetOrCreateGetQuest(id))
      holder->LoadFile(LooseFile(name + ".quest"), id);
}

// --- Lua texts ---

void ConfigResource::Take(const ConfigRecord& record) {
  LuaWrapper* holder = LuaManager::GetInstance().GetOrCreateGetLua(record.name);
  if (!holder) return;
  if (const auto content = record.Content()) holder->Load(*content, record.name);
}

void ConfigResource::LoadLoose() {
  for (const auto& [name, file] : LuaManager::GetInstance().GetLuaNames())
    if (LuaWrapper* holder = LuaManager::GetInstance().GetOrCreateGetLua(name))
      holder->LoadFile(LooseFile("LuaRoot/" + file), name);
}

void uLuaResource::Take(const ConfigRecord& record) {
  uLuaWrapper* holder = uLuaManager::GetInstance().GetOrCreateGetLua(record.name);
  if (!holder) return;
  // Content answers none for a damaged record, and Load is then not called.
  if (const auto content = record.Content()) holder->Load(*content, record.name);
}

void uLuaResource::LoadLoose() {
  for (const auto& [name, file] : uLuaManager::GetInstance().GetLuaNames())
    if (uLuaWrapper* holder = uLuaManager::GetInstance().GetOrCreateGetLua(""))
      holder->LoadFile(LooseFile("uLua/" + file), name);
}

std::string uLuaResource::LooseFolder() const {
  // Every occurrence of the config path is cut out: if that path were "config/", the folder
  // "data/config/" would become "data/", and the uLua texts would be looked for in "data/uLua/".
  return ReplaceAll(ConfigPackResource::LooseFolder(), GlobleConfig_IP::s_ConfigPath, "");
}

} // namespace orvane
