// Reading "FightCfg.xml".
#include "game/data/fight_config.h"

#include "game/data/number_text.h"
#include "platform/single_instance.h"

namespace orvane {

FightCfg& FightCfg::Instance() { return SingleInstance<FightCfg>(); }
CSkillConfig& CSkillConfig::Instance() { return SingleInstance<CSkillConfig>(); }
SceneMonsterCfg& SceneMonsterCfg::GetInstrance() { return SingleInstance<SceneMonsterCfg>(); }

FightCfg::FightCfg() { SetDefaults(*this); }

void FightCfg::LoadXML(std::string_view text) { ReadXml(*this, "FightCfg.xml", text); }

void FightCfg::List(XmlSettings& a) {
  a.Section("time", [&] {
    a.Attr("minfind", m_fMinFindTime, 9);
    a.Attr("bossfind", m_fBossFindTime, 3);
    a.Attr("beginready", m_fBeginReadyTime, 2);
    a.Attr("endready", m_fEndReadyTime, 2);
  });
  a.Section("normal", [&] { a.Parse("skillid", [&](const std::string& skills) { return AddNormalSkill(skills); }); });
  a.Section("skill", [&] {
    a.Attr("freetime", m_fFreeTime, 0.5f);
    a.Attr("flytime", m_fFlyTime, 1);
    a.Attr("behittime", m_fBeHitTime, 0.5f);
  });
}

bool FightCfg::AddNormalSkill(std::string_view text) {
  if (text.empty()) return true;
  m_lstNormalSkill.clear();
  return ReadNumbers(text, GlobleConfig::SplitSymbol_Part, m_lstNormalSkill);
}

} // namespace orvane
