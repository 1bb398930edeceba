// Lines of rank lists.
#pragma once
#include "net/records/battle.h"

namespace orvane {

// Describes one line of three rank lists, each with a name of fixed width and its own set of
// figures.
struct CenRankingListToClient {
  Utf8<33> szCharName;
  uint8_t usProfession = 42;
  int16_t stLevel = 0;
  // dwItemID is 32 bits wide but starts at 0xFFFF, so compare with that, not with 0xFFFFFFFF.
  uint32_t dwMoney = 0, dwRMB = 0, dwFightPower = 0, dwItemID = 0xFFFF;
  bool bOnline = false;
  WIRE(szCharName, usProfession, stLevel, dwMoney, dwRMB, dwFightPower, dwItemID, bOnline)
};
static_assert(WireSize<CenRankingListToClient> == 53);

// Ranked by one attribute, whose value comes along.
struct CenRankingListToClient2 {
  Utf8<33> szCharName;
  uint8_t usProfession = 42;
  bool bOnline = false;
  uint32_t dwItemID = 0xFFFF;
  SCharAttrChange sData;
  WIRE(szCharName, usProfession, bOnline, dwItemID, sData)

  void Clear() { *this = {}; }
};
// The fields before sData take 39 bytes, which leaves 15 for the attribute.
static_assert(WireSize<CenRankingListToClient2> == 54);

struct STxbRoleData {
  uint16_t usRanking = 0;
  uint32_t nDBId = 0, dwPower = 0;
  Utf8<33> szPlayerName;
  WIRE(usRanking, nDBId, dwPower, szPlayerName)
};
static_assert(WireSize<STxbRoleData> == 43);

} // namespace orvane
