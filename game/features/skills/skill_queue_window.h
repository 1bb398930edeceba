// The order in which a hero uses his skills. The player drags them past each other.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/skills.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct Item_SkillQueueCtrl : Row {
  SLOTS(ItemSkill);
  WIDGETS(SceneObject, Post); // what it stands on; it stays when the skill is lifted
  uint16_t SkillID = 0;
};

struct WZ_Profile_SkillQueueUI : WidgetSet {
  WIDGETS(Button, Button_Confirm, Button_CloseMake, Button_Helps, HelpBox);
  WIDGETS(Label, Label_Help);
  ROWS(Item_SkillQueueCtrl, Grid_SkillList, Item_SkillQueue);
};

class WZ_Profile_SkillQueueLogic
    : public Window<WZ_Profile_SkillQueueLogic, eUI_WZ_Profile_SkillQueue, WZ_Profile_SkillQueueUI> {
public:
  void ShowHeroSkill(int64_t heroOnlyId);
  void SetVisible(bool bShow) override;
  void UpdateUI(const FrameTime& time) override;

private:
  void InitData() override;
  void Fill();
  void MoveLiftedTo(uint16_t skill); // the place of that one
  // The copy that follows the finger; null while nothing is dragged.
  const Item_SkillQueueCtrl* Lifted() const;

  int64_t m_hero = 0;
  std::vector<uint16_t> m_skills; // as they stand now
  uint16_t m_lifted = 0;          // leaves a gap in the list
};

} // namespace orvane
