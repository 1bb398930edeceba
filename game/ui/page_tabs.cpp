// How the toggle or button of a page looks.
#include "game/ui/page_tabs.h"

#include "game/ui/ui_common.h"
#include "platform/ui/button.h"
#include "platform/ui/label.h"

namespace orvane {

// Toggle, mark and title are each optional, so a plain button passes through the same steps.
// PageTabs::Show calls this for every tab, which switches the others off as well.
void ShowTab(SceneObject* object, bool on) {
  if (!object) return;
  if (auto* toggle = object->GetComponent<Toggle>()) toggle->SetValue(on);
  if (SceneObject* mark = object->Child("Sprite_Sel")) mark->SetActive(on);
  const SceneObject* title = object->Child(UICommon::s_strBtnTitle);
  if (auto* label = title ? title->GetComponent<Label>() : nullptr) label->SetBold(on);
  UICommon::SetButtonColor(object, on, eType_ToggleBtn);
}

} // namespace orvane
