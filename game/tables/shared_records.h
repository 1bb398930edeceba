// Small records that several tables and features share.
#pragma once
#include "engine/core/number.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

// What a hero brings along for one martial discipline.
struct SBronRepairData {
  int16_t stIndex = 0; // the discipline
  int16_t stVar = 0;
  float ftAptitude = 0; // in thousandths
  float GetAptitudeProportionalValue() const { return ftAptitude / 1000; }
};

// What a hero has of an attribute by birth, or a skill asks for.
struct SSkillGrowValue {
  int16_t stProIndex = 0, stAddValue = 0;
};

struct SRefundMaterial {
  uint16_t ustItemId = 0; // 65535 for none, after DefInit
  int64_t nItemCount = 0;
  void DefInit() { *this = {65535, 0}; }
};

// A change of one attribute that a worn item, a weapon or a meridian gives.
struct AttributeEffect {
  enum EAttriType : int32_t {
    eType_None,
    eType_Exp,
    eType_HealthState,
    eType_BaseAttri,
    eType_PotentialAttri,
    eType_Justice,
    eType_FightAttri,
    eType_Energy,
    eType_Max,
  };
  static constexpr int32_t PERCENT_MASK = 100; // an index from here on marks a percentage

  EAttriType m_eAttriType = eType_Max;
  int32_t m_nAttriIndex = 0;
  int32_t m_nAttriValue = 0;

  AttributeEffect() = default;
  AttributeEffect(EAttriType type, int32_t index, int32_t value)
      : m_eAttriType(type), m_nAttriIndex(index), m_nAttriValue(value) {}
  explicit AttributeEffect(std::string_view text) { ParseValueCfg(text); }

  bool ParseValueCfg(std::string_view text); // "type*index*value"; another number of values changes nothing
  bool IsValid() const { return m_eAttriType > eType_None && m_eAttriType < eType_Max; }
  bool IsPercent() const { return m_nAttriIndex >= PERCENT_MASK; }
  int32_t AttriIndex() const { return m_nAttriIndex % PERCENT_MASK; }
};

std::vector<AttributeEffect> ReadValidEffects(std::string_view cell); // those between "|" that are valid

// A manual or skill that something asks for: one by its number, "2*id", or any of a school and grade, "1*school*grade".
struct SNeedMiji {
  enum ENeedMijiType : int32_t { eType_None, eType_MijiRank, eType_MijiID };

  ENeedMijiType eNeedMijiType = eType_None;
  int16_t stIDorCat = -1; // 10, 11 and 12 stand for the schools 0 to 3, 4 and 5, and 6
  int16_t stRank = 0;
  bool Parse(std::string_view text); // another number of values changes nothing
};

// A key with one or two values, like an attribute with its amount.
struct SCommonKeyValue {
  uint32_t unKey = 0, unValue = 0, unValue2 = 0;
  void DefInit(uint32_t value) { unKey = unValue = unValue2 = value; }
  bool Null(uint32_t empty) const { return unKey == empty; } // the user says which key marks an empty record
};

struct SCommonKeyValueFloat {
  uint32_t unKey = 0;
  float fValue = 0;
  void DefInit(float value) { *this = {Saturate<uint32_t>(value), value}; }
  bool Null(uint32_t empty) const { return unKey == empty; }
};

struct WZCommon {
  static bool UsableAPetIdx(int32_t index) { return index >= 1 && index <= 100; } // a place that a pet can have
};

// What a skill puts on a creature from one of its levels on. Level 0 marks an empty record.
struct SSkillAddStatus {
  uint16_t ustSkillLevel = 0;
  uint16_t ustStatusID[5] = {};
};

// At whom or what a skill, an item or an aura can be aimed.
enum enumCastTarget : int32_t {
  casttarget_me,
  casttarget_friendlive,
  casttarget_enemylive,
  casttarget_live,
  casttarget_pos,
  casttarget_friendcorpse,
  casttarget_enemycorpse,
  casttarget_corpse,
  casttarget_herb,
  casttarget_mine,
  casttarget_wood,
  casttarget_treasure,
  casttarget_pet,
  casttarget_team,
  casttarget_max,
};

// What all NPCs have in common. Nothing fills it, so their functions read as 0.
struct NPCCommonProperty {
  uint32_t NPCID = 0;
  std::string strName;
  int32_t nLevel = 0, nType = 0, nAI = 0;
  int32_t nGuardDis = 0; // how far it sees
  int32_t nFunc = 0;
  int32_t nCollectTool = 0; // the item that gathering needs
  int32_t nCollectTime = 0; // milliseconds
  int32_t nDeadTime = 0;    // seconds
  int32_t nTrapTimes = 0;   // how often its trap triggers
  std::string strTrapTimesScript;
  int32_t nRandprobability = 0;           // per cent, of a shout
  std::string strRandompropaganda;        // at most three shouts, between "|"
  std::vector<std::string> lstPropaganda; // the same, one by one
};

} // namespace orvane
