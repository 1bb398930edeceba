// The program around the game.
#include "platform/application.h"

#include "platform/clock.h"
#include "platform/credentials.h"
#include "platform/device.h"
#include "platform/files.h"
#include "platform/input.h"
#include "platform/notice.h"
#include "platform/scene.h"
#include "platform/scene_object.h"
#include "platform/settings.h"
#include "platform/single_instance.h"
#include "platform/sound/sound_mixer.h"
#include "platform/web.h"

#include <csignal>
#include <thread>

namespace orvane {

static const std::chrono::nanoseconds kFrameTime(1000000000 / 60);
static volatile std::sig_atomic_t s_signalled = 0;

// The first signal ends the client in order; a second one at once, should that hang.
static void OnSignal(int number) {
  s_signalled = 1;
  std::signal(number, SIG_DFL);
}

int Application::Run(const ApplicationOptions& options) {
  std::unique_ptr<Face> face;
  std::string fault;
  if (!options.headless) face = OpenWindow(options.width, options.height, "Orvane", fault);
  if (!fault.empty()) TellPlayer(fault, options.IsWatched());
  if (!fault.empty() && options.IsWatched()) return 1; // nobody can play what he does not see
  if (face) SoundMixer::GetInstance().OpenDevice();
  if (!face) face = OpenHeadless(options.width, options.height);
  return Run(options, *face);
}

int Application::Run(const ApplicationOptions& options, Face& face) {
  s_signalled = 0;
  m_state = {};
  if (!options.content.empty()) ApplicationFolder().SetRoot(options.content);
  std::signal(SIGINT, OnSignal);
  std::signal(SIGTERM, OnSignal);
  const auto hangUp = std::signal(SIGHUP, OnSignal);   // the terminal was closed
  if (hangUp == SIG_IGN) std::signal(SIGHUP, SIG_IGN); // with nohup he plays on

  Device::GetInstance().m_takePicture = [&](const DrawList& list, int width, int height) {
    return face.Capture(list, width, height);
  };

  SceneObject* first = SceneObject::Create("Game");
  if (m_addFirstBehaviour) Guarded("creation", [&] { m_addFirstBehaviour(*first); });
  m_nextFrame = SteadyClock::now();
  while (!Finished(options)) {
    Frame(face);
    WaitForNextFrame();
  }
  const bool pictured = options.screenshot.empty() || SavePng(face.Capture(m_list), options.screenshot);
  End();
  std::signal(SIGINT, SIG_DFL);
  std::signal(SIGTERM, SIG_DFL);
  std::signal(SIGHUP, hangUp);
  return pictured ? 0 : 1;
}

bool Application::Finished(const ApplicationOptions& options) const {
  const Clock& clock = Clock::GetInstance();
  return m_state.quitAsked || Device::GetInstance().QuitRequested() || s_signalled ||
         (options.frames > 0 && clock.Frame() >= options.frames) ||
         (options.seconds > 0 && clock.ExactRealTime() >= options.seconds);
}

void Application::Frame(Face& face) {
  Clock& clock = Clock::GetInstance();
  Scene& scene = Scene::GetInstance();
  clock.StartFrame();
  Web::GetInstance().Step(); // first, so that nobody hears of a request in the frame that made it

  const Face::State before = std::exchange(m_state, face.Poll());
  if (m_state.focused != before.focused) scene.Focus(m_state.focused);
  if (m_state.paused != before.paused) scene.Pause(m_state.paused);
  Input::GetInstance().StartFrame();
  if (m_input) Guarded("input", [&] { m_input(face.Size()); });

  scene.StepFrame();
  m_list.clear();
  if (m_draw) Guarded("drawing", [&] { m_draw(m_list); });
  face.Draw(m_list);
  scene.EndFrame();
  Settings::GetInstance().Save();
  Credentials::GetInstance().Save();
  clock.EndFrame();
}

// A frame that took too long is not made up for.
void Application::WaitForNextFrame() {
  m_nextFrame = std::max(m_nextFrame + kFrameTime, SteadyClock::now());
  std::this_thread::sleep_until(m_nextFrame);
}

// Scene objects go first: their last callbacks may still use any of the process-wide objects.
void Application::End() {
  Scene& scene = Scene::GetInstance();
  scene.Quit();
  for (SceneObject* root : std::vector(scene.Roots())) root->DestroyNow();
  scene.EndFrame();
  DestroySingleInstances();
}

} // namespace orvane
