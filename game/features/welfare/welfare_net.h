// What the welfare pages ask of the server.
#pragma once
#include <cstdint>

namespace orvane::WZ_Net {

void Send_C_S_Tesk_XunBao_BaoXiang_Get(int32_t byBaoXiangIdx);

} // namespace orvane::WZ_Net
