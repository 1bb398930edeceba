// The manuals of a class, the ones that a hero can learn from now first. The chosen one tells what it asks for. The
// book takes the place of the skill screen until it closes.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/skills.h"
#include "platform/ui/widgets.h"

namespace orvane {

class CHero;
struct CItemSkill;
struct CMartialCheatsPair;

struct Item_SKBK_SkillCtrl : Row {
  SLOTS(ItemSkill);
  WIDGETS(SceneObject, Sprite_Sel);
  uint16_t MijiID = 0;
};

struct WZ_Profile_SkillBookUI : WidgetSet {
  WIDGETS(Button, Button_Close, Button_CloseMake, Button_Learn, Button_Activated);
  Numbered<Button, 3> Button_SkillType{*this, "Button_SkillType"};
  ROWS(Item_SKBK_SkillCtrl, Grid_SkillList, Item_SKBK_Skill);
  WIDGETS(Label, Label_Empty);

  PANEL(Panel_Info);
  WIDGETS(Label, Label_SkillName, Label_SkillQA, Label_SkillDesc, Label_Skill_XG_Desc, Label_NeedMijiBook);
  Numbered<Label, 3> Label_Art{*this, "Label_Art"};
  Numbered<Label, 5> Label_Need_Arr{*this, "Label_Need_Arr"}; // a free place, cultivation, attributes
};

class WZ_Profile_SkillBookLogic
    : public Window<WZ_Profile_SkillBookLogic, eUI_WZ_Profile_SkillBook, WZ_Profile_SkillBookUI> {
public:
  // With isMingGe the skill goes into the place that fate stones open.
  void ShowSkillBookInfo(int32_t showClass, int64_t heroOnlyId, bool isMingGe);
  void OnDataChanged() override { Refresh(false); }

private:
  void InitData() override;
  void Refresh(bool toStart = true); // of the list
  void RefreshList(const CHero& hero);
  void RefreshManual();
  bool CheckMingGeSkill() const; // only the place of fate is left
  void ShowClass(int32_t skillClass);
  void Select(uint16_t manual);
  void Learn();
  void Activate();
  void Close(); // back to the skill screen

  // Each line of what a manual asks for says by its colour whether the hero has it.
  void ShowNeeds(const CMartialCheatsPair& manual, const CItemSkill& skill, const CHero& hero);
  void ShowManualLine(const CMartialCheatsPair& manual, const CItemSkill& skill, const CHero& hero);
  void Refuse(const std::string& reason); // the first reason stays

  int32_t m_class = 1;
  int64_t m_hero = 0;
  uint16_t m_manual = 0; // the chosen one, 0 for none
  bool m_isMingGe = false, m_canLearn = false;
  std::string m_reason; // why he cannot
};

} // namespace orvane
