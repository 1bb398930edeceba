// How a picture becomes a file.
#include "platform/picture.h"

#include "platform/log.h"

#include <SDL_image.h>

namespace orvane {

Picture ReadPicture(std::string_view file) {
  SDL_Surface* read = IMG_Load_RW(SDL_RWFromConstMem(file.data(), static_cast<int>(file.size())), 1);
  SDL_Surface* surface = read ? SDL_ConvertSurfaceFormat(read, SDL_PIXELFORMAT_ARGB8888, 0) : nullptr;
  Picture picture;
  if (surface) {
    picture.width = surface->w;
    picture.height = surface->h;
    const auto* row = static_cast<const char*>(surface->pixels);
    for (int y = 0; y < surface->h; y++, row += surface->pitch) {
      const auto* pixels = reinterpret_cast<const uint32_t*>(row);
      picture.pixels.insert(picture.pixels.end(), pixels, pixels + surface->w);
    }
  }
  SDL_FreeSurface(surface);
  SDL_FreeSurface(read);
  return picture;
}

static SDL_Surface* SurfaceOf(const Picture& picture) {
  return SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint32_t*>(picture.pixels.data()), picture.width, picture.height,
                                            32, picture.width * 4, SDL_PIXELFORMAT_ARGB8888);
}

std::string WritePicture(const Picture& picture) {
  constexpr size_t kHead = 1000; // more than the file has before its pixels
  std::string file(picture.pixels.size() * 4 + kHead, '\0');
  SDL_Surface* surface = SurfaceOf(picture);
  SDL_RWops* out = SDL_RWFromMem(file.data(), static_cast<int>(file.size()));
  const bool written = surface && SDL_SaveBMP_RW(surface, out, 0) == 0;
  file.resize(written ? static_cast<size_t>(SDL_RWtell(out)) : 0);
  SDL_RWclose(out);
  SDL_FreeSurface(surface);
  return file;
}

bool SavePng(const Picture& picture, const std::string& path) {
  SDL_Surface* surface = SurfaceOf(picture);
  const bool saved = surface && IMG_SavePNG(surface, path.c_str()) == 0;
  if (!saved) WriteLog(LogLevel::Error, "Cannot write the picture " + path + ": " + SDL_GetError());
  SDL_FreeSurface(surface);
  return saved;
}

} // namespace orvane
