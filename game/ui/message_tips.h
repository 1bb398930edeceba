// Toasts: short texts that float up one after the other, never more than six at once.
//
//   MessageTipsLogic::Toast(UICommon::GetString(eEnumType_GetItemInfo, name));
#pragma once
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/everywhere.h"
#include "platform/ui/label.h"

#include <deque>

namespace orvane {

struct ToastRow : Row {
  WIDGETS(Label, Label_Text); // a drawn layout may call it otherwise
};

struct MessageTipsUI : WidgetSet {
  ROWS(ToastRow, Panel_MessageTips, Animation);
};

class MessageTipsLogic : public Window<MessageTipsLogic, eUI_MessageTips, MessageTipsUI> {
public:
  enum ETipsListType { eType_Normal = 0, eType_Delay_Fight = 1, eType_Max = 2 };

  // For the usual case: during a battle the text waits until that is over. Before there are windows it is lost.
  static void Toast(std::string_view strText);

  void ShowTips(std::string_view strText, ETipsListType eType = eType_Normal);
  bool AddTips(std::string_view strText, ETipsListType eType); // without opening the window
  void SetVisible(bool bVisable) override;
  void UpdateUI(const FrameTime& time) override;

private:
  void StarShowTips(const std::string& strText);
  void EndOldest();

  static constexpr float m_fHoldShowTime = 1, m_fShowSpeed = 0.4f; // their product is the time between two toasts
  float m_fCurShowHoldTime = 0;                                    // since the last one
  std::deque<std::string> m_lstTipsInfo, m_lstTipsInfoDelay_Fight;
  std::deque<Ref<SceneObject>> m_lstItem; // the toasts that exist, oldest first
};

} // namespace orvane
