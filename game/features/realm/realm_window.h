// The secret realm: its stages, and behind them the merge board, a shop and the pass.
#pragma once
#include "game/features/realm/merge_board.h"
#include "game/features/realm/realm_pass.h"
#include "game/features/realm/realm_shop.h"
#include "game/features/realm/realm_stages.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/tower.h"

namespace orvane {

enum class RealmPage : int32_t { Stages, Board, Shop, Pass };

struct WZ_Fight_MiJingUI : WidgetSet {
  WIDGETS(Button, Button_MiJing_Close, Button_MiJing_Chessboard, Button_MiJing_Shop, Button_TongXingZheng);
  RealmStages Stages{*this};
  MergeBoard Board{*this};
  RealmShop Shop{*this};
  RealmPass Pass{*this};
};

class WZ_Fight_MiJingLogic : public Window<WZ_Fight_MiJingLogic, eUI_WZ_Fight_MiJing, WZ_Fight_MiJingUI> {
public:
  void Open(int32_t page) override { Show(static_cast<RealmPage>(page)); }
  void Show(RealmPage page);
  void OnDataChanged() override { Refresh(false); }
  void OnSecond() override;
  bool HasAlert(int32_t) const override; // a stage waits, or something on another page
  void OnCheckAlert() override;

private:
  void InitData() override;
  void GoTo(RealmPage page, int32_t closedText); // unless it is just being put in order
  void Refresh(bool reset);

  RealmPage m_page = RealmPage::Stages;
};

} // namespace orvane
