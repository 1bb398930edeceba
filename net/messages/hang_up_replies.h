// Idle play, checkpoints, and the older hero squad.
#pragma once
#include "net/message.h"
#include "net/records/battle.h"
#include "net/records/enter_world.h"
#include "net/records/item.h"
#include "net/records/treasure.h"

namespace orvane {

// Idle play and checkpoints.

struct MSG_S_C_ACK_GuaJiMap : Msg<MSG_S_C_ACK_GuaJiMap, 2649> {
  bool m_bReset = false;
  WIRE(m_bReset)
};

// Mixes a fixed array with a list of variable length. The rewards in sReward take their full
// space, while stItems holds as many items as ucItemCnt announces, which makes the length of this
// reply vary.
struct MSG_S_C_ACK_CheckpointChallenge : Msg<MSG_S_C_ACK_CheckpointChallenge, 2652, To::KestrunNet> {
  uint8_t byNeedBagFullTips = 0;
  bool bWin = false;
  Array<SRewardItemsData, 5> sReward;
  // These totals are signed, while the matching amounts in MSG_S_C_ACK_AddHangUpOnline are
  // unsigned; mind that when adding them up.
  int32_t nTotalMoney = 0, nTotalExp = 0, nTotalPotential = 0, nTotalJustice = 0;
  int32_t nNpcQieCuoId = 0; // the NPC that was sparred with
  // Has to stay ahead of stItems in WIRE, since the list cannot be read before its length is
  // known.
  uint8_t ucItemCnt = 0;
  int64_t n64Key = 0; // of the battle's result
  List<SCharItem, 5> stItems;
  // The list is last because its length varies. With a count of 2 the message has 85 + 2 * 69 =
  // 223 bytes. Over::Clamp is there for a count above the five places of the list.
  WIRE(byNeedBagFullTips, bWin, sReward, nTotalMoney, nTotalExp, nTotalPotential, nTotalJustice, nNpcQieCuoId,
       ucItemCnt, n64Key, Counted{stItems, ucItemCnt, Over::Clamp})
};

struct MSG_S_C_ACK_AddHangUpOnline : Msg<MSG_S_C_ACK_AddHangUpOnline, 2653, To::KestrunNet> {
  uint32_t dwExp = 0, dwMoney = 0, dwPotential = 0;
  WIRE(dwExp, dwMoney, dwPotential)
};

struct MSG_S_C_ACK_QuickBattle : Msg<MSG_S_C_ACK_QuickBattle, 2671, To::WZ_QuickBattleNet> {
  // The default is neither of the two known results, so an unfilled reply is not taken for a
  // finished battle.
  int16_t stResult = 2; // 0: done, 1: refused
  uint32_t dwExp = 0, dwMoney = 0, dwPotential = 0;
  // Thirty places of 4 bytes, sent whole, with no count of those in use.
  Array<CCharItemOverview, 30> sRewardItem;
  WIRE(stResult, dwExp, dwMoney, dwPotential, sRewardItem)
};

struct Msg_S_C_Ack_CreateCells : Msg<Msg_S_C_Ack_CreateCells, 2670> {
  uint16_t nToolLv = 0, nToolTimes = 0, nToolLimits = 0, nBoomTimes = 0, nBossLv = 0, nEvtTimes = 0;
  // The whole board comes at once: 750 cells of 22 bytes are 16500, and with the six counters and
  // the 14 bytes of an empty message that makes 16526.
  Array<SCellData, 750> lstCellData;
  WIRE(nToolLv, nToolTimes, nToolLimits, nBoomTimes, nBossLv, nEvtTimes, lstCellData)
};

struct Msg_S_C_Ack_JoinEvent : Msg<Msg_S_C_Ack_JoinEvent, 2850> {
  bool bSucc = false;
  WIRE(bSucc)
};

// Wine house and the older roster.

struct MSG_S_C_ACK_RefWineHouseHero : Msg<MSG_S_C_ACK_RefWineHouseHero, 2654> {
  Array<CWinehouseHeroData, 5> sWinehouseHero;
  WIRE(sWinehouseHero)
};

// Shares its layout with MSG_S_C_ACK_CharUpLevel and MSG_S_C_ACK_HeroDecomposition: a result and
// the full pack of 30 heroes. A change to CHeroData alters all three by thirty times its own
// growth.
struct MSG_S_C_ACK_BuyWineHouseHero : Msg<MSG_S_C_ACK_BuyWineHouseHero, 2655> {
  // The default differs from the 2 in the other two pack replies, so do not share one constant
  // among them.
  int16_t stResult = 5;
  Array<CHeroData, 30> sHeroPack;
  WIRE(stResult, sHeroPack)
};

struct MSG_S_C_ACK_CharUpLevel : Msg<MSG_S_C_ACK_CharUpLevel, 2650> {
  int16_t stResult = 2;
  Array<CHeroData, 30> sHeroPack;
  WIRE(stResult, sHeroPack)
};

struct MSG_S_C_ACK_HeroDecomposition : Msg<MSG_S_C_ACK_HeroDecomposition, 2658> {
  int16_t stResult = 2;
  Array<CHeroData, 30> sHeroPack;
  WIRE(stResult, sHeroPack)
};

struct MSG_S_C_ACK_HeroBattle : Msg<MSG_S_C_ACK_HeroBattle, 2656, To::HeroBattleNet> {
  int16_t stResult = 2;
  // Sized by eCI_Battle_Max. The listed 401 bytes leave 385 for heroes of 77 bytes, so the squad
  // has five places, and a change of that constant changes the message.
  Array<CHeroData, eCI_Battle_Max> sHeroSquad;
  WIRE(stResult, sHeroSquad)
};

// Brings one hero record in 91 bytes, where MSG_S_C_ACK_HeroBattle brings the squad in 401. It has
// no index, so the hero must be identified from the record itself.
struct MSG_S_C_ACK_UpdateSquadHeroInfo : Msg<MSG_S_C_ACK_UpdateSquadHeroInfo, 2683, To::HeroBattleNet> {
  CHeroData sHeroData;
  WIRE(sHeroData)
};

struct Msg_S_C_ACK_HeroExchange : Msg<Msg_S_C_ACK_HeroExchange, 2684> {
  bool bSucc = false;
  // Two ids in 32 bits, like the pair in Msg_C_S_Req_HeroExchange.
  uint32_t nOnlyHeroID = 0, nOnlyHeroIDEx = 0;
  WIRE(bSucc, nOnlyHeroID, nOnlyHeroIDEx)
};

// Bags, skills, rewards.

struct MSG_S_C_ACK_CharImpactPulse : Msg<MSG_S_C_ACK_CharImpactPulse, 2651> {
  int16_t shResult = 3;
  WIRE(shResult)
};

struct MSG_S_C_ACK_Prestige : Msg<MSG_S_C_ACK_Prestige, 2669> {
  uint32_t dwPrestige = 0;
  uint8_t btNoticeModel = 2;
  WIRE(dwPrestige, btNoticeModel)
};

struct MSG_S_C_ACK_BuyTreasureSkill : Msg<MSG_S_C_ACK_BuyTreasureSkill, 2672> {
  int16_t stResult = 2;
  // Room for ten books, with no count beside it.
  Array<uint16_t, 10> shSkillBook;
  WIRE(stResult, shSkillBook)
};

struct MSG_S_C_ACK_WuKuBag : Msg<MSG_S_C_ACK_WuKuBag, 2673> {
  Array<CCharItemOverview, 130> stWuKuBag;
  WIRE(stWuKuBag)
};

struct MsgChangeWuKuSize : Msg<MsgChangeWuKuSize, 2686> {
  uint16_t ustCurSize = 0;
  WIRE(ustCurSize)
};

struct MSG_S_C_ACK_AddWuKuBagResult : Msg<MSG_S_C_ACK_AddWuKuBagResult, 2687> {
  uint16_t ustResult = 3;
  WIRE(ustResult)
};

struct Msg_S_C_ACK_SkillTuPo : Msg<Msg_S_C_ACK_SkillTuPo, 3020> {
  bool bSucc = false;
  WIRE(bSucc)
};

struct Msg_S_C_ACK_GameAdsReward : Msg<Msg_S_C_ACK_GameAdsReward, 2680, To::WZ_SystemSettingNet> {};

struct MSG_S_C_ACK_VIPRewardResult : Msg<MSG_S_C_ACK_VIPRewardResult, 2688, To::WZ_VipData> {
  // The default 3 lies outside the listed results, so a reply that was not filled in does not look
  // granted.
  uint16_t ustResult = 3;   // 0: granted, 1: the VIP level is too low, 2: taken before
  uint16_t ustVipLevel = 0; // that the reward needs
  WIRE(ustResult, ustVipLevel)
};

// Never made by the client.

struct MSG_S_C_ACK_HeroConversion : Msg<MSG_S_C_ACK_HeroConversion, 2657> {};

// The same single record as in MSG_S_C_ACK_UpdateSquadHeroInfo, but with no receiver named.
struct MSG_S_C_ACK_UpdateHeroInfo : Msg<MSG_S_C_ACK_UpdateHeroInfo, 2681> {
  CHeroData sHeroPack;
  WIRE(sHeroPack)
};

struct Msg_S_C_ACK_HeroUpgrade : Msg<Msg_S_C_ACK_HeroUpgrade, 2682> {
  bool bSucc = false;
  uint32_t nOnlyHeroID = 0;
  WIRE(bSucc, nOnlyHeroID)
};

struct MsgChangeHeroSize : Msg<MsgChangeHeroSize, 2685> {
  uint16_t ustCurSize = 0;
  WIRE(ustCurSize)
};

struct MSG_S_C_ACK_HeroLevelUp : Msg<MSG_S_C_ACK_HeroLevelUp, 2689> {
  uint16_t ustResult = 5;
  uint32_t nHeroOnlyID = 0;
  WIRE(ustResult, nHeroOnlyID)
};

// The id precedes the flag here, the reverse of Msg_S_C_ACK_ActivateSkill. Both orders give 19
// bytes, so a mix-up would pass a check of the size and yield a wrong id.
struct MSG_S_C_ACK_LingWu : Msg<MSG_S_C_ACK_LingWu, 3016> {
  uint32_t nOnlyHeroID = 0;
  bool bSucc = false;
  WIRE(nOnlyHeroID, bSucc)
};

// Holds no hero id, so the reply alone does not tell which hero it concerns. The same goes for
// Msg_S_C_ACK_SkillLevel.
struct Msg_S_C_ACK_LearningSkill : Msg<Msg_S_C_ACK_LearningSkill, 3017> {
  bool bSucc = false;
  WIRE(bSucc)
};

struct Msg_S_C_ACK_ActivateSkill : Msg<Msg_S_C_ACK_ActivateSkill, 3018> {
  bool bSucc = false;
  uint32_t nOnlyHeroID = 0;
  WIRE(bSucc, nOnlyHeroID)
};

struct Msg_S_C_ACK_SkillLevel : Msg<Msg_S_C_ACK_SkillLevel, 3019> {
  bool bSucc = false;
  WIRE(bSucc)
};

} // namespace orvane
