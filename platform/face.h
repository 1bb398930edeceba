// Where the client meets the person in front of it: a window, or nothing at all on a machine without a screen. Both can
// make a picture of what a frame draws.
#pragma once
#include "platform/draw_list.h"
#include "platform/picture.h"

#include <memory>

namespace orvane {

class Face {
public:
  virtual ~Face() = default;

  struct State {
    bool quitAsked = false;
    bool focused = true;
    bool paused = false; // nobody can see the client
  };
  virtual State Poll() = 0;         // hands what was pressed since the last call to the input
  virtual Vector2 Size() const = 0; // in pixels
  virtual void Draw(const DrawList& list) = 0;
  virtual Picture Capture(const DrawList& list, int width, int height) = 0;
  Picture Capture(const DrawList& list) {
    return Capture(list, static_cast<int>(Size().x), static_cast<int>(Size().y));
  }
};

// Null without a display. Where there is one that nothing can be drawn on, `fault` says so.
std::unique_ptr<Face> OpenWindow(int width, int height, const std::string& title, std::string& fault);
std::unique_ptr<Face> OpenHeadless(int width, int height);

} // namespace orvane
