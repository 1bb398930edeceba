// The warehouse: 90 places, as many of them open as the player has bought.
#pragma once
#include "net/records/item.h"

#include <array>

namespace orvane {

class CStorageData {
public:
  static constexpr int32_t c_capacity = 90;
  static CStorageData& GetInstance();

  void Clear();
  void CoverAllStorageData(const SCharStorageData& data);
  bool HasCome() const { return m_hasCome; }
  bool AskAnew(); // whether what lies there is too old to be shown; then it is to be asked for now
  void SetGridCount(int32_t count);
  int32_t MaxGridCount() const { return m_gridCount; }
  int32_t UnusedGridCount() const;

  const CCharItem* GetItemByGrid(int32_t grid) const; // null for a wrong one
  const CCharItem* GetItemByOnlyID(int64_t onlyId) const;
  const CCharItem* GetItemByItemID(uint16_t id) const;

  // A stack went in, or out. What did not fit at the other side stays where it was.
  void PutIn(const SCharItem& item, int32_t grid, int32_t notMoved);
  void TakeOut(int64_t onlyId, int32_t notMoved);

private:
  CCharItem* Find(int64_t onlyId);

  std::array<CCharItem, c_capacity> m_lstStorageCharItem;
  int32_t m_gridCount = 0;
  bool m_hasCome = false;
  int64_t m_age = 0; // when it was asked for, or came, in seconds of the server
};

} // namespace orvane
