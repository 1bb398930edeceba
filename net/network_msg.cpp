// All families of messages in one place.
#include "net/network_msg.h"

#include <algorithm>

namespace orvane {

MsgTable AdsMessages(), BattleAndEscortReplies(), CharacterInfoMessages(), CharacterUpdateMessages(), CombatMessages(),
    CombatRequests(), EnhancementMessages(), HangUpReplies(), HangUpRequests(), HeroReplies(), HeroRequests(),
    ItemRequests(), LoginMessages(), MailAndActivityMessages(), ModeReplies(), ModeRequests(), MovementMessages(),
    OldArenaMessages(), PetMessages(), ServerControlMessages(), SessionRequests(), ShopReplies(), SightMessages(),
    TimeAndOldShopMessages(), WorldMessages(), WorldReplies(), WorldRequests();

static constexpr MsgTable (*kFamilies[])() = {AdsMessages,           BattleAndEscortReplies,
                                              CharacterInfoMessages, CharacterUpdateMessages,
                                              CombatMessages,        CombatRequests,
                                              EnhancementMessages,   HangUpReplies,
                                              HangUpRequests,        HeroReplies,
                                              HeroRequests,          ItemRequests,
                                              LoginMessages,         MailAndActivityMessages,
                                              ModeReplies,           ModeRequests,
                                              MovementMessages,      OldArenaMessages,
                                              PetMessages,           ServerControlMessages,
                                              SessionRequests,       ShopReplies,
                                              SightMessages,         TimeAndOldShopMessages,
                                              WorldMessages,         WorldReplies,
                                              WorldRequests};

static bool ByType(const MsgInfo* a, const MsgInfo* b) { return a->type < b->type; }

const std::vector<const MsgInfo*>& NetworkMsg::GetAll() {
  static std::vector<const MsgInfo*> all;
  if (!all.empty()) return all;
  for (auto family : kFamilies)
    for (const MsgInfo& info : family()) all.push_back(&info);
  std::sort(all.begin(), all.end(), ByType);
  return all;
}

const MsgInfo* NetworkMsg::GetInfo(int type) {
  const MsgInfo wanted = {type, nullptr, nullptr, false};
  const auto found = std::lower_bound(GetAll().begin(), GetAll().end(), &wanted, ByType);
  return found != GetAll().end() && (*found)->type == type ? *found : nullptr;
}

std::unique_ptr<MsgBase> NetworkMsg::GetMsgByType(int type) {
  const MsgInfo* info = GetInfo(type);
  return std::unique_ptr<MsgBase>(info && info->make ? info->make() : nullptr);
}

} // namespace orvane
