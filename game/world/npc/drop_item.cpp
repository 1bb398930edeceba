#include "game/world/npc/drop_item.h"

#include "engine/core/debug_custom.h"
#include "game/core/logic_common.h"
#include "game/tables/item_detail.h"
#include "game/world/hero/hero_body.h"
#include "game/world/registry/item_mgr.h"

namespace orvane {

CItem::CItem(uint64_t uid, const Drop& drop, Vector2 place)
    : CBiology(uid), m_drop(drop), m_place{place.x, 0, place.y},
      m_protect_time(static_cast<float>(drop.protectedTime)) {
  m_classId = tEntity_Class_Item;
  SetName();
}

const CItemCommon* CItem::ItemInfo() const { return CItemDetail::GetTheItemDetail().GetItemByID(m_drop.itemID); }

void CItem::SetName() {
  if (!ItemInfo()) return DebugCustom::LogError("Can not found item base info ID:" + std::to_string(m_drop.itemID));
  m_Name = ItemInfo()->strItemName;
  if (m_drop.intensifyLevel > 0) m_Name += " +" + std::to_string(m_drop.intensifyLevel);
}

bool CItem::IsForHero() const {
  const HeroBody* hero = HeroBody::Get();
  return !m_drop.isHisAlone || (hero && static_cast<uint32_t>(hero->GetDBid()) == static_cast<uint32_t>(m_drop.owner));
}

void CItem::Update(float fTime, float fElsp) {
  SetUpdateTime(fTime, fElsp);
  if (m_protect_time > 0) m_protect_time -= fElsp;
  const HeroBody* hero = HeroBody::Get();
  if (!m_bSend && m_protect_time <= 0 && hero && !hero->IsDied()) m_bSend = GameDropItemMgr::CheckPickItem(GetUid());
}

} // namespace orvane
