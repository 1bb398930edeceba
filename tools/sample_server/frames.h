// Frames as they travel: a 14-byte head, which begins with the whole length, and the body.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>

namespace orvane {

std::string MakeFrame(int16_t type, std::string_view body = {});
int16_t FrameType(std::string_view frame);
// The length that the first bytes tell, or 0 when there are too few to know.
int32_t FrameLength(std::string_view bytes);

} // namespace orvane
