#include "platform/drawing/camera.h"

#include "platform/degrees.h"
#include "platform/object_template.h"
#include "platform/single_instance.h"

#include <algorithm>

namespace orvane {

static const float kFlatUpTo = 18; // paces from the camera; beyond that the ground falls away

namespace {
struct Cameras {
  std::vector<Camera*> all; // in the order in which they were made
  Vector2 screen{720, 1280};
};
} // namespace

Camera* Camera::Main() {
  const auto& all = SingleInstance<Cameras>().all;
  const auto found = std::ranges::find_if(all, [](const Camera* camera) { return camera->Live(); });
  return found == all.end() ? nullptr : *found;
}

void Camera::SetScreen(Vector2 pixels) { SingleInstance<Cameras>().screen = pixels; }
Vector2 Camera::Screen() { return SingleInstance<Cameras>().screen; }

void Camera::OnCreated() { SingleInstance<Cameras>().all.push_back(this); }
void Camera::OnDestroyed() { std::erase(SingleInstance<Cameras>().all, this); }

void Camera::ReadFields(const TemplateFields& fields) {
  fields.Get("near", m_near);
  fields.Get("far", m_far);
  fields.Get("fieldOfView", m_fieldOfView);
  fields.Get("background", m_background);
}

// --- The ground that falls away ---

float Camera::Bend() const {
  struct Known {
    float down, bend; // degrees that the camera looks down; units for each squared unit of distance
  };
  static constexpr Known kKnown[] = {{0, 0}, {18, 0.002f}, {27, 0.008f}, {45, 0.02f}, {90, 0.02f}};
  const float down = std::clamp(std::asin(std::clamp(-Object().Forward().y, -1.f, 1.f)) / kDegree, 0.f, 90.f);
  const Known* next = std::ranges::find_if(kKnown + 1, std::end(kKnown), [&](Known k) { return k.down >= down; });
  const Known& before = next[-1];
  return before.bend + (next->bend - before.bend) * (down - before.down) / (next->down - before.down);
}

static float Fall(Vector3 eye, Vector3 point, float bend) {
  const float beyond = std::max(0.f, std::hypot(point.x - eye.x, point.z - eye.z) - kFlatUpTo);
  return bend * beyond * beyond;
}

Vector3 Camera::Bent(Vector3 world) const { return world - Vector3{0, Fall(Object().Position(), world, Bend()), 0}; }
Vector3 Camera::Unbent(Vector3 drawn) const { return drawn + Vector3{0, Fall(Object().Position(), drawn, Bend()), 0}; }

// --- Between the world and the screen ---

Vector3 Camera::WorldToScreen(Vector3 world) const {
  const Vector3 seen = Object().Rotation().Inverse() * (Bent(world) - Object().Position());
  const Vector2 screen = Screen();
  const float pixels = screen.y / 2 / std::tan(m_fieldOfView * kDegree / 2) / std::max(std::fabs(seen.z), 1e-4f);
  return {screen.x / 2 + seen.x * pixels, screen.y / 2 + seen.y * pixels, seen.z};
}

std::vector<Vector3> Camera::WayInto(Vector2 pixels) const {
  const Vector2 screen = Screen();
  const float unit = 2 * std::tan(m_fieldOfView * kDegree / 2) / screen.y;
  const Vector3 eye = Object().Position();
  const Vector3 step =
      Object().Rotation() * Vector3{(pixels.x - screen.x / 2) * unit, (pixels.y - screen.y / 2) * unit, 1};
  std::vector<Vector3> way{eye + step * m_near};
  constexpr float kStep = 4; // short enough for the line to follow the bend
  for (float ahead = m_near + kStep; ahead < m_far + kStep; ahead += kStep)
    way.push_back(Unbent(eye + step * std::min(ahead, m_far)));
  return way;
}

std::array<Camera::Plane, 6> Camera::FrustumPlanes() const {
  const Vector3 eye = Object().Position();
  const Quaternion turn = Object().Rotation();
  const Vector2 screen = Screen();
  const float high = std::tan(m_fieldOfView * kDegree / 2), wide = high * screen.x / std::max(1.f, screen.y);
  // What falls away comes into the picture from above: the upper side opens as far as that takes it at the far end.
  const float beyond = std::max(0.f, m_far - kFlatUpTo);
  const float higher = high + Bend() * beyond * beyond / std::max(1.f, m_far);
  const auto through = [&](Vector3 point, Vector3 inside) {
    const Vector3 normal = (turn * inside).Normalized();
    return Plane{normal, -Dot(normal, point)};
  };
  const Vector3 ahead = turn * Vector3{0, 0, 1};
  return {through(eye, {1, 0, wide}),
          through(eye, {-1, 0, wide}),
          through(eye, {0, 1, high}),
          through(eye, {0, -1, higher}),
          through(eye + ahead * m_near, {0, 0, 1}),
          through(eye + ahead * m_far, {0, 0, -1})};
}

bool Camera::Touches(const std::array<Plane, 6>& planes, const Bounds& box) {
  return std::ranges::all_of(planes, [&](const Plane& plane) {
    const Vector3 n = plane.normal;
    const float reach = (std::fabs(n.x) * box.size.x + std::fabs(n.y) * box.size.y + std::fabs(n.z) * box.size.z) / 2;
    return Dot(n, box.center) + plane.distance + reach >= 0;
  });
}

} // namespace orvane
