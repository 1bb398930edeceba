// What the player sees when the start cannot go on: what happened, and what he can do about it.
#pragma once
#include <functional>

namespace orvane {

enum class StartTrouble {
  FileLost,  // the file server did not give it
  NoNetwork, // while a patch is half done
  Damaged,   // the application's own files
};

// On the loading screen. Without `again` there is nothing to try again.
void ShowStartTrouble(StartTrouble trouble, std::function<void()> again = nullptr);

} // namespace orvane
