// The picture that a window shows, kept from frame to frame so that only what has changed is painted:
// without a graphics card each pixel costs the processor something.
#pragma once
#include "platform/draw_list.h"
#include "platform/drawing/gl.h"

#include <chrono>
#include <vector>

namespace orvane {

class Painter;

// What two lists show differently, in whole pixels. Figures and the world move all the time.
std::vector<Rect> ChangedParts(const DrawList& before, const DrawList& now, Rect screen);

class KeptPage {
public:
  explicit KeptPage(bool inSoftware) : m_inSoftware(inSoftware) {}
  void Close() { m_framebuffer = {}, m_texture = {}; }                        // while there is a context
  bool Update(Painter& painter, const DrawList& list, int width, int height); // says whether anything has changed
  void Show() const;                                                          // on the whole window
  GLuint Framebuffer() const { return m_framebuffer; }

private:
  bool OnlyStirs(const DrawList& list, const std::vector<Rect>& parts, Rect screen) const;

  GlTexture m_texture;
  GlFramebuffer m_framebuffer;
  const bool m_inSoftware; // what stands still in the world is not painted in each picture, either
  int m_width = 0, m_height = 0;
  DrawList m_list; // what can be seen on it
  size_t m_textures = 0;
  std::chrono::steady_clock::time_point m_nextStir; // not before this for something small that moves all the time
};

} // namespace orvane
