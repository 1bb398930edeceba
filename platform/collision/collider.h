// Components that give an object a shape in the world. A trigger stops nothing; it sends "OnTriggerEnter" and
// "OnTriggerLeave" with the other collider, to its own object and the other's.
#pragma once
#include "platform/bounds.h"
#include "platform/collision/shape.h"
#include "platform/component.h"

#include <string>
#include <vector>

namespace orvane {

// What walks, falls or is pushed by itself. It does not stop others of its kind.
struct MovesItself {
  virtual ~MovesItself() = default;

protected:
  static void MarkColliders(SceneObject& object); // it was added to this object
};

// Template fields of all: center, trigger.
class Collider : public Component {
public:
  Vector3 Center() const { return m_center; } // from the object's place, in its own scale
  void SetCenter(Vector3 center);
  bool Trigger() const { return m_trigger; }
  void SetTrigger(bool trigger);
  Bounds WorldBounds() const;
  bool Mover() const { return m_mover; } // stands on something that moves by itself

  virtual Shape WorldShape() const = 0;

protected:
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;
  void OnMoved() override { Refresh(); }
  void OnFixedStep() override;
  void ReadFields(const TemplateFields& fields) override;
  void Refresh(); // the shape changed

private:
  friend class Collisions;
  friend struct MovesItself;
  void Tell(std::string_view operation, Collider& other);

  Vector3 m_center;
  bool m_trigger = false;
  Unshared<std::vector<Ref<Collider>>> m_inside; // of a trigger
  uint32_t m_entry = 0;
  bool m_entered = false; // in the world's list
  bool m_mover = false;
};

// Template field: size.
class WorldBoxCollider : public Collider {
public:
  Vector3 Size() const { return m_size; }
  void SetSize(Vector3 size) { m_size = size, Refresh(); }
  Shape WorldShape() const override;

protected:
  void ReadFields(const TemplateFields& fields) override;

private:
  Vector3 m_size{1, 1, 1};
};

// Always upright. Template fields: radius, height (with its round ends).
class CapsuleCollider : public Collider {
public:
  float Radius() const { return m_radius; }
  void SetRadius(float radius) { m_radius = radius, Refresh(); }
  float Height() const { return m_height; }
  void SetHeight(float height) { m_height = height, Refresh(); }
  Shape WorldShape() const override;

protected:
  void ReadFields(const TemplateFields& fields) override;

private:
  float m_radius = 0.5f, m_height = 2;
};

// Template field: mesh, the name of a mesh that is drawn.
class MeshCollider : public Collider {
public:
  void SetMesh(std::shared_ptr<const CollisionMesh> mesh) { m_mesh = std::move(mesh), Refresh(); }
  Shape WorldShape() const override;

protected:
  void ReadFields(const TemplateFields& fields) override;

private:
  std::shared_ptr<const CollisionMesh> m_mesh;
};

} // namespace orvane
