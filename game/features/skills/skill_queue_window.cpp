// Ordering skills.
#include "game/features/skills/skill_queue_window.h"

#include "game/features/heroes/hero_net.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/heroes/skill_icon.h"
#include "game/features/skills/skill_screen.h"
#include "game/tables/text_ids/skills.h"
#include "game/ui/ui_common.h"
#include "game/ui/ui_message_manager.h"
#include "platform/ui/drag_item.h"
#include "platform/ui/ui_root.h"

#include <algorithm>

namespace orvane {

void WZ_Profile_SkillQueueLogic::InitData() {
  m_ui.Button_Confirm.OnClick([this] {
    WZ_HeroDataNet::Send_C_S_Hero_Miji_Queue(m_hero, m_skills);
    SetVisible(false);
  });
  m_ui.Button_CloseMake.OnClick([this] { SetVisible(false); });
  m_ui.Button_Helps.OnClick([this] { m_ui.HelpBox.SetActive(true); });
  m_ui.HelpBox.OnClick([this] { m_ui.HelpBox.SetActive(false); });
  m_ui.HelpBox.SetActive(false);
  m_ui.Label_Help->SetText(UICommon::GetString(eEnumType_WZ_SkillUI_WuXueSequenceDescripts));
  m_ui.Grid_SkillList.OnCreate([this](Item_SkillQueueCtrl& row) {
    row.Object().GetOrAddComponent<DragItem>()->SetCopies(true);
    UIMessageManager::GetInstance().AddTouchHoverNotify(
        &row.Object(), [this, &row](SceneObject*, Vector2) { MoveLiftedTo(row.SkillID); });
  });
}

void WZ_Profile_SkillQueueLogic::SetVisible(bool bShow) {
  Window::SetVisible(bShow);
  if (const SkillScreen* screen = SkillScreen::Current()) screen->EnableAllSkillEffect(!bShow);
}

void WZ_Profile_SkillQueueLogic::ShowHeroSkill(int64_t heroOnlyId) {
  constexpr int32_t kForBattle = 0;
  m_hero = heroOnlyId;
  SetVisible(true);
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
  if (!hero) return;
  m_skills.clear();
  for (const TESKHeroSkillData& skill : WZ_SkillTool::FilterShowSkills(eWzSkillClass_None, *hero, kForBattle))
    m_skills.push_back(skill.ustSkillID);
  Fill();
}

void WZ_Profile_SkillQueueLogic::Fill() {
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
  if (!hero) return;
  m_ui.Grid_SkillList.Fill(m_skills.size(), [&](Item_SkillQueueCtrl& row, size_t i) {
    row.SkillID = m_skills[i];
    ShowSkillIcon(row.ItemSkill, hero->GetSkill(row.SkillID), *hero, {.number = static_cast<int32_t>(i) + 1});
    row.ItemSkill.SetActive(row.SkillID != m_lifted);
  });
}

// Dragging

const Item_SkillQueueCtrl* WZ_Profile_SkillQueueLogic::Lifted() const {
  const SceneObject* dragged = UiRoot::GetInstance().Dragged();
  const auto* row = dragged ? dragged->GetComponent<Item_SkillQueueCtrl>() : nullptr;
  return row && dragged->Parent() != m_ui.Grid_SkillList.GetObject() ? row : nullptr;
}

void WZ_Profile_SkillQueueLogic::UpdateUI(const FrameTime&) {
  if (!IsShow()) return;
  const Item_SkillQueueCtrl* lifted = Lifted();
  const uint16_t skill = lifted ? lifted->SkillID : uint16_t{0};
  if (skill == m_lifted) return;
  m_lifted = skill;
  if (lifted) lifted->Post.SetActive(false);
  Fill();
}

void WZ_Profile_SkillQueueLogic::MoveLiftedTo(uint16_t skill) {
  const Item_SkillQueueCtrl* lifted = Lifted();
  if (!lifted || lifted->SkillID == skill) return;
  const auto from = std::ranges::find(m_skills, lifted->SkillID), to = std::ranges::find(m_skills, skill);
  if (from == m_skills.end() || to == m_skills.end()) return;
  if (from < to)
    std::rotate(from, from + 1, to + 1);
  else
    std::rotate(to, from, from + 1);
  Fill();
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
  const auto place = static_cast<int32_t>(std::ranges::find(m_skills, lifted->SkillID) - m_skills.begin()) + 1;
  if (hero) ShowSkillIcon(lifted->ItemSkill, hero->GetSkill(lifted->SkillID), *hero, {.number = place});
}

} // namespace orvane
