// Remembers on an icon of a list which item it shows.
#pragma once
#include "net/records/item.h"
#include "platform/component.h"

#include <cstdint>

namespace orvane {

enum eIconDrawState { eIcon_Enable, eIcon_Disable, eIcon_Shop, eIcon_Max };

class S_ListImg : public Component {
public:
  void Clear();
  // An item that the client does not know changes nothing.
  void SetData(const CCharItem* pItemData, int32_t nIndex, eIconDrawState eEnable);
  void SetData(uint16_t ustItemID, uint16_t ustItemCount, int32_t nIndex, eIconDrawState eEnable);

  int32_t m_nIndex = -1; // in its list
  eIconDrawState m_eEnable = eIcon_Enable;
  CCharItem m_stItem;
  bool m_bShowCount = true;
  int32_t m_nQuality = 0, m_nStarLevel = 0, m_nIntensifyLevel = 0;
};

} // namespace orvane
