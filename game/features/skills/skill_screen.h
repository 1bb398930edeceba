// What a hero has learned, and the places that he has left. There are two such screens, of which the server chooses
// one: see CurrentSkillScreen. The single one, 78, also shows which manuals are at work for him and the place that fate
// stones open.
#pragma once
#include "game/features/heroes/skill_rules.h"
#include "game/features/heroes/skill_windows.h"
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

#include <optional>

namespace orvane {

struct SkillPlaceRow : Row { // each of the two layouts has some of these
  SLOTS(ItemSkill);
  WIDGETS(Label, Label_Level, Label_IdelSkill, Label_FightPower, Label_RankTitle, Label_TuPoZhong);
  WIDGETS(SceneObject, Open, Rolled); // the scroll of a place that he has, and of the next one
  WIDGETS(SceneObject, Sprite_CanLearnNewSkill, Sprite_MingGeActivation, Sprite_MingGeActivationSx);
  uint16_t MijiID = 0;
  bool IsMingGe = false, ProcessClickEvent = true;
};

struct ActiveManualRow : Row {
  SLOTS(ItemSkill);
  WIDGETS(Label, Label_IdelSkill);
  WIDGETS(SceneObject, base_Sel);
  int32_t NowSkillClass = 0;
};

struct ActiveManuals : WidgetPart {
  using WidgetPart::WidgetPart;
  WIDGETS(Label, Label_TotalCombatValue);
  ROWS(ActiveManualRow, Grid_SkillList_NowSel, Entry_ProfileSkill_SingleVer_NowUseSkill);
};

struct SkillScreenUI : WidgetSet {
  explicit SkillScreenUI(bool isSingle)
      : Grid_SkillList(*this, "Grid_SkillList", isSingle ? "Entry_ProfileSkill_SingleVer" : "Entry_ProfileSkill") {
    if (isSingle) active.emplace(*this);
  }
  WIDGETS(Button, Button_Close, Button_CloseMake, Button_Helps, HelpBox, Button_Setting, Button_ShowSkillBooks);
  Numbered<Button, 3> Button_SkillType{*this, "Button_SkillType"};
  WIDGETS(Label, Label_NowSkillCount, Label_Help);
  RowList<SkillPlaceRow> Grid_SkillList;
  std::optional<ActiveManuals> active;
};

void ShowSkillTab(const SceneObject* button, bool isChosen); // of a class, here and in the book

class SkillScreen : public Logic {
public:
  explicit SkillScreen(eAllUIs id) : Logic(id), m_ui(id == eUI_WZ_Profile_Skill_SignleVer) {}
  static SkillScreen* Current() { return dynamic_cast<SkillScreen*>(FindLogic(CurrentSkillScreen())); }

  void SetVisible(bool bShow) override;
  void Open(int32_t) override; // for the hero of the sheet
  void OnDataChanged() override { Refresh(false); }

  void ShowHeroSkill(int64_t heroOnlyId);
  void ForgetFateSlot() { m_isMingGe = false; }
  // Off while a window lies above them.
  void EnableAllSkillEffect(bool enable) const;

private:
  WidgetSet* Widgets() override { return &m_ui; }
  void InitData() override;
  void Refresh(bool toStart = true); // of the list
  void RefreshList(const CHero& hero);
  void RefreshActive(const CHero& hero);
  void ShowClass(int32_t skillClass);
  void TouchPlace(const SkillPlaceRow& row);
  void OpenBook() const;

  bool IsSingle() const { return m_ui.active.has_value(); }
  WZ_SkillTool::Skills SortedSkills(const CHero& hero) const;
  uint32_t ShowSkill(SkillPlaceRow& row, const TESKHeroSkillData& skill, const CHero& hero) const;
  void ShowFreePlace(SkillPlaceRow& row, bool canLearn) const;
  void ShowNextPlace(SkillPlaceRow& row, const CHero& hero) const;

  SkillScreenUI m_ui;
  int64_t m_hero = 0;
  int32_t m_class = eWzSKillClass_WaiGong;
  bool m_isMingGe = false; // the place that was touched last is one that fate stones open
};

} // namespace orvane
