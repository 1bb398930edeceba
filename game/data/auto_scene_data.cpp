// The records of generated maps, and how they are stored.
#include "game/data/auto_scene_data.h"

#include "engine/core/debug_custom.h"
#include "platform/random.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <cstring>

namespace orvane {

std::shared_ptr<SceneItemPoints>& CurSceneItemPoints() {
  struct Holder {
    std::shared_ptr<SceneItemPoints> m_points = std::make_shared<SceneItemPoints>();
  };
  return SingleInstance<Holder>().m_points;
}

AutoSceneDataInfo::AutoSceneDataInfo(std::string name, int32_t type, DataBlockFactoryManager* factory)
    : DataBlock(std::move(name), type, factory) {
  UpdateVerion();
}

AutoSceneDataInfo::Maps& AutoSceneDataInfo::AllAutoSceneData() {
  struct Holder {
    Maps m_maps;
  };
  return SingleInstance<Holder>().m_maps;
}

std::shared_ptr<AutoSceneData> AutoSceneDataInfo::CreateNewSceneData(int32_t mapId) {
  return AllAutoSceneData()[mapId] = std::make_shared<AutoSceneData>();
}

std::shared_ptr<AutoSceneData> AutoSceneDataInfo::GetAndUpdateCurSceneData(int32_t mapId) {
  const std::shared_ptr<AutoSceneData>* known = AllAutoSceneData().Find(mapId);
  const std::shared_ptr<AutoSceneData> record = known ? *known : CreateNewSceneData(mapId);
  SavedMapInfo::Current() = record->m_savedMapInfo;
  CurSceneItemPoints() = record->m_DicSceneItemPoint;
  return record;
}

void AutoSceneDataInfo::RefreshSceneDataOnTime(int32_t curMapId) {
  Maps kept;
  const std::shared_ptr<AutoSceneData>* current = AllAutoSceneData().Find(curMapId);
  if (current && curMapId != -1) kept.Add(curMapId, *current);
  AllAutoSceneData() = std::move(kept);
}

bool AutoSceneDataInfo::HasPoint(int32_t pointId) const {
  return CurAutoSceneData && CurAutoSceneData->m_DicSceneItemPoint->Contains(pointId);
}

void AutoSceneDataInfo::SavedMapInfo(int32_t mapId) {
  if (!CurAutoSceneData) return;
  CurAutoSceneData->m_bHaveSaved = true;
  CurAutoSceneData->m_nMapID = mapId;
  SetServerData();
}

void AutoSceneDataInfo::SetServerData() {
  if (!CurAutoSceneData) return;
  CurAutoSceneData->m_savedMapInfo = SavedMapInfo::Current();
  CurAutoSceneData->m_DicSceneItemPoint = CurSceneItemPoints();
}

// Numbers of 4 bytes, as they lie in memory.
template <class T> static void WriteValues(StreamWrapper& stream, const std::vector<T>& values) {
  static_assert(sizeof(T) == 4);
  stream.Write({reinterpret_cast<const char*>(values.data()), values.size() * sizeof(T)});
}

template <class T> static bool ReadValues(StreamWrapper& stream, int64_t count, std::vector<T>& values) {
  static_assert(sizeof(T) == 4);
  if (count > (stream.Length() - stream.GetOffset()) / int64_t{sizeof(T)}) return false;
  const std::string_view bytes = stream.GetBytes(stream.GetOffset(), count * int64_t{sizeof(T)});
  values.resize(static_cast<size_t>(count));
  if (!bytes.empty()) std::memcpy(values.data(), bytes.data(), bytes.size());
  return true;
}

// A grid that does not have the size it names is written as none: it would hide all that follows from a reader.
template <class T> static void WriteGrid(StreamWrapper& stream, const MapGrid<T>& grid) {
  const bool whole = int64_t{grid.rows} * grid.columns == static_cast<int64_t>(grid.values.size());
  stream.WriteInt(whole ? grid.rows : 0);
  stream.WriteInt(whole ? grid.columns : 0);
  if (whole) WriteValues(stream, grid.values);
}

template <class T> static bool ReadGrid(StreamWrapper& stream, MapGrid<T>& grid) {
  const int32_t rows = stream.ReadInt(), columns = stream.ReadInt();
  if (rows <= 0 || columns <= 0) return true;
  grid.rows = rows;
  grid.columns = columns;
  return ReadValues(stream, int64_t{rows} * columns, grid.values);
}

static int32_t CountOf(const auto& list) { return static_cast<int32_t>(list.size()); }

bool AutoSceneDataInfo::WriteBlockData(StreamWrapper& stream) {
  stream.WriteInt(CountOf(AllAutoSceneData()));
  for (const auto& [mapId, record] : AllAutoSceneData()) WriteSingleMap(stream, *record);
  return true;
}

void AutoSceneDataInfo::WriteSingleMap(StreamWrapper& stream, const AutoSceneData& record) {
  stream.WriteBool(record.m_bHaveSaved);
  if (!record.m_bHaveSaved) return;
  const orvane::SavedMapInfo& map = *record.m_savedMapInfo;
  stream.WriteString(map.m_strAutoSceneCfgName);
  WriteGrid(stream, map.m_map);
  WriteGrid(stream, map.m_brushNoiseMap);
  stream.WriteInt(CountOf(map.m_iBaseBrushBlock));
  WriteValues(stream, map.m_iBaseBrushBlock);

  stream.WriteInt(CountOf(map.m_lstBorderGameObjects));
  for (const MapGameObjeInfo& object : map.m_lstBorderGameObjects) {
    stream.WriteFloat(object.m_fScale);
    stream.WriteInt(object.m_iIndex);
    stream.WriteInt(object.m_iResID);
    stream.WriteVector3(object.m_vPos);
    stream.WriteVector4(object.m_Rot);
    stream.WriteInt(object.m_GameObjType);
  }

  stream.WriteInt(CountOf(*record.m_DicSceneItemPoint));
  for (const auto& [key, point] : *record.m_DicSceneItemPoint) {
    stream.WriteInt(key);
    stream.WriteVector3(point.m_vTileCenter);
    for (int32_t value : {point.m_iTileIndex, point.m_type, point.m_state, point.m_iID, point.m_nCnt})
      stream.WriteInt(value);
  }

  stream.WriteInt(record.m_nMapID);
  stream.WriteInt(CountOf(map.Recover2DData.SavedRooms));
  for (const RoomBounds& room : map.Recover2DData.SavedRooms)
    for (int32_t value : {room.x, room.y, room.width, room.height}) stream.WriteInt(value);
  stream.WriteInt(CountOf(map.Recover2DData.RandomHallRate));
  WriteValues(stream, map.Recover2DData.RandomHallRate);
}

bool AutoSceneDataInfo::ReadBlockData(StreamWrapper& stream) {
  constexpr int64_t kEndOfFile = 11; // bytes of the mark behind this block, which is the last of its file
  m_readMaps.clear();
  m_isOfOtherClient = m_uVersion != 7;
  if (!m_isOfOtherClient) return Read7(stream);
  stream.Seek(std::max<int64_t>(stream.GetOffset(), stream.Length() - kEndOfFile));
  return true;
}

bool AutoSceneDataInfo::Read7(StreamWrapper& stream) {
  std::vector<int32_t> repeated; // told only of a sound block; a damaged one can have millions
  for (int32_t left = stream.ReadCount(1); left > 0; left--) {
    auto record = std::make_shared<AutoSceneData>();
    stream.ReadBool(record->m_bHaveSaved);
    if (record->m_bHaveSaved && !(Read5(stream, *record) && Read6(stream, *record))) return false;
    const bool isNew = m_readMaps.Add(record->m_nMapID, record); // those without a finished map have no id
    if (!isNew && record->m_bHaveSaved) repeated.push_back(record->m_nMapID);
  }
  if (stream.Failed()) return false;
  for (int32_t mapId : repeated) DebugCustom::LogError(std::to_string(mapId) + " same key");
  return true;
}

// Up to the map id.
bool AutoSceneDataInfo::Read5(StreamWrapper& stream, AutoSceneData& record) {
  orvane::SavedMapInfo& map = *record.m_savedMapInfo;
  stream.ReadString(map.m_strAutoSceneCfgName);
  if (!ReadGrid(stream, map.m_map) || !ReadGrid(stream, map.m_brushNoiseMap)) return false;
  if (const int32_t count = stream.ReadInt(); count > 0 && !ReadValues(stream, count, map.m_iBaseBrushBlock))
    return false;

  for (int32_t left = stream.ReadCount(44); left > 0; left--) {
    MapGameObjeInfo& object = map.m_lstBorderGameObjects.emplace_back();
    stream.ReadFloat(object.m_fScale);
    stream.ReadInt(object.m_iIndex);
    stream.ReadInt(object.m_iResID);
    stream.ReadVector3(object.m_vPos);
    stream.ReadVector4(object.m_Rot);
    stream.ReadInt(object.m_GameObjType);
  }

  for (int32_t left = stream.ReadCount(36); left > 0; left--) {
    const int32_t key = stream.ReadInt();
    SceneItemPoint point;
    stream.ReadVector3(point.m_vTileCenter);
    for (int32_t* value : {&point.m_iTileIndex, &point.m_type, &point.m_state, &point.m_iID, &point.m_nCnt})
      stream.ReadInt(*value);
    point.m_iRotate = Random::Range(0, 180);
    record.m_DicSceneItemPoint->Add(key, point);
  }
  stream.ReadInt(record.m_nMapID);
  return !stream.Failed();
}

// What is stored behind the map id since version 6.
bool AutoSceneDataInfo::Read6(StreamWrapper& stream, AutoSceneData& record) {
  RecoverData& dungeon = record.m_savedMapInfo->Recover2DData;
  for (int32_t left = stream.ReadCount(16); left > 0; left--) {
    RoomBounds& room = dungeon.SavedRooms.emplace_back();
    for (int32_t* value : {&room.x, &room.y, &room.width, &room.height}) stream.ReadInt(*value);
  }
  const int32_t count = stream.ReadCount(sizeof(float));
  return ReadValues(stream, count, dungeon.RandomHallRate) && !stream.Failed();
}

} // namespace orvane
