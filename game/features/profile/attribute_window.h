// A hero's attributes. The player spends free points on the four basic ones: he sees what they will bring, and then
// confirms them.
#pragma once
#include "game/ui/hold_repeat.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/heroes.h"
#include "net/records/hero.h"
#include "platform/ui/widgets.h"

namespace orvane {

class CHero;

struct WZ_Profile_AttributeUI : WidgetSet {
  WIDGETS(Button, Button_Close, Button_FightAttr_Restore, Button_SkillAttr_Restore, Button_BaseAttr_Restore);
  Numbered<Label, 8> Label_FightAttr{*this, "Label_FightAttr"};
  Numbered<Label, eProficient_Max> Label_SkillAttr{*this, "Label_SkillAttr"};
  Numbered<Label, enumBase_Max> Label_BaseAttri{*this, "Label_BaseAttri"}, Label_titleAttr{*this, "Label_titleAttr"};
  Numbered<Button, enumBase_Max> Button_AddBaseAttri{*this, "Button_AddBaseAttri"},
      Button_SubBaseAttri{*this, "Button_SubBaseAttri"};
  WIDGETS(Label, Label_LeftAttPointNum);
  WIDGETS(Button, Button_Reset, Button_Confirm, Button_Detail);
};

class WZ_Profile_AttributeLogic
    : public Window<WZ_Profile_AttributeLogic, eUI_WZ_Profile_Attribute, WZ_Profile_AttributeUI> {
public:
  void Open(int32_t) override; // for the hero of the profile
  void ShowAttribute(int64_t onlyHeroId);
  void OnDataChanged() override { Refresh(); }
  void SetVisible(bool bShow) override;
  void UpdateUI(const FrameTime& time) override;
  int32_t GetCurCanAddPoint(const CHero& hero) const; // free points that are not being spent

private:
  void InitData() override;
  const CHero* FindHero() const;
  void Clear();
  void Refresh();
  void RefFightAttr(const CHero& hero);
  void RefSkillAttr(const CHero& hero);
  void RefBaseAttr(const CHero& hero);
  void RefreshAddPointBtnShow(const CHero* hero);
  int32_t GetCurAddPoint() const;
  int32_t PointsOf(const CHero& hero, int32_t type) const; // with those that are being spent
  bool AddPointByType(int32_t type);                       // false when there is no more to do
  bool SubPointByType(int32_t type);
  void Confirm();
  void AskReset();

  int64_t CurOnlyHeroID = 0;
  std::array<int32_t, enumBase_Max> nAddAttrValue{}; // what the player spends on each, and has not confirmed
  HoldRepeat m_repeat{0.1f};
  int32_t m_spent = 0; // points of the hero, as the server told last
  float m_waiting = 0; // seconds, for the answer to what he has confirmed
};

} // namespace orvane
