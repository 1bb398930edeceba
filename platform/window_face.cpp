// The face with a screen: a window of the desktop.
#include "platform/device.h"
#include "platform/drawing/graphics_context.h"
#include "platform/face.h"
#include "platform/kept_page.h"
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
    m_page.Close();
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
  KeptPage m_page{m_isSoftware};
  bool m_uncovered = false; // the window may have lost what it showed
  SteadyClock::time_point m_nextPicture;
};

// Only what has changed is painted, and where the processor does it, half as often.
void WindowFace::Draw(const DrawList& list) {
  constexpr std::chrono::milliseconds kBetween(33), kEarly(5); // frames are not that punctual
  const auto now = SteadyClock::now();
  if (m_isSoftware && now + kEarly < m_nextPicture) return;
  m_nextPicture = std::max(m_nextPicture + kBetween, now);
  const Vector2 size = Size();
  if (!m_page.Update(*m_painter, list, static_cast<int>(size.x), static_cast<int>(size.y)) && !m_uncovered) return;
  m_uncovered = false;
  m_page.Show();
  SDL_GL_SwapWindow(m_window);
}

Face::State WindowFace::Poll() {
  State state;
  for (SDL_Event event; SDL_PollEvent(&event);) {
    if (event.type == SDL_QUIT) state.quitAsked = true;
    if (event.type == SDL_WINDOWEVENT) m_uncovered = true;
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
