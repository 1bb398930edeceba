// The registry of tables.
#include "engine/formats/csv_manager.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "platform/single_instance.h"

namespace orvane {

CsvManager& CsvManager::GetInstance() { return SingleInstance<CsvManager>(); }

void CsvManager::AddCSVCreate(uint32_t id, CreateCSV create, std::string_view name) {
  if (!m_mapTableCreate.Add(id, create)) {
    DebugCustom::LogError(std::string(name) + "重复注册");
    return;
  }
  if (GlobleConfig::IsLoadRawResource()) m_mapTableName.Add(id, std::string(name));
}

CsvExWrapper* CsvManager::GetOrCreateGetCsv(uint32_t id) {
  if (CsvExWrapper* known = FindCsv(id)) return known;
  const CreateCSV* create = m_mapTableCreate.Find(id);
  if (!create) return nullptr;
  CsvExWrapper* table = m_tables.emplace_back((*create)()).get();
  m_mapLoadedTab.Add(id, table);
  return table;
}

CsvExWrapper* CsvManager::FindCsv(uint32_t id) const {
  CsvExWrapper* const* found = m_mapLoadedTab.Find(id);
  return found ? *found : nullptr;
}

void CsvManager::LogWrongClass(uint32_t id) {
  DebugCustom::LogError("csv: table " + std::to_string(id) + " is of another class");
}

const std::string* CsvManager::GetTableNameByType(uint32_t id) const { return m_mapTableName.Find(id); }

const OrderedMap<uint32_t, std::string>* CsvManager::GetTablesName() const {
  return m_mapTableName.empty() ? nullptr : &m_mapTableName;
}

} // namespace orvane
