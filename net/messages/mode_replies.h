// Arena, secret realm, world boss, divine weapons, mines, and what they pay.
#pragma once
#include "net/message.h"
#include "net/records/arena.h"
#include "net/records/battle.h"
#include "net/records/divine_weapon.h"
#include "net/records/hero.h"
#include "net/records/mines.h"
#include "net/records/secret_realm.h"
#include "net/records/shops.h"
#include "net/records/tower.h"
#include "net/records/world_boss.h"

namespace orvane {

// Arena.

struct Msg_S_C_Ack_BiWuZhiLuData : Msg<Msg_S_C_Ack_BiWuZhiLuData, 2856, To::WZ_Net> {
  // Zero is a refresh here, not a success. Each reply has an enum of its own because the numbers
  // differ: emRE_Fail is 2 here but 3 in Msg_S_C_Ack_BiWuDaHui_Refresh, where emRE_NotCount comes
  // before it.
  enum emResult { emRE_Refresh, emRE_Success, emRE_Fail, emRE_Other };
  uint8_t byResult = 0;
  SBiWuZhiLuData sData;
  WIRE(byResult, sData)
};

struct Msg_S_C_Ack_BiWuDaHui_Refresh : Msg<Msg_S_C_Ack_BiWuDaHui_Refresh, 2665, To::WZ_Net> {
  enum emResult { emRE_Refresh, emRE_Success, emRE_NotCount, emRE_Fail, emRE_Other };
  uint8_t byResult = 0;
  int32_t nMyRank = 0, nMyPoints = 0;
  uint8_t byType = 0;
  SBwdhEnemyData sBwdhEnemy;
  Array<SBiWuDaHuiClientData, eCI_BiWuDaHui_EnemyCount> stData;
  // The fields before sBwdhEnemy take 1 + 4 + 4 + 1 bytes, which leaves 366 of the 390 for the
  // enemy and the array together. Both are present for every result, since WIRE has no conditions.
  WIRE(byResult, nMyRank, nMyPoints, byType, sBwdhEnemy, stData)
};

struct Msg_S_C_Ack_BiWuDaHui_TopData : Msg<Msg_S_C_Ack_BiWuDaHui_TopData, 3009, To::WZ_Net> {
  enum emResult { emRE_Refresh, emRE_Other };
  uint8_t byResult = 0;
  // No count comes with the array, so within this message only an entry itself can show whether
  // its place is filled.
  Array<SBiWuDaHuiClientData, eHDCfg_Bwdh_TopMax> stData;
  WIRE(byResult, stData)
};

struct Msg_S_C_Ack_BiWuDaHui_Pvp : Msg<Msg_S_C_Ack_BiWuDaHui_Pvp, 3010, To::WZ_Net> {
  uint8_t byType = 0; // 0: the arena, 1: a contested mine
  uint8_t byWeapon = 0;
  Array<TESKHeroInfo, eCI_Battle_Max> stData;
  // Two modes share this id, so a handler has to look at byType before it decides what the heroes
  // in stData belong to.
  WIRE(byType, byWeapon, stData)
};

struct Msg_S_C_Ack_BiWuDaHui_YesterDayRank : Msg<Msg_S_C_Ack_BiWuDaHui_YesterDayRank, 2664, To::WZ_Net> {
  // emRE_Success is 0 here and 1 in Msg_S_C_Ack_BiWuDaHui_Refresh. A message that nothing has
  // filled therefore reads as a success.
  enum emResult { emRE_Success, emRE_NotCount, emRE_Fail, emRE_NotTime, emRE_Other };
  uint8_t byResult = 0;
  int32_t nRank = 0, nType = 0;
  WIRE(byResult, nRank, nType)
};

struct Msg_S_C_Ack_BiWuDaHui_Log : Msg<Msg_S_C_Ack_BiWuDaHui_Log, 3013, To::WZ_Net> {
  Array<BiWuDaHui_Log, eHDCfg_Bwdh_LogMax> stData;
  WIRE(stData)
};

// Currencies, monthly card, automatic play, gifts.

struct Msg_S_C_Ack_OtherCurrency : Msg<Msg_S_C_Ack_OtherCurrency, 3014, To::WZ_Net> {
  SCurrency stCurrency;
  WIRE(stCurrency)
};

struct Msg_S_C_Ack_YueKa_Reward : Msg<Msg_S_C_Ack_YueKa_Reward, 3015, To::WZ_Net> {
  enum emResult { emRE_Success, emRE_NotVip, emRE_Claimed };
  uint8_t byResult = 0;
  Array<SRewardItemsData, eWZ_YueKaRewar_Max> sReward;
  // sReward takes its 40 bytes also with emRE_NotVip and emRE_Claimed, so the presence of rewards
  // says nothing; byResult has to be checked first.
  WIRE(byResult, sReward)
};

struct Msg_S_C_Ack_AutoHangupData : Msg<Msg_S_C_Ack_AutoHangupData, 3100, To::WZ_Net> {
  enum emResult { emRE_Refresh, emRE_Fail, emRE_Other };
  uint8_t byResult = 0;
  SAutoHangup sData;
  WIRE(byResult, sData)
};

struct Msg_S_C_Ack_StartAutoHangupData : Msg<Msg_S_C_Ack_StartAutoHangupData, 3101, To::WZ_Net> {
  // The emRE_Stop names are 1 and 5 to 8, with emRE_Fail, emRE_NotTime and emRE_NotMap as 2 to 4
  // between them. A single range check cannot pick out the stops.
  enum emResult {
    emRE_Success,
    emRE_Stop,
    emRE_Fail,
    emRE_NotTime,
    emRE_NotMap,
    emRE_Stop_NotTime,
    emRE_Stop_TargetLayber,
    emRE_Stop_NotBag,
    emRE_Stop_FightFail
  };
  uint8_t byResult = 0;
  int64_t n64VrifyKey = 0;
  SAutoHangup sData;
  // The key stands between the result and the record, so sData starts eight bytes later than in
  // Msg_S_C_Ack_AutoHangupData.
  WIRE(byResult, n64VrifyKey, sData)
};

struct Msg_S_C_Ack_DyCreateGift : Msg<Msg_S_C_Ack_DyCreateGift, 3102, To::WZ_Net> {
  // emErr_NoSortcut and emErr_NoEntrance are 2 and 3 here but 4 and 5 in Msg_S_C_Ack_DyGetReward,
  // where two other errors come first. A number is to be read with the enum of its own message.
  enum emResult { emRE_Success, emRE_Fail, emErr_NoSortcut, emErr_NoEntrance };
  bool bShortcut = false;
  uint8_t byResult = 0;
  // The flag comes before the result. Both are one byte, so swapping them would keep the 16 bytes
  // and turn an error number into a flag.
  WIRE(bShortcut, byResult)
};

struct Msg_S_C_Ack_DyGetReward : Msg<Msg_S_C_Ack_DyGetReward, 3103, To::WZ_Net> {
  enum emResult { emRE_Success, emRE_Fail, emErr_NotBag, emErr_ResetItem, emErr_NoSortcut, emErr_NoEntrance };
  bool bShortcut = false;
  uint8_t byResult = 0;
  WIRE(bShortcut, byResult)
};

// Secret realm.

struct Msg_S_C_Ack_PassData : Msg<Msg_S_C_Ack_PassData, 3104, To::TreasureMsg> {
  SecretAreaPassData sData;
  WIRE(sData)
};

struct Msg_S_C_Ack_PassBuyVip : Msg<Msg_S_C_Ack_PassBuyVip, 3105, To::TreasureMsg> {
  enum emResult { emRE_Success, emRE_Fail, emRE_NotSivler, emRE_ErroSivler, emRE_HaveVip };
  uint8_t byType = 0; // the tier, emPassLevelType
  uint8_t byResult = 0;
  // Here the result comes second, while Msg_S_C_Ack_MiJing_ShopBuy puts it first. Both frames are
  // 16 bytes, so the size does not reveal a mix-up.
  WIRE(byType, byResult)
};

struct Msg_S_C_Ack_MiJing_ShopBuy : Msg<Msg_S_C_Ack_MiJing_ShopBuy, 3106, To::TreasureMsg> {
  enum emResult { emRE_Success, emRE_Fail, emRE_NotCurrency, emRE_Max };
  uint8_t byResult = 0, byIndex = 0;
  WIRE(byResult, byIndex)
};

struct Msg_S_C_Ack_TreasureData : Msg<Msg_S_C_Ack_TreasureData, 3107, To::TreasureMsg> {
  TreasureData sData;
  WIRE(sData)
};

struct Msg_S_C_Ack_SingleTreasureInfo : Msg<Msg_S_C_Ack_SingleTreasureInfo, 3108, To::TreasureMsg> {
  // Zero is a plain refresh; a successful upgrade is 1.
  enum emResult { emRE_Refresh, emRE_UpStar_Success, emRE_UpStar_Err, emRE_UpStar_Max };
  uint8_t byResult = 0, byIndex = 0;
  SingleTreasureInfo sData;
  WIRE(byResult, byIndex, sData)
};

struct Msg_S_C_Ack_Chessboard : Msg<Msg_S_C_Ack_Chessboard, 3109, To::TreasureMsg> {
  SChessboard sData;
  WIRE(sData)
};

struct Msg_S_C_Ack_SingleChessboard : Msg<Msg_S_C_Ack_SingleChessboard, 3110, To::TreasureMsg> {
  uint8_t byIndex = 0, byID = 0; // a cell, and the piece that it holds now
  uint16_t ustTotalVar = 0;
  WIRE(byIndex, byID, ustTotalVar)
};

struct Msg_S_C_Ack_AncientSecretArea : Msg<Msg_S_C_Ack_AncientSecretArea, 3111, To::TreasureMsg> {
  SAncientSecretAreaData sData;
  WIRE(sData)
};

struct Msg_S_C_Ack_AddTreasureFragment : Msg<Msg_S_C_Ack_AddTreasureFragment, 3112, To::TreasureMsg> {
  uint8_t byIndex = 0;
  int32_t nCount = 0; // fragments won
  SingleTreasureInfo sData;
  // The fields are packed: nCount follows byIndex at once, and the sum is 14 + 1 + 4 + 8 = 27. The
  // same eight bytes of SingleTreasureInfo end Msg_S_C_Ack_SingleTreasureInfo.
  WIRE(byIndex, nCount, sData)
};

struct Msg_S_C_Ack_Onekeysynthesis : Msg<Msg_S_C_Ack_Onekeysynthesis, 3113, To::TreasureMsg> {
  // One byte for each cell. The frame of 54 bytes less the header makes eCI_Chessboard_Max 40, and
  // a change to that constant changes the format.
  Array<uint8_t, eCI_Chessboard_Max> byGrid;
  WIRE(byGrid)
};

// World boss.

struct Msg_S_C_Ack_ChallengeBoss_Top : Msg<Msg_S_C_Ack_ChallengeBoss_Top, 3117, To::WZ_Net> {
  int32_t nMyRank = 0;
  int64_t n64MyHarm = 0;
  bool bOpenRank = false;
  Array<SChallengeBossSimplifyRankData, eHDCfg_Boss_MsgMaxEx> stData;
  // bOpenRank is the one byte by which this layout differs from
  // Msg_S_C_Ack_ChallengeBoss_WeekRank_All, 4927 against 4926. Read with the other layout, every
  // entry would be off by a byte.
  WIRE(nMyRank, n64MyHarm, bOpenRank, stData)
};

struct Msg_S_C_Ack_ChallengeBoss_WeekRank : Msg<Msg_S_C_Ack_ChallengeBoss_WeekRank, 3122, To::WZ_Net> {
  int32_t nWeekRank = 0;
  WIRE(nWeekRank)
};

struct Msg_S_C_Ack_ChallengeBossData : Msg<Msg_S_C_Ack_ChallengeBossData, 3123, To::WZ_Net> {
  ChallengeBossData sData;
  WIRE(sData)
};

struct Msg_S_C_Ack_ChallengeBoss_WeekRank_All : Msg<Msg_S_C_Ack_ChallengeBoss_WeekRank_All, 3144, To::WZ_Net> {
  int32_t nWeekRank = 0;
  int64_t n64Harm = 0;
  Array<SChallengeBossSimplifyRankData, eHDCfg_Boss_MsgMaxEx> stData;
  // After 14 + 4 + 8 bytes there are 4900 for the entries, the same as in
  // Msg_S_C_Ack_ChallengeBoss_Top, because one constant sizes both arrays.
  WIRE(nWeekRank, n64Harm, stData)
};

// Divine weapons.

struct Msg_S_C_Ack_Weapon_Equip : Msg<Msg_S_C_Ack_Weapon_Equip, 3124, To::WZ_Net> {
  uint8_t bySelectID = 0;
  WIRE(bySelectID)
};

struct Msg_S_C_Ack_Weapon_Data : Msg<Msg_S_C_Ack_Weapon_Data, 3125, To::WZ_Net> {
  SWeaponData sData;
  WIRE(sData)
};

struct Msg_S_C_Ack_Weapon_Template : Msg<Msg_S_C_Ack_Weapon_Template, 3126, To::WZ_Net> {
  uint8_t byID = 0;
  uint8_t byType = 0; // enumWeaponTemplateType
  SWeaponTemplate sData;
  // byID comes first here, whereas the request Msg_C_S_Req_WeaponTemplate starts with byType.
  WIRE(byID, byType, sData)
};

struct Msg_S_C_Ack_Weapon_Forge : Msg<Msg_S_C_Ack_Weapon_Forge, 3127, To::WZ_Net> {
  uint8_t byForgeLevel = 0;
  int32_t nForgeExp = 0, nForgeCount = 0;
  WIRE(byForgeLevel, nForgeExp, nForgeCount)
};

struct Msg_S_C_Ack_Weapon_ForgeReward : Msg<Msg_S_C_Ack_Weapon_ForgeReward, 3128, To::WZ_Net> {
  // The rewards take 94 - 14 = 80 bytes, twice the 40 of Msg_S_C_Ack_YueKa_Reward with the same
  // element type, so eHDCfg_WeaponForge_Max is twice eWZ_YueKaRewar_Max.
  Array<SRewardItemsData, eHDCfg_WeaponForge_Max> sReward;
  WIRE(sReward)
};

// Mines.

struct Msg_S_C_Ack_MyContendMinesData : Msg<Msg_S_C_Ack_MyContendMinesData, 3129, To::WZ_Net> {
  SMyContendMines sData;
  WIRE(sData)
};

struct Msg_S_C_Ack_ContendMines_All : Msg<Msg_S_C_Ack_ContendMines_All, 3130, To::WZ_Net> {
  SContendMines_Client stData;
  WIRE(stData)
};

struct Msg_S_C_Ack_ContendMines_DesignatedPlayer : Msg<Msg_S_C_Ack_ContendMines_DesignatedPlayer, 3140, To::WZ_Net> {
  // Eight bytes wide in spite of its prefix: 14 + 8 leaves 100 of the 122 bytes for stData.
  int64_t dwTargetID = 0; // the mine
  SContendMinesOccupyBattle stData;
  WIRE(dwTargetID, stData)
};

struct Msg_S_C_Ack_ContendMines_Log : Msg<Msg_S_C_Ack_ContendMines_Log, 3141, To::WZ_Net> {
  SContendMinesLog_Client stData;
  WIRE(stData)
};

} // namespace orvane
