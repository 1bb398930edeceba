// What the game gives away, a page each: for daily tasks, for signing in, on the treasure map, and as the hero rises.
#pragma once
#include "game/features/welfare/daily_tasks.h"
#include "game/features/welfare/growth_fund.h"
#include "game/features/welfare/sign_in.h"
#include "game/features/welfare/treasure_hunt.h"
#include "game/ui/logic.h"
#include "game/ui/page_tabs.h"

namespace orvane {

struct WZ_FuliUI : WidgetSet {
  WIDGETS(Button, Button_Close, Button_RiChang, Button_QianDao, Button_XunBao, Button_JiJin);
  PANEL(Panel_RiChange);
  DailyTasksPage Tasks{*this};
  PANEL(Panel_QianDao);
  SignInPage Calendar{*this};
  PANEL(Panel_XunBao);
  TreasureHuntPage Hunt{*this};
  PANEL(Panel_JiJin);
  GrowthFundPage Fund{*this};
};

// Data of a page that is asked for again and again, with so many seconds in between.
struct RepeatedRequest {
  float every = 0, waited = 0;

  void Wait(float seconds) { waited = waited + seconds < every ? waited + seconds : every; }
  bool IsDue(float seconds) { // then it begins anew
    Wait(seconds);
    if (waited < every) return false;
    waited = 0;
    return true;
  }
};

class WZ_FuliLogic : public Window<WZ_FuliLogic, eUI_WZ_Fuli, WZ_FuliUI> {
public:
  enum emFuliPage { emRiChange, emQianDan, emXunBao, emChengZhangJiJin };

  void ShowPage(emFuliPage page);
  void Open(int32_t page) override { ShowPage(static_cast<emFuliPage>(page)); }
  void OnDataChanged() override { Refresh(); }
  void OnCheckAlert() override;
  bool HasAlert(int32_t page) const override;
  void UpdateUI(const FrameTime& time) override;
  void RefreshIf(emFuliPage page); // is shown
  void AskForMap();                // of the treasure hunt, when there is none yet

private:
  void InitData() override;
  void Refresh();
  void AskForPage(float seconds);

  PageTabs<emFuliPage> m_tabs;
  RepeatedRequest m_tasks{.every = 60}, m_hunt{.every = 10};
};

} // namespace orvane
