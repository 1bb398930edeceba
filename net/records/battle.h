// Fights as the server decided them: turns, hits, results and rewards.
#pragma once
#include "net/wire/wire.h"

namespace orvane {

// What a turn does to one target.
struct AttackTargetInfo {
  int64_t TargetID = 0;
  int32_t Damage = 0, HP = 0; // HP is what the target has left
  int32_t HuiFu = 0;          // restored
  int32_t ZhongDu = 0;        // poison
  int32_t LiuXue = 0;         // bleeding
  bool bZhaoJia = false;      // parried
  uint8_t byTianShu = 0;      // effect of a heavenly book or a divine weapon
  uint16_t JiaSheng = 0;
  WIRE(TargetID, Damage, HP, HuiFu, ZhongDu, LiuXue, bZhaoJia, byTianShu, JiaSheng)
};
static_assert(WireSize<AttackTargetInfo> == 32);

struct AttackData {
  int32_t StartTime = -1; // on the clock of the battle
  int64_t AttackerID = 0; // below 1 in an unused turn
  uint16_t SkillID = 0;
  int32_t XiXue = 0; // drained from the targets
  uint16_t TargetCount = 0;
  uint16_t NeiGong = 0, QingGong = 0; // inner-force and lightness skills that act with the turn
  uint8_t byTianShu = 0;              // effect on the attacker
  uint8_t byWeaponEnergy = 0;         // of the attacker's side, in percent
  Array<AttackTargetInfo, 5> Targets;
  WIRE(StartTime, AttackerID, SkillID, XiXue, TargetCount, NeiGong, QingGong, byTianShu, byWeaponEnergy, Targets)
};
static_assert(WireSize<AttackData> == 186);

struct SDamageResultsData {
  int32_t nHuiHe = 0, nSkill = 0; // the round, and the skill
  uint32_t dwDamage = 0, dwAddHP = 0;
  bool bDodge = false;
  int32_t nHeroCsvID = 0;
  WIRE(nHuiHe, nSkill, dwDamage, dwAddHP, bDodge, nHeroCsvID)
};
static_assert(WireSize<SDamageResultsData> == 21);

struct SRewardItemsData {
  uint16_t usType = 0; // 1: a thing of the mode itself (a weapon, a fate stone); others: items
  uint16_t usItemID = 0;
  uint32_t dwDamage = 0; // how many
  WIRE(usType, usItemID, dwDamage)
};
static_assert(WireSize<SRewardItemsData> == 8);

struct SFightingData {
  uint32_t dwFightMax = 0;
  int32_t nWuxing = 0, nGengu = 0, nBili = 0, nShenfa = 0;
  Utf8<33> szPlayerName;
  WIRE(dwFightMax, nWuxing, nGengu, nBili, nShenfa, szPlayerName)
};
static_assert(WireSize<SFightingData> == 53);

enum enumBalanceType {
  balancetype_none,
  balancetype_phydamage,
  balancetype_magdamage,
  balancetype_restorehp,
  balancetype_relive,
  balancetype_addextrahp,
  balancetype_damagemp,
  balancetype_dispelbadstatus,
  balancetype_magdamageex,
  balancetype_phydamage_NEW,
  balancetype_magdamage_NEW,
  balancetype_Frost,
  balancetype_Blaze,
  balancetype_Thunder,
  balancetype_Poison,
  balancetype_restoremp,
  balancetype_miss,
  balancetype_eBackAttck,
  balancetype_eDefence,
  balancetype_eWard
};

// One hit on one target in the world.
struct SAttTargetResult {
  int64_t stTargetWho = 0, stAttackerWho = 0;
  int32_t stTagNum = 0, stSrcNum = 0; // for the target and for the attacker; below 0 it restores
  uint8_t cBalanceType = balancetype_none;
  int16_t ucStatus = 0;                                   // bits: 16 critical, 2 miss, 1024 and 2048 immune
  int32_t nTagHp = 0, nSrcHp = 0, nTagMp = 0, nSrcMp = 0; // left after the hit
  WIRE(stTargetWho, stAttackerWho, stTagNum, stSrcNum, cBalanceType, ucStatus, nTagHp, nSrcHp, nTagMp, nSrcMp)
};
static_assert(WireSize<SAttTargetResult> == 43);

// A hit that waits on its target until it is shown.
struct SAttTargetDamResult {
  float fTime = 0;
  SAttTargetResult result;
};

// Tells apart the hits that wait on a robot player: one for each creature and moment.
struct CSeeDamgeCompare {
  float m_fTime = 0;
  uint64_t m_uOnlyID = 0;

  bool operator==(const CSeeDamgeCompare&) const = default;
  struct Hash {
    size_t operator()(const CSeeDamgeCompare& key) const {
      return std::hash<float>()(key.m_fTime) ^ std::hash<uint64_t>()(key.m_uOnlyID);
    }
  };
};

struct SCharacterBodyStatus {
  int16_t StatusID = -1, iLevel = -1, stMasterID = -1;
  int32_t nEffectID = -1;
  bool bLastEffect = false;
  uint32_t dwStartTime = 0, dwPreDamage = 0, dwDurationTime = 0;
  bool bIsNeedRet = false;
  uint32_t dwPlayerDBID = 0;
  int64_t nInt64StartTime = -1;
  WIRE(StatusID, iLevel, stMasterID, nEffectID, as<int32_t>(bLastEffect), dwStartTime, dwPreDamage, dwDurationTime,
       as<int32_t>(bIsNeedRet), dwPlayerDBID, nInt64StartTime)

  bool IsNull() const { return StatusID < 1 || iLevel < 1; }
};
static_assert(WireSize<SCharacterBodyStatus> == 42);

// How a changed attribute is announced.
struct ENOTIFICATION_MODEL {
  enum {
    eNoticeModel_None = 0,
    eNoticeModel_Upward = 2,
    eNoticeModel_Downward = 4,
    eNoticeModel_Difference = 8,
    eNoticeModel_All = 16,
    Default = 2
  };
  static bool IS_SHOW_UP(uint8_t flags) { return flags & eNoticeModel_Upward; }
  static bool IS_SHOW_DOWN(uint8_t flags) { return flags & eNoticeModel_Downward; }
  static bool IS_SHOW_DIFF(uint8_t flags) { return flags & eNoticeModel_Difference; }
  static bool IS_SHOW_ALL(uint8_t flags) { return flags & eNoticeModel_All; }
};

struct SCharAttrChangeUnionData {
  float fValue = 0;     // of the move rate
  int64_t i64Value = 0; // of all other attributes
  WIRE(fValue, i64Value)
};
static_assert(WireSize<SCharAttrChangeUnionData> == 12);

struct SCharAttrChange {
  uint16_t ustWhichAttr = 0;
  uint8_t btNoticeModel = ENOTIFICATION_MODEL::eNoticeModel_All;
  SCharAttrChangeUnionData data = {0.1f, 0};
  WIRE(ustWhichAttr, btNoticeModel, data)
};
static_assert(WireSize<SCharAttrChange> == 15);

// Fights on one map. Two counts carry three counters each, which are taken apart after reading.
struct SMapLevelsData {
  int16_t stMapID = 0;
  int64_t n64AllCnt = 0, n64WinCnt = 0;
  int32_t nTime = 0;
  int32_t nFightCnt = 0, nFightBossCnt = 0, nFightEBossCnt = 0; // fights, with a boss, with an elite boss
  int32_t nWinCnt = 0, nBossWinCnt = 0, nEBossWinCnt = 0;
  WIRE(stMapID, n64AllCnt, n64WinCnt, nTime)

  void ParseData();
  void Set(const SMapLevelsData& other);
};
static_assert(WireSize<SMapLevelsData> == 22);

struct CPlayerScore {
  uint32_t KillPlayerCnt = 0, KillMonsterCnt = 0, DieCnt = 0, dwLineMoneyCnt = 0, dwSilver = 0;
  WIRE(KillPlayerCnt, KillMonsterCnt, DieCnt, dwLineMoneyCnt, dwSilver)

  // These stop at the highest count.
  void KillMonster() { KillMonsterCnt += KillMonsterCnt != UINT32_MAX; }
  void KillPlayer() { KillPlayerCnt += KillPlayerCnt != UINT32_MAX; }
  void Die() { DieCnt += DieCnt != UINT32_MAX; }
};
static_assert(WireSize<CPlayerScore> == 20);

} // namespace orvane
