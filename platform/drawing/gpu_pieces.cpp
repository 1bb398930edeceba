#include "platform/drawing/gpu_pieces.h"

#include "platform/drawing/ink_cards.h"
#include "platform/drawing/mesh.h"

#include <algorithm>
#include <array>
#include <cstddef>
#include <tuple>

namespace orvane {

struct GpuPieces::GpuMesh {
  std::weak_ptr<const Mesh> mesh;
  GlArray array;
  GlBuffer vertices, indices;
  struct Part {
    GLsizei first = 0, count = 0; // of the indices
  };
  std::array<Part, LayerCount> layers;
};

namespace {
struct Instance {
  Matrix place;
  Color pigment; // alpha: how much can be seen through
  Color touch;
  float object = 0, firstBone = 0, dried = 0, spare = 0;
};
static_assert(sizeof(Instance) == 96);

enum Slot : GLuint { kPosition, kNormal, kUv, kColor, kKind, kBones, kWeights, kPlace, kPigment = 10, kTouch, kMisc };
} // namespace

// A soft disc, one pace wide: on the ground of the world, or in a window behind the feet, where no ground is seen.
static std::shared_ptr<const Mesh> ShadowMesh(bool inWorld) {
  Mesh mesh;
  const Rect picture = CardPlace(CardPicture::Shadow);
  for (const Vector2 corner : {Vector2{0, 0}, {0, 1}, {1, 1}, {1, 0}}) {
    const float x = corner.x - 0.5f, y = corner.y - 0.5f;
    MeshVertex vertex;
    if (inWorld) vertex.position = {x, 0.03f, y};
    vertex.normal = inWorld ? Vector3{0, 0, 0.12f} : Vector3{x, y * 0.25f, -1};
    vertex.uv = {picture.x + picture.width * corner.x, picture.y + picture.height * corner.y};
    vertex.color = {0x5C, 0x60, 0x62, static_cast<uint8_t>(inWorld ? 0xF2 : 0x8C)};
    vertex.surface = Surface::Card;
    mesh.vertices.push_back(vertex);
  }
  mesh.indices = {0, 1, 2, 0, 2, 3};
  mesh.parts = {{0, 6}};
  return std::make_shared<const Mesh>(std::move(mesh));
}

// --- Meshes ---

GpuPieces::GpuPieces() : m_instances(NewBuffer()), m_shadow(ShadowMesh(true)), m_windowShadow(ShadowMesh(false)) {}
GpuPieces::~GpuPieces() = default;

static GpuPieces::Layer LayerOf(Surface surface) {
  switch (surface) {
  case Surface::Ground: return GpuPieces::Ground;
  case Surface::Water: return GpuPieces::Water;
  case Surface::CaveRock: return GpuPieces::CaveRock;
  case Surface::CaveFloor: return GpuPieces::CaveFloor;
  case Surface::Card:
  case Surface::Mist: return GpuPieces::Cards;
  default: return GpuPieces::Solid;
  }
}

// Flat ground needs no strokes, which are dear.
static bool IsSlope(const Mesh& mesh, size_t triangle) {
  constexpr float kFlat = 0.957f; // up to here the shader would find nothing steep
  const auto tilted = [&](uint32_t corner) { return mesh.vertices[corner].normal.y < kFlat; };
  return std::any_of(&mesh.indices[triangle], &mesh.indices[triangle] + 3, tilted);
}

const GpuPieces::GpuMesh& GpuPieces::Upload(const std::shared_ptr<const Mesh>& mesh) {
  std::unique_ptr<GpuMesh>& known = m_meshes[mesh.get()];
  if (known && !known->mesh.expired()) return *known;
  known = std::make_unique<GpuMesh>();
  known->mesh = mesh;
  known->array = NewArray();
  known->vertices = NewBuffer();
  known->indices = NewBuffer();

  std::array<std::vector<uint32_t>, LayerCount> layers;
  for (size_t i = 0; i + 2 < mesh->indices.size(); i += 3) {
    Layer layer = LayerOf(mesh->vertices[mesh->indices[i]].surface);
    if (layer == Ground && IsSlope(*mesh, i)) layer = Slope;
    for (size_t corner = i; corner < i + 3; corner++) layers[layer].push_back(mesh->indices[corner]);
  }
  std::vector<uint32_t> indices;
  for (size_t layer = 0; layer < layers.size(); layer++) {
    known->layers[layer] = {static_cast<GLsizei>(indices.size()), static_cast<GLsizei>(layers[layer].size())};
    indices.insert(indices.end(), layers[layer].begin(), layers[layer].end());
  }

  glBindVertexArray(known->array);
  Fill(GL_ARRAY_BUFFER, known->vertices, mesh->vertices, GL_STATIC_DRAW);
  Fill(GL_ELEMENT_ARRAY_BUFFER, known->indices, indices, GL_STATIC_DRAW);
  constexpr size_t kSize = sizeof(MeshVertex);
  SetCorners(kPosition, 3, GL_FLOAT, kSize, offsetof(MeshVertex, position));
  SetCorners(kNormal, 3, GL_FLOAT, kSize, offsetof(MeshVertex, normal));
  SetCorners(kUv, 2, GL_FLOAT, kSize, offsetof(MeshVertex, uv));
  SetCorners(kColor, 4, GL_UNSIGNED_BYTE, kSize, offsetof(MeshVertex, color), true);
  SetCorners(kKind, 4, GL_UNSIGNED_BYTE, kSize, offsetof(MeshVertex, surface));
  SetCorners(kBones, 4, GL_UNSIGNED_BYTE, kSize, offsetof(MeshVertex, bones));
  SetCorners(kWeights, 4, GL_UNSIGNED_BYTE, kSize, offsetof(MeshVertex, weights), true);
  return *known;
}

// --- The order of drawing ---

static const uint32_t kMarked = 15; // the number that the outlines know such a thing by; the one before is the ground's

static Instance InstanceOf(const ScenePicture::Piece& piece) {
  Instance instance{.place = piece.place, .pigment = piece.pigment, .touch = piece.touch.color};
  instance.pigment.a = piece.seenThrough;
  instance.object = static_cast<float>(piece.marked ? kMarked : piece.object % (kMarked - 2) + 1);
  instance.firstBone = static_cast<float>(std::max(0, piece.firstBone));
  instance.dried = piece.touch.dried;
  return instance;
}

static Instance ShapeOf(const ScenePicture::Piece& piece) {
  constexpr Color kRed{0.71f, 0.19f, 0.12f, 0.85f}; // where the eye should go, unless it has a colour of its own
  Instance instance = InstanceOf(piece);
  if (piece.touch.color.a == 0) instance.touch = kRed;
  instance.touch.a = kRed.a;
  instance.pigment.a = 0.45f;
  return instance;
}

Matrix ShadowPlace(const Mesh& mesh) {
  const Vector3 size = mesh.bounds.size;
  const float wide = std::clamp(std::max(size.x, size.z) * 0.8f, 0.9f, 2.4f);
  return Matrix::Of({0.1f, 0, 0}, {}, {wide, 1, wide * 0.8f});
}

static Instance ShadowOf(const ScenePicture::Piece& piece) {
  Instance instance{.place = piece.place * ShadowPlace(*piece.mesh)};
  instance.pigment.a = std::max(piece.seenThrough, piece.touch.dried);
  return instance;
}

std::vector<GpuPieces::Run> GpuPieces::Arrange(const ScenePicture& picture, const Wanted& wanted) {
  struct Placed {
    Run run;
    Instance instance;
    auto Kind() const { return std::tie(run.mesh, run.bends, run.fades, run.pass); }
  };
  std::erase_if(m_meshes, [](const auto& entry) { return entry.second->mesh.expired(); });
  std::vector<Placed> all;
  all.reserve(picture.pieces.size() * 2);
  for (const ScenePicture::Piece& piece : picture.pieces) {
    if (wanted && !wanted(piece)) continue;
    const bool seenThrough = piece.seenThrough > 0, fades = seenThrough || piece.touch.dried > 0;
    const Pass pass = seenThrough ? Pass::SeenThrough : Pass::Solid;
    all.push_back({{&Upload(piece.mesh), piece.firstBone >= 0, fades, pass}, InstanceOf(piece)});
    if (piece.throughWalls)
      all.push_back({{&Upload(piece.mesh), piece.firstBone >= 0, true, Pass::ThroughWalls}, ShapeOf(piece)});
    if (piece.shadow) all.push_back({{&Upload(picture.world ? m_shadow : m_windowShadow)}, ShadowOf(piece)});
  }
  std::ranges::stable_sort(all, [](const Placed& a, const Placed& b) { return a.Kind() < b.Kind(); });

  std::vector<Run> runs;
  std::vector<Instance> instances;
  for (size_t i = 0; i < all.size(); i++) {
    if (i == 0 || all[i].Kind() != all[i - 1].Kind()) {
      runs.push_back(all[i].run);
      runs.back().first = i;
    }
    runs.back().count++;
    instances.push_back(all[i].instance);
  }
  Fill(GL_ARRAY_BUFFER, m_instances, instances, GL_STREAM_DRAW);
  return runs;
}

bool GpuPieces::Run::Has(Layer layer) const { return mesh->layers[layer].count > 0; }

void GpuPieces::Draw(const Run& run, Layer layer) const {
  const GpuMesh::Part part = run.mesh->layers[layer];
  if (part.count == 0) return;
  glBindVertexArray(run.mesh->array);
  glBindBuffer(GL_ARRAY_BUFFER, m_instances);
  const size_t start = run.first * sizeof(Instance);
  for (GLuint slot = kPlace; slot <= kMisc; slot++) {
    SetCorners(slot, 4, GL_FLOAT, sizeof(Instance), start + (slot - kPlace) * 4 * sizeof(float));
    glVertexAttribDivisor(slot, 1);
  }
  const size_t first = static_cast<size_t>(part.first) * sizeof(uint32_t);
  glDrawElementsInstanced(GL_TRIANGLES, part.count, GL_UNSIGNED_INT, reinterpret_cast<const void*>(first),
                          static_cast<GLsizei>(run.count));
}

} // namespace orvane
