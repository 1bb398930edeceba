// Explains a window to the player.
#include "game/ui/common/help_tips.h"

#include "game/ui/ui_common.h"

namespace orvane {

void HelpTipsLogic::InitData() {
  m_ui.Button_CloseHelpBox.OnClick([this] { ShowOrHide(false); });
}

void HelpTipsLogic::ShowOrHide(bool bShow, int32_t emStringClientEnumType) {
  if (bShow) m_ui.Label_HelpInfoDesc->SetText(UICommon::GetString(emStringClientEnumType));
  SetVisible(bShow);
}

void ShowHelpOnClick(SceneObject* button, int32_t text) {
  if (!button) return;
  OnWidgetClick(button, [text] {
    if (auto* help = HelpTipsLogic::GetInstance()) help->ShowOrHide(true, text);
  });
}

} // namespace orvane
