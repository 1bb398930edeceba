// Heroes who can be won, in icon slots. Those of a high quality shine.
#pragma once
#include <string>

namespace orvane {

class SceneObject;
struct CHeroPair;

void ShowHireling(SceneObject* slot, const CHeroPair& hero);
void SetShine(const SceneObject* slot, const std::string& effect); // none for an empty name

} // namespace orvane
