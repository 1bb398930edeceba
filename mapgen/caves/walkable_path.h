// The trail of a cave: on every row the two tiles in the middle of each stretch of floor, joined along straight lines.
#pragma once
#include "mapgen/caves/tile_mesh_data.h"

namespace orvane {

std::vector<GridPoint> CalcWalkablePath(const TileMeshData& tiles); // small tiles; some may come twice
// From each of these places straight to the nearest tile of the trail that can be reached so.
std::vector<GridPoint> CalcSidePaths(const TileMeshData& tiles, const std::vector<GridPoint>& trail,
                                     const std::vector<Vector3>& places);

} // namespace orvane
