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

  // Of any player. Husbands, wives and disciples bear another's name in front.
  static std::string get_player_reputname_byindex(const std::string& prefix, int32_t title, int32_t sex);

private:
  CharacterValues& m_values;
};

} // namespace orvane
