// The one list of all features that take messages of the server. Each defines its function beside its handlers.
#include "game/start/replies.h"

#include "game/ui/ui_update.h"
#include "net/on_message.h"

namespace orvane {

void InstallAccountReplies(), InstallArenaReplies(), InstallBagReplies(), InstallBuffReplies(), InstallEscortReplies(),
    InstallHeroReplies(), InstallItemUseReplies(), InstallLoginReplies(), InstallMapReplies(), InstallPlayerReplies(),
    InstallRosterReplies(), InstallSelectReplies(), InstallShopReplies(), InstallSkillReplies(),
    InstallTaskCountReplies(), InstallTowerReplies(), InstallWeaponReplies(), InstallWelfareReplies();

static constexpr void (*kFeatures[])() = {
    InstallAccountReplies, InstallArenaReplies,   InstallBagReplies,   InstallBuffReplies,      InstallEscortReplies,
    InstallHeroReplies,    InstallItemUseReplies, InstallLoginReplies, InstallMapReplies, InstallPlayerReplies,    InstallRosterReplies,
    InstallSelectReplies,  InstallShopReplies,    InstallSkillReplies, InstallTaskCountReplies, InstallTowerReplies,
    InstallWeaponReplies,  InstallWelfareReplies,
};

void InstallReplies() {
  for (const auto install : kFeatures) install();
  OnAnswered([] { UIUpdate::Instance().ShowWait(false); });
}

} // namespace orvane
