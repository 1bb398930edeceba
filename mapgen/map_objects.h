// Parts of a generated map as scene objects.
#pragma once
#include "platform/collision/collider.h"
#include "platform/drawing/renderer.h"

#include <memory>

namespace orvane {

inline constexpr int kGroundLayer = 30, kWallLayer = 13;

inline SceneObject* AddCollider(SceneObject& parent, const char* name, int layer, std::vector<Triangle> triangles) {
  SceneObject* object = SceneObject::Create(name, &parent);
  object->SetLayer(layer);
  if (!triangles.empty())
    object->AddComponent<MeshCollider>()->SetMesh(std::make_shared<const CollisionMesh>(std::move(triangles)));
  return object;
}

inline SceneObject* AddMesh(SceneObject& parent, const char* name, std::shared_ptr<const Mesh> mesh) {
  SceneObject* object = SceneObject::Create(name, &parent);
  object->AddComponent<MeshRenderer>()->SetMesh(std::move(mesh));
  return object;
}

} // namespace orvane
