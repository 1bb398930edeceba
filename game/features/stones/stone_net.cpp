// Fate stones: what the server is asked, and its answers.
#include "game/features/stones/stone_net.h"

#include "game/features/heroes/hero_roster.h"
#include "game/features/reply_row.h"
#include "game/features/stones/stone_shop_window.h"
#include "game/features/stones/stone_window.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/skills.h"
#include "game/ui/tell_window.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/hero_requests.h"
#include "net/messages/shop_replies.h"
#include "net/send_request.h"

namespace orvane {

void WZ_Net::Send_Msg_C_S_Req_Tesk_MingGeUpLevel(int64_t n64HeroOnlyId, int32_t byPos,
                                                 std::span<const MingGeBagItem> curItem) {
  SendValues<Msg_C_S_Req_Tesk_MingGeUpLevel>(n64HeroOnlyId, byPos, Places<MingGeBagItem, 64>(curItem));
}

template <class T> static bool TakeFateStones(const T& msg, const char* reply) {
  CHero* hero = HeroOfReply(msg.nHeroOnlyId, reply);
  if (!hero) return false;
  hero->m_HeroInfo.sMingGe = msg.sMingGe;
  RedrawAll(); // their window may be closed by now
  return true;
}

void InstallStoneReplies() {
  using Draw = Msg_S_C_Ack_Tesk_MingGeRandom;
  OnReply<Draw>({.code = &Draw::emResualt,
                 .then = [](const Draw& msg) { TellWindow(&WZ_Hero_MingGe_ShopLogic::ShowLotteryResult, msg); },
                 .tell = [] { TellWindow(&WZ_Hero_MingGe_ShopLogic::OnAnswer); },
                 .refusals = {{2, 2, kNotSilver}, {3, 3, eEnumType_NotEnoughItem}},
                 .otherwise = eEnumType_Unknown,
                 .redraw = Redraw::Never});
  using UpLevel = Msg_S_C_Ack_Tesk_MingGeUpLevel;
  OnReply<UpLevel>({.code = &UpLevel::emResualt,
                    .take =
                        [](const UpLevel& msg) {
                          if (TakeFateStones(msg, "Ack_Tesk_MingGeUpLevel"))
                            TellWindow(&WZ_Hero_MingGeLogic::ReferenceIntensify);
                        },
                    .refusals = {{1, 1, eEnumType_Fail}, {2, 8, eEnumType_WZ_MingGe_Err1}},
                    .redraw = Redraw::Never});
  using Mosaic = Msg_S_C_Ack_Tesk_MingGeMosaic;
  OnReply<Mosaic>({.code = &Mosaic::emResualt,
                   .take = [](const Mosaic& msg) { TakeFateStones(msg, "Ack_Tesk_MingGeMosaic"); },
                   .refusals = {{1, 1, eEnumType_Fail},
                                {2, 2, eEnumType_WZ_MingGe_Err1},
                                {3, 3, eEnumType_WZ_MingGe_Err3},
                                {4, 7, eEnumType_WZ_MingGe_Err9},
                                {8, 8, eEnumType_WZ_MingGe_NoWear}},
                   .redraw = Redraw::Never});
  using Bag = Msg_S_C_Ack_Tesk_MingGeBag;
  OnReply<Bag>({.take = Take(&Bag::stBag, &HeroFeatures::m_sMingGeBag), .redraw = Redraw::Never});
}

} // namespace orvane
