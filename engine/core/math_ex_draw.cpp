// Outlines of skill ranges, for development views.
#include "engine/core/math_ex_draw.h"

#include "engine/core/math_ex.h"
#include "engine/core/math_ex_numbers.h"
#include "platform/scene_object.h"

namespace orvane::MathEx {

// The end of a line of that length along the rotation, its yaw turned by some degrees.
static Vector3 EndOfRay(Vector3 vOrig, Quaternion qOrig, float distance, float turn) {
  Vector3 angles = qOrig.Euler();
  angles.y += turn;
  return vOrig + Quaternion::FromEuler(angles) * Vector3{0, 0, distance};
}

void DrawAreaEx(Vector3 vOrig, Quaternion qOrig, float distance, float fAngle, Color defaultColor) {
  if (!DrawLine) return;
  DrawLine(vOrig, vOrig + qOrig * Vector3{0, 0, distance}, defaultColor);
  const int32_t steps = RoundToInt(Clamp(fAngle, 0.0f, 360.0f) * 5); // one each tenth of a degree
  for (int32_t i = 0; i < steps; i++)
    for (float side : {-0.1f, 0.1f})
      DrawLine(vOrig, EndOfRay(vOrig, qOrig, distance, static_cast<float>(i) * side), defaultColor);
}

void DrawArea(Vector3 vOrig, Quaternion qOrig, float distance, float fAngle) {
  if (!DrawLine) return;
  const Vector3 left = EndOfRay(vOrig, qOrig, distance, -fAngle), right = EndOfRay(vOrig, qOrig, distance, fAngle);
  DrawLine(vOrig, vOrig + qOrig * Vector3{0, 0, distance}, kRed);
  DrawLine(vOrig, left, kRed);
  DrawLine(vOrig, right, kRed);
  DrawLine(left, right, kRed);
}

void DrawRect(Vector3 vOrig, Quaternion qOrig, float fHalfWidth, float fHalfHeight, float fdistance) {
  if (!DrawLine) return;
  float w = fHalfWidth, h = fHalfHeight;
  if (std::sqrt(w * w + h * h) <= EPSINON) w = h = 0;
  const Vector3 centre = vOrig + qOrig * Vector3{0, 0, fdistance};
  const auto corner = [&](float x, float z) { return centre + qOrig * Vector3{x, 0, z}; };
  const Vector3 corners[] = {corner(-w, h), corner(w, h), corner(w, -h), corner(-w, -h)};
  for (int i = 0; i < 4; i++) DrawLine(corners[i], corners[(i + 1) % 4], kRed);
  // Filled with lines across, a hundredth apart; a range as long as a whole map needs no more of them.
  const int32_t lines = Min(RoundToInt(2 * h * 100), 20000);
  for (int32_t i = 0; i < lines; i++) {
    const float z = static_cast<float>(i) * 0.01f - h;
    DrawLine(corner(-w, z), corner(w, z), kRed);
  }
}

void DrawAreaEx(const SceneObject& transform, float distance, float fAngle) {
  DrawAreaEx(transform.Position(), transform.Rotation(), distance, fAngle, kRed);
}

void DrawArea(const SceneObject& transform, float distance, float fAngle) {
  DrawArea(transform.Position(), transform.Rotation(), distance, fAngle);
}

void DrawRect(const SceneObject& transform, float fHalfWidth, float fHalfHeight, float fdistance) {
  DrawRect(transform.Position(), transform.Rotation(), fHalfWidth, fHalfHeight, fdistance);
}

} // namespace orvane::MathEx
