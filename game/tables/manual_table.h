// Manuals, from which heroes learn skills: a first one, and better ones with each breakthrough. Refining a skill puts
// stronger ones in its place.
#pragma once
#include "game/tables/csv_table.h"

namespace orvane {

CSV_COLUMNS(CMartialCheatsColumns, INT(m_nMijiId), TEXT(m_strMijiName), INT(m_nItemId), INT(m_nMartialTyp),
            INT(m_nChildTyp), INT(m_nSkillQuality), TEXT(m_strUnlockSkills), TEXT(m_strUnlockDesc),
            TEXT(m_strSkillDesc), TEXT(m_strUpgradeSkillDesc), TEXT(m_strUpgradeMijiCfg), TEXT(m_strUpgradeSkillDesc1),
            TEXT(m_strUpgradeSkillDesc2), TEXT(m_strUpgradeSkillDesc3), TEXT(m_strUpgradeHelpDescript),
            INT(m_nJingYanConsumeMijiID), TEXT(m_strOnlyTheyCanLearn), TEXT(m_strOnlyTheyCanNotLearn),
            TEXT(m_strRecommendedOccupation))

struct CMartialCheatsPair : CMartialCheatsColumns {
  static constexpr size_t emMaxBreakSkillCount = 5;

  struct CMijiBreachSkill {
    uint16_t ustSkillID = 0; // 0 in an empty place
    uint16_t ustUnlockBreach = 0;
    std::string strUnlockDesc, strSkillDesc;
  };
  // What refining brings after a breakthrough. Each list starts with level 1.
  struct CMijiUpgradeSkillCfg {
    uint16_t ustBreach = 0;
    std::vector<uint16_t> ulstUpgradeSkill;
    std::vector<std::string> ulstUpgradeSkillDesc, ulstUpgradeSkillDesc1, ulstUpgradeSkillDesc2, ulstUpgradeSkillDesc3;
    uint16_t MaxLevel() const { return static_cast<uint16_t>(ulstUpgradeSkill.size()); }
  };
  using HeroList = std::vector<uint16_t>;

  CMijiBreachSkill m_pArrBreachSkills[emMaxBreakSkillCount];
  FlatMap<uint16_t, CMijiUpgradeSkillCfg> m_dcUpgradeSkillCfg; // by breakthrough
  uint16_t MijiMaxJingYanLevel = 0;                            // the highest level of refinement
  HeroList m_lustOnlyTheyCanLearn_HeroCsvID, m_lustOnlyTheyCanNotLearn_HeroCsvID;
  std::vector<uint16_t> m_lustRecommendedOccupation; // camps

  const CMijiBreachSkill& GetMijiBaseSkill() const { return m_pArrBreachSkills[0]; }
  const CMijiBreachSkill* GetMijiBreachInfo(uint16_t breach) const;
  const CMijiBreachSkill* GetMijiNextBreachInfo(uint16_t breach) const;
  const CMijiBreachSkill* GetMijiBreachInfoBySkillID(uint16_t skill) const; // for a refined one that it comes from

  const CMijiUpgradeSkillCfg* GetMijiUpgradeSkillCfg(uint16_t breach) const { return m_dcUpgradeSkillCfg.Find(breach); }
  // That of the highest breakthrough up to a limit in which the level can be reached.
  const CMijiUpgradeSkillCfg* GetMijiUpgradeSkillCfgByJingYanLevel(int32_t level, int32_t maxBreach) const;
  uint16_t GetJingYanLevelNeedBreach(int32_t level, int32_t minBreach) const; // 10 for a level that none reaches
  uint16_t JingYanCmeMijiID() const { return static_cast<uint16_t>(m_nJingYanConsumeMijiID); }

  bool IsItAExclusiveSkill() const { return !m_lustOnlyTheyCanLearn_HeroCsvID.empty(); }
  bool OnlyICanLearn(uint16_t hero) const;
  bool IsItAExclusiveSkillByHeroCsvID(uint16_t hero) const { return OnlyICanLearn(hero); }
  bool OnlyICanNotLearn(uint16_t hero) const;
  bool IsRecommendOccupation(uint16_t camp) const;
  void Init();

private:
  bool ReadSkills();
  bool ReadOccupations();
  void ReadRefinement();
  bool ReadHeroes(std::string_view cell, std::string_view column, HeroList& heroes) const;
  void LogBadCell(std::string_view problem) const;
};

class CMartialCheatsTable : public CsvTable {
  CSV_TABLE_BODY(MartialCheats)
public:
  static std::vector<const CMartialCheatsPair*> GetMijiByType(int32_t type); // of a class of skills
};

} // namespace orvane
