// Distances, facings and area tests on the ground plane, which is x and z with y up. Angles are degrees. What is called
// fast is squared: compare it with a squared radius.
#pragma once
#include "platform/math.h"

#include <cstdint>

namespace orvane {

class SceneObject;

namespace MathEx {

constexpr float EPSINON = 1e-5f;

inline float FastDistance(Vector3 vP1, Vector3 vP2) { return (vP1 - vP2).SqrLength(); }
inline float FastDistance(Vector2 vP1, Vector2 vP2) { return (vP1 - vP2).SqrLength(); }
inline float FastDistance(float x, float y, float x1, float y1) { return FastDistance(Vector2{x, y}, Vector2{x1, y1}); }
inline float FastDistance(float x, float y, float z, float x1, float y1, float z1) {
  return FastDistance(Vector3{x, y, z}, Vector3{x1, y1, z1});
}
inline float SqrMagnitudeXZ(Vector3 a, Vector3 b) { return FastDistance(a.x, a.z, b.x, b.z); }
inline float MagnitudeXZ(Vector3 a, Vector3 b) { return std::sqrt(SqrMagnitudeXZ(a, b)); }

// How someone at (x1, z1) stands who faces (x2, z2). No rotation when both are one place.
Quaternion CalDirection(float x2, float z2, float x1, float z1);
inline Vector3 vDir; // the last direction that CalDirection found

// The height inside a terrain cell from those of its corners (0, 0), (0, 1), (1, 0) and (1, 1). Only the fractions of
// x and y count. The cell is two triangles that meet between its first and its last corner.
float GetGroundHeight(float x, float y, const float (&pHeight)[4]);

// Whether the target stands within fAngle degrees around the source's forward axis; with bBack the fan begins at that
// axis and opens to the right. How far away it is, the caller tests before.
bool InFanSector(Vector3 source, Quaternion facing, float Distance, float fAngle, Vector3 target, bool bBack);
bool InFanSector(const SceneObject& source, float Distance, float fAngle, const SceneObject* target, bool bBack);

// On the edge, or outside by a sliver, counts as inside.
bool isInTriangle(Vector3 point, Vector3 v0, Vector3 v1, Vector3 v2);
float triangleArea(float v0x, float v0y, float v1x, float v1y, float v2x, float v2y);

namespace InSide {
inline bool InCircle(float fX, float fY, float fRadius, float fTestX, float fTestY) {
  return FastDistance(fX, fY, fTestX, fTestY) <= fRadius * fRadius;
}
inline bool InRect(float fLeft, float fTop, float fRight, float fBottom, float fTextX, float fTextY) {
  return fLeft <= fTextX && fTextX <= fRight && fTop <= fTextY && fTextY <= fBottom;
}
// A quadrilateral by its corners in turn.
bool InRect(Vector3 vTestPos, Vector3 vCheck0, Vector3 vCheck1, Vector3 vCheck2, Vector3 vCheck3);
} // namespace InSide

// The rotations about the up axis by -361 to 360 whole degrees, once InitAllQuat has made them.
void InitAllQuat();
bool GetQuaternion(int32_t iAngle, Quaternion& quat);

} // namespace MathEx
} // namespace orvane
