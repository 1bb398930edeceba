// The fate stones of a hero: eight places, which open with his level. Each stone raises an attribute, and enough good
// ones open places for skills.
#pragma once
#include "game/features/stones/stone_choice.h"
#include "game/features/stones/stone_feeding.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/growth.h"

namespace orvane {

class CHero;

struct HeroMingGeCtr : Row { // a place
  WIDGETS(Sprite, base_icon, base_quality);
  WIDGETS(SceneObject, base_add, Sprite_TiShi);
  WIDGETS(Label, Label_lockTips, Label_Level);

  void InitData(const CHero& hero, int32_t index);
};

struct WZ_Hero_MingGeUI : WidgetSet {
  WIDGETS(Label, Label_HeroName, Label_HeroLevel, Label_MingGeTips1, Label_MingGeTips2, Label_MingGeTips3);
  Numbered<Button, eWZ_MingGeMax> HeroMingGe{*this, "HeroMingGe"};
  WIDGETS(Button, Button_Close, Button_MingGePro, Button_GetMingGe);
  PANEL(Panel_MingGeInfo); // of the stone in a place
  WIDGETS(Label, CurMingGe_Name, CurMingGInfo_Level, CurMingGe_Pro);
  WIDGETS(Sprite, CurMingGe_Icon);
  WIDGETS(Button, Button_XieXia, Button_TiHuan, Button_QiangHua, Button_CloseInfo);
  StoneChoice Choice{*this};
  StoneFeeding Feeding{*this};
};

class WZ_Hero_MingGeLogic : public Window<WZ_Hero_MingGeLogic, eUI_WZ_Hero_MingGe, WZ_Hero_MingGeUI> {
public:
  void Open(int32_t) override; // for the hero of the sheet
  void OnCheckAlert() override;
  void OnDataChanged() override { Refresh(m_hero); } // a level opens another place
  void Refresh(int64_t hero);                        // opens it, too
  void ReferenceIntensify() { m_ui.Feeding.Refresh(); }
  void Forget(); // the hero and what was chosen for him

private:
  void InitData() override;
  void ClosePanels();
  void ShowSkillPlaces(const CHero& hero);
  void CheckMg(const CHero& hero);
  void ButtonClick(int32_t place);
  void RefreshCurMingGe(const SHeroMingGe& stone);
  void TakeOff();

  int64_t m_hero = 0;
  int32_t m_place = 0; // that was clicked last
};

} // namespace orvane
