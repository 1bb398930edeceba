// The panel that tells of one treasure: what it gives now and with the next star, or with all of them.
#pragma once
#include "game/features/realm/treasure.h"
#include "game/ui/widget_set.h"
#include "platform/ui/button.h"
#include "platform/ui/label.h"
#include "platform/ui/sprite.h"

namespace orvane {

class TreasureSheet : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  void InitData();

  void Show(int32_t treasure, bool allStars);
  void Refresh(); // if it is open
  void Close() const { Panel_TreasureInfo.SetActive(false); }

private:
  void ShowBonus(const CTreasurePair& row, uint8_t star, int32_t layers);
  void ShowLayers(const Treasure& treasure, int32_t layers);
  void ShowNextStar(const Treasure& treasure);
  void ShowCosts(const Treasure& treasure);
  void Rise() const;

  int32_t _byIndex = 0;
  bool _bShowMax = false;

  PANEL(Panel_TreasureInfo);
  WIDGETS(Button, Button_CloseTreasureInfo, Button_ShowMaxLv, Button_UpStar);
  WIDGETS(Sprite, Sprite_Icon);
  WIDGETS(SceneObject, Sprite_Max, Panel_UpStar, Grid_Starlv, Grid_Starlv_Next);
  WIDGETS(Label, Label_Name, Label_FullStarPreview, Label_ShowMaxLvTips, Label_UpStarMaterial1Num,
          Label_UpStarMaterial2Num, Label_CurUp_Eff_1, Label_CurUp_Eff_2, Label_CurUp_Layer, Label_Cur_Layer,
          Label_Cur_Result, Label_Next_Eff_1, Label_Next_Eff_2, Label_Next_Layer);
};

} // namespace orvane
