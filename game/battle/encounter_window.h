// Asks the player whether he fights whom the hero has met on a map: who they are, and what they may drop.
#pragma once
#include "game/ui/automatic_answer.h"
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/battle.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct CSceneMapPointPair;

struct FightRewardItemCtrl : Row {
  SLOTS(ItemBaseIcon);
  int32_t m_usItemID = 0;
};

struct WZ_Fight_MonsterInfoUI : WidgetSet {
  WIDGETS(Label, Label_MonsterInfo, Label_MonsterName, Label_NeedLv, Label_BattleNum);
  Numbered<Sprite, 5> HeroBattle_icon{*this, "HeroBattle_icon_"};
  WIDGETS(Sprite, Sprite_DragBg);
  ROWS(FightRewardItemCtrl, Grid_HeroList, FightRewardItem);
  WIDGETS(Button, Button_OK, Button_Escape, Button_AutoIntoBattle);
  WIDGETS(Toggle, Toggle_AutoIntoBattle);
};

class WZ_Fight_MonsterInfoLogic
    : public Window<WZ_Fight_MonsterInfoLogic, eUI_WZ_Fight_MonsterInfo, WZ_Fight_MonsterInfoUI> {
public:
  void SetMonster(); // the server has said who they are
  void LeaveMap();   // and whomever he has met there

  void UpdateUI(const FrameTime& time) override;

private:
  void InitData() override;
  void ShowWhenFree();
  void CheckSilence(float seconds);
  void Refeash();
  void ShowDrops(const CSceneMapPointPair& point);
  void Fight();
  void Escape();
  void AskAutomatic();
  void ShowAutomatic();

  bool m_waits = false; // for other boxes to be answered first
  float m_silence = 0;
  AutomaticAnswer m_automatic;
};

} // namespace orvane
