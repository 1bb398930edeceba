// The turnplate: fourteen prizes, and draws for tickets or silver.
#pragma once
#include "game/core/awaited.h"
#include "game/features/shops/timed_shop.h"
#include "game/features/shops/turnplate_halo.h"
#include "game/features/shops/turnplate_manuals.h"
#include "game/features/shops/turnplate_results.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/shops.h"

namespace orvane {

struct WZ_Home_LotteryUI : WidgetSet {
  Numbered<SceneObject, eCI_Lottery_Item_Max> Icon_LotteryItem{*this, "Icon_LotteryItem"};
  WIDGETS(Button, Button_LotteryOnce, Button_LotteryMulti, Button_ResetLotteryItems, Button_Recharge, Button_Close,
          Button_HelpInfo, Button_ItemPreview);
  WIDGETS(Label, Label_LotteryOncePrice, Label_LotteryOnceTicket, Label_LotteryMultiPrice, Label_LotteryMultiTicket,
          Label_ResetLotteryPrice, Label_ResetLeftTime, Label_GuaranteeInfo, Label_Silver, Label_Ticket);
  PANEL(Panel_Tips);
  WIDGETS(Label, Label_LotteryTips_Desc);
  WIDGETS(Button, Button_CloseTips);
  PANEL(Panel_LotteryItemPreview);
  ROWS(Entry_LotteryItemPreviewCtrl, Grid_EntryItemPreview, Entry_LotteryItemPreview);
  WIDGETS(Button, Button_CloseItemPreview);
  TurnplateResults Results{*this};
};

class WZ_Home_LotteryLogic : public Window<WZ_Home_LotteryLogic, eUI_WZ_Home_Lottery, WZ_Home_LotteryUI> {
public:
  void Open(int32_t) override;
  void SetVisible(bool show) override;
  void OnDataChanged() override { ShowMoney(); }
  void UpdateUI(const FrameTime& time) override;

  void OnNewPrizes(); // or none: the wait for them is over
  void TakeResult(const struct Msg_S_C_Ack_Tesk_Lottery_Item& reply);
  void OnDrawRefused();

private:
  void InitData() override;
  void HidePanels();

  bool IsFree() const; // for a draw or new prizes; otherwise the player is told what is under way
  void AskToDraw(int32_t draws);
  void Draw(const DrawCost& cost, bool inTickets);
  void ShowPrize();
  void MarkCell(int32_t cell);
  void AskForNewPrizes();

  void Refresh();
  void ShowMoney();
  void ShowGuarantee();
  void ShowPrizes();

  TimedShop m_prizes;
  TurnplateHalo m_halo;
  std::vector<SCharItem> m_won;
  Awaited m_isDrawing;
};

} // namespace orvane
