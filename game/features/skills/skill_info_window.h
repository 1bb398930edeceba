// One skill that a hero has learned: what it does, what it gives him, and the stages that it grows through. From here
// it is raised, refined, forgotten, and set to work.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/window_ids/skills.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct LearnedSkill;

struct WZ_Profile_SkillInfoUI : WidgetSet {
  SLOTS(ItemSkill);
  WIDGETS(Label, Label_SkillLevel, Label_SkillPinJie, Label_SkillDesc, Label_Desc_BaseDesc, Label_SkillUpgradeTitle,
          Label_HaveBeenUsing);
  Numbered<Label, 3> Label_Art{*this, "Label_Art"};
  WIDGETS(Label, Label_Desc_NextLevel1Title, Label_Desc_NextLevel2Title, Label_Desc_NextLevel3Title,
          Label_Desc_NextLevel4Title, Label_Desc_NextLevel5Title);
  WIDGETS(Label, Label_Desc_NextLevel1Desc, Label_Desc_NextLevel2Desc, Label_Desc_NextLevel3Desc,
          Label_Desc_NextLevel4Desc, Label_Desc_NextLevel5Desc);
  WIDGETS(Button, Button_CloseMake, Button_SkillUpgrade, Button_MijiQiangHua, Button_Delete,
          Button_Delete_SingleVersion, Button_UseSkill_SingleVersion);
};

class WZ_Profile_SkillInfoLogic
    : public Window<WZ_Profile_SkillInfoLogic, eUI_WZ_Profile_SkillInfo, WZ_Profile_SkillInfoUI> {
public:
  void ShowSkillInfo(int64_t heroOnlyId, uint16_t manual);
  void SetVisible(bool bShow) override;
  void OnDataChanged() override { Refresh(); }
  void EnableEffect(bool enable) const; // off while a window lies above it

private:
  void InitData() override;
  void Refresh();
  void ShowStages(const LearnedSkill& skill);
  void Upgrade();
  void Refine();
  void Forget(bool isSingle);
  void SetToWork();
  std::string BonusText(int32_t entry) const; // what cultivation adds to an attribute

  int64_t m_hero = 0;
  uint16_t m_manual = 0;
};

// A hero makes one breakthrough at a time. The player is told which one he has to wait for.
bool CanBreakThrough(const LearnedSkill& skill);

} // namespace orvane
