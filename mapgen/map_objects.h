// Parts of a generated map as scene objects.
#pragma once
#include "platform/collision/collider.h"
#include "platform/drawing/renderer.h"

#include <memory>

namespace orvane {

inline constexpr int kGroundLayer = 30, kWallLayer = 13;

// A flat one, from its near left corner.
inline void AddSquare(Vector3 corner, float width, float depth, std::vector<Triangle>& triangles) {
  const Vector3 ahead = corner + Vector3{0, 0, depth}, right{width, 0, 0};
  // Both triangles go from the corner ahead and then to the right, so they wind the same way and
  // face the same side.
  triangles.push_back({corner, ahead, ahead + right});
  triangles.push_back({corner, ahead + right, corner + right});
}

// The object is made even without triangles, only without a collider then, so the caller gets one
// in either case.
inline SceneObject* AddCollider(SceneObject& parent, const char* name, int layer, std::vector<Triangle> triangles) {
  SceneObject* object = SceneObject::Create(name, &parent);
  object->SetLayer(layer);
  if (!triangles.empty())
    object->AddComponent<MeshCollider>()->SetMesh(std::make_shared<const CollisionMesh>(std::move(triangles)));
  return object;
}

// The mesh is held by a shared pointer to const, so several objects can use the same one.
inline SceneObject* AddMesh(SceneObject& parent, const char* name, std::shared_ptr<const Mesh> mesh) {
  SceneObject* object = SceneObject::Create(name, &parent);
  object->AddComponent<MeshRenderer>()->SetMesh(std::move(mesh));
  return object;
}

} // namespace orvane
