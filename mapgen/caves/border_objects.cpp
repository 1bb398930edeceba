#include "mapgen/caves/border_objects.h"

#include "platform/random.h"

#include <algorithm>
#include <cmath>

namespace orvane {

template <class T> static const T& PickOne(const std::vector<T>& all) { // of at least one
  return all[static_cast<size_t>(Random::Range(0, static_cast<int32_t>(all.size())))];
}

std::vector<MapGameObjeInfo> BorderObjects::UpdateBoaderGameObjects(std::vector<WallLine> lines, TileMeshData& tiles) {
  SelectLines(lines);
  for (const WallLine& line : lines) AddSimpleBorderLine(line);
  AddGroundObjects(tiles);
  return std::move(m_lstBorderGameObjects);
}

// --- A few places with a group of their own ---

std::vector<BorderObjects::Candidates> BorderObjects::FindCandidates(std::vector<WallLine>& lines) const {
  std::vector<Candidates> found;
  for (WallLine& line : lines)
    for (size_t i = 0; i < m_cfg.BorderGroupResIDs.size(); i++) {
      const auto group = static_cast<int32_t>(i);
      if (line.Length() < m_cfg.BorderGroupResIDs[i].MaxSize) continue;
      auto known = std::ranges::find(found, group, &Candidates::group);
      if (known == found.end()) known = found.insert(found.end(), {group, {}});
      known->lines.push_back(&line);
    }
  return found;
}

void BorderObjects::SelectLines(std::vector<WallLine>& lines) const {
  constexpr int kTries = 10;
  const std::vector<Candidates> candidates = FindCandidates(lines);
  if (candidates.empty()) return;
  const int32_t count = Random::Range(1, 4);
  for (int32_t placed = 0; placed < count; placed++) { // each group once before any comes again
    const auto next = static_cast<size_t>(placed);
    const Candidates& group = next < candidates.size() ? candidates[next] : PickOne(candidates);
    for (int i = 0; i < kTries; i++) {
      WallLine* line = PickOne(group.lines);
      if (line->SelectedRes >= 0) continue;
      line->SelectedRes = group.group;
      break;
    }
  }
}

// --- Placing ---

static Vector3 Along(const WallLine& line) { return (line.vEnd - line.vStart).Normalized(); }

void BorderObjects::AddSimpleBorderLine(const WallLine& line) {
  if (line.SelectedRes >= 0 && line.Length() > 2 * m_half) {
    const BorderRes& group = m_cfg.BorderGroupResIDs[static_cast<size_t>(line.SelectedRes)];
    if (static_cast<int32_t>(group.ResBoundInfos.size()) > group.MaxBorderResIndx) return AddGroup(line, group);
  }
  if (m_cfg.m_lstResIDs.empty()) return;
  const Quaternion rotation = Quaternion::LookRotation(line.vStart - line.vEnd);
  for (int32_t i = 0; i <= static_cast<int32_t>(line.Length() / m_half); i++)
    AddBorderObject(line.vStart + Along(line) * (m_half * static_cast<float>(i)), rotation, PickOne(m_cfg.m_lstResIDs),
                    BorderObjType_Wall);
}

void BorderObjects::AddGroup(const WallLine& line, const BorderRes& group) {
  const Quaternion rotation = Quaternion::LookRotation(line.vStart - line.vEnd);
  const Vector3 middle = (line.vStart + line.vEnd) * 0.5f;
  std::vector<BoundInfo> others = group.ResBoundInfos;
  const auto largest = others.begin() + group.MaxBorderResIndx;
  AddBorderObject(middle, rotation, largest->iResID, BorderObjType_Wall);
  if (others.size() > 1) others.erase(largest);
  const int32_t count = static_cast<int32_t>((line.Length() - 2 * m_half) / m_half) / 2 + 1;
  for (const bool behind : {false, true})
    for (int32_t i = 0; i < count; i++) {
      const float along = m_half * (static_cast<float>(i) + (behind ? 1.5f : 0.5f));
      AddBorderObject((behind ? middle : line.vStart) + Along(line) * along, rotation, PickOne(others).iResID,
                      BorderObjType_Wall);
    }
}

// Where nothing stands near, and one can walk around it; null once the floor is full. Where it is narrow everywhere,
// what stops nobody can stand anywhere.
const TileMeshData::TileInfo* BorderObjects::FindRoom(TileMeshData& tiles, int32_t resource) const {
  constexpr int kTries = 30;
  constexpr float kApart = 3.2f, kFromItsLike = 9, kWalkersWidth = 0.8f;
  BoundInfo bound;
  const float blocked = ResBounds::GetResBounds(resource, bound) ? bound.BlockedReach() : 0;
  const auto around = static_cast<int32_t>(std::ceil((blocked + kWalkersWidth) / (2 * m_half)));
  const TileMeshData::TileInfo* any = nullptr;
  bool isNarrow = true;
  for (int i = 0; i < kTries; i++) {
    any = tiles.RandomGetWalkableTile(false);
    if (!any || !tiles.HasRoom(*any, around)) continue;
    isNarrow = false;
    const auto near = [resource, place = tiles.Center(*any)](const MapGameObjeInfo& other) {
      const float apart = other.m_iResID == resource ? kFromItsLike : kApart;
      return other.m_GameObjType == BorderObjType_Ground && (other.m_vPos - place).Length() < apart;
    };
    if (std::ranges::none_of(m_lstBorderGameObjects, near)) return any;
  }
  return isNarrow && blocked <= 0 ? any : nullptr;
}

void BorderObjects::AddGroundObjects(TileMeshData& tiles) {
  constexpr int32_t kFewest = 20;
  const auto whole = static_cast<int32_t>(tiles.AllBigTileWalkable().size());
  if (whole < kFewest || m_cfg.GroundResIDs.empty()) return;
  for (int32_t left = Random::Range(1, whole / 10); left > 0; left--) {
    const int32_t resource = PickOne(m_cfg.GroundResIDs);
    if (const TileMeshData::TileInfo* tile = FindRoom(tiles, resource))
      AddBorderObject(tiles.Center(*tile), {0, 0, 0, 0}, resource, BorderObjType_Ground);
  }
}

// The camera looks to +z. Between it and the floor only low things can stand.
static bool HidesFloor(Quaternion rotation, int32_t resource) {
  constexpr float kHigh = 1.3f, kTowardsCamera = -0.3f;
  const Vector3 toRock = rotation * Vector3{1, 0, 0};
  BoundInfo bound;
  return toRock.z < kTowardsCamera && ResBounds::GetResBounds(resource, bound) && bound.Bound.Max().y > kHigh;
}

void BorderObjects::AddBorderObject(Vector3 position, Quaternion rotation, int32_t resource, BorderObjType kind) {
  if (resource <= 0) return; // a gap
  if (kind == BorderObjType_Wall && HidesFloor(rotation, resource)) return;
  MapGameObjeInfo& object = m_lstBorderGameObjects.emplace_back();
  object.m_iIndex = static_cast<int32_t>(m_lstBorderGameObjects.size()) - 1;
  object.m_iResID = resource;
  object.m_vPos = position;
  object.m_Rot = rotation;
  object.m_GameObjType = kind;
}

} // namespace orvane
