// What a divine weapon does in battle, as three places of its window show it.
#pragma once
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct CWeaponPair;

// Widgets such as "Label_UpLevel_SkillName": their names differ by the word in their middle.
class WeaponSkillCard {
public:
  WeaponSkillCard(WidgetSet& set, const std::string& kind);
  int32_t Show(const CWeaponPair& weapon); // answers the skill's level; 0 without a skill

private:
  Bound<Label> m_name, m_level, m_desc;
  Bound<Sprite> m_icon, m_frame;
};

// The popup, which also tells what the next level brings.
class WeaponSkillInfo : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  PANEL(Panel_ShowSkillInfo);
  WeaponSkillCard Card{*this, "SkillInfo_"};
  WIDGETS(SceneObject, Panel_NextSkill);
  WIDGETS(Label, Label_SkillInfo_NextDesc, Label_SkillInfo_NextStar);
  WIDGETS(Button, Button_CloseShowSkillInfo);

  void InitData();
  void Show(int32_t weapon);
  void Close() { Panel_ShowSkillInfo.SetActive(false); }
};

} // namespace orvane
