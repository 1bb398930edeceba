/*
 * Softens a part of a map picture in place and packs its texels into the pixels of a Picture.
 */
#include "mapgen/look/map_picture.h"

namespace orvane {

// Weighs each texel with its neighbours 1, 2, 1 along x and then along y. The outermost texels of
// the picture keep their values, as they lack a neighbour. A lone 255 becomes 64, and 32 beside
// it.
void MapPicture::Soften(Part part) {
  const GridPoint from{std::max(part.from.x, 1), std::max(part.from.y, 1)};
  const GridPoint to{std::min(part.to.x, Size().x - 1), std::min(part.to.y, Size().y - 1)};
  if (from.x >= to.x || from.y >= to.y) return;
  // Row 0 stands for from.y - 1. Since all sums are taken before anything is written, no texel is
  // mixed with softened ones.
  Grid2D<std::array<int32_t, 4>> rows({to.x - from.x, to.y - from.y + 2}); // softened along x, with a margin
  for (int32_t y = 0; y < rows.Height(); y++)
    for (int32_t x = 0; x < rows.Width(); x++) {
      const GridPoint at{from.x + x, from.y + y - 1};
      const Texel &left = m_texels[at + GridPoint{-1, 0}], &middle = m_texels[at],
                  &right = m_texels[at + GridPoint{1, 0}];
      for (size_t i = 0; i < middle.size(); i++) rows[{x, y}][i] = left[i] + 2 * middle[i] + right[i];
    }
  for (int32_t y = from.y; y < to.y; y++)
    for (int32_t x = from.x; x < to.x; x++) {
      const GridPoint row{x - from.x, y - from.y};
      // The weights add up to 16, and the 8 rounds to the nearest; 255 all around stays 255.
      for (size_t i = 0; i < 4; i++)
        m_texels[{x, y}][i] = static_cast<uint8_t>(
            (rows[row][i] + 2 * rows[row + GridPoint{0, 1}][i] + rows[row + GridPoint{0, 2}][i] + 8) / 16);
    }
}

Picture MapPicture::ToPicture() const {
  Picture picture{Size().x, Size().y, {}};
  picture.pixels.reserve(m_texels.Data().size());
  for (const Texel& texel : m_texels.Data())
    picture.pixels.push_back(static_cast<uint32_t>(texel[3]) << 24 | static_cast<uint32_t>(texel[0]) << 16 |
                             static_cast<uint32_t>(texel[1]) << 8 | texel[2]);
  return picture;
}

} // namespace orvane
