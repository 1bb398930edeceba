// What the traders of manuals ask of the server.
#pragma once
#include <cstdint>
#include <span>

namespace orvane::WZ_Net {

void Send_Msg_C_S_Req_Tesk_Convert_Miji(int32_t ustItemId, int32_t ustMijiId,
                                        std::span<const uint16_t> arySelectedItemId);
void Send_Msg_C_S_Req_Tesk_Miji_OfferReward_Exchange(int32_t ustItemId, std::span<const uint16_t> arySelectedItemId);
void Send_Msg_C_S_Req_Tesk_Miji_Recycle(std::span<const int64_t> lstItemOnlyID);

} // namespace orvane::WZ_Net
