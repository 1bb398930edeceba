// Shapes as they are drawn: corners, triangles and, for figures, the bones that bend them. Tools write them, the client
// reads them.
#pragma once
#include "platform/bounds.h"
#include "platform/math.h"

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

// How a surface takes the wash. The shaders know these numbers.
enum class Surface : uint8_t {
  Plain,
  Ground, // uv: distances from the middle of the path and from water
  Water,  // uv: 0 at the shore and 1 where it is deep, and the distance from the middle of the river
  Rock,
  Roof, // uv: rows of tiles along it, and the way down from the ridge
  Wood,
  Cloth,
  Skin,
  Hair,
  Metal,
  Leaves,
  Card,     // ink on a piece that faces the viewer, see ink_cards.h
  Mist,     // the same in the colour of the paper
  Glow,     // shines by itself where it is dark
  CaveRock, // the rock and the floor of a place that lamps light, see Lamplight
  CaveFloor,
  Count
};

// How large it stands on the screen: in the world, in fights, or filling a window.
enum class Detail { Far, Near, Close };

struct MeshVertex {
  Vector3 position;
  Vector3 normal; // of a card: how far the corner is from `position` to the right and up, and a step to the viewer
  Vector2 uv;
  std::array<uint8_t, 4> color{255, 255, 255,
                               255}; // pigment; the last: strength of the outline, 0 for none, or of the card
  Surface surface = Surface::Plain;
  uint8_t part = 0; // lines are drawn between parts of one object, too, only thinner
  uint8_t spare[2] = {};
  std::array<uint8_t, 4> bones{};               // indices into Mesh::bones
  std::array<uint8_t, 4> weights{255, 0, 0, 0}; // sum 255
};
static_assert(sizeof(MeshVertex) == 48);

struct Mesh {
  struct Part {                    // drawn with the material of the same index
    uint32_t first = 0, count = 0; // of the indices
  };
  struct Bone {
    std::string name;
    Vector3 position; // where the bone stood in the mesh's own space when the corners were bound to it
    Quaternion rotation;
  };

  std::vector<MeshVertex> vertices;
  std::vector<uint32_t> indices; // triangles, clockwise seen from the front
  std::vector<Part> parts;       // at least one
  std::vector<Bone> bones;       // none for what does not bend
  Bounds bounds;

  void UpdateBounds();
  std::optional<float> GroundHeight(float x, float z) const; // of its ground below or above this point, if there is any
};

std::string WriteMesh(const Mesh& mesh);
std::optional<Mesh> ReadMesh(std::string_view bytes); // none for damaged bytes; every index in it can be used

// Whoever loads a bundle registers its meshes by their names; they are read when they are first asked for.
void SetMesh(const std::string& name, std::string bytes);
void ForgetMesh(const std::string& name);                      // it goes with the last one who registered it
std::shared_ptr<const Mesh> FindMesh(const std::string& name); // null when there is none

} // namespace orvane
