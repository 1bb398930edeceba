// Wording skills.
#include "game/features/heroes/skill_texts.h"

#include "engine/core/text.h"
#include "game/core/tesk_module_cfg_mgr.h"
#include "game/data/table_common.h"
#include "game/features/heroes/skill_icon.h"
#include "game/features/heroes/skill_rules.h"
#include "game/tables/item_detail.h"
#include "game/tables/manual_table.h"
#include "game/ui/ui_common.h"

namespace orvane {

std::string SkillEffectText(const CMartialCheatsPair& manual, const CItemSkill& row, const TESKHeroSkillData& skill) {
  std::string text;
  if (const uint16_t refined = RefineLevel(skill)) {
    const auto* config = manual.GetMijiUpgradeSkillCfgByJingYanLevel(refined, skill.ustBreach);
    if (config && refined <= config->ulstUpgradeSkillDesc.size()) text = config->ulstUpgradeSkillDesc[refined - 1u];
  } else if (const auto* stage = manual.GetMijiBreachInfoBySkillID(skill.ustSkillID)) {
    text = stage->strSkillDesc;
  }
  if (!TeskModuleCfgMgr::GetInstance().SingleSkillVersion()) return text;
  const SSkill_Coefficient& c = row.sHeroHarm_xs;
  return FormatText(text, {UICommon::GetBaseHarm({c.nCoefficient1, c.nCoefficient2, c.nCoefficient3, c.nCoefficient4},
                                                 row.sHeroHarm.nHarm, skill.NowBaseLevel())});
}

std::string SkillGainText(const CItemSkill& row, const TESKHeroSkillData& skill, int32_t entry, bool next) {
  const int32_t value = next ? WZ_SkillTool::GetMijiArrValue_NextPinjie(skill, row, entry)
                             : WZ_SkillTool::GetMijiArrValue(skill, row, entry);
  return TableCommon::GetFightLV2AttNameAndValue(row.ustAddAttrIndex.Get(entry), value);
}

} // namespace orvane
