// Renderers as the scene knows them; the pictures are made in scene_picture.cpp.
#include "platform/drawing/renderer.h"

#include "platform/drawing/mesh.h"
#include "platform/object_template.h"
#include "platform/scene_object.h"

#include <unordered_map>

namespace orvane {

void Renderer::SetSharedMaterial(std::shared_ptr<Material> material) {
  if (m_materials.empty()) m_materials.resize(1);
  m_materials.front() = std::move(material);
  if (!m_own.empty()) m_own.front() = false;
}

std::shared_ptr<Material> Renderer::OwnMaterial(size_t part) {
  if (part >= m_materials.size() || !m_materials[part]) return nullptr;
  m_own.resize(m_materials.size());
  if (!m_own[part]) m_materials[part] = std::make_shared<Material>(*m_materials[part]);
  m_own[part] = true;
  return m_materials[part];
}

void Renderer::ReadFields(const TemplateFields& fields) {
  fields.Get("castShadow", m_castsShadow);
  fields.Get("receiveShadow", m_receivesShadow);
  Color color;
  if (fields.Get("color", color))
    SetSharedMaterial(std::make_shared<Material>(Material{.colors = {{"_Color", color}}}));
}

// --- Meshes ---

std::shared_ptr<const Mesh> MeshRenderer::GetMesh(Detail detail) const {
  std::shared_ptr<const Mesh> finer;
  if (detail == Detail::Close && !m_closeName.empty()) finer = FindMesh(m_closeName);
  if (detail != Detail::Far && !finer && !m_nearName.empty()) finer = FindMesh(m_nearName);
  if (finer) return finer;
  if (!m_mesh && !m_meshName.empty()) m_mesh = FindMesh(m_meshName);
  return m_mesh;
}

Bounds MeshRenderer::WorldBounds() const {
  const std::shared_ptr<const Mesh> mesh = GetMesh();
  return Object().WorldMatrix().Around(mesh ? mesh->bounds : Bounds());
}

void MeshRenderer::ReadFields(const TemplateFields& fields) {
  Renderer::ReadFields(fields);
  fields.Get("mesh", m_meshName);
  fields.Get("near", m_nearName);
  fields.Get("close", m_closeName);
}

// --- Figures ---

void SkinnedRenderer::FindBones(const Mesh& mesh) const {
  std::unordered_map<std::string_view, SceneObject*> below;
  SceneObject& root = m_root ? *m_root : Object();
  for (std::vector<SceneObject*> open{&root}; !open.empty();) {
    SceneObject* object = open.back();
    open.pop_back();
    below.emplace(object->Name(), object);
    open.insert(open.end(), object->Children().rbegin(), object->Children().rend());
  }
  for (const Mesh::Bone& bone : mesh.bones) {
    const auto found = below.find(bone.name);
    m_bones.push_back(found == below.end() ? nullptr : found->second);
  }
}

const std::vector<Ref<SceneObject>>& SkinnedRenderer::Bones() const {
  if (const std::shared_ptr<const Mesh> mesh = m_bones.empty() ? GetMesh() : nullptr) FindBones(*mesh);
  return m_bones;
}

Bounds SkinnedRenderer::LocalBounds() const {
  if (m_ownBounds) return m_localBounds;
  const std::shared_ptr<const Mesh> mesh = GetMesh();
  return mesh ? mesh->bounds : Bounds();
}

Bounds SkinnedRenderer::WorldBounds() const { return Object().WorldMatrix().Around(LocalBounds()); }

// From the mesh's space to that of the bone when the corners were bound to it.
static Matrix ToBone(const Mesh::Bone& bone) {
  const Quaternion back = bone.rotation.Inverse();
  return Matrix::Of(-(back * bone.position), back, {1, 1, 1});
}

void SkinnedRenderer::AddPose(std::vector<Matrix>& pose) const {
  const std::shared_ptr<const Mesh> mesh = GetMesh();
  if (!mesh) return;
  const std::vector<Ref<SceneObject>>& bones = Bones();
  for (size_t i = 0; i < mesh->bones.size(); i++) {
    const SceneObject* bone = i < bones.size() ? bones[i].Get() : nullptr;
    pose.push_back(bone ? bone->WorldMatrix() * ToBone(mesh->bones[i]) : Object().WorldMatrix());
  }
}

void SkinnedRenderer::ReadFields(const TemplateFields& fields) {
  MeshRenderer::ReadFields(fields);
  fields.Get("root", m_root);
}

} // namespace orvane
