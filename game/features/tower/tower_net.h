// What automatic play in the tower tells the server.
#pragma once
#include <cstdint>
#include <span>

namespace orvane::WZ_Net {

void Send_Msg_C_S_AutoHangupData(bool bStart, int32_t nTLayer, std::span<const bool> bTask);

} // namespace orvane::WZ_Net
