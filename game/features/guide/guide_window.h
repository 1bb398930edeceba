// Darkens the screen but for one widget, with a text and a pointer beside it. A tap there presses the widget.
#pragma once
#include "game/ui/common/ui_effect_ctrl.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/world.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct CGuideStepCfgPair;

struct GuideUI : WidgetSet {
  WIDGETS(SceneObject, Sprite_GuideMaskBg);
  WIDGETS(ColorBox, Mist_Left, Mist_Right, Mist_Top, Mist_Bottom); // around the hole
  WIDGETS(ClipPanel, Panel_GuildCutOut);
  WIDGETS(Sprite, Sprite_GuildCutOutBg); // the hole
  WIDGETS(UIEffectCtrl, Texture_GuildEffect);
  WIDGETS(SceneObject, GuildInfo);
  WIDGETS(Label, Label_GuildDesc);
  WIDGETS(Sprite, Sprite_GuildBg);
  WIDGETS(SceneObject, Speaker); // whose words they are
};

class GuideLogic : public Window<GuideLogic, eUI_Guide, GuideUI> {
public:
  void ShowGroup(SceneObject& target, const CGuideStepCfgPair& step);
  void UpdateUI(const FrameTime& time) override;

private:
  void InitData() override;
  void ShowText(const CGuideStepCfgPair& step);
  bool IsTargetSeen() const;
  void CheckButtonPos() const; // the hole stays on its target
  float WayInside(float x) const;

  Ref<SceneObject> m_target, m_window;                 // what it points at, and where that stands
  bool m_waits = false;                                // until that can be seen again
  Vector3 m_vecPosEx;                                  // from there to the hole
  ClipPanel::DrawOrder m_order = ClipPanel::Automatic; // as the layout has them
  int m_queue = 0;
};

} // namespace orvane
