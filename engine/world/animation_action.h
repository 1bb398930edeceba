// One request to play a motion on a body: which, how, and who hears when it has come to its point.
#pragma once
#include "platform/animation/motion_track.h"

#include <functional>
#include <string>

namespace orvane {

enum eActionType : int32_t { EAT_none, EAT_full, EAT_upper, EAT_upperlower };

// Bones that parts of a body can be moved to.
enum eBone : int32_t {
  EB_none,
  EB_back,
  EB_hand_r,
  EB_hand_l,
  EB_shoulder_r,
  EB_shoulder_l,
  EB_spine1,
  EB_back_Zq,
  EB_MAX
};

struct AnimationAction {
  eActionType eType = EAT_none;
  WrapMode eMode = WrapMode::Loop;
  std::function<void(AnimationAction&)> m_EventCallBack;
  float eevttime_percent = 1; // when it is called, as a share of the motion
  float crosstime = 0, crosstime_callback = 0;
  float playSpeed = 1;
  float m_evtPassedTime = 0, m_evtStartTime = 0;
  std::string strUpper, strLower, strFull, strRide; // motions by what they move
};

} // namespace orvane
