// A picture in memory, and how it becomes a file.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace orvane {

struct Picture {
  int width = 0, height = 0;
  std::vector<uint32_t> pixels; // 0xAARRGGBB, row by row
};
bool SavePng(const Picture& picture, const std::string& path);

} // namespace orvane
