// The registered images as textures, decoded when they are first drawn.
#pragma once
#include "platform/drawing/gl.h"
#include "platform/texture.h"

#include <string>
#include <unordered_map>

namespace orvane {

class LoadedTextures {
public:
  struct Texture {
    ImageFile file;
    GlTexture texture; // none for a file that cannot be read; its colours are multiplied with their alpha
    float width = 0, height = 0;
    bool isOpaque = false;
  };
  const Texture* Find(const std::string& name); // null for what is not there or cannot be read
  void ForgetOld();                             // those whose images have gone or changed

private:
  std::unordered_map<std::string, Texture> m_textures;
};

} // namespace orvane
