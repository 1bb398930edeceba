#include "platform/world_components.h"

#include "platform/collision/character_controller.h"
#include "platform/collision/rigid_body.h"
#include "platform/object_template.h"

namespace orvane {

void RegisterWorldComponents() {
  RegisterComponent<WorldBoxCollider>("WorldBoxCollider");
  RegisterComponent<CapsuleCollider>("CapsuleCollider");
  RegisterComponent<MeshCollider>("MeshCollider");
  RegisterComponent<CharacterController>("CharacterController");
  RegisterComponent<RigidBody>("RigidBody");
}

} // namespace orvane
