// What the arena asks of the server.
#pragma once
#include <cstdint>

namespace orvane::WZ_Net {

void Send_Msg_C_S_Req_BiWuDaHui_Fight(int64_t n64CharacterID);

} // namespace orvane::WZ_Net
