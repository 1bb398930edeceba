// One skill of a hero climbs a level, breaks through to its next stage, is refined, or forgotten: a panel for each.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/skills.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct LearnedSkill;

struct Item_SKUP_ReturnCtrl : Row {
  SLOTS(ItemSkill);
  uint16_t ItemID = 0;
};

struct WZ_Profile_SkillLevelUpUI : WidgetSet {
  SLOTS(ItemSkill);
  WIDGETS(Button, Button_CloseMake, Button_Helps);

  PANEL(Panel_SkillUPLevel);
  WIDGETS(Button, Button_SKUP);
  WIDGETS(Label, Label_SKUP_CurPJ, Label_SKUP_NextPJ);
  WIDGETS(Label, Label_SKUP_Arr1_Cur, Label_SKUP_Arr2_Cur, Label_SKUP_Arr3_Cur);
  WIDGETS(Label, Label_SKUP_Arr1_Next, Label_SKUP_Arr2_Next, Label_SKUP_Arr3_Next);
  Numbered<Sprite, 3> Sprite_arrow_Arr{*this, "Sprite_arrow_Arr"};

  PANEL(Panel_SkillBreak);
  WIDGETS(Button, Button_SKBreak, Button_DYBreak, Button_NormalBreak, Button_AddBreakTime);
  WIDGETS(Label, Label_SKBK_CurPJ, Label_SKBK_NextPJ, Label_SKBK_BaseDesc, Label_SKBK_NextLevel1Title,
          Label_SKBK_NextLevel1Desc, Label_SKBK_NextLevel2Title, Label_SKBK_NextLevel2Desc);

  PANEL(Panel_SkillReturn);
  WIDGETS(Button, Button_SKReturn);
  WIDGETS(Label, Label_SKUPR_Empty_Refund);
  ROWS(Item_SKUP_ReturnCtrl, Table_BKR, Item_SKUP_Return);

  PANEL(Panel_JingYan);
  SLOTS(SKJY_ItemSkill_Cur, SKJY_ItemSkill_Next, SKJY_ItemSkill_Xiaohao);
  WIDGETS(SceneObject, SkillInfo); // with the effect of a skill that was just refined
  WIDGETS(Button, Button_SKJY);
  WIDGETS(Label, Label_SKJY_CurPJ, Label_SKJY_NextPJ, Label_SKJY_Condition, Label_SKJY_MaxMijiLevel);
  WIDGETS(Label, Label_SKJY_Arr1_Cur, Label_SKJY_Arr2_Cur, Label_SKJY_Arr3_Cur);
  WIDGETS(Label, Label_SKJY_Arr1_Next, Label_SKJY_Arr2_Next, Label_SKJY_Arr3_Next);

  PANEL(Panel_Command); // what it costs
  WIDGETS(Label, Label_Com_Xiaohao_Title, Label_Com_Xiaohao1, Label_Com_Xiaohao2, Label_Com_MaxMijiLevel,
          Label_Com_TuPoTip, Label_Com_TuPoTime, Label_Com_TuPoXiaohao);
  WIDGETS(ProgressBar, Slider_TuPoTime);

  PANEL(Panel_HelpBox);
  WIDGETS(Button, Button_CloseHelpBox);
  WIDGETS(Label, Label_HelpInfoDesc);
};

class WZ_Profile_SkillLevelUpLogic
    : public Window<WZ_Profile_SkillLevelUpLogic, eUI_WZ_Profile_SkillLevelUp, WZ_Profile_SkillLevelUpUI> {
public:
  enum EShowModeType { eType_Advanced, eType_Breach, eType_Return, eType_JingYan };

  void ShowSkillLevelUp(int64_t heroOnlyId, uint16_t manual, EShowModeType mode);
  void SetVisible(bool bShow) override;
  void OnDataChanged() override { Refresh(); }
  void OnSecond() override; // a breakthrough goes on

  // Of the skill that was shown last; the guide reads them.
  int64_t HeroOnlyID() const { return m_hero; }
  uint16_t MijiID() const { return m_manual; }

private:
  void InitData() override;
  void Refresh();
  // Each fills its panel; false when the tables do not know how it goes on.
  bool ShowAdvance(const LearnedSkill& skill);
  bool ShowBreakthrough(const LearnedSkill& skill);
  bool ShowRefund(const LearnedSkill& skill);
  bool ShowRefinement(const LearnedSkill& skill);
  void ShowBreakDescription(const LearnedSkill& skill);
  void ShowBreakButtons(const LearnedSkill& skill, bool isFree);
  void ShowTopLevel();

  void RequestSkillLevelUp(bool takesTime);
  void BreakThrough(bool takesTime);
  void HurryBreakthrough();
  void Forget();
  void Refine();

  int64_t m_hero = 0;
  uint16_t m_manual = 0;
  EShowModeType m_mode = eType_Advanced;
};

} // namespace orvane
