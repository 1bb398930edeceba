#include "platform/drawing/changed_areas.h"

#include "platform/degrees.h"
#include "platform/drawing/gpu_pieces.h"
#include "platform/drawing/joined_parts.h"
#include "platform/drawing/scene_look.h"
#include "platform/texture.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <optional>
#include <string_view>
#include <utility>

namespace orvane {

using Area = ChangedAreas::Area;

template <class T> static void Mix(size_t& hash, const T* values, size_t count) { // of types without gaps
  const std::string_view bytes(reinterpret_cast<const char*>(values), count * sizeof(T));
  hash = hash * 31 + std::hash<std::string_view>()(bytes);
}

static size_t LookOf(const ScenePicture& picture, const ScenePicture::Piece& piece) {
  const Mesh* mesh = piece.mesh.get();
  const Color colors[] = {piece.pigment, piece.touch.color};
  const float parts[] = {piece.touch.dried, piece.seenThrough, piece.marked ? 1.f : 0.f,
                         piece.throughWalls ? 1.f : 0.f};
  size_t hash = 0;
  Mix(hash, &mesh, 1);
  Mix(hash, &piece.place, 1);
  Mix(hash, colors, std::size(colors));
  Mix(hash, parts, std::size(parts));
  if (piece.firstBone >= 0) Mix(hash, &picture.poses[static_cast<size_t>(piece.firstBone)], mesh->bones.size());
  return hash;
}

static size_t ViewOf(const ScenePicture& picture, int width, int height) {
  const int size[] = {width, height};
  const Lamplight* lamplight = picture.lamplight.get();
  const SceneLook& look = SceneLook::GetInstance();
  const size_t textures = TextureChanges();
  size_t hash = picture.night;
  Mix(hash, &picture.eye, 1);
  Mix(hash, &picture.toSun, 1);
  Mix(hash, size, std::size(size));
  Mix(hash, &lamplight, 1);
  Mix(hash, look.groundLight.data(), look.groundLight.size());
  Mix(hash, &look.groundArea, 1);
  Mix(hash, &textures, 1);
  return hash;
}

// --- Places on the picture ---

static int64_t SizeOf(const Area& area) { return area.Size(); }

static Area Union(const Area& a, const Area& b) {
  if (a.Size() == 0) return b;
  if (b.Size() == 0) return a;
  return {std::min(a.left, b.left), std::min(a.bottom, b.bottom), std::max(a.right, b.right), std::max(a.top, b.top)};
}

namespace {

// Where points stand on the picture, as the shaders place them: see Project in scene_shaders.cpp.
class Outline {
public:
  Outline(const Eye& eye, int width, int height)
      : m_eye(eye), m_width(width), m_height(height), m_high(std::tan(eye.fieldOfView * kDegree / 2)),
        m_wide(m_high * static_cast<float>(width) / static_cast<float>(height)) {}

  // The world bends away, and a large floor bends more at its corners than before the eye: all of it lies between its
  // corners lowered as much as its nearest and as its farthest point.
  void Add(const Matrix& place, const Bounds& box) {
    std::array<Vector3, 8> corners;
    Vector2 low{1e9f, 1e9f}, most{-1e9f, -1e9f};
    float farthest = 0;
    for (size_t corner = 0; corner < corners.size(); corner++) {
      const auto side = [&](int axis, float size) { return corner >> axis & 1 ? size / 2 : -size / 2; };
      const Vector3 away =
          place * (box.center + Vector3{side(0, box.size.x), side(1, box.size.y), side(2, box.size.z)}) -
          m_eye.position;
      corners[corner] = away;
      low = {std::min(low.x, away.x), std::min(low.y, away.z)};
      most = {std::max(most.x, away.x), std::max(most.y, away.z)};
      farthest = std::max(farthest, std::hypot(away.x, away.z));
    }
    const float nearest = std::hypot(std::clamp(0.f, low.x, most.x), std::clamp(0.f, low.y, most.y));
    for (const float bend : {BendAt(nearest), BendAt(farthest)})
      for (const Vector3 corner : corners) Add(corner - Vector3{0, bend, 0});
  }

  Area Pixels() const {
    constexpr int kBrush = 6; // outlines and smoothed edges reach beyond a shape
    if (m_isNear) return {0, 0, m_width, m_height};
    const auto pixel = [](float part, int pixels, int more) {
      const float at = (std::clamp(part, -2.f, 2.f) + 1) / 2 * static_cast<float>(pixels);
      return std::clamp(static_cast<int>(at) + more, 0, pixels);
    };
    return {pixel(m_low.x, m_width, -kBrush), pixel(m_low.y, m_height, -kBrush), pixel(m_most.x, m_width, kBrush),
            pixel(m_most.y, m_height, kBrush)};
  }

private:
  float BendAt(float distance) const {
    constexpr float kFlatUpTo = 18;
    const float beyond = std::max(distance - kFlatUpTo, 0.f);
    return m_eye.bend * beyond * beyond;
  }

  void Add(Vector3 away) {
    const float deep = Dot(away, m_eye.axes.ahead);
    if (deep < m_eye.near) return void(m_isNear = true);
    const Vector2 at{Dot(away, m_eye.axes.right) / (deep * m_wide), Dot(away, m_eye.axes.up) / (deep * m_high)};
    m_low = {std::min(m_low.x, at.x), std::min(m_low.y, at.y)};
    m_most = {std::max(m_most.x, at.x), std::max(m_most.y, at.y)};
  }

  const Eye& m_eye;
  const int m_width, m_height;
  const float m_high, m_wide;
  Vector2 m_low{2, 2}, m_most{-2, -2};
  bool m_isNear = false; // some of it is beside or behind the eye
};

} // namespace

const std::vector<Bounds>& ChangedAreas::Boxes(const std::shared_ptr<const Mesh>& mesh) {
  Known& known = m_boxes[mesh.get()];
  if (!known.mesh.expired()) return known.boxes;
  std::vector<std::optional<Bounds>> boxes(std::max<size_t>(mesh->bones.size(), 1));
  for (const MeshVertex& vertex : mesh->vertices) {
    const bool turns = vertex.surface == Surface::Card || vertex.surface == Surface::Mist; // towards the viewer
    const float reach = turns ? 2 * vertex.normal.Length() : 0;
    const Bounds corner{vertex.position, {reach, reach, reach}};
    for (size_t i = 0; i < vertex.bones.size(); i++)
      if (vertex.weights[i] > 0 && vertex.bones[i] < boxes.size()) {
        std::optional<Bounds>& box = boxes[vertex.bones[i]];
        box = box ? Union(*box, corner) : corner;
      }
  }
  known = {mesh, {}};
  for (const std::optional<Bounds>& box : boxes) known.boxes.push_back(box.value_or(Bounds()));
  return known.boxes;
}

Area ChangedAreas::PlaceOf(const ScenePicture& picture, const ScenePicture::Piece& piece, int width, int height) {
  Outline outline(picture.eye, width, height);
  const std::vector<Bounds>& boxes = Boxes(piece.mesh);
  const bool bends = piece.firstBone >= 0;
  for (size_t i = 0; i < boxes.size(); i++)
    if (boxes[i].size != Vector3())
      outline.Add(bends ? picture.poses[static_cast<size_t>(piece.firstBone) + i] : piece.place, boxes[i]);
  if (piece.shadow) outline.Add(piece.place * ShadowPlace(*piece.mesh), {{}, {1, 0, 1}});
  return outline.Pixels();
}

// --- What has changed ---

bool ChangedAreas::IsIn(const Area& area, const ScenePicture::Piece& piece) const {
  const auto shown = m_shown.find(piece.object);
  if (shown == m_shown.end()) return true;
  const Area& place = shown->second.place;
  return place.left < area.right && place.right > area.left && place.bottom < area.top && place.top > area.bottom;
}

bool ChangedAreas::IsStill(const ScenePicture::Piece& piece) const {
  constexpr int kRested = 10; // so that what only pauses does not count
  const auto shown = m_shown.find(piece.object);
  return shown != m_shown.end() && shown->second.rested >= kRested;
}

std::vector<Area> ChangedAreas::Find(const ScenePicture& next, int width, int height) {
  const Area whole{0, 0, width, height};
  const size_t view = ViewOf(next, width, height);
  const bool viewStays = std::exchange(m_view, view) == view;
  m_lamplight = next.lamplight;
  std::unordered_map<uint32_t, Shown> shown;
  for (const ScenePicture::Piece& piece : next.pieces) {
    Shown& object = shown[piece.object];
    object.look = object.look * 31 + LookOf(next, piece);
    object.place = Union(object.place, PlaceOf(next, piece, width, height));
  }
  std::vector<Area> areas;
  const auto add = [&](const Area& area) {
    if (area.Size() > 0) areas.push_back(area);
  };
  for (auto& [object, now] : shown) {
    const auto before = m_shown.find(object);
    if (before != m_shown.end() && before->second.look == now.look)
      now.rested = viewStays ? before->second.rested + 1 : 0;
    else
      add(before == m_shown.end() ? now.place : Union(now.place, before->second.place));
  }
  for (const auto& [object, before] : m_shown)
    if (!shown.contains(object)) add(before.place);
  m_shown = std::move(shown);
  std::erase_if(m_boxes, [](const auto& entry) { return entry.second.mesh.expired(); });
  m_stillLook = 0;
  for (const ScenePicture::Piece& piece : next.pieces)
    if (IsStill(piece)) Mix(m_stillLook, &m_shown[piece.object].look, 1);
  if (m_stillLook) Mix(m_stillLook, &m_view, 1);
  return viewStays ? JoinedParts(std::move(areas), whole) : std::vector{whole};
}

} // namespace orvane
