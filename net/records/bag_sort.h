// How a bag or the storage is put in order.
#pragma once
#include "net/wire/wire.h"

namespace orvane {

// A chain of slots whose items change places.
struct SExchangeLink {
  enum ESORTTYPE : int32_t { ES_PACK, ES_STORAGE, ES_MAX };
  static inline uint16_t MAX_EXCHANGELINK = 108; // the server may set another limit

  int32_t eExType = ES_MAX, nCount = 0;
  Array<uint16_t, 108> ustExchangeLink;
  WIRE(eExType, nCount, ustExchangeLink)

  void PushBack(uint16_t slot) { // ignored when the chain is full
    if (nCount >= 0 && nCount < MAX_EXCHANGELINK && nCount < 108) ustExchangeLink[nCount++] = slot;
  }
  void ClearCount() { nCount = 0; }
};
static_assert(WireSize<SExchangeLink> == 224);

// What lies in a slot after sorting.
struct SConfirmInfo {
  int32_t nIndex = -1;
  uint16_t ustItemID = 0xFFFF, ustCount = 0;
  int64_t n64OnlyID = 0;
  WIRE(nIndex, ustItemID, ustCount, n64OnlyID)
};
static_assert(WireSize<SConfirmInfo> == 16);

} // namespace orvane
