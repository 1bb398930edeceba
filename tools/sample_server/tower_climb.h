// A climb through the babel tower, for the features that it meets: what stands on its floors and is fought or gathered
// there, and automatic play, which ends by what happens.
#pragma once
#include "net/records/item.h"
#include "net/records/map_elements.h"

#include <vector>

namespace orvane {

class SamplePlayer;
struct CSceneMapPointPair;

inline constexpr int32_t kAltar = 60; // stands on each floor, among the people

struct TowerClimb {
  std::vector<BabelPackItem> finds;
  int32_t target = 0;     // floor of automatic play
  int64_t playsSince = 0; // server time, 0 while the player climbs himself
  int64_t lostUntil = 0;  // when the player will have seen the defeat that ends it
  static constexpr std::string_view kKeptAs = "tower";
  WIRE(finds, target, playsSince, lostUntil)
};

bool IsClimbing(SamplePlayer& player, int32_t map); // on this map
void EnterFloor(SamplePlayer& player);              // of his log; all that stands there is new
std::vector<TESK_SceneItemPoint> ElementsOfFloor(SamplePlayer& player);
void ReachFloor(SamplePlayer& player); // he sees what stands there

const CSceneMapPointPair* FindTowerMonsters(SamplePlayer& player, int32_t map, int32_t element); // null elsewhere
void EndTowerFight(SamplePlayer& player, int32_t map, int32_t element, bool won);
void ClearElement(SamplePlayer& player, int32_t map, int32_t element); // it counts towards the next floor

// What he wins goes into the tower's own bag. False when he is not there.
bool KeepFind(SamplePlayer& player, const SCharItem& item);

void StopPlay(SamplePlayer& player, uint8_t why);  // automatic; a result of the reply
void EndLostPlay(SamplePlayer& player, bool seen); // after a defeat, as soon as he has seen it
void Pray(SamplePlayer& player);                   // at the altar
void ExtendPlayMembership(SamplePlayer& player);   // it has been bought

} // namespace orvane
