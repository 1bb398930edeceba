// The face with a screen: a window of the desktop.
#include "platform/device.h"
#include "platform/drawing/graphics_context.h"
#include "platform/face.h"
#include "platform/log.h"
#include "platform/painter.h"
#include "platform/window_input.h"

#include <SDL.h>
#include <algorithm>
#include <chrono>
#include <cstdlib>

namespace orvane {

namespace {

class WindowFace : public Face {
public:
  WindowFace(SDL_Window* window, SDL_GLContext context)
      : m_window(window), m_context(context), m_painter(std::make_unique<Painter>()), m_isSoftware(DrawsInSoftware()) {}
  ~WindowFace() override {
    m_painter.reset();
    SDL_GL_DeleteContext(m_context);
    SDL_DestroyWindow(m_window);
    SDL_Quit();
  }

  State Poll() override;
  Vector2 Size() const override;
  void Draw(const DrawList& list) override;
  Picture Capture(const DrawList& list, int width, int height) override {
    return m_painter->Capture(list, width, height);
  }

private:
  using SteadyClock = std::chrono::steady_clock;

  SDL_Window* m_window;
  SDL_GLContext m_context;
  std::unique_ptr<Painter> m_painter;
  const bool m_isSoftware; // there is no graphics card
  DrawList m_shown;        // what the window shows
  int m_stillFor = 0;      // frames since it was painted
  SteadyClock::time_point m_nextPicture;
};

// Where the processor draws, it is half as often. A picture that stands still costs next to nothing. It is painted
// again now and then all the same, since the textures behind the list may have changed.
void WindowFace::Draw(const DrawList& list) {
  constexpr int kRepaint = 15;
  constexpr std::chrono::milliseconds kBetween(33), kEarly(5); // frames are not that punctual
  const auto now = SteadyClock::now();
  if (m_isSoftware && now + kEarly < m_nextPicture) return;
  m_nextPicture = std::max(m_nextPicture + kBetween, now);
  const int width = static_cast<int>(Size().x), height = static_cast<int>(Size().y);
  const auto seen = list.begin() + static_cast<std::ptrdiff_t>(m_painter->CountCovered(list, width, height));
  const bool moves = std::find_if(seen, list.end(), [](const DrawCommand& command) {
                       return command.kind == DrawCommand::Scene;
                     }) != list.end();
  if (!moves && ++m_stillFor < kRepaint && list == m_shown) return;
  m_stillFor = 0;
  m_shown = list;
  m_painter->Paint(list, width, height, m_isSoftware);
  SDL_GL_SwapWindow(m_window);
}

Face::State WindowFace::Poll() {
  State state;
  for (SDL_Event event; SDL_PollEvent(&event);) {
    if (event.type == SDL_QUIT) state.quitAsked = true;
    if (event.type == SDL_WINDOWEVENT) m_shown.clear(); // uncovered or of another size
    FeedInput(event, Size());
  }
  const Uint32 flags = SDL_GetWindowFlags(m_window);
  state.focused = flags & SDL_WINDOW_INPUT_FOCUS;
  state.paused = flags & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN);
  return state;
}

Vector2 WindowFace::Size() const {
  int width = 0, height = 0;
  SDL_GL_GetDrawableSize(m_window, &width, &height);
  return {static_cast<float>(width), static_cast<float>(height)};
}

} // namespace

// What the game asks of its device and a desktop can do.
static void ServeDevice(Device& device) {
  device.m_writeClipboard = [](const std::string& text) { SDL_SetClipboardText(text.c_str()); };
  device.m_readClipboard = [] {
    char* text = SDL_GetClipboardText();
    const std::string copy = text ? text : "";
    SDL_free(text);
    return copy;
  };
  device.m_openUrl = [](const std::string& url) { SDL_OpenURL(url.c_str()); };
  device.m_keepAwake = [](bool awake) { awake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver(); };
}

static bool IsHidden(std::string_view driver) {
  return driver == "offscreen" || driver == "dummy" || driver == "evdev";
}

static std::unique_ptr<Face> StayWithoutWindow(const std::string& why) {
  WriteLog(LogLevel::Warning, why + ", so the client runs without a window");
  SDL_Quit();
  return nullptr;
}

std::unique_ptr<Face> OpenWindow(int width, int height, const std::string& title, std::string& fault) {
  const char* const display = std::getenv("DISPLAY");
  if (!display && !std::getenv("WAYLAND_DISPLAY")) return StayWithoutWindow("There is no display");
  SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");      // the application ends on signals, with and without a window
  SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"); // until the game wants to stay awake
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");      // the input makes its own pointer from a finger
  // Where the display does not answer, the library would rather draw for nobody.
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0 || IsHidden(SDL_GetCurrentVideoDriver()))
    return StayWithoutWindow(std::string("The display ") + (display ? display : "") + " does not answer");

  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
  SDL_Window* window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                                        SDL_WINDOW_RESIZABLE | SDL_WINDOW_OPENGL);
  if (SDL_GLContext context = window ? SDL_GL_CreateContext(window) : nullptr) {
    ServeDevice(Device::GetInstance());
    return std::make_unique<WindowFace>(window, context);
  }
  fault = std::string("游戏需要 OpenGL 3.3。请更新显卡驱动。\nThe game needs OpenGL 3.3: ") + SDL_GetError();
  if (window) SDL_DestroyWindow(window);
  SDL_Quit();
  return nullptr;
}

} // namespace orvane
