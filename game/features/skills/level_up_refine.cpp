// Refining a skill with copies of its manual.
#include "engine/core/debug_custom.h"
#include "game/data/table_common.h"
#include "game/features/heroes/learned_skill.h"
#include "game/features/heroes/skill_icon.h"
#include "game/features/items/item_bag.h"
#include "game/features/skills/level_up_window.h"
#include "game/tables/manual_cost_tables.h"
#include "game/tables/manual_table.h"
#include "game/tables/text_ids/skills.h"
#include "game/ui/common/ui_effect_ctrl.h"
#include "game/ui/ui_common.h"
#include "net/messages/hero_requests.h"
#include "net/send_request.h"

namespace orvane {

using LevelUpLogic = WZ_Profile_SkillLevelUpLogic;
using Refinement = CMartialCheatsPair::CMijiUpgradeSkillCfg;

using RefineUI = WZ_Profile_SkillLevelUpUI;
static constexpr struct {
  std::vector<std::string> Refinement::*texts; // by level
  Bound<Label> RefineUI::*now, RefineUI::*next;
} kLines[] = {{&Refinement::ulstUpgradeSkillDesc1, &RefineUI::Label_SKJY_Arr1_Cur, &RefineUI::Label_SKJY_Arr1_Next},
              {&Refinement::ulstUpgradeSkillDesc2, &RefineUI::Label_SKJY_Arr2_Cur, &RefineUI::Label_SKJY_Arr2_Next},
              {&Refinement::ulstUpgradeSkillDesc3, &RefineUI::Label_SKJY_Arr3_Cur, &RefineUI::Label_SKJY_Arr3_Next}};

static std::string TextAt(const std::vector<std::string>& texts, size_t level) {
  if (level == 0) return "无";
  return level <= texts.size() ? texts[level - 1] : "";
}

bool LevelUpLogic::ShowRefinement(const LearnedSkill& known) {
  const CMartialCheatsPair& manual = *known.manual;
  const uint16_t level = RefineLevel(known.skill), highest = manual.MijiMaxJingYanLevel;
  const uint16_t next = level < highest ? static_cast<uint16_t>(level + 1) : highest;
  const Refinement* config = manual.GetMijiUpgradeSkillCfgByJingYanLevel(level, known.skill.ustBreach);
  if (!config) return false;
  if (CMartialCheats_UpgradeTable::GetPinJieMaxLevel(known.Grade()) < next) {
    DebugCustom::LogError(
        "MartialCheats_Upgrade.csv 进这里是配表配错了， 配了秘籍可以精研的等级，但是消耗里面没配等级消耗");
    return false;
  }
  const uint16_t stage = manual.GetJingYanLevelNeedBreach(next, config->ustBreach);
  const Refinement* nextConfig = manual.GetMijiUpgradeSkillCfg(stage);
  const CMartialCheatsPair* paid = ManualPaidWith(manual);
  if (!nextConfig || !paid) return false;

  TESKHeroSkillData refined = known.skill;
  refined.ustSkillLevel = static_cast<uint16_t>(next + 1);
  ShowSkillIcon(m_ui.SKJY_ItemSkill_Cur, known.skill, *known.hero);
  ShowSkillIcon(m_ui.SKJY_ItemSkill_Next, refined, *known.hero);
  m_ui.Label_SKJY_CurPJ->SetText("精研+" + std::to_string(level));
  m_ui.Label_SKJY_NextPJ->SetText("精研+" + std::to_string(next));
  for (const auto& line : kLines) {
    (m_ui.*line.now)->SetText(TextAt(config->*line.texts, level));
    (m_ui.*line.next)->SetText(TextAt(nextConfig->*line.texts, next));
  }

  const auto* row = CMartialCheats_UpgradeTable::GetMartialCheats_UpgradePair(next);
  const int64_t price = row ? row->CmeValue(known.Grade()) : 0;
  const auto item = static_cast<uint16_t>(paid->m_nItemId);
  m_ui.SKJY_ItemSkill_Xiaohao.SetActive(row);
  UICommon::SetItemBaseIcon(m_ui.SKJY_ItemSkill_Xiaohao, item,
                            {.nCount = price,
                             .bIsShowCount = true,
                             .bShowBagCount = true,
                             .eMeetColor = eType_MeetSet2,
                             .bShowItemName = true});
  const bool isFarEnough = known.skill.ustBreach >= stage, isDone = level >= highest;
  m_ui.Label_SKJY_Condition->SetText(UICommon::GetString(isFarEnough ? eEnumType_WZ_SkillJianYan_ManJi_TiaoJianManZu
                                                                     : eEnumType_WZ_SkillJianYan_ManJi_TiaoJianWeiManZu,
                                                         TableCommon::GetSkillLevel_WZ(stage, 1)));
  m_ui.Button_SKJY.SetActive(!isDone);
  m_ui.Button_SKJY->SetEnabled(isFarEnough && CItemBag2::GetInstance().GetItemCount(item) >= price);
  m_ui.Label_SKJY_MaxMijiLevel.SetActive(isDone);
  return true;
}

void LevelUpLogic::Refine() {
  const LearnedSkill known = FindLearnedSkill(m_hero, m_manual);
  if (!known) return;
  SendValues<Msg_C_S_Req_Tesk_Hero_Miji_Upgrade>(m_hero, m_manual);
  const SceneObject* panel = m_ui.SkillInfo;
  const SceneObject* host = panel ? panel->Child(UICommon::s_strTextureEffect) : nullptr;
  if (auto* effect = host ? host->GetComponent<UIEffectCtrl>() : nullptr) effect->Restart();
}

} // namespace orvane
