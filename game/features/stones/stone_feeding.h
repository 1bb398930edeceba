// Stones from the bag feed the one that a hero wears.
#pragma once
#include "game/ui/row_list.h"
#include "net/records/hero.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct CMingGe_wzPair;

struct MingGeIntensifyItemCtrl : Row {
  WIDGETS(Label, base_count);
  WIDGETS(Button, Button_del);
  MingGeBagItem Owned;
};

class StoneFeeding : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  PANEL(Panel_MingGeIntensify);
  WIDGETS(Sprite, IntensifyInfo_icon);
  WIDGETS(Label, IntensifyInfo_name, IntensifyInfo_Level, IntensifyInfo_NLevel, IntensifyInfo_Pro);
  WIDGETS(Label, IntensifyInfo_NextPro, Label_Exp);
  WIDGETS(Slider, Slider_Exp);
  WIDGETS(SceneObject, Sprite_Max, Label_NoFood);
  ROWS(MingGeIntensifyItemCtrl, Grid_MingGeIntensifyList, MingGeIntensifyItem);
  WIDGETS(Button, Button_FilterateQuality, Button_SelectMingGe, Button_Intensify, Button_CloseIntensify);
  WIDGETS(Toggle, Toggle_FilterateQuality);

  void InitData();
  void Show(int64_t hero, int32_t place);
  void Refresh(); // and nothing is chosen any more
  void Close() { Panel_MingGeIntensify.SetActive(false); }

private:
  const SHeroMingGe* Fed() const; // null without the hero
  void ShowOwned();
  void ShowExp();
  int64_t ChosenExp() const;
  void Choose(MingGeIntensifyItemCtrl& row, int32_t count);
  void OneclickSelection();
  void SwitchFilter();
  void Send();

  int64_t m_hero = 0;
  int32_t m_place = 0;
  Array<MingGeBagItem, eWZ_MingGeBagMax> m_chosen; // by kind; one with a higher number cannot be chosen
  bool m_keepsRare = true;                         // the one-click choice leaves out rare stones
};

} // namespace orvane
