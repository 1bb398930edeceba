// The recipes of the scenery: each builds one thing that stands on the ground around (0, 0, 0) and shows its front
// to +z.
#pragma once
#include "tools/make/scenery/solid.h"

namespace orvane {

void Pine(Solid& solid, float height, float lean);
void LeafTree(Solid& solid, float height, uint32_t color);
void Willow(Solid& solid, float height);
void Bamboo(Solid& solid, int stems, float spread);
void Grass(Solid& solid, int tufts, float spread);
void Reeds(Solid& solid, int tufts, float spread);
void Rock(Solid& solid, Vector3 radius);
void Pebbles(Solid& solid, int count, float spread);

struct HouseSize {
  float width = 4.6f, depth = 3.2f, wall = 2.1f, roof = 1.5f;
  uint32_t tiles = 0x5D666B;
  int floors = 1;
};
void House(Solid& solid, const HouseSize& size);
void Pavilion(Solid& solid, float radius);
void Gate(Solid& solid, float width);
void Bridge(Solid& solid, float length, float width);
Mesh BridgeWay(float length, float width); // what is walked on
void Fence(Solid& solid, float length);
void Boat(Solid& solid);
void Lantern(Solid& solid, bool ofStone);
void Banner(Solid& solid, uint32_t color);
void Chest(Solid& solid);
void Jars(Solid& solid);
void Herb(Solid& solid, uint32_t flower);
void Ore(Solid& solid, uint32_t vein);
void Well(Solid& solid);
void Stall(Solid& solid, uint32_t cloth);
void MistBank(Solid& solid, float width);

} // namespace orvane
