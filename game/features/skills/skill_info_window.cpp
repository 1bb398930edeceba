// Showing one skill, and the ways to change it.
#include "game/features/skills/skill_info_window.h"

#include "game/core/decimals.h"
#include "game/data/table_common.h"
#include "game/features/heroes/hero_net.h"
#include "game/features/heroes/learned_skill.h"
#include "game/features/heroes/skill_icon.h"
#include "game/features/heroes/skill_texts.h"
#include "game/features/profile/attribute_tips.h"
#include "game/features/reply_row.h"
#include "game/features/skills/level_up_window.h"
#include "game/features/skills/skill_screen.h"
#include "game/tables/item_detail.h"
#include "game/tables/manual_table.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/skills.h"
#include "game/ui/ui_common.h"
#include "game/ui/ui_message_manager.h"
#include "game/ui/ui_update.h"

namespace orvane {

using LevelUp = WZ_Profile_SkillLevelUpLogic;

void WZ_Profile_SkillInfoLogic::InitData() {
  m_ui.Button_CloseMake.OnClick([this] { SetVisible(false); });
  m_ui.Button_SkillUpgrade.OnClick([this] { Upgrade(); });
  m_ui.Button_MijiQiangHua.OnClick([this] { Refine(); });
  m_ui.Button_Delete.OnClick([this] { Forget(false); });
  m_ui.Button_Delete_SingleVersion.OnClick([this] { Forget(true); });
  m_ui.Button_UseSkill_SingleVersion.OnClick([this] { SetToWork(); });
  for (int i = 0; i < 3; i++)
    UIMessageManager::GetInstance().AddPressNotify(m_ui.Label_Art[i], [this, i](SceneObject* pressed, bool isDown) {
      auto* tips = WZ_Profile_TipsLogic::GetInstance();
      if (tips) tips->ShowTipsFromSkillInfoUI(isDown, pressed, isDown ? BonusText(i) : "");
    });
}

void WZ_Profile_SkillInfoLogic::SetVisible(bool bShow) {
  Window::SetVisible(bShow);
  if (const SkillScreen* screen = SkillScreen::Current()) screen->EnableAllSkillEffect(!bShow);
}

void WZ_Profile_SkillInfoLogic::EnableEffect(bool enable) const { PlaySkillEffects(m_ui.ItemSkill, enable); }

void WZ_Profile_SkillInfoLogic::ShowSkillInfo(int64_t heroOnlyId, uint16_t manual) {
  m_hero = heroOnlyId;
  m_manual = manual;
  if (!IsShow()) SetVisible(true);
  Refresh();
  UIUpdate::Instance().NowUpdateGuide();
}

// What is shown

void WZ_Profile_SkillInfoLogic::Refresh() {
  if (!IsShow()) return;
  const LearnedSkill known = FindLearnedSkill(m_hero, m_manual);
  if (!known || !known.manual->GetMijiBreachInfoBySkillID(known.skill.ustSkillID)) return SetVisible(false);
  const auto& [hero, manual, row, skill] = known;
  const Logic* levelUp = FindLogic(eUI_WZ_Profile_SkillLevelUp);
  ShowSkillIcon(m_ui.ItemSkill, skill, *hero, {.shines = !levelUp || !levelUp->IsShow()});
  m_ui.Label_SkillLevel->SetText(TableCommon::GetSkillLevel_WZ(skill.ustBreach, skill.ustAdvanced));
  m_ui.Label_SkillPinJie->SetText(TableCommon::GetSkillPinjin(row->stSkillQuality));
  m_ui.Label_SkillDesc->SetText(row->strItemDesc);
  m_ui.Label_Desc_BaseDesc->SetText(SkillEffectText(*manual, *row, skill));
  for (int i = 0; i < 3; i++) {
    const std::string gain = SkillGainText(*row, skill, i);
    m_ui.Label_Art[i]->SetText(gain.empty() ? gain : UICommon::GetString(eEnumType_WZ_Skill_XiuWeiAddOfSkill, gain));
  }
  ShowStages(known);

  const bool isSingle = TeskModuleCfgMgr::GetInstance().SingleSkillVersion(),
             isUsed = hero->SkillOnJifa(skill.ustSkillID);
  m_ui.Button_Delete.SetActive(!isSingle);
  m_ui.Button_Delete_SingleVersion.SetActive(isSingle);
  m_ui.Button_UseSkill_SingleVersion.SetActive(isSingle && !isUsed);
  m_ui.Label_HaveBeenUsing.SetActive(isSingle && isUsed);
  m_ui.Button_MijiQiangHua.SetActive(manual->GetMijiUpgradeSkillCfgByJingYanLevel(1, skill.ustBreach));
  m_ui.Label_SkillUpgradeTitle->SetText(
      UICommon::GetString(skill.IsAdvancedMax() ? eEnumType_PowerUp3 : eEnumType_PowerUp4));
}

static constexpr struct {
  Bound<Label> WZ_Profile_SkillInfoUI::*title, WZ_Profile_SkillInfoUI::*text;
} kStages[] = {
    {&WZ_Profile_SkillInfoUI::Label_Desc_NextLevel1Title, &WZ_Profile_SkillInfoUI::Label_Desc_NextLevel1Desc},
    {&WZ_Profile_SkillInfoUI::Label_Desc_NextLevel2Title, &WZ_Profile_SkillInfoUI::Label_Desc_NextLevel2Desc},
    {&WZ_Profile_SkillInfoUI::Label_Desc_NextLevel3Title, &WZ_Profile_SkillInfoUI::Label_Desc_NextLevel3Desc},
    {&WZ_Profile_SkillInfoUI::Label_Desc_NextLevel4Title, &WZ_Profile_SkillInfoUI::Label_Desc_NextLevel4Desc},
    {&WZ_Profile_SkillInfoUI::Label_Desc_NextLevel5Title, &WZ_Profile_SkillInfoUI::Label_Desc_NextLevel5Desc}};

void WZ_Profile_SkillInfoLogic::ShowStages(const LearnedSkill& known) {
  const auto* now = known.manual->GetMijiBreachInfoBySkillID(known.skill.ustSkillID);
  for (size_t i = 0; i < std::size(kStages); i++) {
    const auto& stage = known.manual->m_pArrBreachSkills[i];
    const std::string title = TableCommon::GetSkillLevelNotPinjie_WZ(stage.ustUnlockBreach);
    const bool isReached = stage.ustSkillID != 0 && now->ustUnlockBreach >= stage.ustUnlockBreach;
    const std::string colour = UICommon::GetString(isReached ? eEnumType_WZ_MijiSkillInfoUI_UnlockedBreach_Color
                                                             : eEnumType_WZ_MijiSkillInfoUI_NotUnlockedBreach_Color);
    const std::string text = stage.ustSkillID != 0 ? stage.strUnlockDesc : UICommon::GetString(eEnumType_NoHaveItem);
    (m_ui.*kStages[i].title)->SetText(title);
    (m_ui.*kStages[i].text)->SetText(title.empty() ? title : "[" + colour + "]" + text);
  }
}

std::string WZ_Profile_SkillInfoLogic::BonusText(int32_t entry) const {
  const LearnedSkill known = FindLearnedSkill(m_hero, m_manual);
  if (!known || SkillGainText(*known.row, known.skill, entry).empty()) return {};
  const int32_t skillClass = WZ_SkillTool::GetFightLV2Arrt_XiuweiSkillClass(known.row->ustAddAttrIndex.Get(entry));
  const float bonus =
      WZ_SkillTool::GetWuxue_XiuweiAdd(*known.hero, skillClass, static_cast<uint16_t>(known.manual->m_nChildTyp));
  return UICommon::GetString(eEnumType_WZ_Skill_XiuWeiAddOfSkillArrtOfPercent,
                             TableCommon::GetSkillClass_WZ(skillClass), Decimals(bonus * 100, 2));
}

// What is done with it

bool CanBreakThrough(const LearnedSkill& known) {
  const int32_t running = known.hero->m_HeroInfo.ustBreachMiJiID;
  if (running == 0 || known.IsBreaking()) return true;
  const LearnedSkill other = FindLearnedSkill(known.hero->OnlyID(), running);
  if (other)
    Say(UICommon::GetString(eEnumType_WZ_Miji_TuPoTime6, UICommon::QualityColorString(other.row->ustLevel),
                            other.row->strItemName));
  return false;
}

void WZ_Profile_SkillInfoLogic::Upgrade() {
  const LearnedSkill known = FindLearnedSkill(m_hero, m_manual);
  if (!known) return;
  const bool isFull = known.skill.IsAdvancedMax();
  if (isFull && known.skill.IsBreachMax()) return Say(UICommon::GetString(eEnumType_SkillLevelUp1));
  if (isFull && !CanBreakThrough(known)) return;
  if (auto* window = LevelUp::GetInstance())
    window->ShowSkillLevelUp(m_hero, m_manual, isFull ? LevelUp::eType_Breach : LevelUp::eType_Advanced);
}

void WZ_Profile_SkillInfoLogic::Refine() {
  const LearnedSkill known = FindLearnedSkill(m_hero, m_manual);
  if (!known) return;
  if (known.IsBreaking()) return Say(UICommon::GetString(eEnumType_WZ_Miji_TuPoTime4));
  if (auto* window = LevelUp::GetInstance()) window->ShowSkillLevelUp(m_hero, m_manual, LevelUp::eType_JingYan);
}

// Only the single version keeps a manual that breaks through.
void WZ_Profile_SkillInfoLogic::Forget(bool isSingle) {
  const LearnedSkill known = FindLearnedSkill(m_hero, m_manual);
  if (!known) return;
  if (isSingle && known.IsBreaking()) return Say(UICommon::GetString(eEnumType_WZ_Miji_TuPoTime5));
  if (known.manual->OnlyICanLearn(known.hero->HeroID()))
    return Say(UICommon::GetString(eEnumType_WZ_MijiSkill_OnlySkillCanNotDelete));
  if (auto* window = LevelUp::GetInstance()) window->ShowSkillLevelUp(m_hero, m_manual, LevelUp::eType_Return);
}

void WZ_Profile_SkillInfoLogic::SetToWork() {
  if (FindLearnedSkill(m_hero, m_manual)) WZ_HeroDataNet::Send_C_S_Req_Tesk_JifaMiji(m_hero, m_manual);
}

} // namespace orvane
