// The recipes of the scenery: each builds one thing that stands on the ground around (0, 0, 0) and shows its front
// to +z.
#pragma once
#include "tools/make/scenery/solid.h"

namespace orvane {

void Pine(Solid& solid, float height, float lean);
void LeafTree(Solid& solid, float height, uint32_t color);
void Willow(Solid& solid, float height);
void Bamboo(Solid& solid, int stems, float spread);
void Grass(Solid& solid, int tufts, float spread, float height, uint32_t color);
void Reeds(Solid& solid, int tufts, float spread);
void Flowers(Solid& solid, uint32_t color);
void Litter(Solid& solid, uint32_t color); // leaves that have fallen
void Shrub(Solid& solid, float height, uint32_t color);
void Lotus(Solid& solid, int leaves, float spread, uint32_t flower); // 0 for none
void FarTree(Solid& solid, bool fir, uint32_t color);                // of ink alone, for slopes where nobody comes near
void Rock(Solid& solid, Vector3 radius, uint32_t color);
void Pebbles(Solid& solid, int count, float spread, uint32_t color);

struct HouseSize {
  float width = 4.6f, depth = 3.2f, wall = 2.1f, roof = 1.5f;
  uint32_t tiles = 0x5D666B;
  int floors = 1;
};
void House(Solid& solid, const HouseSize& size);
void Storeys(Solid& solid, const HouseSize& size, float floor); // the house without its foot
// Two sloping sides with lifted corners, and a ridge. `eaves` are the half sizes of the roof, `top` its ridge.
void Roof(Solid& solid, Vector2 eaves, float top, float rise, uint32_t tiles);
void PointedRoof(Solid& solid, float radius, float foot, float rise, uint32_t tiles); // over six corners
void Pavilion(Solid& solid, float radius);
Mesh PavilionWay(float radius); // what is walked on
void Gate(Solid& solid, float width);
struct BridgeSize {
  float length = 8.6f, width = 2.1f, rise = 1.05f;
  bool rails = true;
};
void Bridge(Solid& solid, const BridgeSize& size);
Mesh BridgeWay(const BridgeSize& size);
void Fence(Solid& solid, float length);
void Boat(Solid& solid, bool covered);
void Lantern(Solid& solid, bool ofStone);
void Banner(Solid& solid, uint32_t color);
void Chest(Solid& solid);
void Jars(Solid& solid);
void Herb(Solid& solid, uint32_t flower);
void Ore(Solid& solid, uint32_t vein);
void Well(Solid& solid);
void Stall(Solid& solid, uint32_t cloth);
void MistBank(Solid& solid, float width);

// What people work at.
void ChoppingBlock(Solid& solid);
void Zither(Solid& solid); // on a low table, for somebody who sits behind it

// What one remembers of a place.
void Rampart(Solid& solid, float length, float height);
void CityGate(Solid& solid, float width);
void Forge(Solid& solid);
void Junk(Solid& solid, uint32_t sails);
void Nets(Solid& solid, float length);
struct StairSize {
  float width = 3, length = 6, rise = 3;
};
void Stairs(Solid& solid, const StairSize& size);
Mesh StairsWay(const StairSize& size);
void Pagoda(Solid& solid, float radius, int floors);
void Bell(Solid& solid);
void Gallery(Solid& solid, float length);
Mesh GalleryWay(float length);
void YardWall(Solid& solid, float length);
void MoonGate(Solid& solid, float length);

// In caves. What belongs to a wall has the rock ahead of it, at +z.
void Boulder(Solid& solid, Vector3 radius, uint32_t color);
void Stalagmites(Solid& solid, float height, uint32_t color);
void WallRoots(Solid& solid, float height);
void Mushrooms(Solid& solid, float size, uint32_t color);
void Crystals(Solid& solid, float size, uint32_t color);
void Stakes(Solid& solid, float height);
void DeadTree(Solid& solid, float height);
void Bones(Solid& solid);
void Campfire(Solid& solid);
void Tent(Solid& solid, uint32_t color);
void Pillar(Solid& solid, float height, bool broken);
void Coffin(Solid& solid);
void FireBowl(Solid& solid);

struct WallArms {
  float north = 0, east = 0, south = 0, west = 0; // how high it is there
  bool posts = false;                             // and a beam
};
void WallPiece(Solid& solid, const WallArms& arms);
void WallLamp(Solid& solid); // hangs from a wall at +z

} // namespace orvane
