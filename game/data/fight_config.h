// Settings of fights, skills, and the monsters and zones of maps. Only the first have a file.
#pragma once
#include "platform/math.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

class XmlSettings;

class FightCfg {
public:
  static FightCfg& Instance();
  FightCfg();
  void LoadXML(std::string_view text); // "FightCfg.xml"
  void List(XmlSettings& a);

  // "1|2|3" replaces the list, an empty text leaves it. False at what is no number; the ids before it count.
  bool AddNormalSkill(std::string_view text);
  int32_t DefaultSkill() const { return m_lstNormalSkill.empty() ? 0 : m_lstNormalSkill[0]; } // 0 for none

  // In seconds.
  float m_fMinFindTime, m_fBossFindTime, m_fBeginReadyTime, m_fEndReadyTime;
  float m_fFreeTime, m_fFlyTime, m_fBeHitTime;
  std::vector<int32_t> m_lstNormalSkill; // normal attacks; the first is the one of everybody without another
};

// No file fills these, so no gesture rolls and no skill is locked.
class CSkillConfig {
public:
  static CSkillConfig& Instance();

  int32_t m_nXPOpenLv = 0;  // the hero's level from which his power refills
  int32_t m_nXPRestore = 0; // what it refills by
  int32_t m_nCutStateID = 0;
  std::string m_strRollName;

  bool IsLockSkill(int32_t /*profession*/, uint16_t /*skillId*/, int32_t /*playerLevel*/) const { return false; }
  bool IsLevelUpFightSkill(int32_t /*profession*/, uint16_t /*skillId*/) const { return false; }
  bool IsLevelUpPandoricaSkill(uint16_t skillId) const { return skillId >= 2348 && skillId < 2360; }
};

struct CClientAIMonsterInfo {
  uint32_t nMonsterID = 0;
  float fX = 0, fY = 0, fAngle = 0;
};

struct CClientZoneInfo {
  Rect m_rect; // on the ground
  int32_t m_ZoneID = -1;
  bool CanPK = false, MapGuildCanPK = false;
};

// What a map would have of its own; no map has any.
class SceneMonsterCfg {
public:
  static SceneMonsterCfg& GetInstrance();
  const std::vector<CClientAIMonsterInfo>* GetElement(uint32_t /*mapId*/) const { return nullptr; }
  const std::vector<CClientZoneInfo>* GetElementZoneInfo(uint32_t /*mapId*/) const { return nullptr; }
};

} // namespace orvane
