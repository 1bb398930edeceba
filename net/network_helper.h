// Which messages the client takes from the server, and in which states of the game.
#pragma once

namespace orvane {

class NetworkHelper {
public:
  static void RegisterProcessMsg(); // tells the dispatcher every number that it shall accept

  // Whether a message may be handled now: before the world is entered, only few may.
  static bool CanDoProcessMsg(int type);

  // Answers the number of the current game state. The game installs it; until then every message may be handled.
  static inline int (*GameState)() = nullptr;
  // Whether a connection that was lost in character select or creation is being restored. The way over a gate is then
  // open in both.
  static inline bool (*IsReSelect)() = nullptr;
};

} // namespace orvane
