// The one list of all features that take messages of the server. Each defines its function beside its handlers.
#include "game/start/replies.h"

#include "game/ui/ui_update.h"
#include "net/on_message.h"

namespace orvane {

<<<<<<< HEAD
void InstallAccountReplies(), InstallAdReplies(), InstallArenaReplies(), InstallBagReplies(), InstallBindReplies(),
    InstallBuffReplies(), InstallCreateReplies(), InstallEscortReplies(), InstallHeroReplies(),
    InstallIdleRewardReplies(), InstallItemUseReplies(), InstallLoginReplies(), InstallMovementReplies(),
    InstallPetReplies(), InstallPlayerReplies(), InstallRosterReplies(), InstallSelectReplies(), InstallShopReplies(),
    InstallSightReplies(), InstallSkillReplies(), InstallSquadReplies(), InstallTaskCountReplies(),
    InstallTowerReplies(), InstallTravelReplies(), InstallWeaponReplies(), InstallWelfareReplies();

static constexpr void (*kFeatures[])() = {
    InstallAccountReplies,  InstallAdReplies,         InstallArenaReplies,   InstallBagReplies,
    InstallBindReplies,     InstallBuffReplies,       InstallCreateReplies,  InstallEscortReplies,
    InstallHeroReplies,     InstallIdleRewardReplies, InstallItemUseReplies, InstallLoginReplies,
    InstallMovementReplies, InstallPetReplies,        InstallPlayerReplies,  InstallRosterReplies,
    InstallSelectReplies,   InstallShopReplies,       InstallSightReplies,   InstallSkillReplies,
    InstallSquadReplies,    InstallTaskCountReplies,  InstallTowerReplies,   InstallTravelReplies,
    InstallWeaponReplies,   InstallWelfareReplies,
};

void InstallReplies() {
#define INSTALL(feature) Install##feature##Replies();
  ORVANE_REPLIES(INSTALL)
#undef INSTALL
  OnAnswered([] { UIUpdate::Instance().ShowWait(false); });
}

} // namespace orvane
