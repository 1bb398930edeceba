#include "platform/world_components.h"

#include "platform/animation/animator.h"
#include "platform/animation/local_motion.h"
#include "platform/animation/motion_player.h"
#include "platform/collision/character_controller.h"
#include "platform/collision/rigid_body.h"
#include "platform/drawing/camera.h"
#include "platform/drawing/light.h"
#include "platform/drawing/renderer.h"
#include "platform/drawing/sky_box_helper.h"
#include "platform/navigation/nav_agent.h"
#include "platform/object_template.h"
#include "platform/sound/audio_source.h"

namespace orvane {

void RegisterWorldComponents() {
  RegisterComponent<WorldBoxCollider>("WorldBoxCollider");
  RegisterComponent<CapsuleCollider>("CapsuleCollider");
  RegisterComponent<MeshCollider>("MeshCollider");
  RegisterComponent<CharacterController>("CharacterController");
  RegisterComponent<RigidBody>("RigidBody");
  RegisterComponent<Camera>("Camera");
  RegisterComponent<Light>("Light");
  RegisterComponent<MeshRenderer>("MeshRenderer");
  RegisterComponent<SkinnedRenderer>("SkinnedRenderer");
  RegisterComponent<SkyBoxHelper>("SkyBoxHelper");
  RegisterComponent<Animator>("Animator");
  RegisterComponent<MotionPlayer>("MotionPlayer");
  RegisterComponent<CLocalAnimationHelperPosition>("CLocalAnimationHelperPosition");
  RegisterComponent<CLocalAnimationHelperRotation>("CLocalAnimationHelperRotation");
  RegisterComponent<NavAgent>("NavAgent");
  RegisterComponent<AudioSource>("AudioSource");
}

} // namespace orvane
