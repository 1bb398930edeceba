// The way through the secret realm: six stages, fought one after the other by heroes who keep their wounds.
#pragma once
#include "game/features/arena/line_up_view.h"
#include "game/features/realm/stage_rewards.h"
#include "game/ui/row_list.h"
#include "net/records/secret_realm.h"

#include <array>

namespace orvane {

struct Entry_Gk_InfoCtrl : Row { // a stage of the way
  WIDGETS(SceneObject, Sprite_Lock, Sprite_Fight);
};

struct Entry_MonsterIemCtrl : Row {
  WIDGETS(Sprite, base_icon);
  int32_t _nMonsterID = 0;
};

class RealmStages : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  PANEL(Panel_MiJing);
  WIDGETS(Label, Label_ChapterName, Label_GKName, Label_MaxLevel, Label_ResetCount, Label_ResetTimeDiff,
          Label_ResetScroll);
  WIDGETS(Sprite, Button_Buff_icon);
  WIDGETS(Button, Button_Buff, Button_MiJing_Fight, Button_MiJing_Battle, Button_MiJing_Resurrection,
          Button_MiJing_Reset, Button_MiJing_UpDiff, Button_MiJingHelp);
  WIDGETS(Button, Entry_Gk_Info, Entry_Gk_Info2, Entry_Gk_Info3, Entry_Gk_Info4, Entry_Gk_Info5, Entry_Gk_Info6);
  ROWS(Entry_MonsterIemCtrl, Grid_MonsterList, Entry_MonsterIem);
  WIDGETS(SceneObject, Grid_WeaponStarlvbg);
  StageRewards Rewards{*this};

  PANEL(Panel_UpDiff); // the next difficulty
  WIDGETS(Label, Label_CurDifficulty, Label_NextDifficulty, Label_Condition1, Label_Condition2);
  WIDGETS(Button, Button_UpLevel, Button_UpDiff_Close);

  PANEL(Panel_Resurrection);
  WIDGETS(Button, Button_Resurrection, Button_Resurrection_Down, Button_Resurrection_Close);

  PANEL(BattleInfo);        // the line-up
  LineUpView LineUp{*this}; // its weapon is seen on the way
  Numbered<ProgressBar, 5> Slider_PlayerHP{*this, "Slider_PlayerHP_"};
  Numbered<SceneObject, 5> Sprite_die{*this, "Sprite_die_"};
  WIDGETS(Button, Button_BattleInfo_Close);

  PANEL(Panel_MonsterInfo);
  WIDGETS(Sprite, Base_MonsterIcon);
  WIDGETS(Label, Base_MonsterName, Label_MonsterLevel, Label_MonsterDesc);
  WIDGETS(Button, Button_CloseMonsterInfo);

  PANEL(Panel_BuffInfo);
  WIDGETS(Sprite, Sprite_BuffIcon);
  WIDGETS(Label, Base_BuffName, Label_BuffDesc);
  WIDGETS(Button, Button_CloseBuffInfo);

  void InitData();
  void Refresh(bool reset);
  void ShowTimeLeft() const; // until the run may begin anew by itself
  static bool HasAlert();    // a stage waits

private:
  std::array<const Bound<Button>*, eWZ_MiJing_BarrierMax> Stages() const;
  void ShowSituation();
  void ShowMonsters(bool reset);
  void ShowMonsterInfo(int32_t id) const;
  void ShowBuffInfo() const;
  static void ShowChest(int32_t stage);
  static void Fight();
  void ShowLineUp();
  void ShowWeapon();
  void ShowNextDifficulty();
};

} // namespace orvane
