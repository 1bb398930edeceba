// The face on a machine without a screen. It draws only when somebody asks for a picture, and then into memory.
#include "platform/face.h"
#include "platform/painter.h"

#include <SDL.h>

namespace orvane {

namespace {

class HeadlessFace : public Face {
public:
  HeadlessFace(int width, int height) : m_width(width), m_height(height) {}
  ~HeadlessFace() override {
    m_painter.reset();
    SDL_DestroyRenderer(m_renderer);
    SDL_FreeSurface(m_surface);
  }

  State Poll() override { return {}; }
  Vector2 Size() const override { return {static_cast<float>(m_width), static_cast<float>(m_height)}; }
  void Draw(const DrawList&) override {}

  Picture Capture(const DrawList& list) override {
    if (!m_painter) {
      m_surface = SDL_CreateRGBSurfaceWithFormat(0, m_width, m_height, 32, SDL_PIXELFORMAT_ARGB8888);
      m_renderer = SDL_CreateSoftwareRenderer(m_surface);
      m_painter = std::make_unique<Painter>(m_renderer);
    }
    return m_painter->Capture(list);
  }

private:
  const int m_width, m_height;
  SDL_Surface* m_surface = nullptr;
  SDL_Renderer* m_renderer = nullptr;
  std::unique_ptr<Painter> m_painter;
};

} // namespace

std::unique_ptr<Face> OpenHeadless(int width, int height) { return std::make_unique<HeadlessFace>(width, height); }

} // namespace orvane
