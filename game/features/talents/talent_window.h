// A hero's talents. He keeps up to two of them while the others are drawn anew; the main hero can exchange the one that
// he was born with.
#pragma once
#include "game/ui/hold_repeat.h"
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/growth.h"
#include "platform/ui/widgets.h"

#include <array>

namespace orvane {

class CHero;

struct Item_TianFuInfoCtrl : Row {
  WIDGETS(Label, Label_Index, Label_Name, Label_Type, Label_Desc);
  WIDGETS(Label, Label_XuQiuTs); // what it takes to open the place
  WIDGETS(SceneObject, Sprite_Desc);
  WIDGETS(Button, Button_Lock, Button_Unlock, Button_Change); // the first is shown while it is kept
  uint16_t CurTianFuID = 0;

  void ShowTianFuInfo(uint16_t talent, size_t place);
};

struct Item_TianFuChangeCtrl : Row {
  WIDGETS(Label, Label_Name, Label_Desc);
  WIDGETS(SceneObject, Sprite_Desc, Srpite_Sel);
  uint16_t CurTianFuID = 0;
};

struct WZ_Hero_TianFuUI : WidgetSet {
  WIDGETS(Button, Button_Close, Button_Detail, Button_UseItem);
  WIDGETS(Label, Label_HeroName, Label_ZiZhi, Label_XiaoHao);
  WIDGETS(ProgressBar, Slider_ZiZhi);
  PANEL(Pane_TianFu);
  WIDGETS(Label, Label_ZiZhiBaseAttDesc);
  ROWS(Item_TianFuInfoCtrl, Grid_TianFuInfo, Item_TianFuInfo);
  WIDGETS(Button, Button_Reset);
  PANEL(Pane_XianTianTianFu); // the exchange
  ROWS(Item_TianFuInfoCtrl, XianTian_CurTF, Item_TianFuInfo);
  ROWS(Item_TianFuChangeCtrl, Grid_XianTianTianFuInfo, Item_TianFuChange);
  WIDGETS(Button, Button_Change);
  PANEL(Panel_Tips);
  WIDGETS(Label, Label_Help);
};

class WZ_Hero_TianFuLogic : public Window<WZ_Hero_TianFuLogic, eUI_WZ_Hero_TianFu, WZ_Hero_TianFuUI> {
public:
  void Open(int32_t) override; // for the hero of the sheet
  void ShowHeroInfo(int64_t heroOnlyId);
  void RefreshHeroInfo(int64_t heroOnlyId); // after a reply about him
  void OnDataChanged() override { Refresh(); }
  void SetVisible(bool bShow) override;
  void UpdateUI(const FrameTime& time) override;

private:
  using Locks = std::array<uint16_t, 2>;

  void InitData() override;
  void Refresh();
  void ForgetChoices();
  void ShowCost(const CHero& hero);
  void ShowTalents(const CHero& hero);
  void ShowExchange();
  void ShowLock(const Item_TianFuInfoCtrl& row);
  bool HeroCanResetTianFu(const CHero& hero) const;
  bool IsLockTianFu(uint16_t talent) const;
  int32_t NowLockTFCount() const;
  void LockTianFu(const Item_TianFuInfoCtrl& row);
  void UnlockTianFu(const Item_TianFuInfoCtrl& row);
  bool ButtonReset(); // whether it was asked for
  void SendReset(int64_t hero, const Locks& locks);
  void Exchange();
  void Leave();

  int64_t m_hero = 0;
  Locks m_locks = {};
  uint16_t m_exchanged = 0; // the talent that is given up; 0 while all are listed
  uint16_t m_chosen = 0;    // in its place
  HoldRepeat m_repeat{0.6f};
  float m_pause = 0; // until the next reset may be asked for
  Color m_resetColor;
};

} // namespace orvane
