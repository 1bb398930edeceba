// A menu for tools that run inside the game: buttons and lines of text in front of everything, placed in pixels from
// the screen's upper left corner.
#pragma once
#include "platform/component.h"
#include "platform/math.h"

#include <functional>
#include <string_view>

namespace orvane {

class Label;

class DebugMenu : public Component {
public:
  static DebugMenu* Create(std::string_view name, Rect pixels); // hidden at first

  // Within the menu.
  void AddButton(Rect place, std::string_view text, std::function<void()> onClick);
  Label* AddText(Vector2 place, std::string_view text, float size, Color color);

protected:
  void OnEnabled() override { SetSteps(LateStep); }
  void OnLateFrame() override; // the screen may have another size now

private:
  Vector2 m_corner;
};

} // namespace orvane
