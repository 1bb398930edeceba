// What a generated map can be built again from: the results of its generators. The local save keeps it.
#pragma once
#include "platform/math.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace orvane {

// Row after row. A grid without values is none.
template <class T> struct MapGrid {
  int32_t rows = 0, columns = 0;
  std::vector<T> values;

  bool operator==(const MapGrid&) const = default;
};

// An object at the border of a cave.
struct MapGameObjeInfo {
  int32_t m_iResID = -1;
  int32_t m_iIndex = -1;
  float m_fScale = 1;
  Vector3 m_vPos;
  Quaternion m_Rot;
  int32_t m_GameObjType = 0; // 0 stands at a wall, 1 on the ground

  bool operator==(const MapGameObjeInfo&) const = default;
};

struct RoomBounds {
  int32_t x = 0, y = 0, width = 0, height = 0; // in tiles

  bool operator==(const RoomBounds&) const = default;
};

// A dungeon of rooms and corridors.
struct RecoverData {
  std::vector<RoomBounds> SavedRooms;
  std::vector<float> RandomHallRate; // what was drawn for each corridor that was possible

  bool operator==(const RecoverData&) const = default;
  void Clear() { *this = RecoverData(); }
};

struct SavedMapInfo {
  std::string m_strAutoSceneCfgName; // the settings that the map was generated with
  MapGrid<int32_t> m_map;
  MapGrid<float> m_brushNoiseMap;
  std::vector<int32_t> m_iBaseBrushBlock;
  std::vector<MapGameObjeInfo> m_lstBorderGameObjects;
  RecoverData Recover2DData;

  bool operator==(const SavedMapInfo&) const = default;
  void Clear() { *this = SavedMapInfo(); }

  // That of the map being played. The save shares it, so a map that is generated again is saved as it is now.
  static std::shared_ptr<SavedMapInfo>& Current();
};

} // namespace orvane
