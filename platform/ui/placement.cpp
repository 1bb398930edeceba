// Two-dimensional places of objects.
#include "platform/ui/placement.h"

namespace orvane {

Placement Placement::Local(const SceneObject& object) {
  const Vector3 position = object.LocalPosition(), scale = object.LocalScale();
  const Quaternion rotation = object.LocalRotation();
  if (rotation == Quaternion()) return {scale.x, 0, 0, scale.y, position.x, position.y};
  const Vector3 right = rotation * Vector3{scale.x, 0, 0}, up = rotation * Vector3{0, scale.y, 0};
  return {right.x, up.x, right.y, up.y, position.x, position.y};
}

Placement Placement::World(const SceneObject& object) {
  Placement placement = Local(object);
  for (const SceneObject* at = object.Parent(); at; at = at->Parent()) placement = Local(*at) * placement;
  return placement;
}

Placement Placement::operator*(const Placement& inner) const {
  const Vector2 origin = *this * Vector2{inner.x, inner.y};
  return {xx * inner.xx + xy * inner.yx,
          xx * inner.xy + xy * inner.yy,
          yx * inner.xx + yy * inner.yx,
          yx * inner.xy + yy * inner.yy,
          origin.x,
          origin.y};
}

Placement Placement::Inverse() const {
  const float area = xx * yy - xy * yx;
  if (area == 0) return {0, 0, 0, 0, 0, 0};
  Placement inverse{yy / area, -xy / area, -yx / area, xx / area, 0, 0};
  const Vector2 origin = inverse * Vector2{x, y};
  inverse.x = -origin.x;
  inverse.y = -origin.y;
  return inverse;
}

Rect Placement::Around(Rect rect) const {
  const Vector2 middle = *this * Vector2{rect.x + rect.width / 2, rect.y + rect.height / 2};
  const float width = std::abs(xx) * rect.width + std::abs(xy) * rect.height;
  const float height = std::abs(yx) * rect.width + std::abs(yy) * rect.height;
  return {middle.x - width / 2, middle.y - height / 2, width, height};
}

} // namespace orvane
