// Pictures that lie over the ground of a generated map, a texel for each small tile.
#pragma once
#include "mapgen/grid2d.h"
#include "platform/picture.h"

#include <algorithm>
#include <array>

namespace orvane {

// Four values, 0 to 255: red, green, blue and alpha of a texel.
using Texel = std::array<uint8_t, 4>;

class MapPicture {
public:
  MapPicture() = default;
  explicit MapPicture(GridPoint size) : m_texels(size) {}
  Texel& operator[](GridPoint at) { return m_texels[at]; }
  const Texel& operator[](GridPoint at) const { return m_texels[at]; }
  GridPoint Size() const { return m_texels.Size(); }

  struct Part {
    GridPoint from, to; // the last is beyond it
  };
  Part Whole() const { return {{}, Size()}; }
  void Soften(Part part); // takes the steps out of slanting edges
  Picture ToPicture() const;

private:
  Grid2D<Texel> m_texels;
};

} // namespace orvane
