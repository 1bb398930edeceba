// Makes caves: the map generator's cells become floor, rock, and walls that stop the hero.
#pragma once
#include "engine/world/generated_maps.h"
#include "mapgen/caves/map_generator.h"
#include "mapgen/look/cave_rock.h"
#include "mapgen/painted_ground.h"

#include <future>

namespace orvane {

// Template fields: fill (percent), noise (offsets and scale of the patches).
class CaveBuilder : public MapBuilder {
public:
  bool Create(const AutoGenMapInfo* info, const std::vector<std::string>& layers, const SavedMapInfo* saved) override;
  bool IsRecovered() const override { return m_recovered; }
  void Save(SavedMapInfo& into) const override;
  void Show(bool shown) override;
  void MoveHeroTo(Vector3 place) override;
  float SquareSize() const override { return m_cfg.m_fSquareWidth; }
  std::optional<WalkableTile> RandomGetWalkableTile() override;
  bool IsWalkable(Vector3 place) const override;
  void TakePlace(Vector3 place) override { m_ground.tiles.Take(place, 0); }
  std::vector<BorderObject> LayOutBorder(AutoSceneCfgInfo& settings) override;
  Rect Area() const override;
  std::vector<Vector3> BorderPoints() const override;
  Picture DrawMap(int side) const override;

  MapGenerator m_generator;
  const PaintedGround& Ground() const { return m_ground; }
  const AutoSceneCfgInfo& Settings() const { return m_cfg; } // of the present map
  // They lead around all that stands there.
  bool HasWays() const { return m_navigation && !m_waysOutdated && !m_madeWays.valid(); }

protected:
  void ReadFields(const TemplateFields& fields) override;
  void OnCreated() override { SetSteps(FrameStep); }
  void OnFrame() override;
  void OnDestroyed() override { HideWays(); }

private:
  void BuildWays();
  std::vector<Triangle> Obstacles() const;
  void HideWays();
  void BuildObjects(const MapStyle& style);

  AutoSceneCfgInfo m_cfg;
  PaintedGround m_ground;
  PaintedGround::Paint m_paint;
  std::optional<CaveRock> m_rock;
  std::vector<MapGameObjeInfo> m_savedBorder; // that came with a saved map
  Ref<SceneObject> m_objects;                 // all that belongs to the present map
  // The navigation mesh as a file. It takes longer than a frame, so another thread makes it.
  Unshared<std::future<std::string>> m_madeWays;
  std::string m_ways;
  int32_t m_navigation = 0;
  bool m_waysOutdated = false; // something stands on them
  bool m_shown = false;
  bool m_recovered = false;
};

} // namespace orvane
