// Scene objects: named nodes of the scene's tree, each with a place, a switch and components.
//
// An object belongs to its parent, one without a parent to the scene. Plain pointers to objects and components live
// inside one call; keep a Ref over frames. The memory of a destroyed object stays until the frame ends, so a callback
// may destroy what is calling it. What is added to an object after its last callbacks never lives.
#pragma once
#include "platform/component.h"
#include "platform/math.h"
#include "platform/matrix.h"
#include "platform/ref.h"

#include <string>
#include <string_view>
#include <vector>

namespace orvane {

class SceneObject final : public Referable {
public:
  static SceneObject* Create(std::string_view name, SceneObject* parent = nullptr);
  // A deep copy named "<name>(Clone)". References inside the copied tree point into the copy.
  static SceneObject* Instantiate(const SceneObject& original, SceneObject* parent = nullptr);

  static SceneObject* Find(std::string_view name);                     // the first active one, parents before children
  static std::vector<SceneObject*> FindAllByTag(std::string_view tag); // inactive ones too, in the tree's order

  const std::string& Name() const { return m_name; }
  void SetName(std::string_view name);
  const std::string& Tag() const { return m_tag; }
  void SetTag(std::string_view tag);
  int Layer() const { return m_layer; }
  void SetLayer(int layer) { m_layer = layer; }
  void SetLayerBelow(int layer);                      // of this object and everything below it
  int32_t InstanceId() const { return m_instanceId; } // never used twice

  bool ActiveSelf() const { return m_active; }
  bool ActiveInHierarchy() const;
  void SetActive(bool active);

  SceneObject* Parent() const;
  void SetParent(SceneObject* parent, bool keepWorldPlacement = true);
  const std::vector<SceneObject*>& Children() const { return m_children; }
  SceneObject* Child(std::string_view name) const; // a direct child; "a/b" goes further down
  SceneObject* FindBelow(std::string_view name);   // the first of that name in the whole tree below, active or not
  bool IsBelow(const SceneObject* ancestor) const; // also true for the ancestor itself
  int SiblingIndex() const;
  void SetSiblingIndex(int index);

  Vector3 LocalPosition() const { return m_position; }
  Quaternion LocalRotation() const { return m_rotation; }
  Vector3 LocalScale() const { return m_scale; }
  void SetLocalPosition(Vector3 position);
  void SetLocalRotation(Quaternion rotation);
  void SetLocalScale(Vector3 scale);
  Vector3 Position() const { return World().matrix.Place(); }
  Quaternion Rotation() const { return World().rotation; }
  Vector3 WorldScale() const { return World().scale; }
  const Matrix& WorldMatrix() const { return World().matrix; }
  void SetPosition(Vector3 position);
  void SetRotation(Quaternion rotation);
  Vector3 Forward() const { return Rotation() * Vector3{0, 0, 1}; }
  Vector3 Up() const { return Rotation() * Vector3{0, 1, 0}; }
  Vector3 ToWorld(Vector3 local) const { return World().matrix * local; }
  Vector3 ToLocal(Vector3 world) const;

  template <class T> T* AddComponent() {
    T* component = AddComponentAsleep<T>();
    Wake(component);
    return component;
  }
  // For a tree that is still being put together: its creation callbacks run when the tree stands.
  template <class T> T* AddComponentAsleep() {
    T* component = new T();
    Attach(component, [](const Component& original) -> Component* { return new T(static_cast<const T&>(original)); });
    return component;
  }
  // The first component that is a T, or null.
  template <class T> T* GetComponent() const {
    for (Component* component : m_components)
      if (T* wanted = dynamic_cast<T*>(component)) return wanted;
    return nullptr;
  }
  template <class T> T* GetOrAddComponent() {
    T* known = GetComponent<T>();
    return known ? known : AddComponent<T>();
  }
  template <class T> T* GetComponentAbove() const { // on this object or the nearest one above it
    for (const SceneObject* at = this; at; at = at->Parent())
      if (T* wanted = at->GetComponent<T>()) return wanted;
    return nullptr;
  }
  // On this object and below it, depth first.
  template <class T> std::vector<T*> GetComponentsBelow(bool withInactive = false) const {
    std::vector<T*> found;
    CollectBelow(found, withInactive);
    return found;
  }
  template <class T> T* GetComponentBelow(bool withInactive = false) const {
    auto found = GetComponentsBelow<T>(withInactive);
    return found.empty() ? nullptr : found.front();
  }
  const std::vector<Component*>& Components() const { return m_components; }

  void Send(const Message& message); // to every component of this object, while it is active

  void Destroy(); // at the end of the frame; from now on no look-up and no child list holds it
  void DestroyNow();
  bool Destroyed() const { return m_doomed; }

private:
  friend class Component;
  friend struct TreeCopy;
  friend class Scene;
  friend struct TemplateBuilder;

  SceneObject() = default;
  ~SceneObject() override;

  template <class T> void CollectBelow(std::vector<T*>& found, bool withInactive) const {
    if (!withInactive && !m_active) return;
    for (Component* component : m_components)
      if (T* wanted = dynamic_cast<T*>(component)) found.push_back(wanted);
    for (const SceneObject* child : m_children) child->CollectBelow(found, withInactive);
  }

  void Attach(Component* component, Component* (*copier)(const Component&));
  static void Wake(Component* component);
  void CreateComponents(); // the creation callbacks of the whole tree, in its order
  void RefreshLive();      // after the switch or the parent changed
  void Detach();
  void Watch(); // a component here or below wants to hear of moves
  void TellMoved();
  void End(); // the last callbacks of the whole tree

  // The placement in the world, worked out when it is asked for and kept until this object or one above it moves.
  struct Placed {
    Matrix matrix;
    Quaternion rotation;
    Vector3 scale{1, 1, 1};
  };
  const Placed& World() const { return m_placedKnown ? m_placed : Place(); }
  const Placed& Place() const;
  void ForgetPlace();
  void NoteMoved();

  std::string m_name, m_tag;
  std::vector<SceneObject*> m_children;
  std::vector<Component*> m_components;
  SceneObject* m_parent = nullptr;
  Vector3 m_position, m_scale{1, 1, 1};
  Quaternion m_rotation;
  mutable Placed m_placed;
  mutable bool m_placedKnown = false; // never true below an object of which it is false
  int32_t m_instanceId = 0;
  int m_layer = 0;
  int m_order = 0; // place in a walk over the whole tree, see Scene::NumberObjects
  size_t m_nameSlot = 0, m_tagSlot = 0;
  bool m_active = true;
  bool m_watched = false;
  bool m_moved = false;
  bool m_doomed = false; // will end with the frame
  bool m_ended = false;  // had its last callbacks
};

} // namespace orvane
