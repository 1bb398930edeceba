// Knows every table by its id: how to make it, and the ones that were made.
#pragma once
#include "engine/core/ordered_map.h"
#include "engine/core/singleton.h"
#include "engine/formats/csv_ex_wrapper.h"

#include <vector>

namespace orvane {

using CreateCSV = std::unique_ptr<CsvExWrapper> (*)();

class CsvManager : public Singleton {
public:
  static CsvManager& GetInstance();
  CsvManager() : Singleton(true) {}

  void AddCSVCreate(uint32_t id, CreateCSV create, std::string_view name); // a known id keeps its first one
  CsvExWrapper* GetOrCreateGetCsv(uint32_t id);                            // null for an unknown id

  // The table when it was made already and is a T; otherwise null.
  template <class T> T* GetCsv(uint32_t id) const {
    CsvExWrapper* table = FindCsv(id);
    T* wanted = dynamic_cast<T*>(table);
    if (table && !wanted) LogWrongClass(id);
    return wanted;
  }

  // The names of the loose files, known only while content is read from those.
  const std::string* GetTableNameByType(uint32_t id) const;
  const OrderedMap<uint32_t, std::string>* GetTablesName() const;

  // Forgotten tables stay alive, since their records may be in use.
  void RemoveCSV(uint32_t id) { m_mapLoadedTab.Remove(id); }
  void Destroy() { m_mapLoadedTab.clear(); }

private:
  CsvExWrapper* FindCsv(uint32_t id) const;
  static void LogWrongClass(uint32_t id);

  OrderedMap<uint32_t, CsvExWrapper*> m_mapLoadedTab;
  OrderedMap<uint32_t, CreateCSV> m_mapTableCreate;
  OrderedMap<uint32_t, std::string> m_mapTableName;
  std::vector<std::unique_ptr<CsvExWrapper>> m_tables;
};

} // namespace orvane
