// Requests of fights in the world, the older arena, skills and the older hero roster.
#pragma once
#include "net/message.h"

namespace orvane {

// Fights in the world.

struct MsgQueryAttack2 : Msg<MsgQueryAttack2, 1004> {
  // WIRE, not this list of members, decides what travels, so a field added here stays at home
  // until it is named there too.
  bool bCharTarget = false;
  // Starts at -1 rather than 0, so a target left unset differs from target 0.
  int16_t stWho = -1;
  int32_t x = 0, y = 0, z = 0;
  uint8_t chSkillCount = 0;
  int16_t stSkill = 0, stSkillLevel = 0;
  bool isAction = false;
  // Nothing ties this count to stWhoLst, since WIRE names the two separately and without Counted.
  // The sender has to keep it equal to the places it filled, from 0 to 16.
  int16_t shWhoCount = 0;
  // Room for 16 targets that does not shrink with shWhoCount. The entries are 32 bits wide, while
  // the single target in stWho has 16.
  Array<int32_t, 16> stWhoLst;
  WIRE(bCharTarget, stWho, x, y, z, chSkillCount, stSkill, stSkillLevel, isAction, shWhoCount, stWhoLst)

  void Clear();
};

struct MsgQueryCharInfo : Msg<MsgQueryCharInfo, 1025> {
  int16_t stChar = 0;
  WIRE(stChar)
};

struct MsgLockTarget : Msg<MsgLockTarget, 1063> {
  int16_t stWho = -1;
  WIRE(stWho)
};

// Has no fields, so the message number alone is the request. It names no target; in this pair that
// is left to MsgLockTarget.
struct MsgAttackLockTarget : Msg<MsgAttackLockTarget, 1064> {};

// Collects deaths so that many can go out in one message. AddResult appends until the array is
// full, and Clear makes the same object ready for the next batch.
struct Msg_C_S_Req_MonsterDead : Msg<Msg_C_S_Req_MonsterDead, 1555> {
  // These go out as the numbers 0, 1 and 2, so a new kind belongs at the end, where it does not
  // shift the others.
  enum emType { emT_Monster, emT_ArnRobot, emT_ArnHero };
  // Both the size of the array and the limit that AddResult checks, so the two cannot drift apart.
  static constexpr int const_iMaxMonsterDead = 20;
  struct SMonsterDeadInfo {
    int32_t nMonsterID = 0, nfX = 0, nfY = 0;
    bool bIsMainRole = false;
    WIRE(nMonsterID, nfX, nfY, bIsMainRole)

    void Clear() { *this = {}; }
  };
  // The kind is kept as int32_t and not as the enum, because the width of a plain enum is left to
  // the compiler while a field on the wire needs a fixed one.
  int32_t emT = emT_Monster, nCount = 0;
  Array<SMonsterDeadInfo, const_iMaxMonsterDead> info;
  WIRE(emT, nCount, info)

  bool AddResult(int32_t id, int32_t x, int32_t y, bool isMainRole) { // false when there is no place left
    // Refuses before anything is written, so a full message stays as it was. With nCount at 20 the
    // next place would be info[20], one past the end.
    if (nCount >= const_iMaxMonsterDead) return false;
    // The braces fill the record in the order its members are declared, so swapping nfX and nfY
    // there would silently swap them here. The place is the old count: with 19 deaths stored, this
    // writes info[19] and leaves nCount at 20.
    info[nCount++] = {id, x, y, isMainRole};
    return true;
  }
  // Leaves emT alone, so an object reused for another kind of target needs that set again.
  void Clear() {
    // Makes AddResult start at info[0] again.
    nCount = 0;
    // The array is a fixed part of the message, so without this the records of the last batch
    // would stay in the places beyond the new count.
    info = {};
  }
};

struct Msg_C_S_PlayAnimationEnd : Msg<Msg_C_S_PlayAnimationEnd, 1552> {
  // Sent through nPlayFlag as 0 for a normal end and 1 for an interrupted one.
  enum PlayFlag { EFlag_Normal, EFlag_Interrupt };
  int32_t nPlayFlag = 0;
  // The limit of 33 is in bytes, not characters: in UTF-8 a character outside ASCII takes two to
  // four of them.
  Utf8<33> strAniName;
  WIRE(nPlayFlag, strAniName)
};

struct Msg_C_S_Req_ChangeMapLevelsData : Msg<Msg_C_S_Req_ChangeMapLevelsData, 1589> {
  int32_t nMapID = 0, nFightCnt = 0, nWinCnt = 0, nTime = 0;
  int16_t stMType = 0;
  bool bOutLine = false, bSpeedFight = false, bSweep = false;
  WIRE(nMapID, nFightCnt, nWinCnt, nTime, stMType, bOutLine, bSpeedFight, bSweep)
};

// The one message in this header that names a receiver, To::Handler; the others leave that
// argument at its default.
struct MsgFlyToMap : Msg<MsgFlyToMap, 1213, To::Handler> {
  uint32_t dwMapID = 0;
  int16_t x = 0, y = 0;
  WIRE(dwMapID, x, y)
};

struct Msg_C_S_Req_ChangeElementAtt : Msg<Msg_C_S_Req_ChangeElementAtt, 1590> {
  int16_t stCurUseElement = 0;
  WIRE(stCurUseElement)
};

struct Msg_C_S_Req_Master : Msg<Msg_C_S_Req_Master, 1593> {};

struct Msg_C_S_Req_SpecialSkillRefresh : Msg<Msg_C_S_Req_SpecialSkillRefresh, 1594> {
  bool bReset = false;
  WIRE(bReset)
};

struct Msg_C_S_Req_DeleteSpecialSkill : Msg<Msg_C_S_Req_DeleteSpecialSkill, 1595> {
  // A 32-bit id, whereas Msg_C_S_Req_ChangeFightSkillID carries its skill id in 16 bits.
  int32_t delSpecialSkillID = 0;
  WIRE(delSpecialSkillID)
};

struct Msg_C_S_Req_ChangeFightSkillID : Msg<Msg_C_S_Req_ChangeFightSkillID, 1596> {
  uint16_t stCurFightSkillID = 0;
  WIRE(stCurFightSkillID)
};

// Arena and runes.

struct Msg_C_S_Req_Arena_BattleList : Msg<Msg_C_S_Req_Arena_BattleList, 1564> {};

struct Msg_C_S_Req_Arena_TellDefaultDataTemplate : Msg<Msg_C_S_Req_Arena_TellDefaultDataTemplate, 1566> {
  Utf8<33> szSetKey;
  WIRE(szSetKey)
};

struct Msg_C_S_Req_Arena_Leaderboard : Msg<Msg_C_S_Req_Arena_Leaderboard, 1567> {
  uint8_t byPage = 0;
  WIRE(byPage)
};

struct Msg_C_S_Req_Arena_End : Msg<Msg_C_S_Req_Arena_End, 1568> {
  bool bFlee = false;
  WIRE(bFlee)
};

struct Msg_C_S_Req_Arena_ArenaInfo : Msg<Msg_C_S_Req_Arena_ArenaInfo, 1581> {};
struct Msg_C_S_SoulAth_ReadyStart : Msg<Msg_C_S_SoulAth_ReadyStart, 1509> {};

struct Msg_S_C_Tell_Arena_ChangeIntegral : Msg<Msg_S_C_Tell_Arena_ChangeIntegral, 2624> {
  uint32_t unNewIntegral = 0;
  WIRE(unNewIntegral)
};

struct Msg_C_S_ReqGetRuneCombatMatchPlayer : Msg<Msg_C_S_ReqGetRuneCombatMatchPlayer, 1585> {
  int16_t RID = 0;
  uint16_t TID = 0;
  WIRE(RID, TID)
};

// Has the same two fields as Msg_C_S_ReqGetRuneCombatMatchPlayer, so only the number, 1586 against
// 1585, tells the requests apart.
struct Msg_C_S_ReqGetRuneResult : Msg<Msg_C_S_ReqGetRuneResult, 1586> {
  int16_t RID = 0;
  uint16_t TID = 0;
  WIRE(RID, TID)
};

// Skills.

struct MsgLearnSkill : Msg<MsgLearnSkill, 1295> {
  int16_t stSkillId = 0;
  WIRE(stSkillId)
};

struct MsgReqUpSkill : Msg<MsgReqUpSkill, 1036> {
  int16_t stSkillId = 0;
  WIRE(stSkillId)
};

struct MSG_C_S_REQ_LingWu : Msg<MSG_C_S_REQ_LingWu, 1613> {
  uint32_t nOnlyHeroID = 0;
  // No count goes along, so places without a book have to be recognised by their value.
  Array<uint16_t, 10> nBookID;
  uint16_t nType = 0;
  WIRE(nOnlyHeroID, nBookID, nType)
};

struct Msg_C_S_REQ_LearningSkill : Msg<Msg_C_S_REQ_LearningSkill, 1614> {
  uint32_t nOnlyHeroID = 0;
  uint16_t nBookID = 0;
  WIRE(nOnlyHeroID, nBookID)
};

// Laid out exactly like Msg_C_S_REQ_LearningSkill. Sending the wrong one of the two would not show
// in the size, only in the message number.
struct Msg_C_S_REQ_ActivateSkill : Msg<Msg_C_S_REQ_ActivateSkill, 1615> {
  uint32_t nOnlyHeroID = 0;
  uint16_t nBookID = 0;
  WIRE(nOnlyHeroID, nBookID)
};

struct Msg_C_S_REQ_SkillLevel : Msg<Msg_C_S_REQ_SkillLevel, 1616> {
  uint32_t nOnlyHeroID = 0;
  uint16_t nSkillID = 0;
  WIRE(nOnlyHeroID, nSkillID)
};

struct Msg_C_S_REQ_SkillTuPo : Msg<Msg_C_S_REQ_SkillTuPo, 1617> {
  uint32_t nOnlyHeroID = 0;
  uint16_t nSkillID = 0;
  WIRE(nOnlyHeroID, nSkillID)
};

struct MSG_C_S_REQ_WuGongFenJie : Msg<MSG_C_S_REQ_WuGongFenJie, 1641> {
  Array<uint16_t, 30> nBookID;
  WIRE(nBookID)
};

struct MSG_C_S_REQ_BuyTreasureSkill : Msg<MSG_C_S_REQ_BuyTreasureSkill, 1611> {
  enum eBuyTreasureSkillType { e_Money, e_SliverOne, e_SliverTen, e_Max };
  // Starts at e_Max, which is 3 and no real choice, so a request whose type was forgotten does not
  // pass for e_Money, which is 0.
  uint16_t usType = e_Max;
  WIRE(usType)
};

// Heroes.

struct Msg_C_S_Req_HeroBattle : Msg<Msg_C_S_Req_HeroBattle, 1603> {
  // The operations travel as 0 to 3. Inserting one before eHeroBattle_Max also moves the default
  // of nHeroBattleType, now 4.
  enum eHeroBattleType {
    eHeroBattle_AddHero,
    eHeroBattle_DownHero,
    eHeroBattle_ChangeHero,
    eHeroBattle_SwapHero,
    eHeroBattle_Max
  };
  uint16_t nHeroBattleType = eHeroBattle_Max, stIndex = 0, stTargetIndex = 0;
  // Hero ids of this older roster have 32 bits; those in hero_replies.h have 64 and would be cut
  // if stored here.
  uint32_t nOnlyHeroID = 0, nTargetOnlyHeroID = 0;
  WIRE(nHeroBattleType, stIndex, stTargetIndex, nOnlyHeroID, nTargetOnlyHeroID)
};

struct MSG_C_S_REQ_QuickBattle : Msg<MSG_C_S_REQ_QuickBattle, 1610> {};

struct Msg_C_S_Req_CharUpLevel : Msg<Msg_C_S_Req_CharUpLevel, 1598> {
  uint32_t nOnlyHeroID = 0;
  WIRE(nOnlyHeroID)
};

struct Msg_C_S_Req_CharImpactPulse : Msg<Msg_C_S_Req_CharImpactPulse, 1599> {
  uint32_t nOnlyHeroID = 0;
  WIRE(nOnlyHeroID)
};

struct Msg_C_S_Req_HeroConversion : Msg<Msg_C_S_Req_HeroConversion, 1604> {};

struct Msg_C_S_Req_HeroDecomposition : Msg<Msg_C_S_Req_HeroDecomposition, 1605> {
  // Up to 30 heroes in one request, again without a count of the places in use.
  Array<uint32_t, 30> nOnlyHeroID;
  WIRE(nOnlyHeroID)
};

struct Msg_C_S_Req_HeroUpgrade : Msg<Msg_C_S_Req_HeroUpgrade, 1619> {
  uint32_t nHeroOnlyID = 0;
  WIRE(nHeroOnlyID)
};

struct Msg_C_S_Req_HeroExchange : Msg<Msg_C_S_Req_HeroExchange, 1620> {
  uint32_t nHeroOnlyID = 0, nHeroOnlyIDEx = 0;
  WIRE(nHeroOnlyID, nHeroOnlyIDEx)
};

struct Msg_C_S_Req_HeroLevelUp : Msg<Msg_C_S_Req_HeroLevelUp, 1622> {
  uint32_t nHeroOnlyID = 0;
  int32_t nMoneyAddRate = 0;
  WIRE(nHeroOnlyID, nMoneyAddRate)
};

} // namespace orvane
