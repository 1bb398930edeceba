// What a battle has brought. Nearly every one ends here, and every way out leads back to the mode that began it.
#pragma once
#include "game/ui/automatic_answer.h"
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/battle.h"
#include "net/records/item.h"
#include "platform/ui/widgets.h"

#include <optional>
#include <span>

namespace orvane {

struct ResultItemCtrl : Row {
  WIDGETS(Sprite, Item_Bg, Item_Icon, Item_Quality);
  WIDGETS(Label, Label_Count);
  CCharItem stItem;

  void InitData(const SCharItem& data);

protected:
  void OnCreated() override;
};

struct HeroHealthCtrl : Row {
  SLOTS(HeroBaseIcon);
  WIDGETS(Label, Label_Health);
};

struct Entry_LotteryItemCtrl : Row {
  SLOTS(ItemBaseIcon);
  uint16_t ItemID = 0;
};

struct ResultRewardUI : WidgetSet {
  WIDGETS(Sprite, Sprite_MessageBoxBg, Sprite_ShengLiBw, Sprite_ShiBaiBw);
  PANEL(Panel_Shengli);
  WIDGETS(Label, Label_MessageInfo, Label_ExpCount, Label_MoneyCount, Label_PotentialCount, Label_PackageFull);
  ROWS(ResultItemCtrl, Grid_RewardItem, RewardItem);
  WIDGETS(Button, Button_ResultRewardSucc);
  PANEL(Panel_Shibai);
  WIDGETS(Label, Label_FaildInfo);
  ROWS(HeroHealthCtrl, Grid_HeroHealth, HeroHealth);
  WIDGETS(Button, Button_ResultRewardFail, Button_Team, Button_Profile, Button_LianDan, Button_TongTianTa);
  PANEL(Panel_QieCuo);
  WIDGETS(Sprite, Sprite_NPCBg);
  WIDGETS(Label, Label_NpcName, Label_NpcLevel, Label_ChatInfo);
  ROWS(Entry_LotteryItemCtrl, Grid_LotteryItem, Entry_LotteryItem);
  WIDGETS(Button, Button_ResultRewardLottery);
  PANEL(Panel_BiWuDaHui);
  WIDGETS(Label, Label_BiWuJiFenCont, Label_TongXingZhengCount, Label_PackageFullBw);
  ROWS(ResultItemCtrl, Grid_RewardItemBw, RewardItemBw);
  WIDGETS(Button, Button_ResultRewardBw);
  PANEL(Panel_MiJing);
  WIDGETS(Label, Label_MiJingJiFenCont, Label_TongXingZhengMJCount);
  ROWS(ResultItemCtrl, Grid_RewardItemMJ, RewardItemMJ);
  WIDGETS(Button, Button_ResultRewardMJ);
  PANEL(Panel_ChallengeBoss);
  WIDGETS(Sprite, Sprite_NewHarm);
  WIDGETS(Label, Label_ChallengeBoss);
  WIDGETS(Button, Button_ChallengeBoss_Close);
  PANEL(Panel_ContendMines);
  WIDGETS(Sprite, Sprite_CM_ShengLi, Sprite_CM_ShiBai);
  WIDGETS(Label, Label_ContendMinesInfo);
  WIDGETS(Button, Button_ContendMines_Close);
};

class ResultRewardLogic : public Window<ResultRewardLogic, eUI_ResultReward, ResultRewardUI> {
public:
  void ReftResult(bool bWin);
  void Confirm(); // as the player does: he gets what it brought, and is back where the battle began
  void UpdateUI(const FrameTime& time) override;
  void OfferPrize(bool isThere); // of a friendly match; else he can only leave

  // What it shows, by the battle's mode, see battle_modes.cpp.
  void ShowWin();
  void ShowLoss();
  void ShowArena();
  void ShowMines();
  void ShowBoss();
  void ShowRealm();
  void TellLostRealm();

  // What the player has got, in toasts.
  static void TellReward();
  static void TellRealmReward();
  static void TellItems(std::span<const CCharItem> items);

  // What is shown of the items, the best first.
  static std::vector<CCharItem> FilterShowItems(std::span<const CCharItem> arrCCharItems);

private:
  void InitData() override;
  void ShowDuel();
  void DrawPrize();
  void Open(const SceneObject* panel);
  void ShowPanel(const SceneObject* panel);
  void FillItems(RowList<ResultItemCtrl>& rows);
  void LeaveFor(int32_t tab);

  std::optional<double> m_prizeDueBy; // he has asked for it
  bool m_hasPrize = false;
  AutomaticAnswer m_automatic;
};

} // namespace orvane
