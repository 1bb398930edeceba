// Maps that are made when they are entered. The scene layer picks their settings and light, loads the pictures of their
// ground, lets a generator build them, and plants what stands at their borders as the player comes near.
#pragma once
#include "engine/core/singleton.h"
#include "engine/scenes/saved_map_info.h"
#include "engine/world/auto_scene_cfg.h"
#include "engine/world/map_scene.h"
#include "platform/picture.h"

#include <deque>
#include <optional>

namespace orvane {

class Entity;

struct BorderObject : MapGameObjeInfo {
  Ref<SceneObject> parent;
  bool m_bPlanted = false;
};

struct WalkableTile {
  Vector3 reference, center;
  int32_t index = -1;
};

// Builds maps. One for caves sits on the object "ProducalMapGenerator", one for dungeons on "MapGenerator2D".
class MapBuilder : public Component {
public:
  // A new map, or the saved one again when it is sound. Without settings it takes its own. False when there can be
  // none.
  virtual bool Create(const AutoGenMapInfo* info, const std::vector<std::string>& layers,
                      const SavedMapInfo* saved) = 0;
  virtual bool IsRecovered() const = 0; // it is the saved one
  virtual void Save(SavedMapInfo& into) const = 0;
  virtual void Show(bool shown) = 0;
  virtual void MoveHeroTo(Vector3 /*place*/) {} // what he sees from there is uncovered
  virtual float SquareSize() const = 0;
  virtual std::optional<WalkableTile> RandomGetWalkableTile() = 0;
  virtual bool IsWalkable(Vector3 place) const = 0;                 // neither in rock nor in what stands there
  virtual void TakePlace(Vector3 /*place*/) {}                      // somebody stands there: nothing else comes
  virtual void WearPaths(const std::vector<Vector3>& /*places*/) {} // people have walked there from the trail

  // For the big map.
  virtual Rect Area() const { return {}; }                         // x and z in the world
  virtual std::vector<Vector3> BorderPoints() const { return {}; } // along its walls
  virtual Picture DrawMap(int /*side*/) const { return {}; }       // as far as the hero has seen it

  // Once all that may stand at the border is measured, it says what stands where.
  virtual std::vector<BorderObject> LayOutBorder(AutoSceneCfgInfo& settings) = 0;
};

class GeneratedMaps : public Singleton {
public:
  GeneratedMaps() : Singleton(true) {}
  static GeneratedMaps& GetInstance();
  void Install(); // with the scene manager
  void SingletonUpdate(const FrameTime& time) override;
  std::function<std::optional<Vector3>()> m_heroPlace = [] { return std::nullopt; }; // while he explores a map
  std::function<void()> m_recordChanged = [] {}; // of the present map, after it was made

  std::deque<AutoGenMapInfo> m_AutoGenMapInfo; // all settings, by their names
  AutoGenMapInfo* GetAutoGenMapInfo(std::string_view name);
  void ForgetSettings() { m_AutoGenMapInfo.clear(), m_current = nullptr; }

  void UpdateAutoMapBorderGameObjects(Vector3 pos, bool all); // to where the player is
  void DestroyBorderGameObjects();
  std::optional<WalkableTile> RandomGetWalkableTile(const std::vector<Vector3>& avoid); // not where others are
  MapBuilder* Builder() const; // of the present map; null on an ordinary one
  bool IsAllBorderResLoaded() const { return m_laidOut; }
  bool IsPlantedAround(Vector3 pos) const; // also where there is nothing to plant
  // Draws the present map, as far as the hero has seen it, for those who show the texture of this name.
  static constexpr char kMapPicture[] = "generated_map";
  void DrawMap();
  static void SaveAutoMapInfo(const std::string& name); // the present map, for the local save

  // Where a model stands for its record. Beside a wall the rock lies ahead of it.
  static void Place(SceneObject& model, const BorderObject& border, float squareSize);
  static Vector3 ToRock(const MapGameObjeInfo& border);

private:
  bool Load(MapScene& scene);
  void Build(MapScene& scene, const AutoGenMapInfo& info, const std::vector<std::string>& layers);
  void MeasureBorder();
  void OnProbeLoaded(Entity& probe, int32_t resource);
  void OnAllMeasured();
  void Plant(BorderObject& border);

  AutoGenMapInfo* m_current = nullptr;
  Ref<Resource> m_layers; // pictures of its ground
  std::vector<BorderObject> m_border;
  std::vector<uint32_t> m_planted, m_probes; // entities
  size_t m_toMeasure = 0;
  bool m_laidOut = false, m_drawn = false;
  bool m_explored = false; // the hero has come
};

} // namespace orvane
