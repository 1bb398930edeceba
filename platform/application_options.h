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
  int width = 1280, height = 720;
};

// Answers what is wrong with the command line, nothing when all is well.
std::string ReadOptions(int count, const char* const* words, ApplicationOptions& options);
std::string OptionsHelp();

} // namespace orvane
