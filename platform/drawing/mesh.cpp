#include "platform/drawing/mesh.h"

#include "platform/bytes.h"
#include "platform/named_files.h"
#include "platform/single_instance.h"

#include <algorithm>

namespace orvane {

static const uint32_t kMeshMark = 0x314D564F; // "OVM1"

void Mesh::UpdateBounds() {
  if (vertices.empty()) return void(bounds = {});
  Vector3 low = vertices.front().position, high = low;
  for (const MeshVertex& vertex : vertices) {
    const Vector3 p = vertex.position;
    low = {std::min(low.x, p.x), std::min(low.y, p.y), std::min(low.z, p.z)};
    high = {std::max(high.x, p.x), std::max(high.y, p.y), std::max(high.z, p.z)};
  }
  bounds = {(low + high) * 0.5f, high - low};
}

std::optional<float> Mesh::GroundHeight(float x, float z) const {
  const Vector3 low = bounds.Min(), high = bounds.Max();
  if (x < low.x || x > high.x || z < low.z || z > high.z) return std::nullopt;
  for (size_t i = 0; i + 2 < indices.size(); i += 3) {
    if (vertices[indices[i]].surface != Surface::Ground) continue;
    const Vector3 a = vertices[indices[i]].position, b = vertices[indices[i + 1]].position - a,
                  c = vertices[indices[i + 2]].position - a;
    const float area = b.x * c.z - b.z * c.x, dx = x - a.x, dz = z - a.z;
    const float toB = (dx * c.z - dz * c.x) / area, toC = (b.x * dz - b.z * dx) / area;
    constexpr float kEdge = -1e-4f;
    if (toB >= kEdge && toC >= kEdge && toB + toC <= 1 - kEdge) return a.y + toB * b.y + toC * c.y;
  }
  return std::nullopt;
}

std::string WriteMesh(const Mesh& mesh) {
  ByteWriter file;
  file.Value(kMeshMark);
  file.List(mesh.vertices);
  file.List(mesh.indices);
  file.List(mesh.parts);
  file.Value(static_cast<uint32_t>(mesh.bones.size()));
  for (const Mesh::Bone& bone : mesh.bones) {
    file.Text(bone.name);
    file.Value(bone.position);
    file.Value(bone.rotation);
  }
  file.Value(mesh.bounds);
  return file.Take();
}

static bool Sound(const Mesh& mesh) {
  const size_t bones = std::max<size_t>(1, mesh.bones.size());
  return std::ranges::all_of(mesh.indices, [&](uint32_t index) { return index < mesh.vertices.size(); }) &&
         std::ranges::all_of(mesh.parts,
                             [&](Mesh::Part part) {
                               return part.first <= mesh.indices.size() &&
                                      part.count <= mesh.indices.size() - part.first;
                             }) &&
         std::ranges::all_of(mesh.vertices, [&](const MeshVertex& vertex) {
           return vertex.surface < Surface::Count &&
                  std::ranges::all_of(vertex.bones, [&](uint8_t b) { return b < bones; });
         });
}

std::optional<Mesh> ReadMesh(std::string_view bytes) {
  ByteReader file(bytes);
  if (file.Value<uint32_t>() != kMeshMark) return std::nullopt;
  Mesh mesh;
  mesh.vertices = file.List<MeshVertex>();
  mesh.indices = file.List<uint32_t>();
  mesh.parts = file.List<Mesh::Part>();
  mesh.bones.resize(file.Count(sizeof(uint32_t) + sizeof(Vector3) + sizeof(Quaternion)));
  for (Mesh::Bone& bone : mesh.bones) {
    bone.name = file.Text();
    bone.position = file.Value<Vector3>();
    bone.rotation = file.Value<Quaternion>();
  }
  mesh.bounds = file.Value<Bounds>();
  if (file.Failed() || !Sound(mesh)) return std::nullopt;
  return mesh;
}

using Meshes = NamedFiles<Mesh, ReadMesh>;

void SetMesh(const std::string& name, std::string bytes) { SingleInstance<Meshes>().Set(name, std::move(bytes)); }
void ForgetMesh(const std::string& name) { SingleInstance<Meshes>().Forget(name); }
std::shared_ptr<const Mesh> FindMesh(const std::string& name) { return SingleInstance<Meshes>().Find(name); }

} // namespace orvane
