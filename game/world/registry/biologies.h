// The front of all registries: makes creatures of every kind, puts them into the scene, finds them and sends them away.
#pragma once
#include "game/world/creature/visible_biology.h"

namespace orvane {

// A creature that the server has brought into sight. Null, and a line in the log, for a class that has none.
CBiology* CreateBiology(tEntity_Class type, uint64_t uID, bool bMainRole = false, uint32_t uDBID = 0);
CBiology* CreateBiologyAndEnterScene(tEntity_Class type, uint64_t uID, int32_t iPosX, int32_t iPosY, float fDir,
                                     bool bMainRole = false); // at a cell of the map
void DeleteBiology(uint64_t uID);                             // players, monsters and portraits; others stay
CBiology* FindBiology(uint64_t uID);
CBiology* FindBiologyByName(std::string_view wszName);
uint16_t GetChangeClientMove(float fServerMoveSpeed); // a speed level, from the rate that the server names

// Reads what it is, asks for its model and shows it there. False when the tables do not know it; it stays out of the
// scene then. Without a tilt of its own it gets that of the map.
constexpr float kTiltOfMap = -1;
bool EnterScene(CVisibleBiology& creature, float fx, float fy, float dir, float fRotateUpAngel = 0,
                float rotateInWorld = kTiltOfMap);

void CleanBiologyManager(bool bNative); // the map is left; bNative: the hero and what belongs to him may stay

} // namespace orvane
