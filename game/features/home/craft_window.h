// The alchemist's house and the smithy: choosing a recipe, a material and a count, waiting, and taking what was made.
#pragma once
#include "game/features/home/craft_rank.h"
#include "game/features/home/material_selector.h"
#include "game/features/home/recipe_selector.h"
#include "game/features/home/timed_job.h"
#include "game/ui/count_picker.h"
#include "game/ui/logic.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct CraftResultRow : Row {
  SLOTS(ItemBaseIcon);
  CraftProduct product;
};

struct CraftUI : WidgetSet {
  explicit CraftUI(const Craft& craft);

  WIDGETS(Button, Button_Close, Button_ShowSelector);
  SLOTS(ItemBaseIcon);
  WIDGETS(Label, Label_Making, Label_LeftTime);
  WIDGETS(ProgressBar, Slider_LeftTime);
  WIDGETS(SceneObject, Plate_Choose);  // invites to press the furnace
  Bound<SceneObject> Panel_TipsSelect; // these three bear the craft's word, and only the smithy has the last one
  Bound<Button> Button_Start, Button_Smelt;
  CraftRank Rank;
  PANEL(Panel_MaterialsInfo);
  SLOTS(Icon_MaterialItem1, Icon_MaterialItem2);
  RecipeSelector Recipes;
  MaterialSelector Materials;

  PANEL(Panel_MakeNum);
  WIDGETS(TextInput, Input_SelNum);
  WIDGETS(Button, Button_AddMakeNum, Button_DecMakeNum, Button_MaxMakeNum, Button_SelMakeNum, Button_CloseMakeNum);

  PANEL(Panel_Result);
  WIDGETS(Label, Label_ResultNum, Label_ResultExp);
  RowList<CraftResultRow> Grid_ResultItems;
  WIDGETS(Button, Button_ResultOk);
};

class CraftWindow : public Logic {
public:
  explicit CraftWindow(eAllUIs window);
  static CraftWindow* Find(eAllUIs window) { return dynamic_cast<CraftWindow*>(FindLogic(window)); }

  void Open(int32_t) override;
  void OnDataChanged() override;
  void UpdateUI(const FrameTime& time) override; // also while it is hidden: a job ends without an audience
  bool HasAlert(int32_t) const override;         // something waits to be taken
  void LeaveResult();                            // the server has not let him take it
  void Clear();                                  // the character has left

private:
  enum EShowType { eType_Empty, eType_Selected, eType_Producing, eType_Ending };

  void InitData() override;
  WidgetSet* Widgets() override { return &m_ui; }
  std::optional<Recipe> Selected() const { return FindRecipe(m_craft.kind, m_recipe); }

  void Refresh();
  void CheckStatus();
  void ShowPanels() const;
  void ShowSlots();
  void RefreshLeftTime(int64_t secondsLeft);
  void RequestResult();

  void Choose(int32_t recipe);
  void AskCount();
  void Start();
  int32_t ReasonAgainst(int32_t count) const;

  void ShowResultPanel();
  void Take();

  const Craft& m_craft;
  CraftUI m_ui;
  EShowType CurShowType = eType_Empty;
  int32_t m_recipe = 0;       // of the job, or the one that the player chose
  uint16_t SelMaterialID = 0; // likewise
  int32_t MaxMakeNum = 0;     // so many makes he can pay
  TimedJob m_job;
  int64_t m_shownSeconds = -1; // of the time left
  CountPicker m_count;
};

} // namespace orvane
