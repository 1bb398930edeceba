// Choosing a manual, learning from it, and opening it for all heroes.
#include "game/features/skills/manual_book_window.h"

#include "game/core/logic_common.h"
#include "game/data/table_common.h"
#include "game/features/heroes/hero_net.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/heroes/learnable.h"
#include "game/features/heroes/skill_icon.h"
#include "game/features/heroes/skill_rules.h"
#include "game/features/heroes/skill_texts.h"
#include "game/features/items/item_bag.h"
#include "game/features/reply_row.h"
#include "game/features/skills/skill_screen.h"
#include "game/tables/item_detail.h"
#include "game/tables/manual_table.h"
#include "game/tables/text_ids/skills.h"
#include "game/ui/ui_common.h"

#include <algorithm>
#include <tuple>

namespace orvane {

static bool IsShared() { return TeskModuleCfgMgr::GetInstance().MijiUnlockShare(); }

void WZ_Profile_SkillBookLogic::InitData() {
  for (const Bound<Button>* button : {&m_ui.Button_Close, &m_ui.Button_CloseMake}) button->OnClick([this] { Close(); });
  for (int i = 0; i < 3; i++) m_ui.Button_SkillType[i].OnClick([this, i] { ShowClass(i + 1); });
  m_ui.Button_Learn.OnClick([this] { Learn(); });
  m_ui.Button_Activated.OnClick([this] { Activate(); });
  m_ui.Grid_SkillList.OnCreate([this](Item_SKBK_SkillCtrl& row) { row.OnClick([this, &row] { Select(row.MijiID); }); });
  m_ui.Label_Empty->SetText(UICommon::GetString(eEnumType_WZ_Empty));
}

void WZ_Profile_SkillBookLogic::ShowSkillBookInfo(int32_t showClass, int64_t heroOnlyId, bool isMingGe) {
  if (!IsShow()) {
    SetVisible(true);
    if (SkillScreen* screen = SkillScreen::Current()) screen->SetVisible(false);
  }
  m_class = showClass;
  m_hero = heroOnlyId;
  m_isMingGe = isMingGe;
  m_manual = 0;
  Refresh();
}

void WZ_Profile_SkillBookLogic::Close() {
  SetVisible(false);
  SkillScreen* screen = SkillScreen::Current();
  if (!screen) return;
  screen->ForgetFateSlot();
  screen->SetVisible(true);
}

bool WZ_Profile_SkillBookLogic::CheckMingGeSkill() const {
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
  if (!hero) return false;
  const CHero::SkillCount now = hero->GetNowSkillCount(m_class);
  return now.count >= WZ_SkillTool::GetTeskWuxueUnlockSlots(*hero, m_class, false) && !now.usesFateSlot &&
         hero->IsUnLockSkill_MingGe(m_class);
}

void WZ_Profile_SkillBookLogic::ShowClass(int32_t skillClass) {
  m_class = skillClass;
  m_manual = 0;
  m_isMingGe = CheckMingGeSkill();
  Refresh();
}

void WZ_Profile_SkillBookLogic::Select(uint16_t manual) {
  m_manual = manual;
  for (const auto* row : m_ui.Grid_SkillList.GetObject()->GetComponentsBelow<Item_SKBK_SkillCtrl>())
    row->Sprite_Sel.SetActive(row->MijiID == manual);
  RefreshManual();
}

void WZ_Profile_SkillBookLogic::Learn() {
  if (!CMartialCheatsTable::GetMartialCheatsPair(m_manual)) return;
  if (!m_canLearn) return Say(m_reason);
  WZ_HeroDataNet::Send_C_S_Hero_Miji_Learn(m_hero, m_manual, m_isMingGe);
  Close();
}

void WZ_Profile_SkillBookLogic::Activate() {
  const CMartialCheatsPair* manual = CMartialCheatsTable::GetMartialCheatsPair(m_manual);
  const CCharItem* item = manual && WZ_SkillTool::CanActivatedMiji(*manual)
                              ? CItemBag2::GetInstance().GetItemByItemID(static_cast<uint16_t>(manual->m_nItemId))
                              : nullptr;
  if (!item) return;
  WZ_HeroDataNet::Send_C_S_Hero_Miji_Unlock(item->itembaseinfo.nOnlyInt);
  m_manual = 0;
}

// The list

void WZ_Profile_SkillBookLogic::Refresh(bool toStart) {
  if (!IsShow()) return;
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
  for (int i = 0; i < 3; i++) {
    ShowSkillTab(m_ui.Button_SkillType[i], m_class == i + 1);
    if (hero) UICommon::ShowAlertEx(m_ui.Button_SkillType[i], CanLearnSkill(i + 1, *hero));
  }
  if (hero) RefreshList(*hero);
  if (toStart) UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_SkillList.GetObject());
  RefreshManual();
}

namespace {

struct BookEntry {
  enum Group { CanLearn, CanActivate, Activated, Others, Known }; // in the order of the list
  const CMartialCheatsPair* manual;
  Group group;
  auto Place() const { return std::tuple(group, -manual->m_nSkillQuality, manual->m_nItemId); }
};

} // namespace

static BookEntry::Group GroupOf(const CMartialCheatsPair& manual, const CHero& hero) {
  if (WZ_SkillTool::CanLearnMijiSkill(manual, hero, IsShared())) return BookEntry::CanLearn;
  if (!WZ_SkillTool::GetHeroMijiSkill_byMijiID(hero, manual.m_nMijiId).IsNull()) return BookEntry::Known;
  if (!IsShared()) return BookEntry::Others;
  if (WZ_SkillTool::CanActivatedMiji(manual)) return BookEntry::CanActivate;
  return WZ_SkillTool::Miji_IsActivated(manual.m_nMijiId) ? BookEntry::Activated : BookEntry::Others;
}

void WZ_Profile_SkillBookLogic::RefreshList(const CHero& hero) {
  std::vector<BookEntry> entries;
  for (const CMartialCheatsPair* manual : WZ_SkillTool::FilterAllMijisExcludeExclusive(m_class, hero))
    entries.push_back({manual, GroupOf(*manual, hero)});
  std::ranges::stable_sort(entries, {}, &BookEntry::Place);
  const auto idOf = [](const BookEntry& entry) { return static_cast<uint16_t>(entry.manual->m_nMijiId); };
  if (!std::ranges::count(entries, m_manual, idOf)) m_manual = entries.empty() ? uint16_t{0} : idOf(entries.front());

  m_ui.Grid_SkillList.Fill(entries.size(), [&](Item_SKBK_SkillCtrl& row, size_t i) {
    const CMartialCheatsPair& manual = *entries[i].manual;
    row.MijiID = idOf(entries[i]);
    row.Sprite_Sel.SetActive(row.MijiID == m_manual);
    UICommon::SetItemBaseIcon(row.ItemSkill, static_cast<uint16_t>(manual.m_nItemId),
                              {.eMeetColor = eType_MeetSet1, .bShowItemName = true});
    UICommon::ShowAlertEx(&row.Object(), entries[i].group == BookEntry::CanLearn);
    MarkExclusive(row.ItemSkill, &manual, hero);
  });
  m_ui.Label_Empty.SetActive(entries.empty());
}

// The chosen manual

void WZ_Profile_SkillBookLogic::RefreshManual() {
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
  const CMartialCheatsPair* manual = CMartialCheatsTable::GetMartialCheatsPair(m_manual);
  const CItemSkill* skill =
      manual ? CItemDetail::GetTheItemDetail().GetSkillByID(manual->GetMijiBaseSkill().ustSkillID) : nullptr;
  m_canLearn = hero && skill;
  m_reason.clear();
  m_ui.Panel_Info.SetActive(m_canLearn);
  m_ui.Button_Learn.SetActive(true);
  m_ui.Button_Activated.SetActive(false);
  if (!m_canLearn) return;

  m_ui.Label_SkillName->SetText(skill->strItemName);
  m_ui.Label_SkillQA->SetText(TableCommon::GetSkillPinjin(skill->stSkillQuality));
  m_ui.Label_SkillDesc->SetText(skill->strItemDesc);
  const TESKHeroSkillData beginner{skill->ustItemID, 0, 1, 1};
  m_ui.Label_Skill_XG_Desc->SetText(SkillEffectText(*manual, *skill, beginner));
  for (int i = 0; i < 3; i++) m_ui.Label_Art[i]->SetText(SkillGainText(*skill, beginner, i));
  ShowNeeds(*manual, *skill, *hero);
  const bool canOpen = !m_canLearn && IsShared() && WZ_SkillTool::CanActivatedMiji(*manual);
  m_ui.Button_Learn.SetActive(!canOpen);
  m_ui.Button_Activated.SetActive(canOpen);
}

void WZ_Profile_SkillBookLogic::Refuse(const std::string& reason) {
  if (m_canLearn) m_reason = reason;
  m_canLearn = false;
}

static std::string ColourOf(bool isMet) {
  return UICommon::GetString(isMet ? eEnumType_WZ_LearnSkillArrSatisfied_Color
                                   : eEnumType_WZ_LearnSkillArrNotSatisfied_Color);
}

static std::string NeedText(const std::string& what, int32_t need, bool isMet) {
  return FormatText("[{0}]{1} {2}", {ColourOf(isMet), what, need});
}

void WZ_Profile_SkillBookLogic::ShowNeeds(const CMartialCheatsPair& manual, const CItemSkill& skill,
                                          const CHero& hero) {
  const bool hasRoom = m_isMingGe || hero.GetNowSkillCount(skill.stSkillClass).count <
                                         WZ_SkillTool::GetTeskWuxueUnlockSlots(hero, skill.stSkillClass);
  m_ui.Label_Need_Arr[0]->SetText(UICommon::GetString(eEnumType_WZ_IdelSkillSlot, ColourOf(hasRoom)));
  if (!hasRoom) Refuse(UICommon::GetString(eEnumType_WZ_Skill_CantLearn_NeedIdleSlot));

  const auto& [school, cultivation] = skill.sNeedRepair[0];
  const bool isTrained = hero.m_HeroInfo.GetXiuWeiVar(school) >= cultivation;
  m_ui.Label_Need_Arr[1]->SetText(NeedText(
      TableCommon::GetPotentialTitle(school) + UICommon::GetString(eEnumType_WZ_Xuewei), cultivation, isTrained));
  if (!isTrained) Refuse(UICommon::GetString(eEnumType_WZ_Skill_CantLearn_NeedXiuwei));

  constexpr int kFirst = 2, kLast = 3; // there is room for two
  for (int line = kFirst; line < 5; line++) m_ui.Label_Need_Arr[line]->SetText("");
  int line = kFirst;
  for (const auto& [attribute, value] : skill.sNeedPro) {
    if (value <= 0 || line > kLast) continue;
    const bool isStrong = hero.GetBaseAttribute(attribute) >= value;
    m_ui.Label_Need_Arr[line++]->SetText(
        NeedText(TableCommon::GetMijiUnlockAttNeedName_WZ(attribute), value, isStrong));
    if (!isStrong) Refuse(UICommon::GetString(eEnumType_WZ_Skill_CantLearn_NeedArrt));
  }
  ShowManualLine(manual, skill, hero);
}

void WZ_Profile_SkillBookLogic::ShowManualLine(const CMartialCheatsPair& manual, const CItemSkill& skill,
                                               const CHero& hero) {
  const auto say = [this](const std::string& text) { m_ui.Label_NeedMijiBook->SetText(text); };
  if (!WZ_SkillTool::GetHeroMijiSkill_byMijiID(hero, manual.m_nMijiId).IsNull()) {
    m_canLearn = false;
    m_reason = UICommon::GetString(eEnumType_WZ_Skill_HaveBeenLearn); // whatever else he lacks
    return say(m_reason);
  }
  const bool isShared = IsShared();
  if (isShared && WZ_SkillTool::Miji_IsActivated(manual.m_nMijiId))
    return say(UICommon::GetString(eEnumType_WZ_Skill_HaveBeenUnlock));
  const int64_t held = CItemBag2::GetInstance().GetItemCount(static_cast<uint32_t>(manual.m_nItemId));
  const std::string name = LogicCommon::GetItemColorName(skill.ustItemID, skill.ustLevel);
  static constexpr int32_t kTexts[2][2] = {
      {eEnumType_WZ_Skill_NotUnlock_NeedMiji_NotSatisfied_NotUnlockShare,
       eEnumType_WZ_Skill_NotUnlock_NeedMiji_Satisfied_NotUnlockShare},
      {eEnumType_WZ_Skill_NotUnlock_NeedMiji_NotSatisfied, eEnumType_WZ_Skill_NotUnlock_NeedMiji_Satisfied}};
  say(UICommon::GetString(kTexts[isShared][held >= 1], name, held, 1));
  if (held < 1) Refuse(UICommon::GetString(eEnumType_WZ_Skill_CantLearn_NeedMiji, name));
}

} // namespace orvane
