// How near the player has come to the world, with two fingers or the wheel. It stands beside the GameMainCamera, whose
// size it changes, and remembers the size between runs.
#pragma once
#include "platform/component.h"
#include "platform/math.h"

namespace orvane {

class GameMainCamera;

class CameraZoom : public Component {
public:
  static CameraZoom* getSingleton(); // null before there is one

  void SetCameraZoom(float fSize);
  void SaveZoom(); // every ten seconds

  // What the scene says.
  struct Range {
    float ZoomMin = 10, ZoomMax = 20, ZoomStep = 10; // the last one for each unit of a gesture
    float SavedZoomValue = 20;                       // until the player has chosen another
  };
  void SetRange(const Range& range); // and shows the remembered size, or the one given

protected:
  void OnCreated() override;
  void OnEnabled() override;
  void OnFrame() override;
  void OnFixedStep() override;
  void OnDisabled() override;

private:
  float ReadGesture(); // positive: nearer
  float ReadPinch();   // pixels since the last step
  void Aim(float wanted);
  void Approach();

  Ref<GameMainCamera> refCamera;
  Range m_range;
  float m_wheel = 0; // since the last step
  bool m_byFingers = false, wasZoomingLastFrame = false;
  float m_lastPinch = 0; // pixels between the fingers
  bool ZoomStart = false;
  float ZoomStartOrthgraphicSize = 0, fZoomDelta = 0, fCurZoom = 0, ZoomLerpSpeed = 5;
};

} // namespace orvane
