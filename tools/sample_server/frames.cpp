// Building and reading the head of a frame.
#include "tools/sample_server/frames.h"

#include <cstring>

namespace orvane {

std::string MakeFrame(int16_t type, std::string_view body) {
  std::string frame(14, '\0');
  const int32_t length = static_cast<int32_t>(frame.size() + body.size()), server = -1;
  const int16_t id = -1;
  std::memcpy(frame.data(), &length, 4);
  std::memcpy(frame.data() + 5, &id, 2);
  std::memcpy(frame.data() + 7, &type, 2);
  std::memcpy(frame.data() + 10, &server, 4);
  return frame.append(body);
}

int16_t FrameType(std::string_view frame) {
  int16_t type = 0;
  if (frame.size() >= 9) std::memcpy(&type, frame.data() + 7, 2);
  return type;
}

int32_t FrameLength(std::string_view bytes) {
  int32_t length = 0;
  if (bytes.size() >= 4) std::memcpy(&length, bytes.data(), 4);
  return length;
}

} // namespace orvane
