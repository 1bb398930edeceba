#include "game/features/items/shown_equip.h"

#include "game/features/heroes/hero_roster.h"
#include "game/features/items/item_bag.h"

namespace orvane {

const SCharItem* ShownEquip::Find() const {
  if (itemOnlyId <= 0) return nullptr;
  if (heroOnlyId < 1) return CItemBag2::GetInstance().GetItemByOnlyeID(itemOnlyId);
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(heroOnlyId);
  return hero ? hero->GetHeroEquipByOnlyID(itemOnlyId) : nullptr;
}

ShownEquip ShownEquip::OfMainHero(int32_t part) {
  const CHero* hero = GameHeroMgr::GetInstance().GetMainHero();
  const SCharItem* item = hero ? hero->GetHeroEquipByPart(part) : nullptr;
  return item ? ShownEquip{item->itembaseinfo.nOnlyInt, hero->OnlyID()} : ShownEquip();
}

} // namespace orvane
