// A picture in memory, and how it becomes a file.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

struct Picture {
  int width = 0, height = 0;
  std::vector<uint32_t> pixels; // 0xAARRGGBB, row by row
};
Picture ReadPicture(std::string_view file); // without pixels when it cannot be read
std::string
WritePicture(const Picture& picture); // as a file that ReadPicture and the drawing can read; quick and large
bool SavePng(const Picture& picture, const std::string& path);

} // namespace orvane
