// Places where only lamps give light: caves and dungeons. Two pictures lie over their ground.
#pragma once
#include "platform/math.h"
#include "platform/picture.h"

#include <memory>
#include <string>

namespace orvane {

struct Lamplight {
  Rect area; // x and z in the world; the pictures begin at its near left corner
  // Red: the band along walls. Green: patches. Blue: the trail. Alpha: there is no floor.
  std::shared_ptr<const Picture> floor;
  // Red: what the hero has seen. Green: his own lamp. Blue: fires. Alpha: what glows by itself.
  std::shared_ptr<const Picture> lamps;

  enum Patches { Water, Moss, Ice, Slabs, PatchesCount };
  Patches patches = Water;
  bool masonry = false; // rock is built of stones
  float trail = 0.9f, daylight = 0;
  Color ground, band, patch, path, rock, rockTop;
  Color dim, unseen; // where no lamp shines, and where nobody has been

  std::string Defines() const; // for the shaders: each kind of place has its own
};

} // namespace orvane
