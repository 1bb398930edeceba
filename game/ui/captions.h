// What is written on a button, and the name beside an icon.
#pragma once
#include <string_view>

namespace orvane {

class SceneObject;

void SetButtonText(const SceneObject* button, std::string_view text);
void SetSlotName(const SceneObject* slot, std::string_view name); // in place of its own

} // namespace orvane
