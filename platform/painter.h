// Turns a draw list into a picture, with the OpenGL context that is current.
#pragma once
#include "platform/draw_list.h"
#include "platform/drawing/loaded_textures.h"
#include "platform/glyph_atlas.h"
#include "platform/picture.h"

#include <memory>
#include <string_view>
#include <vector>

namespace orvane {

class ScenePainter;

Picture ReadFramebuffer(GLuint framebuffer, int width, int height);

class Painter {
public:
  Painter();
  ~Painter();

  // Over a black ground, into the bound framebuffer. In one that follows the last picture, parts of the world that have
  // not changed need not be painted anew.
  void Paint(const DrawList& list, int width, int height, bool follows = false);
  Picture Capture(const DrawList& list, int width, int height, bool follows = false);

  // Only parts of it, in whole pixels; the rest of the framebuffer stays as it is.
  void PaintParts(const DrawList& list, int width, int height, const std::vector<Rect>& parts, bool follows = false);

  // What lies below a picture that covers all of a part is not painted there: so many commands of the list.
  size_t CountCovered(const DrawList& list, Rect part);

private:
  using Texture = LoadedTextures::Texture;
  struct Turn {
    float degrees = 0;
    Vector2 about;
  };
  struct Line {
    std::string_view text;
    Vector2 at;
    float size = 0, right = 0; // characters that would pass `right` are left out
    LetterWeight weight = LetterWeight::Plain;
  };
  struct Image {
    GLuint texture = 0;
    Vector2 size;
  };
  struct Corner {
    Vector2 position, uv;
    Rect part; // of the texture that may be seen
    Color color;
    Vector2 form; // which of the texture's smaller copies, and 1 for a disc
  };

  void PaintPart(const DrawList& list, Rect part);
  void PaintCommand(const DrawCommand& command);
  void PaintSprite(const DrawCommand& command, const Texture& texture, Turn turn);
  void PaintMissing(const DrawCommand& command, Turn turn);
  void PaintLine(const Line& line, bool outline, Color color, Turn turn);
  void PaintScene(const DrawCommand& command);
  void Fill(Rect target, Color color, Turn turn);
  void Copy(Image image, Rect source, Rect target, Color color, Turn turn, bool mirrored = false, bool round = false);
  void Flush(); // draws the corners that have piled up

  void ApplyClip();
  bool Visible(Rect target, Turn turn) const;

  const GlProgram m_program;
  const GlTexture m_white;
  const GlArray m_array;
  const GlBuffer m_buffer;
  LoadedTextures m_textures;
  GlyphAtlas m_glyphs;
  std::unique_ptr<ScenePainter> m_scenes; // made when there is one to draw
  std::vector<Rect> m_clips;              // the whole picture first
  std::vector<Corner> m_corners;          // three a triangle, all of one texture
  GLuint m_texture = 0, m_framebuffer = 0;
  int m_width = 0, m_height = 0;
  bool m_follows = false;
};

} // namespace orvane
