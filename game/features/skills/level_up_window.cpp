// The window itself, climbing a level, and forgetting. Breakthroughs and refinement have files of their own.
#include "game/features/skills/level_up_window.h"

#include "game/data/cfg_data.h"
#include "game/data/table_common.h"
#include "game/features/heroes/hero_net.h"
#include "game/features/heroes/learned_skill.h"
#include "game/features/heroes/skill_icon.h"
#include "game/features/heroes/skill_texts.h"
#include "game/features/heroes/skill_windows.h"
#include "game/features/items/costs.h"
#include "game/features/items/item_tips.h"
#include "game/features/items/sources_window.h"
#include "game/features/profile/profile_window.h"
#include "game/features/skills/skill_info_window.h"
#include "game/slots/guide_slots.h"
#include "game/tables/item_detail.h"
#include "game/tables/manual_cost_tables.h"
#include "game/tables/manual_table.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/skills.h"
#include "game/ui/message_box.h"
#include "game/ui/tell_window.h"
#include "game/ui/ui_common.h"
#include "game/ui/ui_update.h"

namespace orvane {

using LevelUpLogic = WZ_Profile_SkillLevelUpLogic;

void LevelUpLogic::InitData() {
  m_ui.Button_CloseMake.OnClick([this] {
    if (!GuideSlots::Get().goesOn(GetLogicType())) SetVisible(false);
  });
  m_ui.Button_Helps.OnClick([this] {
    const CMartialCheatsPair* manual = CMartialCheatsTable::GetMartialCheatsPair(m_manual);
    if (!manual) return;
    m_ui.Label_HelpInfoDesc->SetText(manual->m_strUpgradeHelpDescript);
    m_ui.Panel_HelpBox.SetActive(true);
  });
  m_ui.Button_CloseHelpBox.OnClick([this] { m_ui.Panel_HelpBox.SetActive(false); });
  m_ui.Button_SKUP.OnClick([this] { RequestSkillLevelUp(false); });
  m_ui.Button_SKBreak.OnClick([this] { BreakThrough(true); });
  m_ui.Button_DYBreak.OnClick([this] { BreakThrough(false); });
  m_ui.Button_NormalBreak.OnClick([this] { BreakThrough(false); });
  m_ui.Button_AddBreakTime.OnClick([this] { HurryBreakthrough(); });
  m_ui.Button_SKReturn.OnClick([this] { Forget(); });
  m_ui.Button_SKJY.OnClick([this] { Refine(); });
  m_ui.SKJY_ItemSkill_Xiaohao.OnClick([this] {
    const LearnedSkill known = FindLearnedSkill(m_hero, m_manual);
    const CMartialCheatsPair* paid = known ? ManualPaidWith(*known.manual) : nullptr;
    if (paid) ShowItemInfo({.itemId = static_cast<uint16_t>(paid->m_nItemId)});
  });
  m_ui.Table_BKR.OnCreate(
      [](Item_SKUP_ReturnCtrl& row) { row.ItemSkill.OnClick([&row] { ShowItemInfo({.itemId = row.ItemID}); }); });
  m_ui.Label_SKUPR_Empty_Refund->SetText(UICommon::GetString(eEnumType_WZ_Skill_Empty_Refund));
}

void LevelUpLogic::SetVisible(bool bShow) {
  Window::SetVisible(bShow);
  if (const auto* info = WZ_Profile_SkillInfoLogic::GetInstance()) info->EnableEffect(!bShow);
  if (!bShow) TellWindow(&WZ_GameMain_ProfileLogic::CloseElixirSelector); // for a breakthrough
  m_ui.Panel_HelpBox.SetActive(false);
}

void LevelUpLogic::ShowSkillLevelUp(int64_t heroOnlyId, uint16_t manual, EShowModeType mode) {
  if (!IsShow()) SetVisible(true);
  m_hero = heroOnlyId;
  m_manual = manual;
  m_mode = mode;
  Refresh();
  UIUpdate::Instance().NowUpdateGuide();
}

void LevelUpLogic::Refresh() {
  const LearnedSkill known = FindLearnedSkill(m_hero, m_manual);
  if (!known) return SetVisible(false);
  if (m_mode == eType_Advanced || m_mode == eType_Breach)
    m_mode = known.skill.IsAdvancedMax() ? eType_Breach : eType_Advanced;
  ShowSkillIcon(m_ui.ItemSkill, known.skill, *known.hero);
  m_ui.Panel_SkillUPLevel.SetActive(m_mode == eType_Advanced);
  m_ui.Panel_SkillBreak.SetActive(m_mode == eType_Breach);
  m_ui.Panel_SkillReturn.SetActive(m_mode == eType_Return);
  m_ui.Panel_JingYan.SetActive(m_mode == eType_JingYan);

  // Each mode shows its own costs.
  m_ui.Panel_Command.SetActive(m_mode != eType_JingYan);
  for (const Bound<Label>* label :
       {&m_ui.Label_Com_Xiaohao_Title, &m_ui.Label_Com_Xiaohao1, &m_ui.Label_Com_Xiaohao2, &m_ui.Label_Com_MaxMijiLevel,
        &m_ui.Label_Com_TuPoTip, &m_ui.Label_Com_TuPoTime, &m_ui.Label_Com_TuPoXiaohao})
    label->SetActive(false);
  m_ui.Slider_TuPoTime.SetActive(false);

  static constexpr bool (LevelUpLogic::*kShow[])(const LearnedSkill&) = {
      &LevelUpLogic::ShowAdvance, &LevelUpLogic::ShowBreakthrough, &LevelUpLogic::ShowRefund,
      &LevelUpLogic::ShowRefinement};
  if (!(this->*kShow[m_mode])(known)) SetVisible(false);
}

void LevelUpLogic::ShowTopLevel() {
  m_ui.Label_Com_MaxMijiLevel.SetActive(true);
  m_ui.Label_Com_MaxMijiLevel->SetText(UICommon::GetString(eEnumType_MijiIsItMaxLevel));
}

static void ShowCost(const Bound<Label>& label, int32_t itemId, uint16_t icon, int64_t count) {
  label.SetActive(true);
  UICommon::SetItemBaseIcon(label, icon);
  label->SetText(HaveAndNeed(WZ_SkillTool::GetCmeCurrencyBalance(itemId), count, true));
}

// A level higher

using LevelUpUI = WZ_Profile_SkillLevelUpUI;
static constexpr struct {
  Bound<Label> LevelUpUI::*now, LevelUpUI::*next;
} kGains[] = {{&LevelUpUI::Label_SKUP_Arr1_Cur, &LevelUpUI::Label_SKUP_Arr1_Next},
              {&LevelUpUI::Label_SKUP_Arr2_Cur, &LevelUpUI::Label_SKUP_Arr2_Next},
              {&LevelUpUI::Label_SKUP_Arr3_Cur, &LevelUpUI::Label_SKUP_Arr3_Next}};

bool LevelUpLogic::ShowAdvance(const LearnedSkill& known) {
  const auto& skill = known.skill;
  const bool canRise = known.CanRise();
  m_ui.Label_SKUP_CurPJ->SetText(TableCommon::GetSkillLevel_WZ(skill.ustBreach, skill.ustAdvanced));
  m_ui.Label_SKUP_NextPJ->SetText(canRise ? TableCommon::GetSkillLevel_WZ(skill.ustBreach, skill.ustAdvanced + 1)
                                          : UICommon::GetString(eEnumType_MijiIsItMaxLevel));
  for (int i = 0; i < 3; i++) {
    const std::string next = SkillGainText(*known.row, skill, i, canRise);
    (m_ui.*kGains[i].now)->SetText(SkillGainText(*known.row, skill, i));
    (m_ui.*kGains[i].next)->SetText(next);
    m_ui.Sprite_arrow_Arr[i].SetActive(!next.empty());
  }
  m_ui.Button_SKUP->SetEnabled(canRise);
  if (!canRise) return ShowTopLevel(), true;
  m_ui.Label_Com_Xiaohao_Title.SetActive(true);
  const CSkill_TuPo_wzPair* next = known.NextLevel();
  const auto* price = next ? next->GetMijiLevelupCossume(known.Grade()) : nullptr;
  for (size_t i = 0; price && i < price->size(); i++)
    if (const auto& [item, count] = (*price)[i]; item != 0)
      ShowCost(i == 0 ? m_ui.Label_Com_Xiaohao1 : m_ui.Label_Com_Xiaohao2, item, item, count);
  return true;
}

void LevelUpLogic::RequestSkillLevelUp(bool takesTime) {
  const LearnedSkill known = FindLearnedSkill(m_hero, m_manual);
  const CSkill_TuPo_wzPair* next = known && known.CanRise() ? known.NextLevel() : nullptr;
  if (!next) return;
  if (!takesTime) {
    const auto* price = next->GetMijiLevelupCossume(known.Grade());
    if (!price) return;
    for (const auto& [item, count] : *price) {
      const int64_t missing = item != 0 ? count - WZ_SkillTool::GetCmeCurrencyBalance(item) : 0;
      if (missing <= 0) continue;
      if (!GuideSlots::Get().isGuiding(GetLogicType()))
        ShowShortage(item, missing, {CurrentSkillScreen(), eUI_WZ_Profile_SkillInfo, GetLogicType()});
      return;
    }
  }
  WZ_HeroDataNet::Send_C_S_Hero_Miji_UpLevel(m_hero, m_manual, takesTime);
}

// Forgetting

using Things = std::vector<std::pair<uint16_t, int32_t>>;

// Of what raising it and refining it has cost.
static Things RefundOf(const LearnedSkill& known) {
  Things things;
  const CSkill_TuPo_wzPair* level = CSkill_TuPo_wzTable::GetSkill_TuPo_wzPair(known.Level());
  if (const auto* refund = level ? level->GetMijiLevelupRefund(known.Grade()) : nullptr)
    for (const auto& [item, count] : *refund) {
      if (item == 0) break;
      things.emplace_back(item, count);
    }
  const uint16_t refined = RefineLevel(known.skill);
  const auto* row = refined > 0 ? CMartialCheats_UpgradeTable::GetMartialCheats_UpgradePair(refined) : nullptr;
  const CMartialCheatsPair* paid = ManualPaidWith(*known.manual);
  if (row && paid && row->RefundValue(known.Grade()) != 0)
    things.emplace_back(static_cast<uint16_t>(paid->m_nItemId), row->RefundValue(known.Grade()));
  return things;
}

bool LevelUpLogic::ShowRefund(const LearnedSkill& known) {
  constexpr uint16_t kSilver = 2;
  const Things things = RefundOf(known);
  m_ui.Table_BKR.Fill(things.size(), [&](Item_SKUP_ReturnCtrl& row, size_t i) {
    row.ItemID = things[i].first;
    UICommon::SetItemBaseIcon(
        row.ItemSkill, row.ItemID,
        {.nCount = things[i].second, .bIsShowCount = true, .eMeetColor = eType_MeetSet1, .bShowItemName = true});
  });
  m_ui.Label_SKUPR_Empty_Refund.SetActive(things.empty());
  const Cfg_Data& settings = Cfg_Data::Instance();
  m_ui.Label_Com_Xiaohao_Title.SetActive(true);
  ShowCost(m_ui.Label_Com_Xiaohao1, settings.m_ustTesk_Wuxue_ForgetFee_Itemid, kSilver,
           settings.m_unTesk_Wuxue_ForgetFee_Value);
  return true;
}

void LevelUpLogic::Forget() {
  const Cfg_Data& settings = Cfg_Data::Instance();
  const LearnedSkill known = FindLearnedSkill(m_hero, m_manual);
  const CItemCommon* fee = CItemDetail::GetTheItemDetail().GetItemByID(settings.m_ustTesk_Wuxue_ForgetFee_Itemid);
  auto* box = MessageBoxLogic::GetInstance();
  if (!known || !fee || !box) return;
  const auto answer = [hero = m_hero, manual = m_manual](bool yes) {
    if (yes && FindLearnedSkill(hero, manual)) WZ_HeroDataNet::Send_C_S_Hero_Miji_Delete(hero, manual);
  };
  box->Show(UICommon::GetString(eEnumType_WarmAlarm),
            UICommon::GetString(eEnumType_WZ_SkillUI_WuxueForgetSkill, fee->strItemName,
                                settings.m_unTesk_Wuxue_ForgetFee_Value, known.row->strItemName),
            answer, eTypeYesNo);
}

} // namespace orvane
