// Where a picture of the world differs from the one before it, and what has rested for a while, so that a machine
// without a graphics card need not paint all of it anew.
#pragma once
#include "platform/drawing/scene_picture.h"

#include <memory>
#include <unordered_map>
#include <vector>

namespace orvane {

class ChangedAreas {
public:
  struct Area { // pixels, from the lower left corner
    int left = 0, bottom = 0, right = 0, top = 0;
    int64_t Size() const { return right > left && top > bottom ? int64_t{right - left} * (top - bottom) : 0; }
  };
  // Few of them, which hold all pieces that have moved, come or gone. One for the whole picture when the eye has moved.
  std::vector<Area> Find(const ScenePicture& next, int width, int height);
  bool IsIn(const Area& area, const ScenePicture::Piece& piece) const; // of the picture that was given last
  bool IsStill(const ScenePicture::Piece& piece) const;                // for some pictures, and the eye and light, too
  size_t StillLook() const { return m_stillLook; } // of all that is still, another when that changes; 0 for nothing

private:
  struct Shown {
    size_t look = 0;
    Area place;
    int rested = 0; // pictures since it changed
  };
  struct Known {
    std::weak_ptr<const Mesh> mesh;
    std::vector<Bounds> boxes;
  };
  Area PlaceOf(const ScenePicture& picture, const ScenePicture::Piece& piece, int width, int height);
  const std::vector<Bounds>& Boxes(const std::shared_ptr<const Mesh>& mesh);

  std::unordered_map<const Mesh*, Known> m_boxes; // around what each bone moves, or around all of what does not bend
  std::unordered_map<uint32_t, Shown> m_shown;    // by the object's number
  size_t m_view = 0, m_stillLook = 0;
  std::shared_ptr<const Lamplight> m_lamplight; // held, so that no later one has its address
};

} // namespace orvane
