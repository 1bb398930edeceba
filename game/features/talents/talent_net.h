// What talents and heavenly books ask of the server.
#pragma once
#include <cstdint>
#include <span>

namespace orvane::WZ_Net {

void Send_Msg_C_S_Req_Tesk_Hero_TianFu_Reset(int64_t dwOnlyHeroID, std::span<const uint16_t> ustLockTianFuID);
void Send_Msg_C_S_Req_Tesk_Hero_TianFu_Change(int64_t dwOnlyHeroID, int32_t ustOldTFID, int32_t ustTargetTFID);
void Send_Msg_C_S_Req_TianShu_Reset(int64_t n64HeroOnlyID, bool bReset, int32_t byIndex);

} // namespace orvane::WZ_Net
