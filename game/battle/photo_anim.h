// How a blow moves the fighters of the battle screen: who strikes dashes at the other and back, who is struck gives
// way, turns pale and shivers, both stand still for a moment, and a heavy blow shakes the ground.
#pragma once
#include "platform/component.h"
#include "platform/math.h"

namespace orvane {

class Animator;

struct Blow {
  float hold = 0;  // seconds for which both stand still
  float shake = 0; // of the ground, in units of the window
  float push = 0;  // metres that the struck one gives way

  static Blow Of(int64_t damage, int64_t left, int64_t maxHp, bool parried);
};

// Stands on a fighter's place in the window. Times are game seconds: a fast battle moves faster.
class CPhotoAnim : public Component {
public:
  static constexpr float kMetre = 120; // a model's metre in the window, before it is scaled

  void Lunge(Vector3 at, float duration); // a place in the world; back again when the motion is over
  void Strike(const Blow& blow);          // he deals it
  void Struck(const Blow& blow, Vector3 from);
  void Fade(bool gone); // he lies defeated, or rises again
  void GoHome();        // at once

protected:
  void OnCreated() override;
  void OnFrame() override;

private:
  Vector3 LungeOffset(float now);
  Vector3 PushOffset(float now) const;
  void ShowTouch(float now);
  void Hold(float seconds);

  Vector3 m_home, m_lunge, m_push;
  float m_lungeStart = 0, m_lungeEnd = -1;
  float m_struckAt = -100, m_heldUntil = 0, m_pale = 0;
  float m_lies = 0; // since when, in seconds
  bool m_gone = false, m_touched = false;
};

// Stands on the ground that all fighters stand on.
class GroundShake : public Component {
public:
  void Start(float strength);

protected:
  void OnCreated() override { SetSteps(FrameStep); }
  void OnFrame() override;

private:
  Vector3 m_rest;
  float m_strength = 0;
  bool m_side = false;
};

} // namespace orvane
