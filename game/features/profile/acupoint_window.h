// Grows a meridian: acupoint after acupoint, seven to a layer. Beside it a window with what a single meridian needs.
#pragma once
#include "game/ui/common/ui_effect_ctrl.h"
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "net/records/hero.h"
#include "platform/ui/widgets.h"

namespace orvane {

class CHero;

struct WZ_Profile_VeinAcupointUI : WidgetSet {
  WIDGETS(Button, Button_Close);
  Numbered<Toggle, eCI_JingMai_XueWei> RadioButton_Acupoint{*this, "RadioButton_Acupoint"};
  WIDGETS(Label, Label_VeinName, Label_VeinLevel, Label_RankEffect);
  WIDGETS(UIEffectCtrl, Texture_Effect); // when a layer is complete
  PANEL(Panel_Operate);
  SLOTS(Icon_UpgradeItem);
  WIDGETS(Button, Button_Upgrade);
};

class WZ_Profile_VeinAcupointLogic
    : public Window<WZ_Profile_VeinAcupointLogic, eUI_WZ_Profile_VeinAcupoint, WZ_Profile_VeinAcupointUI> {
public:
  void SetVisible(bool bShow) override;
  void ShowHeroVeinAcupoint(int64_t heroOnlyId, int32_t veinId);
  void ChangeShowLevel(int32_t level); // the acupoint that is looked at, 1 to 7
  void CheckNeedPlayEffect();          // an acupoint was reached
  void OnDataChanged() override { Refresh(); }

private:
  void InitData() override;
  void PlayTopCengEffect();
  void EndTopCengEffect();
  void Refresh();
  void RefreshXueWeiBtn(int32_t layer, int32_t level, int32_t reached);
  void RefreshEffect(int32_t layer, int32_t reached);
  void RefreshItem(int32_t layer, int32_t next);
  void Practice();

  int64_t m_nHeroOnlyID = 0;
  int32_t m_nVeinID = 0, m_nSelectXueWeiLevel = 0;
  bool IsPlayingUIEffect = false; // the layer that was completed stays on the screen
};

struct Entry_VeinUnlockCtrl : Row {
  WIDGETS(SceneObject, Sprite_Meet, Sprite_UnMeet);
  WIDGETS(Label, Label_Title);
};

struct WZ_Profile_VeinInfoUI : WidgetSet {
  WIDGETS(Button, Button_Close);
  WIDGETS(Label, Label_VeinName, Label_VeinDesc);
  PANEL(Panel_Unlock);
  ROWS(Entry_VeinUnlockCtrl, Grid_EntryListCondition, Entry_VeinUnlock);
  WIDGETS(Label, Label_Effect);
  SLOTS(Icon_UnlockItem);
  WIDGETS(Button, Button_UnlockVein);
  PANEL(Panel_Upgrade);
  WIDGETS(Label, Label_VeinLevel);
  WIDGETS(SceneObject, Panel_TopLeve, Panel_UpgradeOperate);
  WIDGETS(Button, Button_UpgradeVein);
};

class WZ_Profile_VeinInfoLogic
    : public Window<WZ_Profile_VeinInfoLogic, eUI_WZ_Profile_VeinInfo, WZ_Profile_VeinInfoUI> {
public:
  void Open(int32_t veinId) override; // of the main hero
  void ShowHeroVeinInfo(int64_t heroOnlyId, int32_t veinId);
  void OnDataChanged() override { Refresh(); }

private:
  void InitData() override;
  void Refresh();

  int64_t m_nHeroOnlyID = 0;
  int32_t m_nVeinID = 0;
};

} // namespace orvane
