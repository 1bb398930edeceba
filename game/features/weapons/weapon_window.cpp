// The pages of the weapons' window, and the ways between them.
#include "game/features/weapons/weapon_window.h"

#include "game/core/server_controls.h"
#include "game/features/weapons/weapon_data.h"
#include "game/tables/feature_table.h"
#include "game/tables/text_ids/weapons.h"
#include "game/ui/common/help_tips.h"
#include "game/ui/door.h"
#include "game/ui/message_tips.h"
#include "game/ui/system_unlock.h"
#include "game/ui/window_ids/arena.h"

namespace orvane {

static void ExplainWith(const Bound<Button>& button, int32_t text) {
  button.OnClick([text] {
    if (auto* help = HelpTipsLogic::GetInstance()) help->ShowOrHide(true, text);
  });
}

void WZ_GameMain_WeaponLogic::InitData() {
  m_ui.List.InitData();
  m_ui.Level.InitData();
  m_ui.Star.InitData();
  m_ui.Refine.InitData();
  m_ui.Forge.InitData();
  m_ui.SkillInfo.InitData();

  m_tabs.Add(m_ui.List.Button_Weapon, eType_Base);
  m_tabs.Add(m_ui.List.Button_Forge, eType_Forge);
  m_tabs.Add(m_ui.Forge.Button_Forge_Weapon, eType_Base);
  m_tabs.Add(m_ui.Forge.Button_Forge_Forge, eType_Forge);
  m_tabs.Add(m_ui.Button_Details, eType_Level);
  m_tabs.Add(m_ui.Button_Star, eType_Star);
  m_tabs.Add(m_ui.Button_Refined, eType_Entry);
  m_tabs.OnChoose([this](WeaponShowType view) { Choose(view); });
  m_ui.List.Button_WeaponInfo.OnClick([this] { ChangeTo(eType_Level, true); });
  m_ui.Button_Back.OnClick([this] { ChangeTo(eType_Base, false); });

  for (const Bound<Button>* button : {&m_ui.List.Button_BgMark, &m_ui.Forge.Button_Forge_BgMark})
    button->OnClick([this] { SetVisible(false); });
  for (const Bound<Button>* button : {&m_ui.List.Button_ShowSkillInfo, &m_ui.Level.Button_UpLevel_ShowSkillInfo})
    button->OnClick([this] { m_ui.SkillInfo.Show(m_ui.List.Selected()); });
  ExplainWith(m_ui.List.Button_Help, eEnumType_WZ__Weapon_Help);
  ExplainWith(m_ui.Forge.Button_Forge_Help1, eEnumType_WZ_Weapon_Forge_Help);
  m_ui.Forge.Button_KuangDong.OnClick([this] {
    const Door mines{eUI_WZ_Fight_ContendMines, 0, {eOpenType_ContendMines}, [] {
                       return ServerControls::Instance()._bControl_ContendMinesClose;
                     }};
    mines.Enter();
    if (FindLogic(mines.window)->IsShow()) SetVisible(false);
  });
}

void WZ_GameMain_WeaponLogic::Show(WeaponShowType view) {
  SetVisible(true);
  ChangeTo(view, true);
}

void WZ_GameMain_WeaponLogic::Choose(WeaponShowType view) {
  // The mines lead to the forge, too, so whoever comes from there may not have the weapons yet.
  if (m_view == eType_Forge && !CheckSystemUnlocked(eOpenType_Weapon, 0, true)) return m_tabs.Show(m_view);
  if (view == eType_Entry) {
    if (GetWeaponTemplateByID(m_ui.List.Selected()).ustLevel < WeaponRefinePage::kFirstLevel) {
      MessageTipsLogic::Toast("神兵等级达到50级解锁淬炼");
      return m_tabs.Show(m_view);
    }
    m_ui.Refine.Unlock();
  }
  ChangeTo(view, false);
}

void WZ_GameMain_WeaponLogic::ChangeTo(WeaponShowType view, bool resetScroll) {
  m_view = view;
  m_ui.SkillInfo.Close(); // it belongs to two of them
  Refresh(resetScroll);
}

void WZ_GameMain_WeaponLogic::Refresh(bool resetScroll) {
  const int32_t weapon = m_ui.List.Selected();
  m_ui.List.Panel_Info.SetActive(m_view == eType_Base);
  m_ui.Forge.Panel_Forge.SetActive(m_view == eType_Forge);
  m_ui.Panel_BaseInfo.SetActive(m_view != eType_Base && m_view != eType_Forge);
  m_ui.Level.Panel_UpLevel.SetActive(m_view == eType_Level);
  m_ui.Star.Panel_UpStar.SetActive(m_view == eType_Star);
  m_ui.Refine.Panel_Entry.SetActive(m_view == eType_Entry);
  m_ui.Button_Refined.SetActive(GetWeaponTemplateByID(weapon).ustLevel >= WeaponRefinePage::kFirstLevel);
  m_tabs.Show(m_view);
  switch (m_view) {
  case eType_Base: return m_ui.List.Refresh(resetScroll);
  case eType_Level: return m_ui.Level.Refresh(weapon);
  case eType_Star: return m_ui.Star.Refresh(weapon);
  case eType_Entry: return m_ui.Refine.Refresh(weapon);
  case eType_Forge: return m_ui.Forge.Refresh();
  }
}

void WZ_GameMain_WeaponLogic::UpdateUI(const FrameTime&) {
  if (IsShow()) m_ui.Forge.Update();
}

void WZ_GameMain_WeaponLogic::ShowEffect(int32_t type, int32_t weapon) {
  if (type == WeaponTemplate_Composite) m_ui.List.ShowUnlocked(weapon);
  if (type == WeaponTemplate_UpLevel) m_ui.Level.ShowRaised(weapon);
  if (type == WeaponTemplate_UpStar) m_ui.Star.ShowRaised(weapon);
}

void WZ_GameMain_WeaponLogic::Forget() {
  m_ui.List.Forget();
  m_ui.Refine.Unlock();
  m_ui.Forge.Forget();
}

} // namespace orvane
