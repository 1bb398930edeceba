// The pieces of a picture on the graphics card: their meshes, which stay there as long as somebody has them, and where
// each piece stands. Pieces of one mesh that are drawn alike take one call.
#pragma once
#include "platform/drawing/gl.h"
#include "platform/drawing/scene_picture.h"

#include <functional>
#include <memory>
#include <unordered_map>
#include <vector>

namespace orvane {

Matrix ShadowPlace(const Mesh& mesh); // about the feet of who stands there, for a disc one pace wide

class GpuPieces {
public:
  // Parts of a mesh, each with a shader.
  enum Layer : size_t { Solid, Water, Ground, Slope, CaveRock, CaveFloor, Cards, LayerCount };
  enum class Pass { Solid, SeenThrough, ThroughWalls };
  struct GpuMesh;
  struct Run {
    const GpuMesh* mesh = nullptr;
    bool bends = false, fades = false;
    Pass pass = Pass::Solid;
    size_t first = 0, count = 0; // of the pieces

    bool Has(Layer layer) const;
  };

  GpuPieces();
  ~GpuPieces();
  // Those that are wanted, or all; good until the next call.
  using Wanted = std::function<bool(const ScenePicture::Piece& piece)>;
  std::vector<Run> Arrange(const ScenePicture& picture, const Wanted& wanted = nullptr);
  void Draw(const Run& run, Layer layer) const;

private:
  const GpuMesh& Upload(const std::shared_ptr<const Mesh>& mesh);

  GlBuffer m_instances;
  std::unordered_map<const Mesh*, std::unique_ptr<GpuMesh>> m_meshes;
  std::shared_ptr<const Mesh> m_shadow, m_windowShadow;
};

} // namespace orvane
