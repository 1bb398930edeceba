// Where something stands in the 3D world, as one matrix for place, turn and size together.
#pragma once
#include "platform/bounds.h"
#include "platform/math.h"

namespace orvane {

struct Matrix {
  // Three rows of four: a point stands at (row · (x, y, z, 1)).
  float rows[3][4] = {{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}};

  static Matrix Of(Vector3 position, Quaternion rotation, Vector3 scale);

  Vector3 Place() const { return {rows[0][3], rows[1][3], rows[2][3]}; }
  Vector3 operator*(Vector3 point) const;
  Matrix operator*(const Matrix& inner) const; // first `inner`, then this
  Vector3 Turned(Vector3 direction) const;     // without the place
  Bounds Around(const Bounds& box) const;      // the upright box around the placed one
};

} // namespace orvane
