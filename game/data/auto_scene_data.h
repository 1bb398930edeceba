// The generated maps that the player has been on, with the state of every point on them. A map that is entered again
// is built from its record. They are the block "autoscene" of the local save.
#pragma once
#include "engine/core/ordered_map.h"
#include "engine/formats/datablock/data_block.h"
#include "engine/scenes/saved_map_info.h"
#include "net/records/map_elements.h"

namespace orvane {

// A place of a generated map where something stands: a monster, a chest, a way to another map. m_type is an
// eMapPoint_MatchType, and m_iID belongs to the monster or the NPC, or to the map that a way leads to.
struct SceneItemPoint : TESK_SceneItemPoint {
  uint64_t m_uOnlyID = 0; // the creature that stands there now

  // Both take all but the creature.
  void SetServerData(const TESK_SceneItemPoint& info) {
    constexpr float kFarthest = 1e5f;
    TESK_SceneItemPoint::operator=(info);
    for (const float part : {info.m_vTileCenter.x, info.m_vTileCenter.y, info.m_vTileCenter.z})
      if (!(std::fabs(part) < kFarthest)) m_vTileCenter = {}; // no place at all
  }
  void SetLocalData(const SceneItemPoint& other) { SetServerData(other); }
};
using SceneItemPoints = OrderedMap<int32_t, SceneItemPoint>; // by tile index

// The points of the generated map being played. The map's record shares them, so that every change is saved.
std::shared_ptr<SceneItemPoints>& CurSceneItemPoints();

struct AutoSceneData {
  bool m_bHaveSaved = false; // the map has been generated
  std::shared_ptr<SavedMapInfo> m_savedMapInfo = std::make_shared<SavedMapInfo>();
  std::shared_ptr<SceneItemPoints> m_DicSceneItemPoint = std::make_shared<SceneItemPoints>();
  int32_t m_nMapID = -1;
};

class AutoSceneDataInfo : public DataBlock {
public:
  using Maps = OrderedMap<int32_t, std::shared_ptr<AutoSceneData>>; // by map id

  AutoSceneDataInfo(std::string name, int32_t type, DataBlockFactoryManager* factory);

  // Reading leaves the maps of the process alone, since a file can turn out to be damaged behind this block. Whoever
  // read all of it calls UseReadMaps.
  bool ReadBlockData(StreamWrapper& stream) override;
  bool WriteBlockData(StreamWrapper& stream) override;
  void UseReadMaps() {
    if (!m_isOfOtherClient) AllAutoSceneData() = std::move(m_readMaps);
  }
  bool IsOfOtherClient() const { return m_isOfOtherClient; } // an older or a newer one, whose maps cannot be read
  const Maps& GetReadMaps() const { return m_readMaps; }
  void UpdateVerion() { m_uVersion = 7; }

  static Maps& AllAutoSceneData(); // one for the whole process, whoever plays
  static std::shared_ptr<AutoSceneData> CreateNewSceneData(int32_t mapId);
  static std::shared_ptr<AutoSceneData> GetAndUpdateCurSceneData(int32_t mapId); // the map's record becomes current
  static bool HasSavedSceneData(int32_t mapId) { return AllAutoSceneData().Contains(mapId); }
  void RemoveSceneData(int32_t mapId) { AllAutoSceneData().Remove(mapId); }
  void RefreshSceneDataOnTime(int32_t curMapId); // drops all other maps; -1 drops all

  std::shared_ptr<AutoSceneData> CurAutoSceneData = std::make_shared<AutoSceneData>(); // null on an ordinary map
  void SetCurAutoSceneData(std::shared_ptr<AutoSceneData> record) { CurAutoSceneData = std::move(record); }
  void Clear() { CurAutoSceneData = nullptr; }
  void ClearMapInfo() { Clear(); }
  bool IsSaved() const { return CurAutoSceneData && CurAutoSceneData->m_bHaveSaved; }
  bool HasPoint(int32_t pointId) const;
  void SavedMapInfo(int32_t mapId); // the current map has been generated
  void SetServerData();

private:
  static void WriteSingleMap(StreamWrapper& stream, const AutoSceneData& record);
  bool Read7(StreamWrapper& stream); // the numbers are sections of the file, not its versions
  static bool Read6(StreamWrapper& stream, AutoSceneData& record);
  static bool Read5(StreamWrapper& stream, AutoSceneData& record);

  Maps m_readMaps;
  bool m_isOfOtherClient = false;
};

} // namespace orvane
