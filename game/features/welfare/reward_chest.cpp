// The marks on a chest, and the box that lists its content.
#include "game/features/welfare/reward_chest.h"

#include "game/features/items/item_lists.h"

namespace orvane {

void RewardChest::Mark(const SceneObject* button) const {
  if (!button) return;
  const bool isReached = reached >= need, isFull = CanClaim();
  const std::pair<const char*, bool> marks[] = {{"Sprite_notfull", !isReached},
                                                {"Sprite_full", isFull},
                                                {"Sprite_have_claim", isFull},
                                                {"Sprite_receive", isReached && !isFull}};
  for (const auto& [name, isShown] : marks)
    if (SceneObject* mark = button->Child(name)) mark->SetActive(isShown);
}

void ChestContent::Add(int32_t itemId, int32_t count) {
  if (itemId > 0 && count > 0) m_items.Add(itemId, count);
}

void ChestContent::Show(const std::string& title) const {
  auto* box = WZ_Common_ItemsShowLogic::GetInstance();
  if (box && !m_items.empty()) box->ShowItems(title, m_items);
}

} // namespace orvane
