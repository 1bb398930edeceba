// The moves of a heavenly book: four places that open with its level. The server draws what fills them.
#pragma once
#include "game/ui/row_list.h"
#include "net/records/hero.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct CTianShu_ZSPair;

constexpr int32_t kMovePlaces = eCI_Hero_TianShu_SkillCount;

struct ZhaoShiCtrl : Row { // one of the places, wherever they are shown
  WIDGETS(Sprite, base_icon, base_type);
  WIDGETS(SceneObject, base_add);
  WIDGETS(Label, Label_Name, Label_Level, Label_lockTips);

  void InitData(uint8_t move, int32_t bookLevel, int32_t place, bool showAdd);
};

struct Entry_TianShuSkillCtrl : Row {
  WIDGETS(Sprite, base_icon, base_type);
  WIDGETS(Label, base_name);
  int32_t nPairID = 0;
};

struct WZ_Hero_TianShuUI : WidgetSet {
  WIDGETS(Button, Button_Close, Button_Help, Button_ChangeName, Button_TotalPro, Button_UpLevel, Button_ShowSkillAll,
          Button_ResetUI);
  WIDGETS(Label, Label_Name, Label_Level, Label_LevelPro, Label_UpLvBtnName, Label_HpMax, Label_AttMax, Label_DefMax,
          Label_HpVar, Label_AttVar, Label_DefVar);
  WIDGETS(ProgressBar, Slider_Hp, Slider_Att, Slider_Def);
  WIDGETS(Label, Label_Lgs, Label_Pzs, Label_CanWu, Label_TuPo); // materials he has, and what the next step takes
  WIDGETS(SceneObject, Panel_BasePro, Panel_ProMax, Sprite_Max);
  WIDGETS(Sprite, Sprite_BaoJi);
  Numbered<Button, kMovePlaces> ZhaoShi{*this, "ZhaoShi"};

  PANEL(Panel_TianShuInfo); // all that it gives
  WIDGETS(Label, Label_TSInfo_Level, Label_TSInfo_Name, Label_TSInfo_Hp, Label_TSInfo_Att, Label_TSInfo_Def);
  Numbered<Label, kMovePlaces> Label_TSInfo_ZS{*this, "Label_TSInfo_ZS"};
  Numbered<Label, kMovePlaces> Label_TSInfo_UnLock{*this, "Label_TSInfo_UnLock"};
  Numbered<Label, kMovePlaces - 1> Label_TSInfo_Lock{*this, "Label_TSInfo_Lock", 2};
  WIDGETS(Button, Button_CloseTianShuInfo);

  PANEL(Panel_ResetInfo); // other moves in place of his own
  Numbered<Button, kMovePlaces> CurSkill_ZhaoShi{*this, "CurSkill_ZhaoShi"};
  Numbered<Button, kMovePlaces> ReplaceSkill_ZhaoShi{*this, "ReplaceSkill_ZhaoShi"};
  WIDGETS(Label, Label_ReplaceNeedItem, Label_Nzxj);
  WIDGETS(Button, Button_Reset, Button_Replace, Button_CloseResetInfo);

  PANEL(Panel_SkillInfo); // one move
  WIDGETS(Label, Base_SkillName, Label_SkillLevel, Label_SkillDesc, Label_Name_XG);
  WIDGETS(Sprite, Base_Skillicon, Base_SkillType);
  WIDGETS(SceneObject, Panel_NextAttribute);
  WIDGETS(Label, Label_NextName_XG, Label_NextSkillDesc, Label_LockDesc);
  WIDGETS(Button, Button_CloseMake);

  PANEL(Panel_ScrollViewShowSkill); // all moves that there are
  ROWS(Entry_TianShuSkillCtrl, Grid_EntrySkill, Entry_TianShuSkill);
  WIDGETS(Button, Button_CloseShowSkill);

  PANEL(Panel_ChangeName);
  WIDGETS(TextInput, Input_Name);
  WIDGETS(Label, Label_ChangeConsume, Label_Free);
  WIDGETS(Button, Button_Confirm, Button_ChangeCancel);

  PANEL(Panel_AdvancedInfo); // a breakthrough
  WIDGETS(Label, Label_Old_Level, Label_Old_Hp, Label_Old_Att, Label_Old_Def, Label_New_Level, Label_New_Hp,
          Label_New_Att, Label_New_Def);
  WIDGETS(SceneObject, Panel_AdvUpInfo, Sprite_Advanced);
  Numbered<Button, kMovePlaces> New_ZhaoShi{*this, "New_ZhaoShi"};
  WIDGETS(Button, Button_CloseAdvancedInfo);
};

class BookMoves {
public:
  BookMoves(WZ_Hero_TianShuUI& ui, const int64_t& hero) : m_ui(ui), m_hero(hero) {}
  void InitData();

  void Show(const STianShuData& book);       // on the open book
  void ShowResetInfo();                      // into its panel, which may be closed
  void ShowRisen(const STianShuData& book);  // what the new level brings
  void ShowTotals(const STianShuData& book); // what each gives

private:
  void ZhaoShiClick(int32_t place);
  void ShowSkillInfo(int32_t move, int32_t bookLevel, bool withNext);
  void ShowAllSkill();

  WZ_Hero_TianShuUI& m_ui;
  const int64_t& m_hero;
};

const STianShuData* BookOf(int64_t heroOnlyId); // null when he has left
// Material that he has of what is needed, in the colour that says whether it is enough.
void ShowMaterial(const Bound<Label>& label, int64_t held, int32_t needed);
void ShowWhetherEnough(const Bound<Label>& label, bool isEnough);
int64_t HeldCurrency(int32_t type); // enUpdataType

} // namespace orvane
