// Receipts of a store that the server has not confirmed yet. They are the player's money: each change is on the disk
// before anything else happens, and a damaged record costs only itself.
#pragma once
#include "engine/core/ordered_map.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace orvane {

class Receipts {
public:
  struct CheckInfo {
    std::string m_strDetail; // as the store wrote it
    int32_t m_iServerID = 0;
    std::string m_PlayerName;
  };

  void Read();                                                         // from "Check.ini" in the persistent folder
  bool Add(const std::string& transaction, const std::string& detail); // one that is known already stays as it is
  void Remove(const std::string& transaction);
  const OrderedMap<std::string, CheckInfo>& All() const { return m_configInfo; }

private:
  bool Save() const;
  void AddRecord(std::string_view record);

  OrderedMap<std::string, CheckInfo> m_configInfo; // by transaction, the oldest first
};

} // namespace orvane
