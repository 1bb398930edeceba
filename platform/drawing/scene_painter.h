// Draws pictures of the world in ink, with OpenGL: solids into colours and data about them, then outlines, paper and
// mist over the whole picture, then what is painted on top without outlines, and last the edges smoothed.
#pragma once
#include "platform/drawing/gpu_pieces.h"
#include "platform/drawing/loaded_textures.h"
#include "platform/drawing/scene_shaders.h"
#include "platform/picture.h"

#include <memory>
#include <unordered_map>
#include <vector>

namespace orvane {

struct SceneLook;

class ScenePainter {
public:
  explicit ScenePainter(LoadedTextures& textures);
  ~ScenePainter();

  struct Target {
    GLuint framebuffer = 0;
    int x = 0, y = 0, width = 0, height = 0; // in pixels from its lower left corner
    float alpha = 1;
    bool follows = false; // the last picture of this size, of which it may keep what has not changed
  };
  void Paint(const ScenePicture& picture, const Target& target);

private:
  struct Canvas;
  struct Programs; // those that look different where only lamps give light
  using Pass = GpuPieces::Pass;
  using Run = GpuPieces::Run;

  Canvas& CanvasOf(int width, int height);
  const Programs& ProgramsFor(const ScenePicture& picture);
  void SetLamplight(const GlProgram& program, const ScenePicture& picture) const;
  void SetView(const GlProgram& program, const ScenePicture& picture, const Canvas& canvas) const;
  void DrawKind(SolidKind kind, const ScenePicture& picture, const Canvas& canvas, const std::vector<Run>& runs,
                Pass pass = Pass::Solid) const;
  enum class Which { All, Standing, Flowing };
  void DrawSolids(const ScenePicture& picture, const Canvas& canvas, const std::vector<Run>& runs, Which which) const;
  void KeepStill(const ScenePicture& picture, Canvas& canvas);
  void DrawWhole() const; // each pixel of the bound framebuffer
  void MarkEdges(const ScenePicture& picture, const Canvas& canvas);
  void DrawPaper(const ScenePicture& picture, const Canvas& canvas);
  void DrawCards(const ScenePicture& picture, const Canvas& canvas, const std::vector<Run>& runs);
  void DrawSeenThrough(const ScenePicture& picture, const Canvas& canvas, const std::vector<Run>& runs);
  void DrawThroughWalls(const ScenePicture& picture, const Canvas& canvas, const std::vector<Run>& runs);
  void DrawInk(const ScenePicture& picture, const Canvas& canvas, float alpha);
  void LayInk(const ScenePicture& picture, const Canvas& canvas);
  void PaintInk(const ScenePicture& picture, const Target& target);
  void SmoothEdges(const Canvas& canvas);
  void PaintChanges(const ScenePicture& picture, Canvas& canvas, bool follows);
  void PaintAll(const ScenePicture& picture, const Canvas& canvas, const GpuPieces::Wanted& wanted);
  void Show(GLuint picture, const Target& target, const SceneLook& look);
  GLuint ImageOf(const char* name) const;

  LoadedTextures& m_textures;
  const GlProgram m_ink, m_edges, m_smooth, m_copy, m_gradedCopy;
  std::unordered_map<std::string, std::unique_ptr<Programs>> m_programs; // by their defines
  const Programs* m_current = nullptr;                                   // for the picture that is being painted
  GpuPieces m_pieces;
  struct Overlay { // a picture over the ground
    std::shared_ptr<const Picture> picture;
    GlTexture texture;
    void Show(const std::shared_ptr<const Picture>& next);
  };
  Overlay m_floor, m_lamps;
  GlTexture m_noise, m_blank, m_poseTexture;
  GlBuffer m_poses, m_inkCorners, m_inkOrder;
  GlArray m_nothing, m_inkArray;
  size_t m_inkPieces = 0; // that m_inkOrder has the corners of
  std::vector<std::unique_ptr<Canvas>> m_canvases;
};

} // namespace orvane
