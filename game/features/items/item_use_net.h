// Using an item.
#pragma once
#include <cstdint>

namespace orvane::WZ_Net {

void Send_C_S_Tesk_UseItem(int32_t ustItemID, int32_t ustCount, int64_t dwOnlyHeroID);

} // namespace orvane::WZ_Net
