// Makes caves: the map generator's cells become floor, rock, and walls that stop the hero.
#pragma once
#include "mapgen/caves/map_generator.h"
#include "mapgen/look/cave_rock.h"
#include "mapgen/painted_map_builder.h"

#include <future>

namespace orvane {

// Template fields: fill (percent), seed (a text that always brings the same cave), and those of all builders.
class CaveBuilder : public PaintedMapBuilder {
public:
  bool Create(const AutoGenMapInfo* info, const std::vector<std::string>& layers, const SavedMapInfo* saved) override;
  void Save(SavedMapInfo& into) const override;
  std::optional<WalkableTile> RandomGetWalkableTile() override;
  bool IsWalkable(Vector3 place) const override;
  void TakePlace(Vector3 place) override { m_ground.tiles.Take(place, 0); }
  void WearPaths(const std::vector<Vector3>& places) override;
  std::vector<BorderObject> LayOutBorder(AutoSceneCfgInfo& settings) override;
  std::vector<Vector3> BorderPoints() const override;
  Picture DrawMap(int side) const override;

  MapGenerator m_generator;
  const PaintedGround& Ground() const { return m_ground; }
  const AutoSceneCfgInfo& Settings() const { return m_cfg; }
  // They lead around all that stands there.
  bool HasAllWays() const { return HasWays() && !m_waysOutdated && !m_madeWays.valid(); }

protected:
  void ReadFields(const TemplateFields& fields) override;
  void OnCreated() override { SetSteps(FrameStep); }
  void OnFrame() override;

private:
  struct Block {
    Vector3 middle;
    float reach = 0;
  };
  void BuildWays();
  void FindBlocks();
  bool PartsFloor(const Block& block) const;
  bool HasWayPast(const MapGameObjeInfo& object) const;
  std::vector<Triangle> Obstacles() const;
  void BuildObjects(const MapStyle& style);

  std::optional<CaveRock> m_rock;
  std::vector<MapGameObjeInfo> m_savedBorder; // that came with a saved map
  std::vector<Block> m_blocks;                // where nobody can be
  // They take longer than a frame, so another thread makes them.
  Unshared<std::future<std::string>> m_madeWays;
  bool m_waysOutdated = false; // something stands on them
};

} // namespace orvane
