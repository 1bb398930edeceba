// Makes dungeons: rooms and corridors of square tiles, with pieces of wall around them, their own ways for creatures,
// and a painted floor.
//
// Its object has children that are only copied: in "Pieces" one piece of wall for each place around a tile, in
// "Pieces1" and so on those of other kinds of wall, in "Rooms" and "Halls" what can stand on a tile.
#pragma once
#include "engine/world/generated_maps.h"
#include "mapgen/dungeons/dungeon_map.h"
#include "mapgen/painted_ground.h"

namespace orvane {

// Template fields: noise (offsets and scale of the patches), wallDecrease, wallIncrease.
class DungeonBuilder : public MapBuilder {
public:
  bool Create(const AutoGenMapInfo* info, const std::vector<std::string>& layers, const SavedMapInfo* saved) override;
  bool IsRecovered() const override { return m_recovered; }
  void Save(SavedMapInfo& into) const override;
  void Show(bool shown) override;
  void MoveHeroTo(Vector3 place) override;
  float SquareSize() const override { return m_cfg.m_fSquareWidth; }
  std::optional<WalkableTile> RandomGetWalkableTile() override;
  bool IsWalkable(Vector3 place) const override;
  std::vector<BorderObject> LayOutBorder(AutoSceneCfgInfo&) override { return {}; } // walls are enough
  Rect Area() const override;
  std::vector<Vector3> BorderPoints() const override;
  Picture DrawMap(int side) const override;

  const DungeonMap& Map() const { return m_map; }

protected:
  void ReadFields(const TemplateFields& fields) override;
  void OnDestroyed() override { Show(false); }

private:
  bool PlanRooms(const SavedMapInfo* saved);
  const SceneObject* PieceSet() const; // null without any
  MapCfg ReadPieces() const;
  void PaintFloor(const AutoGenMapInfo* info, const std::vector<std::string>& layers);
  void BuildObjects();
  void Furnish(SceneObject& parent);
  bool StandsInTheWay(GridPoint tile, Vector3 place) const;
  bool IsFurnished(Vector3 place) const;
  void BuildWays();
  float DistanceToWall(Vector3 place) const; // negative inside the dungeon

  AutoSceneCfgInfo m_cfg;
  Generator2D m_generator;
  MapCfg m_pieces;
  DungeonMap m_map;
  PaintedGround m_ground;
  PaintedGround::Paint m_paint;
  std::string m_ways; // the navigation mesh as a file
  int32_t m_navigation = 0;
  Ref<SceneObject> m_objects; // all that belongs to the present map
  bool m_recovered = false;

  struct Thing { // that stops people
    Vector3 place;
    float reach = 0;
  };
  std::vector<Thing> m_things;
};

} // namespace orvane
