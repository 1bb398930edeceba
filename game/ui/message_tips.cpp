// The queue of toasts.
#include "game/ui/message_tips.h"

#include "game/core/game_main.h"
#include "game/slots/battle_slots.h"
#include "game/ui/ui_common.h"
#include "platform/ui/widgets.h"

namespace orvane {

void MessageTipsLogic::Toast(std::string_view strText) {
  if (auto* tips = GetInstance())
    tips->ShowTips(strText, BattleSlots::Get().isFight() ? eType_Delay_Fight : eType_Normal);
}

void MessageTipsLogic::ShowTips(std::string_view strText, ETipsListType eType) {
  if (m_lstTipsInfo.empty()) m_fCurShowHoldTime = m_fHoldShowTime; // the first one does not wait
  AddTips(strText, eType);
  if (!IsShow()) SetVisible(true);
}

bool MessageTipsLogic::AddTips(std::string_view strText, ETipsListType eType) {
  if (eType == eType_Normal) m_lstTipsInfo.emplace_back(strText);
  if (eType == eType_Delay_Fight) m_lstTipsInfoDelay_Fight.emplace_back(strText);
  return true;
}

// A toast whose animation was cut off would stand still when the window opens again.
void MessageTipsLogic::SetVisible(bool bVisable) {
  Logic::SetVisible(bVisable);
  while (!bVisable && !m_lstItem.empty()) EndOldest();
}

void MessageTipsLogic::EndOldest() {
  if (SceneObject* oldest = m_lstItem.front().Get()) oldest->Destroy();
  m_lstItem.pop_front();
}

void MessageTipsLogic::UpdateUI(const FrameTime& time) {
  m_fCurShowHoldTime += time.fDTime;
  if (!m_lstTipsInfo.empty() && m_fCurShowHoldTime >= m_fHoldShowTime * m_fShowSpeed) {
    const std::string text = std::move(m_lstTipsInfo.front());
    m_lstTipsInfo.pop_front();
    m_fCurShowHoldTime = 0;
    StarShowTips(text);
  }
  if (m_lstTipsInfoDelay_Fight.empty() || BattleSlots::Get().isFight()) return;
  for (std::string& text : m_lstTipsInfoDelay_Fight) m_lstTipsInfo.push_back(std::move(text));
  m_lstTipsInfoDelay_Fight.clear();
}

void MessageTipsLogic::StarShowTips(const std::string& strText) {
  constexpr size_t kMostToasts = 6;
  if (strText.empty() || GameMain::GetInstance().GetGameState() == eGameState::eLoading) return;
  if (!IsShow()) SetVisible(true); // another state of the game closed it while texts were waiting
  while (m_lstItem.size() >= kMostToasts) EndOldest();
  const ToastRow* row = m_ui.Panel_MessageTips.Append();
  SceneObject* toast = row ? &row->Object() : nullptr;
  auto* label = toast ? toast->GetComponentBelow<Label>() : nullptr;
  if (toast && !label) toast->Destroy();
  if (!label) return;
  label->SetText(strText);
  UICommon::PlayAnimation(toast);
  m_lstItem.push_back(toast);
}

} // namespace orvane
