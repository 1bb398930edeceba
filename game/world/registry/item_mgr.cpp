/*
 * Asks the server for an item on the ground, and finds a gathering point by its row. CheckPickItem
 * takes the owner from the item itself and leaves the other tests and the sending to PickItem.
 */
#include "game/world/registry/item_mgr.h"

#include "engine/core/debug_custom.h"
#include "game/world/hero/hero_body.h"
#include "net/messages/item_requests.h"
#include "net/send_request.h"

namespace orvane {

bool GameDropItemMgr::PickItem(uint64_t uid, uint64_t masterId) {
  const CItem* drop = GameItemMgr::GetInstance().Get(uid);
  const HeroBody* hero = HeroBody::Get();
  if (!drop) DebugCustom::LogWarning("PickItem DropItem Fault! Item not found! ID:" + std::to_string(uid));
  if (!drop || !hero || hero->IsDied() || !drop->IsForHero()) return false;
  return SendRequest<MsgPickItem>([&](auto& msg) {
    msg.m_sMsgHead.SetID(static_cast<int64_t>(hero->GetUid()));
    // Only 16 bits are sent: uid 65541 goes out as 5.
    msg.stItemCharID = static_cast<int16_t>(uid); // the server knows it by the low half
    msg.nMasterID = static_cast<int32_t>(masterId);
  });
}

bool GameDropItemMgr::CheckPickItem(uint64_t uid) {
  const CItem* drop = GameItemMgr::GetInstance().Get(uid);
  // An item without its table row is refused before PickItem is tried.
  return drop && drop->ItemInfo() && PickItem(uid, drop->GetMasterID());
}

CCollect* GameCollectMgr::GetByCollectID(int32_t nCollectID) const {
  return First<CCollect>([&](const CCollect& point) { return point.m_nCollectID == nCollectID; });
}

} // namespace orvane
