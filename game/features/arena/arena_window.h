// The arena: how the player stands among the others, whom he can challenge today, and what it brings.
#pragma once
#include "game/features/arena/line_up_view.h"
#include "game/features/arena/rank_bands.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/arena.h"

namespace orvane {

struct Entry_RankInfoCtrl : Row {
  WIDGETS(Label, Label_Rank, Label_Name, Label_Points, Label_Fight);
  Numbered<SceneObject, 3> base_Rank{*this, "base_Rank"};
  SBiWuDaHuiClientData player;
};

struct Entry_LogInfoCtrl : Row {
  WIDGETS(Label, Label_Name, Label_Points, Label_Fight, Label_Desc);
  WIDGETS(Sprite, base_Type);
  WIDGETS(SceneObject, base_Win, base_Fail);
};

// One of the three whom the server has chosen; he stands in the layout.
struct Entry_EnemyInfoCtrl : Row {
  WIDGETS(Label, Label_Name, Label_Points, Label_WinPoints, Label_Fighting);
  WIDGETS(Button, Button_ReqFight);
  SBiWuDaHuiClientData player;
  void InitData(const SBwdhEnemyCfg& enemy, int64_t myPower); // hidden when nothing is known of him
};

struct WZ_Fight_BiWuDaHuiUI : WidgetSet {
  WIDGETS(Label, Label_MyRank, Label_MyPoints, Label_FightCount, Label_NeedSilver, Label_RefreshTime);
  WIDGETS(SceneObject, Label_EndTime, base_NeedSilverIcon);
  ROWS(Entry_NeedIemCtrl, Grid_GetItemList, Entry_NeedIem);
  ROWS(Entry_RankInfoCtrl, Grid_ItemList, Entry_RankInfo);
  WIDGETS(Button, Button_Fight, Button_Log, Button_RankList, Button_YesterDay, Button_BiWuZhiLu, Button_Help,
          Button_BgMark);
  PANEL(ChallengeEnemyInfo);
  Numbered<Button, 3> Entry_EnemyInfo{*this, "Entry_EnemyInfo"};
  WIDGETS(Label, Label_RefreshCount);
  WIDGETS(Button, Button_Replace, Button_ChallengClose);
  PANEL(FightLog);
  ROWS(Entry_LogInfoCtrl, Grid_LogList, Entry_LogInfo);
  WIDGETS(SceneObject, Label_Nothing); // in place of fights
  WIDGETS(Button, Button_CloseLog);
  PANEL(Panel_RankReward);
  ROWS(RankBandRow, Grid_RankRewardList, Entey_RankReward);
  WIDGETS(Button, Button_CloseRank);
  PANEL(Panel_HelpBox);
  WIDGETS(Label, Label_HelpInfoDesc);
  WIDGETS(Button, Button_CloseHelpBox);
  RivalPanel Rival{*this};
};

class WZ_Fight_BiWuDaHuiLogic : public Window<WZ_Fight_BiWuDaHuiLogic, eUI_WZ_Fight_BiWuDaHui, WZ_Fight_BiWuDaHuiUI> {
public:
  void Open(int32_t) override;
  void OnDataChanged() override;
  void OnCheckAlert() override;
  bool HasAlert(int32_t) const override;
  void UpdateUI(const FrameTime&) override { CheckTime(); }

private:
  void InitData() override;
  void Refresh();
  void Refresh_Rank();
  void Refresh_MyInfo();
  void Refresh_Challenge();
  void ChallengeEnemyInfo();
  void ShowHeroInfo(const SBiWuDaHuiClientData& player);
  void ShowLogInfo();
  void RefreshRankRewrd();
  void CheckTime();

  Entry_EnemyInfoCtrl* m_enemies[3] = {};
  int64_t m_shownTime = -1; // the second that the countdown shows
  size_t m_ranked = 0;      // players in the list, which begins at its top when there are others
};

} // namespace orvane
