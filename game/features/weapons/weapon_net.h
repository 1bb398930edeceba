// What the divine weapons ask of the server.
#pragma once
#include <cstdint>
#include <span>

namespace orvane::WZ_Net {

void Send_Msg_C_S_ReqWeapon_Refined(int32_t byID, std::span<const uint8_t> byLockIndex);

} // namespace orvane::WZ_Net
