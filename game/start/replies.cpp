// The one list of all features that take messages of the server. Each defines its function beside its handlers.
#include "game/start/replies.h"

#include "game/ui/ui_update.h"
#include "net/on_message.h"

namespace orvane {

void InstallAccountReplies(), InstallAdReplies(), InstallArenaReplies(), InstallBagReplies(), InstallBindReplies(),
    InstallBuffReplies(), InstallCombatReplies(), InstallCreateReplies(), InstallEscortReplies(), InstallHeroReplies(),
    InstallIdleRewardReplies(), InstallItemUseReplies(), InstallLoginReplies(), InstallMovementReplies(),
    InstallOtherPlayerReplies(), InstallPetReplies(), InstallPlayerReplies(), InstallPurchaseReplies(),
    InstallRosterReplies(), InstallSelectReplies(), InstallShopReplies(), InstallSightReplies(), InstallSkillReplies(),
    InstallSquadReplies(), InstallTaskCountReplies(), InstallTowerReplies(), InstallTravelReplies(),
    InstallWeaponReplies(), InstallWelfareReplies();

static constexpr void (*kFeatures[])() = {
    InstallAccountReplies,   InstallAdReplies,       InstallArenaReplies,       InstallBagReplies,
    InstallBindReplies,      InstallBuffReplies,     InstallCombatReplies,      InstallCreateReplies,
    InstallEscortReplies,    InstallHeroReplies,     InstallIdleRewardReplies,  InstallItemUseReplies,
    InstallLoginReplies,     InstallMovementReplies, InstallOtherPlayerReplies, InstallPetReplies,
    InstallPlayerReplies,    InstallPurchaseReplies, InstallRosterReplies,      InstallSelectReplies,
    InstallShopReplies,      InstallSightReplies,    InstallSkillReplies,       InstallSquadReplies,
    InstallTaskCountReplies, InstallTowerReplies,    InstallTravelReplies,      InstallWeaponReplies,
    InstallWelfareReplies,
};

void InstallReplies() {
  for (const auto install : kFeatures) install();
  OnAnswered([] { UIUpdate::Instance().ShowWait(false); });
}

} // namespace orvane
