// The tower's own bag: what a climb has won so far.
#pragma once
#include "net/records/item.h"
#include "platform/single_instance.h"

#include <array>
#include <span>

namespace orvane {

class TowerBag {
public:
  static TowerBag& GetInstance() { return SingleInstance<TowerBag>(); }
  static constexpr int32_t c_maxStack = 999;

  void InitBabelBagData(std::span<const BabelPackItem> items);
  void AddBabelBagDate(const BabelPackItem& item);                 // what nobody knows, or has no room, is dropped
  std::span<const BabelPackItem> Items() const { return m_items; } // with the empty slots

private:
  std::array<BabelPackItem, New_Item_BagMax> m_items;
};

} // namespace orvane
