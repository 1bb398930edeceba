/*
 * Computes where a fighter's place stands on each frame: its home, plus the dash of a strike, plus
 * the push of a blow taken. Lunge, Strike and Struck only note times and distances; OnFrame turns
 * them into a position, a stopped animation and a tint. The ground has its own shake, which dies
 * away by itself.
 */
#include "game/battle/photo_anim.h"

#include "platform/animation/animator.h"
#include "platform/clock.h"
#include "platform/drawing/renderer.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static const float kThere = 0.3f; // seconds of a dash: the blow lands behind it
static const float kBack = 0.28f; // and of the way home
static const float kReach = 100;  // how far before the other he stops, in units of the window

static float FightTime() { return Clock::GetInstance().Time(); }
static float Smooth(float part) {
  const float t = std::clamp(part, 0.f, 1.f);
  return t * t * (3 - 2 * t);
}

Blow Blow::Of(int64_t damage, int64_t left, int64_t maxHp, bool parried) {
  constexpr Blow kParried{0.05f, 2, 0.12f}, kLight{0.066f, 0, 0.1f}, kHeavy{0.1f, 5, 0.35f}, kDeadly{0.133f, 9, 0.8f};
  constexpr int64_t kHeavyShare = 6; // a heavy one takes such a part of his life
  // The order matters: a deadly blow counts as such even when parried. With 1000 life a sixth is
  // 166, so 166 is heavy and 165 is light; the lower limit of 1 keeps a blow of 0 from being heavy
  // when maxHp is below 6.
  if (left <= 0) return kDeadly;
  if (parried) return kParried;
  return damage >= std::max<int64_t>(maxHp / kHeavyShare, 1) ? kHeavy : kLight;
}

// --- A fighter ---

void CPhotoAnim::OnCreated() {
  SetSteps(FrameStep);
  // Taken once, so the place must be at rest when the component is added; later offsets are added
  // to this point.
  m_home = Object().LocalPosition();
}

void CPhotoAnim::Lunge(Vector3 at, float duration) {
  const SceneObject* parent = Object().Parent();
  const Vector3 goal = parent ? parent->ToLocal(at) : at;
  Vector3 way = goal - m_home;
  // Smaller z is nearer to the viewer, so he ends at least 1 in front of his own home.
  way.z = std::min(way.z, 0.f) - 1; // in front of whom he strikes
  const float length = std::hypot(way.x, way.y);
  // For an opponent 400 away the part is 0.75, which stops him 100 short. Within 100 it is 0, and
  // he does not move sideways.
  const float part = std::clamp((length - kReach) / std::max(length, 1.f), 0.f, 1.f);
  m_lunge = {way.x * part, way.y * part, way.z};
  m_lungeStart = FightTime();
  // A motion shorter than the dash is stretched to it. One of 1 second means there at 0.3, waiting
  // until 1.0 and home at 1.28.
  m_lungeEnd = m_lungeStart + std::max(duration, kThere) + kBack;
}

Vector3 CPhotoAnim::LungeOffset(float now) {
  if (now >= m_lungeEnd) return {};
  const float there = Smooth((now - m_lungeStart) / kThere), back = Smooth((m_lungeEnd - now) / kBack);
  // The smaller of the two ways rules, so he goes out, stays and returns without separate states.
  const float part = std::min(there, back);
  return {m_lunge.x * part, m_lunge.y * part, part > 0.5f ? m_lunge.z : 0};
}

// A second hold can lengthen the first but not cut it short.
void CPhotoAnim::Hold(float seconds) { m_heldUntil = std::max(m_heldUntil, FightTime() + seconds); }
void CPhotoAnim::Strike(const Blow& blow) { Hold(blow.hold); }

void CPhotoAnim::Struck(const Blow& blow, Vector3 from) {
  // Pushed away from the striker along x only; at equal x he goes to the right.
  const float away = Object().Position().x >= from.x ? 1.f : -1.f;
  m_push = {away * blow.push * kMetre, 0, 0};
  m_struckAt = FightTime();
  m_pale = 0.09f + blow.push * 0.11f;
  Hold(blow.hold);
}

// He shivers while he is held, then slides and comes back.
Vector3 CPhotoAnim::PushOffset(float now) const {
  const float time = now - m_struckAt;
  // After a second the slide is back at 0, so ending here causes no jump. It also keeps a striker
  // who was not struck lately from shivering while he is held.
  if (time < 0 || time > 1) return {};
  if (now < m_heldUntil) return {Clock::GetInstance().Frame() % 2 ? 3.f : -3.f, 0, 0};
  // Out within 0.16 seconds, and back between 0.3 and 1.0.
  const float part = Smooth(time / 0.16f) * (1 - Smooth((time - 0.3f) / 0.7f));
  return m_push * part;
}

void CPhotoAnim::Fade(bool gone) { m_gone = gone; }

void CPhotoAnim::GoHome() {
  m_lungeEnd = -1;
  // Far enough back that neither push nor paleness applies. m_touched is kept, so the next
  // ShowTouch still clears the tint from the renderers.
  m_struckAt = -100;
  m_heldUntil = 0;
  m_gone = false;
  m_lies = 0;
  Object().SetLocalPosition(m_home);
}

void CPhotoAnim::ShowTouch(float now) {
  constexpr float kLies = 1.5f, kDries = 1.4f; // seconds
  m_lies = m_gone ? m_lies + Clock::GetInstance().Delta() : 0;
  const float dried = std::clamp((m_lies - kLies) / kDries, 0.f, 1.f);
  const float pale = 1 - std::clamp((now - m_struckAt) / std::max(m_pale, 0.01f), 0.f, 1.f);
  const bool touched = pale > 0 || dried > 0;
  // The renderers are written to while there is a tint and once more after it ends, to clear it;
  // otherwise they are left alone.
  if (!touched && !m_touched) return;
  m_touched = touched;
  const Renderer::Touch touch{{0.957f, 0.925f, 0.859f, pale > 0 ? 0.85f : 0}, dried};
  for (Renderer* renderer : Object().GetComponentsBelow<Renderer>()) renderer->SetTouch(touch);
}

void CPhotoAnim::OnFrame() {
  const float now = FightTime();
  if (Animator* animator = Object().GetComponentBelow<Animator>()) animator->m_speed = now < m_heldUntil ? 0 : 1;
  // Built from m_home every frame, so offsets do not add up and he ends exactly where he began.
  Object().SetLocalPosition(m_home + LungeOffset(now) + PushOffset(now));
  ShowTouch(now);
}

// --- The ground ---

void GroundShake::Start(float strength) {
  if (strength <= m_strength) return;
  // The resting place is only read while the ground is still; during a shake it would be a
  // displaced one.
  if (m_strength == 0) m_rest = Object().LocalPosition();
  m_strength = strength;
}

void GroundShake::OnFrame() {
  if (m_strength == 0) return;
  m_side = !m_side;
  // The decay follows elapsed time, not the count of frames: a strength of 5 falls below 0.4 after
  // about 0.28 seconds.
  m_strength *= std::exp(-9 * Clock::GetInstance().Delta());
  // At 0 the last placing below is exactly m_rest, and the frames after that do nothing.
  if (m_strength < 0.4f) m_strength = 0;
  Object().SetLocalPosition(m_rest + Vector3{m_side ? m_strength : -m_strength, m_strength * 0.3f, 0});
}

} // namespace orvane
