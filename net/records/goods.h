// Goods of private shops, goods to buy back, the smelter's items, and what is restored from the shop centre.
#pragma once
#include "net/records/item.h"

namespace orvane {

// Groups the records for goods that change hands outside the bag, most of them built around a
// complete SCharItem. Those with a WIRE list have a checked size; SBuyBackGoods has none and is
// local data.
struct SPrivateShopItem {
  SCharItem stItem;
  uint32_t dwPrice = 0;
  WIRE(stItem, dwPrice)
};
static_assert(WireSize<SPrivateShopItem> == 73);

struct SPrivateShopPet {
  uint32_t dwMasterDBID = 0;
  int64_t iPetID = 0;
  uint32_t dwPrice = 0;
  Utf8<33> szName;
  WIRE(dwMasterDBID, iPetID, dwPrice, szName)
};
static_assert(WireSize<SPrivateShopPet> == 49);

struct SBuyBackGoods {
  uint16_t ustItemId = 0, ustCount = 0;
  uint32_t dwMoney = 0;
  SCharItem sItem;
};

struct S_EquipSmelt {
  uint32_t dwSmeltPoint = 0;
  int64_t n64LastUpdateForgeTime = 0;
  // Three items of 69 bytes after 12 bytes of points and time make 219.
  SCharItem sForge_NormalItem, sForge_GodItem, sForge_GoodItem;
  WIRE(dwSmeltPoint, n64LastUpdateForgeTime, sForge_NormalItem, sForge_GodItem, sForge_GoodItem)
};
static_assert(WireSize<S_EquipSmelt> == 219);

struct SShopCenterRestoreItem {
  // The defaults are 0xFFFF although the fields have 32 bits, so compare with 0xFFFF, not with the
  // largest uint32_t.
  uint32_t stHPItemID = 0xFFFF, stMPItemID = 0xFFFF, stPetHPItemID = 0xFFFF;
  float fHPPercent = 0.5f, fMPPercent = 0.3f, fPetHPPercent = 0.5f;
  WIRE(stHPItemID, stMPItemID, stPetHPItemID, fHPPercent, fMPPercent, fPetHPPercent)
};
static_assert(WireSize<SShopCenterRestoreItem> == 24);

} // namespace orvane
