// Requests of the game modes.
#pragma once
#include "net/message.h"

namespace orvane {

// Tower.

struct Msg_C_S_Req_Tesk_BabelPackData : Msg<Msg_C_S_Req_Tesk_BabelPackData, 1886> {};

struct Msg_C_S_Req_Tesk_Entry_BabelTower : Msg<Msg_C_S_Req_Tesk_Entry_BabelTower, 1887> {
  uint16_t ustIndex = 0;
  WIRE(ustIndex)
};

// An empty struct still gives the request a type and an id of its own. With no body to tell these
// requests apart, the id must stay unique.
struct Msg_C_S_Req_Tesk_NextFloor_BabelTower : Msg<Msg_C_S_Req_Tesk_NextFloor_BabelTower, 1888> {};
struct Msg_C_S_Req_Tesk_Escape_BabelTower : Msg<Msg_C_S_Req_Tesk_Escape_BabelTower, 1889> {};
struct Msg_C_S_Req_Tesk_Take_Reward_BabelTower : Msg<Msg_C_S_Req_Tesk_Take_Reward_BabelTower, 1891> {};
struct Msg_C_S_Req_Tesk_Quit_BabelTower : Msg<Msg_C_S_Req_Tesk_Quit_BabelTower, 1892> {};
struct Msg_C_S_Req_Tesk_Buy_ExitItem_BabelTower : Msg<Msg_C_S_Req_Tesk_Buy_ExitItem_BabelTower, 1904> {};

struct Msg_C_S_Req_Tesk_Retain_Reward_BabelTower : Msg<Msg_C_S_Req_Tesk_Retain_Reward_BabelTower, 1890> {
  // eRetainType_None is 0 and also the start value of ucRetainType, so a caller has to set the
  // kind that it wants. eRetainType_Max is the upper bound, 3, and not a kind.
  enum RetainType { eRetainType_None, eRetainType_Silver, eRetainType_CharVar, eRetainType_Max };
  // A uint8_t keeps the field at one byte on the wire; a plain enum leaves its width to the
  // compiler.
  uint8_t ucRetainType = 0;
  WIRE(ucRetainType)
};

struct Msg_C_S_Req_Tesk_GameAdsReward_BabelTower : Msg<Msg_C_S_Req_Tesk_GameAdsReward_BabelTower, 1905> {
  int32_t nAdsRewardType = 0, nRandKey = 0;
  WIRE(nAdsRewardType, nRandKey)
};

// Escorts.

struct Msg_C_S_Req_Tesk_YunBiao : Msg<Msg_C_S_Req_Tesk_YunBiao, 1908> {
  // Starts as true, so a caller that wants the other case has to set it before sending.
  bool bYaYun = true;
  WIRE(bYaYun)
};

struct Msg_C_S_Req_Tesk_ChongZhiBiaoChe : Msg<Msg_C_S_Req_Tesk_ChongZhiBiaoChe, 1909> {};

struct Msg_C_S_Req_Tesk_QiangJie : Msg<Msg_C_S_Req_Tesk_QiangJie, 1910> {
  int64_t n64CharacterID = 0;
  WIRE(n64CharacterID)
};

struct Msg_C_S_Req_Tesk_ChongZhiQiangJieBiaoChe : Msg<Msg_C_S_Req_Tesk_ChongZhiQiangJieBiaoChe, 1911> {};
struct Msg_C_S_Req_Tesk_BiaoChePlayerName : Msg<Msg_C_S_Req_Tesk_BiaoChePlayerName, 1917> {};
struct Msg_C_S_Req_Tesk_BiaoCheBeiJieLog : Msg<Msg_C_S_Req_Tesk_BiaoCheBeiJieLog, 1918> {};

// Arena.

struct Msg_C_S_Req_BiWuZhiLu : Msg<Msg_C_S_Req_BiWuZhiLu, 1925> {};
struct Msg_C_S_Req_BiWuDaHui_SignUp : Msg<Msg_C_S_Req_BiWuDaHui_SignUp, 1926> {};
struct Msg_C_S_Req_BiWuDaHui_Log : Msg<Msg_C_S_Req_BiWuDaHui_Log, 1928> {};
struct Msg_C_S_Req_BiWuDaHui_Reward : Msg<Msg_C_S_Req_BiWuDaHui_Reward, 1929> {};
struct Msg_C_S_Req_BiWuDaHui_Refresh : Msg<Msg_C_S_Req_BiWuDaHui_Refresh, 1930> {};
struct Msg_C_S_Req_BiWuDaHui_Top : Msg<Msg_C_S_Req_BiWuDaHui_Top, 1931> {};

struct Msg_C_S_Req_BiWuDaHui_Fight : Msg<Msg_C_S_Req_BiWuDaHui_Fight, 1927> {
  // The layout equals that of Msg_C_S_Req_Tesk_QiangJie, one int64_t and 22 bytes in all. Only the
  // ids, 1927 and 1910, keep the two apart.
  int64_t n64CharacterID = 0;
  WIRE(n64CharacterID)
};

// Secret realm.

struct Msg_C_S_Req_Treasure_MiJing : Msg<Msg_C_S_Req_Treasure_MiJing, 7> {
  uint8_t byType = 0;
  WIRE(byType)
};

struct Msg_C_S_Req_Onekeysynthesis : Msg<Msg_C_S_Req_Onekeysynthesis, 8> {
  uint8_t byIndex = 0, byTargetIndex = 0;
  bool bAll = false;
  // Both indices go out even when bAll is true, so the frame is always 14 + 3 = 17 bytes. Each
  // field is one byte, so a wrong order here would not show in the size.
  WIRE(byIndex, byTargetIndex, bAll)
};

struct Msg_C_S_Req_OpenTreasurEchest : Msg<Msg_C_S_Req_OpenTreasurEchest, 9> {};
struct Msg_C_S_Req_AccumulAteconsumption : Msg<Msg_C_S_Req_AccumulAteconsumption, 10> {};
struct Msg_C_S_Req_Claimkeys : Msg<Msg_C_S_Req_Claimkeys, 11> {};
struct Msg_C_S_Req_PassOneClickClaim : Msg<Msg_C_S_Req_PassOneClickClaim, 13> {};

struct Msg_C_S_Req_ClaimSynthesisReward : Msg<Msg_C_S_Req_ClaimSynthesisReward, 12> {
  uint8_t byIndex = 0;
  WIRE(byIndex)
};

struct Msg_C_S_Req_PassBuyVip : Msg<Msg_C_S_Req_PassBuyVip, 14> {
  uint8_t byType = 0;
  // The tier alone is sent. Msg_S_C_Ack_PassBuyVip has a byType too, with the result behind it, so
  // an answer can be matched to its tier.
  WIRE(byType)
};

struct Msg_C_S_Req_MiJing_ShopBuy : Msg<Msg_C_S_Req_MiJing_ShopBuy, 15> {
  // byCount is one byte, so a single request covers at most 255; a 256 stored here would become 0.
  // A caller with a larger number has to limit or split it first.
  uint8_t byIndex = 0, byCount = 0;
  WIRE(byIndex, byCount)
};

struct Msg_C_S_Req_Treasure_UpStar : Msg<Msg_C_S_Req_Treasure_UpStar, 16> {
  uint8_t byIndex = 0;
  WIRE(byIndex)
};

struct Msg_C_S_Req_ContendMinesPoints : Msg<Msg_C_S_Req_ContendMinesPoints, 21> {};

// World boss.

struct Msg_C_S_Req_ChallengeBoss : Msg<Msg_C_S_Req_ChallengeBoss, 17> {
  // The values for byIndex, from Ranking as 0 to WeekReward as 4. A request in which nothing was
  // set thus asks for Ranking.
  enum enumChallengeBossType { Ranking, Fighting, MopUp, DayReward, WeekReward };
  uint8_t byIndex = 0;
  WIRE(byIndex)
};

// Divine weapons.

struct Msg_C_S_Req_WeaponTemplate : Msg<Msg_C_S_Req_WeaponTemplate, 18> {
  uint8_t byType = 0, byID = 0, byTargetID = 0;
  // The kind goes first, then the two ids. All three are always sent, 14 + 3 = 17 bytes, whether
  // or not a kind needs a target.
  WIRE(byType, byID, byTargetID)
};

struct Msg_C_S_Req_Weapon_Refined : Msg<Msg_C_S_Req_Weapon_Refined, 19> {
  uint8_t byID = 0;
  // All eight places are sent without a count, 14 + 1 + 8 = 23 bytes, so those that the caller
  // leaves alone go out as well.
  Array<uint8_t, 8> byLockIndex;
  WIRE(byID, byLockIndex)
};

struct Msg_C_S_Req_Weapon_Forge : Msg<Msg_C_S_Req_Weapon_Forge, 20> {
  uint8_t byType = 0, byCount = 0;
  WIRE(byType, byCount)
};

// Mines.

struct Msg_C_S_Req_ContendMines : Msg<Msg_C_S_Req_ContendMines, 22> {
  int32_t nID = 0;
  uint8_t byType = 0;
  int64_t n64CharacterID = 0;
  // byType sits between two wider numbers with no padding, so n64CharacterID starts at byte 5 of
  // the body. A copy of the struct's memory would not give this layout.
  WIRE(nID, byType, n64CharacterID)
};

} // namespace orvane
