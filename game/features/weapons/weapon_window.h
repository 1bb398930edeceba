// The divine weapons: a rack to choose one from, three pages on which it grows, and the forge.
#pragma once
#include "game/features/weapons/weapon_forge_page.h"
#include "game/features/weapons/weapon_level_page.h"
#include "game/features/weapons/weapon_list_page.h"
#include "game/features/weapons/weapon_refine_page.h"
#include "game/features/weapons/weapon_star_page.h"
#include "game/ui/logic.h"
#include "game/ui/page_tabs.h"

namespace orvane {

struct WZ_GameMain_WeaponUI : WidgetSet {
  WeaponListPage List{*this};
  PANEL(Panel_BaseInfo); // of one weapon
  WIDGETS(Toggle, Button_Details, Button_Star, Button_Refined);
  WIDGETS(Button, Button_Back);
  WeaponLevelPage Level{*this};
  WeaponStarPage Star{*this};
  WeaponRefinePage Refine{*this};
  WeaponForgePage Forge{*this};
  WeaponSkillInfo SkillInfo{*this};
};

class WZ_GameMain_WeaponLogic : public Window<WZ_GameMain_WeaponLogic, eUI_WZ_GameMain_Weapon, WZ_GameMain_WeaponUI> {
public:
  enum WeaponShowType : int32_t { eType_Base, eType_Level, eType_Star, eType_Entry, eType_Forge };

  void Open(int32_t page) override { Show(static_cast<WeaponShowType>(page)); }
  void Show(WeaponShowType view);
  void OnDataChanged() override { Refresh(false); }
  void UpdateUI(const FrameTime& time) override;
  void ShowEffect(int32_t type, int32_t weapon); // of enumWeaponTemplateType
  void RefreshMakeResult(std::span<const SRewardItemsData> rewards) { m_ui.Forge.RefreshMakeResult(rewards); }
  void Forget(); // what one character chose is not the next one's

private:
  void InitData() override;
  void Choose(WeaponShowType view); // unless it is locked
  void ChangeTo(WeaponShowType view, bool resetScroll);
  void Refresh(bool resetScroll);

  WeaponShowType m_view = eType_Base;
  PageTabs<WeaponShowType> m_tabs;
};

} // namespace orvane
