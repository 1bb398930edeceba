// The program around the game: opens the platform's face, makes the first scene behaviour, steps the frames and ends
// cleanly.
#pragma once
#include "platform/application_options.h"
#include "platform/face.h"

#include <chrono>
#include <functional>

namespace orvane {

class SceneObject;

class Application {
public:
  // What the game puts in. All may stay empty.
  std::function<void(SceneObject&)> m_addFirstBehaviour;
  std::function<void(Vector2 screen)> m_input; // the input's frame has begun, on a screen of so many pixels
  std::function<void(DrawList&)> m_draw;

  // Runs until the options, the player, a signal or the game end it, then destroys every scene object and all
  // process-wide objects. Answers the exit code.
  int Run(const ApplicationOptions& options);
  int Run(const ApplicationOptions& options, Face& face);

private:
  using SteadyClock = std::chrono::steady_clock;

  void Frame(Face& face);
  void End();
  bool Finished(const ApplicationOptions& options) const;
  void WaitForNextFrame();

  Face::State m_state;
  DrawList m_list; // of the last frame
  SteadyClock::time_point m_nextFrame;
};

} // namespace orvane
