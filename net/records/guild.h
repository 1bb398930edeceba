// Guilds, their wars and storages, cities, friends. No message carries these records today.
#pragma once
#include "net/records/calendar_time.h"

namespace orvane {

// Keeps guild, war, storage, city and friend data, mostly as local structs with std::string
// members and no wire layout. Only FriendDBInfo and FriendInfo have a WIRE list, the first nested
// in the second. GuildInfo gathers the flag, the battle results and the war state of one guild by
// value, and a storage record likewise embeds its item.
struct MsgGuildMemberInfo {
  int32_t nDBId = -1;
  std::string szName, szTitle;
  int16_t stLevel = 0;
  uint32_t dwOffer = 0;
  bool bOnline = false;
};

struct GuildFlag {
  uint32_t ulCRC = 0;
  Array<uint8_t, 4140> bFlagData;
};

struct SGuildWar {
  int64_t m_nGuildID = -1, m_nCreateTime = 0;
  uint8_t m_chFlag = 3;
  // Returns to the defaults above, not to zeros: the guild id becomes -1 and the flag 3.
  void Clear() { *this = {}; }
};

struct GuildInfo {
  struct BattleResult {
    int32_t victories = 0, draws = 0, defeats = 0;
  };
  int64_t m_n64GDID = 0;
  std::string m_szName, m_szIntro;
  int16_t m_shInfluence = 0, m_shLevel = 0;
  int32_t m_nRank = 0;
  int16_t m_shPosition = 0;
  int32_t m_nMemberExp = 0, m_nExp = 0, m_nGold = 0;
  GuildFlag m_stFlag;
  BattleResult m_stBattleResult;
  int16_t m_shMemberNum = 0, m_shLegionNum = 0;
  SRealTime m_stCreateTime;
  int32_t m_nMasterID = 0;
  Array<int32_t, 200> m_guildRelation;
  int32_t m_nHouseMapId = 0;
  SGuildWar m_sGuildWar;
};

struct SGuildMemberPos {
  uint32_t nDBId = 0xFFFFFFFF;
  float fAreaX = 0, fAreaY = 0;
  uint32_t dwMapID = 0xFFFFFFFF;
};

struct SGuildWarData {
  // Both sides start at -1, as in SGuildWar, while the id of the war itself starts at 0.
  int64_t m_nOnlyID = 0, m_nGuildID_Red = -1, m_nGuildID_Blue = -1, m_nCreateTime = 0;
  uint8_t m_chFlag = 3;
  std::string szGuildName_Red, szGuildName_Blue;
  uint8_t m_chProcessFlag = 2;
};

struct StSimGuildStorageItem {
  int64_t m_fwItemOnlyID = 0;
  uint16_t m_ustItemID = 0xFFFF, m_ustItemCount = 0;
  uint8_t m_ucIntensifyLevel = 0, m_ucQualityLevel = 0;
};

struct StGuildStorageRequest {
  int64_t m_tmTime = 0, m_fwRequestOnlyID = 0;
  uint32_t m_dwReqDBID = 0xFFFFFFFF;
  int64_t m_fwItemOnlyID = 0;
  uint16_t m_ustItemID = 0xFFFF, m_ustItemCount = 0;

  // Stamps only the time and the request id. SetRequester fills in the rest, so a complete request
  // needs both calls, in either order; a reused request keeps the old values of whichever part is
  // not set again.
  void SetAttribute(int64_t time, int64_t requestOnlyId) {
    m_tmTime = time;
    m_fwRequestOnlyID = requestOnlyId;
  }
  void SetRequester(uint32_t dbId, int64_t itemOnlyId, uint16_t itemId, uint16_t count) {
    m_dwReqDBID = dbId;
    m_fwItemOnlyID = itemOnlyId;
    m_ustItemID = itemId;
    m_ustItemCount = count;
  }
};

struct StGuildStorageRecord {
  int64_t m_tmTime = 0, m_fwRecordOnlyID = 0, m_fwGuildOnlyID = -1;
  int16_t m_stOperateType = 3;
  uint32_t m_dwCharDBID = 0xFFFFFFFF;
  std::string m_szCharName;
  // The record has its own copy of the item's id, count and levels, so it does not change when the
  // stored item does.
  StSimGuildStorageItem m_stSimItem;
};

struct DungeonTeamWaittingMemberBasic {
  uint8_t ucProfession = 0, ucSex = 0;
  int32_t m_iDungeonID = -1;
  uint32_t m_dwFightPower = 0;
  std::string m_szPlayer;
};

struct SCityMasterInfo {
  bool bHasMaster = false;
  uint8_t byCityIndex = 0;
  std::string szCityMasterGDName, szGDMasterName;
  int32_t nSuccessiveCnt = 0;
};

struct SCityOccupyInfo {
  bool bHasOccupyGD = false;
  uint8_t byCityIndex = 0;
  uint32_t dwOccupyTime = 0;
  std::string szCityOccupyGDName;
};

struct FriendDBInfo {
  int32_t nID = -1;
  Utf8<16> strName;
  int32_t society = 0;
  WIRE(nID, strName, society)
};
static_assert(WireSize<FriendDBInfo> == 24);

struct FriendInfo {
  FriendDBInfo dbInfo;
  // Level and map id have one byte each here, so they reach 255 at most, unlike the 32-bit dwMapID
  // of SGuildMemberPos.
  uint8_t bOnline = 0, nRBGName = 0, nPK = 0, btJob = 0, btSex = 0, usLevel = 0, nMapID = 0;
  uint16_t nAreaX = 0, nAreaY = 0;
  // Not in WIRE, so it adds nothing to the size: 24 bytes of dbInfo, 7 single bytes and two 2-byte
  // areas make 35.
  std::string szClanName; // stays here
  WIRE(dbInfo, bOnline, nRBGName, nPK, btJob, btSex, usLevel, nMapID, nAreaX, nAreaY)
};
static_assert(WireSize<FriendInfo> == 35);

} // namespace orvane
