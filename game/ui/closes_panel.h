// A panel over its window that a button of its own closes.
//
//   ClosesPanel(m_ui.Button_CloseLog, m_ui.FightLog);
#pragma once
#include "game/ui/widget_set.h"
#include "platform/ui/button.h"

namespace orvane {

// Hidden from now on, until something shows it. Both are widgets of one window.
inline void ClosesPanel(const Bound<Button>& button, const Bound<SceneObject>& panel) {
  panel.SetActive(false);
  button.OnClick([&panel] { panel.SetActive(false); });
}

} // namespace orvane
