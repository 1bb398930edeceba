// Makes dungeons: rooms and corridors of square tiles, with pieces of wall around them, their own ways for creatures,
// and a painted floor.
//
// Its object has children that are only copied: in "Pieces" one piece of wall for each place around a tile, in
// "Pieces1" and so on those of other kinds of wall, in "Rooms" and "Halls" what can stand on a tile.
#pragma once
#include "mapgen/dungeons/dungeon_map.h"
#include "mapgen/painted_map_builder.h"

namespace orvane {

// On the object that holds the pieces of one kind of wall. Template fields: scale, wallDecrease, wallIncrease.
class DungeonPieces : public Component {
public:
  MapCfg m_cfg; // without the places of the pieces

protected:
  void ReadFields(const TemplateFields& fields) override;
};

class DungeonBuilder : public PaintedMapBuilder {
public:
  bool Create(const AutoGenMapInfo* info, const std::vector<std::string>& layers, const SavedMapInfo* saved) override;
  void Save(SavedMapInfo& into) const override;
  std::optional<WalkableTile> RandomGetWalkableTile() override;
  bool IsWalkable(Vector3 place) const override;
  std::vector<BorderObject> LayOutBorder(AutoSceneCfgInfo&) override { return {}; } // walls are enough
  std::vector<Vector3> BorderPoints() const override;
  Picture DrawMap(int side) const override;

  const DungeonMap& Map() const { return m_map; }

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
  float HalfWall() const;                    // how far walls reach into the tiles at both sides

  Generator2D m_generator;
  DungeonMap m_map;

  struct Thing { // that stops people
    Vector3 place;
    float reach = 0;
  };
  std::vector<Thing> m_things;
};

} // namespace orvane
