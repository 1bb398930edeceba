// What the command line says about a run of the client.
#pragma once
#include <cstdint>
#include <string>

namespace orvane {

struct ApplicationOptions {
  bool headless = false;
  bool help = false;
  double seconds = 0; // 0: until somebody quits
  int64_t frames = 0; // 0: likewise
  std::string screenshot;
  bool automatic = false;        // the game plays by itself, see AutoPlayer
  bool newAccount = false;       // from the first character on
  std::string command;           // for the hero to send once he is in the world, see ChatCommand
  int width = 540, height = 960; // upright, like a phone
  std::string content;           // the folder with the packed content; empty for the one beside the program
  int32_t port = 0;              // of the game server; 0 for the one in the list of servers
  bool isEditor = false;         // the game takes this machine for a developer's
  bool isLocal = false;          // the game runs without a server
  std::string data;              // the folder for saves and settings; empty for the user's own

  bool IsWatched() const { return !headless && !automatic && screenshot.empty() && seconds <= 0 && frames <= 0; }
};

// Answers what is wrong with the command line, nothing when all is well.
std::string ReadOptions(int count, const char* const* words, ApplicationOptions& options);
std::string OptionsHelp();

} // namespace orvane
