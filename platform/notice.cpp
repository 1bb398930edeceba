// A box with a text.
#include "platform/notice.h"

#include <SDL.h>
#include <cstdio>

namespace orvane {

void TellPlayer(const std::string& text, bool inBox) {
  std::fprintf(stderr, "%s\n", text.c_str());
  if (inBox) SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, "Orvane", text.c_str(), nullptr);
}

} // namespace orvane
