#include "platform/ui/figure_view.h"

#include "platform/ui/ui_root.h"
#include "platform/ui/widget_place.h"

namespace orvane {

void FigureView::Draw(const WidgetPlace& place, std::vector<DrawCommand>& list) const {
  DrawCommand command = place.Command(DrawCommand::Scene, Bounds(), GetColor());
  const UiRoot& screen = UiRoot::GetInstance();
  command.scene = &Object();
  command.sceneMiddle =
      screen.ToUnits({command.rect.x + command.rect.width / 2, command.rect.y + command.rect.height / 2});
  command.size = 1 / screen.UnitsPerPixel();
  list.push_back(command);
}

} // namespace orvane
