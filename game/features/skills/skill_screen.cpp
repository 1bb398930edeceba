// Listing skills and places.
#include "game/features/skills/skill_screen.h"

#include "game/data/cfg_data.h"
#include "game/data/table_common.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/heroes/learnable.h"
#include "game/features/heroes/skill_icon.h"
#include "game/features/profile/profile_window.h"
#include "game/features/skills/manual_book_window.h"
#include "game/features/skills/skill_info_window.h"
#include "game/features/skills/skill_queue_window.h"
#include "game/tables/item_detail.h"
#include "game/tables/manual_table.h"
#include "game/tables/text_ids/skills.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/ui/ui_update.h"

#include <algorithm>
#include <tuple>

namespace orvane {

void SkillScreen::InitData() {
  for (const Bound<Button>* button : {&m_ui.Button_Close, &m_ui.Button_CloseMake})
    button->OnClick([this] { SetVisible(false); });
  m_ui.Button_Helps.OnClick([this] { m_ui.HelpBox.SetActive(true); });
  m_ui.HelpBox.OnClick([this] { m_ui.HelpBox.SetActive(false); });
  m_ui.HelpBox.SetActive(false);
  for (int i = 0; i < 3; i++) m_ui.Button_SkillType[i].OnClick([this, i] { ShowClass(i + 1); });
  m_ui.Button_ShowSkillBooks.OnClick([this] { OpenBook(); });
  m_ui.Button_Setting.SetActive(!IsSingle());
  m_ui.Button_Setting.OnClick([this] {
    if (auto* queue = WZ_Profile_SkillQueueLogic::GetInstance()) queue->ShowHeroSkill(m_hero);
  });
  m_ui.Grid_SkillList.OnCreate([this](SkillPlaceRow& row) { row.OnClick([this, &row] { TouchPlace(row); }); });
  if (IsSingle())
    m_ui.active->Grid_SkillList_NowSel.OnCreate(
        [this](ActiveManualRow& row) { row.OnClick([this, &row] { ShowClass(row.NowSkillClass); }); });
}

void SkillScreen::SetVisible(bool bShow) {
  Logic::SetVisible(bShow);
  if (bShow) Refresh();
  if (auto* sheet = WZ_GameMain_ProfileLogic::GetInstance()) sheet->ProcessUIDisplayerConflict();
}

void SkillScreen::Open(int32_t) {
  if (const auto* sheet = WZ_GameMain_ProfileLogic::GetInstance()) ShowHeroSkill(sheet->CurOnlyHeroID());
}

void SkillScreen::ShowHeroSkill(int64_t heroOnlyId) {
  m_hero = heroOnlyId;
  SetVisible(true);
  UIUpdate::Instance().NowUpdateGuide();
}

void SkillScreen::ShowClass(int32_t skillClass) {
  if (skillClass < eWzSKillClass_WaiGong || skillClass > eWzSkillClass_QingGong) return;
  m_class = skillClass;
  Refresh();
}

void SkillScreen::EnableAllSkillEffect(bool enable) const {
  PlaySkillEffects(m_ui.Grid_SkillList.GetObject(), enable);
  if (IsSingle()) PlaySkillEffects(m_ui.active->Grid_SkillList_NowSel.GetObject(), enable);
}

// Touching

void SkillScreen::OpenBook() const {
  if (auto* book = WZ_Profile_SkillBookLogic::GetInstance()) book->ShowSkillBookInfo(m_class, m_hero, m_isMingGe);
}

void SkillScreen::TouchPlace(const SkillPlaceRow& row) {
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
  if (!row.ProcessClickEvent || !hero) return;
  if (row.IsMingGe && !hero->IsUnLockSkill_MingGe(m_class))
    return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_MingGe_Err18));
  m_isMingGe = row.IsMingGe;
  if (row.MijiID == 0) return OpenBook();
  if (auto* info = WZ_Profile_SkillInfoLogic::GetInstance()) info->ShowSkillInfo(m_hero, row.MijiID);
}

// What is shown

void ShowSkillTab(const SceneObject* button, bool isChosen) {
  if (!button) return;
  if (SceneObject* plain = button->Child("Sprite_Btn")) plain->SetActive(!isChosen);
  if (SceneObject* chosen = button->Child("Sprite_BtnAct")) chosen->SetActive(isChosen);
}

void SkillScreen::Refresh(bool toStart) {
  const CHero* hero = IsShow() ? GameHeroMgr::GetInstance().FindHero(m_hero) : nullptr;
  if (!hero) return;
  for (int i = 0; i < 3; i++) {
    m_ui.Button_SkillType[i].SetActive(!IsSingle());
    ShowSkillTab(m_ui.Button_SkillType[i], m_class == i + 1);
  }
  m_ui.Label_Help->SetText(UICommon::GetString(eEnumType_WZ_SkillUI_WuXue_NumberDescripts_Waigong + m_class - 1));
  RefreshList(*hero);
  if (toStart) UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_SkillList.GetObject());
  if (IsSingle()) RefreshActive(*hero);
}

WZ_SkillTool::Skills SkillScreen::SortedSkills(const CHero& hero) const {
  const auto rank = [&](const TESKHeroSkillData& skill) {
    const CItemSkill& row = *CItemDetail::GetTheItemDetail().GetSkillByID(skill.ustSkillID);
    return std::tuple(IsSingle() && hero.SkillOnJifa(skill.ustSkillID), row.ustLevel, row.nMijiId);
  };
  auto skills = WZ_SkillTool::FilterShowSkills(m_class, hero);
  std::ranges::stable_sort(skills, std::greater(), rank);
  return skills;
}

// First his skills, then the places that are free, last the next one that he can open.
void SkillScreen::RefreshList(const CHero& hero) {
  const bool canLearn = CanLearnSkill(m_class, hero);
  UICommon::ShowAlertEx(m_ui.Button_ShowSkillBooks, canLearn || CanLearnSkill_AnySkillClass(hero));
  const auto skills = SortedSkills(hero);
  const int32_t most = Cfg_Data::Instance().MaxCanUnlockSlots;
  const int32_t open = WZ_SkillTool::GetTeskWuxueUnlockSlots(hero, m_class, IsSingle());
  const int32_t used = hero.GetNowSkillCount(m_class).count;
  m_ui.Label_NowSkillCount->SetText(
      UICommon::GetString(eEnumType_WZ_Skill_HaveCount, TableCommon::GetSkillClass_WZ(m_class), used, open));

  const TESKHeroSkillData fate = hero.m_HeroInfo.vCharSkill[CHero::c_firstFateSlot + static_cast<size_t>(m_class) - 1];
  const bool isFateOpen = IsSingle() && hero.IsUnLockSkill_MingGe(m_class), isFateFree = isFateOpen && fate.IsNull();
  const auto free = static_cast<size_t>(std::max(open - used, isFateFree ? 1 : 0)); // with that of fate, the last one
  const bool hasNext = used < most && open < most;
  uint32_t power = 0;
  m_ui.Grid_SkillList.Fill(skills.size() + free + hasNext, [&](SkillPlaceRow& row, size_t i) {
    const bool isSkill = i < skills.size(), isFree = !isSkill && i < skills.size() + free;
    row.IsMingGe =
        IsSingle() && (isSkill ? skills[i].ustSkillID == fate.ustSkillID : isFateFree && i + 1 == skills.size() + free);
    row.Sprite_MingGeActivation.SetActive(row.IsMingGe);
    row.Sprite_MingGeActivationSx.SetActive(row.IsMingGe && !isFateOpen);
    if (isSkill)
      power += ShowSkill(row, skills[i], hero) * (!row.IsMingGe || isFateOpen);
    else if (isFree)
      ShowFreePlace(row, canLearn);
    else
      ShowNextPlace(row, hero);
  });
  if (IsSingle()) m_ui.active->Label_TotalCombatValue->SetText(std::to_string(power));
}

static void ShowParts(const SkillPlaceRow& row, bool isSkill, bool isOpen) {
  for (const Bound<Label>* label : {&row.Label_Level, &row.Label_FightPower, &row.Label_RankTitle})
    label->SetActive(isSkill);
  row.ItemSkill.SetActive(isSkill);
  row.Label_IdelSkill.SetActive(!isSkill);
  row.Sprite_CanLearnNewSkill.SetActive(!isSkill && isOpen);
  row.Label_TuPoZhong.SetActive(false);
  row.Open.SetActive(isOpen);
  row.Rolled.SetActive(!isOpen);
}

static void MarkActive(const SceneObject* slot, bool isActive) {
  if (SceneObject* mark = slot ? slot->Child("Sprite_Sel") : nullptr) mark->SetActive(isActive);
}

static bool IsCovered() {
  return std::ranges::any_of(std::array{eUI_WZ_Profile_SkillInfo, eUI_WZ_Profile_SkillQueue}, [](eAllUIs id) {
    const Logic* window = FindLogic(id);
    return window && window->IsShow();
  });
}

// Answers what it adds to his fighting power.
uint32_t SkillScreen::ShowSkill(SkillPlaceRow& row, const TESKHeroSkillData& skill, const CHero& hero) const {
  const CItemSkill& record = *CItemDetail::GetTheItemDetail().GetSkillByID(skill.ustSkillID);
  const uint32_t power = hero.GetFightingBySkillID(skill.ustSkillID);
  ShowParts(row, true, true);
  row.MijiID = static_cast<uint16_t>(record.nMijiId);
  row.ProcessClickEvent = row.MijiID != 0; // he was born with some
  ShowSkillIcon(row.ItemSkill, skill, hero, {.shines = !IsCovered()});
  MarkActive(row.ItemSkill, hero.SkillOnJifa(skill.ustSkillID));
  row.Label_Level->SetText(TableCommon::GetSkillLevel_WZ(skill.ustBreach, skill.ustAdvanced));
  row.Label_RankTitle->SetText(TableCommon::GetSkillPinjin(record.stSkillQuality));
  row.Label_FightPower->SetText(std::to_string(power));
  row.Label_TuPoZhong.SetActive(row.MijiID != 0 && row.MijiID == hero.m_HeroInfo.ustBreachMiJiID);
  return power;
}

void SkillScreen::ShowFreePlace(SkillPlaceRow& row, bool canLearn) const {
  ShowParts(row, false, true);
  row.MijiID = 0;
  row.ProcessClickEvent = true;
  const int32_t text = canLearn ? eEnumType_WZ_Skill_CanLearnNewSkill : eEnumType_WZ_Skill_IdleSlot;
  row.Label_IdelSkill->SetText(IsSingle() ? "" : UICommon::GetString(text)); // there, a cross says so
  const SceneObject* cross = row.Sprite_CanLearnNewSkill;
  if (SceneObject* point = cross ? cross->Child("Sprite_RedPoint") : nullptr) point->SetActive(canLearn);
}

// The cultivation that opens it. For external skills that of his sect is named, though the best one counts.
void SkillScreen::ShowNextPlace(SkillPlaceRow& row, const CHero& hero) const {
  ShowParts(row, false, false);
  row.MijiID = 0;
  row.ProcessClickEvent = false;
  const uint16_t camp = hero.m_HeroInfo.ustCamp;
  const int32_t ofSect = camp != 0 ? TableCommon::GetCampMajorWuXueType(camp) : 0;
  const int32_t school = m_class == eWzSKillClass_WaiGong   ? ofSect
                         : m_class == eWzSkillClass_NeiGong ? eProficientGrp_NeiGong
                                                            : eProficientGrp_QingGong;
  const int32_t open = WZ_SkillTool::GetTeskWuxueUnlockSlots(hero, m_class, false);
  const uint16_t need = WZ_SkillTool::GetTeskWuxueUnlockSlotsNeedXiuWei(static_cast<uint16_t>(open + 1));
  const std::string& title = TableCommon::GetPotentialTitle(school);
  const int32_t text = eEnumType_WZ_Skill_UnlockSlot_Descript_WaiGong + m_class - 1;
  row.Label_IdelSkill->SetText(IsSingle()
                                   ? UICommon::GetString(eEnumType_WZ_Skill_UnlockSlot_Descript, title, need)
                                   : UICommon::GetString(text, title, need, hero.m_HeroInfo.GetXiuWeiVar(school)));
}

// What each class owes to a manual that is at work.
void SkillScreen::RefreshActive(const CHero& hero) {
  const auto skills = hero.ConverJifaMijisToSkillIDs();
  m_ui.active->Grid_SkillList_NowSel.Fill(skills.size(), [&](ActiveManualRow& row, size_t i) {
    const TESKHeroSkillData skill = skills[i] ? hero.GetSkill(skills[i]) : TESKHeroSkillData();
    const CMartialCheatsPair* manual = WZ_SkillTool::GetMijiCfgBySkill(skill.ustSkillID);
    row.NowSkillClass = manual ? manual->m_nMartialTyp : static_cast<int32_t>(i) + 1;
    row.ItemSkill.SetActive(manual);
    row.Label_IdelSkill.SetActive(!manual);
    row.Label_IdelSkill->SetText(
        UICommon::GetString(eEnumType_WZ_Skill_Class_NotActivate, TableCommon::GetSkillClass_WZ(row.NowSkillClass)));
    if (manual) ShowSkillIcon(row.ItemSkill, skill, hero, {.shines = !IsCovered()});
    row.base_Sel.SetActive(row.NowSkillClass == m_class);
  });
}

} // namespace orvane
