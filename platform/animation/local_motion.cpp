/*
 * Lays a motion's offset or turn over the object's own place late in the frame and takes it back
 * when no new one is written.
 */
#include "platform/animation/local_motion.h"

#include "platform/scene_object.h"

#include <utility>

namespace orvane {

// --- Place ---

void CLocalAnimationHelperPosition::OnEnabled() { vOriginal = m_shown = Object().LocalPosition(); }

void CLocalAnimationHelperPosition::OnLateFrame() {
  // Shown at 12 for a place of 10 and found at 15, the object has walked 3, so its place is now
  // 13.
  vOriginal += Object().LocalPosition() - m_shown; // it also walks
  m_shown = vOriginal + std::exchange(vOffset, {});
  Object().SetLocalPosition(m_shown);
}

void CLocalAnimationHelperPosition::OnDisabled() { Object().SetLocalPosition(vOriginal); }

// --- Turn ---

void CLocalAnimationHelperRotation::OnLateFrame() {
  if (qRotation) {
    if (!qOriginal) qOriginal = Object().LocalRotation();
    Object().SetLocalRotation(*std::exchange(qRotation, std::nullopt));
  } else {
    OnDisabled();
  }
}

void CLocalAnimationHelperRotation::OnDisabled() {
  if (qOriginal) Object().SetLocalRotation(*std::exchange(qOriginal, std::nullopt));
}

} // namespace orvane
