// Reading "FightCfg.xml".
#include "game/data/fight_config.h"

#include "engine/config/globle_config.h"
#include "engine/core/text.h"
#include "game/data/xml_settings.h"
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
  a.Section("normal", [&] {
    std::string skills;
    for (int32_t id : m_lstNormalSkill) skills += (skills.empty() ? "" : "|") + std::to_string(id);
    a.Attr("skillid", skills);
    if (a.Reading() && !AddNormalSkill(skills)) a.StopAt("skillid", &skills);
  });
  a.Section("skill", [&] {
    a.Attr("freetime", m_fFreeTime, 0.5f);
    a.Attr("flytime", m_fFlyTime, 1);
    a.Attr("behittime", m_fBeHitTime, 0.5f);
  });
}

bool FightCfg::AddNormalSkill(std::string_view text) {
  if (text.empty()) return true;
  m_lstNormalSkill.clear();
  for (std::string_view piece : Split(text, GlobleConfig::SplitSymbol_Part)) {
    const auto id = ParseNumber<int32_t>(piece);
    if (!id) return false;
    m_lstNormalSkill.push_back(*id);
  }
  return true;
}

} // namespace orvane
