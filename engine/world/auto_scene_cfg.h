// The settings of a generated map: what its generator is told, its light, and how it is painted.
#pragma once
#include "engine/world/scene_cfg.h"

#include <functional>

namespace orvane {

struct BoundInfo {
  int32_t iResID = -1;
  Bounds Bound;
  float Size = 0;             // along x
  Bounds Block;               // what of it stops people
  float BlockedReach() const; // how near to its middle nobody comes
};

// How large the models are that stand at borders. Each is measured once, when it is first loaded.
struct ResBounds {
  static bool GetResBounds(int32_t resource, BoundInfo& bound); // leaves it alone when nobody has measured
  static void SetResBounds(const SceneObject& model, int32_t resource);
  static Bounds CalcBoundWithChild(const SceneObject& model); // with the middle of the world
};

// Models of which any can stand for another.
struct BorderRes {
  std::vector<int32_t> ResIDs;
  std::vector<BoundInfo> ResBoundInfos; // of those that are measured
  float MaxSize = 0;
  int32_t MaxBorderResIndx = 0; // the one of that size
};

struct AutoSceneCfgInfo {
  int32_t m_iWidth = 50;
  int32_t m_iBorderWidth = 4;
  float m_fSquareWidth = 4;
  float m_fRandomFillPercent = 47; // kept with the others; the generator has its own
  int32_t WalkableGridExpandWidth = 2;
  std::vector<int32_t> m_lstResIDs; // what stands along walls; -1 leaves a gap
  std::vector<int32_t> GroundResIDs;
  std::vector<BorderRes> BorderGroupResIDs;
  std::vector<float> m_lstHeightCmp; // where the layers of the ground begin
  bool Is2DDungeon = false;          // rooms and corridors instead of caves
  int32_t DungeonMapCfgIndex = 0;
  int32_t MapSizeX = 10, MapSizeY = 10; // of a dungeon, in rooms
  int32_t RoomCount = 10;
  float HallwaysRate = 0.125f;

  void SortBorderRes(); // when all are measured
};

// How the ground and the rock of a map are painted. Their colours come from its layer textures, those of the darkness
// from its render settings: the ambient light where no lamp shines, the fog where nobody has been.
struct MapStyle {
  int32_t patches = 0; // 0 water, 1 moss and leaves, 2 ice, 3 slabs
  float trail = 0.9f;  // how clearly it is seen
  float daylight = 0;  // 0 under the earth
  float rockHeight = 3.2f, rockRise = 0.8f, rockRoughness = 0.9f;
};

struct AutoGenMapInfo {
  std::string name;
  RenderSettingData m_RenderInfo;
  struct LightInfo {
    DirectionLightData lightData;
    ShadowData shadowData;
    bool SaveLight(const Light& light); // false for one without a direction
  };
  std::vector<LightInfo> m_lightData; // the first one counts
  int32_t m_iLayerTextureResID = -1;
  AutoSceneCfgInfo m_autoSceneCfgInfo;
  MapStyle m_style;

  void ApplyLight() const;
  void ApplyRenderring() const { m_RenderInfo.Apply(); }

  // The resources above by their names, since their ids differ from one version of the content to the next.
  struct Names {
    std::string layers;
    std::vector<std::string> border, ground;
    std::vector<std::vector<std::string>> groups;
  } m_names;
  void FindResources(const std::function<int32_t(const std::string& name)>& idOf); // -1 for none
};

} // namespace orvane
