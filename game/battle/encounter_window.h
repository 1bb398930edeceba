// Asks the player, whom the hero has met on a map, whether he fights: who they are, and what they may drop.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

#include <array>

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
  struct Encounter {
    std::array<int32_t, 5> monsters{}; // by place, 0 for none
    int32_t main = 0;                  // who speaks for them
    int32_t point = 0;                 // row of their group, with its level and what it drops
    int32_t element = 0;               // the place on the map
  };
  void SetMonster(const Encounter& encounter); // the server has said who they are

  // The monster that he stands before, 0 for none. While there is one, he meets no other.
  void SetUid(uint64_t uId) { m_uId = uId; }
  uint64_t GetUid() const { return m_uId; }
  // The battle that he began here is over, and with it what it says of the map; the beaten go from there.
  void EndFight(bool beaten);

  void UpdateUI(const FrameTime& time) override;

private:
  void InitData() override;
  void Refeash();
  void ShowDrops(const CSceneMapPointPair& point);
  void Fight();
  void Escape();
  void AskAutomatic();
  void ShowAutomatic();

  Encounter m_encounter;
  uint64_t m_uId = 0, m_fought = 0;
  float m_fAutoHangupTime = 0;
  bool m_bIsAutoHangup = false; // nobody is there to press the button
};

} // namespace orvane
