#include "platform/drawing/clear_view.h"

#include "platform/clock.h"
#include "platform/collision/ray.h"
#include "platform/drawing/camera.h"
#include "platform/drawing/mesh.h"
#include "platform/drawing/scene_picture.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <unordered_map>

namespace orvane {

namespace {
struct Thinned : std::unordered_map<uint32_t, float> {}; // how far each thing has come, 0 to 1
} // namespace

// From the camera to this place, along the bend of the world.
static std::vector<Vector3> WayTo(const Camera& camera, Vector3 place) {
  constexpr float kBefore = 0.5f; // what he touches does not hide him
  const Vector3 seen = camera.WorldToScreen(place);
  std::vector<Vector3> way = camera.WayInto({seen.x, seen.y});
  float length = (place - way.front()).Length() - kBefore;
  for (size_t i = 1; i < way.size(); i++) {
    const Vector3 step = way[i] - way[i - 1];
    if (step.Length() < length) {
      length -= step.Length();
      continue;
    }
    way[i] = way[i - 1] + step.Normalized() * std::max(0.f, length);
    way.resize(i + 1);
  }
  return way;
}

static bool Crosses(Vector3 from, Vector3 step, Vector3 a, Vector3 b, Vector3 c) {
  const Vector3 ab = b - a, ac = c - a, across = Cross(step, ac);
  const float turn = Dot(ab, across);
  if (std::fabs(turn) < 1e-6f) return false;
  const Vector3 toFrom = from - a, other = Cross(toFrom, ab);
  const float u = Dot(toFrom, across) / turn, v = Dot(step, other) / turn, along = Dot(ac, other) / turn;
  return u >= 0 && v >= 0 && u + v <= 1 && along >= 0 && along <= 1;
}

static bool IsHiding(Surface surface) {
  return surface != Surface::Ground && surface != Surface::Water && surface != Surface::Card &&
         surface != Surface::Mist && surface != Surface::CaveRock && surface != Surface::CaveFloor;
}

static bool Hides(const ScenePicture::Piece& piece, const std::vector<Vector3>& way) {
  const Mesh& mesh = *piece.mesh;
  const Bounds around = piece.place.Around(mesh.bounds);
  const Extent box{around.Min(), around.Max()};
  for (size_t i = 1; i < way.size(); i++) {
    const Vector3 from = way[i - 1], step = way[i] - from;
    float enter = 0, leave = 0;
    int axis = 0;
    if (!Ray(from, step).Cross(box, 1, enter, leave, axis)) continue;
    const auto corner = [&](size_t at) { return piece.place * mesh.vertices[mesh.indices[at]].position; };
    for (size_t at = 0; at + 2 < mesh.indices.size(); at += 3)
      if (IsHiding(mesh.vertices[mesh.indices[at]].surface) &&
          Crosses(from, step, corner(at), corner(at + 1), corner(at + 2)))
        return true;
  }
  return false;
}

void ClearView(const Camera& camera, ScenePicture& picture) {
  constexpr float kTime = 0.25f, kThin = 0.72f; // seconds, and how much of it goes
  const auto hero = std::ranges::find_if(
      picture.pieces, [](const ScenePicture::Piece& piece) { return piece.throughWalls && piece.firstBone >= 0; });
  if (hero == picture.pieces.end()) return;
  const Vector3 feet = hero->place.Place();
  const std::vector<Vector3> ways[] = {WayTo(camera, feet + Vector3{0, 0.9f, 0}),
                                       WayTo(camera, feet + Vector3{0, 1.6f, 0})};
  const float step = Clock::GetInstance().Delta() / kTime;
  Thinned& thinned = SingleInstance<Thinned>();
  for (ScenePicture::Piece& piece : picture.pieces) {
    if (piece.firstBone >= 0 || piece.seenThrough > 0) continue;
    const bool hides = std::ranges::any_of(ways, [&](const auto& way) { return Hides(piece, way); });
    const auto known = thinned.find(piece.object);
    if (!hides && known == thinned.end()) continue;
    float& share = known == thinned.end() ? thinned[piece.object] : known->second;
    share = std::clamp(share + (hides ? step : -step), 0.f, 1.f);
    piece.seenThrough = kThin * share;
    if (!hides && share == 0) thinned.erase(piece.object);
  }
}

} // namespace orvane
