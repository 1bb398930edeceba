// What the fate stones ask of the server.
#pragma once
#include <cstdint>
#include <span>

namespace orvane {
struct MingGeBagItem;
}

namespace orvane::WZ_Net {

void Send_Msg_C_S_Req_Tesk_MingGeUpLevel(int64_t n64HeroOnlyId, int32_t byPos, std::span<const MingGeBagItem> curItem);

} // namespace orvane::WZ_Net
