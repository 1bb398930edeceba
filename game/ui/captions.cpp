// Labels that are found by the names of their objects.
#include "game/ui/captions.h"

#include "game/ui/ui_common.h"
#include "platform/ui/label.h"

namespace orvane {

static void WriteOn(const SceneObject* part, std::string_view text) {
  if (auto* label = part ? part->GetComponent<Label>() : nullptr) label->SetText(text);
}

void SetButtonText(const SceneObject* button, std::string_view text) {
  if (button) WriteOn(button->Child(UICommon::s_strBtnTitle), text);
}

void SetSlotName(const SceneObject* slot, std::string_view name) {
  if (slot) WriteOn(slot->Child(UICommon::s_strName), name);
}

} // namespace orvane
