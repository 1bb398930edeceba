// Automatic play in the tower: whether this client drives a run, and since when.
#pragma once
#include "engine/core/ordered_map.h"
#include "game/core/awaited.h"
#include "game/data/date_time.h"
#include "net/records/tower.h"
#include "platform/math.h"
#include "platform/single_instance.h"

#include <functional>

namespace orvane {

struct SceneItemPoint;

struct AutoTarget {
  Vector2 place;         // on the ground
  uint64_t creature = 0; // that stands there, 0 for none
};
// `counts` says which points are worth the way; gates are the last resort.
AutoTarget FindAutoTarget(const OrderedMap<int32_t, SceneItemPoint>& points, Vector2 from,
                          const std::function<bool(const SceneItemPoint&)>& counts);

class AutoHangupData {
public:
  static AutoHangupData& GetInstance() { return SingleInstance<AutoHangupData>(); }

  int64_t VrifyKey = 0; // of the server, above 0 while this client drives a run
  Awaited IsLoadingMap; // he has asked for the way to a floor
  DateTime StarTime;    // server time

  // The run goes into the hero's record.
  void SetAutoHangupData(const SAutoHangup& stAutoHangup, int64_t n64Key);
  static bool IsAutoHangupIng();

  // While a run goes on, every monster that is met is fought. Afterwards the player's own choice holds again, unless
  // the run ended with a lost fight: then none begins by itself.
  void BeginFights();
  void EndFights(bool lost);

  // Once a second: on to whatever is nearest on the floor, and when nothing is left, to the gate of the next one. What
  // stands there does the rest when he arrives.
  void CheckMove();
  // Something has come between him and what he is after. That may have noticed him meanwhile, and shall do so again.
  void LookAgain() { m_goal = 0; }

private:
  void CheckSilence();
  void WalkToTarget(const AutoTarget& target);
  void CheckAutoMove(uint64_t creature);

  bool m_driving = false, m_ownChoice = false;
  int m_waited = 0;            // seconds, for the way to a floor
  uint64_t m_goal = 0;         // the creature that he is after
  int64_t m_lLastSaveTime = 0; // milliseconds: when he arrived, or tried the same target again
};

void StopAutoHangup(); // if this client plays by itself

} // namespace orvane
