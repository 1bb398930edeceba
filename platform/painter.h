// Turns a draw list into a picture, with whatever renderer of SDL it is given.
#pragma once
#include "platform/draw_list.h"
#include "platform/glyph_atlas.h"
#include "platform/picture.h"
#include "platform/texture.h"

#include <string_view>
#include <unordered_map>

namespace orvane {

class Painter {
public:
  explicit Painter(SDL_Renderer* renderer) : m_renderer(renderer), m_glyphs(renderer) {}
  ~Painter();
  Painter(const Painter&) = delete;
  Painter& operator=(const Painter&) = delete;

  void Paint(const DrawList& list); // over a black ground; the caller presents it
  Picture Capture(const DrawList& list);

private:
  struct Texture {
    ImageFile file;
    SDL_Texture* texture = nullptr; // none for a file that cannot be read
    float width = 0, height = 0;
  };
  struct Turn {
    float degrees = 0;
    Vector2 about;
  };
  struct Line {
    std::string_view text;
    Vector2 at;
    float size = 0, right = 0; // characters that would pass `right` are left out
    bool bold = false;
  };

  void PaintCommand(const DrawCommand& command);
  void PaintSprite(const DrawCommand& command, const Texture& texture, Turn turn);
  void PaintMissing(const DrawCommand& command, Turn turn);
  void PaintLine(const Line& line, bool outline, Color color, Turn turn);
  void Fill(Rect target, Color color, Turn turn);
  void Copy(SDL_Texture* texture, Rect source, Rect target, Color color, Turn turn, bool mirrored = false);

  const Texture* LoadedTexture(const std::string& name);
  void ForgetOldTextures();
  void ApplyClip();
  bool Visible(Rect target, Turn turn) const;

  SDL_Renderer* m_renderer;
  GlyphAtlas m_glyphs;
  std::unordered_map<std::string, Texture> m_textures;
  std::vector<Rect> m_clips; // the whole picture first
  SDL_Texture* m_white = nullptr;
};

} // namespace orvane
