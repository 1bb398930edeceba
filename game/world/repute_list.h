// The titles that the hero has earned, one of which he shows above his head.
#pragma once
#include "game/world/character_values.h"

#include <string>

namespace orvane {

class ReputeListMgr {
public:
  static constexpr int32_t c_maxTitle = 255; // they are counted from 1
  explicit ReputeListMgr(CharacterValues& values) : m_values(values) {}

  bool HasReputeID(int32_t nReputeID) const;
  uint8_t get_cur_titleindex() const { return m_values.Live().chCurTitleIndex; } // 0 for none
  void SendMsg_changeTitle(int32_t nReputeID) const;                             // shows it, if it is his
  std::string set_repute_ex(int32_t title, bool bUpdateCurTitle); // he has earned it; answers what it says
  void del_repute_ex(int32_t title, int32_t current);             // he has lost it and bears another one, or none
  bool IsShown() const { return m_values.Live().ownAttribute & 1; }

  // Of any player. Husbands, wives and disciples bear another's name in front.
  static std::string get_player_reputname_byindex(const std::string& prefix, int32_t title, int32_t sex);

private:
  std::string TextOf(int32_t title) const;
  uint32_t* WordOf(int32_t title) const; // that holds its bit
  CharacterValues& m_values;
};

} // namespace orvane
