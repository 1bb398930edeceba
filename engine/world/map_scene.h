// One loaded map: its configuration and all that belongs to it arrive over several frames, while the player sees how
// far it is. Then it shows what comes into view and plays its music.
#pragma once
#include "engine/formats/scene_info.h"
#include "engine/world/load_process_info.h"
#include "engine/world/scene_cfg.h"

#include <array>
#include <functional>
#include <set>

namespace orvane {

class TerrainEntity;

using CallbackWhenSceneLoaded = std::function<void()>;

class MapScene : public Referable {
public:
  MapScene() = default;
  ~MapScene() override;
  MapScene(const MapScene&) = delete;
  MapScene& operator=(const MapScene&) = delete;

  bool LoadScene(const SceneData& row, LoadProcessInfo& progress);
  bool IsLoaded() const; // it can be walked in; its map picture and ways may still come
  void Update(float dt);
  void UnloadScene();

  void SetCallBackWhenSceneLoaded(CallbackWhenSceneLoaded callback); // the first one stays
  void CheckCallBackWhenSceneLoaded();
  // Parts that a generated map does not have count as there.
  void SkipAuthoredParts();
  void CreateNecessary();

  const SceneData* GetSceneData() const { return m_sceneData; } // null once it was unloaded
  const SceneCfg* GetSceneCfg() const { return m_config.get(); }
  const CamBlendSkyBoxData* GetCamBlendSkyBoxData() const;
  const std::vector<MapPoint>& GetMapPoints() const;
  const std::string& GetBigMiniMap() const { return m_bigMiniMap; } // the picture's name; empty for none
  bool IsConfigured() const { return m_arrived[Config]; }
  void StopMapSound(bool stop, bool playNow); // what plays goes on to its end

private:
  enum Part { Config, LightMap, NavMesh, SkyBox, TerrainPart, MiniMap, PartCount };
  struct Step;
  static const Step kSteps[PartCount];

  void Start(Part part);
  void Arrive(Part part, Resource* resource);
  void OnSceneCfgLoaded(Resource* resource);
  void OnLightmapLoaded(Resource* resource);
  void OnNavMeshDataLoaded(Resource* resource);
  void OnSkyBoxLoaded(Resource* resource);
  void OnTerrainLoaded(Resource* resource);
  void onBigMiniMapLoaded(Resource* resource);
  void CreateTerrain();
  void ShowGroundLight() const; // once both the ground and its light map have come
  bool BuildStreaming() const;

  float PartProgress(Part part) const;
  void UpdateProgress();
  void UpdateWaiting(float dt);
  void UpdateMapSound(float dt);

  const SceneData* m_sceneData = nullptr;
  LoadProcessInfo* m_loadProcess = nullptr;
  CallbackWhenSceneLoaded m_CallbackWhenSceneLoaded;
  std::array<bool, PartCount> m_arrived{};
  std::array<Ref<Resource>, PartCount> m_resources;
  std::vector<Ref<Resource>> m_necessary;
  std::set<uint32_t> m_necessaryArrived; // ids
  std::shared_ptr<const SceneCfg> m_config;
  std::string m_bigMiniMap;
  uint32_t m_entTerrain = 0;
  int32_t m_navigation = 0; // the ways that it brought
  bool m_bCurRegionLoaded = true;
  float m_fLoadTime = 0;

  std::set<uint32_t> m_setPlayedSoundID; // in this round
  uint32_t m_curSoundHandler = 0xFFFFFFFF;
  float m_fTimeIntelVal = 0; // seconds of silence left
  bool stopMapSound = false;
};

} // namespace orvane
