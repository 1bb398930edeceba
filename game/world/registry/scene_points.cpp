/*
 * Turns the server's list of map points into creatures: on ordinary maps at the places given, on
 * generated ones at walkable tiles. SetCurAutoSceneData chooses the saved record that
 * FillGenerated reads and fills, so it has to run before the list is handled. The places already
 * taken are kept in m_lstTmpScenePoint, which TakeTile extends with every tile it hands out, also
 * for NPCs that come later. Points that were given a new place are sent back to the server.
 */
#include "game/world/registry/scene_points.h"

#include "engine/world/scene_manager.h"
#include "game/tables/npc_tables.h"
#include "game/tables/world_map_tables.h"
#include "game/world/encounter.h"
#include "game/world/hero/hero_body.h"
#include "game/world/main_role_player.h"
#include "game/world/map_net.h"
#include "game/world/map_state.h"
#include "game/world/registry/biologies.h"
#include "game/world/registry/item_mgr.h"
#include "game/world/registry/monster_mgr.h"
#include "game/world/registry/npc_mgr.h"
#include "net/messages/world_replies.h"
#include "platform/collision/collisions.h"
#include "platform/random.h"

#include <algorithm>

namespace orvane {

ScenePoints& ScenePoints::GetInstance() { return SingleInstance<ScenePoints>(); }

// There must be a hero when this is called, for he is not tested here.
static AutoSceneDataInfo& SavedMaps() { return CMainRolePlayer::Get()->m_save->m_charinfo.m_autoSceneinfo; }

bool ScenePoints::PlaceHero(Vector3 place) {
  HeroBody* hero = HeroBody::Get();
  if (hero) hero->SetPos(place.x, place.z, 0);
  return hero;
}

// --- What stands there ---

// Points of the table know their place better than the server does. On generated maps the numbers mean tiles.
static NpcPlace PlaceOf(const SceneItemPoint& point) {
  NpcPlace where{.place = {point.m_vTileCenter.x, point.m_vTileCenter.z},
                 .dir = static_cast<float>(point.m_iRotate),
                 .pointIndex = point.m_iTileIndex};
  const CMapPointPair* row = CMapPointTable::GetMapPointPair(point.m_iTileIndex);
  // A tile number can equal the number of a point on some other map, so the row counts only if it
  // belongs to the current one.
  if (row && row->m_nSceneID == MapState::GetInstance().CurMapID) {
    where.place = {row->m_fX, row->m_fY};
    where.dir = static_cast<float>(row->m_nFaceDir);
  }
  return where;
}

// The uid of what is made is written back into the point, which is why it is not const. Types
// without a case make nothing.
void CreateBySceneItemPoint(SceneItemPoint& point) {
  NpcPlace where = PlaceOf(point);
  switch (point.m_type) {
  case eMatchType_Monster:
  case eMatchType_BOSS:
    if (CMonsterTable::GetMonsterPair(point.m_iID))
      point.m_uOnlyID = CreateMonster(point.m_iID, where.place, where.dir, point.m_iTileIndex);
    return;
  case eMatchType_Material: {
    const Drop drop{.itemID = static_cast<uint16_t>(point.m_iID), .count = static_cast<uint16_t>(point.m_nCnt)};
    point.m_uOnlyID = CreateItem(drop, where.place, point.m_iTileIndex);
    return;
  }
  case eMatchType_NPC:
  case eMatchType_SpecialNPC:
  case eMatchType_Adventure: {
    const CNpcPair* npc = CNpcTable::GetNpcPair(point.m_iID);
    // A direction in the NPC's own row goes before that of the point.
    if (npc && npc->m_fDir > 0) where.dir = npc->m_fDir;
    // A point that already has a uid has its NPC, and a second one is not made.
    if (!point.m_uOnlyID) point.m_uOnlyID = CreateNpc(point.m_iID, where);
    return;
  }
  case eMatchType_BornPoint:
  case eMatchType_Transport:
    where.type = static_cast<eMapPoint_MatchType>(point.m_type);
    where.leadsTo = point.m_iID;
    if (MapState::IsAutoGenMap(MapState::GetInstance().CurMapID)) where.dir = 0; // one looks through the gate
    // The comparison serves as the id: 1 for a gate, 0 for a birth point.
    point.m_uOnlyID = CreateNpc(point.m_type == eMatchType_Transport, where);
    return;
  case eMatchType_TreasureBox:
  case eMatctType_CaiJi:
  case eMatctType_WaKuang: point.m_uOnlyID = CreateCollect(point.m_iID, where.place, point.m_iTileIndex); return;
  default: return;
  }
}

// --- The server's list ---

static void ClearMap() {
  using enum CreatureRegistry::Kind;
  for (CreatureRegistry::Kind kind : {Monsters, Npcs, Collects, Pets}) CreatureRegistry::CleanUp(kind, true);
  Encounter::Get().creature = 0;
}

void ScenePoints::Fill(const Msg_S_C_AckMapElement& msg) {
  // What stood on the map before goes first, even if the new map is unknown or a fight map and
  // gets nothing from this list.
  ClearMap();
  const CWorldMapCfgPair* map = MapState::GetMapPair(msg.nMapID);
  if (!map || map->IsFightMap()) return;
  if (!MapState::IsAutoGenMap(msg.nMapID)) return FillOrdinary(msg.vecElement);
  // The count comes from the message and is held within 0 to 50: 70 becomes 50, and -1 becomes 0.
  const auto used = static_cast<size_t>(std::clamp<int32_t>(msg.nElementMaxCount, 0, 50));
  FillGenerated(Elements(msg.vecElement).first(used), *map, msg.bRecover);
}

// The gate through which the hero has come.
static bool LeadsBack(const SceneItemPoint& point) {
  return point.m_type == eMatchType_Transport && point.m_iID == MapState::GetInstance().LastFlyMapID;
}

void ScenePoints::FillOrdinary(Elements elements) {
  // An ordinary map is not saved, so the record of a generated one is dropped.
  SavedMaps().ClearMapInfo();
  for (const TESK_SceneItemPoint& element : elements) {
    SceneItemPoint point;
    point.SetServerData(element);
    CreateBySceneItemPoint(point);
    if (LeadsBack(point)) PlaceHero({PlaceOf(point).place.x, 0, PlaceOf(point).place.y});
  }
}

// --- Generated maps ---

// What stands in the very middle of a map would have no place when its list comes back from the server.
static constexpr Vector3 kNoPlace;

std::optional<WalkableTile> ScenePoints::TakeTile() {
  // The tile is noted as taken at once, so that the next call is told of it. Without a free tile
  // the list stays as it was.
  const std::optional<WalkableTile> tile = GeneratedMaps::GetInstance().RandomGetWalkableTile(m_lstTmpScenePoint);
  if (tile) m_lstTmpScenePoint.push_back(tile->reference);
  return tile;
}

std::optional<Vector3> ScenePoints::TakePlace() {
  const std::optional<WalkableTile> tile = TakeTile();
  return tile ? std::optional(tile->reference) : std::nullopt;
}

bool ScenePoints::RandomExploreMapPos() {
  // The hero only visits the tile, so it is not noted as taken.
  const auto tile = GeneratedMaps::GetInstance().RandomGetWalkableTile(m_lstTmpScenePoint);
  return tile && PlaceHero(tile->reference);
}

static void SendPoints(const SceneItemPoints& points) {
  std::vector<SceneItemPoint> list;
  for (const auto& [index, point] : points) list.push_back(point);
  // An empty list is not sent.
  if (!list.empty()) MapNet::ReqSaveMapElement(list);
}

// A point that nobody has found a place for yet.
static bool IsHomeless(const SceneItemPoint& point) { return point.m_iID > 0 && point.m_vTileCenter == kNoPlace; }

// The map was made anew since, because its record was damaged or of another version.
static bool IsInRock(const SceneItemPoint& point) {
  const MapBuilder* builder = GeneratedMaps::GetInstance().Builder();
  // Places are doubted only on a map that was built afresh; on a recovered one they still fit. A
  // point at zero is left to IsHomeless.
  return builder && point.m_vTileCenter != Vector3() && !builder->IsRecovered() &&
         !builder->IsWalkable(point.m_vTileCenter);
}

// The server may know only where he was heading, which can be behind a wall.
static void LeadHeroOutOfRock() {
  constexpr float kStep = 0.5f, kFarthest = 30, kRound = 6.28318f;
  const MapBuilder* builder = GeneratedMaps::GetInstance().Builder();
  const HeroBody* hero = HeroBody::Get();
  if (!builder || !hero) return;
  const Vector3 from = hero->GetPos();
  if (builder->IsWalkable(from)) return;
  // The search goes outwards in rings of 0.5, 1, 1.5 and so on below 30 units, in steps of a
  // sixteenth of a turn. The first walkable place is thus on the nearest ring that has one; if
  // there is none, the hero stays where he is.
  for (float away = kStep; away < kFarthest; away += kStep)
    for (float turn = 0; turn < kRound; turn += kRound / 16) {
      const Vector3 place = from + Vector3{std::cos(turn), 0, std::sin(turn)} * away;
      if (builder->IsWalkable(place)) return void(ScenePoints::PlaceHero(place));
    }
}

static void WearPaths(const SceneItemPoints& points) {
  std::vector<Vector3> places;
  for (const auto& [index, point] : points) places.push_back(point.m_vTileCenter);
  if (MapBuilder* builder = GeneratedMaps::GetInstance().Builder()) builder->WearPaths(places);
}

static bool ComesFromTower(const CWorldMapCfgPair& map) {
  const CWorldMapCfgPair* before = MapState::GetMapPair(MapState::GetInstance().LastFlyMapID);
  // True only on the step from the tower to a map outside it, not between two of its floors.
  return !map.IsTongTianTaMap() && before && before->IsTongTianTaMap();
}

void ScenePoints::FillSceneMapPointRandom_Server() {
  const CWorldMapCfgPair* map = MapState::GetMapPair(MapState::GetInstance().CurMapID);
  const auto points = map && CMainRolePlayer::Get() ? CurSceneItemPoints() : nullptr;
  if (!points) return;
  // The list starts with the middle of the map, so that no point is given that place.
  m_lstTmpScenePoint = {kNoPlace};
  for (auto& [index, point] : *points) {
    const std::optional<WalkableTile> tile = TakeTile();
    if (!tile) continue;
    point.m_vTileCenter = tile->reference;
    point.m_iRotate = Random::Range(0, 180);
    // Coming from the tower, any gate will do, and the last one in the list keeps the hero.
    // Otherwise it has to be the gate that leads to the map he left.
    if (point.m_type == eMatchType_Transport && (ComesFromTower(*map) || LeadsBack(point)))
      PlaceHero(point.m_vTileCenter);
  }
  SendPoints(*points);
}

void ScenePoints::FillGenerated(Elements elements, const CWorldMapCfgPair& map, bool isKnown) {
  AutoSceneDataInfo& saved = SavedMaps();
  SceneItemPoints& points = *CurSceneItemPoints();
  const auto& current = saved.CurAutoSceneData;
  // A record with map -1 is accepted for any map.
  const bool isSaved = current && (current->m_nMapID == map.m_nMapId || current->m_nMapID == -1);
  // Decides whether the server's places are kept. For a known map the client must still have its
  // record; for any other, the map must not be due to be made anew.
  const bool stays = isKnown ? isSaved : !MapState::GetInstance().NeedUpdateGenMap();
  points.clear();
  m_lstTmpScenePoint = {kNoPlace};
  // All places that are kept are reserved before the first new tile is drawn. In a single pass, a
  // point without a place could be given the tile of one further down the list.
  for (const TESK_SceneItemPoint& element : elements)
    if (stays && element.m_vTileCenter != Vector3()) {
      m_lstTmpScenePoint.push_back(element.m_vTileCenter);
      if (MapBuilder* builder = GeneratedMaps::GetInstance().Builder()) builder->TakePlace(element.m_vTileCenter);
    }

  // This comes before the gates are looked at, so that a gate that fits can still move the hero.
  if (!stays || map.IsTongTianTaMap()) {
    if (const std::optional<Vector3> place = TakePlace()) PlaceHero(*place);
  }
  const bool comesFromTower = ComesFromTower(map);
  bool isNew = false;
  for (const TESK_SceneItemPoint& element : elements) {
    SceneItemPoint point;
    point.SetServerData(element);
    // Even where places are kept, a point gets a new tile if it has none or if its old one now
    // lies in rock.
    if (!stays || IsHomeless(point) || IsInRock(point)) {
      const std::optional<WalkableTile> tile = TakeTile();
      if (!tile) continue; // the map is full
      point.m_vTileCenter = tile->reference;
      // If a known map has lost its record, the point takes the number of its new tile as well. In
      // the other cases it keeps its number and is only turned at random.
      if (isKnown && !stays)
        point.m_iTileIndex = tile->index;
      else
        point.m_iRotate = Random::Range(0, 180);
      isNew = true;
    }
    if (point.m_type == eMatchType_Transport && (comesFromTower || (!map.IsTongTianTaMap() && LeadsBack(point))))
      PlaceHero(point.m_vTileCenter);
    // Birth points and points without a number are not recorded, and so are neither sent nor
    // created below.
    if (point.m_type != eMatchType_BornPoint && point.m_iTileIndex > 0) points.Add(point.m_iTileIndex, point);
  }
  if (saved.CurAutoSceneData) saved.SavedMapInfo(map.m_nMapId);
  if (isNew) SendPoints(points);
  SceneManager::GetInstance().m_bReCoverMap = false;
  // Has to follow the placing above, as it starts from where the hero stands now.
  LeadHeroOutOfRock();
  m_isFilled = true;
  WearPaths(points);
  // Creatures come last, when the places are final. The loop goes by reference, so that their uids
  // end up in the recorded points.
  for (auto& [index, point] : points) CreateBySceneItemPoint(point);
}

void ScenePoints::SetCurAutoSceneData(const CWorldMapCfgPair& map, bool bReset) {
  m_isFilled = false;
  AutoSceneDataInfo& saved = SavedMaps();
  // Only exploration maps and the tower have a record; for other maps the old one is cleared.
  if (!map.IsExploreMap() && !map.IsTongTianTaMap()) return saved.Clear();
  const bool isKnown = AutoSceneDataInfo::HasSavedSceneData(map.m_nMapId);
  saved.SetCurAutoSceneData(AutoSceneDataInfo::GetAndUpdateCurSceneData(map.m_nMapId));
  // The map is recovered only if it was known, no reset is asked for and its record is saved.
  // FillGenerated takes the flag back once it has used the list.
  SceneManager::GetInstance().m_bReCoverMap = isKnown && !bReset && saved.IsSaved();
}

void ScenePoints::RemoveScenePoint(int32_t iTile) {
  // The hero is tested first because SavedMaps reads through him. On maps without a record there
  // is nothing to remove.
  if (CMainRolePlayer::Get() && SavedMaps().CurAutoSceneData) CurSceneItemPoints()->Remove(iTile);
}

} // namespace orvane
