// A hero's meridians: which he has opened, and what they give him.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/growth.h"
#include "platform/ui/widgets.h"

namespace orvane {

class CHero;
struct CHeroJingMai_wzPair;

struct Entry_ProfileVeinBtnCtrl : Row {
  WIDGETS(Label, Label_Name, Label_Level);
  WIDGETS(SceneObject, Sprite_Select, Sprite_UnSkilled);
  int32_t VeinID = 0;
};

struct Entry_ProfileVeinRankPnlCtrl : Row { // a group of meridians
  WIDGETS(Label, Label_Title);
  ROWS(Entry_ProfileVeinBtnCtrl, Grid_List, Entry_ProfileVeinBtn);
};

struct VeinTextRow : Row {
  WIDGETS(Label, Label_Text);
};

struct WZ_Profile_VeinUI : WidgetSet {
  WIDGETS(Button, Button_Close);
  ROWS(Entry_ProfileVeinRankPnlCtrl, Table_VeinList, Entry_ProfileVeinRankPnl);
  WIDGETS(Label, Label_VeinName, Label_VeinDesc, Label_VeinLevel);
  PANEL(Panel_Unlock); // while it is closed
  ROWS(VeinTextRow, Grid_Condition, Label_Condition);
  WIDGETS(Label, Label_LearnEffect, Label_Material1Name, Label_Material1Num);
  WIDGETS(Button, Button_UnlockVein);
  PANEL(Panel_Upgrade);
  ROWS(VeinTextRow, Grid_FightAttri, Label_FightAttri);
  ROWS(VeinTextRow, Grid_RankEffect, Label_RankEffect);
  WIDGETS(Label, Label_TopLevel);
  WIDGETS(Button, Button_UpgradeVein);
};

class WZ_Profile_VeinLogic : public Window<WZ_Profile_VeinLogic, eUI_WZ_Profile_Vein, WZ_Profile_VeinUI> {
public:
  void Open(int32_t veinId) override;                    // for the hero of the profile
  void ShowHeroVein(int64_t heroOnlyId, int32_t veinId); // 0: the first one
  void OnDataChanged() override { Refresh(false); }

private:
  void InitData() override;
  void Refresh(bool resetScroll);
  void RefreshVeinRow(Entry_ProfileVeinRankPnlCtrl& group, int32_t rank, const CHero& hero);
  void RefreshVeinInfo(const CHero& hero);
  void ShowClosed(const CHero& hero, const CHeroJingMai_wzPair& vein);
  void ShowOpened(const CHero& hero, const CHeroJingMai_wzPair& vein);
  void Unlock();

  int64_t m_nHeroOnlyId = 0;
  int32_t m_nVeinID = 0;
};

} // namespace orvane
