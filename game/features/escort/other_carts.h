// The road with the carts of others, and who guards the one that the player wants to rob.
#pragma once
#include "game/features/arena/line_up_view.h"
#include "game/features/escort/escort_data.h"

namespace orvane {

struct Item_JieBiaoInfoCtrl : Row {
  WIDGETS(Label, Label_NameStatus, Label_NameQuality);
  WIDGETS(SceneObject, BiaoChe_Texture_Effect);
  WIDGETS(Button, Button_JieBiao);
  WIDGETS(Sprite, Icon);
  TESK_YaBiao m_BiaoCheInfo;

  void InitInfo(const TESK_YaBiao& info);
};

class OtherCarts : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  PANEL(JieBiaoPanel);
  Numbered<SceneObject, eWZ_YaBiao_Max> Item_JieBiao_BiaoChe{*this, "Item_JieBiao_BiaoChe"};
  WIDGETS(SceneObject, Item_JieBiao_BiaoChe8); // the server names seven
  WIDGETS(SceneObject, Label_Nothing);         // the road is empty
  WIDGETS(Label, Label_RefectCount, Label_JieBiao_FightPower, Label_JieQuInfo, Label_BiaoCheHighQualityName);
  WIDGETS(Button, Button_Refresh_BiaoChe, Button_JieQuInfo);

  PANEL(EnemyInfo);
  WIDGETS(Label, Label_Name, Label_BJ_BiaoCheName, Label_BJ_BiaoCheInfo, Label_BattleNum);
  WIDGETS(Button, Button_OK, Button_Escape);
  LineUpView Guards{*this};

  void InitData();
  void Refresh();
  void RefreshOtherBiaoChe();
  void ShowNames();
  void JieBiaoCtrlClick(const TESK_YaBiao& cart); // who guards it?

private:
  void Rob();

  std::array<Ref<Item_JieBiaoInfoCtrl>, eWZ_YaBiao_Max> m_carts;
  TESK_YaBiao m_target; // as it was shown: the road may have changed since
};

} // namespace orvane
