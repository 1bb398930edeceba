// The face on a machine without a screen. It draws only when somebody asks for a picture, and then into memory.
#include "platform/drawing/graphics_context.h"
#include "platform/face.h"
#include "platform/painter.h"

namespace orvane {

namespace {

class HeadlessFace : public Face {
public:
  HeadlessFace(int width, int height) : m_width(width), m_height(height) {}
  ~HeadlessFace() override {
    if (m_context) m_context->MakeCurrent(); // there may be several
    m_painter.reset();
  }

  State Poll() override { return {}; }
  Vector2 Size() const override { return {static_cast<float>(m_width), static_cast<float>(m_height)}; }
  void Draw(const DrawList&) override {}

  Picture Capture(const DrawList& list, int width, int height) override {
    if (!m_context) m_context = OpenGraphicsWithoutDisplay();
    if (!m_context) return {};
    m_context->MakeCurrent();
    if (!m_painter) m_painter = std::make_unique<Painter>();
    return m_painter->Capture(list, width, height);
  }

private:
  const int m_width, m_height;
  std::unique_ptr<GraphicsContext> m_context;
  std::unique_ptr<Painter> m_painter;
};

} // namespace

std::unique_ptr<Face> OpenHeadless(int width, int height) { return std::make_unique<HeadlessFace>(width, height); }

} // namespace orvane
