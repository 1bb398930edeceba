// Facings and area tests on the ground plane.
#include "engine/core/math_ex.h"

#include "platform/degrees.h"
#include "platform/scene_object.h"

#include <vector>

namespace orvane::MathEx {

Quaternion CalDirection(float x2, float z2, float x1, float z1) {
  vDir = {x2 - x1, 0, z2 - z1};
  return Quaternion::LookRotation(vDir);
}

float GetGroundHeight(float x, float y, const float (&pHeight)[4]) {
  const float fx = x - std::trunc(x), fy = y - std::trunc(y);
  if (fx > fy) return pHeight[0] + fx * (pHeight[2] - pHeight[0]) + fy * (pHeight[3] - pHeight[2]);
  return pHeight[0] + fx * (pHeight[3] - pHeight[1]) + fy * (pHeight[1] - pHeight[0]);
}

// Whether the angle between both is at most `degrees`, which is 90 or less, and less than a right one. Compares squared
// cosines, so it takes no root.
static bool Within(Vector3 axis, Vector3 toTarget, float degrees) {
  const float dot = Dot(axis, toTarget);
  if (!(dot > 0) || degrees < 0) return false;
  const float lengths = axis.SqrLength() * toTarget.SqrLength();
  const float cosine = std::cos(degrees * kDegree);
  return lengths < 1e-30f || dot * dot >= cosine * cosine * lengths;
}

bool InFanSector(Vector3 source, Quaternion facing, float Distance, float fAngle, Vector3 target, bool bBack) {
  if (fAngle >= 360) return true;
  const float turn = fAngle / 2 * kDegree;
  const Vector3 middle = bBack ? Vector3{std::sin(turn), 0, std::cos(turn)} : Vector3{0, 0, 1};
  const Vector3 fan = facing * (middle * Distance), toTarget = target - source;
  // Of a wide fan, the gap behind it is tested.
  return fAngle > 180 ? !Within(-fan, toTarget, (360 - fAngle) / 2) : Within(fan, toTarget, fAngle / 2);
}

bool InFanSector(const SceneObject& source, float Distance, float fAngle, const SceneObject* target, bool bBack) {
  return target && InFanSector(source.Position(), source.Rotation(), Distance, fAngle, target->Position(), bBack);
}

float triangleArea(float v0x, float v0y, float v1x, float v1y, float v2x, float v2y) {
  return std::fabs((v0x * v1y + v1x * v2y + v2x * v0y - v0y * v1x - v1y * v2x - v2y * v0x) / 2);
}

bool isInTriangle(Vector3 point, Vector3 v0, Vector3 v1, Vector3 v2) {
  // Seen from the point, because far from the world's origin the products lose the digits that decide.
  const Vector3 a = v0 - point, b = v1 - point, c = v2 - point;
  const float ab = a.x * b.z - a.z * b.x, bc = b.x * c.z - b.z * c.x, ca = c.x * a.z - c.z * a.x;
  const float whole = std::fabs(ab + bc + ca) / 2;
  const float parts = (std::fabs(ab) + std::fabs(bc) + std::fabs(ca)) / 2;
  return std::fabs(whole - parts) <= 0.01f;
}

bool InSide::InRect(Vector3 vTestPos, Vector3 vCheck0, Vector3 vCheck1, Vector3 vCheck2, Vector3 vCheck3) {
  return isInTriangle(vTestPos, vCheck0, vCheck1, vCheck2) || isInTriangle(vTestPos, vCheck2, vCheck3, vCheck0);
}

static constexpr int32_t kFirstAngle = -361, kLastAngle = 360;
static std::vector<Quaternion> ms_AllAngleQuaternion;

void InitAllQuat() {
  if (!ms_AllAngleQuaternion.empty()) return;
  for (int32_t angle = kFirstAngle; angle <= kLastAngle; angle++)
    ms_AllAngleQuaternion.push_back(Quaternion::FromYaw(static_cast<float>(angle)));
}

bool GetQuaternion(int32_t iAngle, Quaternion& quat) {
  if (ms_AllAngleQuaternion.empty() || iAngle < kFirstAngle || iAngle > kLastAngle) return false;
  quat = ms_AllAngleQuaternion[static_cast<size_t>(iAngle - kFirstAngle)];
  return true;
}

} // namespace orvane::MathEx
