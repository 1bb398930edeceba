// The practice room: a hero sits down with an elixir, and rises with more experience.
#pragma once
#include "game/features/home/practice/practice_selector.h"
#include "game/features/home/timed_job.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/home.h"
#include "platform/ui/widgets.h"

namespace orvane {

class CHero;

struct WZ_Home_PracticeUI : WidgetSet {
  WIDGETS(Button, Button_Close, Button_Start);
  SLOTS(Button_HeroInfo, Button_ElixirInfo);
  WIDGETS(Label, Label_TipsSelectHero, Label_TipsSelectElixir, Label_LeftCount);
  WIDGETS(SceneObject, Label_Practicing, Panel_Effect);
  PANEL(Panel_ExpInfo);
  WIDGETS(Label, Label_ExpTotal, Label_LeftTime);

  PracticeSelector Selector{*this};

  PANEL(Panel_Result);
  SLOTS(ResultHeroIcon);
  WIDGETS(Label, Label_Lv1, Label_ResultExp);
  WIDGETS(Button, Button_ResultOk);
};

class WZ_Home_PracticeLogic : public Window<WZ_Home_PracticeLogic, eUI_WZ_Home_Practice, WZ_Home_PracticeUI> {
public:
  void Open(int32_t) override;
  void OnDataChanged() override { Refresh(); }
  void UpdateUI(const FrameTime& time) override; // also while it is hidden
  bool HasAlert(int32_t) const override;         // he has finished
  void LeaveResult() { m_job.Leave(); }          // the server has not let him take it
  void Clear();                                  // the character has left

private:
  enum EShowType { eType_Select, eType_Practicing, eType_Ending };

  void InitData() override;
  void AllowRequests();
  void Refresh();
  void CheckStatus();
  void RefreshHeroInfo(const CHero* hero);
  void RefreshElixirInfo(const CHero* hero);
  void RefreshExpInfo(const CHero* hero);
  void RefreshLeftTime(int64_t seconds);
  void Start();
  void ShowResultPanel(const CHero* hero);

  EShowType CurShowType = eType_Select;
  int64_t CurOnlyHeroID = 0; // of the job, or the one that the player chose
  uint16_t CurElixirItemID = 0;
  TimedJob m_job;
  int64_t m_shownSeconds = -1;  // of the time left
  bool m_hasToldOfHero = false; // that he is gone
};

} // namespace orvane
