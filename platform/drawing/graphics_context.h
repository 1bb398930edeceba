// A place in memory where OpenGL can draw without a display.
#pragma once
#include <memory>

namespace orvane {

class GraphicsContext {
public:
  virtual ~GraphicsContext() = default;
  virtual void MakeCurrent() = 0;
};

std::unique_ptr<GraphicsContext> OpenGraphicsWithoutDisplay(); // null where no graphics can be had
bool DrawsInSoftware();                                        // the current context has no graphics card

} // namespace orvane
