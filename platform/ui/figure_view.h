// Shows 3D figures in a window: whatever hangs below its object with a renderer, in units of the window, as large as it
// stands there. The widget's rectangle is the picture's frame; what reaches out of it is cut off.
#pragma once
#include "platform/ui/widget.h"

namespace orvane {

class FigureView : public Widget {
public:
  void Draw(const WidgetPlace& place, std::vector<DrawCommand>& list) const override;
};

} // namespace orvane
