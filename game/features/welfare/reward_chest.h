// Chests that open at a number: of the day's activity, or of the digs on a treasure map.
#pragma once
#include "game/tables/cell_reader.h"

namespace orvane {

class SceneObject;

struct RewardChest {
  int32_t need = 0, reached = 0;
  int32_t claimed = 0; // what the last one needed that was claimed

  bool CanClaim() const { return reached >= need && claimed < need; }
  void Mark(const SceneObject* button) const; // as closed, full or empty
};

// What it holds, for those who only look.
class ChestContent {
public:
  void Add(int32_t itemId, int32_t count); // an empty place has neither
  void Show(const std::string& title) const;

private:
  ItemCounts m_items;
};

} // namespace orvane
