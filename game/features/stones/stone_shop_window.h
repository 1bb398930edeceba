// Where fate stones are drawn, for tickets or silver: a star falls for each.
#pragma once
#include "game/core/awaited.h"
#include "game/ui/common/ui_effect_ctrl.h"
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/growth.h"
#include "net/records/battle.h"
#include "platform/ui/widgets.h"

#include <span>

namespace orvane {

struct Msg_S_C_Ack_Tesk_MingGeRandom;

struct Entry_MingGeResultItemCtrl : Row {
  SLOTS(ItemBaseIcon);
  WIDGETS(SceneObject, Texture_Effect_Select); // marks what is rare
  int32_t MingGeID = 0;                        // 0 for an item

  void UpdateInfo(const SRewardItemsData& reward);
};

struct Entry_MingGe_ItemPreviewCtrl : Row {
  WIDGETS(Label, base_name);
  int32_t MingGeID = 0;

  void UpdateInfo(int32_t stone);
};

struct WZ_Hero_MingGe_ShopUI : WidgetSet {
  WIDGETS(Label, Label_Silver, Label_Item, Label_Silver_Once, Label_Item_Once, Label_Silver_Multi, Label_Item_Multi);
  WIDGETS(UIEffectCtrl, Texture_Effect1, Texture_Effect2); // of a draw; of the sky, all the time
  WIDGETS(Button, Button_Close, Button_Help, Button_YuLan, Button_TanMai_Once, Button_TanMai_Multi);
  PANEL(Panel_Result_Once);
  SLOTS(MingGeItemBaseIcon);
  WIDGETS(Label, Label_RepeatOncePrice, Label_RepeatOnceItem);
  WIDGETS(Button, Button_CloseResultOnce, Button_ResultOnce, Button_RepeatOnce);
  PANEL(Panel_Result_Multi);
  ROWS(Entry_MingGeResultItemCtrl, Grid_ResultMultiItems, Entry_MingGeResultItem);
  WIDGETS(Label, Label_RepeatMultiPrice, Label_RepeatMultiItem);
  WIDGETS(Button, Button_CloseMulti, Button_ResultMulti, Button_RepeatMulti);
  PANEL(Panel_MingGe_ShopItemPreview); // all there are
  ROWS(Entry_MingGe_ItemPreviewCtrl, Grid_EntryItemPreview, Entry_MingGe_ItemPreview);
  WIDGETS(Button, Button_CloseItemPreview);
  PANEL(Panel_MingGeInfo); // of one stone
  WIDGETS(Sprite, CurMingGe_Icon);
  WIDGETS(Label, CurMingGe_Name, CurMingGe_Pro, CurMingGe_ProMax);
  WIDGETS(Button, Button_CloseInfo);
  PANEL(Panel_Tips);
  WIDGETS(Label, Label_Help);
};

class WZ_Hero_MingGe_ShopLogic
    : public Window<WZ_Hero_MingGe_ShopLogic, eUI_WZ_Hero_MingGe_Shop, WZ_Hero_MingGe_ShopUI> {
public:
  void Refresh(int64_t hero); // opens it; closing it leads back to his stones
  void ShowLotteryResult(const Msg_S_C_Ack_Tesk_MingGeRandom& draw);
  void OnAnswer() { m_waits = false; } // whatever it is
  void SetVisible(bool show) override;
  void OnDataChanged() override { RefreshUI(); }
  void Forget(); // what one character has drawn is not the next one's

private:
  void InitData() override;
  void ClosePanels();
  void RefreshUI();
  void Draw(bool multi);
  void Repeat(bool multi);
  void ShowLotteryResultPanelOnce(const SRewardItemsData& reward);
  void ShowLotteryResultPanelMulti(std::span<const SRewardItemsData> rewards);
  void ShowAllStones();
  void ShowStoneInfo(int32_t stone);

  int64_t m_hero = 0;
  Awaited m_waits; // for the star to fall, and then for the answer
};

} // namespace orvane
