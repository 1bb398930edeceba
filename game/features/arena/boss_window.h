// The world boss: a battle with him for harm, what the harm of a day brings, and the ranks of all who fight him.
#pragma once
#include "game/features/arena/rank_bands.h"
#include "game/features/arena/reward_tiers.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/arena.h"

namespace orvane {

struct Entry_ChallengeBossRankInfoCtrl : Row {
  WIDGETS(Label, Label_Rank, Label_Name, Label_Fight);
  Numbered<SceneObject, 3> base_Rank{*this, "base_Rank"};
};

struct Entry_WeekRankRewardItemCtrl : Row {
  SLOTS(ItemIcon);
  RewardSlot reward;
};

struct WZ_ChallengeBossUI : WidgetSet {
  WIDGETS(Button, Button_Close, Button_HelpTips, Button_StartChallenge, Button_MopUp, Button_DayReward, Button_Rank,
          Button_RankReward);
  WIDGETS(Label, Label_TotalHarm, Label_CurRank, Label_BossName, Label_BossSkillDesc, Label_ChallengeCount,
          Label_UseSilver, Label_DayRewardTips, Label_Time);
  WIDGETS(SceneObject, Label_CurRankEx, Label_OpenTips);
  WIDGETS(Sprite, Sprite_BossIcon);
  PANEL(Panel_MopUp);
  WIDGETS(Button, Button_MopUp_Close, Button_StartMopUp);
  WIDGETS(Label, Label_MopUpHarm, Label_MopUpHarmDesc);
  PANEL(Panel_RankList);
  WIDGETS(Button, Button_CloseRank, Button_WeekRank);
  WIDGETS(Label, Label_WeekRankName, Label_MyName, Label_MyHarm, Label_MyRank);
  WIDGETS(SceneObject, Label_JiSuanZhong);
  ROWS(Entry_ChallengeBossRankInfoCtrl, Grid_ItemList, Entry_ChallengeBossRankInfo);
  PANEL(Panel_RankReward);
  WIDGETS(Button, Button_CloseRankReward);
  ROWS(RankBandRow, Grid_ChalBossRankRewardList, Entey_ChalBossRankReward);
  PANEL(Panel_TotalHarm);
  WIDGETS(Button, Button_TotalHarm_Close);
  ROWS(TierRow, Grid_TotalHarmList, Entey_TotalHarm);
  PANEL(Panel_WeekRank);
  WIDGETS(Button, Button_WeekRank_Close);
  WIDGETS(Label, Label_WeekRank);
  ROWS(Entry_WeekRankRewardItemCtrl, Grid_WeekRankReward, Entry_WeekRankRewardItem);
};

class WZ_ChallengeBossLogic : public Window<WZ_ChallengeBossLogic, eUI_WZ_ChallengeBoss, WZ_ChallengeBossUI> {
public:
  void Open(int32_t) override;
  void OnDataChanged() override;
  void UpdateUI(const FrameTime&) override { CheckTime(); }

private:
  void InitData() override;
  void RefreshBase();
  void CheckTime();
  void StartChallenge();
  void ShowMopUp();
  void Refresh_RankInfo();
  void ShowRankReward();
  void CheckWeekRank();

  bool m_showsWeek = false; // the ranking of the week in place of today's
  int64_t m_shownTime = -1; // the second that the countdown shows
};

} // namespace orvane
