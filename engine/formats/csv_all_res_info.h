// The table of resource descriptors with which the map generator's tool works.
#pragma once
#include "engine/formats/csv_ex_wrapper.h"
#include "engine/resources/res_info.h"

#include <unordered_map>

namespace orvane {

class CsvAllResInfo : public CsvExWrapper {
public:
  void LoadRows() override;
  void SaveRows() override;
  void Clear() override;

  // A later row takes the place of an earlier one with its name or id.
  std::unordered_map<std::string, ResInfo::Ptr> m_mapNameResInfo;
  std::unordered_map<uint32_t, ResInfo::Ptr> m_mapIDResInfo;
  std::vector<ResInfo::Ptr> m_lstResinfo;
};

} // namespace orvane
