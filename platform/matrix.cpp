/*
 * Builds and applies matrices that hold turn and size in their first three columns and the place
 * in the fourth. Of makes one from its parts, the product chains two, and points go through Turned
 * before the place is added. Nothing here changes a matrix once it is made.
 */
#include "platform/matrix.h"

namespace orvane {

Matrix Matrix::Of(Vector3 position, Quaternion rotation, Vector3 scale) {
  const Vector3 x = rotation * Vector3{scale.x, 0, 0};
  const Vector3 y = rotation * Vector3{0, scale.y, 0};
  const Vector3 z = rotation * Vector3{0, 0, scale.z};
  return {{{x.x, y.x, z.x, position.x}, {x.y, y.y, z.y, position.y}, {x.z, y.z, z.z, position.z}}};
}

Vector3 Matrix::Turned(Vector3 d) const {
  return {rows[0][0] * d.x + rows[0][1] * d.y + rows[0][2] * d.z,
          rows[1][0] * d.x + rows[1][1] * d.y + rows[1][2] * d.z,
          rows[2][0] * d.x + rows[2][1] * d.y + rows[2][2] * d.z};
}

Vector3 Matrix::operator*(Vector3 point) const { return Turned(point) + Place(); }

Matrix Matrix::operator*(const Matrix& inner) const {
  Matrix result;
  // The fourth row is not stored but counts as 0, 0, 0, 1, so the outer place enters in the last
  // column only.
  for (int row = 0; row < 3; row++)
    for (int column = 0; column < 4; column++)
      result.rows[row][column] = rows[row][0] * inner.rows[0][column] + rows[row][1] * inner.rows[1][column] +
                                 rows[row][2] * inner.rows[2][column] + (column == 3 ? rows[row][3] : 0);
  return result;
}

Bounds Matrix::Around(const Bounds& box) const {
  const auto side = [&](int row) {
    return std::fabs(rows[row][0]) * box.size.x + std::fabs(rows[row][1]) * box.size.y +
           std::fabs(rows[row][2]) * box.size.z;
  };
  // Absolute values let no side cancel another: 2 by 2, turned 45 degrees about y, becomes 2 *
  // 0.707 + 2 * 0.707 = 2.83 wide.
  return {*this * box.center, {side(0), side(1), side(2)}};
}

} // namespace orvane
