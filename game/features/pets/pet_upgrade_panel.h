// Raises a pet's level or grade: what the next one gives and what it costs.
#pragma once
#include "game/ui/widget_set.h"
#include "net/records/hero.h"
#include "platform/ui/widgets.h"

namespace orvane {

class PetUpgradePanel : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  enum Page { Closed, Level, Grade };

  PANEL(UgradeLevel_And_GradeLevel_Panel);
  WIDGETS(Button, Button_CloseMask_Upgrade);
  SLOTS(UpgradeItem, UpgradeNeedItem);
  WIDGETS(Label, Label_Upgrade_APetName, Label_NeedItemCount);
  PANEL(Upgrade_Level);
  WIDGETS(Label, Label_UpgradeLevel_NowLevel, Label_UpgradeLevel_NextLevel, Label_UpgradeLevel_MaxLevel);
  Numbered<SceneObject, 3> UpgradeLevel_BastAtt{*this, "UpgradeLevel_BastAtt"}; // each with Label_Now and Label_Next
  WIDGETS(Button, Button_UpgradeLevel_Submit);
  PANEL(Upgrade_GradeLevel);
  WIDGETS(Label, Label_UpgradeGradeLevel_Now, Label_UpgradeGradeLevel_Next, Label_UpgradeGradeLevel_MaxLevel);
  WIDGETS(Label, Label_UpgradeGradeLevel_BastAtt1_Now, Label_UpgradeGradeLevel_BastAtt1_Next);
  WIDGETS(Label, Label_UpgradeGradeLevel_BastAtt2_Now, Label_UpgradeGradeLevel_BastAtt2_Next);
  WIDGETS(Label, Label_UpgradeGradeLevel_TianFu1_Name, Label_UpgradeGradeLevel_TianFu1_Att);
  WIDGETS(Label, Label_UpgradeGradeLevel_TianFu2_Name, Label_UpgradeGradeLevel_TianFu2_Att);
  WIDGETS(Button, Button_UpgradeGradeLevel_Submit);

  void InitData();
  void Show(Page page, int64_t pet);
  void Refresh(); // the page that is open

private:
  using Pet = STesk_AttributePetData;
  void ShowLevel(const Pet& pet);
  void ShowGrade(const Pet& pet);
  void ShowTalents(const Pet& pet);
  void ShowCost(const struct PetStep& step);
  void Submit();

  Page m_page = Closed;
  int64_t m_pet = 0; // only-id
};

} // namespace orvane
