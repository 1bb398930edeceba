// Mounts and their forms, divine attributes, blessings. No message carries these records today.
#pragma once
#include "net/wire/wire.h"

namespace orvane {

struct SDMBaseData {
  uint32_t shDromeItemID = 0xFFFF;
  int64_t shCreateTime = 0;
  int16_t shValidTime = 0;
  bool bActive = false;
  WIRE(shDromeItemID, shCreateTime, shValidTime, bActive)

  void Clear() { *this = {}; }
};
static_assert(WireSize<SDMBaseData> == 15);

struct SDromeMorph {
  uint8_t ucTabIndex = 20; // one past the last form: none is chosen
  Array<SDMBaseData, 20> m_data;
  WIRE(ucTabIndex, m_data)

  void Clear() { *this = {}; }
};
static_assert(WireSize<SDromeMorph> == 301);

struct SGodPro {
  int16_t stProIndex = -1;
  uint8_t ucLevel = 1;
  uint32_t dwExp = 0;
  WIRE(stProIndex, ucLevel, dwExp)

  void Clear() { *this = {}; }
};
static_assert(WireSize<SGodPro> == 7);

struct SBlessing {
  int32_t nDromeBlessing = 0, nIntensifyBlessing = 0, nWingBlessing = 0;
};

struct SAttrUp {
  int8_t cType = 0;
  int16_t stWhichAttr = 0;
};

} // namespace orvane
