// The tree of scene objects: names, places, switches, copies, ends.
#include "platform/scene_object.h"

#include "platform/scene.h"

#include <algorithm>

namespace orvane {

// --- Making ---

SceneObject* SceneObject::Create(std::string_view name, SceneObject* parent) {
  Scene& scene = Scene::GetInstance();
  auto* object = new SceneObject();
  object->m_name = name;
  object->m_instanceId = ++scene.m_lastInstanceId;
  object->m_parent = parent ? parent : scene.m_root;
  object->m_parent->m_children.push_back(object);
  object->m_doomed = object->m_parent->m_doomed; // what is made below a dying object dies with it
  object->m_ended = object->m_parent->m_ended;
  if (object->m_doomed) return object;
  scene.IndexAdd(scene.m_byName, object->m_name, object, &SceneObject::m_nameSlot);
  scene.m_numbered = false;
  scene.m_objectCount++;
  return object;
}

void SceneObject::Attach(Component* component, Component* (*copier)(const Component&)) {
  component->m_object = this;
  component->m_copier = copier;
  component->m_ended = m_ended;
  m_components.push_back(component);
}

void SceneObject::Wake(Component* component) { component->Create(); }

// A callback may move, end or add parts of the tree, so all components that are there now come first.
void SceneObject::CreateComponents() {
  for (Component* component : GetComponentsBelow<Component>(true)) component->Create();
}

struct TreeCopy {
  CopiedRefs refs;
  SceneObject* top = nullptr; // of the copy

  void Expect(const SceneObject& original) {
    refs.Expect(original);
    for (const Component* component : original.m_components) refs.Expect(*component);
    for (const SceneObject* child : original.m_children) Expect(*child);
  }

  SceneObject* Copy(const SceneObject& original, SceneObject* parent) {
    SceneObject* copy = SceneObject::Create(original.m_name, parent);
    if (!top) top = copy;
    refs.Arrive(original, *copy);
    copy->SetTag(original.m_tag);
    copy->m_layer = original.m_layer;
    copy->m_active = original.m_active;
    copy->m_position = original.m_position;
    copy->m_rotation = original.m_rotation;
    copy->m_scale = original.m_scale;
    for (const Component* component : original.m_components) {
      Component* twin = component->m_copier(*component);
      refs.Arrive(*component, *twin);
      copy->Attach(twin, component->m_copier);
    }
    for (const SceneObject* child : std::vector(original.m_children))
      if (child != top) Copy(*child, copy); // a copy may stand inside its original
    return copy;
  }
};

static SceneObject* CopyTree(const SceneObject& original, SceneObject* parent) {
  TreeCopy tree;
  tree.Expect(original);
  return tree.Copy(original, parent);
}

SceneObject* SceneObject::Instantiate(const SceneObject& original, SceneObject* parent) {
  SceneObject* copy = CopyTree(original, parent);
  copy->SetName(original.m_name + "(Clone)");
  copy->CreateComponents();
  return copy;
}

// --- Finding ---

SceneObject* SceneObject::Find(std::string_view name) {
  Scene& scene = Scene::GetInstance();
  auto found = scene.m_byName.find(std::string(name));
  if (found == scene.m_byName.end()) return nullptr;
  if (found->second.size() > 1) scene.NumberObjects();
  SceneObject* first = nullptr;
  for (SceneObject* object : found->second)
    if ((!first || object->m_order < first->m_order) && object->ActiveInHierarchy()) first = object;
  return first;
}

std::vector<SceneObject*> SceneObject::FindAllByTag(std::string_view tag) {
  Scene& scene = Scene::GetInstance();
  auto found = scene.m_byTag.find(std::string(tag));
  if (found == scene.m_byTag.end()) return {};
  scene.NumberObjects();
  std::vector<SceneObject*> objects = found->second;
  std::sort(objects.begin(), objects.end(),
            [](const SceneObject* a, const SceneObject* b) { return a->m_order < b->m_order; });
  return objects;
}

SceneObject* SceneObject::Child(std::string_view name) const {
  const size_t slash = name.find('/');
  const std::string_view own = name.substr(0, slash);
  for (SceneObject* child : m_children) {
    if (child->m_name != own) continue;
    if (slash == std::string_view::npos) return child;
    if (SceneObject* below = child->Child(name.substr(slash + 1))) return below;
  }
  return nullptr;
}

SceneObject* SceneObject::FindBelow(std::string_view name) {
  for (SceneObject* child : m_children) {
    if (child->m_name == name) return child;
    if (SceneObject* below = child->FindBelow(name)) return below;
  }
  return nullptr;
}

bool SceneObject::IsBelow(const SceneObject* ancestor) const {
  for (const SceneObject* at = this; at; at = at->m_parent)
    if (at == ancestor) return true;
  return false;
}

// --- Names, switches and places in the tree ---

void SceneObject::SetName(std::string_view name) {
  Scene& scene = Scene::GetInstance();
  if (!m_doomed) scene.IndexRemove(scene.m_byName, m_name, this, &SceneObject::m_nameSlot);
  m_name = name;
  if (!m_doomed) scene.IndexAdd(scene.m_byName, m_name, this, &SceneObject::m_nameSlot);
}

void SceneObject::SetTag(std::string_view tag) {
  Scene& scene = Scene::GetInstance();
  if (!m_doomed) scene.IndexRemove(scene.m_byTag, m_tag, this, &SceneObject::m_tagSlot);
  m_tag = tag;
  if (!m_doomed) scene.IndexAdd(scene.m_byTag, m_tag, this, &SceneObject::m_tagSlot);
}

void SceneObject::SetLayerBelow(int layer) {
  m_layer = layer;
  for (SceneObject* child : m_children) child->SetLayerBelow(layer);
}

bool SceneObject::ActiveInHierarchy() const {
  for (const SceneObject* at = this; at; at = at->m_parent)
    if (!at->m_active) return false;
  return true;
}

void SceneObject::SetActive(bool active) {
  if (m_active == active) return;
  m_active = active;
  RefreshLive();
}

void SceneObject::RefreshLive() {
  for (Component* component : std::vector(m_components)) component->RefreshLive(); // which may end or add others
  for (SceneObject* child : std::vector(m_children))                               // what is off itself did not change
    if (child->m_active) child->RefreshLive();
}

SceneObject* SceneObject::Parent() const {
  return m_parent && m_parent->m_parent ? m_parent : nullptr; // the scene's own root is nobody's parent
}

void SceneObject::SetParent(SceneObject* parent, bool keepWorldPlacement) {
  Scene& scene = Scene::GetInstance();
  SceneObject* target = parent ? parent : scene.m_root;
  if (m_doomed || target->m_doomed || target == m_parent || target->IsBelow(this)) return;
  const Vector3 position = Position(), scale = WorldScale();
  const Quaternion rotation = Rotation();
  std::erase(m_parent->m_children, this);
  m_parent = target;
  target->m_children.push_back(this);
  scene.m_numbered = false;
  if (m_watched) target->Watch();
  NoteMoved();
  if (keepWorldPlacement) {
    SetPosition(position);
    SetRotation(rotation);
    const Vector3 above = target->WorldScale();
    const auto ratio = [](float own, float parent) { return parent != 0 ? own / parent : own; };
    SetLocalScale({ratio(scale.x, above.x), ratio(scale.y, above.y), ratio(scale.z, above.z)});
  }
  RefreshLive();
}

int SceneObject::SiblingIndex() const {
  const auto& siblings = m_parent->m_children;
  return static_cast<int>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void SceneObject::SetSiblingIndex(int index) {
  if (m_doomed) return;
  auto& siblings = m_parent->m_children;
  std::erase(siblings, this);
  siblings.insert(siblings.begin() + std::clamp(index, 0, static_cast<int>(siblings.size())), this);
  Scene::GetInstance().m_numbered = false;
}

// --- Placement ---

void SceneObject::ForgetPlace() {
  if (!m_placedKnown) return;
  m_placedKnown = false;
  for (SceneObject* child : m_children) child->ForgetPlace();
}

void SceneObject::NoteMoved() {
  ForgetPlace();
  if (!m_watched || m_moved || m_doomed) return;
  m_moved = true;
  Scene::GetInstance().m_moved.push_back(this);
}

const SceneObject::Placed& SceneObject::Place() const {
  m_placed = {Matrix::Of(m_position, m_rotation, m_scale), m_rotation, m_scale};
  if (m_parent) {
    const Placed& above = m_parent->World();
    m_placed = {above.matrix * m_placed.matrix, above.rotation * m_rotation, Scaled(above.scale, m_scale)};
  }
  m_placedKnown = true;
  return m_placed;
}

void SceneObject::SetLocalPosition(Vector3 position) {
  m_position = position;
  NoteMoved();
}

void SceneObject::SetLocalRotation(Quaternion rotation) {
  m_rotation = rotation.Normalized();
  NoteMoved();
}

void SceneObject::SetLocalScale(Vector3 scale) {
  m_scale = scale;
  NoteMoved();
}

Vector3 SceneObject::ToLocal(Vector3 world) const {
  if (m_parent) world = m_parent->ToLocal(world);
  const Vector3 turned = m_rotation.Inverse() * (world - m_position);
  const auto divided = [](float value, float scale) { return scale != 0 ? value / scale : 0; };
  return {divided(turned.x, m_scale.x), divided(turned.y, m_scale.y), divided(turned.z, m_scale.z)};
}

void SceneObject::SetPosition(Vector3 position) { SetLocalPosition(m_parent ? m_parent->ToLocal(position) : position); }

void SceneObject::SetRotation(Quaternion rotation) {
  SetLocalRotation(m_parent ? m_parent->Rotation().Inverse() * rotation : rotation);
}

void SceneObject::Watch() {
  for (SceneObject* at = this; at && !at->m_watched; at = at->m_parent) at->m_watched = true;
}

void SceneObject::TellMoved() {
  m_moved = false;
  for (size_t i = 0; i < m_components.size(); i++)
    if (m_components[i]->m_watchesPlace && m_components[i]->m_live) m_components[i]->OnMoved();
  for (size_t i = 0; i < m_children.size(); i++)
    if (m_children[i]->m_watched) m_children[i]->TellMoved();
}

void SceneObject::Send(const Message& message) {
  if (!ActiveInHierarchy()) return;
  for (size_t i = 0; i < m_components.size(); i++)
    Guarded(message.operation, [&] { m_components[i]->OnMessage(message); });
}

// --- The end ---

SceneObject::~SceneObject() {
  for (Component* component : std::exchange(m_components, {})) delete component;
  for (SceneObject* child : std::exchange(m_children, {})) delete child;
}

// Takes the whole tree out of the indexes and this object out of its parent's list. It keeps its place in the world.
void SceneObject::Detach() {
  Scene& scene = Scene::GetInstance();
  const Vector3 position = Position(), scale = WorldScale();
  const Quaternion rotation = Rotation();
  const bool active = ActiveInHierarchy();
  std::erase(m_parent->m_children, this);
  m_parent = nullptr;
  m_position = position;
  m_rotation = rotation;
  m_scale = scale;
  m_active = active;
  ForgetPlace();
  scene.m_numbered = false;

  std::vector<SceneObject*> open{this};
  while (!open.empty()) {
    SceneObject* object = open.back();
    open.pop_back();
    object->m_doomed = true;
    scene.m_objectCount--;
    scene.IndexRemove(scene.m_byName, object->m_name, object, &SceneObject::m_nameSlot);
    scene.IndexRemove(scene.m_byTag, object->m_tag, object, &SceneObject::m_tagSlot);
    open.insert(open.end(), object->m_children.begin(), object->m_children.end());
  }
}

void SceneObject::End() {
  if (std::exchange(m_ended, true)) return;
  for (Component* component : std::vector(m_components)) component->End();
  for (SceneObject* child : std::vector(m_children)) child->End();
  DropRefs();
}

void SceneObject::Destroy() {
  if (m_doomed) return;
  Detach();
  Scene::GetInstance().m_doomedObjects.push_back(this);
}

void SceneObject::DestroyNow() {
  Destroy();
  End();
}

} // namespace orvane
