// What the widget tree wants drawn in a frame, back to front, in pixels of the screen (y down). A face of the platform
// turns it into a picture; without a face it is made for tests only.
#pragma once
#include "platform/glyph.h"
#include "platform/math.h"
#include "platform/scene_object.h"

#include <string>
#include <vector>

namespace orvane {

struct DrawCommand {
  enum Kind {
    Box,      // filled, tinted
    Sprite,   // part of a texture, tinted; drawn as a box with its name when there is no such texture
    Text,     // one run of text in one style, its upper left corner at `rect`
    Scene,    // the world as the camera on `scene` sees it, without one the main camera; or what hangs below `scene`
    PushClip, // nothing outside `rect` is drawn until the matching PopClip
    PopClip,
  } kind = Box;
  Rect rect;
  Color color;
  std::string name;      // the texture; for Text what it says
  std::string label;     // for Sprite: what stands on the box when the texture is missing
  Rect source;           // part of the texture in its pixels; empty for the whole
  Vector2 border;        // for Sprite: width and height of corners that do not stretch, in the texture's pixels
  float cornerScale = 1; // pixels of the screen for one of a corner's
  float size = 0;        // height of the font in pixels
  LetterWeight weight = LetterWeight::Plain;
  bool mirrored = false;
  bool gray = false;  // for Sprite: without its colours, as what cannot be used
  bool round = false; // for Sprite: only a disc of it, as in a ring
  Color outline{0, 0, 0, 0};
  float turn = 0; // degrees about the middle
  Ref<SceneObject> scene;
  Vector2 sceneMiddle; // of `rect`, in the world of the scene's objects; `size` has the pixels for a unit there

  bool operator==(const DrawCommand&) const = default;
};

using DrawList = std::vector<DrawCommand>;

} // namespace orvane
