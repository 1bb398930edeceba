#include "platform/drawing/loaded_textures.h"

#include "platform/log.h"

#include <SDL_image.h>

#include <algorithm>

namespace orvane {

void LoadedTextures::ForgetOld() {
  std::erase_if(m_textures, [](const auto& entry) { return entry.second.file != FindTexture(entry.first); });
}

// So that an edge does not take on the colour of what cannot be seen beside it. Says whether there was no such thing.
static bool MultiplyWithAlpha(SDL_Surface& picture) {
  Uint8 least = 255;
  for (int y = 0; y < picture.h; y++) {
    auto* row = static_cast<Uint8*>(picture.pixels) + y * picture.pitch;
    for (Uint8* pixel = row; pixel < row + picture.w * 4; pixel += 4) {
      for (int part = 0; part < 3; part++) pixel[part] = static_cast<Uint8>((pixel[part] * pixel[3] + 127) / 255);
      least = std::min(least, pixel[3]);
    }
  }
  return least == 255;
}

static GlTexture Upload(const SDL_Surface& picture) {
  constexpr int kSmallerCopies = 3;
  glPixelStorei(GL_UNPACK_ROW_LENGTH, picture.pitch / 4);
  GlTexture texture = NewTexture(picture.w, picture.h, picture.pixels, {.smallerCopies = kSmallerCopies});
  glPixelStorei(GL_UNPACK_ROW_LENGTH, 0);
  return texture;
}

const LoadedTextures::Texture* LoadedTextures::Find(const std::string& name) {
  auto known = m_textures.find(name);
  if (known == m_textures.end()) {
    Texture loaded{.file = FindTexture(name)};
    if (!loaded.file) return nullptr;
    SDL_RWops* bytes = SDL_RWFromConstMem(loaded.file->data(), static_cast<int>(loaded.file->size()));
    SDL_Surface* read = IMG_Load_RW(bytes, 1);
    SDL_Surface* picture = read ? SDL_ConvertSurfaceFormat(read, SDL_PIXELFORMAT_RGBA32, 0) : nullptr;
    if (picture) {
      loaded.isOpaque = MultiplyWithAlpha(*picture);
      loaded.texture = Upload(*picture);
      loaded.width = static_cast<float>(picture->w);
      loaded.height = static_cast<float>(picture->h);
    } else {
      WriteLog(LogLevel::Warning, "Cannot read the image " + name + ": " + SDL_GetError());
    }
    SDL_FreeSurface(picture);
    SDL_FreeSurface(read);
    known = m_textures.emplace(name, std::move(loaded)).first;
  }
  return known->second.texture ? &known->second : nullptr;
}

} // namespace orvane
