// Maps that are made when they are entered. The scene layer picks their settings and light, loads the pictures of their
// ground, lets a generator build them, and plants what stands at their borders as the player comes near.
#pragma once
#include "engine/scenes/saved_map_info.h"
#include "engine/world/map_scene.h"

#include <optional>

namespace orvane {

class Entity;

// What a generator is told.
struct AutoSceneCfgInfo {
  int32_t m_iWidth = 0, m_iBorderWidth = 0, WalkableGridExpandWidth = 0; // in tiles
  float m_fSquareWidth = 1;                                              // side of a tile
  std::vector<float> m_lstHeightCmp;                                     // where the layers of the ground meet
  // Resources of what stands at the borders and on the ground.
  std::vector<int32_t> m_lstResIDs, GroundResIDs;
  std::vector<std::vector<int32_t>> BorderGroupResIDs;
  bool Is2DDungeon = false; // rooms and corridors instead of caves
  int32_t DungeonMapCfgIndex = 0, MapSize = 0, RoomCount = 0;
  float HallwaysRate = 0;
};

struct AutoGenMapInfo {
  std::string name;
  RenderSettingData m_RenderInfo;
  struct LightInfo {
    DirectionLightData lightData;
    ShadowData shadowData;
  };
  std::vector<LightInfo> m_lightData; // the first one counts
  int32_t m_iLayerTextureResID = -1;
  AutoSceneCfgInfo m_autoSceneCfgInfo;

  void ApplyLight() const;
  void ApplyRenderring() const { m_RenderInfo.Apply(); }
};

struct BorderObject : MapGameObjeInfo {
  Ref<SceneObject> parent;
  bool m_bPlanted = false;
};

struct WalkableTile {
  Vector3 reference, center;
  int32_t index = -1;
};

// Builds maps. One for caves sits on the object "ProducalMapGenerator", one for dungeons on "MapGenerator2D".
class MapGenerator : public Component {
public:
  // A new map, or the saved one again. Without settings it takes its own. The layers are names of textures.
  virtual void Create(const AutoSceneCfgInfo* settings, const std::vector<std::string>& layers,
                      const SavedMapInfo* saved) = 0;
  virtual void Save(SavedMapInfo& into) const = 0;
  virtual void Show(bool shown) = 0;
  virtual float SquareSize() const = 0;
  virtual std::optional<WalkableTile> RandomGetWalkableTile() = 0;

  // Once all that may stand at the border is measured, it says what stands where.
  virtual bool KnowsBounds(int32_t resource) const = 0;
  virtual void SetResBounds(const SceneObject& model, int32_t resource) = 0;
  virtual std::vector<BorderObject> LayOutBorder(const AutoSceneCfgInfo& settings) = 0;
};

class GeneratedMaps {
public:
  static GeneratedMaps& GetInstance();
  void Install(); // with the scene manager

  std::vector<AutoGenMapInfo> m_AutoGenMapInfo; // all settings, by their names

  void UpdateAutoMapBorderGameObjects(Vector3 pos, bool all); // once a frame, where the player is
  void DestroyBorderGameObjects();
  std::optional<WalkableTile> RandomGetWalkableTile(const std::vector<Vector3>& avoid); // not where others are
  static void SaveAutoMapInfo(const std::string& name); // the present map, for the local save

private:
  bool Load(MapScene& scene);
  void Build(MapScene& scene, const AutoGenMapInfo& info, const std::vector<std::string>& layers);
  void MeasureBorder();
  void OnProbeLoaded(Entity& probe, int32_t resource);
  void OnAllMeasured();
  void Plant(BorderObject& border);

  const AutoGenMapInfo* m_current = nullptr;
  Ref<Resource> m_layers; // pictures of its ground
  std::vector<BorderObject> m_border;
  std::vector<uint32_t> m_planted, m_probes; // entities
  size_t m_toMeasure = 0;
};

} // namespace orvane
