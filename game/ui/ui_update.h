// Redraws windows after the server has changed what they show. Whoever handles a reply only raises a flag:
//
//   UIUpdate::Instance().NeedUpdateUI();
#pragma once
#include "engine/core/singleton.h"
#include "game/data/date_time.h"

#include <cstdint>

namespace orvane {

class UIUpdate {
public:
  static UIUpdate& Instance();
  UIUpdate();

  // Each is served in the next frame. False never takes a wish back.
  void NeedUpdateUI(bool need = true) { m_bNeedUpdateUI |= need; }     // the windows that are shown
  void NowUpdateAlert(bool need = true) { m_bNowUpdateAlert |= need; } // the red dots
  void NowUpdateGuide(bool need = true) { m_bNeedUpdateGuide |= need; }

  // A request is out: when the answer takes longer than half a second, an overlay keeps the player from pressing on.
  void ShowWait(bool bShow);

  void Update(const FrameTime& time); // each frame, after all managers

  // The server clock calls these once a second, in this order.
  void CheckAllAlert();
  void RefeashUI();
  void CheckSave();
  void ExitSave(); // when the client quits

private:
  void CheckUpdateUI();
  void UpdateAlerts();
  bool CanCheck();

  bool m_bNeedUpdateUI = false, m_bNowUpdateAlert = false, m_bNeedUpdateGuide = false;
  int32_t m_nCheckIndex = 0;
  bool m_bShowWait = false;
  float m_fSendTime = 0;       // seconds waited so far
  int64_t m_lLastSaveTime = 0; // of the character's file
  DateTime m_today;            // of the server, as the windows show it
};

} // namespace orvane
