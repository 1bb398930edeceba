// Breakthroughs of skills that take time.
#include "game/features/heroes/hero_roster.h"
#include "game/features/reply_row.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/shop_replies.h"

namespace orvane {

void InstallSkillReplies() {
  OnMessage<Msg_S_C_Ack_Tesk_HeroBreachTime>([](const auto& msg) {
    CHero* hero = HeroOfReply(msg.dwOnlyHeroID, "Msg_S_C_Ack_Tesk_HeroBreachTime");
    if (!hero) return;
    TESKHeroInfo& info = hero->m_HeroInfo;
    // It comes each second while a breakthrough runs.
    if (info.ustBreachMiJiID == msg.ustMiJiID && info.lnBreachStartTime == msg.dwBreachStartTime) return;
    info.ustBreachMiJiID = msg.ustMiJiID;
    info.lnBreachStartTime = msg.dwBreachStartTime;
    RedrawAll();
  });
}

} // namespace orvane
