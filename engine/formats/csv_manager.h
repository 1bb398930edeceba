// Knows every table by its id: how to make it, and the ones that were made.
#pragma once
#include "engine/core/singleton.h"
#include "engine/formats/csv_ex_wrapper.h"
#include "engine/formats/id_registry.h"

namespace orvane {

using CreateCSV = std::shared_ptr<CsvExWrapper> (*)();

class CsvManager : public Singleton {
public:
  static CsvManager& GetInstance();
  CsvManager() : Singleton(true) {}

  void AddCSVCreate(uint32_t id, CreateCSV create, std::string_view name) { m_tables.AddCreate(id, create, name); }
  CsvExWrapper* GetOrCreateGetCsv(uint32_t id) { return m_tables.GetOrCreate(id); } // null for an unknown id
  template <class T> T* GetCsv(uint32_t id) const { return m_tables.Get<T>(id); }   // null until it was made

  // The names of the loose files; null while content comes from packs.
  const std::string* GetTableNameByType(uint32_t id) const { return m_tables.Name(id); }
  const OrderedMap<uint32_t, std::string>* GetTablesName() const { return m_tables.AllNames(); }

  void RemoveCSV(uint32_t id) { m_tables.Forget(id); }
  void Destroy() { m_tables.ForgetAll(); }

private:
  IdRegistry<CsvExWrapper> m_tables;
};

} // namespace orvane
