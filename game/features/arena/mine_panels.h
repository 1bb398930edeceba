// What opens over the map of the mines: a layer with its pages of four mines, and one mine with what can be done there.
#pragma once
#include "game/ui/page_tabs.h"
#include "game/ui/row_list.h"
#include "net/records/mines.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct KD_ItemCtrl : Row {
  WIDGETS(Label, Label_Time, Label_SaveTime, Label_EnemyName, Label_BattleNum);
  WIDGETS(SceneObject, Label_Not);
  WIDGETS(Sprite, base_bg2);
  int32_t mine = 0;
  SContendMinesSimplify holder;

  void InitData(int32_t id, int32_t ownMine);
  void UpdateTime(); // how long he still holds it, and is safe there
};

class MineLayerPanel : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  PANEL(Panel_MinesPro);
  WIDGETS(Sprite, Sprite_MinesIcon);
  WIDGETS(Label, Label_EstimatedRevenue);
  Numbered<Toggle, 4> Button_Page{*this, "Button_Page"};
  Numbered<SceneObject, 4> Sprite_Full{*this, "Sprite_Full"};
  WIDGETS(Button, Button_MinesPro_Close);
  ROWS(KD_ItemCtrl, KD_Grid, KD_Item);

  void InitData(std::function<void(int32_t mine)> openMine);
  void Open(int32_t layer);
  void Refresh(); // while it is shown
  void UpdateTime();

private:
  void RefreshShowMinesProInfo();

  int32_t m_layer = 1;
  PageTabs<int32_t> m_pages;
};

class MinePanel : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  PANEL(Panel_KDItemsInfo);
  WIDGETS(Sprite, Sprite_KDMinesIcon);
  WIDGETS(Label, Label_KDItemsTitle, Label_KDEstimatedRevenue, Label_KDEnemyName, Label_KDBattleNum,
          Label_KDCumulativeReturn, Label_KDChallengeCount);
  WIDGETS(SceneObject, Label_KDSaveTime);
  WIDGETS(Button, Button_KDOccupy, Button_KDPlunder, Button_KDLockBattle, Button_KDReward, Button_CloseUpStarTotalPro);

  void InitData();
  void Open(int32_t mine); // the private one only while the VIP lasts
  void Refresh();          // while it is shown

  // Of the last contest; he may look at other mines before it begins.
  std::string ShowKDPlayerName() const { return m_rivalName; }
  std::string ShowKDName() const;

private:
  struct Facts;
  static Facts FactsOf(int32_t mine);
  static Facts FactsOfOwnMine();
  void Show(const Facts& facts);
  void Request(enumContendMinesType type, int64_t holder);

  int32_t m_mine = 0, m_contended = 0;
  int64_t m_holder = 0;
  std::string m_holderName, m_rivalName;
};

int32_t ContestsLeft(); // today
int64_t MinutesSince(int64_t start);

} // namespace orvane
