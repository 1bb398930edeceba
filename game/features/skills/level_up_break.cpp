// Breaking through to the next stage: at once for its price, or in time.
#include "game/data/cfg_data.h"
#include "game/data/server_time.h"
#include "game/data/system_common.h"
#include "game/data/table_common.h"
#include "game/features/heroes/hero_net.h"
#include "game/features/heroes/learned_skill.h"
#include "game/features/heroes/skill_texts.h"
#include "game/features/heroes/skill_windows.h"
#include "game/features/items/costs.h"
#include "game/features/items/sources_window.h"
#include "game/features/profile/profile_window.h"
#include "game/features/skills/level_up_window.h"
#include "game/features/skills/skill_info_window.h"
#include "game/tables/manual_cost_tables.h"
#include "game/tables/manual_table.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/skills.h"
#include "game/ui/ui_common.h"

namespace orvane {

using LevelUpLogic = WZ_Profile_SkillLevelUpLogic;

bool LevelUpLogic::ShowBreakthrough(const LearnedSkill& known) {
  const CSkill_TuPo_wzPair* next = known.NextLevel();
  if (!next || !known.manual->GetMijiBreachInfoBySkillID(known.skill.ustSkillID)) return false;
  const auto* price = next->GetMijiLevelupCossume(known.Grade());
  const bool isFree = price && price->front().IsNull();
  ShowBreakDescription(known);
  ShowBreakButtons(known, isFree);
  if (!known.CanRise()) return ShowTopLevel(), true;
  if (!isFree || known.IsBreaking()) {
    for (const Bound<Label>* label : {&m_ui.Label_Com_TuPoTip, &m_ui.Label_Com_TuPoTime, &m_ui.Label_Com_TuPoXiaohao})
      label->SetActive(true);
    m_ui.Slider_TuPoTime.SetActive(true);
  }
  if (price)
    m_ui.Label_Com_TuPoXiaohao->SetText(
        HaveAndNeed(WZ_SkillTool::GetCmeCurrencyBalance(price->front().m_ustItemID), price->front().m_nCount, true));
  m_ui.Label_Com_TuPoTip->SetText(UICommon::GetString(eEnumType_WZ_Miji_TuPoTime8));
  m_ui.Label_Com_TuPoTime->SetText(DurationText(next->GetMijiBreachTime(known.Grade())));
  m_ui.Slider_TuPoTime->SetValue(0);
  OnSecond();
  return true;
}

void LevelUpLogic::ShowBreakDescription(const LearnedSkill& known) {
  const auto& skill = known.skill;
  const auto& stage = *known.manual->GetMijiBreachInfoBySkillID(skill.ustSkillID);
  const auto* further = known.manual->GetMijiNextBreachInfo(stage.ustUnlockBreach);
  m_ui.Label_SKBK_CurPJ->SetText(TableCommon::GetSkillLevel_WZ(skill.ustBreach, skill.ustAdvanced));
  m_ui.Label_SKBK_NextPJ->SetText(known.CanRise() ? TableCommon::GetSkillLevel_WZ(skill.ustBreach + 1, 1)
                                                  : UICommon::GetString(eEnumType_MijiIsItMaxLevel));
  m_ui.Label_SKBK_BaseDesc->SetText(SkillEffectText(*known.manual, *known.row, skill));
  m_ui.Label_SKBK_NextLevel1Title->SetText(TableCommon::GetSkillLevelNotPinjie_WZ(stage.ustUnlockBreach));
  m_ui.Label_SKBK_NextLevel1Desc->SetText(stage.strUnlockDesc);
  m_ui.Label_SKBK_NextLevel2Title->SetText(further ? TableCommon::GetSkillLevelNotPinjie_WZ(further->ustUnlockBreach)
                                                   : "");
  m_ui.Label_SKBK_NextLevel2Desc->SetText(further ? further->strUnlockDesc : "");
}

void LevelUpLogic::ShowBreakButtons(const LearnedSkill& known, bool isFree) {
  const bool isRunning = known.IsBreaking(), isOffered = !isRunning && known.CanRise();
  m_ui.Button_AddBreakTime.SetActive(isRunning);
  m_ui.Button_SKBreak.SetActive(isOffered && !isFree);
  m_ui.Button_DYBreak.SetActive(isRunning || (isOffered && !isFree));
  m_ui.Button_DYBreak->SetEnabled(!isRunning);
  m_ui.Button_NormalBreak.SetActive(isOffered && isFree);
}

void LevelUpLogic::OnSecond() {
  const auto time = m_mode == eType_Breach ? TimeOfBreakthrough(FindLearnedSkill(m_hero, m_manual)) : std::nullopt;
  if (!time) return;
  m_ui.Label_Com_TuPoTip->SetText(UICommon::GetString(eEnumType_WZ_Miji_TuPoTime7));
  m_ui.Label_Com_TuPoTime->SetText(DurationText(time->left));
  m_ui.Slider_TuPoTime->SetValue(time->Passed());
}

void LevelUpLogic::BreakThrough(bool takesTime) {
  const LearnedSkill known = FindLearnedSkill(m_hero, m_manual);
  if (known && CanBreakThrough(known)) RequestSkillLevelUp(takesTime);
}

// The last minutes are given away; before that, elixirs shorten it.
void LevelUpLogic::HurryBreakthrough() {
  const LearnedSkill known = FindLearnedSkill(m_hero, m_manual);
  const auto time = TimeOfBreakthrough(known);
  if (!time) return;
  if (time->left <= SystemCommon::Instance().m_nTesk_MijiTuPo_Time)
    return WZ_HeroDataNet::Send_C_S_Hero_Miji_UpLevel_OverTime(m_hero, m_manual);
  auto* sheet = WZ_GameMain_ProfileLogic::GetInstance();
  if (sheet && !ElixirsInBag(emDanYaoShowType::eType_TuPo).empty())
    return sheet->ShowElixirSelector(emDanYaoShowType::eType_TuPo);
  ShowShortage(Cfg_Data::Instance().m_nBreachTisItemID, 1,
               {CurrentSkillScreen(), eUI_WZ_Profile_SkillInfo, GetLogicType()});
}

} // namespace orvane
