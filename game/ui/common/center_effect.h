// Effects in the middle of the screen, one after the other, and one that flies to the place of a currency.
#pragma once
#include "game/ui/common/ui_effect_ctrl.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/hud.h"

#include <deque>
#include <vector>

namespace orvane {

enum eMoneyEffect { e_Effect_Money, e_Effect_Silver, e_Effect_Power, e_Effect_Energy, e_Effect_Max };

// Stands on the window's root. Layout fields: m_strResNameList "name|name", m_fEffectShowTime "2|1.5" in seconds,
// m_vecMoneyEffect0 to m_vecMoneyEffect3.
class CenterEffectData : public Component {
public:
  std::vector<std::string> m_strResNameList; // by the number of the effect
  std::vector<float> m_fEffectShowTime;
  Vector3 m_vecMoneyEffect[e_Effect_Max]; // where each currency stands

protected:
  void ReadFields(const TemplateFields& fields) override;
};

struct CenterEffectUI : WidgetSet {
  WIDGETS(UIEffectCtrl, cen_effect, money_effect);
};

class CenterEffectLogic : public Window<CenterEffectLogic, eUI_CenterEffect, CenterEffectUI> {
public:
  void ShowEffect(int32_t eType); // 0 to 10; 10 drops those that wait
  void ShowMoneyEffect(eMoneyEffect eType);
  void UpdateUI(const FrameTime& time) override;

private:
  void InitData() override;
  void TweenPosFinishedCallBack();

  Ref<CenterEffectData> pCenterEffect;
  std::deque<int32_t> m_listRes; // numbers that wait
};

} // namespace orvane
