// How a picture becomes a file.
#include "platform/picture.h"

#include "platform/log.h"

#include <SDL_image.h>

namespace orvane {

bool SavePng(const Picture& picture, const std::string& path) {
  SDL_Surface* surface =
      SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint32_t*>(picture.pixels.data()), picture.width, picture.height,
                                         32, picture.width * 4, SDL_PIXELFORMAT_ARGB8888);
  const bool saved = surface && IMG_SavePNG(surface, path.c_str()) == 0;
  if (!saved) WriteLog(LogLevel::Error, "Cannot write the picture " + path + ": " + SDL_GetError());
  SDL_FreeSurface(surface);
  return saved;
}

} // namespace orvane
