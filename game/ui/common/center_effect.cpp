// The queue of effects in the middle of the screen.
#include "game/ui/common/center_effect.h"

#include "engine/core/text.h"
#include "game/slots/hero_slots.h"
#include "game/slots/hero_view.h"
#include "platform/object_template.h"
#include "platform/ui/tween.h"
#include "platform/ui/ui_root.h"

#include <cmath>

namespace orvane {

static constexpr int32_t kLastEffect = 10; // it ends the queue

void CenterEffectData::ReadFields(const TemplateFields& fields) {
  std::string text;
  if (fields.Get("m_strResNameList", text))
    for (std::string_view name : Split(text, '|')) m_strResNameList.emplace_back(Trim(name));
  if (fields.Get("m_fEffectShowTime", text))
    for (std::string_view time : Split(text, '|')) m_fEffectShowTime.push_back(ParseNumber<float>(time).value_or(0));
  for (int i = 0; i < e_Effect_Max; i++) fields.Get("m_vecMoneyEffect" + std::to_string(i), m_vecMoneyEffect[i]);
}

void CenterEffectLogic::InitData() { pCenterEffect = m_RootObj->GetComponent<CenterEffectData>(); }

void CenterEffectLogic::ShowEffect(int32_t eType) {
  if (!pCenterEffect || !m_ui.cen_effect || eType < 0 || eType > kLastEffect) return;
  const auto& names = pCenterEffect->m_strResNameList;
  const auto index = static_cast<size_t>(eType);
  if (index >= names.size() || names[index].empty()) return;
  m_ui.cen_effect.SetActive(true);
  m_listRes.push_back(eType);
  SetVisible(true);
}

// One number a frame; a later one takes the place of the effect that runs. The window stays until the last is over.
void CenterEffectLogic::UpdateUI(const FrameTime&) {
  constexpr float kUsualTime = 3;
  if (!IsShow() || !pCenterEffect) return;
  if (m_listRes.empty()) {
    if (!m_ui.cen_effect || !m_ui.cen_effect->Live()) SetVisible(false);
    return;
  }
  const auto index = static_cast<size_t>(m_listRes.front());
  const auto& times = pCenterEffect->m_fEffectShowTime;
  const float time = index < times.size() && times[index] > 0 ? times[index] : kUsualTime;
  m_ui.cen_effect->AddCenterRes(pCenterEffect->m_strResNameList[index], time);
  if (m_listRes.front() == kLastEffect)
    m_listRes.clear();
  else
    m_listRes.pop_front();
}

void CenterEffectLogic::ShowMoneyEffect(eMoneyEffect eType) {
  if (!pCenterEffect || eType >= e_Effect_Max || !m_ui.money_effect) return;
  if (!HeroView::Get() || HeroSlots::Get().isOnInstanceMap()) return;
  const Vector2 screen = UiRoot::GetInstance().ScreenSize();
  const Vector3 corner{-std::floor(screen.x / 2), -std::floor(screen.y / 2), 0};
  SceneObject& host = m_ui.money_effect->Object();
  host.SetActive(true);
  host.SetLocalPosition(corner);
  if (auto* tween = host.GetComponent<TweenPosition>()) {
    tween->SetRun(corner, pCenterEffect->m_vecMoneyEffect[eType], tween->Duration());
    tween->OnFinished().Set([this] { TweenPosFinishedCallBack(); });
    tween->ResetToBeginning();
    tween->PlayForward();
  }
  m_ui.money_effect->Restart();
}

void CenterEffectLogic::TweenPosFinishedCallBack() {
  m_ui.money_effect->TurnOff();
  m_ui.money_effect.SetActive(false);
  if (auto* tween = m_ui.money_effect->Object().GetComponent<TweenPosition>()) tween->ResetToBeginning();
}

} // namespace orvane
