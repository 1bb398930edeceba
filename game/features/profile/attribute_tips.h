// Explains an attribute of a hero beside the number that the player presses: what it is good for, and where it comes
// from.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/window_ids/heroes.h"
#include "platform/ui/widgets.h"

namespace orvane {

class CHero;

enum eTipsType : int32_t {
  eTips_Level,
  eTips_Sects,
  eTips_FightPower,
  eTips_Exp,
  eTips_Injury,
  eTips_Add_Attack, // the fight attributes
  eTips_Add_Def,
  eTips_Add_HP,
  eTips_Add_DamCut,
  eTips_Add_Hit,
  eTips_Add_Dodge,
  eTips_Add_Speed,
  eTips_Add_Ward,
  eTips_Dao, // the schools
  eTips_Jian,
  eTips_Gun,
  eTips_QuanJiao,
  eTips_ChunYin,
  eTips_ChunYang,
  eTips_QingGong,
  eTips_F1_BiLi, // the base attributes
  eTips_F1_ShenFa,
  eTips_F1_GenGu,
  eTips_F1_NeiLi,
  eTips_CurPoint,
  eTips_Detail,
  eTips_Profile_Level, // the same once more, for the sheet of the hero
  eTips_Profile_Sects,
  eTips_Profile_FightPower,
  eTips_Profile_Injury,
  eTips_Profile_Add_Attack,
  eTips_Profile_Add_Def,
  eTips_Profile_Add_HP,
  eTips_TianFu,
  eTips_MingGePro,
  eTips_Max // none: they close
};

struct WZ_Profile_TipsUI : WidgetSet {
  PANEL(Panel_WZ_Profile_Tips);
  WIDGETS(Sprite, Sprite_Back); // as large as the texts
  WIDGETS(Label, Label_Tips, Label_AttrTips);
  WIDGETS(Button, Button_Close);
};

class WZ_Profile_TipsLogic : public Window<WZ_Profile_TipsLogic, eUI_WZ_Profile_Tips, WZ_Profile_TipsUI> {
public:
  // Beside the anchor. They stay until they are closed, or until the next call without bShow.
  void ShowTips(bool bShow, eTipsType eType, SceneObject* anchor, bool bShowClose, int64_t nHeroOnlyID);
  void ShowTipsFromSkillInfoUI(bool bPressed, SceneObject* anchor, const std::string& strText); // any text
  void UpdateUI(const FrameTime& time) override;

private:
  void InitData() override;
  void SetTexts(const std::string& text, const std::string& breakdown);
  void Place(Vector2 corner);

  Ref<SceneObject> m_anchor; // they close with its window
};

std::string GetAttrDesc(eTipsType eType);
std::string GetAttrTips(const CHero& hero, eTipsType eType); // where the value comes from
std::string GetDetailAttrTips(const CHero& hero);            // the attributes that have no number of their own
std::string GetMingGeAttrTips(const CHero& hero);            // what his fate stones give

// The tips are shown for as long as the widget is pressed.
void ExplainOnPress(SceneObject* widget, eTipsType eType, std::function<int64_t()> heroOnlyId);

} // namespace orvane
