// The scenes of the world: their table, the one that is loaded, the change to another, and questions about the ground.
#pragma once
#include "engine/core/singleton.h"
#include "engine/world/a_star.h"
#include "engine/world/map_scene.h"

#include <unordered_map>

namespace orvane {

class SceneManager : public Singleton {
public:
  static SceneManager& GetInstance();
  SceneManager() : Singleton(true) {}

  void InitModule();
  void UnInitModule();
  void SingletonUpdate(const FrameTime& time) override; // a scene that was asked for starts here

  // --- All scenes ---
  void FillSceneData(const SceneData& data); // the first row of an id stays
  const SceneData* GetMapData(uint32_t id) const;
  void UnloadAllScene() { m_mapSceneData.clear(); }
  bool GetCurMapSize(int32_t& width, int32_t& height) const;
  void FillMapNode(uint32_t id, std::unique_ptr<GraphNode> node); // the graph that routes between maps are found on
  GraphNode* GetMapNode(uint32_t id) const;

  // --- The present one ---
  // Takes effect in the next update; of several the last one counts. The progress record outlives the load.
  void GoScene(uint32_t id, LoadProcessInfo& progress);
  void SetCallBackWhenSceneLoaded(CallbackWhenSceneLoaded callback); // the first one stays until it was called
  void UnSetCallBackWhenSceneLoaded();
  bool IsLoaded() const;
  MapScene* GetCurScene() const { return m_curScene.get(); }
  uint32_t GetCurSceneID() const { return static_cast<uint32_t>(m_iCurSceneID); }
  int32_t GetLastSceneID() const { return m_iLastSceneID; }
  void UnloadScene();
  void ClearSceneInfo();

  // --- Its ground ---
  static constexpr float kNodeSize = 0.5f;                // side of a cell
  static Vector2 BlockToWorldSpace(int32_t x, int32_t y); // the cell's middle
  static void WorldSpaceToBlock(float worldX, float worldZ, int32_t& x, int32_t& y);
  bool IsBlockInBlockSpace(int32_t x, int32_t y) const;
  static float GetTerrainHeight(float x, float z);                 // -1 where there is no ground
  static bool IsInValidRadius(Vector3 a, Vector3 b, float radius); // over the ground
  static Vector3 RandomPosInRange(Vector3 pos, float radius, float minRadius);

  // Builds a generated map in place of an authored scene; answers whether the scene is one. Empty without generators.
  std::function<bool(MapScene& scene)> m_generate;
  bool LoadGeneratedMap(MapScene& scene) { return m_generate && m_generate(scene); }
  bool IsAutoGenMap() const;
  bool m_bReCreateMap = false, m_bReCoverMap = false; // build it anew, or from what was saved

private:
  void GoOtherScene();
  bool LoadScene();

  std::unordered_map<uint32_t, SceneData> m_mapSceneData;
  std::unordered_map<uint32_t, std::unique_ptr<GraphNode>> m_mapGraph;
  std::unique_ptr<MapScene> m_curScene;
  CallbackWhenSceneLoaded m_CallbackWhenSceneLoaded;
  LoadProcessInfo* m_vTempLoadProcess = nullptr;
  std::optional<uint32_t> m_requested;
  int32_t m_iCurSceneID = -1, m_iLastSceneID = -1;
};

} // namespace orvane
