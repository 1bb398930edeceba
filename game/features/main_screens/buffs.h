// What helps or hinders the hero for some time, as the server tells it.
#pragma once
#include "net/records/character_state.h"

#include <span>
#include <string>
#include <vector>

namespace orvane {

class Buffs {
public:
  static Buffs& Instance();

  void Set(std::span<const CMainRoleStatusInfo> records); // in place of all others; those of one id are one
  bool DropExpired();                                     // answers whether there were any
  const std::vector<CMainRoleStatusInfo>& All() const { return m_buffs; }

  static int32_t SecondsLeft(const CMainRoleStatusInfo& buff); // none before its start
  static std::string TimeText(int32_t seconds);                // "09:30", in the colour of a warning at the end

private:
  std::vector<CMainRoleStatusInfo> m_buffs;
};

} // namespace orvane
