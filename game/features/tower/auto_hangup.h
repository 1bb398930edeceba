// Automatic play in the tower: whether this client drives a run, and since when.
#pragma once
#include "game/data/date_time.h"
#include "net/records/tower.h"
#include "platform/single_instance.h"

namespace orvane {

class AutoHangupData {
public:
  static AutoHangupData& GetInstance() { return SingleInstance<AutoHangupData>(); }

  int64_t VrifyKey = 0;      // of the server, above 0 while this client drives a run
  bool IsLoadingMap = false; // the automatic walk has asked for the next floor
  DateTime StarTime;         // server time

  // The run goes into the hero's record.
  void SetAutoHangupData(const SAutoHangup& stAutoHangup, int64_t n64Key);
  static bool IsAutoHangupIng();

  // While a run goes on, every monster that is met is fought. Afterwards the player's own choice holds again, unless
  // the run ended with a lost fight: then none begins by itself.
  void BeginFights();
  void EndFights(bool lost);

private:
  bool m_driving = false, m_ownChoice = false;
};

} // namespace orvane
