// What stands along the walls of a cave and here and there on its floor.
#pragma once
#include "engine/scenes/saved_map_info.h"
#include "engine/world/auto_scene_cfg.h"
#include "mapgen/caves/mesh_generator.h"
#include "mapgen/caves/tile_mesh_data.h"

namespace orvane {

enum BorderObjType : int32_t { BorderObjType_Wall, BorderObjType_Ground };

class BorderObjects {
public:
  BorderObjects(const AutoSceneCfgInfo& cfg, float squareSize) : m_cfg(cfg), m_half(squareSize / 2) {}

  std::vector<MapGameObjeInfo> UpdateBoaderGameObjects(std::vector<WallLine> lines, TileMeshData& tiles);
  // A line with a group has its largest thing in the middle, others have things of any kind.
  void AddSimpleBorderLine(const WallLine& line);

  std::vector<MapGameObjeInfo> m_lstBorderGameObjects;

private:
  struct Candidates {
    int32_t group = 0;
    std::vector<WallLine*> lines;
  };
  std::vector<Candidates> FindCandidates(std::vector<WallLine>& lines) const;
  void SelectLines(std::vector<WallLine>& lines) const;
  void AddGroup(const WallLine& line, const BorderRes& group);
  void AddGroundObjects(TileMeshData& tiles);
  const TileMeshData::TileInfo* FindRoom(TileMeshData& tiles, int32_t resource) const;
  void AddBorderObject(Vector3 position, Quaternion rotation, int32_t resource, BorderObjType kind);

  const AutoSceneCfgInfo& m_cfg;
  const float m_half; // of a square
};

} // namespace orvane
