// Tells of a city on the map of the world, and takes the hero there, or through its gate.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/main_screens.h"
#include "platform/ui/widgets.h"

namespace orvane {

// A person's face; also on his card.
struct NpcHeadCtrl : Row {
  WIDGETS(Sprite, Sprite_Head, Sprite_Quality);
  int32_t m_nNpcID = 0;
  void UpdateNpcHead(int32_t nNpcID); // hides the row of a person that nobody knows
};

struct RewardItemCtrl : Row {
  SLOTS(ItemBaseIcon);
  int32_t m_nItemID = 0;
};

struct WZ_CityDetailUI : WidgetSet {
  WIDGETS(Button, Button_Close, Button_Go, Button_Enter);
  WIDGETS(Label, Label_CityName, Label_NeedLv, Label_CityDesc, Label_ActTaskInfo);
  WIDGETS(SceneObject, Panel_ShowNpc);
  ROWS(NpcHeadCtrl, Grid_ShowNpc, NpcHead);
  ROWS(RewardItemCtrl, Grid_RewardItem, RewardItem);
};

class WZ_CityDetailLogic : public Window<WZ_CityDetailLogic, eUI_WZ_CityDetail, WZ_CityDetailUI> {
public:
  void ShowCityDetail(int32_t nCityID);
  void Open(int32_t nCityID) override { ShowCityDetail(nCityID); }
  void TryGoToCity(int32_t nCityID);

private:
  void InitData() override;
  void Refresh();
  void EnterSelCity();

  int32_t m_nCityID = 0;
};

} // namespace orvane
